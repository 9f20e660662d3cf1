#pragma once

#include "guild/RedPackets.h"
#include "ui/Pane.h"

#include <array>

// The red packets that members have sent. Whoever is quick gets a share, a few times a day; of those that are gone one
// sees who got how much.
class PacketGrabbing : public Pane
{
public:
    static PacketGrabbing* create() { return make<PacketGrabbing>(); }
    bool init() override;

    bool touched(const Touch& touch) override;
    void answered(Package& reply) override;

private:
    struct Packet
    {
        int id = 0;
        int type = 0;
        int server = 0;
        std::string sender;
        int left = 0; // shares
        bool isTaken = false;

        bool canBeTaken() const { return !isTaken && left > 0; }
    };
    void readAll(Package& reply);
    void readShare(Package& reply);
    void showTotals();
    void showList();
    Node* createRow(const Packet& packet) const;
    std::string sharesOf(const Packet& packet) const;

    const ValueMap types = packetTypes();
    std::vector<Packet> packets; // a row's tag is its packet's place here
    int asked = 0;
    int most = 0; // that the player can take a day
    int left = 0;
    std::array<int, std::size(PACKET_CONTENTS)> taken{}; // today, of each content

    ScrollView* list = nullptr;
    Label* leftLabel = nullptr;
    Node* totals = nullptr;
};
