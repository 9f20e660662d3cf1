/*
 * Keeps the player's currencies and items behind ids that share one range of numbers. CURRENCIES
 * ties a currency to the member that holds its count, and countOf decides for the other methods
 * whether an id is one. addItemToBag is the widest entrance: it sends an id on to the currencies
 * or to the item map.
 */
#include "engine/base/Log.h"
#include "player/GameUser.h"
#include "player/ItemKind.h"
#include "player/Numbers.h"

#include <iterator>

namespace
{
using Count = int GameUser::*;
constexpr struct
{
    MoneyType type;
    Count count;
} CURRENCIES[] = {
    {MONEY_GOLD, &GameUser::gold},          {MONEY_DIAMOND, &GameUser::diamond},
    {MONEY_ARENA, &GameUser::arenaCoin},    {MONEY_TRIAL, &GameUser::trialCoin},
    {MONEY_GUILD, &GameUser::guildCoin},    {MONEY_TALENT, &GameUser::talentPoint},
    {MONEY_REFINE, &GameUser::refineStone}, {MONEY_BATTLE, &GameUser::battlePoint},
};
// Stops the build when a currency is added to the enum without a row in the table.
static_assert(std::size(CURRENCIES) == MONEY_END - 1);

// Null for what is no currency of its own: items, but also experience and stamina.
Count countOf(int type)
{
    for (const auto& currency : CURRENCIES)
        if (currency.type == type)
            return currency.count;
    return nullptr;
}
}

int GameUser::getMoneyValueByType(MoneyType type) const
{
    const Count count = countOf(type);
    return count ? this->*count : 0;
}

// Does nothing for a type without a count, so experience and stamina can't be set this way, nor
// through addMoneyValueByType.
void GameUser::setMoneyValueByType(MoneyType type, int value)
{
    if (const Count count = countOf(type))
        this->*count = value;
}

void GameUser::addMoneyValueByType(MoneyType type, int delta)
{
    logLine("代币:%i 增加:%i", type, delta);
    // Added in 64 bits, because 2,000,000,000 + 500,000,000 would overflow an int before it could
    // be clamped.
    setMoneyValueByType(type, clampToInt(int64_t(getMoneyValueByType(type)) + delta));
}

bool GameUser::isMoneyEnough(MoneyType type, int need) const
{
    // False for experience and stamina, even if nothing is needed; getMoneyIsFull is the one that
    // knows these two.
    return countOf(type) && getMoneyValueByType(type) >= need;
}

bool GameUser::getMoneyIsFull(MoneyType type, int need) const
{
    if (type == MONEY_EXP)
        return exp >= need;
    if (type == MONEY_STAMINA)
        return stamina >= need;
    return getMoneyValueByType(type) >= need;
}

bool GameUser::isMoneyTypeByID(int id) const
{
    return countOf(id) || id == MONEY_EXP || id == MONEY_STAMINA;
}

int GameUser::getItemNumberInBag(int id) const
{
    if (id == MONEY_STAMINA)
        return stamina;
    if (countOf(id))
        return getMoneyValueByType(MoneyType(id));
    return userItemMap[std::to_string(id)]["itemCount"].asInt();
}

void GameUser::setItemNumberChange(int id, int delta)
{
    setItemNumber(id, clampToInt(int64_t(userItemMap[std::to_string(id)]["itemCount"].asInt()) + delta));

    // Only a gain of pet fragments goes on to the order of pets; spending them or changing other
    // items ends here.
    if (delta <= 0 || baseItemMap[std::to_string(id)]["item_type"].asInt() != PET_FRAGMENT)
        return;
    if (const int petID = getPetByClip(id))
        updatePetOrder(std::to_string(petID), PET_MORE_FRAGMENTS);
}

void GameUser::setItemNumber(int id, int count)
{
    const std::string key = std::to_string(id);
    // An item that is used up loses its entry instead of staying with a count of 0. Reading it
    // then gives 0 again.
    if (count < 1)
        return userItemMap.erase(key);
    userItemMap[key]["itemID"] = id;
    userItemMap[key]["itemCount"] = count;
}

// Searches the whole table of pets and returns 0 if none is made from this item.
int GameUser::getPetByClip(int itemID) const
{
    for (const auto& [petID, pet] : basePetDataMap)
        if (pet["chip_id"].asInt() == itemID)
            return StrToInt(petID);
    return 0;
}

void GameUser::addItemToBag(int id, int count)
{
    const Value& item = baseItemMap[std::to_string(id)];
    // An item row takes precedence: the id counts as a currency only if the item table doesn't
    // have it.
    if (item.isNone() && isMoneyTypeByID(id))
        return addMoneyValueByType(MoneyType(id), count);
    if (item["item_type"].asInt() != CURRENCY_PACK)
        return setItemNumberChange(id, count);

    const Value& content = item["value"]; // a currency, and how much of it
    // The amount in one pack times the number of packs: 3 packs of 500 add 1500.
    if (item["type"].asInt() == OPENS_AT_ONCE)
        addMoneyValueByType(MoneyType(content[0].asInt()), clampToInt(int64_t(count) * content[1].asInt()));
}
