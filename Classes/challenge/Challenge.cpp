/*
 * Shows one group of game modes as a row of posters and leads the player into the one that is
 * tapped. A single table, MODES, drives it all: fillList makes a poster for each row of the group,
 * and the poster's tag leads clickButton back to that row. A mode without a question opens at
 * once; for the others an order goes to the server first, and answered finds the row again by the
 * reply's command and opens the screen from the reply.
 */
#include "challenge/Challenge.h"

#include "arena/JJCLayer.h"
#include "arena/LeagueLayer.h"
#include "arena/RivalLayer.h"
#include "challenge/ChallengeLayer.h"
#include "challenge/InfiniteBattleLayer.h"
#include "challenge/PetParkLayer.h"
#include "challenge/TrialLayer.h"
#include "challenge/WorldBossLayer.h"
#include "items/RewardIcons.h"
#include "net/JSONTools.h"
#include "player/Feature.h"
#include "player/GameUser.h"
#include "ui/Effects.h"
#include "ui/Locks.h"
#include "ui/ScreenFrame.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr int BACK = 69;
constexpr int PICTURE = 70; // of a poster, for guided steps

constexpr float LIST_HEIGHT = 530;
constexpr float BAND = 53; // at the top of the screen
constexpr float GAP = 25, EDGE = 20;

constexpr Vec2 FIRST_ICON{-70, 55}; // from the middle of a poster
constexpr float ICON_STEP = 70, ICON_SCALE = 0.7f;
constexpr float DOT = 20; // from the upper right corner
constexpr float LOCK_Y = 291;
const TextStyle LOCK{.size = 16, .maxWidth = 170, .align = Align::CENTER};

constexpr float GROWTH = 0.2f; // seconds

// Gives screens that need no reply the same signature as those built from one, so that both fit
// Mode::open.
template <auto create> BaseLayer* atOnce(Package&)
{
    return create();
}

struct Mode
{
    ChallengeType group;
    ChallengeButton::Tag button;
    const char* picture;
    const char* feature; // that must be open for the player
    const char* preview; // a row of the table of what can be won
    const char* redTip;
    BaseLayer* (*open)(Package& reply); // null: the reply was cut short
    HttpOrder question = HttpOrder(0);  // which it answers; 0: none, it opens at once
};

using enum ChallengeButton::Tag;
// The posters stand in the order of these rows. A new mode needs a button tag that differs from
// the others and from BACK, since clickButton tells them apart by it alone.
constexpr Mode MODES[] = {
    {CHALLENGES, TRIAL_TOWER, "ui_tiaozhan_3.png", Feature::TOWER, "5", "KEY_RED_TRIAL", atOnce<TrialLayer::create>},
    {CHALLENGES, ACTIVITIES, "ui_tiaozhan_4.png", Feature::TIMED_CHALLENGES, "6", "KEY_RED_CHALLENGE",
     atOnce<ChallengeLayer::create>},
    {CHALLENGES, PET_PARK, "ui_tiaozhan_6.png", Feature::PET_PARK, "7", "KEY_RED_PARK", atOnce<PetParkLayer::create>},
    {CHALLENGES, WORLD_BOSS, "ui_tiaozhan_7.png", Feature::WORLD_BOSS, "8", nullptr, atOnce<WorldBossLayer::create>},
    {CHALLENGES, ENDLESS_BATTLE, "ui_tiaozhan_8.png", Feature::ENDLESS_BATTLE, "9", nullptr,
     atOnce<InfiniteBattleLayer::create>},
    {ARENAS, ARENA, "ui_tiaozhan_2.png", Feature::ARENA, "1", "KEY_RED_JJC", atOnce<JJCLayer::createJJC>},
    {ARENAS, LEAGUE, "ui_tiaozhan_1.png", Feature::LEAGUE, "2", nullptr, LeagueLayer::createLeague, LEAGUE_INFO},
    {ARENAS, RIVALS, "ui_tiaozhan_5.png", Feature::RIVALS, "3", nullptr, RivalLayer::createRival, RIVAL_INFO},
};

void addLock(Node* poster, const std::string& reason)
{
    // The veil only shows the reason. The poster can still be tapped; clickButton decides about
    // entry through canEnter.
    Node* veil = poster->add(Sprite::create("ui_tansuo_weikaiqi.png"), {.at = {poster->width() / 2, LOCK_Y}});
    veil->add(Label::create(reason, LOCK), {.at = veil->size().center()});
}

