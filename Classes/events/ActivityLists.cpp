/*
 * Builds the two scrolling lists of an activity from its table entry. The base class lays out
 * title, description and countdown, then makes one row for each entry of the column that the
 * subclass names and lets the subclass fill it. A press on a row keeps which row it was and hands
 * the screen a request to the server. When the reply arrives, answered() uses what was kept to
 * mark that row as claimed or to take its price from the player.
 */
#include "events/ActivityPanes.h"
#include "items/Payment.h"
#include "items/RewardIcons.h"
#include "items/Rewards.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/CountDown.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

// Two kinds of activities: rewards for what the player has reached, and things that can be exchanged for others.
namespace
{
constexpr float MIDDLE = ACTIVITY_PANE.width / 2;
constexpr float TITLE_Y = 420, ABOUT_Y = 383, CLOCK_Y = 347;
constexpr Rect LIST{10, 15, ACTIVITY_PANE.width - 20, 295};
constexpr Size ROW{580, 130};
constexpr float GAP = 5;

constexpr Vec2 GOAL{13, 94}, SIGN{498, 65};
constexpr Vec2 ICONS{48, 53};
constexpr RewardLook ICON{.step = {76, 0}, .scale = 0.8f};

const TextStyle TITLE{.size = 24, .color = {255, 237, 94}, .outline = {BLACK, 2}};
const TextStyle MARK{.size = 18, .outline = {BLACK, 2}};
const TextStyle ABOUT{.size = 18, .color = Colors::PLAIN};
const TextStyle TIME{.color = Colors::VALUE};
const TextStyle GOAL_TEXT{.size = 18, .outline = {BLACK, 1}};

// What both have above their list.
class ActivityList : public Pane
{
public:
    // The table is keyed by the id as text. Inside the initialisers id is the parameter, so they
    // don't depend on the order of the members.
    explicit ActivityList(int id) : id(id), activity(user->getBaseHuoDongData()[IntToStr(id)]) {}
    bool init() override;

protected:
    virtual const char* column() const = 0; // which has an entry for each row
    virtual void fillRow(Node* row, int place) = 0;

    const int id;
    const Value activity;
    Label* title = nullptr;
};

// Calls column() and fillRow(), which the subclasses override. That can't move to the constructor,
// where the overrides are not in force yet.
bool ActivityList::init()
{
    add(Sprite::createFromFile("ui_huod_lieb.png"), {.anchor = BOTTOM_LEFT});
    title = add(Label::create(lang(activity["top_title"].asString()), TITLE), {.at = {MIDDLE, TITLE_Y}});
    add(Label::create(lang(activity["des"].asString()), ABOUT), {.at = {MIDDLE, ABOUT_Y}});
    add(CountDown::create(StrToLong(user->getHuoDongEndTime(id)), {.text = TIME, .over = lang(Texts::EVENT_OVER)}),
        {.at = {MIDDLE, CLOCK_Y}});

    std::vector<Node*> rows;
    // This index, from 0 on, picks the matching entry in the other columns too, so those need to
    // be as long as this one.
    for (int place = 0; place < activity[column()].asVector().size(); ++place)
    {
        rows.push_back(createListRow(ROW, "ui_tansuo_kuang1.png"));
        fillRow(rows.back(), place);
    }
    ScrollView* list = add(ScrollView::create(LIST.size()), {.at = LIST.origin()});
    list->stack(rows, GAP, 0);
    ClaimSign::revealFirst(list);
    return true;
}

// --- Goals

class GoalList : public ActivityList
{
public:
    GoalList(int id, ActivityRecord& state) : ActivityList(id), state(state) {}
    bool init() override;
    void answered(Package& reply) override;

private:
    const char* column() const override { return "rewards"; }
    void fillRow(Node* row, int place) override;
    void claim(Node* sign);

