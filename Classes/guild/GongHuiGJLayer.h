#pragma once

#include "guild/GuildMates.h"
#include "ui/HttpDelegate.h"
#include "ui/TabBar.h"

class TrainingSlots;

// The guild's training pool: a tab with the player's pets in it, and one where they help the other members with theirs.
class GongHuiGJLayer : public HttpDelegate
{
public:
    static GongHuiGJLayer* create() { return make<GongHuiGJLayer>(); }
    bool init() override;

private:
    enum Tab
    {
        TRAINING = 11,
        HELP = 12
    };
    void addHelp(Node* window);
    void touched(const Touch& touch);
    void show(int tab);
    void showHelpsLeft();
    void helpMate(uint64_t mate);
    void answered(Package& reply) override;
    void readAll(Package& reply);
    void readHelp(Package& reply);

    SpriteSheets sheets{"gonghuiUI.plist", "hongbaoUI.plist"};
    TabBar tabs;
    Label* hint = nullptr;
    TrainingSlots* slots = nullptr;
    Node* help = nullptr; // the other tab
    GuildMates* mates = nullptr;
    Label* helpsLabel = nullptr;
    int helpsLeft = 0; // today
    uint64_t askedMate = 0;
};
