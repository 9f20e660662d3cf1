/*
 * Plays against a local server the way the game does, with the game's own messages, and also as a
 * stranger would, with bytes posted by hand. The fixtures differ in the player that the server
 * starts with. After logIn a test sends requests with ask, which gives the reply, or refusalOf,
 * which gives the text of a refusal or nothing, and compares the replies with what the client
 * knows in user. Where no ordinary reply is waited for, tickUntil lets the game run on until the
 * effect shows.
 */
#include "LocalGame.h"
#include "TestFiles.h"
#include "arena/ArenaState.h"
#include "battle/BattleToken.h"
#include "net/BattleCipher.h"
#include "net/Configuration.h"
#include "player/PetPower.h"

#include <gtest/gtest.h>

namespace
{
class LocalBeginner : public LocalGame
{
protected:
    LocalBeginner() : LocalGame("beginner") {}
};

class LocalVeteran : public LocalGame
{
protected:
    LocalVeteran() : LocalGame("veteran") {}
};

class LocalChampion : public LocalGame
{
protected:
    LocalChampion() : LocalGame("champion") {}
};

// Builds the body of a request by hand: the order, the player's identity and then the fields as
// ints in the given sequence. An empty list gives a request without fields, which is right for the
// list of mails and a mistake for a purchase.
std::string bytes(HttpOrder order, std::initializer_list<int> fields)
{
    Package request(order);
    request.makeUserInfo();
    for (const int field : fields)
        request.putInt(field);
    return bytesOf(request);
}
}

// The game credits purchases and rewards by its own rules, the server by its own.
TEST_F(LocalBeginner, CountsWhatAPlayerOwnsAsTheGameDoes)
{
    logIn();
    // The reply holds the number of purchases, then the gold and the diamonds that the player has
    // after them, not the differences.
    Package purchase = ask([] { message->sendCrystalToGold(1); });
    EXPECT_EQ(purchase.getInt(), 1);
    EXPECT_EQ(purchase.getInt(), user->gold + 8400);
    EXPECT_EQ(purchase.getInt(), user->diamond - 10);
    // Asking alone doesn't change what the client counts, so the test credits and charges it here.
    // The checks that follow start from these amounts.
    user->gold += 8400;
    user->diamond -= 10;
    // Four more purchases cost 10 + 10 + 20 + 20 = 60 diamonds. With the first that makes five,
    // and the sixth is refused.
    Package series = ask([] { message->sendCrystalToGold(4); });
    series.getInt();
    user->gold = series.getInt();
    EXPECT_EQ(series.getInt(), user->diamond - (10 + 10 + 20 + 20)) << "as the game counts how many it can pay";
    user->diamond -= 60;
    EXPECT_EQ(refusalOf([] { message->sendCrystalToGold(1); }), "jjcts007") << "with VIP there are more";

    const auto claim = [] { message->sendMissionCompalte(101); };
    EXPECT_EQ(refusalOf(claim), "");
    // The rewards are taken from the client's own table, as lists of id and count. The server has
    // to come to the same amounts by itself, which shows after the second login.
    for (const Value& reward : user->getBaseMissionMap()["101"]["reward_item"].asVector())
        user->addItemToBag(reward[0].asInt(), reward[1].asInt());
    EXPECT_NE(refusalOf(claim), "") << "a task can be claimed once";

    Package mail = ask([] { message->sendMailGetAll(); });
    // The reply is nested: the number of letters, for each letter the number of its gifts, and for
    // each gift an id and a count.
    for (int letter = mail.getShort(); letter > 0; --letter)
        for (int gift = mail.getShort(); gift > 0; --gift)
        {
            // The id is read in a statement of its own, since two reads among the arguments of one
            // call could happen in either order.
            const int id = mail.getInt();
            user->addItemToBag(id, mail.getInt());
        }

    // Kept before the second login, which puts the server's numbers in the place of those that the
    // test has counted.
    const int gold = user->gold;
    const int diamond = user->diamond;
    const ValueMap items = user->getUserItemMap();
    logIn();
    EXPECT_EQ(user->gold, gold);
    EXPECT_EQ(user->diamond, diamond);
    EXPECT_EQ(user->getUserItemMap(), items);
}

