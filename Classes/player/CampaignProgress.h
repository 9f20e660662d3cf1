#pragma once

#include <string>

// Elite levels of the campaign are fought three times a day, all others as often as the player likes.
constexpr int ELITE_BATTLES = 3;

constexpr bool isEliteChapter(int chapterID)
{
    return chapterID >= 1'810'000;
}

// The number by which getMaxActivityRaidID knows normal and elite chapters.
constexpr int chapterKind(int chapterID)
{
    return isEliteChapter(chapterID) ? 2 : 1;
}

constexpr bool isElite(int levelID)
{
    return levelID >= 1'910'000;
}

int battlesLeft(int eliteLevelID);
std::string battlesLeftText(int levelID); // "2/3", or that there is no limit
