#pragma once

#include "draws/DrawResult.h"
#include "events/EventResults.h"
#include "ui/HttpDelegate.h"
#include "ui/TitledPanel.h"

#include <set>

class DayClock;
class ScoreBoxes;

// The limited draw: for some days one pet is likelier to come. Each draw brings points; they open boxes, and the
// players with the most of them are rewarded in the end.
class HappyXSSCLayer : public HttpDelegate
{
public:
    static HappyXSSCLayer* create() { return make<HappyXSSCLayer>(); }
    HappyXSSCLayer();
    bool init() override;

private:
    void addRanking();
    void addDraws();

    void requestDraw(int times, bool isRepeat);
    void refresh();
    void chooseBox(int place);
    void showRules();
    bool isOver(); // the player has been told so

    void answered(Package& reply) override;
    void readState(Package& reply);
    void readRanking(Package& reply);
    void readDraw(Package& reply);
    void reveal(const DrawResult& drawn);
    void showRanking(const std::vector<EventResult>& players);
    void showScore();

    SpriteSheets sheets{"xssc_UI.plist", "timeVestBoxEff.plist", "kfkh.plist"};
    const Value event; // the row for the player's servers; none: there is no event for them

    TitledPanel* panel = nullptr;
    ScrollView* ranking = nullptr;
    Label* ownPlace = nullptr;
    Label* ownScore = nullptr;
    DayClock* clock = nullptr;
    ScoreBoxes* boxes = nullptr;

    int score = 0;
    std::set<int> taken; // places of boxes
    uint64_t refreshFrom = 0;

    // What was asked for.
    int times = 1;
    bool isRepeat = false;
    int box = 0;
};
