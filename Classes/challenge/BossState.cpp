/*
 * Turns the server's replies into the state of the boss. read() and readRefresh() both fill a copy
 * and move it over the old state only when the reply was complete. The phase decides which fields
 * follow, and they must be read in the order of the reply. What a phase does not send keeps its
 * former value.
 */
#include "challenge/BossState.h"

#include "net/JSONTools.h"
#include "player/GameUser.h"
#include "player/Numbers.h"

namespace
{
int64_t readHp(Package& reply)
{
    // Going through uint32_t keeps health above 2147483647 positive: an int of -1294967296 becomes
    // 3000000000.
    return uint32_t(reply.getInt());
}
}

bool BossState::read(Package& reply)
{
    BossState now = *this;
    now.isAuto = reply.getByte() == 1;
    const int id = reply.getInt();
    const int phase = reply.getByte();
    // A number outside the three known phases becomes UNKNOWN, and none of the branches below
    // reads on.
    now.phase = phase >= WAITING && phase <= ENDED ? Phase(phase) : UNKNOWN;
    if (phase == WAITING)
    {
        now.startsAt = reply.getLong();
        now.readHeroes(reply);
    }
    else if (phase == FIGHTING)
        now.readFight(reply);
    else if (phase == ENDED)
    {
        now.ownDamage = reply.getInt();
        now.claimed.clear();
        // The server counts rewards from 1, reward() from 0: 1 and 3 are stored as 0 and 2.
        for (const int threshold : reply.getInts())
            now.claimed.insert(threshold - 1);
        now.readHeroes(reply);
    }
    if (!reply.complete())
        return false;
    now.row = JSONTools::getInstance()->readJsonFromFile("Worldboss.json")[IntToStr(id)].asMap();
    *this = std::move(now);
    return true;
}

void BossState::readFight(Package& reply)
{
    readyAt = reply.getLong();
    logLine("当前服务器时间 %lld 下次战斗时间 %lld", (long long)user->getLocalTime(), (long long)readyAt);
    endsAt = reply.getLong();
    ownDamage = reply.getInt();
    fullHp = readHp(reply);
    hp = readHp(reply);
    readRanking(reply);
}

// Of a boss that has fallen there is nothing more to tell.
bool BossState::readRefresh(Package& reply)
{
    BossState now = *this;
    now.hp = readHp(reply);
    // At zero health the damage and the ranking stay as they were last told.
    if (now.hp != 0)
    {
        now.ownDamage = reply.getInt();
        now.readRanking(reply);
    }
    if (!reply.complete())
        return false;
    *this = std::move(now);
    return true;
}

void BossState::readRanking(Package& reply)
{
    // The copy still holds the former ranking, to which the new entries would be added.
    ranking.clear();
    reply.getList([&] {
        BossFighter& fighter = ranking.emplace_back();
        fighter.server = reply.getInt();
        fighter.name = reply.getUTF8();
        reply.getInt(); // of no use here
        fighter.damage = reply.getInt();
    });
}

// Who is not named stays as known.
void BossState::readHeroes(Package& reply)
{
    enum
    {
        BEST = 1,
        KILLER = 2
    };
    reply.getList([&] {
        const int kind = reply.getByte();
        const int server = reply.getInt();
        if (kind != BEST && kind != KILLER)
            return;
        BossFighter hero{.server = server, .name = reply.getUTF8()};
        hero.head = reply.getInt();
        hero.damage = reply.getInt();
        (kind == BEST ? best : killer) = std::move(hero);
    });
}

int BossState::percentLeft() const
{
    return int(percentOf(hp, fullHp));
}

ClaimState BossState::reward(int place) const
{
    // Asked first, since the damage still suffices after a reward was claimed. Damage equal to the
    // threshold is enough.
    if (claimed.contains(place))
        return ClaimState::CLAIMED;
    return ownDamage >= row["num"][place].asInt() ? ClaimState::CLAIMABLE : ClaimState::IN_PROGRESS;
}
