/*
 * Keeps a number that taps, a held finger and a button change, all through setAmount(), which
 * renews the text and calls back. A touch sets the way to go; lifting the finger can step once,
 * and tick() repeats the step every tenth of a second while it is held.
 */
#include "items/AmountChooser.h"

#include "engine/scene/Menu.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "ui/BaseLayer.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr float REPEAT = 0.1f; // seconds
}

AmountChooser* AmountChooser::create(const Look& look, Callback<void()> changed)
{
    return make<AmountChooser>(look, std::move(changed));
}

bool AmountChooser::init()
{
    minus = add(Sprite::create("ui_goumaijianhao.png"), {.at = {-look.keys, 0}, .tag = MINUS});
    add(createField());
    plus = add(Sprite::create(look.plus), {.at = {look.keys, 0}, .tag = PLUS});
    number = add(Label::create(text(), look.text));
    add(createTextButton("zuida", look.mostStyle, {this, &AmountChooser::takeMost}), {.at = {look.mostButton, 0}});

    // It hears of every finger, so that one may slide onto a key.
    onTouch({
        .began = [this](const Touch& touch) { return touched(touch); },
        .moved = [this](const Touch& touch) { way = wayAt(touch); },
        .ended = [this](const Touch& touch) { lifted(touch); },
        .swallow = false,
    });
    every(REPEAT, "repeat", [this](float) { tick(); });
    return true;
}

void AmountChooser::setAmount(int amount)
{
    // Takes the amount as it is: the bounds are kept by step().
    chosen = amount;
    number->setText(text());
    changed();
}

std::string AmountChooser::text() const
{
    return look.showsMost ? formatText("%i/%i", chosen, look.most) : IntToStr(chosen);
}

Node* AmountChooser::createField() const
{
    Sprite* picture = Sprite::create(look.field);
    if (look.fieldWidth <= 0)
        return picture;
    return NineSlice::create(look.field, {look.fieldWidth, picture->height()});
}

bool AmountChooser::waits() const
{
    const BaseLayer* dialog = screenOf(this);
    return dialog && !dialog->buttonsEnabled;
}

int AmountChooser::wayAt(const Touch& touch) const
{
    if (minus->contains(touch))
        return -1;
    return plus->contains(touch) ? 1 : 0;
}

void AmountChooser::takeMost()
{
    if (!waits())
        setAmount(look.most);
}

void AmountChooser::step(int by, int least)
{
    if (by != 0 && !waits())
        setAmount(std::clamp(chosen + by, std::min(chosen, least), look.most));
}

bool AmountChooser::touched(const Touch& touch)
{
    finger.down();
    way = wayAt(touch);
    return true;
}

void AmountChooser::lifted(const Touch& touch)
{
    // The key under the lifted finger counts, not the one where it came down.
    if (finger.up())
        step(wayAt(touch), 1);
}

void AmountChooser::tick()
{
    // The way keeps its last value after the finger lifts, so held() has to be asked too.
    if (way != 0 && finger.held())
        step(way, look.leastHeld);
}
