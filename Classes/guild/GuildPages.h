#pragma once

#include "guild/GuildRecord.h"
#include "ui/Pane.h"

// All guilds of the server, page by page. The player asks to join one.
class GuildPages : public Pane
{
public:
    enum Tag
    {
        JOIN = 7, // on a row
        PAGE_BACK = 12,
        PAGE_ON = 13
    };
    static constexpr int PAGE = 10; // guilds

    static GuildPages* create() { return make<GuildPages>(); }
    bool init() override;
    bool touched(const Touch& touch) override;
    void answered(Package& reply) override;

private:
    struct Guild : GuildHead
    {
        int members = 0, memberLimit = 0;
        bool isAsked = false; // the player waits for its answer
    };
    static Guild readGuild(Package& reply);
    static Node* createRow(const Guild& guild);
    static Node* createState(const Guild& guild);
    void receivePage(Package& reply);
    void receiveAnswer(Package& reply);
    void showPage();

    void pageBack();
    void pageOn();
    void join(int index);

    std::vector<Guild> guilds; // that the server has told
    int page = 0;              // that is shown, from 1 on
    bool knowsAll = false;
    int askedGuild = 0; // its place in the list
    ScrollView* list = nullptr;
    Label* pageNumber = nullptr;
    Node* pageKeys = nullptr;
    Label* nothing = nullptr;
};
