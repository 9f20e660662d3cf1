#pragma once

#include "items/PlayerLabels.h"
#include "local/replies/Players.h"
#include "local/replies/Rankings.h"

struct Player;

// Everybody who can be looked up: the sample players of the world, strangers made up from their number, and all players
// who have been in a guild.
namespace People
{
constexpr uint64_t FIRST_SAMPLE = 20001;   // those with a smaller id play themselves
constexpr uint64_t FIRST_STRANGER = 30001; // each following number is another one

void remember(const Player& player);
PlayerCard card(uint64_t id); // refuses whom nobody knows
ListedPlayer listed(uint64_t id);

// The player among the sample players, the best first. By "power", "stars" or "floors".
std::vector<RankedPlayer> ranking(const Player& player, const std::string& by);
}
