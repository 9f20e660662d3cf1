#pragma once

#include "player/LayerRedTips.h"
#include "ui/HttpDelegate.h"

class HubMenu;
class HubPets;
class Marquee;
class PlayerPanel;

// The hub: where the player is between battles. It shows the player, the pets of the main formation and the server's
// announcements, and every feature opens from its menu as a screen that lies on it. While it is there it keeps the
// session alive. Screens tell the live hub what they have changed.
class MainCity : public HttpDelegate
{
public:
    static constexpr int TAG = 0; // by which guided steps find it
    static Scene* createScene();
    static Scene* createScene(int code); // with the screen open from which the player left for a battle
    static MainCity* create() { return make<MainCity>(); }
    static MainCity* getInstance(); // null while no hub is there
    MainCity();
    bool init() override;

    // --- What has changed
    void refreshUI(); // everything, open screens included
    void initMenuUI();
    void updataUserInfo() override;
    void updataUserHead();
    void updataPetInfo();
    void updateSync(); // tells the server the formations' new strength
    void setCurrVisit(bool visible) override;
    void setEnableAllButtons(bool enabled) override;
    void checkTuitionTipsAnim(float elapsed); // beginners are led to the campaign, unless a guide is at work

    // --- Where to go
    void clickButton(Node* sender) override;
    void toPetList();
    void toRecharge();
    void toVip();
    void toVip(int level); // what that level brings
    void toRaid();         // the campaign's chapters
    void toRaid(int levelID);
    void enterGuild(); // the player's own, or a list of all

    void clickConfim(Dialog* dialog) override;

    void updataPetInfo(int petID); // kept for code that knows it by this name

private:
    void entered() override;
    void initUI();
    void autoOpenSignLayer();
    void autoOpenAdvertising();
    void answered(Package& reply) override; // to enterGuild() and with announcements
    void touched(const Touch& touch);

    SpriteSheets sheets{"zhujiemain_jiahao.plist"};
    LayerRedTips redTips{"MainCity"};
    PlayerPanel* panel = nullptr;
    HubMenu* menu = nullptr;
    HubPets* pets = nullptr;
    Marquee* marquee = nullptr;
};
