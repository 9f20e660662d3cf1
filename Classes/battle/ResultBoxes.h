#pragma once

#include "battle/rules/BattleType.h"
#include "ui/Pane.h"

// The three boxes under a victory in the pet park or the league, on a panel that has its size already.
class ResultBoxes : public Pane
{
public:
    static ResultBoxes* create(BattleType type, const ValueMap& result, Size panel); // null for all other battles
    bool areClosed() const;                                                          // all of them

protected:
    static constexpr int BOXES = 3;
    static constexpr int MENU = 14; // by which guided steps find it
    MenuItem* addBox(int box, float y, bool glows);

    bool opened[BOXES] = {};
    int asked = 0; // whose contents the server is to tell
    Menu* menu = nullptr;
};
