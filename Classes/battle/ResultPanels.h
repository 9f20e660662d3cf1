#pragma once

#include "battle/rules/BattleType.h"
#include "engine/Engine.h"
#include "ui/Colors.h"

// What BattleResultLayer shows on its panel, one after the other. The panel has its size already.

const TextStyle RESULT_TEXT{.size = 22, .color = Colors::PLAIN};

NineSlice* addResultBoard(Node* panel, const std::string& picture); // two halves that mirror each other; gives the left

void showPetExp(Node* panel, const ValueMap& result); // what the pets have learnt in the campaign

Size rewardsSize(BattleType type);
void showRewards(Node* panel, BattleType type, const ValueMap& result);

// Stars, damage, ranks and points: all that isn't a reward (ResultFigures.cpp).
void showFigures(Node* panel, BattleType type, const ValueMap& result);

// What was won, as battleResultItem lists it; without what is shown in a field of its own.
ValueVector resultItems(const ValueVector& rewards, std::initializer_list<int> shownApart = {});

// The same side by side; they scroll where there are many.
struct ItemRowLook
{
    Vec2 at;
    Size size{430, 125};
    float first = 60; // the middle of the first icon
    float step = 90;
    bool areFirst = false; // of the level's first victory
};
ScrollView* createItemRow(const ValueVector& items, const ItemRowLook& look);
