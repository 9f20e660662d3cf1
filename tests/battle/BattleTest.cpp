/*
 * Plays the rules of a battle without any scene, on small setups and tables from SampleBattle.h. A
 * Battle reports what happens through its show functions and gives the player the word in
 * playerTurn; subclasses override these to take notes, to step in at one moment or to hold the
 * battle up. Unless one of them holds it, start() returns with the battle decided. Fighters go by
 * their posts: 20 plus the position for the player's side, 30 plus the position for the enemies.
 */
#include "SampleBattle.h"

#include <gtest/gtest.h>

using sample::fighter;
using sample::Tables;

namespace
{
// Keeps what it is handed, and waits to be told that it has been shown.
struct SeenBattle : Battle
{
    explicit SeenBattle(BattleSetup data)
    {
        // The whole battle is played in here. The members below are ready by then, and the
        // overrides take effect, since they are SeenBattle's own.
        setUp(std::move(data));
        start();
    }
    void showAction(Fighter& fighter) override
    {
        acted.push_back(fighter.post);
        Battle::showAction(fighter);
    }
    // Negative, so that a round can't be taken for a post between 21 and 36.
    void showRound() override { acted.push_back(-roundNumber); }
    void showWaveWon() override
    {
        // Without the base version the battle stays at the victory until a test calls battleEnd
        // itself.
        if (waits)
            ++wavesWon;
        else
            Battle::showWaveWon();
    }
    void showEnd() override { ++ends; }

    // Static, because the constructor already plays: a member of the object could not be set in
    // time.
    static inline bool waits = false;
    std::vector<int> acted; // and the rounds, below 0
    int wavesWon = 0;
    int ends = 0;
};

class Battles : public testing::Test
{
protected:
    // The switch outlives a test and would hold up the battles of the next one.
    ~Battles() override { SeenBattle::waits = false; }
};

FighterData strong(int position)
{
    FighterData data = fighter(position);
    data.ap = 5000;
    return data;
}

// Folds the result into one number; unsigned arithmetic may wrap around. Posts without a fighter
// are left out, and the order is fixed, so equal battles give equal numbers.
uint32_t mix(const Battle& battle)
{
    uint32_t mixed = battle.outcome;
    for (const int number : {battle.roundNumber, battle.waveIndex, battle.damageTotal, battle.petLossCount})
        mixed = mixed * 31 + uint32_t(number);
    for (const int side : {20, 30})
        for (int position = 1; position <= 6; ++position)
            if (const Fighter* fighter = battle.getPetByTag(side + position))
                mixed = mixed * 31 + uint32_t(fighter->getPetCurrHp());
    return mixed;
}
}

TEST_F(Battles, TheQuickerSideBeginsAndKeepsIt)
{
    // At 50 to 50 the player's side begins, at 49 to 50 the enemy. Within a side the position
    // decides, not the order of the list: 5 is listed first, yet 21 acts before 25.
    for (const auto& [pet, monster, expected] :
         {std::tuple{50, 50, std::vector{-1, 21, 25, 31}}, std::tuple{49, 50, std::vector{-1, 31, 21, 25}}})
    {
        BattleSetup setup = sample::setup();
        setup.pets = {fighter(5), fighter(1)};
        setup.petFirstValue = pet;
        setup.waves[0].monsters[0].firstValue = monster;
        setup.roundLimit = 1;
        const SeenBattle battle(setup);
        EXPECT_EQ(battle.acted, expected);
        EXPECT_EQ(battle.outcome, Battle::LOST) << "after its last round";
        EXPECT_EQ(battle.ends, 1);
    }
}

TEST_F(Battles, NoBattleIsTooLongForTheStack)
{
    BattleSetup setup = sample::setup();
    // Without ap nobody falls, so all 20,000 rounds are played. If one round called the next, the
    // stack would grow with their number.
    setup.pets[0].ap = setup.waves[0].monsters[0].ap = 0;
    setup.roundLimit = 20'000;
    EXPECT_EQ(SeenBattle(setup).roundNumber, setup.roundLimit);
}

TEST_F(Battles, TheLastSlotOfTheLastRoundMayWin)
{
    BattleSetup setup = sample::setup();
    setup.pets = {strong(6)};
    // The enemy is quicker, so slot 6 really is the last of the only round; the victory has to be
    // noticed before the limit makes it a defeat.
    setup.waves[0].monsters[0].firstValue = 1;
    setup.roundLimit = 1;
    EXPECT_EQ(SeenBattle(setup).outcome, Battle::WON);
}

