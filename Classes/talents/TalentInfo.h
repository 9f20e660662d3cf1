#pragma once

#include "engine/Engine.h"

// What the player has learned of one element: four talents, and the combo of its pets. A tap on one of them raises it.
class TalentInfo : public Node
{
public:
    static constexpr int COMBO = 21; // by which guided steps find its button; a talent's tag is its place

    static TalentInfo* create(Size size);
    void show(int element);

    void raiseTalent(int place);
    void raiseCombo();

private:
    void addTalents();
    void addCombo();
    void addSteps();
    void addHeading(const char* text, float y);
    void addButton(int tag, Node* picture, Vec2 at, int menu, MenuItem::Pressed pressed);
    void addLevel(int level, int highest, Vec2 at);
    void explain();

    int element = 0;
};
