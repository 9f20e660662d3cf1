/*
 * Starts the game through AppDelegate and checks the launch, the lookup of files and the way into
 * the background and back. The Launch fixture puts a test stage around the delegate; a test calls
 * game.launched() first, lets time pass with stage.wait() or stage.tick(), and reads what went to
 * the server with stage.sent(). The last test does without the stage, and starts and stops the
 * Director itself for each screen size.
 */
#include "Stage.h"
#include "TestFiles.h"
#include "app/AppDelegate.h"
#include "app/SplashScene.h"
#include "city/MainCity.h"
#include "login/LoadScene.h"
#include "login/TempScene.h"
#include "net/Configuration.h"
#include "net/Xxtea.h"
#include "player/GlobalSchedule.h"
#include "ui/Session.h"
#include "ui/Utils.h"

#include <gtest/gtest.h>

namespace
{
class Launch : public testing::Test
{
protected:
    AppDelegate game; // goes last
    Stage stage;
};
}

TEST_F(Launch, LeadsFromTheHealthNoticeToLoading)
{
    user = nullptr; // nobody has logged in yet
    game.launched();
    game.enteredBackground();
    game.enteredForeground();
    EXPECT_EQ(stage.sent(), "");

    // The two checks stand 1.4 and 1.6 seconds after the launch, so the change of scene has to
    // fall between them.
    stage.wait(1.4f);
    EXPECT_TRUE(SplashScene::getInstance());
    stage.wait(0.2f);
    EXPECT_FALSE(SplashScene::getInstance());
    EXPECT_TRUE(LoadScene::getInstance());
}

TEST_F(Launch, FindsDownloadedFilesFirstAndDecryptsThem)
{
    putFile(stage.folder() + "package/json/screen.json", "packed");
    putFile(stage.folder() + "package/sound/a.mp3", "sound");
    Files::setResourcePath(stage.folder() + "package");
    game.launched();
    EXPECT_EQ(Files::read("screen.json"), "packed");
    EXPECT_EQ(Files::read("a.mp3"), "sound");

    putFile(stage.folder() + "json/screen.json",
            Configuration::resourceSign() + Xxtea::encrypt("downloaded", Configuration::resourceKey()));
    // The first read found screen.json in the package. Without forgetting that lookup, the copy
    // downloaded since could stay unseen.
    Files::forgetLookups();
    EXPECT_EQ(Files::read("screen.json"), "downloaded");
    Files::setResourcePath("");
}

TEST_F(Launch, TellsTheServerWhenThePlayerIsBack)
{
    game.launched();
    stage.show(Node::create());
    const uint64_t start = GlobalSchedule::getServerTime();
    stage.tick(3);
    // Three frames give 3 * 33 = 99; the fraction of a millisecond is dropped in each frame and
    // not carried on.
    EXPECT_EQ(GlobalSchedule::getServerTime(), start + 3 * 33) << "whole milliseconds of each frame";

    game.enteredBackground();
    EXPECT_EQ(user->backgroundTime, user->serverTime);
    EXPECT_TRUE(user->wasInBackground);

    const uint64_t left = GlobalSchedule::getServerTime();
    // A second passes on the stage, but the server time must stand still while the game is in the
    // background.
    stage.wait(1);
    EXPECT_EQ(GlobalSchedule::getServerTime(), left);
    game.enteredForeground();
    EXPECT_EQ(stage.sent(), "101");

    Session::dropTo(TempScene::createScene);
    stage.tick();
    game.enteredBackground();
    game.enteredForeground();
    EXPECT_EQ(stage.sent(), "") << "the player has logged out";
}

TEST(LaunchSizes, FillTheShorterWay)
{
    // The window keeps the shape of the frame and is at least 1136 by 640: 1024x768 gives a height
    // of 768 * 1136 / 1024 = 852, and 1920x1080 a width of 1920 * 640 / 1080 = 1137.8, which the
    // tolerance of 1 lets pass as 1138.
    const struct
    {
        Size frame;
        Size window;
        int cutOut;
    } cases[] = {
        {{1136, 640}, {1136, 640}, 0},
        {{1024, 768}, {1136, 852}, 0},
        {{1920, 1080}, {1138, 640}, 0},
        {{2340, 1080}, {1387, 640}, 40}, // a long phone shows more at its sides
    };
    for (const auto& [frame, window, cutOut] : cases)
    {
        AppDelegate game;
        Log::setQuiet(true);
        Director::start({.title = "test", .frame = frame, .screen = Director::Options::BLIND});
        game.launched();
        EXPECT_NEAR(Director::windowSize().width, window.width, 1) << frame.width;
        EXPECT_NEAR(Director::windowSize().height, window.height, 1) << frame.width;
        EXPECT_EQ(iPhoneXOffsetWidth(), cutOut) << frame.width;
        Director::stop();
        Log::setQuiet(false);
    }
}
