#pragma once

#include "arena/ArenaState.h"
#include "player/LayerRedTips.h"
#include "ui/HttpDelegate.h"

// The arena: a ladder of players. It offers some who stand a little higher; who beats one of them takes their rank.
class JJCLayer : public HttpDelegate
{
public:
    static constexpr int TAG = 13; // by which guided steps find it

    static JJCLayer* createJJC() { return make<JJCLayer>(); }
    bool init() override;

    void close() override;
    void setCurrVisit(bool visible) override;
    const Node* meantByGuide(const Value& path) override;
    void clickButton(Node* sender) override;

private:
    void initUI();
    void addTopButtons();
    Node* addNumber(const char* caption, int number, float y);
    void showState();
    void showDots();
    void showList();
    void showBar();

    void openFromTop(Node* button);
    void openBattleRewards();
    void pressedInBar(Node* button);
    void touched(const Touch& touch);
    void showCard(const ValueMap& opponent);

    void challenge(const ValueMap& opponent);
    void fight();
    void buyBattle(const char* question, bool thenFight);
    void endRest(const char* question, bool thenFight);
    void answered(Package& reply) override;
    void paid(Package& reply);
    void startBattle(Package& reply);

    SpriteSheets sheets{"jjcUI.plist"};
    LayerRedTips redTips{"JJCLayer"};
    ArenaState state;
    Node* window = nullptr;
    Node* plate = nullptr;      // with the player's own rank
    ScrollView* list = nullptr; // a card's tag is its place
    ValueMap chosen;            // whom the player wants to fight
    bool fightsNext = false;    // as soon as that is paid for
};
