#include "LocalGame.h"
#include "arena/ArenaState.h"
#include "battle/BattleToken.h"
#include "challenge/TrialTower.h"

#include <algorithm>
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

class LocalDays : public LocalGame
{
protected:
    void play(const std::function<void()>& turn)
    {
        const LocalServer other(stage.folder(), "veteran", journal);
        HttpConn::SetHttpGameURL(other.url(GAME_PATH));
        logIn();
        turn();
    }

    const std::string journal = stage.folder() + "journal";
};
}

TEST_F(LocalDays, GivesBackWhatIsCountedByTheDay)
{
    ArenaState arena;
    TrialTower tower;
    const auto look = [&] {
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
        look();
    });
    EXPECT_EQ(std::pair(arena.battles, arena.bought), std::pair(1, 1));
    const int topFloor = user->trialTopFloor;
    EXPECT_GT(tower.floor, 1);

    letADayPass(journal);
    play([&] {
        EXPECT_EQ(sweep(), "");
        look();
    });
    EXPECT_EQ(std::pair(arena.battles, arena.bought), std::pair(0, 0));
    EXPECT_EQ(std::pair(tower.floor, user->trialStar), std::pair(1, 0));
    EXPECT_EQ(user->trialTopFloor, topFloor);
}

// A visit to the park counts, a fight for a floor of the day before doesn't.
TEST_F(LocalDays, EndsFightsThatBeganBefore)
{
    constexpr int EASIEST_ROBOT = 4;
    const auto begin = [this](const auto& fight) {
        Package allowed = ask(fight);
        EXPECT_TRUE(takeBattleToken(allowed));
    };
    play([&] { begin([] { message->sendPetParkBattle(); }); });

    letADayPass(journal);
    play([&] {
        Package park = ask([] { message->sendPetParkInfo(); });
        park.getInt(); // visits
        const std::vector<int> today = park.getInts();
        const auto isTaken = [&](const auto& row) {
            const int pet = std::stoi(row.first);
            return std::ranges::count(today, pet) == 0 && refusalOf([pet] { message->sendPetParkResult(pet); }).empty();
        };
        EXPECT_TRUE(std::ranges::any_of(user->getBasePetDataMap(), isTaken)) << "who was offered the day before";
        begin([] { message->sendTrialToBattle(EASIEST_ROBOT); });
    });

    letADayPass(journal);
    play([&] { EXPECT_NE(refusalOf([] { message->sendTrialResult(1, 3, 0, {}); }), ""); });
}
