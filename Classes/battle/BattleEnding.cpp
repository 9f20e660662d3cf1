/*
 * Brings a finished battle to its result screen and then back to a place in the game, driven by a
 * table with a row for each battle type. endBattle sends the result through the row, or opens the
 * screen directly for a defeat that the server needn't hear of. When the reply comes, answered
 * lets the row read it into resultInfo, which may already hold stars from the sending, and opens
 * the screen with it. A refused or failed request leads back to the hub or the guild raid instead,
 * after the guide has been told to repeat its level.
 */
#include "battle/BattleEnding.h"

#include "battle/BattleGuide.h"
#include "battle/BattleReplies.h"
#include "battle/BattleResultLayer.h"
#include "battle/BattleScene.h"
#include "city/MainCity.h"
#include "player/Formation.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Screens.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr float TIP_TIME = 1.5f; // before a refused result leads back

int number(const BattleScene& battle, const char* key)
{
    return battle.order.subject[key].asInt();
}

// --- What goes to the server

// A star for the victory, one for few losses and one for none.
void sendLevel(BattleScene& battle, bool)
{
    const int condition = user->getBaseLevelMap()[battle.order.levelId]["star_condition2"].asInt();
    ValueVector stars{true};
    // Condition 1 allows one loss and condition 2 allows three. With condition 2 and two losses
    // the list is true, true, false, so two stars are sent. Any other condition leaves out this
    // star, and two are the most.
    if (condition == 1 || condition == 2)
        stars.push_back(battle.petLossCount < 2 * condition);
    stars.push_back(battle.petLossCount == 0);
    battle.resultInfo["battleResultStar"] = stars;
    battle.resultInfo["battleResultStarCondition"] = condition;
    message->sendBattleFinish(StrToInt(battle.order.levelId), int(std::ranges::count(stars, Value(true))));
}

// The outcome is ignored here and in the other senders whose row says never, as they are reached
// by victories alone.
void sendArena(BattleScene& battle, bool)
{
    message->sendPvpBattleResult(battle.order.number);
}

void sendChallenge(BattleScene& battle, bool isWon)
{
    message->sendChallengeLevelResult(battle.damageTotal, number(battle, "challengeId"), isWon);
}

// Who still stands recovers a little, and keeps the rest of the damage for the next floor.
void keepTowerHp(const BattleScene& battle)
{
    const float recovered = user->getBaseSystemMap()["daoguan_treatment"].asFloat();
    for (const FighterData& pet : battle.data().pets)
    {
        // A pet that is dead or has no fighter is stored with 0 and recovers nothing.
        const Fighter* fighter = battle.getPetByIndex(pet.position);
        user->setTrialPetHp(pet.id, fighter && !fighter->isDead() ? fighter->hpShare() + recovered : 0);
    }
}

void sendTrial(BattleScene& battle, bool isWon)
{
    // Has to come before the report below, which reads the stored health back.
    keepTowerHp(battle);
    user->setTrialElement(battle.petRow.size());
    // Up to one loss gives 3 stars, two or three losses give 2, more give 1, and a defeat gives 0.
    // Two losses at a ratio of 2 are sent as 2 * 2 = 4.
    const int stars = isWon ? 1 + (battle.petLossCount <= 1) + (battle.petLossCount <= 3) : 0;
    const int ratio = user->getBaseSystemMap()["trial_get_stars"][number(battle, "trialLevelDiff")].asInt();
    ValueMap hp;
    // Pets without a place in the tower formation are left out. Health is kept as a share and sent
    // in percent: 0.35 goes out as 35.
    for (const auto& [petId, position] : user->getUserEmbattleMapByKey(Formation::TOWER))
        if (position.asInt() > 0)
            hp[petId] = user->getTrialPetHp(petId) * 100;
    if (isWon)
        battle.resultInfo = {{"battleResultStar", stars}, {"battleResultStarRatio", ratio}};
    message->sendTrialResult(stars * ratio, battle.petRow.size(), hp.size(), hp);
}

void sendPark(BattleScene& battle, bool)
{
    message->sendPetParkResult(number(battle, "id"));
}

void sendWorldBoss(BattleScene& battle, bool)
{
    // Victories and defeats both come here, and the damage is all that is reported.
    message->sendWorldBossResult(battle.damageTotal);
}

void sendRival(BattleScene& battle, bool)
{
    message->sendRivalResult(battle.order.number, battle.order.place);
}

void sendGuildRaid(BattleScene& battle, bool)
{
    message->sendGHRaidBattleResult(number(battle, "raidID"), battle.damageTotal);
}

void sendEndless(BattleScene&, bool)
{
    message->sendInfiniteBattleResult();
}

