/*
 * Sets the player's record up for a login and empties it for the next one. The constructor and
 * clearBaseData both end in initUserData, which resets single values; clearBaseData first drops
 * the tables, the player's maps and lists, and the red dots. The formation functions read or
 * replace one formation at a time.
 */
#include "player/GameUser.h"

#include "player/RedTipsPool.h"

#include <algorithm>

namespace
{
constexpr int COMBO_KINDS = 8;

ValueVector newComboRecords()
{
    ValueVector records;
    for (int i = 0; i < COMBO_KINDS; ++i)
        records.push_back(ValueMap{
            {"elementComboPoint", 0}, {"elementComboLv", 0}, {"elementComboTalent", ValueVector{0, 0, 0, 0, 0}}});
    return records;
}
}

GameUser::GameUser()
{
    initUserData();
}

// Defaulted here, where RedTipsPool is a complete type; the header, whose redTipsPoolMap holds
// references to such pools, only declares it.
GameUser::~GameUser() = default;

// Fields not named here, such as serverID and playerID, keep their values, and the player's maps
// aren't emptied.
int GameUser::initUserData()
{
    isMergedServer = false;
    serverUniqueID.clear();
    sdkToken.clear();
    netErrorShown = false;

    for (int type = MONEY_GOLD; type < MONEY_END; ++type)
        setMoneyValueByType(MoneyType(type), 0);
    userComboTalentVec = newComboRecords();

    arenaWinCount = 0;
    trialStar = 0;
    signAutoOpened = false;
    raidIsTopLevel = true;
    raidLevelID = 0;
    targetItemID = -1;

    guildName.clear();
    guildState = guildJob = 0;

    embattleSyncPending = false;

    chatNewestID = lastChatSendTime = marqueeTime = 0;
    std::ranges::fill(chatLastIDs, 0);

    serverTime = backgroundTime = 0;
    wasInBackground = false;

    battleSpeed = 1;
    musicOn = soundOn = false;

    tablesLoading = true;
    return 0;
}

int GameUser::clearBaseData()
{
    clearTables();
    for (ValueMap* own :
         {&userPetsMap, &userItemMap, &userLevelMap, &embattleMap, &userMissionMap, &userShenQiMap, &syncRedTipsMap})
        own->clear();
    for (ValueVector* list : {&sortedItemVec, &ownedPetOrderVec, &unownedPetOrderVec})
        list->clear();
    chapterStarMap.clear();
    redTipsPoolMap.clear();
    return initUserData();
}

int GameUser::getSystemConfig(const std::string& key) const
{
    return systemSwitchMap[key].asInt();
}

void GameUser::setUserEmbattleMapByKey(const std::string& formation, ValueMap pets)
{
    // Replaces the whole formation: a pet missing from the new map is no longer placed.
    embattleMap[formation] = std::move(pets);
}

ValueMap GameUser::getUserEmbattleMapByKey(const std::string& formation) const
{
    return embattleMap[formation].asMap();
}
