/*
 * Draws one offer with its name, icon and price. An offer still to be had gets its price, shine
 * and badge on a node of their own; a sold one gets a text and a stamp instead. sell() turns the
 * first kind into something like the second without rebuilding the cell.
 */
#include "bag/GoodsCell.h"

#include "items/ItemLabels.h"
#include "items/MoneyTag.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Effects.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr float NAME_Y = 174, ICON_Y = 98, PRICE_Y = 19;
constexpr float ICON_SCALE = 1.2f;
constexpr float NAME_MARGIN = 12;

constexpr int LEAST_DISCOUNT = 1, MOST_DISCOUNT = 9;
constexpr Vec2 DIGIT{23, 35}; // on the badge
constexpr float DIGIT_TURN = -37;

const TextStyle PRICE{.size = 22, .color = Colors::PLAIN};
const TextStyle PAID{.size = 22, .color = {255, 253, 216}};
}

bool GoodsCell::init()
{
    setTag(goods.id);
    const Sprite* ground = add(Sprite::create("ui_shangchengdik.png"), {.anchor = BOTTOM_LEFT});
    setSize(ground->size());
    const float middle = width() / 2;
    Label* name = add(createItemName(goods.itemID, 22), {.at = {middle, NAME_Y}});
    shrinkToWidth(name, width() - 2 * NAME_MARGIN);
    add(user->getItemSpirte(IntToStr(goods.itemID), goods.count), {.at = {middle, ICON_Y}, .scale = ICON_SCALE});

    // A cell that starts as sold out never gets its marks, so sell() must not be called on it: it
    // would go through a null pointer.
    if (!goods.soldOut)
    {
        addMarks();
        return true;
    }
    addPrice(Label::create(lang("xtts074"), PRICE));
    addStamp();
    return true;
}

void GoodsCell::addMarks()
{
    marks = add(Node::create());
    marks->add(createPrice(goods, PRICE), {.at = {width() / 2, PRICE_Y}});
    if (shines)
        marks->add(playForever("shangcheng_tubiao_", 0.1f), {.at = {width() / 2, ICON_Y}, .scale = 1.8f});
    // There are badges for 1 to 9 only: 7 shows ui_daz7.png, while 0 or 10 shows none.
    if (goods.discount < LEAST_DISCOUNT || goods.discount > MOST_DISCOUNT)
        return;
    Sprite* badge = marks->add(Sprite::create("ui_shangcheng_zhek.png"), {.at = {0, height()}, .anchor = TOP_LEFT});
    badge->add(Sprite::create(formatText("ui_daz%i.png", goods.discount)), {.at = DIGIT})->setRotation(DIGIT_TURN);
}

void GoodsCell::addPrice(Node* price)
{
    add(price, {.at = {width() / 2, PRICE_Y}});
}

void GoodsCell::addStamp()
{
    add(Sprite::create("ui_shangcheng_shouxin.png"), {.at = {width() / 2, ICON_Y}});
}

void GoodsCell::sell()
{
    // Takes away price, shine and badge at once, which clears the place where the next line puts
    // the new price.
    marks->removeFromParent();
    addPrice(createPrice(goods, PAID, PriceFor::OWNER));
    addStamp();
}
