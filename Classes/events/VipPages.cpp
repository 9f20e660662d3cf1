/*
 * Shows one VIP page at a time, slides to its neighbours and buys the gift of the level on show.
 * Everything follows the field level: show builds its page and sets the arrows and the pointer,
 * while buyGift and answered act on it. A change to level must therefore be followed by show.
 */
#include "events/VipPages.h"

#include "engine/base/Log.h"
#include "events/VipPage.h"
#include "guide/BlockLayer.h"
#include "items/Rewards.h"
#include "player/Amounts.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Effects.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
enum Tag
{
    TURN_BACK = 13,
    TURN_ON = 14
};
constexpr float HEAD = 20; // room above a page
constexpr float ARROW_Y = 200, ARROW_INSET = 3;
constexpr float TURN_SECONDS = 0.2f;
constexpr Vec2 HAND{20, 20}; // from what it points at
}

// Level 0 has no page.
VipPages::VipPages(int level) : last(std::max(1, user->getBaseVipMap().size() - 1)), level(std::clamp(level, 1, last))
{
}

bool VipPages::init()
{
    setSize(VIP_PAGE);
    // The scroll view serves as a window on the pages. They are moved by turn, so its own touch is
    // off.
    ScrollView* window = add(ScrollView::create({VIP_PAGE.width, VIP_PAGE.height + HEAD}));
    window->setOwnTouch(false);
    view = window->container();
    arrowBack = add(MenuItem::create(Sprite::create("ui_zun_fanye.png"), button(this, [this] { turn(BACK); })),
                    {.at = {ARROW_INSET, ARROW_Y}, .anchor = MIDDLE_LEFT, .tag = TURN_BACK});
    arrowOn = add(MenuItem::create(Sprite::create("ui_zun_fanye.png"), button(this, [this] { turn(ON); })),
                  {.at = {VIP_PAGE.width - ARROW_INSET, ARROW_Y}, .anchor = MIDDLE_LEFT, .tag = TURN_ON});
    // One picture serves both arrows; the negative scale mirrors it.
    arrowOn->setScale(-1, 1);
    pointer = add(Node::create(), {.at = VIP_GIFT_PLACE});
    show({});
    return true;
}

void VipPages::show(Vec2 at)
{
    page = view->add(createVipPage(level, button(this, &VipPages::buyGift)), {.at = at});
    // turn doesn't check its bounds; hiding the arrows at level 1 and at last keeps it within
    // them.
    arrowBack->setVisible(level > 1);
    arrowOn->setVisible(level < last);
    pointAtGift();
}

// Who has recharged for the first time is led to what that has earned.
void VipPages::pointAtGift()
{
    pointer->removeChildren();
    if (level != 1 || user->vipLevel == 0 || hasVipGift(level))
        return;
    pointer->add(BlockLayer::createHalo());
    pointer->add(playForever("ui_tutorail_dianji", 1), {.at = HAND, .anchor = TOP_LEFT});
}

void VipPages::turn(Way way)
{
    // Turning on from level 3 gives a step of -846: page 3 slides out to the left, while page 4
    // starts at 846 and slides to 0.
    const Vec2 step{-way * VIP_PAGE.width, 0};
    // The buttons are off during the slide, so that no second turn starts with a page still on its
    // way.
    screen()->setEnableAllButtons(false);
    // The old page must get its actions first, because show puts the new one into the same field.
    page->run({moveBy(TURN_SECONDS, step), removeSelf()});
    level += way;
    show(step * -1);
    page->run({moveBy(TURN_SECONDS, step), call(this, [this] { screen()->setEnableAllButtons(true); })});
}

void VipPages::buyGift()
{
    // The limit is compared with the player's own level, not with the VIP level.
    const int needed = user->getBaseVipMap()[IntToStr(level)]["lv_limit"].asInt();
    if (user->level < needed)
        return screen()->showTips(formatText(lang("xtts026"), needed));
    screen()->ask([this] { message->sendVipBuyItem(level); });
}

void VipPages::answered(Package& reply)
{
    const int diamonds = reply.getInt();
    const ValueVector rewards = readRewards(reply);
    if (!reply.complete())
        return;
    for (const auto& [id, count] : amountsIn(rewards))
        logLine("新物品:%i x %i", id, count);
    // This must be set before show, as the new page reads it to choose between the button and the
    // grey picture.
    user->rechargeBoughtMap[IntToStr(level)] = 1;
    user->diamond = diamonds;
    // The old page goes first, as show would replace the reference to it and leave it in the view.
    page->removeFromParent();
    show({});
    receiveRewards(screen(), rewards, Packs::KEPT);
}
