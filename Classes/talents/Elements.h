#pragma once

#include "player/LayerRedTips.h"
#include "ui/TabBar.h"

#include <functional>
#include <string>

// The seven elements of pets, counted from 1.
constexpr int ELEMENTS = 7;
std::string elementName(int element);

// A tab for each, standing on the upper edge of the screen's window. A tab's tag is its element.
//
//     fillElementTabs(tabs, frame.window, redTips, "KEY_RED_INTIMACY_TAB", button(this, &IntimacyLayer::clickTab));
void fillElementTabs(TabBar& tabs, Node* window, LayerRedTips& redTips, const char* redTip, MenuItem::Pressed pressed);

// What the player has learned of an element: a record with the levels of four talents ("elementComboTalent", from 1
// on), of the combo, and points for that. Its talents make all pets of the element stronger.
ValueMap comboOf(int element);
int talentLevel(int element, int place);
void changeCombo(int element, const std::function<void(ValueMap& combo)>& change);
