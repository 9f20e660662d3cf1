/*
 * Shows the timed challenges as tabs, with the rewards, remaining tries and waiting time of the
 * selected one, and lets the player join it. init builds only the frame and asks the server; the
 * tabs and the first activity appear once answered has read a complete reply. What an activity is
 * comes from the JSON table, how it stands for this player from states, and both are looked up by
 * the id that is also its tab's tag. Joining passes through whyNot and then opens the chooser of
 * levels.
 */
#include "challenge/ChallengeLayer.h"

#include "challenge/LevelChooser.h"
#include "items/RewardIcons.h"
#include "net/JSONTools.h"
#include "player/GameUser.h"
#include "player/Report.h"
#include "ui/CountDown.h"
#include "ui/ScreenFrame.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
enum Tag
{
    LEVELS = 8,
    JOIN = 11,
    FIRST_LEVEL = 12 // for the guide alone
};
constexpr int FRAME = 3, TAB_MENU = 4, JOIN_MENU = 6; // on the way of guided steps to a button
constexpr int FIRST_ACTIVITY = 1;

constexpr Size WINDOW{930, 530};
constexpr Rect TAB_FIELD{15, 15, 225, 498}, INFO_FIELD{245, 110, 668, 403}, FOOT_FIELD{245, 15, 668, 90};
constexpr Vec2 TABS{17, WINDOW.height - 65};
constexpr Vec2 TAB_STEP{0, -90};
constexpr Vec2 JOIN_PLACE{WINDOW.width - 117, 60};

constexpr Vec2 BANNER{253, 118};
constexpr Vec2 REWARDS_CAPTION{25, 40}; // on the banner
constexpr Rect REWARDS{43, 2, 280, 70};
constexpr Vec2 FIRST_REWARD{85, 37};

constexpr Vec2 TRIES{510, 44}, PAUSE{510, 74};

constexpr Color LIGHT{255, 254, 213};
const TextStyle SELECTED_CAPTION{.size = 28, .outline = {{106, 66, 42}, 2}};
const TextStyle OTHER_CAPTION{.size = 28, .color = {248, 210, 153}, .outline = {{51, 31, 24}, 2}};
const TextStyle TRIES_CAPTION{.size = 23, .color = LIGHT};
const TextStyle TRIES_LEFT{.size = 22, .color = {61, 203, 86}};
const TextStyle PAUSE_LEFT{.size = 22, .color = LIGHT};
}

bool ChallengeLayer::init()
{
    setTag(TAG);
    activities = JSONTools::getInstance()->readJsonFromFile("ActivitCampaign.json");
    const ScreenFrame frame =
        addScreenFrame(this, {.title = "ui_biaotizi_tiaozhan.png", .window = WINDOW, .windowTag = FRAME});
    for (const Rect& field : {TAB_FIELD, INFO_FIELD, FOOT_FIELD})
        addField(frame.window, field);
    // Holds all that depends on the selected tab, so showActivity can empty it without touching
    // the fields, the tabs or the join button.
    info = frame.window->add(Node::create());
    menu = frame.window->add(Menu::create(), {.tag = TAB_MENU});
    frame.window->add(Menu::create(), {.tag = JOIN_MENU})
        ->add(createTextButton("canjia", BLUE_BUTTON, button(this, &ChallengeLayer::join)),
              {.at = JOIN_PLACE, .tag = JOIN});
    ask([] { message->sendChallengeRaidInfo(); });
    return true;
}

Value ChallengeLayer::row() const
{
    // Follows the selected tab, so it has no meaning until select has been called.
    return activities[IntToStr(tabs.selected())];
}

// --- What the player does

void ChallengeLayer::close()
{
    user->setSyncRedTipsMap(Report::CHALLENGES, false);
    leave();
}

void ChallengeLayer::clickButton(Node* sender)
{
    if (!buttonsEnabled)
        return;
    if (sender->tag() == JOIN)
        join();
    else if (sender->tag() == FIRST_LEVEL)
        chooseLevel()->fight(row()["battle_id"][0].asInt());
}

void ChallengeLayer::join()
{
    if (const std::string reason = whyNot(); !reason.empty())
        return showTips(reason);
    chooseLevel();
    checkTutorial(); // it may point at a level
}

std::string ChallengeLayer::whyNot()
{
    // An activity that the reply did not mention gets a default State here and so counts as
    // closed.
    const State& state = states[tabs.selected()];
    // The order decides which reason is told when several apply: the pause first, then closed, no
    // tries left, and the player's level last.
    if (secondsUntil(state.readyAt) > 0)
        return lang("sjboss13");
    if (!state.isOpen)
        return lang("tzxt001");
    if (state.triesLeft == 0)
        return lang("tzxt004");
    const ValueMap levels = JSONTools::getInstance()->readJsonFromFile("ChallengeBattle.json");
    // The first level in the list sets the bar for the whole activity. If it asks for 20, a player
    // of level 18 is refused with the number 20 in the text, and one of level 20 may join.
    const int least = levels[row()["battle_id"][0].asString()]["in_lv"].asInt();
    return user->level < least ? formatText(lang("fbxt034"), least) : "";
}

// The guide may find it open.
LevelChooser* ChallengeLayer::chooseLevel()
{
    // Found again by its tag, so that the guide and the join button share one chooser instead of
    // stacking two.
    auto* chooser = child<LevelChooser>(LEVELS);
    if (!chooser)
    {
        chooser = LevelChooser::create(row()["battle_id"].asVector(), cleared);
        chooser->setTag(LEVELS);
        openPopup(chooser);
    }
    return chooser;
}

