#pragma once

#include "engine/base/Value.h"

#include <map>
#include <string>

// What the server reads: the game's tables, and the sample world and its players, which lie beside the program.
namespace Samples
{
void setTables(const std::string& folder);

std::map<std::string, std::string> texts();                 // of all these files, by name
bool set(const std::string& name, const std::string& text); // in its place; false: it is so already, or can't be read
int edition();                                              // another one after each change

const ValueMap& table(const std::string& name);     // read at the first call, empty when there is none
const Value& row(const std::string& table, int id); // of a table
const Value& world(const std::string& name);        // one thing of world.json: "servers", "players", ...
Value player(const std::string& name);              // how a new player starts: "newcomer", "veteran", ...
}
