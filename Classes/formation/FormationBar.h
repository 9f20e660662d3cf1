#pragma once

#include "engine/Engine.h"

struct FormationBarLook
{
    Vec2 first{105, 95}; // the middle of the first place
    float step = 115;
    bool sums = true;      // the total power, and how many pets there are of each element
    float powerFactor = 1; // what buffs make of that power
};

// The six places of a formation side by side, with a plus where nobody stands. What a tap on one gets has the place as
// its tag and the pet as its name.
//
//     bar = strip->add(FormationBar::create(Formation::TOWER, {}, button(this, &TrialSelect::choosePet)));
//     bar->refresh();
class FormationBar : public Node
{
public:
    static FormationBar* create(const std::string& formation, const FormationBarLook& look, MenuItem::Pressed pressed);
    FormationBar(const std::string& formation, const FormationBarLook& look, MenuItem::Pressed pressed)
        : formation(formation), look(look), pressed(std::move(pressed))
    {
    }
    void refresh();              // when the formation has changed
    Vec2 place(int place) const; // for what stands below a pet

    void mark(const std::string& petID); // the pet that the screen shows, by a running light around it

private:
    Node* createPlace(const std::string& petID) const;
    void addPower();
    void addElements();

    std::string formation;
    FormationBarLook look;
    MenuItem::Pressed pressed;
    std::string marked;
};
