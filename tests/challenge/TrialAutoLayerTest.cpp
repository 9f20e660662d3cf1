/*
 * Leads the sweep layer through its steps: gains first, then boxes, then the buffs of one floor
 * after another. The map offers the sweep, its answer fills the layer, and a step with nothing in
 * it is passed over. Leaving early asks first when something would be lost, and the end is told to
 * the server before the map is free again.
 */
#include "challenge/TrialAutoLayer.h"
#include "TowerStage.h"
#include "items/ItemGetEffect.h"
#include "ui/Texts.h"

namespace
{
class TowerSweep : public TowerStage
{
protected:
    void sweep(const Package& reply)
    {
        open({.bestFloor = 14});
        stage.tap("确定");
        EXPECT_EQ(stage.sent(), "221");
        stage.reply(reply);
        stage.tick();
    }
    void goOn(const char* button)
    {
        stage.tap(button);
        stage.tick();
    }
    // The layer has to be gone and the map usable again; a closed layer over a locked map would
    // not count.
    bool isOver() const { return !stage.find<TrialAutoLayer>() && map->buttonsEnabled; }

    const BuffOffers offers{{9, {{2}, {3}, {4}}}, {3, {{5}, {6}, {7}}}};
};
}

TEST_F(TowerSweep, GoesThroughGainsBoxesAndBuffs)
{
    user->diamond = 95;
    user->trialCoin = 0;
    // The sweep ends with 9 stars and two groups of gains, 30 and 40, which make the 70 coins
    // below.
    sweep(towerSwept(14, 9, {{{MONEY_TRIAL, 30}}, {{MONEY_TRIAL, 40}}}, offers));
    EXPECT_EQ(user->trialCoin, 70);
    goOn("下一步");
    EXPECT_TRUE(stage.showsWhole("40")) << "two boxes at 20 each";
    stage.tap("全部开启");
    EXPECT_EQ(stage.sent(), "224");
    // 95 diamonds less two boxes at 20 leave 55, and the coins grow from 70 by 1 and 2 to 73.
    stage.reply(towerBoxesOpened(55, {{{MONEY_TRIAL, 1}}, {{MONEY_TRIAL, 2}}}));
    EXPECT_EQ(user->trialCoin, 73);
    stage.wait(1);
    stage.tap("确定");
    stage.find<TrialAutoLayer>()->close();
    stage.wait(0.5f);
    EXPECT_TRUE(stage.shows(lang("xtqr012"))) << "only the buffs are left";
    stage.tap("取消");
    goOn("下一步");

    EXPECT_TRUE(stage.shows(formatText(lang("tgjm031"), 1)));
    goOn("下一个");
    EXPECT_EQ(stage.sent(), "223: 00 00 00 03") << "the lowest floor comes first";
    stage.refuse("xtts001");
    goOn("下一个");
    stage.forgetSent();
    stage.reply(towerDone(TRIAL_AUTO_OVER));
    ASSERT_TRUE(stage.find<TrialAutoLayer>()) << "a refusal gives nothing up";
    // The text keys run one ahead of the buffs: slbuff_3 belongs to buff 2, the first on floor 9.
    // Places are sent counting from 1, hence 01, and the price of 3 takes the stars from 9 to 6.
    stage.tap(user->getLanguageByKey("slbuff_3"));
    EXPECT_EQ(stage.sent(), "222: 00 00 00 09 01");
    stage.reply(towerDone(TRIAL_AUTO_BUY_BUFF));
    EXPECT_EQ(user->trialStar, 6);
    EXPECT_FALSE(stage.showsWhole("9")) << "stars that are spent";

    stage.find<TrialAutoLayer>()->close();
    EXPECT_EQ(stage.sent(), "223: 00 00 00 00") << "no more offers";
    stage.reply(towerDone(TRIAL_AUTO_OVER));
    EXPECT_TRUE(isOver());
    EXPECT_TRUE(stage.showsWhole("6"));
}

TEST_F(TowerSweep, TellsInColoursOfItsBoxes)
{
    // The part between the colour marks becomes a text of its own, so it can be found whole.
    user->baseLanguageMap["tgjm040"] = "开启#FF0000越多#越贵";
    sweep(towerSwept(14, 9, {}, {}));
    goOn("下一步");
    EXPECT_TRUE(stage.showsWhole("越多"));
}

TEST_F(TowerSweep, AsksBeforeSomethingIsGivenUp)
{
    sweep(towerSwept(14, 9, {}, offers));
    // Closed during the gains, when the boxes are still unopened, the layer asks with another text
    // than later, when only buffs are left.
    stage.find<TrialAutoLayer>()->close();
    stage.wait(0.5f);
    EXPECT_TRUE(stage.shows(lang("xtqr013")));
    stage.tap("取消");
    goOn("下一步");
    goOn("下一步");
    stage.find<TrialAutoLayer>()->close();
    stage.wait(0.5f);
    EXPECT_TRUE(stage.shows(lang("xtqr012")));
    stage.tap("确定");
    EXPECT_EQ(stage.sent(), "223: 00 00 00 00");
    stage.refuse("xtts001");
    EXPECT_TRUE(stage.find<TrialAutoLayer>()->buttonsEnabled);

    stage.find<TrialAutoLayer>()->close(); // once more
    stage.wait(0.5f);
    stage.tap("确定");
    EXPECT_EQ(stage.sent(), "223: 00 00 00 00");
    // This time the layer goes before the answer is there. The refusal that follows leaves the map
    // unsure of the state, so the next tap on a floor asks for it again.
    EXPECT_TRUE(isOver());
    stage.refuse("xtts001");
    enter(14);
    EXPECT_EQ(stage.sent(TRIAL_INFO).substr(0, 4), "215:");
}

TEST_F(TowerSweep, WithoutBoxesAndBuffsEndsWithItsGains)
{
    // A sweep to floor 5 does not reach the box on floor 6 and has no offers, so the step after
    // the gains already ends it.
    sweep(towerSwept(5, 9, {{{MONEY_TRIAL, 30}}}, {}));
    goOn("下一步");
    EXPECT_EQ(stage.sent(), "223: 00 00 00 00");
    stage.reply(towerDone(TRIAL_AUTO_OVER));
    EXPECT_TRUE(isOver());
}

TEST_F(TowerSweep, ThatHasBroughtNothingJustEnds)
{
    for (const int floor : {0, -1})
    {
        sweep(towerSwept(floor, 9, {}, {}));
        EXPECT_TRUE(isOver()) << floor;
    }
}

TEST_F(TowerSweep, OffersThatWereLeftOpenComeAgain)
{
    // No sweep is made here: the offers in the state alone bring the layer back. Buff 1 is marked
    // as bought, so slbuff_2 sends nothing, while slbuff_3 sends place 2.
    open({.floor = 14, .bestFloor = 14, .stars = 9, .offers = {{3, {{1, true}, {2}, {3}}}}});
    ASSERT_TRUE(stage.find<TrialAutoLayer>());
    stage.tap(user->getLanguageByKey("slbuff_2"));
    EXPECT_EQ(stage.sent(), "") << "bought before";
    stage.tap(user->getLanguageByKey("slbuff_3"));
    EXPECT_EQ(stage.sent(), "222: 00 00 00 03 02");
}
