/*
 * Plays the way from the server list through the login to the city, with the servers' answers
 * supplied by the tests. Request 1 asks for the server list and request 110 logs the player in. A
 * typical test calls arriveAtLoginScreen(), then enter(), and then answers the open 110 with a
 * player, a refusal or a failure. Some change the account while a 110 is open, so that its answer
 * comes too late and has to be dropped.
 */
#include "login/LoadScene.h"
#include "LoginStage.h"
#include "Paths.h"
#include "city/MainCity.h"
#include "guide/Tutorial.h"
#include "login/LoginMenu.h"
#include "net/Configuration.h"
#include "player/Formation.h"
#include "ui/Texts.h"

#include <filesystem>

#include <gtest/gtest.h>

namespace
{
constexpr int MANY_STEPS = 70;

// Stands in for the device, with a network that can be switched off. The page goes to a string of
// the fixture, because the Phone itself belongs to Device once it is in use.
struct Phone : Device
{
    explicit Phone(std::string* opened) : opened(opened) {}
    bool reachable() override { return hasNetwork; }
    void openUrl(const std::string& url) override { *opened = url; }
    bool hasNetwork = true;
    std::string* opened;
};

class Login : public testing::Test
{
protected:
    Login()
    {
        auto device = std::make_unique<Phone>(&opened);
        phone = device.get();
        Device::use(std::move(device));
    }

    // Checks that the server list is what was asked for before answering, so each call after a
    // restart or a change of account also proves that the list was requested anew.
    void arriveAtLoginScreen(const Lobby& lobby)
    {
        EXPECT_EQ(stage.asked(), "1");
        stage.reply(serverList(lobby));
    }

    // Ticks long enough for loading to reach the point where it waits for the player, which the
    // tests see as 61%. A notice must have been closed before, since it keeps the button from
    // working.
    void enter()
    {
        stage.tapTag(LoginMenu::ENTER);
        stage.tick(MANY_STEPS);
    }

    static bool hasQuit()
    {
        struct Loop : Application
        {
            void launched() override {}
        } loop;
        // Shared with the callback, which may stay queued after this function has returned. If the
        // game has already quit, the loop ends before the callback runs and the flag stays false.
        // Otherwise the callback sets it and quits by itself, so that the loop ends in either
        // case.
        const auto goesOn = std::make_shared<bool>(false);
        Director::later([goesOn] {
            *goesOn = true;
            Director::quit();
        });
        Director::runLoop(loop);
        return !*goesOn;
    }

    std::string opened; // the page that the game has shown in the browser
    LoginStage stage;
    // Not owned: Device holds the object, and this pointer only lets a test change the network.
    Phone* phone = nullptr;
};

const Lobby TWO_SERVERS{.servers = {{.id = 1, .name = "Dawn"}, {.id = 2, .group = 7, .name = "Dusk", .flag = 4}}};
}

TEST_F(Login, LeadsFromTheServersToTheCity)
{
    Lobby lobby = TWO_SERVERS;
    lobby.notice = "Welcome back";
    arriveAtLoginScreen(lobby);
    EXPECT_TRUE(stage.shows("Dusk-2服")) << "the recommended one";
    stage.tap(stage.find(LoginMenu::ENTER)->toWorld({5, 5})); // what the notice's own button leaves free
    EXPECT_TRUE(stage.shows("Welcome back")) << "it is to be read first";
    EXPECT_EQ(user->noticeText, "Welcome back");
    stage.tap("知道了");

    enter();
    EXPECT_TRUE(stage.shows("61%"));
    EXPECT_EQ(user->serverGroupID, 7);
    EXPECT_EQ(stage.sent(), "110: 00 00 00 02 00 01 37 '7_42' 01");
    stage.reply(loginReply(
        {.id = 9, .name = "Ann", .head = 1, .level = 3, .pets = {{1000001, {}}}, .formations = {{1, {{2, 1000001}}}}}));
    stage.tick(MANY_STEPS);
    EXPECT_TRUE(MainCity::getInstance());
    EXPECT_FALSE(LoadScene::getInstance());
    EXPECT_EQ(user->nickName, "Ann");
    EXPECT_GT(user->getPetTotalPower(Formation::MAIN), 0);
    ASSERT_EQ(ChannelService::roles().size(), 1u);
    EXPECT_FALSE(Log::has("token-of-42"));

    stage.restart();
    // Noon now carries the flag that made Dusk the recommended server above, yet Dusk is shown,
    // because the player entered it last.
    arriveAtLoginScreen({.servers = {{.id = 2, .name = "Dusk"}, {.id = 3, .name = "Noon", .flag = 4}}});
    EXPECT_TRUE(stage.shows("Dusk-2服")) << "the one that the player knows";
}

