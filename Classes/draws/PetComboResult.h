#pragma once

#include "ui/BaseLayer.h"

// A pet that the player has just got, with all that is special about it. It stays until they confirm; one that was
// drawn goes by itself.
//
//     openPopup(PetComboResult::create(petID));
class PetComboResult : public BaseLayer
{
public:
    static constexpr int TAG = 10012; // by which guided steps find it
    static constexpr float DRAWN_SECONDS = 3;
    enum Origin
    {
        MADE, // from fragments
        DRAWN
    };

    static PetComboResult* create(const std::string& petID, Origin origin = MADE);
    PetComboResult(const std::string& petID, Origin origin) : petID(petID), origin(origin) {}
    bool init() override;

    void clickButton(Node* sender) override;

private:
    void addLights();
    Node* addField(Vec2 fromMiddle);
    void addGrade();
    void addElements();
    void addSkill();
    void opened();

    const std::string petID;
    const Origin origin;
    SpriteSheets sheets{"combostar.plist"};
    Node* content = nullptr; // grows
};
