#include "LocalGame.h"
#include "TestFiles.h"
#include "player/GameUser.h"

#include <filesystem>
#include <fstream>

// A server that has ended knows its players when it starts again.
class LocalJournal : public LocalGame
{
protected:
    void play(const std::function<void(const LocalServer&)>& turn)
    {
        const LocalServer other(stage.folder(), "newcomer", journal, tables);
        HttpConn::SetHttpGameURL(other.url(GAME_PATH));
        logIn();
        turn(other);
    }

    const std::string journal = stage.folder() + "journal";
    std::string tables = TABLES;
};

TEST_F(LocalJournal, IsTheSameAfterTheServerHasStartedAnew)
{
    int gold = 0;
    play([&](const LocalServer&) {
        EXPECT_EQ(refusalOf([] { message->sendCreateName(0, 0, "阿禾", 2); }), "");
        Package purchase = ask([] { message->sendCrystalToGold(1); });
        purchase.getInt();
        gold = purchase.getInt();
        EXPECT_GT(gold, user->gold);
    });
    std::ofstream(journal, std::ios::app) << "the last event, cut short";
    for (int start = 0; start < 2; ++start)
        play([&](const LocalServer&) {
            EXPECT_EQ(user->nickName, "阿禾");
            EXPECT_EQ(user->gold, gold);
        });
}

TEST_F(LocalJournal, DoesntGrowWhileTheGameOnlyListens)
{
    play([&](const LocalServer&) {
        const auto size = std::filesystem::file_size(journal);
        ask([] { message->sendChatContent(0, 0, 0); });
        EXPECT_EQ(std::filesystem::file_size(journal), size);
    });
}

TEST_F(LocalJournal, GoesOnWhenTheDiskWasFull)
{
    const auto takeName = [] { message->sendCreateName(0, 0, "阿禾", 2); };
    play([&](const LocalServer& server) {
        server.limitFiles(std::filesystem::file_size(journal) + 20);
        screen->send(takeName);
        EXPECT_TRUE(TestServer::tickUntil([] { return Log::has("Http response failed"); }));
        server.limitFiles(RLIM_INFINITY);
        EXPECT_EQ(refusalOf(takeName), "");
    });
    play([](const LocalServer&) { EXPECT_EQ(user->nickName, "阿禾"); });
}

// The server can't read the table of tasks, neither then nor when it goes through everything once more.
TEST_F(LocalJournal, GoesOnBehindARequestThatHasFailed)
{
    tables = stage.folder() + "tables";
    std::filesystem::copy(TABLES, tables);
    putFile(tables + "/Task.json", R"({"a task without a number": {}})");
    play([&](const LocalServer&) {
        screen->send([] { message->sendMissionRefresh(); });
        EXPECT_TRUE(TestServer::tickUntil([] { return Log::has("Http response failed"); }));
        EXPECT_EQ(refusalOf([] { message->sendCreateName(0, 0, "阿禾", 2); }), "");
    });
    play([](const LocalServer&) { EXPECT_EQ(user->nickName, "阿禾"); });
}

TEST_F(LocalJournal, HasOneServerAtATime)
{
    play([&](const LocalServer&) {
        const std::string start =
            formatText("timeout 20 '%s' --port 0 --tables '%s' --journal %s", LOCAL_SERVER, TABLES, journal);
        std::FILE* second = popen((start + " 2>&1").c_str(), "r");
        char answer[100] = "";
        std::fgets(answer, sizeof answer, second);
        EXPECT_STREQ(answer, "The game is open already\n");
        EXPECT_NE(pclose(second), 0);
    });
}
