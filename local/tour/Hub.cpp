#include "city/HubMenu.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "player/GameUser.h"
#include "ui/Screens.h"

// Where its buttons lead, other routes go.
void Routes::hub()
{
    shoot("hub", SHOWN);
    waitUntil([] { return user->marqueeTime > 0; });
    wait(3);
    snap("news", SHOWN);
    tapIn(HubMenu::TAG, HubButton::FIRST_RECHARGE);
    see("VIP1");
    shoot("VIP gift");
    leave();
}
