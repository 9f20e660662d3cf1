// Working out the attributes of all pets: its cost grows with the pets, not with the game's tables.
#include "Compare.h"
#include "player/GameUser.h"

namespace
{
constexpr int FIRST_PET = 1001;
constexpr int QUALITIES = 20;
constexpr int STARS = 6;
constexpr int FEW = 20;
constexpr int MANY = 200;

// How much the tables hold, whatever the player owns of it.
struct TableSize
{
    int pets;
    int spareFields; // in a pet's row, beside those that are read
    int monsters;
};
// The great tables know 300 pets, more than any player here owns, and carry 30 fields in each
// pet's row beside those set by addPetToTables().
constexpr TableSize GAME{300, 30, 5000};
// Exactly the pets that the player with few pets owns, and nothing to spare.
constexpr TableSize SMALL{FEW, 0, 0};

ValueMap rowOf(int fields)
{
    ValueMap row;
    for (int i = 0; i < fields; ++i)
        row["column_" + std::to_string(i)] = i;
    return row;
}

// Everything that a pet's attributes depend on is there: six pieces of equipment, two skills, three bonds.
void addPetToTables(GameUser& player, int pet, ValueMap row)
{
    const std::string id = std::to_string(pet);
    // Each pet has its own run of 20 evolution rows: pet 1001 has 20020 to 20039, and pet 1002
    // goes on at 20040.
    row["start_id"] = pet * QUALITIES;
    row["element_type"] = ValueVector{pet % 7 + 1};
    row["yuanfen_id"] = ValueVector{1, 2, 3};
    for (const char* column : {"hp", "ap", "dp0", "dp1", "hp_up", "ap_up", "dp0_up", "dp1_up"})
        row[column] = 100;
    for (int slot = 0; slot < 6; ++slot)
    {
        // Six slots fit into the ten ids of a pet: 1001 has 10010 to 10015. The rows of the stars
        // follow the same scheme with six to a piece, so piece 10010 has 60060 to 60065 and piece
        // 10011 begins at 60066.
        const int equip = pet * 10 + slot;
        row[GameUser::equipSlotKeys[slot]] = equip;
        player.baseEquipMap[std::to_string(equip)] = ValueMap{{"property_type1", slot + 1},
                                                              {"property_value_type1", 1},
                                                              {"property_value1", 10},
                                                              {"property_value_add1", 2},
                                                              {"start_id", equip * STARS}};
        for (int star = 0; star < STARS; ++star)
            player.baseEquipStarMap[std::to_string(equip * STARS + star)] =
                ValueMap{{"properties_type1", 1}, {"properties_value_type1", 1}, {"properties_num1", star}};
    }
    for (int quality = 0; quality < QUALITIES; ++quality)
        player.basePetEvolutionMap[std::to_string(pet * QUALITIES + quality)] =
            ValueMap{{"property", ValueVector{10, 20, 30, 40}}, {"skill", ValueVector{"501", "502"}}};
    player.basePetAoyiMap[id] = ValueMap{{"up", ValueVector{1, 2, 3, 4}}};
    // The row is moved away here, so all its fields must be set before.
    player.basePetDataMap[id] = std::move(row);
}

// Makes a player who owns the first pets of the tables. pets must not exceed size.pets, or some
// owned pets would have no row to work from.
Ref<GameUser> playerWith(int pets, const TableSize& size)
{
    Ref<GameUser> player = make<GameUser>();
    for (int i = 0; i < size.monsters; ++i)
        player->baseMonsterMap[std::to_string(i)] = rowOf(30);
    for (int i = 0; i < size.pets; ++i)
        addPetToTables(*player, FIRST_PET + i, rowOf(size.spareFields));
    for (const char* skill : {"501", "502"})
        player->basePetSkillMap[skill] = ValueMap{{"skill_id", ValueVector{601}}};
    player->baseSubSkillMap["601"] = ValueMap{{"category", 1}, {"value_float", 0.05}, {"value_int", 5}};
    // All three bonds ask for the first pet, which a player with at least one pet owns.
    for (const char* bond : {"1", "2", "3"})
        player->basePetLotteryMap[bond] = ValueMap{{"condition_type", 1}, {"condition1", FIRST_PET}, {"type", 1}};
    player->userShenQiMap["1"] = ValueVector{1, 2, 3, 4, 5, 6, 7, 8, 9};

    // One record serves for all six slots, so the pets differ by their table rows and not by how
    // far they are trained.
    const ValueMap equip{{"petEquipStreng", 3}, {"petEquipAwake", 2}, {"petEquipSgtar", 1}};
    for (int i = 0; i < pets; ++i)
        player->userPetsMap[std::to_string(FIRST_PET + i)] =
            ValueMap{{"petLv", 50},
                     {"petStar", 3},
                     {"quality", 5},
                     {"petAoyi", ValueVector{1, 1, 1, 1}},
                     {"petEquip", ValueVector{equip, equip, equip, equip, equip, equip}}};
    return player;
}

void UpdateManyPets(benchmark::State& state)
{
    // Both have the same great tables, so the pets that they own make the difference. Ten times
    // the pets may take 13 times as long: 1.3 * 200 / 20.
    const Ref<GameUser> many = playerWith(MANY, GAME), few = playerWith(FEW, GAME);
    compare(
        state, [&] { many->initPetAttr(); }, [&] { few->initPetAttr(); }, 1.3 * MANY / FEW);
}
BENCHMARK(UpdateManyPets)->UseManualTime()->Iterations(200)->Unit(benchmark::kMicrosecond);

void UpdatePetsWithGreatTables(benchmark::State& state)
{
    // Here it is the other way round: 20 owned pets on both sides, but tables of 300 pets and 5000
    // monsters against 20 and none. Work that runs through whole tables would show in the ratio.
    const Ref<GameUser> great = playerWith(FEW, GAME), small = playerWith(FEW, SMALL);
    compare(
        state, [&] { great->initPetAttr(); }, [&] { small->initPetAttr(); }, 1.3);
}
BENCHMARK(UpdatePetsWithGreatTables)->UseManualTime()->Iterations(1000)->Unit(benchmark::kMicrosecond);
}
