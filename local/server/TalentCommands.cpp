/*
 * Spends the player's means on two kinds of growth: talents and combo level of an element, and the
 * intimacy of a pet. Raising talents brings combo points, which raiseCombo() uses up. Costs are
 * looked up by the level that is being left, so they must be read before the level rises. The
 * commands make their checks before they take any payment.
 */
#include "local/replies/Talents.h"
#include "local/server/Commands.h"
#include "player/GrowthRules.h"

#include <algorithm>

// What the player learns of the elements, and presents for pets.
namespace
{
constexpr int ELEMENTS = 7;
constexpr int TALENTS = 4;

ComboRules rules()
{
    return ComboRules(Samples::table("SystemData")["group_skill_parameter"]);
}

// Takes the element's byte from the request, so it has to be called before the fields behind it
// are read.
ElementCombo& comboIn(Player& player, Package& request)
{
    const int element = request.getByte();
    check(element >= 1 && element <= ELEMENTS);
    return player.combos[element];
}

Package raiseTalent(Player& player, Package& request)
{
    ElementCombo& combo = comboIn(player, request);
    const int place = request.getByte();
    check(place >= 1 && place <= TALENTS);
    int& level = combo.talents[place];
    check(level < rules().highestTalent);
    const Value& step = Samples::row("GroupSkill", level);
    player.pay(MONEY_GOLD, step["groupskill_gold_1"].asInt());
    player.pay(MONEY_TALENT, step["groupskill_num_1"].asInt());
    combo.points += step["groupskill_points_1"].asInt();
    ++level;
    return talentRaised(player.money[MONEY_TALENT], combo.points, player.money[MONEY_GOLD]);
}

// The talent points come back, all else is gone.
Package resetTalents(Player& player, Package& request)
{
    ElementCombo& combo = comboIn(player, request);
    int points = 0;
    // Adds up what the steps have cost: a talent of level 3 was paid for with rows 0, 1 and 2.
    for (const auto& [place, level] : combo.talents)
        for (int from = 0; from < level; ++from)
            points += Samples::row("GroupSkill", from)["groupskill_num_1"].asInt();
    // Without spent points there is nothing to reset, and no diamonds are taken.
    check(points > 0);
    player.pay(MONEY_DIAMOND, rules().resetPrice);
    player.money[MONEY_TALENT] += points;
    combo = {};
    return talentsReset(player.money[MONEY_TALENT], player.money[MONEY_GOLD], player.money[MONEY_DIAMOND]);
}

Package raiseCombo(Player& player, Package& request)
{
    ElementCombo& combo = comboIn(player, request);
    check(combo.level < rules().highest && combo.points >= rules().points);
    player.pay(MONEY_GOLD, rules().gold(combo.level));
    // Points beyond the price stay for the next level.
    combo.points -= rules().points;
    ++combo.level;
    return comboRaised(combo.points, player.money[MONEY_GOLD]);
}

// Each class of pets has a list of those it likes, by the pets' element.
bool likes(int pet, int present)
{
    const auto isIn = [](const Value& list, int id) {
        return std::ranges::any_of(list.asVector(), [id](const Value& entry) { return entry.asInt() == id; });
    };
    for (const auto& [element, row] : Samples::table("IntimacyItem"))
        for (const std::string letter : {"B", "A", "S"})
            if (isIn(row[letter + "_vestari"], pet) && isIn(row[letter + "_item"], present))
                return true;
    return false;
}

Package givePresent(Player& player, Package& request)
{
    const auto [id, pet, row] = petIn(player, request);
    const int present = request.getInt();
    // Presents are given one at a time; another count is refused.
    check(request.getInt() == 1 && likes(id, present));

    const auto need = [&pet = pet] { return Samples::row("Intimacy", pet.intimacy)["need_intimacy"].asInt(); };
    // Levels count from 0, so a table of 11 rows ends at level 10.
    const int highest = Samples::table("Intimacy").size() - 1;
    check(pet.intimacy < highest);
    player.pay(present, 1);
    pet.intimacyExp += Samples::row("Item", present)["value"][0].asInt();
    // One present can bring several levels. If the next two need 10 and 20, then 35 points raise
    // the pet twice and leave 5. need() looks at the current level each time, so the points must
    // be taken off before the level rises.
    for (; pet.intimacy < highest && pet.intimacyExp >= need(); ++pet.intimacy)
        pet.intimacyExp -= need();
    if (pet.intimacy == highest)
        pet.intimacyExp = need(); // so that it wants nothing more
    return petCloser(pet.intimacy, pet.intimacyExp);
}
}

const Commands TALENT_COMMANDS{
    {INTIMACY_LV_UP, givePresent},
    {COMBO_LV_UP, raiseCombo},
    {TALENT_LV_UP, raiseTalent},
    {TALENT_RESET, resetTalents},
};
