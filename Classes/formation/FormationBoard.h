#pragma once

#include "engine/Engine.h"

// The six pads of a formation with the pets that stand on them. A finger carries a pet to another pad; who stands there
// changes places with it. The player's record follows at once, the server hears nothing. Placed by the upper right
// corner of the first pad.
//
//     board = add(FormationBoard::create(Formation::PARK, {this, &PetPark::teamMoved}), {.at = corner, .scale = 0.9f});
//     board->refresh();
class FormationBoard : public Node
{
public:
    static FormationBoard* create(const std::string& formation, Callback<void()> moved);
    FormationBoard(const std::string& formation, Callback<void()> moved) : formation(formation), moved(std::move(moved))
    {
    }
    bool init() override;
    void refresh(); // when somebody else has changed the formation

private:
    void addPads();
    void addPet(int place, const std::string& petID);
    void putOn(Node* pet, int place);
    Node* pad(int place) const;
    Node* petAt(Vec2 point) const;
    int placeAt(Vec2 point, int except = 0) const; // 0: none
    bool drop(Node* pet);
    void showHint(const Node* pet);

    const std::string formation;
    const Callback<void()> moved;
    Node* field = nullptr;
    Node* hint = nullptr; // on the pad to which the pet would go
};
