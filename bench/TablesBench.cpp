// Loading the game's tables, at the size of the real ones, against the bare reading of the same files.
#include "Compare.h"
#include "engine/system/Files.h"
#include "player/GameUser.h"
#include "tests/Paths.h"

#include <rapidjson/document.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <filesystem>
#include <map>

namespace
{
using Path = std::filesystem::path;

struct Size
{
    int rows;
    int fields; // of a row, at least
};
// Found by the file's name without its ending. Tables that are not listed here get the usual size.
const std::map<std::string, Size> GREAT = {
    {"Monster", {5000, 30}}, {"Language", {3000, 0}}, {"VestariData", {300, 60}}};
constexpr Size USUAL{200, 12};
constexpr double LIMIT = 2;

// A sample table grown to the size of the real game's: its rows again and again under new ids, and more fields.
std::string grown(const rapidjson::Document& sample, Size size)
{
    rapidjson::StringBuffer text;
    rapidjson::Writer json(text);
    json.StartObject();
    for (int i = 0; i < size.rows; ++i)
    {
        // The sample's rows are used in turn: of three rows, number 4 takes the second. The sample
        // must be an object with at least one row, as the remainder needs a divisor.
        const auto& row = sample.MemberBegin()[i % sample.MemberCount()].value;
        // Each row gets an id of its own, counted up from 1000001, so none takes the place of
        // another.
        json.Key(std::to_string(1000001 + i).c_str());
        if (!row.IsObject())
        {
            // A row that is a plain value, as a text may be, is copied as it is, since it has no
            // fields to add to.
            row.Accept(json);
            continue;
        }
        json.StartObject();
        for (const auto& field : row.GetObject())
        {
            json.Key(field.name.GetString());
            field.value.Accept(json);
        }
        // Counts on from the fields that the row has: one of 5 that needs 12 gets field_5 to
        // field_11. A row that is already wide enough stays as it is.
        for (int more = int(row.MemberCount()); more < size.fields; ++more)
        {
            json.Key(("field_" + std::to_string(more)).c_str());
            json.Int(i * more);
        }
        json.EndObject();
    }
    json.EndObject();
    return text.GetString();
}

// Keeps the grown tables on disk while it lives and notes their paths, so that both sides read the
// same files.
class RealTables
{
public:
    RealTables()
    {
        std::filesystem::create_directories(folder);
        for (const auto& file : std::filesystem::directory_iterator(TABLES))
        {
            rapidjson::Document sample;
            sample.Parse(Files::readRaw(std::filesystem::absolute(file.path())).c_str());
            const auto great = GREAT.find(file.path().stem());
            files.push_back(folder / file.path().filename());
            Files::write(files.back(), grown(sample, great == GREAT.end() ? USUAL : great->second));
        }
    }
    ~RealTables() { std::filesystem::remove_all(folder); }

    const Path folder = std::filesystem::temp_directory_path() / "tables-bench";
    std::vector<Path> files;
};

// Makes a new player for every call, so that nothing is left over from the last load, and calls
// initBaseTable() again and again until it reports no more tables to load.
Ref<GameUser> loadGame(const Path& folder)
{
    Files::setSearchPaths({folder});
    const Ref<GameUser> player = new GameUser;
    while (player->tablesLoading)
        player->initBaseTable();
    return player;
}

// The least that loading needs: read each file and parse it, without turning it into the game's
// own values.
std::vector<rapidjson::Document> loadBare(const std::vector<Path>& files)
{
    std::vector<rapidjson::Document> tables(files.size());
    // The text may go at once, because Parse() copies the strings that it needs into the document.
    for (size_t i = 0; i < files.size(); ++i)
        tables[i].Parse(Files::readRaw(files[i]).c_str());
    return tables;
}

void LoadGameTables(benchmark::State& state)
{
    const RealTables tables;
    // One load ahead of the clock makes sure that the tables arrive complete, as a load that
    // breaks off early would look fast.
    if (!loadGame(tables.folder)->tablesComplete())
        return fail(state, "The tables are broken");
    compare(
        state, [&] { return loadGame(tables.folder); }, [&] { return loadBare(tables.files); }, LIMIT);
}
BENCHMARK(LoadGameTables)->UseManualTime()->Iterations(30)->Unit(benchmark::kMillisecond);
}
