#include "city/HubMenu.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "pets/PetListCard.h"
#include "ui/Screens.h"

// All pets, and one of them in full.
namespace
{
constexpr int EAGLE = 1000006;

void makePet()
{
    tap("合成");
    see("确定");
    shoot("a pet from fragments");
    tap("确定");
    shoot("it is the player's");
}
}

void Routes::roster()
{
    tapIn(HubMenu::TAG, HubButton::PETS);
    see("12/10");
    shoot("all pets");
    makePet();
    tapIn(EAGLE, PetListCard::HEAD);
    see("碎片获取途径");
    shoot("one pet");
    leave();
    leave();
}
