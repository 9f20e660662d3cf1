/*
 * Runs battles in pairs of commands. The first checks or charges the player and calls beginFight()
 * with the command that is to end the fight; the second calls endFight() with that same command
 * and reads the outcome through proven(). What the fight was about travels along as its subject,
 * so a result is judged by what held at the start. The league adds a third step, for which the won
 * fight is stored once more.
 */
#include "engine/base/Clock.h"
#include "local/replies/Battles.h"
#include "local/server/Commands.h"

#include <algorithm>

// Battles of the modes that open at set times: pet park, world boss, endless battle and league.
namespace
{
const Value& setting(const char* name)
{
    return Samples::table("SystemData")[name];
}

// --- Pet park

Package beginVisit(Player& player, Package&)
{
    check(player.today.park.visits < setting("vestari_park_times").asInt(), Refusal::NO_MORE_TODAY);
    // The visit counts from the start, so a lost or abandoned fight uses it up as well.
    ++player.today.park.visits;
    return battleAllowed(PET_PARK_BATTLE, beginFight(player, PET_PARK_RESULT, Park::today()));
}

// Whoever was there at midnight has visited a pet of the day before. Who doesn't own it needs a ticket.
Package finishVisit(Player& player, Package& request)
{
    const Fight fight = endFight(player, PET_PARK_RESULT);
    const int target = proven(request, fight);
    const std::vector<int> targets = Park::targets(fight.subject);
    check(std::ranges::count(targets, target) != 0);
    if (!player.pets.contains(target))
        player.pay(setting("vestari_park_itemID").asInt(), 1);
    player.today.park.beaten = target;
    // Each victory makes both boxes available again, for the pet that was beaten last.
    player.today.park.boxes.clear();
    const Rewards rewards{{Samples::row("VestariData", target)["chip_id"].asInt(), 2}, {1112002, 3}};
    player.give(rewards);
    return parkResult(rewards);
}

// Whether the victory was a perfect one, only the game knows.
Package openParkBox(Player& player, Package& request)
{
    const int target = request.getInt();
    const int box = request.getByte();
    Park::Today& today = player.today.park;
    // insert() stands last, so a box is marked only if all else is in order, and a second opening
    // fails. Target 0 is refused even if nobody has been beaten.
    check(target != 0 && target == today.beaten && (box == 1 || box == 2) && today.boxes.insert(box).second);
    player.pay(MONEY_DIAMOND, setting("vestari_park_price")[box - 1].asInt());
    // Box 1 holds 3 chips and one 1112003, box 2 holds 6 and two.
    const Rewards rewards{{Samples::row("VestariData", target)["chip_id"].asInt(), 3 * box}, {1112003, box}};
    player.give(rewards);
    return parkBoxOpened(player.money[MONEY_DIAMOND], rewards);
}

// --- World boss

Package beginBoss(Player& player, Package&)
{
    WorldBoss& boss = player.boss;
    boss.goOn(player.id, player.power);
    check(boss.phase() == WorldBoss::FIGHTING, Refusal::BOSS_IS_GONE);
    check(uint64_t(Clock::now()) >= boss.readyAt);
    // The time is in milliseconds. The pause runs from the start of a fight, not from its end.
    boss.readyAt = Clock::now() + WorldBoss::PAUSE;
    return battleAllowed(TO_WORLD_BOSS_BATTLE, beginFight(player, WORLD_BOSS_RESULT));
}

Package hurtBoss(Player& player, Package& request)
{
    constexpr int DAMAGE_PER_GOLD = 25;
    const Fight fight = endFight(player, WORLD_BOSS_RESULT);
    WorldBoss& boss = player.boss;
    // Asked again, since the phase may have changed while the fight went on.
    check(boss.phase() == WorldBoss::FIGHTING, Refusal::BOSS_IS_GONE);
    // No more than the boss has left: with 500 HP, a reported 800 counts as 500 and brings 1000 +
    // 500 / 25 = 1020 gold. A hit counts at least 1.
    const int damage = std::clamp(proven(request, fight), 1, boss.hp());
    boss.strike(player.id, damage);
    Rewards rewards{{MONEY_GOLD, 1000 + damage / DAMAGE_PER_GOLD}};
    // Only true after strike() has taken the damage off, so this must follow it. The one who kills
    // gets the extra rewards on top.
    const bool isKilled = boss.hp() == 0;
    if (isKilled)
        for (const Reward& reward : rewardsOf(Samples::row("Worldboss", boss.id)["beat_rewards"]))
            rewards.push_back(reward);
    player.give(rewards);
    return bossResult(WORLD_BOSS_RESULT, isKilled, rewards);
}

// --- Endless battle

const Value& nextStage(const Player& player)
{
    // After the last stage there is no further row, and the check refuses to go on.
    const Value& stage = Samples::row("InfiniteBattle", player.endless.cleared + 1);
    check(!stage.isNone());
    return stage;
}

Package beginStage(Player& player, Package&)
{
    const Value& cost = nextStage(player)["cost"];
    const int currency = cost[0].asInt();
    // Currency 0 marks a free stage: nothing is paid, and the reply names a balance of 0.
    if (currency != 0)
        player.pay(currency, cost[1].asInt());
    return endlessAllowed(currency, currency == 0 ? 0 : player.money[currency],
                          beginFight(player, INFINITE_BATTLE_RESULT, player.endless.cleared + 1));
}

Package winStage(Player& player, Package& request)
{
    const Fight fight = endFight(player, INFINITE_BATTLE_RESULT);
    proven(request, fight);
    // The stage comes from the start of the fight, not from the player's present count, which may
    // differ by now.
    const Value& stage = Samples::row("InfiniteBattle", fight.subject);
    const Rewards rewards = rewardsOf(stage["rewards"]);
    if (fight.subject == player.endless.cleared + 1) // else a new week has begun
        ++player.endless.cleared;
    player.money[MONEY_BATTLE] += stage["score"].asInt();
    player.give(rewards);
    return endlessResult(player.money[MONEY_BATTLE], rewards);
}

// --- League

Package beginLeague(Player& player, Package&)
{
    // Tickets are paid at the start, so a defeat costs them too.
    player.pay(setting("league_item")[0].asInt(), League::TICKETS);
    return battleAllowed(LEAGUE_BATTLE, beginFight(player, LEAGUE_BATTLE_RESULT));
}

// The same battle also opens a box.
Package winLeague(Player& player, Package& request)
{
    Fight fight = endFight(player, LEAGUE_BATTLE_RESULT);
    const uint64_t opponent = proven(request, fight);
    // While the player is reliving, the list of offered opponents isn't asked.
    check(player.isReliving || std::ranges::count(player.league.offered, opponent) != 0);
    player.league.score += League::POINTS;
    // Stores the fight again under the command of the box, so that openLeagueBox() can end it in
    // turn. Without this there would be no fight for it to end.
    fight.result = LEAGUE_BOX;
    player.fight = fight;
    return leagueResult(player.league.score);
}

Package openLeagueBox(Player& player, Package& request)
{
    const Fight fight = endFight(player, LEAGUE_BOX);
    const Value box = proven(request, fight);
    check(std::ranges::count(setting("league_box").asVector(), box) != 0);
    // Box 1 gives 3000 gold and three of the item, box 3 gives 9000 and one.
    const Rewards rewards{{MONEY_GOLD, 3000 * box.asInt()}, {1112002, 4 - box.asInt()}};
    player.give(rewards);
    return leagueBoxOpened(rewards);
}
}

const Commands TIMED_BATTLE_COMMANDS{
    {PET_PARK_BATTLE, beginVisit},     {PET_PARK_RESULT, finishVisit},     {PET_PARK_BOX, openParkBox},
    {TO_WORLD_BOSS_BATTLE, beginBoss}, {WORLD_BOSS_RESULT, hurtBoss},      {INFINITE_BATTLE, beginStage},
    {LEAGUE_BATTLE, beginLeague},      {INFINITE_BATTLE_RESULT, winStage}, {LEAGUE_BOX, openLeagueBox},
    {LEAGUE_BATTLE_RESULT, winLeague},
};
