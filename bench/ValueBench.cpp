#include "engine/base/Json.h"
#include "engine/base/Value.h"

#include <benchmark/benchmark.h>
#include <rapidjson/document.h>

#include <chrono>
#include <random>

namespace
{
using Time = std::chrono::steady_clock;

double seconds(Time::time_point since)
{
    return std::chrono::duration<double>(Time::now() - since).count();
}

// A table as the game's own: rows by id, all with the same fields; most are numbers, some are texts.
std::string table(int rows, int fields)
{
    constexpr const char* TEXTS[] = {"m1001", "1001,1002,1003,1004", "在森林深处沉睡的古老宠物", ""};
    std::mt19937 random(1);
    std::string json = "{";
    for (int row = 0; row < rows; ++row)
    {
        json += (row ? ",\n\"" : "\"") + std::to_string(1001 + row) + "\":{";
        for (int field = 0; field < fields; ++field)
        {
            json += (field ? ",\"" : "\"") + std::string("column_") + std::to_string(field) + "\":";
            if (field % 5 == 4)
                json += '"' + std::string(TEXTS[random() % std::size(TEXTS)]) + '"';
            else if (field % 5 == 3)
                json += std::to_string(random() % 1000) + ".25";
            else
                json += std::to_string(random() % 100000);
        }
        json += '}';
    }
    return json + '}';
}

std::string texts(int count)
{
    std::string json = "{";
    for (int i = 0; i < count; ++i)
        json += (i ? ",\n\"text" : "\"text") + std::to_string(i) + "\":\"获得了%d个金币，快去看看吧！\"";
    return json + '}';
}

// The 38 tables: two great ones, the texts, and the small rest.
std::vector<std::string> allTables()
{
    std::vector<std::string> tables{table(5000, 30), table(300, 60), texts(3000)};
    while (tables.size() < 38)
        tables.push_back(table(200, 12));
    return tables;
}

// The time to read all tables and hold them, as the game does.
template <class Table> double load(const std::vector<std::string>& texts, void (*read)(const std::string&, Table&))
{
    std::vector<Table> tables(texts.size());
    const auto start = Time::now();
    for (size_t i = 0; i < texts.size(); ++i)
        read(texts[i], tables[i]);
    return seconds(start);
}

// Loading all tables may take at most twice as long as the bare reading of their texts.
void LoadTables(benchmark::State& state)
{
    const std::vector<std::string> texts = allTables();
    double ours = 0;
    double bare = 0;
    for (auto _ : state)
    {
        ours += load<Value>(texts, [](const std::string& text, Value& table) { parseJson(text, table); });
        bare += load<rapidjson::Document>(
            texts, [](const std::string& text, rapidjson::Document& table) { table.Parse(text.c_str()); });
    }
    state.counters["ratio"] = ours / bare;
}
BENCHMARK(LoadTables)->Unit(benchmark::kMillisecond);

// What a getter of the game costs: a copy of the table, and one field read from it.
double copyAndRead(const ValueMap& table, const std::vector<std::string>& ids)
{
    const auto start = Time::now();
    for (const std::string& id : ids)
    {
        ValueMap rows = table;
        benchmark::DoNotOptimize(rows[id]["column_7"].asInt());
    }
    return seconds(start);
}

// The size of the table must not matter. The same few rows are read from both.
void CopyAndRead(benchmark::State& state)
{
    Value great, small;
    parseJson(table(10000, 30), great);
    parseJson(table(100, 30), small);
    std::vector<std::string> ids;
    for (int i = 0; i < 10000; ++i)
        ids.push_back(std::to_string(1001 + i * 7 % 100));

    double greatTime = 0;
    double smallTime = 0;
    for (auto _ : state)
    {
        greatTime += copyAndRead(great.asMap(), ids);
        smallTime += copyAndRead(small.asMap(), ids);
    }
    state.counters["ratio"] = greatTime / smallTime;
    state.counters["ns"] = greatTime / double(state.iterations()) / double(ids.size()) * 1e9;
}
BENCHMARK(CopyAndRead);
}
