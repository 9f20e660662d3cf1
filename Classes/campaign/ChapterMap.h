#pragma once

#include "campaign/RaidMap.h"

struct ChapterStars;

// The world on which the chapters of one mode stand. Each is a child of the container, under its id.
class ChapterMap : public ScrollView
{
public:
    static ChapterMap* create();
    ChapterMap() : ScrollView(Scroll::HORIZONTAL) {}

    void show(RaidMode mode);
    void moveTo(int chapterID); // a quarter of the window from its left edge

private:
    void addGround();
    Node* createChapter(int id, const Value& row, const ChapterStars& stars) const;

    float zoom = 1; // of the ground and all places on it: it is as high as the window
};
