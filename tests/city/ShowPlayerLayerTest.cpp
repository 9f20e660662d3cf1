#include "city/ShowPlayerLayer.h"
#include "Stage.h"
#include "local/replies/Players.h"

#include <gtest/gtest.h>

namespace
{
ShowPlayerLayer* cardOf(const PlayerCard& player)
{
    Package reply(SHOW_PLAYER, bytesOf(playerCard(player)));
    for (int field = 0; field < 11; ++field) // its head
        reply.getByte();
    return ShowPlayerLayer::createShowPlayerLayer(&reply);
}
}
