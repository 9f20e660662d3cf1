#include "LocalGame.h"
#include "arena/ArenaState.h"
#include "battle/BattleToken.h"
#include "challenge/TrialTower.h"

#include <fstream>

namespace
{
constexpr int NEXT_RANK = 2328;      // that the arena offers first
constexpr int ELITE_LEVEL = 1910101; // three times a day

// Whatever the server remembers has happened a day earlier.
void letADayPass(const std::string& journal)
{
    constexpr int64_t DAY = 24 * 3600 * 1000;
    struct Head
    {
        int64_t time;
        uint32_t luck, size;
    } head;
    std::fstream file(journal, std::ios::binary | std::ios::in | std::ios::out);
    for (std::streamoff at = 0; file.seekg(at).read(reinterpret_cast<char*>(&head), sizeof head);)
    {
        head.time -= DAY;
        file.seekp(at).write(reinterpret_cast<const char*>(&head), sizeof head);
        at += std::streamoff(sizeof head + head.size);
    }
}
}

TEST_F(LocalGame, ANewDayGivesBackWhatIsCountedByTheDay)
{
    const std::string journal = stage.folder() + "journal";
    ArenaState arena;
    TrialTower tower;
    const auto play = [&](const std::function<void()>& turn) {
        const LocalServer other(stage.folder(), "veteran", journal);
        HttpConn::SetHttpGameURL(other.url(GAME_PATH));
        logIn();
        turn();
        Package arenaReply = ask([] { message->sendPvpInfo(); }), towerReply = ask([] { message->sendTrialInfo(0); });
        EXPECT_TRUE(arena.readInfo(arenaReply) && tower.readState(towerReply));
    };
    const auto sweep = [this] { return refusalOf([] { message->sendBattleQuickly(ELITE_LEVEL, 3); }); };
    play([&] {
        EXPECT_EQ(refusalOf([] { message->sendPvpBattle(NEXT_RANK); }), "");
        EXPECT_EQ(refusalOf([] { message->sendPvpBuyBattle(); }), "");
        EXPECT_EQ(refusalOf([] { message->sendTrialAuto(); }), "");
        EXPECT_EQ(sweep(), "");
        EXPECT_NE(sweep(), "");
    });
    EXPECT_EQ(std::pair(arena.battles, arena.bought), std::pair(1, 1));
    const int topFloor = user->trialTopFloor;
    EXPECT_GT(tower.floor, 1);

    letADayPass(journal);
    play([&] { EXPECT_EQ(sweep(), ""); });
    EXPECT_EQ(std::pair(arena.battles, arena.bought), std::pair(0, 0));
    EXPECT_EQ(std::pair(tower.floor, user->trialStar), std::pair(1, 0));
    EXPECT_EQ(user->trialTopFloor, topFloor);
}
