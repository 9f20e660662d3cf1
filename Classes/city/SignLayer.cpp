/*
 * Runs the monthly sign-in on one SignRecord that the server fills. init builds the panel without
 * gifts and asks for the month; showMonth stores the answer and draws both sides from it. A tap on
 * today's gift or on the bonus button only sends a request: the record changes when the answer is
 * there, and the lists are then drawn again from it. Places in the list count from 0, so
 * daysThisMonth is both the number of days signed and the place of the next one.
 */
#include "city/SignLayer.h"

#include "items/ItemDialog.h"
#include "items/Rewards.h"
#include "player/GameUser.h"
#include "player/Report.h"
#include "ui/Colors.h"
#include "ui/Effects.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr int TAG = 23; // by which a guided step finds this screen
enum Tag
{
    CLOSE = 10,
    CLAIM = 11
};

constexpr Size PANEL{870, 500};
constexpr float PANEL_DROP = 20; // from the middle of the screen to that of the panel

// On the panel.
constexpr Rect FIELD{184, 35, 650, 420};
constexpr Rect LIST{199, 50, 620, 390};
constexpr Vec2 TITLE_PLACE{517, 473};
constexpr float TITLE_GAP = 50; // to its ornaments
constexpr float COUNT_Y = 22;
constexpr Vec2 BONUS{20, 20};

// On the ground of the bonus.
constexpr float ICON_HEIGHTS[] = {307, 210, 113};
constexpr float ICON_WIDTH = 70;

constexpr int COLUMNS = 5;
constexpr float DAY_WIDTH = 110;
constexpr float ROW_GAP = 3, EDGE = 7;
// 7 + 2 * (110 + 3) = 233, the room that keeps the rows before today's in sight.
constexpr float ABOVE_TODAY = EDGE + 2 * (DAY_WIDTH + ROW_GAP); // at most two rows
constexpr Vec2 TICK{93, 40};

const TextStyle TITLE{.size = 25, .color = Colors::PLAIN};
const TextStyle COUNT{.color = {254, 160, 49}};

// Round what can be taken now.
Sprite* createShine()
{
    Sprite* shine = playForever("shangcheng_tubiao_", 0.1f);
    shine->setScale(1.5f);
    return shine;
}

// The corner that tells from which VIP level on the gift counts twice. The number follows its slant.
Sprite* createVipCorner(int level)
{
    constexpr float SLANT = -36;
    constexpr int LAST_WHOLE = 10; // the highest level with a picture of its own
    Sprite* corner = Sprite::create("ui_qd_shuangbei.png");
    const auto add = [&](int number, Vec2 at) {
        corner->add(Sprite::create(formatText("ui_qd_shuangbei%i.png", number)), {.at = at})->setRotation(SLANT);
    };
    if (level <= LAST_WHOLE)
    {
        add(level, {22, 33});
        return corner;
    }
    // Above 10 the number is put together from its two digits: 12 gives 12 / 10 = 1 at the left
    // and 12 % 10 = 2 at the right, a little higher to keep to the slant.
    add(level / 10, {19, 31});
    add(level % 10, {26, 36});
    return corner;
}

Node* createDay(const DayRecord& day, bool isSigned, bool isToday)
{
    Sprite* card = Sprite::create(isToday ? "ui_qd_wuplingqu.png" : "ui_qd_wupweiling.png");
    card->setScale(scaleToWidth(card, DAY_WIDTH));
    if (day.id != 0)
        card->add(user->getItemSpirte(IntToStr(day.id), day.count), {.at = card->size().center()});
    if (isSigned)
        card->add(Sprite::create("ui_qd_lingquicon.png"), {.at = TICK});
    if (isToday)
        card->add(createShine(), {.at = card->size().center()});
    if (day.doubledFromVip != 0)
        card->add(createVipCorner(day.doubledFromVip), {.at = {0, card->height()}, .anchor = TOP_LEFT});

    // The card's size doesn't include its scale. The cell around it has the size that is seen, so
    // the columns are spaced by that.
    Node* cell = Node::create(card->size() * card->scale());
    cell->add(card, {.at = cell->size().center()});
    return cell;
}
}

