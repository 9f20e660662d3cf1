#pragma once

#include "engine/Engine.h"

class BattlePet;

// What hovers over a fighter: its elements, its hit points and the effects that last.
class PetStatus : public Node
{
public:
    static PetStatus* create(BattlePet* pet) { return make<PetStatus>(pet); }
    explicit PetStatus(BattlePet* pet) : pet(pet) {}
    bool init() override;

    void updatePetHpUI();
    void setInfoVisible(bool visible) { info->setVisible(visible); } // all but the effects

    struct Lasting
    {
        int buff = 0;          // its id: one effect for each
        std::string file = {}; // its pictures, without "_1.png"
        Vec2 at = {};
        float anchor = 0.5f; // how far up in the picture that point lies
    };
    void addLasting(const Lasting& effect);
    void dropEnded(); // effects of buffs that are gone

private:
    BattlePet* pet; // carries this
    Node* info = nullptr;
    ProgressBar* hp = nullptr;
    Node* effects = nullptr; // a child's tag is the buff's id
};
