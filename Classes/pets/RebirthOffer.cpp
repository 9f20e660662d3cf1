/*
 * Works out from a pet's growth and the game's tables what a rebirth returns and costs.
 * canBeReborn tests the conditions, rebirthOf picks the function for the kind, and bringBack
 * resets the growth. The offer has to be computed before bringBack, which wipes out the growth
 * that it is read from. Items are flat lists in which ids and counts alternate.
 */
#include "pets/RebirthOffer.h"

#include "player/MoneyType.h"

#include <algorithm>
#include <numeric>
#include <vector>

namespace
{
constexpr int LEAST_LEVEL = 30, LEAST_EVOLUTIONS = 7, LEAST_SECRET_SKILLS = 10;
// Columns of the pet's row, in the order of GrownPet::equipment: piece 4 is the one under
// treasure1.
constexpr const char* SLOTS[] = {"equip1", "equip2", "equip3", "equip4", "treasure1", "treasure2"};

int cut(float number)
{
    return Value(number).asInt();
}

const Value& rowOf(const ValueMap& table, int id)
{
    return table[std::to_string(id)];
}

const Value& equipmentIn(size_t slot, const RebirthTables& tables)
{
    return tables.equipment[tables.pet[SLOTS[slot]].asString()];
}

void append(ValueVector& items, const Value& more)
{
    for (const Value& value : more.asVector())
        items.push_back(value);
}

RebirthOffer ofLevel(const GrownPet& pet, Returns returns, const RebirthTables& tables)
{
    const Value& row = rowOf(tables.levels, pet.level);
    const float factor = tables.pet["exp_cost"].asFloat();
    const int usual = row["lv_normal_cost"].asInt();
    const bool all = returns == Returns::ALL;

    ValueVector items = row[all ? "higher_return" : "normal_return"].asVector();
    // Counts stand at the odd places. Each is scaled but doesn't drop below 1: with a factor of
    // 0.25, 8 becomes 2 and 2 becomes 1.
    for (int i = 1; i < items.size(); i += 2)
        items[i] = cut(std::max(1.f, items[i].asFloat() * factor));
    // Only the higher cost is scaled, and it doesn't fall below the usual one: 100 at a factor of
    // 0.25 is 25, so with a usual cost of 50 the price is 50.
    return {items, all ? std::max(usual, cut(row["lv_higher_cost"].asFloat() * factor)) : usual};
}

RebirthOffer ofEvolution(const GrownPet& pet, Returns returns, const RebirthTables& tables)
{
    const int evolutions = pet.quality - tables.pet["quality"].asInt();
    // One row stands for all evolutions so far, and a pet's rows follow one another: 7 evolutions
    // with an evolution_return of 101 read row 107. With no evolutions this would be the row
    // before the first, so canBeReborn has to come first.
    const Value& row = rowOf(tables.evolutionReturns, tables.pet["evolution_return"].asInt() + evolutions - 1);
    return returns == Returns::ALL ? RebirthOffer{row["higher_return"].asVector(), row["higher_cost"].asInt()}
                                   : RebirthOffer{row["normal_return"].asVector(), row["normal_cost"].asInt()};
}

// What a secret skill has taken up to its level, in units that each skill has prices for: the sum over all levels
// below it of a * level^2 + b * level + c.
float unitsUpTo(int level, const Value& curve)
{
    const float a = curve[0].asFloat(), b = curve[1].asFloat(), c = curve[2].asFloat();
    const float steps = float(level - 1);
    // The sum in closed form, without a loop. For a curve of 1, 2, 3 and level 4, the levels 1 to
    // 3 take 6 + 11 + 18 = 35, and the formula gives 9 + 13.5 + 12.5.
    return a / 3 * steps * steps * steps + (a + b) / 2 * steps * steps + (a / 6 + b / 2 + c) * steps;
}

RebirthOffer ofSecretSkills(const GrownPet& pet, Returns returns, const RebirthTables& tables)
{
    const Value& shares = tables.settings["vestari_profound_Return_parameter"];
    const float part = shares[0].asFloat(), all = shares[1].asFloat();
    const float share = returns == Returns::ALL ? all : part;

    struct Sum
    {
        int id;
        float count;
    };
    // Gold holds the first place even when it comes to 0, so front() below is the gold.
    std::vector<Sum> sums{{MONEY_GOLD, 0}};
    float goldInPart = 0, goldInAll = 0;
    for (int i = 0; i < int(pet.secretSkills.size()); ++i)
    {
        // Opening a skill isn't counted: at level 1 the curve has taken nothing yet.
        if (pet.secretSkills[i] <= 1)
            continue;
        const float units = unitsUpTo(pet.secretSkills[i], tables.settings["vestari_profound_parameter"]);
        const float material = units * tables.secretSkills["cost_num"][i].asFloat();
        const float gold = units * tables.secretSkills["cost_gold"][i].asFloat();
        sums.front().count += gold * share;
        const int id = tables.secretSkills["cost_type"][i].asInt();
        if (const auto sum = std::ranges::find(sums, id, &Sum::id); sum != sums.end())
            sum->count += material * share;
        else
            sums.push_back({id, material * share});
        goldInPart += gold * part;
        goldInAll += gold * all;
    }

    ValueVector items;
    for (const Sum& sum : sums)
    {
        items.push_back(sum.id);
        // Cut only after adding up, so that halves from two skills make a whole.
        items.push_back(cut(sum.count));
    }
    const float usual = tables.settings["vestari_profound_normal_cost"].asFloat();
    // The surcharge goes by the gold that ALL returns beyond A_PART, which is why both sums are
    // kept beside the chosen share. With 1000 gold spent, shares of 0.5 and 1 and a rate of 0.25,
    // it is 125 diamonds.
    const float more = (goldInAll - goldInPart) * tables.settings["vestari_profound_Return_gold"].asFloat();
    return {items, cut(returns == Returns::ALL ? usual + more : usual)};
}

RebirthOffer ofStrength(const GrownPet& pet, Returns returns, const RebirthTables& tables)
{
    float part = 0, all = 0; // gold
    for (size_t slot = 0; slot < pet.equipment.size(); ++slot)
    {
        const int strength = pet.equipment[slot].strength;
        if (strength <= 0)
            continue;
        const Value& row = rowOf(tables.strengths, strength);
        const float factor = equipmentIn(slot, tables)["cost_gold"].asFloat();
        part += row["normal_gold_return"].asFloat() * factor;
        all += row["higher_gold_return"].asFloat() * factor;
    }
    const float usual = tables.settings["equip_refine_normal_cost"].asFloat();
    if (returns == Returns::A_PART)
        return {{MONEY_GOLD, cut(part)}, cut(usual)};
    return {{MONEY_GOLD, cut(all)}, cut(usual + (all - part) * tables.settings["equip_refine_Return_gold"].asFloat())};
}

RebirthOffer ofQuality(const GrownPet& pet, Returns returns, const RebirthTables& tables)
{
    const bool all = returns == Returns::ALL;
    // The braces set diamonds to 0, which the struct itself doesn't do.
    RebirthOffer offer{};
    for (size_t slot = 0; slot < pet.equipment.size(); ++slot)
    {
        const int quality = pet.equipment[slot].quality;
        if (quality <= 0)
            continue;
        const Value& row =
            rowOf(tables.refinementReturns, equipmentIn(slot, tables)["evolution_start"].asInt() + quality - 1);
        offer.diamonds += row[all ? "higher_cost" : "normal_cost"].asInt();
        // Two pieces may return the same item; its pairs are then listed twice, not merged.
        append(offer.items, row[all ? "higher_return" : "normal_return"]);
    }
    return offer;
}

// Always returns all of it.
RebirthOffer ofStars(const GrownPet& pet, Returns, const RebirthTables& tables)
{
    RebirthOffer offer{};
    for (size_t slot = 0; slot < pet.equipment.size(); ++slot)
    {
        const int stars = pet.equipment[slot].stars;
        if (stars <= 0)
            continue;
        const Value& row = rowOf(tables.starReturns, equipmentIn(slot, tables)["star_start"].asInt() + stars - 1);
        offer.diamonds += row["normal_cost"].asInt();
        append(offer.items, row["normal_return"]);
    }
    return offer;
}
}

