/*
 * Adds up the stars of the player's levels by chapter and turns the sum into the boxes that it
 * opens.
 */
#include "campaign/ChapterStars.h"

#include "player/GameUser.h"

namespace
{
constexpr int MOST_STARS = 3; // of a level
constexpr float SHARES[ChapterStars::BOXES] = {0.3f, 0.7f, 1};
}

std::map<int, ChapterStars> ChapterStars::count()
{
    std::map<int, ChapterStars> chapters;
    const ValueMap won = user->getUserLevelMap();
    for (const auto& [id, level] : user->getBaseLevelMap())
    {
        ChapterStars& chapter = chapters[level["campaign"].asInt()];
        chapter.all += MOST_STARS;
        chapter.won += won[id]["levelStar"].asInt();
        // One level with a record is enough.
        chapter.isBegun |= won.has(id);
    }
    for (auto& [id, chapter] : chapters)
        if (const auto taken = user->chapterStarMap.find(id); taken != user->chapterStarMap.end())
            chapter.taken = taken->second.asInt();
    return chapters;
}

int ChapterStars::neededFor(int box) const
{
    // Rounded down: 24 stars in all put the boxes at 7, 16 and 24, so 16 won open two.
    return int(SHARES[box - 1] * float(all));
}

int ChapterStars::opened() const
{
    int box = BOXES;
    while (box > 0 && won < neededFor(box))
        --box;
    return box;
}
