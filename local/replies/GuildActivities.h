#pragma once

#include "guild/GuildTech.h"
#include "local/replies/Guild.h"

#include <array>

// What the members of a guild do together: research, red packets, the raid, the training pool.

Package guildTech(int icon, int donated, const std::vector<GuildTech::State>& subjects); // the guild itself first
Package techDonated(int money, int balance, int coins, const GuildTech::State& subject);

struct SystemPacket
{
    int content = 1; // gold, diamonds, refine stones
    int amount = 0;
    int left = 0; // shares
    int shares = 0;
    int server = 1;
    std::string name = {}; // of whom it tells
    bool isTaken = false;
};
Package systemPackets(int sent, const std::vector<SystemPacket>& packets);
Package systemShare(int gain, const SystemPacket& packet);

struct PacketShare
{
    int server = 1;
    std::string name;
    int amount = 0;
};
Package packetShares(HttpOrder order, const std::vector<PacketShare>& shares); // of the game's packets or of members'

struct MemberPacket
{
    int id = 1;
    int type = 1;
    int server = 1;
    std::string sender;
    int left = 0;
    bool isTaken = false;
};
Package memberPackets(int grabbed, const std::array<int, 3>& amounts, const std::vector<MemberPacket>& packets);
Package memberShare(int gain, int left);

struct RaidFighter
{
    int server = 1;
    std::string name;
    int battles = 0;
};
struct RaidState
{
    int battles = 0; // of the player today
    std::vector<int> rewardsTaken = {};
    int stage = 1;
    int hp = 0;
    int strength = 0;
    std::vector<RaidFighter> fighters = {};
};
Package raidInfo(const RaidState& raid);
Package raidReward(const Rewards& rewards);

struct PetInTraining
{
    int place = 1;
    int pet = 0;
    int exp = 0;
};
Package trainingPool(int helps, const std::vector<PetInTraining>& places, const std::vector<GuildMate>& mates);
Package trainingOpened(int diamonds);
Package trainingHelped(bool canHelpMore);
Package trainingGains(const std::vector<PetInTraining>& gains);
Package trainingPet(int gathered); // by the pet before
