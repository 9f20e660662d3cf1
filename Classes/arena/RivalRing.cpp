/*
 * Turns the server's replies about the ring into its state and derives rewards, prices and figures
 * from that and two tables. A reply is read in its fixed order into local values, and members
 * change only after it has proved complete, so a broken one leaves the last whole state. Rivals
 * become maps with the same basic keys, whether a player or the game stands behind them.
 */
#include "arena/RivalRing.h"

#include "arena/Opponents.h"
#include "battle/StoredTeams.h"
#include "items/PlayerLabels.h"
#include "net/JSONTools.h"
#include "player/Formation.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr double USUAL_LEAD = 1.3; // of players over the game's own teams of the same power

void logRival(const ValueMap& rival)
{
    const auto number = [&rival](const char* key) { return rival[key].asInt(); };
    logComboLevels(rival);
    logLine("levelType:%d serverID:%d name:%s lv:%d power:%d embattleSize:%d", number("type"), number("serverID"),
            rival["name"].asString().c_str(), number("lv"), number("power"), number("embattleCount"));
    logTeam(rival);
}
}

RivalRing::RivalRing()
    : levels(JSONTools::getInstance()->readJsonFromFile("RivalBattle.json")),
      monsters(JSONTools::getInstance()->readJsonFromFile("ActivityMonster.json"))
{
}

// --- Replies

ValueMap RivalRing::readRival(Package& reply, int place) const
{
    // Values in braces are evaluated from left to right, so the type is read before the power, as
    // the reply has them. The server, name and level set here remain for the game's own teams,
    // whose replies bring none.
    ValueMap rival{{"type", reply.getByte()}, {"power", reply.getInt()},          {"levelIndex", place},
                   {"serverID", 1},           {"name", lang("leitaishouweizhe")}, {"lv", 1}};
    if (rival["type"].asInt() == PLAYERS_TEAM)
    {
        rival["serverID"] = reply.getInt();
        rival["name"] = reply.getUTF8();
        rival["lv"] = reply.getInt();
        rival["petComboLvVec"] = readComboLevels(reply);
    }
    readTeam(reply, rival);
    // At least 1, as it divides below and the setting may be missing or 0.
    const int usual = std::max(1, user->getBaseSystemMap()["rival_base_power"].asInt());
    // With a usual power of 2000, a rival of 2600 gets 2600 / 2000 / 1.3 = 1.
    rival["ratio"] = rival["power"].asFloat() / float(usual) / USUAL_LEAD;
    return rival;
}

std::vector<ValueMap> RivalRing::readRivals(Package& reply) const
{
    std::vector<ValueMap> list;
    // The list hasn't grown yet when the place is worked out, so the first rival gets 1.
    reply.getList([&] { list.push_back(readRival(reply, int(list.size()) + 1)); });
    return list;
}

bool RivalRing::readInfo(Package& reply)
{
    const int newCleared = reply.getInt();
    const std::vector<int> newClaimed = reply.getInts();
    const int most = reply.getInt();
    const std::vector<int> pets = reply.getInts();
    const int from = reply.getInt(), to = reply.getInt();
    const std::vector<ValueMap> list = readRivals(reply);
    const ValueMap king = readRival(reply, 1);
    if (!reply.complete())
        return false;

    cleared = newCleared;
    // The level after the last one cleared: 0 gives 1 and 3 gives 4. Both 12 and 13 give 12, as
    // the throne has no list of rivals.
    level = std::clamp(cleared + 1, 1, LEVELS);
    claimed = {newClaimed.begin(), newClaimed.end()};
    mostPets = most;
    allowedPets = pets;
    powerFrom = from;
    powerTo = to;
    rivals = list;
    holder = king;
    for (const int pet : allowedPets)
        logLine("petId:%d", pet);
    logLine("currMaxTab:%d embattleMax:%d powerDown:%d powerUp:%d", cleared, mostPets, powerFrom, powerTo);
    std::ranges::for_each(rivals, logRival);
    logRival(holder);
    return true;
}

// Replaces only the list, its level and its range of power; progress, claimed rewards and the
// holder stay as readInfo() left them.
bool RivalRing::readLevel(Package& reply, int asked)
{
    const int from = reply.getInt(), to = reply.getInt();
    const std::vector<ValueMap> list = readRivals(reply);
    if (!reply.complete())
        return false;
    level = asked;
    powerFrom = from;
    powerTo = to;
    rivals = list;
    std::ranges::for_each(rivals, logRival);
    return true;
}

// --- What follows from them

bool RivalRing::isSelf(const ValueMap& rival)
{
    return ::isSelf(rival["name"].asString(), rival["serverID"].asInt());
}

std::string RivalRing::bodyOf(const ValueMap& rival) const
{
    // The player's own figure follows the present formation and not the team in the reply.
    return isSelf(rival) ? ownBody(Formation::RIVALS) : ::bodyOf(rival, monsters);
}

// With three levels cleared and 1 claimed, level 1 is claimed, 2 and 3 can be claimed, and 4 is in
// progress. Claimed is asked first because such levels are cleared too.
ClaimState RivalRing::rewardOf(int level) const
{
    if (claimed.contains(level))
        return ClaimState::CLAIMED;
    return level <= cleared ? ClaimState::CLAIMABLE : ClaimState::IN_PROGRESS;
}

int RivalRing::price(int level) const
{
    return levels[IntToStr(level)]["cost_gold"].asInt();
}
