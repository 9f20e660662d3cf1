/*
 * Decides which goals of a new server's first days a player has reached, pays their rewards once
 * each and ranks the player for two races. Everything is measured from the player's present state
 * against conditions in the tables; only what has been taken is stored, in player.events. The
 * handlers and eventTips ask the same dayPays and goalPays, so a tip stands for a reward that can
 * really be taken. The races are paid by payRaces, which isn't a command but is called when a
 * player catches up.
 */
#include "events/EventGoal.h"
#include "local/replies/Activities.h"
#include "local/replies/Events.h"
#include "local/server/Commands.h"
#include "local/server/People.h"
#include "player/ActivityTimes.h"
#include "player/Report.h"

#include "engine/base/Clock.h"

#include <algorithm>

// The events of a new server's first days: goals and their rewards, races between all players.
namespace
{
constexpr int DAYS = 7;
constexpr int FINAL_REWARD = 8; // its row among the seven days
constexpr int DAYS_FOR_IT = 5;

int dayOf(const Player& player)
{
    return openDay(player.serverOpenTime, Clock::now());
}

ServerDay today(const Player& player)
{
    return {dayOf(player), player.arena.wins, player.arena.rank, player.tower.bestFloor};
}

// --- Whether a goal is reached

int countPets(const Player& player, int OwnedPet::*grade, int least)
{
    // The pointer to a member lets one count serve both quality and stars.
    return int(std::ranges::count_if(player.pets, [&](const auto& pet) { return pet.second.*grade >= least; }));
}

int countEquipment(const Player& player, int Equipment::*grade, int least)
{
    int count = 0;
    for (const auto& [id, pet] : player.pets)
        count +=
            int(std::ranges::count_if(pet.equipment, [&](const Equipment& piece) { return piece.*grade >= least; }));
    return count;
}

bool isReached(const Player& player, int kind, const Value& condition)
{
    // A condition is a pair: how many, and of which grade at least. {3, 4} for PETS_OF_QUALITY
    // asks for three pets of quality 4 or better. Kinds that know no grade ignore the second
    // number.
    const int need = condition[0].asInt(), grade = condition[1].asInt();
    switch (kind)
    {
    case PLAYER_LEVEL:
        return player.level >= need;
    case BATTLE_WON:
    case ELITE_BATTLE_WON:
        // Being among the levels is enough; the stars won there don't matter.
        return player.levels.contains(need);
    case PETS_OF_QUALITY:
        return countPets(player, &OwnedPet::quality, grade) >= need;
    case PETS_WITH_STARS:
        return countPets(player, &OwnedPet::star, grade) >= need;
    case EQUIPMENT_OF_QUALITY:
        return countEquipment(player, &Equipment::grade, grade) >= need;
    case EQUIPMENT_WITH_STARS:
        return countEquipment(player, &Equipment::star, grade) >= need;
    case ARENA_WINS:
        return player.arena.wins >= need;
    case ARENA_RANK:
        // The one goal where less is better: rank 1 is the top.
        return player.arena.rank <= need;
    case TRIAL_FLOOR:
        return player.tower.bestFloor >= need;
    default:
        // A kind not listed above can't be reached, so its goal doesn't pay.
        return false;
    }
}

// --- One goal a day

bool dayPays(const Player& player, int day)
{
    const std::set<int>& taken = player.events.days;
    if (taken.contains(day))
        return false;
    // Number 8 itself can't be among those taken here, as it would have been turned away above. So
    // five of the seven daily rewards are needed, and the seventh day must have come.
    if (day == FINAL_REWARD)
        return dayOf(player) >= DAYS && std::ssize(taken) >= DAYS_FOR_IT;
    const Value& row = Samples::row("EverydayActivity", day);
    // A day that was missed can still be taken later; only days to come are refused.
    return day >= 1 && day <= dayOf(player) && isReached(player, row["type"].asInt(), row["conditions"]);
}

Package showDays(Player& player, Package&)
{
    return dayGoals(today(player), player.events.days);
}

Package takeDay(Player& player, Package& request)
{
    const int day = request.getInt();
    check(dayPays(player, day));
    // Noted before the reward is given; dayPays refuses the same day from now on.
    player.events.days.insert(day);
    const Rewards rewards = rewardsOf(Samples::row("EverydayActivity", day)["rewards"]);
    player.giveClosed(rewards);
    return rewardReply(RECHARGE_DAY_ITEM, rewards);
}

// --- The carnival

bool isOpen(const Player& player, int list)
{
    // A list opens on the first day that names it and stays open: one named by day 3 alone is
    // closed on days 1 and 2 and open from day 3 on.
    return std::ranges::any_of(Samples::table("OpenserviceData"), [&](const auto& day) {
        const ValueVector lists = day.second["tabid"].asVector();
        return std::stoi(day.first) <= dayOf(player) &&
               std::ranges::any_of(lists, [list](const Value& id) { return id.asInt() == list; });
    });
}

// Goals are counted from 1 on.
bool goalPays(const Player& player, int list, int goal)
{
    const Value& condition = Samples::row("OpenserviceActivity", list)["conditions"][goal - 1];
    const auto taken = player.events.goals.find(list);
    // The number of a list is also the kind of its goals, while a daily goal has its kind in its
    // row. A goal without a condition doesn't exist and doesn't pay.
    return !condition.isNone() && isOpen(player, list) && isReached(player, list, condition) &&
           (taken == player.events.goals.end() || !taken->second.contains(goal));
}

Package showCarnival(Player& player, Package&)
{
    return carnival(today(player), player.events.goals);
}

Package takeGoal(Player& player, Package& request)
{
    const int list = request.getInt();
    const int goal = request.getInt();
    check(goalPays(player, list, goal));
    // The first goal taken from a list also creates the list's set.
    player.events.goals[list].insert(goal);
    const Rewards rewards = rewardsOf(Samples::row("OpenserviceActivity", list)["rewards"][goal - 1]);
    player.giveClosed(rewards);
    return rewardReply(OPEN_SERVICE_ITEM, rewards);
}

// --- The races

Package rank(HttpOrder order, const Player& player, const char* by)
{
    std::vector<Racer> racers;
    for (const RankedPlayer& ranked : People::ranking(player, by))
        racers.push_back({ranked.name, ranked.level, ranked.value});
    return raceRanking(order, dayOf(player), racers);
}

Package rankByPower(Player& player, Package&)
{
    return rank(OPEN_SERVICE_POWER, player, "power");
}

Package rankByStars(Player& player, Package&)
{
    return rank(OPEN_SERVICE_LEVELS, player, "stars");
}

void payRace(Player& player, const char* by, const char* prizes)
{
    constexpr int LAST_PLACES[] = {1, 2, 3, 10, 30, 50}; // that a row of prizes is for
    const std::vector<RankedPlayer> ranks = People::ranking(player, by);
    // The search can't fail, since the ranking includes the player. Places count from 1.
    const int place = int(std::ranges::find(ranks, player.id, &RankedPlayer::id) - ranks.begin()) + 1;
    // The row is that of the first last place not below the player's. Place 7 finds 10 at index 3
    // and gets row 4; any place after 50 gets row 7.
    const int row = int(std::ranges::lower_bound(LAST_PLACES, place) - std::begin(LAST_PLACES)) + 1;
    player.receive(by, place, rewardsOf(Samples::row(prizes, row)["rewards"]));
}

bool carnivalPays(const Player& player)
{
    for (const auto& [key, row] : Samples::table("OpenserviceActivity"))
        for (int goal = 1; goal <= row["conditions"].asVector().size(); ++goal)
            if (goalPays(player, std::stoi(key), goal))
                return true;
    return false;
}
}

void payRaces(Player& player)
{
    // The races run through the seventh day, so the prizes come on the first call from the eighth
    // on, by the ranking of that moment. The flag keeps later calls from paying again.
    if (dayOf(player) <= DAYS || player.events.racesPaid)
        return;
    payRace(player, "power", "PowerRank");
    payRace(player, "stars", "BattleRank");
    player.events.racesPaid = true;
}

std::vector<int> eventTips(const Player& player)
{
    std::vector<int> tips;
    // One tip covers all the days, so the search ends at the first day that pays.
    for (int day = 1; day <= FINAL_REWARD && tips.empty(); ++day)
        if (dayPays(player, day))
            tips.push_back(Report::RECHARGE_DAYS);
    if (carnivalPays(player))
        tips.push_back(Report::OPENING_EVENT);
    return tips;
}

const Commands NEW_SERVER_COMMANDS{
    {RECHARGE_DAY_INFO, showDays}, {RECHARGE_DAY_ITEM, takeDay},      {OPEN_SERVICE_INFO, showCarnival},
    {OPEN_SERVICE_ITEM, takeGoal}, {OPEN_SERVICE_POWER, rankByPower}, {OPEN_SERVICE_LEVELS, rankByStars},
};
