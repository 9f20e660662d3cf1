#pragma once

#include "engine/scene/Node.h"

struct Timer;

struct Node::Extras
{
    std::string name;
    std::vector<Timer*> timers; // in the list of all timers
    std::vector<Ref<TouchListener>> listeners;
    std::function<void(int key)> keyReleased;
};
