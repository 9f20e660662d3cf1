#include "LocalGame.h"
#include "player/GameUser.h"

#include <filesystem>
#include <fstream>

// A server that has ended knows its players when it starts again.
TEST_F(LocalGame, IsTheSameAfterTheServerHasStartedAnew)
{
    const std::string journal = stage.folder() + "journal";
    const auto play = [&](const std::function<void()>& turn) {
        LocalServer other(stage.folder(), "newcomer", journal);
        HttpConn::SetHttpGameURL(other.url(GAME_PATH));
        logIn();
        turn();
    };
    int gold = 0;
    play([&] {
        EXPECT_EQ(refusalOf([] { message->sendCreateName(0, 0, "阿禾", 2); }), "");
        Package purchase = ask([] { message->sendCrystalToGold(1); });
        purchase.getInt();
        gold = purchase.getInt();
        EXPECT_GT(gold, user->gold);
    });
    std::ofstream(journal, std::ios::app) << "the last event, cut short";
    for (int start = 0; start < 2; ++start)
        play([&] {
            EXPECT_EQ(user->nickName, "阿禾");
            EXPECT_EQ(user->gold, gold);
        });
}
