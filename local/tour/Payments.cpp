#include "city/HubMenu.h"
#include "engine/system/Director.h"
#include "local/channel/ChannelService.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "ui/Screens.h"

// Buys diamonds, VIP gifts and packs, and takes what the activities give for that.
namespace
{
enum Button
{
    FIRST_ROW = 0, // of an activity
    TURN_BACK = 13,
    VIP_GIFT = 15,
    BUY_FUND = 31,
    CHEAPEST_PACK = 101,
    MONTH_CARD = 1025,
    FUND_LEVEL = 15 // one of them
};

constexpr float NEXT_NEWS = 61; // seconds until the red dots are up to date
constexpr Vec2 MIDDLE_PACK{600, 320};

void buyDiamonds()
{
    tapIn(HubMenu::TAG, HubButton::RECHARGE);
    see("6元");
    shoot("diamonds");
    ChannelService::nextPayment(ChannelService::CANCELLED);
    tap("30元");
    see("取消充值");
    wait(0.5f);
    snap("thought better of it");
    for (const char* tier : {"6元", "25元"})
    {
        tap(tier);
        see("充值成功");
        wait(0.5f);
        snap(tier);
        wait(2); // until the message has gone
    }
}

void buyVipGift()
{
    tap("VIP特权");
    shoot("privileges");
    tap(VIP_GIFT);
    see("确定");
    shoot("a VIP gift");
    tap("确定");
    for (int page = 3; page > 0; --page)
        tap(TURN_BACK);
    shoot("the first gift");
    leave();
}

void buyPack()
{
    tapIn(HubMenu::TAG, HubButton::GIFT_PACKS);
    see("98元购买");
    shoot("gift packs");
    Director::touchDown(MIDDLE_PACK);
    shoot("what is in a pack");
    letGo();
    tap(CHEAPEST_PACK);
    see("确定");
    shoot("a gift pack");
    tap("确定");
    shoot("bought for today");
    leave();
}

void takeStamina()
{
    see("每天18点至20点开放");
    shoot("free stamina");
    tap("领取");
    see("确定");
    tap("确定");
    shoot("stamina taken");
}

void takeDiamonds()
{
    tap("超值月卡");
    shoot("month cards");
    tap(MONTH_CARD);
    see("确定");
    tap("确定");
    shoot("the card has paid");
    tap("成长基金");
    shoot("the fund");
    tap(BUY_FUND);
    see("购买成功");
    tap(FUND_LEVEL);
    see("确定");
    tap("确定");
    shoot("the fund has paid");
}

void takePartInActivities()
{
    tap("充值回馈");
    shoot("goals");
    tap(FIRST_ROW);
    see("确定");
    shoot("a goal's reward");
    tap("确定");
    shoot("taken");
    tap("以物易物");
    shoot("exchanges");
    tap(FIRST_ROW);
    see("确定");
    tap("确定");
    tap("丰收时节");
    shoot("a poster");
}
}

void Routes::payments()
{
    buyDiamonds();
    buyVipGift();
    buyPack();
    wait(NEXT_NEWS);
    shoot("something waits in the activities");
    tapIn(HubMenu::TAG, HubButton::ACTIVITIES);
    takeStamina();
    takeDiamonds();
    takePartInActivities();
    leave();
}
