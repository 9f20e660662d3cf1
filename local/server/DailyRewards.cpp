/*
 * Turns a player's standing into letters with gifts, once for each day that is paid.
 * sendDailyRewards looks up what each place earns and hands it to receive, which writes the
 * letter; endLeagueSeason then closes a season that has run out. daysAgo dates the letters and
 * picks the season to compare with.
 */
#include "engine/base/Text.h"
#include "local/server/Player.h"
#include "local/server/Samples.h"

#include <algorithm>

// What a place in the arena, in the ring of rivals and in the league brings. It comes by letter, which the sample world
// words.
namespace
{
// Of the row whose ranks this one is among.
Rewards rewardsFor(int rank, const char* table, const char* column)
{
    for (const auto& [key, row] : Samples::table(table))
        if (rank >= row["rank_up"].asInt() && rank <= row["rank_down"].asInt())
            return rewardsOf(row[column]);
    // A rank outside all rows earns nothing, and receive then writes no letter.
    return {};
}
}

void Player::receive(const char* kind, int place, const Rewards& gifts, int daysAgo)
{
    if (gifts.empty())
        return;
    const Value& words = Samples::world("reward_letters")[kind];
    // Ids go on from the highest: after 3 and 7 comes 8, and the first letter gets 1.
    int newest = 0;
    for (const Letter& letter : letters)
        newest = std::max(newest, letter.id);
    letters.insert(letters.begin(), {.id = newest + 1,
                                     .sender = words["from"].asString(),
                                     .time = dateBefore(daysAgo),
                                     .title = words["title"].asString(),
                                     .text = formatText(words["text"].asString(), place),
                                     .gifts = gifts});
}

void Player::sendDailyRewards(int daysAgo)
{
    if (arena.readyAt > 0)
        receive("arena", arena.rank, rewardsFor(arena.rank, "PvpData", "daily_items"), daysAgo);
    if (rivals.level > 0)
        receive(rivals.isOnThrone() ? "throne" : "ring", rivals.level,
                rewardsOf(Samples::row("RivalBattle", rivals.level)["stay_rewards"]), daysAgo);
    if (league.season == League::seasonBefore(daysAgo + 1))
        receive("league", league.rank(), rewardsFor(league.rank(), "ElfLeague", "daily_items"), daysAgo);
    // Comes last, as it may clear the season that the daily league reward is compared with.
    endLeagueSeason(daysAgo);
}

void Player::endLeagueSeason(int daysAgo)
{
    if (league.season == 0 || league.season == League::seasonBefore(daysAgo))
        return;
    receive("season", league.rank(), rewardsFor(league.rank(), "ElfLeague", "first_items"), daysAgo);
    // Season 0 makes the next call return early, so a season pays once.
    league.season = 0;
    league.score = League::FIRST_SCORE;
}
