/*
 * Loads the real tables the way the game does and checks that they fit each other, the texts and
 * the rules of growth. SetUp fills one GameUser, and the tests read its maps. References between
 * tables are described as data and followed by collect and lost, while places gathers where each
 * item can be had and from which level on. The last test needs no such fixture and lets the game
 * itself work out the strength of each pet.
 */
#include "Paths.h"
#include "Stage.h"
#include "draws/DrawOffer.h"
#include "engine/base/Json.h"
#include "net/JSONTools.h"
#include "player/Feature.h"
#include "player/GameUser.h"
#include "player/GrowthRules.h"
#include "player/PetPower.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

namespace
{
// Makes a table whose keys are the given numbers, so that a fixed set of choices can stand where
// the rows of a real table are expected. Only the keys are looked up, the 1 means nothing.
ValueMap numbered(std::initializer_list<int> numbers)
{
    ValueMap rows;
    for (const int number : numbers)
        rows[std::to_string(number)] = 1;
    return rows;
}

// How a field names rows of other tables.
enum Kind
{
    ID,    // one id, or a list of ids
    PAIRS, // a list of lists, the id first in each
    FLAT,  // id, count, id, count, ...
    LISTS, // a list of flat lists
};

// The table is a pointer to a member, so a reference can name it without a player; lost applies it
// to one.
struct Reference
{
    ValueMap GameUser::*table;
    std::vector<const char*> fields;
    Kind kind;
    ValueMap rows; // where the id is to be found
};

// Adds the ids in a field to the list as text, since that is how tables are keyed. FLAT takes
// every second entry: 1000001, 5, 1000002, 3 gives 1000001 and 1000002. LISTS calls this again for
// each inner list.
void collect(const Value& value, Kind kind, std::vector<std::string>& ids)
{
    const ValueVector list = value.asVector();
    // A single id isn't wrapped in a list, so it is taken as it stands.
    if (kind == ID && value.type() != Value::Type::VECTOR)
        ids.push_back(value.asString());
    for (int i = 0; i < list.size(); i += kind == FLAT ? 2 : 1)
        if (kind == LISTS)
            collect(list[i], FLAT, ids);
        else
            ids.push_back((kind == PAIRS ? list[i][0] : list[i]).asString());
}

// Row and field of each reference that leads nowhere. 0 and an empty text mean that there is none.
std::string lost(const GameUser& player, const Reference& reference)
{
    // Collects everything that is lost instead of stopping at the first, so one failing check
    // names all the rows to mend.
    std::string found;
    for (const auto& [key, row] : player.*reference.table)
        for (const char* field : reference.fields)
        {
            std::vector<std::string> ids;
            collect(row[field], reference.kind, ids);
            for (const std::string& id : ids)
                if (!id.empty() && id != "0" && !reference.rows.has(id))
                    found += "\n  " + key + "." + field + ": " + id;
        }
    return found;
}

class SampleTables : public testing::Test
{
protected:
    void SetUp() override
    {
        Files::setSearchPaths({TABLES});
        // The tables are loaded in portions, one with each call, until the player says that none
        // is left. If any is missing, the ASSERT keeps the test itself from running on empty maps.
        while (player->tablesLoading)
            player->initBaseTable();
        ASSERT_TRUE(player->tablesComplete());
    }

    int opensAt(const char* feature) const { return player->baseSystemOpenMap[feature]["lv"].asInt(); }

    // Level 0 means that the place is open from the start.
    struct Place
    {
        int level = 0; // from which on the player can go there
        std::set<std::string> items = {};
    };
    std::map<int, Place> places() const; // by their number in the items' "guide"

