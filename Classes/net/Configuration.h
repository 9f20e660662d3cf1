#pragma once

#include <string>

// Where the game's servers are and the keys that it shares with them: read from one file, so that the same program
// plays against the local server or a real one. Nothing of it is ever logged.
//
//     gateway = http://127.0.0.1:8080
//     download_address = http://127.0.0.1:8080/resources/
//     result_key = resultkey-12
namespace Configuration
{
bool load(const std::string& path); // what is missing there is as for the local server; false: it can't be read

const std::string& resourceKey();     // 7 characters, for encrypted resource files
const std::string& resourceSign();    // 6 characters, at the front of each of them
const std::string& setupKey();        // 14 characters, for tokens that arrive
const std::string& resultKey();       // 12 characters, for blocks that are sent
const std::string& gateway();         // of the login gateway and the game server; without a slash at its end
const std::string& downloadAddress(); // of resource updates; the name of a file follows directly
const std::string& packagePage();     // where a player gets a newer program
const std::string& resources();       // folder of pictures, sounds and tables; empty: that of the program
}
