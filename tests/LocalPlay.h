/*
 * Lets a test play through the real screens and checks the game's own bookkeeping against the
 * server's. The transport counts open requests, so that each tap can wait until all are answered
 * before the test looks at the stage. At the end the test logs in again and compares what the
 * player had before with what the server reports.
 */
#pragma once

#include "LocalGame.h"
#include "items/ItemGetEffect.h"
#include "items/TopLayer.h"
#include "player/GlobalSchedule.h"

#include <algorithm>
#include <map>

// Plays on the screens themselves, with the local server behind them. What the game has counted must be what the server
// says at the next login.
class LocalPlay : public LocalGame
{
protected:
    explicit LocalPlay(const char* player) : LocalGame(player) {}
    void SetUp() override
    {
        LocalGame::SetUp();
        GlobalSchedule::start();
        // Must follow LocalGame::SetUp, which takes the transport away. The inner capture holds
        // the request until its reply is there.
        HttpConn::setTransport([this](const std::string& url, const std::string& body, const Ref<HttpConn>& request) {
            ++asked;
            Http::post({.url = url, .body = body}, {request.get(), [this, request](const HttpReply& reply) {
                                                        --asked;
                                                        request->onHttpRequestCompleted(reply);
                                                    }});
        });
    }

    // Until all is answered and what opens is open. The bar at the top must then show what the player has.
    void settle()
    {
        EXPECT_TRUE(TestServer::tickUntil([this] { return asked == 0; }));
        stage.wait(0.6f);
        // The texts are taken before the bar is refreshed from the user. If the refresh changes
        // them, something altered the player's belongings without updating the bar.
        const std::string shown = stage.texts();
        if (auto* bar = stage.find<TopLayer>())
            bar->updataUserInfo();
        EXPECT_EQ(stage.texts(), shown) << "updataUserInfo has been forgotten";
    }
    void tap(int tag)
    {
        stage.tapTag(tag);
        settle();
    }
    void tap(const char* text)
    {
        stage.tap(text);
        settle();
    }
    void takeRewards()
    {
        ASSERT_TRUE(stage.find<ItemGetEffect>()) << stage.texts();
        stage.wait(1);
        tap("确定");
    }

    void logIn()
    {
        LocalGame::logIn();
        user->checkPowerTime(); // as the hub does
    }
    void logInAgain()
    {
        // Playing has replaced the scene that held the former screen, so requests need a new one
        // to report to.
        screen = stage.show(LocalScreen::create());
        logIn();
    }
    void expectTheSameAtTheNextLogin()
    {
        const auto before = belongings();
        const int stamina = user->stamina;
        logInAgain();
        EXPECT_NEAR(user->stamina, stamina, 3) << "more than the test's faster clock brings";
        const auto now = belongings();
        // Both maps are sorted by key, as set_difference needs. If the game has pet 7 at level 3
        // and the server at level 4, server holds ("pet 7", 4) and game ("pet 7", 3).
        std::vector<std::pair<std::string, int>> server, game;
        std::ranges::set_difference(now, before, std::back_inserter(server));
        std::ranges::set_difference(before, now, std::back_inserter(game));
        EXPECT_EQ(server, game);
    }

private:
    // The prefixes keep pets and money apart from items, which go by their bare ID. An item with
    // the count 0 still differs from a missing one.
    static std::map<std::string, int> belongings()
    {
        std::map<std::string, int> all{
            {"level", user->level}, {"exp", user->exp}, {"vip", user->vipLevel}, {"vip exp", user->vipExp}};
        for (int type = MONEY_GOLD; type < MONEY_END; ++type)
            all["money " + std::to_string(type)] = user->getMoneyValueByType(MoneyType(type));
        for (const auto& [id, item] : user->getUserItemMap())
            all[id] = item["itemCount"].asInt();
        for (const auto& [id, pet] : user->getUserPetsMap())
            all["pet " + id] = pet["petLv"].asInt();
        return all;
    }

    int asked = 0;
};
