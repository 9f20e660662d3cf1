#pragma once

// Runs the timers of all nodes, in the order in which they were started. What a node does with them (every, once,
// stopTimer ...) is written here too.
class Timers
{
public:
    static void step(float seconds); // once in every tick, before the actions
    static void reset();             // everything away, as if nothing had been started
};
