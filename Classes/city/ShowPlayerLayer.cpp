/*
 * Turns a server's reply into a popup with one player's card. The reply is read and checked before
 * anything is built.
 */
#include "city/ShowPlayerLayer.h"

#include "city/PlayerCard.h"
#include "player/GameUser.h"
#include "ui/Panel.h"
#include "ui/Texts.h"

namespace
{
constexpr Size BOX{455, 200};

std::string guildOf(const OtherPlayer& player)
{
    // A guildServer of 0 selects a fixed text in place of a guild's name.
    return player.guildServer == 0 ? lang("ghjm48") : user->getShowPlayerName(player.guild, player.guildServer);
}
}

ShowPlayerLayer* ShowPlayerLayer::createShowPlayerLayer(Package* reply)
{
    const OtherPlayer player = readPlayer(*reply);
    if (!reply->complete())
        return nullptr;
    ShowPlayerLayer* card = create();
    addPanel(card, {.size = BOX})
        ->add(createPlayerCard(player, lang("phbjm017") + guildOf(player)), {.at = BOX.center()});
    return card;
}
