/*
 * Gives each name a place in a list and finds the place again by name. Up to eight names are
 * searched one by one; the ninth brings in a hash table of places, in which a name whose slot is
 * taken moves on to the next free one. Each change must keep list and table in step and drops the
 * sorted order, which order() works out again when it is asked for.
 */
#include "engine/base/FieldNames.h"

#include <algorithm>
#include <bit>
#include <charconv>
#include <functional>
#include <tuple>

namespace
{
constexpr int FEW = 8; // so many names are found faster one by one
constexpr std::hash<std::string_view> hash;

// Names that are whole numbers come first, by number.
std::tuple<bool, int64_t, std::string_view> rank(std::string_view name)
{
    int64_t number = 0;
    const char* end = name.data() + name.size();
    const auto [rest, error] = std::from_chars(name.data(), end, number);
    const bool isNumber = error == std::errc() && rest == end;
    // So "9" comes before "10", and both before "a". The name itself settles ties such as "7" and
    // "07".
    return {!isNumber, isNumber ? number : 0, name};
}
}

int FieldNames::find(std::string_view name) const
{
    if (!slots.empty())
        return slots[slotOf(name)];
    const auto found = std::ranges::find(names, name);
    return found == names.end() ? NONE : int(found - names.begin());
}

const std::vector<int>& FieldNames::order() const
{
    if (sorted.size() == names.size())
        return sorted;
    std::vector<std::pair<std::tuple<bool, int64_t, std::string_view>, int>> ranked;
    ranked.reserve(names.size());
    for (int place = 0; place < size(); ++place)
        ranked.emplace_back(rank(names[place]), place);
    std::ranges::sort(ranked);
    sorted.clear();
    for (const auto& [rank, place] : ranked)
        sorted.push_back(place);
    return sorted;
}

// The name must be new, for an old one would have its slot turned to the new place.
void FieldNames::add(std::string_view name)
{
    names.emplace_back(name);
    sorted.clear();
    if (slots.empty() && size() <= FEW)
        return;
    // Keeps the table at most half full, so that a search always meets a free slot and ends. The
    // ninth name makes 64 slots, the 33rd 256.
    if (slots.size() < names.size() * 2)
        return fillSlots();
    slots[slotOf(name)] = size() - 1;
}

// The last name moves into the gap, so its place changes.
void FieldNames::remove(int place)
{
    const int last = size() - 1;
    if (!slots.empty())
    {
        // Before the swap, because slotOf() compares by way of the places in the list.
        freeSlot(slotOf(names[place]));
        if (place != last)
            slots[slotOf(names[last])] = place;
    }
    std::swap(names[place], names[last]);
    names.pop_back();
    sorted.clear();
}

// Where the name stands in the hash table, or the free slot where it would.
size_t FieldNames::slotOf(std::string_view name) const
{
    const size_t mask = slots.size() - 1;
    size_t slot = hash(name) & mask;
    while (slots[slot] != NONE && names[slots[slot]] != name)
        slot = (slot + 1) & mask;
    return slot;
}

// Those behind that stood aside for the name that goes move up.
void FieldNames::freeSlot(size_t free)
{
    const size_t mask = slots.size() - 1;
    for (size_t slot = (free + 1) & mask; slots[slot] != NONE; slot = (slot + 1) & mask)
    {
        const size_t home = hash(names[slots[slot]]) & mask;
        // A name stays if its home lies behind the gap. With the gap at 3, a name in slot 5 stays
        // if its home is 4 (1 < 2) and moves if it is 3. The mask keeps this right across the
        // table's end.
        if (((slot - home) & mask) < ((slot - free) & mask))
            continue;
        slots[free] = slots[slot];
        free = slot;
    }
    slots[free] = NONE;
}

void FieldNames::fillSlots()
{
    slots.assign(std::bit_ceil(names.size() * 4), NONE);
    for (int place = 0; place < size(); ++place)
        slots[slotOf(names[place])] = place;
}
