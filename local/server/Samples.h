#pragma once

#include "engine/base/Value.h"

#include <string>

// What the server reads: the game's tables, and the sample world and its players, which lie beside the program.
namespace Samples
{
void setTables(const std::string& folder);

const ValueMap& table(const std::string& name);     // read at the first call, empty when there is none
const Value& row(const std::string& table, int id); // of a table
const Value& world(const std::string& name);        // one thing of world.json: "servers", "players", ...
Value player(const std::string& name);              // how a new player starts: "newcomer", "beginner", "veteran"
}
