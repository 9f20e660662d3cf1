/*
 * Checks that the local server rebuilds its players from a journal, a file to which it adds the
 * requests that it gets. Each call of play starts a server on the same journal, logs in, lets the
 * test act and ends the server, so two calls in a row are a restart. Between them the tests damage
 * the file, change the tables or add old events. What they look for afterwards is the player's
 * state, such as name, gold or bag, and that nothing unreadable is thrown away.
 */
#include "LocalGame.h"
#include "TestFiles.h"
#include "city/ChatMessage.h"
#include "player/GameUser.h"

#include <filesystem>
#include <fstream>

// A server that has ended knows its players when it starts again.
class LocalJournal : public LocalGame
{
protected:
    void play(const std::function<void(const LocalServer&)>& turn)
    {
        // Lives until play returns, which frees the journal for the next server.
        const LocalServer other(stage.folder(), "newcomer", {.journal = journal, .tables = tables});
        HttpConn::SetHttpGameURL(other.url(GAME_PATH));
        logIn();
        turn(other);
    }

    // The first line of a server that can't start.
    std::string complaint(const char* conditions = "") const
    {
        // The conditions are shell commands that run before the server. Should it start after all,
        // timeout ends it after 20 seconds, and its errors come through the same pipe as its
        // output.
        const std::string start = formatText(R"(%s timeout 20 "%s" --port 0 --tables "%s" --journal %s 2>&1)",
                                             conditions, LOCAL_SERVER, tables, journal);
        std::FILE* server = popen(start.c_str(), "r");
        char line[200] = "";
        std::fgets(line, sizeof line, server);
        EXPECT_NE(pclose(server), 0);
        return line;
    }

    static void change(const std::string& file, const std::string& before, const std::string& after)
    {
        std::string text = Files::readRaw(file);
        // Goes on behind the text put in, not at its start; otherwise replacing "{" by "{{" would
        // never end.
        for (size_t at = 0; (at = text.find(before, at)) != text.npos; at += after.size())
            text.replace(at, before.size(), after);
        putFile(file, text);
    }
    void changeTable(const std::string& name, const std::string& before, const std::string& after)
    {
        tables = stage.folder() + "tables";
        // The server gets a copy, so the real tables stay as they are. Copying onto files that
        // exist throws, so a test calls this once and uses change for anything further.
        std::filesystem::copy(TABLES, tables);
        change(tables + "/" + name, before, after);
    }

    const std::string journal = stage.folder() + "journal";
    std::string tables = TABLES;
};

TEST_F(LocalJournal, IsTheSameAfterTheServerHasStartedAnew)
{
    constexpr int PACK = 101;
    int gold = 0;
    play([&](const LocalServer& other) {
        EXPECT_EQ(refusalOf([] { message->sendCreateName(0, 0, "阿禾", 2); }), "");
        const std::string order = ask([] { message->sendRechargeOrder(PACK); }).getUTF8();
        EXPECT_EQ(post(other, "/payment", "order=" + order + "&yuan=6").status, 200);
        const int before = user->gold;
        // The payment came from outside the game, which sees the gold at its next login.
        logIn();
        gold = user->gold;
        EXPECT_GT(gold, before);
    });
    std::ofstream(journal, std::ios::app) << "the last event, cut short";
    // The first start has to cope with the torn end; the second shows that it has left a journal
    // that can be read.
    for (int start = 0; start < 2; ++start)
        play([&](const LocalServer&) {
            EXPECT_EQ(user->nickName, "阿禾");
            EXPECT_EQ(user->gold, gold);
        });
}

TEST_F(LocalJournal, KeepsWhatItCantRead)
{
    constexpr size_t SIZE = 15; // the last byte of the first event's
    // The second damaged journal gets a name of its own, so the first copy isn't overwritten.
    for (const char* copy : {".broken", ".broken+"})
    {
        play([](const LocalServer&) {});
        std::string spoilt = Files::readRaw(journal);
        // As the highest byte of a little-endian size, 'x' (0x78) claims about two billion bytes,
        // far more than the file holds.
        spoilt[SIZE] = 'x';
        putFile(journal, spoilt);
        play([](const LocalServer&) {});
        EXPECT_EQ(Files::readRaw(journal + copy), spoilt);
    }
}

TEST_F(LocalJournal, ThrowsNothingAwayWhenTheDiskIsFull)
{
    play([](const LocalServer&) {});
    std::ofstream(journal, std::ios::app) << "the last event, cut short";
    const std::string cut = Files::readRaw(journal);
    // A limit of one block plays the full disk. The signal for it has to be ignored, or it would
    // end the server before it could see that writing failed.
    EXPECT_NE(complaint("trap '' XFSZ; ulimit -f 1;").find("there is no room"), std::string::npos);
    EXPECT_EQ(Files::readRaw(journal), cut);
    // There was no room to set the torn end aside, so the journal keeps it, and no half copy lies
    // around.
    EXPECT_FALSE(std::filesystem::exists(journal + ".broken"));
}

TEST_F(LocalJournal, DoesntGrowWhileTheGameOnlyListens)
{
    play([&](const LocalServer&) {
        const auto size = std::filesystem::file_size(journal);
        ask([] { message->sendChatContent(0, 0, 0); });
        // A question for the chat changes nothing that a restart would need, so it isn't written
        // down.
        EXPECT_EQ(std::filesystem::file_size(journal), size);
    });
}

