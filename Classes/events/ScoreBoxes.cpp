/*
 * Draws the score boxes over a step bar. Nothing is there until show is called, and each call
 * throws away the children and builds them anew from the score and the places taken. Bar and boxes
 * both space the steps evenly, so the filling keeps up with the boxes.
 */
#include "events/ScoreBoxes.h"

#include "events/StepBar.h"
#include "player/Numbers.h"
#include "ui/Effects.h"

namespace
{
// On the screen's panel.
constexpr Vec2 BAR{84, 70};
constexpr Size BAR_SIZE{750, 28};
constexpr float FIRST = 100, LAST = 820;
constexpr float BOX_Y = 74, STEP_Y = 26;

const TextStyle STEP{.size = 22, .outline = {BLACK, 1}};
}

ScoreBoxes* ScoreBoxes::create(const Value& event, MenuItem::Pressed chosen)
{
    return make<ScoreBoxes>(event, std::move(chosen));
}

ScoreBoxes::ScoreBoxes(const Value& event, MenuItem::Pressed chosen)
    : steps(event["phase_integral"].asVector()), chosen(std::move(chosen))
{
}

// An event has two of them at least.
void ScoreBoxes::show(int score, const std::set<int>& taken)
{
    removeChildren();
    if (steps.size() < 2)
        return;
    add(createStepBar(BAR_SIZE, "ui_neirdi.png", "ui_xianssc_jindudi.png", shareOfSteps(score, steps)),
        {.at = BAR, .anchor = MIDDLE_LEFT});
    for (int place = 0; place < steps.size(); ++place)
        addBox(place, score >= steps[place].asInt(), taken.contains(place));
}

void ScoreBoxes::addBox(int place, bool isReached, bool isTaken)
{
    // With four steps the boxes stand at 100, 340, 580 and 820. A single step would divide by
    // zero, which show rules out.
    const float x = FIRST + float(place) * (LAST - FIRST) / float(steps.size() - 1);
    // The glow marks a box that can be opened now; it lies under the box, which has z 1.
    if (isReached && !isTaken)
        add(playForever("chong_", 0.05f), {.at = {x, BOX_Y}});
    add(MenuItem::create(Sprite::create(isReached && isTaken ? "ui_xianssc_baoxk.png" : "ui_xianssc_baox.png"), chosen),
        {.at = {x, BOX_Y}, .tag = place, .z = 1});
    add(Label::create(IntToStr(steps[place].asInt()), STEP), {.at = {x, STEP_Y}, .z = 2});
}