bool SignLayer::init()
{
    setTag(TAG);
    initUI();
    takeTouches({this, &SignLayer::touched});
    // Until the answer comes, the record has its defaults: isOpen is false, and 0 days in all fall
    // short of the 1 that is needed. So neither a tap on the list nor the bonus button sends
    // anything before that.
    ask([] { message->sendSignEnter(); });
    return true;
}

void SignLayer::initUI()
{
    panel = addPanel(
        this, {.size = PANEL, .corner = {}, .closeTag = CLOSE, .shade = 127, .growth = 0, .shift = {0, -PANEL_DROP}});

    // tm_mon counts from 0, so January's 0 becomes 1.
    const int month = Clock::local(Clock::now() / 1000).tm_mon + 1;
    addTitle(panel, Label::create(formatText("%i月签到奖励", month), TITLE), TITLE_PLACE, TITLE_GAP);

    addField(panel, FIELD);
    days = panel->add(ScrollView::create(LIST.size()), {.at = LIST.origin()});
    addDayCount();
    addBonusPanel();
}

void SignLayer::addDayCount()
{
    panel->add(Label::create(lang("qdxt001")), {.at = {766, COUNT_Y}, .anchor = MIDDLE_RIGHT});
    daysThisMonth = panel->add(Label::create("", COUNT), {.at = {777, COUNT_Y}});
    panel->add(Label::create(lang("qdxt006")), {.at = {806, COUNT_Y}, .anchor = MIDDLE_RIGHT});
}

void SignLayer::addBonusPanel()
{
    Sprite* ground = panel->add(Sprite::create("ui_qd_wupindi.png"), {.at = BONUS, .anchor = BOTTOM_LEFT});
    const float middle = ground->width() / 2;
    ground->add(Sprite::create("ui_qd_jianglilibao.png"), {.at = {middle, 436}});
    ground->add(Sprite::create("ui_qd_jianglisuzidi.png"), {.at = {middle, 371}});
    daysInAll = ground->add(Label::create(), {.at = {middle, 371}});
    bonus = ground->add(Node::create(), {.at = {middle, 0}});
    // The button hangs in the panel's menu, not on the ground, so the ground's left edge is added
    // to reach the same middle.
    panel->menu()->add(createTextButton("mrltjm03", TINY_ORANGE_BUTTON, button(this, &SignLayer::claimBonus)),
                       {.at = {BONUS.x + middle, 44}, .tag = CLAIM});
}

// --- What there is to take

void SignLayer::initListLeft()
{
    const GiftRecord& gift = record.bonus.gift;
    const std::pair<int, int> things[] = {
        {MONEY_GOLD, gift.gold}, {MONEY_DIAMOND, gift.diamonds}, {gift.itemID, gift.itemCount}};
    // This runs again after each gift taken, so the old icons go first.
    bonus->removeChildren();
    float scale = 1; // an empty frame is as large as those before it
    for (int i = 0; const auto& [id, count] : things)
    {
        Node* frame = bonus->add(Sprite::create("ui_wupinkuang.png"), {.at = {0, ICON_HEIGHTS[i++]}});
        showItemOnTouch(frame, id);
        // The factor that makes the icon 70 wide is then given to the whole frame, which carries
        // the icon: an icon 100 wide gives 0.7.
        if (id != 0)
            scale = scaleToWidth(frame->add(user->getItemSpirte(IntToStr(id), count), {.at = frame->size().center()}),
                                 ICON_WIDTH);
        if (record.hasBonus())
            frame->add(createShine(), {.at = frame->size().center()});
        frame->setScale(scale);
    }
    daysInAll->setText(formatText("%i/%i", record.daysInAll, record.bonus.daysNeeded));

    SetNodeGray(panel->menu()->child<MenuItem>(CLAIM)->normalNode(), !record.hasBonus());
}

void SignLayer::initListRight()
{
    std::vector<Node*> cells;
    for (const DayRecord& day : record.days)
    {
        const int place = int(cells.size());
        // With 4 days signed and today's open, places 0 to 3 are ticked and place 4 shines. Once
        // today's is taken, isOpen is false and no place counts as today.
        const bool isToday = record.isOpen && place == record.daysThisMonth;
        Node* cell = cells.emplace_back(createDay(day, place < record.daysThisMonth, isToday));
        cell->setTag(place);
        // A tap on today's cell signs in, so it doesn't tell what the item is as the others do.
        if (!isToday)
            showItemOnTouch(cell, day.id);
    }
    days->stackInColumns(COLUMNS, cells, ROW_GAP, EDGE);
    daysThisMonth->setText(IntToStr(record.daysThisMonth));
}

