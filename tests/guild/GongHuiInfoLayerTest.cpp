/*
 * Tests the guild's screen for its members, officers and president. A test opens it with a title
 * for the player, and the reply to request 245 brings a small guild whose president is either the
 * player or Ann. From there it goes through the tabs, cards and settings, answering each request
 * with success, a refusal or a broken reply. Counts, titles and the player's record must change
 * with the accepted reply and not before.
 */
#include "guild/GongHuiInfoLayer.h"
#include "Stage.h"
#include "city/MainCity.h"
#include "guild/MemberCard.h"
#include "local/replies/Guild.h"
#include "local/replies/Players.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
// Tags are unique within one view only: 7 is the guild's sign and also the arrow in the settings,
// so a tap depends on what is open.
enum Button
{
    SETTINGS = 23,
    REFUSE_ALL = 24,
    CONFIRM = 2,
    LEVEL_BACK = 6,
    LEVEL_ON = 7,
    ICON = 7,
    MAKE_ELITE = 18,
    HAND_OVER = 20,
    EXPEL = 21
};
// CAT is the first of the guests: Guest0 has 9, Guest1 has 10 and Guest2 has 11.
constexpr uint64_t ANN = 7, BO = 8, CAT = 9;

class GuildInfo : public testing::Test
{
protected:
    void open(int ownTitle)
    {
        screen = stage.show(GongHuiInfoLayer::create());
        EXPECT_EQ(stage.sent(), "245");
        // Makes sure of a single president: the player, whose id is 1, or else Ann.
        stage.reply(guildInfo(guildLedBy(ownTitle == PRESIDENT ? 1 : ANN, ownTitle)));
        EXPECT_TRUE(screen->buttonsEnabled);
    }
    static GuildRecord guildLedBy(uint64_t president, int ownTitle)
    {
        // Three of four places are taken, which reads "3/4". Bo is an elite, so with an elite
        // player the other count is "2/5".
        GuildRecord guild{{.id = 5, .server = 1, .name = "Dawn", .icon = 2, .level = 3, .joinRule = 2}, 4, 5, {}};
        guild.members = {{.player = {.id = 1, .name = "Player"}, .title = ownTitle},
                         {.player = {.id = ANN, .name = "Ann"},
                          .title = president == ANN ? PRESIDENT : MEMBER,
                          .credits = 7,
                          .creditsTotal = 9},
                         {.player = {.id = BO, .name = "Bo"}, .title = ELITE}};
        return guild;
    }
    // Points and signs are drawn as pictures and have no text to search for, so the file name has
    // to do. Null if none is shown.
    static Node* picture(const std::string& name)
    {
        return Sight::find([&](const Node& node) {
            const auto* sprite = dynamic_cast<const Sprite*>(&node);
            return sprite && sprite->picture().name == name;
        });
    }
    void openCard(const std::string& name)
    {
        stage.tap(name);
        // Drops the request for the card, so the caller's next message is the one its own tap
        // sends.
        stage.forgetSent();
        stage.reply(playerCard({.name = name}));
    }
    void openRequests(int count)
    {
        std::vector<GuildRequest> requests;
        for (int i = 0; i < count; ++i)
            requests.push_back(
                {.player = {.id = CAT + i, .name = "Guest" + std::to_string(i)}, .time = SceneStage::DATE});
        stage.tap(lang("ghjm20"));
        EXPECT_EQ(stage.sent(), "238");
        stage.reply(guildRequests(requests));
    }

    Stage stage;
    GongHuiInfoLayer* screen = nullptr;
};
}

TEST_F(GuildInfo, TellsThePlayersRecordAboutTheGuild)
{
    open(ELITE);
    EXPECT_EQ(user->guildState, 3);
    EXPECT_EQ(user->guildJob, ELITE);
    EXPECT_EQ(user->guildName, "Dawn");
    EXPECT_TRUE(stage.showsWhole("3/4"));
    EXPECT_TRUE(stage.showsWhole("2/5"));
}

TEST_F(GuildInfo, ListsWhatMembersHaveGivenAndHaveLeft)
{
    open(MEMBER);
    // Ann's total of 9 and her remaining 7 differ, so swapped columns would be noticed. Each digit
    // must stand within 50 of its caption from side to side.
    for (const auto& [caption, digit] : {std::pair{"ghjm30", "9"}, {"ghjm31", "7"}})
    {
        const Node* points = picture("ui_jjc_shuzi_" + std::string(digit) + ".png");
        ASSERT_TRUE(points) << caption;
        EXPECT_NEAR(points->toWorld({}).x, stage.find(lang(caption))->toWorld({}).x, 50) << caption;
    }
}

