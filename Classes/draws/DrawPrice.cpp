/*
 * Picks the form in which a price appears: a word when the draw is free, an icon with a count when
 * an item pays, and otherwise a money tag. A reduced price gets the full one before it and a mark
 * after it.
 */
#include "draws/DrawPrice.h"

#include "engine/Engine.h"
#include "items/MoneyTag.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Line.h"

namespace
{
constexpr float ITEM_SCALE = 0.45f;
constexpr float GAP = 4;
const TextStyle PRICE{.size = 23, .color = Colors::PLAIN, .outline = {BLACK, 1}};
const TextStyle OLD_PRICE{.size = 20, .color = {180, 172, 150}, .outline = {BLACK, 1}};

Node* createOldPrice(DrawOffer offer, int times)
{
    // The offer is a copy, so resetting it leaves the caller's alone. An item can't turn up as the
    // old price: a single draw is at half only when the player has none that pays, and ten draws
    // don't ask for one.
    offer.one = DrawOffer::FULL;
    offer.tenAtHalf = false;
    Label* price = Label::create(std::to_string(offer.price(times).amount), OLD_PRICE);
    Sprite* stroke = price->add(Sprite::create("ui_tansuo_huachu.png"), {.at = price->size().center()});
    // The stroke sticks out by 4 at both ends: for a price 40 wide, a picture of 24 is stretched
    // to 48, twice its width. The lower bound of 1 keeps an empty picture from dividing by zero.
    stroke->setScale((price->width() + 2 * GAP) / std::max(1.f, stroke->width()), 1);
    return price;
}
}

Node* createDrawPrice(const DrawOffer& offer, int times)
{
    const DrawOffer::Price price = offer.price(times);
    // Asked before the kind of currency, since a free draw still carries the id of one.
    if (price.amount == 0)
        return Label::create(price.text(), PRICE);
    if (!user->isMoneyTypeByID(price.id))
    {
        Node* icon = user->getItemSpirte(std::to_string(price.id), false);
        icon->setScale(ITEM_SCALE);
        return createLine({{icon}, {Label::create(price.text(), PRICE), GAP}});
    }
    MoneyTag* money =
        MoneyTag::create(price.id, price.amount, {.text = PRICE, .tooMuch = Color{255, 84, 64}, .gap = GAP});
    if (!price.half)
        return money;
    return createLine({{createOldPrice(offer, times)}, {money, GAP}, {Sprite::create("ui_tansuo_banjia.png"), GAP}});
}
