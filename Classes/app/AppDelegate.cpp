/*
 * Sets the game up at its start and carries it through being hidden and shown again. The decoder,
 * design size, search paths and font are in place before the splash scene is created, since that
 * scene already loads a picture. Hiding notes the time in the player's record; showing asks the
 * server for a sync, and the reply decides whether the session goes on.
 */
#include "app/AppDelegate.h"

#include "app/ResourcesDecode.h"
#include "app/SplashScene.h"
#include "city/MainCity.h"
#include "events/PayingScreen.h"
#include "guide/Tutorial.h"
#include "login/LoadScene.h"
#include "login/ResourceUpdate.h"
#include "net/Configuration.h"
#include "net/HttpConn.h"
#include "net/Message.h"
#include "player/GameUser.h"
#include "player/GlobalSchedule.h"
#include "ui/Utils.h"

namespace
{
constexpr float FRAMES_PER_SECOND = 30;
constexpr const char* FONT = "fzcyjt.ttf";

constexpr const char* PACKAGE[] = {"sound", "UI",     "map",   "fonts",    "json", "shader", "pet",
                                   "item",  "effect", "skill", "maincity", "half", "huodong"};

void decodeResources()
{
    const std::string &key = Configuration::resourceKey(), &sign = Configuration::resourceSign();
    ResourcesDecode::sharedDecode()->setXXTeaKey(key.c_str(), int(key.size()), sign.c_str(), int(sign.size()));
    Files::setDecoder([](const std::string& bytes) { return ResourcesDecode::sharedDecode()->decodeFile(bytes); });
}

// What the resource update brings is found before what came with the program.
void addSearchPaths()
{
    std::vector<std::string> paths = Files::searchPaths();
    for (const char* folder : ResourceUpdate::FOLDERS)
        paths.push_back(Files::writablePath() + folder);
    paths.insert(paths.end(), std::begin(PACKAGE), std::end(PACKAGE));
    Files::setSearchPaths(paths);
}

void logSizes()
{
    const Size window = Director::windowSize(), frame = Director::frameSize(), visible = Director::visibleSize();
    logLine("WinSize: %i x %i", int(window.width), int(window.height));
    logLine("Frame  : %i x %i", int(frame.width), int(frame.height));
    logLine("Visible: %i x %i", int(visible.width), int(visible.height));
    logLine("Base   : %i x %i", int(DESIGN_SIZE.width), int(DESIGN_SIZE.height));
}
}

AppDelegate::~AppDelegate()
{
    // These are globals that would otherwise live until static destruction. Here they go when main
    // leaves, after the director has stopped.
    user = nullptr;
    message = nullptr;
    tutorial = nullptr;
}

void AppDelegate::launched()
{
    decodeResources();
    Director::setDesignSize(DESIGN_SIZE, isSpecialSize() ? Director::Fit::HEIGHT : Director::Fit::WIDTH);
    Director::setFrameInterval(1 / FRAMES_PER_SECOND);
    logSizes();
    addSearchPaths();
    Label::setDefaultFont(FONT);
    GlobalSchedule::start();
    Director::replaceScene(SplashScene::createScene());
}

void AppDelegate::enteredBackground()
{
    if (user)
    {
        // Takes the last known server time and not the device's clock, so that the sync reply can
        // be compared with it directly.
        user->backgroundTime = user->serverTime;
        user->wasInBackground = true;
        // A request that carries an older count in sentAfter can no longer complete the return,
        // however late its answer comes.
        ++HttpConn::departures;
    }
    Director::pause();
    Sound::pauseMusic();
}

// The server tells how long the player was away: a long absence ends the session. Before the login there is none.
void AppDelegate::enteredForeground()
{
    Director::resume();
    Sound::resumeMusic();
    PayingScreen::playerIsBack();
    // While loading, or before a server time is known, there is nothing to compare. Session::renew
    // makes the message object together with the user, so the test of user covers the use of
    // message below.
    if (LoadScene::getInstance() || !user || !user->serverTime)
        return;
    message->sendSyncData();
    if (MainCity* city = MainCity::getInstance())
        city->updateSync();
}
