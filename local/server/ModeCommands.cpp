/*
 * Answers the requests about the world boss, the pet park and the endless battle's shop. Each
 * handler works on the state kept in the player and reads prices, limits and rewards from the
 * sample tables. The boss has to be brought up to now with goOn before it is described, since its
 * phase and ranking are read from it afterwards. What is bought in the shop is counted either in
 * player.today or in player.endless, depending on which of the two lists of goods the id belongs
 * to.
 */
#include "engine/base/Clock.h"
#include "local/replies/Modes.h"
#include "local/server/Commands.h"
#include "local/server/People.h"

#include <algorithm>

// World boss, pet park and endless battle, but for their battles.
namespace
{
// --- World boss

BossFighter fighter(const Player& player, uint64_t id)
{
    const int damage = player.boss.damageOf(id);
    // The player's own entry comes from the live state; the others are looked up among People.
    if (id == player.id)
        return {player.server, player.name, player.head, damage};
    const ListedPlayer other = People::listed(id);
    return {other.server, other.name, other.head, damage};
}

// How it stands, as the game keeps it.
BossState describe(const Player& player)
{
    constexpr size_t RANKS = 10;
    const WorldBoss& boss = player.boss;
    BossState state;
    state.phase = BossState::Phase(boss.phase());
    state.isAuto = boss.isAuto;
    state.startsAt = boss.startsAt();
    state.readyAt = boss.readyAt;
    state.endsAt = boss.endsAt;
    state.hp = boss.hp();
    state.fullHp = boss.fullHp();
    state.ownDamage = boss.damageOf(player.id);
    // Claims are kept counted from 1 but told counted from 0: threshold 1 goes out as 0.
    for (const int threshold : boss.claimed)
        state.claimed.insert(threshold - 1);
    const std::vector<uint64_t> ranking = boss.ranking();
    for (const uint64_t id : ranking)
        if (state.ranking.size() < RANKS)
            state.ranking.push_back(fighter(player, id));
    // The ranking must hold at least one fighter here, as its first is taken without asking.
    state.best = fighter(player, ranking.front());
    if (boss.killer != 0)
        state.killer = fighter(player, boss.killer);
    return state;
}

Package tellBoss(Player& player, Package&)
{
    player.boss.goOn(player.id, player.power);
    const WorldBoss& boss = player.boss;
    // Between two fights the id told is that of the boss to come, not of the last one.
    return worldBoss(boss.phase() == WorldBoss::WAITING ? boss.next() : boss.id, describe(player));
}

Package refreshBoss(Player& player, Package&)
{
    WorldBoss& boss = player.boss;
    boss.goOn(player.id, player.power);
    if (boss.phase() == WorldBoss::FIGHTING)
        boss.strikeByOthers();
    return worldBossRefresh(describe(player));
}

Package switchAuto(Player& player, Package&)
{
    check(player.vip >= Samples::table("SystemData")["worldboss_VIP"].asInt(), "sjboss15");
    WorldBoss& boss = player.boss;
    boss.isAuto = !boss.isAuto;
    // A time that has passed is raised to now, one still ahead is kept, so switching doesn't
    // shorten a wait.
    boss.readyAt = std::max(boss.readyAt, uint64_t(Clock::now()));
    boss.goOn(player.id, player.power);
    return worldBossAuto(boss.readyAt);
}

Package claimForDamage(Player& player, Package& request)
{
    const int threshold = request.getInt();
    WorldBoss& boss = player.boss;
    const Value& row = Samples::row("Worldboss", boss.id);
    const ValueVector thresholds = row["num"].asVector();
    // The range has to be checked before the next line uses the threshold as an index counted from
    // 1.
    check(boss.phase() == WorldBoss::ENDED && threshold >= 1 && threshold <= thresholds.size());
    // The insertion fails for a threshold claimed before. It stands last, so too little damage
    // leaves the claims as they were.
    check(boss.damageOf(player.id) >= thresholds[threshold - 1].asInt() && boss.claimed.insert(threshold).second);
    const Rewards rewards = rewardsOf(row["boss_rewards"][threshold - 1]);
    player.give(rewards);
    return worldBossReward(rewards);
}

// --- Pet park

Package tellPark(Player& player, Package&)
{
    player.today.park.isSeen = true;
    return parkTargets(player.today.park.visits, Park::targets());
}

// --- Endless battle

std::vector<PointGood> describe(const std::vector<int>& goods, std::map<int, int>& bought, int secondsLeft = 0)
{
    std::vector<PointGood> list;
    // Looking up a good that hasn't been bought adds it with 0, which is why the map can't be
    // const.
    for (const int id : goods)
        list.push_back({id, bought[id], secondsLeft});
    return list;
}

Package tellEndless(Player& player, Package&)
{
    Endless& endless = player.endless;
    return endlessState(endless.cleared,
                        describe(Endless::goodsOfToday(), player.today.endless.bought, secondsLeftToday()),
                        describe(endless.goods(), endless.bought));
}

Package replaceGoods(Player& player, Package&)
{
    constexpr int PRICE = 50;
    // Paid first: a refusal for want of diamonds leaves the turn and the purchases untouched.
    player.pay(MONEY_DIAMOND, PRICE);
    Endless& endless = player.endless;
    ++endless.turn;
    // The counts belong to the goods of the last turn; the new ones start with their full limit.
    endless.bought.clear();
    return endlessReplaced(player.money[MONEY_DIAMOND], describe(endless.goods(), endless.bought));
}

Package buyGood(Player& player, Package& request)
{
    const int id = request.getInt();
    const Value& row = Samples::row("InfiniteBattleShop", id);
    const int amount = amountIn(request, row["limitexchange"].asInt());
    const bool isForToday = std::ranges::count(Endless::goodsOfToday(), id) != 0;
    check(isForToday || std::ranges::count(player.endless.goods(), id) != 0);
    // The two counts live for different times: the one in today goes with the day, the other with
    // the week or when the goods are replaced.
    int& bought = (isForToday ? player.today.endless.bought : player.endless.bought)[id];
    bought += amount;
    check(bought <= row["limitexchange"].asInt());

    Rewards balances;
    for (const Reward& price : rewardsOf(row["cost"]))
    {
        // Prices are for one piece: three pieces at 20 cost 60. Each balance is read after its
        // payment.
        player.pay(price.id, price.count * amount);
        balances.push_back({price.id, player.money[price.id]});
    }
    Reward good = rewardsOf(row["rewords_item"]).front();
    good.count *= amount;
    player.give(good);
    return endlessBought(balances, good);
}
}

const Commands MODE_COMMANDS{
    {WORLD_BOSS_INFO, tellBoss},      {WORLD_BOSS_REFRESH, refreshBoss},
    {SET_AUTO_BATTLE, switchAuto},    {WORLD_BOSS_DAMAGE_REWARD, claimForDamage},
    {PET_PARK_INFO, tellPark},        {INFINITE_INFO, tellEndless},
    {INFINITE_REFRESH, replaceGoods}, {INFINITE_EXCHANGE, buyGood},
};
