/*
 * Carries rewards from a server reply to the player: the readers flatten it into ids and counts,
 * giveRewards books them, and receiveRewards also refreshes the screen and opens the popup.
 */
#include "items/Rewards.h"

#include "items/ItemGetEffect.h"
#include "net/Package.h"
#include "player/Amounts.h"
#include "player/GameUser.h"

ValueVector readRewards(Package& reply)
{
    ValueVector rewards;
    // Two separate statements, so that the id is certain to be read before its count.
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
    for (const auto& [id, count] : amountsIn(rewards))
    {
        // Opened packs leave it to addItemToBag to sort out each id; otherwise currencies and
        // items are told apart here.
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
    // Booked before the screen is refreshed, so that it shows the new amounts. An empty list still
    // refreshes, but opens no popup.
    giveRewards(rewards, packs);
    screen->updataUserInfo();
    if (!rewards.empty())
        ItemGetEffect::Create(screen, rewards);
}

void receiveRewards(BaseLayer* screen, Package& reply, const std::function<void()>& note, Packs packs)
{
    // The whole list is read before complete() is asked, and note waits for that answer too, so a
    // reply cut short leaves no mark on the screen.
    const ValueVector rewards = readRewards(reply);
    if (!reply.complete())
        return;
    if (note)
        note();
    receiveRewards(screen, rewards, packs);
}
