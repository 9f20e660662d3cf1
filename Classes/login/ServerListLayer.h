#pragma once

#include "login/ServerList.h"
#include "ui/BaseLayer.h"

// All servers, in zones of ten, for a player who wants another one than the login screen offers. A tap on a server
// chooses it and leads back.
class ServerListLayer : public BaseLayer
{
public:
    using Chosen = Callback<void(const ValueMap& server)>;

    static ServerListLayer* create(const ServerList& list, Chosen chosen);
    ServerListLayer(ServerList list, Chosen chosen) : list(std::move(list)), chosen(std::move(chosen)) {}
    bool init() override;

private:
    void initUI();
    void addLastServer(Node* panel);
    void initZoneList();
    void initServerList();
    Node* createZoneCell(int zone) const;
    Node* createServerCell(const ValueMap& server) const;
    ValueMap serversOf(int zone) const;

    void tap(const Touch& touch);
    void showZone(int zone);
    void choose(const ValueMap& server);

    const ServerList list;
    const Chosen chosen;
    int currZone = 0; // the recommended servers
    Node* lastServerLine = nullptr;
    ScrollView* zoneList = nullptr;
    ScrollView* serverList = nullptr;
};
