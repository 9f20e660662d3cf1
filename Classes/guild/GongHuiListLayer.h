#pragma once

#include "ui/HttpDelegate.h"
#include "ui/TabBar.h"

class GuildFounding;
class GuildPages;

// Where players who are in no guild find one, or found their own.
class GongHuiListLayer : public HttpDelegate
{
public:
    enum Tab
    {
        GUILDS = 21,
        FOUNDING = 22
    };

    static GongHuiListLayer* create(Package& reply); // with the first page; null: cut short
    static GongHuiListLayer* create() { return make<GongHuiListLayer>(); }
    bool init() override;

private:
    void answered(Package& reply) override;
    void touched(const Touch& touch);
    void choose(int tab);

    SpriteSheets sheets{"gonghuiUI.plist"};
    TabBar tabs;
    GuildPages* guilds = nullptr;
    GuildFounding* founding = nullptr;
};
