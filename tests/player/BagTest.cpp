/*
 * Checks how a player's items and currencies are counted. Ordinary items live in a map that drops
 * a row as its count reaches zero, while currencies have counts of their own although they share
 * the item functions. Adding an item can also open a currency pack or move a pet in the list of
 * those not yet owned.
 */
#include "engine/base/Log.h"
#include "player/GameUser.h"

#include <gtest/gtest.h>

namespace
{
constexpr int APPLE = 501;
constexpr int FRAGMENT = 601; // of pet 1002
constexpr int DIAMOND_PACK = 701;
constexpr int STAMINA_PACK = 702;
constexpr int CHOICE_PACK = 703;

// Gives the player five items and two pets that are not owned, without any server or screen. The
// log is silent during a test and is switched on again afterwards, since that setting is shared by
// all tests.
struct Bag : testing::Test
{
    Bag()
    {
        Log::setQuiet(true);
        player.baseItemMap = {
            {"501", ValueMap{{"item_type", 1}}},
            {"601", ValueMap{{"item_type", 2}}},
            {"701", ValueMap{{"item_type", 4}, {"type", 1}, {"value", ValueVector{MONEY_DIAMOND, 50}}}},
            {"702", ValueMap{{"item_type", 4}, {"type", 1}, {"value", ValueVector{MONEY_STAMINA, 50}}}},
            {"703", ValueMap{{"item_type", 4}, {"type", 2}, {"value", ValueVector{MONEY_GOLD, 50}}}},
        };
        player.basePetDataMap = {{"1001", ValueMap{{"chip_id", 600}, {"chip_num", 10}}},
                                 {"1002", ValueMap{{"chip_id", FRAGMENT}, {"chip_num", 10}}}};
        player.unownedPetOrderVec = {"1001", "1002"};
    }
    ~Bag() override { Log::setQuiet(false); }

    GameUser player;
};
}

TEST_F(Bag, HoldsNoItemThatIsUsedUp)
{
    // Taking from an empty bag leaves no row with a negative count, and setting a count of 0 makes
    // no row either.
    player.setItemNumberChange(APPLE, -3);
    player.setItemNumber(APPLE, 0);
    EXPECT_TRUE(player.userItemMap.empty());

    player.setItemNumberChange(APPLE, 2);
    player.userItemMap["501"]["KEY_ITEM_ORDER_BEFORE"] = 7;
    player.setItemNumberChange(APPLE, 3);
    // A change of count keeps the other fields of the row, here its place in the order.
    EXPECT_EQ(player.userItemMap["501"].asMap(),
              (ValueMap{{"itemID", APPLE}, {"itemCount", 5}, {"KEY_ITEM_ORDER_BEFORE", 7}}));

    // Exactly the five that are there are taken, so the row goes as a whole.
    player.setItemNumberChange(APPLE, -5);
    EXPECT_TRUE(player.userItemMap.empty());
}

TEST_F(Bag, APetWithMoreFragmentsMovesForward)
{
    // Setting a count or lowering it leaves the order alone. Only the increase from 4 to 5 puts
    // pet 1002 before pet 1001, which has no fragments.
    player.setItemNumber(FRAGMENT, 5);
    EXPECT_EQ(player.unownedPetOrderVec, (ValueVector{"1001", "1002"}));
    player.setItemNumberChange(FRAGMENT, -1);
    EXPECT_EQ(player.unownedPetOrderVec, (ValueVector{"1001", "1002"}));
    player.setItemNumberChange(FRAGMENT, 1);
    EXPECT_EQ(player.unownedPetOrderVec, (ValueVector{"1002", "1001"}));
}

