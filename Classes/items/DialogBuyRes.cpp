/*
 * Sells gold, stamina or a reset of a level's battles for diamonds, all in one dialog. It opens
 * without a panel and asks the server how much was bought today; readPrice() stores the answer and
 * initUI() builds the panel that fits resType. A button sends the purchase, and answered() hands
 * the reply to its reader, which updates the user, tells the screen and then goes on with the
 * dialog or closes it. resType picks the layout, the price and the limit, so it is set before the
 * first request.
 */
#include "items/DialogBuyRes.h"

#include "items/GoldResult.h"
#include "items/MoneyTag.h"
#include "items/Payment.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Line.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
enum Tag
{
    CLOSE = 7,
    STAMINA = 8,
    GOLD_ONCE = 9,
    GOLD_SERIES = 10,
    BATTLES = 11
};

struct Offer
{
    BuyResType type;
    float height;         // of the panel
    float fieldHeight;    // of the darker field in it
    const char* title;    // a picture
    const char* vipLimit; // how often a day: a column of the VIP table
};
constexpr Offer OFFERS[] = {
    {BUY_GOLD, 317, 182, "ui_xbiaoti_dianshichengjin.png", "buy_gold_times"},
    {BUY_STAMINA, 283, 150, "ui_xbiaoti_goumaitili.png", "buy_strength_times"},
    {BUY_BATTLES, 280, 150, "", "buy_battle_times"},
};

constexpr float WIDTH = 470;
constexpr float TITLE_DROP = 34;
constexpr float BUTTON_Y = 36;
constexpr float LINES[] = {88, 116, 144, 190}; // below the panel's upper edge

constexpr int STAMINA_GAIN = 120;
constexpr int LONGEST_SERIES = 10;
constexpr int MOST_PURCHASES = 1'000'000; // whatever the server says: prices are counted from them

constexpr Color TEXT_COLOR{232, 224, 189};
const TextStyle TEXT{.color = TEXT_COLOR};
const TextStyle VALUE{.color = {243, 191, 98}};
const TextStyle BATTLES_TITLE{.color = Colors::PLAIN};

const Offer& offerOf(BuyResType type)
{
    // The result is dereferenced at once, so each type in use needs its row in OFFERS.
    return *std::ranges::find(OFFERS, type, &Offer::type);
}

int goldPrice(int bought)
{
    // The division rounds down, so the price rises every three purchases: 0 to 2 give 10, 3 to 5
    // give 20.
    return (bought / 3 + 1) * 10;
}

// How many purchases the diamonds and the day allow, but at least one: the server has the last word. It counts with the
// prices that the purchases will have then.
int seriesLength(int bought, int limit, int diamonds)
{
    int times = 0;
    int sum = goldPrice(bought);
    // When sum is tested it already holds one purchase more than times counts. With 0 bought, 45
    // diamonds and a limit of 20, it goes through 20, 30 and 50, and the result is 3.
    do
    {
        ++times;
        sum += goldPrice(++bought);
    } while (times < LONGEST_SERIES && diamonds >= sum && bought < limit);
    return times;
}

void addLine(Node* panel, int line, Node* content)
{
    panel->add(content, {.at = {WIDTH / 2, panel->height() - LINES[line]}, .anchor = TOP_CENTER});
}

DialogBuyRes* open(BaseLayer* screen)
{
    // The tag keeps a screen to one such dialog. A second call gets null, and its caller then
    // sends nothing.
    if (screen->child(DialogBuyRes::TAG))
        return nullptr;
    DialogBuyRes* dialog = DialogBuyRes::create();
    screen->openPopup(dialog);
    return dialog;
}
}

// --- Opening and closing

void DialogBuyRes::CreateByType(BaseLayer* screen, BuyResType type, bool closesAfterGold)
{
    DialogBuyRes* dialog = open(screen);
    if (!dialog)
        return;
    dialog->closesAfterGold = closesAfterGold;
    dialog->sendCrytalNeed(type);
}

