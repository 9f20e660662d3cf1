#include "city/HubMenu.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "shell/TopLayer.h"

namespace
{
void buyStamina()
{
    hold("/135");
    see("下点体力恢复");
    shoot("stamina");
    letGo();

    tapIn(BaseLayer::TOP_LAYER_TAG, TopLayer::BUY_STAMINA_BUTTON);
    see("体力不足，是否购买体力？");
    shoot("buy stamina");
    tap("购买");
    see("购买成功");
    leave();
}

void buyGold()
{
    tapIn(BaseLayer::TOP_LAYER_TAG, TopLayer::BUY_GOLD_BUTTON);
    see("用少量钻石换取大量金币");
    shoot("buy gold");
    tap("连续兑换");
    see("暴击");
    shoot("gold bought");
    tap("点击任意位置继续");
    leave();
}

void claimDailyTasks()
{
    tapIn(HubMenu::TAG, HubButton::TASKS);
    see("勤劳的冒险者");
    shoot("daily tasks");
    tap("一键领取");
    see("蜜果糖");
    shoot("rewards of the day");
    tap("确定");
    see("迎难而上");
    shoot("daily tasks claimed");
    leave();
}
}

void Routes::shops()
{
    buyStamina();
    buyGold();
    claimDailyTasks();
}
