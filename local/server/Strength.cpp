#include "local/server/Strength.h"

#include "engine/base/Log.h"
#include "local/server/Player.h"
#include "login/LoginReply.h"
#include "player/Formation.h"
#include "player/GameUser.h"
#include "ui/Session.h"

// The game reads the player as after a login.
void measureTeams(Player& player)
{
    constexpr size_t HEAD = 11;
    Package reply(LOGIN_GAME, bytesOf(loginReply(player)).substr(HEAD));

    Log::setQuiet(true); // what the game says about its player is in the game's own log
    Session::begin();
    while (user->tablesLoading)
        user->initBaseTable();
    readLoginReply(reply);
    user->initPetAttr();
    player.power = user->getPetTotalPower(Formation::MAIN);
    player.firstValue = user->getPetTotalFirstValue();
    player.rivals.power = user->getPetTotalPower(Formation::RIVALS);
    user = nullptr;
    Log::setQuiet(false);
}
