/*
 * Shows one pane at a time, the guild's members or the requests to join, and replaces it when the
 * tab changes or a new list comes. The guild's record is asked for at the start and kept, since
 * both panes are built from it. Touches, changes to the player and the remaining answers go to the
 * current pane.
 */
#include "guild/GongHuiInfoLayer.h"

#include "guild/GuildPanes.h"
#include "guild/GuildParts.h"
#include "ui/ScreenFrame.h"

bool GongHuiInfoLayer::init()
{
    const ScreenFrame frame = addScreenFrame(this, {.title = "ui_biaotizi_dating.png",
                                                    .ground = "ghbg.png",
                                                    .window = GUILD_WINDOW,
                                                    .resources = ScreenLook::GUILD});
    window = frame.window;
    tabs.fill(frame.menu, {{MEMBERS, "ghjm19"}, {REQUESTS, "ghjm20"}},
              guildTabs(frame.origin, button(this, [this](Node* tab) { choose(tab->tag()); })));
    takeTouches({this, &GongHuiInfoLayer::touched});
    ask([] { message->sendGHInfo(); });
    return true;
}

void GongHuiInfoLayer::updataUserInfo()
{
    HttpDelegate::updataUserInfo();
    // There is no pane until the first answer has come.
    if (pane)
        pane->refresh();
}

void GongHuiInfoLayer::touched(const Touch& touch)
{
    if (pane)
        pane->touched(touch);
}

void GongHuiInfoLayer::choose(int tab)
{
    if (tab == tabs.selected())
        return;
    // Neither pane can be built without the record, so both tabs ask for it first. Its answer
    // opens the members, whichever tab was tapped.
    if (!guild)
        ask([] { message->sendGHInfo(); });
    else if (tab == REQUESTS)
        ask([] { message->sendGHRequest(); });
    else
        show(MEMBERS, createGuildMembers(*guild));
}

void GongHuiInfoLayer::show(Tab tab, GuildPane* newPane)
{
    if (pane)
        pane->removeFromParent();
    pane = window->add(newPane);
    tabs.select(tab);
}

// --- What the server answers

void GongHuiInfoLayer::answered(Package& reply)
{
    if (reply.command == GUILD_INFO)
        receiveGuild(reply);
    else if (reply.command == GUILD_REQUEST)
        receiveRequests(reply);
    else
        pane->answered(reply);
}

void GongHuiInfoLayer::receiveGuild(Package& reply)
{
    const auto newGuild = readGuild(reply);
    if (!newGuild)
        return;
    guild = newGuild;
    show(MEMBERS, createGuildMembers(*guild));
}

void GongHuiInfoLayer::receiveRequests(Package& reply)
{
    std::vector<GuildRequest> requests;
    reply.getList([&] { requests.push_back({readListedPlayer(reply), reply.getLong()}); });
    // The record is there by now: choose() asks for the requests only once the guild is known.
    if (reply.complete())
        show(REQUESTS, createGuildRequests(*guild, requests));
}
