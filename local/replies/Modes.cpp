/*
 * Builds the replies for the world boss, the pet park and the endless battle from values that are
 * already worked out. The boss reply is the involved one: its phase byte decides which fields
 * follow, and worldBoss leaves the larger parts to putFight and putHeroes. The reader has to make
 * the same choices, as nothing marks a field that was left out.
 */
#include "local/replies/Modes.h"

namespace
{
// --- World boss

void putRanking(Package& reply, const BossState& boss)
{
    putList(reply, boss.ranking, [&](const BossFighter& fighter) {
        reply.putInt(fighter.server);
        reply.putUTF8(fighter.name);
        reply.putInt(fighter.head);
        reply.putInt(fighter.damage);
    });
}

void putFight(Package& reply, const BossState& boss)
{
    reply.putLong(boss.readyAt);
    reply.putLong(boss.endsAt);
    reply.putInt(boss.ownDamage);
    // The casts leave 32 bits, so either value has to stay at or below 4294967295 to arrive whole.
    reply.putInt(uint32_t(boss.fullHp));
    reply.putInt(uint32_t(boss.hp));
    putRanking(reply, boss);
}

void putHeroes(Package& reply, const BossState& boss)
{
    // This count has to match the entries written below. Each has_value() adds 0 or 1, which gives
    // 0, 1 or 2.
    reply.putShort(uint16_t(boss.best.has_value() + boss.killer.has_value()));
    uint8_t kind = 0;
    for (const std::optional<BossFighter>& hero : {boss.best, boss.killer})
    {
        // Counted before the check for an empty hero, so the killer keeps number 2 even without a
        // best fighter: the reply then holds the count 1, the kind 2 and the killer's fields.
        ++kind;
        if (!hero)
            continue;
        reply.putByte(kind);
        reply.putInt(hero->server);
        reply.putUTF8(hero->name);
        reply.putInt(hero->head);
        reply.putInt(hero->damage);
    }
}

// --- Endless battle

void putGoods(Package& reply, const std::vector<PointGood>& goods, bool areLimited)
{
    putList(reply, goods, [&](const PointGood& good) {
        reply.putInt(good.id);
        reply.putInt(good.bought);
        // An entry has three numbers in the limited list and two in the ordinary one. No field
        // tells them apart, so the reader has to go by the reply and the place of the list in it.
        if (areLimited)
            reply.putInt(good.secondsLeft);
    });
}
}

Package worldBoss(int id, const BossState& boss)
{
    Package reply = acceptedReply(WORLD_BOSS_INFO);
    reply.putByte(boss.isAuto);
    reply.putInt(id);
    reply.putByte(boss.phase);
    if (boss.phase == BossState::FIGHTING)
        putFight(reply, boss);
    else if (boss.phase == BossState::WAITING)
        reply.putLong(boss.startsAt);
    else if (boss.phase == BossState::ENDED)
    {
        reply.putInt(boss.ownDamage);
        // Places are kept from 0 and sent from 1: the claimed places 0 and 2 become 1 and 3.
        putList(reply, boss.claimed, [&](int place) { reply.putInt(place + 1); });
    }
    if (boss.phase == BossState::WAITING || boss.phase == BossState::ENDED)
        putHeroes(reply, boss);
    return reply;
}

Package worldBossRefresh(const BossState& boss)
{
    Package reply = acceptedReply(WORLD_BOSS_REFRESH);
    reply.putInt(uint32_t(boss.hp));
    // At 0 the reply ends here, without damage and ranking, so the reader has to stop at that
    // value too.
    if (boss.hp == 0)
        return reply;
    reply.putInt(boss.ownDamage);
    putRanking(reply, boss);
    return reply;
}

Package worldBossAuto(uint64_t readyAt)
{
    Package reply = acceptedReply(SET_AUTO_BATTLE);
    reply.putLong(readyAt);
    return reply;
}

Package worldBossReward(const Rewards& rewards)
{
    return rewardReply(WORLD_BOSS_DAMAGE_REWARD, rewards);
}

Package parkTargets(int visits, const std::vector<int>& pets)
{
    Package reply = acceptedReply(PET_PARK_INFO);
    reply.putInt(visits);
    putInts(reply, pets);
    return reply;
}

Package endlessState(int cleared, const std::vector<PointGood>& limited, const std::vector<PointGood>& ordinary)
{
    Package reply = acceptedReply(INFINITE_INFO);
    reply.putInt(cleared);
    putGoods(reply, limited, true);
    putGoods(reply, ordinary, false);
    return reply;
}

Package endlessReplaced(int diamonds, const std::vector<PointGood>& ordinary)
{
    Package reply = acceptedReply(INFINITE_REFRESH);
    reply.putInt(diamonds);
    putGoods(reply, ordinary, false);
    return reply;
}

Package endlessBought(const Rewards& balances, const Reward& good)
{
    Package reply = acceptedReply(INFINITE_EXCHANGE);
    putList(reply, balances, [&](const Reward& balance) {
        // The id of a balance has to fit in one byte, while the id of the good below takes a whole
        // int.
        reply.putByte(uint8_t(balance.id));
        reply.putInt(balance.count);
    });
    reply.putInt(good.id);
    reply.putInt(good.count);
    return reply;
}
