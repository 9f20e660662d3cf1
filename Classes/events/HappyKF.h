#pragma once

#include "ui/HttpDelegate.h"
#include "ui/TabBar.h"
#include "ui/TitledPanel.h"

#include <map>
#include <set>

// The carnival of a new server: each of its first five days opens some lists of goals. From a goal that is not reached
// yet a button leads to where the player can work on it.
class HappyKF : public HttpDelegate
{
public:
    static HappyKF* create() { return make<HappyKF>(); }
    bool init() override;
    void close() override;
    void setCurrVisit(bool visible) override;

private:
    void initUI();
    void refresh();
    void answered(Package& reply) override;
    void readState(Package& reply);
    void showProgress();
    void fillDays();

    void showDay(int day);
    void fillLists();
    void showList(int id);
    void fillGoals();
    bool isClaimable(int list, int goal) const;
    bool hasClaimable(int list) const;
    bool dayHasClaimable(int day) const;

    void claim(int goal);
    void go();

    SpriteSheets sheets{"kfkh.plist"};
    TitledPanel* panel = nullptr;
    TabBar days, lists;          // of the selected day; a list's tag is the kind of its goals
    ScrollView* goals = nullptr; // a row's tag is its place
    int openDays = 0;
    std::map<int, std::set<int>> claimed; // places of goals by list
    int askedFor = 0;
};
