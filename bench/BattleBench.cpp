// Whole battles, six against six, against the least that they could cost: a bare loop that draws as many random numbers
// and works out as much damage.
#include "Compare.h"
#include "battle/BattleSetups.h"
#include "battle/FighterRecords.h"
#include "battle/rules/Battle.h"
#include "engine/system/Files.h"
#include "player/GameUser.h"
#include "tests/Paths.h"

#include <string_view>

namespace
{
// The bare side has to repeat the battles of the same seeds, so the seeds simply run from 0 to 99.
constexpr int BATTLES = 100; // at once
constexpr double LIMIT = 30; // some compilers make the bare loop twice as fast

// The same six monsters on both sides.
BattleSetup sixAgainstSix()
{
    const BattleOrder order{.levelId = (*user->getBaseLevelMap().begin()).first};
    const FighterRecords records(order);
    BattleSetup setup = setUpBattle(order);
    setup.pets.clear();
    // The size before each push gives the place, so the first six rows of the monster table stand
    // at places 1 to 6.
    for (const auto& [id, row] : user->getBaseMonsterMap())
        if (setup.pets.size() < 6)
            setup.pets.push_back(records.monster(id, int(setup.pets.size()) + 1));
    setup.waves = {{.monsters = setup.pets}};
    return setup;
}

// What has to be done in one battle.
struct Work
{
    int draws = 0;
    int hits = 0;
};

// Counts hits by listening to the battle's notes, since a note about damage carries 伤害 in its
// format. The arguments are not looked at, and a format adds 1 however often the word stands in
// it.
struct CountedBattle : Battle
{
    void note(const char* format, ...) override
    {
        hits += std::string_view(format).find("伤害") != std::string_view::npos;
    }
    int hits = 0;
};

// The setup comes by value: the battle moves this copy away, and the caller's own serves for the
// next seed.
void play(Battle& battle, BattleSetup setup, uint32_t seed)
{
    setup.seed = seed;
    battle.setUp(std::move(setup));
    battle.start();
}

// Plays one battle, then rolls a fresh dice of the same seed until it equals the one that the
// battle left behind. The number of rolls is the number of draws. This ends only if roll(0, 1)
// takes the dice through the same states as the battle's own rolls.
Work workOf(const BattleSetup& setup, uint32_t seed)
{
    CountedBattle battle;
    play(battle, setup, seed);
    Work work{.hits = battle.hits};
    for (Dice dice(seed); dice != battle.dice; dice.roll(0, 1))
        ++work.draws;
    return work;
}

int playBare(const Work& work, uint32_t seed)
{
    Dice dice(seed);
    int rolls = 0, total = 0;
    for (int i = 0; i < work.draws; ++i)
        rolls += dice.roll(1, 9999);
    for (int i = 0; i < work.hits; ++i)
    {
        // With rolls at 5000 and i at 0 this is 7520 * 1.1, about 8272, well over the floor of
        // 500. As 0 % 9 is 0, the next line makes it half as much again, about 12408.
        const float damage = (float(rolls - i) * 1.5f + 20) * (0.2f + 1 - 0.1f);
        total += int(std::max(damage, float(rolls) * 0.1f) * (i % 9 ? 1 : 1.5f));
    }
    return total;
}

void SixAgainstSix(benchmark::State& state)
{
    Files::setSearchPaths({TABLES});
    user = new GameUser;
    // The setup reads the user's tables, so they must be loaded to the end first.
    while (user->tablesLoading)
        user->initBaseTable();

    const BattleSetup setup = sixAgainstSix();
    std::vector<Work> works;
    for (uint32_t seed = 0; seed < BATTLES; ++seed)
        works.push_back(workOf(setup, seed));
    const auto battles = [&] {
        for (uint32_t seed = 0; seed < BATTLES; ++seed)
        {
            Battle battle;
            play(battle, setup, seed);
            benchmark::DoNotOptimize(battle.damageTotal);
        }
    };
    const auto bare = [&] {
        for (uint32_t seed = 0; seed < BATTLES; ++seed)
            benchmark::DoNotOptimize(playBare(works[seed], seed));
    };
    compare(state, battles, bare, LIMIT);
    state.counters["battles"] = benchmark::Counter(double(state.iterations()) * BATTLES, benchmark::Counter::kIsRate);
    user = nullptr;
}
BENCHMARK(SixAgainstSix)->UseManualTime()->Iterations(100)->Unit(benchmark::kMillisecond);
}