TEST_F(Battles, BothSidesDownIsLost)
{
    Tables tables;
    // One action fells both sides, and the player's loss weighs more than the victory.
    tables.skill("1", {{.value = 5000, .location = WHOLE_SIDE}, {.value = 5000, .hit = ITSELF}});
    const SeenBattle battle(sample::setup(tables));
    EXPECT_EQ(battle.outcome, Battle::LOST);
    EXPECT_EQ(battle.petLossCount, 1);
}

TEST_F(Battles, WavesFollowEachOther)
{
    BattleSetup setup = sample::setup();
    setup.pets = {strong(1)};
    setup.waves = {{.monsters = {fighter(1)}}, {.monsters = {fighter(2), fighter(3)}, .usesCombo = false}};
    const SeenBattle battle(setup);
    // The rounds are counted anew in the second wave: 21 fells the only enemy of the first, then
    // 32, then 33 acts, and 21 fells it in round 2.
    EXPECT_EQ(battle.acted, (std::vector{-1, 21, -1, 21, 33, -2, 21}));
    EXPECT_EQ(battle.outcome, Battle::WON);
    EXPECT_EQ(battle.waveIndex, 2);
}

TEST_F(Battles, ABattleEndsOnce)
{
    SeenBattle::waits = true;
    BattleSetup setup = sample::setup();
    setup.pets = {strong(1)};

    SeenBattle won(setup);
    EXPECT_EQ(won.outcome, Battle::WON);
    // None of these late calls may end the battle or change its outcome; that is left to
    // battleEnd.
    won.battleExit(); // while the victory is being shown
    won.petActionEnd();
    won.comboSkillEnd();
    won.roundStart();
    EXPECT_EQ(won.ends, 0);
    won.battleEnd();
    won.battleEnd();
    EXPECT_EQ(won.ends, 1);
    EXPECT_EQ(won.outcome, Battle::WON);

    setup.waves.push_back(setup.waves[0]);
    SeenBattle left(setup);
    left.battleExit(); // between two waves
    left.battleEnd();
    EXPECT_EQ(left.ends, 1);
    EXPECT_EQ(left.outcome, Battle::LEFT);
    EXPECT_EQ(left.waveIndex, 1);
}

// In the round in which the player skips, too.
TEST_F(Battles, WhoSkipsWastesNoSkill)
{
    Tables tables;
    tables.skill("2", {{.value = 500}});
    BattleSetup setup = sample::setup(tables);
    setup.pets[0].skillRatio = 10000; // is charged at once
    setup.roundLimit = 1;
    struct : Battle
    {
        void playerTurn() override
        {
            // The player skips just when the turn has been opened, with the skill charged but not
            // ordered. The 600 below contain its 500.
            setSkip();
            Battle::playerTurn();
        }
    } battle;
    battle.setUp(setup);
    battle.start();
    EXPECT_EQ(battle.damageTotal, 600);
}

// Two living fighters of the element, one of another: factors by kind of battle, in the park by element too.
TEST_F(Battles, AComboPoolsItsFighters)
{
    // Worked out for the campaign: (1000 + 800) * 0.1 = 180 from the total hp and 120 + 90 = 210
    // from the ap are 390 together, and element_parameter doubles this to 780. The park multiplies
    // it by 1.5 if element 2 is listed, which gives 1170, and by 0.5 if not, which gives 390.
    // Fighter 3 has another element and adds nothing.
    const auto amountIn = [](BattleType type, std::vector<int> listed) {
        Tables tables;
        tables.skill("7", {{.category = FIXED_DAMAGE, .ratio = 0}, {}});
        tables.comboSkills["11"] = "7"; // element 2, two fighters at the start
        const auto factors = [](float factor) { return Tables::everywhere(ValueVector{factor, 0.0}); };
        tables.comboFactors["2"] = ValueMap{{"hp_parameter", factors(0.1f)}, {"ap_parameter", factors(1)}};
        tables.comboFactors["3"] = ValueMap{{"element_parameter", factors(2)}};
        BattleSetup setup = sample::setup(tables, type);
        setup.pets = {fighter(1, {2}), fighter(2, {1, 2}), fighter(3, {3})};
        setup.pets[1].totalHp = 800;
        setup.pets[0].ap = 120;
        setup.pets[1].ap = 90;
        setup.waves[0].monsters[0].totalHp = setup.waves[0].monsters[0].hp = 100'000;
        if (type == BATTLE_PARK)
            setup.parkCombos = {.elements = listed, .listed = 1.5f, .others = 0.5f};

        struct : Battle
        {
            void playerTurn() override { fireComboSkill(2, 3, true); }
            void showCombo(const Combo& combo) override
            {
                fireComboSkill(2, 3, true); // too late: the turn has had its combo
                // The blow is negative as it takes hp. It is that of the second part alone; the
                // first adds the 1 to the total.
                amount = -getPetByTag(31)->blow.amount;
                EXPECT_EQ(combo.skill->id, "7");
                EXPECT_EQ(damageTotal, amount + 1) << "fixed damage takes 1 at least";
            }
            int amount = 0;
        } battle;
        battle.setUp(setup);
        battle.start();
        return battle.amount;
    };
    EXPECT_EQ(amountIn(BATTLE_CAMPAIGN, {}), 780);
    EXPECT_EQ(amountIn(BATTLE_PARK, {2}), 1170);
    EXPECT_EQ(amountIn(BATTLE_PARK, {1, 3}), 390);
}

