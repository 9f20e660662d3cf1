#include "engine/base/Text.h"
#include "player/ActivityTimes.h"
#include "player/GameUser.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr uint64_t MINUTE = 60'000; // ms
constexpr uint64_t HOUR = 60 * MINUTE;
constexpr uint64_t DAY = 24 * HOUR;

// The servers' day begins at 05:00 at UTC+8, wherever the player is.
constexpr uint64_t DAY_BEGINS = 5 * HOUR;
constexpr uint64_t SERVER_ZONE = 8 * HOUR;

constexpr int EXISTS = 1;
constexpr int ALL_CONDITIONS = 1; // else one of them is enough

uint64_t endOfServerDay(uint64_t ms)
{
    const uint64_t sinceItBegan = (ms + SERVER_ZONE - DAY_BEGINS) % DAY;
    return ms + DAY - sinceItBegan / MINUTE * MINUTE;
}

bool deservesFeature(const GameUser& player, const Value& feature)
{
    const int battle = feature["battle_id"].asInt();
    const bool level = player.level >= feature["lv"].asInt();
    const bool vip = player.vipLevel >= feature["vip_lv"].asInt();
    const bool cleared = player.userLevelMap.has(std::to_string(battle));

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
            end = StrToLong(getHuoDongEndTime(activity));
            start = getHuoDongStarTime(activity, end);
        }
        if (serverTime >= start && serverTime < end)
            active[button["type"].asString()] = 1;
    }
    return active;
}

// The server's first day began at midnight.
int openDay(uint64_t opened, uint64_t now)
{
    return std::max(1, int((now + SERVER_ZONE - DAY_BEGINS) / DAY) - int((opened + SERVER_ZONE) / DAY) + 1);
}

uint64_t activityEnd(const Value& activity, uint64_t serverOpened)
{
    const int64_t firstDay = activity["start_time"].asInt();
    if (firstDay <= 0)
        return StrToLong(activity["end_time"].asString());
    const int64_t lastDay = firstDay + activity["duration_days"].asInt() - 1;
    return endOfServerDay(serverOpened) + (lastDay - 1) * DAY;
}

uint64_t activityStart(const Value& activity, uint64_t end)
{
    return end - int64_t(activity["duration_days"].asInt()) * DAY;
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
    if (const int day = feature["open_time"].asInt(); openServerDay < day)
        return formatText(getLanguageByKey("shijiankaiqi"), day);
    return "";
}
