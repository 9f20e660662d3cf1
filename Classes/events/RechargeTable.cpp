/*
 * Supplies the rows for sale from Recharge.json, telling diamond tiers from gift packs by whether
 * a row's rewards list is empty.
 */
#include "events/RechargeTable.h"

#include "net/JSONTools.h"
#include "player/Numbers.h"

namespace
{
ValueMap readRows(bool withRewards)
{
    ValueMap rows = JSONTools::getInstance()->readJsonFromFile("Recharge.json");
    for (const auto& [id, row] : rows)
        if (row["rewards"].asVector().empty() == withRewards)
            rows.erase(id);
    return rows;
}
}

ValueVector rechargeTiers()
{
    ValueVector tiers;
    for (const auto& [id, row] : readRows(false))
        tiers.push_back(row);
    return tiers;
}

ValueVector giftPacks()
{
    ValueVector packs;
    const ValueMap rows = readRows(true);
    // The sort yields keys, not rows, so each row is fetched by its key.
    for (const Value& id : sortMapKeysBy(rows, "rmb"))
        packs.push_back(rows[id.asString()]);
    return packs;
}
