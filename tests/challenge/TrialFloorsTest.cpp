/*
 * Enters single floors of the tower and checks the popup each kind opens: buffs sold for stars,
 * boxes opened for diamonds, and fights against one of three opponents. A tap sends a request, and
 * the canned answer changes the player's stars, diamonds or pets. Leaving a popup asks first while
 * something could still be bought or opened, and then gives the map back.
 */
#include "TowerStage.h"
#include "battle/BattleScene.h"
#include "challenge/TrialPopup.h"
#include "formation/FieldListLayer.h"
#include "items/ItemGetEffect.h"
#include "local/replies/Battles.h"
#include "player/Formation.h"
#include "ui/Texts.h"

namespace
{
constexpr int HEALING_BUFF = 9, FULL_BOARD_BUFF = 10; // buffs
constexpr int FIRST = 0, SECOND = 1, THIRD = 2;

class TowerFloors : public TowerStage
{
protected:
    void tapCard(int place)
    {
        // The tag alone is not enough, as other nodes may carry the same small number; the type
        // and the width single out the card.
        stage.tap(Sight::find([place](const Node& node) {
            return node.tag() == place && dynamic_cast<const MenuItem*>(&node) && node.width() > 200;
        }));
    }
    bool isLeft() const { return !stage.find<TrialPopup>() && map->buttonsEnabled; }
    void goBack()
    {
        stage.find<TrialPopup>()->close();
        stage.wait(0.5f);
    }

    // Opponents are numbered from 1 while cards are placed from 0, so the card SECOND stands for
    // number 2.
    const std::vector<TowerRobot> robots{{1, "Bo"}, {2, "Cy"}, {3, "Di"}};
};
}

// --- Buffs: they cost 3, 5 and 8 stars

TEST_F(TowerFloors, SellBuffsForStars)
{
    // One pet at half its health and one fallen: healing adds 0.3, which lifts the bear from 0.5
    // to 0.8 and leaves the lion at 0. The price of 3 takes the stars from 8 to 5.
    enter({.floor = BUFF_FLOOR, .stars = 8, .pets = {{1000004, 50}, {1000010, 0}}},
          towerBuffs({HEALING_BUFF, FULL_BOARD_BUFF, 1}));
    tapCard(FIRST);
    EXPECT_EQ(stage.sent(), "219: 01");
    stage.refuse("xtts001");
    tapCard(FIRST);
    stage.reply(towerDone(TRIAL_BUY_BUFF));
    stage.forgetSent();
    EXPECT_EQ(user->trialStar, 5);
    EXPECT_NE(stage.texts().find(lang("tgjm039") + "\n  5"), std::string::npos) << stage.texts();
    EXPECT_FLOAT_EQ(user->getTrialPetHp(BEAR), 0.8f);
    EXPECT_EQ(user->getTrialPetHp(LION), 0) << "who has fallen stays so";

    tapCard(FIRST);
    EXPECT_EQ(stage.sent(), "") << "sold";
    // The third buff costs 8 and only 5 stars are left, so a hint appears instead of a purchase.
    tapCard(THIRD);
    EXPECT_TRUE(stage.shows(lang("xtts143")));
    // The second buff costs exactly the 5 stars that remain, so leaving still has to be confirmed.
    // Once it is bought, the popup closes without a question.
    goBack();
    EXPECT_TRUE(stage.shows(lang("xtqr012")));
    stage.tap("取消");
    tapCard(SECOND);
    stage.reply(towerDone(TRIAL_BUY_BUFF));
    EXPECT_EQ(user->getTrialElement(), 9);
    goBack();
    EXPECT_TRUE(isLeft()) << "nothing is left to buy with";
    // The map has moved on by itself: no new state was sent, yet the next floor can be opened.
    enter(BUFF_FLOOR + 1);
    EXPECT_TRUE(stage.find<TrialPopup>());
}

// --- Boxes

TEST_F(TowerFloors, BoxesGetDearer)
{
    user->diamond = 95;
    user->baseLanguageMap["tgjm040"] = "开启#FF0000越多#越贵";
    enter({.floor = BOX_FLOOR}, towerTreasure({{MONEY_TRIAL, 30}}));
    EXPECT_TRUE(stage.showsWhole("越多"));
    stage.wait(1);
    stage.tap("确定");
    goBack();
    EXPECT_TRUE(stage.shows(lang("xtqr013")));
    stage.tap("取消");
    // Each row holds the diamonds left, the next price and the wait before the gains show. From 95
    // the openings cost 20, 20, 20 and 30, leaving 75, 55, 35 and 5. Only the first one needs 3
    // seconds; the others show their gains at once.
    for (const auto& [left, next, wait] : {std::tuple{75, 20, 3.f}, {55, 20, 0.f}, {35, 30, 0.f}, {5, 30, 0.f}})
    {
        stage.tap("开启");
        EXPECT_EQ(stage.sent(TRIAL_BOX), "220");
        stage.reply(towerBoxOpened(left, {{MONEY_TRIAL, 10}}));
        EXPECT_FALSE(stage.find<TrialPopup>()->buttonsEnabled) << "nobody pays twice before they see it";
        stage.wait(wait);
        ASSERT_TRUE(stage.find<ItemGetEffect>()) << left;
        stage.wait(1);
        stage.tap("确定");
        EXPECT_EQ(user->diamond, left);
        EXPECT_TRUE(stage.showsWhole(std::to_string(next)));
    }
    // The next box costs 30 and 5 diamonds are left, so nothing may be sent.
    stage.tap("开启");
    EXPECT_EQ(stage.sent(), "");
    EXPECT_TRUE(stage.shows(lang("xtqr001")));
    stage.tap("取消");
    goBack();
    EXPECT_TRUE(isLeft());
}

