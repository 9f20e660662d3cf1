#pragma once

#include "engine/scene/TextInput.h"

// A box in which the player writes a message, on a ground that fits its size. It asks for words as long as it is empty.
InputBox* createTalkInput(Size size, Node* ground);
