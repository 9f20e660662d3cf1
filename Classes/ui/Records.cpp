/*
 * Lists the keys of a map with the largest first, ranked by the key's own number or by a field of
 * its record, and answers whether a key is there. Both sorts share largestFirst() and differ in
 * the rank they pass. The maps are left unchanged.
 */
#include "ui/Utils.h"

#include <algorithm>

namespace
{
// Equal ones stay in the order of the map.
template <class Rank> ValueVector largestFirst(const ValueMap& map, Rank rank)
{
    std::vector<std::pair<int, std::string>> keys;
    for (const auto& [key, value] : map)
        keys.emplace_back(rank(key, value), key);
    // Compares the ranks alone. Comparing whole pairs would put equal ranks in falling order of
    // their keys.
    std::ranges::stable_sort(keys, std::greater(), [](const auto& entry) { return entry.first; });

    ValueVector sorted;
    for (const auto& [number, key] : keys)
        sorted.push_back(key);
    return sorted;
}
}

ValueVector sortMapKeys(const ValueMap& map)
{
    // Ranked as numbers, "12" comes before "7"; as text it would come after it.
    return largestFirst(map, [](const std::string& key, const Value&) { return StrToInt(key); });
}

ValueVector sortMapKeysBy(const ValueMap& records, const std::string& field)
{
    return largestFirst(records, [&](const std::string&, const Value& record) { return record[field].asInt(); });
}

bool IsKeyInValueMap(const ValueMap& map, const std::string& key)
{
    return map.has(key);
}

bool findkeyInMap(const ValueMap& map, const std::string& key)
{
    return map.has(key);
}

// Places 1 to 3 are the front row, 4 to 6 the one behind it.
int getPetOrder(int slot)
{
    constexpr int ORDER[] = {0, 2, 4, 6, 1, 3, 5};
    if (slot < 0)
        return slot * 2;
    return slot < std::ssize(ORDER) ? ORDER[slot] : 0;
}
