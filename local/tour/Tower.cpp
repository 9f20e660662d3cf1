/*
 * Walks the challenges in two routes. One climbs the tower's first six floors in order, with
 * battles, a stop for buffs and a box at the end; the other looks at the posters, sweeps the tower
 * and plays a timed challenge. The helpers pass the open screen on to each other, so each relies
 * on where the one before it stopped.
 */
#include "city/HubMenu.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "player/GameUser.h"
#include "ui/Screens.h"

#include <utility>

// The trial tower, floor by floor and in one sweep, and the timed challenges.
namespace
{
// These numbers are node tags: they go to the tap that takes an int, which searches the whole
// scene for them.
constexpr int JOIN = 11; // a timed challenge
constexpr int FIRST_FLOOR = 1, FLOOR_OF_BUFFS = 3, FLOOR_OF_BOX = 6;

void seePosters()
{
    tapIn(HubMenu::TAG, HubButton::ARENAS);
    shoot("arenas");
    leave();
    // The level is lowered only in the client's data, so that the same screen can be pictured with
    // locks and without. It is put back before the screen is opened again, and the screen stays
    // open for sweep.
    const int level = std::exchange(user->level, 20);
    tapIn(HubMenu::TAG, HubButton::CHALLENGES);
    shoot("challenges, most of them locked");
    leave();
    user->level = level;
    tapIn(HubMenu::TAG, HubButton::CHALLENGES);
    shoot("challenges");
}

void sweep()
{
    tap(ChallengeButton::TRIAL_TOWER);
    see("扫荡到");
    shoot("the offer to sweep");
    tap("确定");
    see("下一步");
    shoot("what the sweep has brought");
    tap("下一步");
    shoot("its boxes");
    tap("全部开启");
    see("ui_gongxhdzi.png");
    shoot("they are opened");
    tap("确定");
    tap("下一步");
    tap("攻击之力");
    wait(0.5f);
    shoot("its buffs");
    // Leaving with buffs still to be had brings up a question, which is pictured and then
    // confirmed.
    leave();
    wait(0.5f);
    shoot("before buffs are given up");
    tap("确定");
    wait(0.5f);
}

void lookAround()
{
    hold("ui_daoguan_bufficon.png");
    shoot("what the buffs do");
    letGo();
    tap("规则");
    shoot("the rules");
    leave();
    tap("奖励");
    shoot("what floors earn");
    tap("第3层");
    see("ui_gongxhdzi.png");
    tap("确定");
    shoot("one is taken");
    leave();
}

void completeTeam()
{
    // Fills two empty places. Each turn looks for the plus sign anew, so the pause lets the team
    // change before the next search.
    for (int place = 0; place < 2; ++place)
    {
        tap("ui_buzhen_jia.png");
        shoot("who can join the team");
        tap("上阵");
        wait(0.5f);
    }
}

// Plays the battle to its end and confirms the result, which leads back to the screen it was
// started from.
void fight()
{
    Routes::finishBattle();
    tap("确定");
}

void win(const char* opponent)
{
    tap(opponent);
    fight();
    wait(1);
}

void chooseOpponent()
{
    tap(FIRST_FLOOR);
    see("ui_xbiaoti_xzdshou.png");
    shoot("opponents");
    completeTeam();
    shoot("a team");
    win("ui_daoguan_jueselv.png");
    shoot("one floor up");
}

void climb(int floor)
{
    tap(floor);
    see("ui_xbiaoti_xzdshou.png");
    win("ui_daoguan_jueselv.png");
}

void buyBuff()
{
    tap(FLOOR_OF_BUFFS);
    see("ui_daoguan_xianshik.png");
    tap("元素之潮");
    wait(0.5f);
    shoot("buffs of a floor");
    leave();
    wait(0.5f);
    tap("确定");
}

void openBox()
{
    tap(FLOOR_OF_BOX);
    see("ui_gongxhdzi.png");
    tap("确定");
    shoot("a box");
    tap("开启");
    wait(1);
    // A snap, since shoot would first wait until the screen has been quiet for a while, and the
    // opening would be over.
    snap("it opens");
    see("ui_gongxhdzi.png");
    wait(1);
    tap("确定");
    shoot("a box once more");
    leave();
}

void takeChallenge()
{
    tap(ChallengeButton::ACTIVITIES);
    see("剩余次数");
    shoot("timed challenges");
    tap("经验果园");
    shoot("another one");
    tap(JOIN);
    wait(0.5f);
    shoot("its levels");
    tap("ui_tansuo_nandu1.png");
    fight();
    see("剩余次数");
    tap("经验果园");
    shoot("after its battle");
    // One for the challenge and one for the list below it.
    leave();
    leave();
}
}

void Routes::tower()
{
    tapIn(HubMenu::TAG, HubButton::CHALLENGES);
    tap(ChallengeButton::TRIAL_TOWER);
    // Turns down the offer to sweep, so that the floors are there to be climbed one at a time.
    tap("取消");
    chooseOpponent();
    climb(2);
    buyBuff();
    climb(4);
    climb(5);
    openBox();
}

void Routes::challenges()
{
    seePosters();
    sweep();
    lookAround();
    // lookAround has closed only its own windows; this closes the tower, so that takeChallenge
    // finds its button.
    leave();
    takeChallenge();
}
