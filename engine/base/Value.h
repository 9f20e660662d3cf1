#pragma once

#include "engine/base/Shared.h"

#include <cstddef>
#include <cstdint>
#include <cstring>
#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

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

// Goes through the content as it was when the loop began.
template <class List> class ValueIterator
{
public:
    using difference_type = std::ptrdiff_t;
    using value_type = std::remove_cvref_t<typename List::Entry>;

    ValueIterator() = default;
    ValueIterator(const List& list, int at) : list(list), at(at) {}

    typename List::Entry operator*() const { return list.entry(at); }
    ValueIterator& operator++()
    {
        ++at;
        return *this;
    }
    ValueIterator operator++(int) { return {list, at++}; }
    // The end is where an iterator's own content ends, however long the list is by now.
    bool operator==(const ValueIterator& other) const
    {
        return atEnd() || other.atEnd() ? atEnd() == other.atEnd() : at == other.at;
    }

private:
    bool atEnd() const { return at >= list.size(); }

    List list;
    int at = 0;
};

// A list.
class ValueVector
{
public:
    using Entry = const Value&;
    using Iterator = ValueIterator<ValueVector>;

    ValueVector();
    ValueVector(std::initializer_list<Value> values);
    ValueVector(const ValueVector& other);
    ValueVector(ValueVector&& other) noexcept;
    ValueVector& operator=(ValueVector other) noexcept;
    ~ValueVector();

    int size() const;
    bool empty() const { return size() == 0; }
    const Value& operator[](int index) const&; // past the end: none
    ValueRef operator[](int index) &;          // assigning past the end does nothing but a log line
    Value operator[](int index) &&;
    Value back() const;

    void push_back(Value value);
    void insert(int index, Value value);
    void erase(int index);
    void clear();

    Iterator begin() const;
    Iterator end() const;
    bool operator==(const ValueVector& other) const;

private:
    friend class ValueBuilder;
    friend class ValueRef;
    friend class Value;
    friend Iterator;
    Entry entry(int at) const { return (*this)[at]; }
    Value* slot(int index); // null past the end

    Shared<std::vector<Value>> values;
};

// By text. The order is fixed: keys that are numbers by number (equal ones by text), then the other texts.
class ValueMap
{
public:
    using Entry = std::pair<const std::string&, const Value&>;
    using Iterator = ValueIterator<ValueMap>;

    ValueMap();
    ValueMap(std::initializer_list<std::pair<std::string_view, Value>> entries);
    ValueMap(const ValueMap& other);
    ValueMap(ValueMap&& other) noexcept;
    ValueMap& operator=(ValueMap other) noexcept;
    ~ValueMap();

    int size() const;
    bool empty() const { return size() == 0; }
    bool has(std::string_view key) const;
    const Value& operator[](std::string_view key) const&; // a missing key: none
    ValueRef operator[](std::string_view key) &;          // inserts only when assigned to
    Value operator[](std::string_view key) &&;
    void operator[](int id) const = delete; // ids are kept as text: map[IntToStr(id)]

    void erase(std::string_view key);
    void clear();

    Iterator begin() const; // for (const auto& [key, value] : map): a std::string and a Value
    Iterator end() const;
    bool operator==(const ValueMap& other) const;

private:
    friend class ValueBuilder;
    friend class ValueRef;
    friend class Value;
    friend Iterator;
    Entry entry(int at) const;
    Value& slot(std::string_view key); // inserts what is missing

    struct Fields;
    Shared<Fields> fields;
};

// By whole number, in the order of the numbers.
class IntMap
{
public:
    using Entry = std::pair<const int&, const Value&>;
    using Iterator = ValueIterator<IntMap>;

    IntMap();
    IntMap(const IntMap& other);
    IntMap(IntMap&& other) noexcept;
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
    friend class Value;
    friend Iterator;
    Entry entry(int at) const;
    Value& slot(int key);

    Shared<std::vector<std::pair<int, Value>>> entries;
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
    Value(Value&& other) noexcept { take(other); }
    Value& operator=(Value other) noexcept
    {
        const Value old(std::move(*this)); // ends last
        take(other);
        return *this;
    }
    ~Value()
    {
        if (kind >= Type::TEXT)
            drop();
    }

    Type type() const { return kind; }
    bool isNone() const { return kind == Type::NONE; }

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
    friend class ValueRef;
    friend class ValueVector;
    friend class ValueMap;
    friend class IntMap;
    using LongText = Shared<std::string>;
    static const Value MISSING; // what is read where nothing stands
    static constexpr uint8_t LONG = 255;

    // Whole numbers stand here as int64_t, others as double, lists and maps as what they are, and a text either
    // as its bytes or, when it is longer, as a LongText.
    alignas(8) char bytes[14] = {};
    uint8_t textLength = 0; // or LONG
    Type kind = Type::NONE;

    template <class T> const T& as() const { return *reinterpret_cast<const T*>(bytes); }
    template <class T> T& as() { return *reinterpret_cast<T*>(bytes); }
    template <class T> void put(Type type, T content);
    void take(Value& other)
    {
        std::memcpy(static_cast<void*>(this), &other, sizeof *this);
        other.kind = Type::NONE;
    }
    void drop();

    bool isLongText() const { return kind == Type::TEXT && textLength == LONG; }
    bool isWhole() const;
    bool isReal() const { return kind == Type::FLOAT || kind == Type::DOUBLE; }
    std::string_view text() const;

    // Where a value under that key stands; makes the map that is missing. Null past the end of a list.
    Value* slot(std::string_view key);
    Value* slot(int index);
    void push_back(Value value);
    // The list or map that stands here. What holds nothing gives way to it; null where one of another kind stands.
    template <class Container> Container* container(Type type);
};

// What map[key] gives on a map that may be changed: a place, not yet a value. It reads like a Value and can be
// assigned to. It lives for one expression only: `auto x = map[key]` compiles, using x does not. `const Value& x`
// keeps what stands there now, whatever becomes of the map.
class ValueRef
{
public:
    ValueRef(const ValueRef&) = delete;

    void operator=(Value value) &&;
    void operator=(ValueRef&& other) && { std::move(*this) = Value(std::move(other)); }
    operator Value() const&&;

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
