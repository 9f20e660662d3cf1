/*
 * Decrypts the reply's last string with the setup key and stores it as the player's battle token
 * if the reply is complete and the text readable.
 */
#include "battle/BattleToken.h"

#include "net/BattleCipher.h"
#include "net/Configuration.h"
#include "player/GameUser.h"

bool takeBattleToken(Package& reply)
{
    const std::string token = xxtea_decrypt(reply.getUTF8(), Configuration::setupKey());
    if (!reply.complete() || token.empty() || token == UNREADABLE_BLOCK)
    {
        logLine("%d allows no battle: it is cut short, or setup_key is wrong", reply.command);
        return false;
    }
    user->battleToken = token;
    return true;
}
