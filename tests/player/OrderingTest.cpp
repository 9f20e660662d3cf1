/*
 * Checks the orders in which the player's items and pets are listed. Tables and counts are set
 * directly on a fresh GameUser; a full sort then builds the lists, and single updates must move
 * one pet to its right place afterwards.
 */
#include "player/GameUser.h"

#include <gtest/gtest.h>

TEST(Ordering, ItemsByKindThenQualityThenId)
{
    const Ref<GameUser> player = make<GameUser>();
    const auto item = [](int type, int quality) { return ValueMap{{"type", type}, {"quality", quality}}; };
    player->baseItemMap = {{"2001", item(2, 5)}, {"2002", item(7, 5)}, {"3001", item(6, 1)},
                           {"3002", item(1, 1)}, {"3003", item(3, 2)}, {"9000", item(2, 4)}};
    player->sortBaseItem();
    // Kind outweighs quality: 3001 with quality 1 stands before 2002 with quality 5. Within type
    // 2, quality 5 goes before 4.
    EXPECT_EQ(player->getSortBaseItem(), (ValueVector{"3003", "3002", "3001", "2002", "2001", "9000"}));
}

TEST(Ordering, PetsByPowerAndMissingOnesByFragments)
{
    const Ref<GameUser> player = make<GameUser>();
    const auto pet = [](int fragment, int need, int shown = 1) {
        return ValueMap{{"chip_id", fragment}, {"chip_num", need}, {"show_pet", shown}};
    };
    player->basePetDataMap = {{"1", pet(1001, 10)},  {"2", pet(1002, 10)}, {"3", pet(1003, 10)},  {"4", pet(1004, 100)},
                              {"5", pet(1005, 100)}, {"6", pet(1006, 5)},  {"7", pet(1007, 1, 0)}};
    player->userPetsMap = {{"1", ValueMap{{"petPower", 100}}}, {"2", ValueMap{{"petPower", 200}}}};
    const auto give = [&](int fragment, int count) {
        player->userItemMap[std::to_string(fragment)] = ValueMap{{"itemID", fragment}, {"itemCount", count}};
    };
    give(1001, 50);
    give(1003, 9);
    give(1004, 9);
    give(1005, 10);
    give(1006, 5);
    give(1007, 5);

    player->orderPetVec();
    // Pets 1 and 2 are owned, so the 50 fragments for pet 1 don't bring it into the missing list.
    EXPECT_EQ(player->getOwnerOrderPetVec(), (ValueVector{"2", "1"}));
    // Pet 6 has all it needs and comes first. The others go by the number of fragments, not by the
    // share: 10 of 100 stand before 9 of 10. Pet 7 is left out by show_pet 0.
    EXPECT_EQ(player->getNoneOrderPetVec(), (ValueVector{"6", "5", "3", "4"}));

    // One fragment more for a pet, then the last that it needs.
    give(1004, 10);
    player->updatePetOrder("4", GameUser::PET_MORE_FRAGMENTS);
    EXPECT_EQ(player->getNoneOrderPetVec(), (ValueVector{"6", "5", "4", "3"}));
    give(1003, 10);
    player->updatePetOrder("3", GameUser::PET_MORE_FRAGMENTS);
    EXPECT_EQ(player->getNoneOrderPetVec(), (ValueVector{"3", "6", "5", "4"}));
    EXPECT_TRUE(player->getPetCompTips());
}

TEST(Ordering, TheStrongestPetOfTheMainFormation)
{
    const Ref<GameUser> player = make<GameUser>();
    player->ownedPetOrderVec = {"101", "205", "307"};
    EXPECT_EQ(player->getMaxPowerInEmbattleID(), 0);
    // Pet 101 is the strongest but has position 0, which doesn't count as a place.
    player->setUserEmbattleMapByKey("1", {{"101", 0}, {"205", 4}, {"307", 1}});
    EXPECT_EQ(player->getMaxPowerInEmbattleID(), 205);
}
