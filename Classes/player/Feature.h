#pragma once

// What opens with the player's level, VIP level or progress: the rows of SystemOpen.
//
//     if (!canEnter(this, Feature::TALENTS))
//         return;
namespace Feature
{
constexpr const char* ELITE_LEVELS = "1";
constexpr const char* SHOP = "2";
constexpr const char* ARENA = "3";
constexpr const char* TOWER = "4";
constexpr const char* EQUIP_STRENGTH = "5";
constexpr const char* EQUIP_QUALITY = "6"; // and all equipment with it
constexpr const char* EQUIP_STARS = "7";
constexpr const char* TALENTS = "8";
constexpr const char* SEVERAL_SWEEPS = "9";
constexpr const char* SWEEPS = "10";
constexpr const char* AUTO_BATTLE = "11";
constexpr const char* INTIMACY = "12";
constexpr const char* TIMED_CHALLENGES = "13";
constexpr const char* DAILY_TASKS = "14";
constexpr const char* STAR_UP_CHEST = "15";
constexpr const char* SECRET_SKILLS = "16";
constexpr const char* WORLD_CHAT = "17";
constexpr const char* PET_LEVELS = "18";
constexpr const char* PET_SKILLS = "19";
constexpr const char* PET_PARK = "20";
constexpr const char* RANKINGS = "21";
constexpr const char* TREASURES = "22"; // the last two pieces of equipment
constexpr const char* WORLD_BOSS = "23";
constexpr const char* GUILD = "24";
constexpr const char* CLAIM_ALL_TASKS = "25";
constexpr const char* RIVALS = "26";
constexpr const char* FAST_BATTLE = "27";
constexpr const char* LIMITED_PETS = "28";
constexpr const char* REBIRTH = "29";
constexpr const char* LEAVE_BATTLE = "30";
constexpr const char* ARTIFACTS = "31";
constexpr const char* ENDLESS_BATTLE = "32";
constexpr const char* LOUDSPEAKER = "33";
constexpr const char* LEAGUE = "34";
}
