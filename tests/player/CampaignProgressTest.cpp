/*
 * Checks which campaign levels and chapters a player may enter. A level opens once those named in
 * its last_combat are cleared and the player has reached the chapter's level; having played it
 * keeps it open. Chapters are judged by their first level, so the tests clear levels and change
 * the player's level to move both answers.
 */
#include "player/GameUser.h"

#include <gtest/gtest.h>

namespace
{
// Two chapters and an elite one, whose levels open one after the other.
struct CampaignProgress : testing::Test
{
    CampaignProgress()
    {
        // In a chapter's row last_combat is the number of its first level, while in a level's row
        // it lists the levels that must come before.
        player.baseRaidMap = {
            {"1800001", ValueMap{{"lv_limit", 1}, {"last_combat", 101}, {"index", 1}}},
            {"1800002", ValueMap{{"lv_limit", 10}, {"last_combat", 201}, {"index", 3}}},
            {"1810000", ValueMap{{"lv_limit", 1}, {"last_combat", 301}, {"index", 1}}},
        };
        player.baseLevelMap = {
            {"101", ValueMap{{"campaign", 1800001}, {"last_combat", ValueVector{}}}},
            {"102", ValueMap{{"campaign", 1800001}, {"last_combat", ValueVector{101}}}},
            {"201", ValueMap{{"campaign", 1800002}, {"last_combat", ValueVector{101, 102}}}},
            {"205", ValueMap{{"campaign", 1800002}, {"number", 5}, {"name", "cave"}}},
            {"301", ValueMap{{"campaign", 1810000}, {"last_combat", ValueVector{102}}}},
        };
        player.baseLanguageMap = {{"cave", "The %s cave"}};
        player.level = 10;
    }
    // A row in the player's own map is what marks a level as cleared.
    void clear(const std::string& levelID) { player.userLevelMap[levelID] = ValueMap{{"star", 3}}; }

    GameUser player;
};
}

TEST_F(CampaignProgress, LevelsOpenAfterAllThoseBeforeThem)
{
    EXPECT_TRUE(player.getLevelIsActivity("101"));
    EXPECT_FALSE(player.getLevelIsActivity("102"));
    EXPECT_FALSE(player.getLevelIsActivity("999"));

    // Level 201 needs both 101 and 102, so the second alone does not open it.
    clear("102");
    EXPECT_FALSE(player.getLevelIsActivity("201"));
    clear("101");
    EXPECT_TRUE(player.getLevelIsActivity("201"));

    // One below the chapter's limit of 10, which closes level 201 although the levels before it
    // are cleared.
    player.level = 9;
    EXPECT_FALSE(player.getLevelIsActivity("201"));
    clear("201");
    EXPECT_TRUE(player.getLevelIsActivity("201")) << "a level that was played has closed again";
}

TEST_F(CampaignProgress, TheNewestChapterIsTheHighestWhoseFirstLevelIsOpen)
{
    EXPECT_EQ(player.getMaxActivityRaidID(1), "1800001");
    // The argument picks the kind of chapter: 1 for the ordinary ones, 2 for the elite one. The
    // elite chapter waits for level 102, and "0" means that none is open.
    EXPECT_EQ(player.getMaxActivityRaidID(2), "0");

    clear("101");
    clear("102");
    clear("201");
    EXPECT_EQ(player.getMaxActivityRaidID(1), "1800002");
    EXPECT_EQ(player.getMaxActivityRaidID(2), "1810000");
    EXPECT_EQ(player.getMaxActivityRaidID(3), "0");

    EXPECT_TRUE(player.getRaidIsActivity("1800002"));
    player.level = 9;
    EXPECT_FALSE(player.getRaidIsActivity("1800002"));
    // Level 201 was played, so its chapter remains the newest at player level 9, even though the
    // chapter itself no longer counts as open.
    EXPECT_EQ(player.getMaxActivityRaidID(1), "1800002");
    EXPECT_FALSE(player.getRaidIsActivity("1800003"));
}

TEST_F(CampaignProgress, ALevelIsNamedByItsChapterAndNumber)
{
    // The 3 is the chapter's index and the 5 the level's number in it. The name's placeholder is
    // left as it stands.
    EXPECT_EQ(player.getLevelFullName(205), "3-5 The %s cave");
}
