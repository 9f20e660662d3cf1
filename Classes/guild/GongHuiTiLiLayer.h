#pragma once

#include "guild/GuildMates.h"
#include "ui/HttpDelegate.h"

// Where the members of a guild give each other stamina.
class GongHuiTiLiLayer : public HttpDelegate
{
public:
    static GongHuiTiLiLayer* create() { return make<GongHuiTiLiLayer>(); }
    bool init() override;

private:
    void answered(Package& reply) override;
    void addRules(Node* column);
    void showCounts();

    void send(uint64_t mate);
    void claim();
    void receiveList(Package& reply);
    void noteSent(Package& reply);
    void receiveStamina(Package& reply);

    GuildMates* mates = nullptr;
    Label* sendsLabel = nullptr;
    Label* waitingLabel = nullptr;
    MenuItem* claimButton = nullptr; // null until the counts are there
    int sendsLeft = 0;
    int waiting = 0;        // stamina from the others
    uint64_t askedMate = 0; // who gets what was sent last
};
