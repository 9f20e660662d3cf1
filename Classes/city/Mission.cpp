/*
 * Shows the player's tasks in a daily and a main tab and lets finished ones be claimed. refresh(),
 * sendMissionComplate() and claimAll() send requests; answered() stores the reply with the player,
 * and showMissions() and initList() draw the lists from there. A level gained by a claim and the
 * need for fresh lists wait in levelBefore and isOutdated until setEnableAllButtons(true) deals
 * with them. MissionRow draws the rows, and the tags of their children tell touched() what a tap
 * means.
 */
#include "city/Mission.h"

#include "city/MissionRow.h"
#include "city/UserLvUpdata.h"
#include "items/ItemGetEffect.h"
#include "items/Rewards.h"
#include "player/Feature.h"
#include "player/GameUser.h"
#include "player/Progress.h"
#include "player/Report.h"
#include "ui/Colors.h"
#include "ui/ScreenFrame.h"
#include "ui/Utils.h"

namespace
{
constexpr int TAG = 20; // by which a guided step finds this screen
enum Tag
{
    BACK = 10,
    CLAIM_FIRST = 11, // no button has it: the guide presses it
    // The same number as CLAIM_ALL does not clash, since each is looked up in its own parent: the
    // menu in the screen, the button in the menu.
    MENU = 13,
    CLAIM_ALL = 13
};

constexpr float PANEL_WIDTH = 890;
constexpr float AROUND_PANEL = 153; // above and below it together
constexpr float PANEL_DROP = 46.5f;
constexpr Vec2 LIST{16, 28}; // what the panel leaves free at each side of the list
constexpr float ROW_GAP = 8;

constexpr int UNTOUCHABLE = 1; // the only task whose row takes no taps

const TextStyle ALL_DONE{.size = 22, .color = Colors::HEADING};

constexpr const char* DAILY_DOT = "KEY_RED_MISSION_EVERY";
constexpr const char* MAIN_DOT = "KEY_RED_MISSION_MAIN";

bool isOpen(const char* feature)
{
    return user->getOpenLvLimit(feature).empty();
}

// What a claim has brought, and what the player has with it.
struct Claim
{
    Progress progress{};
    ValueVector rewards;
};

void append(ValueVector& list, const ValueVector& more)
{
    for (const Value& value : more)
        list.push_back(value);
}

Claim readClaim(Package& reply)
{
    Claim claim{readProgress(reply)};
    // A MISSION_COMPLETE reply is about one task and has no count in front; for the other claims
    // the count must be read first. Experience joins the list as two values in a row, type and
    // amount, not as a nested pair.
    reply.getEntries(reply.command == MISSION_COMPLETE ? 1 : reply.getShort(), [&] {
        if (const int exp = reply.getInt(); exp > 0)
            append(claim.rewards, {MONEY_EXP, exp});
        append(claim.rewards, readRewards(reply));
    });
    return claim;
}
}

bool Mission::init()
{
    setTag(TAG);
    initUI();
    takeTouches({this, &Mission::touched});
    refresh();
    return true;
}

void Mission::initUI()
{
    const Size panel{PANEL_WIDTH, Director::windowSize().height - AROUND_PANEL};
    const ScreenFrame frame = addScreenFrame(this, {.title = "ui_biaotizi_renwu.png",
                                                    .window = panel,
                                                    .windowDrop = PANEL_DROP,
                                                    .windowField = true,
                                                    .menuTag = MENU,
                                                    .backTag = BACK});

    // In a window 640 high the panel is 890 by 487, which leaves the list 858 by 431.
    list = add(ScrollView::create({panel.width - 2 * LIST.x, panel.height - 2 * LIST.y}), {.at = frame.origin + LIST});
    allDone = add(Label::create("任务已全部完成", ALL_DONE), {.at = frame.origin + panel.center(), .visible = false});

    tabs.fill(frame.menu,
              {{DAILY_MISSIONS, "richangrenwu", user->getOpenLvLimit(Feature::DAILY_TASKS), redTips.create(DAILY_DOT)},
               {MAIN_MISSIONS, "zhuxianrenwu", "", redTips.create(MAIN_DOT)}},
              {.at = frame.origin + Vec2{27, panel.height - 3}, .step = {130, 0}});
    frame.menu->add(
        createTextButton("yjjm005", SMALL_GREEN_BUTTON, button(this, &Mission::claimAll)),
        {.at = frame.origin + Vec2{728, panel.height - 2}, .anchor = BOTTOM_LEFT, .tag = CLAIM_ALL, .visible = false});
}

// --- The lists

void Mission::showMissions()
{
    // Both dots are set whichever tab is open, since a reply covers both kinds.
    for (const auto& [type, dot] : {std::pair{DAILY_MISSIONS, DAILY_DOT}, {MAIN_MISSIONS, MAIN_DOT}})
        user->setRedTip(dot, !missionsOf(type, MissionState::CLAIMABLE).empty());

    tabs.setLock(DAILY_MISSIONS, user->getOpenLvLimit(Feature::DAILY_TASKS));
    // setMissionMode() does nothing for the tab that is already selected, so once a tab is chosen
    // the list has to be refilled here.
    if (tabs.selected() == NO_TAG)
        setMissionMode(isOpen(Feature::DAILY_TASKS) ? DAILY_MISSIONS : MAIN_MISSIONS);
    else
        list->refill([this] { initList(); });
}

