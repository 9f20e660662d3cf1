/*
 * Runs the boss screen through its phases with canned answers and a clock set by the test. While
 * waiting it counts down to the start, while fighting it asks for news every 5 seconds, and once
 * the boss has fallen it shows the killer and the rewards. A new phase comes with a full state,
 * which the screen requests when the start is due, the time is over or no health is left.
 */
#include "Stage.h"
#include "battle/BattleScene.h"
#include "challenge/WorldBossLayer.h"
#include "items/ItemGetEffect.h"
#include "local/replies/Battles.h"
#include "local/replies/Modes.h"
#include "player/GlobalSchedule.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int REWARDS = 2, RULES = 3, FIGHT = 4; // buttons
constexpr int WOLF = 1;                          // wants 10,000, 40,000, 100,000, ... damage
constexpr int SECOND = 1000;

class WorldBosses : public testing::Test
{
protected:
    WorldBosses()
    {
        GlobalSchedule::start();
        // The player's own clock is set to a fixed date before any time is worked out from it, as
        // in() below builds on it.
        user->serverTime = SceneStage::DATE;
        user->setLocalTime();
        user->nickName = "Ann";
        user->serverID = 3;

        fight.phase = BossState::FIGHTING;
        fight.endsAt = in(600);
        fight.hp = 250'000;
        fight.fullHp = 1'000'000;
        fight.ranking = {{3, "Ann", 0, 500}, {4, "Ann", 0, 400}, {3, "Bo", 0, 300}};
    }
    // Times are points in milliseconds; the seconds are widened first so the product is not worked
    // out as an int.
    static uint64_t in(int seconds) { return user->getLocalTime() + uint64_t(seconds) * SECOND; }

    void open(const BossState& boss)
    {
        screen = stage.show(WorldBossLayer::create());
        EXPECT_EQ(stage.sent(), "300");
        stage.reply(worldBoss(WOLF, boss));
        stage.tick();
    }

    Stage stage;
    BossState fight;
    WorldBossLayer* screen = nullptr;
};
}

