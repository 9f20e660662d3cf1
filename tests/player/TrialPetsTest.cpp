/*
 * Checks the health and buffs that pets carry through a trial. Health is a share from 0 to 1; a
 * pet without a record counts as down.
 */
#include "player/GameUser.h"

#include <gtest/gtest.h>

TEST(TrialPets, HealUnlessTheyAreDownAndKeepTheirBuffs)
{
    const Ref<GameUser> player = make<GameUser>();
    player->userPetsMap = {{"1", ValueMap()}, {"2", ValueMap()}, {"3", ValueMap()}, {"4", ValueMap()}};
    player->setTrialPetHp("1", 1.7);
    player->setTrialPetHp("2", 0.5);
    player->setTrialPetHp("3", 0);
    EXPECT_FLOAT_EQ(player->getTrialPetHp("1"), 1);

    // 0.5 rises to 0.8, 1 stays capped, and 0 isn't revived.
    player->restoreTrialPetHP(0.3);
    EXPECT_FLOAT_EQ(player->getTrialPetHp("1"), 1);
    EXPECT_FLOAT_EQ(player->getTrialPetHp("2"), 0.8);
    EXPECT_FLOAT_EQ(player->getTrialPetHp("3"), 0);
    EXPECT_FLOAT_EQ(player->getTrialPetHp("4"), 0);

    // Equal buffs add up, as do their power shares: 0.05 twice gives 0.1.
    player->setTrialBuff(2, 0.1, 0.05);
    player->setTrialBuff(2, 0.1, 0.05);
    EXPECT_FLOAT_EQ(player->getTrialBuff(2), 0.2);
    EXPECT_FLOAT_EQ(player->getTrialBuff(3), 0);
    EXPECT_FLOAT_EQ(player->getTrialPowerRatio(), 0.1);
}
