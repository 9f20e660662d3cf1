/*
 * Carries out chains such as rows["1001"]["level"], in which each link points to the one before
 * it. Nothing is looked up until the chain is used. Then read() goes inwards from the container
 * and changes nothing, while write() takes the same way through slot(), which makes missing
 * entries and parts from shared content.
 */
#include "engine/base/Value.h"

// The value is complete before write() runs, so in map["a"] = map["b"] making room for "a" can't
// disturb what was read from "b".
void ValueRef::operator=(Value value) &&
{
    if (Value* place = write())
        *place = std::move(value);
}

ValueRef::operator Value() const&&
{
    return read();
}

ValueRef ValueRef::operator[](std::string_view key) &&
{
    return {In::REF, this, key, 0, true};
}

ValueRef ValueRef::operator[](int index) &&
{
    return {In::REF, this, {}, index, false};
}

void ValueRef::push_back(Value value) &&
{
    if (Value* place = write())
        place->push_back(std::move(value));
}

void ValueRef::erase(std::string_view key) &&
{
    // Asked first, since write() would make a missing map on the way. A key found here also means
    // that a map stands there, which as() relies on.
    if (read().asMap().has(key))
        write()->as<ValueMap>().erase(key);
}

void ValueRef::erase(int index) &&
{
    if (read().type() == Value::Type::VECTOR)
        write()->as<ValueVector>().erase(index);
    else if (read().type() == Value::Type::INT_MAP)
        write()->as<IntMap>().erase(index);
}

const Value& ValueRef::read() const
{
    // as_const picks the operator[] that reads; the other one would give a ValueRef again.
    if (in == In::VECTOR)
        return std::as_const(*static_cast<ValueVector*>(container))[index];
    if (in == In::MAP)
        return std::as_const(*static_cast<ValueMap*>(container))[key];
    if (in == In::INT_MAP)
        return std::as_const(*static_cast<IntMap*>(container))[index];
    const Value& outer = in == In::REF ? static_cast<ValueRef*>(container)->read() : *static_cast<Value*>(container);
    return byText ? outer[key] : outer[index];
}

Value* ValueRef::write()
{
    if (in == In::VECTOR)
        return static_cast<ValueVector*>(container)->slot(index);
    if (in == In::MAP)
        return &static_cast<ValueMap*>(container)->slot(key);
    if (in == In::INT_MAP)
        return &static_cast<IntMap*>(container)->slot(index);
    Value* outer = in == In::REF ? static_cast<ValueRef*>(container)->write() : static_cast<Value*>(container);
    if (!outer)
        return nullptr;
    return byText ? outer->slot(key) : outer->slot(index);
}
