/*
 * Checks presents that bring pets closer to the player. A tap on a present sends a request, and
 * bag, pet and screen change only once a complete reply has arrived. A new level raises the pet's
 * values and locks the buttons while it is celebrated.
 */
#include "talents/IntimacyLayer.h"
#include "Stage.h"
#include "local/replies/Pets.h"
#include "player/Numbers.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
const std::string CAT = "1000008", OTHER_CAT = "1000003"; // of thunder, class A
constexpr int CHERRY = 1124002, PEACH = 1124003;          // what that class likes

class Intimacy : public testing::Test
{
protected:
    // The body runs after stage has been built. initPetAttr works out the cat's values before the
    // screen opens, so a later difference comes from the present.
    Intimacy()
    {
        stage.givePet(CAT, 10, 2);
        user->initPetAttr();
        stage.giveItem(CHERRY, 2);
        screen = stage.show(IntimacyLayer::create());
        stage.tap(lang("lei"));
    }

    // Pets are found by node name, which is their ID, and presents by tag, which is the item's ID.
    void choose(const std::string& pet)
    {
        stage.tap(Sight::find([&pet](const Node& node) { return node.name() == pet; }));
    }
    static Value cat() { return user->userPetsMap[CAT]; }

    Stage stage;
    IntimacyLayer* screen = nullptr;
};
}

TEST_F(Intimacy, APresentIsTakenWhenTheServerHasAccepted)
{
    choose(CAT);
    // The cat likes it, but the bag holds none, so a message appears.
    stage.tapTag(PEACH);
    EXPECT_TRUE(stage.shows(lang("xtts083")));
    stage.tapTag(CHERRY);
    EXPECT_EQ(stage.sent(), "157: 00 0F 42 48 00 11 26 A2 00 00 00 01");
    // A reply that breaks off must change nothing: the bag still has 2 until the whole one
    // arrives.
    stage.replyCutShort(petCloser(0, 20));
    EXPECT_EQ(user->getItemNumberInBag(CHERRY), 2);

    stage.tapTag(CHERRY);
    stage.reply(petCloser(0, 20));
    EXPECT_EQ(user->getItemNumberInBag(CHERRY), 1);
    EXPECT_TRUE(stage.showsWhole("20/50"));
    EXPECT_TRUE(screen->buttonsEnabled) << "there is nothing to celebrate";
}

TEST_F(Intimacy, ALevelMakesThePetStrongerAndQuicker)
{
    choose(CAT);
    const int hp = cat()["petHp"].asInt();
    stage.tapTag(CHERRY);
    stage.reply(petCloser(2, 5));
    EXPECT_EQ(cat()["petHp"].asInt(), hp + 160);
    EXPECT_EQ(cat()["petFirstValue"].asInt(), 20);
    EXPECT_FALSE(screen->buttonsEnabled);
    stage.wait(0.7f);
    EXPECT_TRUE(screen->buttonsEnabled);

    stage.tapTag(CHERRY);
    // A title makes the celebration longer: the buttons are still off after 0.7 seconds and back
    // by 1.1.
    stage.reply(petCloser(3, 0)); // with a new title
    stage.wait(0.7f);
    EXPECT_FALSE(screen->buttonsEnabled);
    stage.wait(0.4f);
    EXPECT_TRUE(screen->buttonsEnabled);
}

TEST_F(Intimacy, OnlyPetsThatThePlayerHasGetPresents)
{
    // It shares the cat's class, so the same present is on offer, but nothing may be sent.
    choose(OTHER_CAT);
    stage.tapTag(CHERRY);
    EXPECT_TRUE(stage.shows(lang("xtts140")));
    EXPECT_EQ(stage.sent(), "");
}

TEST_F(Intimacy, WhoIsClosestWantsNothingMore)
{
    // Levels count from 0, so the last one is the size less 1.
    const int highest = user->baseIntimacyMap.size() - 1;
    const int need = user->baseIntimacyMap[IntToStr(highest)]["need_intimacy"].asInt();
    choose(CAT);
    // One point short of the last level's need the present is still offered; with none missing it
    // is gone.
    for (const int missing : {1, 0})
    {
        user->changePet(CAT, [=](ValueMap& pet) {
            pet["petIntimacyLv"] = highest;
            pet["petIntimacyExp"] = need - missing;
        });
        screen->updataUserInfo();
        EXPECT_EQ(stage.find(CHERRY) != nullptr, missing == 1);
    }
}
