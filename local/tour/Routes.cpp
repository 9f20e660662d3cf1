#include "local/tour/Routes.h"

#include "battle/BattleScene.h"
#include "local/channel/ChannelService.h"
#include "local/tour/Visitor.h"
#include "login/LoginMenu.h"

namespace
{
constexpr const char* ADVERTISEMENT = "xinfu_qingdian.png";

constexpr Route ROUTES[] = {
    {"start", nullptr, Routes::start},
    {"guide", nullptr, Routes::guide},
    {"beginner", "beginner", Routes::beginner},
    {"hub", "veteran", Routes::hub},
    {"shops", "veteran", Routes::shops},
    {"bag", "veteran", Routes::bag},
    {"side", "veteran", Routes::side},
    {"growth", "veteran", Routes::growth},
    {"draws", "veteran", Routes::draws},
    {"roster", "veteran", Routes::roster},
    {"gear", "veteran", Routes::gear},
    {"formation", "veteran", Routes::formation},
    {"campaign", "veteran", Routes::campaign},
    {"tower", "veteran", Routes::tower},
    {"challenges", "veteran", Routes::challenges},
    {"modes", "veteran", Routes::modes},
    {"arena", "veteran", Routes::arena},
    {"rivals", "veteran", Routes::rivals},
    {"league", "veteran", Routes::league},
    {"training", "veteran", Routes::training},
    {"pay", "veteran", Routes::payments},
    {"goals", "veteran", Routes::goals},
    {"guild", "veteran", Routes::guild},
    {"guildfun", "veteran", Routes::guildActivities},
    {"battle", "veteran", Routes::battle},
    {"results", "veteran", Routes::results},
    {"connection", "veteran", Routes::badConnections},
};
}

std::span<const Route> Routes::all()
{
    return ROUTES;
}

void Routes::enter(const char* account)
{
    ChannelService::switchAccount(account);
    returnToHub();
}

void Routes::logIn()
{
    tap("知道了");
    tap(LoginMenu::ENTER);
    see(ADVERTISEMENT);
}

void Routes::returnToHub()
{
    logIn();
    leave();
}

void Routes::finishBattle()
{
    see("loadingbar2.png");
    BattleScene* battle = BattleScene::getInstance();
    waitUntil([&] { return battle->battleStage != Battle::NOT_STARTED; });
    battle->skipRest();
    see("确定");
    wait(2);
}
