/*
 * Makes the common pieces of panels and lists: a caption with its value, fields, row grounds and
 * column heads. The shorter addField() works out a place and passes it to the other, and
 * createColumnHeads() puts its labels on a row from createListRow().
 */
#include "ui/Utils.h"

#include "ui/Colors.h"
#include "ui/Texts.h"

// --- What panels and lists are made of

namespace
{
constexpr float FIELD_MARGIN = 15;
constexpr float HEADS_HEIGHT = 36;
const TextStyle HEAD{.size = 25, .color = Colors::PLAIN};
}

Label* addFact(Node* parent, const std::string& caption, const TextStyle& captionStyle, const std::string& value,
               const TextStyle& valueStyle, Vec2 at, float gap)
{
    const Label* label = parent->add(Label::create(caption, captionStyle), {.at = at, .anchor = MIDDLE_LEFT});
    // The value starts where the caption ends: at x 20, a caption 80 wide and a gap of 5 put it at
    // 105. The value's label is returned, so a caller can change it later; a longer caption would
    // not push it along.
    return parent->add(Label::create(value, valueStyle),
                       {.at = at + Vec2{label->width() + gap, 0}, .anchor = MIDDLE_LEFT});
}

NineSlice* addField(Node* panel, const Rect& place, const std::string& picture)
{
    return panel->add(NineSlice::create(picture, place.size()), {.at = place.origin(), .anchor = BOTTOM_LEFT});
}

NineSlice* addField(Node* panel, float bottom, float height, const std::string& picture)
{
    // The width follows the panel as it is now, with 15 free on both sides: a panel of 512 gets a
    // field of 482.
    return addField(panel, {FIELD_MARGIN, bottom, panel->width() - 2 * FIELD_MARGIN, height}, picture);
}

Node* createListRow(Size size, const std::string& ground)
{
    // The ground is a child of a plain node, so that what callers add to the row is placed from
    // its lower left corner and lies over the ground.
    Node* row = Node::create(size);
    row->add(NineSlice::create(ground, size), {.at = size.center()});
    return row;
}

Node* createColumnHeads(float width, const std::vector<ColumnHead>& heads)
{
    Node* strip = createListRow({width, HEADS_HEIGHT}, "ui_ppb_liebiaodi.png");
    // The captions are keys for lang(), and x is the middle of a column, measured from the strip's
    // left edge.
    for (const ColumnHead& head : heads)
        strip->add(Label::create(lang(head.caption), HEAD), {.at = {head.x, HEADS_HEIGHT / 2}});
    return strip;
}
