/*
 * Builds the replies that open battles and those that settle them. An opening reply carries what
 * the battle's kind needs, such as gold left or the boss's HP, and then the encrypted token, which
 * putToken appends. Results mostly consist of one number or flag, followed by rewards; a won level
 * of the campaign has the longest one, with the player's new standing and the progress of pets.
 */
#include "local/replies/Battles.h"

#include "net/BattleCipher.h"
#include "net/Configuration.h"

namespace
{
// XXTEA is symmetric, so the reader needs the same setup key to get the token back. The functions
// that allow a battle all pass through here, which keeps the tokens in one form.
void putToken(Package& reply, const std::string& token)
{
    reply.putUTF8(xxtea_encrypt(token, Configuration::setupKey()));
}

Package rewardsAfter(Package reply, const Rewards& rewards)
{
    putRewards(reply, rewards);
    return reply;
}
}

// For kinds of battle that have nothing to tell but the token; the caller names the order, which
// the reply must match.
Package battleAllowed(HttpOrder order, const std::string& token)
{
    Package reply = acceptedReply(order);
    putToken(reply, token);
    return reply;
}

Package rivalAllowed(int gold, const std::string& token)
{
    Package reply = numberReply(RIVAL_BATTLE, gold);
    putToken(reply, token);
    return reply;
}

// The boss's HP goes ahead of the token, so that the token stays last.
Package raidAllowed(int bossHp, const std::string& token)
{
    Package reply = numberReply(GUILD_RAID_BATTLE, bossHp);
    putToken(reply, token);
    return reply;
}

Package endlessAllowed(int currency, int balance, const std::string& token)
{
    Package reply = acceptedReply(INFINITE_BATTLE);
    // Both fields are written even if nothing was paid, so the token keeps its place.
    reply.putByte(currency);
    reply.putInt(balance);
    putToken(reply, token);
    return reply;
}

Package levelResult(const LevelResult& result)
{
    Package reply = acceptedReply(BATTLE_FINISH);
    reply.putByte(result.isDoubled);
    reply.putInt(result.gold);
    reply.putInt(result.level);
    reply.putInt(result.exp);
    reply.putInt(result.stamina);
    reply.putLong(result.staminaTime);
    // What was won follows the totals, which already stand above: a reader must not add the two.
    reply.putInt(result.expWon);
    reply.putInt(result.petExpWon);
    putRewards(reply, result.items);
    putList(reply, result.pets, [&](const PetProgress& pet) {
        reply.putInt(pet.id);
        reply.putInt(pet.level);
        reply.putInt(pet.exp);
    });
    return reply;
}

Package arenaResult(int rank, const Rewards& rewards)
{
    return rewardsAfter(numberReply(PVP_BATTLE_RESULT, rank), rewards);
}

Package challengeResult(const Rewards& rewards)
{
    return rewardReply(CHALLENGE_LEVEL_RESULT, rewards);
}

Package trialResult()
{
    return numberReply(TRIAL_RESULT, 0); // of no use; a reply without fields counts as none
}

Package parkResult(const Rewards& rewards)
{
    return rewardReply(PET_PARK_RESULT, rewards);
}

Package parkBoxOpened(int diamonds, const Rewards& rewards)
{
    return rewardsAfter(numberReply(PET_PARK_BOX, diamonds), rewards);
}

// Two kinds of boss share this layout, so the order comes from the caller.
Package bossResult(HttpOrder order, bool isKilled, const Rewards& rewards)
{
    Package reply = acceptedReply(order);
    reply.putByte(isKilled);
    return rewardsAfter(reply, rewards);
}

Package rivalResult(bool isWon)
{
    Package reply = acceptedReply(RIVAL_RESULT);
    reply.putByte(isWon);
    return reply;
}

Package endlessResult(int points, const Rewards& rewards)
{
    return rewardsAfter(numberReply(INFINITE_BATTLE_RESULT, points), rewards);
}

Package leagueResult(int score)
{
    return numberReply(LEAGUE_BATTLE_RESULT, score);
}

Package leagueBoxOpened(const Rewards& rewards)
{
    return rewardReply(LEAGUE_BOX, rewards);
}
