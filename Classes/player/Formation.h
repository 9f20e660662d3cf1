#pragma once

// Which of the player's pets fight where. Each formation has places 1 to 6: three in front, three behind.
//
//     const int power = user->getPetTotalPower(Formation::MAIN);
namespace Formation
{
constexpr const char* MAIN = "1";
constexpr const char* TOWER = "2";
constexpr const char* PARK = "3";
constexpr const char* RIVALS = "4";
}
