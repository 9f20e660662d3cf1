#pragma once

class Package;

// The game server's answer to a login: all that it knows about the player. It goes into the player's record, whole or,
// when it is cut short, not at all (false).
bool readLoginReply(Package& reply);
