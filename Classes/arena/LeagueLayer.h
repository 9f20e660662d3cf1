#pragma once

#include "arena/LeagueRecords.h"
#include "arena/LeagueTickets.h"
#include "ui/HttpDelegate.h"

// The league: who is ahead in this season, and the way to challenges, rewards and tickets.
class LeagueLayer : public HttpDelegate
{
public:
    static constexpr int TAG = 45; // by which guided steps find it

    static BaseLayer* createLeague(Package& reply); // to the question for the league; null: it is cut short
    explicit LeagueLayer(LeagueInfo info) : info(std::move(info)) {}
    bool init() override;

    void updataUserInfo() override;

private:
    void answered(Package& reply) override;
    void addRanking();
    void addOwnPlace();
    void addButtons();
    void showTickets();

    void touched(const Touch& touch);
    void challenge();
    void buyTickets();

    SpriteSheets sheets{"leagueUI.plist", "kfkh.plist"};
    LeagueInfo info;
    const LeagueTickets tickets;
    int asked = 0; // tickets, of the server
    Node* panel = nullptr;
    ScrollView* list = nullptr; // a row's tag is its place in the ranking, from 0
    Label* ticketCount = nullptr;
};
