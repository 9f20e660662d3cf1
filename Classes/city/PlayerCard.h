#pragma once

#include "net/Package.h"
#include "shell/BaseLayer.h"

#include <map>
#include <string>

struct FormationPet
{
    int id, level, star, quality;
};
struct OtherPlayer
{
    int server, head, level, vip, power, firstValue, guildServer;
    std::string name, guild;
    std::map<int, FormationPet> pets; // by position
};
OtherPlayer readPlayer(Package& reply);

// The field with a player's head, facts and pets, 435 x 180.
Node* createPlayerCard(const OtherPlayer& player, const std::string& lastLine);

// Asks for a player and opens their card. Nothing for oneself.
//
//     showPlayerCard(this, players[card->tag()].id);
void showPlayerCard(BaseLayer* screen, uint64_t player);
