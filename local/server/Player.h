#pragma once

#include "local/replies/Chat.h"
#include "local/replies/Mail.h"
#include "local/replies/Session.h"
#include "local/server/Arena.h"
#include "local/server/Challenges.h"
#include "local/server/Endless.h"
#include "local/server/Fights.h"
#include "local/server/GuildRaid.h"
#include "local/server/League.h"
#include "local/server/Park.h"
#include "local/server/Rivals.h"
#include "local/server/Tower.h"
#include "local/server/WorldBoss.h"
#include "player/MoneyType.h"

#include <set>

class Value;

// What a player does and daily tasks count. The numbers are the task table's kinds of goals.
enum Deed
{
    RAISE_PET = 4,
    BUY_STAMINA = 8,
    BUY_GOLD = 9
};

// A player as the server knows them: what a login tells, and what only the server needs. What they own changes by the
// game's tables.
struct Player : PlayerState
{
    explicit Player(const Value& sample);

    void pay(int id, int count); // a currency or an item; refuses what the player doesn't have
    void give(const Reward& reward);
    void give(const Rewards& rewards);
    void giveClosed(const Rewards& rewards); // packs of currency lie in the bag
    void gainExp(int amount);
    void catchUp(); // with the time since the last command
    bool weekGiftIsOpen() const;

    std::string token; // formationToken as the game reads it
    int power = 0;     // of the main formation
    int firstValue = 0;

    std::vector<Letter> letters;
    std::set<int> mainTasksDone;
    std::set<std::string> codesUsed;

    int signedDays = 0; // this month
    int signedInAll = 0;
    int signAwards = 0; // taken ones

    Fight fight; // the one that began last
    Arena arena;
    Challenges challenges;
    Tower tower;
    Rivals rivals;
    WorldBoss boss;
    GuildRaid raid;
    Endless endless;
    League league;

    std::map<int, ChatLines> chat; // by channel
    int chatHeard = 0;             // of the sample lines
    uint64_t lastChatID = 0;

    struct Today
    {
        std::string date;
        std::map<int, int> deeds;
        std::set<int> tasksDone;
        bool isSigned = false;
        bool hasWeekGift = false;
        Arena::Today arena;
        Challenges::Today challenges;
        Park::Today park;
        GuildRaid::Today raid;
    };
    Today today;

private:
    void beginDay();
    void rest(); // brings stamina back
};

OwnedPet newPet(int id);                // as the pet table has it
Rewards rewardsOf(const Value& pairs); // [[id, count], ...]
