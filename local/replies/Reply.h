#pragma once

#include "net/Package.h"

#include <string>

// Replies as the game server writes them. The functions beside this file, one for each command, add the fields; the
// local server and the tests send what they return.
Package acceptedReply(HttpOrder order); // fields follow
Package refusal(HttpOrder order, const std::string& errorKey);
std::string bytesOf(Package reply); // as it goes over the wire
