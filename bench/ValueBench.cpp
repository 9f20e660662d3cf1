// What a getter of the game costs: a copy of a whole table, and one field read from it. The size of the table must not
// matter.
#include "Compare.h"
#include "engine/base/Value.h"

namespace
{
constexpr int GREAT = 10'000;
constexpr int SMALL = 100;
constexpr int FIELDS = 30;
constexpr int READS = 10'000;
constexpr double LIMIT = 1.3;

ValueMap table(int rows)
{
    ValueMap table;
    for (int row = 0; row < rows; ++row)
        for (int field = 0; field < FIELDS; ++field)
            table[std::to_string(1001 + row)]["column_" + std::to_string(field)] = row * field;
    return table;
}

// The same few rows are read from both.
void copyAndRead(const ValueMap& table)
{
    static const std::vector<std::string> ids = [] {
        std::vector<std::string> ids;
        for (int i = 0; i < SMALL; ++i)
            ids.push_back(std::to_string(1001 + i * 7 % SMALL));
        return ids;
    }();
    for (int i = 0; i < READS; ++i)
    {
        ValueMap rows = table;
        benchmark::DoNotOptimize(rows[ids[i % SMALL]]["column_7"].asInt());
    }
}

void CopyAndReadTable(benchmark::State& state)
{
    const ValueMap great = table(GREAT), small = table(SMALL);
    compare(
        state, [&] { copyAndRead(great); }, [&] { copyAndRead(small); }, LIMIT);
}
BENCHMARK(CopyAndReadTable)->UseManualTime()->Iterations(500)->Unit(benchmark::kMicrosecond);
}
