#include "challenge/WorldBossLayer.h"

#include "battle/BattleScene.h"
#include "battle/BattleToken.h"
#include "challenge/BossViews.h"
#include "challenge/WorldBossRewardLayer.h"
#include "net/HttpConn.h"
#include "net/JSONTools.h"
#include "player/GameUser.h"
#include "ui/CountDown.h"
#include "ui/Effects.h"
#include "ui/RulesDialog.h"
#include "ui/ScreenFrame.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
enum Tag
{
    AUTO = 1,
    REWARDS = 2,
    RULES = 3,
    FIGHT = 4,
    FIGURE = 5,
    PROGRESS = 6,
    WAY_TO_FIGHT = 7
};
constexpr int REFRESH = 5; // ticks

constexpr Vec2 UNDER_FIGURE{BossViews::FIGURE_X, 90}; // from the middle of the screen's lower edge
constexpr Rect WAITING_STRIP{0, 25, 390, 25};
constexpr float FIGHT_X = -200; // from the right edge
constexpr float FIGHT_Y = 90, AUTO_Y = 34;
constexpr Size FIGHT_STRIP{260, 30};
constexpr float GAP = 10; // between the switch and the time

constexpr Rect STRIP_MIDDLE{20, 20, 8, 8};
const TextStyle START{.size = 18, .color = {99, 221, 255}};

void showRules(BaseLayer* screen)
{
    std::vector<std::string> lines;
    for (const char* key : {"sjboss16", "sjboss17", "sjboss18", "sjboss19", "sjboss20"})
        lines.push_back(lang(key));
    screen->openPopup(RulesDialog::createSmall(lines, {520, 340}));
}
}

bool WorldBossLayer::init()
{
    setTag(TAG);
    addScreenFrame(this, {.title = "ui_biaotizi_sjiesl.png", .ground = "ui_shoul_daud.png"});
    takeTouches({});
    content = add(Node::create());
    every(1, "tick", [this](float) { tick(); });
    askState();
    return true;
}

// --- By the clock

void WorldBossLayer::tick()
{
    if (asksState)
        return;
    const uint64_t now = user->getLocalTime();
    const bool isFight = boss.phase == BossState::FIGHTING;
    const bool isOver = isFight ? now > boss.endsAt : boss.phase == BossState::WAITING && now > boss.startsAt;
    if (isOver && pause-- <= 0)
        askState();
    else if (isFight && !isOver && ++ticks >= REFRESH)
        refresh();
}

void WorldBossLayer::askState()
{
    asksState = true;
    ask([] { message->sendWorldBossInfo(); });
}

// In passing: the player goes on meanwhile.
void WorldBossLayer::refresh()
{
    ticks = 0;
    HttpConn::setAnlysisClass(this);
    message->sendWorldBossFlush();
}

// --- What the player does

void WorldBossLayer::switchAuto()
{
    if (user->vipLevel < user->getBaseSystemMap()["worldboss_VIP"].asInt())
        return showTips(lang("sjboss15"));
    ask([] { message->sendSetAutoBattle(); });
}

void WorldBossLayer::enterBattle()
{
    if (user->getLocalTime() <= boss.readyAt)
        return showTips(lang("sjboss13"));
    ticks = 0;
    ask([] { message->sendToWorldBossBattle(); });
}

void WorldBossLayer::startBattle(Package& reply) const
{
    if (!takeBattleToken(reply))
        return;
    const ValueMap battles = JSONTools::getInstance()->readJsonFromFile("ResourcesBattle.json");
    const std::string battle = boss.row["battleID"].asString();
    Director::replaceScene(BattleScene::createSceneWithWorldBoss(battles[battle].asMap(), boss.hp, boss.fullHp));
}

// --- What there is to see

void WorldBossLayer::show()
{
    content->removeChildren();
    if (boss.phase == BossState::UNKNOWN)
        return;
    content->add(BossViews::createFigure(boss), {.tag = FIGURE});
    if (boss.phase == BossState::WAITING)
        showWaiting();
    else if (boss.phase == BossState::FIGHTING)
        showFighting();
    else
        showEnded();
}

void WorldBossLayer::showWaiting()
{
    const float middle = width() / 2;
    content->add(BossViews::createHeroes(boss));
    addSwitch(Vec2{middle, 0} + UNDER_FIGURE, CENTER);
    Node* strip = content->add(NineSlice::create("ui_neirongdikuang.png", WAITING_STRIP.size(), STRIP_MIDDLE),
                               {.at = Vec2{middle, 0} + WAITING_STRIP.origin(), .anchor = BOTTOM_LEFT});
    const auto wording = [](int seconds) { return lang("sjboss5") + user->getCountDownDayToHMSStr(seconds); };
    strip->add(CountDown::create(boss.startsAt, {.text = START, .wording = wording}), {.at = strip->size().center()});
    content->add(
        createTextButton("guize", SMALL_ORANGE_BUTTON, button(this, [this] { showRules(this); })),
        {.at = strip->position() + Vec2{strip->width(), strip->height() / 2}, .anchor = MIDDLE_LEFT, .tag = RULES});
}

