/*
 * Plays the league against the local server, which decides whether a victory counts and how many
 * tickets a day may be bought. win() asks for a battle, takes its token and reports the opponent
 * as beaten; it returns the refusal, or an empty text if the result was accepted. The opponents
 * have to be fetched before that, since the server accepts those it has offered.
 */
#include "LocalGame.h"
#include "arena/LeagueRecords.h"
#include "arena/LeagueTickets.h"
#include "battle/BattleToken.h"

namespace
{
class LocalLeague : public LocalGame
{
protected:
    LocalLeague() : LocalGame("veteran") {}
    void SetUp() override
    {
        LocalGame::SetUp();
        logIn();
    }
    LeagueInfo enter()
    {
        Package reply = ask([] { message->sendLeagueInfo(); });
        return readLeagueInfo(reply).value();
    }
    std::string win(const std::string& opponent)
    {
        Package allowed = ask([] { message->sendLeagueBattle(); });
        EXPECT_TRUE(takeBattleToken(allowed));
        return refusalOf([&] { message->sendLeagueBattleResult(opponent); });
    }
};
}

TEST_F(LocalLeague, AVictoryOverOneOfTheOfferedBringsPoints)
{
    const LeagueInfo before = enter();
    // Ranks start at 1 and the list at 0, so the player stands at rank - 1.
    EXPECT_EQ(before.ranking[size_t(before.rank) - 1].player.id, user->playerID);
    Package offer = ask([] { message->sendLeagueFlush(); });
    const std::vector<LeagueOpponent> opponents = readLeagueOpponents(offer);
    EXPECT_NE(win("20008"), "") << "who was not offered";
    EXPECT_EQ(win(opponents.front().record["playerID"].asString()), "");

    const LeagueInfo after = enter();
    EXPECT_GT(after.score, before.score);
    EXPECT_LT(after.rank, before.rank);
    EXPECT_NE(refusalOf([] { message->sendLeagueBattle(); }), "") << "both tickets are used";
}

TEST_F(LocalLeague, TicketsAreCountedByDay)
{
    const LeagueTickets tickets;
    const auto buy = [&](int count) { return refusalOf([&] { message->sendItemBuyQuickly(tickets.item, count); }); };
    // Too large an order is refused as a whole and uses up nothing: afterwards all but one can
    // still be bought, then the last, and then no more.
    EXPECT_NE(buy(tickets.dailyLimit + 1), "");
    EXPECT_EQ(buy(tickets.dailyLimit - 1), "");
    EXPECT_EQ(enter().ticketsBought, tickets.dailyLimit - 1);
    EXPECT_EQ(buy(1), "");
    EXPECT_NE(buy(1), "");
}
