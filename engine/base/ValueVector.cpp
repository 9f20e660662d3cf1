/*
 * Implements the list on a shared vector. Reading goes straight to it, while a change calls own()
 * first, so that copies made earlier keep their content. An index out of range is caught before it
 * reaches the vector: reading gives none, erase() does nothing, insert() and slot() log a line.
 */
#include "engine/base/Log.h"
#include "engine/base/Value.h"

ValueVector::ValueVector() = default;
ValueVector::ValueVector(std::initializer_list<Value> list) : values(std::vector<Value>(list)) {}
ValueVector::ValueVector(const ValueVector& other) = default;
ValueVector::ValueVector(ValueVector&& other) noexcept = default;
ValueVector::~ValueVector() = default;

ValueVector& ValueVector::operator=(ValueVector other) noexcept
{
    // The old content ends with the parameter, when the new one is already in place.
    std::swap(values, other.values);
    return *this;
}

int ValueVector::size() const
{
    return int(values->size());
}

const Value& ValueVector::operator[](int index) const&
{
    return index >= 0 && index < size() ? (*values)[index] : Value::MISSING;
}

ValueRef ValueVector::operator[](int index) &
{
    return {ValueRef::In::VECTOR, this, {}, index, false};
}

Value ValueVector::operator[](int index) &&
{
    return std::as_const(*this)[index];
}

Value ValueVector::back() const
{
    // An empty list asks for -1 and gets none.
    return (*this)[size() - 1];
}

void ValueVector::push_back(Value value)
{
    // The value came in as a copy, so an element of this very list can be added although the
    // vector may move.
    values.own().push_back(std::move(value));
}

void ValueVector::insert(int index, Value value)
{
    // The size itself is allowed and appends: among 3 values, 3 is a place and 4 is not.
    if (index < 0 || index > size())
        return logLine("List: no place %d to insert at among %d", index, size());
    auto& own = values.own();
    own.insert(own.begin() + index, std::move(value));
}

void ValueVector::erase(int index)
{
    if (index < 0 || index >= size())
        return;
    auto& own = values.own();
    own.erase(own.begin() + index);
}

void ValueVector::clear()
{
    values = {};
}

ValueVector::Iterator ValueVector::begin() const
{
    return {*this, 0};
}

ValueVector::Iterator ValueVector::end() const
{
    return {*this, size()};
}

bool ValueVector::operator==(const ValueVector& other) const
{
    // Copies that still share their content are equal without a look at the elements.
    return values == other.values || *values == *other.values;
}

Value* ValueVector::slot(int index)
{
    if (index >= 0 && index < size())
        return &values.own()[index];
    logLine("List: no place %d among %d", index, size());
    return nullptr;
}
