/*
 * Shows the activities as a column of tabs with one pane beside it. Opening the screen asks the
 * server for a report; once that has come whole, the tabs are built from it and the stamina pane
 * is opened. Other replies go to the pane in view, after which the dots are worked out anew, since
 * a claim may have changed them. Panes such as the month cards work on this screen's own report,
 * not on a copy.
 */
#include "events/HuoDong.h"

#include "events/ActivityPanes.h"
#include "player/GameUser.h"
#include "player/Report.h"
#include "player/UDIDHelpertql.h"
#include "ui/ScreenFrame.h"
#include "ui/Utils.h"

namespace
{
constexpr int BACK = 10;

// These share one range of numbers with the ids of activities, as both serve as tags. createPane
// tests these first, so an activity with the id 10000 would open the stamina pane.
enum FixedTab
{
    STAMINA = 10000,
    MONTH_CARDS = 10001,
    FUND = 10002
};

enum ShowType // in the table of activities
{
    GOALS = 1,
    POSTER = 2,
    EXCHANGES = 3
};

// In the window.
constexpr Size WINDOW{878, 500};
constexpr Rect TABS{15, 20, 196, 450};
constexpr Vec2 PANE{215, 20};

constexpr Size TAB{190, 86};
constexpr float GAP = 5;
constexpr Vec2 ICON{43, 43};
constexpr float CAPTION_SHIFT = 25;
const TextStyle CAPTION{.size = 18, .outline = {BLACK, 1}};

Value activityRow(int id)
{
    return user->getBaseHuoDongData()[IntToStr(id)];
}

// Whether the player has yet to see what a poster tells.
std::string newsKey(int id)
{
    return "KEY_LOCAL_USER_HUODONG_SHOW_TIPS" + IntToStr(id);
}
}

bool HuoDong::init()
{
    // Recharge compares its opener's tag with this one when it closes, to close this screen along
    // with itself.
    setTag(TAG);
    const ScreenFrame frame =
        addScreenFrame(this, {.title = "ui_biaotizi_huod.png", .window = WINDOW, .windowDrop = 0, .backTag = BACK});
    addField(frame.window, TABS);
    list = frame.window->add(ScrollView::create(TABS.size()), {.at = TABS.origin()});
    list->setBounces(true);
    field = frame.window->add(Node::create(), {.at = PANE});
    ask([] { message->sendOneOrder(ACTIVITY_INFO); });
    return true;
}

void HuoDong::close()
{
    user->setSyncRedTipsMap(Report::ACTIVITIES, false);
    leave();
}

// --- Tabs

// Activities without a row in their table can't be shown.
std::vector<TabBar::Tab> HuoDong::createTabs()
{
    std::vector<TabBar::Tab> list{{STAMINA, "hdxt002", "", redTips.create("KEY_RED_HUODONG_TILI")},
                                  {MONTH_CARDS, "hdxt003", "", redTips.create("KEY_RED_HUODONG_YUEKA")}};
    // With 5 rows of fund rewards the tab is there for 0 to 4 entries in fundLevels and gone at 5.
    if (std::ssize(report.fundLevels) < user->getBaseJiJinRewardMap().size())
        list.push_back({FUND, "hdxt004", "", redTips.create("KEY_RED_HUODONG_JIJIN")});
    // An activity that is skipped here gets no dot either, so showDots doesn't meet it.
    for (const auto& [id, state] : report.running)
        if (const Value row = activityRow(id); !row.isNone())
            list.push_back({id, row["left_title"].asString(), "", dots[id] = RedTips::createRedTips()});
    return list;
}

void HuoDong::showTabs()
{
    const std::vector<TabBar::Tab> rows = createTabs();
    // Five tabs take 5 + 91 * 5 = 460, which is 10 more than the 450 in view. The first tab hangs
    // from height - GAP and the others follow below it, hence the negative step.
    const float height = GAP + (TAB.height + GAP) * float(rows.size());
    list->setContentSize({TABS.width, height});
    list->setOffset({0, list->minOffset().y});
    tabs.fill(list->container()->add(Menu::create()), rows,
              {.at = {TABS.width / 2, height - GAP},
               .anchor = TOP_CENTER,
               .step = {0, -(TAB.height + GAP)},
               .normal = "ui_huod_yeqian1.png",
               .selected = "ui_huod_yeqian2.png",
               .size = TAB,
               .normalCaption = CAPTION,
               .captionDrop = 0,
               .captionShift = CAPTION_SHIFT,
               .pressed = button(this, [this](Node* tab) { selectTab(tab->tag()); })});
    for (const TabBar::Tab& tab : rows)
    {
        // A tab whose row names no icon gets the common one.
        const std::string icon = activityRow(tab.tag)["left_icon"].asString();
        tabs.item(tab.tag)->add(Sprite::create(icon.empty() ? "ui_huod_icon1.png" : icon), {.at = ICON, .z = 1});
    }
    showDots();
}

// Sets the dots of goals and posters; those of exchanges stay as they were created.
void HuoDong::showDots()
{
    for (const auto& [id, dot] : dots)
    {
        const Value row = activityRow(id);
        if (row["show_type"].asInt() == GOALS)
            dot->setVisible(canClaimAny(row, report.running[id]));
        else if (row["show_type"].asInt() == POSTER)
            dot->setVisible(UDIDHelpertql::getDataForBool(newsKey(id).c_str()));
    }
}

void HuoDong::selectTab(int tag)
{
    // A tap on the open tab keeps its pane as it is instead of building it again.
    if (tag == tabs.selected())
        return;
    tabs.select(tag);
    if (pane)
        pane->removeFromParent();
    pane = createPane(tag);
    if (pane)
        field->add(pane.get());
    // Has to follow createPane: opening a poster clears its flag, and its dot should go at once.
    showDots();
}

// Gives null for an activity of another show type, and the field then stays empty.
Pane* HuoDong::createPane(int tag)
{
    switch (tag)
    {
    case STAMINA:
        return createStaminaGift(report);
    case MONTH_CARDS:
        return createMonthCards(report);
    case FUND:
        return createGrowthFund(report);
    }
    switch (activityRow(tag)["show_type"].asInt())
    {
    case GOALS:
        return createGoalList(tag, report.running[tag]);
    case POSTER:
        UDIDHelpertql::saveDataForBool(newsKey(tag).c_str(), false);
        return createActivityPoster(tag);
    case EXCHANGES:
        return createExchangeList(tag);
    }
    return nullptr;
}

// --- What the server answers

void HuoDong::answered(Package& reply)
{
    if (reply.command == ACTIVITY_INFO)
        return readReport(reply);
    if (pane)
        pane->answered(reply);
    showDots();
}

// Reads into a local first, so that a reply cut short leaves the old report alone. The assignment
// comes before showTabs and selectTab because both read the member.
void HuoDong::readReport(Package& reply)
{
    const ActivityReport all = readActivityReport(reply);
    if (!reply.complete())
        return;
    report = all;
    user->trialTopFloor = report.trialFloor;
    showTabs();
    selectTab(STAMINA);
}
