#include "player/LayerRedTips.h"

#include "player/GameUser.h"

RedTips* LayerRedTips::create(const std::string& key)
{
    fileOnce();
    return user->createRedTips(layer, key);
}

RedTips* LayerRedTips::create(const std::string& owner, int index, const std::string& key)
{
    fileOnce();
    return user->createRedTips(layer, owner, index, key);
}

void LayerRedTips::clear()
{
    if (isFiled())
        user->clearCurrLayerRedTips(layer);
}

bool LayerRedTips::isFiled() const
{
    if (!user || !pool)
        return false;
    const auto filed = user->redTipsPoolMap.find(layer);
    return filed != user->redTipsPoolMap.end() && filed->second == pool;
}

void LayerRedTips::fileOnce()
{
    if (!isFiled())
        user->redTipsPoolMap[layer] = pool = RedTipsPool::createRedTipsPool();
}
