/*
 * Builds replies to a draw, takes off what is in front of the content, and lets receiveDraw() read
 * them. It checks both sides of the result: what the player owns afterwards, and the list of drawn
 * things that is there to be shown. A reply counts as a whole, so one that ends too early must
 * change nothing.
 */
#include "draws/DrawResult.h"
#include "Stage.h"
#include "draws/DrawOffer.h"
#include "local/replies/Draws.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace
{
constexpr int TICKET = 1116002, SWEET = 1112003, STONE = 1121001, CAT_FRAGMENT = 1130008, CAT = 1000008, BEAR = 1000004;

// Takes off the ten bytes of the head and then the byte for the result, because receiveDraw()
// starts reading behind both. Each call gives a new package that is read from its start.
Package arrived(const Package& reply)
{
    Package package(reply.command, reply.getBuf().substr(10)); // behind its head
    package.getByte();                                         // accepted
    return package;
}

std::vector<int> idsOf(const DrawResult& drawn)
{
    std::vector<int> ids;
    for (const DrawnThing& thing : drawn.things)
        ids.push_back(thing.id);
    return ids;
}
}

TEST(DrawResult, GivesAllThatWasDrawn)
{
    Stage stage;
    stage.giveItem(TICKET, 5);
    user->diamond = 900;
    user->gold = 100;
    Package reply = arrived(drawResult({.currency = MONEY_DIAMOND,
                                        .balance = 40,
                                        .payingItems = 2,
                                        .extra = {SWEET, 10},
                                        .items = {{STONE, 3}, {MONEY_DIAMOND, 30}, {MONEY_GOLD, 500}, {TICKET, 1}},
                                        .fragments = {{CAT_FRAGMENT, 4}},
                                        .pets = {{BEAR, {.level = 7, .equipment = {{.slot = 3, .strength = 9}}}}}}));
    const auto drawn = receiveDraw(reply, CRYSTAL_POOL);
    ASSERT_TRUE(drawn);
    // The balance of 40 is final, so the 30 diamonds among the items are not added to it. Gold has
    // no balance in this reply, and the 500 are added: 100 + 500 = 600.
    EXPECT_EQ(user->diamond, 40) << "the reply had counted those that were drawn";
    EXPECT_EQ(user->gold, 600);
    EXPECT_EQ(user->getItemNumberInBag(TICKET), 3);
    EXPECT_EQ(user->getItemNumberInBag(SWEET), 10);
    EXPECT_EQ(user->getItemNumberInBag(CAT_FRAGMENT), 4);
    // Slots count from one in the reply and from zero in the list, so slot 3 is found at index 2.
    EXPECT_EQ(user->userPetsMap[std::to_string(BEAR)]["petEquip"][2]["petEquipStreng"].asInt(), 9);
    EXPECT_GT(user->userPetsMap[std::to_string(BEAR)]["petPower"].asInt(), 0);
    EXPECT_TRUE(Log::has("装备[3] 星级:0 品级:0 强化:9"));

    EXPECT_EQ(drawn->extraItem, SWEET);
    std::vector<int> ids = idsOf(*drawn);
    // The place of the fragments and the pet in the list is left open. They are looked up by their
    // ID here and taken out below, before the order of the rest is compared. Fragments name the
    // pet they belong to, a pet names itself.
    for (const int surprise : {CAT_FRAGMENT, BEAR})
    {
        const DrawnThing& thing = drawn->things[std::ranges::find(ids, surprise) - ids.begin()];
        EXPECT_EQ(thing.petID, surprise == BEAR ? BEAR : CAT);
    }
    std::erase_if(ids, [](int id) { return id == CAT_FRAGMENT || id == BEAR; });
    EXPECT_EQ(ids, std::vector<int>({STONE, MONEY_DIAMOND, MONEY_GOLD, TICKET})) << "as they came";
}

TEST(DrawResult, ThatIsCutShortGivesNothing)
{
    Stage stage;
    Package event = acceptedReply(TIME_PET_BUY);
    putLimitedDraw(event, {SWEET, 1}, {{STONE, 3}});
    Package reply = arrived(event);
    // The function reads what follows the draw in the same reply. The draw itself is complete, but
    // there is no number behind it, so the extra item is not given either.
    EXPECT_FALSE(receiveDraw(reply, LIMITED_POOL, [&] { reply.getInt(); })) << "the ranking behind it is missing";
    EXPECT_EQ(user->getItemNumberInBag(SWEET), 0);

    // The first package has been read, so the same reply is unpacked again. Without the function
    // that reads on, it is accepted.
    Package whole = arrived(event);
    EXPECT_TRUE(receiveDraw(whole, LIMITED_POOL));
    EXPECT_EQ(user->getItemNumberInBag(SWEET), 1);
    EXPECT_EQ(user->getItemNumberInBag(STONE), 3);
}
