/*
 * Opens the preview of what a pool can bring, over a plain screen, and checks the order of its
 * entries by their height. Then it goes through the ways out of it: a tap on a pet opens its
 * details, the other tab shows items instead of pets, and closing gives the screen below its
 * buttons back.
 */
#include "draws/ExplorePreview.h"
#include "Stage.h"
#include "pets/PetDetailLayer.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

TEST(ExplorePreview, ShowsPetsByTheLevelFromWhichOnTheyCome)
{
    Stage stage;
    user->baseExploreMap["2"] =
        ValueMap{{"Preview_pet",
                  ValueVector{ValueVector{"1000004", 30}, ValueVector{"1000008", 10}, ValueVector{"1000001", 30}}},
                 {"Preview_item", ValueVector{ValueVector{"1121001"}}}};
    BaseLayer* below = stage.show(make<BaseLayer>());
    below->openPopup(ExplorePreview::create(CRYSTAL_POOL));
    stage.wait(0.5f);
    // Heights grow upwards, so the greater one is nearer to the top. The text must be shown, as it
    // is used without a check.
    const auto heightOf = [&](const std::string& text) { return stage.find(text)->toWorld({}).y; };
    const auto pet = [](const char* id) { return lang(user->getPetName(id)); };
    const auto from = [](int level) { return formatText(lang("tsxt016"), level); };
    // From top to bottom: the heading for level 10, its pet, the heading for level 30, and its two
    // pets side by side. The table names a pet of level 30 first, so the order comes from the
    // levels.
    EXPECT_GT(heightOf(from(10)), heightOf(pet("1000008")));
    EXPECT_GT(heightOf(pet("1000008")), heightOf(from(30)));
    EXPECT_GT(heightOf(from(30)), heightOf(pet("1000004")));
    EXPECT_EQ(heightOf(pet("1000004")), heightOf(pet("1000001")));

    stage.tap(pet("1000008"));
    ASSERT_TRUE(stage.find<PetDetailLayer>());
    stage.find<PetDetailLayer>()->close();
    stage.tap(lang("tsxt007"));
    EXPECT_TRUE(stage.shows(user->getItemNameByID("1121001")));
    EXPECT_FALSE(stage.shows(pet("1000008")));
    stage.find<ExplorePreview>()->close();
    EXPECT_TRUE(below->buttonsEnabled);
}
