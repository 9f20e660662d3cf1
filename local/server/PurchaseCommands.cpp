/*
 * Sells things for the game's own currencies: gold, stamina, resets of a level and missing items.
 * Most handlers follow one path: check the day's limit, take the price through Player::pay, which
 * refuses what the player can't afford, then raise the counter and hand over the goods. Prices and
 * limits depend on how much was bought before, so the counter must not rise before the price is
 * worked out. Replies carry the balance that is left.
 */
#include "local/replies/Items.h"
#include "local/server/Commands.h"

// Gold, stamina, new tries at a level and missing items. The prices are those that the game's dialogs show.
namespace
{
constexpr int STAMINA_KIND = 2;
constexpr int STAMINA_BOUGHT = 120;
constexpr int MOST_GOLD_AT_ONCE = 10;
constexpr int MOST_ITEMS_AT_ONCE = 100;
constexpr int LUCKY = 5; // every fifth purchase of gold brings twice as much
constexpr int LEVEL_RESET_PRICE = 50;

// In a series each purchase costs what the one before it would cost alone.
int goldPrice(int bought, bool inSeries)
{
    // The division raises the price by 10 with every third purchase. After 2 purchases a single
    // one costs (3 / 3 + 1) * 10 = 20, but the first of a series costs (2 / 3 + 1) * 10 = 10.
    return ((inSeries ? bought : bought + 1) / 3 + 1) * 10;
}

int staminaPrice(int bought)
{
    // The two divisions round separately and can't be merged into one. For 0, 2, 4 and 6 bought
    // the price is 50, 100, 200 and 250, and an odd count costs the same as the even one before
    // it.
    return (bought / 2 + bought / 4) * 50 + 50;
}

// Takes the number of purchases already made: with a limit of 5, a count of 4 still passes and 5
// is refused. The limit is a column of the VIP table, and the hint at a higher VIP level is left
// out for those who have the highest.
void checkLimit(const Player& player, int times, const char* limit)
{
    constexpr const char* MORE_WITH_VIP = "jjcts007";
    constexpr const char* NO_MORE = "xtts190";
    const bool isHighest = player.vip >= Samples::table("SystemData")["vip_lv_limit"].asInt();
    check(times < Samples::row("VIP", player.vip)[limit].asInt(), isHighest ? NO_MORE : MORE_WITH_VIP);
}

Package countPurchases(Player& player, Package& request)
{
    // The counts kept for daily tasks also set the prices and limits here. Any kind other than
    // stamina is answered with the count for gold.
    return boughtToday(player.today.deeds[request.getByte() == STAMINA_KIND ? BUY_STAMINA : BUY_GOLD]);
}

Package buyGold(Player& player, Package& request)
{
    const int times = amountIn(request, MOST_GOLD_AT_ONCE);
    const int gold = Samples::row("TrainerExp", player.level)["buy_gold"].asInt();
    int& bought = player.today.deeds[BUY_GOLD];
    int lucky = 0;
    for (int i = 0; i < times; ++i)
    {
        // Limit and price are worked out anew in each round, because both depend on the count that
        // the round before has raised.
        checkLimit(player, bought, "buy_gold_times");
        player.pay(MONEY_DIAMOND, goldPrice(bought, times > 1));
        // The count runs through the whole day, so single purchases get there too. With 3 bought,
        // a series of 3 costs 20 + 20 + 20 diamonds, and its second purchase, the fifth of the
        // day, is doubled: four portions of gold in all.
        const bool isLucky = ++bought % LUCKY == 0;
        lucky += isLucky;
        player.money[MONEY_GOLD] += isLucky ? 2 * gold : gold;
    }
    // For a single purchase the reply holds the factor, 1 or 2; for a series it holds how many
    // were doubled.
    return goldBought(times == 1 ? 1 + lucky : lucky, player.money[MONEY_GOLD], player.money[MONEY_DIAMOND]);
}

Package buyStamina(Player& player, Package&)
{
    int& bought = player.today.deeds[BUY_STAMINA];
    checkLimit(player, bought, "buy_strength_times");
    // The price is that of the count before this purchase, so the day's first costs 50.
    player.pay(MONEY_DIAMOND, staminaPrice(bought++));
    player.stamina += STAMINA_BOUGHT;
    return staminaBought(player.money[MONEY_DIAMOND], player.stamina, player.staminaTime);
}

// Finds a level only among those in the player's records and refuses others. The result refers to
// the record itself, so changes made through it stay.
ClearedLevel& levelIn(Player& player, Package& request)
{
    const auto level = player.levels.find(request.getInt());
    if (level == player.levels.end())
        throw Refusal{Refusal::NOT_POSSIBLE};
    return level->second;
}

int resetPrice(const ClearedLevel& level)
{
    // Resets of the same level cost 50, 100, 150 and so on within a day.
    return LEVEL_RESET_PRICE * (level.resetsToday + 1);
}

Package askLevelReset(Player& player, Package& request)
{
    const ClearedLevel& level = levelIn(player, request);
    return levelResetPrice(resetPrice(level), level.resetsToday);
}

Package resetLevel(Player& player, Package& request)
{
    ClearedLevel& level = levelIn(player, request);
    checkLimit(player, level.resetsToday, "buy_battle_times");
    player.pay(MONEY_DIAMOND, resetPrice(level));
    ++level.resetsToday;
    level.clearsToday = 0;
    return levelReset(player.money[MONEY_DIAMOND]);
}

Package buyItem(Player& player, Package& request)
{
    const int id = request.getInt();
    const int count = amountIn(request, MOST_ITEMS_AT_ONCE);
    const Value& item = Samples::row("Item", id);
    const int currency = item["quick_buy_type"].asInt();
    const int price = item["quick_buy_num"].asInt();
    // A price below 1 means that the item can't be bought this way.
    if (price < 1 || player.level < item["quick_buy_lv_limit"].asInt())
        throw Refusal{Refusal::NOT_POSSIBLE};
    const Value& leagueTicket = Samples::table("SystemData")["league_item"];
    int& tickets = player.today.league.ticketsBought;
    const bool isTicket = id == leagueTicket[0].asInt();
    // The table entry holds the ticket's id and how many may be bought a day. The whole amount has
    // to fit: with a limit of 5 and 3 bought, 2 more pass and 3 are refused.
    check(!isTicket || tickets + count <= leagueTicket[1].asInt(), Refusal::NO_MORE_TODAY);
    player.pay(currency, price * count);
    player.items[id] += count;
    tickets += isTicket ? count : 0;
    return itemBought(currency, player.money[currency]);
}
}

const Commands PURCHASE_COMMANDS{
    {CRYSTAL_BUY_NEED, countPurchases}, {CRYSTAL_TO_GOLD, buyGold}, {CRYSTAL_TO_POWER, buyStamina},
    {LEVEL_BUY_NEED, askLevelReset},    {LEVEL_BUY, resetLevel},    {ITEM_BUY_QUICKLY, buyItem},
};
