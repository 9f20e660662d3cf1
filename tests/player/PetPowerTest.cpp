/*
 * Checks the power of a pet and what follows from a new one. updatePetPower works it out from the
 * attributes in the record and the weights in baseSystemMap, stores it and marks the formation for
 * sending if that is called for. updatePetOrder then moves the pet within the order of owned pets,
 * which relies on the stored power being up to date.
 */
#include "player/GameUser.h"

#include <gtest/gtest.h>

namespace
{
// HP, attack, both defences and the skill level are weighted and added, such as 1000 * 0.5 = 500
// and 5 * 10 = 50. The rates multiply that sum: 0.1 + 0.1 for petCrit and petTenacity, and 2 *
// 0.25 for petCritForce.
const ValueMap WEIGHTS{{"hp_parameter", 0.5},   {"ap_parameter", 2},   {"dp0_parameter", 1},    {"dp1_parameter", 1},
                       {"skill_parameter", 10}, {"rate_parameter", 1}, {"crit_parameter", 0.25}};

// (500 + 400 + 100 + 100 + 50) * (1 + 0.2 + 0.5) = 1955
const ValueMap PET{{"petHp", 1000},   {"petAp", 200},   {"petDef", 100},      {"petMdef", 100},
                   {"petSkillLv", 5}, {"petCrit", 0.1}, {"petTenacity", 0.1}, {"petCritForce", 2}};
}

TEST(PetPower, AChangeInAFormationThatTheServerKeepsIsReported)
{
    struct Case
    {
        const char* formation;
        int position;
        int before;
        bool reported;
    };
    // A fall from 2000 is reported like a rise. Formation 2, position 0, an unchanged power and a
    // power that was still 0 are not.
    constexpr Case cases[] = {
        {"1", 3, 1900, true},  {"4", 1, 2000, true},  {"2", 1, 1900, false},
        {"1", 0, 1900, false}, {"1", 3, 1955, false}, {"1", 3, 0, false}, // just logged in
    };
    for (const Case& test : cases)
    {
        const Ref<GameUser> player = make<GameUser>();
        player->baseSystemMap = WEIGHTS;
        player->userPetsMap = {{"101", PET}};
        player->userPetsMap["101"]["petPower"] = test.before;
        player->setUserEmbattleMapByKey(test.formation, {{"101", test.position}});

        player->updatePetPower("101");

        EXPECT_EQ(player->userPetsMap["101"]["petPower"].asInt(), 1955);
        EXPECT_EQ(player->embattleSyncPending, test.reported) << test.formation << ' ' << test.before;
    }
}

TEST(PetPower, OwnedPetsMoveOnlyForward)
{
    const Ref<GameUser> player = make<GameUser>();
    for (const auto& [petID, power] : {std::pair{"1", 500}, {"2", 300}, {"3", 300}, {"4", 100}})
        player->userPetsMap[petID] = ValueMap{{"petPower", power}};
    player->ownedPetOrderVec = {"1", "2", "3", "4"};
    player->unownedPetOrderVec = {"8", "9"};

    player->userPetsMap["4"]["petPower"] = 300;
    player->updatePetOrder("4", GameUser::PET_STRONGER);
    EXPECT_EQ(player->ownedPetOrderVec, (ValueVector{"1", "2", "3", "4"})); // behind its equals

    // 400 is more than the 300 of pets 2 and 3 but less than 500, so pet 4 passes both and stops
    // behind pet 1.
    player->userPetsMap["4"]["petPower"] = 400;
    player->updatePetOrder("4", GameUser::PET_STRONGER);
    EXPECT_EQ(player->ownedPetOrderVec, (ValueVector{"1", "4", "2", "3"}));

    player->userPetsMap["9"] = ValueMap{{"petPower", 350}};
    // Besides finding its place by power, an obtained pet has to leave the list of missing ones.
    player->updatePetOrder("9", GameUser::PET_OBTAINED);
    EXPECT_EQ(player->ownedPetOrderVec, (ValueVector{"1", "4", "9", "2", "3"}));
    EXPECT_EQ(player->unownedPetOrderVec, (ValueVector{"8"}));

    // Pet 1 is now the weakest and still stays in front, so after such a fall this update alone
    // doesn't leave the list sorted.
    player->userPetsMap["1"]["petPower"] = 50;
    player->updatePetOrder("1", GameUser::PET_STRONGER);
    EXPECT_EQ(player->ownedPetOrderVec, (ValueVector{"1", "4", "9", "2", "3"}));
}
