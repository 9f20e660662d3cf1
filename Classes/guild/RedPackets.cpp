/*
 * Ties the kinds of red packets to their money, their texts and the types in the table, and shows
 * how a packet was shared out. Both packet panes hand their detail replies to showPacketShares(),
 * which reads them and opens a small dialog.
 */
#include "guild/RedPackets.h"

#include "net/JSONTools.h"
#include "player/GameUser.h"
#include "ui/Line.h"
#include "ui/RulesDialog.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr int TYPES_OF_EACH = 2;

// In the order of PacketContent, as it is indexed by content - GOLD_PACKET.
constexpr struct
{
    MoneyType money;
    const char* share; // a language key
} CONTENTS[] = {{MONEY_GOLD, "ghjm100"}, {MONEY_DIAMOND, "ghjm101"}, {MONEY_REFINE, "ghjm139"}};

struct Share
{
    std::string player;
    int amount = 0;
};

const TextStyle SHARE{.outline = {BLACK, 1}};
const TextStyle LUCKIEST{.color = {255, 0, 0}, .outline = {BLACK, 1}};
constexpr float BEFORE_LUCKIEST = 30;
}

PacketContent contentOf(int type)
{
    constexpr int TYPES = TYPES_OF_EACH * int(std::size(PACKET_CONTENTS));
    // Two types make one kind: 3 and 4 give (3 + 1) / 2 = 2 and (4 + 1) / 2 = 2. Clamping turns 9
    // into 6, so the result is always a valid kind.
    return PacketContent((std::clamp(type, 1, TYPES) + 1) / TYPES_OF_EACH);
}

MoneyType moneyIn(PacketContent content)
{
    return CONTENTS[content - GOLD_PACKET].money;
}

ValueMap packetTypes()
{
    return JSONTools::getInstance()->readJsonFromFile("GuildRedPacket.json");
}

void showPacketShares(BaseLayer* screen, PacketContent content, Package& reply)
{
    std::vector<Share> shares;
    reply.getList([&] {
        const int server = reply.getInt();
        const std::string name = reply.getUTF8();
        shares.push_back({user->getShowPlayerName(name, server), reply.getInt()});
    });
    if (!reply.complete())
        return;

    std::vector<Node*> lines;
    for (const auto& [player, amount] : shares)
        lines.push_back(Label::create(formatText(lang(CONTENTS[content - GOLD_PACKET].share), player, amount), SHARE));
    // Of equal amounts the first one wins. An empty list gives end(), which is checked before use.
    const auto best = std::ranges::max_element(shares, {}, &Share::amount);
    if (best != shares.end() && best->amount > 0)
    {
        // Lines and shares have the same order, so the winner's index finds its label, which is
        // replaced by a line that holds it and the remark.
        Node*& line = lines[best - shares.begin()];
        line = createLine({{line}, {Label::create(lang("ghjm102"), LUCKIEST), BEFORE_LUCKIEST}});
    }
    screen->openPopup(RulesDialog::createSmall(lines, {500, 300}, "ui_biaotizi_jinrizshbph.png"));
}