void DialogBuyRes::CreateByLevel(BaseLayer* screen, bool closesAfterGold, int levelID)
{
    DialogBuyRes* dialog = open(screen);
    if (!dialog)
        return;
    dialog->closesAfterGold = closesAfterGold;
    dialog->sendLevelNeed(levelID);
}

bool DialogBuyRes::init()
{
    setTag(TAG);
    takeTouches({}); // also while the price is not there yet
    return true;
}

void DialogBuyRes::sendCrytalNeed(BuyResType type)
{
    // Set before the request goes out, because readPrice() needs it to know how the reply is laid
    // out.
    resType = type;
    ask([type] { message->sendCrytalBuyNeed(type); });
}

void DialogBuyRes::sendLevelNeed(int level)
{
    resType = BUY_BATTLES;
    // Kept for later: buyBattles() sends it, and readBattles() finds the level's entry by it.
    levelID = level;
    ask([level] { message->sendLevelBuyNeed(level); });
}

// --- The panel

void DialogBuyRes::initUI()
{
    const Offer& offer = offerOf(resType);
    // Has to be asked before the panel is replaced. Only the first panel grows; one rebuilt after
    // a purchase passes a growth of 0.
    const bool opens = !panel;
    removeChildren();
    panel = addPanel(this, {.size = {WIDTH, offer.height},
                            .title = offer.title,
                            .titleDrop = TITLE_DROP,
                            .closeTag = CLOSE,
                            .shade = 102,
                            .growth = opens ? 0.3f : 0,
                            .closesBeside = true});
    // The field's upper edge stays 60 below that of the panel, whatever the type. For gold it
    // starts at 317 - 60 - 182 = 75.
    addField(panel, offer.height - 60 - offer.fieldHeight, offer.fieldHeight);

    if (resType == BUY_GOLD)
        fillForGold();
    else if (resType == BUY_STAMINA)
        fillForStamina();
    else
        fillForBattles();
}

void DialogBuyRes::fillForGold()
{
    addLine(panel, 0, Label::create(lang("djhm02"), TEXT));
    addLine(panel, 1, Label::create(countToday(), TEXT));
    addLine(panel, 2, Label::create(lang("djhm04"), TEXT));

    const int gold = user->getBaseTrainerExpMap()[IntToStr(user->level)]["buy_gold"].asInt();
    const MoneyTag::Look look{.text = TEXT, .gap = 3};
    Sprite* exchange = Sprite::create("ui_hongsejianbian.png");
    const Vec2 middle = exchange->size().center();
    const Node* arrow = exchange->add(Sprite::create("ui_jinglljiantou.png"), {.at = middle});
    // The two amounts stand 20 beyond the ends of the arrow and extend outwards, so long numbers
    // do not run into it.
    const Vec2 side{arrow->width() / 2 + 20, 0};
    exchange->add(MoneyTag::create(MONEY_DIAMOND, price(), look), {.at = middle - side, .anchor = MIDDLE_RIGHT});
    exchange->add(MoneyTag::create(MONEY_GOLD, gold, look), {.at = middle + side, .anchor = MIDDLE_LEFT});
    addLine(panel, 3, exchange);

    addButton("djhm06", 141, GOLD_SERIES, &DialogBuyRes::buyGoldSeries);
    addButton("djhm05", 329, GOLD_ONCE, &DialogBuyRes::buyGoldOnce);
}

void DialogBuyRes::fillForStamina()
{
    addLine(panel, 0, Label::create(lang("tljm006"), TEXT));
    addLine(panel, 1, Label::create(countToday(), TEXT));
    addLine(panel, 2,
            createLine({{Label::create(lang("sdjm006"), TEXT)},
                        {Label::create(IntToStr(STAMINA_GAIN), VALUE), 3},
                        {Label::create(lang("tljm009"), TEXT), 3},
                        {MoneyTag::create(MONEY_DIAMOND, price(), {.text = VALUE}), 3}}));
    addButton("tljm010", WIDTH / 2, STAMINA, &DialogBuyRes::buyStamina);
}

