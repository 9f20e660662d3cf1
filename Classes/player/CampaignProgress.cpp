/*
 * Answers which levels and chapters the player may enter, how many elite battles are left and how
 * a level is called. The conditions come from the base tables, the progress from userLevelMap,
 * where an entry means that the level has been played. Chapters rely on getLevelIsActivity for the
 * level that precedes them.
 */
#include "player/CampaignProgress.h"

#include "engine/base/Text.h"
#include "player/GameUser.h"
#include "player/Numbers.h"

#include <algorithm>

int battlesLeft(int eliteLevelID)
{
    const Value record = user->getUserLevelMap()[std::to_string(eliteLevelID)];
    // A level not yet played has no count and reads as 0, which leaves all battles; max hides a
    // count above the limit.
    return std::max(0, ELITE_BATTLES - record["levelBattleCount"].asInt());
}

std::string battlesLeftText(int levelID)
{
    return isElite(levelID) ? formatText("%i/%i", battlesLeft(levelID), ELITE_BATTLES)
                            : user->getLanguageByKey("wuxian");
}

// Once played, a level stays open, whatever its conditions say.
bool GameUser::getLevelIsActivity(const std::string& levelID) const
{
    if (userLevelMap.has(levelID))
        return true;
    if (!baseLevelMap.has(levelID))
        return false;

    const Value& row = baseLevelMap[levelID];
    if (level < baseRaidMap[row["campaign"].asString()]["lv_limit"].asInt())
        return false;
    // Every level listed must have been played. An empty list is fulfilled at once, so a level
    // without predecessors depends on the player's level alone.
    return std::ranges::all_of(row["last_combat"].asVector(),
                               [this](const Value& before) { return userLevelMap.has(before.asString()); });
}

bool GameUser::getRaidIsActivity(const std::string& raidID) const
{
    const Value& raid = baseRaidMap[raidID];
    return !raid.isNone() && level >= raid["lv_limit"].asInt() && getLevelIsActivity(raid["last_combat"].asString());
}

std::string GameUser::getMaxActivityRaidID(int kind) const
{
    // Ids are compared as numbers, since as text "9" would come after "10". The result is "0" if
    // no chapter of this kind qualifies. The chapter's own lv_limit isn't asked here, so
    // getRaidIsActivity may still refuse the one returned.
    int newest = 0;
    for (const auto& [id, raid] : baseRaidMap)
    {
        const int raidID = StrToInt(id);
        if (chapterKind(raidID) == kind && raidID > newest && getLevelIsActivity(raid["last_combat"].asString()))
            newest = raidID;
    }
    return std::to_string(newest);
}

std::string GameUser::getLevelFullName(int levelID) const
{
    const Value& row = baseLevelMap[std::to_string(levelID)];
    const Value& raid = baseRaidMap[row["campaign"].asString()];
    // The chapter's index, the level's number in it and the translated name, such as "3-5" and
    // then the name.
    return formatText("%i-%i %s", raid["index"].asInt(), row["number"].asInt(),
                      getLanguageByKey(row["name"].asString()));
}
