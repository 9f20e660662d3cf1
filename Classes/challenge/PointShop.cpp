/*
 * Keeps two lists of goods as the server sends them and lets the player buy from them or have the
 * second one replaced. Each answer that changes a list also draws the rows anew, and the tag of a
 * row leads from a tap back to its good. Money and counts change only when the answer is there, in
 * bought and replaced, not when the player taps. Until then asked and askedAmount hold what a
 * purchase was about.
 */
#include "challenge/PointShop.h"

#include "items/AmountDialog.h"
#include "items/ItemDialog.h"
#include "items/MoneyTag.h"
#include "items/Payment.h"
#include "items/RewardIcons.h"
#include "items/Rewards.h"
#include "net/JSONTools.h"
#include "player/Amounts.h"
#include "player/GameUser.h"
#include "player/Progress.h"
#include "ui/Colors.h"
#include "ui/CountDown.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
enum Tag
{
    REPLACE = 3,
    BUY = 9
};
constexpr int REPLACE_PRICE = 50; // diamonds

constexpr Size VIEW{476, 426};
constexpr Size ROW{475, 100};
constexpr float GAP = 8;
constexpr float SIGN_X = ROW.width - 75;
constexpr float TEXT_X = 115;
constexpr float TOP_LINE = 452; // above the list, as the rest of the screen's window
constexpr Vec2 REPLACE_PLACE{412, TOP_LINE};
constexpr float PRICE_X = 275;

const TextStyle TEXT{.size = 22, .outline = {BLACK, 1}};
const MoneyTag::Look PRICE{.text = {.size = 24, .outline = {BLACK, 1}}, .tooMuch = Colors::TOO_MUCH};

std::string priceText(int id, int count)
{
    // Three kinds of money have a wording of their own; any other id is taken for an item and
    // written with its name.
    switch (id)
    {
    case MONEY_GOLD:
        return formatText(lang("wuxianzhandou06"), count);
    case MONEY_DIAMOND:
        return formatText(lang("wuxianzhandou05"), count);
    case MONEY_BATTLE:
        return formatText(lang("wuxianzhandou04"), count);
    default:
        return formatText("%s：%d", user->getItemNameByID(IntToStr(id)), count);
    }
}
}

bool PointShop::init()
{
    table = JSONTools::getInstance()->readJsonFromFile("InfiniteBattleShop.json");
    list = add(ScrollView::create(VIEW));
    add(MoneyTag::create(MONEY_DIAMOND, REPLACE_PRICE, PRICE), {.at = {PRICE_X, TOP_LINE}, .anchor = MIDDLE_LEFT});
    add(createTextButton("xssc013", SMALL_ORANGE_BUTTON, button(this, &PointShop::replaceGoods)),
        {.at = REPLACE_PLACE, .tag = REPLACE});
    return true;
}

// --- What is on offer

PointShop::Good* PointShop::goodBy(int id)
{
    // An id that stood in both lists would be found among the limited goods. The pointer leads
    // into one of the vectors, so it must not be kept beyond an answer that replaces them.
    for (std::vector<Good>* goods : {&limited, &ordinary})
        for (Good& good : *goods)
            if (good.id == id)
                return &good;
    return nullptr;
}

ValueMap PointShop::row(const Good& good) const
{
    return table[IntToStr(good.id)].asMap();
}

void PointShop::fill()
{
    std::vector<Node*> rows;
    // The order here is the order on the screen. A good whose id has no row in the table is left
    // out, since there would be no reward or price to draw.
    for (const std::vector<Good>& goods : {limited, ordinary})
        for (const Good& good : goods)
            if (!row(good).empty())
                rows.push_back(createRow(good));
    list->stack(rows, GAP, 0);
}

Node* PointShop::createRow(const Good& good) const
{
    const ValueMap row = this->row(good);
    Node* panel = createListRow(ROW);
    panel->setTag(good.id);
    panel->add(createRewardIcons(row["rewords_item"].asVector()), {.at = {55, ROW.height / 2}});

    // One line for each kind of payment, from the bottom up: the first at 48, a second at 78. The
    // place at 18 stays free for the countdown.
    for (float y = 48; const auto& [id, count] : amountsIn(rewardsIn(row["cost"])))
    {
        panel->add(Label::create(priceText(id, count), TEXT), {.at = {TEXT_X, y}, .anchor = MIDDLE_LEFT});
        y += 30;
    }
    if (good.until != 0)
    {
        panel->add(Sprite::create("ui_wuxianzhandouhuodong.png"), {.at = {0, ROW.height}, .anchor = TOP_LEFT});
        const auto wording = [](int seconds) {
            return lang("wuxianzhandou09") + user->getCountDownDayToHMSStr(seconds);
        };
        panel->add(CountDown::create(good.until, {.text = TEXT, .wording = wording, .over = lang(Texts::EVENT_OVER)}),
                   {.at = {TEXT_X, 18}, .anchor = MIDDLE_LEFT});
    }
    addBuying(panel, good);
    return panel;
}

