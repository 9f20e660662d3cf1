/*
 * An empty lock text means open; otherwise the caller's reason, looked up by lang(), takes
 * precedence over that text in the tip.
 */
#include "ui/Locks.h"

#include "player/GameUser.h"
#include "ui/Texts.h"

bool canEnter(BaseLayer* screen, const char* feature, const char* reason)
{
    const std::string lock = user->getOpenLvLimit(feature);
    if (!lock.empty())
        screen->showTips(reason ? lang(reason) : lock);
    return lock.empty();
}
