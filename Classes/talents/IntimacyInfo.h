#pragma once

#include "talents/IntimacyPets.h"
#include "ui/Pane.h"

// How close a pet is to the player, what it gains by that, and the presents that it likes: a tap gives one of them.
class IntimacyInfo : public Pane
{
public:
    static IntimacyInfo* create(Size size);
    void show(int element, const IntimacyPets::Place& place);
    void refill();
    void answered(Package& reply) override;

private:
    void addFacts();
    void addPresents();
    void give(int item);
    void celebrate(int levelBefore);
    void playNewTitle(const std::string& titleBefore);
    void playRise(const char* picture);

    int element = 1;
    IntimacyPets::Place place;
    int level = 0, points = 0;
    int given = 0; // the present that was sent
};
