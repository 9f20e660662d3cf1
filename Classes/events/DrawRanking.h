#pragma once

#include "engine/Engine.h"
#include "events/EventResults.h"

// The best players of the limited draw, a row for each, and what their places earn: the best place first.
std::vector<Node*> createDrawRanking(const std::vector<EventResult>& players);
std::vector<Node*> createPlacePrizes(const Value& event);
std::string captionOfPlaces(const Value& places); // [first, last]
