#pragma once

#include "battle/BattleOrder.h"
#include "battle/rules/FighterData.h"

// What fighters begin a battle with, out of the player's record, the table of monsters or another player's stored team.
// What that kind of battle adds or takes away is in it.
//
//     const FighterRecords records(order);
//     setup.pets.push_back(records.playerPet("1000002", 4));
class FighterRecords
{
public:
    explicit FighterRecords(const BattleOrder& order);

    FighterData playerPet(const std::string& petId, int position) const;
    FighterData monster(const std::string& monsterId, int position) const;
    FighterData opponentPet(const std::string& petId, const Value& record) const;         // of a stored team
    FighterData opponentMonster(const std::string& monsterId, const Value& record) const; // of one that nobody owns

private:
    FighterData petIn(const std::string& petId, int position) const;
    FighterData monsterIn(const std::string& monsterId, int position, float factor) const;
    void applyKind(FighterData& monster) const;

    const BattleOrder& order;
    const ValueMap monsters;
    const ValueMap pets;
    const bool isAdvanced; // the campaign's harder chapters
};
