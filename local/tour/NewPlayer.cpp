#include "city/HubMenu.h"
#include "city/MissionRow.h"
#include "local/channel/ChannelService.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "login/LoginMenu.h"
#include "ui/Screens.h"

namespace
{
void reachTheLogin()
{
    shoot("splash");
    see("资源更新");
    snap("update");
    see("欢迎来到风铃镇");
    shoot("notice");
    tap("知道了");
    see("点击选服");
    shoot("login");
}

void chooseServer()
{
    tap("点击选服");
    see("上次登录");
    shoot("recommended servers");
    tap("1-10服");
    see("橡树村");
    shoot("server list");
    tap("风车坡");
    see("点击选服");
}

void chooseName()
{
    tap(LoginMenu::ENTER);
    see("50%");
    snap("loading");
    see("给自己起个响亮的名字吧");
    shoot("naming");
    tap("确定");
}

void followTheGuide()
{
    see("欢迎来到风铃镇");
    shoot("guide welcomes");
    tap("欢迎来到风铃镇");
    tap("镇上的风铃响了一整夜");
    see("从这里出发");
    shoot("guide points");
    tap("从这里出发");
    tapIn(HubMenu::TAG, HubButton::CAMPAIGN);
    shoot("guide points at a level");
}

void changeAccount()
{
    ChannelService::switchAccount("veteran");
    Routes::logIn();
    shoot("advertisement");
    leave();
}

void claimReward()
{
    see("迈出第一步");
    shoot("tasks");
    tap(MissionRow::CLAIM);
    see("清泉糖");
    shoot("reward");
    tap("确定");
    see("训练师等级");
    shoot("level up");
    tap("确定");
    leave();
}

void lookAround()
{
    tapIn(HubMenu::TAG, HubButton::GUILD);
    see("18");
    wait(0.5f);
    snap("locked feature");
    tapIn(HubMenu::TAG, HubButton::FIRST_RECHARGE);
    see("首次充值任意金额");
    shoot("first recharge");
    leave();
}
}

void Routes::start()
{
    reachTheLogin();
    chooseServer();
    chooseName();
    followTheGuide();
    changeAccount();
}

void Routes::beginner()
{
    tapIn(HubMenu::TAG, HubButton::TASKS);
    claimReward();
    lookAround();
}
