#include "arena/LeagueChargeLayer.h"
#include "city/HubMenu.h"
#include "city/MainCity.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "ui/Screens.h"

// The league, from the hub through a battle and back.
namespace
{
constexpr int BUY = 5, SECOND = 1, CHALLENGE = 5;

void lookAround()
{
    tap("meirijiangli.png");
    shoot("daily rewards");
    leave();
    tap("saijijiangli.png");
    shoot("rewards of the season");
    leave();
    tap("38"); // the level at a head
    shoot("another player");
    leave();
}

void buyTickets()
{
    tap(BUY);
    tap("最大");
    shoot("tickets");
    tap("确定");
    see("购买成功");
    wait(0.5f);
    snap("more tickets");
}
}

void Routes::league()
{
    tapIn(HubMenu::TAG, HubButton::ARENAS);
    tap(ChallengeButton::LEAGUE);
    see("剩余时间：");
    shoot("league");
    lookAround();
    buyTickets();

    tap("挑战");
    see("刷新");
    shoot("opponents");
    tap("刷新");
    wait(0.5f);
    shoot("others");
    tapIn(SECOND, CHALLENGE);
    finishBattle();
    shoot("victory");
    tap("确定");
    see("还有宝箱没开");
    shoot("closed boxes");
    tap("确定");
    see("积分：1020");
    shoot("more points");
    leave();
    leave();
    MainCity::getInstance()->openPopup(LeagueChargeLayer::create());
    shoot("exchange of medals");
    leave();
}