    SceneStage stage;
    Ref<GameUser> player = make<GameUser>();
};

std::map<int, SampleTables::Place> SampleTables::places() const
{
    // The numbers are those that items have in their "guide", so they can't be chosen freely.
    // After TASKS, which is 5, they go on with 9 and 10.
    enum Way
    {
        DRAWS = 1,
        SHOP,
        TRIAL_SHOP,
        ARENA_SHOP,
        TASKS,
        STAR_UP_CHEST = 9,
        VIP_GIFTS
    };
    // Draws, tasks and VIP gifts aren't listed, because they need no level: put creates them at
    // level 0 when it adds their first item.
    std::map<int, Place> places{{SHOP, {opensAt(Feature::SHOP)}},
                                {TRIAL_SHOP, {opensAt(Feature::TOWER)}},
                                {ARENA_SHOP, {opensAt(Feature::ARENA)}},
                                {STAR_UP_CHEST, {opensAt(Feature::STAR_UP_CHEST)}}};
    // Adds the ids of a column to what the place already has, so several columns can fill one
    // place and repeated items do no harm.
    const auto put = [&](int way, const Value& column) {
        std::vector<std::string> items;
        collect(column, PAIRS, items);
        places[way].items.insert(items.begin(), items.end());
    };
    for (const int pool : {GOLD_POOL, CRYSTAL_POOL, PET_POOL})
        put(DRAWS, player->baseExploreMap[std::to_string(pool)]["Preview_item"]);
    for (const char* column : {"Preview_item", "Preview_pet"})
        put(STAR_UP_CHEST, player->baseExploreMap[std::to_string(BOX_POOL)][column]);
    for (const auto& [id, task] : player->baseMissionMap)
        put(TASKS, task["reward_item"]);
    for (const auto& [level, vip] : player->baseVipMap)
        put(VIP_GIFTS, vip["vip_gift"]);
    for (const auto& [id, level] : player->baseLevelMap)
    {
        // A level is a way of its own, numbered by its id, which is far above the fixed numbers.
        places[std::stoi(id)].level = level["lv_limit"].asInt();
        put(std::stoi(id), level["rewards_show"]);
    }

    // What the shops sell isn't in the client's tables but in the world of the local server, so
    // that file is read from the sources. Its shops have other numbers than the ways: the arena's
    // is 2 there and 4 here.
    Value world;
    EXPECT_TRUE(parseJson(Files::readRaw(SOURCES + std::string("/local/server/world.json")), world));
    put(SHOP, world["shops"]["1"]);
    put(ARENA_SHOP, world["shops"]["2"]);
    put(TRIAL_SHOP, world["shops"]["3"]);
    return places;
}
}

