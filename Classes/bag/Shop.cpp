/*
 * Runs a window of shop tabs in which the shops with goods share one counter and the star-up shop
 * has a panel of its own. Choosing a tab notes its type in askedType and asks the server, except
 * that a star-up panel already built is shown at once. When the reply has been read whole,
 * showCounter() moves the tab and shows the matching part. So askedType may be ahead of
 * tabs.selected() while an answer is awaited, and the old shop stays in view if none comes.
 */
#include "bag/Shop.h"

#include "bag/GoodsCell.h"
#include "bag/GoodsDialog.h"
#include "bag/StarUpPanel.h"
#include "items/MoneyTag.h"
#include "items/Payment.h"
#include "player/Feature.h"
#include "player/GameUser.h"
#include "player/Progress.h"
#include "ui/Colors.h"
#include "ui/Question.h"
#include "ui/ScreenFrame.h"
#include "ui/Shelf.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
enum Tag
{
    MENU = 9,
    BACK = 10,
    REFRESH = 11,
    REFRESH_MENU = 12
};

// A shop left at MONEY_GOLD has no currency of its own, and showPurse() then shows no purse for
// it.
struct Kind
{
    ShopType type;
    const char* caption;
    const char* feature; // that must be open
    const char* log;
    MoneyType money = MONEY_GOLD; // of its own if it is another
    const char* moneyName = "";
};
// This order is only that of the tabs; openType() has its own order for finding an open shop.
constexpr Kind KINDS[] = {
    // as the tabs stand
    {SHOP_STAR_UP, "sxtsjm01", Feature::STAR_UP_CHEST, "升星探索 级别限制:%s"},
    {SHOP_NORMAL, "sdjm001", Feature::SHOP, "普通商店 级别限制:%s"},
    {SHOP_TRIAL, "sdjm002", Feature::TOWER, "道馆商店 级别限制:%s", MONEY_TRIAL, "d_shilianbi"},
    {SHOP_ARENA, "sdjm003", Feature::ARENA, "竞技商店 级别限制:%s", MONEY_ARENA, "d_rongyubi"},
    {SHOP_GUILD, "sdjm004", Feature::GUILD, "公会商店 级别限制:%s", MONEY_GUILD, "d_gonghuibi"},
};

// In the window.
constexpr Size WINDOW{890, 483};
constexpr Vec2 TABS{46, 481};
// Its corner also places the star-up panel, whose size is the same 850 by 416.
constexpr Rect GOODS{20, 47, 850, 416};
constexpr float GAP = 12;
constexpr int SHINING = 2; // the first ones
constexpr float FOOT_Y = 28;
constexpr float REFRESH_X = 800, HOUR_X = 695;
constexpr Vec2 LEFT_ARROW{-5, 241}, RIGHT_ARROW{895, 241};

const TextStyle FOOT{.color = Colors::PLAIN};
const TextStyle COINS{.outline = {BLACK, 2}};

constexpr int REFRESH_PRICE = 25, REFRESH_RISE = 50; // diamonds
constexpr int NEW_GOODS_HOURS[] = {9, 12, 18, 21};   // and midnight

// The type has to be one of KINDS, as the entry found is used without a check for the end.
const Kind& kindOf(int type)
{
    return *std::ranges::find(KINDS, type, &Kind::type);
}

// Finds the first hour later than the present one, so the list has to ascend. At 9 the answer is
// 12, from 21 on it is 0 for midnight, and before 9 it is 9.
int nextHour()
{
    const int now = StrToInt(Clock::text(Clock::now() / 1000, "%H"));
    const int* next = std::ranges::upper_bound(NEW_GOODS_HOURS, now);
    return next == std::end(NEW_GOODS_HOURS) ? 0 : *next;
}

// The asked one, or else the first by their numbers.
int openType(int wanted)
{
    // An empty limit text means that the feature is open; otherwise the text is what the tab shows
    // as its lock.
    const auto isOpen = [](int type) { return user->getOpenLvLimit(kindOf(type).feature).empty(); };
    for (const int type :
         {wanted, int(SHOP_NORMAL), int(SHOP_ARENA), int(SHOP_TRIAL), int(SHOP_GUILD), int(SHOP_STAR_UP)})
        if (isOpen(type))
            return type;
    // With no shop open the wanted one is entered all the same.
    return wanted;
}
}

void Shop::initUI(ShopType type)
{
    setTag(TAG);
    const ScreenFrame frame = addScreenFrame(
        this, {.title = "ui_biaotizi_sdian.png", .window = WINDOW, .windowDrop = 26, .menuTag = MENU, .backTag = BACK});
    // Set before anything else is built, since the tabs and later the star-up panel are placed
    // from it.
    origin = frame.origin;
    addTabs(frame.menu);
    addCounter(frame.window);
    takeTouches({this, &Shop::touched});
    // Comes after the tabs and the counter, which the reply to this request fills.
    selectShopType(openType(type));
    // Asks for the goods again each hour, but only while the counter shows. It calls enter()
    // because selectShopType() ignores the tab that is already selected.
    eachHour([this] {
        if (counter->visible())
            enter(tabs.selected());
    });
}

