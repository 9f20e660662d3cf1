/*
 * Shows the buttons for one artifact: a single one to unlock it, or the kinds of training with
 * their price and a pair of buttons below. show() decides between the two and rebuilds everything,
 * and choose() then replaces just the tick and the price. The lower buttons all report through the
 * same handler and differ by their tags.
 */
#include "training/ArtifactControls.h"

#include "items/MoneyTag.h"
#include "player/Amounts.h"
#include "ui/BaseLayer.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
enum Tag
{
    TICK = 1001,
    PRICE = 14
};

constexpr Vec2 UNLOCK_PLACE{ArtifactControls::SIZE.width / 2, 52};
constexpr Vec2 TITLE{30, ArtifactControls::SIZE.height - 20};
constexpr Vec2 FIRST_KIND{75, ArtifactControls::SIZE.height - 62};
constexpr float KIND_STEP = 125;
constexpr Vec2 CAPTION{30, 110}, PRICES{105, 110};
constexpr float PRICE_GAP = 20;
constexpr Vec2 LEFT{110, 50}, RIGHT{300, 50};

const TextStyle CAPTION_TEXT{.size = 24, .outline = {BLACK, 1}};
const TextStyle PRICE_TEXT{.size = 20, .outline = {BLACK, 1}};
constexpr Color TOO_MUCH{255, 80, 80};

// Kinds count from 1: the first stands at x = 75, the second at 200 and the third at 325.
Vec2 placeOf(Training kind)
{
    return FIRST_KIND + Vec2{KIND_STEP * float(int(kind) - 1), 0};
}
}

void ArtifactControls::show(int shown)
{
    artifact = shown;
    removeChildren();
    // removeChildren() has taken the old menu away, so the pointer is renewed at once; both
    // branches and offer() add to it.
    menu = add(Menu::create());
    if (isUnlocked(artifact))
        return addTrainings();
    menu->add(createTextButton("sqjm14", BLUE_BUTTON, pressed), {.at = UNLOCK_PLACE, .tag = UNLOCK});
}

void ArtifactControls::addTrainings()
{
    add(Sprite::create("ui_shenqi_peiyfs.png"), {.at = TITLE, .anchor = MIDDLE_LEFT});
    constexpr std::pair<Training, const char*> KINDS[] = {{Training::SIMPLE, "ui_shenqi_chuji.png"},
                                                          {Training::NORMAL, "ui_shenqi_zhongji.png"},
                                                          {Training::HARD, "ui_shenqi_gaoji.png"}};
    for (const auto& [kind, picture] : KINDS)
        menu->add(MenuItem::create(Sprite::create(picture), button(this, [this, kind] { choose(kind); })),
                  {.at = placeOf(kind), .tag = int(kind)});
    add(Label::create(lang("sqjm07"), CAPTION_TEXT), {.at = CAPTION, .anchor = MIDDLE_LEFT});
    // The kind chosen earlier is kept from one artifact to the next. Choosing it again draws the
    // tick and works out the price for the new artifact.
    choose(chosen);
    offer("sqjm08", TRAIN_ONCE, "sqjm09", TRAIN_TEN_TIMES);
}

void ArtifactControls::choose(Training kind)
{
    chosen = kind;
    // Tick and price are found again by their tags; at the first call after show() there are none
    // to remove.
    remove(TICK);
    add(Sprite::create("ui_shoul_gouxuan.png"), {.at = placeOf(kind) - Vec2{43, 0}, .tag = TICK, .scale = 0.8f});

    remove(PRICE);
    Node* prices = add(Node::create(), {.at = PRICES, .tag = PRICE});
    float x = 0;
    for (const auto& [money, amount] : amountsIn(trainingPrice(artifact, kind)))
    {
        const MoneyTag* tag =
            prices->add(MoneyTag::create(money, amount, {.text = PRICE_TEXT, .tooMuch = TOO_MUCH, .gap = 3}),
                        {.at = {x, 0}, .anchor = MIDDLE_LEFT});
        // A training may cost several things. Each price starts 20 after the end of the one
        // before: if the first is 60 wide, the second starts at x = 80.
        x += tag->width() + PRICE_GAP;
    }
}

void ArtifactControls::offerToSave()
{
    // Takes the place of the two training buttons, so no new training can be started from here
    // until the result is kept or dropped. It needs the menu that show() creates.
    offer("quxiao", CANCEL, "sqjm11", SAVE);
}

void ArtifactControls::offer(const char* left, Button leftTag, const char* right, Button rightTag)
{
    // The caller doesn't say which pair is standing, so all four tags are cleared. Otherwise the
    // old buttons would stay under the new ones, as both pairs use the same two places.
    for (const int old : {TRAIN_ONCE, TRAIN_TEN_TIMES, CANCEL, SAVE})
        menu->remove(old);
    menu->add(createTextButton(left, BLUE_BUTTON, pressed), {.at = LEFT, .tag = leftTag});
    menu->add(createTextButton(right, BLUE_BUTTON, pressed), {.at = RIGHT, .tag = rightTag});
}
