/*
 * Turns the server's league replies into records. Values are taken from the package one after
 * another, so the order of the reads is the format of the message and must not change.
 */
#include "arena/LeagueRecords.h"

#include "battle/StoredTeams.h"
#include "ui/CountDown.h"

namespace
{
LeaguePlayer readLeaguePlayer(Package& reply)
{
    // Braces evaluate their parts from left to right, so the player is read first, then the score,
    // then the power. Arguments in parentheses would have no such fixed order.
    return {readListedPlayer(reply), reply.getInt(), reply.getInt()};
}

LeagueOpponent readOpponent(Package& reply)
{
    const LeaguePlayer entry = readLeaguePlayer(reply);
    const ValueVector comboLevels = readComboLevels(reply);
    const ValueMap pets = readStoredPets(reply, StoredPet::STAR);
    const auto& [player, score, power] = entry;
    return {entry,
            {{"playerID", LongToStr(player.id)},
             {"serverID", player.server},
             {"name", player.name},
             {"head", player.head},
             {"lv", player.level},
             {"score", score},
             {"power", power},
             {"petComboLvVec", comboLevels},
             {"embattleCount", pets.size()},
             {"embattle", pets}}};
}
}

std::optional<LeagueInfo> readLeagueInfo(Package& reply)
{
    // Again the braces fix the order of the reads, which here follows the order of the fields.
    LeagueInfo info{.seasonEnd = momentIn(reply.getInt()),
                    .rank = reply.getInt(),
                    .score = reply.getInt(),
                    .ticketsBought = reply.getInt(),
                    .price = reply.getInt()};
    reply.getList([&] { info.ranking.push_back(readLeaguePlayer(reply)); });
    if (!reply.complete())
        return {};
    return info;
}

std::vector<LeagueOpponent> readLeagueOpponents(Package& reply)
{
    std::vector<LeagueOpponent> opponents;
    reply.getList([&] { opponents.push_back(readOpponent(reply)); });
    return opponents;
}
