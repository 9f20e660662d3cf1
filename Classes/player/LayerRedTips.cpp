/*
 * Gathers the red dots of one screen in a pool, filed in the player's redTipsPoolMap under the
 * screen's name. Creating a dot files the pool if needed, so a player must be there by then;
 * clear() and follow() do nothing once the entry is gone or holds another pool.
 */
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
    // The name alone isn't enough, as another screen's pool may have taken the entry.
    return filed != user->redTipsPoolMap.end() && filed->second == pool;
}

void LayerRedTips::fileOnce()
{
    if (!isFiled())
        user->redTipsPoolMap[layer] = pool = RedTipsPool::createRedTipsPool();
}

void LayerRedTips::mark(Node* node, const Dot& dot)
{
    // An owner or an index other than 0 calls for the longer form.
    RedTips* tips = dot.owner.empty() && dot.index == 0 ? create(dot.key) : create(dot.owner, dot.index, dot.key);
    node->add(tips, {.at = {node->width() - dot.inset, node->height() - dot.inset}, .z = 1});
}

void LayerRedTips::follow(const std::string& oldOwner, const std::string& newOwner,
                          std::initializer_list<const char*> keys)
{
    if (!isFiled())
        return;
    for (const char* key : keys)
        user->changePetRedTips(layer, oldOwner, newOwner, key);
}
