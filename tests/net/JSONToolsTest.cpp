/*
 * Reads JSON from texts, files and parsed documents and writes it back, comparing the result with
 * the game's own value types. Content that has no place in a table is left out without an error,
 * whereas a file that can't be read as a table is reported and leaves the caller's rows alone.
 */
#include "net/JSONTools.h"
#include "SceneStage.h"
#include "TestFiles.h"

#include <gtest/gtest.h>

namespace
{
const JSONTools& tools()
{
    return *JSONTools::getInstance();
}
}

TEST(JSONTools, KeepsWhatTablesHoldAndLeavesOutTheRest)
{
    const struct
    {
        const char* json;
        ValueMap content;
    } cases[] = {
        {R"({"1": {"a": 2, "b": 1.5, "c": "x", "d": [1, 2.5, "y", [3]], "e": true}})",
         {{"1", ValueMap{{"a", 2}, {"b", 1.5}, {"c", "x"}, {"d", ValueVector{1, 2.5f, "y", ValueVector{3}}}}}}},
        {R"({"list": [1, {"lost": [1, {"a": 2}]}, null, 2], "none": null, "a": -1, "a": -2})",
         {{"list", ValueVector{1, 2}}, {"a", -2}}},
        {R"({"least": -2147483648, "over": 2147483648, "under": -2147483649, "real": 3000000000.0, "in": [3000000000, 3e9]})",
         {{"least", INT32_MIN}, {"real", 3e9}, {"in", ValueVector{3e9f}}}},
        {R"([{"a": 1}, [2, 3], true, 4, 0.5])",
         {{"0", ValueMap{{"a", 1}}}, {"1", ValueVector{2, 3}}, {"3", 4}, {"4", 0.5f}}},
        {"7", {}},
    };
    for (const auto& [json, content] : cases)
    {
        EXPECT_EQ(tools().readJsonFromString(json), content) << json;
        rapidjson::Document document;
        document.Parse(json);
        EXPECT_EQ(tools().splite(document), content) << json;
    }
}

TEST(JSONTools, TellsABrokenFileFromAnEmptyOne)
{
    SceneStage stage;
    Files::setSearchPaths({stage.folder()});
    putFile(stage.folder() + "empty.json", "{}");
    putFile(stage.folder() + "cut.json", R"({"1": {"a": 1)");
    // A million open brackets would exhaust the stack of a parser that calls itself for each
    // level.
    putFile(stage.folder() + "deep.json", std::string(1000000, '['));
    putFile(stage.folder() + "number.json", "5");

    for (const char* broken : {"cut.json", "deep.json", "number.json", "missing.json"})
    {
        // The old row shows whether a failed read has touched the table; a good read of "{}"
        // further down has to clear it.
        ValueMap rows{{"old", 1}};
        EXPECT_FALSE(tools().readTable(broken, rows)) << broken;
        EXPECT_TRUE(rows.has("old"));
        EXPECT_TRUE(tools().readJsonFromFile(broken).empty());
    }
    EXPECT_TRUE(Log::has("JSON文件没找到:missing.json"));

    ValueMap rows{{"old", 1}};
    EXPECT_TRUE(tools().readTable("empty.json", rows));
    EXPECT_TRUE(rows.empty());
}

TEST(JSONTools, AsksAParsedDocument)
{
    rapidjson::Document json;
    json.Parse(R"({"level": 5, "name": "Ann", "none": null, "pets": [{"id": 3}, 2.5, true, "x"]})");

    EXPECT_EQ(tools().getIntValue_json(json, "level", 7), 5);
    // Absent, null and of another type all give the default.
    for (const char* without : {"missing", "none", "name"})
        EXPECT_EQ(tools().getIntValue_json(json, without, 7), 7) << without;
    EXPECT_EQ(tools().getArrayCount_json(json, "pets"), 4);
    EXPECT_EQ(tools().getIntValue_json(tools().getDictionaryFromArray_json(json, "pets", 0), "id"), 3);
    EXPECT_EQ(tools().getFloatValueFromArray_json(json, "pets", 1), 2.5f);
    EXPECT_TRUE(tools().getBoolValueFromArray_json(json, "pets", 2));
    EXPECT_EQ(tools().getStringValueFromArray_json(json, "pets", 3), "x");
    // The list has the places 0 to 3, so 4 is just past its end.
    EXPECT_EQ(tools().getStringValueFromArray_json(json, "pets", 4, "end"), "end");
    EXPECT_FALSE(tools().checkObjectExist_json(json["pets"], -1));
}

TEST(JSONTools, WritesWhatItCanReadAgain)
{
    EXPECT_EQ(tools().ValueVectorToJSON({1, "a", ValueVector{2}}), R"([1,"a",[2]])");
    EXPECT_EQ(tools().ValueMapToJSON({}), "{}");
    // 0.5 is exact in binary and comes back equal; quotes and line breaks only survive if they are
    // escaped.
    const ValueMap map{{"say", "\"一\"\n"}, {"half", 0.5}, {"more", ValueMap{{"k", 5}}}};
    EXPECT_EQ(tools().readJsonFromString(tools().ValueMapToJSON(map)), map);
}