void sendLeague(BattleScene& battle, bool)
{
    message->sendLeagueBattleResult(battle.order.subject["playerID"].asString());
}

// --- Which defeats it hears of

bool never(const BattleScene&)
{
    return false;
}

bool always(const BattleScene&)
{
    return true;
}

bool ifRewarded(const BattleScene& battle)
{
    return number(battle, "reward_condition") == 1;
}

// A defeat in the tower is reported, but not a battle that the player has left.
bool unlessLeft(const BattleScene& battle)
{
    return battle.outcome != Battle::LEFT;
}

using enum ChallengeButton::Tag;
using Result = BattleResultLayer;
// The type is the index, so the rows must stay in the order of BattleType. The first row has no
// functions, so endBattle must not meet that type. The guild raid names no way back because
// sceneAfter handles it before looking here.
const BattleEnding ENDINGS[BATTLE_TYPES] = {
    {},
    {BATTLE_FINISH, sendLevel, never, BattleReplies::campaign, Result::createResult, HubButton::CAMPAIGN},
    {PVP_BATTLE_RESULT, sendArena, never, BattleReplies::arena, Result::createResultForPvp, ARENA},
    {CHALLENGE_LEVEL_RESULT, sendChallenge, ifRewarded, BattleReplies::challenge, Result::createResultForChallenge,
     ACTIVITIES},
    {TRIAL_RESULT, sendTrial, unlessLeft, BattleReplies::trial, Result::createResultForTrial, TRIAL_TOWER},
    {PET_PARK_RESULT, sendPark, never, BattleReplies::park, Result::createResultForPark, PET_PARK},
    {WORLD_BOSS_RESULT, sendWorldBoss, always, BattleReplies::boss, Result::createResultForWorldBoss, WORLD_BOSS},
    {RIVAL_RESULT, sendRival, never, BattleReplies::rival, Result::createResultForRival, RIVALS},
    {GUILD_RAID_BATTLE_RESULT, sendGuildRaid, always, BattleReplies::boss, Result::createResultForGHRaid},
    {INFINITE_BATTLE_RESULT, sendEndless, never, BattleReplies::endless, Result::createResultForInfinite,
     ENDLESS_BATTLE},
    {LEAGUE_BATTLE_RESULT, sendLeague, never, BattleReplies::league, Result::createResultForLeague, LEAGUE},
};
}

const BattleEnding& BattleEnding::of(BattleType type)
{
    return ENDINGS[type];
}

void endBattle(BattleScene& battle)
{
    const BattleEnding& ending = BattleEnding::of(battle.order.type);
    const bool isWon = battle.outcome == Battle::WON;
    logLine(isWon ? "战斗胜利" : "战斗失败");
    // Without a request there is no reply to wait for, so the screen opens at once with an empty
    // result.
    if (isWon || ending.isDefeatSent(battle))
        battle.ask([&] { ending.send(battle, isWon); });
    else
        battle.openPopup(ending.createResult({}));
}

Scene* sceneAfter(BattleType type)
{
    if (type == BATTLE_GUILD_RAID)
        return Screens::guildRaid();
    // Asked before the table, so that the hub opens without the campaign over it when the guide's
    // next step is there.
    if (type == BATTLE_CAMPAIGN && BattleGuide::leadsToHub())
        return MainCity::createScene();
    return MainCity::createScene(BattleEnding::of(type).wayBack);
}

// --- The server answers

void BattleScene::requestFinished(Package* reply, std::string errorKey)
{
    HttpDelegate::requestFinished(reply, errorKey);
    if (errorKey.empty())
        return;
    BattleGuide::repeatBattle(*this);
    // The key is captured by value because the action runs after this function has returned.
    run({delay(TIP_TIME), call(this, [errorKey] {
             if (errorKey == "xtts235")
                 Director::replaceScene(Screens::guildRaid());
             else if (errorKey == "xtts188" || errorKey == Texts::EVENT_OVER)
                 Director::replaceScene(MainCity::createScene(ChallengeButton::WORLD_BOSS));
             else
                 Director::replaceScene(MainCity::createScene());
         })});
}

void BattleScene::answered(Package& reply)
{
    const BattleEnding& ending = BattleEnding::of(order.type);
    // Replies to other requests of the scene pass through here too and must not open the result.
    if (reply.command != ending.command)
        return;
    ending.receive(*this, reply);
    // Whether the reply was long enough shows only once the row has read its fields, so the check
    // follows the reading.
    if (reply.complete())
        openPopup(ending.createResult(resultInfo));
}

void BattleScene::requestFailed(HttpOrder)
{
    stopLoadingAnim();
    // Unlike a refusal, this changes the scene without a pause, so the guide is set back first.
    BattleGuide::repeatBattle(*this);
    Director::replaceScene(MainCity::createScene());
}
