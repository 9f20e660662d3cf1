/*
 * Builds the replies of the monthly calendar and of the first week. Calendar gifts pass through
 * putGift and announced awards through putAward, so a change there reaches each reply that uses
 * them; the first week sends a plain reward list instead.
 */
#include "local/replies/SignIn.h"

namespace
{
void putGift(Package& reply, int gold, int diamonds, const Reward& item)
{
    // Four ints with no length in front: a gift without an item still sends 0 and 0 for it, so
    // that the fields behind keep their place.
    for (const int value : {gold, diamonds, item.id, item.count})
        reply.putInt(value);
}

void putAward(Package& reply, const SignAward& award)
{
    reply.putInt(award.id);
    reply.putInt(award.daysNeeded);
    putGift(reply, award.gold, award.diamonds, award.item);
}
}

Package signMonth(const SignMonth& month)
{
    Package reply = acceptedReply(SIGN_ENTER);
    reply.putByte(month.signedToday);
    reply.putInt(month.signedDays);
    putList(reply, month.days, [&](const SignDay& day) {
        reply.putInt(day.count);
        reply.putInt(day.doubledFromVip);
        putGift(reply, day.gold, day.diamonds, day.item);
    });
    reply.putInt(month.signedInAll);
    putAward(reply, month.next);
    return reply;
}

Package daySigned(int gold, int diamonds, const Reward& item)
{
    Package reply = acceptedReply(SIGN_DAY);
    putGift(reply, gold, diamonds, item);
    return reply;
}

Package signAwardTaken(int gold, int diamonds, const Reward& item, const SignAward& next)
{
    Package reply = acceptedReply(SIGN_AWARD);
    putGift(reply, gold, diamonds, item);
    putAward(reply, next);
    return reply;
}

Package firstWeek(bool giftIsOpen, int giftsTaken)
{
    Package reply = acceptedReply(SIGN7_ENTER);
    reply.putByte(giftIsOpen);
    reply.putInt(giftsTaken);
    return reply;
}

Package firstWeekGift(const Rewards& rewards)
{
    return rewardReply(SIGN7_AWARD, rewards);
}
