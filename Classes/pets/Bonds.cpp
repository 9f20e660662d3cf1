/*
 * Works out whether a pet's bonds hold and words them for display. bondsOf goes through the bond
 * ids of a pet; bondOf reads the row of one, lets needsOf turn its conditions into names with a
 * met flag, and joins both into text and result. It reads the player's data through user at the
 * moment of the call, so a Bond doesn't follow later changes.
 */
#include "pets/Bonds.h"

#include "engine/base/Text.h"
#include "player/GameUser.h"
#include "ui/Texts.h"

namespace
{
enum Condition
{
    OTHER_PETS = 1,
    OWN_EQUIPMENT = 2 // the first that is set: its place is the slot, its value the stars that are needed
};
constexpr int CONDITIONS = 6;

struct Need
{
    std::string name;
    bool met;
};

std::vector<Need> petsFor(const std::string& petID, const Value& row)
{
    // Without the pet itself no need is met, even if the player has all the others.
    const bool owned = user->isUserHasPet(petID);
    std::vector<Need> needs;
    for (int i = 1; i <= CONDITIONS; ++i)
        if (const Value& other = row["condition" + std::to_string(i)]; other.asInt() != 0)
            needs.push_back({lang(user->getPetName(other.asString())), owned && user->isUserHasPet(other.asString())});
    return needs;
}

std::vector<Need> equipmentFor(const std::string& petID, const Value& row)
{
    for (int slot = 0; slot < CONDITIONS; ++slot)
    {
        // Columns count from 1 and slots from 0: a 5 in condition3 asks for 5 stars on the piece
        // in slot 2. Later columns aren't looked at.
        const int stars = row["condition" + std::to_string(slot + 1)].asInt();
        if (stars == 0)
            continue;
        if (!user->isUserHasPet(petID))
            return {{lang(user->getBaseEquipName(petID, slot)), false}};
        const Value& piece = user->getUserPetsMap()[petID]["petEquip"][slot];
        return {{lang(user->getEquipName(petID, slot)), piece["petEquipSgtar"].asInt() >= stars}};
    }
    return {};
}

std::vector<Need> needsOf(const std::string& petID, const Value& row)
{
    switch (row["condition_type"].asInt())
    {
    case OTHER_PETS:
        return petsFor(petID, row);
    case OWN_EQUIPMENT:
        return equipmentFor(petID, row);
    default:
        return {};
    }
}
}

Bond bondOf(const std::string& petID, const std::string& bondID)
{
    const Value& row = user->getBasePetLotteryMap()[bondID];
    // Starts as true and one unmet need turns it false, so a row without needs holds.
    Bond bond{.name = lang(row["name"].asString()), .text = {}, .holds = true};
    std::string names;
    for (const Need& need : needsOf(petID, row))
    {
        names += formatText(need.met ? "#F18810%s#," : "#B0A7A3%s#,", need.name); // the texts go on behind a comma
        bond.holds &= need.met;
    }
    bond.text = formatText(lang(row["des"].asString()), names);
    return bond;
}

std::vector<Bond> bondsOf(const std::string& petID)
{
    std::vector<Bond> bonds;
    for (const Value& bondID : user->getBasePetDataMap()[petID]["yuanfen_id"].asVector())
        bonds.push_back(bondOf(petID, bondID.asString()));
    return bonds;
}