void Mission::setMissionMode(MissionType mode)
{
    if (mode == tabs.selected())
        return;
    tabs.select(mode);
    initList();
}

void Mission::initList()
{
    std::vector<Node*> rows;
    for (const MissionState state : {MissionState::CLAIMABLE, MissionState::IN_PROGRESS, MissionState::CLAIMED})
        for (const Value& mission : missionsOf(tabs.selected(), state))
            rows.push_back(MissionRow::create(mission));
    list->stack(rows, ROW_GAP, 0);
    // Claimed tasks count as rows too, so the text appears when this tab has no task at all while
    // the other one still has some.
    allDone->setVisible(rows.empty() && !user->getUserMissionMap().empty()); // else nothing is known

    const bool finished =
        tabs.selected() == DAILY_MISSIONS && !missionsOf(DAILY_MISSIONS, MissionState::CLAIMABLE).empty();
    child(MENU)->child(CLAIM_ALL)->setVisible(finished && isOpen(Feature::CLAIM_ALL_TASKS));
}

// initList() stacks claimable tasks first, so this is a claimable one whenever the tab has one.
// Null if the list is empty.
Node* Mission::firstRow() const
{
    const auto rows = list->container()->children();
    return rows.empty() ? nullptr : rows.front().get();
}

// --- What the player does

void Mission::touched(const Touch& touch)
{
    if (const int tab = tabs.chosenAt(touch); tab != NO_TAG)
        return setMissionMode(MissionType(tab));

    const auto [row, part] = list->tapped(touch);
    if (!row || row->tag() == UNTOUCHABLE)
        return;
    // The button leads away by the jump code in the task's table row. A tap on another part claims
    // the task, but just in rows that MissionRow gave a claim mark; other rows ignore it.
    if (part == MissionRow::GO)
        jumpFunc(user->getBaseMissionMap()[IntToStr(row->tag())]["guide"].asInt());
    else if (row->child(MissionRow::CLAIM))
        sendMissionComplate(row->tag());
}

// By the guide.
void Mission::clickButton(Node* sender)
{
    if (!buttonsEnabled)
        return;
    if (sender->tag() == BACK)
        close();
    else if (sender->tag() == CLAIM_FIRST && firstRow())
        sendMissionComplate(firstRow()->tag());
    else if (sender->tag() == CLAIM_ALL)
        claimAll();
}

void Mission::claimAll()
{
    ValueVector ids;
    for (const Value& mission : missionsOf(DAILY_MISSIONS, MissionState::CLAIMABLE))
        ids.push_back(mission["mission_ID"]);
    if (!ids.empty())
        ask([&] { message->sendMissionCompalte(ids); });
}

void Mission::sendMissionComplate(int id)
{
    ask([id] { message->sendMissionCompalte(id); });
}

void Mission::refresh()
{
    ask([] { message->sendMissionRefresh(); });
}

// The first reward that can be taken, or one of the buttons above the list.
const Node* Mission::meantByGuide(const Value& path)
{
    if (path[0].asInt() == MENU)
        return HttpDelegate::meantByGuide(path);
    // The result is null when the list is empty or its top row has no claim mark.
    const Node* row = firstRow();
    return row ? row->child(MissionRow::CLAIM) : nullptr;
}

// --- What the server answers

void Mission::answered(Package& reply)
{
    const bool claimed = reply.command != MISSION_REFRESH;
    // The task lists come first in the reply and the claim after them, so the two reads cannot
    // change places. Nothing is applied until complete() has confirmed the whole reply.
    const ValueMap missions = readMissions(reply);
    const Claim claim = claimed ? readClaim(reply) : Claim{};
    if (!reply.complete())
        return;

    // Must come before showMissions(), which reads the tasks back from the player.
    user->setUserMissionMap(missions);
    if (claimed)
    {
        levelBefore = applyProgress(claim.progress);
        giveRewards(claim.rewards);
        updataUserInfo();
    }
    showMissions();

    if (!claim.rewards.empty())
        ItemGetEffect::Create(this, claim.rewards);
    else
        setEnableAllButtons(true); // a new level is shown at once, else after the rewards
}

// --- Opening and closing

// What was claimed may have raised the player's level, what was done elsewhere may have finished a task. That is shown
// as soon as the screen is free again.
void Mission::setEnableAllButtons(bool enabled)
{
    HttpDelegate::setEnableAllButtons(enabled);
    // The flag is cleared before the request goes out, so that enabling the buttons after its
    // answer does not ask again.
    if (enabled && std::exchange(isOutdated, false))
        refresh();
    if (!enabled || !levelBefore)
        return;
    auto* popup = UserLvUpdata::create();
    // levelBefore is back at 0 before the popup opens, so enabling the buttons again later does
    // not show it twice.
    popup->initUI(std::exchange(levelBefore, 0), user->level);
    openPopup(popup);
}

void Mission::setCurrVisit(bool visible)
{
    // Set before the base class runs, so that the flag is already there should the buttons be
    // enabled in that call.
    isOutdated = visible;
    HttpDelegate::setCurrVisit(visible);
}

void Mission::buyResCallBack(MoneyType, int)
{
    isOutdated = true;
}

void Mission::close()
{
    user->setSyncRedTipsMap(Report::TASKS, false);
    leave();
}
