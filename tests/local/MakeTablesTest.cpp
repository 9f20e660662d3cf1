/*
 * Runs the program that makes the tables as a shell command on a small set of sources in the
 * stage's folder, and compares all that it prints with the expected messages. The constructor lays
 * out a picture list, a server world and two files of texts; a test then writes Item.json with
 * putItems, whose second row carries the case at hand, and calls told. Files are overwritten in
 * place, so a test can spoil one and run the program again.
 */
#include "Paths.h"
#include "SceneStage.h"
#include "TestFiles.h"

#include <gtest/gtest.h>

namespace
{
// What the authors of the tables are told when these are laid out.
class MakeTables : public testing::Test
{
protected:
    MakeTables()
    {
        // The rows below are measured against these files: apple.png is the one picture, apple and
        // spade are the two names that have a text.
        put("pictures.txt", "68 68 apple.png");
        put("local/server/world.json", R"({"shop": [1000001, 1000003]})");
        put("local/tables/texts/fruit.json", "{\n    \"apple\": \"苹果\"\n}\n");
        put("local/tables/texts/tools.json", "{\n    \"spade\": \"铲子\"\n}\n");
    }
    void put(const std::string& file, const std::string& text) const { putFile(stage.folder() + file, text); }
    void putItems(const std::string& secondRow) const // which begins in line 3
    {
        std::string items;
        for (int id = 1'000'001; id <= 1'000'012; ++id)
            items +=
                (id == 1'000'001 ? "{\n    " : ",\n    ") +
                (id == 1'000'002 ? secondRow
                                 : formatText(R"("%d": {"id": %d, "name": "apple", "icon": "apple.png"})", id, id));
        put("local/tables/Item.json", items + "\n}\n");
    }

    std::string told() const
    {
        // The arguments are relative to the stage's folder, hence the cd. Without 2>&1 popen would
        // miss what goes to the error output.
        const std::string program =
            formatText(R"(cd "%s" && "%s" local pictures.txt tables 2>&1)", stage.folder(), MAKE_TABLES);
        std::FILE* output = popen(program.c_str(), "r");
        std::string text;
        for (int letter; (letter = std::fgetc(output)) != EOF;)
            text += char(letter);
        EXPECT_EQ(pclose(output) == 0, text.empty()) << "a mistake stops the build";
        return text;
    }

    const SceneStage stage;
};
}

TEST_F(MakeTables, TellsAllThatIsWrongWithARow)
{
    // All messages of a case are compared as one text, so their order counts too. The fourth row
    // has a full-width comma after its id, the last one lacks its closing brace.
    const std::pair<const char*, std::vector<const char*>> rows[] = {
        {R"("1000002": {"id": 1000002, "name": "spate", "icon": "aple.png", "makes": [1000001, 1000033]})",
         {"there is no 1000033", "there is no aple.png", "there is no spate"}},
        {R"("1000002": {"id": 1000001, "icon": "apple.png"})",
         {"id isn't the row's own number", "only this row has no name"}},
        {R"("1000001": {"id": 1000001, "name": "spade", "icon": "apple.png"})",
         {"1000001 stands in local/tables/Item.json:2, too"}},
        {R"("1000002": {"id": 1000002， "name": "spade", "icon": "apple.png"})",
         {R"(a comma, quote or bracket is missing or too many after "1000002": {"id": 1000002)"}},
        {R"("1000002": {"id": 1000002, "name": "spade", "icon": "apple.png")",
         {"a bracket is missing at the end of this row"}},
    };
    for (const auto& [row, mistakes] : rows)
    {
        std::string expected;
        for (const char* mistake : mistakes)
            expected += formatText("local/tables/Item.json:3: %s\n", mistake);
        putItems(row);
        EXPECT_EQ(told(), expected);
    }
}

TEST_F(MakeTables, JoinsTextsWhereEachStandsOnce)
{
    putItems(
        R"("1000002": {"id": 1000002, "name": "spade", "icon": "apple.png", "life": 1234567, "gives": [1000001, 2000000]})");
    EXPECT_EQ(told(), "");
    const std::string texts = "{\n    \"apple\": \"苹果\",\n    \"spade\": \"铲子\"\n}\n";
    EXPECT_EQ(Files::readRaw(stage.folder() + "tables/Language.json"), texts);

    // Now apple stands in both files of texts and the shop names an unknown item. Both mistakes
    // have to come out of a single run.
    put("local/tables/texts/tools.json", texts);
    put("local/server/world.json", R"({"shop": [1000001, 1000033]})");
    EXPECT_EQ(told(), "local/server/world.json:1: there is no 1000033\n"
                      "local/tables/texts/tools.json:2: apple stands in local/tables/texts/fruit.json:2, too\n");
}
