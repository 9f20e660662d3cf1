#include "city/HubMenu.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "pets/PetListCard.h"
#include "ui/Screens.h"

// Raises a pet in every way.
namespace
{
constexpr int STRONGEST = 1000006, BIRD = 1000005;
constexpr int NEW_STAR = 50, EVOLVE = 51, RAISE_SECRET = 52; // buttons

void feed()
{
    see("点击喂食");
    shoot("the strongest pet");
    tap(BIRD);
    hold("24"); // the sweets of the third kind
    see("31级");
    snap("a finger that stays");
    letGo();
    see("sheng_qianceng_8.png");
    snap("a new level");
    tap("精灵经验+100"); // only its name
    tap("ui_wupinyaan.png");
    shoot("a sweet that has run out");
    leave();
}

void raiseStar()
{
    tap("升星");
    see("万能碎片");
    shoot("stars");
    tap("万能碎片");
    tap("兑换10个");
    see("suipianduihuan_b_5.png");
    snap("fragments exchanged");
    for (int i = 0; i < 5; ++i)
        tap("兑换10个");
    leave();
    tap(NEW_STAR);
    see("sheng_qianceng_8.png");
    snap("a new star");
}

void evolve()
{
    tap("进化");
    see("进化所需");
    shoot("evolution");
    tap(EVOLVE);
    see("ui_jinhuacgzi.png");
    shoot("a new form");
    tap("确定");
    shoot("after the evolution");
}

void learn()
{
    tap("技能");
    see("升十级");
    shoot("skill");
    tap("升十级");
    see("zuhejishengji_5.png");
    snap("a skill raised");
    tap("奥义");
    see("激活");
    shoot("secret skills");
    tap("激活");
    see("kaisuo3_5.png");
    snap("a secret skill opened");
    tap(RAISE_SECRET);
    see("2/20");
    shoot("a secret skill raised");
}
}

void Routes::growth()
{
    tapIn(HubMenu::TAG, HubButton::PETS);
    tapIn(STRONGEST, PetListCard::GROW);
    tap("升级");
    feed();
    raiseStar();
    evolve();
    learn();
    leave();
    leave();
}
