#include "local/server/Strength.h"

#include "app/Session.h"
#include "local/server/Player.h"
#include "login/LoginReply.h"
#include "player/GameUser.h"

// The game reads the player as after a login.
void measureTeams(Player& player)
{
    constexpr size_t HEAD = 11;
    Package reply(LOGIN_GAME, bytesOf(loginReply(player)).substr(HEAD));

    Session::begin();
    while (user->tablesLoading)
        user->initBaseTable();
    readLoginReply(reply);
    user->initPetAttr();
    player.power = user->getPetTotalPower("1");
    player.rivals.power = user->getPetTotalPower("4");
    user = nullptr;
}
