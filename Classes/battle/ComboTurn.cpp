/*
 * Leads the player's turn from new tiles to the fired chain. produceElementSkill tops up the row,
 * then intoComboSkillFireState either fires at once or opens the turn with its clock and touches.
 * A finished gesture throws one tile away or calls useComboSkill, from where fireComboSkill closes
 * the turn and passes the chain to the battle. The field turn says which step has been reached,
 * and the delayed steps run under the tag TURN, which comboSkillEnd stops.
 */
#include "battle/BattleGuide.h"
#include "battle/BattleMenu.h"
#include "battle/BattleScene.h"
#include "battle/ComboSkillLayer.h"
#include "ui/Effects.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr int SECONDS = 20;
constexpr float TIMER_Y = 163;
constexpr Size TIMER_SIZE{90, 55};
constexpr float TOUCHES_Y = 200; // above, touches are for the fighters
constexpr float HALF_TILE = 48;
constexpr float LANDING = 0.1f; // of the last new tile
constexpr float BURST = 0.7f;   // from the touch to the combo
constexpr Color SHADE{0, 0, 0, 150};

constexpr int TURN = 2; // the action that leads to the next step of the turn
constexpr int POP = 3;  // of a tile under the finger
}

// --- Opening and closing

void ComboSkillLayer::produceElementSkill()
{
    turn = COMING;
    remove(COVER);
    frames->removeChildren();
    closeGaps();
    addElementDelay = 0;
    battle->petRow.topUp();
    const std::vector<int>& row = battle->petRow.tiles();
    // The sprites already there stand for the front of the row, so just the rest is added. With
    // three sprites and a row of nine, six come, addElementDelay grows to 1.2 and the turn goes on
    // after 1.3 seconds.
    while (tiles.size() < row.size())
        addElementSprite(row[tiles.size()]);
    updatePrevElement();
    run({delay(addElementDelay + LANDING), call(this, &ComboSkillLayer::intoComboSkillFireState)}, TURN);
}

void ComboSkillLayer::intoComboSkillFireState()
{
    if (battle->isAuto || battle->isSkip)
        return autoComboSkill();
    turn = OPEN;
    // Besides framing the runs this clears isLocked, without which isEnableCtrl would refuse the
    // touches.
    checkElementEff();
    fireTime = SECONDS;
    showTime();
    // An empty node of the timer's size: a tap on the clock gives the turn up.
    MenuItem* skip = MenuItem::create(Node::create(TIMER_SIZE), {this, &ComboSkillLayer::clickSkipCombo});
    add(Menu::create(), {.tag = SKIP})->add(skip, {.at = {width() / 2, TIMER_Y}, .tag = SKIP});
    if (BattleGuide::timeRuns())
        every(1, "time", [this](float) { updateTimeLabel(); });
    BattleGuide::turnOpened(*battle);
}

void ComboSkillLayer::showTime()
{
    remove(TIME);
    add(createSpriteTTF(fireTime, "ui_shuzi_"), {.at = {width() / 2, TIMER_Y}, .tag = TIME});
}

void ComboSkillLayer::hideTime()
{
    stopTimer("time");
    remove(TIME);
    remove(SKIP);
}

// Who lets the time run out is taken to have left.
void ComboSkillLayer::updateTimeLabel()
{
    --fireTime;
    showTime();
    if (fireTime > 0)
        return;
    // Leaves the state OPEN before auto battle is switched on, so a call of setAuto on this layer
    // would then find nothing to fire.
    autoComboSkill();
    if (!battle->isAuto && BattleMenu::canSwitchAuto(battle->order.type))
        battle->setAuto();
}

void ComboSkillLayer::comboSkillEnd()
{
    turn = CLOSED;
    isLocked = false;
    stopAction(TURN);
    hideTime();
    dropSelection();
    // A second call must not lay another half-transparent cover over the first and darken the row
    // further.
    if (!child(COVER))
        add(ColorLayer::create(SHADE, {width(), HEIGHT}), {.tag = COVER, .z = 2});
}

void ComboSkillLayer::clickSkipCombo()
{
    if (!isEnableCtrl() || !BattleGuide::allowsGivingUp())
        return;
    comboSkillEnd();
    battle->comboSkillEnd();
}

void ComboSkillLayer::setAuto()
{
    // While tiles are still coming nothing is needed: intoComboSkillFireState looks at isAuto and
    // isSkip itself.
    if (turn == OPEN)
        autoComboSkill();
}

// --- The finger

void ComboSkillLayer::initTouch()
{
    const auto began = [this](const Touch& touch) {
        if (touch.at.y > TOUCHES_Y)
            return false;
        onTouchBegan(touch);
        return true;
    };
    onTouch({.began = began,
             .moved = [this](const Touch& touch) { onTouchMoved(touch); },
             .ended = [this](const Touch&) { onTouchEnded(); },
             .cancelled = [this](const Touch&) { dropSelection(); }});
}

int ComboSkillLayer::tileAt(const Touch& touch) const
{
    const Vec2 at = toLocal(touch.at);
    // Tiles lie 100 apart and each accepts 48 to either side, so a strip 4 wide between two
    // neighbours belongs to neither.
    for (int i = 0; i < int(tiles.size()); ++i)
        if (std::abs(at.x - slot(i).x) <= HALF_TILE && std::abs(at.y - slot(i).y) <= HALF_TILE)
            return i;
    return TileSelection::NO_TILE;
}

