/*
 * Turns a BattleOrder into the two things a battle starts from: the BattleSetup the rules work
 * with and the BattleLook the scene shows. Both start from the order's type, which decides whether
 * data comes from the order's subject, from a level or from the game's tables. Arena, rival and
 * league battles take a stored team from the subject, while campaign, challenge and world boss
 * share the path through levelOf(). The global user has to be loaded before, since pets, talents
 * and most tables are read from it.
 */
#include "battle/BattleSetups.h"

#include "battle/FighterRecords.h"
#include "battle/rules/Numbers.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "net/JSONTools.h"
#include "player/Formation.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr int MOST_WAVES = 3;
// The keys of a level's waves in their order; there must be one for each wave up to MOST_WAVES.
constexpr const char* WAVE_KEYS[MOST_WAVES] = {"first", "second", "third"};
constexpr int RAID_ROUNDS = 5;

ValueMap table(const char* name)
{
    return JSONTools::getInstance()->readJsonFromFile(std::string(name) + ".json");
}

bool hasStoredTeam(BattleType type)
{
    // In these kinds the order's subject is another player's record. The answer decides where the
    // enemies and their combo levels come from, and whether a name is shown in place of a title.
    return type == BATTLE_ARENA || type == BATTLE_RIVAL || type == BATTLE_LEAGUE;
}

// The battles of a level: the campaign's, a challenge's or the world boss's.
Value levelOf(const BattleOrder& order)
{
    if (order.type == BATTLE_CAMPAIGN)
        return user->getBaseLevelMap()[order.levelId];
    if (order.type == BATTLE_CHALLENGE)
        return order.level;
    // Kinds without a level get an empty Value.
    return order.type == BATTLE_WORLD_BOSS ? Value(order.subject) : Value();
}

std::shared_ptr<SkillBook> bookFor(BattleType type)
{
    return std::make_shared<SkillBook>(type, SkillBook::Tables{.skills = user->getBasePetSkillMap(),
                                                               .subSkills = user->getBaseSubSkillMap(),
                                                               .conditions = table("SkillsConditions"),
                                                               .comboSkills = user->getBaseComboSkillMap(),
                                                               .comboFactors = user->getBaseComboParaMap(),
                                                               .restraints = user->getBaseElementRestraintMap(),
                                                               .system = user->getBaseSystemMap()});
}

std::vector<FighterData> playerPets(const FighterRecords& records, BattleType type)
{
    std::vector<FighterData> pets;
    // The formation may list pets that stand nowhere, with position 0, or that the player does not
    // own; both are passed over.
    for (const auto& [petId, position] : user->getUserEmbattleMapByKey(formationOf(type)))
        if (position.asInt() > 0 && user->isUserHasPet(petId))
            pets.push_back(records.playerPet(petId, position.asInt()));
    return pets;
}

ElementCounts playerComboLevels()
{
    ElementCounts levels{};
    const ValueVector talents = user->getUserComboTalentVec();
    // Elements count from 1, so entry 0 stays at zero and each talent is found under its element's
    // own number.
    for (int element = 1; element < int(levels.size()); ++element)
        levels[element] = talents[element]["elementComboLv"].asInt();
    return levels;
}

// --- The enemies

// Monster ids by position, "0" where nobody stands.
Wave monsterWave(const FighterRecords& records, const ValueVector& ids, bool usesCombo = true)
{
    Wave wave{.usesCombo = usesCombo};
    // The place in the list is the position less one: {"0", "0", "57"} puts monster 57 at position
    // 3 and leaves 1 and 2 empty.
    for (int i = 0; i < ids.size(); ++i)
        if (const std::string id = ids[i].asString(); id != "0")
            wave.monsters.push_back(records.monster(id, i + 1));
    return wave;
}

std::vector<Wave> wavesOf(const FighterRecords& records, const Value& level)
{
    std::vector<Wave> waves;
    // There is at least one wave and at most three: a monster_times of 0 gives one, 5 gives three.
    // Whether a wave uses combos is read for each wave separately.
    for (int i = 0; i < std::clamp(level["monster_times"].asInt(), 1, MOST_WAVES); ++i)
        waves.push_back(monsterWave(records, level[WAVE_KEYS[i]].asVector(), level["is_NPC_skill"][i].asBool()));
    return waves;
}

Wave storedTeam(const FighterRecords& records, const ValueMap& opponent)
{
    // Type 0 means that the team is made of pets; with any other the same list is read as
    // monsters. The whole team forms a single wave.
    const bool isOwned = opponent["type"].asInt() == 0;
    Wave wave;
    for (const auto& [id, record] : opponent["embattle"].asMap())
        wave.monsters.push_back(isOwned ? records.opponentPet(id, record) : records.opponentMonster(id, record));
    return wave;
}

std::vector<Wave> enemies(const FighterRecords& records, const BattleOrder& order)
{
    if (hasStoredTeam(order.type))
        return {storedTeam(records, order.subject)};
    switch (order.type)
    {
    case BATTLE_TRIAL:
        return {monsterWave(records, order.subject["trialLevelEmbattle"].asVector())};
    case BATTLE_PARK:
        return {monsterWave(records, order.subject["monster"].asVector())};
    case BATTLE_ENDLESS:
        return {monsterWave(records, order.subject["monster_id"].asVector())};
    case BATTLE_GUILD_RAID:
        // The leading "0" keeps position 1 empty, so the raid's one monster stands at position 2.
        return {monsterWave(records, {"0", order.subject["json"]["monster"].asString()})};
    default:
        // Campaign, challenge and world boss end up here. A new kind without a level needs a case
        // of its own above, since levelOf() would give it nothing to read.
        return wavesOf(records, levelOf(order));
    }
}

