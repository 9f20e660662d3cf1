#pragma once

#include "local/server/Journal.h"
#include "local/server/Player.h"

#include <optional>

// The game server behind its web address: gives each request to the command that answers it.
class Game
{
public:
    Game(std::string resources, std::string newPlayer);

    bool remember(const std::string& file); // what it has done before it last ended, and from now on

    // None: this is no request of the game, or it can't be remembered.
    std::optional<Package> answer(const std::string& request);
    bool receivePayment(const std::string& order, int yuan); // from the channel service

private:
    void happenAgain(const std::string& event);
    bool attempt(const std::string& name, const std::function<bool()>& act);
    bool carryOut(HttpOrder order, Package& request, std::optional<Package>& reply);
    Package listServers(Package& request) const;
    Package logIn(Package& request);
    Package play(HttpOrder order, Package& request);
    Player* find(uint64_t id, const std::string& mark);

    const std::string resources;           // the folder with updates
    const std::string newPlayer;           // how one starts
    std::map<std::string, Player> players; // by account and server
    Journal journal;                       // of requests, payments and samples
    bool isReliving = false;               // what it remembers
};
