/*
 * Holds the dots of one screen by key, so that they can be updated without searching the scene.
 */
#pragma once

#include "player/RedTips.h"

#include <map>

// The red dots of one screen.
class RedTipsPool : public Sprite
{
public:
    using Tips = std::map<std::string, Ref<RedTips>>;

    static RedTipsPool* createRedTipsPool() { return make<RedTipsPool>(); }
    void insertToMap(const std::string& key, RedTips* tips);
    const Tips& getTipsMap() const { return tipsMap; }

private:
    Tips tipsMap;
};
