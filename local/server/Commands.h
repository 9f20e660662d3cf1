#pragma once

#include "local/server/Player.h"
#include "local/server/Refusal.h"
#include "local/server/Samples.h"

// What the server does on each command. A new one is a function and a row in the table of its group:
//
//     Package readMail(Player& player, Package& request)
//     {
//         letterIn(player, request.getInt()).state = MAIL_FINISHED;
//         return acceptedReply(MAIL_READ);
//     }
//
// It reads its fields in their order, changes the player and returns a reply, or throws a Refusal.
using Command = Package (*)(Player& player, Package& request);
using Commands = std::map<HttpOrder, Command>;

extern const Commands ACTIVITY_COMMANDS;
extern const Commands ARENA_COMMANDS;
extern const Commands ARTIFACT_COMMANDS;
extern const Commands BAG_COMMANDS;
extern const Commands BATTLE_COMMANDS;
extern const Commands CAMPAIGN_COMMANDS;
extern const Commands CHALLENGE_COMMANDS;
extern const Commands CHAT_COMMANDS;
extern const Commands DRAW_COMMANDS;
extern const Commands EQUIPMENT_COMMANDS;
extern const Commands EVENT_COMMANDS;
extern const Commands FORMATION_COMMANDS;
extern const Commands GROWTH_COMMANDS;
extern const Commands GUILD_COMMANDS;
extern const Commands GUILD_PACKET_COMMANDS;
extern const Commands GUILD_RAID_COMMANDS;
extern const Commands GUILD_TECH_COMMANDS;
extern const Commands GUILD_TRAINING_COMMANDS;
extern const Commands LEAGUE_COMMANDS;
extern const Commands MAIL_COMMANDS;
extern const Commands MODE_COMMANDS;
extern const Commands NEW_SERVER_COMMANDS;
extern const Commands PLAYER_COMMANDS;
extern const Commands PURCHASE_COMMANDS;
extern const Commands REBIRTH_COMMANDS;
extern const Commands RECHARGE_COMMANDS;
extern const Commands RIVAL_COMMANDS;
extern const Commands SHOP_COMMANDS;
extern const Commands SIGN_IN_COMMANDS;
extern const Commands TALENT_COMMANDS;
extern const Commands TASK_COMMANDS;
extern const Commands TIMED_BATTLE_COMMANDS;

Command commandFor(HttpOrder order); // null: not yet

bool canClaimTask(const Player& player);

struct PetInHand
{
    int id;
    OwnedPet& pet;
    const Value& row; // in the pet table
};
PetInHand petIn(Player& player, Package& request); // by its id; refuses one that the player doesn't have

void check(bool isSo, const char* otherwise = Refusal::NOT_POSSIBLE); // refuses
int amountIn(Package& request, int most);                             // 1 to most, or refuses

// The number behind the token in an encrypted block. Refuses a block that wasn't made with that token.
int provenNumber(const std::string& block, const std::string& token);
