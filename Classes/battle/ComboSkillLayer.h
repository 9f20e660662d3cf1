#pragma once

#include "battle/TileSelection.h"
#include "ui/BaseLayer.h"

#include <array>
#include <vector>

class BattleScene;

// The player's tiles along the lower edge of a battle: a row of up to nine that fills from the left, the next two to
// come, and how many fighters carry each element. Once in a round the player throws away what is in the way and fires
// one chain of equal tiles; the rest stays. The rules keep the tiles as numbers; this shows them and takes the touches.
// The turn itself stands in ComboTurn.cpp.
class ComboSkillLayer : public BaseLayer
{
public:
    static constexpr float HEIGHT = 143;
    static ComboSkillLayer* createComboSkillLayer(BattleScene* battle) { return make<ComboSkillLayer>(battle); }
    explicit ComboSkillLayer(BattleScene* battle) : battle(battle) {}
    bool init() override; // hidden below the window's edge

    void initElementSprite();   // the row as it is at the start
    void updateElementLabel();  // fighters came or fell: their numbers, and tiles that nobody carries any more
    void produceElementSkill(); // the player's turn: new tiles come, then it opens
    void clickSkipCombo();      // gives the turn up
    void setAuto();             // an open turn fires at once: auto battle has been switched on, or the rest is skipped
    void comboSkillEnd();       // closes the turn
    bool isEnableCtrl() const { return buttonsEnabled && turn == OPEN && !isLocked; }
    void setEnableAllButtons(bool enabled) override { buttonsEnabled = enabled; }

    Vec2 slot(int tile) const; // the middle of its place

private:
    enum Tag
    {
        PREVIEW = 30,
        COVER = 40,
        TIME = 70,
        SKIP = 80,
        COUNTER = 10 // and the element
    };
    enum Turn
    {
        CLOSED,
        COMING, // new tiles land
        OPEN,
        FIRED // a chain has left the row, its combo is to come
    };

    // --- The row
    void initSkillUI();
    void addCounters();
    Sprite* addTile(int element, Vec2 at);
    void addElementSprite(int element);
    void updatePrevElement();
    void playElementDestroyAnim(Sprite* tile);
    void closeGaps();
    void moveElementAnim();
    void checkElementEff();
    void updateEffect();
    void takeTiles(int first, int count); // out of the row, not off the screen

    // --- The turn (ComboTurn.cpp)
    void initTouch();
    void intoComboSkillFireState();
    void showTime();
    void hideTime();
    void updateTimeLabel();
    int tileAt(const Touch& touch) const;
    void onTouchBegan(const Touch& touch);
    void onTouchMoved(const Touch& touch);
    void onTouchEnded();
    void showSelection();
    void dropSelection();
    void useComboSkill(int first, int count);
    void burst(Sprite* tile, Vec2 at);
    void fireComboSkill();
    void delComboSkill(int tile);
    void autoComboSkill();

    BattleScene* battle;            // holds this
    std::vector<Ref<Sprite>> tiles; // as they lie, from the right; a tile's tag is its element
    std::array<int, 8> elementTypeCount{};
    Node* frames = nullptr;   // around runs
    Node* selected = nullptr; // around the tiles under the finger; a frame's tag is the tile's place
    TileSelection selection;
    float addElementDelay = 0; // until the next new tile may start
    int effectFrame = 1;
    int fireTime = 0;
    Turn turn = CLOSED;
    bool isLocked = false; // while a tile is thrown away
    int firedElement = 0, firedCount = 0;
};
