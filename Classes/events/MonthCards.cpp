/*
 * Draws the two month cards side by side and handles their buttons, which either lead to the
 * recharge screen or claim the day's diamonds. What a card shows follows from two values in the
 * shared report: the days left and whether today's pay is still open. A claim is sent through the
 * screen that holds the pane; its reply comes back to answered, which updates the report and
 * builds the whole pane again. The last function, which books a new total of diamonds, is usable
 * by other panes too.
 */
#include "events/ActivityPanes.h"

#include "items/Rewards.h"
#include "player/GameUser.h"
#include "player/Report.h"
#include "ui/Colors.h"
#include "ui/Line.h"
#include "ui/Screens.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

// Two cards for real money, each of which pays diamonds once a day for a month.
namespace
{
// Each number is also the card's key in the report, the argument of the claim request and part of
// the button's tag.
constexpr int CARDS[] = {25, 88}; // yuan; also their names
constexpr int BUTTON = 1000;      // the first card's is 1025

// The cards' middles are therefore 188 and 188 + 258 = 446.
constexpr float FIRST = 188, STEP = 258; // middles
constexpr Vec2 STAMP{112, 345};          // its upper right corner, from the card's middle
constexpr float BUTTON_Y = 45;
constexpr Vec2 FACE_TEXT{18, 28}, FACE_SIGN{164, 28};

constexpr Color GOLD{255, 208, 73};
const TextStyle GOLD_TEXT{.color = GOLD};
const TextStyle WHITE_TEXT{};
const TextStyle GREEN_TEXT{.color = Colors::VALUE};

// What a card pays a day.
Node* createPay()
{
    // Built anew for each call, because a node can hang in one place only and a running card shows
    // its pay twice: in the terms and on the button.
    Node* diamond = Sprite::create(user->getMoneyIconSmall(MONEY_DIAMOND));
    diamond->setScale(0.5f);
    return createLine({{diamond}, {Label::create(lang("100"), WHITE_TEXT)}});
}

// With 12 days left and nothing open, today's pay has been taken. With 0 days left this is false,
// which keeps the button of a card not yet bought enabled.
bool isTaken(const ActivityReport::Card& card) // today
{
    return card.left > 0 && !card.isOpen;
}

class MonthCards : public Pane
{
public:
    explicit MonthCards(ActivityReport& report) : report(report) {}
    bool init() override;
    void answered(Package& reply) override;

private:
    using Card = ActivityReport::Card;
    void addCard(int price, float middle);
    void addTerms(const Card& card, int price, float middle);
    Node* createFace(const Card& card, int price) const;
    void press(int price);
    void toRecharge();

    // Belongs to the caller and has to outlive the pane. Changes made here are seen by the screen
    // as well.
    ActivityReport& report;
    // Set before the request goes out, since the reply holds a number of diamonds but not which
    // card paid them.
    int asked = 0; // the card that pays right now
};

// Runs again after each claim, on a pane emptied of its children, so it has to build everything
// from the report.
bool MonthCards::init()
{
    add(Sprite::createFromFile("ui_huod_fuli.png"), {.anchor = BOTTOM_LEFT});
    float middle = FIRST;
    for (const int price : CARDS)
    {
        addCard(price, middle);
        middle += STEP;
    }
    return true;
}

void MonthCards::addCard(int price, float middle)
{
    const Card& card = report.cards[price];
    add(Sprite::create(card.left > 0 ? "ui_huod_yijihuo.png" : "ui_huod_weijihuo.png"),
        {.at = STAMP + Vec2{middle, 0}, .anchor = TOP_RIGHT});
    addTerms(card, price, middle);
    MenuItem* item = add(MenuItem::create(createFace(card, price), button(this, [=, this] { press(price); })),
                         {.at = {middle, BUTTON_Y}, .tag = BUTTON + price});
    item->setEnabled(!isTaken(card));
}

// A running card gets two lines, its pay and the days left; one without days gets three, with the
// price in the middle one.
void MonthCards::addTerms(const Card& card, int price, float middle)
{
    const auto addLine = [&](float y, const std::vector<LinePart>& parts) {
        add(createLine(parts), {.at = {middle, y}});
    };
    if (card.left > 0)
    {
        addLine(135, {{Label::create(lang("hdxt006"), GOLD_TEXT)}, {createPay()}});
        addLine(105, {{Label::create(formatText(lang("hdxt007"), card.left), GOLD_TEXT)}});
        return;
    }
    addLine(142, {{Label::create(lang("hdxt008"), GOLD_TEXT)}, {createPay()}});
    addLine(117, {{Label::create(lang("hdxt009"), WHITE_TEXT)},
                  {Label::create(IntToStr(price), GREEN_TEXT)},
                  {Label::create(lang("hdxt010"), WHITE_TEXT)}});
    addLine(92, {{Label::create(lang("hdxt011"), GOLD_TEXT)}});
}

// The button's picture tells what it does.
Node* MonthCards::createFace(const Card& card, int price) const
{
    // 0 days left: the price and the sign for buying. 12 days and open: the pay and the sign for
    // claiming. 12 days and not open: the pay with the third sign, all in grey.
    const char* sign = card.left == 0 ? "ui_huod_czhiann.png"
                       : card.isOpen  ? "ui_huod_lingqann.png"
                                      : "ui_huod_lylqu.png";
    Node* text = card.left == 0 ? Label::create(formatText(lang("czjm001"), price), WHITE_TEXT) : createPay();
    Sprite* face = Sprite::create("ui_huod_anniou.png");
    face->add(text, {.at = FACE_TEXT, .anchor = MIDDLE_LEFT});
    face->add(Sprite::create(sign), {.at = FACE_SIGN});
    SetNodeGray(face, isTaken(card));
    return face;
}

// A card already taken today doesn't get here, as its button is disabled.
void MonthCards::press(int price)
{
    if (report.cards[price].left == 0)
        return toRecharge();
    asked = price;
    screen()->ask([price] { message->sendHuoDongYueKaGet(price); });
}

// In place of the activities, which would have to be asked for anew after a purchase.
void MonthCards::toRecharge()
{
    // Both screens are looked up before the removal, which may destroy this pane along with its
    // screen. From then on just the locals are used.
    BaseLayer* activities = screen();
    BaseLayer* below = screenOf(activities);
    activities->removeFromParent();
    if (below)
        below->openScreen(Screens::recharge());
}

void MonthCards::answered(Package& reply)
{
    if (!receiveDiamonds(screen(), reply))
        return;
    // The report is brought up to date here without asking for it again: 30 days left become 29
    // and the button turns grey. After the last day 1 becomes 0, and the card is at once offered
    // for sale again.
    Card& card = report.cards[asked];
    --card.left;
    card.isOpen = false;
    removeChildren();
    init();
    const auto isOpen = [this](int price) { return report.cards[price].isOpen; };
    // The mark stays on while the other card still has something to claim.
    user->setSyncRedTipsMap(Report::MONTH_CARDS, std::ranges::any_of(CARDS, isOpen));
}
}

Pane* createMonthCards(ActivityReport& report)
{
    return make<MonthCards>(report);
}

// The reply tells the new total, while receiveRewards wants the gain: a total of 1300 with 1200 in
// hand gives 100. The subtraction is done in 64 bits so that it can't overflow. Returns false,
// with nothing booked, if the reply was cut short.
bool receiveDiamonds(BaseLayer* screen, Package& reply)
{
    const int diamonds = reply.getInt();
    if (!reply.complete())
        return false;
    receiveRewards(screen, {MONEY_DIAMOND, clampToInt(int64_t(diamonds) - user->diamond)}, Packs::KEPT);
    return true;
}
