#pragma once

#include "engine/base/Value.h"

// Reads a JSON text: whole numbers as int, or unsigned, where they fit and as double where not, null as none.
// False when it isn't JSON; the value stays as it was then.
bool parseJson(std::string_view text, Value& out, std::string* error = nullptr);
