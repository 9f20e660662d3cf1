#pragma once

#include "battle/rules/BattleType.h"
#include "engine/base/Value.h"

#include <string>

// What the screen that starts a battle hands over. All else about it stands in the tables and in the player's record.
struct BattleOrder
{
    BattleType type = BATTLE_CAMPAIGN;
    std::string levelId = {}; // campaign, challenge, world boss
    ValueMap subject = {};    // the opponent, challenge, tower floor, park, boss, raid or stage of the endless battle
    ValueMap level = {};      // of a challenge: its level
    int number = 0;           // arena: the opponent's rank; rivals: the ring level
    int place = 0;            // rivals: the opponent's place in the ring
    int bossHp = 0;           // world boss: what is left of it
    int bossFullHp = 0;
};

// What is shown of a battle beside its fighters.
struct BattleLook
{
    std::string ground = {};   // the picture, without its ending
    std::string title = {};    // as it is shown; empty where two players meet
    std::string opponent = {}; // their name, where two players meet
    // Talks of a campaign level that the player has not cleared yet; each is what BlockLayer::createWithTalk takes.
    ValueVector talksAtStart = {};
    ValueVector talksAtSecondWave = {};
    ValueVector talksAtVictory = {};
};
