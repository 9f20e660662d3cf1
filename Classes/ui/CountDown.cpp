/*
 * Shows the seconds left until a moment and calls back once when they run out. Each frame works
 * out the rest anew from the clock instead of adding up frame times, so it can't drift, and the
 * text is set only when the whole second changes.
 */
#include "ui/CountDown.h"

#include <algorithm>
#include <climits>

namespace
{
constexpr const char* TICKING = "ticking";
constexpr int SECOND = 1000;
}

uint64_t momentIn(int seconds)
{
    return Utils::TimeNowMill() + uint64_t(std::max(seconds, 0)) * SECOND;
}

int secondsUntil(uint64_t moment)
{
    const uint64_t now = Utils::TimeNowMill();
    // Rounded up: 1 ms left counts as 1 second, 1001 ms as 2. Comparing first keeps the unsigned
    // difference from wrapping round.
    return moment > now ? int(std::min<uint64_t>((moment - now + SECOND - 1) / SECOND, INT_MAX)) : 0;
}

CountDown* CountDown::create(uint64_t until, const Look& look, Callback<void()> ended)
{
    return make<CountDown>(until, look, std::move(ended));
}

CountDown::CountDown(uint64_t until, const Look& look, Callback<void()> ended)
    : Label("", look.text), until(until), left(secondsUntil(until)), look(look), ended(std::move(ended))
{
}

bool CountDown::init()
{
    setText(wording());
    if (left > 0)
        everyFrame(TICKING, [this](float) { tick(); });
    return Label::init();
}

void CountDown::tick()
{
    const int now = secondsUntil(until);
    if (now == left)
        return;
    left = now;
    setText(wording());
    if (left > 0)
        return;
    stopTimer(TICKING);
    // Stays the last step, as the callback may take this label off its screen.
    ended();
}

std::string CountDown::wording() const
{
    return left == 0 && !look.over.empty() ? look.over : look.wording(left);
}