BattleSetup::ParkCombos parkCombos(const ValueMap& park)
{
    const Value& factors = park["group_skill_parameter"];
    // The first factor is for the elements in the park's list, the second for all the others.
    return {.elements = numbersIn(park["use_group_skill_type"]),
            .listed = factors[0].asFloat(),
            .others = factors[1].asFloat()};
}

int roundLimit(const BattleOrder& order)
{
    if (order.type == BATTLE_GUILD_RAID)
        return RAID_ROUNDS;
    // A campaign level is not asked for a limit of its own: it shares the general one below with
    // the remaining kinds.
    if (order.type == BATTLE_CHALLENGE || order.type == BATTLE_WORLD_BOSS)
        return levelOf(order)["limit_rounds"].asInt();
    return user->getBaseSystemMap()["fuben_rounds_limit"].asInt();
}

// Between players the pets on the field count; everywhere else, all that the player owns.
void setFirstStrike(BattleSetup& setup, const BattleOrder& order)
{
    // Both values keep the defaults of BattleSetup here.
    if (order.type == BATTLE_RIVAL || order.type == BATTLE_LEAGUE)
        return;
    setup.petFirstValue = user->getPetTotalFirstValue();
    // Only the arena's opponent brings a value of its own; in the other kinds that get this far
    // the monsters keep the default.
    if (order.type == BATTLE_ARENA)
        setup.monsterFirstValue = order.subject["firstValue"].asInt();
}

// --- What is shown

std::string groundOf(const BattleOrder& order)
{
    switch (order.type)
    {
    case BATTLE_ARENA:
    case BATTLE_LEAGUE:
        return "arena";
    case BATTLE_PARK:
        return "Park";
    case BATTLE_TRIAL: {
        const ValueVector grounds = user->getBaseSystemMap()["trial_random_maps"].asVector();
        // Drawn anew on each call, so asking twice may give two different grounds. An empty list
        // gives an empty name instead of an index into nothing.
        return grounds.empty() ? "" : grounds[getRandIndex(0, grounds.size())].asString();
    }
    case BATTLE_RIVAL:
        // For a rival battle the order's number is the ring level, so level 3 reads row "3".
        return table("RivalBattle")[IntToStr(order.number)]["battle_id"].asString();
    case BATTLE_GUILD_RAID:
        return order.subject["json"]["background"].asString();
    case BATTLE_ENDLESS:
        return order.subject["background"].asString();
    default:
        return levelOf(order)["background"].asString();
    }
}

std::string titleOf(const BattleOrder& order)
{
    switch (order.type)
    {
    case BATTLE_PARK:
        // A key for lang(), as are the names returned below; lookOf() turns them into text.
        return "jltx002";
    case BATTLE_GUILD_RAID:
        return order.subject["json"]["name"].asString();
    case BATTLE_ENDLESS:
        return order.subject["name"].asString();
    default:
        return levelOf(order)["name"].asString();
    }
}
}

const char* formationOf(BattleType type)
{
    switch (type)
    {
    case BATTLE_TRIAL:
        return Formation::TOWER;
    case BATTLE_PARK:
        return Formation::PARK;
    case BATTLE_RIVAL:
        return Formation::RIVALS;
    default:
        return Formation::MAIN;
    }
}

ValueMap monstersOf(BattleType type)
{
    // Relies on the order of BattleType: whatever stands from BATTLE_PARK to BATTLE_ENDLESS takes
    // its monsters from the activity table. A kind inserted between them would do so too.
    const bool isTimed = type >= BATTLE_PARK && type <= BATTLE_ENDLESS;
    return isTimed ? table("ActivityMonster") : user->getBaseMonsterMap();
}

BattleSetup setUpBattle(const BattleOrder& order)
{
    const FighterRecords records(order);
    // The pets and the waves are built from the same records. What depends on the kind of battle
    // is added below and otherwise keeps its default.
    BattleSetup setup{.book = bookFor(order.type),
                      .seed = Random::next(),
                      .roundLimit = roundLimit(order),
                      .pets = playerPets(records, order.type),
                      .waves = enemies(records, order),
                      .petComboLevels = playerComboLevels()};
    setFirstStrike(setup, order);
    if (hasStoredTeam(order.type))
        for (int element = 1; element < int(setup.monsterComboLevels.size()); ++element)
            setup.monsterComboLevels[element] = order.subject["petComboLvVec"][element].asInt();
    if (order.type == BATTLE_TRIAL)
        setup.petTiles = user->getTrialElement();
    if (order.type == BATTLE_PARK)
        setup.parkCombos = parkCombos(order.subject);
    return setup;
}

BattleLook lookOf(const BattleOrder& order)
{
    // These kinds have no title. They show whom the player meets, which for a trial is the name of
    // its floor, and return before titleOf() could look for a level.
    if (hasStoredTeam(order.type) || order.type == BATTLE_TRIAL)
        return {.ground = groundOf(order),
                .opponent = order.subject[order.type == BATTLE_TRIAL ? "trialLevelName" : "name"].asString()};
    BattleLook look{.ground = groundOf(order), .title = lang(titleOf(order))};
    // No entry in the player's level map means that the level is new. Once there is one, the three
    // lists stay empty and the scene goes on without talks.
    if (order.type == BATTLE_CAMPAIGN && user->getUserLevelMap()[order.levelId].isNone())
    {
        const Value level = levelOf(order);
        look.talksAtStart = level["begin_dialogue"].asVector();
        look.talksAtSecondWave = level["2_begin_dialogue"].asVector();
        look.talksAtVictory = level["success_dialogue"].asVector();
    }
    return look;
}
