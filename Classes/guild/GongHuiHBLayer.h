#pragma once

#include "ui/HttpDelegate.h"
#include "ui/TabBar.h"

class PacketGrabbing;
class PacketSending;
class SystemPackets;

// Red packets: money that the members of a guild share out. Some come from the game, others from members. A tab for
// each, and one to send them.
class GongHuiHBLayer : public HttpDelegate
{
public:
    static GongHuiHBLayer* create() { return make<GongHuiHBLayer>(); }
    bool init() override;

private:
    enum Tab
    {
        FROM_GAME = 11,
        SEND = 12,
        GRAB = 13
    };
    void touched(const Touch& touch);
    void choose(int tab);
    void show(int tab);
    void answered(Package& reply) override;
    void readPackets(Package& reply);

    SpriteSheets sheets{"gonghuiUI.plist", "hongbaoUI.plist", "hongbaoEff.plist"};
    TabBar tabs;
    Label* hint = nullptr;
    SystemPackets* fromGame = nullptr;
    PacketSending* sending = nullptr;
    PacketGrabbing* grabbing = nullptr;
};
