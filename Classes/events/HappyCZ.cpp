/*
 * Runs an event of seven daily goals with a final reward on top. init() builds the fixed parts and
 * asks for the state; readDays() stores it and then draws the tabs, the selected day and the final
 * reward. A claim notes its number in askedFor, and once the rewards are received that number
 * joins the claimed set and the same three parts are drawn again. The states of days and of the
 * final reward are worked out from openDays and claimed at each drawing, not stored.
 */
#include "events/HappyCZ.h"

#include "events/DaysLeft.h"
#include "items/RewardIcons.h"
#include "items/Rewards.h"
#include "player/GameUser.h"
#include "player/Report.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr int DAYS = 7;
// It follows the seven days in the same numbering, so claim() and the claimed set serve days and
// final reward alike.
constexpr int FINAL_REWARD = 8; // as the server and the table number it
constexpr int DAYS_FOR_IT = 5;  // claimed ones

constexpr const char* DAY_NAMES[] = {"hdxt017", "hdxt018", "hdxt019", "hdxt020", "hdxt021", "hdxt022", "hdxt023"};

// On the panel.
constexpr Vec2 TABS{39, 366};
constexpr Vec2 DAYS_LEFT{888, 428};
constexpr Rect PRIZE_FIELD{40, 36, 330, 314};
constexpr Rect GOAL_FIELD{390, 36, 500, 314};
constexpr Vec2 PRIZE{205, 278};
constexpr Vec2 PRIZE_STATE{205, 122};
constexpr Vec2 GOAL_TEXT{420, 308}, PROGRESS{420, 272};
constexpr Vec2 REWARDS{470, 196};
constexpr Vec2 CLAIM{640, 88};

const TextStyle TAB_TEXT{.size = 22, .outline = {{202, 49, 44}, 1}};
const TextStyle CAPTION{.color = {255, 231, 98}, .outline = {BLACK, 1}};
const TextStyle PLAIN{.outline = {BLACK, 1}};

// The goals of these kinds count as reached: the event has none of them.
bool isForeign(int kind)
{
    return kind == PLAYER_LEVEL || kind == EQUIPMENT_WITH_STARS || kind == ARENA_WINS;
}

Value rowOf(int day)
{
    return user->getBaseCZActivey()[IntToStr(day)];
}

EventGoal goalOf(int day)
{
    const Value row = rowOf(day);
    const int kind = row["type"].asInt();
    // A foreign kind gets a default goal, so its conditions and description in the table are not
    // read.
    return isForeign(kind) ? EventGoal{} : eventGoal(kind, row["conditions"].asVector(), row["desc"].asString());
}
}

bool HappyCZ::init()
{
    initUI();
    ask([] { message->sendOneOrder(RECHARGE_DAY_INFO); });
    setEnableAllButtons(true); // so far there is only the way out
    return true;
}

void HappyCZ::initUI()
{
    panel = addPanel(this, {.picture = "ui_kaifu_di.png", .corner = {9, 30}, .growth = 0});
    for (const Rect& field : {PRIZE_FIELD, GOAL_FIELD})
        addField(panel, field);
    daysLeft = panel->add(Label::create("", PLAIN), {.at = DAYS_LEFT, .anchor = MIDDLE_RIGHT});
    panel->add(
        createRewardIcons(rewardsIn(rowOf(FINAL_REWARD)["rewards"]), {.step = {200, 0}, .scale = 1, .names = 20}),
        {.at = PRIZE});
    // Two empty holders: redrawing the day or the final reward clears its own holder and leaves
    // the fields, the icons of the prize and the other holder alone.
    goal = panel->add(Node::create());
    finalReward = panel->add(Node::create());
}

void HappyCZ::close()
{
    user->setSyncRedTipsMap(Report::RECHARGE_DAYS, false);
    HttpDelegate::close();
}

// --- What it shows

ClaimState HappyCZ::stateOf(int day) const
{
    // This test comes first because a goal can still count as reached after its reward was taken.
    if (claimed.contains(day))
        return ClaimState::CLAIMED;
    return goalOf(day).isReached() ? ClaimState::CLAIMABLE : ClaimState::IN_PROGRESS;
}

ClaimState HappyCZ::stateOfFinal() const
{
    // Five claimed days are not enough before day seven: with openDays at 6 the final reward is
    // still in progress.
    if (openDays < DAYS)
        return ClaimState::IN_PROGRESS;
    if (claimed.contains(FINAL_REWARD))
        return ClaimState::CLAIMED;
    // The final reward itself can't be in the set at this point, so the size counts days alone.
    // Days 1, 2, 4, 6 and 7 make five and open it; four don't. The signed size avoids comparing an
    // unsigned number with an int.
    return std::ssize(claimed) >= DAYS_FOR_IT ? ClaimState::CLAIMABLE : ClaimState::IN_PROGRESS;
}

