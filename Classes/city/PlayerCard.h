#pragma once

#include "net/Package.h"
#include "ui/BaseLayer.h"

#include <map>
#include <string>

struct FormationPet
{
    int id = 0;
    int level = 0;
    int star = 0;
    int quality = 0;
    std::string head = {}; // a monster's picture; pets have that of the tables
};
struct OtherPlayer
{
    int server = 0;
    std::string name;
    int head = 0;
    int level = 0;
    int vip = 0;
    int power = 0;
    int firstValue = 0;  // who moves first in a battle
    int guildServer = 0; // 0: in no guild
    std::string guild;
    std::map<int, FormationPet> pets; // by position
};
OtherPlayer readPlayer(Package& reply);
Node* createPet(const FormationPet& pet); // its icon

// The field with a player's head, facts and pets, 435 x 180.
Node* createPlayerCard(const OtherPlayer& player, const std::string& lastLine);

// Asks for a player and opens their card. Nothing for oneself.
//
//     showPlayerCard(this, players[card->tag()].id);
void showPlayerCard(BaseLayer* screen, uint64_t player);
