#pragma once

#include "ui/HttpDelegate.h"

#include <vector>

struct PetChoice
{
    std::string pet;
    std::string mark = {};   // a picture in the upper left corner
    bool canBeChosen = true; // else there is no button
    bool fallen = false;     // grey
    float health = -1;       // what it has left, 0 to 1, on a bar; below 0: no bar
};

// A screen that lists pets, each with a button that chooses it. Those who derive from it say which pets and what comes
// of the choice:
//
//     void TrainingPetList::chosen(const std::string& petID)
//     {
//         ask([=, this] { message->sendGHGJPet(slot, StrToInt(petID)); });
//     }
class PetPicker : public HttpDelegate
{
public:
    void clickButton(Node* sender) override; // by the guide

protected:
    void build(const std::vector<PetChoice>& pets, const char* button); // the button's caption is a language key

    virtual void chosen(const std::string& petID) = 0;
    virtual void touchedHead(const std::string& /*petID*/) {}

private:
    void touched(const Touch& touch);

    ScrollView* list = nullptr; // a row has the pet as its name and its tag
};
