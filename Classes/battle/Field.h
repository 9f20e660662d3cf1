#pragma once

#include "battle/rules/Battle.h"
#include "engine/base/Geometry.h"

// Where on the screen it all happens.
namespace Field
{
Vec2 placeOf(int post, Size screen);
Vec2 strikePoint(const Fighter& fighter, Size screen); // where it runs to, or its own place
Vec2 effectPoint(const Combo& combo, Size screen);
}
