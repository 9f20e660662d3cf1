#include "items/Rewards.h"

#include "items/ItemGetEffect.h"
#include "net/HttpDelegate.h"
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

ValueVector readRewardGroups(Package& reply)
{
    ValueVector rewards;
    reply.getList([&] {
        for (const Value& value : readRewards(reply))
            rewards.push_back(value);
    });
    return rewards;
}

void giveRewards(const ValueVector& rewards, Packs packs)
{
    for (int i = 0; i + 1 < rewards.size(); i += 2)
    {
        const int id = rewards[i].asInt(), count = rewards[i + 1].asInt();
        if (packs == Packs::OPENED)
            user->addItemToBag(id, count);
        else if (user->isMoneyTypeByID(id))
            user->addMoneyValueByType(MoneyType(id), count);
        else
            user->setItemNumberChange(id, count);
    }
}

void receiveRewards(BaseLayer* screen, const ValueVector& rewards, Packs packs)
{
    giveRewards(rewards, packs);
    screen->updataUserInfo();
    user->updatePetTipsForItem();
    screen->setEnableAllButtons(true);
    if (!rewards.empty())
        ItemGetEffect::Create(screen, rewards);
}

void receiveRewards(HttpDelegate* screen, Package& reply, const std::function<void()>& note, Packs packs)
{
    const ValueVector rewards = readRewards(reply);
    if (!reply.complete())
        return screen->requestFailed(reply.command);
    if (note)
        note();
    receiveRewards(screen, rewards, packs);
}