TEST_F(SampleTables, AgreeWithEachOther)
{
    using User = GameUser;
    const GameUser& p = *player;
    // The numbers that a task may have as its goal; 17 isn't one of them. They are compared as
    // keys, like ids.
    const ValueMap taskJumps =
        numbered({1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 18, 19, 20, 21, 22, 23, 24});
    ValueMap itemJumps = numbered({1, 2, 3, 4, 5, 6, 7, 9, 10});
    // An item may lead to a level as well, so the ids of all levels are allowed beside the fixed
    // numbers.
    for (const auto& [id, level] : p.baseLevelMap)
        itemJumps[id] = 1;

    // Each line tells which fields of the first table hold ids, in what form, and the table where
    // they have to be found. A new column that names rows elsewhere is checked only once it has a
    // line here.
    const Reference references[] = {
        {&User::basePetDataMap, {"chip_id"}, ID, p.baseItemMap},
        {&User::basePetDataMap, {"equip1", "equip2", "equip3", "equip4", "treasure1", "treasure2"}, ID, p.baseEquipMap},
        {&User::basePetDataMap, {"skill_normal", "skill_special", "awake_skill"}, ID, p.basePetSkillMap},
        {&User::basePetDataMap, {"start_id", "end_id"}, ID, p.basePetEvolutionMap},
        {&User::basePetDataMap, {"yuanfen_id"}, ID, p.basePetLotteryMap},
        {&User::basePetDataMap, {"petID"}, ID, p.basePetAoyiMap},
        {&User::basePetEvolutionMap, {"skill"}, ID, p.basePetSkillMap},
        {&User::basePetEvolutionMap, {"cost_type1", "cost_type2", "cost_type3", "cost_type4"}, ID, p.baseItemMap},
        {&User::basePetSkillMap, {"skill_id"}, ID, p.baseSubSkillMap},
        {&User::baseEquipMap, {"start_id"}, ID, p.baseEquipStarMap},
        {&User::baseEquipMap, {"lottery_id"}, ID, p.basePetLotteryMap},
        {&User::baseEquipStarMap, {"cost_type1", "cost_type2"}, ID, p.baseItemMap},
        {&User::baseItemMap, {"guide"}, ID, itemJumps},
        {&User::baseMonsterMap, {"skill_normal", "skill_special"}, ID, p.basePetSkillMap},
        {&User::baseLevelMap, {"campaign"}, ID, p.baseRaidMap},
        {&User::baseLevelMap, {"monster_ID", "first", "second", "third"}, ID, p.baseMonsterMap},
        {&User::baseLevelMap, {"last_combat"}, ID, p.baseLevelMap},
        {&User::baseLevelMap, {"rewards_show", "fb_rewards"}, PAIRS, p.baseItemMap},
        {&User::baseRaidMap, {"last_combat"}, ID, p.baseLevelMap},
        {&User::baseRaidMap, {"star_reward1", "star_reward2", "star_reward3"}, PAIRS, p.baseItemMap},
        {&User::baseMissionMap, {"icon"}, ID, p.baseItemMap},
        {&User::baseMissionMap, {"reward_item"}, PAIRS, p.baseItemMap},
        {&User::baseMissionMap, {"guide"}, ID, taskJumps},
        {&User::baseVipMap, {"vip_gift"}, PAIRS, p.baseItemMap},
        {&User::basePvpMap, {"daily_items", "first_items"}, PAIRS, p.baseItemMap},
        {&User::baseIntimacyItemMap, {"B_vestari", "A_vestari", "S_vestari"}, ID, p.basePetDataMap},
        {&User::baseIntimacyItemMap, {"B_item", "A_item", "S_item"}, ID, p.baseItemMap},
        {&User::baseExploreMap, {"first_use_item", "buy_item_1", "buy_item_2", "proble_item"}, ID, p.baseItemMap},
        {&User::baseExploreMap, {"Preview_item"}, PAIRS, p.baseItemMap},
        {&User::baseSystemOpenMap, {"battle_id"}, ID, p.baseLevelMap},
        {&User::baseActiveButtonMap, {"Operating_ID"}, ID, p.baseHuoDongData},
        {&User::baseHuoDongData, {"rewards", "magnification", "limit_times"}, LISTS, p.baseItemMap},
        {&User::baseCZActivey, {"rewards"}, FLAT, p.baseItemMap},
        {&User::baseKFActivey, {"rewards"}, LISTS, p.baseItemMap},
        {&User::baseKFActivey, {"jump"}, ID, taskJumps},
        {&User::baseKFDataMap, {"tabid"}, ID, p.baseKFActivey},
        {&User::baseShenQiDataMap, {"battle_limit"}, ID, p.baseLevelMap},
        {&User::baseShenQiDataMap, {"simple_wash", "normal_wash", "hard_wash"}, PAIRS, p.baseItemMap},
        {&User::baseTutorialMap, {"next"}, ID, p.baseTutorialMap},
    };
    for (const Reference& reference : references)
        EXPECT_EQ(lost(p, reference), "");
}

TEST_F(SampleTables, KeepWhatTextsPromise)
{
    // Fills the number into the promise and looks for the result within the text: with 3, the
    // first privilege becomes 购买体力3次.
    const auto says = [this](const Value& key, const char* promise, const Value& number) {
        const std::string text = player->baseLanguageMap[key.asString()].asString();
        return text.find(formatText(promise, number.asInt())) != std::string::npos;
    };
    constexpr std::pair<const char*, const char*> PRIVILEGES[] = {{"购买体力%d次", "buy_strength_times"},
                                                                  {"购买金币%d次", "buy_gold_times"},
                                                                  {"重置%d次", "buy_battle_times"},
                                                                  {"购买挑战%d次", "arena_paytime"}};
    constexpr const char* LINES[] = {"des_1", "des_2", "des_3", "des_4", "des_5", "des_6"}; // that are seen at once
    // A promise may stand in any of the six lines, but it has to show the number of this very
    // level. Level 0 is left out, as it has no privileges to praise.
    for (const auto& [level, vip] : player->baseVipMap)
        for (const auto& [promise, column] : PRIVILEGES)
            EXPECT_TRUE(
                level == "0" ||
                std::ranges::any_of(LINES, [&](const char* line) { return says(vip[line], promise, vip[column]); }))
                << column << " of VIP " << level;

    // Here the texts name the VIP level from which something is allowed, and the tables have to
    // hold the same one.
    const ValueMap packets = JSONTools::getInstance()->readJsonFromFile("GuildRedPacket.json");
    const std::pair<const char*, Value> fromLevel[] = {{"ghjm109", packets["2"]["vip_lv"]},
                                                       {"ghjm118", packets["4"]["vip_lv"]},
                                                       {"ghjm143", packets["6"]["vip_lv"]},
                                                       {"sjboss20", player->baseSystemMap["worldboss_VIP"]}};
    for (const auto& [key, level] : fromLevel)
        EXPECT_TRUE(says(key, "VIP%d", level)) << key;

    // The text on the left may go on, but it has to begin with the whole text on the right, so
    // that a change in one of them isn't forgotten in the other.
    constexpr std::pair<const char*, const char*> SAID_TWICE[] = {
        {"xtts161", "kaiqi_18"}, {"xtts162", "kaiqi_7"}, {"xtts163", "kaiqi_6"}, {"xtts164", "kaiqi_15"},
        {"xtts165", "kaiqi_12"}, {"gnts11", "kaiqi_11"}, {"gnts27", "kaiqi_27"}};
    const ValueMap texts = player->baseLanguageMap;
    for (const auto& [here, there] : SAID_TWICE)
        EXPECT_TRUE(texts[here].asString().starts_with(texts[there].asString())) << here;
}

