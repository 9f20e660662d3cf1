/*
 * Shows the tower's map and leads from it into the current floor. The server's state is read into
 * tower, which refresh draws and which the popups receive by reference, so that they can change
 * it. A tap on the current floor opens a popup by its kind, or asks for the state again while the
 * position is uncertain. A state with offers left over from a sweep reopens those; otherwise a new
 * sweep may be offered, and its answer opens the page with what it brought.
 */
#include "challenge/TrialLayer.h"

#include "challenge/TrialAutoLayer.h"
#include "challenge/TrialBoxLayer.h"
#include "challenge/TrialBuffLayer.h"
#include "challenge/TrialPath.h"
#include "challenge/TrialRewardLayer.h"
#include "challenge/TrialSelectLayer.h"
#include "items/ItemDialog.h"
#include "items/Rewards.h"
#include "player/Formation.h"
#include "player/GameUser.h"
#include "player/PetAttribute.h"
#include "player/Report.h"
#include "ui/Colors.h"
#include "ui/Effects.h"
#include "ui/Question.h"
#include "ui/RulesDialog.h"
#include "ui/ScreenFrame.h"
#include "ui/Screens.h"
#include "ui/Texts.h"
#include "ui/TitledPanel.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr int PATH = 17; // by which guided steps find it
constexpr int GUIDED_FLOOR = 18;

constexpr float PATH_BOTTOM = 120;
constexpr Size BAR{830, 105};
constexpr Rect BAR_MIDDLE{100, 50, 1, 5};
constexpr float BUTTONS_Y = 35;
constexpr float SUMS_Y = 80, SUM_GAP = 25;
constexpr Vec2 BUFFS{120, 48};

constexpr float BONUS_STEP = 22, BONUS_EDGE = 15;
constexpr int RULES = 5;

const TextStyle NUMBER{.color = Colors::PLAIN};
const TextStyle RULE{.size = 22, .color = {205, 183, 135}, .maxWidth = 740};

// Sent by keepCurrent and again by a tap while the position is uncertain. The request carries the
// total power of the main formation, not of the tower's own.
void sendInfo()
{
    message->sendTrialInfo(user->getPetTotalPower(Formation::MAIN));
}

Label* addSum(Node* bar, const std::string& icon, float x)
{
    bar->add(Sprite::create(icon), {.at = {x, SUMS_Y}, .scale = 0.9f});
    return bar->add(Label::create("", NUMBER), {.at = {x + SUM_GAP, SUMS_Y}, .anchor = MIDDLE_LEFT});
}
}

bool TrialLayer::init()
{
    setTag(TAG);
    addScreenFrame(this, {.title = "ui_biaotizi_daoguanshil.png", .ground = "shilianbeijing.png"});
    path = add(ScrollView::create({width(), TrialPath::HEIGHT}, Scroll::HORIZONTAL),
               {.at = {0, PATH_BOTTOM}, .tag = PATH});
    addBar();
    takeTouches({this, &TrialLayer::touched});
    // Follows the building of path and bar, since the answer leads to refresh, which uses path,
    // coins, stars and buffs without a null check.
    keepCurrent(sendInfo);
    return true;
}

void TrialLayer::addBar()
{
    Node* bar = add(NineSlice::create("ui_daoguan_ditu.png", BAR, BAR_MIDDLE),
                    {.at = {width() / 2, 0}, .anchor = BOTTOM_CENTER});
    const auto addButton = [&](const char* caption, ButtonStyle style, float x, auto pressed) {
        return bar->add(createTextButton(caption, style, button(this, pressed)), {.at = {x, BUTTONS_Y}});
    };
    addButton("shangdian", BLUE_BUTTON, 285, &TrialLayer::openShop);
    redTips.mark(addButton("jiangli", BLUE_BUTTON, 480, &TrialLayer::openRewards), {"KEY_RED_TRIAL"});
    addButton("tgjm006", LARGE_GREEN_BUTTON, 675, &TrialLayer::openRules);
    coins = addSum(bar, user->getMoneyIconSmall(MONEY_TRIAL), 285);
    stars = addSum(bar, "ui_fuben_xingji.png", 480);

    buffs = bar->add(Sprite::create("ui_daoguan_bufficon.png"), {.at = BUFFS});
    // The sheet is built when the callback runs, so it shows the buffs of that moment.
    showOnTouch(buffs, [this] { return createBonuses(); });
}

