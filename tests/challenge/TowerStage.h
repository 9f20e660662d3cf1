#pragma once

#include "Stage.h"
#include "challenge/TrialLayer.h"
#include "local/replies/Challenges.h"
#include "player/Formation.h"
#include "player/GlobalSchedule.h"

#include <gtest/gtest.h>

// The trial tower for a player with two pets: floor 1 and 2 are fights, 3 sells buffs, 6 holds a box.
class TowerStage : public testing::Test
{
protected:
    static constexpr const char* LION = "1000010";
    static constexpr const char* BEAR = "1000004";
    static constexpr int BUFF_FLOOR = 3, BOX_FLOOR = 6;

    TowerStage()
    {
        GlobalSchedule::start();
        stage.givePet(LION, 10);
        stage.givePet(BEAR, 10);
        user->setUserEmbattleMapByKey(Formation::TOWER, {{LION, 1}, {BEAR, 2}});
    }

    void open(const TowerState& state)
    {
        map = stage.show(TrialLayer::create());
        EXPECT_EQ(stage.sent(TRIAL_INFO).substr(0, 4), "215:");
        stage.reply(towerState(state));
        stage.wait(0.5f);
    }

    void enter(int floor) { stage.tap(stage.find<ScrollView>()->container()->child(floor)); }

    // Stands on the floor, enters it, and gets that answer.
    void enter(const TowerState& state, const Package& floor)
    {
        open(state);
        enter(state.floor);
        EXPECT_EQ(stage.sent(), "216");
        stage.reply(floor);
        stage.wait(0.5f);
    }

    Stage stage;
    TrialLayer* map = nullptr;
};
