#pragma once

#include "ui/Pane.h"

// Where a member sends red packets to the guild, a few a day: the three kinds, each with two sizes to choose from.
class PacketSending : public Pane
{
public:
    static constexpr int PACKETS = 3; // a day

    static PacketSending* create() { return make<PacketSending>(); }
    bool init() override;
    void setSent(int count); // today

private:
    void open(int content);

    int left = PACKETS;
    Label* count = nullptr;
};
