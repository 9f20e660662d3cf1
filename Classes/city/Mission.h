#pragma once

#include "city/MissionRecords.h"
#include "player/LayerRedTips.h"
#include "ui/HttpDelegate.h"
#include "ui/TabBar.h"

// The task screen: what there is to do, how far the player is and what it brings. Finished tasks are claimed here, one
// by one or all of today's at once; from the others a button leads to where they are done.
class Mission : public HttpDelegate
{
public:
    static Mission* create() { return make<Mission>(); }
    bool init() override;

    // Opens the place where a task is done, by the task's jump code, on any layer. False if there is none or if it is
    // not open to the player yet, who has been told so. (MissionJumps.cpp)
    static bool jumpFunc(BaseLayer* layer, int code);
    bool jumpFunc(int code) { return jumpFunc(this, code); }

    void setMissionMode(MissionType mode);

    void close() override;
    void setEnableAllButtons(bool enabled) override;
    void setCurrVisit(bool visible) override;
    void clickButton(Node* sender) override;
    void buyResCallBack(MoneyType type, int amount) override;
    const Node* meantByGuide(const Value& path) override;

private:
    void answered(Package& reply) override;
    void initUI();
    void initList();
    void showMissions();

    void refresh();
    void sendMissionComplate(int id);
    void claimAll();
    void touched(const Touch& touch);
    Node* firstRow() const;

    TabBar tabs;
    ScrollView* list = nullptr;
    Label* allDone = nullptr; // in place of an empty list
    LayerRedTips redTips{"Mission"};
    int levelBefore = 0;     // a claim has raised it and the player has not seen that yet; else 0
    bool isOutdated = false; // the lists may have changed on what was opened from here
};
