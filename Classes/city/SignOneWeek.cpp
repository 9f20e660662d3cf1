/*
 * Shows the gifts of the first seven days and lets the player take the one that is open. Two
 * values drive it all: signDays, the number of gifts taken, and canClaimToday, so the day to take
 * next is signDays + 1. init asks the server for both, showWeek stores them and builds the list,
 * and takeGift moves them on after a claim. The gifts in the list come from a local JSON file,
 * while those the player receives are read from the server's reply.
 */
#include "city/SignOneWeek.h"

#include "items/ItemGetEffect.h"
#include "items/RewardIcons.h"
#include "items/Rewards.h"
#include "net/JSONTools.h"
#include "player/GameUser.h"
#include "player/Report.h"
#include "ui/Colors.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
enum Tag
{
    CLOSE = 10,
    STATE = 11 // of a day
};
constexpr int WEEK = 7;

constexpr Size PANEL{690, 483};
constexpr Vec2 PANEL_SHIFT{60, -9.5f}; // from the middle of the screen: the figure stands at the left
constexpr Rect LIST{87, 52, 589, 377};
constexpr float COUNT_INSET = 20;
constexpr float COUNT_Y = 30;

constexpr Size CELL{569, 114};
constexpr float MIDDLE = CELL.height / 2;
constexpr float BADGE = 46, FIRST_REWARD = 147, STATE_X = CELL.width - 65;
constexpr Size HEADING{CELL.width, 22};
constexpr float GAP = 5;
constexpr float ABOVE_TODAY = 20; // from the upper edge of the list

const TextStyle HINT{.size = 18, .color = Colors::PLAIN};

Node* createHeading()
{
    Node* heading = Node::create(HEADING);
    const Node* text = heading->add(Label::create(lang("xsdl002"), HINT), {.at = HEADING.center()});
    // Anchored by its right edge at the text's left one, so it keeps its place beside a text of
    // any length.
    heading->add(Sprite::create("ui_qitian_laba.png"), {.at = {text->box().x, text->y()}, .anchor = MIDDLE_RIGHT});
    return heading;
}
}

bool SignOneWeek::init()
{
    initUI();
    takeTouches({this, &SignOneWeek::touched});
    ask([] { message->sendSign7Enter(); });
    return true;
}

void SignOneWeek::initUI()
{
    Node* panel = addPanel(this, {.size = PANEL, .closeTag = CLOSE, .shade = 102, .growth = 0, .shift = PANEL_SHIFT});
    addField(panel, LIST);
    panel->add(Sprite::create("ui_qitian_juese.png"), {.at = {-30, 0}, .anchor = BOTTOM_CENTER});
    addTitle(panel, Sprite::create("ui_xbiaoti_denglulibao.png"), {365, 450});
    list = panel->add(ScrollView::create(LIST.size()), {.at = LIST.origin()});

    Node* plate = panel->add(Sprite::create("ui_changci_wenzidi2.png"),
                             {.at = {PANEL.width - COUNT_INSET, COUNT_Y}, .anchor = MIDDLE_RIGHT});
    dayCount = plate->add(Label::create("", HINT), {.at = plate->size().center()});
}

// --- The days

void SignOneWeek::initList()
{
    const ValueMap gifts = JSONTools::getInstance()->readJsonFromFile("SevenSignIn.json");
    // The heading is the first row and has no day; the cells after it are tagged 1 to 7.
    std::vector<Node*> rows{createHeading()};
    for (int day = 1; day <= WEEK; ++day)
        rows.push_back(createCell(day, rewardsIn(gifts[IntToStr(day)]["rewards"])));
    list->stack(rows, GAP);

    // With 3 gifts taken and one open, day 4 is scrolled to; with none open it is day 3. For day
    // 1, or 0 when nothing is taken or open, the list stays at its top, where the heading is.
    if (const int today = canClaimToday ? signDays + 1 : signDays; today > 1)
        list->reveal(list->container()->child(today), ABOVE_TODAY);
}

