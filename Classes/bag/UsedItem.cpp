/*
 * Turns the server's reply to the use of an item into changes of the player's record and a
 * UsedItem to show. A leading byte names the effect and so decides which fields follow. Each
 * reader takes all its fields first, then asks whether the reply was complete, and touches the
 * record only after that.
 */
#include "bag/UsedItem.h"

#include "engine/base/Log.h"
#include "items/Rewards.h"
#include "net/Package.h"
#include "player/Amounts.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "player/Progress.h"

namespace
{
enum Effect
{
    CURRENCY = 1,
    EXPERIENCE = 2,
    STAMINA = 3,
    VIP_EXPERIENCE = 4,
    ONE_ITEM = 5,
    SEVERAL_ITEMS = 6
};

struct Standing
{
    int level, exp;
};
Standing readStanding(Package& reply)
{
    // Braces evaluate from left to right, so the level is read before the experience.
    return {reply.getInt(), reply.getInt()};
}

// Also over the levels that have been passed.
int expSince(const Standing& before, const Standing& now)
{
    const ValueMap levels = user->getBaseTrainerExpMap();
    // From level 3 with 80 to level 5 with 10, where levels 3 and 4 take 100 and 200: 10 - 80 +
    // 100 + 200 = 230. A level that the table lacks ends the sum.
    int64_t gained = int64_t(now.exp) - before.exp;
    for (int level = before.level; level < now.level && levels.has(std::to_string(level)); ++level)
        gained += levels[std::to_string(level)]["exp"].asInt();
    return clampToInt(gained);
}

std::optional<UsedItem> receiveCurrency(Package& reply)
{
    const Balance now = readBalance(reply);
    if (!reply.complete())
        return {};
    // The reply holds the new total, so the gain has to be worked out before the old one is
    // overwritten: 500 before and 800 now show 300.
    const int before = user->getMoneyValueByType(now.type);
    user->setMoneyValueByType(now.type, now.amount);
    return UsedItem{.rewards = {now.type, clampToInt(int64_t(now.amount) - before)}};
}

std::optional<UsedItem> receiveExperience(Package& reply)
{
    const Standing now = readStanding(reply);
    if (!reply.complete())
        return {};
    logLine("人物等级:%i 经验:%i", now.level, now.exp);
    // Both this and the granted stamina compare with the old level, so they come before the record
    // is changed.
    const int gained = expSince({user->level, user->exp}, now);
    user->stamina += user->staminaGranted(user->level, now.level);
    user->level = now.level;
    user->exp = now.exp;
    user->staminaMax = user->mostStamina(now.level);
    user->checkPowerTime();
    return UsedItem{.rewards = {MONEY_EXP, gained}};
}

std::optional<UsedItem> receiveStamina(Package& reply, int gained)
{
    const int stamina = reply.getInt();
    const uint64_t time = reply.getLong();
    if (!reply.complete())
        return {};
    // The record takes the server's value; the gain from the item table is just for show.
    user->applyStamina(stamina, time);
    return UsedItem{.rewards = {MONEY_STAMINA, gained}};
}

std::optional<UsedItem> receiveVipExperience(Package& reply, int gained)
{
    const Standing now = readStanding(reply);
    if (!reply.complete())
        return {};
    logLine("VIP等级:%i 经验:%i", now.level, now.exp);
    user->vipLevel = now.level;
    user->vipExp = now.exp;
    return UsedItem{.vipExp = gained};
}

std::optional<UsedItem> receiveItems(Package& reply, bool several)
{
    // A single item comes as an id and a count without a list around them.
    const ValueVector items = several ? readRewards(reply) : ValueVector{reply.getInt(), reply.getInt()};
    if (!reply.complete())
        return {};
    for (const auto& [id, count] : amountsIn(items))
        logLine("获得物品:%i x %i", id, count);
    giveRewards(items, Packs::KEPT);
    return UsedItem{.rewards = items};
}
}

std::optional<UsedItem> receiveUse(Package& reply, int itemID, int count)
{
    const int effect = reply.getByte();
    if (!reply.complete())
        return {};
    logLine("使用效果%i", effect);
    const int64_t worth = user->getBaseItemMap()[std::to_string(itemID)]["value"][0].asInt();
    // Multiplied in 64 bits and then clamped, so a large count can't overflow.
    const int gained = clampToInt(worth * count);
    switch (effect)
    {
    case CURRENCY:
        return receiveCurrency(reply);
    case EXPERIENCE:
        return receiveExperience(reply);
    case STAMINA:
        return receiveStamina(reply, gained);
    case VIP_EXPERIENCE:
        return receiveVipExperience(reply, gained);
    case ONE_ITEM:
    case SEVERAL_ITEMS:
        return receiveItems(reply, effect == SEVERAL_ITEMS);
    default:
        // An unknown effect gives an empty result, not none, so the caller still takes the used
        // item away.
        return UsedItem{};
    }
}
