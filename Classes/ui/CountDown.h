#pragma once

#include "engine/Engine.h"
#include "player/Numbers.h"

#include <functional>

// The moment, in the server's milliseconds, that lies so many seconds ahead. A screen notes it when a reply tells how
// long something takes: then it stays right, however often what shows it is made anew.
uint64_t momentIn(int seconds);
int secondsUntil(uint64_t moment); // begun ones count; 0: it has passed

// Counts down to a moment of the server's clock, also while the game is in the background. It tells when that has come,
// but not of a moment that had passed before.
//
//     coolEnd = momentIn(reply.getInt());
//     bar->add(CountDown::create(coolEnd, {.text = GREEN_TEXT}, {this, &Arena::showBar}), {.at = {280, 28}});
class CountDown : public Label
{
public:
    struct Look
    {
        TextStyle text = {};
        std::function<std::string(int seconds)> wording = convertSecToHMS;
        std::string over = {}; // stands there in the end; empty: the wording of 0
    };
    static CountDown* create(uint64_t until, const Look& look, Callback<void()> ended = {});
    CountDown(uint64_t until, const Look& look, Callback<void()> ended);
    bool init() override;

private:
    void tick();
    std::string wording() const;

    uint64_t until;
    int left; // seconds that are shown
    Look look;
    Callback<void()> ended;
};
