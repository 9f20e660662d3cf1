#pragma once

#include <cstddef>
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>

// The variant values in which tables, records and replies are kept. Copies share their content until one of
// them is changed, so handing out a copy of a whole table costs nothing.
//
//     ValueMap rows = user->getBaseMonsterMap();       // no copy of 5,000 rows
//     int level = rows["1001"]["level"].asInt();       // a missing row or field reads as 0, "", an empty list
//     rows["1001"]["level"] = 5;                       // copies the path to the field, shares the rest
//
// Reading never inserts, whether the map is const or not. A loop runs over the content as it was when the loop
// began, whatever its body changes.
class Value;
class ValueRef;

class ValueVector
{
public:
    class Iterator;

    ValueVector() = default;
    ValueVector(std::initializer_list<Value> values);
    ValueVector(const ValueVector& other);
    ValueVector(ValueVector&& other) noexcept : content(std::exchange(other.content, nullptr)) {}
    ValueVector& operator=(ValueVector other) noexcept;
    ~ValueVector();

    int size() const;
    bool empty() const { return size() == 0; }
    const Value& operator[](int index) const&; // past the end: none
    ValueRef operator[](int index) &;          // assigning past the end does nothing but a log line
    Value operator[](int index) &&;
    const Value& back() const { return (*this)[size() - 1]; }

    void push_back(Value value);
    void insert(int index, Value value);
    void erase(int index);
    void clear();
    void reserve(int size);

    Iterator begin() const;
    Iterator end() const;
    bool operator==(const ValueVector& other) const;

private:
    friend class ValueRef;
    struct Content;
    Content* own(); // the content, copied first if others share it
    Content* content = nullptr;
};

// By text. The order is fixed: keys that are numbers by number (equal ones by text), then the other texts.
class ValueMap
{
public:
    class Iterator;

    ValueMap() = default;
    ValueMap(std::initializer_list<std::pair<std::string_view, Value>> entries);
    ValueMap(const ValueMap& other);
    ValueMap(ValueMap&& other) noexcept : content(std::exchange(other.content, nullptr)) {}
    ValueMap& operator=(ValueMap other) noexcept;
    ~ValueMap();

    int size() const;
    bool empty() const { return size() == 0; }
    bool has(std::string_view key) const;
    const Value& operator[](std::string_view key) const&; // a missing key: none
    ValueRef operator[](std::string_view key) &;          // inserts only when assigned to
    Value operator[](std::string_view key) &&;

    void erase(std::string_view key);
    void clear();

    Iterator begin() const; // for (const auto& [key, value] : map): a std::string and a Value
    Iterator end() const;
    bool operator==(const ValueMap& other) const;

private:
    friend class ValueRef;
    struct Content;
    Content* own();
    Content* content = nullptr;
};

// By whole number, in the order of the numbers.
class IntMap
{
public:
    class Iterator;

    IntMap() = default;
    IntMap(const IntMap& other);
    IntMap(IntMap&& other) noexcept : content(std::exchange(other.content, nullptr)) {}
    IntMap& operator=(IntMap other) noexcept;
    ~IntMap();

    int size() const;
    bool empty() const { return size() == 0; }
    bool has(int key) const;
    const Value& operator[](int key) const&;
    ValueRef operator[](int key) &;
    Value operator[](int key) &&;

    void erase(int key);
    void clear();

    Iterator begin() const; // for (const auto& [key, value] : map)
    Iterator end() const;
    bool operator==(const IntMap& other) const;

private:
    friend class ValueRef;
    struct Content;
    Content* own();
    Content* content = nullptr;
};

// One value. Every as...() reads whatever is there: a text by its leading number, a number as decimal text,
// a float as int by cutting it off, the wrong kind of thing as 0, false, "" or empty.
class Value
{
public:
    enum class Type : uint8_t
    {
        NONE,
        BYTE,
        INT,
        UNSIGNED,
        FLOAT,
        DOUBLE,
        BOOL,
        TEXT,
        VECTOR,
        MAP,
        INT_MAP
    };

