/*
 * Shows for the throne and the twelve levels whether a reward is locked, waiting or taken, and
 * claims the waiting ones with one request. The window is built once, while crowns and cells are
 * drawn anew after a claim. No state is kept here: it comes from the ring of the screen below, and
 * a claim is written into that same ring, so both screens agree.
 */
#include "arena/RivalRewardLayer.h"

#include "items/ItemDialog.h"
#include "items/RewardIcons.h"
#include "items/Rewards.h"
#include "player/GameUser.h"
#include "player/Report.h"
#include "ui/Effects.h"
#include "ui/ScreenFrame.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr Size WINDOW{766, 466};
constexpr float FIELDS_BOTTOM = 56;
constexpr Size GRID{506, 391};
constexpr int COLUMNS = 4;
constexpr float STEP = 125, EDGE = 10, TOP = 12;
constexpr Vec2 THRONE_CROWN{118, 220};
constexpr float CROWN_Y = 68;  // on a level's cell
constexpr float FRAME = 0.08f; // seconds

constexpr Color SAND{228, 218, 178};
const TextStyle FOOT{.size = 22, .color = SAND, .outline = {BLACK, 1}};
const TextStyle NOTE{.size = 18, .color = SAND, .outline = {BLACK, 1}, .maxWidth = 140, .align = Align::CENTER};
const TextStyle NAME{.size = 20};
}

// --- What is seen

bool RivalRewardLayer::init()
{
    // Makes throne and grid, which showLevels() fills.
    initUI();
    takeTouches({});
    showLevels();
    return true;
}

void RivalRewardLayer::initUI()
{
    const ScreenFrame frame = addScreenFrame(this, {.title = "ui_biaotizi_zhancwg.png", .window = WINDOW});
    Node* window = frame.window;
    throne = window->add(Sprite::create("ui_wangzuo_wangzhg.png"), {.at = {10, FIELDS_BOTTOM}, .anchor = BOTTOM_LEFT});
    throne->add(Label::create(lang("ltwz07"), NOTE), {.at = {throne->width() / 2, 110}});
    grid = window->add(NineSlice::create("ui_neirdi.png", GRID),
                       {.at = {WINDOW.width - 16, FIELDS_BOTTOM}, .anchor = BOTTOM_RIGHT});
    window->add(Label::create(lang("ltwz08"), FOOT), {.at = {20, 30}, .anchor = MIDDLE_LEFT});
    // The menu belongs to the frame and not to the window, so the window's origin has to be added.
    frame.menu->add(createTextButton("yjjm005", SMALL_GREEN_BUTTON, button(this, &RivalRewardLayer::claim)),
                    {.at = frame.origin + Vec2{WINDOW.width - 90, 30}});
}

// Runs again after each claim, so the old crown and cells go first; otherwise they would stay
// beneath the new ones.
void RivalRewardLayer::showLevels()
{
    throne->remove(RivalRing::THRONE);
    Node* crown = throne->add(createCrown(RivalRing::THRONE), {.at = THRONE_CROWN, .tag = RivalRing::THRONE});
    showOnTouch(crown, [this] { return createRewards(RivalRing::THRONE); });

    grid->removeChildren();
    for (int level = 1; level <= RivalRing::LEVELS; ++level)
    {
        const int index = level - 1;
        // Fills the rows from the top left, four to a row. Level 6 has index 5, so column 1 and
        // row 1: x = 10 + 125 = 135, y = 391 - 12 - 125 = 254.
        const Vec2 corner{EDGE + STEP * float(index % COLUMNS), GRID.height - TOP - STEP * float(index / COLUMNS)};
        Node* cell =
            grid->add(Sprite::create("ui_wangzuo_shouji.png"), {.at = corner, .anchor = TOP_LEFT, .tag = level});
        const float middle = cell->width() / 2;
        cell->add(createCrown(level), {.at = {middle, CROWN_Y}});
        cell->add(Label::create(lang(ring.levels[IntToStr(level)]["name"].asString()), NAME), {.at = {middle, 16}});
        // The level is captured by value, since the loop's variable is gone by the time of a
        // touch.
        showOnTouch(cell, [this, level] { return createRewards(level); });
    }
}

// A waiting reward is a running animation, a taken one the bright picture with a sign upon it, and
// a locked one the picture for levels not yet reached. The throne has larger art, hence the larger
// sign.
Node* RivalRewardLayer::createCrown(int level) const
{
    const bool isThrone = level == RivalRing::THRONE;
    const ClaimState state = ring.rewardOf(level);
    if (state == ClaimState::CLAIMABLE)
        return playForever(isThrone ? "dahuangguan_" : "xiaohuangguan_", FRAME);
    const std::string picture = isThrone ? "ui_wangzuo_wzhgicon" : "ui_wangzuo_shoujiicon";
    Node* crown = Sprite::create(picture + (state == ClaimState::CLAIMED ? ".png" : "_weikaiqi.png"));
    if (state == ClaimState::CLAIMED)
        crown->add(Sprite::create("ui_wangzuo_yilingqu.png"),
                   {.at = crown->size().center(), .scale = isThrone ? 1.5f : 1});
    return crown;
}

Node* RivalRewardLayer::createRewards(int level) const
{
    // The throne is looked up like a level, so the table needs a row 13 as well.
    return createRewardLines(rewardsIn(ring.levels[IntToStr(level)]["pass_rewards"]));
}

// --- Claiming

void RivalRewardLayer::claim()
{
    // One waiting reward is enough to ask, and the message names no level, as the answer settles
    // them all. The loop reaches the throne once cleared is 13. If nothing waits, the button does
    // nothing.
    for (int level = 1; level <= ring.cleared; ++level)
        if (ring.rewardOf(level) == ClaimState::CLAIMABLE)
            return ask([] { message->sendRivalReward(); });
}

void RivalRewardLayer::answered(Package& reply)
{
    receiveRewards(this, reply, [this] {
        // With five levels cleared and 1 and 2 taken before, the set becomes 1 to 5; those already
        // in it stay as they are. The crowns must be drawn after this, since they ask the ring for
        // their state.
        for (int level = 1; level <= ring.cleared; ++level)
            ring.claimed.insert(level);
        showLevels();
    });
}

void RivalRewardLayer::close()
{
    user->setSyncRedTipsMap(Report::RIVALS, false);
    HttpDelegate::close();
}