// --- Fights

TEST_F(TowerFloors, FightsAreForThoseWhoStillStand)
{
    open({.match = 20'000, .floor = 2, .pets = {{1000004, 0}}});
    enter(2);
    // The bear has no health left and is taken out of the team. Only the lion is sent, at place 1,
    // as 1000010 is 0x0F424A, and the floor is not asked for until the server has accepted this.
    EXPECT_EQ(stage.sent(), "120: 02 00 01 01 00 0F 42 4A");
    stage.reply(towerDone(EMBATTLE));
    EXPECT_EQ(stage.sent(), "216");
    stage.reply(towerFight(6, 0, robots));
    EXPECT_EQ(user->getTrialElement(), 6);

    tapCard(SECOND);
    EXPECT_EQ(stage.sent(), "217: 00 00 00 02");
    stage.replyCutShort(battleAllowed(TRIAL_TO_BATTLE, "token"));
    EXPECT_FALSE(BattleScene::getInstance());
    tapCard(SECOND);
    stage.reply(battleAllowed(TRIAL_TO_BATTLE, "token"));
    stage.tick();
    ASSERT_TRUE(BattleScene::getInstance());
    const ValueMap order = BattleScene::getInstance()->order.subject;
    // The battle gets the place counted from 0, whereas the server was sent the opponent's number,
    // 2.
    EXPECT_EQ(order["trialLevelDiff"].asInt(), SECOND);
    EXPECT_FLOAT_EQ(order["trialLevelRatio"].asFloat(), 1.5f * 0.774f);
}

TEST_F(TowerFloors, AFightIsLeftBeforeItCountsForAnotherDay)
{
    // With no team there is no formation to send first, so enter() finds the floor's request right
    // away.
    user->setUserEmbattleMapByKey(Formation::TOWER, {});
    enter({.floor = 2}, towerFight(3, 0, robots));
    GlobalSchedule::setServerTime(GlobalSchedule::getServerTime() + 3'600'000);
    stage.wait(2);
    EXPECT_EQ(stage.sent().substr(0, 4), "215:");
    stage.reply(towerState({}));
    EXPECT_TRUE(isLeft());
}

TEST_F(TowerFloors, AnOpponentOnceChosenStays)
{
    user->setUserEmbattleMapByKey(Formation::TOWER, {});
    // The 2 names the opponent already chosen. Even with a team the first card then sends nothing.
    enter({.floor = 1}, towerFight(3, 2, robots));
    tapCard(SECOND);
    EXPECT_TRUE(stage.shows(lang("xtts053")));
    user->setUserEmbattleMapByKey(Formation::TOWER, {{LION, 1}});
    tapCard(FIRST);
    EXPECT_EQ(stage.sent(), "");
    tapCard(SECOND);
    EXPECT_EQ(stage.sent(), "217: 00 00 00 02");
}

TEST_F(TowerFloors, ShowTheTeamAsItIsNow)
{
    user->setUserEmbattleMapByKey(Formation::TOWER, {{LION, 1}});
    open({.floor = 1});
    enter(1);
    stage.reply(towerDone(EMBATTLE));
    stage.reply(towerFight(3, 0, robots));
    stage.find<TrialPopup>()->press(18);
    auto* picker = stage.find<FieldListLayer>();
    ASSERT_TRUE(picker);
    stage.forgetSent();
    stage.tap("上阵");
    stage.reply(towerDone(EMBATTLE));
    // The bear was picked for place 1, so it has replaced the lion there, and the popup must show
    // that without being opened again.
    EXPECT_EQ(user->getInEmbattlePetID(Formation::TOWER, 1), BEAR);
    EXPECT_TRUE(Sight::find([](const Node& node) { return node.name() == BEAR && node.tag() == 1; }));
}

TEST_F(TowerFloors, LessThanExpectedIsShownAsItIs)
{
    for (const auto& [floor, reply] :
         {std::pair{1, towerFight(3, 0, {{1, "Bo"}})}, {BUFF_FLOOR, towerBuffs({})}, {BOX_FLOOR, towerTreasure({})}})
    {
        // Emptied in each round, because a fight floor would otherwise send the formation before
        // the request that enter() expects.
        user->setUserEmbattleMapByKey(Formation::TOWER, {});
        enter({.floor = floor}, reply);
        EXPECT_TRUE(stage.find<TrialPopup>()->buttonsEnabled) << floor;
    }
}
