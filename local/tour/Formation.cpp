/*
 * Changes the team in three steps: one pet for another, two places with each other, and a pet for
 * the free place. They must run in this order, for exchange() leaves the formation open for
 * arrange(), and fillPlace() starts on the screen to which arrange() has returned.
 */
#include "engine/system/Director.h"
#include "local/tour/Routes.h"
#include "local/tour/Sight.h"
#include "local/tour/Visitor.h"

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
    // The pet is found by its level, so the player must have one at 28.
    tap("28级");
    see("更换精灵");
    shoot("formation");
    tap("ui_tanhao.png");
    shoot("all attributes");
    leave();
    tap("更换精灵");
    see("上阵");
    shoot("all pets");
    // The button is looked for within the bear's own node.
    tapIn(BEAR, CHOOSE);
    see("布阵");
    shoot("another pet");
}

void arrange()
{
    tap("布阵");
    see("可用组合技");
    shoot("places");
    // Both ends are worked out before the touch, as the pet moves along with the finger.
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
}

void Routes::formation()
{
    exchange();
    arrange();
    fillPlace();
}