    Value() = default;
    Value(uint8_t value);
    Value(int value);
    Value(uint32_t value);
    Value(float value);
    Value(double value);
    Value(bool value);
    Value(const char* text);
    Value(std::string_view text);
    Value(const std::string& text) : Value(std::string_view(text)) {}
    Value(ValueVector values);
    Value(ValueMap values);
    Value(IntMap values);
    // Ids and times of 64 bits are kept as text: LongToStr, StrToLong.
    Value(long) = delete;
    Value(long long) = delete;
    Value(unsigned long) = delete;
    Value(unsigned long long) = delete;
    Value(const void*) = delete;

    Value(const Value& other);
    Value(Value&& other) noexcept;
    Value& operator=(const Value& other);
    Value& operator=(Value&& other) noexcept;
    ~Value();

    Type type() const;
    bool isNone() const { return type() == Type::NONE; }

    int asInt() const;
    uint32_t asUnsigned() const;
    uint8_t asByte() const;
    float asFloat() const;
    double asDouble() const;
    bool asBool() const;
    std::string asString() const;
    ValueVector asVector() const;
    ValueMap asMap() const;
    IntMap asIntMap() const;

    // Straight into a map or a list; anything else reads as none.
    const Value& operator[](std::string_view key) const&;
    const Value& operator[](const char* key) const& { return (*this)[std::string_view(key)]; }
    const Value& operator[](int index) const&;
    ValueRef operator[](std::string_view key) &;
    ValueRef operator[](const char* key) &;
    ValueRef operator[](int index) &;
    Value operator[](std::string_view key) &&;
    Value operator[](const char* key) && { return std::move(*this)[std::string_view(key)]; }
    Value operator[](int index) &&;

    bool operator==(const Value& other) const;

private:
    // The implementer's choice: 16 bytes, short texts inside.
    alignas(8) unsigned char bytes[16] = {};
};

// What map[key] gives on a map that may be changed: a place, not yet a value. It reads like a Value and can be
// assigned to. It lives for one expression only: `auto x = map[key]` compiles, using x does not.
class ValueRef
{
public:
    ValueRef(const ValueRef&) = delete;

    void operator=(Value value) &&;
    void operator=(ValueRef&& other) && { std::move(*this) = Value(std::move(other)); }
    operator const Value&() const&&;

    ValueRef operator[](std::string_view key) &&;
    ValueRef operator[](const char* key) && { return std::move(*this)[std::string_view(key)]; }
    ValueRef operator[](int index) &&;

    // Changes the list or map that stands there, or begins one.
    void push_back(Value value) &&;
    void erase(std::string_view key) &&;
    void erase(int index) &&;

    bool isNone() const&& { return read().isNone(); }
    int asInt() const&& { return read().asInt(); }
    uint32_t asUnsigned() const&& { return read().asUnsigned(); }
    uint8_t asByte() const&& { return read().asByte(); }
    float asFloat() const&& { return read().asFloat(); }
    double asDouble() const&& { return read().asDouble(); }
    bool asBool() const&& { return read().asBool(); }
    std::string asString() const&& { return read().asString(); }
    ValueVector asVector() const&& { return read().asVector(); }
    ValueMap asMap() const&& { return read().asMap(); }
    IntMap asIntMap() const&& { return read().asIntMap(); }

private:
    friend class Value;
    friend class ValueVector;
    friend class ValueMap;
    friend class IntMap;
    enum class In : uint8_t
    {
        VECTOR,
        MAP,
        INT_MAP,
        VALUE,
        REF
    };

    ValueRef(In in, void* container, std::string_view key, int index, bool byText)
        : container(container), key(key), index(index), in(in), byText(byText)
    {
    }
    const Value& read() const;
    Value* write(); // null where nothing can be written

    void* container;
    std::string_view key;
    int index;
    In in;
    bool byText;
};
