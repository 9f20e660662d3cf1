#pragma once

#include "ui/HttpDelegate.h"
#include "ui/TabBar.h"

#include <map>
#include <set>

class LevelChooser;

// Challenges that can be tried a few times a day: what each may bring, how often it can still be tried, and when. To
// take part the player chooses one of its levels.
class ChallengeLayer : public HttpDelegate
{
public:
    static constexpr int TAG = 25; // by which guided steps find it

    static ChallengeLayer* create() { return make<ChallengeLayer>(); }
    bool init() override;
    void close() override;

    void clickButton(Node* sender) override; // by the guide

private:
    struct State
    {
        bool isOpen = false;
        uint64_t readyAt = 0; // after the last battle
        int triesLeft = 0;
    };
    void answered(Package& reply) override;
    Value row() const; // of the activity that is shown

    void join();
    std::string whyNot(); // empty: the player can join
    LevelChooser* chooseLevel();
    void select(int activity);

    bool readStates(Package& reply);
    void fillTabs();
    void markTab(int id); // as closed or done for today
    void showActivity();
    void addRewards(Node* banner);
    void addTries();

    SpriteSheets sheets{"challengeUI.plist"};
    ValueMap activities;
    std::map<int, State> states; // by activity
    std::set<int> cleared;       // levels
    TabBar tabs;
    Menu* menu = nullptr;
    Node* info = nullptr; // about the one that is shown
};
