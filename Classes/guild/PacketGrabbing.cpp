/*
 * Keeps the list of packets that members sent, next to the player's remaining tries and today's
 * gains. A tap on a row either asks for a share or, if the packet can't be taken, for the list of
 * who got what. `asked` remembers the row until answered() sorts the reply by its command. A full
 * reply rebuilds everything, while a share changes just its own row and the totals. Row tags,
 * places in the container and indices into `packets` have to stay the same.
 */
#include "guild/PacketGrabbing.h"

#include "guild/GuildParts.h"
#include "items/Rewards.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
enum Tag // on a row
{
    SHARES = 9,
    STAMP = 10
};
constexpr const char* TOTALS[] = {"ghjm114", "ghjm115", "ghjm144"}; // before what was taken

constexpr Rect COLUMN{15, 18, 230, 355}, TOTALS_BOX{7, 10, 216, 298}, FIELD{247, 18, 540, 355};
constexpr Size STRIP{208, 36};
constexpr float EDGE = 5;          // above a strip, and around the list
constexpr float FIRST_TOTAL = 242; // its upper edge
constexpr float DOT_X = 14, TOTAL_X = 25, TOTAL_GAP = 30, TOTAL_WIDTH = 180;

constexpr Size LIST{526, 306}, ROW{518, 108};
constexpr float GAP = 8;
constexpr float ICON_X = 65, SENDER_X = 200, SHARES_X = 335, STAMP_X = ROW.width - 80;
constexpr float SENDER_WIDTH = 150;

const TextStyle HEADING{.size = 24, .color = {255, 237, 166}};
const TextStyle TOTAL{.color = {252, 232, 172}, .maxWidth = TOTAL_WIDTH};
const TextStyle PLAIN{.size = 22, .outline = {BLACK, 1}};

Label* addHeading(Node* box, const std::string& text)
{
    Node* strip = box->add(createListRow(STRIP, "ui_ppb_liebiaodi.png"),
                           {.at = {box->width() / 2, box->height() - EDGE}, .anchor = TOP_CENTER});
    return strip->add(Label::create(text, HEADING), {.at = STRIP.center()});
}

// Removes the old stamp first, so that a row carries one at a time and can be stamped again when
// its packet is taken.
void stamp(Node* row, const char* picture)
{
    row->remove(STAMP);
    row->add(Sprite::create(picture), {.at = {STAMP_X, ROW.height / 2}, .tag = STAMP});
}
}

bool PacketGrabbing::init()
{
    // The daily limit comes from the table row of the player's VIP level; readAll() needs it to
    // work out what is left.
    most = user->getBaseVipMap()[IntToStr(user->vipLevel)]["red_packet_times"].asInt();
    Node* column = addField(this, COLUMN);
    leftLabel = addHeading(column, "");
    totals = addField(column, TOTALS_BOX);
    addHeading(totals, lang("ghjm113"));
    // From here on `totals` is an empty node inside the box, so showTotals() can clear it without
    // losing the heading.
    totals = totals->add(Node::create());

    Node* field = addField(this, FIELD);
    field->add(createColumnHeads(LIST.width - 10, {{"ghjm111", SENDER_X}, {"ghjm112", SHARES_X}}),
               {.at = {FIELD.width / 2, FIELD.height - EDGE}, .anchor = TOP_CENTER});
    list = field->add(ScrollView::create(LIST), {.at = {EDGE, EDGE}});
    return true;
}

// --- What it shows

void PacketGrabbing::showTotals()
{
    leftLabel->setText(formatText(lang("ghjm110"), left, most));
    totals->removeChildren();
    float y = FIRST_TOTAL;
    // TOTALS and `taken` both follow the order of PACKET_CONTENTS, so one index serves both.
    for (size_t i = 0; i < taken.size(); ++i)
    {
        const Label* total = totals->add(Label::create(lang(TOTALS[i]) + IntToStr(taken[i]), TOTAL),
                                         {.at = {TOTAL_X, y}, .anchor = TOP_LEFT});
        totals->add(Sprite::create("ui_tisheng_fuhao.png"), {.at = {DOT_X, y - 12}});
        // A long text wraps at TOTAL_WIDTH, so the step down follows the label's real height.
        y -= total->height() + TOTAL_GAP;
    }
}

void PacketGrabbing::showList()
{
    std::vector<Node*> rows;
    for (const Packet& packet : packets)
    {
        rows.push_back(createRow(packet));
        // The tag is the index in `packets`, by which touched() finds the packet: the first row
        // gets 0.
        rows.back()->setTag(int(rows.size()) - 1);
    }
    list->stack(rows, GAP, 0);
}

