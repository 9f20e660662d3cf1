/*
 * Holds one value of changing kind in a buffer of its own: whole numbers as int64_t, fractions as
 * double, short texts in place, long texts and containers as objects built there by put(). kind
 * tells which, and textLength whether a text is short or long, so both must match the bytes. The
 * as...() methods convert and give zero or something empty where nothing fits. Writing by key or
 * index goes through slot() and container(), which may first turn the value into the container
 * needed.
 */
#include "engine/base/Value.h"

#include "engine/base/Log.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <new>

namespace
{
// The number that a text begins with, or 0.
double leadingNumber(std::string_view text, std::chars_format format)
{
    text.remove_prefix(std::min(text.find_first_not_of(" \t\r\n"), text.size()));
    if (text.starts_with('+'))
        text.remove_prefix(1);
    double number = 0;
    // Leaves the 0 when no number is found or it is out of range. The fixed format stops at an
    // exponent: "1e3" is 1 for asInt() and 1000 for asDouble().
    std::from_chars(text.data(), text.data() + text.size(), number, format);
    return std::isfinite(number) ? number : 0; // "nan" and "inf" are words here
}

template <class Number> std::string decimal(Number number)
{
    char buffer[400]; // the longest double, written out
    const auto [end, error] = std::to_chars(buffer, std::end(buffer), number, std::chars_format::fixed);
    return std::string(buffer, end);
}

// Cut off, and held within what 32 bits can say, with a sign or without.
int64_t cutOff(double number)
{
    // Limited before the cast, which is undefined for a double outside the range of int64_t.
    return int64_t(std::clamp<double>(std::isnan(number) ? 0 : number, INT32_MIN, UINT32_MAX));
}
}

// Set up before any dynamic initialisation, so other globals may use it in theirs.
constinit const Value Value::MISSING;

template <class T> void Value::put(Type type, T content)
{
    // Nothing that needs a destructor may still live in the bytes.
    new (bytes) T(std::move(content));
    kind = type;
}

Value::Value(uint8_t value)
{
    put<int64_t>(Type::BYTE, value);
}
Value::Value(int value)
{
    put<int64_t>(Type::INT, value);
}
Value::Value(uint32_t value)
{
    put<int64_t>(Type::UNSIGNED, value);
}
Value::Value(float value)
{
    put<double>(Type::FLOAT, value);
}
Value::Value(double value)
{
    put(Type::DOUBLE, value);
}
Value::Value(bool value)
{
    put<int64_t>(Type::BOOL, value);
}
Value::Value(const char* text) : Value(std::string_view(text ? text : "")) {}
Value::Value(ValueVector values)
{
    put(Type::VECTOR, std::move(values));
}
Value::Value(ValueMap values)
{
    put(Type::MAP, std::move(values));
}
Value::Value(IntMap values)
{
    put(Type::INT_MAP, std::move(values));
}

Value::Value(std::string_view text) : kind(Type::TEXT)
{
    if (text.size() > sizeof bytes)
    {
        put(Type::TEXT, LongText(std::string(text)));
        textLength = LONG;
        return;
    }
    std::copy(text.begin(), text.end(), bytes);
    textLength = uint8_t(text.size());
}

Value::Value(const Value& other) : textLength(other.textLength), kind(other.kind)
{
    // These kinds are objects, so their copy constructors must run; for the rest the raw bytes
    // will do.
    if (other.kind == Type::VECTOR)
        put(Type::VECTOR, other.as<ValueVector>());
    else if (other.kind == Type::MAP)
        put(Type::MAP, other.as<ValueMap>());
    else if (other.kind == Type::INT_MAP)
        put(Type::INT_MAP, other.as<IntMap>());
    else if (other.isLongText())
        put(Type::TEXT, other.as<LongText>());
    else
        std::copy(std::begin(other.bytes), std::end(other.bytes), bytes);
}

// Ends what the bytes hold but leaves kind as it is, so the value must be refilled or end right
// after.
void Value::drop()
{
    if (kind == Type::VECTOR)
        as<ValueVector>().~ValueVector();
    else if (kind == Type::MAP)
        as<ValueMap>().~ValueMap();
    else if (kind == Type::INT_MAP)
        as<IntMap>().~IntMap();
    else if (isLongText())
        as<LongText>().~LongText();
}

bool Value::isWhole() const
{
    return kind == Type::BYTE || kind == Type::INT || kind == Type::UNSIGNED || kind == Type::BOOL;
}

std::string_view Value::text() const
{
    if (kind != Type::TEXT)
        return {};
    // The view points into this value or its long text and is good only while that stays
    // unchanged.
    return isLongText() ? std::string_view(*as<LongText>()) : std::string_view(bytes, textLength);
}

