#pragma once

#include "shell/BaseLayer.h"

// What the dialogs that a screen opens over itself have in common.

constexpr int BOX_TAG = 52;

// Darkens the screen and puts the box into its middle, where it grows from nothing. Without growing it is there at
// once.
void showBox(Node* dialog, Node* box, bool grows = true);

// Most dialogs close when a touch ends beside their box; one without a box closes wherever it ends.
bool isBeside(const Node* box, const Touch& touch);
