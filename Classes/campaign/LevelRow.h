#pragma once

#include "engine/Engine.h"

// A level of the campaign in the list of its chapter: how well it was won, what it costs, and the button that begins
// it.
class LevelRow : public Node
{
public:
    static constexpr Size SIZE{415, 113};
    static constexpr int FIGHT = 18; // the button of an open level, by which guided steps find it

    static LevelRow* create(const Value& level, const Value& chapter);
    void setChosen(bool chosen);

private:
    void addTexts(const Value& level, const Value& chapter);
    void addStars(int won);
    void addButton(bool isWon);
    void addCost(int stamina);

    bool isOpen = false;
    NineSlice* ground = nullptr;
};
