/*
 * Checks what the game reads from a formation, a map from pet to position stored under a text key.
 * Positions count from 1, and both 0 and an empty value mean that the pet is not placed. The same
 * maps give the record of a player's team for battles against others, and a pet's evolution is
 * found from its quality.
 */
#include "player/GameUser.h"

#include <gtest/gtest.h>

TEST(Formations, KnowWhoStandsWhere)
{
    const Ref<GameUser> player = make<GameUser>();
    EXPECT_FALSE(player->getAbleEmbattle("2")); // no pets
    player->userPetsMap = {{"101", ValueMap()}, {"307", ValueMap()}};
    player->setUserEmbattleMapByKey("2", {{"101", 6}, {"205", 0}, {"206", Value()}, {"307", 3}});

    // Four pets are listed, but 205 and 206 have no position and don't count.
    EXPECT_EQ(player->getEmbattleCount("2"), 2);
    EXPECT_EQ(player->checkPetInEmBattle("2", "307"), 3);
    EXPECT_EQ(player->checkPetInEmBattle("2", "206"), 0);
    // There is no formation "1", which gives the same 0 as a pet without a position.
    EXPECT_EQ(player->checkPetInEmBattle("1", "307"), 0);
    EXPECT_EQ(player->getInEmbattlePetID("2", 2), "");
    // First means the lowest position: 3 comes before 6, although 101 is the first in the map.
    EXPECT_EQ(player->getFirstPetIDInEmbattle("2"), "307");
    // Asks whether an owned pet is left to place. Both stand in the formation here; once 307 is
    // taken out below, the answer changes.
    EXPECT_FALSE(player->getAbleEmbattle("2"));

    player->setUserEmbattleMapByKey("2", {{"101", 6}, {"307", Value()}});
    EXPECT_EQ(player->getFirstPetIDInEmbattle("2"), "101");
    EXPECT_TRUE(player->getAbleEmbattle("2"));
    EXPECT_EQ(player->getFirstPetIDInEmbattle("3"), "");
}

TEST(Formations, EvolutionFollowsTheQualityOfAnOwnedPet)
{
    const Ref<GameUser> player = make<GameUser>();
    player->basePetDataMap = {{"101", ValueMap{{"start_id", 3001}, {"quality", 2}}}};
    // A pet that is not owned counts with the quality from its table, which gives the start
    // itself. Each quality above that adds one: quality 4 is 3001 + 4 - 2 = 3003, and an owned pet
    // at 5 gives 3004.
    EXPECT_EQ(player->getEvolIDByPetID("101"), "3001");
    EXPECT_EQ(player->getEvolIDByPetID("101", 4), "3003");
    player->userPetsMap = {{"101", ValueMap{{"quality", 5}}}};
    EXPECT_EQ(player->getEvolIDByPetID("101"), "3004");
}

TEST(Formations, OtherPlayersMeetTheValuesForBattlesBetweenPlayers)
{
    const Ref<GameUser> player = make<GameUser>();
    player->userPetsMap = {{"101", ValueMap{{"petHp", 1234.9f},
                                            {"petPvpHp", 100.6f},
                                            {"petAp", 200.5f},
                                            {"petCrit", 0.05f},
                                            {"petPveSkillCDRatio", 99},
                                            {"petPvpSkillCDRatio", 12.7f},
                                            {"petFirstValue", 7},
                                            {"petPower", 1955},
                                            {"petLv", 30}}},
                           {"102", ValueMap{{"petFirstValue", 5}, {"petPower", 10}}}};
    // Pet 102 is owned but not placed, which tells sums over the team from sums over all pets.
    player->setUserEmbattleMapByKey("4", {{"101", 2}, {"102", 0}});

    const ValueMap record = player->initPvpInfoMap("4");
    EXPECT_EQ(record["embattleType"].asString(), "4");
    // Only the placed pet's 1955 counts, without the 10 of the other; the first value below adds
    // up 7 + 5.
    EXPECT_EQ(record["power"].asInt(), 1955);
    EXPECT_EQ(record["firstValue"].asInt(), 12); // of all pets
    EXPECT_EQ(record["embattleCount"].asInt(), 1);
    EXPECT_EQ(record["embattle"].asMap().size(), 1);

    const Value& pet = record["embattle"]["101"];
    EXPECT_EQ(pet["pos"].asInt(), 2);
    // Both parts are cut to whole numbers before they are added: 1234 + 100 = 1334, where the sum
    // of the fractions would give 1335.
    EXPECT_EQ(pet["petHp"], Value(1334));
    EXPECT_EQ(pet["petAp"], Value(200.5f));
    // The chance is handed over in ten-thousandths, so 0.05 becomes 500.
    EXPECT_EQ(pet["petCrit"], Value(500.f));
    // Taken from the value for battles between players and cut from 12.7 to 12; the 99 for other
    // battles is left out.
    EXPECT_EQ(pet["petSkillCDRatio"], Value(12));
    EXPECT_EQ(pet["petLv"], Value(30));
}
