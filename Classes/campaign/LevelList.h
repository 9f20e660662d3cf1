#pragma once

#include "campaign/LevelRow.h"

// The levels of one chapter. It opens at the window's right edge and takes every touch that comes there. The tag of an
// open level is its place in the list, from 0 on; locked ones have none.
class LevelList : public Node
{
public:
    static constexpr Size SIZE{445, 555};
    static constexpr float MARGIN = 20; // to the window's edge

    static LevelList* create(Callback<void(const Tapped&)> tapped);
    explicit LevelList(Callback<void(const Tapped&)> tapped) : tapped(std::move(tapped)) {}
    bool init() override;

    void open(int chapterID, bool popsIn);
    void close();
    bool isOpen() const { return chapter != 0; }

    Value level(int index) const; // its row in the table
    int indexOf(int levelID) const;
    int lastOpen() const;           // NO_TAG: all are locked
    LevelRow* row(int index) const; // null where that level is locked
    void choose(int index);         // lights it up, and no other
    void reveal(int index);

private:
    void popIn();

    const Callback<void(const Tapped&)> tapped;
    Label* title = nullptr;
    ScrollView* list = nullptr;
    int chapter = 0; // 0: the list is closed
    ValueVector levels;
};
