#pragma once

#include "arena/RivalRing.h"
#include "player/LayerRedTips.h"
#include "ui/HttpDelegate.h"
#include "ui/TabBar.h"

// The ring of rivals: who wins against one on each of its levels may challenge whoever holds the throne.
class RivalLayer : public HttpDelegate
{
public:
    static BaseLayer* createRival(Package& reply); // to the question for the ring; null: it is cut short
    explicit RivalLayer(const RivalRing& ring) : ring(ring) {}
    bool init() override;

    void close() override;
    void setCurrVisit(bool visible) override;
    void updataUserInfo() override;

private:
    void answered(Package& reply) override;
    void initPanel();
    void initTabs();
    void markTab(int level); // as won or not yet open
    void showAll();
    void showThrone();
    void showPowers();
    void showRivals();

    void chooseLevel(int level);
    void askForLevel(int level);
    void touched(const Touch& touch);
    void pressedAtThrone(Node* button);
    void challenge(const ValueMap& rival, int level);

    SpriteSheets sheets{"rivalUI.plist"};
    LayerRedTips redTips{"RivalLayer"};
    RivalRing ring;
    TabBar tabs;
    int askedLevel = 1;
    Node* panel = nullptr;
    ScrollView* list = nullptr; // a rival's tag is their place
};
