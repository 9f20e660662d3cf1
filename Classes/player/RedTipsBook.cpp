/*
 * Files the red dots of each screen in a pool and decides which of them to look at again when
 * something changes. createRedTips fills a dot and files it in redTipsPoolMap under its screen;
 * later updates find it there by screen, by pool key or by tipsKey. Reports of the server go into
 * syncRedTipsMap before the dots that depend on them are updated. Whether a dot shows is left to
 * updateRedTips.
 */
#include "engine/base/Text.h"
#include "player/GameUser.h"
#include "player/RedTipsPool.h"
#include "player/Report.h"

#include <algorithm>
#include <iterator>

namespace
{
constexpr const char* CHALLENGES = "KEY_RED_CHALLENGE_MENU";
constexpr const char* ACTIVITIES = "KEY_RED_HUODONG_MENU";

// The dots that each report lights, in the order of Report.h: those of that name, and perhaps that on the menu which
// leads there.
constexpr struct
{
    const char* flag;
    const char* menu = nullptr;
} REPORTS[] = {
    {"KEY_RED_MAIL"},
    {"KEY_RED_JJC"},
    {"KEY_RED_CHOUJIANG"},
    {"KEY_RED_ZB_CJ"},
    {"KEY_RED_TRIAL", CHALLENGES},
    {"KEY_RED_PARK", CHALLENGES},
    {"KEY_RED_CHALLENGE", CHALLENGES},
    {"KEY_RED_SIGN"},
    {"KEY_RED_SIGN_7DAY"},
    {"KEY_RED_MISSION_MENU"},
    {"KEY_RED_HUODONG", ACTIVITIES},
    {"KEY_RED_CZ_MENU"},
    {"KEY_RED_KF_MENU"},
    {"KEY_RED_RIVAL"},
    {"KEY_RED_HUODONG_TILI", ACTIVITIES},
    {"KEY_RED_HUODONG_JIJIN", ACTIVITIES},
    {"KEY_RED_HUODONG_YUEKA", ACTIVITIES},
};
// Catches a missing row or one too many, but not two rows that have changed places.
static_assert(std::size(REPORTS) == Report::END - 1);

// The dots of one screen; none where it has filed nothing.
const RedTipsPool::Tips& dotsOf(const GameUser& player, const std::string& layer)
{
    static const RedTipsPool::Tips none;
    // Looks with find, because [] would add an empty pool for a screen that has none.
    const auto pool = player.redTipsPoolMap.find(layer);
    return pool == player.redTipsPoolMap.end() ? none : pool->second->getTipsMap();
}

RedTips* file(GameUser& player, const std::string& layer, const std::string& poolKey, RedTips* tips)
{
    Ref<RedTipsPool>& pool = player.redTipsPoolMap[layer];
    if (!pool)
        pool = RedTipsPool::createRedTipsPool();
    pool->insertToMap(poolKey, tips);
    // Sets the visibility at once, so the dot's key, owner and index must be filled in before it
    // is filed.
    player.updateRedTips(tips);
    return tips;
}
}

RedTips* GameUser::createRedTips(const std::string& layer, const std::string& owner, int index, const std::string& key)
{
    RedTips* tips = RedTips::createRedTips();
    tips->tipsOwner = owner;
    tips->tipsIndex = index;
    tips->tipsKey = key;
    // Owner "25", index 3 and KEY_RED_PET_STAR make "25:3KEY_RED_PET_STAR". Filing the same
    // combination again on that screen replaces the earlier dot in the pool.
    return file(*this, layer, formatText("%s:%d%s", owner, index, key), tips); // one for each pet in a list
}

RedTips* GameUser::createRedTips(const std::string& layer, const std::string& key)
{
    RedTips* tips = RedTips::createRedTips();
    tips->tipsKey = key;
    return file(*this, layer, key, tips);
}

void GameUser::clearCurrLayerRedTips(const std::string& layer)
{
    // From here on updates no longer reach the dots that this screen had filed.
    redTipsPoolMap.erase(layer);
}

void GameUser::updateAllPetRedTips()
{
    for (const auto& [layer, pool] : redTipsPoolMap)
        updateCurrLayerRedTips(layer);
}

void GameUser::updateCurrLayerRedTips(const std::string& layer)
{
    for (const auto& [poolKey, tips] : dotsOf(*this, layer))
        updateRedTips(tips);
}

// Reaches what was filed under its key alone.
void GameUser::updateSyncRedTips(const std::string& layer, const std::string& poolKey)
{
    const RedTipsPool::Tips& dots = dotsOf(*this, layer);
    if (const auto tips = dots.find(poolKey); tips != dots.end())
        updateRedTips(tips->second);
}

void GameUser::updateAllSyncRedTips()
{
    updateSyncRedTips("MainCity", "KEY_RED_MAIL");
}

void GameUser::updateRedTipsForKey(const std::string& key)
{
    for (const auto& [layer, pool] : redTipsPoolMap)
        for (const auto& [poolKey, tips] : pool->getTipsMap())
            if (tips->tipsKey == key)
                updateRedTips(tips);
}

void GameUser::setRedTip(const std::string& key, bool on)
{
    // Stored first, since the rules read the flag from this map.
    syncRedTipsMap[key] = on;
    updateRedTipsForKey(key);
}

// A button that now stands for another pet keeps its dot.
void GameUser::changePetRedTips(const std::string& layer, const std::string& oldOwner, const std::string& newOwner,
                                const std::string& key)
{
    for (const auto& [poolKey, tips] : dotsOf(*this, layer))
        if (tips->tipsOwner == oldOwner && tips->tipsKey == key)
        {
            // The dot stays filed under its first pool key; the rules go by tipsOwner, and so does
            // the next change.
            tips->tipsOwner = newOwner;
            updateRedTips(tips);
        }
}

void GameUser::setSyncRedTipsMap(int type, bool on)
{
    // The type comes from outside and is about to become an index, so numbers without a row are
    // dropped.
    if (type < 1 || type >= Report::END)
        return;
    // Reports count from 1, rows from 0: type 11 is row 10, KEY_RED_HUODONG.
    const auto& report = REPORTS[type - 1];
    setRedTip(report.flag, on);
    // No rule works out the activities menu, so its own flag has to be stored: on while one of its
    // reports is on. Switching 15 off leaves the menu lit if 17 is still on. The report's flag
    // must be set before this, as the search reads it.
    if (report.menu == ACTIVITIES)
        setRedTip(ACTIVITIES, std::ranges::any_of(REPORTS, [this](const auto& other) {
                      return other.menu == ACTIVITIES && syncRedTipsMap[other.flag].asBool();
                  }));
    else if (report.menu)
        updateRedTipsForKey(report.menu);
}
