/*
 * Builds the arena's foot from the state it is given: battles at the left, the rest beside them,
 * other opponents at the right edge. The buttons share one menu and one handler, which can tell
 * them apart by their tags. The handler, the size and the menu must be set before the parts are
 * added, because the parts use them.
 */
#include "arena/ArenaBar.h"

#include "items/MoneyTag.h"
#include "ui/Colors.h"
#include "ui/CountDown.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr int MENU = 9; // on the way of guided steps to a button
constexpr float Y = 28;
constexpr float BUTTONS = 0.85f;
const TextStyle TEXT{.size = 25, .color = Colors::PLAIN};
const TextStyle VALUE{.size = 22, .color = {61, 203, 86}};
const MoneyTag::Look PRICE{.text = {.size = 25, .color = {254, 192, 82}}, .tooMuch = Colors::TOO_MUCH, .gap = 3};
}

ArenaBar* ArenaBar::create(const ArenaState& state, Size size, MenuItem::Pressed pressed, Callback<void()> rested)
{
    auto* bar = make<ArenaBar>();
    bar->pressed = std::move(pressed);
    bar->setSize(size);
    bar->menu = bar->add(Menu::create(), {.tag = MENU});
    bar->addBattles(state);
    // The rest matters only while battles are left. With none left, the price and button for
    // buying one take up the same stretch of the bar.
    if (state.battlesLeft() > 0 && secondsUntil(state.restEnd) > 0)
        bar->addRest(state, rested);
    bar->addChange(state);
    return bar;
}

void ArenaBar::addBattles(const ArenaState& state)
{
    const int left = state.battlesLeft();
    addFact(this, lang("fbxt007"), TEXT, formatText("%d/%d", left, ArenaState::freeBattles()), VALUE, {30, Y});
    if (left > 0)
        return;
    add(MoneyTag::create(MONEY_DIAMOND, state.battlePrice(), PRICE), {.at = {260, Y}});
    addButton("jjcjm005", {370, Y}, BUY);
}

void ArenaBar::addRest(const ArenaState& state, const Callback<void()>& rested)
{
    const Node* caption = add(Label::create(lang("jjcjm001"), TEXT), {.at = {215, Y}, .anchor = MIDDLE_LEFT});
    // The caption's width depends on its text, so the clock follows it: a caption 100 wide at 215
    // puts the clock at 320.
    add(CountDown::create(state.restEnd, {.text = VALUE}, rested),
        {.at = {caption->x() + caption->width() + 5, Y}, .anchor = MIDDLE_LEFT});
    add(MoneyTag::create(MONEY_DIAMOND, ArenaState::REST_PRICE, PRICE), {.at = {475, Y}});
    addButton("jjcjm004", {570, Y}, END_REST);
}

void ArenaBar::addChange(const ArenaState& state)
{
    // Measured from the right edge: on a bar 800 wide, the price stands at 625 and the button at
    // 720.
    const Vec2 at{width() - 175, Y};
    if (const int price = state.changePrice())
        add(MoneyTag::create(MONEY_DIAMOND, price, PRICE), {.at = at});
    else
        add(Label::create(lang(Texts::FREE), TEXT), {.at = at});
    addButton("jjcjm003", {width() - 80, Y}, CHANGE);
}

void ArenaBar::addButton(const char* caption, Vec2 at, Button button)
{
    menu->add(createTextButton(caption, SMALL_GREEN_BUTTON, pressed), {.at = at, .tag = button, .scale = BUTTONS});
}
