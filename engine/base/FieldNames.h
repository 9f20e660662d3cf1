#pragma once

#include "engine/base/Value.h"

// The names in a map. All rows of a table share one list, so that a row is little more than its values.
class FieldNames
{
public:
    static constexpr int NONE = -1;

    int size() const { return int(names.size()); }
    const std::string& operator[](int place) const { return names[place]; }
    int find(std::string_view name) const; // its place, or NONE
    const std::vector<int>& order() const; // the places as a loop visits them

    void add(std::string_view name); // a new one, at the end
    void remove(int place);          // the last name moves there

private:
    size_t slotOf(std::string_view name) const;
    void freeSlot(size_t free);
    void fillSlots();

    std::vector<std::string> names;  // in the order in which they came
    std::vector<int> slots;          // hash table of places; none for a few names
    mutable std::vector<int> sorted; // made for the first loop
};

// The content of a map: the value of names[i] is values[i].
struct ValueMap::Fields
{
    Shared<FieldNames> names;
    std::vector<Value> values;
};
