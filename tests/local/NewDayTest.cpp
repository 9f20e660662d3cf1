/*
 * Lets a player come back to the local server after days have passed, and checks what begins anew,
 * what is paid by letter and what stays. Each play starts a server on the same folder and journal
 * with the current date, logs in and runs one turn; the server ends with it, so what the next one
 * knows has to come through the journal. Tests therefore alternate play with letDaysPass, and keep
 * in variables outside the turns what they compare later.
 */
#include "LocalGame.h"
#include "TestFiles.h"
#include "arena/ArenaState.h"
#include "arena/LeagueRecords.h"
#include "battle/BattleToken.h"
#include "challenge/TrialTower.h"
#include "city/MailRecord.h"
#include "guild/GuildTech.h"
#include "guild/RaidProgress.h"
#include "guild/TrainingSlots.h"
#include "items/Rewards.h"
#include "player/Amounts.h"

#include <algorithm>

namespace
{
constexpr int NEXT_RANK = 2328;      // that the arena offers first
constexpr int ELITE_LEVEL = 1910101; // three times a day

class LocalDays : public LocalGame
{
protected:
    // The server is a local variable and lives just as long as the turn. It gets the date when it
    // is made, so the date has to be changed between two plays, not within one.
    void play(const std::function<void()>& turn)
    {
        const LocalServer other(stage.folder(), "veteran", {.journal = journal, .date = date});
        HttpConn::SetHttpGameURL(other.url(GAME_PATH));
        logIn();
        turn();
    }

    // Milliseconds outgrow an int after 24 days: 25 * 24 * 3600 * 1000 is 2,160,000,000. The
    // 64-bit factor stands early enough to widen the rest of the product. Negative days set the
    // clock back.
    void letDaysPass(int days = 1) { date += days * int64_t(24) * 3600 * 1000; }

    const std::string journal = stage.folder() + "journal";
    int64_t date = Stage::DATE;
};
}