// All but leaving a battle. What tells of a locked feature ends with its name.
TEST_F(SampleTables, AnnounceFeaturesAtTheirLevel)
{
    const auto textOf = [this](const Value& key) { return player->baseLanguageMap[key.asString()].asString(); };
    for (const auto& [id, feature] : player->baseSystemOpenMap)
    {
        const std::string opening = textOf(feature["language_id"]);
        // The level in the text has to be the one in the table, or the player is told to wait for
        // the wrong one.
        EXPECT_NE(opening.find("训练师达到" + feature["lv"].asString() + "级"), std::string::npos) << opening;
        const ValueVector names = player->baseTrainerExpMap[feature["lv"].asString()]["user_lv_newfunc"].asVector();
        // The names come from the row of the trainer level at which the feature opens, so a
        // feature whose level is changed in one table alone is noticed.
        const bool isAnnounced =
            std::ranges::any_of(names, [&](const Value& name) { return opening.ends_with(textOf(name)); });
        // Compared in both directions: every other feature has to be announced, and leaving a
        // battle must not be.
        EXPECT_EQ(isAnnounced, id != Feature::LEAVE_BATTLE) << opening;
    }
}

// The way ends there until the player has grown.
TEST_F(SampleTables, TellWhoBeatsAChapterWhatTheNextOneAsksFor)
{
    // Takes the chapters from 1800003 on and stops at the first number without a row, so the
    // chapters have to be numbered without gaps.
    for (int id = 1800003; player->baseRaidMap.has(std::to_string(id)); ++id)
    {
        const Value& chapter = player->baseRaidMap[std::to_string(id)];
        // Goes backwards from the chapter: its last_combat names a level, and that level's
        // last_combat names the one to be beaten before. The text shown after that victory has to
        // tell the level that this chapter asks for.
        const Value& first = player->baseLevelMap[chapter["last_combat"].asString()];
        const Value& boss = player->baseLevelMap[first["last_combat"][0].asString()];
        const std::string praise = player->baseLanguageMap[boss["success_dialogue"][0][4][0].asString()].asString();
        EXPECT_NE(praise.find(chapter["lv_limit"].asString() + "级"), std::string::npos) << id << ": " << praise;
    }
}

