/*
 * Checks how a BattleOrder, the tables and the player's own data become a BattleSetup, from which
 * the rules can play, and a BattleLook with title and ground. The fixture fills user with one pet
 * in the team and one at home, enemy() puts a row of its own into the monster table, and
 * setUpBattle reads from user, so this has to be filled before the call. Later tests send the real
 * tables through the same functions to find rows that don't fit together.
 */
#include "battle/BattleSetups.h"
#include "Stage.h"
#include "battle/rules/Battle.h"
#include "net/JSONTools.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace
{
constexpr const char* PET = "1000002";

class Setups : public testing::Test
{
protected:
    Setups()
    {
        stage.givePet(PET, 10);
        stage.givePet("1000004", 10); // stays at home
        const ValueMap team{{PET, 4}, {"1000004", 0}};
        for (const char* formation : {"1", "2", "3", "4"})
            user->setUserEmbattleMapByKey(formation, team);
        // The odd values show how numbers are turned into whole ones: 2500.9 has to become 2500,
        // not 2501.
        const ValueMap strength{{"petHp", 999},
                                {"petAp", 1000},
                                {"petDef", 100},
                                {"petPvpHp", 200},
                                {"petCrit", 0.5},
                                {"petFirstValue", 30},
                                {"petSkillLv", 3},
                                {"petPvpSkillCDRatio", 2500.9},
                                {"petPveSkillCDRatio", 1200.5}};
        ValueMap pets = user->getUserPetsMap();
        for (const auto& [key, value] : strength)
            pets[PET][key] = value;
        user->setUserPetsMap(pets);
    }

    // The first of the enemies, made of one row of a small table.
    FighterData enemy(BattleOrder order)
    {
        user->baseMonsterMap = {{"7", ROW}};
        const BattleSetup setup = setUpBattle(order);
        EXPECT_FALSE(setup.waves.empty() || setup.waves[0].monsters.empty());
        return setup.waves[0].monsters.at(0);
    }

    // Easy numbers to multiply: a factor of 1.5 makes 150 of the hp and 45 of the ap.
    const ValueMap ROW{{"hp", 100},    {"ap", 30},          {"crit_lv", 0.2}, {"element_type", ValueVector{3, 7}},
                       {"is_boss", 1}, {"body_id", "wolf"}, {"scale", 1.25},  {"passive_skill", ValueVector{5000401}}};
    Stage stage;
};

ValueMap raidRow()
{
    return {{"monster", "2740001"}, {"name", "gh_fuben_1"}, {"background", "battle_5"}};
}
}

TEST_F(Setups, EachKindAddsToThePlayersPetsWhatIsItsOwn)
{
    // These belong to the trial and must not show in the other three cases.
    user->setTrialPetHp(PET, 0.5f);
    user->setTrialBuff(2, 0.1f, 0);
    user->setTrialBuff(5, 0.25f, 0);
    // The arena adds the 200 of petPvpHp to 999 and takes the pvp ratio, 2500.9 cut to 2500. The
    // raid's ratio of 0.25 comes on top of hp and ap: 999 * 1.25 = 1248.75 is cut to 1248, and
    // 1000 becomes 1250. The trial starts with half the hp, 499.5 cut to 499, under a full total,
    // and its buffs make 1100 of the ap and 0.75 of the crit.
    const struct
    {
        BattleOrder order;
        int hp, totalHp, ap, skillRatio;
        float crit;
    } cases[] = {
        {{.type = BATTLE_CAMPAIGN, .levelId = "1900101"}, 999, 999, 1000, 1200, 0.5f},
        {{.type = BATTLE_ARENA}, 1199, 1199, 1000, 2500, 0.5f},
        {{.type = BATTLE_GUILD_RAID, .subject = {{"ratio", 0.25}, {"json", raidRow()}}}, 1248, 1248, 1250, 1200, 0.5f},
        {{.type = BATTLE_TRIAL}, 499, 999, 1100, 1200, 0.75f},
    };
    for (const auto& [order, hp, totalHp, ap, skillRatio, crit] : cases)
    {
        SCOPED_TRACE(order.type);
        const std::vector<FighterData> pets = setUpBattle(order).pets;
        // Only the pet with a position above 0 fights. The assertion stops here, before pets[0] is
        // read from an empty list.
        ASSERT_EQ(pets.size(), 1u);
        EXPECT_EQ(pets[0].position, 4);
        EXPECT_EQ(pets[0].hp, hp);
        EXPECT_EQ(pets[0].totalHp, totalHp);
        EXPECT_EQ(pets[0].ap, ap);
        EXPECT_EQ(pets[0].skillRatio, skillRatio);
        EXPECT_FLOAT_EQ(pets[0].crit, crit);
    }
}

