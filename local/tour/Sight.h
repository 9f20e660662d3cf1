#pragma once

#include "engine/scene/Label.h"

#include <functional>
#include <string>

// What is to be seen on the running scene. Of several things that fit, the front-most counts.
namespace Sight
{
using Wanted = std::function<bool(const Node&)>;

Label* find(const std::string& text); // shows it, or else contains it
Node* find(int tag);
Node* find(const Wanted& wanted);
std::string texts(); // all that is to be read, a line each

bool reachable(const Node& node); // a finger can touch its middle, unless something lies above
}
