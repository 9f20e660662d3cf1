/*
 * Reads the sign-in replies into plain records and turns a gift into a flat list of rewards. The
 * fields carry no names on the wire, so the order of the reads is the format: whatever is moved
 * here shifts everything after it. Nothing here checks for a reply cut short; callers ask
 * complete() before they use the result.
 */
#include "city/SignRecord.h"

#include "engine/base/Log.h"
#include "net/Package.h"
#include "player/MoneyType.h"

namespace
{
// Of a gift that holds several things, the first counts.
DayRecord readDay(Package& reply)
{
    const int number = reply.getInt(), vip = reply.getInt();
    const GiftRecord gift = readGift(reply);
    logLine("次数:%i 金币:%i 水晶:%i 物品ID:%i 数量:%i VIP:%i", number, gift.gold, gift.diamonds, gift.itemID,
            gift.itemCount, vip);
    const ValueVector things = rewardsIn(gift);
    return {things[0].asInt(), things[1].asInt(), vip};
}
}

SignRecord readSignRecord(Package& reply)
{
    // Braces evaluate from left to right, so the byte is read before the number; readBonus and
    // readGift rely on this too. A byte of 0 means that today's gift is still open.
    SignRecord record{reply.getByte() == 0, reply.getInt()};
    const int count = reply.getShort();
    logLine("今日签到:%i", !record.isOpen);
    logLine("本月签到:%i", record.daysThisMonth);
    logLine("月签到数:%i", count);
    reply.getEntries(count, [&] { record.days.push_back(readDay(reply)); });

    record.daysInAll = reply.getInt();
    record.bonus = readBonus(reply);
    const auto& [id, daysNeeded, gift] = record.bonus;
    logLine("累积奖励次数:%i/%i 奖励ID:%i 金币:%i 水晶:%i 物品ID:%i 数量:%i", record.daysInAll, daysNeeded, id,
            gift.gold, gift.diamonds, gift.itemID, gift.itemCount);
    return record;
}

BonusRecord readBonus(Package& reply)
{
    return {reply.getInt(), reply.getInt(), readGift(reply)};
}

GiftRecord readGift(Package& reply)
{
    return {reply.getInt(), reply.getInt(), reply.getInt(), reply.getInt()};
}

ValueVector rewardsIn(const GiftRecord& gift)
{
    // Ids and counts alternate: 500 gold and 2 of an item give four values, gold's id, 500, the
    // item's id and 2.
    ValueVector rewards;
    const auto add = [&](int id, int count) {
        rewards.push_back(id);
        rewards.push_back(count);
    };
    if (gift.gold != 0)
        add(MONEY_GOLD, gift.gold);
    if (gift.diamonds != 0)
        add(MONEY_DIAMOND, gift.diamonds);
    if (gift.itemID != 0)
        add(gift.itemID, gift.itemCount);
    return rewards;
}
