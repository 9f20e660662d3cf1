/*
 * Lays out the offers of one tower floor as a row of cards and keeps track of which have been
 * bought. create builds the cards and stamps those that were bought earlier; a press goes to the
 * caller's handler, which reads the place from the card's tag. The caller then asks canBuy and,
 * once the purchase is settled, calls bought, which updates the offer, the player's stars and the
 * tower together. Offers, prices and menu tags share one index, the place, so they must stay in
 * the same order.
 */
#include "challenge/BuffCards.h"

#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/BaseLayer.h"
#include "ui/Colors.h"
#include "ui/Line.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr Vec2 STAMP{-50, 90}; // from the lower right corner
constexpr float STAMP_SIZE = 4, STAMP_FALL = 0.15f;
constexpr int ABOVE_ALL = 10;

constexpr float NAME_DROP = 37, ICON_RISE = 35; // from the upper edge, from the middle
constexpr float PERCENT_Y = 100, TEXT_Y = 58, PRICE_Y = 22;
constexpr float TEXT_WIDTH = 200;
constexpr float STAR_GAP = 5; // to its number

const TextStyle NAME{.size = 22, .outline = {BLACK, 1}};
const TextStyle PERCENT{.size = 22, .color = {255, 235, 62}};
const TextStyle TEXT{.size = 18, .color = {255, 235, 62}, .maxWidth = TEXT_WIDTH, .align = Align::CENTER};
const TextStyle STARS{.outline = {BLACK, 1}};
const TextStyle PRICE{.size = 18, .color = Colors::PLAIN, .outline = {BLACK, 1}};

Node* createPrice(int stars)
{
    return createLine({{Label::create(lang("jlsjjm03"), PRICE)},
                       {Sprite::create("ui_buzhen_xingji.png")},
                       {Label::create(IntToStr(stars), PRICE), STAR_GAP}});
}
}

BuffCards* BuffCards::create(const TrialTower& tower, int floor, const std::vector<BuffOffer>& offers,
                             MenuItem::Pressed pressed, float step)
{
    auto* cards = make<BuffCards>(tower, floor, offers);
    cards->menu = cards->add(Menu::create());
    for (int place = 0; place < int(cards->offers.size()); ++place)
    {
        // Subtracting 1 puts the second card in the middle: with a step of 315, places 0, 1 and 2
        // stand at -315, 0 and 315.
        cards->menu->add(MenuItem::create(cards->createCard(place), pressed),
                         {.at = {step * float(place - 1), 0}, .tag = place});
        // stamp looks the card up in the menu by its tag, so this has to follow the adding.
        if (cards->offers[place].bought)
            cards->stamp(place, false);
    }
    return cards;
}

// There is one price per choice, so surplus offers are cut off to keep prices[place] within the
// array. The tower is held by reference and must outlive the cards.
BuffCards::BuffCards(const TrialTower& tower, int floor, const std::vector<BuffOffer>& offers)
    : tower(tower), prices(tower.buffPrices(floor)),
      offers(offers.begin(), offers.begin() + std::min<long>(std::ssize(offers), TrialTower::CHOICES))
{
}

Node* BuffCards::createCard(int place) const
{
    const Value& buff = tower.buffTable[IntToStr(offers[place].buff)];
    Node* card = Sprite::create("ui_daoguan_xianshik.png");
    const Vec2 middle = card->size().center();
    card->add(Label::create(lang(buff["name"].asString()), NAME), {.at = {middle.x, card->height() - NAME_DROP}});
    Node* ground = card->add(Sprite::create("ui_buffdi.png"), {.at = middle + Vec2{0, ICON_RISE}});
    ground->add(Sprite::create(buff["icon"].asString()), {.at = ground->size().center()});

    const int percent = inPercent(buff["value"].asFloat());
    // A FULL_BOARD buff shows no figure of its own, though its percentage is still passed to the
    // description.
    if (buff["type"].asInt() != TrialTower::FULL_BOARD)
        card->add(Label::create(formatText("%d%%", percent), PERCENT), {.at = {middle.x, PERCENT_Y}});
    card->add(Label::create(formatText(lang(buff["des"].asString()), percent), TEXT), {.at = {middle.x, TEXT_Y}});
    card->add(createPrice(prices[place]), {.at = {middle.x, PRICE_Y}});
    return card;
}

bool BuffCards::canBuy(int place) const
{
    // The stamp already tells why, so no tip is shown here.
    if (offers[place].bought)
        return false;
    if (user->trialStar >= prices[place])
        return true;
    screenOf(this)->showTips(lang("xtts143"));
    return false;
}

void BuffCards::bought(int place)
{
    offers[place].bought = true;
    // Stops at zero: 3 stars and a price of 5 leave 0, not -2.
    user->trialStar = std::max(0, user->trialStar - prices[place]);
    tower.applyBuff(offers[place].buff);
    stamp(place, true);
}

bool BuffCards::isSoldOut() const
{
    // Also true when there are no offers at all.
    return std::ranges::all_of(offers, &BuffOffer::bought);
}

void BuffCards::stamp(int place, bool falls) const
{
    Node* card = menu->child(place);
    Sprite* stamp =
        card->add(Sprite::create("ui_daoguan_yigoumai.png"), {.at = Vec2{card->width(), 0} + STAMP, .z = 1});
    if (!falls)
        return;
    // While it shrinks from four times its size the stamp is drawn over everything with a lower
    // global Z, neighbouring cards included; at the end it returns to the normal drawing order.
    stamp->setGlobalZ(ABOVE_ALL);
    stamp->setScale(STAMP_SIZE);
    stamp->run({scaleTo(STAMP_FALL, 1), call(stamp, [stamp] { stamp->setGlobalZ(0); })});
}

Label* addStars(Node* parent, Vec2 at)
{
    // Each part starts where the one before ends: a caption 60 wide and a star 30 wide put the
    // number 95 to the right of the start.
    const Label* caption = parent->add(Label::create(lang("tgjm039"), STARS), {.at = at, .anchor = MIDDLE_LEFT});
    at.x += caption->width();
    const Sprite* star = parent->add(Sprite::create("ui_buzhen_xingji.png"), {.at = at, .anchor = MIDDLE_LEFT});
    at.x += star->width() + STAR_GAP;
    return parent->add(Label::create(IntToStr(user->trialStar), STARS), {.at = at, .anchor = MIDDLE_LEFT});
}
