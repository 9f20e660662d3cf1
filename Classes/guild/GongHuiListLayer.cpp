#include "guild/GongHuiListLayer.h"

#include "guild/GuildFounding.h"
#include "guild/GuildPages.h"
#include "guild/GuildParts.h"
#include "ui/ScreenFrame.h"

GongHuiListLayer* GongHuiListLayer::create(Package& reply)
{
    GongHuiListLayer* screen = create();
    return screen->guilds->answered(reply) ? screen : nullptr;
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
    founding->clearName();
}

void GongHuiListLayer::requestFinished(Package* reply, std::string errorKey)
{
    if (!accepted(errorKey))
        return;
    Pane* asked = reply->command == GUILD_CREATE ? static_cast<Pane*>(founding) : guilds;
    if (asked->answered(*reply))
        setEnableAllButtons(true);
    else
        requestFailed(reply->command);
}
