/*
 * Plays one piece of music and many short effects through SDL_mixer. The sound device is opened by
 * the first sound and the outcome remembered, so a device without sound is asked once and later
 * calls do nothing. Music is loaded for each playMusic() and freed when it is stopped or replaced;
 * effects stay loaded until reset(). The name of the music is kept apart from its track, so that
 * music() can answer even when nothing is heard.
 */
#include "engine/system/Sound.h"

#include "engine/base/Log.h"
#include "engine/system/Files.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <memory>
#include <optional>
#include <unordered_map>

namespace
{
constexpr int RATE = 44100;
constexpr int SPEAKERS = 2;
constexpr int BUFFER = 1024;     // about 1/40 s: an effect is heard with what it belongs to
constexpr int MOST_EFFECTS = 32; // at the same time

struct Free
{
    void operator()(Mix_Music* music) const { Mix_FreeMusic(music); }
    void operator()(Mix_Chunk* effect) const { Mix_FreeChunk(effect); }
};

std::optional<bool> device; // whether there is one, once it was looked for
std::string musicName;
std::unique_ptr<Mix_Music, Free> track;
std::unordered_map<std::string, std::unique_ptr<Mix_Chunk, Free>> effects; // null for what can't be played

bool open()
{
    if (device)
        return *device;
    // Both calls give 0 for success. A failure is stored as false and not tried again before
    // reset().
    device = !SDL_InitSubSystem(SDL_INIT_AUDIO) && !Mix_OpenAudio(RATE, MIX_DEFAULT_FORMAT, SPEAKERS, BUFFER);
    if (*device)
        Mix_AllocateChannels(MOST_EFFECTS);
    else
        logLine("No sound: %s", SDL_GetError());
    return *device;
}

template <class Sound> std::unique_ptr<Sound, Free> load(const std::string& file, Sound* (*read)(const char*))
{
    const std::string path = Files::find(file);
    std::unique_ptr<Sound, Free> sound(path.empty() ? nullptr : read(path.c_str()));
    if (!sound)
        logLine("Sound %s %s", file.c_str(), path.empty() ? "is missing" : SDL_GetError());
    return sound;
}

Mix_Chunk* effect(const std::string& file)
{
    // A file that can't be loaded leaves its null in the map, so it is looked for and logged once,
    // not at each playEffect().
    const auto [found, isNew] = effects.try_emplace(file);
    if (isNew)
        found->second = load<Mix_Chunk>(file, [](const char* path) { return Mix_LoadWAV(path); });
    return found->second.get();
}
}

void Sound::playMusic(const std::string& file, bool loop)
{
    stopMusic();
    // Set before the device and the file are tried, because music() names what should play, heard
    // or not.
    musicName = file;
    if (!open())
        return;
    // By its content: an ending says little about a file that took another's place.
    track = load<Mix_Music>(file, [](const char* path) { return Mix_LoadMUS_RW(SDL_RWFromFile(path, "rb"), 1); });
    if (track)
        Mix_PlayMusic(track.get(), loop ? -1 : 0);
}

void Sound::pauseMusic()
{
    if (track)
        Mix_PauseMusic();
}

void Sound::resumeMusic()
{
    if (track)
        Mix_ResumeMusic();
}

void Sound::stopMusic()
{
    // SDL_mixer halts the music when it frees it.
    track.reset();
    musicName.clear();
}

std::string Sound::music()
{
    // Paused music still counts as playing for SDL_mixer, so this is true just for a track that
    // has run to its end.
    const bool ended = track && !Mix_PlayingMusic();
    return ended ? "" : musicName;
}

void Sound::playEffect(const std::string& file)
{
    constexpr int ANY_FREE_CHANNEL = -1;
    // With all MOST_EFFECTS channels busy SDL_mixer finds none free, and the effect is left out.
    if (Mix_Chunk* sound = open() ? effect(file) : nullptr)
        Mix_PlayChannel(ANY_FREE_CHANNEL, sound, 0);
}

void Sound::stopEffects()
{
    if (device.value_or(false))
        Mix_HaltChannel(-1);
}

void Sound::reset()
{
    // Music and effects are halted and freed while the mixer is still open. SDL's audio is given
    // back even when device is false, since it may have started before Mix_OpenAudio failed.
    stopMusic();
    stopEffects();
    effects.clear();
    if (device.value_or(false))
        Mix_CloseAudio();
    if (device)
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    device.reset();
}
