#pragma once

#include "battle/BattleScene.h"
#include "net/JSONTools.h"
#include "player/Formation.h"
#include "player/GameUser.h"
#include "player/Numbers.h"

// A battle of each kind out of the sample tables, against a weaker copy of the player's own team where two players
// meet. What screens find out from the server before they start one is made up here.
namespace SampleBattles
{
// What the local server offers to a player who has just come.
constexpr const char* LEVEL = "1900204";
constexpr int ARENA_RANK = 1440;
constexpr int ROBOT = 4; // of the trial tower
constexpr const char* LEAGUE_OPPONENT = "20001";

inline ValueMap row(const char* table, const char* id)
{
    return JSONTools::getInstance()->readJsonFromFile(formatText("%s.json", table))[id].asMap();
}

// Of the player's pets in a formation.
inline ValueMap mirrorTeam(const char* formation)
{
    ValueMap team;
    const ValueMap pets = user->getUserPetsMap();
    for (const auto& [id, position] : user->getUserEmbattleMapByKey(formation))
        if (position.asInt() > 0)
        {
            team[id] = pets[id];
            team[id]["pos"] = position;
            team[id]["petSkillCDRatio"] = 3000;
            for (const char* strength : {"petHp", "petAp"})
                team[id][strength] = pets[id][strength].asInt() / 2;
        }
    return {{"name", "影子"}, {"type", 0}, {"embattle", team}, {"petComboLvVec", ValueVector{0, 1, 1, 1, 1, 1, 1, 1}}};
}

inline Scene* create(BattleType type)
{
    switch (type)
    {
    case BATTLE_CAMPAIGN:
        return BattleScene::createSceneWithPve(LEVEL);
    case BATTLE_ARENA:
        return BattleScene::createSceneWithPvP(ARENA_RANK, mirrorTeam(Formation::MAIN));
    case BATTLE_CHALLENGE: {
        const ValueMap challenge = row("ChallengeBattle", "101");
        return BattleScene::createSceneWithChallenge(challenge,
                                                     row("ResourcesBattle", challenge["battle_ID"].asString().c_str()));
    }
    case BATTLE_TRIAL:
        return BattleScene::createSceneWithTrial(
            {{"trialLevelEmbattle", row("TrialRobots", IntToStr(ROBOT).c_str())["vestari_location"]},
             {"trialLevelName", "道馆弟子"},
             {"trialLevelDiff", 0},
             {"trialLevelRatio", row("TrialData", "1")["difficulty1"]}});
    case BATTLE_PARK: {
        ValueMap park = row("VestariParkMatching", "1000002");
        park["hard"] = park["hard"][0];
        return BattleScene::createSceneWithPark(park);
    }
    case BATTLE_WORLD_BOSS:
        return BattleScene::createSceneWithWorldBoss(row("ResourcesBattle", "2001"), 80000, 100000);
    case BATTLE_RIVAL:
        return BattleScene::createSceneWithRival(1, 1, mirrorTeam(Formation::RIVALS));
    case BATTLE_GUILD_RAID: {
        const ValueMap raid = row("GuildBattleData", "1");
        return BattleScene::createSceneWithGHRaid({{"raidID", 1}, {"json", raid}, {"bossHp", raid["monter_hp"]}});
    }
    case BATTLE_ENDLESS:
        return BattleScene::createSceneWithInfinite(row("InfiniteBattle", "1"));
    case BATTLE_LEAGUE: {
        ValueMap opponent = mirrorTeam(Formation::MAIN);
        opponent["playerID"] = LEAGUE_OPPONENT;
        return BattleScene::createSceneWithLeague(opponent);
    }
    }
    return nullptr;
}
}
