/*
 * Builds the replies about names, gift codes and player cards. The card is the long one: single
 * fields first, then a list of pets.
 */
#include "local/replies/Players.h"

Package randomNames(const std::vector<std::string>& names)
{
    Package reply = acceptedReply(RANDOM_NAME);
    putList(reply, names, [&](const std::string& name) { reply.putUTF8(name); });
    return reply;
}

Package renamed(int diamonds)
{
    return numberReply(CHANGE_NAME, diamonds);
}

Package giftCodeRewards(const Rewards& rewards)
{
    return rewardReply(GIFT_CODE, rewards);
}

Package playerCard(const PlayerCard& card)
{
    Package reply = acceptedReply(SHOW_PLAYER);
    reply.putInt(card.server);
    reply.putUTF8(card.name);
    for (const int value : {card.head, card.level, card.vip, card.power, card.firstValue, card.guildServer})
        reply.putInt(value);
    // Written even when guildServer is 0, so that the pet list follows at the same point for a
    // player without a guild.
    reply.putUTF8(card.guild);
    putList(reply, card.pets, [&](const CardPet& pet) {
        reply.putInt(pet.id);
        reply.putByte(pet.position);
        reply.putInt(pet.level);
        reply.putByte(pet.star);
        reply.putByte(pet.quality);
    });
    return reply;
}
