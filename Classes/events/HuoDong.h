#pragma once

#include "events/ActivityState.h"
#include "player/LayerRedTips.h"
#include "ui/HttpDelegate.h"
#include "ui/Pane.h"
#include "ui/TabBar.h"

// The timed activities, a tab for each. Three are always there: free stamina, month cards and the growth fund.
class HuoDong : public HttpDelegate
{
public:
    static constexpr int TAG = 25;

    static HuoDong* create() { return make<HuoDong>(); }
    bool init() override;
    void close() override;

private:
    std::vector<TabBar::Tab> createTabs();
    void showTabs();
    void selectTab(int tag);
    Pane* createPane(int tag);
    void showDots();
    void answered(Package& reply) override;
    void readReport(Package& reply);

    SpriteSheets sheets{"huodong.plist"};
    LayerRedTips redTips{"HuoDong"};
    ActivityReport report;

    ScrollView* list = nullptr;   // of the tabs
    TabBar tabs;                  // an activity's tag is its id
    std::map<int, RedTips*> dots; // of activities
    Node* field = nullptr;        // for the pane
    Ref<Pane> pane;
};
