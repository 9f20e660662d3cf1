/*
 * Builds one row of the level list from the level's row in the table and the player's record of
 * it. create() first finds out whether the level is open, since each part picks its colours or
 * pictures by that. Only the ground changes afterwards, when setChosen() lights the row up or puts
 * it out.
 */
#include "campaign/LevelRow.h"

#include "items/MoneyTag.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr NineSlice::Insets EDGES{.top = 21, .bottom = 42, .left = 20, .right = 40};
constexpr float STARS[] = {107, 136, 163};
constexpr Vec2 BUTTON{353, 73};
constexpr Size BUTTON_SIZE{110, 57};
constexpr Rect COST{316, 8, 90, 29};

constexpr Color GREY{166, 166, 166}; // of what is locked
const TextStyle TITLE{.size = 24, .color = {225, 200, 92}};
const TextStyle PRICE{.size = 18, .color = {255, 254, 213}};
const TextStyle CAPTION{.size = 25, .outline = {{106, 66, 42}, 1}};
}

LevelRow* LevelRow::create(const Value& level, const Value& chapter)
{
    const std::string id = level["levelID"].asString();
    // A level that was never won has no record and counts as 0 stars.
    const int stars = user->getUserLevelMap()[id]["levelStar"].asInt();
    auto* row = make<LevelRow>();
    // Must be known before the parts below are added, as they read it.
    row->isOpen = user->getLevelIsActivity(id);
    row->setSize(SIZE);
    row->setAnchor(CENTER);
    row->ground =
        row->add(NineSlice::create(row->isOpen ? "ui_jinglguanli_kuang.png" : "ui_jinglguanli_kuangw.png", SIZE, EDGES),
                 {.at = SIZE.center()});
    row->addTexts(level, chapter);
    row->addStars(stars);
    row->addButton(stars > 0);
    row->addCost(level["strength"].asInt());
    if (level["is_boss"].asInt() == 1)
        row->add(Sprite::create("ui_fuben_boss.png"), {.at = {255, 92}})->setGray(!row->isOpen);
    return row;
}

void LevelRow::setChosen(bool chosen)
{
    // A locked row keeps its own ground.
    if (isOpen)
        ground->setPicture(chosen ? "ui_jinglguanli_kuangl.png" : "ui_jinglguanli_kuang.png");
}

void LevelRow::addTexts(const Value& level, const Value& chapter)
{
    TextStyle style = TITLE;
    if (!isOpen)
        style.color = GREY;
    const std::string title =
        formatText("%i-%i %s", chapter["index"].asInt(), level["number"].asInt(), lang(level["name"].asString()));
    // The title starts at 30 and so ends at 285 at the latest, short of the button, whose left
    // edge is at 298.
    shrinkToWidth(add(Label::create(title, style), {.at = {30, 91}, .anchor = MIDDLE_LEFT}), 255);
    add(Label::create("难度:", style), {.at = {32, 30}, .anchor = MIDDLE_LEFT});
}

void LevelRow::addStars(int won)
{
    add(Sprite::create(won > 0 ? "ui_fuben_xuanzx.png" : "ui_fuben_weixuanzx.png"), {.at = {150, 69}});
    // With 2 stars won, the first two are full and the third is empty.
    for (int i = 0; i < int(std::size(STARS)); ++i)
        add(Sprite::create(i < won ? "ui_buzhen_xingji.png" : "ui_buzhen_xingjian.png"), {.at = {STARS[i], 30}});
}

void LevelRow::addButton(bool isWon)
{
    // Only an open level's button has the tag by which RaidMap::levelTapped() knows that a battle
    // is wanted.
    Sprite* button = add(Sprite::create(isWon ? "an5.png" : "an1.png"), {.at = BUTTON, .tag = isOpen ? FIGHT : NO_TAG});
    // Both pictures are stretched to the same size, each side by its own factor. A picture that
    // was not found has no size to divide by.
    if (button->found())
        button->setScale(BUTTON_SIZE.width / button->width(), BUTTON_SIZE.height / button->height());
    button->setGray(!isOpen);
    TextStyle caption = CAPTION;
    if (!isOpen)
        caption.color = GREY;
    add(Label::create(lang("挑战"), caption), {.at = BUTTON});
}

void LevelRow::addCost(int stamina)
{
    add(NineSlice::create("ui_zhenr_yuansudi.png", COST.size()), {.at = COST.origin(), .anchor = BOTTOM_LEFT});
    MoneyTag::Look look{.text = PRICE, .tooMuch = Colors::TOO_MUCH, .gap = 4, .icon = "ui_public_ziyuan_02.png"};
    if (!isOpen)
        look.text.color = GREY, look.tooMuch.reset();
    add(MoneyTag::create(MONEY_STAMINA, stamina, look),
        {.at = {COST.x, COST.y + COST.height / 2}, .anchor = MIDDLE_LEFT});
}