TEST_F(GuildInfo, WhatDidNotComeCanBeAskedForAgain)
{
    // open would give a complete answer, so the screen is shown by hand here and its reply cut
    // short.
    screen = stage.show(GongHuiInfoLayer::create());
    stage.replyCutShort(guildInfo(guildLedBy(ANN, MEMBER)));
    EXPECT_FALSE(stage.shows("Ann"));
    stage.forgetSent();
    stage.tap(lang("ghjm19"));
    EXPECT_EQ(stage.sent(), "245");
    stage.reply(guildInfo(guildLedBy(ANN, MEMBER)));

    stage.tap(lang("ghjm20"));
    stage.refuse("xtts001");
    EXPECT_TRUE(stage.shows("Ann")) << "the tab before it stays";
    stage.forgetSent();
    stage.tap(lang("ghjm20"));
    EXPECT_EQ(stage.sent(), "238");
}

TEST_F(GuildInfo, ThePresidentGivesOffices)
{
    open(PRESIDENT);
    openCard("Ann");
    stage.tapTag(MAKE_ELITE);
    // Eight bytes of player id, then the action.
    EXPECT_EQ(stage.sent(), "246: 00 00 00 00 00 00 00 07 01");
    stage.refuse("xtts001");
    stage.tapTag(MAKE_ELITE);
    stage.reply(acceptedReply(GUILD_MEMBER_ACTION));
    // Bo and now Ann. The refusal before left the card open, so the second tap could follow
    // directly.
    EXPECT_TRUE(stage.showsWhole("2/5"));

    openCard("Ann");
    stage.tapTag(HAND_OVER);
    stage.reply(acceptedReply(GUILD_MEMBER_ACTION));
    EXPECT_EQ(user->guildJob, ELITE);
    // Still two, but others: Ann has become president, and the player has taken her place beside
    // Bo as an elite.
    EXPECT_TRUE(stage.showsWhole("2/5"));
    openCard("Bo");
    EXPECT_FALSE(stage.find(EXPEL));
}

TEST_F(GuildInfo, ThePresidentChoosesTheSign)
{
    const auto shown = [](int icon) { return picture(guildIcon(icon)); };
    open(PRESIDENT);
    stage.tapTag(ICON);
    stage.tap(shown(8));
    EXPECT_EQ(stage.sent(), "241: 00 00 00 08");
    // The old sign stays until the guild accepts the new one.
    EXPECT_TRUE(shown(2));
    stage.reply(acceptedReply(GUILD_ICON_CHANGE));
    EXPECT_TRUE(shown(8));

    open(ELITE);
    EXPECT_FALSE(stage.find(ICON));
}

TEST_F(GuildInfo, WhoHasLeftAlreadyCountsAsExpelled)
{
    open(PRESIDENT);
    openCard("Bo");
    stage.tapTag(EXPEL);
    stage.refuse("xtts001");
    EXPECT_TRUE(stage.find<MemberCard>());
    EXPECT_TRUE(stage.showsWhole("3/4"));
    stage.tapTag(EXPEL);
    // This refusal, unlike the one before, is taken as a success: Bo leaves the list, so the
    // members fall from 3 to 2 and the elites from 1 to 0.
    stage.refuse("xtts254");
    EXPECT_FALSE(stage.find<MemberCard>());
    EXPECT_TRUE(stage.showsWhole("2/4"));
    EXPECT_TRUE(stage.showsWhole("0/5"));
    EXPECT_TRUE(screen->buttonsEnabled);
}

TEST_F(GuildInfo, ACardThatDidNotComeLeavesTheList)
{
    open(MEMBER);
    // Refused, empty or broken off, the reply opens no card. That Ann can be tapped in the next
    // round shows that the list has stayed usable.
    for (const auto& fail :
         std::initializer_list<std::function<void()>>{[&] { stage.refuse("xtts001"); }, [&] { stage.replyEmpty(); },
                                                      [&] { stage.replyCutShort(playerCard({.name = "Ann"})); }})
    {
        stage.forgetSent();
        stage.tap("Ann");
        EXPECT_EQ(stage.sent(), "370: 00 00 00 00 00 00 00 07");
        fail();
        EXPECT_FALSE(stage.find<MemberCard>());
    }
}

