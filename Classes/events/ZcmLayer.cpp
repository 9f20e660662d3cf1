/*
 * Shows one event's offer, buys from it and rolls the result across five digits. init builds the
 * panel and asks for the state; the answer sets tries and results, and showOffer draws from both.
 * A purchase goes through buy to readPurchase, which updates the player's record at once, while
 * the labels wait until the timed roll has brought the last digit to rest. tries stays empty until
 * the first complete answer, and buy refuses until then.
 */
#include "events/ZcmLayer.h"

#include "events/DaysLeft.h"
#include "items/MoneyTag.h"
#include "items/Payment.h"
#include "net/JSONTools.h"
#include "player/GameUser.h"
#include "ui/DayClock.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr int EVENT = 1001; // in the table of activities

constexpr int DIGITS = 5;
// The largest sum that DIGITS characters can show; won is clamped to it, so the index in
// showDigits stays inside the text.
constexpr int MOST = 99'999;
constexpr int FIRST_RESTS = 15; // the step at which the first digit does; the others follow one by one
constexpr float STEP = 0.1f;    // seconds

// On the panel.
constexpr Vec2 CLOCK{560, 404};
constexpr Vec2 FIRST_DIGIT{433, 200};
constexpr float DIGIT_STEP = 75;
constexpr Rect WINNERS{35, 60, 340, 340};
constexpr Vec2 FIRST_WINNER{55, 375};
constexpr float WINNER_STEP = 30;
constexpr float FACTS = 420, FACTS_RIGHT = 620, UPPER = 350, LOWER = 300;
constexpr Vec2 BUY{583, 90};

constexpr Color YELLOW{255, 231, 98};
const TextStyle CAPTION{.size = 20, .outline = {BLACK, 1}};
const TextStyle VALUE{.size = 20, .color = YELLOW, .outline = {BLACK, 1}};
const TextStyle WON{.size = 20, .color = {246, 114, 71}, .outline = {BLACK, 1}};
constexpr Color WINNER{241, 232, 206};
}

ZcmLayer::ZcmLayer() : tiers(JSONTools::getInstance()->readJsonFromFile("CatDiamond.json")) {}

bool ZcmLayer::init()
{
    panel = addPanel(this, {.picture = "ui_zcm_di.png", .growth = 0});
    addField(panel, WINNERS);
    clock = addEventClock(panel, CLOCK);
    clock->start(StrToLong(user->getHuoDongEndTime(EVENT)));
    offer = panel->add(Node::create());
    winners = panel->add(Node::create());
    digits = panel->add(Node::create());
    panel->menu()->add(MenuItem::create(Sprite::create("ui_zcm_iconup.png"), Sprite::create("ui_zcm_icondown.png"),
                                        button(this, &ZcmLayer::buy)),
                       {.at = BUY, .tag = PAY});
    showDigits(DIGITS);
    ask([] { message->sendZCMInfo(); });
    return true;
}

// tries counts from 0 and the table's keys from "1". With 7 tiers, 0 used gives 1, 3 used gives 4,
// and 7 used stays at 7, so that tier() still finds a row when nothing is left to buy.
int ZcmLayer::number() const
{
    return std::min(tries.value_or(0), tiers.size() - 1) + 1;
}

Value ZcmLayer::tier() const
{
    return tiers[IntToStr(number())];
}

// The order matters: tries must be known before it is read, and used-up tries must be caught
// before tier() is asked, since tier() would then give the last row again. Paying is checked last,
// and only then does the request go out.
void ZcmLayer::buy()
{
    if (!tries || clock->isOver())
        return showTips(lang("xtts158"));
    if (*tries >= tiers.size())
        return showTips(lang("xtts267"));
    if (user->vipLevel < tier()["vip_lv"].asInt())
        return showTips(lang("xtts156"));
    if (canPay(this, {MONEY_DIAMOND, tier()["need_num"]}, Texts::NO_DIAMONDS))
        ask([] { message->sendZCMBuy(); });
}

// --- What the server answers

