/*
 * Checks that screens with daily counts ask the server again when the hour changes. Each case
 * opens a screen, feeds it yesterday's reply, moves the clock on and then feeds today's. While a
 * popup is open the request is put off, not dropped: it goes out once after the popup has closed.
 */
#include "ui/HttpDelegate.h"
#include "Stage.h"
#include "arena/JJCLayer.h"
#include "bag/Shop.h"
#include "campaign/RaidMap.h"
#include "challenge/PetParkLayer.h"
#include "challenge/TrialLayer.h"
#include "local/replies/Arena.h"
#include "local/replies/Campaign.h"
#include "local/replies/Challenges.h"
#include "local/replies/Modes.h"
#include "local/replies/Shops.h"
#include "player/GlobalSchedule.h"

#include <gtest/gtest.h>

namespace
{
constexpr int WOLF = 1900105, NIGHT = 1910101, SWEET = 1112001, ORE = 1122001, WHALE = 1000002, BEAR = 1000004;

// A shop needs its kind before it can be shown, so it cannot be given to the table as a bare
// create function.
BaseLayer* openShop()
{
    Shop* shop = Shop::create();
    shop->initUI(SHOP_NORMAL);
    return shop;
}
}

// Where the player would lose something on the screen of yesterday.
TEST(HttpDelegate, WhatCountsByTheDayIsAskedForEachHour)
{
    Stage stage;
    // The news is a text that only today's reply brings up. Three clears used today, for example,
    // leave none, so "3/3" appears only with the fresh record. The command of today's package is
    // also the request that is expected.
    const struct
    {
        std::function<BaseLayer*()> open;
        Package yesterday, today;
        std::string news;
    } cases[] = {
        {[] { return RaidMap::createWithLevel(NIGHT); }, levelRecords({{WOLF, {}}, {NIGHT, {.clearsToday = 3}}}),
         levelRecords({{WOLF, {}}, {NIGHT, {}}}), "3/3"},
        {openShop, shopGoods(0, {{.id = 1, .item = SWEET}}), shopGoods(0, {{.id = 2, .item = ORE}}),
         user->getItemNameByID(std::to_string(ORE))},
        {TrialLayer::create, towerState({.floor = 14, .bestFloor = 14}), towerState({.bestFloor = 14}), "扫荡到第10层"},
        {JJCLayer::createJJC, arenaInfo({.battles = 5}), arenaInfo({}), "5/5"},
        {PetParkLayer::create, parkTargets(5, {WHALE}), parkTargets(0, {BEAR}), "石熊"},
    };
    for (const auto& [open, yesterday, today, news] : cases)
    {
        SCOPED_TRACE(today.command);
        BaseLayer* screen = stage.show(open());
        stage.reply(yesterday);
        stage.wait(1);
        EXPECT_FALSE(stage.shows(news));
        stage.forgetSent();

        auto* dialog = make<BaseLayer>();
        screen->openPopup(dialog);
        // A full hour in milliseconds, so the hour changes whatever minute the clock shows.
        GlobalSchedule::setServerTime(GlobalSchedule::getServerTime() + 3'600'000);
        stage.wait(2);
        EXPECT_EQ(stage.sent(), "") << "the player is busy";
        dialog->close();
        stage.wait(2);
        EXPECT_EQ(stage.countSent(today.command), 1);
        stage.reply(today);
        EXPECT_TRUE(stage.shows(news)) << stage.texts();
    }
}
