#pragma once

#include "player/LayerRedTips.h"
#include "ui/HttpDelegate.h"
#include "ui/TabBar.h"

class IntimacyInfo;
class IntimacyPets;

// Presents bring pets closer to the player, which makes them stronger, and their side begins more battles.
class IntimacyLayer : public HttpDelegate
{
public:
    static IntimacyLayer* create() { return make<IntimacyLayer>(); }
    bool init() override;
    void updataUserInfo() override;

private:
    void answered(Package& reply) override;
    void clickTab(Node* tab);
    void selectElement(int element);
    void touched(const Touch& touch);
    void showFirstValue();

    SpriteSheets sheets{"IntimacyUI.plist"};
    LayerRedTips redTips{"IntimacyLayer"};
    TabBar tabs;
    Node* firstValue = nullptr; // of all pets together
    IntimacyPets* pets = nullptr;
    IntimacyInfo* info = nullptr;
};
