/*
 * Grays nodes, places and scales them, compares the screen with the design size and builds framed
 * panels. The functions share no state: they work on the node they are given or on the sizes that
 * Director reports. The CreateBG() overloads end in the one with an integer margin, which adds the
 * frame and, for a positive margin, a field inside it.
 */
#include "ui/Utils.h"

#include <algorithm>
#include <cmath>

namespace
{
constexpr int CUT_OUT = 40;

constexpr int INNER_MARGIN = 15;
constexpr NineSlice::Insets FRAME_EDGES{40, 40, 40, 40};
constexpr uint8_t SHADE_OPACITY = 127;
}

// --- Grey

void SetNodeGray(Node* node, bool gray)
{
    if (node)
        node->setGray(gray);
}

// The node itself keeps its look. The change goes one level down, to pictures and frames, and
// passes over labels and grandchildren.
void SetAllNodeGray(Node* node, bool gray)
{
    if (!node)
        return;
    for (const Ref<Node>& child : node->children())
        if (dynamic_cast<Sprite*>(child.get()) || dynamic_cast<NineSlice*>(child.get()))
            child->setGray(gray);
}

// Walks the whole tree, but a label ends its branch, so it stays readable in its own colour. The
// node must not be null.
void grayOut(Node* node)
{
    if (dynamic_cast<Label*>(node))
        return;
    node->setGray(true);
    for (const Ref<Node>& child : node->children())
        grayOut(child);
}

void SwitchGray(Node* node, bool gray)
{
    SetNodeGray(node, gray);
}

// --- Places

void SetCenter(Node* node)
{
    if (node && node->parent())
        node->setPosition(node->parent()->size().center());
}

Node* AddButtonScaleEffect(Node* node)
{
    return node;
}

void shrinkToWidth(Node* node, float width, float most)
{
    // The smaller scale wins, so a narrow node is never enlarged beyond most.
    node->setScale(std::min(most, scaleToWidth(node, width)));
}

Action growIn(float seconds)
{
    // backOut overshoots before it settles at 1. The growth starts from the scale the node has, so
    // set that to 0 before running this.
    return backOut(scaleTo(seconds, 1));
}

// Places 1 to 3 are the front row, 4 to 6 the one behind it.
int getPetOrder(int slot)
{
    // The places behind come one below those in front: slot 4 gives 1 and slot 1 gives 2. A
    // negative slot is doubled, and one above 6 gives 0.
    constexpr int ORDER[] = {0, 2, 4, 6, 1, 3, 5};
    if (slot < 0)
        return slot * 2;
    return slot < std::ssize(ORDER) ? ORDER[slot] : 0;
}

float getAngle(Vec2 a, Vec2 b)
{
    constexpr float DEGREES = 57.29578f;
    const Vec2 way = a - b;
    const float angle = std::atan(way.y / way.x) * DEGREES;
    // atan covers half a turn, so the other half needs the 180: from a (0, 0) to b (10, 10) gives
    // 45, the way back 90 - 225 = -135.
    return 90 - (way.x > 0 ? angle + 180 : angle);
}

// --- The screen's shape

void AdaptationScreenScale(Node* node)
{
    node->setScale(Director::windowSize().width / DESIGN_SIZE.width);
}

bool isSpecialSize()
{
    const Size window = Director::windowSize();
    // True if the design, scaled to the window's width, would be too high for it. A design of 3 to
    // 2 in a window of 16 to 9 would need 10.7 of the 9.
    return window.width / DESIGN_SIZE.width * DESIGN_SIZE.height > window.height;
}

int iPhoneXOffsetWidth()
{
    constexpr float LONG_SCREEN = 0.3f;
    const Size frame = Director::frameSize();
    // Compares the scales that width and height would need: 2.5 against 2 differs by 0.5 and gives
    // the offset, 2.2 against 2 gives 0.
    return frame.width / DESIGN_SIZE.width - frame.height / DESIGN_SIZE.height > LONG_SCREEN ? CUT_OUT : 0;
}

void logScreenSize()
{
    const Size frame = Director::frameSize(), window = Director::windowSize(), visible = Director::visibleSize();
    const Vec2 origin = Director::visibleOrigin();
    logLine("frameSize %f %f", frame.width, frame.height);
    logLine("winSize %f %f", window.width, window.height);
    logLine("visibleSize %f %f", visible.width, visible.height);
    logLine("origin %f %f", origin.x, origin.y);
}

void ShowChildsTag(Node* node)
{
    logLine("node number:%ld", long(node->childCount()));
    int index = 0;
    for (const Ref<Node>& child : node->children())
        logLine("[%i]:%i", index++, child->tag());
}

// --- Panels

NineSlice* Utils::CreateBG(Node* parent, int x, int y, int width, int height, int innerMargin)
{
    const Rect place{float(x), float(y), float(width), float(height)};
    NineSlice* frame = parent->add(NineSlice::create("ui_liebiaodikuang.png", place.size(), FRAME_EDGES),
                                   {.at = place.origin(), .anchor = BOTTOM_LEFT});
    const float margin = float(innerMargin);
    // The field is a child of the parent, not of the frame, so moving the returned frame leaves it
    // behind. With x 10, width 200 and margin 15 it starts at 25 and is 170 wide.
    if (margin > 0)
        addField(parent, {place.x + margin, place.y + margin, place.width - 2 * margin, place.height - 2 * margin});
    return frame;
}

NineSlice* Utils::CreateBG(Node* parent, int x, int y, int width, int height, bool inner)
{
    // The margin must stay an int here: a bool would choose this same overload again.
    return CreateBG(parent, x, y, width, height, inner ? INNER_MARGIN : 0);
}

NineSlice* Utils::CreateBG(Node* parent, Vec2 position, Size size, bool inner)
{
    return CreateBG(parent, int(position.x), int(position.y), int(size.width), int(size.height), inner);
}

void Utils::FillColorLayer(Node* node, Color color)
{
    // Replaces whatever alpha the caller passed. The layer gets the size the node has now.
    color.a = SHADE_OPACITY;
    node->add(ColorLayer::create(color, node->size()));
}