void DialogBuyRes::fillForBattles()
{
    addTitle(panel, Label::create("重置关卡", BATTLES_TITLE), {WIDTH / 2, panel->height() - TITLE_DROP});
    addLine(panel, 0, Label::create("是否重置关卡挑战次数", TEXT));
    addLine(panel, 1, Label::create(countToday(), TEXT));
    addLine(panel, 2, MoneyTag::create(MONEY_DIAMOND, price(), {.text = VALUE}));
    // With 2 of 3 bought there is a button. With 3 of 3 a grey picture takes its place, outside
    // the menu and with nothing to call.
    if (boughtToday < dailyLimit())
        return addButton("tljm010", WIDTH / 2, BATTLES, &DialogBuyRes::buyBattles);
    SetNodeGray(panel->add(createMenuSprite("tljm010", ORANGE_BUTTON), {.at = {WIDTH / 2, BUTTON_Y}}), true);
}

void DialogBuyRes::addButton(const char* caption, float x, int tag, void (DialogBuyRes::*pressed)())
{
    panel->menu()->add(createTextButton(caption, ORANGE_BUTTON, button(this, pressed)),
                       {.at = {x, BUTTON_Y}, .tag = tag});
}

std::string DialogBuyRes::countToday() const
{
    return formatText(lang("tljm007"), boughtToday, dailyLimit());
}

int DialogBuyRes::dailyLimit() const
{
    return user->getBaseVipMap()[IntToStr(user->vipLevel)][offerOf(resType).vipLimit].asInt();
}

int DialogBuyRes::price() const
{
    if (resType == BUY_GOLD)
        return goldPrice(boughtToday + 1);
    // Both divisions round down: 50 after 0 or 1 purchases, 100 after 2 or 3, 200 after 4 and 250
    // after 6.
    if (resType == BUY_STAMINA)
        return (boughtToday / 2 + boughtToday / 4) * 50 + 50;
    // This price comes from the server with the count and is not worked out here.
    return battlesPrice;
}

// --- Buying

void DialogBuyRes::buyStamina()
{
    if (canPay(this, {MONEY_DIAMOND, price()}, Texts::NO_DIAMONDS))
        ask([] { message->sendCrystalToPower(); });
}

void DialogBuyRes::buyBattles()
{
    ask([this] { message->sendLevelBuy(levelID); });
}

void DialogBuyRes::buyGoldOnce()
{
    if (canPay(this, {MONEY_DIAMOND, price()}, Texts::NO_DIAMONDS))
        buyGold(1, false);
}

void DialogBuyRes::buyGoldSeries()
{
    buyGold(seriesLength(boughtToday, dailyLimit(), user->diamond), true);
}

void DialogBuyRes::buyGold(int times, bool series)
{
    // Both are remembered for the answer: readGold() adds the times to the day's count, and the
    // result display needs the two of them.
    goldTimes = times;
    goldSeries = series;
    ask([times] { message->sendCrystalToGold(times); });
}

void DialogBuyRes::requestFinished(Package* reply, std::string errorKey)
{
    HttpDelegate::requestFinished(reply, errorKey);
    // An answer with an error is treated like a failed request, so that a dialog still without a
    // price closes in this case too.
    if (!errorKey.empty())
        requestFailed(reply->command);
}

// Without a price there is nothing to show.
void DialogBuyRes::requestFailed(HttpOrder command)
{
    HttpDelegate::requestFailed(command);
    // Once there is a panel, a failed purchase leaves the dialog open.
    if (!panel)
        close();
}

void DialogBuyRes::answered(Package& reply)
{
    switch (reply.command)
    {
    case CRYSTAL_BUY_NEED:
    case LEVEL_BUY_NEED:
        return readPrice(reply);
    case CRYSTAL_TO_GOLD:
        return readGold(reply);
    case CRYSTAL_TO_POWER:
        return readStamina(reply);
    case LEVEL_BUY:
        return readBattles(reply);
    default:
        return;
    }
}

