/*
 * Builds the replies to purchases for real money and to VIP gifts. Packs and VIP gifts share the
 * layout of totalAndRewards. Tiers and pack contents come in maps, which are ordered by key, so
 * they go out by ascending number.
 */
#include "local/replies/Recharge.h"

namespace
{
Package totalAndRewards(HttpOrder order, int diamonds, const Rewards& rewards)
{
    Package reply = acceptedReply(order);
    reply.putInt(diamonds);
    putRewards(reply, rewards);
    return reply;
}
}

Package tierBonuses(const std::map<int, int>& bonuses)
{
    Package reply = acceptedReply(RECHARGE_LIST);
    putList(reply, bonuses, [&](const auto& entry) {
        reply.putInt(entry.first);
        // The tier takes an int and its bonus one byte: a map of 1 to 2 and 6 to 0 gives the
        // entries 1, 2 and 6, 0.
        reply.putByte(entry.second);
    });
    return reply;
}

Package orderMade(const std::string& order)
{
    Package reply = acceptedReply(RECHARGE_ORDER);
    reply.putUTF8(order);
    return reply;
}

Package diamondsBought(int bonus, int diamonds, int vip, int vipExp)
{
    Package reply = acceptedReply(RECHARGE_RESULT);
    reply.putByte(bonus);
    for (const int total : {diamonds, vip, vipExp})
        reply.putInt(total);
    return reply;
}

Package packsForSale(const std::vector<int>& bought, const std::map<int, Rewards>& contents)
{
    Package reply = acceptedReply(RECHARGE_GIFT_INFO);
    // A list of its own: nothing here takes the bought packs out of the contents that follow.
    putInts(reply, bought);
    putList(reply, contents, [&](const auto& entry) {
        reply.putInt(entry.first);
        putRewards(reply, entry.second);
    });
    return reply;
}

Package packBought(int diamonds, const Rewards& rewards)
{
    return totalAndRewards(RECHARGE_GIFT_RESULT, diamonds, rewards);
}

Package vipGiftBought(int diamonds, const Rewards& rewards)
{
    return totalAndRewards(VIP_BUY_ITEM, diamonds, rewards);
}
