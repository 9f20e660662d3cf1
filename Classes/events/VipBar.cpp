/*
 * Builds the sign of the player's VIP level, a meter towards the next level and two lines that say
 * what is missing. All of it is read from user once, so a later change needs a new bar. The node
 * is given no size; its origin is the left end of the meter, and the other parts are placed from
 * there.
 */
#include "events/VipBar.h"

#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Line.h"
#include "ui/Meter.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr Vec2 LEVEL{40, 38}, NEED{120, 49}, NEXT{120, 27};
constexpr float SMALL = 0.6f;

const TextStyle HINT{.size = 18, .color = Colors::HEADING};
const Meter::Look METER{.ground = "ui_zz_jindudi.png",
                        .filling = "ui_zz_jindudiup.png",
                        .text = {.size = 18, .color = {255, 247, 201}, .outline = {{85, 33, 13}, 1}}};

Node* createSign(const std::string& picture, float scale)
{
    Node* sign = Sprite::create(picture);
    sign->setScale(scale);
    return sign;
}

Node* createLevel(int level, float scale)
{
    Node* digits = createSpriteTTF(level, "ui_jjc_shuzi_");
    digits->setScale(scale);
    return digits;
}

void addNextLevel(Node* bar, int end)
{
    const std::string diamond = user->getMoneyIconSmall(MONEY_DIAMOND);
    // The subtraction is done in 64 bits and then clamped, so it can't overflow: with an end of
    // 500 and 120 reached, it shows 380.
    bar->add(createLine({{Label::create("再充值", HINT)},
                         {createSign(diamond, SMALL), 2},
                         {Label::create(IntToStr(clampToInt(int64_t(end) - user->vipExp)), HINT), 4}}),
             {.at = NEED, .anchor = MIDDLE_LEFT});
    bar->add(createLine({{Label::create("即可成为", HINT)},
                         {createSign("ui_huangguan.png", SMALL), 2},
                         {createLevel(user->vipLevel + 1, SMALL), 4}}),
             {.at = NEXT, .anchor = MIDDLE_LEFT});
}
}

Node* createVipBar()
{
    Node* bar = Node::create();
    bar->add(createLine({{createSign("ui_huangguan.png", 1)}, {createLevel(user->vipLevel, 1), 5}}), {.at = LEVEL});
    Meter* meter = bar->add(Meter::create(METER), {.anchor = MIDDLE_LEFT});
    // At the highest level there is nothing to aim for, so the meter is full and the two lines are
    // left out.
    if (user->vipLevel >= user->getBaseSystemMap()["vip_lv_limit"].asInt())
    {
        meter->showFull(lang("xtts005"));
        return bar;
    }
    // The goal stands in the row of the current level, not in that of the next.
    const int end = user->getBaseVipMap()[IntToStr(user->vipLevel)]["vip_exp"].asInt();
    meter->show(user->vipExp, end);
    addNextLevel(bar, end);
    return bar;
}
