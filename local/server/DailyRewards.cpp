#include "engine/base/Clock.h"
#include "engine/base/Text.h"
#include "local/server/Player.h"
#include "local/server/Samples.h"

#include <algorithm>

// What a place in the arena, in the ring of rivals and in the league brings. It comes by letter, which the sample world
// words.
namespace
{
void send(Player& player, const char* kind, int place, const Rewards& gifts)
{
    if (gifts.empty())
        return;
    const Value& words = Samples::world("reward_letters")[kind];
    int newest = 0;
    for (const Letter& letter : player.letters)
        newest = std::max(newest, letter.id);
    player.letters.insert(player.letters.begin(), {.id = newest + 1,
                                                   .sender = words["from"].asString(),
                                                   .time = Clock::text(Clock::now() / 1000, "%Y-%m-%d"),
                                                   .title = words["title"].asString(),
                                                   .text = formatText(words["text"].asString(), place),
                                                   .gifts = gifts});
}

// Of the row whose ranks this one is among.
Rewards rewardsFor(int rank, const char* table, const char* column)
{
    for (const auto& [key, row] : Samples::table(table))
        if (rank >= row["rank_up"].asInt() && rank <= row["rank_down"].asInt())
            return rewardsOf(row[column]);
    return {};
}
}

void Player::sendDailyRewards()
{
    if (today.arena.battles > 0 || arena.wins > 0)
        send(*this, "arena", arena.rank, rewardsFor(arena.rank, "PvpData", "daily_items"));
    if (rivals.level > 0)
        send(*this, "ring", rivals.level, rewardsOf(Samples::row("RivalBattle", rivals.level)["stay_rewards"]));
    if (league.season > 0)
        send(*this, "league", league.rank(), rewardsFor(league.rank(), "ElfLeague", "daily_items"));
}

void Player::endLeagueSeason()
{
    const int season = League::seasonNow();
    if (season == league.season)
        return;
    if (league.season > 0)
        send(*this, "season", league.rank(), rewardsFor(league.rank(), "ElfLeague", "first_items"));
    league.season = season;
    league.score = League::FIRST_SCORE;
}
