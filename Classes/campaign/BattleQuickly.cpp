/*
 * Shows what a sweep brought as a list that appears row by row and scrolls along. While it runs
 * the buttons are off and a curtain takes the touches; reaching the bottom or tapping the curtain
 * leads to end, which lifts both and may open the level-up popup. The waiting scrolls run as
 * actions of this popup, so stopping its actions cancels them together. Afterwards the buttons
 * either close the popup or close it and start another sweep from the screen beneath.
 */
#include "campaign/BattleQuickly.h"

#include "campaign/RaidMap.h"
#include "city/UserLvUpdata.h"
#include "items/ItemLabels.h"
#include "player/GameUser.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr Size PANEL{463, 553};
constexpr Rect LIST{15, 70, 433, 430};
constexpr float NEXT_ROW = 80; // so much of it is in view before it fades in

constexpr Vec2 SOUGHT{0, 393}; // beside the panel, by the lower right corner
constexpr Color SOUGHT_TEXT{223, 213, 184};

// What still fades in is there.
void showAtOnce(Node* node)
{
    // Only nodes with running actions are touched, so any other keeps the opacity it was given.
    // Stopping a fade leaves it halfway, hence the 255.
    if (node->actionCount() > 0)
    {
        node->stopActions();
        node->setOpacity(255);
    }
    for (const Ref<Node>& child : node->children())
        showAtOnce(child);
}
}

BattleQuickly* BattleQuickly::create(const Sweep& sweep, const Occasion& occasion)
{
    return make<BattleQuickly>(sweep, occasion);
}

bool BattleQuickly::init()
{
    initUI();
    fillList();
    // Comes after initUI, when the buttons exist; end turns them on again.
    setEnableAllButtons(false);
    return true;
}

void BattleQuickly::initUI()
{
    TitledPanel* panel = addPanel(this, {.size = PANEL,
                                         .title = "ui_xbiaoti_suzhan.png",
                                         .titleDrop = 28,
                                         .corner = {8, 8},
                                         .shade = 102,
                                         .shift = {32, 0}});
    addField(panel, LIST);
    list = panel->add(ScrollView::create(LIST.size()), {.at = LIST.origin()});
    const auto addButton = [&](const char* caption, float x, auto pressed) {
        panel->menu()->add(createTextButton(caption, BLUE_BUTTON, button(this, pressed)), {.at = {x, 39}});
    };
    addButton(againCaption(), 144, &BattleQuickly::sweepAgain);
    addButton("queding", 318, &BattleQuickly::close);
    // -1 stands for no item being sought.
    if (user->targetItemID != -1)
        addSoughtItem(panel);
    addCurtain(panel);
}

const char* BattleQuickly::againCaption() const
{
    if (!occasion.several)
        return "fbxt008";
    return isElite(occasion.levelID) ? "fbxt055" : "fbxt009";
}

void BattleQuickly::addSoughtItem(Node* panel)
{
    const int item = user->targetItemID;
    Node* box = panel->add(Sprite::create("ui_tesutishikuang.png"), {.at = SOUGHT, .anchor = BOTTOM_RIGHT});
    box->add(user->getItemSpirte(IntToStr(item), false), {.at = {50, box->height() / 2}});
    box->add(createItemName(item, 20), {.at = {95, 85}, .anchor = TOP_LEFT});
    found = box->add(createColorTTF(formatText(lang("fbxt056"), countInSweep(sweep, item)), SOUGHT_TEXT, "", 20, 110),
                     {.at = {95, 18}, .anchor = BOTTOM_LEFT, .visible = false});
}

void BattleQuickly::fillList()
{
    std::vector<Node*> rows;
    for (const auto& [row, start] : createSweepRows(sweep))
    {
        // The index is captured now, before the row is pushed, so the first row gets 0. By the
        // time the action runs, rows is gone.
        run({delay(start), call(this, [this, i = int(rows.size())] { scrollTo(i); })});
        rows.push_back(row);
    }
    list->stack(rows);
}

// --- Row after row

// Behind the buttons, in front of all else.
void BattleQuickly::addCurtain(Node* panel)
{
    curtain = panel->add(Node::create());
    curtain->onTouch({.began = [](const Touch&) { return true; },
                      .ended = [this](const Touch&) { skip(); },
                      .cancelled = [](const Touch&) {}});
}

// The list goes on when a row would begin below it. A list that fits waits for the tap.
void BattleQuickly::scrollTo(int row)
{
    const float rowHeight = list->contentSize().height / float(list->container()->childCount());
    // The offset at which this row's lower edge meets that of the view; offsets rise to 0 at the
    // bottom. With ten rows in 1000 and a view of 430 the list starts at -570. Row 3 needs -600
    // and is already visible; row 4 needs -500, so the list moves to -420, 80 further.
    const float intoView = rowHeight * float(row + 1) - list->contentSize().height;
    if (intoView <= list->offset().y)
        return;
    const float y = std::min(intoView + NEXT_ROW, 0.f);
    list->setOffset({0, y}, 0.3f);
    if (y < 0)
        return;
    if (found)
        found->setVisible(true);
    end();
}

void BattleQuickly::skip()
{
    // Cancels the scrolls still waiting, which would otherwise move the list again and could call
    // end a second time.
    stopActions();
    showAtOnce(list->container());
    // A long list has a negative minimum and goes to 0, its bottom. One shorter than the view has
    // a positive minimum and stays at the top.
    list->setOffset({0, std::max(0.f, list->minOffset().y)}, 0.8f);
    end();
}

void BattleQuickly::end()
{
    // May run only once, as curtain is null afterwards. Removing it also takes away the tap that
    // leads to skip.
    std::exchange(curtain, nullptr)->removeFromParent();
    setEnableAllButtons(true);
    // A level of 0 means that there is no rise to show.
    if (occasion.levelBefore == 0)
        return;
    UserLvUpdata* levelUp = UserLvUpdata::create();
    levelUp->initUI(occasion.levelBefore, user->level);
    levelUp->returnMode = UserLvUpdata::TO_SWEEP;
    openPopup(levelUp);
}

// --- Afterwards

void BattleQuickly::sweepAgain()
{
    // Looked up before closing, because the screen is found through this popup.
    const Ref<BaseLayer> map = screenOf(this);
    close();
    map->press(occasion.several ? SWEEP_SEVERAL : SWEEP_ONCE);
}

void BattleQuickly::close()
{
    // Clears the sought item, also on the way to another sweep, so the next popup doesn't show its
    // box unless it is set anew.
    user->targetItemID = -1;
    closePopup();
}
