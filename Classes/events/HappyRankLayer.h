#pragma once

#include "events/RacePages.h"
#include "ui/HttpDelegate.h"
#include "ui/TabBar.h"
#include "ui/TitledPanel.h"

// A race between the players of a new server, for power or through the campaign: what the best ones get, who they are
// now, and the rules.
class HappyRankLayer : public HttpDelegate
{
public:
    static HappyRankLayer* createWithZhanLi();    // for power
    static HappyRankLayer* createWithChongGuan(); // through the campaign

    HappyRankLayer(const Race& race, HttpOrder question) : race(race), question(question) {}
    bool init() override;

private:
    void answered(Package& reply) override;
    void choose(Node* tab);
    void showPage(int tag);
    Node* createPage(int tag);
    Node* createWayToRanking();
    void toCampaign();

    SpriteSheets sheets{"kfkh.plist", "happyTiSheng.plist"};
    const Race& race;
    const HttpOrder question;
    TitledPanel* panel = nullptr;
    TabBar tabs;
    std::vector<Racer> racers;
};
