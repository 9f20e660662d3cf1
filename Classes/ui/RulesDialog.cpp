/*
 * Shows rules as a stack of rows in a scrolling view. For the large dialog, callers make rows with
 * createText(), createHeading() and createBand(), which share one width, and hand them to
 * create(). createSmall() takes plain lines or finished nodes, fits its view to the given size and
 * wraps the lines into rows itself.
 */
#include "ui/RulesDialog.h"

#include "items/RewardIcons.h"
#include "ui/Colors.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr Size PANEL{810, 475};
constexpr Size VIEW{RulesDialog::WIDTH, 370};
constexpr float LONGEST_LINE = 720;

constexpr Color GOLD{255, 204, 51}, SAND{205, 183, 135};

constexpr float HEADING_HEIGHT = 45;
constexpr float FLOURISH = 75; // from the middle of a heading, at least

constexpr Size BAND{RulesDialog::WIDTH, 80};
constexpr float BAND_CAPTION = 40;
constexpr float BAND_ICON = 240; // the middle of the first
constexpr float ICON_STEP = 85;

constexpr float SMALL_FIELD = 15, SMALL_TITLE = 50; // below and above the field
constexpr float SMALL_EDGE = 10, SMALL_GAP = 5;
constexpr float SMALL_MARGIN = 26; // from the panel's edge to the letters
}

RulesDialog* RulesDialog::create(const std::vector<Node*>& rows, float gap, const std::string& title)
{
    auto* dialog = make<RulesDialog>();
    TitledPanel* panel = addPanel(dialog, {.size = PANEL, .title = title, .titleDrop = 35});
    addField(panel, 15, 400, "ui_shurukuang.png");
    // The view lies inside the field: it spans 25 to 395 in height, the field 15 to 415.
    panel->add(ScrollView::create(VIEW), {.at = {25, 25}})->stack(rows, gap);
    return dialog;
}

Node* RulesDialog::createText(const std::string& key, TextStyle style, float left)
{
    // 0 stands for no width given; a caller's own limit is kept.
    if (style.maxWidth == 0)
        style.maxWidth = LONGEST_LINE;
    Label* text = Label::create(lang(key), style);
    // The height is known once the text is made and wrapped, so the row comes after the label.
    Node* row = Node::create({WIDTH, text->height()});
    row->add(text, {.at = {left, 0}, .anchor = BOTTOM_LEFT});
    return row;
}

Node* RulesDialog::createHeading(const std::string& key)
{
    Node* row = Node::create({WIDTH, HEADING_HEIGHT});
    const Vec2 middle = row->size().center();
    const Label* text = row->add(Label::create(lang(key), {.size = 28, .color = GOLD}), {.at = middle});
    // A short heading keeps its ornaments 75 from the middle. One 200 wide pushes them to 110,
    // which leaves 10 beside the letters.
    const Vec2 side{std::max(FLOURISH, text->width() / 2 + 10), 0};
    row->add(Sprite::create("ui_jjc_guizdi.png"), {.at = middle - side, .anchor = MIDDLE_RIGHT});
    // Flipped about its right edge, so it extends to the right of the heading.
    row->add(Sprite::create("ui_jjc_guizdi.png"), {.at = middle + side, .anchor = MIDDLE_RIGHT})->setScale(-1, 1);
    return row;
}

Node* RulesDialog::createBand(const std::string& caption, const ValueVector& rewards, float names)
{
    // Room for the names is added below the band: with 20 the row is 100 high and its middle line
    // lies at 60, so caption and icons stay centred in the upper 80.
    Node* row = Node::create({BAND.width, BAND.height + names});
    const float middle = names + BAND.height / 2;
    row->add(Label::create(caption, {.size = 25, .color = SAND}),
             {.at = {BAND_CAPTION, middle}, .anchor = MIDDLE_LEFT});
    row->add(createRewardIcons(rewards, {.step = {ICON_STEP, 0}, .scale = 0.8f, .names = names}),
             {.at = {BAND_ICON, middle}});
    return row;
}

RulesDialog* RulesDialog::createSmall(const std::vector<std::string>& lines, Size size, const std::string& title)
{
    // The margin is a little wider than the view's own: in a panel of 400 the text wraps at 348,
    // while the view is 350 wide. Wrapped lines so need no shrinking.
    const TextStyle style{.color = Colors::PLAIN, .outline = {BLACK, 1}, .maxWidth = size.width - 2 * SMALL_MARGIN};
    std::vector<Node*> labels;
    for (const std::string& line : lines)
        labels.push_back(Label::create(line, style));
    return createSmall(labels, size, title);
}

RulesDialog* RulesDialog::createSmall(const std::vector<Node*>& lines, Size size, const std::string& title)
{
    auto* dialog = make<RulesDialog>();
    TitledPanel* panel = addPanel(dialog, {.size = size, .title = title, .titleDrop = 26});
    // The space above is kept for the title: a panel 300 high gets a field of 235 and a view of
    // 215.
    const Node* field = addField(panel, SMALL_FIELD, size.height - SMALL_FIELD - SMALL_TITLE);
    const Size view{field->width() - 2 * SMALL_EDGE, field->height() - 2 * SMALL_EDGE};

    std::vector<Node*> rows;
    for (Node* line : lines)
    {
        // Finished nodes may be wider than the view and are scaled down to it.
        shrinkToWidth(line, view.width);
        // A row as wide as the view lets lines of different widths begin at the same left edge.
        rows.push_back(Node::create({view.width, line->height()}));
        rows.back()->add(line, {.at = {0, line->height() / 2}, .anchor = MIDDLE_LEFT});
    }
    // Centred across the panel: at a width of 400 the view of 350 starts at 25. Its bottom lies 10
    // above the field's.
    panel->add(ScrollView::create(view), {.at = {(size.width - view.width) / 2, SMALL_FIELD + SMALL_EDGE}})
        ->stack(rows, SMALL_GAP, 0);
    return dialog;
}
