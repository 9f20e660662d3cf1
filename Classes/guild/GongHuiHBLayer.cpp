/*
 * Switches between three panes of red packets, all created at the start and shown one at a time. A
 * tap on a tab either shows its pane at once or first asks the server, and then the tab changes
 * only when a complete answer has come. Each answer goes to the pane that reads it; the one with
 * the game's packets also carries a number for the sending pane.
 */
#include "guild/GongHuiHBLayer.h"

#include "guild/GuildParts.h"
#include "guild/PacketGrabbing.h"
#include "guild/PacketSending.h"
#include "guild/SystemPackets.h"
#include "ui/ScreenFrame.h"
#include "ui/Texts.h"

namespace
{
constexpr const char* HINTS[] = {"ghjm92", "ghjm105", "ghjm116"}; // of each tab

constexpr Vec2 STRIPE{15, GUILD_WINDOW.height - 22};
constexpr Vec2 HINT{15, GUILD_WINDOW.height - 35};
constexpr float HINT_WIDTH = 690;
}

bool GongHuiHBLayer::init()
{
    const ScreenFrame frame = addScreenFrame(this, {.title = "ui_biaotizi_hongbao.png",
                                                    .ground = "ghbg.png",
                                                    .window = GUILD_WINDOW,
                                                    .resources = ScreenLook::GUILD});
    frame.window->add(Sprite::create("ui_gonghui_caitiao.png"), {.at = STRIPE, .anchor = MIDDLE_LEFT});
    hint = addGuildHint(frame.window, HINT_WIDTH, HINT);
    hint->setText(lang(HINTS[0]));
    fromGame = frame.window->add(SystemPackets::create());
    sending = frame.window->add(PacketSending::create(), {.visible = false});
    grabbing = frame.window->add(PacketGrabbing::create(), {.visible = false});
    tabs.fill(frame.menu, {{FROM_GAME, "ghjm89"}, {SEND, "ghjm90"}, {GRAB, "ghjm91"}},
              guildTabs(frame.origin, button(this, [this](Node* tab) { choose(tab->tag()); })));
    takeTouches({this, &GongHuiHBLayer::touched});
    choose(FROM_GAME);
    return true;
}

// --- What the player does

void GongHuiHBLayer::touched(const Touch& touch)
{
    if (tabs.selected() == GRAB)
        grabbing->touched(touch);
}

// Packets from members come and go: they are asked for each time.
void GongHuiHBLayer::choose(int tab)
{
    // A tap on the open tab ends here, so it sends no request.
    if (tab == tabs.selected())
        return;
    if (tab == GRAB)
        ask([] { message->sendGHRushHBInfo(); });
    else if (tab == FROM_GAME && !fromGame->areThere())
        ask([] { message->sendGHHbInfo(); });
    else
        show(tab);
}

void GongHuiHBLayer::show(int tab)
{
    tabs.select(tab);
    // Tabs count from 11 and hints from 0: SEND is 12 and takes HINTS[1]. A new tab needs its hint
    // in the same order.
    hint->setText(lang(HINTS[tab - FROM_GAME]));
    fromGame->setVisible(tab == FROM_GAME);
    sending->setVisible(tab == SEND);
    grabbing->setVisible(tab == GRAB);
}

// --- What the server answers

void GongHuiHBLayer::answered(Package& reply)
{
    switch (reply.command)
    {
    case GUILD_PACKET_INFO:
        return readPackets(reply);
    case GUILD_PACKET_TAKE:
    case GUILD_PACKET_DETAILS:
        return fromGame->answered(reply);
    default:
        grabbing->answered(reply);
        // The pane must have read the reply before complete() can tell whether it came whole.
        if (reply.command == GUILD_RUSH_INFO && reply.complete())
            show(GRAB);
    }
}

void GongHuiHBLayer::readPackets(Package& reply)
{
    reply.getByte(); // of no use here
    const int sent = reply.getInt();
    // The pane reads the rest of the reply, so the two fields before it have to be taken off
    // first, even the one that is not used.
    fromGame->answered(reply);
    if (!reply.complete())
        return;
    sending->setSent(sent);
    show(FROM_GAME);
}
