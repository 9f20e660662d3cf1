/*
 * Checks how the game reads its tables from JSON files, one with each call of initBaseTable(),
 * until a last call finds none left and ends the loading. A table that can't be read is logged and
 * passed over, but the whole then does not count as complete. Some values are taken out or added
 * while reading, and clearBaseData() makes the loading start from the beginning.
 */
#include "Paths.h"
#include "SceneStage.h"
#include "TestFiles.h"
#include "player/GameUser.h"

#include <gtest/gtest.h>

namespace
{
// The stage's own copy of the sample tables, so that a test can spoil it.
class TableStage : public SceneStage
{
public:
    // The search path is pointed at the copy, so files written by put() are the ones that the game
    // reads.
    TableStage()
    {
        std::filesystem::copy(TABLES, folder());
        Files::setSearchPaths({folder()});
    }
    void put(const std::string& table, const std::string& json) { putFile(folder() + table + ".json", json); }
};

// Counts the calls up to and including the one that ends the loading. The limit of 100 lets a test
// fail with a wrong count instead of running forever.
int load(GameUser& player)
{
    int calls = 0;
    while (player.tablesLoading && calls < 100)
    {
        player.initBaseTable();
        ++calls;
    }
    return calls;
}
}

TEST(GameTables, ReadsOneTableACall)
{
    const TableStage stage;
    const Ref<GameUser> player = make<GameUser>();
    // One call fills the first table and leaves the next empty. It also explains why the load
    // below needs one call less than a load from the start.
    player->initBaseTable();
    EXPECT_FALSE(player->getBaseTrainerImageMap().empty());
    EXPECT_TRUE(player->getBaseTrainerExpMap().empty());
    EXPECT_FALSE(player->tablesComplete());

    EXPECT_EQ(load(*player), 38); // 37 tables, and the call that finds none left
    EXPECT_FALSE(player->getBaseShenQiDataMap().empty());
    EXPECT_TRUE(player->tablesComplete());
}

TEST(GameTables, GoesOnPastABrokenTableButIsNotComplete)
{
    TableStage stage;
    // The text breaks off in the middle of a row, so it is not valid JSON.
    stage.put("Item", R"({"1": {"name": )");
    stage.put("Gradefund", "{}"); // empty, as a game without that fund has it
    const Ref<GameUser> player = make<GameUser>();

    // As many calls as for intact files: the broken table uses up its turn and is not tried again.
    EXPECT_EQ(load(*player), 39);
    EXPECT_FALSE(player->tablesComplete());
    EXPECT_TRUE(Log::has("table Item can't be read"));
    // An empty table is valid and gives no complaint, unlike one that can't be read.
    EXPECT_FALSE(Log::has("table Gradefund"));
    EXPECT_TRUE(player->getBaseItemMap().empty());
    // A table read later is filled, so the loading did not stop at the broken one.
    EXPECT_FALSE(player->getBaseShenQiDataMap().empty());
}

TEST(GameTables, TakesOutWhatTheGameAsksForOften)
{
    TableStage stage;
    stage.put("VestariSkill", R"({"1": {"skill_tpye": 3}, "2": {"skill_tpye": 4}, "3": {"skill_tpye": 45},
                                  "4": {"skill_tpye": 46}, "5": {}})");
    stage.put("VestariData", R"({"7": {"hp": 1}, "8": {"hp": 2}})");
    stage.put("SystemData", R"({"universal_chip": 1137001, "vip_lv_limit": 12})");
    const Ref<GameUser> player = make<GameUser>();
    load(*player);

    // Maps the skill type to the row's key. Types 4 and 45 are taken, while 3, 46 and a row
    // without a type are left out, which tests the range just inside and just outside both ends.
    EXPECT_EQ(player->getBaseComboSkillMap(), (ValueMap{{"4", "2"}, {"45", "3"}}));
    // Each row is given its own key as petID, so that it can be passed on without the key.
    EXPECT_EQ(player->getBasePetDataMap(),
              (ValueMap{{"7", ValueMap{{"hp", 1}, {"petID", "7"}}}, {"8", ValueMap{{"hp", 2}, {"petID", "8"}}}}));
    EXPECT_EQ(player->universalChipID, 1137001);
    EXPECT_EQ(player->vipLimitFromSystem, 12);
}

TEST(GameTables, BeginAnewWhenTheirFilesAreReplaced)
{
    TableStage stage;
    // Broken on purpose, so that the first load ends incomplete and the second has a failure to
    // overcome.
    stage.put("TrainerImage", "{");
    const Ref<GameUser> player = make<GameUser>();
    load(*player);
    player->setUserPetsMap({{"7", ValueMap{{"petLv", 5}}}});
    player->setUserEmbattleMapByKey("1", {{"7", 1}});
    player->gold = 100;

    // Empties the player's own data along with the tables: pets, formations and gold are gone,
    // while the talent list is back at eight entries.
    player->clearBaseData();
    EXPECT_TRUE(player->getUserPetsMap().empty());
    EXPECT_TRUE(player->getUserEmbattleMapByKey("1").empty());
    EXPECT_EQ(player->gold, 0);
    EXPECT_EQ(player->getUserComboTalentVec().size(), 8);

    stage.put("TrainerImage", R"({"9": {}})");
    load(*player);
    // The earlier failure does not linger: with the file repaired, the second load counts as
    // complete.
    EXPECT_TRUE(player->tablesComplete());
    EXPECT_EQ(player->getBaseTrainerImageMap(), (ValueMap{{"9", ValueMap()}}));
}
