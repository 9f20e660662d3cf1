/*
 * Turns the server's answers to finished battles into changes of the player's record and into
 * resultInfo for the result screen. Each function that reads a reply takes the fields in the order
 * they were sent and stops before changing anything if the reply isn't complete. Differences to
 * the old values come next, then the new values are stored and the rewards given. That order
 * matters, since the old gold, rank or points are lost once overwritten.
 */
#include "battle/BattleReplies.h"

#include "battle/BattleGuide.h"
#include "battle/BattleScene.h"
#include "battle/ResultPanels.h"
#include "guide/Tutorial.h"
#include "items/Rewards.h"
#include "player/Amounts.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "player/PetRecord.h"
#include "player/Progress.h"

#include <algorithm>

namespace
{
// Of numbers from a reply, which may be anything.
int difference(int more, int less)
{
    // Subtracts as double, because 2000000000 - (-2000000000) would overflow an int; Value then
    // makes an int of it.
    return Value(double(more) - less).asInt();
}

int amountOf(const ValueVector& rewards, int id)
{
    // Stays 0 when the id isn't among the rewards.
    int amount = 0;
    for (const auto& [reward, count] : amountsIn(rewards))
        if (reward == id)
            amount = count;
    return amount;
}

// The log tells the kinds apart by numbers of their own.
void logRewards(const char* kind, const ValueVector& rewards)
{
    for (const auto& [id, count] : amountsIn(rewards))
        logLine("%s战斗结算 物品id %d 物品数量 %d", kind, id, count);
}

// Everything but what a kind of battle says beside its rewards.
void receiveRewards(BattleScene& battle, const char* kind, const ValueVector& rewards)
{
    logRewards(kind, rewards);
    giveRewards(rewards);
    battle.updataUserInfo();
}

struct PetGain
{
    std::string id;
    int level, exp;
};

void teach(BattleScene& battle, const PetGain& gain)
{
    // Has to look before changePet() stores the new level, or no rise would be found. The pet's id
    // itself is the key, set only for pets that gained a level.
    if (user->getUserPetsMap()[gain.id]["petLv"].asInt() < gain.level)
        battle.resultInfo[gain.id] = true;
    user->changePet(gain.id, [&](ValueMap& pet) {
        pet["petLv"] = gain.level;
        pet["petExp"] = gain.exp;
    });
}

// The level's record, as the campaign's map shows it.
void noteVictory(BattleScene& battle)
{
    const std::string& id = battle.order.levelId;
    int stars = 0;
    // Each star is a yes or no, and true adds 1: yes, no, yes makes 2.
    for (const Value& star : battle.resultInfo["battleResultStar"].asVector())
        stars += star.asBool();

    // A copy, so nothing is kept until setUserLevelMap() at the end.
    ValueMap levels = user->getUserLevelMap();
    if (levels[id].isNone())
    {
        levels[id] = ValueMap{{"levelID", id}, {"levelStar", stars}, {"levelReset", 0}, {"levelBattleCount", 1}};
        // goOnWithGuide() relies on this mark, so it must run after this function.
        battle.resultInfo["battleResultFirst"] = true;
    }
    else
    {
        // A worse result doesn't take stars away: 2 now and 3 before stays 3.
        levels[id]["levelStar"] = std::max(stars, levels[id]["levelStar"].asInt());
        levels[id]["levelBattleCount"] = levels[id]["levelBattleCount"].asInt() + 1;
    }
    user->setUserLevelMap(levels);
}

// Who plays a level again, for its stars, may be much further.
void goOnWithGuide(const BattleScene& battle)
{
    if (!battle.resultInfo["battleResultFirst"].asBool())
        return;
    const int level = StrToInt(battle.order.levelId);
    // Needs a guide step for this level and a guide that isn't at step 0; otherwise nothing is
    // saved.
    if (const int step = BattleGuide::stepAfterLevel(level); step != 0 && tutorial->currentStepID() != 0)
    {
        message->sendSaveTutorial(step);
        if (!tutorial->isActive()) // it has waited elsewhere
            tutorial->loadData(step);
    }
    // Called after each first victory, whether or not a step was saved above.
    tutorial->checkTutorialByLevel(level);
}
}

void BattleReplies::campaign(BattleScene& battle, Package& reply)
{
    // The reads follow the order of the reply; moving one would shift the meaning of all that come
    // after it.
    const bool isDoubled = reply.getByte() == 1;
    const int gold = reply.getInt();
    const Progress progress = readProgress(reply);
    const int expWon = reply.getInt();
    const int petExpWon = reply.getInt();
    const ValueVector rewards = readRewards(reply);
    std::vector<PetGain> pets;
    // Braces evaluate their entries from left to right, so id, level and experience are read in
    // that order. As arguments in parentheses the order would not be fixed.
    reply.getList([&] { pets.push_back({IntToStr(reply.getInt()), readLevel(reply), reply.getInt()}); });
    if (!reply.complete())
        return;

    logLine("131 战斗结算 等级 %d 经验 %d 获得经验 %d 站前金币 %d 战后金币 %d 体力 %d", progress.level, progress.exp,
            expWon, user->gold, gold, progress.stamina);
    // Added to the map key by key and not assigned as a whole, because noteVictory() still needs
    // the battleResultStar that is already in it.
    ValueMap& result = battle.resultInfo;
    result["battleResultDouble"] = isDoubled;
    // The reply holds the new total, not the gain: 650 after 500 shows 150. So this must come
    // before user->gold is set.
    result["battleResultGold"] = difference(gold, user->gold);
    result["battleResultLv"] = progress.level;
    result["battleResultExp"] = expWon;
    result["battlePetExp"] = petExpWon;
    result["battleResultItem"] = resultItems(rewards);
    user->gold = gold;
    // The result layer reads this when it closes: 0 means that there is no new level to tell.
    result["levelBefore"] = applyProgress(progress);
    for (const PetGain& pet : pets)
        teach(battle, pet);
    noteVictory(battle);
    receiveRewards(battle, "131 ", rewards);
    goOnWithGuide(battle);
}

