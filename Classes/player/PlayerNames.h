#pragma once

#include <string>
#include <vector>

class Package;

// What becomes of a name that a player types.
std::string cleanName(const std::string& typed); // without emoji and without blanks at its end
std::string shortName(const std::string& typed); // the same, and no longer than names may be

// The server's ideas for players who have none. Each is offered once, the last one first.
class NameIdeas
{
public:
    bool read(Package& reply); // false when it is cut short, and then nothing has changed
    bool empty() const { return names.empty(); }
    std::string next();

private:
    std::vector<std::string> names;
};
