/*
 * Tells how the timed challenges stand and runs the trial tower between its fights. Its commands
 * share player.tower: entering a floor either shows the opponents or passes it at once, and its
 * buffs or box are dealt with afterwards. A sweep climbs many floors in one request and sets
 * isSwept, which decides whether the boxes open by the command for a single floor or by the one
 * for a sweep. Both ways use the same buyBuff and openBoxes.
 */
#include "engine/base/Clock.h"
#include "local/replies/Challenges.h"
#include "local/server/Commands.h"

#include <algorithm>

// The timed challenges and the trial tower, but for their battles.
namespace
{
enum FloorType
{
    FIGHT = 1,
    BUFFS = 2,
    BOX = 3
};
constexpr int USUAL_STARS = 3; // of a floor that the player has only passed by sweeping

const Value& setting(const char* name)
{
    return Samples::table("SystemData")[name];
}

const Value& floorRow(int floor)
{
    return Samples::row("TrialData", floor);
}

// --- Timed challenges

Package tellChallenges(Player& player, Package&)
{
    player.today.challenges.isSeen = true;
    std::vector<ActivityState> states;
    for (const auto& [key, activity] : Samples::table("ActivitCampaign"))
    {
        const int id = std::stoi(key);
        // An activity never fought has 0 here, so the pause comes out negative and is raised to 0
        // below. Milliseconds become whole seconds: 299,500 gives 299.
        const int64_t pause = player.challenges.readyAt[id] - Clock::now();
        states.push_back({.id = id,
                          .pause = int(std::max<int64_t>(0, pause) / 1000),
                          .triesLeft = activity["limit_times"].asInt() - player.today.challenges.tries[id]});
    }
    return challengeStates(player.challenges.cleared, states);
}

// --- Trial tower

BuffOffers openOffers(const Tower& tower)
{
    BuffOffers offers;
    for (const auto& [floor, offer] : tower.offers)
        for (int place = 0; place < int(offer.buffs.size()); ++place)
            offers[floor].push_back({offer.buffs[place], offer.bought.contains(place)});
    return offers;
}

Package tellTower(Player& player, Package&)
{
    Tower& tower = player.tower;
    // After a sweep the floor isn't left, because its offers are still waiting for the player.
    if (!tower.isSwept)
        tower.leaveFloor();
    return towerState({.match = player.power,
                       .floor = tower.floor,
                       .bestFloor = tower.bestFloor,
                       .stars = tower.stars,
                       .claimed = {tower.claimed.begin(), tower.claimed.end()},
                       .buffs = tower.buffs,
                       .pets = tower.pets,
                       .offers = openOffers(tower)});
}

Package tellOpponents(const Tower& tower)
{
    std::vector<TowerRobot> robots;
    for (const int id : tower.robots())
        robots.push_back({id, Samples::row("TrialRobots", id)["name"].asString()});
    return towerFight(tower.tiles, tower.opponent, robots);
}

// A floor without a fight is passed at once.
Package enterFloor(Player& player, Package&)
{
    Tower& tower = player.tower;
    // Kept from before the climb, since the offers below are stored under the number of the floor
    // just passed.
    const int floor = tower.floor;
    const Value& row = floorRow(floor);
    // A floor without a row can't be entered, and the tower stays as it is.
    check(!row.isNone());
    tower.leaveFloor();
    if (row["type"].asInt() == FIGHT)
        return tellOpponents(tower);
    // Floors with a fight don't get here; finishFloor climbs those, with the score.
    tower.climb(0);
    if (row["type"].asInt() == BUFFS)
        return towerBuffs(tower.offers[floor].buffs);
    const Rewards rewards = rewardsOf(row["rewards"]);
    player.give(rewards);
    return towerTreasure(rewards);
}

void buyBuff(Tower& tower, int floor, int place)
{
    const auto offer = tower.offers.find(floor);
    // The request counts places from 1, but the lists of buffs and bought places count from 0,
    // hence the place - 1 below.
    check(offer != tower.offers.end() && place >= 1 && place <= int(offer->second.buffs.size()));
    const int price = floorRow(floor)["buff" + std::to_string(place) + "_cost"].asInt();
    check(price <= tower.stars, "xtts143");
    // insert() fails for a place already bought, so each is sold once. It comes after the price
    // check, or a buff the player can't afford would be marked as bought.
    check(offer->second.bought.insert(place - 1).second);
    tower.stars -= price;

    constexpr int HEAL = 10, FULL_BOARD = 11;
    const int id = offer->second.buffs[place - 1];
    const Value& buff = Samples::row("TrialBuffs", id);
    // Pets at 0 stay at 0. For the others a value of 0.25 adds 25, up to 100: 80 becomes 100. The
    // added half rounds to the nearest whole number.
    if (buff["type"].asInt() == HEAL)
        for (auto& [pet, hp] : tower.pets)
            hp = hp == 0 ? 0 : std::min(100, hp + int(buff["value"].asFloat() * 100 + 0.5f));
    if (buff["type"].asInt() == FULL_BOARD)
        tower.tiles = Tower::MOST_TILES;
    tower.buffs.push_back(id);
}

Package buyFloorBuff(Player& player, Package& request)
{
    // Passing the floor has already moved the player on, so its offers lie one floor below.
    buyBuff(player.tower, player.tower.floor - 1, request.getByte());
    return towerDone(TRIAL_BUY_BUFF);
}

// All of them at once.
Rewards openBoxes(Player& player)
{
    Tower& tower = player.tower;
    check(!tower.boxes.empty());
    const Value& price = setting("trial_open_box_parameter");
    // The price rises in steps, so the division has to come first. With {10, 5, 20} and 7
    // openings, 7 / 5 is 1 and each box costs 10 + 20 = 30.
    const int each = price[0].asInt() + tower.boxesOpened / price[1].asInt() * price[2].asInt();
    player.pay(MONEY_DIAMOND, each * int(tower.boxes.size()));
    // Counts openings, not boxes. The boxes stay listed here, so they can be opened again at the
    // price of the new count.
    ++tower.boxesOpened;
    Rewards all;
    for (const int floor : tower.boxes)
        add(all, rewardsOf(floorRow(floor)["box_rewards"]));
    player.give(all);
    return all;
}

Package openBox(Player& player, Package&)
{
    check(!player.tower.isSwept);
    const Rewards rewards = openBoxes(player);
    return towerBoxOpened(player.money[MONEY_DIAMOND], rewards);
}

Package claimReward(Player& player, Package& request)
{
    const int id = request.getInt();
    const Value& row = Samples::row("TrialRewards", id);
    // The insert comes last because it changes the tower: a reward that isn't reached yet must not
    // be marked as claimed. It fails if the reward was claimed before.
    check(!row.isNone() && row["layer"].asInt() < player.tower.floor && player.tower.claimed.insert(id).second);
    const Rewards rewards = rewardsOf(row["rewards"]);
    player.give(rewards);
    return towerReward(rewards);
}

// --- The sweep: what the player would get on the same way by hand, as well as they have ever fought there

int sweepTarget(const Player& player)
{
    const int limit = Samples::row("VIP", player.vip)["trial_automatic"].asInt();
    const int best = player.tower.bestFloor;
    // A limit below 1 counts back from the best floor: -2 with best floor 30 gives 28. A positive
    // limit is a highest floor: 20 gives 20.
    return limit < 1 ? best + limit : std::min(best, limit);
}

Package sweep(Player& player, Package&)
{
    Tower& tower = player.tower;
    const int target = sweepTarget(player);
    // A sweep can only start from the first floor, before anything was climbed.
    check(tower.floor == 1 && target >= setting("trial_level_limit").asInt());
    tower.leaveFloor();
    Rewards gains;
    // The target floor itself isn't swept; the player arrives there and goes on by hand.
    while (tower.floor < target)
    {
        const Value& row = floorRow(tower.floor);
        if (row["type"].asInt() == BOX)
            add(gains, rewardsOf(row["rewards"]));
        // A floor without a score reads as 0, which leads to the usual stars below. Floors without
        // a fight add none.
        const int best = tower.scores[tower.floor];
        tower.climb(row["type"].asInt() != FIGHT ? 0 : best > 0 ? best : USUAL_STARS);
    }
    tower.isSwept = true;
    player.give(gains);
    return towerSwept(tower.floor, tower.stars, {gains}, openOffers(tower));
}

Package buySweptBuff(Player& player, Package& request)
{
    // The floor comes with the request, because a sweep leaves offers on many floors at once.
    const int floor = request.getInt();
    check(player.tower.isSwept);
    buyBuff(player.tower, floor, request.getByte());
    return towerDone(TRIAL_AUTO_BUY_BUFF);
}

Package openSweptBoxes(Player& player, Package&)
{
    check(player.tower.isSwept);
    const Rewards rewards = openBoxes(player);
    return towerBoxesOpened(player.money[MONEY_DIAMOND], {rewards});
}

// Of a floor's offers, or of all that the sweep has left. Once more does no harm: the answer may have got lost.
Package endOffer(Player& player, Package& request)
{
    const int floor = request.getInt();
    // Floor 0 stands for everything that is left, any other number for the offers of that floor
    // alone.
    if (floor == 0)
        player.tower.leaveFloor();
    else
    {
        check(player.tower.isSwept);
        player.tower.offers.erase(floor);
    }
    return towerDone(TRIAL_AUTO_OVER);
}
}

const Commands CHALLENGE_COMMANDS{
    {CHALLENGE_RAID_INFO, tellChallenges},
    {TRIAL_INFO, tellTower},
    {TRIAL_LEVEL_INFO, enterFloor},
    {TRIAL_BUY_BUFF, buyFloorBuff},
    {TRIAL_BOX, openBox},
    {TRIAL_REWARD, claimReward},
    {TRIAL_AUTO, sweep},
    {TRIAL_AUTO_BUY_BUFF, buySweptBuff},
    {TRIAL_AUTO_BOX, openSweptBoxes},
    {TRIAL_AUTO_OVER, endOffer},
};
