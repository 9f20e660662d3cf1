#pragma once

#include "engine/Engine.h"

#include <string>

enum ShopType : int
{
    SHOP_NORMAL = 1,
    SHOP_ARENA = 2,
    SHOP_TRIAL = 3,
    SHOP_GUILD = 4,
    SHOP_STAR_UP = 5
};

enum RaidMode : int
{
    RAID_NORMAL = 12,
    RAID_ELITE = 13
};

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

// What the player can press in the hub. The number is the button's tag; guided steps name buttons by it.
namespace HubButton
{
enum Tag : int
{
    TRAINING = 9,
    CAMPAIGN = 10,
    DRAWS = 11,
    CHALLENGES = 12,
    ARENAS = 13,
    GUILD = 14,
    BAG = 19,
    TASKS = 20,
    FIRST_RECHARGE = 21,
    RECHARGE = 22,
    SIGN_IN = 23,
    ACTIVITIES = 25,
    RANKINGS = 27,
    MAIL = 28,
    SHOP = 29,
    PETS = 31,
    TALENTS = 32,
    OPENING_EVENT = 35,
    RECHARGE_DAYS = 36,
    PORTRAIT = 38, // in the player's panel
    FIRST_WEEK = 40,
    CAMPAIGN_RACE = 42,
    POWER_RACE = 43,
    LIMITED_DRAW = 45,
    GROUP_BUYING = 46,
    PET_OFFER = 47,
    LUCKY_CAT = 48,
    GIFT_PACKS = 49
};
}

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

class BaseLayer;

// Screens that open from more than one place, ready to be added to what they cover (app/Screens.cpp).
namespace Screens
{
BaseLayer* tasks();
BaseLayer* draws();
BaseLayer* shop(ShopType type);
BaseLayer* campaign(RaidMode mode);    // its map, wherever the player last fought
BaseLayer* lastCampaign();             // where the player last fought
BaseLayer* campaignLevel(int levelID); // its map, opened on that level
BaseLayer* recharge();                 // where diamonds are bought
BaseLayer* vip(int level);             // what that level gives
BaseLayer* talents();
BaseLayer* formation(const std::string& petID);
BaseLayer* growth(PetUpdataType tab); // of the strongest pet in the main formation
BaseLayer* petGrowth(const std::string& petID, PetUpdataType tab);
BaseLayer* equipment(PetEquipType panel); // of the same pet
BaseLayer* petEquipment(const std::string& petID, PetEquipType panel, int slot = 0);
BaseLayer* petDetail(const std::string& petID);
BaseLayer* rebirth(const std::string& petID);
BaseLayer* pets();
BaseLayer* bag();
BaseLayer* intimacy();
BaseLayer* activities();
BaseLayer* training();
BaseLayer* challenges(ChallengeType group);

// Both say why where it can't be done: no other pet is left, nobody stands there.
//
//     Screens::choosePet(this, Formation::TOWER, place, {this, &TrialSelect::teamChanged});
void choosePet(BaseLayer* below, const std::string& formation, int place, Callback<void(std::string petID)> chosen);
void arrange(BaseLayer* below, const std::string& formation, Callback<void()> changed);

void openChallenge(BaseLayer* below, ChallengeType group, ChallengeButton::Tag mode); // and the mode on it
void openDraws(BaseLayer* below); // those that lie below already are shown again instead

Scene* guildRaid();

// --- The hub, if it is there
void refreshHub();  // everything, open screens included
void refreshHint(); // which leads beginners to the campaign
}