void addPreview(Node* poster, const Value& row)
{
    ValueVector items;
    // The icons take a flat list of item and count in turn: item1, 1, item2, 1, item3, 1. The
    // counts are fillers, as they are not shown.
    for (const char* column : {"item1", "item2", "item3"})
        for (const Value& value : {row[column], Value(1)})
            items.push_back(value);
    Node* icons = createRewardIcons(items, {.step = {ICON_STEP, 0}, .scale = ICON_SCALE, .counts = false});
    poster->add(fadeInAfter(icons, GROWTH, GROWTH), {.at = Vec2{poster->width() / 2, 0} + FIRST_ICON});
}

Node* createPoster(const Mode& mode, const Value& preview)
{
    Node* poster = Sprite::create(mode.picture);
    poster->setTag(mode.button);
    // An empty node as large as the poster, which gives guided steps something to find by tag.
    poster->add(Node::create(poster->size()), {.tag = PICTURE});
    addPreview(poster, preview);
    // An empty reason means that the mode is open.
    if (const std::string reason = user->getOpenLvLimit(mode.feature); !reason.empty())
        addLock(poster, reason);
    poster->setScale(0);
    poster->run(scaleTo(GROWTH, 1));
    return poster;
}
}

bool Challenge::init()
{
    setTag(TAG);
    addScreenFrame(this,
                   {.title = group == ARENAS ? "ui_biaotizi_jingji.png" : "ui_biaotizi_tiaozhan.png", .backTag = BACK});
    // The list must exist before touches arrive, because touched asks it for the poster, and
    // before the tutorial looks for one.
    fillList();
    takeTouches({this, &Challenge::touched});
    checkTutorial();
    return true;
}

// A list that is shorter than the screen stands in the middle.
void Challenge::fillList()
{
    const ValueMap previews = JSONTools::getInstance()->readJsonFromFile("SecondInterface.json");
    std::vector<Node*> posters;
    // Starts one gap below zero because n posters have only n - 1 gaps between them: three posters
    // 250 wide give -25 + 3 * 275 = 800.
    float length = -GAP;
    for (const Mode& mode : MODES)
    {
        if (mode.group != group)
            continue;
        Node* poster = posters.emplace_back(createPoster(mode, previews[mode.preview]));
        if (mode.redTip)
            redTips.mark(poster, {.key = mode.redTip, .inset = DOT});
        length += poster->width() + GAP;
    }
    const float edge = EDGE + float(iPhoneXOffsetWidth());
    list = add(ScrollView::create({width(), LIST_HEIGHT}, Scroll::HORIZONTAL),
               {.at = {0, (height() - BAND - LIST_HEIGHT) / 2}});
    // The margin centres a short list: a length of 800 on a screen 1136 wide leaves 168 on each
    // side. A list too long for that gets the plain edge, and scrolls.
    list->stack(posters, GAP, std::max(edge, (width() - length) / 2));
}

// --- What the player does

void Challenge::touched(const Touch& touch)
{
    if (const Node* poster = list->tappedRow(touch))
        press(poster->tag());
}

void Challenge::clickButton(Node* sender)
{
    if (!buttonsEnabled)
        return;
    const int button = sender->tag();
    if (button == BACK)
        return close();
    const Mode* mode = std::ranges::find(MODES, button, &Mode::button);
    // A tag that belongs to no mode is ignored.
    if (mode == std::end(MODES))
        return;
    // Checked before anything is sent, so a mode that is still closed costs no request.
    if (!canEnter(this, mode->feature))
        return;
    // The screen opens later, in answered, when the reply has come.
    if (mode->question)
        return ask([mode] { message->sendOneOrder(mode->question); });
    // Modes without a question ignore the package, but the shared signature asks for one.
    Package nothing;
    openScreen(mode->open(nothing));
}

void Challenge::answered(Package& reply)
{
    // Matches by command, so a mode that is asked about needs a question of its own. Replies to
    // other orders open nothing here.
    if (const Mode* mode = std::ranges::find(MODES, reply.command, &Mode::question); mode != std::end(MODES))
        openScreen(mode->open(reply));
}
