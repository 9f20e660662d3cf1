#include "engine/base/Clock.h"
#include "local/server/GuildRaid.h"
#include "local/server/League.h"
#include "local/server/Park.h"
#include "local/server/Samples.h"
#include "local/server/Tower.h"
#include "local/server/WorldBoss.h"

#include <algorithm>

// What the modes read of the tables and the sample world.
namespace
{
constexpr int CHOICE = 3;

// Some of a table's ids; each turn others, until all have had theirs.
std::vector<int> someOf(const ValueMap& table, int turn, int count)
{
    std::vector<int> ids;
    for (const auto& [id, row] : table)
        ids.push_back(std::stoi(id));
    if (ids.empty())
        return ids;
    std::ranges::rotate(ids, ids.begin() + int64_t(turn) * count % int64_t(ids.size()));
    ids.resize(std::min(ids.size(), size_t(count)));
    return ids;
}
}

std::vector<int> Tower::robots() const
{
    return someOf(Samples::table("TrialRobots"), floor, CHOICE);
}

void Tower::climb(int starsWon)
{
    stars += starsWon;
    bestFloor = std::max(bestFloor, ++floor);
    opponent = 0;
}

std::vector<int> Park::targets()
{
    constexpr int TARGETS = 4;
    constexpr int64_t DAY = 24 * 3600 * 1000;
    return someOf(Samples::table("VestariParkMatching"), int(Clock::now() / DAY), TARGETS);
}

int WorldBoss::fullHp() const
{
    const int battle = Samples::row("Worldboss", id)["battleID"].asInt();
    const ValueVector wave = Samples::row("ResourcesBattle", battle)["first"].asVector();
    int hp = 0;
    for (const Value& monster : wave)
        hp += Samples::row("ActivityMonster", monster.asInt())["hp"].asInt();
    return hp;
}

int WorldBoss::hp() const
{
    return std::max(0, fullHp() - wounds);
}

int GuildRaid::hp() const
{
    return std::max(0, Samples::row("GuildBattleData", stage)["monter_hp"].asInt() - wounds);
}

std::vector<uint64_t> League::opponents(int turn)
{
    const std::vector<int> players = someOf(Samples::world("players").asMap(), turn, CHOICE);
    return {players.begin(), players.end()};
}
