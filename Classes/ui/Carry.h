#pragma once

#include "ui/BaseLayer.h"

#include <functional>

// Lets a finger carry things about on a screen or a part of it. `pick` gives what lies under the finger, or null.
// `drop` takes it where the finger lifts; what it refuses goes back to where it was, and so does everything when the
// touch is cancelled. `over` hears of each move, and in the end of nothing, with null.
//
//     carryWithFinger(this, [this](const Touch& touch) { return petAt(touch); },
//                     [this](Node* pet, const Touch& touch) { return placePet(pet, placeAt(touch)); });
void carryWithFinger(Node* place, std::function<Node*(const Touch& touch)> pick,
                     std::function<bool(Node* carried, const Touch& touch)> drop,
                     std::function<void(Node* carried, const Touch& touch)> over = {});
