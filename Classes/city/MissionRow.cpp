/*
 * Draws one task as a row of the list. create() joins the player's record of the task, which tells
 * its progress, with the table's row for the same id, which tells name, goal, rewards and jump
 * code. addRewards() and addState() then add the reward line and the right-hand column. The tags
 * CLAIM and GO that addState() gives are what Mission later looks for when the row is tapped.
 */
#include "city/MissionRow.h"

#include "city/MissionRecords.h"
#include "engine/scene/Clipper.h"
#include "engine/scene/NineSlice.h"
#include "player/GameUser.h"
#include "ui/Line.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr Size SIZE{850, 113};
constexpr float MIDDLE = SIZE.height / 2;
constexpr Rect GROUND_MIDDLE{35, 55, 4, 3};

// Centres of the columns at both ends, left edge of the texts between them.
constexpr float ICON = 62;
constexpr float TEXTS = 116;
constexpr float STATE = 763;

constexpr float REWARD_GAP = 15;
constexpr int CURRENCY_QUALITY = 2;

const TextStyle NAME{.color = {230, 225, 193}};
const TextStyle GOAL{.color = {69, 186, 89}};
const TextStyle REWARD{.color = {239, 193, 103}};

std::string getMissionDesc(const Value& task)
{
    const std::string goal = lang(task["des"].asString());
    // Either the level to be cleared or an amount, depending on the kind of task. A level is shown
    // by its name, so its text takes a string where the others take a number.
    const int number = task["target_num"].asInt();
    return asksForLevel(task) ? formatText(goal, user->getLevelFullName(number)) : formatText(goal, number);
}

// A gleam runs over it again and again.
Sprite* createClaimMark()
{
    constexpr const char* PICTURE = "ui_kelingqu_icon.png";
    Sprite* mark = Sprite::create(PICTURE);
    // The gleam falls 340 points in three seconds and jumps back up in no time. For a mark 100
    // high it runs from 220 to -120. The clipper has the mark's own shape, so the gleam shows just
    // on the picture.
    const Vec2 above{0, mark->height() + 120}, below{0, mark->height() - 220};

    Sprite* gleam = mark->add(Clipper::create(Sprite::create(PICTURE)), {.at = mark->size().center()})
                        ->add(Sprite::create("ui_renwu_kelqg.png"), {.at = above});
    gleam->setOpacity(178);
    gleam->run(forever({moveTo(3, below), moveTo(0, above)}));
    return mark;
}
}

MissionRow* MissionRow::create(const Value& mission)
{
    const std::string id = mission["mission_ID"].asString();
    const Value task = user->getBaseMissionMap()[id];
    const bool claimed = missionState(mission) == MissionState::CLAIMED;

    auto* row = make<MissionRow>();
    // Mission takes the task's id from this tag, both to claim it and to look up its jump code.
    row->setTag(mission["mission_ID"].asInt());
    row->setSize(SIZE);
    row->add(NineSlice::create(claimed ? "ui_jinglguanli_kuangl.png" : "ui_jinglguanli_kuang.png", SIZE, GROUND_MIDDLE),
             {.at = SIZE.center()});
    row->add(user->getItemSpirte(task["icon"].asString(), false), {.at = {ICON, MIDDLE}, .scale = 1.1f});
    // A task that the table doesn't know shows its id in place of a name.
    row->add(Label::create(task.isNone() ? id : lang(task["name"].asString()), NAME),
             {.at = {TEXTS, 98}, .anchor = TOP_LEFT});
    row->add(Label::create(getMissionDesc(task), GOAL), {.at = {TEXTS, 70}, .anchor = TOP_LEFT});
    row->addRewards(task);
    row->addState(mission, task["guide"].asInt());
    return row;
}

// Side by side: experience and currencies with their pictures, items by name.
void MissionRow::addRewards(const Value& task)
{
    std::vector<LinePart> line{{Label::create(lang("奖励:"), REWARD)}};
    // The line starts with its heading, so the first reward finds a size of 1 and follows without
    // a gap; later ones get 15 points. An amount's label belongs to the icon before it and gets
    // none.
    const auto gap = [&] { return line.size() > 1 ? REWARD_GAP : 0; };
    const auto addAmount = [&](const std::string& picture, float scale, int amount, Color color) {
        Sprite* icon = Sprite::create(picture);
        icon->setScale(scale);
        line.push_back({icon, gap()});
        line.push_back({Label::create(formatText("X%i", amount), {.color = color})});
    };

    if (const int exp = task["reward_exp"].asInt())
        addAmount("ui_expicon.png", 0.8f, exp, REWARD.color);
    for (const Value& reward : task["reward_item"].asVector())
    {
        const std::string id = reward[0].asString();
        const int count = reward[1].asInt();
        // Currencies and items come in the same list as pairs of id and count, and the id decides
        // how a pair is shown.
        if (user->isMoneyTypeByID(reward[0].asInt()))
            addAmount(user->getMoneyIconSmall(reward[0].asInt()), 0.6f, count,
                      user->getColorByItemQuality(CURRENCY_QUALITY));
        else
            line.push_back({Label::create(formatText("%sX%i", user->getItemNameByID(id), count),
                                          {.color = user->getColorByItemID(id)}),
                            gap()});
    }
    add(createLine(line), {.at = {TEXTS, 31}, .anchor = MIDDLE_LEFT});
}

void MissionRow::addState(const Value& mission, int jump)
{
    const Vec2 middle{STATE, MIDDLE};
    const MissionState state = missionState(mission);
    if (state == MissionState::CLAIMED)
        add(Sprite::create("ui_yilingqu_icon.png"), {.at = middle});
    if (state == MissionState::CLAIMABLE)
        add(createClaimMark(), {.at = middle, .tag = CLAIM});
    if (state != MissionState::IN_PROGRESS)
        return;

    // The total is the one worked out when the reply was read, so an open level task shows 0/1 and
    // not the level's number.
    Label* progress =
        add(Label::create(formatText("%i/%i", mission["mission_prog"].asInt(), mission["mission_prog_total"].asInt())),
            {.at = middle});
    // With a jump code of 0 there is no place to go to, and the progress stays in the middle.
    // Otherwise it moves up to make room for the button.
    if (!jump)
        return;
    progress->setAnchor(BOTTOM_CENTER);
    progress->setY(78);
    add(createMenuSprite("qianwang", ORANGE_BUTTON), {.at = {STATE, 46.5f}, .tag = GO});
}
