#pragma once

#include <string>

// Music and effects, by file name on the search paths. Without a sound device everything is silent and works.
namespace Sound
{
void playMusic(const std::string& file, bool loop = true); // in place of what plays now
void pauseMusic();
void resumeMusic();
void stopMusic();
std::string music(); // what plays or is paused, heard or not; empty when none

void playEffect(const std::string& file); // once, beside what else is heard
void stopEffects();

void reset(); // stops everything and gives the device back; the next sound opens it again
}
