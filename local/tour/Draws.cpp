/*
 * Draws once for gold, ten times for crystals and then twice ten for gold, with pictures of the
 * moments in between. Buttons and cards are tapped by tags, so the enums must agree with those on
 * the screen. Each part ends by confirming its result, which brings back the pools for the next.
 */
#include "city/HubMenu.h"
#include "draws/DrawReveal.h"
#include "draws/Explore.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "ui/Screens.h"

// Draws from each pool, and what the pools may bring.
namespace
{
enum Button
{
    CRYSTAL_PREVIEW = 73,
    GOLD_ONCE = 71,
    GOLD_TEN = 72,
    CRYSTALS_ONCE = 74,
    CRYSTALS_TEN = 75
};
enum Card
{
    GOLD = 10,
    CRYSTALS = 20,
    PETS = 30
};

void turnCards()
{
    shoot("pools");
    for (const int card : {GOLD, CRYSTALS, PETS})
        tap(card);
    shoot("their backs");
}

void look()
{
    tap(CRYSTAL_PREVIEW);
    see("道具");
    shoot("what may come, pets");
    tap("道具");
    shoot("what may come, items");
    leave();
}

void drawOnce()
{
    tap(GOLD_ONCE);
    // The pictures are half a second apart, from 0.5 to 2 seconds after the tap.
    for (const char* moment : {"opening 1", "opening 2", "opening 3", "opening 4"})
    {
        wait(0.5f);
        snap(moment);
    }
    see("再来1次");
    wait(1);
    shoot("one thing");
    tap(DrawReveal::CONFIRM);
    shoot("the next one is being prepared");
}

void drawTen()
{
    tap(CRYSTALS_TEN);
    wait(2.1f);
    snap("ten things on their way");
    see("ui_biaoti_huodxjl.png");
    wait(1.5f);
    snap("a pet among them");
    see("再来10次");
    shoot("ten things");
    tap(DrawReveal::CONFIRM);
}

void repeat()
{
    tap(GOLD_TEN);
    see("再来10次");
    // Draws again straight from the result, without going back to the pools.
    tap(DrawReveal::AGAIN);
    wait(0.4f);
    snap("once more");
    see("再来10次");
    tap(DrawReveal::CONFIRM);
}
}

void Routes::draws()
{
    tapIn(HubMenu::TAG, HubButton::DRAWS);
    see("免费");
    turnCards();
    look();
    drawOnce();
    drawTen();
    repeat();
    shoot("afterwards");
    leave();
}
