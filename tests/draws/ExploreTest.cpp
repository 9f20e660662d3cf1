/*
 * Plays the screen for draws against replies written by hand, from the list of pools to the reveal
 * and back. Each test calls open() with the state of the pools, taps a button, compares the
 * request that was sent, and answers it with receive() or with a failure. Only the test with the
 * guide opens the screen by itself, because the guide has to act without any tap. Requests are
 * compared as text: the number of the command, then its bytes.
 */
#include "draws/Explore.h"
#include "Stage.h"
#include "draws/DrawReveal.h"
#include "draws/PetComboResult.h"
#include "guide/BlockLayer.h"
#include "guide/Tutorial.h"
#include "local/replies/Draws.h"
#include "player/GlobalSchedule.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int GOLD_CARD = 10, CRYSTAL_CARD = 20, PET_CARD = 30;
constexpr int BACK = 69, GOLD_ONE = 71, GOLD_TEN = 72, CRYSTAL_ONE = 74, CRYSTAL_TEN = 75;
constexpr int SWEET = 1112003, STONE = 1121001, BEAR = 1000004;
// Two numbers of four bytes each follow the command: the pool, then how many draws. Ten draws end
// in 0A.
const std::string ONE_FROM_GOLD = "207: 00 00 00 01 00 00 00 01";
const std::string ONE_FROM_CRYSTALS = "207: 00 00 00 02 00 00 00 01";

class Draws : public testing::Test
{
protected:
    Draws() { GlobalSchedule::start(); }

    // Opens the screen, answers its request for the pools, and taps each card that is there, so
    // that the buttons on it can be used. Which cards there are depends on the report, so a
    // missing one is passed over.
    void open(const PoolsReport& pools)
    {
        below = stage.show(make<BaseLayer>());
        below->openScreen(screen = Explore::create());
        stage.tick();
        EXPECT_EQ(stage.sent(), "205");
        stage.reply(drawPools(pools));
        stage.wait(1);
        for (const int card : {GOLD_CARD, CRYSTAL_CARD, PET_CARD})
            if (stage.find(card))
                stage.tapTag(card);
        stage.wait(0.5f);
    }

    // Waits long enough for the reveal to show its buttons, as long as no new pet holds it up.
    void receive(const DrawReport& draw)
    {
        stage.reply(drawResult(draw));
        stage.wait(4);
    }

    Stage stage;
    BaseLayer* below = nullptr;
    Explore* screen = nullptr;
};
}

TEST_F(Draws, FreeGoldComesWithPauses)
{
    // Without any gold, only a free draw can get as far as a request.
    user->gold = 0;
    open({.freeGold = 2});
    stage.tapTag(GOLD_ONE);
    EXPECT_EQ(stage.sent(), ONE_FROM_GOLD);
    receive({.currency = MONEY_GOLD, .extra = {SWEET, 1}, .items = {{STONE, 2}}});
    stage.tap(lang("queding"));
    // One free draw is left, so the red mark stays although there is a pause before it.
    EXPECT_TRUE(user->syncRedTipsMap["KEY_RED_JB_CJ"].asBool());

    stage.tapTag(GOLD_ONE);
    EXPECT_TRUE(stage.shows(lang("xtts241")));
    // More than ten minutes pass at once, and the pause is over.
    stage.wait(620);
    stage.tapTag(GOLD_ONE);
    EXPECT_EQ(stage.sent(), ONE_FROM_GOLD);
    receive({.currency = MONEY_GOLD, .items = {{STONE, 2}}});
    EXPECT_FALSE(user->syncRedTipsMap["KEY_RED_JB_CJ"].asBool());
    stage.tap(lang("queding"));

    stage.tapTag(GOLD_ONE);
    EXPECT_TRUE(stage.shows(lang("xtqr011"))) << "none is free any more";
}

TEST_F(Draws, WhoCantPayIsAskedFirst)
{
    user->gold = 89'999;
    // One diamond short of the 1260 that ten draws cost at half price, as the second try shows.
    user->diamond = 1259;
    open({.tenCrystalsAtHalf = true, .petDraws = 0});
    stage.tapTag(GOLD_TEN);
    EXPECT_TRUE(stage.shows(lang("xtqr011")));
    stage.tap(lang("quxiao"));
    stage.tapTag(CRYSTAL_TEN);
    EXPECT_TRUE(stage.shows(lang("xtqr001")));
    stage.tap(lang("quxiao"));
    // The question comes before the request, so nothing has reached the server yet.
    EXPECT_EQ(stage.sent(), "");
    user->diamond = 1260;
    stage.tapTag(CRYSTAL_TEN);
    EXPECT_EQ(stage.sent(), "207: 00 00 00 02 00 00 00 0A");
}

