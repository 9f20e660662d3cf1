/*
 * Weighs a pet's attributes into one number, its power, sums such numbers over a formation, and
 * keeps the orders of owned and missing pets up to date. updatePetPower() stores the power in the
 * pet's record and updatePetOrder() compares the stored values, so the power must be renewed
 * first. The orders are not sorted here: a single pet is moved or inserted, which relies on the
 * others standing in order already.
 */
#include "player/PetPower.h"

#include "player/Formation.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "player/PetFragments.h"

namespace
{
// What counts for a pet's power, and the name of its weight in the system table.
constexpr struct
{
    const char* value;
    const char* weight;
} STRENGTHS[] = {{"petHp", "hp_parameter"},
                 {"petAp", "ap_parameter"},
                 {"petDef", "dp0_parameter"},
                 {"petMdef", "dp1_parameter"},
                 {"petSkillLv", "skill_parameter"}};

// These share one weight. petCritForce is not among them because it has a weight of its own in
// powerOf().
constexpr const char* RATES[] = {"petCrit", "petTenacity", "petDamageDeep", "petDamageReduction"};

// Of the pets that stand in a formation.
int sumOf(const char* field, const ValueMap& formation, const ValueMap& pets)
{
    // Added up in 64 bits, so that large values cannot overflow before the sum is clamped. A pet
    // at position 0 is listed but does not stand in the formation.
    int64_t sum = 0;
    for (const auto& [petID, position] : formation)
        if (position.asInt() != 0)
            sum += pets[petID][field].asInt();
    return clampToInt(sum);
}

int indexOf(const std::string& petID, const ValueVector& order)
{
    for (int i = 0; i < order.size(); ++i)
        if (order[i].asString() == petID)
            return i;
    // For moveForward() no place lies before -1, so a pet that is not in the list is left alone.
    return -1;
}

// The first place whose pet must give way, or the end.
template <class GivesWay> int placeIn(const ValueVector& order, GivesWay givesWay)
{
    // If no pet gives way, the result is the size of the list, and inserting there appends.
    int place = 0;
    while (place < order.size() && !givesWay(order[place].asString()))
        ++place;
    return place;
}

// Only weaker pets give way, so equal ones stay ahead, and a pet never gives way to itself. If the
// last of 900, 700 and 500 rises to 800, its place is 1.
int placeByPower(const GameUser& player, const std::string& petID)
{
    const int power = player.userPetsMap[petID]["petPower"].asInt();
    return placeIn(player.ownedPetOrderVec,
                   [&](const std::string& other) { return player.userPetsMap[other]["petPower"].asInt() < power; });
}

int placeByFragments(const GameUser& player, const std::string& petID)
{
    const PetFragments own = PetFragments::of(player, petID);
    return placeIn(player.unownedPetOrderVec, [&](const std::string& other) {
        const PetFragments theirs = PetFragments::of(player, other);
        // With complete fragments the pet goes to the very front, even before others that are
        // complete. Otherwise it passes those that are incomplete and have fewer.
        return own.enough() || (!theirs.enough() && theirs.have < own.have);
    });
}

// A pet only ever moves to the front: one that became weaker stays until the next login.
void moveForward(ValueVector& order, const std::string& petID, int place)
{
    const int current = indexOf(petID, order);
    if (place >= current)
        return;
    // The new place lies before the old one, so erasing first does not shift it.
    order.erase(current);
    order.insert(place, petID);
}
}

int powerOf(const Value& pet, const ValueMap& weights)
{
    float strength = 0;
    for (const auto& [value, weight] : STRENGTHS)
        strength += pet[value].asFloat() * weights[weight].asFloat();

    float rates = 0;
    for (const char* rate : RATES)
        rates += pet[rate].asFloat();

    const float factor = rates * weights["rate_parameter"].asFloat() + 1 +
                         pet["petCritForce"].asFloat() * weights["crit_parameter"].asFloat();
    return Value(strength * factor).asInt();
}

// The server keeps two formations for other players to fight; it must hear of their new strength.
void GameUser::updatePetPower(const std::string& petID)
{
    if (!isUserHasPet(petID))
        return;
    const int before = userPetsMap[petID]["petPower"].asInt();
    const int power = powerOf(userPetsMap[petID], baseSystemMap);
    userPetsMap[petID]["petPower"] = power;

    // With no power before, there is no change to report. This only marks the formations as due;
    // nothing is sent here.
    if (before > 0 && before != power &&
        (checkPetInEmBattle(Formation::MAIN, petID) > 0 || checkPetInEmBattle(Formation::RIVALS, petID) > 0))
        embattleSyncPending = true;
}

int GameUser::getPetTotalPower(const std::string& formation) const
{
    return sumOf("petPower", getUserEmbattleMapByKey(formation), userPetsMap);
}

// Counts all pets the player owns, whether they stand in a formation or not.
int GameUser::getPetTotalFirstValue() const
{
    int64_t sum = 0;
    for (const auto& [petID, pet] : userPetsMap)
        sum += pet["petFirstValue"].asInt();
    return clampToInt(sum);
}

int GameUser::getPetTotalFirstValue(const std::string& formation) const
{
    return sumOf("petFirstValue", getUserEmbattleMapByKey(formation), userPetsMap);
}

int GameUser::getPetTotalAp(const std::string& formation) const
{
    return sumOf("petAp", getUserEmbattleMapByKey(formation), userPetsMap);
}

void GameUser::updatePetOrder(const std::string& petID, int mode)
{
    if (mode == PET_STRONGER)
        moveForward(ownedPetOrderVec, petID, placeByPower(*this, petID));
    else if (mode == PET_OBTAINED)
    {
        // Expects the pet still in the list of missing ones, and its record with the power already
        // in userPetsMap, since its new place is found by that.
        unownedPetOrderVec.erase(indexOf(petID, unownedPetOrderVec));
        ownedPetOrderVec.insert(placeByPower(*this, petID), petID);
    }
    else if (mode == PET_MORE_FRAGMENTS && !isUserHasPet(petID))
        moveForward(unownedPetOrderVec, petID, placeByFragments(*this, petID));
}
