/*
 * Chooses what the tower, the pet park, the endless battle's shop and the league offer, and moves
 * a player through the tower. The choices aren't random: someOf takes a window of a table's ids
 * that moves on with a floor, a day or a turn, so the same number gives the same choice as long as
 * the table stays.
 */
#include "engine/base/Clock.h"
#include "local/server/Endless.h"
#include "local/server/League.h"
#include "local/server/Park.h"
#include "local/server/Samples.h"
#include "local/server/Tower.h"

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
    // With ten ids and a count of 3, turn 2 starts at index 6 and turn 3 at 9, taking the last id
    // and then the first two. The product is made in 64 bits so that a large turn can't overflow
    // it.
    std::ranges::rotate(ids, ids.begin() + int64_t(turn) * count % int64_t(ids.size()));
    ids.resize(std::min(ids.size(), size_t(count)));
    return ids;
}

// A number that grows at the server's midnight.
int today()
{
    constexpr int64_t DAY = 24 * 3600;
    const int64_t now = Clock::now() / 1000;
    // The offset is added before dividing: an hour east of Greenwich, 23:30 UTC already belongs to
    // the next day.
    return int((now + Clock::local(now).tm_gmtoff) / DAY);
}

// Of the shop of the endless battle: those for a day have the higher ids.
ValueMap pointGoods(bool forADay)
{
    constexpr int FIRST_FOR_A_DAY = 101;
    ValueMap goods;
    for (const auto& [id, row] : Samples::table("InfiniteBattleShop"))
        if ((std::stoi(id) >= FIRST_FOR_A_DAY) == forADay)
            goods[id] = row;
    return goods;
}
}

std::vector<int> Tower::robots() const
{
    return someOf(Samples::table("TrialRobots"), floor, CHOICE);
}

bool Tower::hasReward() const
{
    return std::ranges::any_of(Samples::table("TrialRewards"), [this](const auto& reward) {
        // A reward opens once its layer is behind the player: that of layer 5 from floor 6 on.
        return reward.second["layer"].asInt() < floor && !claimed.contains(std::stoi(reward.first));
    });
}

void Tower::climb(int starsWon)
{
    constexpr const char* BUFFS = "2";
    constexpr const char* BOX = "3";
    const std::string type = Samples::row("TrialData", floor)["type"].asString();
    if (type == BUFFS)
        offers[floor].buffs = someOf(Samples::table("TrialBuffs"), floor, CHOICE);
    else if (type == BOX)
        boxes.push_back(floor);
    else
        scores[floor] = std::max(scores[floor], starsWon);
    stars += starsWon;
    // bestFloor is thus the floor after the highest one climbed: winning on 7 for the first time
    // makes it 8.
    bestFloor = std::max(bestFloor, ++floor);
    opponent = 0;
}

void Tower::leaveFloor()
{
    offers.clear();
    boxes.clear();
    boxesOpened = 0;
    isSwept = false;
}

void Tower::beginDay()
{
    // Whatever isn't copied here starts anew each day.
    Tower fresh;
    fresh.bestFloor = bestFloor;
    fresh.scores = scores;
    *this = fresh;
}

int Park::today()
{
    // Without the colons the name would mean Park::today itself and call it without end.
    return ::today();
}

std::vector<int> Park::targets(int day)
{
    constexpr int TARGETS = 4;
    return someOf(Samples::table("VestariParkMatching"), day, TARGETS);
}

std::vector<int> Endless::goods() const
{
    constexpr int GOODS = 5;
    return someOf(pointGoods(false), turn, GOODS);
}

std::vector<int> Endless::goodsOfToday()
{
    constexpr int GOODS = 2;
    return someOf(pointGoods(true), today(), GOODS);
}

std::vector<uint64_t> League::opponents(int turn)
{
    const std::vector<int> players = someOf(Samples::world("players").asMap(), turn, CHOICE);
    return {players.begin(), players.end()};
}
