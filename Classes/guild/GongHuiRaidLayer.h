#pragma once

#include "guild/RaidProgress.h"
#include "ui/HttpDelegate.h"

class FormationBar;

// The map of the guild's raid, with the player's team below it. A tap on a stage that has been reached leads there.
class GongHuiRaidLayer : public HttpDelegate
{
public:
    static GongHuiRaidLayer* create(Package& reply); // as the server has told; null: cut short
    explicit GongHuiRaidLayer(const RaidProgress& raid) : raid(raid) {}
    bool init() override;
    void updataUserInfo() override;

private:
    void addFoot();
    void touched(const Touch& touch);
    void showRules();
    void showFighters();
    void choosePet(Node* place);
    void arrange();

    SpriteSheets sheets{"gonghuiUI.plist"};
    RaidProgress raid;
    ScrollView* map = nullptr;
    FormationBar* team = nullptr;
};