TEST_F(WorldBosses, LoseHpByOthersHandsUntilTheyFall)
{
    open(fight);
    stage.wait(5.1f);
    EXPECT_EQ(stage.sent(), "301");
    EXPECT_TRUE(screen->buttonsEnabled) << "in passing";
    fight.hp = 240'000;
    fight.ranking = {{3, "Bo", 0, 10'300}};
    stage.tapTag(FIGHT);
    EXPECT_EQ(stage.sent(), "303");
    // The answer to the refresh arrives while the fight is still being asked for. It may update
    // the ranking but must not unlock the buttons, which only the refusal below does.
    stage.reply(worldBossRefresh(fight));
    EXPECT_FALSE(screen->buttonsEnabled) << "the fight is still asked for";
    stage.refuse("xtts188");
    EXPECT_TRUE(stage.shows("10300"));
    EXPECT_FALSE(stage.showsWhole("400")) << "of the longer ranking before";

    stage.wait(5);
    EXPECT_EQ(stage.sent(), "301");
    // A lost refresh changes nothing on the screen, and the next one still goes out 5 seconds
    // later.
    stage.replyCutShort(worldBossRefresh(fight));
    EXPECT_TRUE(stage.shows("10300"));
    stage.wait(5);
    // No health left makes the screen ask for the whole state, which then names the killer. After
    // that the regular requests stop.
    fight.hp = 0;
    stage.reply(worldBossRefresh(fight));
    EXPECT_EQ(stage.sent(WORLD_BOSS_INFO), "300");
    BossState end;
    end.phase = BossState::ENDED;
    end.killer = BossFighter{3, "Bo", 1, 777};
    stage.reply(worldBoss(WOLF, end));
    EXPECT_TRUE(stage.shows("777"));
    stage.wait(10);
    EXPECT_EQ(stage.sent(), "");
}

TEST_F(WorldBosses, AnAnswerFromAnEarlierFightChangesNothing)
{
    open(fight);
    stage.wait(5.1f);
    fight.endsAt = 0;
    // Built now but delivered only after the end: 620 seconds are more than the 600 the fight
    // lasts. The ranking in it must not appear, nor may it cause another request.
    const Package late = worldBossRefresh(fight);
    stage.wait(620);
    EXPECT_EQ(stage.sent(WORLD_BOSS_INFO), "300") << "its time is over";
    BossState end;
    end.phase = BossState::ENDED;
    stage.reply(worldBoss(WOLF, end));
    stage.reply(late);
    EXPECT_FALSE(stage.shows("Bo"));
    EXPECT_EQ(stage.countSent(WORLD_BOSS_INFO), 0);
}

TEST_F(WorldBosses, AreFoughtAfterARest)
{
    fight.readyAt = in(30);
    fight.hp = 3'000'000'000; // more than a fighter can have
    open(fight);
    EXPECT_TRUE(stage.shows("30s"));
    stage.tapTag(FIGHT);
    EXPECT_TRUE(stage.shows(lang("sjboss13")));
    // One second more than the rest of 30, so the countdown has to be gone, not stuck at 0s. The
    // regular requests sent meanwhile are then forgotten.
    stage.wait(31);
    stage.forgetSent();
    EXPECT_FALSE(stage.shows("0s"));
    stage.tapTag(FIGHT);
    EXPECT_EQ(stage.sent(), "303");
    stage.replyCutShort(battleAllowed(TO_WORLD_BOSS_BATTLE, "token"));
    EXPECT_FALSE(BattleScene::getInstance());
    stage.tapTag(FIGHT);
    stage.reply(battleAllowed(TO_WORLD_BOSS_BATTLE, "token"));
    stage.tick();
    ASSERT_TRUE(BattleScene::getInstance());
    EXPECT_EQ(BattleScene::getInstance()->order.type, BATTLE_WORLD_BOSS);
    // The health of 3,000,000,000 does not fit into an int and is cut to the largest one.
    EXPECT_EQ(BattleScene::getInstance()->order.bossHp, 2'147'483'647);
}

TEST_F(WorldBosses, AreFoughtByTheServerForVips)
{
    open(fight);
    user->vipLevel = 3;
    stage.tap("自动战斗");
    EXPECT_TRUE(stage.shows(lang("sjboss15")));
    EXPECT_EQ(stage.sent(), "");
    user->vipLevel = 4;
    stage.tap("自动战斗");
    EXPECT_EQ(stage.sent(), "302");
    stage.reply(worldBossAuto(in(60)));
    EXPECT_FALSE(stage.find(FIGHT));
    // The same answer comes twice, yet the first one hides the fight button and the second brings
    // it back: each accepted request switches the automatic fight over.
    stage.tap("自动战斗");
    stage.reply(worldBossAuto(in(60)));
    EXPECT_TRUE(stage.find(FIGHT));
}

TEST_F(WorldBosses, RewardDamage)
{
    BossState end;
    end.phase = BossState::ENDED;
    // Enough for the first two rewards, at 10,000 and 40,000. The first is claimed, counted from
    // 0, so the button claims the second, which is sent as 2, counted from 1.
    end.ownDamage = 40'000;
    end.claimed = {0};
    open(end);
    stage.tapTag(REWARDS);
    stage.wait(0.5f);
    stage.tap("领取");
    EXPECT_EQ(stage.sent(), "305: 00 00 00 02");
    // A lost answer gives no gold and leaves the reward open to be claimed again.
    stage.replyCutShort(worldBossReward({{MONEY_GOLD, 50'000}}));
    EXPECT_EQ(user->gold, 0);
    stage.tap("领取");
    stage.reply(worldBossReward({{MONEY_GOLD, 50'000}}));
    EXPECT_EQ(user->gold, 50'000);
    stage.wait(1);
    stage.tap("确定");
    EXPECT_FALSE(stage.showsWhole("领取"));
}

TEST_F(WorldBosses, AreAwaited)
{
    BossState next;
    next.phase = BossState::WAITING;
    next.startsAt = in(90);
    open(next);
    EXPECT_TRUE(stage.shows("00:01:30"));
    // The rules stay open while the 90 seconds run out, and the state must be asked for all the
    // same.
    stage.tapTag(RULES);
    stage.wait(91);
    EXPECT_EQ(stage.sent(), "300");
    stage.refuse("xtts188");
    // After a refusal the screen pauses: nothing goes out within 2 seconds, but the request is
    // repeated before 7 have passed.
    stage.wait(2);
    EXPECT_EQ(stage.sent(), "");
    stage.wait(5);
    EXPECT_EQ(stage.sent(), "300") << "not at once, but again";
    stage.reply(worldBoss(WOLF, fight));
    EXPECT_TRUE(stage.find(FIGHT));
}