TEST_F(LocalGame, NamesANewPlayerOnce)
{
    logIn();
    EXPECT_EQ(user->headImage, 0);
    // This name is taken. The refusal must leave the player free to try another, as the next line
    // does.
    EXPECT_EQ(refusalOf([] { message->sendCreateName(0, 0, "阿栗", 2); }), "这个名字已经有人用了");
    EXPECT_EQ(refusalOf([] { message->sendCreateName(0, 0, "Ann", 2); }), "");
    logIn();
    EXPECT_EQ(user->nickName, "Ann");
    EXPECT_EQ(user->headImage, 2);
}

TEST_F(LocalVeteran, CanDoWhatTheHubOffers)
{
    logIn();
    // The requests run in this sequence in one session, so each meets what the earlier ones have
    // left: letter 1, for example, is read before its gift is taken.
    const std::function<void()> requests[] = {
        [] { message->sendCrytalBuyNeed(2); },
        [] { message->sendCrystalToGold(10); },
        [] { message->sendCrystalToPower(); },
        [] { message->sendLevelBuyNeed(1900101); },
        [] { message->sendLevelBuy(1900101); },
        [] { message->sendItemBuyQuickly(1112002, 100); },
        [] { message->sendRandomName(0, 0); },
        [] { message->sendChangeName("Bo"); },
        [] { message->sendChangeHead(1000006); },
        [] { message->sendGiftCode("hello"); },
        [] { message->sendMailList(); },
        [] { message->sendMailRead(1); },
        [] { message->sendMailGet(1); },
        [] { message->sendMissionRefresh(); },
        [] {
            message->sendMissionCompalte(ValueVector{201, 203});
        },
        [] { message->sendSignEnter(); },
        [] { message->sendSignDay(); },
        [] { message->sendSignAward(1); },
        [] { message->sendSign7Enter(); },
        [] { message->sendSign7Award(); },
        [] { message->sendChatContent(0, 0, 0); },
        [] { message->sendChat(2, 0, "Hello"); },
        [] { message->sendChat(4, 0, "Hello all"); },
        [] { message->sendShowPlayer(20001); },
        [] { message->sendGHInto(); },
    };
    // One refusal doesn't end the loop. The command of the last reply tells which request has
    // failed.
    for (const auto& request : requests)
        EXPECT_EQ(refusalOf(request), "") << screen->reply->command;
}

// They pass over whatever the player does.
TEST_F(LocalVeteran, HearsNewsOnceAnHour)
{
    logIn();
    // Returns the time of the news that came after the given one, or 0 if the reply holds none.
    // The request is posted by hand to choose that time freely, and the reply's head is cut off
    // because the package here starts with the fields.
    const auto newsSince = [this](int hour) {
        constexpr int HEAD = 11; // bytes before the fields
        Package reply(MARQUEE, post(GAME_PATH, bytes(MARQUEE, {0, hour})).body.substr(HEAD));
        return reply.getShort() == 1 ? int(reply.getLong()) : 0;
    };
    EXPECT_EQ(newsSince(0), 0) << "an advertisement greets them";
    const int now = newsSince(0);
    EXPECT_GT(now, 0);
    // The time that came with the news serves as the mark for the next question. Only what is
    // later than the mark is sent, so the same mark brings nothing and one less brings the same
    // news again.
    EXPECT_EQ(newsSince(now), 0);
    EXPECT_EQ(newsSince(now - 1), now);
}

// Else the hub and the ranking tell two numbers.
TEST_F(LocalVeteran, IsRankedByTheStrengthOfTheirPets)
{
    logIn();
    Package ranks = ask([] { message->sendRankList(1); });
    // Unused fields have to be read as well, because the package is read strictly from front to
    // back. The player's own lines come first, then the list.
    ranks.getInt();
    ranks.getUTF8(); // the guild
    std::map<uint64_t, int> powers;
    ranks.getList([&] {
        const uint64_t player = ranks.getLong();
        ranks.getInt();
        ranks.getUTF8();
        ranks.getInt(); // head
        ranks.getInt(); // level
        powers[player] = ranks.getInt();
    });
    // A player who is missing from the list would get 0 here and not match the strength of their
    // pets.
    EXPECT_EQ(powers[user->playerID], user->getPetTotalPower("1"));
}

