#include "city/FirstBlood.h"

#include "items/RewardIcons.h"
#include "player/GameUser.h"
#include "ui/Panel.h"
#include "ui/Screens.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
enum Tag
{
    RECHARGE = 14,
    CLOSE = 18
};

constexpr const char* FIRST_VIP_LEVEL = "1"; // that the first recharge gives

// On the picture.
constexpr Vec2 GIFTS{416, 120}; // the middle of the first

const TextStyle HINT{.size = 18, .outline = {BLACK, 1}};
}

bool FirstBlood::init()
{
    TitledPanel* picture = addPanel(this, {.picture = "ui_sc_di.png",
                                           .corner = {19, 25},
                                           .closeTag = CLOSE,
                                           .shade = 102,
                                           .growth = 0,
                                           .shift = {-20, 30}});
    picture->menu()->add(createTextButton("vipjm010", SMALL_ORANGE_BUTTON, button(this, &FirstBlood::toRecharge)),
                         {.at = {703, 42}, .tag = RECHARGE});

    const Value gifts = user->getBaseVipMap()[FIRST_VIP_LEVEL]["vip_gift"];
    picture->add(createRewardIcons(rewardsIn(gifts), {.step = {78, 0}, .width = 70}), {.at = GIFTS});
    picture->add(Label::create(lang("shouchongtishi"), HINT), {.at = {521, 60}, .anchor = BOTTOM_CENTER});
    return true;
}

void FirstBlood::toRecharge()
{
    const bool hasRecharged = user->vipLevel != 0 || user->vipExp != 0;
    BaseLayer* screen = screenOf(this);
    removeFromParent();
    screen->openScreen(hasRecharged ? Screens::vip(user->vipLevel) : Screens::recharge());
}
