/*
 * Checks the settings that are stored on the device and the texts looked up by key. playerOn logs
 * a player in on a server and loads what was stored for it, so a second call shows what outlived
 * the first. The sound tests look at the music that is playing and at the log.
 */
#include "SceneStage.h"
#include "player/GameUser.h"
#include "player/UDIDHelpertql.h"

#include <gtest/gtest.h>

namespace
{
Ref<GameUser> playerOn(int serverID)
{
    Ref<GameUser> player = make<GameUser>();
    player->loginName = "7_42";
    player->serverID = serverID;
    player->initLocationData();
    return player;
}
}

TEST(PlayerSettings, OutliveTheSession)
{
    const SceneStage stage;
    playerOn(3)->setMusic(false); // on a new device both are on
    // The key ends in the login name and the server, 7_42 and 3. The stored step 2 means a speed
    // of 1.5, and server 4, for which nothing is stored, plays at 1.
    UDIDHelpertql::saveDataForInt("KEY_LOCAL_USER_SPEED7_423", 2);
    UDIDHelpertql::saveDataForBool("KEY_LOCAL_USER_INTIMACY_TIPS", false);
    Settings::reload();

    const Ref<GameUser> again = playerOn(3);
    EXPECT_FALSE(again->getMusic());
    EXPECT_TRUE(again->getSound());
    EXPECT_EQ(again->getBattleSpeed(), 1.5f);
    EXPECT_TRUE(UDIDHelpertql::getDataForBool("KEY_LOCAL_USER_INTIMACY_TIPS")) << "each login may hint once";
    EXPECT_EQ(playerOn(4)->getBattleSpeed(), 1.f); // each server has its own
}

TEST(PlayerSettings, SilenceTheGame)
{
    const SceneStage stage;
    const Ref<GameUser> player = playerOn(1);
    player->playMusic("main.mp3");
    EXPECT_EQ(Sound::music(), "main.mp3");
    player->setMusic(false);
    player->playMusic("main.mp3");
    EXPECT_EQ(Sound::music(), "");
    player->setMusic(true);
    EXPECT_EQ(Sound::music(), ""); // until a screen plays it again

    Sound::reset();
    setenv("SDL_AUDIODRIVER", "dummy", 1); // a device, so that the file is looked for
    Log::clear();
    for (int i = 0; i < 2; ++i)
        player->playMusic("main.mp3");
    EXPECT_EQ(Log::lines().size(), 1u) << "what plays goes on";
    // Off has to come first: the log isn't cleared in between, so a line from the sound that was
    // played would still be there.
    for (const bool on : {false, true})
    {
        player->setSound(on);
        player->playSound("tap.mp3");
        EXPECT_EQ(Log::has("tap.mp3"), on);
    }
    Sound::reset();
}

TEST(PlayerSettings, TurnKeysIntoTexts)
{
    const Ref<GameUser> player = make<GameUser>();
    player->baseLanguageMap = {{"queding", "确定"}, {"long", "请在网络良好的环境下重新登录游戏"}, {"empty", ""}};
    EXPECT_EQ(player->getLanguageByKey("queding"), "确定");
    EXPECT_EQ(player->getLanguageByKey("xtts039"), "xtts039");
    EXPECT_EQ(player->getLanguageByKey("empty"), "");

    // The pointer must keep its text through later lookups, so the answers can't share one buffer
    // that each call overwrites.
    const char* kept = player->getLanguageCStrByKey("long");
    for (const char* key : {"queding", "xtts039", "empty"})
        player->getLanguageCStrByKey(key);
    EXPECT_STREQ(kept, "请在网络良好的环境下重新登录游戏");
    // Unlike getLanguageByKey, which gives back the key itself, this one answers an unknown key
    // with an empty text.
    EXPECT_STREQ(player->getLanguageCStrByKey("xtts039"), "");
}

TEST(StoredSettings, AnswerForWhatIsMissing)
{
    const SceneStage stage;
    // A missing number reads as 1, not 0.
    EXPECT_EQ(UDIDHelpertql::getDataForInt("none"), 1);
    EXPECT_FALSE(UDIDHelpertql::getDataForBool("none"));
    EXPECT_EQ(UDIDHelpertql::getData("none"), "");
    EXPECT_EQ(UDIDHelpertql::getUDID().size(), 6u);
}
