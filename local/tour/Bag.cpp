/*
 * Uses, opens and combines things in the bag, where an item's id is also the tag to tap. useSome()
 * and chooseGift() work on what the bag shows at first, so they run before makeOne(), which turns
 * to the fragments.
 */
#include "city/HubMenu.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "ui/Screens.h"

// What lies in the bag, and what can be done with it there.
namespace
{
constexpr int BENTO = 1'111'001, TRAVEL_BOX = 1'115'001, GIFT_BOX = 1'115'002, OLD_MEDAL = 1'138'001;
constexpr int FOURTH_GIFT = 1'137'001;

void useSome()
{
    tap(BENTO);
    tap("使用");
    see("3/3");
    shoot("how many");
    // The amount starts at 3/3, and this brings it to 1/3, so one of three is used.
    tap("最小");
    see("1/3");
    tap("使用");
    see("确定");
    shoot("stamina");
    tap("确定");
    tap(TRAVEL_BOX);
    tap("使用");
    // The second tap confirms the amount that the first one asked for.
    tap("使用");
    see("确定");
    shoot("boxes opened");
    tap("确定");
}

void chooseGift()
{
    tap(GIFT_BOX);
    tap("使用");
    see("1/3");
    shoot("a gift box");
    // Here the amount starts at 1/3, and this raises it to the most.
    tap("最大");
    tap(FOURTH_GIFT);
    shoot("another gift");
    tap("确定");
    see("ui_gongxhdzi.png");
    shoot("the gift");
    tap("确定");
}

void makeOne()
{
    tap("碎片");
    shoot("fragments");
    tap(OLD_MEDAL);
    tap("使用");
    see("全部合成");
    shoot("a recipe");
    tap("全部合成");
    see("确定");
    shoot("made");
    tap("确定");
}
}

void Routes::bag()
{
    tapIn(HubMenu::TAG, HubButton::BAG);
    see("拥有：");
    shoot("everything");
    useSome();
    chooseGift();
    makeOne();
    tap("材料");
    shoot("materials");
    leave();
}
