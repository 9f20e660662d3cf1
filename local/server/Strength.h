#pragma once

struct Player;

void measureTeams(Player& player); // how strong they are, as the game counts it
