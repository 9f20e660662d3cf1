#pragma once

#include "ui/BaseLayer.h"

// The resource bar at the top of most screens: gold, diamonds and stamina (or guild coins), with buttons to get more.
// It refills the stamina as time passes. Found under BaseLayer::TOP_LAYER_TAG.
class TopLayer : public BaseLayer
{
public:
    enum Button
    {
        BUY_GOLD_BUTTON = 33,
        BUY_DIAMONDS_BUTTON = 34,
        BUY_STAMINA_BUTTON = 35
    };

    static TopLayer* create() { return make<TopLayer>(); }
    static void AddToLayer(BaseLayer* parent);
    static void AddToLayer(BaseLayer* parent, Vec2 position);
    static void AddToLayerWithGH(BaseLayer* parent); // guild coins in place of stamina

    void initUI();
    void initUIWithGH();
    void setEnableAllButtons(bool enabled) override;
    void clickButton(Node* sender) override;
    void updataUserInfo() override;
    void updataPowerTime(float elapsed);
    static std::string getNumberString(int value);

    bool staminaInfoEnabled = false; // the main city's bar alone tells when it refills

private:
    SpriteSheets sheets{"huobisaoguang.plist"};
    int shownStamina = 0;
};