TEST_F(Setups, MonstersGrowWithTheKindOfBattle)
{
    const ValueMap team{{"type", 1}, {"ratio", 1.5}, {"embattle", ValueMap{{"2720001", ValueMap{{"pos", 2}}}}}};
    // The place in trialLevelEmbattle gives the position: "0" leaves the first one empty, and 7 in
    // the second stands at position 2.
    const FighterData plain = enemy(
        {.type = BATTLE_TRIAL, .subject = {{"trialLevelRatio", 1.5}, {"trialLevelEmbattle", ValueVector{"0", 7}}}});
    EXPECT_EQ(plain.position, 2);
    EXPECT_EQ(plain.hp, 150);
    EXPECT_EQ(plain.ap, 45);
    EXPECT_EQ(plain.elements, (std::vector{3, 7}));
    EXPECT_TRUE(plain.isBoss);
    EXPECT_FLOAT_EQ(plain.scale, 1.25f);
    EXPECT_EQ(plain.passives, std::vector<std::string>{"5000401"});

    // What is left of a boss is told by the order, not by the table: 77 of 990.
    const FighterData boss = enemy({.type = BATTLE_WORLD_BOSS,
                                    .subject = {{"first", ValueVector{"2730001"}}, {"monster_times", 1}},
                                    .bossHp = 77,
                                    .bossFullHp = 990});
    EXPECT_EQ(boss.hp, 77);
    EXPECT_EQ(boss.totalHp, 990);

    const FighterData raid = enemy({.type = BATTLE_GUILD_RAID, .subject = {{"bossHp", 55}, {"json", raidRow()}}});
    EXPECT_EQ(raid.position, 2);
    EXPECT_EQ(raid.hp, 55);
    EXPECT_GT(raid.totalHp, 1000);

    const FighterData guardian = enemy({.type = BATTLE_RIVAL, .subject = team});
    const FighterData endless =
        enemy({.type = BATTLE_ENDLESS,
               .subject = {{"monster_id", ValueVector{"2720001"}}, {"attribute1", 2.0}, {"attribute2", 1.5}}});
    // Both are the same monster, whose hp needn't be known: 1.5 times it, taken 4 times, equals 2
    // times it, taken 3 times. attribute2 multiplies the crit by 1.5 in the endless battle, while
    // the rival's ratio leaves it alone.
    EXPECT_EQ(guardian.hp * 4, endless.hp * 3);
    EXPECT_FLOAT_EQ(guardian.crit * 1.5f, endless.crit);
}

// The harder chapters multiply what a monster can do; a row without a factor stays as it is.
TEST_F(Setups, ChaptersAreHarderFromTheirNumberOn)
{
    // 1810000 is the first chapter in which the factor counts: 100 * 1.6 = 160. One number below
    // it the same row keeps 100.
    const struct
    {
        int chapter;
        Value factor;
        int hp;
    } cases[] = {{1809999, 1.6, 100}, {1810000, 1.6, 160}, {1810000, {}, 100}};
    for (const auto& [chapter, factor, hp] : cases)
    {
        ValueMap row = ROW;
        row["advanced_difficult"] = factor;
        user->baseMonsterMap = {{"7", row}};
        user->baseLevelMap = {
            {"1", ValueMap{{"campaign", chapter}, {"monster_times", 1}, {"first", ValueVector{"7"}}}}};
        EXPECT_EQ(setUpBattle({.levelId = "1"}).waves.at(0).monsters.at(0).hp, hp);
    }
}

TEST_F(Setups, WavesRoundsAndFirstStrikeComeFromTheRightPlace)
{
    const BattleSetup level = setUpBattle({.levelId = "1900105"});
    EXPECT_EQ(level.waves.size(), 3u);
    EXPECT_EQ(level.roundLimit, 20);
    EXPECT_EQ(level.petFirstValue, user->getPetTotalFirstValue()) << "also those who stay at home";

    const ValueMap team{{"firstValue", 70}, {"petComboLvVec", ValueVector{0, 5}}};
    const BattleSetup arena = setUpBattle({.type = BATTLE_ARENA, .subject = team});
    EXPECT_EQ(arena.monsterFirstValue, 70);
    EXPECT_EQ(arena.monsterComboLevels[1], 5);
    // In the league the player's first value is 0, whatever the pets would add up to.
    EXPECT_FALSE(setUpBattle({.type = BATTLE_LEAGUE, .subject = team}).petFirstValue);
    EXPECT_EQ(setUpBattle({.type = BATTLE_GUILD_RAID, .subject = {{"json", raidRow()}}}).roundLimit, 5);
}

