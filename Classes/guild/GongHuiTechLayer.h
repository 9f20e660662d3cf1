#pragma once

#include "guild/GuildTech.h"
#include "guild/TechPage.h"
#include "ui/HttpDelegate.h"

// The guild's research: its own level, the donations that raise it, and the way to the laboratory and to the red
// packets, each of which has a page of its own.
class GongHuiTechLayer : public HttpDelegate
{
public:
    static GongHuiTechLayer* create() { return make<GongHuiTechLayer>(); }
    bool init() override;

    void close() override; // a page first
    void updataUserInfo() override;

private:
    void answered(Package& reply) override;
    void addEntries();
    void touched(const Touch& touch);
    void openPage(int number);
    void donateOnPage(Node* item);
    void donateTo(int subject);

    SpriteSheets sheets{"gonghuiUI.plist"};
    GuildTech tech;

    Node* window = nullptr;
    Label* level = nullptr;
    Meter* exp = nullptr;
    Label* donations = nullptr;
    ScrollView* entries = nullptr; // tagged with their pages

    Node* pages = nullptr; // where they lie, below all dialogs
    Node* page = nullptr;  // tagged with its number; null: the window is seen
};
