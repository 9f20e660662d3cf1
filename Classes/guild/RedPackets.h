#pragma once

#include "engine/base/Value.h"
#include "net/Package.h"
#include "player/MoneyType.h"

#include <string>

class BaseLayer;

// What red packets hold. The numbers are those of the packets that come from the game; members send two types of each.
enum PacketContent : int
{
    GOLD_PACKET = 1,
    DIAMOND_PACKET = 2,
    REFINE_PACKET = 3
};
constexpr PacketContent PACKET_CONTENTS[] = {GOLD_PACKET, DIAMOND_PACKET, REFINE_PACKET};
PacketContent contentOf(int type);
MoneyType moneyIn(PacketContent content);

ValueMap packetTypes(); // that members can send: the rows of their table

// Shows who got how much out of a packet, as a reply tells it.
void showPacketShares(BaseLayer* screen, PacketContent content, Package& reply);
