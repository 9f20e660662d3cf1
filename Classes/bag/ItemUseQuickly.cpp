/*
 * Lets the player pick a number up to what the bag holds, with a slider or with two buttons for
 * its ends, and hands it to a callback. Every change goes through choose(), which keeps the
 * number, its text, the knob and the bar in step. The item's facts have to be built before the
 * slider, because the slider's first choose() already writes to the amount label.
 */
#include "bag/ItemUseQuickly.h"

#include "player/GameUser.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
enum Tag
{
    USE = 16,
    MOST = 17,
    CLOSE = 18,
    LEAST = 19,
    KNOB = 20
};
constexpr Size PANEL{460, 246};
constexpr float FIELD_BOTTOM = 70, FIELD_HEIGHT = 122;
constexpr Vec2 ICON{69, 135};
constexpr float TEXT_X = 123;
constexpr float SLIDER_Y = ICON.y - 34;

const TextStyle TEXT{.color = {252, 247, 219}};
const TextStyle COUNT{.color = {61, 223, 86}};
}

// chosen starts from most, which works because most is declared before it in the class: members
// are initialised in the order of their declaration.
ItemUseQuickly::ItemUseQuickly(int itemID, Callback<void(int count)> decided)
    : itemID(itemID), most(user->getItemNumberInBag(itemID)), chosen(most), decided(std::move(decided))
{
}

bool ItemUseQuickly::init()
{
    TitledPanel* panel = addPanel(this, {.size = PANEL, .corner = {5, 8}, .closeTag = CLOSE, .shade = 0, .growth = 0});
    addField(panel, FIELD_BOTTOM, FIELD_HEIGHT);
    panel->add(Label::create(lang("bbjm009"), TEXT), {.at = {PANEL.width / 2, 227}, .anchor = TOP_CENTER});
    addItem(panel);
    addSlider(panel);

    Menu* menu = panel->menu();
    menu->add(createTextButton("shiyong", ORANGE_BUTTON, button(this, &ItemUseQuickly::use)),
              {.at = {PANEL.width / 2, 38}, .tag = USE});
    menu->add(createTextButton("zuixiao", TINY_BLUE_BUTTON, button(this, [this] { choose(1, knobMin()); })),
              {.at = {163, SLIDER_Y}, .tag = LEAST});
    menu->add(createTextButton("zuida", TINY_BLUE_BUTTON, button(this, [this] { choose(most, knobMax()); })),
              {.at = {402, SLIDER_Y}, .tag = MOST});
    return true;
}

void ItemUseQuickly::addItem(Node* panel)
{
    const std::string key = IntToStr(itemID);
    panel->add(user->getItemSpirte(key, false), {.at = ICON});
    panel->add(Label::create(user->getItemNameByID(key), TEXT), {.at = {TEXT_X, ICON.y + 34}, .anchor = MIDDLE_LEFT});
    amount = addFact(panel, lang("shiyong"), TEXT, "", COUNT, {TEXT_X, ICON.y + 4}, 10);
}

void ItemUseQuickly::addSlider(Node* panel)
{
    track = panel->add(Sprite::create("ui_piliangshiyong_down.png"), {.at = {282, SLIDER_Y}});
    const float middle = track->height() / 2;
    filling = track->add(ProgressBar::create("ui_piliangshiyong_up.png"), {.at = {0, middle}, .anchor = MIDDLE_LEFT});
    knob = track->add(Sprite::create("ui_piliangshiyong_icon.png"), {.at = {0, middle}, .tag = KNOB});
    // Needs the knob, the bar and the amount label, so it comes after all three are made.
    choose(most, knobMax());
    // choose() fills the bar only up to the knob's middle, which is half a knob short of the end,
    // so the full bar is set afterwards.
    filling->setPercent(100);

    knob->onTouch({
        .began = [this](const Touch& touch) { return dragging = knob->contains(touch); },
        .moved = [this](const Touch& touch) { slideTo(track->toLocal(touch.at).x); },
    });
}

// The knob's middle stays half a knob away from both ends of the track, and a finger at or beyond
// those limits gives exactly 1 or most. Between them the count is the share of the whole track,
// rounded down but at least 1: with 10 items and a track 200 wide, x = 50 gives 10 * 0.25 = 2.
void ItemUseQuickly::slideTo(float x)
{
    const float share = std::clamp(x / track->width(), 0.f, 1.f);
    if (x <= knobMin())
        choose(1, knobMin());
    else if (x >= knobMax())
        choose(most, knobMax());
    else
        choose(std::max(1, int(double(most) * share)), x);
    // Replaces the filling that choose() took from the knob with the finger's own share, which can
    // reach 0 and 100 where the knob can't.
    filling->setPercent(100 * share);
}

void ItemUseQuickly::choose(int count, float knobX)
{
    chosen = count;
    amount->setText(formatText("%i/%i", chosen, most));
    knob->setX(knobX);
    filling->setPercent(100 * knobX / track->width());
}

void ItemUseQuickly::use()
{
    // The window is closed before the callback runs. Both members are still read after that, so
    // the object has to outlive close().
    close();
    decided(chosen);
}
