#include "city/HubMenu.h"
#include "draws/DrawReveal.h"
#include "events/GoalRow.h"
#include "events/GroupGoods.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "ui/Screens.h"

// The events of a new server, and those that last for some days.
namespace
{
constexpr int FIRST_ROW = 0;
constexpr int FIRST_BOX = 0, LAST_BOX = 3;

void open(int event)
{
    tapIn(HubMenu::TAG, event);
}

void takeDay()
{
    open(HubButton::RECHARGE_DAYS);
    see("活动剩余");
    shoot("a goal for each day");
    tap("领取");
    shoot("its reward");
    tap("确定");
    shoot("the goal is done");
    tap("第4天");
    shoot("another day");
    tap("第6天");
    see("第6天开启");
    wait(0.5f);
    snap("a day to come");
    leave();
}

void visitCarnival()
{
    open(HubButton::OPENING_EVENT);
    see("等级达人");
    shoot("carnival");
    tapIn(FIRST_ROW, GOAL_BUTTON);
    tap("确定");
    shoot("a goal has paid");
    tap("第四天");
    shoot("arena goals");
    tap("第三天");
    tap("装备升星");
    tapIn(FIRST_ROW, GOAL_BUTTON);
    wait(1);
    shoot("to where it is done");
    leave();
    shoot("back at the carnival");
    leave();
}

void visitRaces()
{
    open(HubButton::POWER_RACE);
    shoot("race for power");
    tap("排行");
    shoot("who is ahead");
    tap("规则");
    shoot("rules of the race");
    leave();
    open(HubButton::CAMPAIGN_RACE);
    tap("排行");
    shoot("race through the campaign");
    leave();
}

void drawLimited()
{
    open(HubButton::LIMITED_DRAW);
    see("我的积分");
    shoot("limited draw");
    tap("召唤1次");
    see("再来1次");
    wait(1);
    shoot("one thing drawn");
    tap(DrawReveal::AGAIN);
    see("再来1次");
    tap(DrawReveal::CONFIRM);
    shoot("a box can be opened");
    tap(FIRST_BOX);
    shoot("what was in the box");
    tap("确定");
    tap(LAST_BOX);
    shoot("what is in the last box");
    leave();
    tap("ui_xssc_guize.png");
    shoot("rules of the draw");
    leave();
    leave();
}

void buyTogether()
{
    open(HubButton::GROUP_BUYING);
    see("召唤券");
    shoot("group buying");
    tapIn(FIRST_ROW, BUY_GOODS);
    shoot("how many");
    tap("确定");
    shoot("goods bought together");
    tap("确定");
    shoot("after buying together");
    leave();
}

void visitOffers()
{
    open(HubButton::PET_OFFER);
    see("剩余时间");
    shoot("a pet for who recharges");
    leave();
    open(HubButton::LUCKY_CAT);
    see("花费钻石");
    shoot("lucky cat");
    tap("ui_zcm_iconup.png");
    wait(1);
    snap("it thinks");
    see("2/8");
    shoot("diamonds won");
    leave();
}
}

void Routes::goals()
{
    takeDay();
    visitCarnival();
    visitRaces();
    buyTogether();
    visitOffers();
    drawLimited();
}
