#pragma once

#include "ui/HttpDelegate.h"
#include "ui/TabBar.h"

// The lists of the best players. The number is the tag of the list's tab and goes on the wire.
enum RankType : int
{
    RANK_POWER = 1,
    RANK_CAMPAIGN = 2,
    RANK_TRIALS = 3
};

struct RankRecord;

// The ranking screen: the best players, one list at a time, and beside it the first of them. A tap on somebody shows
// their card.
class RankingList : public HttpDelegate
{
public:
    static RankingList* create() { return make<RankingList>(); }
    bool init() override;

    void setShowType(int type);

private:
    void answered(Package& reply) override;
    void initUI();
    void touched(const Touch& touch);
    void viewFirst();
    void initList(const std::vector<RankRecord>& ranks, const std::string& guildOfFirst);

    SpriteSheets sheets{"rank.plist", "bag.plist"};
    TabBar tabs;
    ScrollView* list = nullptr; // a row's tag is its place, its name the player's id
    Node* field = nullptr;      // behind it, with the names of its columns
    Node* podium = nullptr;     // beside it
    int askedType = 0;          // the list that the server was asked for
};
