/*
 * Keeps the player's sound, music and battle speed settings, and looks up texts in the language
 * table. initLocationData loads the saved values into members; the setters write both the saved
 * value and the member, and the play methods ask the member.
 */
#include "engine/base/Text.h"
#include "engine/system/Sound.h"
#include "player/GameUser.h"
#include "player/UDIDHelpertql.h"

#include <set>

namespace
{
constexpr const char* INITIALISED = "KEY_LOCAL_USER_LOCATION";
constexpr const char* MUSIC = "KEY_LOCAL_USER_MUSIC";
constexpr const char* SOUND = "KEY_LOCAL_USER_SOUND";
constexpr const char* INTIMACY_TIPS = "KEY_LOCAL_USER_INTIMACY_TIPS";
constexpr const char* SPEED = "KEY_LOCAL_USER_SPEED"; // and whose it is: account and server

constexpr int FAST = 2;
}

void GameUser::initLocationData()
{
    // The first start switches music and sound on. INITIALISED is saved last, so that a start
    // broken off in between writes the defaults again.
    if (!UDIDHelpertql::getDataForBool(INITIALISED))
        for (const char* key : {MUSIC, SOUND, INITIALISED})
            UDIDHelpertql::saveDataForBool(key, true);

    musicOn = UDIDHelpertql::getDataForBool(MUSIC);
    soundOn = UDIDHelpertql::getDataForBool(SOUND);
    UDIDHelpertql::saveDataForBool(INTIMACY_TIPS, true);
    // The key contains loginName and serverID, so both must be set before this runs.
    battleSpeed = UDIDHelpertql::getDataForInt(formatText("%s%s%d", SPEED, loginName, serverID).c_str());
}

float GameUser::getBattleSpeed() const
{
    // The stored 2 means one and a half times the speed, not twice; other values mean normal
    // speed.
    return battleSpeed == FAST ? 1.5f : 1.f;
}

void GameUser::setMusic(bool on)
{
    // Switching on starts nothing by itself: that takes the next playMusic.
    UDIDHelpertql::saveDataForBool(MUSIC, on);
    musicOn = on;
    if (!on)
        Sound::stopMusic();
}

void GameUser::setSound(bool on)
{
    UDIDHelpertql::saveDataForBool(SOUND, on);
    soundOn = on;
    if (!on)
        Sound::stopEffects();
}

void GameUser::playMusic(const std::string& file)
{
    if (musicOn && file != Sound::music()) // what plays already goes on
        Sound::playMusic(file);
}

void GameUser::playSound(const std::string& file)
{
    if (soundOn)
        Sound::playEffect(file);
}

std::string GameUser::getLanguageByKey(const std::string& key) const
{
    const Value& text = baseLanguageMap[key];
    return text.isNone() ? key : text.asString();
}

const char* GameUser::getLanguageCStrByKey(const std::string& key) const
{
    // A set never moves its strings, so the pointers handed out stay valid, and equal texts share
    // one entry. Unlike getLanguageByKey, this doesn't fall back on the key.
    static std::set<std::string> handedOut; // so that each stays where it is
    return handedOut.insert(baseLanguageMap[key].asString()).first->c_str();
}
