#pragma once

#include "arena/LeagueRecords.h"
#include "arena/LeagueTickets.h"
#include "ui/HttpDelegate.h"

// Whom the player may challenge in the league: some others each time they ask.
class LeagueSelectLayer : public HttpDelegate
{
public:
    static LeagueSelectLayer* create(const LeagueTickets& tickets, int price)
    {
        return make<LeagueSelectLayer>(tickets, price);
    }
    LeagueSelectLayer(const LeagueTickets& tickets, int price) : tickets(tickets), price(price) {}
    bool init() override;

private:
    void answered(Package& reply) override;
    void refresh();
    void showOpponents();
    Node* createRow(const LeagueOpponent& opponent) const;
    void touched(const Touch& touch);
    void challenge(const LeagueOpponent& opponent);
    void startBattle(Package& reply);

    const LeagueTickets tickets;
    const int price; // of a challenge
    std::vector<LeagueOpponent> opponents;
    ValueMap chosen;
    ScrollView* list = nullptr; // a row's tag is its place among the opponents
};