Node* PacketGrabbing::createRow(const Packet& packet) const
{
    Node* row = createListRow(ROW);
    const float middle = ROW.height / 2;
    if (const std::string icon = types[IntToStr(packet.type)]["icon_id"].asString(); !icon.empty())
        row->add(Sprite::create(icon), {.at = {ICON_X, middle}, .scale = 0.8f});
    shrinkToWidth(row->add(Label::create(user->getShowPlayerName(packet.sender, packet.server), PLAIN),
                           {.at = {SENDER_X, middle}}),
                  SENDER_WIDTH);
    row->add(Label::create(sharesOf(packet), PLAIN), {.at = {SHARES_X, middle}, .tag = SHARES});
    // An empty packet is stamped as such even if the player had a share of it; the other two
    // stamps are for packets with shares left.
    stamp(row, packet.left <= 0 ? "ui_yiqiangwan.png" : packet.isTaken ? "ui_yiqiangguo.png" : "ui_gonghui_qiang.png");
    return row;
}

std::string PacketGrabbing::sharesOf(const Packet& packet) const
{
    return formatText("%d/%d", packet.left, types[IntToStr(packet.type)]["num"].asInt());
}

// --- What the player does

bool PacketGrabbing::touched(const Touch& touch)
{
    const Node* row = list->tappedRow(touch);
    if (!row)
        return false;
    const Packet& packet = packets[row->tag()];
    // Only taking uses up a try. With none left the player can still look into packets that are
    // taken or empty.
    if (packet.canBeTaken() && left <= 0)
    {
        screen()->showTips(lang("ghjm120"));
        return true;
    }
    // The replies carry no packet id that is read here, so the row must be noted before asking.
    asked = row->tag();
    if (packet.canBeTaken())
        screen()->ask([&packet] { message->sendGHRushHB(packet.id); });
    else
        screen()->ask([&packet] { message->sendGHRushHBDetails(packet.id); });
    return true;
}

// --- What the server answers

void PacketGrabbing::answered(Package& reply)
{
    if (reply.command == GUILD_RUSH_INFO)
        readAll(reply);
    else if (reply.command == GUILD_RUSH)
        readShare(reply);
    else
        showPacketShares(screen(), contentOf(packets[asked].type), reply);
}

void PacketGrabbing::readAll(Package& reply)
{
    const int used = reply.getInt();
    decltype(taken) sums;
    for (int& sum : sums)
        sum = reply.getInt();
    std::vector<Packet> all;
    reply.getList([&] {
        // Braced initialisers run from left to right, so the order of the fields is the order in
        // which the reply is read.
        all.push_back({.id = reply.getInt(),
                       .type = reply.getInt(),
                       .server = reply.getInt(),
                       .sender = reply.getUTF8(),
                       .left = reply.getInt(),
                       .isTaken = reply.getByte() != 0});
    });
    // Everything was read into locals, so a reply that is cut short leaves the shown state as it
    // was.
    if (!reply.complete())
        return;
    // A limit of 5 with 7 used gives 0, not -2. The 64-bit difference can't overflow before it is
    // clamped.
    left = std::max(0, clampToInt(int64_t(most) - used));
    taken = sums;
    packets = std::move(all);
    // Moves packets that can be taken to the front and keeps the order within both groups. It has
    // to come before showList(), which fixes the tags.
    std::ranges::stable_partition(packets, &Packet::canBeTaken);
    showTotals();
    showList();
}

void PacketGrabbing::readShare(Package& reply)
{
    const int gain = reply.getInt();
    const int sharesLeft = reply.getInt();
    if (!reply.complete())
        return;
    // The packet keeps its place even though it can no longer be taken, so the tags of the other
    // rows stay right.
    Packet& packet = packets[asked];
    packet.left = sharesLeft;
    packet.isTaken = true;
    Node* row = list->container()->child(asked);
    row->child<Label>(SHARES)->setText(sharesOf(packet));
    stamp(row, "ui_yiqiangguo.png");

    const PacketContent content = contentOf(packet.type);
    int& total = taken[content - GOLD_PACKET];
    // Added in 64 bits and clamped, so a huge gain can't wrap the total round.
    total = clampToInt(int64_t(total) + gain);
    --left;
    showTotals();
    receiveRewards(screen(), {moneyIn(content), gain});
}
