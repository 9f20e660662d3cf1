/*
 * Shows goals on two levels of tabs: a day has several lists, and a list has rows of goals that
 * can be claimed or lead elsewhere. The state comes from the server as a whole, on opening and
 * again whenever the layer becomes visible, and readState() replaces what was held. Both that and
 * a successful claim end in showProgress(), which redraws without moving the player to another day
 * or list. Goals are known by their place in the list, counted from 0, and the claimed map holds
 * these places by list.
 */
#include "events/HappyKF.h"

#include "city/Mission.h"
#include "events/DaysLeft.h"
#include "events/EventGoal.h"
#include "events/GoalRow.h"
#include "items/ClaimSign.h"
#include "items/RewardIcons.h"
#include "items/Rewards.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "player/Report.h"
#include "ui/Panel.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr int DAYS = 5;
constexpr int ARENA_JUMP = 9;
constexpr int FIGURE = 18; // of the days that are left

// On the panel.
constexpr Vec2 DAY_TABS{21, 363};
constexpr float DAY_STEP = 64;
constexpr Vec2 LIST_TABS{248, 364};
constexpr Rect GOALS{235, 20, 610, 344};
constexpr Vec2 DAYS_LEFT{650, 436};
constexpr float GAP = 8;

const TextStyle DAY{.size = 20, .color = {251, 242, 225}, .outline = {{137, 54, 18}, 1}};
const TextStyle SELECTED_DAY{.size = 24, .color = {138, 22, 19}};
const TextStyle LIST{.size = 20, .color = {237, 208, 188}, .outline = {{42, 8, 16}, 1}};
const TextStyle SELECTED_LIST{.size = 20, .outline = {{42, 8, 16}, 1}};

Value dayRow(int day)
{
    return user->getBaseKFDataMap()[IntToStr(day)];
}

Value listRow(int id)
{
    return user->getBaseKFActivey()[IntToStr(id)];
}

// The number of a list is also the kind of its goals.
EventGoal goalIn(int list, int place)
{
    const Value row = listRow(list);
    // Each place has its own conditions, while the description is shared by the whole list.
    return eventGoal(list, row["conditions"][place].asVector(), row["desc"].asString());
}

RedTips* createDot(bool visible)
{
    return visible ? RedTips::createRedTips() : nullptr;
}
}

bool HappyKF::init()
{
    initUI();
    refresh();
    return true;
}

void HappyKF::initUI()
{
    panel = addPanel(this, {.picture = "ui_kh_di.png", .corner = {9, 30}, .growth = 0});
    goals = panel->add(ScrollView::create(GOALS.size()), {.at = GOALS.origin()});
    goals->setBounces(true);
}

void HappyKF::close()
{
    user->setSyncRedTipsMap(Report::OPENING_EVENT, false);
    HttpDelegate::close();
}

// The player may have come closer to some goals on the screen that was opened from here.
void HappyKF::setCurrVisit(bool visible)
{
    HttpDelegate::setCurrVisit(visible);
    if (visible)
        refresh();
}

// Serves the first load and each return to this layer, so readState() must cope with being called
// again.
void HappyKF::refresh()
{
    ask([] { message->sendOneOrder(OPEN_SERVICE_INFO); });
}

// --- Days and their lists

void HappyKF::fillDays()
{
    std::vector<TabBar::Tab> tabs;
    for (int day = 1; day <= DAYS; ++day)
    {
        // With openDays at 2, days 3 to 5 get a lock text. An empty text means open, and it is
        // tested before the goals, so those of a locked day are not searched and give no dot.
        const std::string lock = day > openDays ? formatText(lang("xtts183"), day) : "";
        tabs.push_back(
            {day, dayRow(day)["titlename"].asString(), lock, createDot(lock.empty() && dayHasClaimable(day))});
    }
    days.fill(panel->menu(), tabs,
              {.at = DAY_TABS,
               .step = {0, -DAY_STEP},
               .normal = "ui_kh_biaoq_d1a.png",
               .selected = "ui_kh_biaoq_d1.png",
               .normalCaption = DAY,
               .selectedCaption = SELECTED_DAY,
               .captionDrop = 0,
               .pressed = button(this, [this](Node* tab) { showDay(tab->tag()); })});
}

void HappyKF::fillLists()
{
    const Value day = dayRow(days.selected());
    std::vector<TabBar::Tab> tabs;
    // The ids and the names are two parallel arrays, and i walks the names along with the ids.
    for (int i = 0; const Value& id : day["tabid"].asVector())
        tabs.push_back({id.asInt(), day["tabname"][i++].asString(), "", createDot(hasClaimable(id.asInt()))});
    lists.fill(panel->menu(), tabs,
               {.at = LIST_TABS,
                .step = {133, 0},
                .normal = "ui_kh_shuzi_yeqianl.png",
                .selected = "ui_kh_shuzi_yeqianh.png",
                .normalCaption = LIST,
                .selectedCaption = SELECTED_LIST,
                .pressed = button(this, [this](Node* tab) { showList(tab->tag()); })});
}

void HappyKF::showDay(int day)
{
    // A tap on the selected day changes nothing, so the chosen list and the scroll position stay.
    if (day == days.selected())
        return;
    days.select(day);
    // The tabs of the new day must be in place before showList() selects the first of them.
    fillLists();
    showList(dayRow(day)["tabid"][0].asInt());
}

