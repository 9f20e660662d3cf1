/*
 * Answers the arena's commands from the player's Arena record, today's counters and the sample
 * tables. Of the opponents only ranks are stored; opponentAt works out who stands at one each time
 * it is asked. A purchase pays before it changes the record, since some prices follow from the
 * counters there. A claim marks its reward as taken before giveReward hands it out.
 */
#include "arena/ArenaState.h"
#include "engine/base/Clock.h"
#include "local/replies/Arena.h"
#include "local/server/Commands.h"
#include "local/server/Opponents.h"

#include <algorithm>
#include <cmath>

// The arena: who stands where, what the player may still do today, and what it earns.
namespace
{
constexpr int MAIN_FORMATION = 1;
constexpr int SECOND = 1000;

// --- Who stands where

ArenaOpponent toOpponent(const Value& other, int rank)
{
    const Team team = teamOf(other);
    return {.rank = rank,
            .level = other["level"].asInt(),
            .vip = other["vip"].asInt(),
            .name = other["name"].asString(),
            .head = other["head"].asInt(),
            .power = other["power"].asInt(),
            .firstValue = firstValueOf(team),
            .comboLevels = comboLevelsOf(other),
            .team = team};
}

// The sample players are the best; below them stand ever weaker ones. In the middle some places are held by teams of
// the game's own, which are as strong as players there. Whoever the player has passed stands one place lower.
ArenaOpponent opponentAt(const Player& player, int rank)
{
    constexpr int GUARD_EVERY = 7, FROM_LEVEL = 14, TO_LEVEL = 27;
    // Takes the player out of the order. With the player at 10, rank 9 is number 9 and rank 11 is
    // number 10, whoever would be tenth without the player. At the player's own rank rankArena
    // uses ownEntry instead.
    const int number = rank < player.arena.rank ? rank : rank - 1;
    for (int place = 0; const auto& [id, other] : samplePlayers())
        if (++place == number)
            return toOpponent(other, rank);
    // Number 100 gives 45 - 22 = 23, number 1000 gives 45 - 33 = 12.
    const int level = 45 - int(11 * std::log10(number)); // 8 where a new player begins
    ArenaOpponent stranger = toOpponent(strangerFor(number, level), rank);
    // Levels 14 to 27 belong to the numbers 44 to 811. Number 497 has level 16 and is 71 * 7, so
    // monsters hold it, with further at 16; number 500 has the same level but keeps its players.
    if (level >= FROM_LEVEL && level <= TO_LEVEL && number % GUARD_EVERY == 0)
    {
        stranger.hasMonsters = true;
        const int further = 8 + level / 2; // than players of that level have come in the campaign: they are only three
        stranger.team = monstersFor(Samples::table("Monster"), further);
        stranger.power = powerOf(stranger.team);
        stranger.firstValue = 0;
    }
    return stranger;
}

ArenaOpponent ownEntry(const Player& player)
{
    return {.rank = player.arena.rank,
            .level = player.level,
            .vip = player.vip,
            .server = player.server,
            .name = player.name,
            .head = player.head,
            .power = player.power,
            .firstValue = player.firstValue,
            .team = ownTeam(player, MAIN_FORMATION)};
}

std::vector<ArenaOpponent> opponentsOf(const Player& player)
{
    std::vector<ArenaOpponent> opponents;
    for (const int rank : player.arena.offered)
        opponents.push_back(opponentAt(player, rank));
    opponents.push_back(ownEntry(player));
    // The ranks offered may lie on both sides of the player, whose own entry was put last; sorting
    // brings all into arena order. At rank 1, before any change, those offered are 2 to 6, and the
    // player comes first.
    std::ranges::sort(opponents, {}, &ArenaOpponent::rank);
    return opponents;
}

Package enterArena(Player& player, Package&)
{
    const Arena& arena = player.arena;
    const Arena::Today& today = player.today.arena;
    // Signed again after the subtraction, so that a time already past, or readyAt 0, comes out
    // negative and max turns it into 0. The seconds are rounded up below: 1 ms left is 1 and 1,500
    // ms are 2, so 0 is sent only when the rest is over.
    const int64_t rest = int64_t(arena.readyAt) - Clock::now();
    return arenaInfo({.rank = arena.rank,
                      .bestRank = arena.bestRank,
                      .rest = int(std::max<int64_t>(0, (rest + SECOND - 1) / SECOND)),
                      .battles = today.battles,
                      .changes = today.changes,
                      .bought = today.bought,
                      .battleRewards = {today.rewards.begin(), today.rewards.end()},
                      .rankRewards = {arena.rewards.begin(), arena.rewards.end()},
                      .opponents = opponentsOf(player)});
}

Package rankArena(Player& player, Package&)
{
    constexpr int LISTED = 30;
    std::vector<ArenaOpponent> players;
    for (int rank = 1; rank <= LISTED; ++rank)
        players.push_back(rank == player.arena.rank ? ownEntry(player) : opponentAt(player, rank));
    return arenaRanking(player.arena.rank, players);
}

// --- What costs diamonds

Package changeOpponents(Player& player, Package&)
{
    int& changes = player.today.arena.changes;
    player.pay(MONEY_DIAMOND, ArenaState::priceOfChange(changes));
    ++changes;
    // The count also turns the choice: at rank 2400 the first change goes from 1440, 1800, 2040,
    // 2208, 2328 to 1416, 1776, 2016, 2184, 2304. After five changes at the same rank the first
    // ones come again.
    player.arena.offered = Arena::ranksNear(player.arena.rank, changes);
    return arenaChanged(player.arena.rank, player.money[MONEY_DIAMOND], opponentsOf(player));
}

Package endRest(Player& player, Package&)
{
    player.pay(MONEY_DIAMOND, ArenaState::REST_PRICE);
    player.arena.readyAt = Clock::now();
    return numberReply(PVP_RESET, player.money[MONEY_DIAMOND]);
}

Package buyBattle(Player& player, Package&)
{
    int& bought = player.today.arena.bought;
    check(bought < Samples::row("VIP", player.vip)["arena_paytime"].asInt(), Refusal::NO_MORE_TODAY);
    player.pay(MONEY_DIAMOND, ArenaState::priceOfBattle(bought));
    ++bought;
    return numberReply(PVP_BUY_BATTLE, player.money[MONEY_DIAMOND]);
}

// --- Rewards

Rewards rewardForRank(Player& player, int stage)
{
    const Value& row = Samples::row("PvpData", stage);
    // A lower rank is a better one, and the best so far counts, so falling back loses no reward.
    // && keeps insert from marking a stage that is not reached yet; a second claim fails because
    // insert adds nothing.
    check(player.arena.bestRank <= row["rank_down"].asInt() && player.arena.rewards.insert(stage).second);
    return rewardsOf(row["first_items"]);
}

Rewards rewardForBattles(Player& player, int battles)
{
    const Value& row = Samples::row("PvpSessionRewards", battles);
    Arena::Today& today = player.today.arena;
    check(!row.isNone() && today.battles >= battles && today.rewards.insert(battles).second);
    return rewardsOf(row["rewards"]);
}

Package giveReward(Player& player, Package& request)
{
    constexpr int FOR_RANK = 1;
    const int kind = request.getByte(), id = request.getInt();
    const Rewards rewards = kind == FOR_RANK ? rewardForRank(player, id) : rewardForBattles(player, id);
    player.give(rewards);
    return arenaRewards(rewards);
}
}

// Says yes on the same terms as rewardForRank and rewardForBattles, but only looks: contains
// instead of insert, so asking marks nothing as taken.
bool Arena::hasReward(const Today& today) const
{
    const auto isDue = [](const std::set<int>& taken, const auto& entry, bool isReached) {
        return isReached && !taken.contains(std::stoi(entry.first));
    };
    return std::ranges::any_of(Samples::table("PvpData"),
                               [&](const auto& stage) {
                                   return isDue(rewards, stage, bestRank <= stage.second["rank_down"].asInt());
                               }) ||
           std::ranges::any_of(Samples::table("PvpSessionRewards"), [&](const auto& row) {
               return isDue(today.rewards, row, today.battles >= std::stoi(row.first));
           });
}

const Commands ARENA_COMMANDS{
    {PVP_INFO, enterArena},      {PVP_CHANGE, changeOpponents}, {PVP_RESET, endRest},
    {PVP_BUY_BATTLE, buyBattle}, {PVP_REWARD, giveReward},      {PVP_RANK, rankArena},
};
