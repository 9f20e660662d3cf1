/*
 * Builds the row of one goal, in one of three states. A claimed goal shows only a stamp beside its
 * rewards; otherwise the row has the progress and a button, which claims when the goal is reached
 * and else leads to where it can be worked on.
 */
#include "events/GoalRow.h"

#include "engine/Engine.h"
#include "items/ClaimSign.h"
#include "items/RewardIcons.h"
#include "ui/Colors.h"
#include "ui/Utils.h"

namespace
{
constexpr Vec2 TEXT{18, -10};      // from the upper left corner
constexpr Vec2 REWARDS{53, 47};    // the middle of the first
constexpr float STATE_INSET = 93;  // from the right edge
constexpr float NUMBERS_DROP = 28; // from the upper edge
constexpr float BUTTON_SINKS = 16; // below the middle

const TextStyle GOAL{.size = 18, .outline = {BLACK, 1}};
const TextStyle NUMBERS{.size = 18, .color = Colors::VALUE, .outline = {BLACK, 1}};
}

Node* createGoalRow(const EventGoal& goal, const ValueVector& rewards, bool isClaimed, const GoalChoice& choice)
{
    Node* row = Node::create();
    const Node* ground = row->add(Sprite::create("ui_kh_lieb.png"), {.anchor = BOTTOM_LEFT});
    // Must come before the rest, which is placed by the row's width and height.
    row->setSize(ground->size());
    row->add(Label::create(goal.text, GOAL), {.at = Vec2{0, row->height()} + TEXT, .anchor = TOP_LEFT});
    row->add(createRewardIcons(rewards, {.step = {88, 0}, .width = 70}), {.at = REWARDS});

    const Vec2 state{row->width() - STATE_INSET, row->height() / 2};
    if (isClaimed)
    {
        row->add(Sprite::create("ui_yilingqu_icon.png"), {.at = state});
        // Such a row has no child with the tag GOAL_BUTTON.
        return row;
    }
    row->add(Label::create(goal.numbers(), NUMBERS), {.at = {state.x, row->height() - NUMBERS_DROP}});
    // The cast gives both branches one type, which the conditional operator needs.
    Node* next = goal.isReached() ? static_cast<Node*>(ClaimSign::create(ClaimState::CLAIMABLE, {}, choice.claim))
                                  : createTextButton("qianwang", LARGE_GREEN_BUTTON, choice.go);
    row->add(next, {.at = state - Vec2{0, BUTTON_SINKS}, .tag = GOAL_BUTTON});
    return row;
}
