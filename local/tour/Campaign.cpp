/*
 * Goes over the campaign's map from the hub: scrolls through the chapters, sweeps a level, opens a
 * box of stars and ends with the elite levels. Each helper returns to the map, where the next one
 * begins.
 */
#include "campaign/BattleQuickly.h"
#include "campaign/RaidMap.h"
#include "campaign/StarAwardRow.h"
#include "city/HubMenu.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "ui/Screens.h"

// The campaign's map: chapters, levels, sweeps and boxes of stars.
namespace
{
constexpr int FIRST_CHAPTER = 1800001;
constexpr int STAR_BOXES = 11;

// The sign of way gives the direction: -700 drags from x 1000 to 300 and 700 from 250 to 950, in
// 15 equal moves.
void scroll(float way)
{
    constexpr float LEFT = 250, RIGHT = 1000, Y = 560;
    const float from = way < 0 ? RIGHT : LEFT;
    Director::touchDown({from, Y});
    for (int i = 1; i <= 15; ++i)
        Director::touchMove({from + way * float(i) / 15, Y});
    wait(0.3f);
    letGo();
    wait(0.5f);
}

void lookAround()
{
    tap("普通冒险"); // beside the levels
    see("第3章");
    wait(0.5f);
    shoot("chapters");
    scroll(-700);
    shoot("forest and snow");
    scroll(-700);
    scroll(-700);
    shoot("fields and castle");
    // Five drags back for three forth, so that the map surely stands at its beginning, where
    // sweep() taps the first chapter.
    for (int i = 0; i < 5; ++i)
        scroll(700);
}

void sweep()
{
    tap(FIRST_CHAPTER);
    see("1-5");
    shoot("a chapter");
    tap("1-5");
    wait(1);
    tap("扫荡十次");
    see("额外奖励");
    snap("a sweep");
    wait(12); // until the last round is told
    shoot("after the sweep");
    tap("确定");
    leave();
}

void openBoxes()
{
    tap(STAR_BOXES);
    see("15星奖励");
    shoot("boxes of stars");
    tap(StarAwardRow::CLAIM);
    see("ui_gongxhdzi.png");
    shoot("a box is opened");
    tap("确定");
    shoot("boxes that are taken");
    leave();
}
}

void Routes::campaign()
{
    tapIn(HubMenu::TAG, HubButton::CAMPAIGN);
    see("2-4");
    shoot("the next level");
    lookAround();
    sweep();
    openBoxes();
    tap("精英冒险");
    wait(0.5f);
    snap("clouds");
    see("1-2");
    shoot("elite levels");
    leave();
    leave();
}
