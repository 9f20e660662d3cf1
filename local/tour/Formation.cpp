#include "campaign/BattleQuickly.h"
#include "city/MainCity.h"
#include "local/tour/Routes.h"
#include "local/tour/Sight.h"
#include "local/tour/Visitor.h"
#include "player/GameUser.h"

// Who fights, and where.
namespace
{
constexpr int PET = 100, PAD = 200; // on the board, and the place
constexpr int BEAR = 1000004;       // waits for a place
constexpr int CHOOSE = 3;           // the button beside a pet

Vec2 middleOf(int tag)
{
    const Node* node = Sight::find(tag);
    return node->toWorld(node->size().center());
}

void exchange()
{
    tap("28级");
    see("更换精灵");
    shoot("formation");
    tap("ui_tanhao.png");
    shoot("all attributes");
    leave();
    tap("更换精灵");
    see("上阵");
    shoot("all pets");
    tapIn(BEAR, CHOOSE);
    see("布阵");
    shoot("another pet");
}

void arrange()
{
    tap("布阵");
    see("可用组合技");
    shoot("places");
    const Vec2 from = middleOf(PET + 1) + Vec2{0, 40}, to = middleOf(PAD + 3) + Vec2{0, 20};
    Director::touchDown(from);
    Director::touchMove((from + to) * 0.5f);
    Director::touchMove(to);
    snap("a pet in the hand");
    Director::touchUp(to);
    wait(0.6f);
    shoot("two have changed places");
    leave();
    see("阵容已保存");
    wait(0.6f);
    snap("saved");
}

void fillPlace()
{
    tap("ui_buzhen_jia.png");
    see("上阵");
    tap("上阵");
    see("布阵");
    shoot("six pets");
    leave();
    shoot("the hub follows");
}

void sweep()
{
    user->targetItemID = 1122001;
    Sweep sweep{.extras = {1116002, 2, 1122001, 3}};
    for (int round = 0; round < 10; ++round)
        sweep.rounds.push_back({.gold = 1200, .exp = 60, .items = {1122001, 1, 1112001, 2 + round % 3}});
    MainCity::getInstance()->openPopup(BattleQuickly::create(sweep, {.several = true, .levelID = 1900101}));
    see("第2轮");
    wait(2);
    snap("a sweep");
    see("额外奖励");
    shoot("rewards of a sweep");
    leave();
}
}

void Routes::formation()
{
    exchange();
    arrange();
    fillPlace();
    sweep();
}