TEST_F(GuildInfo, APresidentCanNotLeave)
{
    open(PRESIDENT);
    stage.tap(lang("ghjm21"));
    EXPECT_TRUE(stage.shows(lang("ghjm50")));

    open(MEMBER);
    stage.tap(lang("ghjm21"));
    stage.wait(1);
    stage.tap(lang("queding"));
    EXPECT_EQ(stage.sent(), "235");
    // After a refusal the player is still in the guild and can ask again.
    stage.refuse("xtts001");
    EXPECT_EQ(user->guildState, 3);
    stage.tap(lang("ghjm21"));
    stage.wait(1);
    stage.tap(lang("queding"));
    stage.reply(acceptedReply(GUILD_QUIT));
    EXPECT_TRUE(MainCity::getInstance());
    EXPECT_EQ(user->guildState, 0);
    EXPECT_EQ(user->guildName, "");
}

TEST_F(GuildInfo, OfficersAnswerRequests)
{
    open(ELITE);
    // The guild has one free place for three guests, so the first one accepted fills it.
    openRequests(3);
    stage.tap(lang("ghjm35")); // of the last one
    // Guest2 has id 11, hex 0B, and the 01 accepts. The refusal further down ends in 00.
    EXPECT_EQ(stage.sent(), "243: 00 00 00 00 00 00 00 0B 01");
    stage.reply(acceptedReply(GUILD_REQUEST_OPTION));
    EXPECT_FALSE(stage.shows("Guest2"));
    stage.tap(lang("ghjm35"));
    EXPECT_TRUE(stage.shows(lang("ghjm52"))) << "the guild is full";
    stage.tap(lang("ghjm36"));
    // That this message comes next also shows that the tap on a full guild sent nothing.
    EXPECT_EQ(stage.sent(), "243: 00 00 00 00 00 00 00 0A 00");
    stage.reply(acceptedReply(GUILD_REQUEST_OPTION));
    stage.tapTag(REFUSE_ALL);
    EXPECT_EQ(stage.sent(), "244");
    stage.reply(acceptedReply(GUILD_REFUSE_ALL));
    EXPECT_TRUE(stage.shows(lang("ghjm38")));

    stage.tap(lang("ghjm19"));
    EXPECT_TRUE(stage.shows("Guest2"));
    EXPECT_TRUE(stage.showsWhole("4/4"));
}

TEST_F(GuildInfo, MembersManageNothing)
{
    open(MEMBER);
    openRequests(1);
    // The buttons are there for members too; a tap explains why it does nothing.
    for (const int key : {SETTINGS, REFUSE_ALL})
    {
        stage.tapTag(key);
        EXPECT_TRUE(stage.shows(lang("xtts206")));
        EXPECT_EQ(stage.sent(), "");
    }
}

TEST_F(GuildInfo, TheLevelLimitGoesRound)
{
    open(PRESIDENT);
    openRequests(0);
    stage.tapTag(SETTINGS);
    const auto shown = [](int level) { return formatText(lang("jibie"), level); };
    // One step back from the start goes round to 60, and two steps on from there give 30.
    stage.tapTag(LEVEL_BACK);
    EXPECT_TRUE(stage.showsWhole(shown(60))) << "the highest";
    stage.tapTag(LEVEL_ON);
    stage.tapTag(LEVEL_ON);
    EXPECT_TRUE(stage.showsWhole(shown(30)));
    // From 30 one back and two on make 35, which is hex 23 in the message, behind the guild's join
    // rule of 2.
    stage.tapTag(LEVEL_BACK);
    stage.tapTag(LEVEL_ON);
    stage.tapTag(LEVEL_ON);
    stage.tapTag(CONFIRM);
    EXPECT_EQ(stage.sent(), "242: 02 00 00 00 23");
    // The settings stay open with the chosen level, so confirming again sends the same choice.
    stage.refuse("xtts001");
    stage.tapTag(CONFIRM);
    stage.reply(acceptedReply(GUILD_SETTING));
    EXPECT_TRUE(stage.shows(lang("ghjm39") + lang("phbjm003") + " 35"));
    EXPECT_TRUE(screen->buttonsEnabled);
}
