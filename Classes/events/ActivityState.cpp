/*
 * Reads the server's report on the activities and works out how far the player is with each
 * reward. The report has no names for its parts, so the helpers must run in the order in which the
 * reply holds them, and each must read exactly its own part. Afterwards activityGoal() sets the
 * player's numbers against the activity's table entry, and canClaimAny() asks it about one reward
 * after another.
 */
#include "events/ActivityState.h"

#include "engine/base/Log.h"
#include "player/GameUser.h"

#include <algorithm>

namespace
{
// What a reward may ask for. All else is counted by the server.
enum Condition
{
    LEVEL = 1,
    TRIAL_FLOOR = 2,
    YES_OR_NO = 9
};

// Level and floor come straight from the player's data and so are up to date at each call. The
// rest is as last noted in the record; a condition without a count is at 0.
int reached(int condition, const ActivityRecord& state)
{
    if (condition == LEVEL)
        return user->level;
    if (condition == TRIAL_FLOOR)
        return user->trialTopFloor;
    const auto count = state.counts.find(condition);
    return count == state.counts.end() ? 0 : count->second;
}

ActivityRecord readState(Package& reply)
{
    ActivityRecord state;
    reply.getList([&] {
        const int place = reply.getInt();
        logLine("奖励位置:%i", place);
        state.taken.insert(place);
    });
    reply.getList([&] {
        const int kind = reply.getInt();
        const int count = reply.getInt();
        logLine("统计ID:%d 统计值:%d", kind, count);
        state.counts[kind] = count;
    });
    return state;
}

void readStates(Package& reply, ActivityReport& report)
{
    reply.getList([&] {
        const int id = reply.getInt();
        logLine("活动ID:%i", id);
        // Relies on the running activities having been entered before. For another id no record
        // may be read, as that would swallow the start of the next entry.
        if (const auto activity = report.running.find(id); activity != report.running.end())
            activity->second = readState(reply);
    });
}

// The second byte is read only after a first byte of 1. Then 1 means claimable, and another value
// that the gift is taken.
ClaimState readStaminaGift(Package& reply)
{
    if (reply.getByte() != 1)
        return ClaimState::IN_PROGRESS;
    return reply.getByte() == 1 ? ClaimState::CLAIMABLE : ClaimState::CLAIMED;
}

void readFund(Package& reply, ActivityReport& report)
{
    const int state = reply.getByte();
    logLine("基金状态:%i", state);
    report.hasFund = state == 1;
    // The list of levels is read only for a player who has the fund.
    if (report.hasFund)
        reply.getList([&] {
            const int level = reply.getInt();
            logLine("已领取级别:%i", level);
            report.fundLevels.insert(level);
        });
}

void readCards(Package& reply, ActivityReport& report)
{
    reply.getList([&] {
        const int price = reply.getInt();
        const int left = reply.getInt();
        const int state = reply.getByte();
        logLine("月卡类型:%i 剩余次数:%d 领取状态:%d", price, left, state);
        // A negative count becomes 0, which stands for no card.
        report.cards[price] = {std::max(0, left), state == 1};
    });
}
}

ActivityGoal activityGoal(const Value& activity, int place, const ActivityRecord& state)
{
    const int condition = activity["conditions"][place].asInt();
    const int need = activity["conditions_value"][place].asInt();
    const int have = reached(condition, state);
    // Being taken goes before being reached, or a claimed reward would be offered again. For place
    // 0 with 28 of 30 it is in progress, with 30 claimable, and claimed once the record holds
    // place 1.
    const ClaimState claim = state.taken.contains(place + 1) ? ClaimState::CLAIMED
                             : have >= need                  ? ClaimState::CLAIMABLE
                                                             : ClaimState::IN_PROGRESS;
    return {need, claim, condition == YES_OR_NO ? "0/1" : formatText("%i/%i", have, need)};
}

bool canClaimAny(const Value& activity, const ActivityRecord& state)
{
    for (int place = 0; place < activity["conditions"].asVector().size(); ++place)
        if (activityGoal(activity, place, state).state == ClaimState::CLAIMABLE)
            return true;
    return false;
}

// An activity that doesn't run is its id alone.
ActivityReport readActivityReport(Package& reply)
{
    // Initialisers in braces are evaluated from left to right, so the time is read before the
    // floor.
    ActivityReport report{.serverOpenTime = reply.getLong(), .trialFloor = reply.getInt()};
    logLine("开服时间:%llu 试练塔层数:%d", static_cast<unsigned long long>(report.serverOpenTime), report.trialFloor);
    reply.getList([&] {
        const int id = reply.getInt();
        logLine("激活的活动ID:%i", id);
        // Naming the id is enough to enter an empty record, which readStates() looks for and
        // fills.
        report.running[id];
    });
    logLine("活动数量:%i", int(report.running.size()));
    readStates(reply, report);
    report.stamina = readStaminaGift(reply);
    readFund(reply, report);
    readCards(reply, report);
    return report;
}
