#pragma once

#include "engine/base/Value.h"
#include "items/ClaimSign.h"
#include "net/Package.h"

#include <cstdint>
#include <map>
#include <set>

// How far the player is in a timed activity.
struct ActivityRecord
{
    std::set<int> taken;       // places of rewards, from 1 on
    std::map<int, int> counts; // by what is counted
};

// One reward of an activity that asks for something.
//
//     const ActivityGoal goal = activityGoal(user->getBaseHuoDongData()["101"], 0, state);
struct ActivityGoal
{
    int need;
    ClaimState state;
    std::string progress; // "28/30"
};
ActivityGoal activityGoal(const Value& activity, int place, const ActivityRecord& state); // places count from 0
bool canClaimAny(const Value& activity, const ActivityRecord& state);

// All that the activities screen starts with.
//
//     const ActivityReport all = readActivityReport(reply);
//     if (!reply.complete())
//         return;
struct ActivityReport
{
    uint64_t serverOpenTime = 0;
    int trialFloor = 0;                                    // the highest
    std::map<int, ActivityRecord, std::greater<>> running; // by id: the latest first

    ClaimState stamina = ClaimState::IN_PROGRESS; // until the next gift is open

    bool hasFund = false;
    std::set<int> fundLevels; // taken

    struct Card
    {
        int left = 0; // times that it still pays; 0: the player has none
        bool isOpen = false;
    };
    std::map<int, Card> cards; // by price
};
ActivityReport readActivityReport(Package& reply);
