#pragma once

#include "net/GameRoleInfo.h"

// What every call to the channel service tells about the player.
GameRoleInfo playersRole();
