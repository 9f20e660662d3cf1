#pragma once

#include "engine/Engine.h"

// One level of the campaign: who waits there, what can be won, and two buttons that sweep it. It stands beside the list
// and takes every touch that comes there; its buttons are the map's own.
class LevelPanel : public Node
{
public:
    static constexpr Size SIZE{382, 555};
    static constexpr int MENU = 14; // by which guided steps find the buttons

    static LevelPanel* create() { return make<LevelPanel>(); }
    bool init() override;

    void open(const Value& level, float wait); // before it pops in
    void close();
    bool isOpen() const { return id != 0; }
    int levelID() const { return id; } // 0: closed
    void refresh();                    // the battles that are left, what a victory brings

private:
    void fill(const Value& level);
    void addChapter(const Value& level);
    void addRewards(const Value& level);
    void addConditions(const Value& level);
    void addButtons();
    void pressed(Node* button);
    void popIn(float wait);

    int id = 0;
};
