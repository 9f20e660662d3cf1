#pragma once

#include "arena/ArenaState.h"
#include "ui/HttpDelegate.h"

// What the day's battles in the arena have earned: a row for each number of them.
class JJCCCLayer : public HttpDelegate
{
public:
    static constexpr int TAG = 10018; // by which guided steps find it

    static JJCCCLayer* create(ArenaState& state) { return make<JJCCCLayer>(state); }
    explicit JJCCCLayer(ArenaState& state) : state(state) {}
    bool init() override;
    void clickButton(Node* sender) override;

protected:
    void entered() override { checkTutorial(); }

private:
    void answered(Package& reply) override;
    void initUI();
    void fillList();
    void touched(const Touch& touch);
    void claim(int battles);

    ArenaState& state;          // of the arena, which lies below
    ScrollView* list = nullptr; // a row's tag is its number of battles
    int asked = 0;
};
