/*
 * Plays the bag screen as a player would: items are given, the screen is opened, and taps, drags
 * and server replies drive it. Checks compare the bytes of requests, the texts shown and what the
 * shared user owns afterwards. Items leave the bag after a complete reply, not after a failed one.
 * The last tests follow an item to the place where it is used, or to the message that says why
 * that is closed.
 */
#include "bag/Bag.h"
#include "Stage.h"
#include "bag/ExchangeSP.h"
#include "city/Opened.h"
#include "items/ItemGetEffect.h"
#include "local/replies/Bag.h"
#include "player/Formation.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace
{
constexpr int SWEET = 1112001, BENTO = 1111001, TRAVEL_BOX = 1115001;
constexpr int FRAGMENT = 1130001, ORE = 1122001, STAR_FRAGMENT = 1137002, KEY = 1116001;
const std::string PET = "1000003"; // that the fragments are of
constexpr int USE = 16, KNOB = 20;

class BagScreen : public testing::Test
{
protected:
    BagScreen() { user->sortBaseItem(); }

    Bag* open(std::initializer_list<std::pair<int, int>> items)
    {
        for (const auto& [id, count] : items)
            stage.giveItem(id, count);
        Bag* bag = Bag::create();
        stage.show(make<BaseLayer>())->openScreen(bag);
        return bag;
    }
    // With several of a kind this just brings up the question of how many, and a second tap on USE
    // confirms it. A single one is used at once.
    void use(int itemID)
    {
        stage.tapTag(itemID);
        stage.tapTag(USE);
    }

    Stage stage;
};
}

TEST_F(BagScreen, ListsEachKindUnderItsTab)
{
    open({{SWEET, 5}, {FRAGMENT, 7}, {ORE, 9}});
    const struct
    {
        const char* tab;
        std::vector<int> items;
    } cases[] = {{"全部", {SWEET, FRAGMENT, ORE}}, {"道具", {SWEET}}, {"碎片", {FRAGMENT}}, {"材料", {ORE}}};
    for (const auto& c : cases)
    {
        stage.tap(c.tab);
        for (const int item : {SWEET, FRAGMENT, ORE})
            EXPECT_EQ(bool(stage.find(item)), std::ranges::count(c.items, item) > 0) << c.tab << item;
    }
    // The counts 5, 7 and 9 differ, so the text with 7 shows that the tab has selected the
    // fragments.
    stage.tap("碎片");
    EXPECT_TRUE(stage.shows("拥有：7个"));
    EXPECT_TRUE(stage.shows("[碎片]"));
}

TEST_F(BagScreen, AnEmptyTabSaysSo)
{
    open({{SWEET, 5}});
    stage.tap("材料");
    EXPECT_TRUE(stage.shows(lang("bbjm007")));
    EXPECT_FALSE(stage.find(USE)) << "there is nothing to be used";
}

// --- Using things

TEST_F(BagScreen, TheSliderChoosesHowManyAreUsed)
{
    open({{BENTO, 10}});
    use(BENTO);
    EXPECT_TRUE(stage.shows("10/10"));
    const Node* knob = stage.find(KNOB);
    const Vec2 at = knob->toWorld(knob->size().center());
    // Starts 40 to the left of the knob's centre, so the knob must not follow and the number stays
    // at 10, where it begins.
    stage.drag(at - Vec2{40, 0}, at - Vec2{80, 0});
    EXPECT_TRUE(stage.shows("10/10")) << "from beside the knob";
    stage.drag(at, at - Vec2{55, 0});
    EXPECT_TRUE(stage.shows("4/10")) << stage.texts();
    // The knob has moved since, so its centre is asked for anew. The drag runs on to x = 0, yet
    // the number stops at 1.
    stage.drag(knob->toWorld(knob->size().center()), {0, at.y});
    EXPECT_TRUE(stage.shows("1/10"));
    stage.tap("最大");
    stage.tapTag(USE);
    // The first four bytes are the item id, 0x10F3D9 = 1111001, and the last four are the count,
    // 0x0A = 10.
    EXPECT_EQ(stage.sent(), "141: 00 10 F3 D9 00 00 00 0A");
}

