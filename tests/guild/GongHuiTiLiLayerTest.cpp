/*
 * Covers the screen on which guild mates star one another and send stamina. open() shows it,
 * checks its request 250 and answers with the sends left, the stamina waiting and the mates; the
 * tests then work on single rows. Reading stage.sent() also empties it, which is why a later check
 * for "" holds although something was sent before.
 */
#include "guild/GongHuiTiLiLayer.h"
#include "Stage.h"
#include "local/replies/Guild.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int CLAIM = 7;

// The level serves as the id, too, so mates in one list need different levels: a star for level 50
// goes out as 32 in hexadecimal.
GuildMate mate(const std::string& name, int level, bool hasStar = false)
{
    return {.player = {.id = uint64_t(level), .name = name, .level = level}, .hasStar = hasStar, .canBeHelped = true};
}

class GuildStamina : public testing::Test
{
protected:
    void open(int sendsLeft, int waiting, const std::vector<GuildMate>& mates)
    {
        screen = stage.show(GongHuiTiLiLayer::create());
        EXPECT_EQ(stage.sent(), "250");
        stage.reply(guildStamina(sendsLeft, waiting, mates));
    }
    void tap(const std::string& name, GuildMates::Part part)
    {
        // A row holds the name's label next to its star and button, so the way to a part leads
        // over the label's parent.
        const Node* row = stage.find(name)->parent();
        stage.tap(row->child(part));
    }
    float heightOf(const std::string& name) { return stage.find(name)->toWorld({}).y; }

    Stage stage;
    GongHuiTiLiLayer* screen = nullptr;
};
}

TEST_F(GuildStamina, MatesWithAStarStandFirst)
{
    // Ann stands above Bo although her level is lower, so stars aren't ranked by level; without
    // one, Dan's 70 goes before Cat's 30. The player's own entry is left out.
    open(5, 0, {mate("Ann", 10, true), mate("Cat", 30), mate("Bo", 50, true), mate("Dan", 70), mate("Player", 1)});
    EXPECT_FALSE(stage.shows("Player"));
    EXPECT_GT(heightOf("Ann"), heightOf("Bo"));
    EXPECT_GT(heightOf("Bo"), heightOf("Dan"));
    EXPECT_GT(heightOf("Dan"), heightOf("Cat"));
}

TEST_F(GuildStamina, TwoStarsAreTheMost)
{
    open(5, 0, {mate("Ann", 10, true), mate("Bo", 50, true), mate("Cat", 30)});
    tap("Cat", GuildMates::STAR);
    EXPECT_TRUE(stage.shows(lang("xtts220")));
    EXPECT_EQ(stage.sent(), "");
    tap("Bo", GuildMates::STAR);
    EXPECT_EQ(stage.sent(), "251: 00 00 00 00 00 00 00 32");
    // Bo's star is taken back, which makes room for Cat's.
    stage.reply(guildStar(false));
    EXPECT_TRUE(stage.showsWhole("1/2"));
    tap("Cat", GuildMates::STAR);
    stage.reply(guildStar(true));
    EXPECT_TRUE(stage.showsWhole("2/2"));
}

TEST_F(GuildStamina, StaminaIsSentAsLongAsThereIsSome)
{
    open(2, 0, {mate("Ann", 10), mate("Bo", 9)});
    tap("Ann", GuildMates::HELP);
    EXPECT_EQ(stage.sent(), "252: 00 00 00 00 00 00 00 0A");
    // After true the mate can be helped again, after false the button is gone. Both count, so the
    // two sends are used up before Bo's turn.
    stage.reply(staminaSent(true));
    tap("Ann", GuildMates::HELP);
    stage.forgetSent();
    stage.reply(staminaSent(false));
    EXPECT_EQ(stage.find("Ann")->parent()->child(GuildMates::HELP), nullptr);
    tap("Bo", GuildMates::HELP);
    EXPECT_TRUE(stage.shows(lang("xtts221")));
    EXPECT_EQ(stage.sent(), "");
}

TEST_F(GuildStamina, WhatTheOthersSentIsClaimedOnce)
{
    open(2, 15, {});
    EXPECT_TRUE(stage.shows(lang("ghjm64")));
    stage.tapTag(CLAIM);
    EXPECT_EQ(stage.sent(), "253");
    // The 80 is the new total and is taken as it stands, not added to what the player had.
    stage.reply(staminaTaken(15, 80, SceneStage::DATE));
    EXPECT_EQ(user->stamina, 80);
    stage.wait(2);
    stage.tap(lang("queding"));
    stage.tapTag(CLAIM);
    EXPECT_EQ(stage.sent(), "");
}
