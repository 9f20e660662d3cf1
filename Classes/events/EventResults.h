#pragma once

#include "net/Package.h"

#include <string>
#include <vector>

// What players of all servers have reached in an event: points, or diamonds won. The best, or the latest, come first.
struct EventResult
{
    int server;
    std::string name;
    int value;
};
std::vector<EventResult> readResults(Package& reply);
int placeOfPlayer(const std::vector<EventResult>& results); // from 1 on; 0: not among them
