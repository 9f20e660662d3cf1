#pragma once

#include <string>

class BattleScene;
class Guidance;

// Every step of the new player's guide that concerns a battle. While none of them is due nothing is held back, and
// chance decides.
namespace BattleGuide
{
Guidance& guidance(); // for the rules

// --- The player's turn
enum Gesture
{
    FIRE,
    DISCARD
};
bool allowsTile(int element);            // may be touched
bool allows(Gesture gesture, int tiles); // the finger has lifted
void done(BattleScene& scene);           // what was allowed
bool timeRuns();                         // the turn ends by itself
bool allowsGivingUp();                   // the turn, by a tap on its timer
void turnOpened(BattleScene& scene);     // the tiles can be touched now

// --- The scene
void skillShown(BattleScene& scene, const std::string& petId); // the button that orders it is there
void turnBegins(BattleScene& scene);
void point(BattleScene& scene);              // at the tiles that are meant
void press(BattleScene& scene);              // for the player
void leaveBattle(const BattleScene& scene);  // goes on behind it, or leads to the same level again if it is lost
void repeatBattle(const BattleScene& scene); // the same for a victory that doesn't count
int stepAfterLevel(int levelId);             // what the server keeps once that level is won first; 0: nothing
bool leadsToHub();                           // the guide goes on there, not in the campaign
}
