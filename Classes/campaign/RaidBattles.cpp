// The campaign's battles and sweeps: whether they may begin, and what the server answers.
#include "battle/BattleScene.h"
#include "battle/BattleToken.h"
#include "campaign/BattleQuickly.h"
#include "campaign/ChapterMap.h"
#include "campaign/LevelList.h"
#include "campaign/LevelPanel.h"
#include "campaign/RaidMap.h"
#include "guide/Tutorial.h"
#include "items/DialogBuyRes.h"
#include "items/Payment.h"
#include "items/Rewards.h"
#include "player/Amounts.h"
#include "player/Feature.h"
#include "player/GameUser.h"
#include "player/LevelRecords.h"
#include "player/Numbers.h"
#include "player/Progress.h"
#include "ui/Locks.h"
#include "ui/Texts.h"

namespace
{
constexpr int ALL_STARS = 3; // a sweep takes them
// What one press of the button for several sweeps asks for.
constexpr int ROUNDS = 10, ELITE_ROUNDS = 3;

Value levelRow(int id)
{
    return user->getBaseLevelMap()[IntToStr(id)];
}

void logRewards(const ValueVector& rewards)
{
    for (const auto& [id, count] : amountsIn(rewards))
        logLine("  奖励物品:%i x %i", id, count);
}

void logSweep(const Sweep& sweep)
{
    logLine("正常奖励数量:%i", int(sweep.rounds.size()));
    for (const SweepRound& round : sweep.rounds)
    {
        logLine("  奖励金币:%i", round.gold);
        logLine("  奖励经验:%i", round.exp);
        logRewards(round.items);
    }
    // The extras are a flat list of ids and counts, two values for each item.
    logLine("额外奖励数量:%i", sweep.extras.size() / 2);
    logRewards(sweep.extras);
}

// Adds the battles of a sweep to the player's own record, so that the count is right without
// asking the server for all records again. A count of 2 becomes 5 after three rounds.
void noteBattles(int levelID, int count)
{
    ValueMap levels = user->getUserLevelMap();
    const std::string key = IntToStr(levelID);
    if (!levels.has(key))
        return;
    // Changed in a copy, which takes effect only when it is set below.
    levels[key]["levelBattleCount"] = levels[key]["levelBattleCount"].asInt() + count;
    user->setUserLevelMap(levels);
}
}

// --- Whether it may begin

bool RaidMap::hasBattlesLeft(int levelID)
{
    // Only elite levels have a limit. Where it is reached, the player is offered more battles, so
    // this check does more than answer: call it only when a battle is really wanted.
    if (!isElite(levelID) || battlesLeft(levelID) > 0)
        return true;
    DialogBuyRes::CreateByLevel(this, true, levelID);
    return false;
}

void RaidMap::startBattle(int index)
{
    const Value level = levels->level(index);
    const int id = level["levelID"].asInt();
    // The checks run from left to right and stop at the first that fails, so the offer to buy
    // battles comes only to a player who can pay the stamina.
    if (id == 0 || !canPay(this, {MONEY_STAMINA, level["strength"].asInt()}) || !hasBattlesLeft(id))
        return;
    // The answer is handled with this id, so it is noted before the request goes out.
    askedLevel = id;
    ask([id] { message->sendBattleReady(id); });
}

void RaidMap::sweep(bool several)
{
    // The panel's level is the one that is swept; 0 means that the panel is closed.
    const int id = panel->levelID();
    if (id == 0)
        return;
    // A level without a record has 0 stars and is refused here too.
    if (user->getUserLevelMap()[IntToStr(id)]["levelStar"].asInt() < ALL_STARS)
        return showTips(lang("fbxt033"));
    // Stamina for a single round is enough to ask for several. How many rounds there were is taken
    // from the answer.
    const ValueVector price{MONEY_STAMINA, levelRow(id)["strength"].asInt()}; // of one round
    // The first check that fails ends the chain, so its order decides which hindrance the player
    // hears of.
    const bool mayBegin = several ? hasBattlesLeft(id) && canPay(this, price) && canEnter(this, Feature::SEVERAL_SWEEPS)
                                  : canPay(this, price) && canEnter(this, Feature::SWEEPS) && hasBattlesLeft(id);
    if (!mayBegin)
        return;
    askedLevel = id;
    askedSeveral = several;
    const int rounds = isElite(id) ? ELITE_ROUNDS : ROUNDS;
    ask([=] { message->sendBattleQuickly(id, several ? rounds : 1); });
}

