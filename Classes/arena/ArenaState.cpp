/*
 * Turns the server's replies into the state that the arena's screens share, and derives from it
 * which rewards can be claimed. Both readers take the whole reply into locals first and touch
 * members only once it has proved complete. readInfo replaces everything about the day, while
 * readChange renews rank, diamonds and opponents and counts the change itself.
 */
#include "arena/ArenaState.h"

#include "arena/Opponents.h"
#include "battle/StoredTeams.h"
#include "net/JSONTools.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/CountDown.h"

#include <algorithm>

namespace
{
Value vipRow()
{
    return user->getBaseVipMap()[IntToStr(user->vipLevel)];
}

// The keys of the team's map are the ids in the base table; its values play no part here.
int firstStrikeOf(const ValueMap& monsters)
{
    const ValueMap table = user->getBaseMonsterMap();
    int sum = 0;
    for (const auto& [id, monster] : monsters)
        sum += table[id]["first_hand"].asInt();
    return sum;
}

ValueMap readOpponent(Package& reply)
{
    // Entries in braces are evaluated from left to right, so their order is the order of the
    // fields in the reply. Moving one would make the fields after it read the wrong data.
    ValueMap opponent{{"rank", reply.getInt()},       {"type", reply.getByte()},
                      {"lv", reply.getInt()},         {"vip", reply.getInt()},
                      {"serverID", reply.getInt()},   {"name", reply.getUTF8()},
                      {"head", reply.getInt()},       {"power", reply.getInt()},
                      {"firstValue", reply.getInt()}, {"petComboLvVec", readComboLevels(reply)}};
    readTeam(reply, opponent);
    // For teams that aren't players', the monsters' own values are added to the one from the
    // reply. This has to follow readTeam, as "embattle" isn't among the fields above.
    if (opponent["type"].asInt() != PLAYERS_TEAM)
        opponent["firstValue"] = opponent["firstValue"].asInt() + firstStrikeOf(opponent["embattle"].asMap());
    return opponent;
}

std::vector<ValueMap> readOpponents(Package& reply)
{
    std::vector<ValueMap> opponents;
    reply.getList([&] { opponents.push_back(readOpponent(reply)); });
    return opponents;
}

void logOpponents(const std::vector<ValueMap>& opponents)
{
    for (const ValueMap& opponent : opponents)
    {
        const auto number = [&opponent](const char* key) { return opponent[key].asInt(); };
        logComboLevels(opponent);
        logLine("type:%d name:%s head:%d lv:%d vip:%d rank:%d power:%d embattleCount:%d", number("type"),
                opponent["name"].asString().c_str(), number("head"), number("lv"), number("vip"), number("rank"),
                number("power"), number("embattleCount"));
        logTeam(opponent);
    }
}

// One table is judged by its key, the other by its row, so isReached gets both. Claimed is tested
// first, because a claimed reward still meets its condition and would otherwise be offered again.
template <class IsReached>
std::map<int, ClaimState> statesOf(const ValueMap& table, const std::vector<int>& claimed, IsReached isReached)
{
    std::map<int, ClaimState> states;
    for (const auto& [key, row] : table)
    {
        const int id = StrToInt(key);
        states[id] = std::ranges::count(claimed, id) ? ClaimState::CLAIMED
                     : isReached(id, row)            ? ClaimState::CLAIMABLE
                                                     : ClaimState::IN_PROGRESS;
    }
    return states;
}
}

ArenaState::ArenaState() : battleRewards(JSONTools::getInstance()->readJsonFromFile("PvpSessionRewards.json")) {}

bool ArenaState::readInfo(Package& reply)
{
    const int newRank = reply.getInt(), newBest = reply.getInt(), rest = reply.getInt();
    const int newBattles = reply.getInt(), newChanges = reply.getInt(), newBought = reply.getInt();
    const std::vector<int> battlesClaimed = reply.getInts(), ranksClaimed = reply.getInts();
    const std::vector<ValueMap> others = readOpponents(reply);
    if (!reply.complete())
        return false;

    user->arenaRank = rank = newRank;
    bestRank = newBest;
    // The reply gives the time left; kept as a moment, it needs no updating while it runs down.
    restEnd = momentIn(rest);
    battles = newBattles;
    changes = newChanges;
    bought = newBought;
    opponents = others;
    // The conditions read battles and bestRank, so both must be set by now. With 5 battles the row
    // "5" is reached and "6" is not. For ranks smaller is better: a best rank of 30 reaches a row
    // that ends at 50.
    forBattles = statesOf(battleRewards, battlesClaimed, [this](int count, const Value&) { return battles >= count; });
    forRank = statesOf(user->getBasePvpMap(), ranksClaimed,
                       [this](int, const Value& row) { return bestRank <= row["rank_down"].asInt(); });
    logLine("myMaxRank:%d myRank:%d battleCount:%d buyCount:%d changeCount:%d coolTime:%d playerCount:%d", bestRank,
            rank, battles, bought, changes, rest, int(opponents.size()));
    logOpponents(opponents);
    return true;
}

bool ArenaState::readChange(Package& reply)
{
    const int newRank = reply.getInt(), diamonds = reply.getInt();
    const std::vector<ValueMap> others = readOpponents(reply);
    if (!reply.complete())
        return false;
    user->arenaRank = rank = newRank;
    user->diamond = diamonds;
    opponents = others;
    // The reply has no count of changes. The price follows from this one: the first three are
    // free, the fourth and fifth cost 1, the sixth 2.
    ++changes;
    logOpponents(opponents);
    return true;
}

// Relies on the order of the list, where the neighbour in front is the one meant. The pointer
// leads into opponents and is void once a reply replaces them.
const ValueMap* ArenaState::before() const
{
    const auto self = std::ranges::find_if(opponents, [this](const ValueMap& other) { return isSelf(other); });
    return self == opponents.end() || self == opponents.begin() ? nullptr : &*(self - 1);
}

int ArenaState::freeBattles()
{
    return vipRow()["arena_freetime"].asInt();
}

bool ArenaState::canBuy() const
{
    // With a limit of 2, the purchases at 0 and 1 bought pass and the third is refused.
    return bought < vipRow()["arena_paytime"].asInt();
}
