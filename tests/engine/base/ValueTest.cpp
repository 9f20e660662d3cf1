/*
 * Pins down how Value and its containers ValueMap, ValueVector and IntMap convert, copy, nest,
 * order and iterate. Conversions run through a table of inputs. The container tests mostly compare
 * a whole map or list with an expected literal, so an entry too many fails just like a wrong one.
 * Copies taken beforehand serve as witnesses that an operation left its target, or the other copy,
 * unchanged.
 */
#include "engine/base/Value.h"

#include "engine/base/Log.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

namespace
{
const std::string LONG_TEXT = "一个比十四个字节长得多的文字";

std::string keys(const ValueMap& map)
{
    std::string all;
    // The space follows an empty key too, which therefore shows as two spaces in a row.
    for (const auto& [key, value] : map)
        all += key + ' ';
    return all;
}
}

TEST(Value, ConvertsWhateverIsThere)
{
    // Numbers are cut towards zero and clamped to the range of int: -2.75 gives -2, 1e300 gives
    // INT32_MAX. Text is read as far as it forms a number, so " +3.9e1x" is 3 as an int, which
    // stops at the dot, but 39 as a double. "nancy" must not be taken for NaN.
    const struct
    {
        Value value;
        int whole;
        double real;
        bool truth;
        std::string text;
    } cases[] = {
        {{}, 0, 0, false, ""},
        {uint8_t(200), 200, 200, true, "200"},
        {-7, -7, -7, true, "-7"},
        {1.5f, 1, 1.5, true, "1.5"},
        {-2.75, -2, -2.75, true, "-2.75"},
        {10000000.0, 10000000, 1e7, true, "10000000"},
        {1e300, INT32_MAX, 1e300, true, Value(1e300).asString()},
        {true, 1, 1, true, "true"},
        {"12级", 12, 12, true, "12级"},
        {" +3.9e1x", 3, 39, true, " +3.9e1x"},
        {"-99999999999", INT32_MIN, -99999999999.0, true, "-99999999999"},
        {"nancy", 0, 0, true, "nancy"},
        {"0", 0, 0, false, "0"},
        {"false", 0, 0, false, "false"},
        {"", 0, 0, false, ""},
        {LONG_TEXT, 0, 0, true, LONG_TEXT},
        {ValueVector{1}, 0, 0, false, ""},
        {ValueMap{{"1", 1}}, 0, 0, false, ""},
    };
    for (const auto& [value, whole, real, truth, text] : cases)
    {
        EXPECT_EQ(value.asInt(), whole) << text;
        EXPECT_EQ(value.asDouble(), real) << text;
        EXPECT_EQ(value.asBool(), truth) << text;
        EXPECT_EQ(value.asString(), text);
        EXPECT_TRUE(value.asVector().empty() || value.type() == Value::Type::VECTOR);
    }
    EXPECT_EQ(Value(4000000000u).asUnsigned(), 4000000000u);
    EXPECT_EQ(Value("4000000000").asUnsigned(), 4000000000u);
    // Wraps to 4000000000 - 2^32 = -294967296, where a double or a text of that size would be
    // clamped.
    EXPECT_EQ(Value(4000000000u).asInt(), int(4000000000u)); // an id keeps its bits
    EXPECT_EQ(Value(0.1f).asFloat(), 0.1f);
    EXPECT_EQ(Value(std::nan("")).asInt(), 0);
    // The type counts in a comparison even where the numbers agree.
    EXPECT_NE(Value(1), Value(1u));
}

TEST(Value, CopiesChangeApart)
{
    ValueMap table{{"1", ValueMap{{"level", 3}, {"name", LONG_TEXT}}}, {"2", ValueMap{{"level", 4}}}};
    ValueMap copy = table;
    copy["1"]["level"] = 5;
    copy["1"]["new"] = true;
    table["2"]["level"] = 9;
    copy.erase("2");

    EXPECT_EQ(table, (ValueMap{{"2", ValueMap{{"level", 9}}}, {"1", ValueMap{{"name", LONG_TEXT}, {"level", 3}}}}));
    EXPECT_EQ(copy, (ValueMap{{"1", ValueMap{{"level", 5}, {"name", LONG_TEXT}, {"new", true}}}}));

    ValueVector list{1, 2, 3};
    const ValueVector before = list;
    list[1] = "b";
    // Makes 0, 1, "b", 3, of which the next line takes away index 3.
    list.insert(0, 0);
    list.erase(3);
    EXPECT_EQ(list, (ValueVector{0, 1, "b"}));
    EXPECT_EQ(before, (ValueVector{1, 2, 3}));
}

