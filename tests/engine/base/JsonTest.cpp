/*
 * Parses short texts and compares the values that come out. Besides the kinds of values, it checks
 * that rows which share their field names inside can be changed one by one, and that a text which
 * is not valid gives an error and leaves the target as it was.
 */
#include "engine/base/Json.h"

#include <gtest/gtest.h>

TEST(Json, ReadsEveryKindOfValue)
{
    Value value;
    ASSERT_TRUE(
        parseJson(R"({"int": -5, "unsigned": 3000000000, "big": 5000000000, "real": 1.5, "yes": true, "no": null,
                              "text": "\u5ba0\n\"", "list": [1, [], {}, "一个比十四个字节长得多的文字"], "twice": 1, "twice": 2})",
                  value));
    // A number takes the first kind that can hold it: 3000000000 is too big for an int and becomes
    // unsigned, 5000000000 is too big for that as well and becomes a real number. Of two fields
    // with the same name the last one counts.
    EXPECT_EQ(value, Value(ValueMap{{"int", -5},
                                    {"unsigned", 3000000000u},
                                    {"big", 5e9},
                                    {"real", 1.5},
                                    {"yes", true},
                                    {"no", Value()},
                                    {"text", "宠\n\""},
                                    {"list", ValueVector{1, ValueVector(), ValueMap(), "一个比十四个字节长得多的文字"}},
                                    {"twice", 2}}));
}

// Rows with the same fields share the list of their names: a change of one must not be seen in another.
TEST(Json, RowsStayApart)
{
    Value value;
    // Rows 1 and 2 have the same names in the same order, row 3 has fewer, row 4 has them the
    // other way round, and rows 5 and 6 name one field twice. The later value wins there too.
    ASSERT_TRUE(parseJson(R"({"1": {"a": 1, "b": 1}, "2": {"a": 2, "b": 2}, "3": {"a": 3}, "4": {"b": 4, "a": 4},
                              "5": {"a": 5, "b": 5, "a": 6}, "6": {"a": 6, "b": 5, "a": 7}})",
                          value));
    ValueMap rows = value.asMap();
    // One field goes and one is added, in the two rows that are alike. Neither change may reach
    // the other row, nor any of those below.
    rows["1"].erase("a");
    rows["2"]["c"] = 2;
    EXPECT_EQ(rows, (ValueMap{{"1", ValueMap{{"b", 1}}},
                              {"2", ValueMap{{"a", 2}, {"b", 2}, {"c", 2}}},
                              {"3", ValueMap{{"a", 3}}},
                              {"4", ValueMap{{"a", 4}, {"b", 4}}},
                              {"5", ValueMap{{"a", 6}, {"b", 5}}},
                              {"6", ValueMap{{"a", 7}, {"b", 5}}}}));
}

TEST(Json, RefusesWhatIsNoneAndLeavesTheValueAlone)
{
    using namespace std::string_view_literals;
    // The views keep their full length, so the text with a zero byte inside does not end there,
    // and what follows the byte is refused.
    for (const std::string_view text : {""sv, "{"sv, "{\"a\": 1,}"sv, "[1] 2"sv, "[1]\0 2"sv, "{\"a\" 1}"sv})
    {
        Value value = 7;
        std::string error;
        EXPECT_FALSE(parseJson(text, value, &error)) << text;
        EXPECT_EQ(value, Value(7));
        EXPECT_FALSE(error.empty());
    }
    // A million lists inside each other: one call for each would need far too much stack.
    Value value;
    EXPECT_FALSE(parseJson(std::string(1000000, '['), value)); // must not run out of stack
}
