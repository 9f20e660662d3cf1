/*
 * Shows the ring's levels with their rivals and pays out the rewards for levels won. Apart from
 * the player's own entry, the rivals are computed from level and place and not stored, so the same
 * numbers go into the same place each time it is shown. How far the player has got, which place
 * they hold and which rewards they took is kept in Player::rivals, which the handlers here read
 * and, for rewards, extend.
 */
#include "local/replies/Arena.h"
#include "local/server/Commands.h"
#include "local/server/Opponents.h"

#include <algorithm>

// The ring of rivals: who stands on each level and on the throne, and what it earns to have won there.
namespace
{
constexpr int FORMATION = 4;

RingRival toRival(const Value& other, int server)
{
    return {.power = other["power"].asInt(),
            .server = server,
            .name = other["name"].asString(),
            .level = other["level"].asInt(),
            .comboLevels = comboLevelsOf(other),
            .team = teamOf(other)};
}

RingRival ownEntry(const Player& player)
{
    // The power is the one kept for the ring, not Player::power, which belongs to the main
    // formation.
    return {.power = player.rivals.power,
            .server = player.server,
            .name = player.name,
            .level = player.level,
            .team = ownTeam(player, FORMATION)};
}

// Two of the five are guardians.
RingRival rivalAt(int level, int place)
{
    constexpr int SERVERS = 12;
    constexpr int APART = 13; // so that all on a level differ
    // Numbers of neighbouring places lie 13 apart, which also moves the server on by one. With
    // five places, level 1 has 78 at place 1 and 91 at place 2; a rival with number 78 plays on
    // server 78 % 12 + 1 = 7.
    const int number = (level * Rivals::PLACES + place) * APART;
    const Value stranger = strangerFor(number, 6 + 3 * level);
    // Places 2 and 4 are the guardians. They take only their power from the stranger and have no
    // name or level set.
    if (place % 2 == 0)
        return {.hasMonsters = true,
                .power = stranger["power"].asInt(),
                .team = monstersFor(Samples::table("ActivityMonster"), number)};
    return toRival(stranger, number % SERVERS + 1);
}

RingLevel levelFor(const Player& player, int level)
{
    RingLevel ring;
    for (int place = 1; place <= Rivals::PLACES; ++place)
    {
        // The player stands in the place they hold, instead of the rival computed for it. Places
        // count from 1.
        const bool isOwn = player.rivals.level == level && player.rivals.place == place;
        ring.rivals.push_back(isOwn ? ownEntry(player) : rivalAt(level, place));
    }
    // The range of power includes the player's own entry if it is on this level. minmax needs at
    // least one element, which the loop above provides.
    const auto [weakest, strongest] = std::ranges::minmax(ring.rivals, {}, &RingRival::power);
    ring.powerFrom = weakest.power;
    ring.powerTo = strongest.power;
    return ring;
}

Package enterRing(Player& player, Package&)
{
    const Rivals& ring = player.rivals;
    // Opens on the first level not yet won, or stays on the last when all are cleared.
    const int level = std::min(ring.cleared + 1, Rivals::LEVELS);
    return ringInfo({.cleared = ring.cleared,
                     .claimed = {ring.rewards.begin(), ring.rewards.end()},
                     .mostPets = Rivals::PETS,
                     .pets = Rivals::petsAllowed(),
                     .level = levelFor(player, level),
                     .holder = ring.isOnThrone() ? ownEntry(player) : toRival(samplePlayers()["20001"], 1)});
}

Package showLevel(Player& player, Package& request)
{
    const int level = request.getInt();
    // Levels up to the one after the last cleared are open: with 3 cleared, 1 to 4 can be shown.
    check(level >= 1 && level <= std::min(player.rivals.cleared + 1, Rivals::LEVELS));
    return ringLevel(levelFor(player, level));
}

// All that is due at once.
Package giveRewards(Player& player, Package&)
{
    Rewards rewards;
    // The insertion marks a level as claimed and skips those that already were. With 4 levels
    // cleared and 1 and 2 claimed, the rewards of 3 and 4 are added up; if nothing is left, the
    // check below refuses.
    for (int level = 1; level <= player.rivals.cleared; ++level)
        if (player.rivals.rewards.insert(level).second)
            add(rewards, rewardsOf(Samples::row("RivalBattle", level)["pass_rewards"]));
    check(!rewards.empty());
    player.give(rewards);
    return ringRewards(rewards);
}
}

std::vector<int> Rivals::petsAllowed()
{
    std::vector<int> pets;
    for (const Value& pet : Samples::world("ring_pets").asVector())
        pets.push_back(pet.asInt());
    return pets;
}

// Looks the pet up in the same list that enterRing sends to the game, so both follow one table.
bool Rivals::mayFight(int pet)
{
    return std::ranges::count(petsAllowed(), pet) != 0;
}

const Commands RIVAL_COMMANDS{
    {RIVAL_INFO, enterRing},
    {RIVAL_TAB_INFO, showLevel},
    {RIVAL_REWARD, giveRewards},
};
