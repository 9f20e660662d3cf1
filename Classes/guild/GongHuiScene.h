#pragma once

#include "ui/HttpDelegate.h"

// The guild's grounds, in place of the hub: they scroll, and each building on them opens one part of the guild.
class GongHuiScene : public HttpDelegate
{
public:
    enum Building
    {
        STAMINA = 0,
        TRAINING = 1,
        UNUSED = 2,
        RAID = 3,
        INFORMATION = 4,
        WELFARE = 5,
        TECHNOLOGY = 6,
        SHOP = 7,
        PACKETS = 8,
        NOTICE = 9
    };
    static constexpr int BUILDINGS = 10;

    static Scene* createScene();
    static Scene* createScene(int building);                                      // which opens at once
    static void enterAs(int title, int guildLevel, const std::string& guildName); // the player is new in it
    static GongHuiScene* getInstance();                                           // null where there is none
    static GongHuiScene* create() { return make<GongHuiScene>(); }
    GongHuiScene();
    bool init() override;

    void close() override; // back to the hub
    void clickButton(Node* building) override;

private:
    void answered(Package& reply) override;
    void addGrounds();
    void touched(const Touch& touch);
    void enter(int building);
    void receiveWelfare(Package& reply);
    void showNotice(Package& reply);

    SpriteSheets sheets{"gonghuiUI.plist"};
    ScrollView* grounds = nullptr;
};
