#include "items/Rewards.h"

#include "items/ItemGetEffect.h"
#include "net/Package.h"
#include "player/GameUser.h"

ValueVector readRewards(Package& reply)
{
    ValueVector rewards;
    reply.getList([&] {
        rewards.push_back(reply.getInt());
        rewards.push_back(reply.getInt());
    });
    return rewards;
}

void giveRewards(const ValueVector& rewards)
{
    for (int i = 0; i + 1 < rewards.size(); i += 2)
        user->addItemToBag(rewards[i].asInt(), rewards[i + 1].asInt());
}

void receiveRewards(BaseLayer* screen, const ValueVector& rewards)
{
    giveRewards(rewards);
    screen->updataUserInfo();
    user->updatePetTipsForItem();
    user->updateAllPetRedTips();
    screen->setEnableAllButtons(true);
    if (!rewards.empty())
        ItemGetEffect::Create(screen, rewards);
}