// The strength of the main formation comes encrypted, with the token that the login brought.
TEST_F(LocalVeteran, RanksByThePowerThatTheGameProves)
{
    logIn();
    // Reads just far enough to return the id of the player who leads the list.
    const auto first = [this] {
        Package ranks = ask([] { message->sendRankList(1); });
        ranks.getInt();
        ranks.getUTF8();  // the guild
        ranks.getShort(); // how many they are
        return ranks.getLong();
    };
    EXPECT_NE(first(), user->playerID);

    // Builds by hand what sendEmbattleSync would send, but encrypts the power with the key from
    // the configuration instead of the login's token. The server must neither accept it nor change
    // the ranks.
    Package forged(EMBATTLE_SYNC);
    forged.makeUserInfo();
    forged.putShort(1);
    forged.putByte(1);
    for (int block = 0; block < 2; ++block)
        forged.putUTF8(xxtea_encrypt("invented999999", Configuration::resultKey()));
    forged.putShort(0); // pets
    EXPECT_NE(post(GAME_PATH, bytesOf(forged)).body, bytesOf(acceptedReply(EMBATTLE_SYNC)));
    EXPECT_NE(first(), user->playerID);

    message->sendEmbattleSync({ValueMap{{"embattleType", 1}, {"power", 999999}}});
    // The message is sent without waiting for its reply, so the ranks are asked for again and
    // again until the new power counts.
    EXPECT_TRUE(TestServer::tickUntil([&] { return first() == user->playerID; }));
}

TEST_F(LocalChampion, MayFightTheHardestChallenges)
{
    logIn();
    for (const int challenge : {104, 204, 304})
    {
        // A token is fetched for each of the three challenges, so that no result has to rely on
        // one that was used before.
        Package allowed = ask([] { message->sendChallengeBattle(); });
        ASSERT_TRUE(takeBattleToken(allowed));
        EXPECT_EQ(refusalOf([=] { message->sendChallengeLevelResult(5000, challenge, 1); }), "") << challenge;
    }
}

TEST_F(LocalGame, TellsTheLobbyOfRolesAndUpdates)
{
    // The only file with a version in the stage's folder. Its 7 has to come back as the fifth of
    // the ten folder versions, while the others stay at 0.
    putFile(stage.folder() + "json.txt", "7\n");
    logIn();
    EXPECT_TRUE(askLobby().roles.empty()) << "nobody has named the player yet";

    ask([] { message->sendCreateName(0, 0, "Ann", 2); });
    const ServerList lobby = askLobby();
    // Roles are listed under the number of their server, written as text.
    EXPECT_EQ(lobby.roles[std::to_string(SERVER_ID)]["KEY_SERVER_USER_NAME"].asString(), "Ann");
    EXPECT_EQ(lobby.defaultServer()["KEY_SERVER_ID"].asInt(), SERVER_ID);
    EXPECT_EQ(lobby.folderVersions, std::vector<int>({0, 0, 0, 0, 7, 0, 0, 0, 0, 0}));

    std::string kept;
    const std::string copy = stage.folder() + "copy.txt";
    // The file is read back only when the download reports its end. Until then kept is empty and
    // the loop below goes on.
    Http::download(server.url("/resources/json.txt"), copy, {},
                   {screen, [&](const HttpReply&) { kept = Files::readRaw(copy); }});
    EXPECT_TRUE(TestServer::tickUntil([&] { return kept == "7\n"; }));
}

