#pragma once

#include "engine/scene/Node.h"

class Value;

// What was last said through a loudspeaker, for a while above the small window of the chat. A long message makes it
// higher.
class HornStrip : public Node
{
public:
    static HornStrip* create(const Value& message);
};
