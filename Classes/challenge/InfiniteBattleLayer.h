#pragma once

#include "ui/HttpDelegate.h"

class PointShop;

// The endless battle: stage after stage, each harder than the last. Victories bring points, which the shop beside it
// takes.
class InfiniteBattleLayer : public HttpDelegate
{
public:
    static constexpr int TAG = 43;

    static InfiniteBattleLayer* create() { return make<InfiniteBattleLayer>(); }
    bool init() override;

    void updataUserInfo() override;

private:
    void answered(Package& reply) override;
    void addStart();
    void askStage();
    void showStage();
    void start();
    void startBattle(Package& reply);
    ValueMap row() const; // of the stage that is shown
    int shownStage() const;

    SpriteSheets sheets{"wuxianzhandouUI.plist"};
    ValueMap stages;
    int stage = 0; // the next one; behind the last, all are won; 0: not known yet
    Node* window = nullptr;
    Node* field = nullptr; // shows the stage
    Label* points = nullptr;
    PointShop* shop = nullptr;
};
