#pragma once

#include <string>
#include <vector>

// What screens say about the skills of pets.
std::vector<std::string> skillEffects(const std::string& skillID, int level); // a line each; those that grow with it
std::string skillChance(int hundredths);                                      // of a per cent: "15%", "12.500%"
bool isSkillAwake(const std::string& petID);                                  // another one has taken its place
