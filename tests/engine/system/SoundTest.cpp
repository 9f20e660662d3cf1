/*
 * Tests music and effects through SDL_mixer without a real loudspeaker. The fixture writes a short
 * wave file, makes it findable and chooses SDL's dummy driver. The tests then compare what Sound
 * reports with what the mixer itself is doing.
 */
#include "SceneStage.h"

#include <SDL_mixer.h>
#include <gtest/gtest.h>

#include <cstdlib>

namespace
{
// A second of silence, 8 bits, one speaker.
const std::string WAVE = [] {
    const std::string rate("\x40\x1f\0\0", 4); // 8000 a second, and as many in all
    // With one byte a sample, samples a second, bytes a second and the length of the data are the
    // same number, hence rate three times. Samples of 8 bits are unsigned, so silence is the
    // middle value 0x80, not 0.
    return "RIFF" + std::string("\x64\x1f\0\0", 4) + "WAVEfmt " + std::string("\x10\0\0\0\1\0\1\0", 8) + rate + rate +
           std::string("\1\0\x08\0", 4) + "data" + rate + std::string(8000, '\x80');
}();

class SoundTest : public testing::Test
{
protected:
    SoundTest()
    {
        useDriver("dummy");
        Files::write(stage.folder() + "tone.wav", WAVE);
        Files::setSearchPaths({stage.folder()});
    }
    static void useDriver(const char* name)
    {
        // SDL reads the variable when audio starts, so an open device has to go before another
        // driver can take effect.
        Sound::reset();
        setenv("SDL_AUDIODRIVER", name, 1);
    }

    const SceneStage stage;
};

TEST_F(SoundTest, PlaysMusicUntilItIsStopped)
{
    Sound::playMusic("tone.wav");
    EXPECT_TRUE(Mix_PlayingMusic());
    Sound::pauseMusic();
    EXPECT_TRUE(Mix_PausedMusic());
    EXPECT_EQ(Sound::music(), "tone.wav");
    Sound::resumeMusic();
    EXPECT_FALSE(Mix_PausedMusic());
    Sound::stopMusic();
    EXPECT_FALSE(Mix_PlayingMusic());
    EXPECT_EQ(Sound::music(), "");
}

TEST_F(SoundTest, GoesByWhatIsInAFile)
{
    Files::write(stage.folder() + "tone.mp3", WAVE);
    Sound::playMusic("tone.mp3");
    EXPECT_EQ(Mix_GetMusicType(nullptr), MUS_WAV);
}

TEST_F(SoundTest, PlaysEffectsTogetherAndStopsThemAll)
{
    Sound::playMusic("tone.wav");
    for (int i = 0; i < 3; ++i)
        Sound::playEffect("tone.wav");
    // For the mixer, -1 means all channels. The sound lasts a second, so the three still overlap
    // here.
    EXPECT_EQ(Mix_Playing(-1), 3);
    Sound::stopEffects();
    EXPECT_EQ(Mix_Playing(-1), 0);
    EXPECT_EQ(Sound::music(), "tone.wav");
}

TEST_F(SoundTest, IsSilentWithoutTheFileOrTheDevice)
{
    Sound::playEffect("none.wav");
    Sound::playEffect("none.wav");
    // The second try for the same absent file adds no line.
    EXPECT_EQ(Log::lines().size(), 1u);

    useDriver("nothing");
    Sound::playEffect("tone.wav");
    Sound::playMusic("tone.wav");
    Sound::pauseMusic();
    // The chosen music is remembered even though no device plays it.
    EXPECT_EQ(Sound::music(), "tone.wav");
    Sound::stopEffects();
    Sound::stopMusic();
    EXPECT_EQ(Sound::music(), "");
    // One line for the file and one for the device, however many calls needed it.
    EXPECT_EQ(Log::lines().size(), 2u);
}
}
