/*
 * Shows the offer that rebirthOf makes and hands the player's decision on; the pet itself isn't
 * changed here. choose is the hub: it keeps the wanted share, counts the offer anew and renews
 * list, price and tick. confirm puts that same offer into a question, and a yes leads to rebear,
 * which closes the panel and calls decided with the share.
 */
#include "pets/RebirthPreview.h"

#include "items/RewardIcons.h"
#include "pets/PetLabels.h"
#include "pets/RebirthPet.h"
#include "ui/Line.h"
#include "ui/Panel.h"
#include "ui/Question.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr int ALL = 15; // a box to tick

constexpr Size PANEL{766, 484};
constexpr float FIELD_BOTTOM = 50, FIELD_HEIGHT = 378;
constexpr Vec2 NAME{45, PANEL.height - 78};
constexpr float FOOT_Y = 25;
constexpr Vec2 BOX{35, FOOT_Y}, CHOICE{62, FOOT_Y}, DIAMOND{535, FOOT_Y}, PRICE{560, FOOT_Y};

constexpr Rect LIST{20, 60, 726, 325};
constexpr int COLUMNS = 6;
constexpr Size CELL{118, 122};
constexpr float ICON_RISE = 12; // over the middle of its cell, for the name

constexpr Size QUESTION{506, 332};
const TextStyle NAME_TEXT{.size = 23, .outline = {BLACK, 2}};
const TextStyle CHOICE_TEXT{.size = 24, .outline = {BLACK, 2}};
const TextStyle PRICE_TEXT{.size = 25, .outline = {BLACK, 2}};

// Read at kind - 1, so in the order of Rebirth.
constexpr const char* TITLES[] = {"dengji", "jinhua", "aoyi", "qianghua", "pinzhi", "shengxing"};

Node* createItems(const ValueVector& items)
{
    const int count = items.size() / 2;
    // Rounded up: 13 items take (13 + 5) / 6 = 3 rows, which makes the grid 366 high. A margin of
    // 9 on either side centres the six columns.
    const int rows = (count + COLUMNS - 1) / COLUMNS;
    Node* grid = Node::create({LIST.width, CELL.height * float(rows)});
    const float margin = (LIST.width - CELL.width * COLUMNS) / 2;
    grid->add(
        createRewardIcons(items, {.step = {CELL.width, CELL.height}, .scale = 1, .columns = COLUMNS, .names = 16}),
        {.at = {margin + CELL.width / 2, grid->height() - CELL.height / 2 + ICON_RISE}});
    return grid;
}
}

bool RebirthPreview::init()
{
    TitledPanel* panel = addPanel(this, {.size = PANEL,
                                         .title = formatText("ui_biaotizi_%schongsheng.png", TITLES[kind - 1]),
                                         .growth = 0,
                                         .shift = {0, -20}});
    addField(panel, FIELD_BOTTOM, FIELD_HEIGHT);
    // The texts csjm14 to csjm19 belong to the kinds 1 to 6, as csjm22 to csjm27 do in confirm.
    panel->add(createLine({{createPetName(petID, NAME_TEXT)},
                           {Label::create(lang(formatText("csjm%d", 13 + int(kind))), NAME_TEXT), 10}}),
               {.at = NAME, .anchor = MIDDLE_LEFT});
    list = panel->add(ScrollView::create(LIST.size()), {.at = LIST.origin()});

    panel->add(Sprite::create("ui_public_ziyuan_01.png"), {.at = DIAMOND, .scale = 0.9f});
    price = panel->add(Label::create("", PRICE_TEXT), {.at = PRICE, .anchor = MIDDLE_LEFT});
    panel->menu()->add(createTextButton("queding", SMALL_ORANGE_BUTTON, button(this, &RebirthPreview::confirm)),
                       {.at = {PANEL.width - 65, FOOT_Y + 2}, .scale = 0.85f});
    // Stars come back whole either way, so for them there is nothing to choose and tick stays
    // null.
    if (kind != REBIRTH_STARS)
        addChoice(panel);
    // Comes last, since it writes to list and price and hides the tick, which must be there by
    // then.
    choose(Returns::A_PART);
    return true;
}

void RebirthPreview::addChoice(TitledPanel* panel)
{
    // The present choice is read from returns; the tick only shows it.
    const auto change = [this] { choose(returns == Returns::ALL ? Returns::A_PART : Returns::ALL); };
    panel->menu()->add(MenuItem::create(Sprite::create("ui_jinglingchongsheng_gouxuankuang.png"), button(this, change)),
                       {.at = BOX, .tag = ALL});
    tick = panel->menu()->add(Sprite::create("ui_jinglingchongsheng_duihao.png"), {.at = BOX});
    panel->add(Label::create(lang("csjm20"), CHOICE_TEXT), {.at = CHOICE, .anchor = MIDDLE_LEFT});
}

void RebirthPreview::choose(Returns wanted)
{
    returns = wanted;
    offer = rebirthOf(grownPet(petID), kind, returns, tables);
    list->stack({createItems(offer.items)}, 0);
    price->setText(IntToStr(offer.diamonds));
    if (tick)
        tick->setVisible(returns == Returns::ALL);
}

void RebirthPreview::confirm()
{
    // Without a choice returns stays A_PART, though ofStars gives everything back, so the kind has
    // to be asked as well.
    const bool all = returns == Returns::ALL || kind == REBIRTH_STARS;
    const std::string question = lang(formatText("csjm%d", 21 + int(kind))) + "\n" + lang(all ? "csjm29" : "csjm28") +
                                 "\n" + lang("jlsjjm03") + IntToStr(offer.diamonds) + lang("n_zuanshi");
    askFirst(this, question, {this, &RebirthPreview::rebear},
             {.size = QUESTION, .price = {MONEY_DIAMOND, offer.diamonds}});
}

void RebirthPreview::rebear()
{
    close();
    // For stars this is A_PART, as nothing there can change it.
    decided(returns);
}
