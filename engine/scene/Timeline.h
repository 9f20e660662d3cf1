#pragma once

#include "engine/base/Object.h"

// A clock of its own for the actions of some nodes (Node::setTimeline): a fighter and its effects at the battle's
// speed. It may go before the nodes that use it, also from inside one of their actions; these then stop.
class Timeline : public Object
{
public:
    static Timeline* create(float speed = 1) { return make<Timeline>(speed); }
    explicit Timeline(float speed) : pace(speed) {}
    bool init() { return true; }

    void setSpeed(float speed) { pace = speed; }
    float speed() const { return pace; }

private:
    float pace;
};
