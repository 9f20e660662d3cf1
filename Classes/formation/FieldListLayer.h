#pragma once

#include "formation/PetPicker.h"

// Puts one of the player's pets on a place of a formation, in place of who stood there. The server must agree, but for
// the park's formation, which goes to it as a whole later.
class FieldListLayer : public PetPicker
{
public:
    static constexpr int TAG = 10013; // by which guided steps find it

    // The screen below hears who was chosen before it is shown again.
    static FieldListLayer* create(const std::string& formation, int place, Callback<void(std::string petID)> placed);
    FieldListLayer(const std::string& formation, int place, Callback<void(std::string)> placed)
        : formation(formation), place(place), placed(std::move(placed))
    {
    }
    bool init() override;

    void clickButton(Node* sender) override;
    void requestFinished(Package* reply, std::string errorKey) override;
    void requestFailed(HttpOrder command) override;

private:
    void answered(Package& reply) override;
    std::vector<PetChoice> choices() const;
    PetChoice choiceOf(const std::string& petID) const;
    void chosen(const std::string& petID) override;
    void touchedHead(const std::string& petID) override;
    void finish();

    const std::string formation;
    const int place;
    const Callback<void(std::string)> placed;
    std::string newPet;
    ValueMap before; // who stood where, until the server has agreed
};
