/*
 * Builds the three replies about talents and combos, which differ in their order code and in the
 * amounts they carry.
 */
#include "local/replies/Talents.h"

namespace
{
Package replyWith(HttpOrder order, std::initializer_list<int> amounts)
{
    Package reply = acceptedReply(order);
    // The caller's order is the order sent, with no length in front: {5, 2, 900} is three ints.
    for (const int amount : amounts)
        reply.putInt(amount);
    return reply;
}
}

Package talentRaised(int talentPoints, int comboPoints, int gold)
{
    return replyWith(TALENT_LV_UP, {talentPoints, comboPoints, gold});
}

Package talentsReset(int talentPoints, int gold, int diamonds)
{
    return replyWith(TALENT_RESET, {talentPoints, gold, diamonds});
}

Package comboRaised(int comboPoints, int gold)
{
    return replyWith(COMBO_LV_UP, {comboPoints, gold});
}
