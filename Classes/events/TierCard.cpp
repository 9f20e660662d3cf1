/*
 * Builds the card of one diamond tier from its table row: price, icon, diamonds and, if there is
 * one, the bonus. The caller passes the kind of bonus, and amountOf picks the column that holds
 * its amount. No touch handler is set here; the tag tells the caller which tier the card stands
 * for.
 */
#include "events/TierCard.h"

#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Colors.h"
#include "ui/Texts.h"

namespace
{
constexpr Size CARD{255, 194}; // the fourth in a row shows at the edge of the list
constexpr Vec2 PRICE{-12, -8}; // from the upper right corner
constexpr Vec2 DIAMOND{82, 20}, AMOUNT{150, 20};
constexpr float ICON_Y = 107, BONUS_Y = 47;

const TextStyle VALUE{.size = 22, .color = Colors::PLAIN};
const TextStyle BONUS{.size = 18, .color = Colors::HEADING};

int amountOf(const Value& row, int bonus)
{
    if (bonus == FIRST_BONUS)
        return row["first_return_money"].asInt();
    // Any value but the two kinds means no bonus, and the 0 leaves its line off the card.
    return bonus == LATER_BONUS ? row["return_money"].asInt() : 0;
}
}

Node* createTierCard(const Value& row, int bonus)
{
    Node* card = NineSlice::create("ui_shangchengdik.png", CARD);
    card->setTag(row["id"].asInt());
    const float middle = card->width() / 2;
    // PRICE is an offset from the corner, so the text's upper right end is at 243, 186 on a card
    // of 255 by 194.
    card->add(Label::create(formatText("%i元", row["rmb"].asInt()), VALUE),
              {.at = Vec2{card->width(), card->height()} + PRICE, .anchor = TOP_RIGHT});
    card->add(Sprite::createFromFile(row["icon"].asString()), {.at = {middle, ICON_Y}, .scale = 1.2f});
    card->add(Sprite::create(user->getMoneyIconSmall(MONEY_DIAMOND)), {.at = DIAMOND, .scale = 0.6f});
    card->add(Label::create(IntToStr(row["base_money"].asInt()), VALUE), {.at = AMOUNT});
    if (const int amount = amountOf(row, bonus); amount > 0)
        card->add(Label::create(formatText(lang("ykjm10"), amount), BONUS),
                  {.at = {middle, BONUS_Y}, .anchor = BOTTOM_CENTER});
    return card;
}