TEST_F(Draws, OneMoreIsPaidAnew)
{
    user->diamond = 500;
    open({.crystalState = 2, .crystalDraws = 8});
    // Eight draws are made, so one more comes before the sure one. After it the text changes to
    // the one for the sure draw itself.
    EXPECT_TRUE(stage.shows(formatText(lang("tsxt011"), 1)));
    stage.tapTag(CRYSTAL_ONE);
    // The first request is not looked at here. It has to go, or it would be mixed up with the one
    // that the button for another draw sends.
    stage.forgetSent();
    receive({.currency = MONEY_DIAMOND, .balance = 360, .extra = {SWEET, 1}, .items = {{STONE, 1}}});
    EXPECT_TRUE(stage.shows(lang("tsxt012")));
    EXPECT_TRUE(stage.shows(formatText(lang("tsxt008"), user->getItemNameByID(std::to_string(SWEET)))));

    stage.tapTag(DrawReveal::AGAIN);
    EXPECT_EQ(stage.sent(), ONE_FROM_CRYSTALS);
    EXPECT_FALSE(stage.find<DrawReveal>());
    // The replies set the balance: 500 - 140 = 360 after the first draw and 360 - 280 = 80 after
    // the second. 80 are not enough for a third, so the player is asked.
    receive({.currency = MONEY_DIAMOND, .balance = 80, .items = {{STONE, 1}}});
    stage.tapTag(DrawReveal::AGAIN);
    EXPECT_EQ(stage.sent(), "");
    EXPECT_TRUE(stage.shows(lang("xtqr001")));
}

TEST_F(Draws, ThatDidNotComeAboutLeaveTheScreenAsItWas)
{
    user->diamond = 300;
    open({.petDraws = 4});
    // A refusal, a reply without content, and one that breaks off. The last has a balance of 20 in
    // it, which must not be taken over when the rest can't be read.
    const std::function<void()> failures[] = {
        [&] { stage.refuse("xtts001"); },
        [&] { stage.replyEmpty(); },
        [&] {
            stage.replyCutShort(drawResult({.currency = MONEY_DIAMOND, .balance = 20, .items = {{STONE, 1}}}));
        },
    };
    for (const auto& fail : failures)
    {
        // Tapping again in each round also shows that the failure before it left the button
        // usable.
        stage.tapTag(CRYSTAL_ONE);
        EXPECT_EQ(stage.sent(), ONE_FROM_CRYSTALS);
        fail();
        EXPECT_EQ(user->diamond, 300);
        EXPECT_FALSE(stage.find<DrawReveal>());
    }
}

TEST_F(Draws, WithoutAnythingTheyStillEnd)
{
    open({.crystalState = 1});
    stage.tapTag(CRYSTAL_ONE);
    // Neither a currency nor a single item: the reveal still has to offer its button, or the
    // player would be stuck.
    receive({});
    stage.tap(lang("queding"));
    EXPECT_TRUE(screen->buttonsEnabled);
}

TEST_F(Draws, ANewPetIsSeenByItself)
{
    open({.crystalState = 1});
    stage.tapTag(CRYSTAL_ONE);
    // Not through receive(), whose four seconds would run past the first look at the pet.
    stage.reply(drawResult({.items = {{STONE, 1}}, .pets = {{BEAR, {}}}}));
    stage.wait(2.2f);
    ASSERT_TRUE(stage.find<PetComboResult>());
    // Nobody taps here: the pet goes away by itself. The button to confirm comes only later, so
    // that the rest can still be shown.
    stage.wait(3.1f);
    EXPECT_FALSE(stage.find<PetComboResult>());
    EXPECT_FALSE(stage.find(DrawReveal::CONFIRM));
    stage.wait(1);
    stage.tapTag(DrawReveal::CONFIRM);
    EXPECT_TRUE(screen->buttonsEnabled);
}

TEST_F(Draws, AGuideDrawsAndLeadsBack)
{
    // The first step makes the draw, the second points to the button of the reveal, and the third
    // to the one that leads back. A next step of 0 ends the guide.
    const auto step = [](int id, int type, ValueVector parameter, int next) {
        return ValueMap{
            {"ID", id}, {"type", type}, {"scenarios", Explore::TAG}, {"next", next}, {"parameter", parameter}};
    };
    // The path leads to the button and ends with it, and the button is given once more behind the
    // other parameters.
    const auto press = [](const ValueVector& path, int button) {
        return ValueVector{path, 0, 0, 0, "", 1, 0, 0, 0, ValueVector{}, button};
    };
    user->baseTutorialMap = {{"1", step(1, GuideStep::ACTION, {int(EXPLORE)}, 2)},
                             {"2", step(2, GuideStep::JUMP, press({58, 80, 77}, 77), 3)},
                             {"3", step(3, GuideStep::JUMP, press({69}, 69), 0)}};
    tutorial->loadData(1);
    below = stage.show(make<BaseLayer>());
    below->openScreen(screen = Explore::create());
    // Drops the request for the pools, so that the one for the draw stands alone below.
    stage.forgetSent();
    stage.reply(drawPools({.crystalState = 1}));
    // Sent as soon as the pools are known, without a tap.
    EXPECT_EQ(stage.sent(), ONE_FROM_CRYSTALS);
    receive({.items = {{STONE, 1}}});
    // Taps the middle of the button as a point on the screen, with the guide's blocking layer in
    // place, so the layer has to let this tap through. A failed ASSERT leaves only this function,
    // not the whole test.
    const auto follow = [this](int button) {
        ASSERT_TRUE(stage.find(BlockLayer::TAG)) << button;
        const Node* target = stage.find(button);
        stage.tap(target->toWorld(target->size().center()));
        stage.tick();
    };
    follow(DrawReveal::CONFIRM);
    EXPECT_FALSE(stage.find<DrawReveal>());
    follow(BACK);
    EXPECT_FALSE(stage.find<Explore>());
    EXPECT_TRUE(below->buttonsEnabled);
}
