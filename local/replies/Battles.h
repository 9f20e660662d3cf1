#pragma once

#include "local/replies/Reply.h"

// How battles begin and end, in all ten kinds. The server allows a battle by a token, the last field of each such
// reply, and takes results only together with it.

Package battleAllowed(HttpOrder order, const std::string& token);
Package rivalAllowed(int gold, const std::string& token);
Package raidAllowed(int bossHp, const std::string& token);
Package endlessAllowed(int currency, int balance, const std::string& token); // currency 0: nothing was paid

struct PetProgress
{
    int id = 0;
    int level = 1;
    int exp = 0;
};

struct LevelResult
{
    bool isDoubled = false;
    int gold = 0; // the player's new total, as are level, exp and stamina
    int level = 1;
    int exp = 0;
    int stamina = 0;
    uint64_t staminaTime = 0;
    int expWon = 0;
    int petExpWon = 0;
    Rewards items;
    std::vector<PetProgress> pets;
};
Package levelResult(const LevelResult& result);

Package arenaResult(int rank, const Rewards& rewards);
Package challengeResult(const Rewards& rewards);
Package trialResult();
Package parkResult(const Rewards& rewards);
Package parkBoxOpened(int diamonds, const Rewards& rewards);
Package bossResult(HttpOrder order, bool isKilled, const Rewards& rewards); // of the world's boss or the guild's
Package rivalResult(bool isWon);
Package endlessResult(int points, const Rewards& rewards);
Package leagueResult(int score);
Package leagueBoxOpened(const Rewards& rewards);
