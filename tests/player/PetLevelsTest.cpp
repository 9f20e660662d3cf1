#include "player/GameUser.h"

#include <gtest/gtest.h>

namespace
{
// Pets reach level 8 with a player of level 10. From level 5 on they need 157 (105 * 1.5, cut off), 300, 15 and 30.
Ref<GameUser> playerWithPet(int level, int exp)
{
    Ref<GameUser> player = make<GameUser>();
    player->level = 10;
    player->baseTrainerExpMap = {{"10", ValueMap{{"vestari_limit", 8}}}};
    player->basePetDataMap = {{"101", ValueMap{{"exp_cost", 1.5}, {"hp", 100}, {"hp_up", 10}}}};
    player->basePetExpMap = {{"5", ValueMap{{"exp", 105}}},
                             {"6", ValueMap{{"exp", 200}}},
                             {"7", ValueMap{{"exp", 10}}},
                             {"8", ValueMap{{"exp", 20}}}};
    player->baseSystemMap = {{"hp_parameter", 1}};
    player->userPetsMap = {{"101", ValueMap{{"petLv", level}, {"petExp", exp}}}};
    return player;
}
}

TEST(PetLevels, ExperienceMakesLevelsUpToThePlayersLimit)
{
    struct Case
    {
        int level, exp, gained;
        int newLevel, newExp;
    };
    constexpr Case cases[] = {
        {5, 100, 0, 5, 100},           // nothing
        {5, 100, 56, 5, 156},          // one short of a level
        {5, 100, 57, 6, 0},            // one level
        {5, 0, 157 + 300 + 14, 7, 14}, // two, each with its own need
        {7, 0, 5000, 8, 30},           // the highest level, its bar full
        {8, 10, 5, 8, 15},             // room is left there
        {8, 10, 500, 8, 30},           // and none
        {8, 70, 500, 8, 70},           // fed beyond a full bar: that stays
        {7, 60, 500, 8, 45},           // also what a level leaves of it
    };
    for (const Case& test : cases)
    {
        const Ref<GameUser> player = playerWithPet(test.level, test.exp);
        EXPECT_EQ(player->addPetExp(101, test.gained), test.newLevel > test.level);
        const ValueMap pet = player->userPetsMap["101"].asMap();
        EXPECT_EQ(pet["petLv"].asInt(), test.newLevel) << test.level << " + " << test.gained;
        EXPECT_EQ(pet["petExp"].asInt(), test.newExp) << test.level << " + " << test.gained;
    }
}

TEST(PetLevels, ALevelMakesThePetStrongerThanOthers)
{
    const Ref<GameUser> player = playerWithPet(5, 0);
    player->userPetsMap["102"] = ValueMap{{"petPower", 145}};
    player->ownedPetOrderVec = {"102", "101"};

    player->addPetExp(101, 157);

    EXPECT_EQ(player->userPetsMap["101"]["petPower"].asInt(), 150);
    EXPECT_EQ(player->ownedPetOrderVec, (ValueVector{"101", "102"}));
}
