#pragma once

#include "engine/scene/Node.h"
#include "engine/scene/Sheets.h"

#include <initializer_list>

// The pictures that nearly every screen uses. Once loaded they stay until the program ends, whatever scene runs.
class CommonSheets : public Node
{
public:
    static void add(std::initializer_list<const char*> plists);

private:
    SpriteSheets sheets;
};