void RaidMap::buyResCallBack(MoneyType type, int)
{
    if (type != DialogBuyRes::BATTLES_RESET)
        return;
    panel->refresh();
    showTips(lang("xtts275"));
}

// --- What the server answers

void RaidMap::answered(Package& reply)
{
    if (reply.command == RAID_REFRESH)
        showRecords(reply);
    else if (reply.command == BATTLE_QUICKLY)
        showSweep(reply);
    else if (reply.command == BATTLE_READY)
        enterBattle(reply);
}

void RaidMap::showRecords(Package& reply)
{
    const ValueMap records = readLevels(reply);
    // Nothing is stored from a reply that was cut short.
    if (!reply.complete())
        return;
    // Stored before anything is shown, since the stars, the chest and the panel are drawn from
    // these records.
    user->setUserLevelMap(records);
    logLevels(records);

    // Only the first answer chooses what to open. Later ones must not move the player away from
    // what is on the screen.
    if (mode != NO_TAG) // the map is in use
        return panel->refresh();
    if (tutorial->step().type == GuideStep::RAID && checkTutorial())
        return; // the guide has opened its own level
    if (firstLevel != 0)
        openPanelWithLevel(firstLevel);
    else if (showMode(firstMode))
        openNextLevel();
    // Still no mode: the map was asked for elite levels and they are locked.
    if (mode == NO_TAG)
        canEnter(this, Feature::ELITE_LEVELS, "xtts104"); // tells why nothing is shown
}

// Reads the whole reply before it changes anything, in the order in which the values were sent: a
// byte, the gold, the progress, the sweep. Each read moves on in the reply, so none may be dropped
// or moved.
void RaidMap::showSweep(Package& reply)
{
    reply.getByte(); // of no use here
    const int gold = reply.getInt();
    const Progress progress = readProgress(reply);
    const Sweep sweep = readSweep(reply);
    if (!reply.complete())
        return;

    for (const SweepRound& round : sweep.rounds)
        giveRewards(round.items, Packs::KEPT);
    giveRewards(sweep.extras, Packs::KEPT);
    user->gold = gold; // a total, as is the progress: both hold what lies among the items
    const int levelBefore = applyProgress(progress);
    logLine("人物级别:%i 经验:%i 金币:%i 体力:%i", user->level, user->exp, user->gold, user->stamina);
    logSweep(sweep);
    // Counts the rounds that really took place, and does so before the panel shows the battles
    // left.
    noteBattles(askedLevel, int(sweep.rounds.size()));

    panel->refresh();
    if (levelBefore != 0)
        world->show(RaidMode(mode)); // more chapters may be open
    updataUserInfo();
    openPopup(BattleQuickly::create(sweep, {askedSeveral, askedLevel, levelBefore}));
}

// The map goes with its scene. After the battle the hub opens it again, where the player has been.
void RaidMap::enterBattle(Package& reply)
{
    if (!takeBattleToken(reply))
        return;
    // Both values outlive the map and must be set before the scene is replaced. openNextLevel()
    // reads them on the way back: an older level is shown again, while after the newest one the
    // search starts afresh, as a victory may have opened the next.
    user->raidLevelID = askedLevel;
    user->raidIsTopLevel = askedLevel == newestLevel();
    logLine("开始战斗:%i 是最高关卡:%s", askedLevel, user->raidIsTopLevel ? "Y" : "N");
    Director::replaceScene(BattleScene::createSceneWithPve(IntToStr(askedLevel)));
}