void ZcmLayer::answered(Package& reply)
{
    if (reply.command == LUCKY_CAT_BUY)
        return readPurchase(reply);
    const int used = reply.getInt();
    const std::vector<EventResult> latest = readResults(reply);
    // Everything is read into locals first, so a reply that was cut short changes neither tries
    // nor results.
    if (!reply.complete())
        return;
    tries = used;
    results = latest;
    showOffer();
}

void ZcmLayer::readPurchase(Package& reply)
{
    const int diamonds = reply.getInt();
    const std::vector<EventResult> latest = readResults(reply);
    if (!reply.complete())
        return;
    // The reply holds the new balance, not the gain, so the price is added back: with 100 before,
    // a price of 50 and 130 now, won is 130 + 50 - 100 = 80. This must come before the next two
    // statements, because one replaces user->diamond and the other moves tier() on to the next
    // row. The sum is made in 64 bits so that it can't overflow.
    won = std::clamp(clampToInt(int64_t(diamonds) + tier()["need_num"].asInt() - user->diamond), 0, MOST);
    user->setMoneyValueByType(MONEY_DIAMOND, diamonds);
    tries = *tries + 1;
    results = latest;
    step = 0;
    // Locked until roll() ends; another purchase in between would replace won and step in the
    // middle of the roll.
    setEnableAllButtons(false);
    every(STEP, "roll", [this](float) { roll(); });
}

// --- The digits

// All the rest waits for them. The buttons do, too.
void ZcmLayer::roll()
{
    ++step;
    // Steps 1 to 14 give 0, step 15 gives 1 and step 19 gives 5, so at 0.1 seconds a step the roll
    // takes about 1.9 seconds.
    const int resting = std::clamp(step - FIRST_RESTS + 1, 0, DIGITS);
    showDigits(resting);
    if (resting < DIGITS)
        return;
    stopTimer("roll");
    showOffer();
    updataUserInfo();
    setEnableAllButtons(true);
}

void ZcmLayer::showDigits(int resting)
{
    digits->removeChildren();
    const std::string number = formatText("%05d", won);
    for (int i = 0; i < DIGITS; ++i)
    {
        // Digits at rest come from won, left to right and with leading zeros (80 is 00080). The
        // others are drawn at random again on each call, which makes them seem to spin.
        const int digit = i < resting ? number[i] - '0' : getRandIndex(0, 9);
        digits->add(Sprite::create(formatText("ui_zcm_%d.png", digit)),
                    {.at = FIRST_DIGIT + Vec2{DIGIT_STEP * float(i), 0}});
    }
}

// --- What it wants next, and what others got

void ZcmLayer::showOffer()
{
    offer->removeChildren();
    const auto addLine = [this](const char* caption, const std::string& value, Vec2 at) {
        addFact(offer, caption, CAPTION, value, VALUE, at);
    };
    addLine("需要VIP等级：", IntToStr(tier()["vip_lv"].asInt()), {FACTS, UPPER});
    addLine("次数：", formatText("%d/%d", number(), tiers.size()), {FACTS_RIGHT, UPPER});
    addLine("花费钻石：", IntToStr(tier()["need_num"].asInt()), {FACTS, LOWER});
    addLine("最高获得：", IntToStr(tier()["get_num"][1].asInt()), {FACTS_RIGHT, LOWER});

    winners->removeChildren();
    Vec2 at = FIRST_WINNER;
    for (const EventResult& winner : results)
    {
        const std::string text = formatText(lang("zcmjm01"), user->getShowPlayerName(winner.name, winner.server));
        const Node* name = winners->add(createColorTTF(text, WINNER, "", 20), {.at = at, .anchor = MIDDLE_LEFT});
        winners->add(MoneyTag::create(MONEY_DIAMOND, winner.value, {.text = WON, .iconScale = 0.6f}),
                     {.at = at + Vec2{name->width() + 5, 0}, .anchor = MIDDLE_LEFT});
        at.y -= WINNER_STEP;
        // Rows go down from 375 in steps of 30. The eleventh stands at 75; the next would be at
        // 45, below the frame's lower edge at 60, so further results are left out.
        if (at.y < WINNERS.y)
            break;
    }
}
