#pragma once

#include "local/replies/Chat.h"
#include "local/replies/Mail.h"
#include "local/replies/Session.h"
#include "local/server/Activities.h"
#include "local/server/Arena.h"
#include "local/server/Artifacts.h"
#include "local/server/Challenges.h"
#include "local/server/Draws.h"
#include "local/server/Endless.h"
#include "local/server/Events.h"
#include "local/server/Fights.h"
#include "local/server/GuildLife.h"
#include "local/server/GuildPackets.h"
#include "local/server/GuildRaid.h"
#include "local/server/League.h"
#include "local/server/Park.h"
#include "local/server/Purchases.h"
#include "local/server/Rivals.h"
#include "local/server/Shops.h"
#include "local/server/Tower.h"
#include "local/server/TrainingPool.h"
#include "local/server/WorldBoss.h"
#include "player/MoneyType.h"

#include <set>

class Value;

// What a player does and daily tasks count. The numbers are the task table's kinds of goals.
enum Deed
{
    WIN_LEVEL = 2,
    WIN_ELITE_LEVEL = 3,
    RAISE_PET = 4,
    STRENGTHEN_EQUIPMENT = 5,
    FIGHT_IN_ARENA = 6,
    DRAW = 7,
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
    void gainVipExp(int amount);
    void catchUp(); // with the time since the last command
    bool weekGiftIsOpen() const;
    void receive(const char* letter, int place, const Rewards& gifts, int daysAgo = 0); // for a place in something

    std::string token; // formationToken as the game reads it
    int power = 0;     // of the main formation
    int server = 1;    // on which they play
    int firstValue = 0;
    bool isReliving = false;      // what was allowed once: by now it may cost more or not be offered
    bool hasAskedForNews = false; // since they logged in

    std::vector<Letter> letters;
    std::set<int> mainTasksDone;
    std::set<std::string> codesUsed;

    int signedDays = 0; // this month
    int signedInAll = 0;
    int signAwards = 0; // taken ones

    Purchases purchases;
    Activities activities;
    Events events;
    Draws draws;
    Shops shops;
    Fight fight; // the one that began last
    Arena arena;
    Challenges challenges;
    Tower tower;
    Rivals rivals;
    WorldBoss boss;
    GuildLife guild;
    int week = 0;              // see weekNow
    std::set<int> raidRewards; // of the guild's raid, by stage: taken ones
    TrainingPool training;
    Endless endless;
    League league;
    ArtifactRoll artifactRoll;

    std::map<int, ChatLines> chat; // by channel
    int chatHeard = 0;             // polls
    uint64_t lastChatID = 0;

    struct Today
    {
        std::string date;
        std::map<int, int> deeds;
        std::set<int> tasksDone;
        bool isSigned = false;
        bool hasWeekGift = false;
        Purchases::Today purchases;
        Activities::Today activities;
        Arena::Today arena;
        Challenges::Today challenges;
        Shops::Today shops;
        League::Today league;
        Park::Today park;
        Endless::Today endless;
        GuildLife::Today guild;
        GuildRaid::Today raid;
        GuildPackets::Today packets;
        TrainingPool::Today training;
        int donations = 0;
    };
    Today today;

private:
    void forgetFuture();
    void beginDay();
    void beginWeek();
    void sendDailyRewards(int daysAgo); // for the day that was over then
    void endLeagueSeason(int daysAgo);  // if it was over then
    void rest();                        // brings stamina back
};

std::string dateBefore(int days);       // as days and letters have it
int secondsLeftToday();                 // until the server's midnight
int weekNow();                          // its number; weeks begin on Monday
OwnedPet newPet(int id);                // as the pet table has it
Rewards rewardsOf(const Value& column); // of a table: [[id, count], ...] or [id, count, ...]
void add(Rewards& all, const Rewards&); // each thing stands there once