TEST_F(LocalGame, KnowsWhoAsks)
{
    logIn();
    const std::string firstMark = user->serverUniqueID;
    logIn(); // ends the first login
    EXPECT_EQ(refusalOf([] { message->sendMailList(); }), "");

    // With the mark of the first login the client looks like a device that is still logged in from
    // before. The server has to send it to the login instead of answering.
    user->serverUniqueID = firstMark;
    screen->send([] { message->sendMailList(); });
    EXPECT_TRUE(TestServer::tickUntil([this] { return stage.shows("请重新登陆"); }));
}

// The first is written after a switch of accounts, the second from the next start on.
TEST_F(LocalGame, KnowsAnAccountByBothOfItsNames)
{
    user->loginName = "743";
    logIn();
    const uint64_t player = user->playerID;
    user->loginName = "7_43";
    logIn();
    EXPECT_EQ(user->playerID, player);
}

// Whom they may fight for their first place: players with a team that is as strong as it says.
TEST_F(LocalGame, BeginnersMeetBeginnersInTheArena)
{
    constexpr int POWER = 13'000; // at the level that opens the arena
    logIn();
    ArenaState arena;
    Package info = ask([] { message->sendPvpInfo(); });
    EXPECT_TRUE(arena.readInfo(info));
    for (int turn = 0; turn < 5; ++turn)
    {
        // Starts at the limit itself, so the check below also fails if there are no opponents or
        // all are at least as strong as that.
        int weakest = POWER;
        for (const ValueMap& opponent : arena.opponents)
        {
            if (arena.isSelf(opponent))
                continue;
            // Added up from the opponent's pets by the client's own rule, and compared with the
            // number that the server shows.
            int power = 0;
            for (const auto& [id, pet] : opponent["embattle"].asMap())
                power += powerOf(pet, user->getBaseSystemMap());
            EXPECT_EQ(opponent["power"].asInt(), power);
            EXPECT_EQ(opponent["type"].asInt(), 0) << "monsters at " << opponent["rank"].asInt();
            weakest = std::min(weakest, power);
        }
        EXPECT_LT(weakest, POWER);
        // Fetches other opponents for the next round, so five different offers can be checked, not
        // just the first.
        Package change = ask([] { message->sendPvpChange(); });
        EXPECT_TRUE(arena.readChange(change));
    }
}

// The answer got lost, and the last diamonds went into a red packet.
TEST_F(LocalGame, TellsOnceMoreWhatAPackHasBrought)
{
    constexpr int PACK = 101, TICKET = 1116002, GUILD = 102;
    logIn();
    const std::string order = ask([] { message->sendRechargeOrder(PACK); }).getUTF8();
    // Plays the part of the payment service, which reports to the server on its own. The game
    // learns of the pack only from the result that it asks for below.
    EXPECT_EQ(post("/payment", "order=" + order + "&yuan=6").status, 200);
    const std::function<void()> requests[] = {
        [] { message->sendItemBuyQuickly(TICKET, 2); },
        [] { message->sendCrystalToGold(1); },
        [] { message->sendGHJoin(GUILD); },
        [] { message->sendGHSendHB(1); },
    };
    for (const auto& request : requests)
        EXPECT_EQ(refusalOf(request), "");
    // The player has 0 diamonds left, and the reply says 0 - 60 = -60 so that the game comes to 0
    // when it adds the pack. Before, 500 + 60 less two tickets at 250 and 10 for gold had left 50
    // for the guild and the red packet.
    EXPECT_EQ(ask([&] { message->sendRechargeGiftResult(order); }).getInt(), -60) << "the game adds the pack's 60";
    EXPECT_NE(refusalOf([] { message->sendRechargeOrder(PACK); }), "") << "one a day";
}

// It got lost on the way that the name was accepted.
TEST_F(LocalGame, SendsANamedPlayerBackToTheLogin)
{
    logIn();
    ask([] { message->sendCreateName(0, 0, "Ann", 2); });
    screen->send([] { message->sendCreateName(0, 0, "Ann", 2); });
    EXPECT_TRUE(TestServer::tickUntil([this] { return stage.shows("请重新登陆"); }));
}

