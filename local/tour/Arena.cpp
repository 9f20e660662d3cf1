/*
 * Plays the arena and the ring as a player would, each route starting at the hub. Every step
 * depends on the screen that the one before left open: the helpers for lists and battle rewards
 * begin and end on the arena's own screen, which is known by 换一批. Both routes end their battle
 * with winBattle(), so only the way to it differs.
 */
#include "arena/ArenaCard.h"
#include "city/HubMenu.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "ui/Screens.h"

// The arena and the ring of rivals, from the hub through a battle and back.
namespace
{
constexpr int RANKING = 1, RANK_REWARDS = 3, RULES = 4, CHANGE = 6, BATTLE_REWARDS = 10; // in the arena

// Expects a battle to be under way and confirms its result, after which the caller waits for its
// own screen.
void winBattle()
{
    Routes::finishBattle();
    shoot("victory");
    tap("确定");
}

void lookAtLists()
{
    tap(RANKING);
    see("阿栗");
    shoot("ranking");
    leave();
    see("换一批");
    tap(RANK_REWARDS);
    see("达到第5000名");
    shoot("rewards for ranks");
    tap("达到第5000名");
    see("确定");
    tap("确定");
    shoot("rewards that are taken");
    leave();
    see("换一批");
    tap(RULES);
    shoot("rules");
    leave();
}

void claimForBattles()
{
    tap(BATTLE_REWARDS);
    see("每日零点重新计算");
    shoot("rewards for battles");
    tap("ui_kelingqu_icon.png");
    see("确定");
    tap("确定");
    leave();
    see("换一批");
}
}

void Routes::arena()
{
    tapIn(HubMenu::TAG, HubButton::ARENAS);
    tap(ChallengeButton::ARENA);
    see("换一批");
    shoot("arena");
    lookAtLists();
    tap(ArenaCard::FIGURE);
    shoot("an opponent");
    leave();
    tap(ArenaCard::CHALLENGE);
    winBattle();

    see("重置");
    shoot("a better rank");
    // The claim follows the first battle, for battles are what it rewards.
    claimForBattles();
    tap("重置");
    shoot("no more rest");
    tap("确定");
    wait(0.5f);
    tap(CHANGE);
    shoot("other opponents");
    leave();
    leave();
}

void Routes::rivals()
{
    tapIn(HubMenu::TAG, HubButton::ARENAS);
    tap(ChallengeButton::RIVALS);
    see("新叶擂台");
    shoot("ring");
    tap("ui_tanhao.png");
    shoot("rules");
    leave();
    tap("布阵");
    shoot("team");
    leave();
    tap("擂台守卫者");
    shoot("face to face");
    leave();
    tap("早起的可可");
    tap("战斗");
    winBattle();

    see("新叶擂台");
    shoot("the next level");
    tap("新叶擂台");
    see("ui_wangzuo_zijiicon.png");
    shoot("conquered");
    tap("奖励");
    // hold() keeps the finger down until letGo(), so the picture must be taken between them.
    hold("新叶擂台");
    shoot("what it brings");
    letGo();
    tap("一键领取");
    see("确定");
    shoot("a crown");
    tap("确定");
    shoot("taken");
    leave();
    leave();
    leave();
}
