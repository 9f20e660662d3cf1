#pragma once

#include "items/ClaimSign.h"
#include "net/Package.h"

#include <map>
#include <vector>

// The player's place in the arena, whom they may challenge and what is left of their day there, without a node. The
// screens of the arena share one.
//
//     if (!state.readInfo(reply))
//         return;
class ArenaState
{
public:
    ArenaState(); // reads the table

    // Both change nothing and say no if the reply is cut short.
    bool readInfo(Package& reply);
    bool readChange(Package& reply); // other opponents, for diamonds

    int rank = 0;
    int bestRank = 0;
    std::vector<ValueMap> opponents; // as a battle takes them, the player among them
    const ValueMap* before() const;  // who stands right before the player; null: nobody
    bool isSelf(const ValueMap& opponent) const { return opponent["rank"].asInt() == rank; }

    // --- The day's battles
    static constexpr int REST_PRICE = 10; // diamonds, as are those below
    int battles = 0;
    int bought = 0;
    int changes = 0;
    uint64_t restEnd = 0; // when the next battle may begin
    static int freeBattles();
    int battlesLeft() const { return freeBattles() + bought - battles; }
    bool canBuy() const;
    int battlePrice() const { return priceOfBattle(bought); }
    int changePrice() const { return priceOfChange(changes); }

    static int priceOfBattle(int bought) { return 10 * bought + 5; }
    static int priceOfChange(int changes) { return changes < 3 ? 0 : (changes - 1) / 2; }

    // --- Rewards
    std::map<int, ClaimState> forRank;    // by the row of the arena's table
    std::map<int, ClaimState> forBattles; // by how many there have to be in a day
    const ValueMap battleRewards;         // the table of the latter
};
