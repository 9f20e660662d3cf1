/*
 * Shows the game's own red packets, one for each kind, and lets the player take a share or see who
 * got one. `packets` holds the last known state by kind, and show() rebuilds all the pictures from
 * it. A tap stores the kind in `asked`, which the replies to both requests rely on. A share is
 * booked at once, but the pictures change only after the opening animation.
 */
#include "guild/SystemPackets.h"

#include "guild/GuildParts.h"
#include "items/ItemGetEffect.h"
#include "items/Rewards.h"
#include "player/GameUser.h"
#include "ui/Backdrop.h"
#include "ui/Effects.h"
#include "ui/Texts.h"

namespace
{
constexpr const char* PICTURES[] = {"ui_jinbiihb.png", "ui_zuanshihb.png", "ui_zuanshixls.png"};
constexpr Rect FIELD{16, 20, 770, 358};
constexpr Vec2 FIRST{161, 200};
constexpr float STEP = 240;
constexpr float VALUE_Y = 72, LEFT_Y = 48, NAME_Y = 24; // on a packet
constexpr float NAME_WIDTH = 170;
constexpr float BURST_SCALE = 2, BURST_FRAME = 0.05f;

const TextStyle PLAIN{.outline = {BLACK, 1}};
const TextStyle GONE{.color = {255, 0, 0}, .outline = {BLACK, 1}};
}

// --- What it shows

void SystemPackets::show()
{
    // Built anew each time, so nothing of an earlier state is left, whether it comes after a full
    // reply or after a share.
    removeChildren();
    addField(this, FIELD);
    for (const PacketContent content : PACKET_CONTENTS)
        add(MenuItem::create(createPicture(content), button(this, [this, content] { take(content); })),
            {.at = FIRST + Vec2{STEP * float(content - GOLD_PACKET), 0}, .tag = content});
}

Node* SystemPackets::createPicture(PacketContent content) const
{
    Node* picture = Sprite::create(PICTURES[content - GOLD_PACKET]);
    const Packet packet = packetWith(content);
    // A packet without a sender's name gets a fixed text instead.
    const std::string name =
        packet.name.empty() ? lang("sjboss21") : user->getShowPlayerName(packet.name, packet.server);
    const float middle = picture->width() / 2;
    picture->add(Label::create(IntToStr(packet.value), PLAIN), {.at = {middle, VALUE_Y}});
    picture->add(Label::create(formatText("%d/%d", packet.left, packet.shares), packet.left == 0 ? GONE : PLAIN),
                 {.at = {middle, LEFT_Y}});
    shrinkToWidth(picture->add(Label::create(name, PLAIN), {.at = {middle, NAME_Y}}), NAME_WIDTH);
    if (packet.isTaken)
        picture->add(Sprite::create("ui_yiqiangguo.png"),
                     {.at = {picture->width(), picture->height()}, .anchor = TOP_RIGHT});
    return picture;
}

SystemPackets::Packet SystemPackets::packetWith(PacketContent content) const
{
    // A kind the server didn't list gives a default Packet, so callers needn't check. Unlike
    // operator[], find() adds nothing to the map.
    const auto found = packets.find(content);
    return found == packets.end() ? Packet{} : found->second;
}

// --- What the player does

void SystemPackets::take(PacketContent content)
{
    const Packet packet = packetWith(content);
    asked = content;
    // Three cases: a packet already taken shows its shares, one with shares left is asked for, and
    // an empty one that the player missed sends nothing.
    if (packet.isTaken)
        screen()->ask([content] { message->sendGHHbDetails(content); });
    else if (packet.left > 0)
        screen()->ask([content] { message->sendGHHbGain(content); });
}

// --- What the server answers

void SystemPackets::answered(Package& reply)
{
    if (reply.command == GUILD_PACKET_INFO)
        readAll(reply);
    else if (reply.command == GUILD_PACKET_TAKE)
        readShare(reply);
    else
        showPacketShares(screen(), asked, reply);
}

void SystemPackets::readAll(Package& reply)
{
    std::map<int, Packet> all;
    reply.getList([&] {
        const int content = reply.getByte();
        // The braces are read from left to right, so the fields must stay in the order of the
        // reply.
        all[content] = {.value = reply.getInt(),
                        .left = reply.getInt(),
                        .shares = reply.getInt(),
                        .server = reply.getInt(),
                        .name = reply.getUTF8(),
                        .isTaken = reply.getByte() == 1};
    });
    if (!reply.complete())
        return;
    // Replaced as a whole, and only after a complete reply; kinds that are no longer listed
    // disappear.
    packets = std::move(all);
    show();
}

// The money is the player's at once. The buttons wait until they have seen it.
void SystemPackets::readShare(Package& reply)
{
    const int gain = reply.getInt();
    Packet packet{.value = reply.getInt(), .left = reply.getInt(), .server = reply.getInt(), .name = reply.getUTF8()};
    if (!reply.complete())
        return;
    // This reply has no total number of shares, so it is carried over from the old entry before
    // that is overwritten below.
    packet.shares = packetWith(asked).shares;
    packet.isTaken = true;
    packets[asked] = packet;
    logLine("value %d count %d name %s gain %d", packet.value, packet.left, packet.name.c_str(), gain);

    const ValueVector rewards{moneyIn(asked), gain};
    // Booked before the animation, so the money doesn't depend on its being played to the end.
    giveRewards(rewards);
    // Stops further taps while the packet opens; another one would change `asked` and ask the
    // server again.
    screen()->setEnableAllButtons(false);
    Node* shade = screen()->add(Backdrop::create());
    // Runs after this method has returned, so the shade and the rewards are captured by value. It
    // removes the shade first, then rebuilds the pictures, and shows the gain last, on top of the
    // updated screen.
    const auto opened = [this, shade, rewards] {
        shade->removeFromParent();
        show();
        screen()->updataUserInfo();
        ItemGetEffect::Create(screen(), rewards);
    };
    // The animation is a child of the shade and goes with it when `opened` runs.
    shade->add(playOnce("hongbao_", BURST_FRAME, {this, opened}), {.at = shade->size().center(), .scale = BURST_SCALE});
}
