/*
 * Checks how resource folders are compared with the versions a server offers, fetched as zip
 * packages and reported when one fails. Two tests call the comparison and the loading of sheets
 * directly; the fixture's tests run the login against a local server, from the reply with the
 * server list through the downloads to the login or an error dialog. The stored version of a
 * folder ties them together: it decides what is fetched, and it stays empty when the package
 * fails. The server's address has to be loaded before the server list is answered.
 */
#include "login/ResourceUpdate.h"
#include "LoginStage.h"
#include "TestFiles.h"
#include "TestServer.h"
#include "login/CommonSheets.h"
#include "net/Configuration.h"

#include <gtest/gtest.h>

namespace
{
constexpr int JSON = 4; // its place among the folders
constexpr int MAP = 6;

// The end record of a zip archive, 4 + 18 = 22 bytes, is by itself a valid archive without files.
const std::string EMPTY_ZIP = "PK\5\6" + std::string(18, '\0');

std::string versionOf(const std::string& folder)
{
    return Settings::text("current-version-code" + folder);
}

struct MobileData : Device
{
    bool onWifi() override { return false; }
};

// A server that offers version 5 of two folders.
class UpdateTest : public testing::Test
{
protected:
    UpdateTest()
    {
        // The members are built before this body runs, so the stage's folder is there to hold the
        // file.
        putFile(stage.folder() + "game.conf", "download_address = " + server.url("/"));
        Configuration::load(stage.folder() + "game.conf");
        offer("json", EMPTY_ZIP);
        offer("map", EMPTY_ZIP);
    }
    ~UpdateTest() override { Configuration::load(""); }

    void offer(const std::string& folder, const std::string& package)
    {
        server.answer("/" + folder + ".txt", "5");
        server.answer("/" + folder + ".zip", package);
    }

    void answerServerList()
    {
        // A version's place names its folder and 0 means "not offered": of the seven entries only
        // 4 and 6 lead to a download.
        std::vector<int> versions(MAP + 1);
        versions[JSON] = versions[MAP] = 5;
        stage.reply(serverList({.folderVersions = versions, .servers = {{.name = "Dawn"}}}));
    }

    bool comesTo(const std::string& text) const
    {
        return TestServer::tickUntil([&] { return stage.shows(text); });
    }

    // Declared before the stage and therefore destroyed after it.
    TestServer server;
    LoginStage stage;
};
}

TEST(ResourceUpdate, FetchesWhatDiffersAndDeletesWhatIsNoLongerOffered)
{
    const struct
    {
        const char* stored;
        int offered;
        bool fetch;
        const char* storedThen;
    } cases[] = {
        {"", 0, false, ""}, {"", 7, true, ""}, {"7", 7, false, "7"}, {"8", 7, true, "8"}, {"7", 0, false, ""},
    };
    for (const auto& [stored, offered, fetch, storedThen] : cases)
    {
        SCOPED_TRACE(formatText("'%s' here, %d there", stored, offered));
        const Stage stage;
        Settings::set("current-version-codehalf", stored);
        putFile(stage.folder() + "half/1.png", "old");
        const std::vector<std::string> outdated = ResourceUpdate::outdatedFolders({0, offered});
        EXPECT_EQ(outdated, fetch ? std::vector<std::string>{"half"} : std::vector<std::string>{});
        EXPECT_EQ(versionOf("half"), storedThen);
        // The file goes only when a stored version was cleared: "7" against 0 deletes it, while
        // "8" against 7 keeps the old folder until its package comes.
        EXPECT_EQ(std::filesystem::exists(stage.folder() + "half/1.png"), *stored == 0 || *storedThen != 0);
    }
}

TEST(ResourceUpdate, WhatItBroughtBrokenCountsAsNotThere)
{
    for (const char* broken : {"common.plist", "common.png"})
    {
        const Stage stage;
        const std::string updated = stage.folder() + "UI/", packaged = stage.folder() + "packaged/";
        for (const std::string& folder : {updated, packaged})
        {
            putFile(folder + "common.plist",
                    "<plist><dict><key>frames</key><dict><key>back.png</key><dict>"
                    "<key>frame</key><string>{{0,0},{9,9}}</string></dict></dict></dict></plist>");
            Image(9, 9).savePng(folder + "common.png");
        }
        // At 40 bytes the plist ends inside the tag of its first frame's key, and the picture
        // keeps its signature and head, 8 + 25 = 33 bytes, but not its pixels.
        std::filesystem::resize_file(updated + broken, 40); // behind the picture's head
        Settings::set("current-version-codeUI", "7");
        // The broken copy is found first, so the frame can only come from the packaged one.
        Files::setSearchPaths({updated, packaged});

        CommonSheets::add({"common.plist"});
        EXPECT_TRUE(SpriteSheets::hasFrame("back.png")) << broken;
        EXPECT_EQ(versionOf("UI"), "") << "it will not be fetched again";
    }
}

TEST_F(UpdateTest, FetchesOneFolderAfterTheOtherAndShowsTheLogin)
{
    putFile(stage.folder() + "map/1.png", "old");
    answerServerList();
    EXPECT_TRUE(stage.shows("资源更新"));
    EXPECT_TRUE(comesTo("Dawn-1服"));
    EXPECT_FALSE(stage.shows("资源更新"));
    EXPECT_EQ(versionOf("json") + versionOf("map"), "55");
    EXPECT_TRUE(std::filesystem::is_empty(stage.folder() + "map")) << "as it has come";
}

TEST_F(UpdateTest, AsksBeforeItCostsThePlayerMoney)
{
    Device::use(std::make_unique<MobileData>());
    answerServerList();
    EXPECT_EQ(versionOf("json"), "");
    stage.tap("更新");
    EXPECT_TRUE(comesTo("Dawn-1服"));
}

TEST_F(UpdateTest, EndsInADialogWhenAFolderDoesNotArrive)
{
    offer("map", "no package");
    answerServerList();
    EXPECT_TRUE(comesTo("更新失败，请稍后重试。"));
    EXPECT_EQ(versionOf("json") + versionOf("map"), "5") << "the next start goes on with the other one";

    // json is stored as 5 by now, which leaves map alone to fetch. A broken connection gets
    // another text than a broken package.
    server.cutOff("/map.zip", EMPTY_ZIP);
    stage.restart();
    answerServerList();
    EXPECT_TRUE(comesTo("网络连接失败，请稍后重试。"));
    EXPECT_TRUE(stage.shows("确定"));
}
