/*
 * Builds the replies for the timed challenges and the trial tower. For the tower, one reply tells
 * where the player stands, three describe what waits on a floor, and the rest answer boxes, sweeps
 * and purchases. Buffs on offer are grouped by floor in a map, which is written as a list of
 * lists, with floors ascending.
 */
#include "local/replies/Challenges.h"

namespace
{
// Keeps the groups apart, as a list of lists, so that the gains of one floor or box don't merge
// with the next. An empty group still takes its place.
void putGroups(Package& reply, const std::vector<Rewards>& groups)
{
    putList(reply, groups, [&](const Rewards& rewards) { putRewards(reply, rewards); });
}
}

Package challengeStates(const std::set<int>& cleared, const std::vector<ActivityState>& activities)
{
    Package reply = acceptedReply(CHALLENGE_RAID_INFO);
    putInts(reply, cleared);
    putList(reply, activities, [&](const ActivityState& activity) {
        // The id is cut to a byte here, so 256 would arrive as 0.
        reply.putByte(uint8_t(activity.id));
        reply.putByte(activity.isOpen);
        reply.putInt(activity.pause);
        reply.putInt(activity.triesLeft);
    });
    return reply;
}

Package towerState(const TowerState& state)
{
    Package reply = acceptedReply(TRIAL_INFO);
    for (const int number : {state.match, state.floor, state.bestFloor, state.stars})
        reply.putInt(number);
    putInts(reply, state.claimed);
    putInts(reply, state.buffs);
    // Pairs of a pet and the percentage of its HP that is left.
    putList(reply, state.pets, [&](const auto& pet) {
        reply.putInt(pet.first);
        reply.putInt(pet.second);
    });
    // Bought buffs stay in the list with their flag: floor 3 with buff 7 bought and 8 open gives
    // 3, then the pairs 7, 1 and 8, 0.
    putList(reply, state.offers, [&](const auto& floor) {
        reply.putInt(floor.first);
        putList(reply, floor.second, [&](const OfferedBuff& buff) {
            reply.putInt(buff.id);
            reply.putByte(buff.isBought);
        });
    });
    return reply;
}

// --- What waits on a floor, by its kind

Package towerFight(int tiles, int onlyRobot, const std::vector<TowerRobot>& robots)
{
    Package reply = acceptedReply(TRIAL_LEVEL_INFO);
    reply.putInt(tiles);
    reply.putInt(onlyRobot);
    putList(reply, robots, [&](const TowerRobot& robot) {
        reply.putInt(robot.id);
        reply.putUTF8(robot.name);
    });
    return reply;
}

Package towerBuffs(const std::vector<int>& buffs)
{
    Package reply = acceptedReply(TRIAL_LEVEL_INFO);
    putInts(reply, buffs);
    return reply;
}

Package towerTreasure(const Rewards& rewards)
{
    return rewardReply(TRIAL_LEVEL_INFO, rewards);
}

Package towerBoxOpened(int diamonds, const Rewards& rewards)
{
    Package reply = acceptedReply(TRIAL_BOX);
    reply.putInt(diamonds);
    putRewards(reply, rewards);
    return reply;
}

// --- The sweep

Package towerSwept(int floor, int stars, const std::vector<Rewards>& gains, const BuffOffers& offers)
{
    Package reply = acceptedReply(TRIAL_AUTO);
    reply.putInt(floor);
    reply.putInt(stars);
    putGroups(reply, gains);
    // Only ids are sent here, without the flag that towerState adds: floor 3 with buffs 7 and 8
    // gives 3, then 7 and 8, bought or not.
    putList(reply, offers, [&](const auto& entry) {
        reply.putInt(entry.first);
        putList(reply, entry.second, [&](const OfferedBuff& buff) { reply.putInt(buff.id); });
    });
    return reply;
}

Package towerBoxesOpened(int diamonds, const std::vector<Rewards>& boxes)
{
    Package reply = acceptedReply(TRIAL_AUTO_BOX);
    reply.putInt(diamonds);
    putGroups(reply, boxes);
    return reply;
}

Package towerReward(const Rewards& rewards)
{
    return rewardReply(TRIAL_REWARD, rewards);
}

// A reply without fields counts as none.
Package towerDone(HttpOrder order)
{
    return numberReply(order, 0);
}
