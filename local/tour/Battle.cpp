/*
 * Sends the player into battles without the screens that usually lead there. A Door serves as the
 * scene, asks the server for a battle of its type and replaces itself with that battle once the
 * reply has brought a token; start() then hands the battle over. One battle follows the tutorial,
 * one is played by touches on the board, and one of each type runs on auto. The waits between
 * pictures follow the battle's animations.
 */
#include "battle/BattleMenu.h"
#include "battle/BattleScene.h"
#include "battle/BattleToken.h"
#include "battle/ComboSkillLayer.h"
#include "guide/BlockLayer.h"
#include "guide/Tutorial.h"
#include "local/tour/Routes.h"
#include "local/tour/SampleBattles.h"
#include "local/tour/Visitor.h"
#include "player/Formation.h"

namespace
{
constexpr Vec2 SOMEWHERE{500, 300};

// Asks the server for a battle and enters it.
class Door : public HttpDelegate
{
public:
    static Door* create(BattleType type) { return make<Door>(type); }
    explicit Door(BattleType type) : type(type) {}

    // Sends the request that fits the type. The battle is entered only later, when the reply
    // reaches answered().
    void knock()
    {
        ask([this] {
            switch (type)
            {
            case BATTLE_CAMPAIGN:
                return message->sendBattleReady(StrToInt(SampleBattles::LEVEL));
            case BATTLE_ARENA:
                return message->sendPvpBattle(SampleBattles::ARENA_RANK);
            case BATTLE_CHALLENGE:
                return message->sendChallengeBattle();
            case BATTLE_TRIAL:
                return message->sendTrialToBattle(SampleBattles::ROBOT);
            case BATTLE_PARK:
                return message->sendPetParkBattle();
            case BATTLE_WORLD_BOSS:
                return message->sendToWorldBossBattle();
            case BATTLE_RIVAL:
                return message->sendRivalBattle(1);
            case BATTLE_GUILD_RAID:
                return message->sendGHRaidBattle(1);
            case BATTLE_ENDLESS:
                return message->sendInfiniteBattle();
            case BATTLE_LEAGUE:
                return message->sendLeagueBattle();
            }
        });
    }

private:
    void answered(Package& reply) override
    {
        // The reply is read in order, so what stands before the token must be taken off first: a
        // byte and a number for the endless battle, one number for rivals and guild raids.
        if (type == BATTLE_ENDLESS)
            reply.getByte();
        if (type == BATTLE_ENDLESS || type == BATTLE_RIVAL || type == BATTLE_GUILD_RAID)
            reply.getInt(); // money, or the boss's HP
        // Without a token the door stays, and start() waits for a loading bar that doesn't come.
        if (takeBattleToken(reply))
            Director::replaceScene(SampleBattles::create(type));
    }

    BattleType type;
};

BattleScene* start(BattleType type)
{
    Door* door = Door::create(type);
    Director::replaceScene(Scene::create(door));
    wait(0.1f);
    door->knock();
    see("loadingbar2.png");
    // Asked for last, because answered() creates the battle while see() waits.
    return BattleScene::getInstance();
}

// --- By hand

bool nobodyTalks()
{
    return !BattleScene::getInstance()->child(BlockLayer::TAG);
}

// A touch anywhere brings the next line.
void listen(bool (*isOver)() = nobodyTalks)
{
    // The speaker must be seen first, for before the talk begins nobodyTalks() is true as well.
    see("阿岩");
    shoot("talk");
    // The condition touches the screen each time it is tried, so it moves the talk on and doesn't
    // just wait.
    waitUntil([isOver] {
        Director::touchDown(SOMEWHERE);
        Director::touchUp(SOMEWHERE);
        return isOver();
    });
}

// The finger goes over the longest run of equal tiles.
void fireChain(const BattleScene* battle)
{
    // With tiles 2 2 5 5 5 1, first becomes 2 and length 3, so the finger goes down on slot 2 and
    // moves over 3 and 4. Of runs equally long the first wins.
    const std::vector<int>& tiles = battle->petRow.tiles();
    int first = 0, length = 0;
    for (int i = 0, end; i < int(tiles.size()); i = end)
    {
        for (end = i + 1; end < int(tiles.size()) && tiles[end] == tiles[i];)
            ++end;
        if (end - i > length)
            first = i, length = end - i;
    }
    const ComboSkillLayer* board = battle->board();
    Director::touchDown(board->slot(first));
    for (int i = first + 1; i < first + length; ++i)
        Director::touchMove(board->slot(i));
    wait(0.2f);
    snap("chain");
    letGo();
}

void playLevel()
{
    BattleScene* battle = start(BATTLE_CAMPAIGN);
    snap("loading");
    listen();
    // The talk being over isn't enough: the board must also take touches before fireChain() can
    // work.
    waitUntil([&] { return battle->board()->isEnableCtrl(); });
    battle->orderSkills();
    wait(1);
    snap("turn");
    fireChain(battle);
    wait(1.4f);
    snap("combo");
    wait(1.3f);
    snap("combo strikes");
    waitUntil([&] { return battle->child(BattleScene::FLASH)->visible(); });
    wait(0.7f);
    snap("skill");
    wait(1.4f);
    snap("skill strikes");

    battle->setAuto();
    waitUntil([&] { return battle->waveIndex == 2; });
    wait(1);
    snap("second wave");
    listen();
    waitUntil([&] { return battle->outcome != Battle::OPEN; });
    listen();
    wait(3);
    snap("victory");
}

// --- As a new player is taught to

void takeLesson()
{
    constexpr int FIRST_STEP = 1002031, TAP_A_TILE = 1002042;
    tutorial->loadData(FIRST_STEP);
    start(BATTLE_CAMPAIGN);
    // Ends at a step of the tutorial instead of at silence. As isOver is a plain function pointer,
    // the lambda can't capture anything.
    listen([] { return tutorial->currentStepID() == TAP_A_TILE; });
    wait(1);
    snap("lesson");
    // Else the lesson would go on into the battle of playLevel().
    tutorial->stop();
}

// --- On auto

constexpr const char* NAMES[] = {"",     "campaign", "arena",      "challenge", "tower", "park",
                                 "boss", "rivals",   "guild raid", "endless",   "league"};

void watch(BattleType type)
{
    BattleScene* battle = start(type);
    if (type == BATTLE_WORLD_BOSS)
    {
        see("xian_1.png");
        wait(1.2f);
        snap("warning");
    }
    waitUntil([&] { return battle->battleStage != Battle::NOT_STARTED; });
    if (!battle->isAuto)
        battle->setAuto();
    wait(7);
    // NAMES is indexed by the type, so its entries must keep the order of BattleType.
    snap(NAMES[type]);
    battle->skipRest();
    see("确定");
    wait(2);
    shoot(formatText("%s, result", NAMES[type]));
    tap("确定");
    wait(1);
}
}

void Routes::battle()
{
    joinGuild(); // for its raid
    user->arenaRank = 2400;
    // The tower and the park have teams of their own, and a Door passes by the screens where a
    // player would set them.
    for (const char* formation : {Formation::TOWER, Formation::PARK})
        user->setUserEmbattleMapByKey(formation, user->getUserEmbattleMapByKey(Formation::MAIN));
    for (const auto& [petId, pet] : user->getUserPetsMap())
        user->setTrialPetHp(petId, 1);
    takeLesson();
    playLevel();
    for (int type = BATTLE_CAMPAIGN; type <= BATTLE_LEAGUE; ++type)
        watch(BattleType(type));
}