TEST_F(Login, AsksAgainForServersThatDidNotCome)
{
    const std::string list = bytesOf(serverList(TWO_SERVERS));
    // In turn: no answer, an empty one, a page that is no reply at all, a list cut by three bytes,
    // a list without servers and a refusal. To the player they all have to look the same.
    const HttpReply answers[] = {
        {.error = HttpError::TIMEOUT},
        {.status = 200},
        {.status = 200, .body = "<html>Log in to this hotspot</html>"},
        {.status = 200, .body = list.substr(0, list.size() - 3)},
        {.status = 200, .body = bytesOf(serverList({}))},
        {.status = 200, .body = bytesOf(refusal(SERVER_LIST, "xtts001"))},
    };
    for (const HttpReply& answer : answers)
    {
        EXPECT_EQ(stage.asked(), "1");
        stage.answer(answer);
        EXPECT_TRUE(stage.shows("获取服务器信息失败")) << answer.body;
        EXPECT_FALSE(stage.shows("xtts001")) << "a key without its text";
        // The request that this sends is checked by the next round, and after the last one by
        // arriveAtLoginScreen().
        stage.tap("重试");
    }
    arriveAtLoginScreen(TWO_SERVERS);
    EXPECT_FALSE(stage.shows("获取服务器信息失败"));
    EXPECT_TRUE(stage.shows("点击选服"));
}

TEST_F(Login, WaitsForANetwork)
{
    // The scene has already asked for its servers when the test starts; without this, that request
    // would be taken for one sent while offline.
    stage.forgetSent();
    phone->hasNetwork = false;
    LoadScene::getInstance()->sendServerList();
    EXPECT_TRUE(stage.shows("检查网络后重试"));
    stage.tap("重试");
    EXPECT_EQ(stage.asked(), "");
    phone->hasNetwork = true;
    stage.tap("重试");
    EXPECT_EQ(stage.asked(), "1");
}

TEST_F(Login, EndsInADialogWhenThePlayerCanNotComeIn)
{
    const std::string player = bytesOf(loginReply({.name = "Ann"}));
    const HttpReply answers[] = {
        {.error = HttpError::INTERRUPTED},
        {.status = 200},
        {.status = 200, .body = player.substr(0, player.size() - 1)},
    };
    for (const HttpReply& answer : answers)
    {
        arriveAtLoginScreen(TWO_SERVERS);
        enter();
        EXPECT_EQ(stage.asked(), "110");
        stage.answer(answer);
        stage.tick(MANY_STEPS);
        EXPECT_TRUE(stage.shows("连接错误请稍后再试"));
        EXPECT_TRUE(stage.shows("61%"));
        EXPECT_EQ(user->nickName, "");
        stage.restart();
    }
}

TEST_F(Login, LeadsBackToTheLoginScreenWhenAServerRefuses)
{
    arriveAtLoginScreen(TWO_SERVERS);
    enter();
    EXPECT_EQ(stage.asked(), "110");
    stage.refuse("xtts001");
    // Here the key has to appear as its text, unlike in a refused server list, where the bare key
    // is hidden.
    EXPECT_TRUE(stage.shows(lang("xtts001")));
    EXPECT_TRUE(stage.shows("61%"));

    stage.tap("重试");
    EXPECT_FALSE(stage.shows("61%"));
    EXPECT_FALSE(stage.shows("重试"));
    enter();
    EXPECT_EQ(stage.asked(), "110");
}

TEST_F(Login, DropsTheLoginOfAnAccountThatHasBeenLeft)
{
    arriveAtLoginScreen(TWO_SERVERS);
    enter();
    EXPECT_EQ(stage.asked(), "110");
    // The 110 stays open while the account changes, so two requests wait at once: the old login
    // and the new server list.
    QuickSDK::login();
    stage.tick();
    Lobby lobby = TWO_SERVERS;
    lobby.notice = "Welcome back";
    arriveAtLoginScreen(lobby);
    stage.reply(loginReply({.name = "Ann"}));
    EXPECT_EQ(user->nickName, "");
    stage.tap(stage.find(LoginMenu::ENTER)->toWorld({5, 5}));
    EXPECT_TRUE(stage.shows("点击选服")) << "the notice is still to be read";
}

TEST_F(Login, DropsItWhileTheNextAccountWaitsForItsServers)
{
    arriveAtLoginScreen(TWO_SERVERS);
    enter();
    QuickSDK::login();
    stage.tick();
    // Unlike in the test before, the new server list is still unanswered when the old login comes
    // in.
    stage.reply(loginReply({.name = "Ann"}));
    EXPECT_EQ(user->nickName, "");
}

