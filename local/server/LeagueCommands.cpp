/*
 * Builds the league's ranking and offers opponents from it. The other entries are made anew by
 * others() on each call, with scores that depend only on their place in the list, while the
 * player's own score is kept in League. rank counts the scores above it, and enterLeague inserts
 * the player at that place.
 */
#include "local/replies/League.h"
#include "local/server/Commands.h"
#include "local/server/Opponents.h"
#include "local/server/People.h"

#include <algorithm>

// The league: who is ahead, and whom a player may challenge. Its battles begin and end with those of the other modes.
namespace
{
constexpr int SEASON = 14; // days

// The sample players are the best; who is made up comes behind them.
std::vector<LeagueEntry> others()
{
    constexpr int PLAYERS = 20, BEST = 1300, STEP = 20;
    std::vector<uint64_t> ids;
    for (const auto& [id, sample] : Samples::world("players").asMap())
        ids.push_back(std::stoull(id));
    for (uint64_t stranger = People::FIRST_STRANGER; ids.size() < PLAYERS; ++stranger)
        ids.push_back(stranger);

    std::vector<LeagueEntry> entries;
    for (const uint64_t id : ids)
    {
        const PlayerCard card = People::card(id);
        // The size grows with each entry, so scores fall in steps of 20: 1300, 1280, 1260.
        const int score = BEST - STEP * int(entries.size());
        entries.push_back({id, card.server, card.name, card.head, card.level, score, card.power});
    }
    return entries;
}

Package enterLeague(Player& player, Package&)
{
    League& league = player.league;
    league.season = League::seasonBefore(0);
    const int rank = league.rank();
    std::vector<LeagueEntry> ranking = others();
    // The list falls by score, so the player goes right behind the rank - 1 entries that are
    // better. With 1000 points, the 15 scores from 1300 to 1020 are higher: rank 16, index 15.
    ranking.insert(ranking.begin() + rank - 1,
                   {player.id, player.server, player.name, player.head, player.level, league.score, player.power});
    // Whole days after today: on day 30, 30 % 14 is 2, which leaves 11. The rest of today is added
    // in seconds.
    const int daysLeft = SEASON - 1 - Park::today() % SEASON;
    return leagueStanding({.secondsLeft = daysLeft * 24 * 3600 + secondsLeftToday(),
                           .rank = rank,
                           .score = league.score,
                           .ticketsBought = player.today.league.ticketsBought,
                           .price = League::TICKETS,
                           .ranking = ranking});
}

Package offerOpponents(Player& player, Package&)
{
    League& league = player.league;
    // Raised before use, so each request asks for a different turn than the one before.
    league.offered = League::opponents(++league.turn);
    const std::vector<LeagueEntry> entries = others();
    std::vector<LeagueTeam> opponents;
    for (const uint64_t id : league.offered)
    {
        const Value& sample = Samples::world("players")[std::to_string(id)];
        opponents.push_back({*std::ranges::find(entries, id, &LeagueEntry::id), comboLevelsOf(sample), teamOf(sample)});
    }
    return leagueOpponents(opponents);
}
}

int League::rank() const
{
    return 1 + int(std::ranges::count_if(others(), [this](const LeagueEntry& other) { return other.score > score; }));
}

int League::seasonBefore(int days)
{
    return (Park::today() - days) / SEASON;
}

const Commands LEAGUE_COMMANDS{
    {LEAGUE_INFO, enterLeague},
    {LEAGUE_REFRESH, offerOpponents},
};
