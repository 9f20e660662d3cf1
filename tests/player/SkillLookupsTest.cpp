/*
 * Checks which of a pet's two skills counts: the awakened one from awake_need_star on. Without a
 * star argument the player's own pet decides.
 */
#include "player/GameUser.h"

#include <gtest/gtest.h>

TEST(SkillLookups, ASkillAwakensWithEnoughStars)
{
    const Ref<GameUser> player = make<GameUser>();
    player->basePetDataMap = {
        {"101", ValueMap{{"skill_special", "501"}, {"awake_skill", "502"}, {"awake_need_star", 5}}},
        {"102", ValueMap{{"skill_special", "601"}, {"awake_skill", "0"}, {"awake_need_star", 0}}}};
    EXPECT_EQ(player->getPetSkill("101", 4), "501");
    EXPECT_EQ(player->getPetSkill("101", 5), "502");
    // An awake_skill of "0" means none, so even six stars keep 601.
    EXPECT_EQ(player->getPetSkill("102", 6), "601");

    EXPECT_EQ(player->getPetSkill("101"), "501"); // not owned yet
    player->userPetsMap = {{"101", ValueMap{{"petStar", 6}}}};
    EXPECT_EQ(player->getPetSkill("101"), "502");
}
