#pragma once

#include "battle/rules/BattleType.h"
#include "ui/HttpDelegate.h"
#include "ui/Utils.h"

class ResultBoxes;

// The end of a battle: a defeat with three ways to grow stronger, or a victory with what it brought. The battle opens
// it over itself; closing it leaves the battle.
//
//     scene->openPopup(BattleResultLayer::createResultForPvp({}));           // lost
//     scene->openPopup(BattleResultLayer::createResultForPvp(resultInfo));   // won
//
// What the map may hold, by the kind of battle that needs it:
//     battleResultItem           list of {battleResultItemID, battleResultItemCount}
//     battleResultGold, battleResultDiamond, battleResultJJCBi, battleResultExp, battlePetExp
//     battleResultLv             the player's new level
//     levelBefore                the old one, if it is another
//     <a pet's id>               true: it has a new level
//     battleResultStar           campaign: true or false for each; trial tower: how many
//     battleResultStarCondition  campaign: what the second star was for
//     battleResultStarRatio      trial tower: what each star counts
//     battleResultDouble, battleResultFirst
//     battleResultRank           places gained in the arena
//     battleResultHurt, battleResultHurtPre (of all HP, as text), battleResultKill
//     battleResultRival, battleResultPerfect, battleResultRaidID
//     battleResultInfiniteScore, battleResultLeagueScore
class BattleResultLayer : public HttpDelegate
{
public:
    static constexpr int TAG = 10014;
    enum Tag
    {
        PANEL = 4,
        MENU = 10,
        CLOSE = 11,
        GUIDED_CLOSE = 12,
        BOXES = 13,
        GUIDED_RECHARGE = 17
    };

    static BattleResultLayer* createResult(const ValueMap& result);
    static BattleResultLayer* createResultForPvp(const ValueMap& result);
    static BattleResultLayer* createResultForChallenge(const ValueMap& result);
    static BattleResultLayer* createResultForTrial(const ValueMap& result);
    static BattleResultLayer* createResultForPark(const ValueMap& result);
    static BattleResultLayer* createResultForWorldBoss(const ValueMap& result);
    static BattleResultLayer* createResultForRival(const ValueMap& result);
    static BattleResultLayer* createResultForGHRaid(const ValueMap& result);
    static BattleResultLayer* createResultForInfinite(const ValueMap& result);
    static BattleResultLayer* createResultForLeague(const ValueMap& result);

    BattleResultLayer(BattleType type, const ValueMap& result) : type(type), result(result) {}
    bool init() override;

    void close() override;
    void clickButton(Node* sender) override;

private:
    void answered(Package& reply) override;
    void showWinUI();
    void showPetExpUI();
    void changeUI(); // to what the victory has brought
    void showFailUI();
    void addClose(ButtonStyle style);
    void touched(const Touch& touch);
    void goBack();

    const BattleType type;
    const ValueMap result;
    SpriteSheets sheets{"battleResultUI.plist", "baoxiangkaiqi.plist"};
    Node* panel = nullptr;
    ResultBoxes* boxes = nullptr;
    bool goesOnByTap = false;
};
