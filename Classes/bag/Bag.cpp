/*
 * Shows the player's items in tabs and keeps one of them chosen. A touch goes either to a tab,
 * which refills the list, or to an icon, which moves the frame and updates the panel beside the
 * list. The panel's use button calls useFromBag(), and for items used on the spot this leads back
 * to useItem(), which asks the server. The reply is then charged and the list rebuilt. The chosen
 * item is remembered by its ID, not by its icon, since each refill makes new icons.
 */
#include "bag/Bag.h"

#include "bag/BagUses.h"
#include "bag/ItemPanel.h"
#include "bag/UsedItem.h"
#include "items/ItemGetEffect.h"
#include "items/Payment.h"
#include "player/GameUser.h"
#include "ui/ScreenFrame.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
enum Tag
{
    MENU = 9,
    BACK = 10,
    PANEL = 17
};
enum Tab
{
    ALL = 11,
    TO_USE = 12,
    FRAGMENTS = 13,
    MATERIALS = 14
};

// In the window.
constexpr Size WINDOW{790, 488};
constexpr Vec2 TABS{22, 484};
constexpr Vec2 PANEL_PLACE{25, 20};
constexpr Rect LIST{340, 25, 425, 438};

constexpr int COLUMNS = 4;
// Four rows of four columns.
constexpr int LEAST_CELLS = 16;
constexpr float ICON_SCALE = 1.1f;
constexpr float GAP = 22, EDGE = 12; // four rows fill the list
constexpr float FRAME_MARGIN = 25;

// A type other than 1, 2, 3 and 5 is listed only under ALL, which falls to the default.
bool isListed(int tab, int itemType)
{
    switch (tab)
    {
    case TO_USE:
        return itemType == 1;
    case FRAGMENTS:
        return itemType == 2 || itemType == 5;
    case MATERIALS:
        return itemType == 3;
    default:
        return true;
    }
}

std::vector<Node*> createIcons(int tab)
{
    const ValueMap table = user->getBaseItemMap();
    std::vector<Node*> icons;
    for (const Value& entry : user->getSortBaseItem())
    {
        const std::string key = entry.asString();
        const int id = StrToInt(key);
        // Currencies are left out of every tab, and so is an item of which none is left.
        if (user->isMoneyTypeByID(id) || user->getItemNumberInBag(id) == 0 ||
            !isListed(tab, table[key]["item_type"].asInt()))
            continue;
        Node* icon = icons.emplace_back(user->getItemSpirte(key, true));
        // choose() and fillList() read the item's ID back from this tag.
        icon->setTag(id);
        icon->setScale(ICON_SCALE);
    }
    return icons;
}
}

bool Bag::init()
{
    setTag(TAG);
    initUI();
    takeTouches({this, &Bag::touched});
    // Has to follow initUI(), because filling the list touches the list, the panel and the label
    // made there.
    setShowItemType(ALL);
    return true;
}

void Bag::initUI()
{
    const ScreenFrame screen = addScreenFrame(
        this, {.title = "ui_biaotizi_bbao.png", .window = WINDOW, .windowDrop = 50, .menuTag = MENU, .backTag = BACK});
    tabs.fill(screen.menu, {{ALL, "bbjm002"}, {TO_USE, "bbjm003"}, {FRAGMENTS, "bbjm004"}, {MATERIALS, "bbjm005"}},
              {.at = screen.origin + TABS, .captionDrop = 5});
    list = screen.window->add(ScrollView::create(LIST.size()), {.at = LIST.origin()});
    const auto sell = [this] { showTips(lang(Texts::NOT_OPEN_YET)); };
    panel =
        screen.window->add(ItemPanel::create(button(this, sell), button(this, [this] { useFromBag(this, chosen); })),
                           {.at = PANEL_PLACE, .anchor = BOTTOM_LEFT, .tag = PANEL});
    nothing = screen.window->add(Label::create(lang("bbjm007")), {.at = WINDOW.center()});
    SetButtonLabelColor(nothing);
    // Held by a Ref, so it outlives its removal from one icon until it is put on the next.
    frame = Sprite::create("ui_wupinxuanzhongkuang.png");
}

// --- What the player does

void Bag::touched(const Touch& touch)
{
    if (const int tab = tabs.chosenAt(touch); tab != NO_TAG)
        setShowItemType(tab);
    else if (Node* icon = list->tappedRow(touch); icon && icon->tag() != NO_TAG)
        choose(icon);
}

void Bag::setShowItemType(int tab)
{
    // A tap on the open tab keeps the chosen item and doesn't rebuild the list.
    if (tab == tabs.selected())
        return;
    tabs.select(tab);
    chosen = NO_TAG;
    fillList();
}

void Bag::useItem(int itemID, int count)
{
    // Remembered until the reply comes, since answered() needs both to read it and to charge for
    // it.
    usedItem = itemID;
    usedCount = count;
    ask([itemID, count] { message->sendItemUse(itemID, count); });
}

// --- The list

// The chosen item stays so while there is any of it.
void Bag::fillList()
{
    std::vector<Node*> cells = createIcons(tabs.selected());
    const int count = int(cells.size());
    logLine("此类型物品数量:%i", count);
    // Pads a short list with empty slots: 5 items get 11 of them, 16 or more get none. An empty
    // tab gets none either, as its label is shown instead.
    while (count > 0 && cells.size() < LEAST_CELLS)
    {
        Node* slot = cells.emplace_back(Sprite::create("ui_wupink_jic.png"));
        slot->setScale(ICON_SCALE);
    }
    list->stackInColumns(COLUMNS, cells, GAP, EDGE);

    panel->setVisible(count > 0);
    nothing->setVisible(count == 0);
    if (count == 0)
        return;
    const auto same = std::ranges::find(cells, chosen, &Node::tag);
    // NO_TAG is tested apart because a search for it could stop at an empty slot. An item that has
    // gone from the list gives way to the first icon too.
    choose(chosen == NO_TAG || same == cells.end() ? cells.front() : *same);
}

void Bag::choose(Node* icon)
{
    chosen = icon->tag();
    panel->show(chosen);
    frame->removeFromParent();
    // The frame becomes a child of an icon already enlarged by 1.1, so the division cancels the
    // scale it inherits.
    icon->add(frame.get(),
              {.at = icon->size().center(), .scale = scaleToWidth(frame, icon->width() + FRAME_MARGIN) / ICON_SCALE});
}

void Bag::updataUserInfo()
{
    HttpDelegate::updataUserInfo();
    if (user->getItemNumberInBag(chosen) > 0)
        list->refill([this] { fillList(); });
    else
        fillList(); // from its top, where the next one is chosen
}

// --- What the server answers

void Bag::answered(Package& reply)
{
    const auto used = receiveUse(reply, usedItem, usedCount);
    if (!used)
        return;
    // Charged before the refresh, which reads the amounts anew to decide what is still listed.
    pay({usedItem, usedCount});
    updataUserInfo();
    if (used->vipExp > 0)
        showTips(formatText(lang("xtts271"), used->vipExp));
    if (!used->rewards.empty())
        ItemGetEffect::Create(this, used->rewards);
}
