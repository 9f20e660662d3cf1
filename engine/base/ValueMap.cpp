/*
 * Keeps the names and the values of a map in two lists, where the same place belongs together.
 * Reading finds the place of a name and takes the value there. Changes go through slot() and
 * erase(), which first part from other copies by own() and must alter both lists alike.
 */
#include "engine/base/FieldNames.h"

ValueMap::ValueMap() = default;
ValueMap::ValueMap(const ValueMap& other) = default;
ValueMap::ValueMap(ValueMap&& other) noexcept = default;
ValueMap::~ValueMap() = default;

ValueMap::ValueMap(std::initializer_list<std::pair<std::string_view, Value>> entries)
{
    for (const auto& [key, value] : entries)
        slot(key) = value;
}

ValueMap& ValueMap::operator=(ValueMap other) noexcept
{
    std::swap(fields, other.fields);
    return *this;
}

int ValueMap::size() const
{
    return int(fields->values.size());
}

bool ValueMap::has(std::string_view key) const
{
    return fields->names->find(key) != FieldNames::NONE;
}

const Value& ValueMap::operator[](std::string_view key) const&
{
    const int place = fields->names->find(key);
    return place == FieldNames::NONE ? Value::MISSING : fields->values[place];
}

ValueRef ValueMap::operator[](std::string_view key) &
{
    return {ValueRef::In::MAP, this, key, 0, true};
}

Value ValueMap::operator[](std::string_view key) &&
{
    return std::as_const(*this)[key];
}

void ValueMap::erase(std::string_view key)
{
    const int place = fields->names->find(key);
    if (place == FieldNames::NONE)
        return;
    Fields& own = fields.own();
    // The last value moves into the gap, so the names have to close theirs the same way for the
    // places to go on matching.
    own.names.own().remove(place);
    std::swap(own.values[place], own.values.back());
    own.values.pop_back();
}

void ValueMap::clear()
{
    fields = {};
}

ValueMap::Iterator ValueMap::begin() const
{
    return {*this, 0};
}

ValueMap::Iterator ValueMap::end() const
{
    return {*this, size()};
}

bool ValueMap::operator==(const ValueMap& other) const
{
    if (fields == other.fields)
        return true;
    if (size() != other.size())
        return false;
    for (int place = 0; place < size(); ++place)
    {
        const std::string& name = (*fields->names)[place];
        // has() is needed because a missing name reads as none: {"a": none} and {"b": none} have
        // the same size but differ.
        if (!other.has(name) || other[name] != fields->values[place])
            return false;
    }
    return true;
}

ValueMap::Entry ValueMap::entry(int at) const
{
    // Loops count in sorted order, not by place. With "10", "9" and "a" added in this turn,
    // order() is 1, 0, 2, so a loop begins with "9" at place 1.
    const int place = fields->names->order()[at];
    return {(*fields->names)[place], fields->values[place]};
}

Value& ValueMap::slot(std::string_view key)
{
    const int place = fields->names->find(key);
    Fields& own = fields.own();
    if (place != FieldNames::NONE)
        return own.values[place];
    // Only a new name needs a list of names of its own; setting a field that exists leaves the
    // names shared.
    own.names.own().add(key);
    return own.values.emplace_back();
}
