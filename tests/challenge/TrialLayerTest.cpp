/*
 * Checks the tower's map: what it takes over from the server's state, which floor it opens, when
 * it offers a sweep, and how stage rewards are claimed. After an answer that got lost, the map no
 * longer relies on its own state and asks for it before it opens a floor.
 */
#include "TowerStage.h"
#include "challenge/TrialPopup.h"
#include "items/ItemGetEffect.h"

namespace
{
constexpr int ATTACK_BUFF = 1, HEALING = 9, FULL_BOARD = 10;

class TowerMap : public TowerStage
{
};
}

TEST_F(TowerMap, KeepsWhatTheServerTells)
{
    user->setTrialElement(4);
    // The buffs listed were bought earlier, so they are not applied again: the bear stays at 0.35
    // and the element at 4. Only the two attack buffs count for the power ratio of 0.1.
    open({.floor = 8, .stars = 7, .buffs = {ATTACK_BUFF, ATTACK_BUFF, HEALING, FULL_BOARD}, .pets = {{1000004, 35}}});
    EXPECT_FLOAT_EQ(user->getTrialPetHp(BEAR), 0.35f) << "healed long ago";
    EXPECT_FLOAT_EQ(user->getTrialPetHp(LION), 1);
    EXPECT_FLOAT_EQ(user->getTrialPetHp("1000033"), 1) << "should it join the player";
    EXPECT_EQ(user->getTrialElement(), 4);
    EXPECT_FLOAT_EQ(user->getTrialPowerRatio(), 0.1f);
    EXPECT_TRUE(stage.showsWhole("7"));
}

TEST_F(TowerMap, OpensTheCurrentFloorAlone)
{
    open({.floor = 2});
    for (const int other : {1, BUFF_FLOOR})
        enter(other);
    EXPECT_EQ(stage.sent(), "");
    enter(2);
    EXPECT_TRUE(stage.find<TrialPopup>());

    open({.floor = 31}); // all are done
    EXPECT_TRUE(stage.shows("第30层"));
}

TEST_F(TowerMap, OffersToSweepAFreshClimb)
{
    const struct
    {
        // A limit of 0 or less is added to the best floor, so -4 makes 10 of 14. A positive one is
        // a cap: 6 makes 6 of 14, but 12 leaves 9 at 9. The result never goes past floor 30, and a
        // best floor of 4 brings no offer.
        int limit, best, target; // 0: too low
    } cases[] = {{0, 14, 14}, {-4, 14, 10}, {0, 4, 0}, {6, 14, 6}, {12, 9, 9}, {0, 31, 30}};
    for (const auto& [limit, best, target] : cases)
    {
        SCOPED_TRACE(best);
        user->baseVipMap["0"]["trial_automatic"] = limit;
        open({.bestFloor = best});
        EXPECT_EQ(stage.shows(formatText("扫荡到第%d层", target)), target > 0);
        // The map is locked for as long as the question is open.
        EXPECT_EQ(map->buttonsEnabled, target == 0);
    }
    open({.floor = 2, .bestFloor = 14});
    EXPECT_FALSE(stage.shows("扫荡到"));

    user->baseLanguageMap["tgjm044"] = "直接到第#00FF00%d#层？";
    open({.bestFloor = 14});
    EXPECT_TRUE(stage.showsWhole("14")) << "in a colour of its own";
}

TEST_F(TowerMap, AsksAgainWhenAnAnswerGotLost)
{
    open({.floor = BUFF_FLOOR});
    enter(BUFF_FLOOR);
    EXPECT_EQ(stage.sent(), "216");
    // The server may have counted this request although its answer is unreadable, so the second
    // tap asks for the state instead of the floor.
    stage.replyCutShort(towerBuffs({1, 2, 3}));
    stage.find<TrialPopup>()->close();
    enter(BUFF_FLOOR);
    EXPECT_EQ(stage.sent().substr(0, 4), "215:") << "the server may have moved on";
    stage.reply(towerState({.floor = BUFF_FLOOR + 1}));
    enter(BUFF_FLOOR + 1);
    EXPECT_TRUE(stage.find<TrialPopup>());
}

TEST_F(TowerMap, AsksAgainWhenASweepMayHaveBeenMade)
{
    open({.bestFloor = 14});
    stage.tap("确定");
    EXPECT_EQ(stage.sent(), "221");
    stage.replyCutShort(towerSwept(14, 9, {}, {}));
    enter(1);
    EXPECT_EQ(stage.sent().substr(0, 4), "215:");
}

TEST_F(TowerMap, TheNextStageToClaimComesIntoView)
{
    open({.floor = 31, .claimed = {1}});
    stage.tap("奖励");
    for (int next = 2; next <= 7; ++next)
    {
        // The list needs a tick to move after each claim; a stage that stayed out of view could
        // not be tapped.
        stage.tick();
        stage.tap(stage.find<ScrollView>()->container()->child(next));
        EXPECT_EQ(stage.sent(TRIAL_REWARD), "225: 00 00 00 0" + std::to_string(next));
        stage.reply(towerReward({{MONEY_TRIAL, 80}}));
        stage.find<ItemGetEffect>()->close();
    }
}

TEST_F(TowerMap, StagesAreClaimedOnce)
{
    open({.floor = 10, .claimed = {1}}); // two stages are passed; the third ends with this floor
    stage.tap("奖励");
    stage.tick();
    EXPECT_TRUE(stage.showsWhole("9"));
    // The third stage is tapped first and must send nothing, so the only request is the one for
    // stage 2.
    for (const int stageNumber : {3, 2})
        stage.tap(stage.find<ScrollView>()->container()->child(stageNumber));
    EXPECT_EQ(stage.sent(), "225: 00 00 00 02");
    stage.refuse("xtts001");
    // A refused claim can be made again. Once it is accepted, the coins grow by 80 and the last
    // tap below sends nothing.
    stage.tap(stage.find<ScrollView>()->container()->child(2));
    stage.forgetSent();
    const int coins = user->trialCoin;
    stage.reply(towerReward({{MONEY_TRIAL, 80}}));
    EXPECT_EQ(user->trialCoin, coins + 80);
    stage.wait(1);
    stage.tap("确定");
    stage.tap(stage.find<ScrollView>()->container()->child(2));
    EXPECT_EQ(stage.sent(), "");
}
