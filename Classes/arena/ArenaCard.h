#pragma once

#include "engine/Engine.h"

// Somebody in the arena's list: the pet in front, name, rank and power, and a button that challenges them.
class ArenaCard : public Node
{
public:
    enum Part // not on the player's own card
    {
        FIGURE = 11,
        CHALLENGE = 12
    };
    static constexpr float GAP = 5, EDGE = 10; // in the list

    static ArenaCard* create(const ValueMap& opponent, bool isSelf);

private:
    void addRank(int rank);
    void addPower(int power);
};