void DialogBuyRes::readPrice(Package& reply)
{
    // Only the reply for battles starts with a price, so reading one for the other types would
    // swallow their count.
    const int diamonds = resType == BUY_BATTLES ? reply.getInt() : 0;
    const int times = reply.getInt();
    if (!reply.complete())
        return;

    battlesPrice = diamonds;
    // Keeps the prices within an int: even after a million purchases stamina costs 37,500,050.
    boughtToday = std::clamp(times, 0, MOST_PURCHASES);
    if (resType == BUY_BATTLES)
        logLine("%i/%i %i", boughtToday, dailyLimit(), battlesPrice);
    initUI();
}

void DialogBuyRes::readGold(Package& reply)
{
    const int critical = reply.getInt();
    const int gold = reply.getInt();
    const int diamonds = reply.getInt();
    if (!reply.complete())
        return;

    // The reply brings the new total, so the gain must be worked out before user->gold is
    // overwritten: 1500 after 1200 gives 300. The difference is taken in 64 bits and then cut to
    // the range of an int.
    const int gained = clampToInt(int64_t(gold) - user->gold);
    user->gold = gold;
    user->diamond = diamonds;
    logLine("钻石:%i 金币:%i 暴击:%i", diamonds, gold, critical);
    // Comes before initUI(), which shows the count and works out the next price from it. A series
    // of 4 adds 4.
    boughtToday += goldTimes;
    initUI();
    tellScreen(MONEY_GOLD, gained);
    // Comes after initUI(), since it hides the panel that was just built.
    buyGoldCallBack(critical, gained);
}

void DialogBuyRes::buyGoldCallBack(int critical, int gold)
{
    // Hidden and not removed, so that goOn() can show it again after the result.
    panel->setVisible(false);
    showGoldResult(this, {.gold = gold, .times = goldTimes, .critical = critical, .series = goldSeries},
                   {this, &DialogBuyRes::goOn});
}

void DialogBuyRes::goOn()
{
    if (closesAfterGold)
        close();
    else
        panel->setVisible(true);
}

void DialogBuyRes::readStamina(Package& reply)
{
    const int diamonds = reply.getInt();
    const int stamina = reply.getInt();
    const uint64_t time = reply.getLong();
    if (!reply.complete())
        return;

    // Here too the reply brings a total, so the gain is taken before applyStamina().
    const int gained = stamina - user->stamina;
    user->diamond = diamonds;
    user->applyStamina(stamina, time);
    logLine("钻石:%i 体力:%i", diamonds, stamina);
    ++boughtToday;
    initUI();
    tellScreen(MONEY_GOLD, gained); // as for gold: screens only tell BATTLES_RESET from the rest
    if (BaseLayer* screen = screenOf(this))
        screen->showTips(lang("xtts022"));
}

void DialogBuyRes::readBattles(Package& reply)
{
    const int diamonds = reply.getInt();
    if (!reply.complete())
        return;

    user->diamond = diamonds;
    logLine("当前钻石:%i", diamonds);
    // A copy of the map, so the change counts only once it is written back. A level without an
    // entry is left alone.
    ValueMap levels = user->getUserLevelMap();
    if (const std::string key = IntToStr(levelID); levels.has(key))
    {
        levels[key]["levelBattleCount"] = 0;
        user->setUserLevelMap(levels);
    }
    // Comes before close(), because tellScreen() finds the screen by way of this dialog.
    tellScreen(BATTLES_RESET, 0);
    close();
}

void DialogBuyRes::tellScreen(MoneyType type, int amount)
{
    BaseLayer* screen = screenOf(this);
    if (!screen)
        return;
    // The readers have stored the user's new amounts by now, so the screen can go by them in both
    // calls.
    screen->buyResCallBack(type, amount);
    screen->updataUserInfo();
}