    // Belongs to the caller and must outlive the pane. What is noted here changes the caller's
    // record as well.
    ActivityRecord& state;
    Weak<ClaimSign> asked; // its tag is its place
};

bool GoalList::init()
{
    constexpr int IS_SPECIAL = 2;
    // Must come first: it creates the title, whose width places the mark below. The mark starts 20
    // to the right of the title's end.
    ActivityList::init();
    if (activity["state"].asInt() == IS_SPECIAL)
        add(Label::create(lang("hdxt024"), MARK),
            {.at = {MIDDLE + title->width() / 2 + 20, TITLE_Y}, .anchor = MIDDLE_LEFT});
    return true;
}

void GoalList::fillRow(Node* row, int place)
{
    // Place counts from 0 here, while state.taken counts from 1; activityGoal() makes up for the
    // difference.
    const ActivityGoal goal = activityGoal(activity, place, state);
    row->add(Label::create(formatText(lang(activity["des2"][place].asString()), goal.need), GOAL_TEXT),
             {.at = GOAL, .anchor = BOTTOM_LEFT});
    row->add(createRewardIcons(rewardsIn(activity["rewards"][place]), ICON), {.at = ICONS});
    // The tag is how claim() and answered() learn which row the sign belongs to.
    row->add(ClaimSign::create(goal.state, {.progress = goal.progress}, button(this, &GoalList::claim)),
             {.at = SIGN, .tag = place});
}

void GoalList::claim(Node* sign)
{
    asked = dynamic_cast<ClaimSign*>(sign);
    // Id and place are copied, so the request needs neither the pane nor the sign.
    screen()->ask([id = id, place = sign->tag()] { message->sendHuoDongItemGet(id, place); });
}

void GoalList::answered(Package& reply)
{
    // Handed on to receiveRewards() and not run here. The third row has tag 2 and is noted as 3,
    // since taken places count from 1.
    const auto note = [this] {
        state.taken.insert(asked->tag() + 1);
        asked->show(ClaimState::CLAIMED);
    };
    receiveRewards(screen(), reply, note, Packs::KEPT);
}

// --- Exchanges

class ExchangeList : public ActivityList
{
public:
    using ActivityList::ActivityList;
    void answered(Package& reply) override;

private:
    const char* column() const override { return "magnification"; }
    void fillRow(Node* row, int place) override;
    // In this kind of activity the column "magnification" holds what the player gives, and
    // "limit_times" what they get for it.
    ValueVector price(int place) const { return rewardsIn(activity["magnification"][place]); }
    void exchange(int place);

    int asked = 0;
};

void ExchangeList::fillRow(Node* row, int place)
{
    row->add(Label::create(lang(activity["des2"][place].asString())), {.at = GOAL, .anchor = BOTTOM_LEFT});
    const ValueVector goods = rewardsIn(activity["limit_times"][place]);
    // Rewards are a flat list of item and count, so half its size is the number of icons. With two
    // items to give, the arrow stands at 48 + 2 * 76 = 200 and the goods start one step further,
    // at 276.
    const Vec2 arrow = ICONS + ICON.step * float(price(place).size() / 2);
    row->add(createRewardIcons(price(place), ICON), {.at = ICONS});
    row->add(Sprite::create("ui_huodjiant.png"), {.at = arrow});
    row->add(createRewardIcons(goods, ICON), {.at = arrow + ICON.step});
    row->add(createTextButton("xtts259", SMALL_ORANGE_BUTTON, button(this, [this, place] { exchange(place); })),
             {.at = SIGN, .tag = place});
}

void ExchangeList::exchange(int place)
{
    // Nothing is sent and the kept row stays as it was when the player can't pay.
    if (!canPay(screen(), price(place), "xtts083"))
        return;
    asked = place;
    screen()->ask([=, this] { message->sendHuoDongItemCharge(id, place); });
}

void ExchangeList::answered(Package& reply)
{
    // The price is looked up again by the kept row, so exchange() has to set it before it sends
    // the request.
    receiveRewards(
        screen(), reply, [this] { pay(price(asked)); }, Packs::KEPT);
}
}

Pane* createGoalList(int activity, ActivityRecord& state)
{
    return make<GoalList>(activity, state);
}

Pane* createExchangeList(int activity)
{
    return make<ExchangeList>(activity);
}