TEST(Value, ReadingNeverInserts)
{
    // The map isn't const, so these lookups use the operator that can also write. One that created
    // what it didn't find would show in the last comparison.
    ValueMap map{{"text", "x"}, {"list", ValueVector{1}}};
    const ValueMap before = map;
    EXPECT_EQ(map["none"]["level"].asInt(), 0);
    EXPECT_EQ(map["text"]["level"][3].asString(), "");
    EXPECT_TRUE(map["list"][-1].isNone());
    EXPECT_TRUE(map["list"][1].asVector().empty());
    map["none"].erase("key");
    map["none"]["list"].erase(0);
    EXPECT_EQ(map, before);
}

TEST(Value, WritingMakesTheWay)
{
    ValueMap map{{"text", "x"}};
    map["1"]["level"] = 5;
    map["text"]["level"] = 6; // what can't hold it gives way
    map["list"].push_back(3);
    map["list"].push_back("4");
    map["list"][0] = map["1"]["level"];
    // A number as key of a missing entry makes an IntMap, not a list filled up to 12.
    map["days"][12] = true;
    map["gone"]["a"] = 1;
    map["gone"].erase("a");
    IntMap days;
    days[12] = true;
    EXPECT_EQ(map, (ValueMap{{"1", ValueMap{{"level", 5}}},
                             {"text", ValueMap{{"level", 6}}},
                             {"list", ValueVector{5, "4"}},
                             {"days", days},
                             {"gone", ValueMap()}}));

    const ValueMap before = map;
    // Without this, the count below could include more than one line for each of the four refused
    // writes.
    Log::clear();
    map["list"][2] = "past the end";
    map["list"]["level"] = 1; // a full list or map never gives way
    map["1"][0] = 1;
    map["1"].push_back(1);
    EXPECT_EQ(map, before);
    EXPECT_EQ(Log::lines().size(), 4u);
}

TEST(Value, WhatWasReadStaysWhenTheMapChanges)
{
    ValueMap map{{"1", LONG_TEXT}, {"list", ValueVector{LONG_TEXT}}};
    const Value& name = map["1"];
    const Value& last = map["list"].asVector().back();
    map.clear();
    EXPECT_EQ(name, Value(LONG_TEXT));
    EXPECT_EQ(last, Value(LONG_TEXT));
}

TEST(Value, MayBePutIntoItself)
{
    ValueMap map{{"a", 1}};
    // The right side has to be taken as it was before the write, or the map would end up holding
    // itself.
    map["a"] = map;
    map["a"] = map["a"];
    EXPECT_EQ(map, (ValueMap{{"a", ValueMap{{"a", 1}}}}));
    map["a"] = map["a"]["a"]; // a part of what it replaces
    EXPECT_EQ(map, (ValueMap{{"a", 1}}));

    Value value = ValueVector{LONG_TEXT};
    value = value[0];
    EXPECT_EQ(value, Value(LONG_TEXT));
    Value& same = value;
    value = std::move(same);
    EXPECT_EQ(value, Value(LONG_TEXT));
}

TEST(Value, HasAFixedOrder)
{
    ValueMap map;
    for (const char* key : {"b", "10", "9", "", "-1", "010", "a", "9000000000", "1x"})
        map[key] = 1;
    // Whole numbers come first, by value, then other text, starting with the empty key. 010 and 10
    // are equal in value and yet stay two keys.
    EXPECT_EQ(keys(map), "-1 9 010 10 9000000000  1x a b ");

    IntMap days;
    for (const int day : {3, -1, 2})
        days[day] = day;
    EXPECT_EQ((*days.begin()).first, -1);
    EXPECT_EQ(std::ranges::count_if(days, [](auto entry) { return entry.second == Value(entry.first); }), 3);
}

TEST(Value, ALoopMayChangeWhatItWalks)
{
    ValueMap map;
    for (int i = 0; i < 1000; ++i)
        map[std::to_string(i)] = i;
    int visited = 0;
    // The walk goes over the map as it was at the start: added keys aren't visited and erased ones
    // don't disturb it.
    for (const auto& [key, value] : map)
    {
        EXPECT_EQ(value.asInt(), visited++);
        map["new" + key] = value;
        map.erase(key);
    }
    EXPECT_EQ(visited, 1000);
    EXPECT_EQ(map.size(), 1000);
    EXPECT_FALSE(map.has("500"));
    EXPECT_EQ(map["new500"].asInt(), 500);

    ValueVector list{1, 2, 3};
    int sum = 0;
    // From the second round on, end() is asked of an emptied list, and still the walk must reach 1
    // + 2 + 3.
    for (auto at = list.begin(); at != list.end(); ++at)
    {
        list.clear();
        sum += (*at).asInt();
    }
    EXPECT_EQ(sum, 6);
}
