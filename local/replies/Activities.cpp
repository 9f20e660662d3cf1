/*
 * Writes the timed activities field by field into replies whose layout depends on the data, as a
 * leading byte tells whether an optional part follows. One activity's state has its own writer,
 * which petOffer in Events.cpp shares, so a change to it alters both replies.
 */
#include "local/replies/Activities.h"

namespace
{
// Writes 0 alone while in progress, 1 and 1 when claimable, and 1 and 0 in other states.
void putStaminaGift(Package& reply, ClaimState state)
{
    reply.putByte(state != ClaimState::IN_PROGRESS);
    if (state != ClaimState::IN_PROGRESS)
        reply.putByte(state == ClaimState::CLAIMABLE);
}

void putFund(Package& reply, const ActivityReport& report)
{
    reply.putByte(report.hasFund);
    if (report.hasFund)
        putInts(reply, report.fundLevels);
}
}

void putActivityState(Package& reply, const ActivityRecord& state)
{
    putInts(reply, state.taken);
    putList(reply, state.counts, [&](const auto& count) {
        reply.putInt(count.first);
        reply.putInt(count.second);
    });
}

Package activityReport(const ActivityReport& report, const std::vector<int>& others)
{
    Package reply = acceptedReply(ACTIVITY_INFO);
    reply.putLong(report.serverOpenTime);
    reply.putInt(report.trialFloor);
    putList(reply, report.running, [&](const auto& activity) { reply.putInt(activity.first); });

    // The count spans both loops: 2 others and 3 running ones give 5. Others bring no state, so
    // only the list of running ids above tells which entries have one.
    reply.putShort(uint16_t(others.size() + report.running.size()));
    for (const int id : others)
        reply.putInt(id);
    for (const auto& [id, state] : report.running)
    {
        reply.putInt(id);
        putActivityState(reply, state);
    }

    putStaminaGift(reply, report.stamina);
    putFund(reply, report);
    putList(reply, report.cards, [&](const auto& card) {
        reply.putInt(card.first);
        reply.putInt(card.second.left);
        reply.putByte(card.second.isOpen);
    });
    return reply;
}

Package staminaTaken(int stamina, uint64_t staminaTime)
{
    Package reply = acceptedReply(ACTIVITY_STAMINA_GET);
    reply.putInt(stamina);
    reply.putLong(staminaTime);
    return reply;
}
