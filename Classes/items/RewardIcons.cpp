/*
 * Shows a reward list in two ways: as a grid of icons or as a box with one line of text each. Both
 * read the list through amountsIn, which expects ids and counts in turn; rewardsIn brings a table
 * column into that form first. The grid is laid out from the middle of its first icon, rightwards
 * and downwards.
 */
#include "items/RewardIcons.h"

#include "items/ItemDialog.h"
#include "player/Amounts.h"
#include "player/GameUser.h"
#include "ui/Line.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr float NAME_GAP = 3; // below the icon

constexpr float LINE = 36, EDGE = 10; // of the box
constexpr float LINE_ICON = 0.35f, ICON_GAP = 5;

Node* createIcon(int id, int count, const RewardLook& look)
{
    const std::string key = IntToStr(id);
    // The second argument chooses between two forms: a number to print on the icon, or false for
    // the picture alone.
    Node* icon = look.counts ? user->getItemSpirte(key, count) : user->getItemSpirte(key, false);
    icon->setTag(id);
    // A width, where given, overrides the scale.
    icon->setScale(look.width > 0 ? scaleToWidth(icon, look.width) : look.scale);
    if (look.tells)
        showItemOnTouch(icon, id);
    return icon;
}

void addName(Node* icons, const Node* icon, int id, const RewardLook& look)
{
    const std::string key = IntToStr(id);
    Label* name = Label::create(
        user->getItemNameByID(key),
        {.size = look.names, .color = user->getColorByItemID(key), .outline = {BLACK, 1}, .align = Align::CENTER});
    // Added beside the icon, not inside it, so the icon's scale doesn't affect the text. It hangs
    // 3 below the icon's scaled lower edge.
    icons->add(name, {.at = icon->position() - Vec2{0, icon->box().height / 2 + NAME_GAP}, .anchor = TOP_CENTER});
    // No wider than one step, so that neighbouring names don't run into each other.
    shrinkToWidth(name, look.step.x);
}
}

Node* createRewardIcons(const ValueVector& rewards, const RewardLook& look)
{
    Node* icons = Node::create();
    for (int place = 0; const auto& [id, count] : amountsIn(rewards))
    {
        // With 2 columns and a step of 80, the third reward has place 2 and lands at {0, -80}:
        // first column, second line. columns must not be 0, since place is divided by it.
        Node* icon =
            icons->add(createIcon(id, count, look),
                       {.at = {look.step.x * float(place % look.columns), -look.step.y * float(place / look.columns)}});
        if (look.names > 0)
            addName(icons, icon, id, look);
        ++place;
    }
    return icons;
}

Node* createRewardLines(const ValueVector& rewards)
{
    // The lines are made first, because the box needs the width of the longest one before it can
    // be created.
    std::vector<Node*> lines;
    float width = 0;
    for (const auto& [id, count] : amountsIn(rewards))
    {
        const std::string key = IntToStr(id);
        Node* icon = user->getItemSpirte(key, false);
        icon->setScale(LINE_ICON);
        const std::string text = formatText("%s x%d", user->getItemNameByID(key), count);
        lines.push_back(createLine({{icon}, {Label::create(text, {.outline = {BLACK, 1}}), ICON_GAP}}));
        width = std::max(width, lines.back()->width());
    }
    // Three lines make a height of 36 * 3 + 20 = 128. The middle of the first is then at 128 - 10
    // - 18 = 100, that of the last at 28.
    const Size size{width + 2 * EDGE, LINE * float(lines.size()) + 2 * EDGE};
    Node* box = NineSlice::create("ui_neirdi.png", size);
    for (size_t i = 0; i < lines.size(); ++i)
        box->add(lines[i], {.at = {EDGE, size.height - EDGE - LINE * (float(i) + 0.5f)}, .anchor = MIDDLE_LEFT});
    return box;
}

ValueVector rewardsIn(const Value& column)
{
    ValueVector rewards;
    for (const Value& entry : column.asVector())
    {
        // Plain numbers are passed on as they are, while pairs are flattened: [[5, 2], [7, 1]]
        // becomes 5, 2, 7, 1. Further values in an inner list are ignored.
        if (entry.type() != Value::Type::VECTOR)
        {
            rewards.push_back(entry);
            continue;
        }
        rewards.push_back(entry[0].asInt());
        rewards.push_back(entry[1].asInt());
    }
    return rewards;
}
