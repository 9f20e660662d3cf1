#pragma once

#include "local/replies/Reply.h"

// Names, heads and the cards of other players.

Package randomNames(const std::vector<std::string>& names); // the game offers the last one first
Package renamed(int diamonds);
Package giftCodeRewards(const Rewards& rewards);

struct CardPet
{
    int id = 0;
    int position = 1; // 1 to 6
    int level = 1;
    int star = 1;
    int quality = 1;
};

struct PlayerCard
{
    int server = 1;
    std::string name;
    int head = 1;
    int level = 1;
    int vip = 0;
    int power = 0;
    int firstValue = 0;  // who moves first
    int guildServer = 0; // 0: in no guild
    std::string guild;
    std::vector<CardPet> pets;
};
Package playerCard(const PlayerCard& card);
