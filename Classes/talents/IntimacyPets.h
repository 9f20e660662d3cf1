#pragma once

#include "engine/Engine.h"
#include "player/LayerRedTips.h"

// The pets of one element by their class, owned or not. One place is chosen; it may be an empty one.
//
//     pets = field->add(IntimacyPets::create({513, 448}), {.at = {5, 5}});
//     pets->fill(element);
class IntimacyPets : public Node
{
public:
    struct Place
    {
        std::string petID;    // empty: nobody
        std::string presents; // what its class likes: a column of IntimacyItem
        bool operator==(const Place&) const = default;
    };

    static IntimacyPets* create(Size size);
    void fill(int element); // the first place is chosen
    const Place& chosen() const { return chosenPlace; }
    bool touched(const Touch& touch); // true: another pet is chosen

private:
    Node* createClass(int element, char letter);
    Node* createPet(int element, const std::string& petID);
    void choose(Node* row, int place);

    LayerRedTips redTips{"IntimacyLayer_List"};
    ScrollView* list = nullptr;
    Place chosenPlace;
    Weak<Node> marker;
};
