#pragma once

#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"

class GameUser;

// What the icons of items, currencies, pets and equipment have in common. An icon is its ground, a square picture; all
// else lies on that.
namespace IconParts
{
constexpr int MARK_TAG = 325; // the count of an item, the stars of a pet or of its equipment
constexpr int LEVEL_TAG = 327;
constexpr int HEAD_TAG = 328; // of a pet
constexpr int COMMON = 1;     // the quality of what has none

Sprite* addPicture(Node* icon, Sprite* picture);
void addStars(Node* icon, int stars, float y); // nothing where there are none
void addNumber(Node* icon, const std::string& number, const Place& place, float size = 20);

// A pet or a monster, by the picture of its head: in the frame of its quality, and with its level and stars.
Node* createHead(const GameUser& player, const std::string& head, int quality);
Node* createHead(const GameUser& player, const std::string& head, int level, int stars, int quality);
}
