/*
 * Keeps a map from int to Value as one list of pairs, sorted by key and shared between copies.
 * Reading searches it by halves; slot() and erase() take it through own(), which copies it first
 * if another map shares it. A new pair goes in where the search ends, so the order holds.
 */
#include "engine/base/Value.h"

#include <algorithm>

namespace
{
auto lowerBound(auto& entries, int key)
{
    return std::ranges::lower_bound(entries, key, {}, [](const auto& entry) { return entry.first; });
}
}

IntMap::IntMap() = default;
IntMap::IntMap(const IntMap& other) = default;
IntMap::IntMap(IntMap&& other) noexcept = default;
IntMap::~IntMap() = default;

IntMap& IntMap::operator=(IntMap other) noexcept
{
    std::swap(entries, other.entries);
    return *this;
}

int IntMap::size() const
{
    return int(entries->size());
}

bool IntMap::has(int key) const
{
    const auto found = lowerBound(*entries, key);
    return found != entries->end() && found->first == key;
}

const Value& IntMap::operator[](int key) const&
{
    return has(key) ? lowerBound(*entries, key)->second : Value::MISSING;
}

ValueRef IntMap::operator[](int key) &
{
    return {ValueRef::In::INT_MAP, this, {}, key, false};
}

// A temporary map ends with the expression, so the value is returned by copy.
Value IntMap::operator[](int key) &&
{
    return std::as_const(*this)[key];
}

void IntMap::erase(int key)
{
    // Tested before own(), so that a missing key doesn't cost a copy of shared content.
    if (!has(key))
        return;
    auto& own = entries.own();
    own.erase(lowerBound(own, key));
}

void IntMap::clear()
{
    entries = {};
}

IntMap::Iterator IntMap::begin() const
{
    return {*this, 0};
}

IntMap::Iterator IntMap::end() const
{
    return {*this, size()};
}

bool IntMap::operator==(const IntMap& other) const
{
    return entries == other.entries || *entries == *other.entries;
}

IntMap::Entry IntMap::entry(int at) const
{
    const auto& [key, value] = (*entries)[at];
    return {key, value};
}

Value& IntMap::slot(int key)
{
    auto& own = entries.own();
    auto place = lowerBound(own, key);
    if (place == own.end() || place->first != key)
        place = own.emplace(place, key, Value());
    return place->second;
}
