#pragma once

#include "shell/BaseLayer.h"

// What the dialogs that a screen opens over itself have in common.

constexpr int BOX_TAG = 52;

void closePopup(BaseLayer* popup);     // the screen below gets its buttons back
BaseLayer* screenOf(const Node* node); // the nearest screen or dialog that the node lies on; null where there is none

// Darkens the screen and puts the box into its middle, where it grows from nothing. Without growing it is there at
// once.
void showBox(Node* dialog, Node* box, bool grows = true);
Action growIn(); // for a node of scale 0

// Most dialogs close when a touch ends beside their box; one without a box closes wherever it ends.
bool isBeside(const Node* box, const Touch& touch);
