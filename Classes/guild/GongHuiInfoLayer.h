#pragma once

#include "guild/GuildRecord.h"
#include "ui/HttpDelegate.h"
#include "ui/TabBar.h"

class GuildPane;

// The player's guild: its members, and who wants to join them.
class GongHuiInfoLayer : public HttpDelegate
{
public:
    enum Tab
    {
        MEMBERS = 1,
        REQUESTS = 2
    };

    static GongHuiInfoLayer* create() { return make<GongHuiInfoLayer>(); }
    bool init() override;
    void updataUserInfo() override;

private:
    void touched(const Touch& touch);
    void choose(int tab);
    void show(Tab tab, GuildPane* newPane);
    void answered(Package& reply) override;
    void receiveGuild(Package& reply);
    void receiveRequests(Package& reply);

    TabBar tabs;
    Node* window = nullptr;
    GuildPane* pane = nullptr;
    std::optional<GuildRecord> guild; // none until the server has told
};
