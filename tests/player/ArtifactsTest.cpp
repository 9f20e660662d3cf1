/*
 * Trains one artifact in three slots at once and follows the change into its stored values and
 * into the attributes of both pets. What the pets gain is the change left after the limits, not
 * the amount asked for.
 */
#include "player/GameUser.h"

#include <gtest/gtest.h>

// Slots 1 and 3 both carry hit points, slot 2 the critical chance.
TEST(Artifacts, ATrainingStaysBetweenNothingAndTheCeilingAndReachesEveryPet)
{
    const Ref<GameUser> player = make<GameUser>();
    player->baseShenQiDataMap = {
        {"7", ValueMap{{"attribute", ValueVector{1, 5, 1}}, {"attribute_ceiling", ValueVector{1000, 500, 1020}}}}};
    player->baseSystemMap = {{"hp_parameter", 1}};
    player->userPetsMap = {{"101", ValueMap{{"petHp", 3000.f}, {"petCrit", 0.1f}}},
                           {"102", ValueMap{{"petHp", 2000.f}, {"petCrit", 0.2f}}}};
    // Attribute types in the table count from 1, but the answer counts from 0: type 5 becomes 4,
    // which is also its place among the nine values.
    EXPECT_EQ(player->getShenQiAttrType(7, 2), 4);

    ValueVector values = player->initShenQiVec();
    EXPECT_EQ(values.size(), 9);
    values[0] = 950;
    values[4] = 30;
    player->userShenQiMap = {{"7", values}};
    // Slots are worked through in order. Slot 1 lifts 950 to its ceiling of 1000, then slot 3,
    // with a ceiling of 1020, adds 5 to reach 1005. Slot 2 would take 30 to -20 and stops at 0.
    player->updatePetAttrForShenQi(7, {{"0", 100}, {"1", -50}, {"2", 5}});

    EXPECT_EQ(player->userShenQiMap["7"][0].asInt(), 1005);
    EXPECT_EQ(player->userShenQiMap["7"][4].asInt(), 0);
    EXPECT_FLOAT_EQ(player->userPetsMap["101"]["petHp"].asFloat(), 3055);
    // The 30 points lost are ten-thousandths: 0.1 - 0.003 = 0.097.
    EXPECT_FLOAT_EQ(player->userPetsMap["101"]["petCrit"].asFloat(), 0.097);
    EXPECT_FLOAT_EQ(player->userPetsMap["102"]["petHp"].asFloat(), 2055);
    EXPECT_EQ(player->userPetsMap["102"]["petPower"].asInt(), 2055);
}