void Shop::addTabs(Menu* menu)
{
    std::vector<TabBar::Tab> list;
    for (const Kind& kind : KINDS)
    {
        const std::string lock = user->getOpenLvLimit(kind.feature);
        // The text serves as the format, so each one in KINDS needs exactly one %s.
        logLine(kind.log, lock.c_str());
        list.push_back({.tag = kind.type,
                        .caption = kind.caption,
                        .lock = lock,
                        .dot = kind.type == SHOP_STAR_UP ? tabTips.create("KEY_RED_ZB_CJ") : nullptr});
    }
    tabs.fill(menu, list, {.at = origin + TABS, .step = {131, 0}});
}

void Shop::addCounter(Node* window)
{
    // Hidden until the first goods arrive and showCounter() reveals it.
    counter = window->add(Node::create(), {.visible = false});
    counter->add(Menu::create(), {.tag = REFRESH_MENU})
        ->add(createTextButton("shuaxin", SMALL_ORANGE_BUTTON, button(this, &Shop::askForRefresh)),
              {.at = {REFRESH_X, FOOT_Y}, .tag = REFRESH});
    nextGoods = counter->add(Label::create("", FOOT), {.at = {HOUR_X, FOOT_Y}, .anchor = MIDDLE_RIGHT});

    shelf = counter->add(ScrollView::create(GOODS.size(), Scroll::HORIZONTAL), {.at = GOODS.origin()});
    Node* left = counter->add(Sprite::create("ui_shangcheng_jiantou.png"), {.at = LEFT_ARROW, .anchor = MIDDLE_RIGHT});
    Node* right =
        counter->add(Sprite::create("ui_shangcheng_jiantou.png"), {.at = RIGHT_ARROW, .anchor = MIDDLE_RIGHT});
    right->setRotation(180);
    shelf->setEndMarks(left, right);
}

// --- What the player does

void Shop::touched(const Touch& touch)
{
    // Tabs come first; after them a touch belongs to the star-up panel or to the shelf, whichever
    // the selected tab shows.
    if (const int type = tabs.chosenAt(touch); type != NO_TAG)
        return selectShopType(type);
    if (tabs.selected() == SHOP_STAR_UP)
    {
        starUp->touched(touch);
        return;
    }
    // A cell's tag is the id of its offer, which leads back to the record.
    if (const Node* cell = shelf->tappedRow(touch))
        openGoods(*std::ranges::find(goods, cell->tag(), &GoodsRecord::id));
}

// Does by tag what a press on the button would do. Tags this window doesn't know go to the star-up
// panel while its tab is selected.
void Shop::clickButton(Node* sender)
{
    if (!buttonsEnabled)
        return;
    if (sender->tag() == BACK)
        close();
    else if (sender->tag() == REFRESH)
        askForRefresh();
    else if (tabs.selected() == SHOP_STAR_UP)
        starUp->pressed(sender->tag());
}

void Shop::selectShopType(int type)
{
    if (type == tabs.selected())
        return;
    if (type != SHOP_STAR_UP)
        return enter(type);
    askedType = type;
    // The panel needs the state of the offer from the server, so the first visit asks for it and
    // readStarUp() shows it. Later visits reuse the panel and only refresh it, as the player's
    // money or items may have changed.
    if (!starUp)
        return ask([] { message->sendExploreShop(); });
    starUp->refresh();
    showCounter();
}

void Shop::enter(int type)
{
    askedType = type;
    ask([type] { message->sendShopEnter(type); });
}

void Shop::askForRefresh()
{
    // Each refresh makes the next one dearer: 25 for a count of 0, 75 for 1, 125 for 2. The sum is
    // done in 64 bits and clamped to an int.
    const int price = clampToInt(int64_t(refreshCount) * REFRESH_RISE + REFRESH_PRICE);
    if (canPay(this, {MONEY_DIAMOND, price}, Texts::NO_DIAMONDS))
        askFirst(this, formatText(lang("xtqr014"), price), {this, &Shop::refresh});
}

void Shop::refresh()
{
    // An earlier request for another tab may have gone unanswered and left its type here. Without
    // this line the refresh would go to that shop.
    askedType = tabs.selected();
    ask([this] { message->sendShopRefush(askedType); });
}

void Shop::openGoods(const GoodsRecord& offer)
{
    // The offer is copied into the callback, because a new reply replaces the goods that the
    // reference points into.
    const auto read = [this, offer](Package& reply) -> std::optional<ValueVector> {
        if (!readPurchase(reply, offer.id))
            return {};
        return ValueVector{offer.itemID, offer.count};
    };
    const auto ask = [type = tabs.selected(), id = offer.id] { message->sendShopBuy(type, id); };
    openPopup(GoodsDialog::create(offer, {.ask = ask, .read = read}));
}

