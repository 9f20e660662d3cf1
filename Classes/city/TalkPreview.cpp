#include "city/TalkPreview.h"

#include "city/TalkRow.h"
#include "engine/base/Value.h"

namespace
{
constexpr float MARGIN = 5;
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
    for (const Value& message : messages)
        rows.insert(rows.begin(), TalkRow::createShort(message));
    lines->stack(rows, MARGIN);
}
