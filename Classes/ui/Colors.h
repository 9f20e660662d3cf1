#pragma once

#include "engine/base/Geometry.h"

// The colours of words on all screens. Others stand where they are used.
//
//     const TextStyle CAPTION{.size = 22, .color = Colors::HEADING};
namespace Colors
{
constexpr Color PLAIN{230, 223, 188};
constexpr Color HEADING{240, 188, 110};
constexpr Color MESSAGE{252, 234, 191};
constexpr Color VALUE{59, 213, 60};
constexpr Color TOO_MUCH{230, 0, 0}; // more than the player has
}
