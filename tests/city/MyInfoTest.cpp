/*
 * Drives the player's info page as a popup over the hub and checks it by the texts on screen, the
 * requests sent and the changes to the player. open() builds a fresh hub with the page on top and
 * drops the requests this causes, so a test that wants another level, VIP level or switch sets it
 * before calling open(). Taps go by tag or visible text, and replies are fed in by hand.
 */
#include "city/MyInfo.h"
#include "Stage.h"
#include "city/HubMenu.h"
#include "city/MainCity.h"
#include "items/ItemGetEffect.h"
#include "local/replies/Players.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int CLOSE = 3, VIP = 6, MUSIC = 17, SOUND = 18, REDEEM = 22, CODE = 23;
constexpr int CANDY = 1112001;

class PlayerInfo : public testing::Test
{
protected:
    void open()
    {
        user->headImage = 1; // else the hub would ask for a name
        MainCity* city = stage.show(MainCity::create());
        city->openPopup(MyInfo::create());
        stage.wait(0.5f);
        stage.forgetSent();
    }

    // The text must be on screen, as its parent is used at once. The bar is a sibling of the text;
    // without one, -1 fails the comparison.
    float barBehind(const char* text) const
    {
        for (const Ref<Node>& part : stage.find(text)->parent()->children())
            if (const auto* bar = dynamic_cast<ProgressBar*>(part.get()))
                return bar->percent();
        return -1;
    }

    bool isHubShown() const { return MainCity::getInstance()->child(HubMenu::TAG)->visible(); }

    Stage stage;
};
}

TEST_F(PlayerInfo, ShowsHowFarThePlayerIs)
{
    const struct
    {
        int level, exp;
        const char* text;
        // 11 of 44 points make 25 percent. At level 60 the bar is full whatever exp holds, so
        // 912345 must not show.
        float percent;
    } players[] = {{1, 11, "11/44", 25}, {60, 912345, "已满级", 100}};
    for (const auto& [level, exp, text, percent] : players)
    {
        user->level = level;
        user->exp = exp;
        open();
        EXPECT_TRUE(stage.shows(text));
        EXPECT_EQ(barBehind(text), percent);
    }
}

TEST_F(PlayerInfo, TurnsMusicAndSoundOffAndOn)
{
    user->setMusic(true);
    user->setSound(true);
    open();
    // A track other than the hub's plays first. Switching the music on again has to start
    // main.mp3, not resume this one.
    user->playMusic("battle.mp3");
    stage.tapTag(MUSIC);
    stage.tapTag(SOUND);
    EXPECT_EQ(Sound::music(), "");
    EXPECT_FALSE(Settings::flag("KEY_LOCAL_USER_MUSIC", true));
    EXPECT_FALSE(Settings::flag("KEY_LOCAL_USER_SOUND", true));

    stage.tapTag(MUSIC);
    EXPECT_EQ(Sound::music(), "main.mp3");
    EXPECT_TRUE(Settings::flag("KEY_LOCAL_USER_MUSIC"));
    EXPECT_FALSE(user->getSound());
}

TEST_F(PlayerInfo, RedeemsAGiftCode)
{
    open();
    EXPECT_FALSE(stage.shows(lang("jhmjm02"))) << "the server takes none";

    user->systemSwitchMap["KEY_CODE_OPEN"] = 1;
    open();
    // One node is measured three times: at rest, above the keyboard, and back in its place after
    // REDEEM.
    const Node* field = stage.find(CODE);
    const float low = field->toWorld({}).y;
    stage.tapTag(REDEEM);
    EXPECT_EQ(stage.sent(), "") << "nothing is typed yet";
    stage.tapTag(CODE);
    EXPECT_GT(field->toWorld({}).y, low + 200) << "above the keyboard";
    Director::typed("GIFT-1");
    stage.tapTag(REDEEM);
    EXPECT_EQ(field->toWorld({}).y, low);
    EXPECT_EQ(stage.sent(), "327: 'GIFT-1'");

    // A reply that breaks off must give nothing, not even the gold it lists. The code stays in the
    // field, so the next tap sends it again without typing.
    stage.replyCutShort(giftCodeRewards({{MONEY_GOLD, 50}, {CANDY, 2}}));
    EXPECT_EQ(user->gold, 0);
    stage.tapTag(REDEEM);
    EXPECT_EQ(stage.sent(), "327: 'GIFT-1'");
    stage.reply(giftCodeRewards({{MONEY_GOLD, 50}, {CANDY, 2}}));
    EXPECT_EQ(user->gold, 50);
    EXPECT_EQ(user->getItemNumberInBag(CANDY), 2);
    EXPECT_TRUE(stage.find(ItemGetEffect::TAG));
    EXPECT_TRUE(stage.shows(lang("jhmjm02"))) << "the field is empty again";
}

TEST_F(PlayerInfo, ShowsTheNoticeOnceThereIsOne)
{
    open();
    stage.tap("游戏公告");
    EXPECT_TRUE(stage.shows(lang("xlsjm020")));

    user->noticeText = "Welcome";
    stage.tap("游戏公告");
    EXPECT_TRUE(stage.shows("Welcome"));
    // This tap must not get past the notice to the page below. Only after 确定 does CLOSE end the
    // page and free the hub's buttons.
    stage.tapTag(CLOSE);
    EXPECT_TRUE(stage.shows("Welcome")) << "it is read first";
    stage.tap("确定");
    EXPECT_FALSE(stage.shows("Welcome"));
    stage.tapTag(CLOSE);
    EXPECT_FALSE(stage.shows("游戏公告"));
    EXPECT_TRUE(MainCity::getInstance()->buttonsEnabled);
}

TEST_F(PlayerInfo, TheVipPageTakesTheHubsPlace)
{
    user->vipLevel = 3;
    open();
    stage.tapTag(VIP);
    EXPECT_TRUE(stage.shows("VIP3"));
    EXPECT_FALSE(stage.shows("游戏公告"));
    EXPECT_FALSE(isHubShown());
    // Unlike closing the page, moving on to VIP leaves the hub's buttons off.
    EXPECT_FALSE(MainCity::getInstance()->buttonsEnabled);
}

TEST_F(PlayerInfo, LogsOut)
{
    open();
    stage.tap("退出登录");
    EXPECT_FALSE(MainCity::getInstance());
}
