/*
 * Stages a success in two steps. celebrate() adds everything at once but hides the banner, glow,
 * shield and menu while the bursts play; after a fixed time animFinish() shows them and lets the
 * tutorial check in. The button then closes the popup.
 */
#include "ui/SuccessPopup.h"

#include "ui/Effects.h"
#include "ui/Utils.h"

namespace
{
enum Tag
{
    BANNER = 4,
    GLOW = 5,
    SHIELD = 6,
    MENU = 8,
};
constexpr int REVEALED[] = {BANNER, SHIELD, GLOW, MENU}; // once the bursts are over

constexpr float FRAME_TIME = 0.06f; // of the bursts
// 6 * 0.06 = 0.36 seconds. The reveal follows this time and not the bursts themselves, so longer
// bursts need a larger number here.
constexpr float BURST_TIME = 6 * FRAME_TIME;
}

void SuccessPopup::celebrate(const Look& look, Node* banner)
{
    const Size window = Director::windowSize();
    const Vec2 center{window.width / 2, window.height - look.top};
    add(ColorLayer::create({0, 0, 0, look.shade}), {.z = -10});
    for (const char* burst : {look.burst, "jinhuaguangtiao_"})
        add(playOnce(burst, FRAME_TIME), {.at = center, .scale = 2});

    add(banner, {.at = center, .anchor = TOP_CENTER, .tag = BANNER, .z = 4});
    add(Sprite::create("jinhuachenggongbeijing_1.png"), {.at = center, .tag = GLOW, .scale = 2})
        ->run(forever(rotateBy(1.5f, 180)));
    add(Sprite::create("ui_dunpaidi.png"), {.at = center, .tag = SHIELD})
        ->add(Sprite::create(look.title), {.at = {243, 208}});
    add(Menu::create(), {.tag = MENU})
        ->add(createTextButton("queding", ORANGE_BUTTON, {this, &SuccessPopup::clickButton}),
              {.at = center - Vec2{0, look.button}, .tag = OK});
    // Found by tag, so each tag in REVEALED must have been added above.
    for (const int tag : REVEALED)
        child(tag)->setVisible(false);
    run({delay(BURST_TIME), call(this, &SuccessPopup::animFinish)});
}

void SuccessPopup::animFinish()
{
    for (const int tag : REVEALED)
        child(tag)->setVisible(true);
    // Comes after the reveal, when the button can already be seen.
    checkTutorial();
}

void SuccessPopup::clickButton(Node* sender)
{
    if (buttonsEnabled && sender->tag() == OK)
        close();
}
