/*
 * Counts a number up beside an icon, holds the final value for a second, fades both out and
 * removes itself. init() shows the old value and starts a timer that calls update() in each frame.
 * When the time is used up, update() stops the timer and starts the ending.
 */
#include "ui/PowerChange.h"

#include "ui/Utils.h"

#include <algorithm>

namespace
{
enum Tag
{
    ICON = 1,
    NUMBER = 2
};

constexpr const char* COUNTING = "counting";
constexpr float HEIGHT = 60;
constexpr float GAP = 5; // between the icon and the number
constexpr float NUMBER_SCALE = 1.8f;
constexpr int SLOWEST = 2; // a number that rises by less in a frame isn't worth counting
constexpr float FADE = 0.5f;
}

PowerChange* PowerChange::createPowerChange(float duration, int oldPower, int newPower)
{
    return make<PowerChange>(duration, oldPower, newPower);
}

PowerChange::PowerChange(float duration, int oldPower, int newPower)
    : remaining(duration), oldPower(oldPower), newPower(newPower), shownPower(oldPower)
{
}

bool PowerChange::init()
{
    add(Sprite::create("ui_jjc_zhandouli.png"),
        {.at = {0, HEIGHT / 2}, .anchor = MIDDLE_LEFT, .tag = ICON, .scale = 2});
    // The number must exist before the size is taken from its box. The size is not adjusted when
    // the number later grows wider.
    updatePowerCount(oldPower);
    const Rect number = child(NUMBER)->box();
    setSize({number.x + number.width, HEIGHT});
    everyFrame(COUNTING, [this](float elapsed) { update(elapsed); });
    return true;
}

void PowerChange::updatePowerCount(int value)
{
    // The number is made anew under the same tag, so child(NUMBER) finds the current one. The icon
    // must be there already, as its width places the number.
    remove(NUMBER);
    add(createSpriteTTF(value, "ui_shuzi_b"), {.at = {child(ICON)->box().width + GAP, HEIGHT / 2},
                                               .anchor = MIDDLE_LEFT,
                                               .tag = NUMBER,
                                               .scale = NUMBER_SCALE});
}

// The whole rise takes a second, whatever time there is.
void PowerChange::update(float elapsed)
{
    if (remaining <= 0)
    {
        // Stopped first, so that the ending starts once. The new value is then set outright,
        // wherever the counting got to.
        stopTimer(COUNTING);
        updatePowerCount(newPower);
        return run({delay(1), call(this, &PowerChange::playPowerFade)});
    }

    // From 1000 to 1600, a frame of 0.02 seconds adds 12. The subtraction is done in double, as
    // two ints far apart could overflow.
    const double step = (double(newPower) - oldPower) * elapsed;
    // A fall gives a negative step and also ends up here, so the next frame jumps to the new
    // value. So does a count that has reached its end only when its time runs out.
    if (step < SLOWEST)
    {
        remaining = 0;
        return;
    }
    shownPower = int(std::min(shownPower + step, double(newPower)));
    updatePowerCount(shownPower);
    remaining -= elapsed;
}

void PowerChange::playPowerFade()
{
    child(ICON)->run(fadeOut(FADE));
    child(NUMBER)->run(fadeOut(FADE));
    // The node waits as long as its two children fade, since removing it sooner would cut them
    // off.
    run({delay(FADE), removeSelf()});
}
