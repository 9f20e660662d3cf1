/*
 * Decides from the game tables what the player may see and enter. getActiveButtonMap collects the
 * activity buttons whose server groups and time span fit, taking the span from the timed activity
 * where a button names one. getOpenLvLimit checks one feature and answers with the reason it is
 * closed, or with an empty text when it is open.
 */
#include "engine/base/Text.h"
#include "player/ActivityTimes.h"
#include "player/GameUser.h"
#include "player/Numbers.h"

namespace
{
constexpr int EXISTS = 1;
constexpr int ALL_CONDITIONS = 1; // else one of them is enough

bool deservesFeature(const GameUser& player, const Value& feature)
{
    const int battle = feature["battle_id"].asInt();
    const bool level = player.level >= feature["lv"].asInt();
    const bool vip = player.vipLevel >= feature["vip_lv"].asInt();
    const bool cleared = player.userLevelMap.has(std::to_string(battle));

    // A battle_id of 0 asks for no battle: it must not block a feature that needs all conditions,
    // nor open one for which a single condition is enough.
    if (feature["type"].asInt() == ALL_CONDITIONS)
        return level && vip && (cleared || battle == 0);
    return level || vip || (cleared && battle > 0);
}
}

ValueMap GameUser::getActiveButtonMap() const
{
    ValueMap active;
    for (const auto& [id, button] : baseActiveButtonMap)
    {
        const Value& groups = button["server_id"];
        if (serverGroupID < groups[0].asInt() || serverGroupID > groups[1].asInt())
            continue;

        uint64_t start = StrToLong(button["start_time"].asString());
        uint64_t end = StrToLong(button["end_time"].asString());
        if (const int activity = button["Operating_ID"].asInt(); activity > 0)
        {
            // The end comes first because the start is worked out from it; both replace the row's
            // own times.
            end = StrToLong(getHuoDongEndTime(activity));
            start = getHuoDongStarTime(activity, end);
        }
        // The end time itself is already outside. Buttons of the same type share one entry,
        // present if at least one of them is running.
        if (serverTime >= start && serverTime < end)
            active[button["type"].asString()] = 1;
    }
    return active;
}

std::string GameUser::getHuoDongEndTime(int activityID) const
{
    return LongToStr(activityEnd(baseHuoDongData[std::to_string(activityID)], serverOpenTime));
}

uint64_t GameUser::getHuoDongStarTime(int activityID, uint64_t end) const
{
    return activityStart(baseHuoDongData[std::to_string(activityID)], end);
}

std::string GameUser::getOpenLvLimit(const std::string& key) const
{
    const Value& feature = baseSystemOpenMap[key];
    if (feature["switch"].asInt() != EXISTS)
        return getLanguageByKey("xtts248");
    if (!deservesFeature(*this, feature))
        return getLanguageByKey(feature["language_id"].asString());
    // With an open_time of 3 the feature stays shut on server day 2 and opens on day 3.
    if (const int day = feature["open_time"].asInt(); openServerDay < day)
        return formatText(getLanguageByKey("shijiankaiqi"), day);
    return "";
}
