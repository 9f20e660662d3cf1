#pragma once

#include <string>
#include <vector>

// What ties a pet to others, or to what it wears, and makes it stronger while it holds.
struct Bond
{
    std::string name;
    std::string text; // names who or what it needs, in colours: see createColorTTF
    bool holds;
};
Bond bondOf(const std::string& petID, const std::string& bondID);
std::vector<Bond> bondsOf(const std::string& petID);
