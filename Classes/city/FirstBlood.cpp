#include "city/FirstBlood.h"

#include "city/Screens.h"
#include "items/ItemDialog.h"
#include "player/GameUser.h"
#include "shell/Backdrop.h"
#include "shell/Utils.h"

namespace
{
enum Tag
{
    RECHARGE = 14,
    CLOSE = 18
};

constexpr uint8_t SHADE = 102;
constexpr const char* FIRST_VIP_LEVEL = "1"; // that the first recharge gives

// On the picture.
constexpr Vec2 GIFTS{381, 120};
constexpr float GIFT_WIDTH = 70;
constexpr float GIFT_GAP = 8;

const TextStyle HINT{.size = 18, .outline = {BLACK, 1}};
}

bool FirstBlood::init()
{
    if (!BaseLayer::init())
        return false;
    Node* picture = add(Backdrop::create(SHADE))
                        ->add(Sprite::createFromFile("ui_sc_di.png"), {.at = size().center() + Vec2{-20, 30}});
    Menu* menu = picture->add(Menu::create());
    menu->add(MenuItem::create(Sprite::create("ui_button_guanbi.png"), {this, &FirstBlood::clickButton}),
              {.at = {781, 355}, .tag = CLOSE});
    menu->add(MenuItem::create(createMenuSprite("vipjm010", 3), {this, &FirstBlood::clickButton}),
              {.at = {703, 42}, .tag = RECHARGE});

    Vec2 at = GIFTS;
    for (const Value& gift : user->getBaseVipMap()[FIRST_VIP_LEVEL]["vip_gift"].asVector())
    {
        const int id = gift[0].asInt();
        Node* icon =
            picture->add(user->getItemSpirte(IntToStr(id), gift[1].asInt()), {.at = at, .anchor = MIDDLE_LEFT});
        icon->setScale(scaleToWidth(icon, GIFT_WIDTH));
        showItemWhileHeld(icon, id);
        at.x += GIFT_WIDTH + GIFT_GAP;
    }
    picture->add(Label::create(lang("shouchongtishi"), HINT), {.at = {521, 60}, .anchor = BOTTOM_CENTER});
    return true;
}

void FirstBlood::clickButton(Node* sender)
{
    if (sender->tag() == CLOSE)
        close();
    else if (sender->tag() == RECHARGE)
        toRecharge();
}

void FirstBlood::close()
{
    closePopup();
}

void FirstBlood::toRecharge()
{
    const bool hasRecharged = user->vipLevel != 0 || user->vipExp != 0;
    BaseLayer* screen = screenOf(this);
    removeFromParent();
    screen->openScreen(hasRecharged ? Screens::vip(user->vipLevel) : Screens::recharge());
}
