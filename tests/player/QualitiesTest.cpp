/*
 * Checks how quality numbers turn into colour names, steps, colours and picture files. Pets use 1
 * to 20 and equipment 0 to 19 for one ladder of six base qualities, so a single table serves both.
 * Lookups by item or pet read the player's records first; what lies off the ladder or has no
 * record comes out white or empty.
 */
#include "player/GameUser.h"

#include <gtest/gtest.h>

namespace
{
constexpr Color PET_PURPLE{231, 80, 230};
constexpr Color EQUIP_PURPLE{214, 80, 211};
constexpr Color ORANGE{215, 165, 94};
constexpr Color RED{218, 68, 41};
}

TEST(Qualities, FallIntoSixColours)
{
    // The rows take the edges: 10 is three steps into "zi", 11 starts "cheng", and 0 and 21 fall
    // off the two ends, where the base quality is still 1.
    const struct
    {
        int pet; // equipment counts from 0
        int base;
        const char* name;
        const char* step;
        Color petColor;
        Color equipColor;
    } cases[] = {
        {1, 1, "bai", "", {250, 250, 250}, {250, 250, 250}},
        {2, 2, "lv", "", {0, 203, 58}, {0, 203, 58}},
        {3, 2, "lv", "+1", {0, 203, 58}, {0, 203, 58}},
        {4, 3, "lan", "", {0, 190, 230}, {0, 190, 230}},
        {10, 4, "zi", "+3", PET_PURPLE, EQUIP_PURPLE},
        {11, 5, "cheng", "", ORANGE, ORANGE},
        {15, 5, "cheng", "+4", ORANGE, ORANGE},
        {20, 6, "hong", "+4", RED, RED},
        {0, 1, "", "", WHITE, WHITE},
        {21, 1, "", "", WHITE, WHITE},
    };
    const GameUser player;
    for (const auto& [pet, base, name, step, petColor, equipColor] : cases)
    {
        // Pet 10 and equipment 9 are the same step; the wrapper types decide which purple they
        // get.
        const int equip = pet - 1;
        EXPECT_EQ(player.getBaseQuality(pet), base) << pet;
        EXPECT_EQ(player.getColorStringByQuality(pet, false), name) << pet;
        EXPECT_EQ(player.getColorStringByQuality(equip, true), name) << pet;
        EXPECT_EQ(player.getPetQualityStr(pet), step) << pet;
        EXPECT_EQ(player.getEquipQualityStr(equip), step) << pet;
        EXPECT_EQ(player.getColorByPetQuality(PetQuality(pet)), petColor) << pet;
        EXPECT_EQ(player.getColorByEquipQuality(EquipQuality(equip)), equipColor) << pet;
    }
}

TEST(Qualities, ItemsAndPicturesGoByTheirRecords)
{
    GameUser player;
    player.baseItemMap = {{"501", ValueMap{{"quality", 6}, {"icon", "apple"}}}};
    EXPECT_EQ(player.getColorByItemID("501"), RED);
    EXPECT_EQ(player.getColorByItemID("502"), WHITE);
    EXPECT_EQ(player.getColorByItemQuality(7), WHITE);
    EXPECT_EQ(player.getFileNameByItemID(501), "apple");
    EXPECT_EQ(player.getFileNameByItemID(502), "");

    // 13 lies between 11 and 15, hence orange, while the picture takes the raw 13 and not its base
    // quality 5.
    const ValueMap pet{{"quality", 13}, {"petStar", 4}};
    EXPECT_EQ(player.getColorByPetQuality(pet), ORANGE);
    EXPECT_EQ(player.getFileNameByPetQuality(pet), "ui_jingling_13.png");
    EXPECT_EQ(player.getFileNameByPetStar(pet), "ui_buzhen_4xing.png");
    EXPECT_EQ(player.getFileNameByItemQuality(3), "ui_wupink_3.png");
}
