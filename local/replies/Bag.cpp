/*
 * Builds the replies to using, exchanging and choosing items. A used item is answered under one
 * order whatever it does, so used() puts a byte for the effect first, and the fields after it
 * depend on that byte. The helpers take a reply by value, append to it and hand it back, which
 * lets them be chained.
 */
#include "local/replies/Bag.h"

namespace
{
// These numbers are sent, so they can't be renumbered without changing what the game receives.
enum Effect
{
    CURRENCY = 1,
    EXPERIENCE = 2,
    STAMINA = 3,
    VIP_EXPERIENCE = 4,
    ONE_ITEM = 5,
    SEVERAL_ITEMS = 6
};

Package used(Effect effect)
{
    Package reply = acceptedReply(ITEM_USE);
    reply.putByte(effect);
    return reply;
}

Package withStanding(Package reply, int level, int exp)
{
    reply.putInt(level);
    reply.putInt(exp);
    return reply;
}

Package withReward(Package reply, const Reward& reward)
{
    reply.putInt(reward.id);
    reply.putInt(reward.count);
    return reply;
}
}

Package packOpened(int currency, int balance)
{
    Package reply = used(CURRENCY);
    reply.putByte(currency);
    reply.putInt(balance);
    return reply;
}

Package experienceUsed(int level, int exp)
{
    return withStanding(used(EXPERIENCE), level, exp);
}

Package staminaUsed(int stamina, uint64_t staminaTime)
{
    Package reply = used(STAMINA);
    reply.putInt(stamina);
    reply.putLong(staminaTime);
    return reply;
}

Package vipExperienceUsed(int vip, int exp)
{
    return withStanding(used(VIP_EXPERIENCE), vip, exp);
}

// One gift goes out as the effect 5, its id and its count; boxesOpened sends 6 and a list instead,
// even if that holds a single gift.
Package boxOpened(const Reward& gift)
{
    return withReward(used(ONE_ITEM), gift);
}

Package boxesOpened(const Rewards& gifts)
{
    Package reply = used(SEVERAL_ITEMS);
    putRewards(reply, gifts);
    return reply;
}

// This and giftChosen have orders of their own, so no byte for an effect precedes the reward.
Package exchanged(const Reward& made)
{
    return withReward(acceptedReply(EXCHANGE_ITEM), made);
}

Package giftChoices(const Rewards& choices)
{
    return rewardReply(LUCKY_BOX_ITEMS, choices);
}

Package giftChosen(const Reward& gift)
{
    return withReward(acceptedReply(LUCKY_BOX_GET), gift);
}
