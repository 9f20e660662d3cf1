#pragma once

#include "player/LayerRedTips.h"
#include "ui/BaseLayer.h"

class FormationBar;
class PetInfoLayer;
class PetShowLayer;

// The pets of the main formation, one at a time: what it is, what it wears, and below it who else is there. From here
// the player puts pets into the formation, moves them about and makes them stronger.
class FormationLayer : public BaseLayer
{
public:
    static constexpr int TAG = 10007; // by which guided steps find it

    static FormationLayer* create(const std::string& petID) { return make<FormationLayer>(petID); }
    explicit FormationLayer(const std::string& petID) : petID(petID) {}
    bool init() override;

    void clickButton(Node* sender) override; // by the guide
    void updataUserInfo() override;

private:
    void initUI();
    void addActions();
    void addSlotTips();
    void showFigure();
    void showPet(const std::string& newPet);

    void exchange();
    void train();
    void arrange();
    void pressSlot(const Node* slot);
    void pressPlace(const Node* place);
    void touched(const Touch& touch);

    SpriteSheets sheets{"xuanzhongkuang.plist"};
    LayerRedTips redTips{"FormationLayer"};
    std::string petID;
    PetInfoLayer* info = nullptr;
    Node* podium = nullptr; // on which the figure stands
    PetShowLayer* figure = nullptr;
    FormationBar* bar = nullptr;
};
