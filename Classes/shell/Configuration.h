#pragma once

#include <string>

// Where the game's servers are and the keys that it shares with them: read from one file, so that the same program
// plays against the local server or a real one. Nothing of it is ever logged.
namespace Configuration
{
void load(const std::string& path); // "name = value" lines; what is missing keeps its default for the local server

const std::string& resourceKey();     // 7 characters, for encrypted resource files
const std::string& resourceSign();    // 6 characters, at the front of each of them
const std::string& setupKey();        // 14 characters, for tokens that arrive
const std::string& resultKey();       // 12 characters, for blocks that are sent
const std::string& gateway();         // base address of the login gateway and the game server
const std::string& downloadAddress(); // of resource updates
const std::string& packagePage();     // where a player gets a newer program
}
