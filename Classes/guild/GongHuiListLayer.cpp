/*
 * Keeps two tabs, a list of guilds and a form to found one, and hides the one that is not
 * selected. The answer to a founding goes to the form and the others to the list.
 */
#include "guild/GongHuiListLayer.h"

#include "guild/GuildFounding.h"
#include "guild/GuildPages.h"
#include "guild/GuildParts.h"
#include "ui/ScreenFrame.h"

GongHuiListLayer* GongHuiListLayer::create(Package& reply)
{
    GongHuiListLayer* screen = create();
    screen->guilds->answered(reply);
    // The list has read its page from the reply by now, so complete() covers the page too.
    return reply.complete() ? screen : nullptr;
}

bool GongHuiListLayer::init()
{
    const ScreenFrame frame =
        addScreenFrame(this, {.title = "ui_biaotizi_gonghui.png", .ground = "ghbg.png", .window = GUILD_WINDOW});
    tabs.fill(frame.menu, {{GUILDS, "ghjm08"}, {FOUNDING, "ghjm01"}},
              guildTabs(frame.origin, button(this, [this](Node* tab) { choose(tab->tag()); })));
    guilds = frame.window->add(GuildPages::create());
    founding = frame.window->add(GuildFounding::create());
    takeTouches({this, &GongHuiListLayer::touched});
    choose(GUILDS);
    return true;
}

void GongHuiListLayer::touched(const Touch& touch)
{
    if (tabs.selected() == GUILDS)
        guilds->touched(touch);
}

void GongHuiListLayer::choose(int tab)
{
    if (tab == tabs.selected())
        return;
    tabs.select(tab);
    guilds->setVisible(tab == GUILDS);
    founding->setVisible(tab == FOUNDING);
    // This runs on each change of tab, so a name typed earlier does not stay in the form.
    founding->clearName();
}

void GongHuiListLayer::answered(Package& reply)
{
    if (reply.command == GUILD_CREATE)
        founding->answered(reply);
    else
        guilds->answered(reply);
}
