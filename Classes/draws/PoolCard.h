#pragma once

#include "draws/DrawOffer.h"
#include "engine/Engine.h"

class Explore;
class LayerRedTips;

// What the player can have from a pool at the moment.
struct PoolState
{
    DrawOffer offer;
    int freeLeft = 0, freeOf = 0; // single draws that cost nothing; of 0: there are none in this pool
    uint64_t freeFrom = 0;        // the moment when the next one is ready

    void drew(int times);
};

// A card on the draw screen. In front it shows what the pool is about, on its back what can be drawn. Both sides are
// parts of the screen, which guided steps find there by their tags.
class PoolCard
{
public:
    static constexpr int SURE_AFTER = 10; // draws

    PoolCard(Explore* screen, DrawPool pool, Vec2 at);
    void popIn(float wait);
    void show(const PoolState& state, LayerRedTips& frontTips, LayerRedTips& backTips);
    bool touched(const Touch& touch); // true: it was meant for this card, which may turn over

private:
    void addFront(const PoolState& state);
    void addBack(const PoolState& state);
    void addButton(int tag, const Vec2& at, int times);
    void addPets();
    bool isAtHighLevel() const;

    Explore* const screen;
    const DrawPool pool;
    Node* front = nullptr;
    Node* back = nullptr;
    Ref<Node> face; // of the front, with a light that goes on passing over it
    Menu* menu = nullptr;
};
