#include "local/replies/Modes.h"
#include "challenge/WorldBossLayer.h"
#include "city/HubMenu.h"
#include "local/tour/Routes.h"
#include "local/tour/Sight.h"
#include "local/tour/Visitor.h"
#include "ui/CountDown.h"
#include "ui/Screens.h"

// World boss, pet park and endless battle, each from the hub through a battle and back.
namespace
{
// To its end and on to where it began.
void fight()
{
    Routes::finishBattle();
    tap("确定");
}

// --- World boss

// The next fight is an hour away, which the server's clock never reaches.
void seeWaiting()
{
    const auto isScreen = [](const Node& node) { return dynamic_cast<const WorldBossLayer*>(&node) != nullptr; };
    auto* screen = dynamic_cast<WorldBossLayer*>(Sight::find(isScreen));
    BossState boss;
    boss.phase = BossState::WAITING;
    boss.startsAt = momentIn(3600);
    boss.best = {1, "阿栗", 1000033, 182700};
    boss.killer = {1, "北风", 1000007, 96400};
    constexpr int HEAD = 11; // bytes before the fields
    Package reply(WORLD_BOSS_INFO, bytesOf(worldBoss(2, boss)).substr(HEAD));
    screen->requestFinished(&reply, "");
    shoot("boss, before a fight");
    tap("规则");
    shoot("boss, rules");
    leave();
}

void seeBoss()
{
    tap(ChallengeButton::WORLD_BOSS);
    see("ui_annzi_jinruzhandou.png");
    shoot("boss");
    tap("ui_annzi_jinruzhandou.png");
    fight();
    see("冷却");
    shoot("boss, after a battle");
    tap("自动战斗");
    shoot("boss, on auto");
    see("ui_shuzi_fu.png");
    wait(0.3f);
    snap("boss, hit by others");
    for (int i = 0; i < 600 && !Sight::find("伤害奖励"); ++i)
        wait(1);
    shoot("boss has fallen");
    tap("伤害奖励");
    shoot("boss, rewards");
    tap("领取");
    see("ui_gongxhdzi.png");
    tap("确定");
    shoot("boss, a reward is taken");
    leave();
    seeWaiting();
    leave();
}

// --- Pet park

void visitPark()
{
    tap(ChallengeButton::PET_PARK);
    see("ui_tiaozhandjingl_biaotida.png");
    shoot("park");
    tap("ui_jinglingley_zhek.png");
    shoot("park, team");
    tap("ui_tanhao.png");
    shoot("park, rules");
    leave();
    tap("ui_buzhen_jia.png");
    tap("上阵");
    shoot("park, full team");
    tap("挑战");
    fight();
    see("ui_tiaozhandjingl_biaotida.png");
    leave();
}

// --- Endless battle

void seeEndless()
{
    constexpr int GOOD = 101, BUY = 9;
    tap(ChallengeButton::ENDLESS_BATTLE);
    see("第1关");
    shoot("endless");
    tapIn(GOOD, BUY);
    shoot("endless, how many");
    tap("确定");
    see("ui_gongxhdzi.png");
    tap("确定");
    tap("刷新");
    see("商品已经刷新");
    wait(0.5f);
    snap("endless, other goods");
    tap("挑战");
    fight();
    see("第2关");
    shoot("endless, next stage");
    leave();
}
}

void Routes::modes()
{
    tapIn(HubMenu::TAG, HubButton::CHALLENGES);
    seeBoss();
    visitPark();
    seeEndless();
    leave();
}
