#pragma once

#include "player/PlayerNames.h"
#include "ui/HttpDelegate.h"

class TitledPanel;

// Who the player is and how far they have come. From here they change their name and picture, set the sound, read the
// operators' notice, redeem gift codes and log out.
class MyInfo : public HttpDelegate
{
public:
    static MyInfo* create() { return make<MyInfo>(); }
    bool init() override;

    void setEnableAllButtons(bool enabled) override;
    void updataUserInfo() override;

private:
    void answered(Package& reply) override;
    Vec2 place(float x, float drop) const;
    void addPlayer();
    void addExperience();
    void addButtons();
    void addButton(int tag, const char* captionKey, Vec2 at, std::function<void()> pressed);
    void addSwitch(int tag, const char* captionKey, bool on, Vec2 at, std::function<void()> pressed);
    MenuItem::Pressed afterTyping(std::function<void()> pressed);
    void addCodeField();

    void changePlayer(BaseLayer* dialog);
    void showChangeButtons(bool shown);
    void toVip();
    void openNotice();
    void closeNotice();
    void switchMusic();
    void switchSound();
    void redeemCode();

    SpriteSheets sheets{"loadscene.plist"}; // for the notice
    TitledPanel* panel = nullptr;
    TextField* code = nullptr; // null where the server takes no gift codes
    NameIdeas nameIdeas;
};
