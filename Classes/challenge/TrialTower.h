#pragma once

#include "engine/Engine.h"
#include "items/ClaimSign.h"
#include "net/Package.h"

#include <array>
#include <map>
#include <optional>
#include <vector>

struct BuffOffer
{
    int buff;
    bool bought;
};
struct SweepRecord
{
    int floor = 0;                                // that was reached; 0: only offers of an earlier sweep are left
    ValueVector rewards;                          // ids and counts in turn
    std::vector<int> boxes;                       // floors
    std::map<int, std::vector<BuffOffer>> offers; // by floor, three each
};

// The rules of the trial tower, without a node. Its screens share one.
//
//     if (!tower.readState(*reply))
//         return requestFailed(reply->command);
class TrialTower
{
public:
    enum Kind
    {
        BATTLE = 1,
        BUFF = 2,
        BOX = 3
    };
    TrialTower(); // reads the tables, makes all pets whole

    std::optional<SweepRecord> readState(Package& reply); // none: cut short, nothing has changed
    std::optional<SweepRecord> readSweep(Package& reply); // its rewards are not yet given
    void climb();                                         // a floor is done: one up, rewards unlocked
    Kind kind(int floor) const;
    int sweepTarget() const;
    std::array<int, 3> buffPrices(int floor) const;
    static int boxPrice(int opened);
    static void applyBuff(int buff); // as bought

    int floor = 1, floors = 0, matchValue = 0;
    std::map<int, ClaimState> rewards; // by row
};
Node* createBuffCard(int buff, int price);
void stampBought(Node* card, bool animated);
