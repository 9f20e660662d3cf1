/*
 * Plays the guild list, and the founding dialog behind it, with the server's part given by hand: a
 * test shows a first page, taps buttons by tag, compares the request that went out byte by byte
 * and then feeds in a reply. What became of the player is read from the shared user and from
 * whether the guild's scene has opened.
 */
#include "guild/GongHuiListLayer.h"
#include "Stage.h"
#include "guild/GongHuiScene.h"
#include "guild/GuildFounding.h"
#include "guild/GuildPages.h"
#include "local/replies/Guild.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
class GuildList : public testing::Test
{
protected:
    void show(const std::vector<ListedGuild>& firstPage)
    {
        constexpr size_t HEAD = 11; // with the server's consent
        // The screen is created from the fields of an accepted reply, so its reader starts behind
        // the head; cutting a byte more or less would shift all of them.
        Package page(GUILD_LIST, bytesOf(guildPage(firstPage)).substr(HEAD));
        screen = stage.show(GongHuiListLayer::create(page));
    }
    static std::vector<ListedGuild> guilds(int count, const std::string& name)
    {
        std::vector<ListedGuild> list;
        for (int i = 0; i < count; ++i)
            list.push_back({.id = uint64_t(i + 1), .name = name + std::to_string(i)});
        return list;
    }
    void found(const std::string& name)
    {
        stage.tapTag(GuildFounding::NAME);
        Director::typed(name);
        stage.tapTag(GuildFounding::FOUND);
    }

    Stage stage;
    GongHuiListLayer* screen = nullptr;
};
}

TEST_F(GuildList, EachPageIsAskedForOnce)
{
    show(guilds(10, "Dawn"));
    stage.tapTag(GuildPages::PAGE_BACK);
    EXPECT_EQ(stage.sent(), "");
    stage.tapTag(GuildPages::PAGE_ON);
    EXPECT_EQ(stage.sent(), "237: 00 00 00 02");
    // A damaged page must leave the first one standing and the second still unknown, so that the
    // next tap can ask again.
    stage.replyCutShort(guildPage(guilds(2, "Dusk")));
    EXPECT_TRUE(stage.shows("Dawn0"));
    stage.tapTag(GuildPages::PAGE_ON);
    stage.forgetSent();
    stage.reply(guildPage(guilds(2, "Dusk")));
    EXPECT_TRUE(stage.shows("Dusk1"));
    EXPECT_FALSE(stage.shows("Dawn0"));

    stage.tapTag(GuildPages::PAGE_ON);
    EXPECT_TRUE(stage.shows("Dusk0")) << "the last one";
    stage.tapTag(GuildPages::PAGE_BACK);
    EXPECT_TRUE(stage.shows("Dawn0"));
    stage.tapTag(GuildPages::PAGE_ON);
    EXPECT_TRUE(stage.shows("Dusk0"));
    EXPECT_EQ(stage.sent(), "");
}

TEST_F(GuildList, APageBehindTheLastOneLeavesThePlayerThere)
{
    show(guilds(10, "Dawn"));
    stage.tapTag(GuildPages::PAGE_ON);
    stage.forgetSent();
    // An empty page means that the one before it was the last. That is remembered, so the next tap
    // sends nothing.
    stage.reply(guildPage({}));
    EXPECT_TRUE(stage.shows(lang("xtts256")));
    EXPECT_TRUE(stage.shows("Dawn9"));
    stage.tapTag(GuildPages::PAGE_ON);
    EXPECT_EQ(stage.sent(), "");

    show({});
    EXPECT_TRUE(stage.shows(lang("ghjm48")));
    EXPECT_FALSE(stage.find(GuildPages::PAGE_ON));
}

TEST_F(GuildList, OnlyAGuildThatTakesThePlayerIsAsked)
{
    struct Case
    {
        ListedGuild guild;
        std::string tip, sent;
    };
    // The limits 21 and 20 lie on either side of what the test player reaches. The last id needs
    // more than 32 bits: cut to an int, it would go out as a plain 3.
    const Case cases[] = {
        {{.id = 1, .joinRule = 3}, lang("ghjm15"), ""},
        {{.id = 2, .levelLimit = 21}, lang("ghjm53"), ""},
        {{.id = 0x100000003, .levelLimit = 20}, "", "239: 00 00 00 01 00 00 00 03"},
    };
    for (const auto& [guild, tip, sent] : cases)
    {
        show({guild});
        stage.tapTag(GuildPages::JOIN);
        EXPECT_EQ(stage.sent(), sent);
        EXPECT_TRUE(tip.empty() || stage.shows(tip));
    }
    show({{.members = 15, .memberLimit = 15}});
    EXPECT_FALSE(stage.find(GuildPages::JOIN));
}

TEST_F(GuildList, AGuildAnswersAtOnceOrLater)
{
    show(guilds(2, "Dawn"));
    // A reply of 0 admits nobody yet, but it takes away that guild's button: of two one is left,
    // then none.
    for (const int left : {1, 0})
    {
        stage.tapTag(GuildPages::JOIN);
        stage.reply(guildJoined(0));
        EXPECT_EQ(stage.find(GuildPages::JOIN) != nullptr, left == 1);
        EXPECT_EQ(user->guildState, 0);
    }

    show(guilds(1, "Dusk"));
    stage.tapTag(GuildPages::JOIN);
    stage.reply(guildJoined(5));
    EXPECT_TRUE(GongHuiScene::getInstance());
    EXPECT_EQ(user->guildState, 5);
    EXPECT_EQ(user->guildJob, MEMBER);
    // The reply is built from the 5 alone, so the name has to come from the entry that was tapped.
    EXPECT_EQ(user->guildName, "Dusk0");
}

TEST_F(GuildList, AGuildIsFoundedForDiamonds)
{
    show({});
    stage.tap(lang("ghjm01"));
    user->diamond = 299;
    // Founding costs 300, so 299 fails before anything is sent. The name stays in the field; the
    // request below carries it without the spaces behind it but with those in front.
    found("  Ann's  ");
    EXPECT_TRUE(stage.shows(lang("xtts002")));
    EXPECT_EQ(stage.sent(), "");

    user->diamond = 300;
    stage.tapTag(GuildFounding::ICON);
    stage.tapTag(6);
    stage.tapTag(GuildFounding::FOUND);
    EXPECT_EQ(stage.sent(), "240: 00 00 00 06 '  Ann's'");
    stage.refuse("xtts191");
    EXPECT_FALSE(GongHuiScene::getInstance());
    // After a refusal the dialog still holds name and icon, so one tap is enough.
    stage.tapTag(GuildFounding::FOUND);
    stage.reply(guildFounded(7, 1));
    EXPECT_TRUE(GongHuiScene::getInstance());
    // The reply sets the 7; subtracting the price here would give 0.
    EXPECT_EQ(user->diamond, 7);
    EXPECT_EQ(user->guildJob, PRESIDENT);
}

TEST_F(GuildList, AGuildNeedsAName)
{
    user->diamond = 300;
    show({});
    stage.tap(lang("ghjm01"));
    found("   ");
    EXPECT_EQ(stage.sent(), "");
}
