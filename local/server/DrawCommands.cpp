/*
 * Answers the draws from four pools and shows their state. A draw is paid for in charge, which
 * also sets the price of the next one; then a Drawing picks each thing, gives it to the player and
 * notes it in the report that becomes the reply. The running number of a draw within its pool
 * decides whether it is a sure one, so the count has to be read before charge records the new
 * draws.
 */
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "local/replies/Draws.h"
#include "local/server/Commands.h"
#include "player/ItemKind.h"

#include <algorithm>

// Draws of items and pets. What a pool may give stands in its preview, what it costs in the same row.
namespace
{
constexpr int SURE_AFTER = 10; // draws: a pet, or what is rare
constexpr int SURE_BOX_AT_FIRST = 5, FIRST_LEVELS = 30;
constexpr int FIRST_PET = 1000033;   // to which the guide leads a new player
constexpr int ANOTHER_PET = 20;      // one draw in so many, where four are shown
constexpr int FRAGMENTS = 3;         // at once
constexpr int FRAGMENTS_OF_PET = 15; // in place of one that the player has
constexpr const char* NOT_READY = "xtts241";
constexpr int64_t SECOND = 1000;

// --- What comes out

Value anyOf(const ValueVector& list)
{
    // The max keeps an empty list from causing a division by zero.
    return list[int(Random::next() % uint32_t(std::max(1, list.size())))];
}

// One request's draws from one pool. It refers to the player and gives things at once, so each
// draw already sees what the ones before it brought.
class Drawing
{
public:
    Drawing(Player& player, int pool) : player(player), pool(pool), row(Samples::row("ExploreItem", pool)) {}

    void drawOne(bool isSure)
    {
        // Even a draw that isn't sure can bring a pet from the pet pool, with a chance of 1 in 20.
        if (!isSure && pool == PET_POOL && Random::next() % ANOTHER_PET == 0)
            addPet(anotherPet());
        else if (!isSure)
            addItem(anyItem());
        else if (pool == BOX_POOL)
            addItem(anyOf(row["Preview_pet"].asVector())[0].asInt());
        else
            addPet(surePet());
    }

    DrawReport report;

private:
    int surePet() const
    {
        if (pool == PET_POOL)
            return Samples::table("SystemData")["explorer3_hot"].asInt();
        // The first sure crystal draw brings the guide's pet to whoever lacks it. Later ones
        // choose among those whose level, the second number of the entry, the player has reached.
        if (!player.pets.contains(FIRST_PET))
            return FIRST_PET;
        ValueVector pets;
        for (const Value& pet : Samples::row("ExploreItem", CRYSTAL_POOL)["Preview_pet"].asVector())
            if (pet[1].asInt() <= player.level)
                pets.push_back(pet[0]);
        return anyOf(pets).asInt();
    }

    static int anotherPet() // than the one that is special now
    {
        const Value& settings = Samples::table("SystemData");
        return anyOf({settings["explorer3_show1"], settings["explorer3_show2"], settings["explorer3_show3"]}).asInt();
    }

    static bool isFragment(int id) { return Samples::row("Item", id)["item_type"].asInt() == PET_FRAGMENT; }

    // Fragments are rare.
    int anyItem() const
    {
        ValueVector items, fragments;
        for (const Value& item : row["Preview_item"].asVector())
            (isFragment(item[0].asInt()) ? fragments : items).push_back(item[0]);
        // With both kinds in the pool, a fragment comes with a chance of 1 in 8; with one kind
        // only, that one is taken.
        const bool isRare = items.empty() || (!fragments.empty() && Random::next() % 8 == 0);
        return anyOf(isRare ? fragments : items).asInt();
    }

    void addItem(int id) { give(report.items, {id, isFragment(id) ? FRAGMENTS : 1}); }

    void addPet(int id)
    {
        // Also holds within one request: a pet drawn twice in ten draws comes as a pet first and
        // as 15 fragments the second time.
        if (player.pets.contains(id))
            return give(report.fragments, {Samples::row("VestariData", id)["chip_id"].asInt(), FRAGMENTS_OF_PET});
        player.pets[id] = newPet(id);
        report.pets.emplace_back(id, player.pets[id]);
    }

    void give(Rewards& list, const Reward& reward)
    {
        list.push_back(reward);
        player.giveClosed({reward});
    }

