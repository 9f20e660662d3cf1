/*
 * Visits the buildings on the guild's grounds: which of them open at the guild's level, what the
 * welfare pays out and when a changed notice is saved. The fixture enters the scene with a guild
 * of level 1. Most tests call press() for a building directly, while one goes through real touches
 * to tell a tap from a drag.
 */
#include "guild/GongHuiScene.h"
#include "Stage.h"
#include "guild/GuildNotice.h"
#include "local/replies/Guild.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int GEM_PACK = 1112001;

class GuildGrounds : public testing::Test
{
protected:
    GuildGrounds()
    {
        user->guildState = 1;
        Director::replaceScene(GongHuiScene::createScene());
        stage.tick();
        grounds = GongHuiScene::getInstance();
    }

    Stage stage;
    GongHuiScene* grounds = nullptr;
};

void setOpenLevels(const ValueVector& levels)
{
    // Changes one entry in a copy and puts the whole map back, so the rest of the table stays as
    // it was.
    ValueMap system = user->getBaseSystemMap();
    system["guildbuilding_open"] = levels;
    user->baseSystemMap = system;
}
}

TEST_F(GuildGrounds, BuildingsOpenWithTheGuildsLevel)
{
    // The last entry asks for level 2, the number in the welfare's tip; the same press is let
    // through once guildState is 2.
    setOpenLevels({1, 1, 1, 1, 1, 2});
    struct Case
    {
        int building;
        std::string tip;
    };
    const Case cases[] = {{GongHuiScene::UNUSED, lang("itemjump1001")},
                          {GongHuiScene::WELFARE, formatText(lang("ghjm49"), 2)},
                          {GongHuiScene::NOTICE, lang("itemjump1001")}}; // the table doesn't name it
    for (const auto& [building, tip] : cases)
    {
        grounds->press(building);
        EXPECT_TRUE(stage.shows(tip));
        EXPECT_EQ(stage.sent(), "");
    }
    user->guildState = 2;
    grounds->press(GongHuiScene::WELFARE);
    EXPECT_EQ(stage.sent(), "249");
}

TEST_F(GuildGrounds, ATapOpensABuildingAndADragDoesNot)
{
    const Node* hall = stage.find(GongHuiScene::INFORMATION);
    const Vec2 at = hall->toWorld(hall->size().center());
    // The finger starts in the middle of the hall, so a building that opened on touch down would
    // give itself away here.
    stage.drag(at, at + Vec2{30, 0});
    EXPECT_EQ(stage.sent(), "");
    stage.tap(hall);
    EXPECT_EQ(stage.sent(), "245");
}

TEST_F(GuildGrounds, AVisitBringsTheWelfareOnce)
{
    const Rewards rewards{{MONEY_GOLD, 50}, {GEM_PACK, 2}};
    const int gold = user->gold;
    grounds->press(GongHuiScene::WELFARE);
    // Half a reply may not pay out half the rewards: the gold stands first in the list, yet none
    // is added.
    stage.replyCutShort(guildWelfare(false, rewards));
    EXPECT_EQ(user->gold, gold);

    grounds->press(GongHuiScene::WELFARE);
    stage.reply(guildWelfare(false, rewards));
    EXPECT_EQ(user->gold, gold + 50);
    EXPECT_EQ(user->getItemNumberInBag(GEM_PACK), 2);
    stage.wait(2);
    stage.tap(lang("queding"));

    grounds->press(GongHuiScene::WELFARE);
    // The same rewards come along, but the flag says they were taken before, so the gold stays 50
    // above the start.
    stage.reply(guildWelfare(true, rewards));
    EXPECT_TRUE(stage.shows(lang("mrltjm04")));
    EXPECT_EQ(user->gold, gold + 50);
}

TEST_F(GuildGrounds, NothingToGiveLeavesThemOpen)
{
    grounds->press(GongHuiScene::WELFARE);
    // No reward box opens here whose closing could switch the buttons on again, so they must be on
    // right away.
    stage.reply(guildWelfare(false, {}));
    EXPECT_TRUE(grounds->buttonsEnabled);
}

TEST_F(GuildGrounds, AChangedNoticeIsSavedWhenItCloses)
{
    const auto open = [this](const std::string& notice, bool canEdit) {
        grounds->press(GongHuiScene::NOTICE);
        stage.reply(guildNotice(notice, canEdit));
        // Drops the request for the notice itself, so that the checks see what closing sends.
        stage.forgetSent();
        return stage.find<GuildNotice>();
    };
    open("", false)->close();
    EXPECT_EQ(stage.sent(), "");

    GuildNotice* dialog = open("Hello", true);
    stage.tapTag(GuildNotice::EDIT);
    Director::typed("abc");
    EXPECT_TRUE(stage.shows("abc"));
    EXPECT_FALSE(stage.shows("Hello"));
    dialog->close();
    EXPECT_EQ(stage.sent(), "248: 'abc'");
    // Without an answer the dialog stays and keeps the text for another try. After a refusal the
    // third close() lets the text go.
    stage.replyEmpty();
    EXPECT_TRUE(stage.find<GuildNotice>());
    dialog->close();
    stage.refuse("xtts206");
    dialog->close();
    EXPECT_FALSE(stage.find<GuildNotice>()) << "what the server doesn't want keeps nobody there";
    EXPECT_TRUE(grounds->buttonsEnabled);
}