void PointShop::addBuying(Node* panel, const Good& good) const
{
    const int most = row(good)["limitexchange"].asInt();
    // A good that is sold out gets a sign instead of the button. Without a part tagged BUY in its
    // row, touched lets the tap pass and choose isn't reached.
    if (good.bought >= most)
    {
        panel->add(Sprite::create("ui_wuxianzhandoushouqing.png"), {.at = {SIGN_X, ROW.height / 2}});
        return;
    }
    panel->add(Label::create(formatText("%d/%d", good.bought, most), TEXT), {.at = {SIGN_X, 78}});
    panel->add(createMenuSprite("xtts259", TALL_BLUE_BUTTON), {.at = {SIGN_X, 35}, .tag = BUY});
}

// --- What the player does

bool PointShop::touched(const Touch& touch)
{
    const auto [row, part] = list->tapped(touch);
    if (part != BUY)
        return false;
    // The rows are drawn anew whenever a list changes, so the tag of a row on the screen has its
    // good in one of the lists.
    choose(*goodBy(row->tag()));
    return true;
}

void PointShop::choose(const Good& good)
{
    // The row stays when its time runs out, so the time is checked again at the tap.
    if (good.until != 0 && secondsUntil(good.until) == 0)
        return screen()->showTips(lang("xtts189"));
    const ValueMap row = this->row(good);
    // Takes the id and not the reference: good lies in a list that an answer may replace while the
    // dialog is open.
    const auto buy = [this, id = good.id](int amount) {
        asked = id;
        askedAmount = amount;
        screen()->ask([=] { message->sendInfiniteExchange(id, amount); });
    };
    screen()->openPopup(AmountDialog::create({.question = lang("wuxianzhandou11"),
                                              .most = row["limitexchange"].asInt() - good.bought,
                                              .price = rewardsIn(row["cost"]),
                                              .tooDear = "xtts073"},
                                             {this, buy}));
}

void PointShop::replaceGoods()
{
    // Only checks that the player can pay. The diamonds change in replaced, to the amount that the
    // server names.
    if (canPay(screen(), {MONEY_DIAMOND, REPLACE_PRICE}, Texts::NO_DIAMONDS))
        screen()->ask([] { message->sendInfiniteFlush(); });
}

// --- What the server answers

std::vector<PointShop::Good> PointShop::readGoods(Package& reply, bool isLimited)
{
    std::vector<Good> goods;
    // The fields have to be read in the order in which they come. Only limited goods have a third
    // one, their end, so a wrong isLimited would shift everything read after it.
    reply.getList([&] {
        Good& good = goods.emplace_back();
        good.id = reply.getInt();
        good.bought = reply.getInt();
        if (isLimited)
            good.until = momentIn(reply.getInt());
    });
    return goods;
}

void PointShop::answered(Package& reply)
{
    if (reply.command == INFINITE_EXCHANGE)
        return bought(reply);
    if (reply.command == INFINITE_REFRESH)
        return replaced(reply);
    // The limited goods come first in the answer. Both lists are read into locals, so an
    // incomplete answer leaves the old ones and their rows as they are.
    std::vector<Good> forATime = readGoods(reply, true);
    std::vector<Good> others = readGoods(reply, false);
    if (!reply.complete())
        return;
    limited = std::move(forATime);
    ordinary = std::move(others);
    fill();
}

void PointShop::bought(Package& reply)
{
    std::vector<Balance> balances;
    reply.getList([&] { balances.push_back(readBalance(reply)); });
    const int item = reply.getInt();
    const int count = reply.getInt();
    if (!reply.complete())
        return;
    pay(rewardsIn(row(*goodBy(asked))["cost"]), askedAmount); // with items, of which the balances don't tell
    // Comes after pay, so for each kind of money listed here the server's amount is the one that
    // stays.
    for (const Balance& left : balances)
        user->setMoneyValueByType(left.type, left.amount);
    // Raised before the rows are drawn, because addBuying reads it: with a limit of 5, 3 bought
    // before and 2 now, the row turns to sold out.
    goodBy(asked)->bought += askedAmount;
    list->refill([this] { fill(); });
    receiveRewards(screen(), {item, count});
}

void PointShop::replaced(Package& reply)
{
    const int diamonds = reply.getInt();
    // Read with false, as these goods have no end. The limited ones aren't part of this answer and
    // stay as they are.
    std::vector<Good> goods = readGoods(reply, false);
    if (!reply.complete())
        return;
    user->diamond = diamonds;
    ordinary = std::move(goods);
    fill();
    // After the new amount of diamonds is set, so that the screen can show it.
    screen()->updataUserInfo();
    screen()->showTips(lang("wuxianzhandou12"));
}
