#pragma once

#include "bag/Shop.h"
#include "campaign/RaidMap.h"

#include <string>

// The tabs of the screen where pets grow.
enum PetUpdataType : int
{
    PET_LEVEL = 6,
    PET_STARS = 7,
    PET_EVOLUTION = 8,
    PET_SKILL = 9,
    PET_SECRET_SKILLS = 10
};

// The panels of the screen for what pets wear.
enum PetEquipType : int
{
    EQUIP_QUALITY = 6,
    EQUIP_STRENGTH = 7,
    EQUIP_STARS = 8
};

// The two groups of modes on the challenge screen, and the buttons that open them there.
enum ChallengeType : int
{
    CHALLENGES = 0,
    ARENAS = 1
};
namespace ChallengeButton
{
enum Tag : int
{
    ARENA = 13,
    ACTIVITIES = 25,
    TRIAL_TOWER = 33,
    PET_PARK = 34,
    WORLD_BOSS = 41,
    ENDLESS_BATTLE = 43,
    RIVALS = 44,
    LEAGUE = 45
};
}

// Screens that open from more than one place, ready to be added to what they cover.
namespace Screens
{
BaseLayer* draws();
BaseLayer* shop(ShopType type);
BaseLayer* campaign(RaidMode mode); // its map, wherever the player last fought
BaseLayer* recharge();              // where diamonds are bought
BaseLayer* vip(int level);          // what that level gives
BaseLayer* talents();
BaseLayer* formation(const std::string& petID);
BaseLayer* growth(PetUpdataType tab);     // of the strongest pet in the main formation
BaseLayer* equipment(PetEquipType panel); // of the same pet
BaseLayer* challenges(ChallengeType group);

void openChallenge(BaseLayer* below, ChallengeType group, ChallengeButton::Tag mode); // and the mode on it
}
