#pragma once

class GameUser;

// Writes to the log what a login has brought. The server's mark stays out: with the player's id it proves every
// request.
void logLogin(const GameUser& player, int tutorialStep);
