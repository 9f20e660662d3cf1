#pragma once

#include "local/replies/Pets.h"

#include <map>

// The way in: which servers there are, and all that the game server knows about a player.

struct ServerEntry
{
    int id = 1;
    int group = 1;
    std::string name;
    int state = 1; // 0: closed for maintenance
    int flag = 1;  // 4: recommended
};

struct RoleEntry
{
    int server = 1;
    std::string name;
    int level = 1;
};

struct Lobby
{
    std::string notice;
    int minCoreVersion = 0;
    std::vector<int> folderVersions; // of the resource folders; 0: not offered
    std::vector<ServerEntry> servers;
    std::vector<RoleEntry> roles; // of the player who asks
};
Package serverList(const Lobby& lobby);

struct ElementCombo
{
    int level = 0;
    int points = 0;
    std::map<int, int> talents; // position -> level
};

struct ClearedLevel
{
    int stars = 3;
    int resetsToday = 0;
    int clearsToday = 0;
};

// Maps go by id. Times are milliseconds since 1970.
struct PlayerState
{
    uint64_t serverOpenTime = 0;
    uint64_t serverTime = 0;
    bool mergedServer = false;
    std::string mark;           // with the id it says who asks, in every later request
    std::string formationToken; // encrypted
    uint64_t id = 1;
    std::string name;
    int head = 0; // 0: nobody has named the player yet
    int tutorialStep = 0;
    uint64_t createTime = 0;
    int vip = 0;
    int vipExp = 0;
    std::vector<int> vipGifts; // bought ones
    int level = 1;
    int exp = 0;
    int stamina = 0;
    uint64_t staminaTime = 0;
    std::map<int, OwnedPet> pets;
    std::map<int, int> items;
    std::map<int, std::map<int, int>> formations; // type -> position -> pet
    std::map<int, int> money;
    std::map<int, ElementCombo> combos;
    std::map<int, std::map<int, int>> artifacts; // attribute -> value
    std::map<int, ClearedLevel> levels;
    std::map<int, std::vector<int>> starAwards; // taken ones of each chapter
    int sevenDays = 0;                          // claimed gifts of the first week
    std::vector<std::string> adverts;
    std::vector<int> switches; // 0: gift codes can be entered
};
Package loginReply(const PlayerState& player);
