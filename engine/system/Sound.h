#pragma once

#include <string>

// Music and effects, by file name on the search paths. Without a sound device everything is silent and works.
namespace Sound
{
void playMusic(const std::string& file, bool loop = true);
void pauseMusic();
void resumeMusic();
void stopMusic();
std::string music(); // what plays or is paused; empty when none

int playEffect(const std::string& file, bool loop = false, float pitch = 1, float pan = 0, float gain = 1);
void stopEffects();
}