    Player& player;
    const int pool;
    const Value& row;
};

// --- The pools

DrawOffer& offerOf(Player& player, int pool)
{
    for (DrawOffer* offer : {&player.draws.gold, &player.draws.crystals, &player.draws.pets, &player.draws.boxes})
        if (offer->pool == pool)
            return *offer;
    throw Refusal{Refusal::NOT_POSSIBLE};
}

int pauseOf(const Player& player)
{
    const int64_t now = Clock::now();
    // The added second keeps a running pause from showing as 0: 400 ms left give 1, and 1500 ms
    // give 2.
    return player.draws.goldReady > now ? int((player.draws.goldReady - now) / SECOND) + 1 : 0;
}

int sureAfter(const Player& player, int pool)
{
    return pool == BOX_POOL && player.level <= FIRST_LEVELS ? SURE_BOX_AT_FIRST : SURE_AFTER;
}

// Of a draw, by its number.
bool isSure(const Player& player, int pool, int number)
{
    // Crystals are sure at 1, 10, 20 and so on, pets at each tenth, boxes at each fifth up to
    // level 30 and each tenth from then on. Gold is never sure.
    return (pool == CRYSTAL_POOL && number == 1) || (pool != GOLD_POOL && number % sureAfter(player, pool) == 0);
}

void renewGoldOffer(Draws& draws, int times)
{
    // The condition itself uses up a free draw, and only single draws do so. Going from 5 to 4
    // starts a pause of 600 seconds; going from 1 to 0 starts none, so paid draws needn't wait.
    if (times == 1 && draws.freeGold > 0 && --draws.freeGold > 0)
        draws.goldReady = Clock::now() + Draws::GOLD_PAUSE * SECOND;
    draws.gold.one = draws.freeGold > 0 ? DrawOffer::FREE : DrawOffer::FULL;
}

int itemsOf(const Player& player, int id)
{
    const auto item = player.items.find(id);
    return item == player.items.end() ? 0 : item->second;
}

Package enter(Player& player, Package&)
{
    const Draws& draws = player.draws;
    return drawPools({.goldPause = pauseOf(player),
                      .freeGold = draws.freeGold,
                      .goldDraws = draws.gold.made,
                      .crystalState = draws.crystals.one,
                      .tenCrystalsAtHalf = draws.crystals.tenAtHalf,
                      .crystalDraws = draws.crystals.made,
                      .petDraws = draws.pets.made});
}

Package enterBox(Player& player, Package&)
{
    const DrawOffer& boxes = player.draws.boxes;
    return boxState(boxes.one, boxes.tenAtHalf, boxes.made);
}

// What pays, and what the next draws will cost.
void charge(Player& player, int pool, int times, const Value& row)
{
    // The pause holds up single gold draws only; ten at once are let through.
    check(pool != GOLD_POOL || times > 1 || pauseOf(player) == 0, NOT_READY);
    DrawOffer& offer = offerOf(player, pool);
    const int payingItem = row["first_use_item"].asInt();
    const DrawOffer::Price price = offer.price(times, row, itemsOf(player, payingItem));
    player.pay(price.id, price.amount);
    // The items are counted again, since the payment may have used some of them.
    offer.drew(times, itemsOf(player, payingItem));
    if (pool == GOLD_POOL)
        renewGoldOffer(player.draws, times);
}

Package draw(Player& player, Package& request)
{
    const int pool = request.getInt();
    const int times = request.getInt();
    check(times == 1 || times == 10);
    const Value& row = Samples::row("ExploreItem", pool);
    const int before = offerOf(player, pool).made;
    charge(player, pool, times, row);

    Drawing drawing(player, pool);
    DrawReport& report = drawing.report;
    report.payingItems = itemsOf(player, row["first_use_item"].asInt());
    // With 7 draws made before, ten more have the numbers 8 to 17, and the one with number 10 is
    // sure.
    for (int i = 1; i <= times; ++i)
        drawing.drawOne(isSure(player, pool, before + i));
    report.extra = {row[player.level > row["lv1"].asInt() ? "buy_item_2" : "buy_item_1"].asInt(), times};
    player.giveClosed({report.extra});
    report.currency = pool == GOLD_POOL ? MONEY_GOLD : MONEY_DIAMOND;
    // Read after the payment and all gifts, so that the reply shows the final balance.
    report.balance = player.money[report.currency];
    player.today.deeds[DRAW] += times;
    return drawResult(report);
}
}

const Commands DRAW_COMMANDS{
    {EXPLORE_ENTER, enter},
    {EXPLORE_SHOP, enterBox},
    {EXPLORE, draw},
};
