#pragma once

#include "engine/Engine.h"

#include <set>

// The boxes that the player's score in the limited draw opens, above a bar that tells how far it is. A box is an item
// whose tag is its place, from 0 on.
class ScoreBoxes : public Node
{
public:
    static ScoreBoxes* create(const Value& event, MenuItem::Pressed chosen);
    ScoreBoxes(const Value& event, MenuItem::Pressed chosen);
    void show(int score, const std::set<int>& taken);

private:
    void addBox(int place, bool isReached, bool isTaken);

    const ValueVector steps;
    MenuItem::Pressed chosen;
};