bool canBeReborn(const GrownPet& pet, Rebirth kind, const RebirthTables& tables)
{
    const auto wears = [&pet](int GrownPet::Piece::*growth) {
        return std::ranges::any_of(pet.equipment, [growth](const auto& piece) { return piece.*growth >= 1; });
    };
    switch (kind)
    {
    case REBIRTH_LEVEL:
        return pet.level >= LEAST_LEVEL;
    case REBIRTH_EVOLUTION:
        return pet.quality - tables.pet["quality"].asInt() >= LEAST_EVOLUTIONS;
    case REBIRTH_SECRET_SKILLS:
        // The levels of all four count together, so 10, 0, 0, 0 will do as well as 3, 3, 2, 2.
        // Starting from an int64_t keeps the sum from overflowing.
        return std::accumulate(pet.secretSkills.begin(), pet.secretSkills.end(), int64_t()) >= LEAST_SECRET_SKILLS;
    case REBIRTH_STRENGTH:
        return wears(&GrownPet::Piece::strength);
    case REBIRTH_QUALITY:
        return wears(&GrownPet::Piece::quality);
    case REBIRTH_STARS:
        return wears(&GrownPet::Piece::stars);
    }
    return false;
}

RebirthOffer rebirthOf(const GrownPet& pet, Rebirth kind, Returns returns, const RebirthTables& tables)
{
    // In the order of Rebirth, whose numbers start at 1. ofStars takes a Returns that it ignores,
    // so that all six fit one table.
    constexpr decltype(&ofLevel) OFFERS[] = {ofLevel, ofEvolution, ofSecretSkills, ofStrength, ofQuality, ofStars};
    return OFFERS[kind - 1](pet, returns, tables);
}

void bringBack(GrownPet& pet, Rebirth kind, const RebirthTables& tables)
{
    switch (kind)
    {
    case REBIRTH_LEVEL:
        pet.level = 1;
        break;
    case REBIRTH_EVOLUTION:
        pet.quality = tables.pet["quality"].asInt();
        break;
    case REBIRTH_SECRET_SKILLS:
        // Opened skills stay open at level 1 and unopened ones stay at 0: 5, 1, 0, 12 becomes 1,
        // 1, 0, 1.
        for (int& level : pet.secretSkills)
            level = std::min(level, 1);
        break;
    case REBIRTH_STRENGTH:
        for (GrownPet::Piece& piece : pet.equipment)
            piece.strength = 0;
        break;
    case REBIRTH_QUALITY:
        for (GrownPet::Piece& piece : pet.equipment)
            piece.quality = 0;
        break;
    case REBIRTH_STARS:
        for (GrownPet::Piece& piece : pet.equipment)
            piece.stars = 0;
        break;
    }
}
