#pragma once

#include "items/ClaimSign.h"
#include "net/Package.h"

#include <set>
#include <vector>

// The ring of rivals, without a node: twelve levels with some rivals each, and the throne behind them. Its screens
// share one.
//
//     if (!ring.readLevel(reply, askedLevel))
//         return;
class RivalRing
{
public:
    static constexpr int LEVELS = 12;
    static constexpr int THRONE = LEVELS + 1;

    RivalRing(); // reads the tables

    // Both change nothing and say no if the reply is cut short.
    bool readInfo(Package& reply);
    bool readLevel(Package& reply, int asked); // the rivals of another level

    int cleared = 0; // levels, up to and with the throne
    bool isOpen(int level) const { return level <= cleared + 1; }
    int level = 1;                  // whose rivals are listed
    int powerFrom = 0, powerTo = 0; // of the players whom it is meant for
    std::vector<ValueMap> rivals;   // as a battle takes them
    ValueMap holder;                // of the throne
    static bool isSelf(const ValueMap& rival);
    std::string bodyOf(const ValueMap& rival) const; // the player's own team is the one of the formation

    int mostPets = 0; // in the formation
    std::vector<int> allowedPets;

    std::set<int> claimed; // levels whose reward has been taken
    ClaimState rewardOf(int level) const;

    const ValueMap levels; // the table, by level
    const ValueMap monsters;
    int price(int level) const; // of a battle, in gold

private:
    ValueMap readRival(Package& reply, int place) const;
    std::vector<ValueMap> readRivals(Package& reply) const;
};
