#pragma once

#include "guild/RedPackets.h"
#include "ui/HttpDelegate.h"

class TitledPanel;

// Offers the two sizes of a red packet that a member can send.
class PacketDialog : public HttpDelegate
{
public:
    // How many more may be sent today, and who hears of each that was.
    static PacketDialog* create(PacketContent content, int left, Callback<void()> sent);
    PacketDialog(PacketContent content, int left, Callback<void()> sent)
        : content(content), left(left), sent(std::move(sent))
    {
    }
    bool init() override;

private:
    void answered(Package& reply) override;
    void addType(TitledPanel* panel, int place);
    void send(int type);

    const PacketContent content;
    int left;
    const Callback<void()> sent;
    const ValueMap types = packetTypes();
    int askedType = 0;
};
