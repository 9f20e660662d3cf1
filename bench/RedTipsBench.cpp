// After nearly every reply of the server all red dots are looked at again. That must cost by what the player owns, not
// by how large the game's tables are.
#include "Compare.h"
#include "engine/base/Log.h"
#include "player/GameUser.h"

namespace
{
constexpr int FIRST_PET = 1001;
constexpr int PETS = 200;
// petRecord() lists its pieces by hand and must have as many.
constexpr int PIECES = 6;

constexpr const char* PET_DOTS[] = {"KEY_RED_PET_EMBATTLE",   "KEY_RED_PET_TRAIN_MENU",    "KEY_RED_PET_QUALITY",
                                    "KEY_RED_PET_STAR",       "KEY_RED_PET_AOYI",          "KEY_RED_PET_EQUIP_MENU",
                                    "KEY_RED_PET_EQUIP_STAR", "KEY_RED_PET_EQUIP_QUALITY", "KEY_RED_INTIMACY_PET"};
constexpr const char* PIECE_DOTS[] = {"KEY_RED_PET_ONE_EQUIP", "KEY_RED_PET_ONE_EQUIP_QUALITY",
                                      "KEY_RED_PET_ONE_EQUIP_STAR"};
constexpr const char* OTHER_DOTS[] = {"KEY_RED_PET_MENU",      "KEY_RED_TALENT_MENU",   "KEY_RED_COMBO_MENU",
                                      "KEY_RED_INTIMACY_MENU", "KEY_RED_INTIMACY_TAB",  "KEY_RED_MAIL",
                                      "KEY_RED_JJC",           "KEY_RED_CHALLENGE_MENU"};

// Rows that no dot asks for, as most rows of the game's tables.
void fill(ValueMap& table, int rows, int fields)
{
    // The ids begin at 100000, clear of the pets 1001 to 1200 and of the small ids that
    // playerWithTables() sets by name. With no rows the table stays as it is.
    for (int row = 0; row < rows; ++row)
        for (int field = 0; field < fields; ++field)
            table[std::to_string(100'000 + row)]["column_" + std::to_string(field)] = row * field;
}

// A pet at the very beginning: quality and levels are 1, well under the level limit of 10 that the
// evolution row 1 gets.
ValueMap petRecord()
{
    const ValueMap piece{{"KEY_PET_TIPS_EQUIP_QUALITY", false}, {"KEY_PET_TIPS_EQUIP_STAR", false}};
    return {{"quality", 1},
            {"petLv", 1},
            {"petIntimacyLv", 1},
            {"KEY_PET_TIPS_QUALITY", true},
            {"petEquip", ValueVector{piece, piece, piece, piece, piece, piece}}};
}

// Somebody with many pets and with a screen open that shows all their dots.
Ref<GameUser> playerWithTables(int rows, int fields)
{
    Ref<GameUser> player = new GameUser;
    // Pointers to members let one loop fill all seven tables. With 5000 rows of 30 fields that
    // makes 150,000 values in each.
    for (ValueMap GameUser::*table :
         {&GameUser::basePetDataMap, &GameUser::basePetEvolutionMap, &GameUser::baseItemMap, &GameUser::baseSystemMap,
          &GameUser::baseSystemOpenMap, &GameUser::baseIntimacyItemMap, &GameUser::baseLanguageMap})
        fill(player->*table, rows, fields);
    // Both players get the same features switched on, so that the same dots are worked out on both
    // sides.
    for (const char* feature : {"3", "4", "6", "7", "8", "12", "13", "16", "20", "22"})
        player->baseSystemOpenMap[feature] = ValueMap{{"switch", 1}};
    player->basePetEvolutionMap["1"]["lv_limit"] = 10;

    for (int pet = FIRST_PET; pet < FIRST_PET + PETS; ++pet)
    {
        const std::string petID = std::to_string(pet);
        // Every pet starts at evolution row 1, so that one row serves all 200 of them.
        player->basePetDataMap[petID] = ValueMap{{"quality", 1}, {"start_id", 1}, {"latent", "A"}};
        player->userPetsMap[petID] = petRecord();
        // A pet gets 9 dots of its own and 3 for each of its 6 pieces, 27 together. With 200 pets
        // and the 8 other dots, 5408 are created.
        for (const char* key : PET_DOTS)
            player->createRedTips("Pets", petID, pet, key);
        // The pieces of each pet form a group of their own, named after the pet, as the slots 0 to
        // 5 come again with every pet.
        for (int slot = 0; slot < PIECES; ++slot)
            for (const char* key : PIECE_DOTS)
                player->createRedTips("Pieces of " + petID, petID, slot, key);
    }
    for (const char* key : OTHER_DOTS)
        player->createRedTips("MainCity", key);
    return player;
}

void AllRedTips(benchmark::State& state)
{
    // Quiet before the players are made and for both sides, so that written log lines do not blur
    // the ratio.
    Log::setQuiet(true);
    // The same 200 pets and the same dots on both sides. Only the rows that fill() adds differ, so
    // a ratio above 1.3 means that the tables' size is paid for.
    const Ref<GameUser> great = playerWithTables(5000, 30), small = playerWithTables(0, 0);
    compare(
        state, [&] { great->updateAllPetRedTips(); }, [&] { small->updateAllPetRedTips(); }, 1.3);
}
BENCHMARK(AllRedTips)->UseManualTime()->Iterations(60)->Unit(benchmark::kMillisecond);
}