// Earlier versions kept what the game heard, too: more than there is to hear.
TEST_F(LocalJournal, LetsAnOldSaveHearTheChat)
{
    std::string poll;
    // The request carries the identity of the user, so it can only be built after a login.
    play([&](const LocalServer&) {
        Package request(CHAT_POLL);
        request.makeUserInfo();
        for (int channel = 0; channel < 3; ++channel)
            request.putLong(0);
        poll = bytesOf(request);
    });
    // The head of an event as it lies in the file: 8 + 4 + 4 = 16 bytes without gaps, followed by
    // the request itself.
    const struct
    {
        int64_t time = Stage::DATE;
        uint32_t luck = 1, size;
    } head{.size = uint32_t(poll.size())};
    std::ofstream save(journal, std::ios::app | std::ios::binary);
    for (int i = 0; i < 100; ++i)
        save << std::string_view(reinterpret_cast<const char*>(&head), sizeof head) << poll;
    // Writes out what is still in the buffer, before the next server reads the file.
    save.close();
    play([&](const LocalServer&) {
        Package chat = ask([] { message->sendChatContent(0, 0, 0); });
        EXPECT_FALSE(readChatMessages(chat).empty());
    });
}

TEST_F(LocalJournal, GoesOnWhenTheDiskWasFull)
{
    const auto takeName = [] { message->sendCreateName(0, 0, "阿禾", 2); };
    play([&](const LocalServer& server) {
        // Leaves room for 20 more bytes. The head alone takes 16, so the request breaks off in the
        // middle.
        server.limitFiles(std::filesystem::file_size(journal) + 20);
        screen->send(takeName);
        EXPECT_TRUE(TestServer::tickUntil([] { return Log::has("Http response failed"); }));
        server.limitFiles(RLIM_INFINITY);
        // The name is still free to take, so the failed request has had no effect. The restart
        // below shows that its torn bytes don't hide the good event behind them.
        EXPECT_EQ(refusalOf(takeName), "");
    });
    play([](const LocalServer&) { EXPECT_EQ(user->nickName, "阿禾"); });
}

// Two tickets took all diamonds, a third one was refused. Later they become cheaper, but not for everybody.
TEST_F(LocalJournal, GoesByTheTablesOfItsDays)
{
    constexpr int TICKET = 1116002;
    const auto buy = [] { message->sendItemBuyQuickly(TICKET, 1); };
    play([&](const LocalServer&) {
        for (const char* refusal : {"", "", "xtts002"})
            EXPECT_EQ(refusalOf(buy), refusal);
    });
    changeTable("Item.json", R"("quick_buy_num": 250, "quick_buy_lv_limit": 0)",
                R"("quick_buy_num": 10, "quick_buy_lv_limit": 30)");
    for (int start = 0; start < 2; ++start)
        play([&](const LocalServer&) {
            EXPECT_EQ(user->getItemNumberInBag(TICKET), 1 + 2);
            EXPECT_EQ(user->diamond, 0);
            EXPECT_NE(refusalOf(buy), "");
        });
}

// It held no tables in earlier versions. The first ones that it gets hold for what is older, unless they are broken.
TEST_F(LocalJournal, KeepsWhatCostsMoreByNowWithoutItsTables)
{
    constexpr int TICKET = 1116002;
    play([&](const LocalServer&) { EXPECT_EQ(refusalOf([] { message->sendItemBuyQuickly(TICKET, 2); }), ""); });
    // The server no longer finds its tables under this word, as in an old journal. The length
    // stays the same, so the sizes of the events still fit.
    change(journal, "sample ", "SAMPLE ");
    // Two tickets would now cost 600, more than the 500 that paid for them, and still the player
    // keeps them.
    changeTable("Item.json", R"("quick_buy_num": 250)", R"("quick_buy_num": 300)");
    change(tables + "/TrainerExp.json", "{", "{{");
    const auto start = [&] { play([&](const LocalServer&) { EXPECT_EQ(user->getItemNumberInBag(TICKET), 1 + 2); }); };
    start();
    // The broken table must not be taken into the journal.
    EXPECT_EQ(Files::readRaw(journal).find("sample TrainerExp"), std::string::npos);
    // The first start has stored the tables, so a limit that comes later doesn't touch the old
    // purchase.
    change(tables + "/Item.json", R"("quick_buy_lv_limit": 0)", R"("quick_buy_lv_limit": 30)");
    start();
}

// The server can't read the table of tasks, neither then nor when it goes through everything once more.
TEST_F(LocalJournal, GoesOnBehindARequestThatHasFailed)
{
    // stoi throws on a key that isn't a number, so the request for tasks fails each time it is
    // carried out.
    changeTable("Task.json", R"("101":)", R"("a task without a number":)");
    testing::internal::CaptureStderr();
    play([&](const LocalServer&) {
        screen->send([] { message->sendMissionRefresh(); });
        EXPECT_TRUE(TestServer::tickUntil([] { return Log::has("Http response failed"); }));
        EXPECT_EQ(refusalOf([] { message->sendCreateName(0, 0, "阿禾", 2); }), "");
    });
    EXPECT_NE(testing::internal::GetCapturedStderr().find("mistake in command 185: stoi"), std::string::npos);
    // The restart meets the failing request again and has to go on to the name behind it.
    play([](const LocalServer&) { EXPECT_EQ(user->nickName, "阿禾"); });
}

TEST_F(LocalJournal, HasOneServerAtATime)
{
    // The second server is started while the first still holds the journal, and has to give up at
    // once.
    play([&](const LocalServer&) { EXPECT_EQ(complaint(), "The game is open already\n"); });
}
