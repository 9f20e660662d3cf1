/*
 * Loads the game behind a progress bar. In each frame step() shows the percentage, does the work
 * that STEPS has for it and moves on by one. At LOG_IN it calls logIn and stands still until
 * loggedIn() clears the waiting flag; at COMPLETE the main city takes over.
 */
#include "login/GameLoader.h"

#include "city/MainCity.h"
#include "engine/Engine.h"
#include "login/CommonSheets.h"
#include "net/Configuration.h"
#include "net/HttpConn.h"
#include "player/GameUser.h"
#include "ui/LoadBar.h"

namespace
{
constexpr int LOG_IN = 61;
constexpr int COMPLETE = 100;
constexpr float PERCENT_Y = 70;

void addCommonPictures()
{
    CommonSheets::add({"maincity.plist", "common_UI.plist", "common_slot.plist", "common_number.plist",
                       "petHeadUI.plist", "chat.plist"});
}

void setGameAddress()
{
    HttpConn::SetHttpGameURL(Configuration::gateway() + "/WebServer/Game/Ard");
}

void readNextTable()
{
    // The steps from 3 to 60 leave 58 frames for the tables; those after the last table pass idle.
    // LoadScene::enterServer() checks afterwards that the tables are complete.
    if (user->tablesLoading)
        user->initBaseTable();
}

void reportRole()
{
    if (user->headImage != 0)
        user->updateRoleInfo(false);
}

// What happens from one percentage to another. In all other frames only the bar moves.
constexpr struct
{
    int from, to;
    void (*work)();
} STEPS[] = {
    {0, 0, addCommonPictures},
    {2, 2, setGameAddress},
    {3, 60, readNextTable},
    // LOG_IN
    {71, 71, [] { user->initPetAttr(); }},
    {72, 72, [] { user->orderPetVec(); }},
    {74, 74, [] { CommonSheets::add({"common_title.plist"}); }},
    {97, 97, HttpConn::setAbleSendChat},
    {98, 98, [] { CommonSheets::add({"tutorail.plist"}); }},
    {99, 99, reportRole},
    // COMPLETE
};
}

bool GameLoader::init()
{
    bar = add(LoadBar::create());
    label = add(Label::create("", {.size = 40, .color = {255, 195, 149}, .outline = {{76, 41, 20}, 2}}),
                {.at = {Director::windowSize().width / 2, PERCENT_Y}});
    everyFrame("step", [this](float) { step(); });
    return true;
}

void GameLoader::step()
{
    if (waiting)
        return;
    logLine("加载...[%i]", percent);
    if (percent == COMPLETE)
        return Director::replaceScene(MainCity::createScene());

    bar->setPer(float(percent));
    label->setText(formatText("%i%%", percent));
    // The percentage moves on before the work, so after the wait at 61 the next frame starts with
    // 62.
    const int now = percent++;
    for (const auto& [from, to, work] : STEPS)
        if (from <= now && now <= to)
            work();
    if (now != LOG_IN)
        return;
    // Set before the call: if loggedIn() came from within logIn(), setting it afterwards would
    // hold the bar for good.
    waiting = true;
    logIn();
}