// What a screen or the server may leave out: there is still a battle, if only one without fighters.
TEST_F(Setups, MissingDataGivesAnEmptySide)
{
    // Goes through the kinds by number, so a new one between these two is tested as well.
    for (int type = BATTLE_CAMPAIGN; type <= BATTLE_LEAGUE; ++type)
    {
        const BattleOrder nothing{.type = BattleType(type), .levelId = "no such level"};
        for (const Wave& wave : setUpBattle(nothing).waves)
            EXPECT_LE(wave.monsters.size(), 1u);
        // The look isn't compared; it only has to come back without an exception.
        lookOf(nothing);
    }
}

TEST_F(Setups, EveryComboInTheTablesReachesSomebodyAndGrows)
{
    Battle battle;
    battle.setUp(setUpBattle({.levelId = "1900101"}));
    // Both sides have to stand in their places, or the search for targets would find nobody. The
    // battle itself is never started.
    battle.initBattlePetInfo(true);
    battle.initBattlePetInfo(false);
    for (int element = 1; element <= 7; ++element)
        for (int fighters = 1; fighters <= 6; ++fighters)
        {
            const Skill& combo = battle.book().comboSkill(element, fighters);
            for (const SubSkill* part : combo.parts)
                EXPECT_FALSE(battle.getComboSkillTarget(true, *part).empty()) << part->id;
            const auto grows = [](const SubSkill* part) { return part->category != HEALING && part->ratioUp > 0; };
            EXPECT_TRUE(std::ranges::any_of(combo.parts, grows))
                << "What it heals doesn't rise by itself: " << combo.id;
        }
}

// Of the sample game's own battles.
TEST_F(Setups, EveryBattleInTheTablesHasItsEnemiesAndAName)
{
    const auto rows = [](const char* table) {
        return JSONTools::getInstance()->readJsonFromFile(formatText("%s.json", table));
    };
    std::vector<BattleOrder> orders;
    for (const auto& [id, level] : user->getBaseLevelMap())
        orders.push_back({.levelId = id});
    for (const auto& [id, challenge] : rows("ChallengeBattle"))
        orders.push_back(
            {.type = BATTLE_CHALLENGE, .level = rows("ResourcesBattle")[challenge["battle_ID"].asString()].asMap()});
    for (const auto& [id, robot] : rows("TrialRobots"))
        orders.push_back({.type = BATTLE_TRIAL,
                          .subject = {{"trialLevelEmbattle", robot["vestari_location"]}, {"trialLevelRatio", 1}}});
    for (const auto& [id, park] : rows("VestariParkMatching"))
        orders.push_back({.type = BATTLE_PARK, .subject = park.asMap()});
    // The hp of a boss comes from the order, so at least 1 is needed to pass the check for hp
    // below.
    for (const auto& [id, boss] : rows("Worldboss"))
        orders.push_back({.type = BATTLE_WORLD_BOSS,
                          .subject = rows("ResourcesBattle")[boss["battleID"].asString()].asMap(),
                          .bossHp = 1});
    for (const auto& [id, raid] : rows("GuildBattleData"))
        orders.push_back({.type = BATTLE_GUILD_RAID, .subject = {{"json", raid}, {"bossHp", raid["monter_hp"]}}});
    for (const auto& [id, stage] : rows("InfiniteBattle"))
        orders.push_back({.type = BATTLE_ENDLESS, .subject = stage.asMap()});

    for (BattleOrder& order : orders)
    {
        if (order.type == BATTLE_PARK)
            order.subject["hard"] = 1; // chosen by the number of visits
        const BattleLook look = lookOf(order);
        EXPECT_FALSE(look.ground.empty());
        // An underscore is the mark of a text key such as gh_fuben_1, so one left in the title
        // means that no text was found for the key.
        EXPECT_EQ(look.title.find('_'), std::string::npos) << look.title << " has no text";
        for (const Wave& wave : setUpBattle(order).waves)
        {
            EXPECT_FALSE(wave.monsters.empty()) << look.title;
            for (const FighterData& monster : wave.monsters)
                EXPECT_TRUE(monster.hp > 0 && !monster.body.empty()) << look.title << " " << monster.id;
        }
    }
}
