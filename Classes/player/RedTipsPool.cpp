/*
 * Files a dot under its key; null is ignored, and a later dot replaces an earlier one.
 */
#include "player/RedTipsPool.h"

void RedTipsPool::insertToMap(const std::string& key, RedTips* tips)
{
    if (tips)
        tipsMap[key] = tips;
}
