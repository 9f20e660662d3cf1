/*
 * Fills the small window from the newest message backwards and stops at the first row that no
 * longer fits.
 */
#include "city/TalkPreview.h"

#include "city/TalkRow.h"
#include "engine/base/Value.h"

namespace
{
constexpr float MARGIN = 5;
constexpr float GAP = 3; // three lines fit
constexpr Rect GROUND_MIDDLE{21, 18, 1, 2};
constexpr int GROUND_OPACITY = 153;
}

bool TalkPreview::init()
{
    setSize(SIZE);
    add(NineSlice::create("ui_liaot_1kuang.png", SIZE, GROUND_MIDDLE), {.anchor = BOTTOM_LEFT})
        ->setOpacity(GROUND_OPACITY);
    lines = add(ScrollView::create({SIZE.width - 2 * MARGIN, SIZE.height - 2 * MARGIN}), {.at = {MARGIN, MARGIN}});
    lines->setOwnTouch(false);
    return true;
}

void TalkPreview::show(const ValueVector& messages)
{
    std::vector<Node*> rows;
    // The added gap makes up for the one counted below the last row: of 66 + 3 = 69, three rows of
    // 20 take 23 each and leave 0, which still fits. The newest row stays even when it alone is
    // too tall.
    float room = lines->height() + GAP;
    for (int i = messages.size() - 1; i >= 0; --i)
    {
        Node* row = TalkRow::createShort(messages[i]);
        room -= row->height() + GAP;
        if (room < 0 && !rows.empty())
            break;
        rows.push_back(row);
    }
    lines->stack(rows, GAP, 0);
}
