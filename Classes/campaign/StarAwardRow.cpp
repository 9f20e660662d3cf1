/*
 * Draws one chapter as a row: its picture and name, a meter of the stars won, its boxes and a
 * button. create() stores the stars and the tag before it adds the parts, because meter, boxes and
 * button read the stars from the row. The button carries the tag CLAIM only while something can be
 * taken, and RaidStarAward looks for that tag before it asks the server.
 */
#include "campaign/StarAwardRow.h"

#include "items/RewardIcons.h"
#include "player/GameUser.h"
#include "ui/Meter.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr Size SIZE{886, 166};
constexpr float PICTURE_HEIGHT = 136;
// Picture, plate, number and meter all take their height from BAR_Y and move together when it
// changes.
constexpr float CHAPTER_X = 120, BAR_Y = 25;
constexpr Vec2 METER{483, BAR_Y};
constexpr float STAR_X = -52; // from the middle of the meter

constexpr Size BOX{155, 110};
constexpr Vec2 FIRST_BOX{307.5f, 98};
constexpr float BOX_STEP = 174;
constexpr int REWARDS = 2; // of each that are shown
constexpr float ICON_STEP = 68, ICON_SCALE = 0.75f, ICONS_DROP = 20;
constexpr float STAMP_DROP = 25;
constexpr float NEED_RISE = 21;

constexpr Vec2 BUTTON{810, 85};

const TextStyle NAME{.size = 22, .color = {255, 253, 218}, .outline = {BLACK, 1}};
const TextStyle NUMBER{.size = 22, .color = {247, 188, 117}};
const TextStyle NEED{.size = 22, .color = {251, 187, 121}};
const TextStyle COUNT{.color = {240, 232, 180}, .outline = {{78, 52, 22}, 2}};
}

StarAwardRow* StarAwardRow::create(int chapterID, const ChapterStars& stars)
{
    const Value& chapter = user->getBaseRaidMap()[IntToStr(chapterID)];
    auto* row = make<StarAwardRow>();
    row->stars = stars;
    row->setTag(chapterID);
    row->setSize(SIZE);
    row->addChapter(chapter);
    row->addProgress();
    for (int box = 1; box <= ChapterStars::BOXES; ++box)
        row->addBox(box, chapter["star_reward" + IntToStr(box)]);
    row->addButton();
    return row;
}

void StarAwardRow::addChapter(const Value& chapter)
{
    Sprite* picture = Sprite::createFromFile(chapter["icon"].asString() + ".png");
    add(picture, {.at = {CHAPTER_X, BAR_Y + 2}, .anchor = BOTTOM_CENTER});
    // One factor for both directions keeps the proportions: a picture 272 high is halved to 136.
    if (picture->found())
        picture->setScale(PICTURE_HEIGHT / picture->height());
    add(Sprite::create("ui_fuben_miaoshu2.png"), {.at = {CHAPTER_X, BAR_Y}});
    add(Label::create(formatText(lang("fbxt049"), chapter["index"].asInt()), NUMBER), {.at = {CHAPTER_X, BAR_Y}});
    add(Label::create(lang(chapter["name"].asString()), NAME), {.at = {CHAPTER_X, 52}});
}

void StarAwardRow::addProgress()
{
    Meter* meter =
        add(Meter::create({.ground = "ui_xingjijl_jindudi.png", .filling = "ui_xingjijl_jinduup.png", .text = COUNT}),
            {.at = METER});
    meter->show(stars.won, stars.all);
    meter->add(Sprite::create("ui_fuben_xingji.png"), {.at = meter->size().center() + Vec2{STAR_X, 0}, .scale = 0.8f});
}

void StarAwardRow::addBox(int box, const Value& rewards)
{
    // Boxes are counted from 1, so the first is not shifted: their middles lie at 307.5, 481.5,
    // 655.5.
    const Vec2 middle = FIRST_BOX + Vec2{BOX_STEP * float(box - 1), 0};
    add(NineSlice::create("ui_xingjijl_wupindi.png", BOX), {.at = middle});
    const ValueVector all = rewardsIn(rewards);
    ValueVector shown;
    // The list is flat, with two values to a reward. Two rewards are thus four values, and a list
    // of six is cut to four.
    for (int i = 0; i < std::min(all.size(), 2 * REWARDS); ++i)
        shown.push_back(all[i]);
    // Half the way from the first icon to the last, which centres them in the box: 34 for two
    // icons, 0 for one.
    const float left = ICON_STEP * float(shown.size() / 2 - 1) / 2;
    add(createRewardIcons(shown, {.step = {ICON_STEP, 0}, .scale = ICON_SCALE}),
        {.at = middle - Vec2{left, ICONS_DROP}});
    // Boxes open in order, so a count is enough: with 2 taken, boxes 1 and 2 are stamped.
    if (box <= stars.taken)
        add(Sprite::create("ui_xingjibaox_ylq.png"), {.at = middle - Vec2{0, STAMP_DROP}});
    add(Label::create(formatText("%i星奖励", stars.neededFor(box)), NEED),
        {.at = middle + Vec2{0, NEED_RISE}, .anchor = BOTTOM_CENTER});
}

void StarAwardRow::addButton()
{
    // With every box taken, a sign stands where the button would be, and the row has no CLAIM
    // child.
    if (stars.taken == ChapterStars::BOXES)
    {
        add(Sprite::create("ui_xingjibaox_wanmeitg.png"), {.at = BUTTON});
        return;
    }
    Node* claim = add(createMenuSprite("mrltjm03", ORANGE_BUTTON), {.at = BUTTON});
    if (stars.canClaim())
        claim->setTag(CLAIM);
    else
        grayOut(claim);
}
