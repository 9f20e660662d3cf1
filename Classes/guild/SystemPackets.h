#pragma once

#include "guild/RedPackets.h"
#include "ui/Pane.h"

#include <map>

// The three red packets that the game puts up for the guild. Each member takes one share of each, and then sees who got
// how much.
class SystemPackets : public Pane
{
public:
    static SystemPackets* create() { return make<SystemPackets>(); }

    bool areThere() const { return !packets.empty(); }
    void answered(Package& reply) override;

private:
    struct Packet
    {
        int value = 0;
        int left = 0, shares = 0;
        int server = 0;
        std::string name; // of a player, if any
        bool isTaken = false;
    };
    void readAll(Package& reply);
    void readShare(Package& reply);
    Packet packetWith(PacketContent content) const; // an empty one where the server named none
    void show();
    Node* createPicture(PacketContent content) const;
    void take(PacketContent content);

    std::map<int, Packet> packets; // by content
    PacketContent asked = GOLD_PACKET;
};