TEST_F(Bag, CurrencyPacksAreOpenedAtOnce)
{
    // Three packs of 50 make 150 diamonds. The other two bring nothing here: stamina is not
    // counted by the game itself, and the third pack has another type. None of them is put in the
    // bag.
    for (int pack : {DIAMOND_PACK, STAMINA_PACK, CHOICE_PACK})
        player.addItemToBag(pack, 3);
    EXPECT_EQ(player.diamond, 150);
    EXPECT_EQ(player.stamina, 0);
    EXPECT_EQ(player.gold, 0);
    EXPECT_TRUE(player.userItemMap.empty());

    player.addItemToBag(APPLE, 3);
    EXPECT_EQ(player.getItemNumberInBag(APPLE), 3);
}

// Their table may have no rows for them.
TEST_F(Bag, HoldsNoCurrencies)
{
    // A currency's type doubles as its item number, so it has to be recognised before the item
    // table is asked for a row.
    for (const MoneyType type : {MONEY_DIAMOND, MONEY_STAMINA})
        player.addItemToBag(type, 5);
    EXPECT_EQ(player.diamond, 5);
    EXPECT_TRUE(player.userItemMap.empty());
}

TEST_F(Bag, EachCurrencyHasACountOfItsOwn)
{
    // Stands in the order of the currency types, since type - 1 is the index below. The assertion
    // stops the build when a currency is added without a count here.
    int GameUser::*const counts[] = {&GameUser::gold,        &GameUser::diamond,    &GameUser::arenaCoin,
                                     &GameUser::trialCoin,   &GameUser::guildCoin,  &GameUser::talentPoint,
                                     &GameUser::refineStone, &GameUser::battlePoint};
    static_assert(std::size(counts) == MONEY_END - 1);
    // All counts are set before the first is checked, so two types that shared one would be found
    // out. Type 3, for example, has to end at 300 - 1 = 299.
    for (int type = MONEY_GOLD; type < MONEY_END; ++type)
    {
        player.setMoneyValueByType(MoneyType(type), 100 * type);
        player.addMoneyValueByType(MoneyType(type), -1);
    }
    for (int type = MONEY_GOLD; type < MONEY_END; ++type)
    {
        EXPECT_EQ(player.*counts[type - 1], 100 * type - 1);
        EXPECT_EQ(player.getItemNumberInBag(type), 100 * type - 1);
        EXPECT_TRUE(player.isMoneyEnough(MoneyType(type), 100 * type - 1));
        EXPECT_FALSE(player.isMoneyEnough(MoneyType(type), 100 * type));
    }
}

// They stand in lists of rewards and prices, but only the server changes them.
TEST_F(Bag, ExperienceAndStaminaAreCurrenciesOnlyInLists)
{
    player.exp = 30;
    player.stamina = 40;
    for (MoneyType type : {MONEY_EXP, MONEY_STAMINA})
    {
        player.addMoneyValueByType(type, 10);
        player.setMoneyValueByType(type, 10);
        EXPECT_TRUE(player.isMoneyTypeByID(type));
        // Even a price of 0 can't be paid in these two.
        EXPECT_FALSE(player.isMoneyEnough(type, 0));
    }
    // The limits on both sides show that the count is still 30 and took neither the addition nor
    // the new value. The same holds for stamina at 40.
    EXPECT_TRUE(player.getMoneyIsFull(MONEY_EXP, 30));
    EXPECT_FALSE(player.getMoneyIsFull(MONEY_EXP, 31));
    EXPECT_TRUE(player.getMoneyIsFull(MONEY_STAMINA, 40));
    EXPECT_FALSE(player.getMoneyIsFull(MONEY_STAMINA, 41));
    // Asked for as items, the two differ: stamina gives its count, experience gives 0.
    EXPECT_EQ(player.getItemNumberInBag(MONEY_EXP), 0);
    EXPECT_EQ(player.getItemNumberInBag(MONEY_STAMINA), 40);

    const auto none = MONEY_END;
    EXPECT_FALSE(player.isMoneyTypeByID(none));
    EXPECT_FALSE(player.isMoneyEnough(none, 0));
    // An unknown type counts as 0, which is full only at a limit of 0.
    EXPECT_TRUE(player.getMoneyIsFull(none, 0));
    EXPECT_FALSE(player.getMoneyIsFull(none, 1));
}
