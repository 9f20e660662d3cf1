#pragma once

#include "ui/HttpDelegate.h"

#include <set>

// The levels of a timed challenge, the easiest first. A tap on one that is open begins its battle.
class LevelChooser : public HttpDelegate
{
public:
    static LevelChooser* create(const ValueVector& levels, const std::set<int>& cleared)
    {
        return make<LevelChooser>(levels, cleared);
    }
    LevelChooser(const ValueVector& levels, const std::set<int>& cleared) : levels(levels), cleared(cleared) {}
    bool init() override;

    void fight(int level);

private:
    void answered(Package& reply) override;
    Node* createCard(int id) const;
    void touched(const Touch& touch);
    std::string whyClosed(const Value& level) const; // empty: it is open

    const ValueVector levels; // ids
    const std::set<int> cleared;
    ValueMap levelTable;
    ScrollView* list = nullptr; // a card's tag is its level
    int chosen = 0;
};
