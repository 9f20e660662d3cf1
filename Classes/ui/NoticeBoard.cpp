/*
 * Builds a board with a title between two ornaments, a scrolling text and one button. The field
 * and the button come from LoginDialog, so the board looks like the other boxes shown before the
 * game.
 */
#include "ui/NoticeBoard.h"

#include "engine/Engine.h"
#include "ui/LoginDialog.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr Size SIZE{682, 450};
constexpr Size FIELD{662, 320};
constexpr Size VIEW{638, 300};
constexpr Vec2 TITLE{SIZE.width / 2, SIZE.height - 30};
constexpr Vec2 ORNAMENT{100, 0}; // from the title

const TextStyle TEXT{.outline = {BLACK, 1}, .maxWidth = 620};

// However long it is, it begins at the top.
ScrollView* createText(const std::string& notice)
{
    Label* text = Label::create(notice, TEXT);
    // Content at least as high as the view keeps a short text at the top: one of 100 hangs from
    // 300, one of 500 makes the content 500 high.
    const float height = std::max(VIEW.height, text->height());
    ScrollView* view = ScrollView::create(VIEW);
    view->container()->add(text, {.at = {10, height}, .anchor = TOP_LEFT});
    view->setContentSize({VIEW.width, height});
    // Heights count upwards, so the lowest offset is the one that shows the beginning.
    view->setOffset(view->minOffset());
    return view;
}
}

NoticeBoard* NoticeBoard::create(const std::string& notice, MenuItem::Pressed read, const std::string& caption)
{
    auto* board = make<NoticeBoard>();
    board->setAnchor(CENTER);
    board->setSize(SIZE);
    Utils::CreateBG(board, {}, SIZE);
    Node* field = board->add(LoginDialog::createField(FIELD), {.at = {SIZE.width / 2, 75}, .anchor = BOTTOM_CENTER});
    field->add(createText(notice), {.at = {5, 5}, .anchor = BOTTOM_LEFT});

    board->add(Sprite::create("ui_biaotizi_youxigg.png"), {.at = TITLE});
    board->add(Sprite::create("dl_ui_xiushihua.png"), {.at = TITLE - ORNAMENT, .anchor = MIDDLE_RIGHT});
    // Mirrored about its right edge, the ornament reaches away from the title to the right, as the
    // first one does to the left.
    board->add(Sprite::create("dl_ui_xiushihua.png"), {.at = TITLE + ORNAMENT, .anchor = MIDDLE_RIGHT})
        ->setScale(-1, 1);
    // Choice holds a bare pointer; caption outlives it here.
    board->add(LoginDialog::createButton({caption.c_str(), read}), {.at = {SIZE.width / 2, 40}});
    return board;
}
