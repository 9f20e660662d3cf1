#pragma once

class BattlePet;

// What befalls a fighter, as it is seen: numbers that rise, the effect of the hit, the names of buffs. The rules have
// decided it all before; each hit of an animation shows a share of it.
namespace HitNumbers
{
int shareOf(int amount, int hits, int hit); // the shares add up to the amount; beyond the last one there is nothing

void showBlow(BattlePet& pet);   // the next share, and with the first what was laid on it
void showDrains(BattlePet& pet); // what its own hits gave back to it
void showBuffs(BattlePet& pet);  // what its buffs have done to it at the start of its turn
void showHeld(BattlePet& pet);   // by what it can't act
}