TEST_F(BagScreen, WhatWasUsedIsGoneAndWhatItBroughtIsThere)
{
    user->gold = 100;
    user->level = 20;
    user->exp = 30;
    const ValueMap levels = user->getBaseTrainerExpMap();
    // The cases share one user, so their order matters: each starts from what the one before left.
    // The text shown is the gain, not the new total: gold going from 100 to 700 shows 600. Level
    // 20 with 30 experience becomes level 21 with 10, which is all of level 20 less 30 plus 10,
    // hence the -20.
    const struct
    {
        Package reply;
        std::function<int()> now;
        int expected;
        std::string shown;
    } cases[] = {
        {packOpened(MONEY_GOLD, 700), [] { return user->gold; }, 700, "600"},
        {experienceUsed(21, 10), [] { return user->staminaMax; }, levels["21"]["strength_max"].asInt(),
         std::to_string(levels["20"]["exp"].asInt() - 20)},
        {experienceUsed(23, 10), [] { return user->stamina; }, 3 * levels["20"]["add_strength"].asInt(),
         std::to_string(levels["21"]["exp"].asInt() + levels["22"]["exp"].asInt())},
        {staminaUsed(177, 5), [] { return user->stamina; }, 177, "100"},
        {vipExperienceUsed(2, 140), [] { return user->vipLevel; }, 2, "VIP经验+100"},
        {boxOpened({ORE, 8}), [] { return user->getItemNumberInBag(ORE); }, 8, "8"},
        {boxesOpened({{KEY, 2}, {ORE, 3}}), [] { return user->getItemNumberInBag(KEY); }, 2, "2"},
    };
    for (const auto& c : cases)
    {
        SCOPED_TRACE(c.shown);
        // Two are given so that the question appears; it starts at the highest number, so
        // confirming it uses both.
        open({{BENTO, 2}});
        use(BENTO);
        stage.tapTag(USE);
        EXPECT_NE(stage.sent(ITEM_USE), "");
        stage.reply(c.reply);
        stage.wait(1);
        EXPECT_EQ(c.now(), c.expected);
        EXPECT_TRUE(stage.shows(c.shown)) << stage.texts();
        EXPECT_EQ(user->getItemNumberInBag(BENTO), 0);
    }
}

TEST_F(BagScreen, WhatTheServerDidNotDoChangesNothing)
{
    open({{BENTO, 1}, {ORE, 1}});
    const std::function<void()> failures[] = {
        [&] { stage.refuse("xtts001"); },
        [&] { stage.replyEmpty(); },
        [&] {
            stage.replyCutShort(boxesOpened({{KEY, 2}}));
        },
    };
    // The bag isn't opened again in between, so each failure must also leave the screen ready for
    // another use.
    for (const auto& fail : failures)
    {
        use(BENTO);
        EXPECT_EQ(stage.sent(), "141: 00 10 F3 D9 00 00 00 01") << "a single one needs no question";
        fail();
        EXPECT_EQ(user->getItemNumberInBag(BENTO), 1);
        EXPECT_EQ(user->getItemNumberInBag(KEY), 0);
    }
}

TEST_F(BagScreen, TheLastOneLeavesItsPlaceToAnother)
{
    open({{TRAVEL_BOX, 1}, {ORE, 4}});
    use(TRAVEL_BOX);
    stage.reply(boxOpened({KEY, 1}));
    stage.wait(1.5f);
    stage.tap("确定");
    EXPECT_FALSE(stage.find(TRAVEL_BOX));
    EXPECT_TRUE(stage.find(KEY)) << "what was in it has its place at once";
    // The ore would show 4 here, so the 1 means that the key is now the selected item.
    EXPECT_TRUE(stage.shows("拥有：1个"));
}

// --- Leading elsewhere

TEST_F(BagScreen, LeadsToWhereAnItemIsUsed)
{
    user->level = 40;
    stage.givePet("1000001");
    user->setUserEmbattleMapByKey(Formation::MAIN, {{"1000001", 1}});
    for (const int item : {SWEET, 1121001, 1123001, ORE, KEY, STAR_FRAGMENT, 1124001, 1116002, 1116004, 1116005})
    {
        SCOPED_TRACE(item);
        Bag* bag = open({{item, 1}});
        use(item);
        // Ends the test if nothing was opened, because the next line closes what lies over the
        // bag.
        ASSERT_FALSE(bag->buttonsEnabled);
        openedOver(bag)->close();
        EXPECT_TRUE(bag->buttonsEnabled);
        EXPECT_TRUE(stage.find(USE)) << "the bag is seen again";
    }
}

TEST_F(BagScreen, FragmentsOfAMissingPetLeadToTheList)
{
    Bag* bag = open({{FRAGMENT, 5}});
    use(FRAGMENT);
    EXPECT_FALSE(bag->parent()) << "the list belongs to the hub";
}

TEST_F(BagScreen, SaysWhatIsStillClosed)
{
    user->level = 1;
    for (const auto& [item, reason] :
         {std::pair{SWEET, "xtts161"}, {1123001, "xtts162"}, {ORE, "xtts163"}, {KEY, "xtts164"}, {1124001, "xtts165"}})
    {
        const Bag* bag = open({{item, 1}});
        use(item);
        EXPECT_TRUE(stage.shows(lang(reason))) << reason;
        EXPECT_TRUE(bag->buttonsEnabled) << "something opened";
    }
}