TEST_F(SampleTables, TellTheStrengthOfOpponents)
{
    constexpr std::pair<const char*, const char*> GROWING[] = {
        {"petHp", "hp"}, {"petAp", "ap"}, {"petDef", "dp0"}, {"petMdef", "dp1"}};
    constexpr std::pair<const char*, const char*> RATES[] = {{"petCrit", "crit_lv"},
                                                             {"petTenacity", "tenacity_lv"},
                                                             {"petCritForce", "critintensity_lv"},
                                                             {"petDamageDeep", "damagedeep_lv"},
                                                             {"petDamageReduction", "damagereduction_lv"}};
    // Turns each monster's row into the record of a pet, as powerOf expects it, and adds up the
    // results. The first group of values is multiplied by strength, the rates by rate.
    const auto powerOfTeam = [&](const ValueMap& monsters, const Value& team, float strength, float rate) {
        int power = 0;
        for (const Value& monster : team.asVector())
        {
            const Value row = monsters[monster.asString()];
            ValueMap record{{"petSkillLv", row["skill_lv"]}};
            // Cut to whole numbers one by one and before the power is worked out: 105 * 1.5 counts
            // as 157. Rounding only the sum could give another total.
            for (const auto& [value, column] : GROWING)
                record[value] = int(row[column].asFloat() * strength);
            for (const auto& [value, column] : RATES)
                record[value] = row[column].asFloat() * rate;
            power += powerOf(record, player->baseSystemMap);
        }
        return power;
    };
    JSONTools* tables = JSONTools::getInstance();
    // Robots fight with the values of their monsters as they are, hence the two factors of 1.
    for (const auto& [id, robot] : tables->readJsonFromFile("TrialRobots.json"))
        EXPECT_EQ(robot["power"].asInt(), powerOfTeam(player->baseMonsterMap, robot["vestari_location"], 1, 1)) << id;
    const ValueMap others = tables->readJsonFromFile("ActivityMonster.json");
    // These stages take their monsters from a table of their own and carry both factors in their
    // own row.
    for (const auto& [id, stage] : tables->readJsonFromFile("InfiniteBattle.json"))
        EXPECT_EQ(stage["power"].asInt(), powerOfTeam(others, stage["monster_id"], stage["attribute1"].asFloat(),
                                                      stage["attribute2"].asFloat()))
            << id;
}

TEST_F(SampleTables, HaveOnlyPlaceholdersThatCanBeFilled)
{
    constexpr const char* DATE = "hdxt025"; // as strftime writes it
    for (const auto& [key, text] : player->baseLanguageMap)
    {
        if (key == DATE)
            continue;
        // Nine numbers are offered, and a percent sign that still has a letter or digit after it
        // is one that formatText couldn't fill.
        const std::string filled = formatText(text.asString(), 1, 2, 3, 4, 5, 6, 7, 8, 9);
        // A sign at the very end is no problem: the index after it gives the closing zero of the
        // string. The cast is needed because the bytes of Chinese letters may be negative as char,
        // which isalnum doesn't allow.
        for (size_t sign = 0; (sign = filled.find('%', sign)) != std::string::npos; ++sign)
            EXPECT_FALSE(std::isalnum(uint8_t(filled[sign + 1]))) << key << ": " << text.asString();
    }
}

// Every step up to the limits has its row, and what it costs can be had.
TEST_F(SampleTables, LetPetsGrowToTheirLimits)
{
    const ValueMap& system = player->baseSystemMap;
    const int bestQuality = system["Vestari_limit"][0].asInt();
    for (const auto& [id, pet] : player->basePetDataMap)
    {
        // A pet of quality 2 with a best quality of 6 takes 4 steps, so its end_id is start_id +
        // 4, and the loop visits 5 rows, the first and the last included.
        const int steps = bestQuality - pet["quality"].asInt();
        EXPECT_EQ(pet["end_id"].asInt() - pet["start_id"].asInt(), steps) << id;
        for (int stage = 0; stage <= steps; ++stage)
        {
            const Value& row = player->basePetEvolutionMap[std::to_string(pet["start_id"].asInt() + stage)];
            // The skills grow by one with each step, so their number equals the quality that the
            // pet has reached.
            EXPECT_EQ(row["skill"].asVector().size(), pet["quality"].asInt() + stage) << id;
            EXPECT_EQ(row["property"].asVector().size(), 4) << id;
        }
    }
    // Both ends count: 0 to 10 asks for 11 rows. The size is compared as well, because a row
    // beyond the limit would be as wrong as a gap.
    const auto reaches = [](const ValueMap& rows, int first, int last) {
        for (int key = first; key <= last; ++key)
            if (!rows.has(std::to_string(key)))
                return false;
        return rows.size() == last - first + 1;
    };
    const int bestLevel = system["user_lv_limit"].asInt();
    EXPECT_TRUE(reaches(player->baseTrainerExpMap, 1, bestLevel));
    EXPECT_TRUE(reaches(player->basePetExpMap, 1, bestLevel));
    EXPECT_TRUE(reaches(player->basePetStarMap, 1, system["Vestari_limit"][1].asInt()));
    EXPECT_TRUE(reaches(player->baseEquipStrMap, 0, system["equip_limit"][0].asInt()));
    // The rows of this table end one below the limit: with a limit of 5, they are 0 to 4.
    EXPECT_TRUE(reaches(player->baseEquipQualityMap, 0, system["equip_limit"][1].asInt() - 1));
    EXPECT_TRUE(reaches(player->baseComboTalentMap, 0, system["group_skill_parameter"][5].asInt()));
    EXPECT_TRUE(reaches(player->baseComboSkillMap, 4, 45));
    EXPECT_TRUE(reaches(player->baseVipMap, 0, player->vipLimitFromSystem));
}

