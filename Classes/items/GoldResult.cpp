/*
 * Lays a dark shade over the dialog and shows on it what a purchase of gold brought, with one
 * layout for a single purchase and another for a series. The result hangs on the shade and goes
 * with it, while the light and the coins hang on the dialog and remove themselves when their
 * actions end. The end of a touch removes the shade first and calls ended after that.
 */
#include "items/GoldResult.h"

#include "items/MoneyTag.h"
#include "player/GameUser.h"
#include "ui/Line.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
// Below the upper edge of the window.
constexpr float RAYS = 184;
constexpr float TITLE = 183; // its lower edge
constexpr float LIGHT = 251;
constexpr float RIBBON = 210; // its lower edge
constexpr float GOLD = 249;
constexpr float COUNTS = 243;
constexpr float SUM = 295;
constexpr float HINT = 372;

constexpr int COINS = 30;
constexpr Color SHADE_COLOR{0, 0, 0, 127};
const TextStyle TEXT{.size = 25, .color = {232, 224, 189}};
const TextStyle VALUE{.size = 25, .color = {0, 188, 92}};
const TextStyle HINT_STYLE{.color = {141, 141, 141}};

// Distances count downwards, while y grows upwards: in a window 640 high, 184 becomes y = 456.
Vec2 belowTop(float distance)
{
    const Size window = Director::windowSize();
    return {window.width / 2, window.height - distance};
}

// A picture and its mirror image, side by side.
void addPair(Node* result, const char* picture, Vec2 at, Vec2 anchor, float scale)
{
    // The negative horizontal scale mirrors the picture about its anchor. The anchors passed in
    // are on the right edge, so the two halves meet at the given point.
    for (const float side : {scale, -scale})
        result->add(Sprite::create(picture), {.at = at, .anchor = anchor})->setScale(side, scale);
}

void addLight(Node* dialog)
{
    Sprite* light = dialog->add(Sprite::create("jinhuaguangtiao_1.png"), {.at = belowTop(LIGHT), .scale = 2});
    light->run({animate(createAnimation("jinhuaguangtiao_", 1, 0.06f)), removeSelf()});
}

void addCoin(Node* dialog, const Animation& spinning)
{
    const float wait = float(getRandIndex(0, 80)) / 100;
    // Draws of 100 and 250 put the target 250 left of the light's centre and 50 above it.
    const Vec2 target = belowTop(LIGHT) + Vec2{float(getRandIndex(0, 700)) - 350, float(getRandIndex(0, 300)) - 200};

    Sprite* coin = dialog->add(Sprite::create("jinbi_1.png"), {.at = belowTop(RAYS)});
    // Invisible until its wait is over, or all coins would show at the starting point at once.
    coin->setOpacity(0);
    // The three sequences run side by side and must begin with the same wait to stay in step. With
    // a wait of 0.4 s the coin flies from 0.4 to 0.9 s, fades until 1.0 s and is then removed by
    // the last one.
    coin->run({delay(wait), fadeIn(0.02f), animate(spinning)});
    coin->run({delay(wait), moveTo(0.5f, target)});
    coin->run({delay(wait + 0.5f), fadeOut(0.1f), removeSelf()});
}

void addPurchase(Node* result, const GoldBought& bought)
{
    // A factor of 1 is an ordinary purchase. Any other becomes part of a file name, so each factor
    // that can occur needs its own picture: 2 asks for ui_texiaobiaoti_baoji2.png.
    Node* title = bought.critical == 1
                      ? Sprite::create("ui_texiaobiaoti_dianjincg.png")
                      : createLine({{Sprite::create(formatText("ui_texiaobiaoti_baoji%i.png", bought.critical))},
                                    {Sprite::create("ui_texiaobiaoti_baoji.png")}});
    result->add(title, {.at = belowTop(TITLE), .anchor = BOTTOM_CENTER});
    result->add(createLine({{Sprite::create(user->getMoneyIconSmall(MONEY_GOLD))},
                            {Label::create(formatText("+%i", bought.gold), {.size = 24})}}),
                {.at = belowTop(GOLD)});
}

void addSeries(Node* result, const GoldBought& bought)
{
    result->add(Sprite::create("ui_texiaobiaoti_dianjindcg.png"), {.at = belowTop(TITLE), .anchor = BOTTOM_CENTER});
    result->add(createLine({{Label::create(lang("djhm10"), TEXT)},
                            {Label::create(IntToStr(bought.times), VALUE), 3},
                            {Label::create(lang("djhm08"), TEXT)},
                            {Label::create(IntToStr(bought.critical), VALUE), 3},
                            {Label::create(lang("qdxt006"), TEXT)}}),
                {.at = belowTop(COUNTS)});
    result->add(createLine({{Label::create(lang("djhm07"), TEXT)},
                            {MoneyTag::create(MONEY_GOLD, bought.gold, {.text = VALUE}), 3}}),
                {.at = belowTop(SUM)});
}
}

void showGoldResult(Node* dialog, const GoldBought& bought, Callback<void()> ended)
{
    Node* shade = dialog->add(ColorLayer::create(SHADE_COLOR));
    // Accepts a touch wherever it lands, which keeps it from the dialog below. A cancelled touch
    // leaves the result standing.
    shade->onTouch({
        .began = [](const Touch&) { return true; },
        .ended =
            [shade, ended = std::move(ended)](const Touch&) {
                shade->removeFromParent();
                ended();
            },
        .cancelled = [](const Touch&) {},
    });
    Node* result =
        shade->add(Node::create(Director::windowSize()), {.at = shade->size().center(), .anchor = CENTER, .scale = 0});
    // The result starts at scale 0 and can't be seen until this has run.
    result->run(growIn());

    result->add(Sprite::create("jinhuachenggongbeijing_1.png"), {.at = belowTop(RAYS), .scale = 1.5f})
        ->run(forever(rotateBy(3, 180)));
    if (bought.series)
        addPair(result, "ui_texiaotanchuangdits.png", belowTop(RIBBON), BOTTOM_RIGHT, 1);
    addPair(result, "ui_texiaotanchuangdi.png", belowTop(RAYS), TOP_RIGHT, 0.5f);
    if (bought.series)
        addSeries(result, bought);
    else
        addPurchase(result, bought);
    result->add(Label::create(lang("fbxt027"), HINT_STYLE), {.at = belowTop(HINT)});

    addLight(dialog);
    const Animation spinning = createAnimation("jinbi_", 1, 0.03f);
    for (int i = 0; i < COINS; ++i)
        addCoin(dialog, spinning);
}