void ComboSkillLayer::onTouchBegan(const Touch& touch)
{
    dropSelection();
    const int tile = tileAt(touch);
    // NO_TILE has to be ruled out before the tile is looked up by its index.
    if (!isEnableCtrl() || tile == TileSelection::NO_TILE || !BattleGuide::allowsTile(tiles[tile]->tag()))
        return;
    selection = TileSelection(tile, touch.at);
    showSelection();
}

void ComboSkillLayer::onTouchMoved(const Touch& touch)
{
    if (isEnableCtrl() && selection.move(battle->petRow.tiles(), tileAt(touch), touch.at))
        showSelection();
}

void ComboSkillLayer::onTouchEnded()
{
    // A copy, because dropSelection empties the selection before the gesture is judged.
    const TileSelection done = selection;
    dropSelection();
    if (!isEnableCtrl() || done.gesture() == TileSelection::NONE)
        return;
    const bool discards = done.gesture() == TileSelection::DISCARD;
    if (!BattleGuide::allows(discards ? BattleGuide::DISCARD : BattleGuide::FIRE, done.length()))
        return;
    BattleGuide::done(*battle);
    if (discards)
        delComboSkill(done.first());
    else
        useComboSkill(done.first(), done.length());
}

// The tiles under the finger stand out a little.
void ComboSkillLayer::showSelection()
{
    selected->removeChildren();
    for (int i = 0; i < int(tiles.size()); ++i)
    {
        if (selection.has(i))
            selected->add(Sprite::create("neikuang_yuansu_1.png"), {.at = slot(i)});
        const float scale = selection.has(i) ? 1.1f : 1;
        if (tiles[i]->scale() == scale)
            continue;
        // Stops just the earlier change of size; a tile that is sliding into its slot goes on
        // sliding.
        tiles[i]->stopAction(POP);
        tiles[i]->run(scaleTo(0.08f, scale), POP);
    }
}

void ComboSkillLayer::dropSelection()
{
    selection = {};
    showSelection();
}

// --- What becomes of the tiles

// They leave the row at once; the combo follows when they have burst.
void ComboSkillLayer::useComboSkill(int first, int count)
{
    turn = FIRED;
    // Noted now, since the tile leaves the row below and fireComboSkill needs element and count
    // 0.7 seconds later.
    firedElement = tiles[first]->tag();
    firedCount = count;
    hideTime();
    dropSelection();
    // Before the bursts, not after: burst puts its rays into this same node.
    frames->removeChildren();
    for (int i = first; i < first + count; ++i)
        burst(tiles[i], slot(i));
    // After the loop, whose indices refer to the row as it was.
    takeTiles(first, count);
    run({delay(BURST), call(this, &ComboSkillLayer::fireComboSkill)}, TURN);
}

void ComboSkillLayer::burst(Sprite* tile, Vec2 at)
{
    Sprite* flash = tile->add(Sprite::create("yuanku_baikuang_1.png"), {.at = tile->size().center(), .scale = 0.3f});
    flash->run({scaleTo(0.2f, 1), scaleTo(0.2f, 0.3f), removeSelf()});
    // Not hung on the tile: the rays appear after 0.35 seconds and outlast it, as it goes after
    // 0.4.
    Sprite* rays = frames->add(Sprite::create("dianjiyuansu_1.png"), {.at = at});
    rays->setOpacity(0);
    rays->run({delay(0.35f), fadeIn(0.05f), animate(createAnimation("dianjiyuansu_", 1, 0.05f)), removeSelf()});
    tile->run({delay(0.4f), removeSelf()});
}

void ComboSkillLayer::fireComboSkill()
{
    comboSkillEnd();
    // Runs under CLOSE_GAPS, so the closing of the turn, which stops TURN, does not touch it.
    moveElementAnim();
    battle->fireComboSkill(firedElement, firedCount, true);
}

// Thrown away, at no cost; the last one stays.
void ComboSkillLayer::delComboSkill(int index)
{
    if (tiles.size() == 1)
        return battle->showTips(lang("zdts001"));
    // Holds until checkElementEff, which comes after 0.2 seconds for the throw and 0.2 for closing
    // the gaps. Until then no other gesture is accepted.
    isLocked = true;
    frames->removeChildren();
    Sprite* tile = tiles[index];
    SetNodeGray(tile, true);
    // dropSelection may just have started to bring the tile back to its full size, which would
    // work against the shrinking.
    tile->stopActions();
    tile->run({together({scaleTo(0.2f, 0.5f), fadeTo(0.2f, 150), moveBy(0.2f, {0, 90})}), removeSelf()});
    takeTiles(index, 1);
    run({delay(0.2f), call(this, &ComboSkillLayer::moveElementAnim)}, TURN);
}

void ComboSkillLayer::autoComboSkill()
{
    const int count = battle->petRow.frontRun();
    // With no run to fire the turn ends as if it had been given up, so the battle still goes on.
    if (count > 0)
        return useComboSkill(0, count);
    comboSkillEnd();
    battle->comboSkillEnd();
}
