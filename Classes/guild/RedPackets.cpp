#include "guild/RedPackets.h"

#include "net/JSONTools.h"
#include "player/GameUser.h"
#include "ui/RulesDialog.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr int TYPES_OF_EACH = 2;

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

std::string luckiest()
{
    return formatText("   #FF5040%s#", lang("ghjm102"));
}
}

PacketContent contentOf(int type)
{
    constexpr int TYPES = TYPES_OF_EACH * int(std::size(PACKET_CONTENTS));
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

bool showPacketShares(BaseLayer* screen, PacketContent content, Package& reply)
{
    std::vector<Share> shares;
    reply.getList([&] {
        const int server = reply.getInt();
        const std::string name = reply.getUTF8();
        shares.push_back({user->getShowPlayerName(name, server), reply.getInt()});
    });
    if (!reply.complete())
        return false;

    std::vector<std::string> lines;
    for (const auto& [player, amount] : shares)
        lines.push_back(formatText(lang(CONTENTS[content - GOLD_PACKET].share), player, amount));
    const auto best = std::ranges::max_element(shares, {}, &Share::amount);
    if (best != shares.end() && best->amount > 0)
        lines[best - shares.begin()] += luckiest();
    screen->openPopup(RulesDialog::createSmall(lines, {500, 300}, "ui_biaotizi_jinrizshbph.png"));
    return true;
}
