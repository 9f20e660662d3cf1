#pragma once

#include "items/ClaimSign.h"
#include "net/Package.h"

#include <array>
#include <map>
#include <optional>
#include <vector>

// A bonus for the fights to come, as a floor of the tower sells it.
struct BuffOffer
{
    int buff;
    bool bought = false;
};

// What an automatic climb has brought, or what is left of an earlier one.
struct SweepRecord
{
    int floor = 0; // that was reached; 0: only offers are left
    ValueVector rewards;
    std::vector<int> boxes;                       // floors
    std::map<int, std::vector<BuffOffer>> offers; // by floor
};

// What a share is in whole percent, for texts.
constexpr int inPercent(float share)
{
    return int(share * 100 + 0.01f); // 0.07 is a little less in memory
}

// The rules of the trial tower, and how far the player has climbed. Its screens share one.
//
//     if (!tower.readState(reply))
//         return;
class TrialTower
{
public:
    enum Kind
    {
        BATTLE = 1,
        BUFF = 2,
        BOX = 3
    };
    enum BuffType // besides the attributes of a pet
    {
        HEAL = 10,
        FULL_BOARD = 11
    };
    static constexpr int CHOICES = 3; // of opponents and of buffs

    TrialTower(); // reads the tables

    std::optional<SweepRecord> readState(Package& reply); // none: cut short, nothing has changed
    std::optional<SweepRecord> readSweep(Package& reply); // its rewards are not yet given
    void climb();                                         // a floor is done: one up, rewards unlocked

    Kind kind(int floor) const;
    std::array<int, CHOICES> buffPrices(int floor) const; // in stars
    std::array<float, CHOICES> difficulties(int floor) const;
    float matchRatio() const; // how strong opponents are for this player
    int sweepTarget() const;
    bool canSweep() const;
    static int boxPrice(int opened); // in diamonds
    void applyBuff(int buff) const;  // as bought just now

    int floor = 1, floors = 0, matchValue = 0;
    bool isCertain = false;            // false: the server may have moved on, its answer got lost
    std::map<int, ClaimState> rewards; // by row of the table
    ValueMap floorTable, buffTable, rewardTable;

private:
    void unlockRewards();
    void countBuffs(const std::vector<int>& bought) const;
};
