/*
 * Checks the texts and colours that describe a pet, its talents and its equipment. Each test puts
 * a pet on the stage, alters its record where needed and compares the label with the user's own
 * tables, so most expected names are looked up and not spelled out.
 */
#include "pets/PetLabels.h"
#include "Stage.h"
#include "equipment/EquipColumn.h"
#include "pets/Talents.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace
{
constexpr const char* PET = "1000001"; // quality 2, its last form has four talents
}

TEST(PetLabels, SayWhatAPetIsNow)
{
    Stage stage;
    stage.givePet(PET, 12);
    user->changePet(PET, [](ValueMap& pet) { pet["quality"] = 5; });
    const std::string name = lang(user->getPetName(PET));
    EXPECT_EQ(createPetName(PET, {})->text(), name + "+1");
    EXPECT_EQ(createPetName(PET, {})->style().color, user->getColorByPetQuality(PetQuality(5)));
    EXPECT_EQ(createPetName("1000002", {})->text(), lang(user->getPetName("1000002"))) << "not owned: as new";

    // Attack loses its fraction, while the critical rate is a share shown as a percentage with two
    // decimals.
    EXPECT_EQ(attributeText(PET_AP, 1520.9f), "1520");
    EXPECT_EQ(attributeText(PET_CRIT, 0.125f), "12.50%");
}

TEST(PetLabels, TalentsOpenWithThePetsForm)
{
    Stage stage;
    stage.givePet(PET);
    for (const auto& [quality, open] : {std::pair{2, 0}, {4, 2}, {11, 4}})
    {
        user->changePet(PET, [quality = quality](ValueMap& pet) { pet["quality"] = quality; });
        const std::vector<Talent> talents = talentsOf(PET);
        // The list keeps its four entries in each form; only the number of open ones grows, from 0
        // to 2 to 4.
        EXPECT_EQ(talents.size(), 4u);
        EXPECT_EQ(std::ranges::count(talents, true, &Talent::open), open) << quality;
    }
}

TEST(PetLabels, APieceOfEquipmentHasTheNameOfItsStars)
{
    Stage stage;
    stage.givePet(PET);
    const auto nameAt = [](int stars) {
        // A name's row is the piece's start_id plus its stars, so two stars read the row two
        // places further on.
        const Value& equip = user->baseEquipMap[user->basePetDataMap[PET]["equip1"].asString()];
        return lang(user->baseEquipStarMap[std::to_string(equip["start_id"].asInt() + stars)]["name"].asString());
    };
    stage.show(createEquipColumn(PET, 0, {.quality = 4, .strength = 7, .stars = 2}, {{PET_HP, "+112"}}));
    EXPECT_TRUE(stage.shows(nameAt(2) + "+1"));
    EXPECT_TRUE(stage.shows("+7"));
    EXPECT_TRUE(stage.shows("+112"));
}