TEST_F(LocalGame, StandsHostileRequests)
{
    logIn();
    // A correct request, which the cases below cut short, lengthen or send to another page. So
    // each of them fails for one reason only.
    const std::string poll = bytes(MAIL_LIST, {});
    struct Case
    {
        const char* what;
        std::string path;
        std::string body;
        int status;
    };
    // 400 stands for what can't be read, 413 for a body that is too big, here 1,048,576 bytes, and
    // 404 for a page or file that isn't offered. The number for CHANGE_NAME fills the place of a
    // text's length and promises thousands of bytes where hardly any follow.
    const Case cases[] = {
        {"nothing", GAME_PATH, "", 400},
        {"a page", GAME_PATH, "<html>", 400},
        {"a cut head", GAME_PATH, poll.substr(0, 9), 400},
        {"a cut identity", GAME_PATH, poll.substr(0, 15), 400},
        {"a wrong length", GAME_PATH, poll + "more", 400},
        {"a purchase without its fields", GAME_PATH, bytes(ITEM_BUY_QUICKLY, {}), 400},
        {"more tasks than there are", GAME_PATH, bytes(MISSION_COMPLETE_ALL, {-1}), 400},
        {"a text that never ends", GAME_PATH, bytes(CHANGE_NAME, {0x7FFF4141}), 400},
        {"a huge request", GAME_PATH, std::string(1 << 20, 'A'), 413},
        {"another page", "/WebServer/Game/Other", poll, 404},
        {"a file outside", "/resources/..%2f..%2fetc/passwd", "", 404},
        {"an unknown fault", "/fault", "kind=fire", 400},
    };
    for (const Case& c : cases)
        EXPECT_EQ(post(c.path, c.body).status, c.status) << c.what;

    // From here on the requests are well formed but ask for what isn't allowed. They get a refusal
    // that the game can show instead of an error status.
    EXPECT_NE(refusalOf([] { message->sendItemBuyQuickly(1116002, -5); }), "") << "selling by a negative number";
    EXPECT_NE(refusalOf([] { message->sendItemBuyQuickly(1116002, 100'000'000); }), "");
    EXPECT_NE(refusalOf([] { message->sendMissionCompalte(102); }), "") << "a task that isn't done";
    EXPECT_EQ(refusalOf([] { message->sendOneOrder(HttpOrder(999)); }), "xtts248");

    // The purchase comes last on purpose: its reply tells how many diamonds are left, so any
    // change made by the requests before would show in the number.
    Package purchase = ask([] { message->sendItemBuyQuickly(1116002, 1); });
    EXPECT_EQ(purchase.getByte(), MONEY_DIAMOND);
    EXPECT_EQ(purchase.getInt(), 500 - 250) << "nothing of all that has changed the player";
}

TEST_F(LocalGame, SpoilsRepliesOnDemand)
{
    logIn();
    const std::string poll = bytes(MAIL_LIST, {});
    // Orders the fault first and then sends the request that it strikes. 170 has to be the number
    // of MAIL_LIST, for the fault is meant for that command alone. Further settings can follow the
    // kind, as the refusal's text does.
    const auto spoilt = [&](const std::string& fault) {
        EXPECT_EQ(post("/fault", "command=170&kind=" + fault).status, 200);
        return post(GAME_PATH, poll);
    };
    EXPECT_EQ(spoilt("cut").error, HttpError::INTERRUPTED);
    EXPECT_EQ(spoilt("empty").body, "");
    EXPECT_TRUE(spoilt("nonsense").body.starts_with("<html>"));
    EXPECT_EQ(spoilt("refuse&text=xtts001").body, bytesOf(refusal(MAIL_LIST, "xtts001")));

    post("/fault", "kind=hang&command=170");
    bool answered = false;
    // Posted without waiting, because this reply hangs. The next request has to be answered all
    // the same, and only then is it checked that this one is still open.
    Http::post({.url = server.url(GAME_PATH), .body = poll}, {screen, [&](const HttpReply&) { answered = true; }});
    EXPECT_EQ(refusalOf([] { message->sendMissionRefresh(); }), "") << "others are answered meanwhile";
    EXPECT_FALSE(answered);
}
