/*
 * Visits what can be bought or claimed from the city and takes a picture at each stage. Stamina,
 * gold and the daily tasks each open a screen of their own and leave it again. The steps after
 * them share the shop screen that Routes::shops opens: each starts on the page where the one
 * before ended, so their order matters.
 */
#include "city/HubMenu.h"
#include "items/TopLayer.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "ui/Screens.h"

namespace
{
constexpr float REVEAL = 5; // seconds until the last thing lies there

void buyStamina()
{
    // The finger stays down while the hint is looked for and photographed. It has to be lifted
    // before the next tap puts a finger down again.
    hold("/135");
    see("下1点体力恢复");
    shoot("stamina");
    letGo();

    tapIn(BaseLayer::TOP_LAYER_TAG, TopLayer::BUY_STAMINA_BUTTON);
    see("是否购买体力？");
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

void openBoxes()
{
    see("开启1次");
    shoot("star-up boxes");
    tap("开启1次");
    see("确定");
    // The button can be within reach before the last thing is revealed, so seeing it isn't enough
    // for a complete picture.
    wait(REVEAL);
    shoot("a box opened");
    tap("确定");
    tap("开启10次");
    see("确定");
    wait(REVEAL);
    shoot("ten boxes opened");
    tap("确定");
    shoot("after the boxes");
}

void exchangeFragments()
{
    tap("碎片兑换");
    see("打开升星宝箱可以获得流星碎片");
    shoot("fragments");
    tap("星之碎屑");
    shoot("an exchange");
    tap("购买");
    see("确定");
    shoot("exchanged");
    tap("确定");
    leave();
}

void buyGoods()
{
    tap("商店");
    see("彩虹糖");
    shoot("goods");
    tap("彩虹糖");
    shoot("an offer");
    tap("购买");
    see("确定");
    shoot("bought");
    tap("确定");
    shoot("goods after that");
}

void refreshGoods()
{
    tap("刷新");
    see("花费25钻石换一批新商品？");
    shoot("new goods wanted");
    tap("确定");
    see("小喇叭");
    shoot("new goods");
}
}

void Routes::shops()
{
    buyStamina();
    buyGold();
    claimDailyTasks();

    tapIn(HubMenu::TAG, HubButton::SHOP);
    openBoxes();
    exchangeFragments();
    buyGoods();
    refreshGoods();
    // Each name serves twice: as the text to tap and as the name of the picture.
    for (const char* shop : {"试炼商店", "竞技商店", "公会商店"})
    {
        tap(shop);
        shoot(shop);
    }
    leave();
}
