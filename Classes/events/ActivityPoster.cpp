/*
 * Builds a pane that only informs about an activity: a picture, its description, the date of its
 * end and a countdown to it. A plain Pane is enough, as there is nothing to press here.
 */
#include "events/ActivityPanes.h"
#include "player/GameUser.h"
#include "ui/CountDown.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

// An activity of which there is only to be told.
namespace
{
constexpr Vec2 ABOUT{ACTIVITY_PANE.width / 2, 193};
constexpr float ABOUT_WIDTH = 390;
constexpr Vec2 END{38, 272}, CLOCK{412, 272};
constexpr int SECOND = 1000;

const TextStyle END_TEXT{.size = 18};
const TextStyle TIME{.size = 19};
}

Pane* createActivityPoster(int activity)
{
    // In milliseconds. The countdown takes it as it is, while the date is made from whole seconds:
    // 90500 becomes 90.
    const uint64_t end = StrToLong(user->getHuoDongEndTime(activity));
    const std::string date = Clock::text(int64_t(end / SECOND), lang("hdxt025").c_str());
    const std::string about = lang(user->getBaseHuoDongData()[IntToStr(activity)]["des"].asString());

    Pane* pane = make<Pane>();
    pane->add(Sprite::createFromFile("ui_huod_xianshi.png"), {.anchor = BOTTOM_LEFT});
    pane->add(createColorTTF(about, {243, 224, 142}, "", 19, ABOUT_WIDTH), {.at = ABOUT, .anchor = TOP_CENTER});
    pane->add(Label::create(formatText(lang("xtts258"), date), END_TEXT), {.at = END, .anchor = MIDDLE_LEFT});
    pane->add(CountDown::create(end, {.text = TIME, .over = lang(Texts::EVENT_OVER)}),
              {.at = CLOCK, .anchor = MIDDLE_LEFT});
    return pane;
}