TEST_F(Login, OnlyTheLastOfSeveralAccountsCounts)
{
    constexpr int FIRST_STEP = 100101;
    // Calls the notifier directly, which picks the account and needs no tick. The 110 is left
    // unanswered, so several calls in a row leave several logins open.
    const auto enterAs = [this](const char* account) {
        LoginNotifierImpl().onSuccess(account, "", "");
        arriveAtLoginScreen(TWO_SERVERS);
        enter();
        EXPECT_EQ(stage.sent(), formatText("110: 00 00 00 02 00 01 37 '7_%s' 01", account));
    };
    arriveAtLoginScreen(TWO_SERVERS);
    enterAs("43");
    LoginNotifierImpl().onSuccess("44", "", "");
    arriveAtLoginScreen(TWO_SERVERS);
    // Meets the login of 43, still open while 44 is at the login screen. Nobody waits for it any
    // more, so its failure must not raise a dialog.
    stage.fail(HttpError::TIMEOUT);
    EXPECT_FALSE(stage.shows("连接错误请稍后再试"));

    enterAs("45");
    enterAs("46");
    // The logins of 45 and 46 are both open. Ann answers the older one and is dropped; Bo answers
    // that of 46, the account in use.
    stage.reply(loginReply({.name = "Ann"}));
    EXPECT_EQ(user->nickName, "");
    stage.reply(loginReply({.name = "Bo", .tutorialStep = FIRST_STEP}));
    EXPECT_EQ(user->nickName, "Bo");
    EXPECT_TRUE(tutorial->isActive());
    // The tutorial that Bo's step has started must not run on for the next account.
    enterAs("47");
    EXPECT_FALSE(tutorial->isActive());
}

// With the names and levels of the one before.
TEST_F(Login, AnotherAccountGetsAServerListOfItsOwn)
{
    arriveAtLoginScreen(TWO_SERVERS);
    stage.tap("点击选服");
    EXPECT_TRUE(stage.shows("推荐服务器"));
    LoginNotifierImpl().onSuccess("43", "", "");
    arriveAtLoginScreen(TWO_SERVERS);
    EXPECT_FALSE(stage.shows("推荐服务器"));
    EXPECT_TRUE(stage.shows("点击选服"));
}

TEST_F(Login, DoesNotEnterAClosedServerOrAnIncompleteGame)
{
    arriveAtLoginScreen({.servers = {{.id = 1, .name = "Dawn", .state = 0}}});
    stage.tapTag(LoginMenu::ENTER);
    EXPECT_TRUE(stage.shows("服务器维护中"));
    EXPECT_TRUE(stage.shows("Dawn-1服"));

    // Works on a copy, so that the tables shared by the other tests keep their Item.json.
    std::filesystem::copy(TABLES, stage.folder() + "json");
    std::filesystem::remove(stage.folder() + "json/Item.json");
    Files::setSearchPaths({stage.folder() + "json"});
    stage.restart();
    arriveAtLoginScreen(TWO_SERVERS);
    enter();
    EXPECT_EQ(stage.asked(), "") << "no player without the game's tables";
    EXPECT_TRUE(Log::has("Item"));
    stage.tap("确定");
    EXPECT_TRUE(hasQuit());
}

TEST_F(Login, SendsAnOldProgramToItsDownloadPage)
{
    // One above the program's own version, the smallest minimum that shuts it out.
    arriveAtLoginScreen({.minCoreVersion = user->coreVersion + 1, .servers = TWO_SERVERS.servers});
    stage.tap("更新");
    EXPECT_EQ(opened, Configuration::packagePage());
    EXPECT_TRUE(stage.shows("请下载最新的游戏包"));
}

TEST_F(Login, StartsAnewAfterALogOut)
{
    arriveAtLoginScreen(TWO_SERVERS);
    // The first logout fails and has to leave the scene as it is; the second one goes through.
    ChannelService::nextLogout(ChannelService::FAILED);
    stage.tap("注销");
    stage.tick(2);
    EXPECT_TRUE(LoadScene::getInstance());
    stage.tap("注销");
    stage.tick(2);
    EXPECT_FALSE(LoadScene::getInstance());
    // The old scene is gone at once, but the new one takes a moment to come, and it starts again
    // with the server list.
    stage.wait(0.4f);
    EXPECT_TRUE(LoadScene::getInstance());
    EXPECT_EQ(stage.asked(), "1");
}

TEST_F(Login, GoesOnWithAnotherAccount)
{
    arriveAtLoginScreen(TWO_SERVERS);
    ChannelService::switchAccount("43");
    stage.tick(2);
    EXPECT_EQ(stage.asked(), "1");
    // A switch puts the channel and the account together without the underscore that a login sets
    // between them: "743" here, "7_42" there.
    EXPECT_EQ(user->loginName, "743");
    EXPECT_EQ(user->sdkToken, "token-of-43&uid=43");
    ASSERT_TRUE(LoadScene::getInstance());
    stage.fail();
    EXPECT_TRUE(stage.shows("重试"));
}
