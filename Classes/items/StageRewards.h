#pragma once

#include "items/ClaimSign.h"
#include "ui/HttpDelegate.h"

// What a player earns by coming so far, such as a rank or a floor: cards side by side, a tap on one takes what is due.
// Those who derive from it say which stages there are:
//
//     bool TrialRewardLayer::init()
//     {
//         build({.title = "ui_biaotizi_daoguanshil.png", .caption = "tgjm046", .reached = tower.floor - 1});
//         return true;
//     }
class StageRewards : public HttpDelegate
{
public:
    struct Stage
    {
        int id;
        std::string picture; // of its card
        std::string caption;
        ValueVector rewards;
        ClaimState state;
    };

protected:
    struct Look
    {
        std::string title;   // of the screen, a picture
        std::string caption; // before the number below the cards: a language key, as is the hint
        int reached = 0;
        std::string hint = {};
        float height = 430; // of the window
    };
    void build(const Look& look);

    virtual std::vector<Stage> stages() const = 0; // from left to right
    virtual void claim(int stage) = 0;             // asks the server
    virtual void claimed(int stage) = 0;           // it has said yes

private:
    void answered(Package& reply) override;
    void fillList();
    void touched(const Touch& touch);

    SpriteSheets sheets{"rewardUI.plist"};
    ScrollView* list = nullptr; // a card's tag is its stage
    int askedStage = 0;
};