TEST_F(SampleTables, LeadToItemsWhereTheyAre)
{
    // A copy that isn't const, so that a way which nobody has filled gives an empty place and
    // fails the check instead of breaking off. Every way that an item names has to lead to it, not
    // just one.
    std::map<int, Place> places = this->places();
    for (const auto& [id, item] : player->baseItemMap)
        for (const Value& way : item["guide"].asVector())
            EXPECT_TRUE(places[way.asInt()].items.contains(id)) << id << " by way " << way.asInt();
}

// No step waits for a later part of the game.
TEST_F(SampleTables, OfferWhatGrowthTakesWhenItIsDue)
{
    std::map<int, Place> places = this->places();
    // Here one way is enough, if it is open at the level at which the step is allowed. That the
    // way really has the item is checked by the test before. Item 0 means that the step has no
    // such cost.
    const auto expectItem = [&](const Value& item, int level) {
        const ValueVector ways = player->baseItemMap[item.asString()]["guide"].asVector();
        const auto isOpen = [&](const Value& way) { return places[way.asInt()].level <= level; };
        EXPECT_TRUE(item.asInt() == 0 || std::ranges::any_of(ways, isOpen)) << item.asInt() << " at level " << level;
    };
    for (const auto& [id, step] : player->basePetEvolutionMap)
        for (const char* cost : {"cost_type1", "cost_type2", "cost_type3", "cost_type4"})
            expectItem(step[cost], step["lv_limit"].asInt());
    for (const auto& [grade, step] : player->baseEquipQualityMap)
        for (int slot = 0; slot < GameUser::EQUIP_SLOTS; ++slot)
            for (int i = 0; const Value& value : refineItems(step, slot, 1))
                if (i++ % 2 == 0)
                    expectItem(value, opensAt(Feature::TREASURES)); // with the last of the slots
    // These rows name no level of their own, so the highest level of a player is taken: the items
    // have to be within reach at some time.
    for (const auto& [id, step] : player->baseEquipStarMap)
        for (const char* cost : {"cost_type1", "cost_type2"})
            expectItem(step[cost], player->baseSystemMap["user_lv_limit"].asInt());

    EXPECT_LE(opensAt(Feature::TIMED_CHALLENGES), opensAt(Feature::TALENTS)) << "where its points come from";
    EXPECT_LE(opensAt(Feature::TIMED_CHALLENGES), opensAt(Feature::ARTIFACTS));
    constexpr int TALENTS = 4;
    const ComboRules combos(player->baseSystemMap["group_skill_parameter"]);
    // Adds up the points of every level below the highest, once for each of the four talents. They
    // have to suffice for all the steps of the combos: with 10 levels of 5 points, for example, 4
    // * 50 = 200 would be there.
    int points = 0;
    for (int level = 0; level < combos.highestTalent; ++level)
        points += TALENTS * player->baseComboTalentMap[std::to_string(level)]["groupskill_points_1"].asInt();
    EXPECT_GE(points, combos.highest * combos.points);
}

// A draw shows what the player then has.
TEST(SamplePets, StartAsStrongAsTheTableSays)
{
    Stage stage;
    for (const auto& [id, row] : user->getBasePetDataMap())
    {
        user->setUserPetsMap({}); // together they are stronger
        // The pet is given with the star that it has when drawn, and the game's own reckoning has
        // to match the number in star_battle exactly.
        stage.givePet(id, 1, row["initial_star"].asInt());
        EXPECT_EQ(user->getUserPetsMap()[id]["petPower"].asInt(), row["star_battle"].asInt()) << id;
    }
}
