/*
 * Shows a guild's raid, starts and settles its fights, and hands out the rewards for stages that
 * are won. beginRaid counts the battle and passes the stage on to the fight; hurtRaidBoss ends
 * that fight, pays for it and takes the damage off the boss. All members share one GuildRaid, so
 * the boss may fall between the two, and the stage is checked both times.
 */
#include "local/replies/Battles.h"
#include "local/replies/GuildActivities.h"
#include "local/server/Commands.h"
#include "local/server/GuildActivities.h"
#include "local/server/People.h"

#include <algorithm>

// The raid, which all members of a guild fight together.
namespace
{
constexpr const char* BOSS_STANDS = "xtts236";

Package describeRaid(Player& player, Package&)
{
    const Guild& guild = Guild::of(player);
    RaidState state{.battles = player.today.raid.battles,
                    .rewardsTaken = {player.raidRewards.begin(), player.raidRewards.end()},
                    .stage = guild.raid.stage,
                    .hp = guild.raid.hp(),
                    .strength = guild.raid.battlesInAll()};
    for (const auto& [id, member] : guild.members)
    {
        const ListedPlayer who = People::listed(id);
        const auto battles = guild.raid.battles.find(id);
        state.fighters.push_back({who.server, who.name, battles == guild.raid.battles.end() ? 0 : battles->second});
    }
    return raidInfo(state);
}

Package beginRaid(Player& player, Package& request)
{
    const int stage = request.getInt();
    GuildRaid& raid = Guild::of(player).raid;
    check(stage == raid.stage && raid.hp() > 0, Refusal::RAID_IS_WON);
    check(player.today.raid.battles < GuildRaid::BATTLES, Refusal::NO_MORE_TODAY);
    // Counted at the start, so a fight that is never finished still uses up one of the day's
    // battles.
    ++player.today.raid.battles;
    ++raid.battles[player.id];
    return raidAllowed(raid.hp(), beginFight(player, GUILD_RAID_BATTLE_RESULT, stage));
}

// What the guild knows of exploring brings more of its coins.
Package hurtRaidBoss(Player& player, Package& request)
{
    const Fight fight = endFight(player, GUILD_RAID_BATTLE_RESULT);
    Guild& guild = Guild::of(player);
    // The two calls of proven yield the stage and then the damage, so their order must stay.
    check(proven(request, fight) == fight.subject);
    check(guild.raid.stage == fight.subject && guild.raid.hp() > 0, Refusal::RAID_IS_WON);
    // The check above keeps hp at 1 or more, as clamp needs a lower bound that isn't above the
    // upper one. With 500 HP left, 0 counts as 1 and 800 as 500.
    const int damage = std::clamp(proven(request, fight), 1, guild.raid.hp());
    Rewards rewards = rewardsOf(Samples::row("GuildBattleData", fight.subject)["drop_rewards"]);
    for (Reward& reward : rewards)
        if (reward.id == MONEY_GUILD)
            reward.count += guild.subjects[GuildActivities::EXPLORING].level;
    player.give(rewards);
    guild.raid.hurt(damage);
    // When hurt has brought the next boss, the stage differs from the one that was fought.
    return bossResult(GUILD_RAID_BATTLE_RESULT, guild.raid.stage != fight.subject, rewards);
}

Package rewardStage(Player& player, Package& request)
{
    const int stage = request.getInt();
    const Value& row = Samples::row("GuildBattleData", stage);
    check(!row.isNone() && stage < Guild::of(player).raid.stage, BOSS_STANDS);
    // insert fails for a stage that is already in the set, so it can't be paid twice.
    check(player.raidRewards.insert(stage).second);
    const Rewards rewards = rewardsOf(row["pass_rewards"]);
    player.give(rewards);
    return raidReward(rewards);
}
}

const Commands GUILD_RAID_COMMANDS{
    {GUILD_RAID_INFO, describeRaid},
    {GUILD_RAID_BATTLE, beginRaid},
    {GUILD_RAID_BATTLE_RESULT, hurtRaidBoss},
    {GUILD_RAID_REWARD, rewardStage},
};