void HappyCZ::showTabs()
{
    std::vector<TabBar::Tab> list;
    for (int day = 1; day <= DAYS; ++day)
    {
        // With openDays at 3, tabs 1 to 3 are open and tabs 4 to 7 get a lock text with their own
        // day. A locked day gets no dot even if its goal is already reached.
        const bool isOpen = day <= openDays;
        RedTips* dot = isOpen && stateOf(day) == ClaimState::CLAIMABLE ? RedTips::createRedTips() : nullptr;
        list.push_back({day, DAY_NAMES[day - 1], isOpen ? "" : formatText(lang("xtts183"), day), dot});
    }
    tabs.fill(panel->menu(), list,
              {.at = TABS,
               .step = {120, 0},
               .normal = "ui_kaifu_yeqian_wancheng.png",
               .selected = "ui_kaifu_yeqian_dangqian.png",
               .locked = "ui_kaifu_yeqian_weiwc.png",
               .normalCaption = TAB_TEXT,
               .captionDrop = -4,
               .pressed = button(this, [this](Node* tab) { showDay(tab->tag()); })});
}

// Also called for the day that is already selected, to redraw it after a claim, so it must not
// return early.
void HappyCZ::showDay(int day)
{
    tabs.select(day);
    goal->removeChildren();
    const EventGoal today = goalOf(day);
    addFact(goal, lang("huodongtjm03"), CAPTION, today.text, PLAIN, GOAL_TEXT);
    addFact(goal, lang("huodongtjm02"), CAPTION, today.numbers(), PLAIN, PROGRESS);
    goal->add(createRewardIcons(rewardsIn(rowOf(day)["rewards"]), {.step = {100, 0}}), {.at = REWARDS});
    // The day is captured by value, so the sign claims the day it was drawn for.
    goal->add(ClaimSign::create(stateOf(day), {.caption = "hdxt005", .style = BLUE_BUTTON},
                                button(this, [this, day] { claim(day); })),
              {.at = CLAIM});
}

void HappyCZ::showFinalReward()
{
    finalReward->removeChildren();
    const ClaimState state = stateOfFinal();
    if (state == ClaimState::CLAIMED)
    {
        finalReward->add(Sprite::create("ui_kaifu_yilqu.png"), {.at = PRIZE_STATE});
        return;
    }
    if (state == ClaimState::IN_PROGRESS)
    {
        finalReward->add(Sprite::create("ui_kaifu_zuizdaj.png"), {.at = PRIZE_STATE});
        return;
    }
    MenuItem* take =
        finalReward->add(createTextButton("hdxt005", BLUE_BUTTON, button(this, [this] { claim(FINAL_REWARD); })),
                         {.at = PRIZE_STATE, .tag = FINAL_REWARD});
    // The dot sits 10 to the left of and 10 below the upper right corner: on a button of 140 by 50
    // that is {130, 40}.
    take->add(RedTips::createRedTips(), {.at = Vec2{take->width(), take->height()} - Vec2{10, 10}, .z = 1});
}

// --- What the player does, and what the server answers

void HappyCZ::claim(int id)
{
    // The note in answered() takes the number from here, so it is set before the request goes out.
    askedFor = id;
    ask([id] { message->sendHappyCZ(id); });
}

void HappyCZ::answered(Package& reply)
{
    if (reply.command == RECHARGE_DAY_INFO)
        return readDays(reply);
    // The insertion comes first, as the three calls after it read the claimed set. The selected
    // tab is shown again, so the player stays on the same day.
    const auto note = [this] {
        claimed.insert(askedFor);
        showTabs();
        showDay(tabs.selected());
        showFinalReward();
    };
    receiveRewards(this, reply, note, Packs::KEPT);
}

void HappyCZ::readDays(Package& reply)
{
    const int day = reply.getInt();
    const int arenaRank = reply.getInt();
    const int trialFloor = reply.getInt();
    const std::vector<int> taken = reply.getInts();
    // The fields are read in the order they were sent, and nothing is stored before this check, so
    // a reply that is cut short leaves the layer as it was.
    if (!reply.complete())
        return;

    logLine("330 开服天数:%d 竞技场排名:%d 试练塔层数:%d ", day, arenaRank, trialFloor);
    user->arenaRank = arenaRank;
    user->trialTopFloor = trialFloor;
    // Day 12 becomes 7, which opens every tab without going past the last one. The text of the
    // days left below uses the day as received.
    openDays = std::min(day, DAYS);
    // Numbers outside 1 to 8 are dropped, because they would add to the count that opens the final
    // reward. Repeated ones vanish in the set.
    for (const int id : taken)
        if (id >= 1 && id <= FINAL_REWARD)
            claimed.insert(id);
    daysLeft->setText(formatText(lang("huodongtjm01"), daysLeftOn(day)));
    // The tabs must exist before showDay() can select one of them.
    showTabs();
    showDay(1);
    showFinalReward();
}