void BattleReplies::arena(BattleScene& battle, Package& reply)
{
    const int rank = reply.getInt();
    const ValueVector rewards = readRewards(reply);
    if (!reply.complete())
        return;
    // A smaller rank is better, so old minus new counts the places won: from 120 to 95 gives 25.
    battle.resultInfo = {{"battleResultRank", difference(user->arenaRank, rank)},
                         {"battleResultGold", amountOf(rewards, MONEY_GOLD)},
                         {"battleResultDiamond", amountOf(rewards, MONEY_DIAMOND)},
                         {"battleResultJJCBi", amountOf(rewards, MONEY_ARENA)},
                         {"battleResultItem", resultItems(rewards, {MONEY_GOLD, MONEY_DIAMOND, MONEY_ARENA})}};
    user->arenaRank = rank;
    receiveRewards(battle, "242 ", rewards);
}

void BattleReplies::challenge(BattleScene& battle, Package& reply)
{
    const ValueVector rewards = readRewards(reply);
    if (!reply.complete())
        return;
    logLine("201 itemNum %d", rewards.size() / 2);
    const int damage = battle.damageTotal;
    const float life = battle.order.subject["battle_life"].asFloat();
    battle.resultInfo = {
        {"battleResultGold", amountOf(rewards, MONEY_GOLD)},
        {"battleResultItem", resultItems(rewards, {MONEY_GOLD})},
        {"battleResultHurt", damage},
        {"battleResultHurtPre", damage < int(life) ? formatText("%.2f%%", float(damage) * 100 / life) : "100%"}};
    receiveRewards(battle, "201 ", rewards);
}

// What it tells was known before it was asked.
void BattleReplies::trial(BattleScene&, Package&) {}

void BattleReplies::park(BattleScene& battle, Package& reply)
{
    const ValueVector rewards = readRewards(reply);
    if (!reply.complete())
        return;
    logLine("603 itemNum %d", rewards.size() / 2);
    const ValueMap& target = battle.order.subject;
    // Asked before the rewards are given, as they could change which pets the player owns.
    if (!user->isUserHasPet(target["id"].asString())) // then the visit took a ticket
        user->addItemToBag(user->getBaseSystemMap()["vestari_park_itemID"].asInt(), -1);
    battle.resultInfo = {{"battleResultRaidID", target["id"]},
                         {"battleResultPerfect", battle.roundNumber <= target["perfect_victor"].asInt()},
                         {"battleResultItem", resultItems(rewards)}};
    receiveRewards(battle, "603 ", rewards);
}

void BattleReplies::boss(BattleScene& battle, Package& reply)
{
    const bool isKilled = reply.getByte() == 1;
    const ValueVector rewards = readRewards(reply);
    if (!reply.complete())
        return;
    battle.resultInfo = {{"battleResultKill", isKilled},
                         {"battleResultHurt", battle.damageTotal},
                         {"battleResultItem", resultItems(rewards)}};
    logLine("战斗结算 itemNum %d", rewards.size() / 2);
    logRewards("", rewards);
    // Does the steps of receiveRewards() one by one, because that gives the rewards without
    // Packs::KEPT.
    giveRewards(rewards, Packs::KEPT);
    battle.updataUserInfo();
}

void BattleReplies::rival(BattleScene& battle, Package& reply)
{
    const bool isWon = reply.getByte() == 1;
    if (!reply.complete())
        return;
    battle.resultInfo = {{"battleResultRival", isWon}};
}

void BattleReplies::endless(BattleScene& battle, Package& reply)
{
    const int points = reply.getInt();
    const ValueVector rewards = readRewards(reply);
    if (!reply.complete())
        return;
    // The points are a new total as well: 1200 after 1000 shows 200, so the old value is read
    // before it is replaced.
    battle.resultInfo = {{"battleResultInfiniteScore", difference(points, user->battlePoint)},
                         {"battleResultItem", resultItems(rewards)}};
    user->battlePoint = points;
    receiveRewards(battle, "", rewards);
}

void BattleReplies::league(BattleScene& battle, Package& reply)
{
    const int score = reply.getInt();
    if (!reply.complete())
        return;
    // Passed on as it came, not as a difference to an earlier score.
    battle.resultInfo = {{"battleResultLeagueScore", score}};
}
