/*
 * Raises what can be raised: pieces of equipment, talents, combos and the friendship of a pet.
 * Each part opens its screens itself, through MainCity or the hub's button, and leaves them again,
 * so none needs a screen of another. Where an effect is to be in the picture, see() waits for one
 * of its images and snap() follows at once.
 */
#include "city/HubMenu.h"
#include "city/MainCity.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "ui/Screens.h"

// What pets wear, what the player learns of the elements, and presents.
namespace
{
constexpr const char* CAT = "1000008";
constexpr int FIRST_PIECE = 21, TREASURE = 25, BETTER_QUALITY = 27, NEW_STAR = 30; // buttons
constexpr int FRUIT = 1124003;

void wear()
{
    MainCity::getInstance()->openScreen(Screens::equipment(EQUIP_QUALITY));
    see("升品所需");
    tap(FIRST_PIECE);
    shoot("quality");
    tap(BETTER_QUALITY);
    see("shengpinchengg.png");
    snap("a piece of better quality");
    tap("强化");
    shoot("as strong as its pet");
    leave();

    MainCity::getInstance()->openScreen(Screens::petEquipment(CAT, EQUIP_STRENGTH));
    see("+1");
    shoot("strength");
    // Ten steps take the piece from +1 to +11, which is seen below.
    tap("强化十次");
    see("zhuangbei_baiguang_5.png");
    snap("a piece strengthened");
    see("+11");
    tap("升星");
    see("消耗");
    shoot("stars of a piece");
    tap(NEW_STAR);
    see("shengxingchengg.png");
    snap("a new star of a piece");
    tap(TREASURE);
    tap("升品");
    shoot("a treasure");
    leave();
}

void learn()
{
    tapIn(HubMenu::TAG, HubButton::TALENTS);
    see("金系天赋");
    shoot("talents");
    tap("雷");
    // Tag 1 is looked for within node 7.
    tapIn(7, 1);
    see("力量");
    shoot("a talent");
    tap("升级");
    see("zuhejishengji_5.png");
    snap("a talent raised");
    leave();
    tap("ui_zhandou_yuansu6.png");
    see("雷系组合技");
    shoot("a combo");
    tap("升级");
    see("tianfushengji_biank_5.png");
    snap("a combo raised");
    leave();
    tap("ui_tanhao.png");
    shoot("help on talents");
    leave();
    // Resetting comes last, for it takes back the talents raised above.
    tap("重置");
    shoot("reset the talents");
    tap("确定");
    see("天赋已重置");
    wait(0.5f);
    snap("talents are reset");
    leave();
}

void befriend()
{
    MainCity::getInstance()->openScreen(Screens::intimacy());
    see("B 级");
    shoot("intimacy");
    tap("雷");
    tap("yemao_head.png");
    see("0/50");
    shoot("a pet and what it likes");
    tap(FRUIT);
    see("shengji.png");
    snap("a present");
    // Two more presents without a wait, so the last picture shows the effect of three.
    tap(FRUIT);
    tap(FRUIT);
    shoot("closer");
    leave();
}
}

void Routes::gear()
{
    wear();
    learn();
    befriend();
}
