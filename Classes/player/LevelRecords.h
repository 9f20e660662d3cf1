#pragma once

#include "engine/base/Value.h"
#include "net/Package.h"

// How the player has done in the campaign, as replies tell it.
ValueMap readLevels(Package& reply); // a record for each level that was won, by its id
void logLevels(const ValueMap& levels);
int countAwards(Package& reply); // boxes of stars that were taken in a chapter
