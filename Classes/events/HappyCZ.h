#pragma once

#include "events/EventGoal.h"
#include "items/ClaimSign.h"
#include "ui/HttpDelegate.h"
#include "ui/TabBar.h"
#include "ui/TitledPanel.h"

#include <set>

// One goal for each of a server's first seven days, and a final reward for who has reached most of them.
class HappyCZ : public HttpDelegate
{
public:
    static HappyCZ* create() { return make<HappyCZ>(); }
    bool init() override;
    void close() override;

private:
    void initUI();
    void claim(int id);
    void answered(Package& reply) override;
    void readDays(Package& reply);

    void showTabs();
    void showDay(int day);
    void showFinalReward();
    ClaimState stateOf(int day) const;
    ClaimState stateOfFinal() const;

    SpriteSheets sheets{"czmb.plist"};
    TitledPanel* panel = nullptr;
    TabBar tabs; // a tab's tag is its day
    Label* daysLeft = nullptr;
    Node* goal = nullptr;        // of the selected day
    Node* finalReward = nullptr; // whether it can be had
    int openDays = 0;            // whose goals count
    std::set<int> claimed;       // days, and the final reward
    int askedFor = 0;
};
