#pragma once

#include "player/LayerRedTips.h"
#include "ui/HttpDelegate.h"

// All pets of the game: first those that can be made from their fragments, then the player's own, and last those that
// are still missing. From here the player gets to all that can be done with a pet.
class PetList : public HttpDelegate
{
public:
    static constexpr int TAG = 31; // by which guided steps find it
    static PetList* create() { return make<PetList>(); }
    bool init() override;

    void clickButton(Node* sender) override;
    bool checkTutorial() override;
    const Node* meantByGuide(const Value& path) override;
    void updataUserInfo() override;

private:
    void answered(Package& reply) override;
    void touched(const Touch& touch);
    void fill();

    LayerRedTips redTips{"PetList"};
    ScrollView* list = nullptr;
};