TEST_F(LocalDays, GivesBackWhatIsCountedByTheDay)
{
    ArenaState arena;
    TrialTower tower;
    // Reads into the variables of the test, so that they can still be checked when the server is
    // gone. The two requests go out one after the other, since declarators are evaluated from left
    // to right.
    const auto look = [&] {
        Package arenaReply = ask([] { message->sendPvpInfo(); }), towerReply = ask([] { message->sendTrialInfo(0); });
        EXPECT_TRUE(arena.readInfo(arenaReply) && tower.readState(towerReply));
    };
    // Asks for three battles at once, which is all that this level allows in a day. So the first
    // sweep of a day passes and the second is refused.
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
    // The highest floor is a record and has to outlast the night, while the current floor goes
    // back to 1 and the stars to 0.
    const int topFloor = user->trialTopFloor;
    EXPECT_GT(tower.floor, 1);

    letDaysPass();
    play([&] {
        // Looked up before the next sweep: the login itself has to bring the count of the new day,
        // not the three battles of yesterday.
        EXPECT_EQ(user->getUserLevelMap()[std::to_string(ELITE_LEVEL)]["levelBattleCount"].asInt(), 0);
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
    // This fight begins on the first day and is reported on the second, to a server that has been
    // started in between.
    play([&] { begin([] { message->sendPetParkBattle(); }); });

    letDaysPass();
    play([&] {
        Package park = ask([] { message->sendPetParkInfo(); });
        park.getInt(); // visits
        const std::vector<int> today = park.getInts();
        // Yesterday's offer was never asked for, so the test tries pets that aren't offered today
        // until one result is accepted. any_of stops there, so no second pet is taken.
        const auto isTaken = [&](const auto& row) {
            const int pet = std::stoi(row.first);
            return std::ranges::count(today, pet) == 0 && refusalOf([pet] { message->sendPetParkResult(pet); }).empty();
        };
        EXPECT_TRUE(std::ranges::any_of(user->getBasePetDataMap(), isTaken)) << "who was offered the day before";
        begin([] { message->sendTrialToBattle(EASIEST_ROBOT); });
    });

    letDaysPass();
    play([&] { EXPECT_NE(refusalOf([] { message->sendTrialResult(1, 3, 0, {}); }), ""); });
}

// The server is three or four days old when a player first comes.
TEST_F(LocalDays, PostersCelebrateAServerForAWeek)
{
    // The list is emptied after each look, so that posters from an earlier login can't pass for
    // those of a later one.
    const auto arePostersUp = [this] {
        bool areUp = false;
        play([&] { areUp = !std::exchange(user->adList, {}).empty(); });
        return areUp;
    };
    EXPECT_TRUE(arePostersUp());
    // If the server is 3 or 4 days old at first, it is 6 or 7 now and 8 or 9 at the last look. So
    // the week ends between the two, whichever age it began with.
    letDaysPass(3);
    EXPECT_TRUE(arePostersUp());
    letDaysPass(2);
    EXPECT_FALSE(arePostersUp());
}

// Also of events that ended while the player was away.
TEST_F(LocalDays, PlacesArePaidByLetterOnce)
{
    play([&] {
        ask([] { message->sendPvpBattle(NEXT_RANK); });
        ask([] { message->sendLeagueInfo(); });
        ask([] { message->sendTimeVestBuy(1); });
    });

    letDaysPass(20);
    // The second login has to find the same letters in the same numbers, although the rewards were
    // taken in the first. A letter written again at each login would show here.
    for (int login = 0; login < 2; ++login)
        play([&] {
            Package mail = ask([] { message->sendMailList(); });
            std::map<std::string, int> letters;
            std::set<std::string> dates;
            for (const MailRecord& letter : readMail(mail))
            {
                // The letter for the season comes from the same sender as the daily ones of the
                // league, so it is counted by its title instead.
                ++letters[letter.title == "赛季奖励" ? letter.title : letter.sender];
                if (letter.sender == "竞技场")
                    dates.insert(letter.time);
            }
            // Seven different times, together with seven letters, show that no day was paid twice,
            // which the number of letters alone wouldn't tell.
            EXPECT_EQ(dates.size(), 7);
            EXPECT_EQ(letters["竞技场"], 7);
            EXPECT_LE(letters["联赛"], 7) << "none after the season's end";
            for (const char* event : {"战力王", "冲关王", "限时召唤", "赛季奖励"})
                EXPECT_EQ(letters[event], 1) << event;

            Package taken = ask([] { message->sendMailGetAll(); });
            // insert reports false for an id that is already in the set, so rewards of the same
            // kind from several letters have to be added up to one amount.
            std::set<int> told;
            for (const auto& [id, count] : amountsIn(readRewardGroups(taken)))
                EXPECT_TRUE(told.insert(id).second) << id << " stands there twice";
        });
}

TEST_F(LocalDays, AClockThatIsSetBackTakesNothing)
{
    constexpr int GUILD = 102, CAT = 1000008;
    const auto fight = [this] { return refusalOf([] { message->sendPvpBattle(NEXT_RANK); }); };
    int stamina = 0;
    play([&] {
        stamina = user->stamina;
        ask([] { message->sendGHJoin(GUILD); });
        EXPECT_EQ(refusalOf([] { message->sendGHGJPet(0, CAT); }), "");
        EXPECT_EQ(fight(), "");
    });

    // The server now sees a time before the player's last visit. Whatever grows with time, such as
    // stamina or a pet's training, must not shrink by the negative span.
    letDaysPass(-1);
    play([&] {
        EXPECT_GE(user->stamina, stamina);
        EXPECT_EQ(fight(), "") << "its pause is over";
        Package pool = ask([] { message->sendGHGJInfo(); });
        pool.getInt(); // whom the player has helped
        EXPECT_GE(TrainingSlots::read(pool)[0].exp, 0);
    });
}

// Its last day's letter, too.
TEST_F(LocalDays, ALeagueSeasonIsPaidToItsEnd)
{
    constexpr int DAY = 24 * 3600;
    const auto enter = [] { message->sendLeagueInfo(); };
    logIn();
    // The first field holds the seconds that are left, and the division drops the begun day: with
    // 5 days and 3 hours, 442,800 / 86,400 gives 5, which leads to the day on which the season
    // ends.
    letDaysPass(ask(enter).getInt() / DAY); // to the season's last
    play([&] { ask(enter); });
    letDaysPass();
    play([this] {
        Package mail = ask([] { message->sendMailList(); });
        std::vector<std::string> titles;
        for (const MailRecord& letter : readMail(mail))
            if (letter.sender == "联赛")
                titles.push_back(letter.title);
        // The whole list is compared, so the order of the two letters counts and a third one would
        // fail the test.
        EXPECT_EQ(titles, std::vector<std::string>({"赛季奖励", "每日联赛奖励"}));
    });
}

// Later servers may offer others.
TEST_F(LocalDays, AVictoryInTheLeagueStays)
{
    const auto score = [this] {
        Package reply = ask([] { message->sendLeagueInfo(); });
        return readLeagueInfo(reply).value().score;
    };
    std::string beaten;
    int won = 0;
    play([&] {
        Package offer = ask([] { message->sendLeagueFlush(); });
        beaten = readLeagueOpponents(offer)[0].record["playerID"].asString();
        Package allowed = ask([] { message->sendLeagueBattle(); });
        EXPECT_TRUE(takeBattleToken(allowed));
        EXPECT_EQ(refusalOf([&] { message->sendLeagueBattleResult(beaten); }), "");
        won = score();
    });

    std::string events = Files::readRaw(journal);
    // Gives the beaten opponent another number in the journal, as if a later server no longer
    // offered that player. The search begins at the quotation mark, and + 1 steps over it, so only
    // the digits are exchanged: "123": { becomes "20000": {. It needs the journal to hold the id
    // in just this form.
    events.replace(events.find('"' + beaten + "\": {") + 1, beaten.size(), "20000");
    putFile(journal, events);
    play([&] { EXPECT_EQ(score(), won); });
}

TEST_F(LocalDays, BattlesThatEndBeginAnewEachWeek)
{
    constexpr int LIVELY_GUILD = 101;
    const auto takeRaidReward = [this] { return refusalOf([] { message->sendGHRaidReward(1); }); };
    const auto stagesWon = [this] { return ask([] { message->sendInfiniteInfo(); }).getInt(); };
    play([&] {
        ask([] { message->sendGHJoin(LIVELY_GUILD); });
        ask([] { message->sendGHInto(); });
        EXPECT_EQ(takeRaidReward(), "");
        Package allowed = ask([] { message->sendInfiniteBattle(); });
        // These two fields stand before the token in this reply and have to be read first, for
        // each read goes on where the last one ended.
        allowed.getByte(), allowed.getInt();
        EXPECT_TRUE(takeBattleToken(allowed));
        ask([] { message->sendInfiniteBattleResult(); });
        EXPECT_EQ(stagesWon(), 1);
    });

    // Seven days lead into the next week from whatever weekday the test's date falls on.
    letDaysPass(7);
    play([&] {
        EXPECT_EQ(stagesWon(), 0);
        EXPECT_EQ(takeRaidReward(), "xtts236") << "its boss stands again";
    });
}

TEST_F(LocalDays, AGuildDoesNotWaitForItsPlayer)
{
    constexpr int LIVELY_GUILD = 101;
    GuildTech before, after;
    const auto look = [&](GuildTech& tech) {
        ask([] { message->sendGHInto(); });
        Package reply = ask([] { message->sendGHTechInfo(); });
        EXPECT_TRUE(tech.read(reply));
    };
    play([&] {
        ask([] { message->sendGHJoin(LIVELY_GUILD); });
        look(before);
    });

    letDaysPass();
    play([&] {
        look(after);
        Package reply = ask([] { message->sendGHRaidInfo(); });
        const std::optional<RaidProgress> raid = readRaid(reply);
        // An ASSERT in a lambda leaves only the lambda, so the donations below are checked even if
        // the raid can't be read.
        ASSERT_TRUE(raid);
        // The member pointer serves as the condition, and a number of battles other than 0 counts
        // as true. The player hasn't fought in this test, so such battles are those of other
        // members.
        EXPECT_TRUE(std::ranges::any_of(raid->fighters, &RaidProgress::Fighter::battles));
    });
    int donated = 0;
    // Summed over all subjects, because it doesn't matter to which of them the members gave. The
    // player donates nothing between the two looks.
    for (int subject = 0; subject < GuildTech::SUBJECTS; ++subject)
        donated += after.subjects[subject].exp - before.subjects[subject].exp;
    EXPECT_GE(donated, 12 * GuildTech::DONATIONS * 10) << "of each member as much as they may";
}
