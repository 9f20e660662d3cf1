#pragma once

#include "engine/scene/NineSlice.h"

class Value;

// How a chat message looks.
namespace TalkRow
{
constexpr int HEAD = 21; // of the speaker, whose id is the row's name

// In the lists: the player's own words at the right, those of others at the left.
Node* create(const Value& message, float width);
Node* createShort(const Value& message); // on the hub: the words alone, behind the channel's badge
NineSlice* createHornFrame(Size size);   // for words through the loudspeaker: lights run along its edges
}
