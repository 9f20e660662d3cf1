/*
 * Opens the pet park with canned answers and checks who may fight there, how hard the fight is,
 * and what happens to the formation. A pet is chosen by its name, the fight button sends the
 * request, and a whole answer opens the battle scene. A changed formation has to be accepted by
 * the server before the fight is asked for or the screen closes.
 */
#include "Stage.h"
#include "battle/BattleScene.h"
#include "challenge/PetParkLayer.h"
#include "local/replies/Battles.h"
#include "local/replies/Modes.h"
#include "net/JSONTools.h"
#include "player/Formation.h"
#include "player/GlobalSchedule.h"

#include <gtest/gtest.h>

namespace
{
constexpr int FIGHT = 7;
constexpr const char* WHALE = "1000002";
constexpr const char* BEAR = "1000004";
constexpr int TICKET = 1116004;

class PetParks : public testing::Test
{
protected:
    PetParks()
    {
        user->level = 35; // counts as it is
        stage.givePet(WHALE);
        user->setUserEmbattleMapByKey(Formation::MAIN, {{WHALE, 2}});
    }

    void open(int visits)
    {
        // Each call makes a new screen, whose request must be the only thing sent so far. The
        // visits are those already made: 0 shows as (5/5) and 5 as (0/5).
        screen = stage.show(PetParkLayer::create());
        EXPECT_EQ(stage.sent(), "310");
        stage.reply(parkTargets(visits, {std::stoi(WHALE), std::stoi(BEAR)}));
        stage.tick();
    }
    void allowFormation() { stage.reply(acceptedReply(EMBATTLE)); }

    Stage stage;
    PetParkLayer* screen = nullptr;
};
}

TEST_F(PetParks, AreOpenToOwnersAndWithATicket)
{
    open(0);
    stage.tap("石熊");
    EXPECT_TRUE(stage.shows("石熊，或者"));
    EXPECT_FALSE(stage.find(FIGHT));
    stage.giveItem(TICKET, 1);
    stage.tap("石熊");
    EXPECT_TRUE(stage.find(FIGHT));

    open(5);
    stage.tap("浪鲸");
    EXPECT_TRUE(stage.shows("(0/5)"));
    EXPECT_FALSE(stage.find(FIGHT));
}

TEST_F(PetParks, GetHarderWithEachVisit)
{
    const ValueVector factors =
        JSONTools::getInstance()->readJsonFromFile("VestariParkMatching.json")[WHALE]["hard"].asVector();
    ASSERT_GT(factors[4].asFloat(), factors[0].asFloat());
    // Leaves room for visits beyond the list. With 5 factors the limit is 8, and the last round
    // opens with 6 visits made and expects factors[4].
    user->baseSystemMap["vestari_park_times"] = factors.size() + 3; // the last one counts for all that follow
    for (const int visits : {0, 2, 4, factors.size() + 1})
    {
        open(visits);
        stage.tap("浪鲸");
        stage.tapTag(FIGHT);
        if (visits == 0)
        {
            // The last four bytes are the whale, as 1000002 is 0x0F4242, and the 02 before them is
            // its place. Later rounds send no formation because the server has accepted this one.
            EXPECT_EQ(stage.sent(), "120: 03 00 01 02 00 0F 42 42") << "as the main one, and the server knows it first";
            allowFormation();
        }
        EXPECT_EQ(stage.sent(), "311");
        // An answer that is cut short must leave the button usable, so the second tap can ask
        // again.
        stage.replyCutShort(battleAllowed(PET_PARK_BATTLE, "token"));
        stage.tapTag(FIGHT);
        stage.forgetSent();
        stage.reply(battleAllowed(PET_PARK_BATTLE, "token"));
        stage.tick();
        ASSERT_TRUE(BattleScene::getInstance());
        EXPECT_FLOAT_EQ(BattleScene::getInstance()->order.subject["hard"].asFloat(),
                        factors[std::min(visits, factors.size() - 1)].asFloat());
    }
}

TEST_F(PetParks, StayWithTheChosenPetWhileItIsOffered)
{
    open(4);
    stage.tap("浪鲸");
    for (const bool isOffered : {true, false})
    {
        // An hour in milliseconds. After it the screen waits for new targets, and the answer
        // decides whether the whale stays chosen or the bear takes its place.
        GlobalSchedule::setServerTime(GlobalSchedule::getServerTime() + 3'600'000);
        stage.wait(2);
        stage.reply(parkTargets(0, {std::stoi(isOffered ? WHALE : BEAR)}));
        EXPECT_EQ(stage.shows("(5/5)"), isOffered) << stage.texts();
        EXPECT_EQ(stage.shows("石熊"), !isOffered);
    }
}

TEST_F(PetParks, KeepAChangedFormationUntilTheServerHasIt)
{
    BaseLayer* hub = stage.show(make<BaseLayer>());
    hub->openScreen(PetParkLayer::create());
    stage.reply(parkTargets(0, {std::stoi(WHALE)}));
    stage.forgetSent();
    stage.tap("浪鲸");
    const auto leave = [&] { stage.find<PetParkLayer>()->close(); };
    leave();
    EXPECT_EQ(stage.sent(), "120: 03 00 01 02 00 0F 42 42");
    // A refusal keeps the screen open; leaving again sends the formation once more, and only the
    // accepted one closes it.
    stage.refuse("xtts001");
    EXPECT_TRUE(stage.find<PetParkLayer>());
    leave();
    allowFormation();
    EXPECT_FALSE(stage.find<PetParkLayer>());
    EXPECT_TRUE(hub->buttonsEnabled);
}
