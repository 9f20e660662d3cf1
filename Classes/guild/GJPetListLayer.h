#pragma once

#include "formation/PetPicker.h"

#include <set>

// Sends one of the player's pets to a place in the training pool, in place of who was there.
class GJPetListLayer : public PetPicker
{
public:
    // Places count from 0. The screen below hears who was sent, and what the pet before has gathered.
    using Placed = Callback<void(int pet, int gathered)>;
    static GJPetListLayer* create(const std::set<int>& inTraining, int place, Placed placed);
    GJPetListLayer(int place, Placed placed) : place(place), placed(std::move(placed)) {}

private:
    void answered(Package& reply) override;
    void chosen(const std::string& petID) override;

    const int place;
    const Placed placed;
    int askedPet = 0;
};
