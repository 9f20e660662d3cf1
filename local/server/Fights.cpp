/*
 * Keeps one fight per player: beginning another replaces it, and its token ties a result to it.
 */
#include "local/server/Fights.h"

#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "local/server/Commands.h"

std::string beginFight(Player& player, HttpOrder result, int subject)
{
    player.fight = {formatText("%08x%08x", Random::next(), Random::next()), result, subject};
    return player.fight.token;
}

Fight endFight(Player& player, HttpOrder result)
{
    check(player.fight.result == result);
    // A wrong order throws above and leaves the fight open; the right one clears it.
    return std::exchange(player.fight, {});
}

int proven(Package& request, const Fight& fight)
{
    return provenNumber(request.getUTF8(), fight.token);
}