void ChallengeLayer::select(int activity)
{
    // Pressing the tab that is already shown rebuilds nothing.
    if (activity == tabs.selected())
        return;
    tabs.select(activity);
    showActivity();
}

// --- What the server answers

void ChallengeLayer::answered(Package& reply)
{
    // After a reply that was cut short, the screen and the earlier states stay as they were.
    if (!readStates(reply))
        return;
    // The tabs have to exist before one can be selected.
    fillTabs();
    select(FIRST_ACTIVITY);
}

// Reads into local variables and hands them over only when the reply proves complete, so states
// and cleared change together or not at all.
bool ChallengeLayer::readStates(Package& reply)
{
    const std::vector<int> levels = reply.getInts();
    std::map<int, State> found;
    reply.getList([&] {
        // The reads must keep the order of the fields in the reply: id, open or not, pause, tries.
        // The two on one line run from left to right.
        const int activity = reply.getByte();
        const bool isOpen = reply.getByte() == 1;
        const int pause = reply.getInt(), tries = reply.getInt();
        logLine("200 activityID %d, status %d, coolTime %d, leftTimes %d", activity, int(isOpen), pause, tries);
        // The seconds still to wait become a fixed moment, so the remaining time can be worked out
        // whenever it is needed.
        found[activity] = {isOpen, momentIn(pause), tries};
    });
    if (!reply.complete())
        return false;
    logLine("200 count %d", int(found.size()));
    cleared = {levels.begin(), levels.end()};
    states = std::move(found);
    return true;
}

// --- What there is to see

void ChallengeLayer::fillTabs()
{
    std::vector<TabBar::Tab> list;
    // Expects the table's keys to run from 1 to its size without gaps.
    for (int id = FIRST_ACTIVITY; id <= activities.size(); ++id)
    {
        const Value& activity = activities[IntToStr(id)];
        list.push_back({.tag = id, .caption = activity["langues_id"].asString(), .icon = activity["icon"].asString()});
    }
    tabs.fill(menu, list,
              {.at = TABS,
               .anchor = MIDDLE_LEFT,
               .step = TAB_STEP,
               .normal = "ui_challenge_down.png",
               .selected = "ui_challenge_up.png",
               .normalCaption = OTHER_CAPTION,
               .selectedCaption = SELECTED_CAPTION,
               .captionDrop = 0,
               .pressed = button(this, [this](Node* tab) { select(tab->tag()); })});
    // Only after the fill, since markTab fetches the finished items from the bar.
    for (const TabBar::Tab& tab : list)
        markTab(tab.tag);
}

void ChallengeLayer::markTab(int id)
{
    const State& state = states[id];
    MenuItem* tab = tabs.item(id);
    // Closed takes precedence: an activity that is closed and has no tries left shows only the
    // mark for closed.
    if (!state.isOpen)
        tab->add(Sprite::create(activities[IntToStr(id)]["pic_id"].asString()),
                 {.at = {-5, 0}, .anchor = BOTTOM_LEFT, .z = 1});
    else if (state.triesLeft == 0)
        tab->add(Sprite::create("ui_yeqianwancheng.png"), {.at = {0, tab->height()}, .anchor = TOP_LEFT, .z = 1});
}

void ChallengeLayer::showActivity()
{
    info->removeChildren();
    Node* banner =
        info->add(Sprite::createFromFile(row()["multiple_id"].asString()), {.at = BANNER, .anchor = BOTTOM_LEFT});
    addRewards(banner);
    // A closed activity shows its banner and rewards, but neither tries nor a pause.
    if (states[tabs.selected()].isOpen)
        addTries();
}

void ChallengeLayer::addRewards(Node* banner)
{
    ValueVector rewards;
    // Item and count in turn, as the icons expect; the count of 1 is a filler that is not shown.
    for (const Value& item : row()["reward_preview"].asVector())
        for (const Value& value : {item, Value(1)})
            rewards.push_back(value);
    // Without rewards the caption and the field behind them are left out too.
    if (rewards.empty())
        return;
    banner->add(Sprite::create("ui_diaoluo.png"), {.at = REWARDS_CAPTION});
    addField(banner, REWARDS);
    banner->add(createRewardIcons(rewards, {.step = {65, 0}, .scale = 0.75f, .counts = false}), {.at = FIRST_REWARD});
}

void ChallengeLayer::addTries()
{
    const State& state = states[tabs.selected()];
    // Left over allowed: 2 tries of a limit of 3 read 2/3.
    addFact(info, lang("tzxt002"), TRIES_CAPTION, formatText("%d/%d", state.triesLeft, row()["limit_times"].asInt()),
            TRIES_LEFT, TRIES);
    // When the countdown ends it calls showActivity, which builds the info anew; by then no time
    // is left, so this return keeps a second countdown from being added.
    if (secondsUntil(state.readyAt) == 0)
        return;
    const auto wording = [](int seconds) { return lang("lengque") + user->getCountDownSecondStr(seconds); };
    info->add(CountDown::create(state.readyAt, {.text = PAUSE_LEFT, .wording = wording},
                                {this, &ChallengeLayer::showActivity}),
              {.at = PAUSE, .anchor = MIDDLE_LEFT});
}
