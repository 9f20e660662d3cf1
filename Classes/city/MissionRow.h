#pragma once

#include "engine/base/Value.h"
#include "engine/scene/Node.h"

// A task in the list: what it asks for, what it brings and how far the player is. It carries the task's id as its tag.
class MissionRow : public Node
{
public:
    static MissionRow* create(const Value& mission);

    static constexpr int CLAIM = 11; // the mark of a finished task: a tap anywhere on the row claims it
    static constexpr int GO = 12;    // the button that leads to where it is done

private:
    void addRewards(const Value& task);
    void addState(const Value& mission, int jump);
};
