/*
 * Works out what an offer of the group buying costs and builds its row. The number sold on the
 * server is compared with the thresholds in the offer's table row; the last one reached gives the
 * tenths, and these the price. The row shows the same thresholds as marks on a bar. Its numbers
 * are fixed when it is built, so it must be built again after a purchase.
 */
#include "events/GroupGoods.h"

#include "engine/Engine.h"
#include "events/StepBar.h"
#include "items/ItemDialog.h"
#include "items/ItemLabels.h"
#include "items/MoneyTag.h"
#include "items/RewardIcons.h"
#include "ui/Colors.h"
#include "ui/Line.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr int FULL = 10, FIRST = 9; // tenths
// The order matters: the column at index i belongs to a price of 9 - i tenths.
constexpr const char* STEPS[] = {"price_9", "price_8", "price_7", "price_6", "price_5"};

constexpr Size ROW{700, 118};
constexpr Vec2 ICON{65, 69}, NAME{65, 18};
constexpr float LEFT = 132, RIGHT = 332, UPPER = 98, LOWER = 71; // captions
constexpr Rect BAR{150, 14, 360, 18};
constexpr float STEP_Y = 32;
constexpr float DIGITS = 0.8f;
constexpr Vec2 LIMIT{612, 88}, BUY{612, 44};

const TextStyle CAPTION{.size = 22, .color = {254, 236, 162}};
const TextStyle PRICE{.size = 22, .color = Colors::VALUE};
const TextStyle TIP{.size = 22};

Node* createCount(int number, const char* unit)
{
    Node* count = createLine({{createSpriteTTF(number, "ui_tuang_")}, {Sprite::create(unit)}});
    count->setScale(DIGITS);
    return count;
}

void addCaption(Node* row, const char* caption, Node* value, Vec2 at)
{
    const Node* text = row->add(Label::create(lang(caption), CAPTION), {.at = at, .anchor = MIDDLE_LEFT});
    row->add(value, {.at = at + Vec2{text->width() + 5, 0}, .anchor = MIDDLE_LEFT});
}

// With nothing missing, a text without a number is shown. The ground is 30 wider and higher than
// the text.
Node* createTip(int missing)
{
    Label* text = Label::create(missing > 0 ? formatText(lang("tuangoujm06"), missing) : lang("tuangoujm07"), TIP);
    Node* tip = createListRow({text->width() + 30, text->height() + 30}, "ui_neirdi.png");
    tip->add(text, {.at = tip->size().center()});
    return tip;
}

void addSteps(Node* row, const GroupGoods& goods)
{
    const ValueVector steps = goods.steps();
    row->add(createStepBar(BAR.size(), "ui_tuang_jindudi.png", "ui_tuang_jindu.png", shareOfSteps(goods.sold, steps)),
             {.at = BAR.origin(), .anchor = MIDDLE_LEFT});
    // Five marks have four gaps: 360 / 4 = 90, so they stand at 150, 240, 330, 420 and 510.
    const float distance = BAR.width / float(steps.size() - 1);
    for (int i = steps.size() - 1; i >= 0; --i)
    {
        Node* mark = row->add(Sprite::create("ui_tuang_zhekoudi.png"),
                              {.at = {BAR.x + distance * float(i), STEP_Y}, .tag = FIRST - i});
        mark->add(createCount(FIRST - i, "ui_tuang_zhe.png"), {.at = mark->size().center(), .scale = 0.6f});
        // Subtracted in 64 bits so that it can't overflow. A step of 100 with 120 sold gives -20,
        // which the tip takes as reached.
        const int missing = clampToInt(int64_t(steps[i].asInt()) - goods.sold);
        // The number is copied, since the finger may come long after the offer passed in here is
        // gone.
        showOnTouch(mark, [missing] { return createTip(missing); });
    }
}
}

int GroupGoods::left() const
{
    return clampToInt(int64_t(row["limit_times"].asInt()) - bought);
}

ValueVector GroupGoods::steps() const
{
    ValueVector steps;
    for (const char* column : STEPS)
        steps.push_back(row[column]);
    return steps;
}

// The first step counts from the start.
int GroupGoods::tenths() const
{
    int tenths = FIRST;
    // The loop goes on after a match, so the last step reached wins and the thresholds have to
    // rise. With 0, 10, 20, 30 and 40, and 25 sold, the result goes from 9 over 8 to 7.
    for (int i = 0; const Value& step : steps())
    {
        if (sold >= step.asInt())
            tenths = FIRST - i;
        ++i;
    }
    return tenths;
}

int GroupGoods::price() const
{
    // Multiplied in 64 bits before dividing, which keeps large prices from overflowing and loses
    // only the last fraction. A price of 55 at 7 tenths is 385 / 10, rounded down to 38.
    return clampToInt(int64_t(row["price"].asInt()) * tenths() / FULL);
}

Node* createGoodsRow(const GroupGoods& goods, MenuItem::Pressed buy)
{
    const int item = goods.row["item_id"].asInt();
    Node* row = createListRow(ROW, "ui_tuang_liebiaodi.png");
    row->add(createRewardIcons({item, goods.row["num"].asInt()}), {.at = ICON});
    // Centred at 65 and at most 120 wide, the name ends at 125, just before the captions at 132.
    shrinkToWidth(row->add(createItemName(item, 20), {.at = NAME, .anchor = CENTER}), 120);

    const auto price = [](int amount) { return MoneyTag::create(MONEY_DIAMOND, amount, {.text = PRICE}); };
    addCaption(row, "tuangoujm01", price(goods.row["price"].asInt()), {LEFT, UPPER});
    addCaption(row, "tuangoujm02", price(goods.price()), {RIGHT, UPPER});
    addCaption(row, "tuangoujm03", createCount(goods.sold, "ui_tuang_jian.png"), {LEFT, LOWER});
    addCaption(row, "tuangoujm04", createCount(goods.tenths(), "ui_tuang_zhe.png"), {RIGHT, LOWER});
    addSteps(row, goods);

    const std::string limit =
        formatText("%s%d/%d", lang("tuangoujm05"), goods.left(), goods.row["limit_times"].asInt());
    row->add(Label::create(limit, CAPTION), {.at = LIMIT});
    // The marks of the steps are children of the same row with the tags 5 to 9, so the button's
    // tag must stay outside that range.
    row->add(createTextButton("goumai", ORANGE_BUTTON, buy), {.at = BUY, .tag = BUY_GOODS});
    return row;
}
