/*
 * Reads the exchange table into a sorted list, which its two lookups narrow down to a system or to
 * a material.
 */
#include "bag/ExchangeTable.h"

#include "engine/base/Log.h"
#include "net/JSONTools.h"
#include "net/Package.h"

#include <algorithm>

namespace
{
std::vector<ExchangeOffer> readTable()
{
    std::vector<ExchangeOffer> offers;
    for (const auto& [id, row] : JSONTools::getInstance()->readJsonFromFile("Exchange.json"))
        offers.push_back({row["ID"].asInt(), row["system_type"].asInt(), row["cost_id"].asInt(),
                          row["cost_num"].asInt(), row["get_id"].asInt(), row["get_num"].asInt()});
    // Fixes the order on the shelf, and makes exchangeOf() pick the lowest number when several
    // rows fit.
    std::ranges::sort(offers, {}, &ExchangeOffer::id);
    return offers;
}
}

std::vector<ExchangeOffer> exchangeOffers(int system)
{
    std::vector<ExchangeOffer> offers = readTable();
    std::erase_if(offers, [system](const ExchangeOffer& offer) { return offer.system != system; });
    return offers;
}

std::optional<ExchangeOffer> exchangeOf(int material)
{
    // A cost of zero is refused because ExchangeItem divides by it.
    for (const ExchangeOffer& offer : readTable())
        if (offer.costID == material && offer.cost > 0 && offer.system != FRAGMENT_EXCHANGE &&
            offer.system != LEAGUE_EXCHANGE)
            return offer;
    return {};
}

ValueVector readExchanged(Package& reply)
{
    // Declarators are evaluated from left to right, so the ID is read before the count.
    const int id = reply.getInt(), count = reply.getInt();
    logLine("得到物品 %i x %i", id, count);
    return {id, count};
}
