/*
 * Builds a panel whose frame and two buttons stay, while the facts above and inside the frame are
 * refilled for each item. The changing parts hang on one inner node, so show() can clear that node
 * and leave the buttons alone. The caller supplies what the buttons do, and the panel stays
 * without an item until show() is called.
 */
#include "bag/ItemPanel.h"

#include "items/ItemLabels.h"
#include "player/GameUser.h"
#include "player/ItemKind.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr Size SIZE{290, 440};
constexpr float ICON_SCALE = 1.2f;
constexpr float TEXT_X = 120, TEXT_WIDTH = 168;
constexpr float NAME_Y = SIZE.height - 20;
constexpr float LINE = 28;
constexpr Size DESCRIPTION{290, 242};
constexpr float DESCRIPTION_Y = 96;

const TextStyle FACT{.color = {255, 203, 80}};
const TextStyle TEXT{.size = 22, .box = {DESCRIPTION.width - 20, DESCRIPTION.height - 20}};
}

ItemPanel* ItemPanel::create(MenuItem::Pressed sell, MenuItem::Pressed use)
{
    auto* panel = make<ItemPanel>();
    panel->setSize(SIZE);
    panel->add(NineSlice::create("ui_neirongdikuang.png", DESCRIPTION),
               {.at = {0, DESCRIPTION_Y}, .anchor = BOTTOM_LEFT});
    panel->item = panel->add(Node::create());
    panel->add(createTextButton("chushou", ORANGE_BUTTON, std::move(sell)),
               {.at = {SIZE.width / 4, 0}, .anchor = BOTTOM_CENTER, .tag = SELL});
    panel->add(createTextButton("shiyong", ORANGE_BUTTON, std::move(use)),
               {.at = {SIZE.width * 3 / 4, 0}, .anchor = BOTTOM_CENTER, .tag = USE});
    return panel;
}

void ItemPanel::show(int itemID)
{
    const std::string key = IntToStr(itemID);
    const Value row = user->getBaseItemMap()[key];
    item->removeChildren();
    item->add(user->getItemSpirte(key, false), {.at = {0, SIZE.height}, .anchor = TOP_LEFT, .scale = ICON_SCALE});
    // A long name is shrunk to 168, so from x = 120 it ends at 288, just inside the panel's 290.
    shrinkToWidth(item->add(createItemName(itemID, 20), {.at = {TEXT_X, NAME_Y}, .anchor = MIDDLE_LEFT}), TEXT_WIDTH);
    const int kind = row["item_type"].asInt();
    if (kind == PET_FRAGMENT || kind == CURRENCY_PACK)
        item->add(Label::create("[碎片]", FACT), {.at = {TEXT_X, NAME_Y - LINE}, .anchor = MIDDLE_LEFT});
    // Stands two lines below the name, at 420 - 56 = 364, whether or not the fragment mark fills
    // the line between at 392.
    item->add(Label::create(formatText(lang("sdjm010"), user->getItemNumberInBag(itemID)), FACT),
              {.at = {TEXT_X, NAME_Y - 2 * LINE}, .anchor = MIDDLE_LEFT});
    // The text box is 20 smaller than the frame each way, which leaves a margin of 10 on every
    // side; its top is at 96 + 242 - 10 = 328.
    item->add(Label::create(lang(row["des"].asString()), TEXT),
              {.at = {10, DESCRIPTION_Y + DESCRIPTION.height - 10}, .anchor = TOP_LEFT});
}
