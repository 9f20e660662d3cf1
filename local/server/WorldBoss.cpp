/*
 * Keeps one boss fight up to date without a timer: goOn() compares the clock with endsAt and
 * readyAt and makes up for the blows since the last call. All blows go through strike(), which
 * adds to damage, and HP, ranking and phase are worked out from that map and endsAt when asked. So
 * goOn() must run before these are read.
 */
#include "local/server/WorldBoss.h"

#include "engine/base/Clock.h"
#include "local/server/Opponents.h"
#include "local/server/Samples.h"

#include <algorithm>

namespace
{
constexpr int EARLIER_STRIKES = 40; // before the player comes
constexpr int POWER_PER_DAMAGE = 18;
}

void WorldBoss::goOn(uint64_t player, int power)
{
    const uint64_t now = Clock::now();
    // However long nobody looked, one fresh fight starts at now. Assigning the whole struct also
    // empties damage, killer, strikes and claimed.
    if (endsAt == 0 || now >= startsAt())
    {
        *this = {.id = endsAt == 0 ? id : next(), .endsAt = now + FIGHT, .readyAt = now, .isAuto = isAuto};
        while (strikes < EARLIER_STRIKES)
            strikeByOthers();
    }
    // With readyAt at 12:00 and now at 12:03:30 this strikes four times and leaves readyAt at
    // 12:04.
    for (; isAuto && hp() > 1 && readyAt <= std::min(now, endsAt); readyAt += PAUSE)
        strike(player, std::min(power, hp() - 1)); // the last blow, and what it earns, is for who is there
    while (now >= endsAt && hp() > 0)              // together they get it down in time
        strikeByOthers();
}

void WorldBoss::strike(uint64_t player, int amount)
{
    amount = std::clamp(amount, 0, hp());
    damage[player] += amount;
    if (hp() > 0)
        return;
    killer = player;
    // A deadly blow ends the fight early; one made up for after its time leaves endsAt alone.
    endsAt = std::min(endsAt, uint64_t(Clock::now()));
}

void WorldBoss::strikeByOthers()
{
    const ValueMap& players = samplePlayers();
    int turn = strikes++ % players.size();
    for (const auto& [id, player] : players)
        if (turn-- == 0)
            strike(std::stoull(id), player["power"].asInt() / POWER_PER_DAMAGE);
}

WorldBoss::Phase WorldBoss::phase() const
{
    const uint64_t now = Clock::now();
    if (now < endsAt)
        return FIGHTING;
    return now < endsAt + REWARDS ? ENDED : WAITING;
}

int WorldBoss::next() const
{
    // Wraps round: of 5 rows, 4 gives 5 and 5 gives 1.
    return id % Samples::table("Worldboss").size() + 1;
}

int WorldBoss::fullHp() const
{
    const int battle = Samples::row("Worldboss", id)["battleID"].asInt();
    int hp = 0;
    for (const Value& monster : Samples::row("ResourcesBattle", battle)["first"].asVector())
        hp += Samples::row("ActivityMonster", monster.asInt())["hp"].asInt();
    return hp;
}

int WorldBoss::hp() const
{
    int left = fullHp();
    for (const auto& [player, amount] : damage)
        left -= amount;
    return left;
}

int WorldBoss::damageOf(uint64_t player) const
{
    const auto own = damage.find(player);
    return own == damage.end() ? 0 : own->second;
}

std::vector<uint64_t> WorldBoss::ranking() const
{
    std::vector<uint64_t> players;
    for (const auto& [player, amount] : damage)
        players.push_back(player);
    // Players with equal damage keep the map's order, the smaller id first.
    std::ranges::stable_sort(players, std::greater(), [this](uint64_t player) { return damageOf(player); });
    return players;
}
