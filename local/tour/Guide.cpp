#include "battle/BattleScene.h"
#include "battle/ComboSkillLayer.h"
#include "guide/Tutorial.h"
#include "local/tour/Routes.h"
#include "local/tour/Sight.h"
#include "local/tour/Visitor.h"
#include "login/LoginMenu.h"

#include <algorithm>

// A new player's first chapter: the guide leads from the first login to the chapter's last level.
namespace
{
constexpr const char* TARGET = "ui_tutorail_halo.png";
constexpr const char* NEXT_LINE = "ui_xiala.png";

// The first touches bring what else there is to say.
void goOn(const char* by)
{
    const int step = tutorial->currentStepID();
    while (tutorial->currentStepID() == step)
        tap(by);
}

void listen(const char* line, const char* picture)
{
    see(line);
    shoot(picture);
    goOn(NEXT_LINE);
}

void follow(const char* line, const char* picture)
{
    see(line);
    wait(2); // stars and cards come after the guide
    shoot(picture);
    goOn(TARGET);
}

void follow()
{
    see(TARGET);
    goOn(TARGET);
}

// --- In battle

enum Gesture
{
    FIRE,
    THROW_AWAY
};

// The finger goes over all tiles of an element, or takes one of them out of the row.
void play(const char* line, const char* picture, int element, Gesture gesture = FIRE)
{
    see(line);
    const BattleScene* battle = BattleScene::getInstance();
    const ComboSkillLayer* board = battle->board();
    waitUntil([&] { return board->isEnableCtrl(); });
    snap(picture);
    const std::vector<int>& tiles = battle->petRow.tiles();
    const int first = int(std::ranges::find(tiles, element) - tiles.begin());
    const int last = first + int(std::ranges::count(tiles, element)) - 1;
    Director::touchDown(board->slot(first));
    for (int tile = first + 1; gesture == FIRE && tile <= last; ++tile)
        Director::touchMove(board->slot(tile));
    if (gesture == THROW_AWAY)
        Director::touchMove(board->slot(first) + Vec2{0, 150});
    wait(0.2f);
    letGo();
}

// It may bring a new level.
void win(const char* picture)
{
    wait(3);
    BattleScene::getInstance()->skipRest();
    follow("打得漂亮", picture);
    wait(1);
    if (Sight::find("训练师等级"))
        tap("确定");
}

// --- The way

void begin()
{
    tap("知道了");
    tap(LoginMenu::ENTER);
    see("给自己起个响亮的名字吧");
    tap("确定");
    listen("欢迎来到风铃镇", "welcome");
    follow("从这里出发", "to the campaign");
}

void firstBattle()
{
    follow("第一关的对手", "the first level");
    listen("每一回合都会出现新的元素", "elements");
    play("先点一下这个元素", "one tile", 1);
    play("四个连在一起", "four tiles", 6);
    win("the first victory");
}

void reward()
{
    follow("先回小镇", "back to the town");
    follow();
    follow("打赢了就有奖励", "to the tasks");
    follow("奖励就是你的了", "the first reward");
    tap("确定");
    see("训练师等级");
    shoot("a new level");
    tap("确定");
}

void draw()
{
    listen("毒叶怪平时胆子最小", "an invitation");
    follow("新的伙伴就在这里", "to the draws");
    follow("是焰龙", "a new pet");
    follow();
    follow("这里还空着", "a free place");
    follow("点「上阵」", "who shall stand there");
}

void secondBattle()
{
    follow("伙伴们都准备好了", "to the campaign again");
    follow("让大家看看", "the second level");
    follow("气集满了", "a skill is ready");
    play("再把这两个元素", "two tiles", 6);
    win("the second victory");
    listen("配合得真好", "praise");
}

void toTheWolf()
{
    follow("继续前进吧", "onwards");
    follow();
    play("它挡在中间了", "a tile in the way", 1, THROW_AWAY);
    play("三个连起来了", "three tiles", 6);
    win("the third victory");
    follow("接着来", "the fourth level");
    play("把这两个元素", "a sure hit", 6);
    win("the fourth victory");
    listen("雪狼王的地盘", "before the last level");
    follow();
    listen("凑不齐一样的元素", "a turn can be given up");
    follow("点一下倒计时", "by its timer");
    wait(3);
    BattleScene::getInstance()->skipRest();
    see("确定");
    wait(2);
    shoot("the wolf is beaten");
    tap("确定");
    see("训练师等级");
    wait(1);
    shoot("a level for it");
    tap("确定"); // leads back to the town
    see("雪狼王认输了");
    shoot("elite levels are open");
}
}

void Routes::guide()
{
    begin();
    firstBattle();
    reward();
    draw();
    secondBattle();
    toTheWolf();
}
