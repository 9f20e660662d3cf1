#pragma once

#include "engine/Engine.h"

// What a pet can do, in a frame of 464 x 410: attributes, skill, bonds and talents, below each other. Of a pet that the
// player doesn't own, as it would be at first. Placed by its lower left corner.
class PetInfoLayer : public Node
{
public:
    static PetInfoLayer* createPetInfo(const std::string& petID);
    void updateInfo(const std::string& petID); // after a change, or for another pet

private:
    Node* createAttributes();
    void showAllAttributes();

    std::string petID;
    ScrollView* list = nullptr;
};
