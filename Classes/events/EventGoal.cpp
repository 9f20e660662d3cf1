/*
 * Measures how far the player is with a goal of an event. The kind decides where eventGoal() takes
 * the progress from: a number of the player, a look into the battles won, or a count over pets and
 * what they wear. The result is a snapshot, so it has to be made anew after the player's data
 * change.
 */
#include "events/EventGoal.h"

#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
int countPets(const char* field, int least)
{
    const ValueMap pets = user->getUserPetsMap();
    return int(std::ranges::count_if(pets, [&](const auto& pet) { return pet.second[field].asInt() >= least; }));
}

// Counts only pieces that a pet wears. The grade itself is enough, and each comparison adds 0 or
// 1.
int countEquipment(const char* field, int least)
{
    int count = 0;
    for (const auto& [id, pet] : user->getUserPetsMap())
        for (const Value& piece : pet["petEquip"].asVector())
            count += piece[field].asInt() >= least;
    return count;
}

std::string petQuality(int quality)
{
    return lang(user->getColorStringByQuality(quality, false)) + user->getPetQualityStr(quality);
}

std::string equipmentQuality(int quality)
{
    return lang(user->getColorStringByQuality(quality, true)) + user->getEquipQualityStr(quality);
}
}

std::string EventGoal::numbers() const
{
    return formatText("%i/%i", progress, target);
}

EventGoal eventGoal(int kind, const ValueVector& condition, const std::string& patternKey)
{
    const std::string pattern = lang(patternKey);
    const int need = condition[0].asInt(), grade = condition[1].asInt();
    switch (kind)
    {
    case PLAYER_LEVEL:
        return {user->level, need, formatText(pattern, need)};
    case BATTLE_WON:
    case ELITE_BATTLE_WON:
        // Here the need is the id of a battle and not an amount, so progress is 0 or 1 of 1.
        return {user->getUserLevelMap().has(IntToStr(need)), 1, formatText(pattern, user->getLevelFullName(need))};
    case PETS_OF_QUALITY:
        // A condition of [3, 2] asks for three pets of at least grade 2. With five such pets the
        // progress is 5 of 3; it isn't cut off.
        return {countPets("quality", grade), need, formatText(pattern, need, petQuality(grade))};
    case PETS_WITH_STARS:
        return {countPets("petStar", grade), need, formatText(pattern, need, grade)};
    case EQUIPMENT_OF_QUALITY:
        return {countEquipment("petEquipAwake", grade), need, formatText(pattern, need, equipmentQuality(grade))};
    case EQUIPMENT_WITH_STARS:
        return {countEquipment("petEquipSgtar", grade), need, formatText(pattern, need, grade)};
    case ARENA_WINS:
        return {user->arenaWinCount, need, formatText(pattern, need)};
    case ARENA_RANK: // 0: none yet
        // A lower rank is better, so it can't serve as progress. With a need of 100, rank 57 gives
        // 1, while 101 and 0 give 0.
        return {user->arenaRank > 0 && user->arenaRank <= need, 1, formatText(pattern, need)};
    case TRIAL_FLOOR:
        return {user->trialTopFloor, need, formatText(pattern, need)};
    default:
        // Progress and target are both 0, so such a goal counts as reached.
        return {};
    }
}