// Whatever chance brings together, a battle ends, and the same seed brings the same battle.
TEST_F(Battles, RandomBattlesEnd)
{
    constexpr uint32_t ALL_ENDS = 3505790408; // another number: some rule has changed
    uint32_t ends = 0;
    // A fixed seed, so the same 300 battles are drawn in every run. A draw added, removed or moved
    // shifts those after it, and ALL_ENDS with them.
    Dice chance(1);
    for (int times = 0; times < 300; ++times)
    {
        Tables tables;
        for (int id = 1; id <= 30; ++id)
            tables.skill(std::to_string(id), {{.category = chance.roll(31, 61),
                                               .ratio = float(chance.roll(0, 30)) / 10,
                                               .value = chance.roll(-50, 500),
                                               .hit = chance.roll(0, 4),
                                               .location = chance.roll(0, 12),
                                               .target = chance.roll(0, 12),
                                               .probability = chance.roll(0, 150),
                                               .round = chance.roll(-1, 4),
                                               .type = chance.roll(0, 2)},
                                              {.hit = chance.roll(1, 3), .location = chance.roll(1, 11)}});
        for (int id = 1; id <= 20; ++id)
            tables.conditions[std::to_string(id)] =
                ValueMap{{"type", chance.roll(0, 3)},
                         {"time", chance.roll(0, 2)},
                         {"value_round", chance.roll(0, 1) ? ValueVector{} : ValueVector{chance.roll(1, 5), 2}},
                         {"value", ValueVector{chance.roll(0, 28)}},
                         {"value_num", ValueVector{chance.roll(-2, 30)}},
                         {"trigger_target", chance.roll(0, 4)},
                         {"trigger_type", chance.roll(0, 11)},
                         {"type_num", 0.5},
                         {"choose_target", chance.roll(0, 4)},
                         {"choose_type", ValueVector{chance.roll(0, 38), 0.5}}};
        for (int combo = 4; combo <= 45; ++combo)
            tables.comboSkills[std::to_string(combo)] = chance.roll(1, 35);

        const auto team = [&](int most) {
            std::vector<FighterData> team;
            // Up to nine for six positions, with 0 and 7 among those drawn: a team may be empty,
            // crowd one position or have fighters without a proper place.
            for (int i = chance.roll(0, most); i > 0; --i)
            {
                FighterData data = fighter(chance.roll(0, 7), {chance.roll(0, 8), chance.roll(1, 7)});
                data.hp = chance.roll(0, 2000);
                data.skillRatio = 5000;
                data.skillLv = chance.roll(0, 10);
                data.normalSkill = std::to_string(chance.roll(1, 31));
                data.skill = std::to_string(chance.roll(1, 31));
                data.conditions = {std::to_string(chance.roll(1, 21)), std::to_string(chance.roll(1, 21))};
                data.passives = {std::to_string(chance.roll(1, 31)) + "00"};
                team.push_back(std::move(data));
            }
            return team;
        };
        BattleSetup setup{.book = std::make_shared<SkillBook>(BattleType(chance.roll(1, 5)), tables),
                          .seed = uint32_t(times),
                          .roundLimit = chance.roll(0, 30),
                          .pets = team(9),
                          .waves = {{team(9)}, {team(9)}}};
        Battle seen, skipped;
        seen.setUp(setup);
        seen.isAuto = true;
        seen.start();
        skipped.setUp(setup);
        // Skipped from the start, while the other is played on auto; both have to come to the same
        // end.
        skipped.isSkip = true;
        skipped.start();
        EXPECT_NE(seen.outcome, Battle::OPEN);
        EXPECT_EQ(mix(seen), mix(skipped)) << times;
        ends = ends * 31 + mix(seen);
    }
    EXPECT_EQ(ends, ALL_ENDS);
}

TEST_F(Battles, WithNothingAtAll)
{
    Battle battle;
    // Neither pets nor enemies: a side without pets has lost, even if there is nobody to beat.
    battle.setUp({});
    battle.start();
    EXPECT_EQ(battle.outcome, Battle::LOST);

    BattleSetup setup = sample::setup();
    setup.waves[0].monsters.clear();
    EXPECT_EQ(SeenBattle(setup).outcome, Battle::WON) << "there is nobody to beat";
}
