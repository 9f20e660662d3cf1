#include "battle/BattleToken.h"

#include "net/BattleCipher.h"
#include "net/Configuration.h"
#include "player/GameUser.h"

bool takeBattleToken(Package& reply)
{
    const std::string token = xxtea_decrypt(reply.getUTF8(), Configuration::setupKey());
    if (!reply.complete() || token.empty() || token == UNREADABLE_BLOCK)
        return false;
    user->battleToken = token;
    return true;
}