void HappyKF::showList(int id)
{
    if (id == lists.selected())
        return;
    lists.select(id);
    fillGoals();
    ClaimSign::revealFirst(goals);
}

// --- Goals

bool HappyKF::isClaimable(int list, int goal) const
{
    // A list without an entry has nothing claimed yet. Looking it up with find() keeps this method
    // const and adds no empty entry to the map.
    const auto taken = claimed.find(list);
    return (taken == claimed.end() || !taken->second.contains(goal)) && goalIn(list, goal).isReached();
}

bool HappyKF::hasClaimable(int list) const
{
    // The rewards decide how many goals a list has, here as in fillGoals().
    const int count = listRow(list)["rewards"].asVector().size();
    for (int goal = 0; goal < count; ++goal)
        if (isClaimable(list, goal))
            return true;
    return false;
}

bool HappyKF::dayHasClaimable(int day) const
{
    const ValueVector ids = dayRow(day)["tabid"].asVector();
    return std::ranges::any_of(ids, [this](const Value& id) { return hasClaimable(id.asInt()); });
}

void HappyKF::fillGoals()
{
    const int list = lists.selected();
    // The index operator creates an empty set for a list with nothing claimed, so the reference is
    // valid for the whole loop.
    const std::set<int>& taken = claimed[list];
    std::vector<Node*> rows;
    for (const Value& rewards : listRow(list)["rewards"].asVector())
    {
        // Taken before the row is pushed, so the first row gets place 0. The same number picks the
        // conditions, looks up the claimed set and is sent with a claim.
        const int place = int(rows.size());
        rows.push_back(
            createGoalRow(goalIn(list, place), rewardsIn(rewards), taken.contains(place),
                          {.claim = button(this, [this, place] { claim(place); }), .go = button(this, &HappyKF::go)}));
        rows.back()->setTag(place);
    }
    goals->stack(rows, GAP);
}

void HappyKF::claim(int goal)
{
    // Only the place is kept; the list is read again from the selected tab when the reply comes.
    askedFor = goal;
    ask([this, goal] { message->sendHappyKFgetItem(lists.selected(), goal); });
}

// The arena belongs to the hub, which stays hidden behind it; all else opens here, and the player comes back.
void HappyKF::go()
{
    const int jump = listRow(lists.selected())["jump"].asInt();
    BaseLayer* hub = screenOf(this);
    // Without a hub the arena is opened from this layer as well.
    if (jump != ARENA_JUMP || !hub)
    {
        Mission::jumpFunc(this, jump);
        return;
    }
    // If the jump is refused, this layer stays open and keeps its red dot.
    if (!Mission::jumpFunc(hub, jump))
        return;
    // Leaving this way doesn't go through close(), so the dot is cleared here too.
    user->setSyncRedTipsMap(Report::OPENING_EVENT, false);
    removeFromParent();
}

// --- What the server answers

void HappyKF::answered(Package& reply)
{
    if (reply.command == OPEN_SERVICE_INFO)
        return readState(reply);
    const auto note = [this] {
        claimed[lists.selected()].insert(askedFor);
        showProgress();
    };
    receiveRewards(this, reply, note, Packs::KEPT);
}

void HappyKF::readState(Package& reply)
{
    const int day = reply.getInt();
    const int arenaWins = reply.getInt();
    const int arenaRank = reply.getInt();
    const int trialFloor = reply.getInt();
    std::map<int, std::set<int>> taken;
    reply.getList([&] {
        const int list = reply.getInt();
        // The server's 1 becomes place 0. Widening to 64 bits first keeps the subtraction from
        // overflowing at the smallest int.
        for (const int number : reply.getInts()) // from 1 on
            taken[list].insert(clampToInt(int64_t(number) - 1));
    });
    if (!reply.complete())
        return;

    logLine("开服天数:%d 竞技场胜数:%i 竞技场排名:%i 试练塔层数:%i", day, arenaWins, arenaRank, trialFloor);
    openDays = day;
    user->arenaWinCount = arenaWins;
    user->arenaRank = arenaRank;
    user->trialTopFloor = trialFloor;
    // Replaced rather than merged, and only after the reply proved complete, so the old state
    // survives a broken one.
    claimed = std::move(taken);
    showProgress();
}

// All that may have changed. What the player was looking at stays in view.
void HappyKF::showProgress()
{
    // This runs after each reply, so the previous figure is taken away before a new one is added
    // under the same tag.
    panel->remove(FIGURE);
    panel->add(createDaysLeft(openDays), {.at = DAYS_LEFT, .anchor = MIDDLE_LEFT, .tag = FIGURE});
    fillDays();
    // Before the first day all tabs are locked, and a tip takes the place of lists and goals.
    if (openDays < 1)
        return showTips(formatText(lang("xtts183"), 1));
    // On the first answer no day is selected yet, and showDay() fills lists and goals by itself.
    // Later answers skip it and refresh the current ones below.
    if (days.selected() == NO_TAG)
        return showDay(1);
    fillLists();
    goals->refill([this] { fillGoals(); });
}
