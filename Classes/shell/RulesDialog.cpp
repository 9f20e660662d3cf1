/*
 * Shows rows of text in a scrolling view on a titled panel, above a backdrop. The caller builds
 * the rows first, for instance with createText(), and hands them to create(), which stacks them.
 */
#include "shell/RulesDialog.h"

#include "player/GameUser.h"
#include "shell/Backdrop.h"
#include "shell/TitledPanel.h"
#include "shell/Utils.h"

namespace
{
constexpr Size PANEL{810, 475};
constexpr Size FIELD{RulesDialog::WIDTH, 400};
constexpr Size VIEW{RulesDialog::WIDTH, 370};
constexpr float LONGEST_LINE = 720;
}

RulesDialog* RulesDialog::create(const std::vector<Node*>& rows, float gap, const std::string& title)
{
    auto* dialog = make<RulesDialog>();
    Node* panel =
        TitledPanel::create({.size = PANEL, .title = title, .titleDrop = 35, .close = {dialog, &RulesDialog::close}});
    panel->add(NineSlice::create("ui_shurukuang.png", FIELD), {.at = {PANEL.width / 2, 15}, .anchor = BOTTOM_CENTER});
    ScrollView* view = panel->add(ScrollView::create(VIEW), {.at = {25, 25}});
    view->setBounces(false);
    view->stack(rows, gap);

    // The panel starts at scale 0, so it would stay unseen without growIn() below.
    dialog->add(Backdrop::create())->add(panel, {.at = dialog->size().center(), .scale = 0});
    panel->run(growIn());
    return dialog;
}

Node* RulesDialog::createText(const std::string& key, TextStyle style, float left)
{
    // A width of 0 counts as not given. The limit must be set before the label is made, because
    // the row takes its height from the finished label.
    if (style.maxWidth == 0)
        style.maxWidth = LONGEST_LINE;
    Label* text = Label::create(lang(key), style);
    Node* row = Node::create({WIDTH, text->height()});
    row->add(text, {.at = {left, 0}, .anchor = BOTTOM_LEFT});
    return row;
}