// --- What the server answers

void Shop::answered(Package& reply)
{
    // EXPLORE_SHOP brings the state of the star-up offer and EXPLORE the result of a draw; every
    // other command is read as a counter of goods.
    if (reply.command == EXPLORE_SHOP)
        readStarUp(reply);
    else if (reply.command != EXPLORE)
        readCounter(reply);
    else if (starUp)
        starUp->answered(reply);
}

void Shop::readCounter(Package& reply)
{
    // Only the answer to a refresh begins with the diamonds that are left. Otherwise the player's
    // present number is taken, so that the assignment below changes nothing.
    const int diamonds = reply.command == SHOP_REFRESH ? reply.getInt() : user->diamond;
    const int count = reply.getInt();
    // Everything is read into locals first, so a reply that isn't whole leaves the goods and the
    // diamonds untouched.
    const std::vector<GoodsRecord> list = readGoods(reply);
    if (!reply.complete())
        return;

    user->setMoneyValueByType(MONEY_DIAMOND, diamonds);
    refreshCount = count;
    goods = list;
    logLine("刷新次数:%i 商品数量:%i", refreshCount, int(goods.size()));
    nextGoods->setText(formatText(lang("sdjm005"), nextHour()));
    // Selects the new tab and builds its purse before updataUserInfo() below writes the amount of
    // the selected shop's currency.
    showCounter();
    std::vector<Node*> cells;
    // The number of cells before the push is the offer's place, so the first two shine.
    for (const GoodsRecord& offer : goods)
        cells.push_back(GoodsCell::create(offer, std::ssize(cells) < SHINING));
    fillShelf(shelf, cells, GAP);
    updataUserInfo();
}

// The reply tells what is left of the money, not what was spent, so the amount is set and not
// subtracted.
bool Shop::readPurchase(Package& reply, int goodsID)
{
    const Balance left = readBalance(reply);
    if (!reply.complete())
        return false;
    logLine("购买后钱数:[%i]%i", left.type, left.amount);
    user->setMoneyValueByType(left.type, left.amount);
    // Both the record and its cell are marked: the cell shows it now, and a later tap passes on
    // the record as sold out.
    std::ranges::find(goods, goodsID, &GoodsRecord::id)->soldOut = true;
    shelf->container()->child<GoodsCell>(goodsID)->sell();
    return true;
}

void Shop::readStarUp(Package& reply)
{
    DrawOffer offer{.pool = BOX_POOL};
    // The byte is held between FREE and FULL before it becomes a state.
    offer.one = DrawOffer::State(std::clamp<int>(reply.getByte(), DrawOffer::FREE, DrawOffer::FULL));
    offer.tenAtHalf = reply.getByte() == 1;
    offer.made = reply.getInt();
    if (!reply.complete())
        return;
    logLine("单次装备探索状态:%i 累计装备探索次数:%i", offer.one, offer.made);
    starUp = add(StarUpPanel::create(offer), {.at = origin + GOODS.origin(), .anchor = BOTTOM_LEFT});
    showCounter();
}

// --- What it shows

// The counter with its goods, or the boxes.
void Shop::showCounter()
{
    tabs.select(askedType);
    const bool sellsGoods = askedType != SHOP_STAR_UP;
    counter->setVisible(sellsGoods);
    if (starUp)
        starUp->setVisible(!sellsGoods);
    // Has to follow tabs.select(), since the purse is that of the selected tab.
    showPurse();
}

void Shop::showPurse()
{
    if (purse)
        purse->removeFromParent();
    // coins hangs on the purse, so both pointers are cleared together. Shops without their own
    // currency leave them null, which updataUserInfo() checks.
    purse = nullptr;
    coins = nullptr;
    const Kind& kind = kindOf(tabs.selected());
    if (kind.money == MONEY_GOLD)
        return;
    purse = counter->add(Node::create());
    coins = purse->add(MoneyTag::create(kind.money, user->getMoneyValueByType(kind.money), {.text = COINS, .gap = 5}),
                       {.at = {GOODS.x, FOOT_Y}, .anchor = MIDDLE_LEFT});
    purse->add(Label::create(lang(kind.moneyName), FOOT), {.at = {WINDOW.width - 350, FOOT_Y}, .anchor = MIDDLE_RIGHT});
}

void Shop::updataUserInfo()
{
    HttpDelegate::updataUserInfo();
    if (coins)
        coins->setAmount(user->getMoneyValueByType(kindOf(tabs.selected()).money));
    // Also done while the panel is hidden, as its prices and fragments depend on what the player
    // has.
    if (starUp)
        starUp->refresh();
}