int Value::asInt() const
{
    if (isWhole())
        return int(as<int64_t>());
    const double number = isReal() ? as<double>() : leadingNumber(text(), std::chars_format::fixed);
    // cutOff() leaves room for unsigned numbers, so a double of 3000000000 becomes 2147483647
    // here.
    return int(std::min<int64_t>(cutOff(number), INT32_MAX));
}

uint32_t Value::asUnsigned() const
{
    if (isWhole())
        return uint32_t(as<int64_t>());
    return uint32_t(cutOff(isReal() ? as<double>() : leadingNumber(text(), std::chars_format::fixed)));
}

uint8_t Value::asByte() const
{
    // Keeps the low eight bits: 300 gives 44.
    return uint8_t(asInt());
}

float Value::asFloat() const
{
    return float(asDouble());
}

double Value::asDouble() const
{
    if (isWhole())
        return double(as<int64_t>());
    return isReal() ? as<double>() : leadingNumber(text(), std::chars_format::general);
}

bool Value::asBool() const
{
    // Texts are compared as words, so "0.0" is true.
    if (kind == Type::TEXT)
        return !text().empty() && text() != "0" && text() != "false";
    return asDouble() != 0;
}

std::string Value::asString() const
{
    if (kind == Type::BOOL)
        return as<int64_t>() ? "true" : "false";
    if (isWhole())
        return std::to_string(as<int64_t>());
    // Written from the float: 0.1f gives 0.1, while its double would give 0.10000000149011612.
    if (kind == Type::FLOAT)
        return decimal(asFloat());
    return kind == Type::DOUBLE ? decimal(as<double>()) : std::string(text());
}

ValueVector Value::asVector() const
{
    return kind == Type::VECTOR ? as<ValueVector>() : ValueVector();
}

ValueMap Value::asMap() const
{
    return kind == Type::MAP ? as<ValueMap>() : ValueMap();
}

IntMap Value::asIntMap() const
{
    return kind == Type::INT_MAP ? as<IntMap>() : IntMap();
}

bool Value::operator==(const Value& other) const
{
    // Nothing is converted: the int 1 and the double 1 differ.
    if (kind != other.kind)
        return false;
    if (isWhole())
        return as<int64_t>() == other.as<int64_t>();
    if (isReal())
        return as<double>() == other.as<double>();
    if (kind == Type::VECTOR)
        return as<ValueVector>() == other.as<ValueVector>();
    if (kind == Type::MAP)
        return as<ValueMap>() == other.as<ValueMap>();
    if (kind == Type::INT_MAP)
        return as<IntMap>() == other.as<IntMap>();
    return text() == other.text();
}

const Value& Value::operator[](std::string_view key) const&
{
    return kind == Type::MAP ? as<ValueMap>()[key] : MISSING;
}

const Value& Value::operator[](int index) const&
{
    if (kind == Type::VECTOR)
        return as<ValueVector>()[index];
    return kind == Type::INT_MAP ? as<IntMap>()[index] : MISSING;
}

ValueRef Value::operator[](std::string_view key) &
{
    return {ValueRef::In::VALUE, this, key, 0, true};
}
ValueRef Value::operator[](const char* key) &
{
    return (*this)[std::string_view(key)];
}
ValueRef Value::operator[](int index) &
{
    return {ValueRef::In::VALUE, this, {}, index, false};
}
// A reference into a temporary would outlive it, so this returns a copy.
Value Value::operator[](std::string_view key) &&
{
    return std::as_const(*this)[key];
}
Value Value::operator[](int index) &&
{
    return std::as_const(*this)[index];
}

template <class Container> Container* Value::container(Type type)
{
    // Numbers, texts and empty containers give way to a new container, so writing under a name
    // turns a 5 into a map. A filled container of another kind is kept, and the caller gets null.
    if (kind != type && asVector().empty() && asMap().empty() && asIntMap().empty())
        *this = Container();
    if (kind == type)
        return &as<Container>();
    logLine("A list or map of another kind stands there; nothing is written");
    return nullptr;
}

Value* Value::slot(std::string_view key)
{
    ValueMap* map = container<ValueMap>(Type::MAP);
    return map ? &map->slot(key) : nullptr;
}

Value* Value::slot(int index)
{
    // Only an existing list takes the index as a place; a number, a text or an empty map becomes
    // an int map.
    if (kind == Type::VECTOR)
        return as<ValueVector>().slot(index);
    IntMap* map = container<IntMap>(Type::INT_MAP);
    return map ? &map->slot(index) : nullptr;
}

void Value::push_back(Value value)
{
    // The argument is the method's own, so it survives when container() replaces this value.
    if (ValueVector* list = container<ValueVector>(Type::VECTOR))
        list->push_back(std::move(value));
}
