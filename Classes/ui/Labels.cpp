/*
 * Builds buttons, titles, banners, picture numbers and animations from pictures found by name, and
 * changes labels and overlays on nodes that are already there. Captions of new buttons and their
 * language keys go through createMenuSprite, while AddLabelOnButton takes its text as it stands.
 * Both functions that cover a button go through cover, so its pictures for the different states
 * get the same overlay.
 */
#include "ui/Utils.h"

#include "ui/Texts.h"

namespace
{
constexpr int OVERLAY_TAG = 1054;
constexpr float TITLE_X = 80; // of the title's centre in its bar

const TextStyle BUTTON_CAPTION{.outline = {{108, 12, 1, 200}, 1}};

float captionSize(int buttonStyle)
{
    // The comparison relies on the order of ButtonStyle: each style up to BLUE_BUTTON counts as
    // large, so a new value placed among them does too.
    const bool large =
        buttonStyle <= BLUE_BUTTON || buttonStyle == LARGE_GREEN_BUTTON || buttonStyle == LARGE_PURPLE_BUTTON;
    return large ? 24 : 20;
}

std::string digitPicture(char digit)
{
    // Characters listed here have pictures with names of their own; a digit such as 7 is simply
    // the prefix and "7.png".
    switch (digit)
    {
    case '/':
        return "fen.png";
    case '-':
        return "fu.png";
    case '+':
        return "fu-12.png";
    case '.':
        return "dian.png";
    case '%':
        return "aifen.png";
    default:
        // The std::string makes this a joining of texts; a char plus a bare literal would be
        // pointer arithmetic.
        return digit + std::string(".png");
    }
}

// Lays something new over each picture of a button, in place of a caption that was laid there before.
template <class Make> void cover(MenuItem* button, int tag, Make makeCover)
{
    // makeCover runs anew for each picture, because a node can lie on only one parent. A button
    // may lack some of the three.
    for (Node* picture : {button->normalNode(), button->selectedNode(), button->disabledNode()})
        if (picture)
        {
            picture->remove(OVERLAY_TAG);
            picture->add(makeCover(), {.at = picture->size().center(), .tag = tag});
        }
}
}

// --- Pictures with a text

Sprite* createSpriteTTF(const std::string& text, const std::string& prefix)
{
    Sprite* number = Sprite::create();
    // Lets a fade of the whole number reach its digits.
    number->setPassesOpacity(true);
    Size size;
    for (const char digit : text)
    {
        const Sprite* picture =
            number->add(Sprite::create(prefix + digitPicture(digit)), {.at = {size.width, 0}, .anchor = BOTTOM_LEFT});
        // The width so far is the next digit's x, and the tallest digit sets the height: pictures
        // 20 and 12 wide stand at 0 and 20 and make 32. An empty text gives an empty size.
        size = {size.width + picture->width(), std::max(size.height, picture->height())};
    }
    number->setSize(size);
    return number;
}

Sprite* createMenuSprite(const std::string& captionKey, int style)
{
    // The style is also the number in the file name: style 3 takes an3.png.
    Sprite* button = Sprite::create(formatText("an%d.png", style));
    TextStyle caption = BUTTON_CAPTION;
    caption.size = captionSize(style);
    button->add(Label::create(lang(captionKey), caption), {.at = button->size().center()});
    return button;
}

MenuItem* createTextButton(const std::string& captionKey, ButtonStyle style, MenuItem::Pressed pressed)
{
    return MenuItem::create(createMenuSprite(captionKey, style), std::move(pressed));
}

Sprite* createLayerTitle(const std::string& titlePicture)
{
    Sprite* bar = Sprite::create("ui_buzhen_biaotidi.png");
    bar->setAnchor(TOP_LEFT);
    bar->add(Sprite::create(titlePicture), {.at = {TITLE_X, bar->height() / 2}});
    return bar;
}

// Drawn as its left half, which the other side mirrors.
Node* createBanner(float height)
{
    constexpr float WIDTH = 980, MIDDLE = 491;
    Node* banner = Node::create({WIDTH, height});
    for (const bool right : {false, true})
    {
        // The left part is 491 wide and the right one 980 - 491 = 489, so they meet at 491 without
        // a gap.
        const Size size{right ? WIDTH - MIDDLE : MIDDLE, height};
        NineSlice* half = NineSlice::create("ui_jinjiedadiban2.png", size, {.top = 32, .bottom = 7});
        half->setMirrored(right);
        banner->add(half, {.at = {right ? MIDDLE : 0, 0}, .anchor = BOTTOM_LEFT});
    }
    return banner;
}

Animation createAnimation(const std::string& prefix, int loops, float secondsPerFrame)
{
    // A loop count of -1 becomes the largest unsigned value here; that is what playForever passes.
    Animation animation{.secondsPerFrame = secondsPerFrame, .loops = unsigned(loops)};
    // Names the next picture from the count found so far. The series therefore starts at 1 and
    // ends at the first gap: with 1, 2 and 4 there, only 1 and 2 play, and without a 1 the
    // animation is empty.
    const auto frame = [&] { return prefix + std::to_string(animation.frames.size() + 1) + ".png"; };
    while (SpriteSheets::hasFrame(frame()))
        animation.frames.push_back(frame());
    return animation;
}

// --- Changes to what is there

void AddLabelOnButton(MenuItem* button, const std::string& text, int size, Color color)
{
    cover(button, OVERLAY_TAG, [&] { return Label::create(text, {.size = float(size), .color = color}); });
}

void AddImageOnButton(MenuItem* button, const std::string& picture)
{
    cover(button, NO_TAG, [&] { return Sprite::create(picture); });
}

void AddIconOnSprite(Node* node, const std::string& file, int margin)
{
    Sprite* icon = node->add(Sprite::createFromFile(file), {.at = node->size().center()});
    // Each axis is scaled by itself, so the icon fills the node inside the margin whatever its
    // shape: on a node 100 wide with margin 10, an icon 160 wide gets 80 / 160 = 0.5. A picture
    // that wasn't found has no size to divide by.
    if (icon->found())
        icon->setScale((node->width() - 2.f * margin) / icon->width(),
                       (node->height() - 2.f * margin) / icon->height());
}

void SetLabelText(Node* parent, int tag, const std::string& text)
{
    // A null parent, or no label under the tag, is passed over silently.
    if (auto* label = parent ? parent->child<Label>(tag) : nullptr)
        label->setText(text);
}

void SetButtonLabelColor(Label* label)
{
    label->setColor({255, 255, 255, 225});
    label->setOutline({{106, 66, 42}, 1});
}

void SetSpriteTextureByFrameName(Sprite* sprite, const std::string& frame)
{
    sprite->setPicture(frame);
}