void WorldBossLayer::showFighting()
{
    content->add(NineSlice::create("ui_neirongdikuang.png", FIGHT_STRIP, STRIP_MIDDLE),
                 {.at = {width() + FIGHT_X, AUTO_Y - 2}});
    showProgress();
    showWayToFight();
}

void WorldBossLayer::showProgress()
{
    content->remove(PROGRESS);
    Node* progress = content->add(Node::create(), {.tag = PROGRESS});
    progress->add(BossViews::createRanking(boss));
    progress->add(BossViews::createBox(boss));
}

// Either the player fights or the server does so for them.
void WorldBossLayer::showWayToFight()
{
    content->remove(WAY_TO_FIGHT);
    const float x = width() + FIGHT_X;
    Node* way = content->add(Node::create(), {.tag = WAY_TO_FIGHT});
    addSwitch({x, AUTO_Y}, MIDDLE_RIGHT);
    if (boss.isAuto)
    {
        way->add(playForever("zidongzhandou_", 0.05f), {.at = {x, FIGHT_Y}});
        return;
    }
    Node* picture = Sprite::create("ui_shoul_daann.png");
    picture->add(Sprite::create("ui_annzi_jinruzhandou.png"), {.at = picture->size().center()});
    way->add(MenuItem::create(picture, button(this, &WorldBossLayer::enterBattle)), {.at = {x, FIGHT_Y}, .tag = FIGHT});
    if (secondsUntil(boss.readyAt) == 0)
        return;
    const auto wording = [](int seconds) { return lang("sjboss10") + formatText("%ds", seconds); };
    way->add(CountDown::create(boss.readyAt, {.wording = wording}, {this, &WorldBossLayer::showWayToFight}),
             {.at = {x + GAP, AUTO_Y}, .anchor = MIDDLE_LEFT});
}

void WorldBossLayer::addSwitch(Vec2 at, Vec2 anchor)
{
    content->remove(AUTO);
    content->add(MenuItem::create(BossViews::createSwitch(boss.isAuto), button(this, &WorldBossLayer::switchAuto)),
                 {.at = at, .anchor = anchor, .tag = AUTO});
}

void WorldBossLayer::showEnded()
{
    content->add(BossViews::createHeroes(boss));
    const auto open = [this] { openPopup(WorldBossRewardLayer::create(boss)); };
    content->add(createTextButton("sjboss6", BLUE_BUTTON, button(this, open)),
                 {.at = Vec2{width() / 2, 0} + UNDER_FIGURE, .tag = REWARDS});
}

// --- What the server answers

void WorldBossLayer::requestFinished(Package* reply, std::string errorKey)
{
    if (reply->command == WORLD_BOSS_INFO)
    {
        asksState = false;
        pause = errorKey.empty() ? 0 : REFRESH;
    }
    HttpDelegate::requestFinished(reply, errorKey);
}

void WorldBossLayer::answered(Package& reply)
{
    if (reply.command == WORLD_BOSS_REFRESH)
        refreshed(reply);
    else if (reply.command == SET_AUTO_BATTLE)
        switched(reply);
    else if (reply.command == TO_WORLD_BOSS_BATTLE)
        startBattle(reply);
    else if (boss.read(reply))
        show();
}

void WorldBossLayer::requestFailed(HttpOrder command)
{
    if (command == WORLD_BOSS_INFO)
    {
        asksState = false;
        pause = REFRESH;
    }
    HttpDelegate::requestFailed(command);
}

// An answer that comes late belongs to a fight that the screen shows no more.
void WorldBossLayer::refreshed(Package& reply)
{
    if (boss.phase != BossState::FIGHTING || asksState)
        return;
    const int64_t before = boss.hp;
    if (!boss.readRefresh(reply))
        return;
    showProgress();
    if (boss.hp == 0)
        askState();
    else if (boss.hp < before)
        BossViews::showHit(content->child(FIGURE), before - boss.hp);
}

void WorldBossLayer::switched(Package& reply)
{
    const uint64_t readyAt = reply.getLong();
    if (!reply.complete())
        return;
    boss.readyAt = readyAt;
    boss.isAuto = !boss.isAuto;
    if (boss.phase != BossState::UNKNOWN && boss.phase != BossState::ENDED)
        show();
}
