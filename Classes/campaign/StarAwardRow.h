#pragma once

#include "campaign/ChapterStars.h"
#include "engine/Engine.h"

// A chapter's boxes of stars: what is in them, which have been taken, and the button that opens those that the player's
// stars suffice for. The row's tag is the chapter's id.
class StarAwardRow : public Node
{
public:
    static constexpr int CLAIM = 22; // the button while there is something to take, by which guided steps find it

    static StarAwardRow* create(int chapterID, const ChapterStars& stars);

private:
    void addChapter(const Value& chapter);
    void addProgress();
    void addBox(int box, const Value& rewards);
    void addButton();

    ChapterStars stars;
};