Node* SignOneWeek::createCell(int day, const ValueVector& rewards) const
{
    Node* cell = createListRow(CELL, "ui_tansuo_kuang1.png");
    cell->setTag(day);
    Node* badge = cell->add(Sprite::create("ui_qitian_tianshu.png"), {.at = {BADGE, MIDDLE}});
    badge->add(Sprite::create(formatText("ui_changci_ditu%i.png", day)), {.at = {badge->width() / 2, 49}});

    cell->add(createRewardIcons(rewards), {.at = {FIRST_REWARD, MIDDLE}});
    // The sign carries a tag because touched tests the finger against it and takeGift changes it
    // in place.
    cell->add(ClaimSign::create(stateOf(day), {.caption = nullptr}), {.at = {STATE_X, MIDDLE}, .tag = STATE});
    return cell;
}

ClaimState SignOneWeek::stateOf(int day) const
{
    // With 3 gifts taken, days 1 to 3 are claimed. Day 4 is claimable if today's is open, and
    // otherwise in progress like days 5 to 7.
    if (day <= signDays)
        return ClaimState::CLAIMED;
    return canClaimToday && day == signDays + 1 ? ClaimState::CLAIMABLE : ClaimState::IN_PROGRESS;
}

void SignOneWeek::showDays()
{
    dayCount->setText(formatText(lang("xsdl005"), signDays));
}

// --- What the player does

// A finger that has scrolled the list there takes the gift too.
void SignOneWeek::touched(const Touch& touch)
{
    const Node* cell = canClaimToday ? list->rowAt(touch) : nullptr;
    // Only the sign on the open day's cell takes the gift, not the rest of the row. Before the
    // first answer canClaimToday is false, so no cell is looked up at all.
    if (cell && cell->tag() == signDays + 1 && isTouchInNode(touch, cell->child(STATE)))
        ask([] { message->sendSign7Award(); });
}

void SignOneWeek::close()
{
    // Cleared on every close, even if today's gift is still there.
    user->setSyncRedTipsMap(Report::FIRST_WEEK, false);
    HttpDelegate::close();
}

// --- What the server answers

// Its refusals aren't shown here.
void SignOneWeek::requestFinished(Package* reply, std::string errorKey)
{
    // A reply with an error key ends here and doesn't reach the base class, which gets only those
    // without one.
    if (!errorKey.empty())
        return requestFailed(reply->command);
    HttpDelegate::requestFinished(reply, errorKey);
}

void SignOneWeek::answered(Package& reply)
{
    if (reply.command == SIGN7_ENTER)
        showWeek(reply);
    else if (reply.command == SIGN7_AWARD)
        takeGift(reply);
}

void SignOneWeek::showWeek(Package& reply)
{
    // Here 1 means open, unlike the byte in readSignRecord, where 0 does.
    const bool isOpen = reply.getByte() == 1;
    const int days = reply.getInt();
    if (!reply.complete())
        return;
    // The count is held between 0 and 7, and after the seventh gift nothing is open whatever the
    // server says. So signDays + 1 is a day with a cell whenever canClaimToday is true.
    signDays = std::clamp(days, 0, WEEK);
    canClaimToday = isOpen && signDays < WEEK;
    showDays();
    initList();
}

void SignOneWeek::takeGift(Package& reply)
{
    const ValueVector rewards = readRewards(reply);
    if (!reply.complete())
        return;
    // First the state, then the screen: after ++signDays the count is the very day that was taken.
    // From 3 it goes to 4, and the sign in cell 4 changes to claimed. The list isn't built again,
    // so it stays where the player scrolled it.
    canClaimToday = false;
    ++signDays;
    list->container()->child(signDays)->child<ClaimSign>(STATE)->show(ClaimState::CLAIMED);
    showDays();
    receiveRewards(this, rewards);
    if (rewards.empty()) // a day is celebrated even so
        ItemGetEffect::Create(this, rewards);
}