// --- What the player does

void SignLayer::touched(const Touch& touch)
{
    const Node* day = days->tappedRow(touch);
    // The same test as for isToday in initListRight, here against the cell's tag. The two must
    // stay alike, or the cell that shines isn't the one that can be taken.
    if (record.isOpen && day && day->tag() == record.daysThisMonth)
        ask([] { message->sendSignDay(); });
}

void SignLayer::claimBonus()
{
    // initListLeft only greys the button's picture, so whether there is a bonus is asked again
    // here.
    if (record.hasBonus())
        ask([this] { message->sendSignAward(record.bonus.id); });
}

void SignLayer::close()
{
    // Cleared on every close, whether or not a gift was taken.
    user->setSyncRedTipsMap(Report::SIGN_IN, false);
    HttpDelegate::close();
}

// --- What the server answers

void SignLayer::answered(Package& reply)
{
    if (reply.command == SIGN_ENTER)
        showMonth(reply);
    else if (reply.command == SIGN_DAY)
        signDay(reply);
    else if (reply.command == SIGN_AWARD)
        takeBonus(reply);
}

void SignLayer::showMonth(Package& reply)
{
    // Read into a copy first: a reply that is cut short leaves the record and the screen as they
    // were.
    const SignRecord month = readSignRecord(reply);
    if (!reply.complete())
        return;
    record = month;
    initListLeft();
    initListRight();
    // If today's gift is already taken, the last signed day is shown instead: with 5 days signed
    // that is place 4, while with today's still open it is place 5.
    const int today = record.isOpen ? record.daysThisMonth : record.daysThisMonth - 1;
    days->reveal(days->container()->child(today), ABOVE_TODAY);
}

void SignLayer::signDay(Package& reply)
{
    const GiftRecord totals = readGift(reply);
    if (!reply.complete())
        return;
    // All three change before the lists are drawn, since both are drawn from the record. From 4
    // signed days and an open one, this leads to 5 and none open, so the cell at place 4 turns
    // from shining to ticked. The total in the bonus panel grows too and may reach what the bonus
    // needs.
    record.isOpen = false;
    ++record.daysThisMonth;
    ++record.daysInAll;
    logLine("本月签到次数:%i 累计签到次数:%i 金币:%i 钻石:%i 道具ID:%i 道具数量:%i", record.daysThisMonth,
            record.daysInAll, totals.gold, totals.diamonds, totals.itemID, totals.itemCount);

    initListLeft();
    days->refill([this] { initListRight(); });
    receive(totals);
}

void SignLayer::takeBonus(Package& reply)
{
    const GiftRecord totals = readGift(reply);
    const BonusRecord next = readBonus(reply);
    if (!reply.complete())
        return;
    // Only the goal changes, the days in all are not used up: at 12 days a bonus for 10 may be
    // followed by one for 20, shown as 12/20 and grey. If the next goal is already reached, it can
    // be claimed at once.
    record.bonus = next;
    logLine("累积签到次数:%i/%i 金币:%i 钻石:%i 道具ID:%i 道具数量:%i", record.daysInAll, next.daysNeeded, totals.gold,
            totals.diamonds, totals.itemID, totals.itemCount);
    initListLeft();
    receive(totals);
}

// Of gold and diamonds the server tells how much the player has now. What is more than before came with the gift.
void SignLayer::receive(const GiftRecord& totals)
{
    // With 1000 gold before and a total of 1200, the gain is 200. A total that isn't higher gives
    // 0, which rewardsIn leaves out. The item's count is passed on as it is, since it is no total.
    // The user's gold and diamonds must still be the old ones here, so nothing may update them
    // earlier.
    const auto gain = [](int total, int before) { return total > before ? total - before : 0; };
    receiveRewards(this,
                   rewardsIn({gain(totals.gold, user->gold), gain(totals.diamonds, user->diamond), totals.itemID,
                              totals.itemCount}),
                   Packs::KEPT);
}
