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

// Pan from -1, left, to 1, right; gain from 0 to 1. The pitch stays as it is in the file.
void playEffect(const std::string& file, bool loop = false, float pitch = 1, float pan = 0, float gain = 1);
void stopEffects();

void reset(); // stops everything and gives the device back; the next sound opens it again
}
