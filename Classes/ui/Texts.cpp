/*
 * Asks `user` for the text and returns the key itself while there is none.
 */
#include "ui/Texts.h"

#include "player/GameUser.h"

std::string lang(const std::string& key)
{
    return user ? user->getLanguageByKey(key) : key;
}