// A line for each attribute that the buffs raise.
Node* TrialLayer::createBonuses() const
{
    std::vector<std::string> lines;
    // Types run up to and including PET_ATTRIBUTES, while the names are indexed from 0, hence type
    // - 1. Attributes without a bonus get no line.
    for (int type = PET_HP; type <= PET_ATTRIBUTES; ++type)
        if (const float bonus = user->getTrialBuff(type); bonus > 0)
            lines.push_back(formatText("%s   +%d%%", lang(PET_ATTRIBUTE_NAMES[type - 1]), inPercent(bonus)));
    if (lines.empty())
        lines.push_back(lang("tgjm036"));

    Node* sheet = Node::create();
    float widest = 0, y = BONUS_EDGE;
    // Lines are placed from the bottom up, so the last comes first, at 15. With three lines y ends
    // at 15 + 3 * 22 = 81, and the box becomes 96 high. The widest line sets its width.
    for (auto line = lines.rbegin(); line != lines.rend(); ++line, y += BONUS_STEP)
        widest = std::max(
            widest, sheet->add(Label::create(*line, NUMBER), {.at = {BONUS_EDGE, y}, .anchor = BOTTOM_LEFT})->width());
    Node* box = TitledPanel::create({.size = {widest + 2 * BONUS_EDGE, y + BONUS_EDGE}});
    box->add(sheet);
    return box;
}

// --- What the player does

void TrialLayer::close()
{
    user->setSyncRedTipsMap(Report::TOWER, false);
    leave();
}

void TrialLayer::clickButton(Node* sender)
{
    // The guide can only open floor 1, and openFloor ignores even that once the player stands
    // elsewhere.
    if (buttonsEnabled && sender->tag() == GUIDED_FLOOR)
        openFloor(1);
}

void TrialLayer::touched(const Touch& touch)
{
    if (const Node* floor = path->tappedRow(touch))
        openFloor(floor->tag());
}

void TrialLayer::openFloor(int floor)
{
    // Passed floors and those ahead don't react. Nor does any floor once the player stands above
    // the last one.
    if (floor != tower.floor)
        return;
    // The tap only asks where the player stands; the floor opens with a later tap, after the
    // answer has come.
    if (!tower.isCertain)
        return ask(sendInfo);
    switch (tower.kind(floor))
    {
    case TrialTower::BATTLE:
        return openPopup(TrialSelectLayer::create(tower));
    case TrialTower::BUFF:
        return openPopup(TrialBuffLayer::create(tower));
    case TrialTower::BOX:
        return openPopup(TrialBoxLayer::create(tower));
    }
}

void TrialLayer::openShop()
{
    openScreen(Screens::shop(SHOP_TRIAL));
}

void TrialLayer::openRewards()
{
    openScreen(TrialRewardLayer::create(tower));
}

void TrialLayer::openRules()
{
    std::vector<Node*> rules;
    // The keys run from tggz01 to tggz05.
    for (int i = 1; i <= RULES; ++i)
        rules.push_back(RulesDialog::createText(formatText("tggz0%d", i), RULE));
    openPopup(RulesDialog::create(rules, 5));
}

// --- What there is to see

void TrialLayer::updataUserInfo()
{
    HttpDelegate::updataUserInfo();
    refresh();
}

void TrialLayer::refresh()
{
    fillPath(path, tower);
    coins->setText(IntToStr(user->trialCoin));
    stars->setText(IntToStr(user->trialStar));
    // Clears the old animation first, or each refresh would add another on top of it.
    buffs->removeChildren();
    if (!user->trialStateMap["trialPetBuff"].asMap().empty())
        buffs->add(playForever("shilian_chuansongmenb_", 0.05f), {.at = buffs->size().center()});
}

// --- What the server answers

void TrialLayer::answered(Package& reply)
{
    // Besides the sweep, the requests sent from here ask for the state, so all other answers are
    // read as one.
    if (reply.command == TRIAL_AUTO)
        sweepCame(reply);
    else
        stateCame(reply);
}

void TrialLayer::requestFailed(HttpOrder command)
{
    // After any failure the server may or may not have acted, so the next tap on the current floor
    // asks again.
    tower.isCertain = false;
    HttpDelegate::requestFailed(command);
}

void TrialLayer::stateCame(Package& reply)
{
    const auto left = tower.readState(reply);
    if (!left)
        return;
    refresh();
    // Offers from an earlier sweep come before a new one, so the two dialogs never open together.
    if (!left->offers.empty())
        openPopup(TrialAutoLayer::create(tower, *left));
    else if (tower.canSweep())
        offerSweep();
}

void TrialLayer::offerSweep()
{
    // If the target were 105 in a tower of 100 floors, the question would name floor 100.
    const int last = std::min(tower.sweepTarget(), tower.floors); // who has won all stands above them
    const std::string question = formatText(lang(user->vipLevel == 0 ? "tgjm044" : "tgjm045"), last);
    // The sweep is requested only from the callback of the question, not when the question opens.
    askFirst(this, question, {this, [this] { ask([] { message->sendTrialAuto(); }); }}, {.size = {470, 280}});
}

void TrialLayer::sweepCame(Package& reply)
{
    const auto sweep = tower.readSweep(reply);
    if (!sweep)
        return;
    // Rewards go first, so that the refresh after them reads the new amounts.
    giveRewards(sweep->rewards);
    updataUserInfo();
    if (sweep->floor > 0 || !sweep->offers.empty()) // else it has brought nothing
        openPopup(TrialAutoLayer::create(tower, *sweep));
}
