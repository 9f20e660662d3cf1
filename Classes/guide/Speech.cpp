/*
 * Draws somebody who speaks, either in a panel along the window's lower edge or in a bubble beside
 * a target, and steps through the lines. Both factories work out the text's place before they make
 * the object, because init() already shows the first line. Without lines init() fails and the
 * factory returns null before it makes any picture. From then on showNext() swaps the line alone,
 * and the pictures stay.
 */
#include "guide/Speech.h"

#include "ui/Colors.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <cmath>

namespace
{
// Where things stand in the parameter lists.
struct Panel
{
    enum
    {
        SPEAKER, // a file
        NAME,
        SCALE,
        SIDE, // 1: on the right
        LINES
    };
};
struct Bubble
{
    // Shares its list with the entries that BlockLayer reads: these run from 4 to 9, between HAND
    // at 3 and BUTTON at 10. An entry added here would shift LINES onto BUTTON.
    enum
    {
        SPEAKER = 4, // a frame
        SCALE,
        SIDE, // 1: on the left, and the text on the right
        SHIFT_X,
        SHIFT_Y,
        LINES
    };
};

constexpr float PANEL_HEIGHT = 154;
constexpr Color PANEL_COLOR{42, 34, 46, 216};
constexpr float PANEL_LINE_WIDTH = 592;
constexpr float BUBBLE_LINE_WIDTH = 230;

constexpr int LINE = 0;
constexpr float TEXT_SIZE = 25;
}

Speech* Speech::createPanel(const ValueVector& parameter)
{
    const float width = Director::windowSize().width;
    // The line is added before the pictures, so it needs the higher z to stay in front of them.
    const Place middle{.at = {width / 2, PANEL_HEIGHT / 2}, .anchor = CENTER, .tag = LINE, .z = 1};
    Speech* speech = make<Speech>(parameter[Panel::LINES].asVector(), middle, PANEL_LINE_WIDTH);
    if (!speech)
        return nullptr;

    // The pictures are drawn for the right side.
    const bool right = parameter[Panel::SIDE].asInt() == 1;
    const float facing = right ? 1 : -1;
    const Vec2 floor{right ? width : 0, 0}, edge{floor.x, PANEL_HEIGHT};

    const float scale = parameter[Panel::SCALE].asFloat();
    Sprite* speaker = Sprite::createFromFile(parameter[Panel::SPEAKER].asString());
    // A negative scale mirrors the picture about its anchor. On the left side the lower right
    // corner sits at x 0, and the mirrored picture reaches from there into the window.
    speech->add(speaker, {.at = floor, .anchor = BOTTOM_RIGHT})->setScale(facing * scale, scale);
    speech->add(ColorLayer::create(PANEL_COLOR, {width, PANEL_HEIGHT}));
    Sprite* border = Sprite::create("ui_xinshou_bian.png");
    // Stretches the border over the window: one 64 wide is scaled by 10 for a width of 640. The
    // lower limit of 1 avoids a division by zero for a picture without width.
    speech->add(border, {.at = {0, PANEL_HEIGHT}, .anchor = BOTTOM_LEFT})
        ->setScale(width / std::max(1.f, border->width()), 1);

    Sprite* plate = Sprite::create("ui_xinshou_biandi.png");
    speech->add(plate, {.at = edge, .anchor = BOTTOM_RIGHT})->setScale(facing, 1);
    // Half a plate inwards from the window's side, which is the plate's middle on either side.
    speech->add(Label::create(lang(parameter[Panel::NAME].asString()), {.size = 20, .color = Colors::PLAIN}),
                {.at = edge + Vec2{-facing * plate->width() / 2, plate->height() / 2}});

    speech->add(Sprite::create("ui_xiala.png"), {.at = {width - 30, 10}, .anchor = BOTTOM_RIGHT})
        ->run(forever({moveBy(0.5f, {0, 10}), moveBy(0.5f, {0, -10})}));
    return speech;
}

Speech* Speech::createBubble(const ValueVector& parameter, Vec2 target, BubbleLayout layout)
{
    const Vec2 at{std::trunc(target.x + parameter[Bubble::SHIFT_X].asFloat()),
                  std::trunc(target.y + parameter[Bubble::SHIFT_Y].asFloat())};
    const bool left = parameter[Bubble::SIDE].asInt() == 1;
    // For a point at x 300 the text starts at 347 on the right, or at 32 on the left, where its
    // width of 230 ends at 262, short of the point.
    const Place beside{.at = at + Vec2{left ? 47.f : -268.f, layout.text}, .anchor = TOP_LEFT, .tag = LINE, .z = 1};
    Speech* speech = make<Speech>(parameter[Bubble::LINES].asVector(), beside, BUBBLE_LINE_WIDTH);
    if (!speech)
        return nullptr;

    // The speaker is drawn for the right side, the bubble for a speaker on the left.
    const float facing = left ? -1 : 1;
    const float scale = parameter[Bubble::SCALE].asFloat();
    speech->add(Sprite::create(parameter[Bubble::SPEAKER].asString()), {.at = at + Vec2{facing * layout.speaker, 58}})
        ->setScale(facing * scale, scale);
    // Anchored at its left edge, the bubble reaches to the right of the point, or mirrored to the
    // left, away from the speaker.
    speech->add(Sprite::create("ui_xinshou_tishikk.png"), {.at = at - Vec2{0, 69}, .anchor = BOTTOM_LEFT})
        ->setScale(-facing, 1);
    return speech;
}

bool Speech::init()
{
    if (lines.empty())
        return false;
    showNext();
    return true;
}

void Speech::showNext()
{
    // Callers ask ended() first, since nothing here stops at the last line. On the first call
    // there is no old line to remove.
    remove(LINE);
    add(createColorTTF(lang(lines[shown++].asString()), Colors::PLAIN, "", TEXT_SIZE, lineWidth), linePlace);
}
