/*
 * Plays the game against the local server, which answers for itself instead of being scripted. The
 * tests log in as the "veteran" player, claim or buy through the event screens or by sending
 * orders directly, and compare the game's view with the server's. What was gained must still be
 * there after another login.
 */
#include "LocalPlay.h"
#include "draws/DrawReveal.h"
#include "events/EventGoal.h"
#include "events/GroupGoods.h"
#include "events/HappyCZ.h"
#include "events/HappyXSSCLayer.h"
#include "events/TuanGouLayer.h"
#include "events/ZcmLayer.h"
#include "ui/Texts.h"

namespace
{
class LocalGoals : public LocalPlay
{
protected:
    LocalGoals() : LocalPlay("veteran") {}
};
}

TEST_F(LocalGoals, EventsThatAreOverHaveNoButton)
{
    constexpr uint64_t WEEK = 7 * 24 * 3'600'000;
    user->serverGroupID = 1; // chosen with the server
    logIn();
    EXPECT_EQ(user->getActiveButtonMap().size(), 4);
    user->serverTime += WEEK;
    EXPECT_EQ(user->getActiveButtonMap().size(), 0);
}

// What the game offers to claim, the server must pay, and nothing else.
TEST_F(LocalGoals, AreCountedAlikeByGameAndServer)
{
    logIn();
    // The reply is a stream, so the fields have to be read in just this order: day, arena wins,
    // arena rank, tower floor. The user gets the server's values, so both sides count from the
    // same state.
    Package state = ask([] { message->sendOneOrder(OPEN_SERVICE_INFO); });
    const int today = state.getInt();
    user->arenaWinCount = state.getInt();
    user->arenaRank = state.getInt();
    user->trialTopFloor = state.getInt();
    // The loop judges which days are open by this number; if the two disagreed, its results would
    // mean nothing.
    ASSERT_EQ(today, user->openServerDay);

    int paid = 0;
    for (const auto& [day, row] : user->getBaseKFDataMap())
        for (const Value& id : row["tabid"].asVector())
        {
            const int list = id.asInt();
            const Value goals = user->getBaseKFActivey()[id.asString()];
            for (int goal = 0; goal < goals["conditions"].asVector().size(); ++goal)
            {
                const bool isReached = eventGoal(list, goals["conditions"][goal].asVector(), "").isReached();
                const bool isOpen = std::stoi(day) <= today;
                // An empty refusal means that the server paid. The first claim must be paid
                // exactly when the game counts the goal as reached and its day is open; the second
                // must be refused either way, as already paid or still not due.
                const auto claim = [&] { message->sendHappyKFgetItem(list, goal); };
                EXPECT_EQ(refusalOf(claim).empty(), isReached && isOpen) << list << "/" << goal;
                EXPECT_NE(refusalOf(claim), "") << "a second time";
                paid += isReached && isOpen;
            }
        }
    // Without this the test would also pass if game and server agreed on paying nothing.
    EXPECT_GT(paid, 5);
}

TEST_F(LocalGoals, WhatEventsGiveIsThereAtTheNextLogin)
{
    logIn();
    stage.show(HappyCZ::create());
    settle();
    tap(lang("hdxt005").c_str());
    takeRewards();

    user->serverGroupID = 1; // chosen with the server
    stage.show(HappyXSSCLayer::create());
    settle();
    tap(lang("xssc015").c_str());
    stage.wait(8);
    tap(DrawReveal::CONFIRM);
    for (const int box : {0, 1})
    {
        tap(box);
        takeRewards();
    }

    stage.show(ZcmLayer::create());
    settle();
    tap(ZcmLayer::PAY);
    stage.wait(2);

    stage.show(TuanGouLayer::create());
    settle();
    // Buttons for buying are looked up inside their own entry, here the one tagged 2.
    stage.tap(stage.find(2)->child(BUY_GOODS));
    tap(lang("queding").c_str());
    takeRewards();

    expectTheSameAtTheNextLogin();
}
