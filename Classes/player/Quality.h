#pragma once

// Qualities come in six colour bands with steps inside each: white, green, green+1, blue, blue+1, blue+2, purple, ...
enum PetQuality : int
{
}; // 1 to 20
enum EquipQuality : int
{
}; // 0 to 19
