/*
 * Assembles nested values from a flat stack. begin() notes where a container's values start, add()
 * pushes onto the stack, and endMap() or endList() cuts that tail off and adds the finished
 * container to the one around it. Meanwhile key() walks down a tree of field names. A map that
 * ends at a node for the first time is built name by name and leaves its list of names there;
 * later ones take that list as it is.
 */
#include "engine/base/ValueBuilder.h"

#include "engine/base/FieldNames.h"

namespace
{
constexpr int NO_FIELD = -1;
constexpr int BEGINNING = 0; // before the first field of any map

// So many fields are tried in the same place. Maps by id, which all begin differently, would try thousands.
constexpr int MOST_TRIED = 16;
}

struct ValueBuilder::Field
{
    std::string name;
    int before = NO_FIELD;
    int after = NO_FIELD;          // the newest that came after it
    int instead = NO_FIELD;        // an older one that came in its place
    Shared<FieldNames> names = {}; // all up to this one, once a map has ended here
};

ValueBuilder::ValueBuilder() : fields(1) {}
ValueBuilder::~ValueBuilder() = default;

void ValueBuilder::key(std::string_view name)
{
    open.back().nextField = after(open.back().lastField, name);
}

void ValueBuilder::begin()
{
    open.push_back({values.size(), BEGINNING, BEGINNING});
}

void ValueBuilder::endMap()
{
    const Container map = open.back();
    open.pop_back();
    std::vector<Value> content = takeValues(map.firstValue);
    const Shared<FieldNames>& names = fields[map.lastField].names;
    if (!names)
        return add(firstOfItsKind(map.lastField, std::move(content)));
    ValueMap result;
    // The first value belongs to the first name and so on, since both follow the same branch of
    // the tree.
    result.fields = Shared(ValueMap::Fields{names, std::move(content)});
    add(std::move(result));
}

void ValueBuilder::endList()
{
    const Container list = open.back();
    open.pop_back();
    ValueVector result;
    result.values = Shared(takeValues(list.firstValue));
    add(std::move(result));
}

Value ValueBuilder::take()
{
    Value result = values.empty() ? Value() : std::move(values.back());
    // The fields stay, so the next result built here shares their names too.
    values.clear();
    return result;
}

// Looks among the fields that followed this one, or puts a new one first in the chain. A name
// beyond the tries gets a second node, which costs some sharing but changes no result.
int ValueBuilder::after(int field, std::string_view name)
{
    int tried = 0;
    for (int next = fields[field].after; next != NO_FIELD && tried < MOST_TRIED; next = fields[next].instead, ++tried)
        if (fields[next].name == name)
            return next;
    const int added = int(fields.size());
    fields.push_back({.name = std::string(name), .before = field, .instead = fields[field].after});
    // Looked up anew, because push_back() may have moved the fields.
    return fields[field].after = added;
}

ValueMap ValueBuilder::firstOfItsKind(int lastField, std::vector<Value> values)
{
    std::vector<int> path(values.size());
    for (auto place = path.rbegin(); place != path.rend(); ++place, lastField = fields[lastField].before)
        *place = lastField;

    ValueMap result;
    for (size_t i = 0; i < values.size(); ++i)
        result.slot(fields[path[i]].name) = std::move(values[i]);
    // With "a" named twice, two values make one entry and would no longer match the names by
    // place, so such a list isn't kept.
    const bool eachNameOnce = result.size() == int(values.size());
    if (eachNameOnce && !path.empty())
        fields[path.back()].names = result.fields->names;
    return result;
}

std::vector<Value> ValueBuilder::takeValues(size_t first)
{
    const auto begin = values.begin() + first;
    std::vector<Value> taken(std::make_move_iterator(begin), std::make_move_iterator(values.end()));
    values.erase(begin, values.end());
    return taken;
}
