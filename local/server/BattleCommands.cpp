/*
 * Runs battles as pairs of commands. The first of a pair checks that the battle may be fought and
 * calls beginFight with the command that has to finish it and, except for challenges, with its
 * subject: a level, a rank or a robot. The second gets that fight back from endFight, reads the
 * result through proven, and only then changes progress or gives rewards. Values are read in the
 * order in which the request holds them, so the reading lines can't be swapped.
 */
#include "engine/base/Clock.h"
#include "local/replies/Battles.h"
#include "local/server/Campaign.h"
#include "local/server/Commands.h"

#include <algorithm>

// Battles of the campaign, the arena, the challenges, the trial tower and the ring of rivals.
namespace
{
// --- Campaign

Package beginLevel(Player& player, Package& request)
{
    const int level = request.getInt();
    checkLevel(player, level);
    return battleAllowed(BATTLE_READY, beginFight(player, BATTLE_FINISH, level));
}

Package finishLevel(Player& player, Package& request)
{
    const Fight fight = endFight(player, BATTLE_FINISH);
    const int level = proven(request, fight);
    const int stars = proven(request, fight);
    // The result has to be for the level that was begun, not for another one.
    check(level == fight.subject && stars >= 1 && stars <= 3);
    // beginLevel takes no stamina itself; winLevel checks the level once more and then takes it.
    return levelResult(winLevel(player, level, stars));
}

// --- Arena

Package beginArena(Player& player, Package& request)
{
    constexpr int PAUSE = 300'000; // ms
    const int rank = request.getInt();
    Arena::Today& today = player.today.arena;
    // Only a rank from the current offer can be challenged, and winArena replaces the offer.
    check(std::ranges::count(player.arena.offered, rank) != 0);
    // Bought battles add to the free ones: 5 free and 2 bought allow 7 a day.
    check(today.battles < Samples::row("VIP", player.vip)["arena_freetime"].asInt() + today.bought,
          Refusal::NO_MORE_TODAY);
    check(uint64_t(Clock::now()) >= player.arena.readyAt);
    // Counted at the beginning, so a battle that is lost or never finished uses up a try and
    // starts the pause too.
    ++today.battles;
    ++player.today.deeds[FIGHT_IN_ARENA];
    player.arena.readyAt = Clock::now() + PAUSE;
    return battleAllowed(PVP_BATTLE, beginFight(player, PVP_BATTLE_RESULT, rank));
}

Package winArena(Player& player, Package& request)
{
    const Fight fight = endFight(player, PVP_BATTLE_RESULT);
    check(proven(request, fight) == fight.subject);
    Arena& arena = player.arena;
    ++arena.wins;
    // A smaller rank is better. Rank 50 beating 30 moves to 30; beating 60 leaves it at 50.
    arena.rank = std::min(arena.rank, fight.subject);
    arena.bestRank = std::min(arena.bestRank, arena.rank);
    // Has to follow the change of rank, since the new offer is built around it.
    arena.offered = Arena::ranksNear(arena.rank);
    const Rewards rewards{{MONEY_GOLD, 1000}, {MONEY_ARENA, 20}, {1112001, 2}};
    player.give(rewards);
    return arenaResult(arena.rank, rewards);
}

// --- Timed challenges

// Which one is fought is first told with the result.
Package beginChallenge(Player& player, Package&)
{
    // One activity with a try left and its pause over is enough to begin. finishChallenge then
    // checks the very activity that was fought.
    check(std::ranges::any_of(Samples::table("ActivitCampaign"), [&](const auto& activity) {
        const int id = std::stoi(activity.first);
        return player.today.challenges.tries[id] < activity.second["limit_times"].asInt() &&
               player.challenges.isReady(id);
    }));
    return battleAllowed(CHALLENGE_BATTLE, beginFight(player, CHALLENGE_LEVEL_RESULT));
}

// Searches the battle lists of all activities for the challenge, and refuses one that is in none
// of them.
int activityOf(int challenge)
{
    for (const auto& [id, activity] : Samples::table("ActivitCampaign"))
        for (const Value& level : activity["battle_id"].asVector())
            if (level.asInt() == challenge)
                return std::stoi(id);
    throw Refusal{Refusal::NOT_POSSIBLE};
}

Package finishChallenge(Player& player, Package& request)
{
    const Fight fight = endFight(player, CHALLENGE_LEVEL_RESULT);
    const int damage = proven(request, fight);
    const int id = proven(request, fight);
    const bool isWon = proven(request, fight) == 1;
    const Value& challenge = Samples::row("ChallengeBattle", id);
    const int before = challenge["condition_battle"].asInt();
    const bool countsDamage = challenge["reward_condition"].asInt() == 1;
    // A condition below 1 means that no other challenge has to be won before.
    check(player.level >= challenge["in_lv"].asInt() && (before < 1 || player.challenges.cleared.contains(before)));
    // A defeat counts only where the reward goes by damage, and even then some damage must have
    // been done.
    check(damage > 0 && (isWon || countsDamage));

    const int activity = activityOf(id);
    int& tries = player.today.challenges.tries[activity];
    check(tries < Samples::row("ActivitCampaign", activity)["limit_times"].asInt(), Refusal::NO_MORE_TODAY);
    check(player.challenges.isReady(activity));
    // The try is taken here and not at the beginning, because the activity isn't known before.
    ++tries;
    player.challenges.readyAt[activity] = Clock::now() + Challenges::PAUSE;
    if (isWon)
        player.challenges.cleared.insert(id);
    Rewards rewards = rewardsOf(challenge["rewards"]);
    // The reward shrinks with the damage and is rounded down: 250 of 1000 life turns 50 pieces
    // into 12. More damage than life gives no more than the full count.
    if (countsDamage)
        for (Reward& reward : rewards)
            reward.count = int(reward.count * std::min(1.0, damage / challenge["battle_life"].asDouble()));
    player.give(rewards);
    return challengeResult(rewards);
}

// --- Trial tower

Package beginFloor(Player& player, Package& request)
{
    constexpr int BATTLE_FLOOR = 1;
    const int robot = request.getInt();
    Tower& tower = player.tower;
    const std::vector<int> robots = tower.robots();
    check(Samples::row("TrialData", tower.floor)["type"].asInt() == BATTLE_FLOOR);
    // Once an opponent is chosen the player is bound to it, so trying again can't switch to
    // another robot. 0 means that none is chosen yet.
    check(std::ranges::count(robots, robot) != 0 && (tower.opponent == 0 || tower.opponent == robot));
    tower.opponent = robot;
    return battleAllowed(TRIAL_TO_BATTLE, beginFight(player, TRIAL_RESULT, robot));
}

Package finishFloor(Player& player, Package& request)
{
    const Fight fight = endFight(player, TRIAL_RESULT);
    Tower& tower = player.tower;
    const std::vector<int> robots = tower.robots();
    // The robot's position in the list is its difficulty, which picks the stars that count for it.
    const int difficulty = int(std::ranges::find(robots, fight.subject) - robots.begin());
    const int ratio = Samples::table("SystemData")["trial_get_stars"][difficulty].asInt();
    const int score = proven(request, fight);
    // The score is the ratio times 0 to 3: with a ratio of 2 only 0, 2, 4 and 6 pass. The ratio is
    // tested first, as it is divided by next.
    check(ratio > 0 && score >= 0 && score % ratio == 0 && score / ratio <= 3);

    tower.tiles = request.getInt();
    check(tower.tiles >= 0 && tower.tiles <= Tower::MOST_TILES);
    request.getList([&] {
        // Health is in percent and is kept for the floors that follow.
        const int pet = request.getInt(), hp = request.getInt();
        check(player.pets.contains(pet) && hp >= 0 && hp <= 100);
        tower.pets[pet] = hp;
    });
    // Tiles and health are kept after a defeat too, but only a score above 0 climbs.
    if (score > 0)
        tower.climb(score);
    return trialResult();
}

// --- Ring of rivals

Package beginRival(Player& player, Package& request)
{
    const int level = request.getInt();
    // Levels already cleared may be fought again, but at most one new level is open, and none
    // beyond the throne.
    check(level >= 1 && level <= std::min(player.rivals.cleared + 1, Rivals::THRONE));
    player.pay(MONEY_GOLD, Samples::row("RivalBattle", level)["cost_gold"].asInt());
    return rivalAllowed(player.money[MONEY_GOLD], beginFight(player, RIVAL_RESULT, level));
}

Package winRival(Player& player, Package& request)
{
    const Fight fight = endFight(player, RIVAL_RESULT);
    const int level = proven(request, fight);
    const int place = proven(request, fight);
    // The throne has a single place, the other levels have several.
    check(level == fight.subject && place >= 1 && place <= (level == Rivals::THRONE ? 1 : Rivals::PLACES));
    Rivals& ring = player.rivals;
    // Level and place follow the latest victory, even a lower one, while cleared keeps the
    // highest: winning level 3 after 7 leaves cleared at 7.
    ring.level = level;
    ring.place = place;
    ring.cleared = std::max(ring.cleared, level);
    return rivalResult(true);
}
}

const Commands BATTLE_COMMANDS{
    {BATTLE_READY, beginLevel},    {BATTLE_FINISH, finishLevel},       {PVP_BATTLE, beginArena},
    {PVP_BATTLE_RESULT, winArena}, {CHALLENGE_BATTLE, beginChallenge}, {CHALLENGE_LEVEL_RESULT, finishChallenge},
    {TRIAL_TO_BATTLE, beginFloor}, {TRIAL_RESULT, finishFloor},        {RIVAL_BATTLE, beginRival},
    {RIVAL_RESULT, winRival},
};
