/*
 * Runs a battle through waves, rounds, combo turns and the actions of fighters. After setUp(),
 * start() makes the sides that are still empty, settles who strikes first and enters the first
 * wave. From there a step either notes its successor with goOn() or hands over to a virtual show
 * method; the battle then rests until roundStart(), comboSkillEnd(), petActionEnd() or battleEnd()
 * is called. Each of these tests a stage or flag first, so a call at the wrong time changes
 * nothing. finish() clears that pending state, which stops the machine.
 */
#include "battle/rules/Battle.h"

#include "battle/rules/Numbers.h"

#include <algorithm>
#include <utility>

namespace
{
constexpr int PLACES = 12; // of both sides

template <class Side> bool isEmpty(const Side& side)
{
    return std::ranges::none_of(side, [](const auto& fighter) { return bool(fighter); });
}

template <class Side> int firstValueOf(const Side& side)
{
    // Summed in 64 bits, so that big values can't overflow before limited() brings the sum back to
    // an int.
    int64_t sum = 0;
    for (const auto& fighter : side)
        if (fighter)
            sum += fighter->data.firstValue;
    return limited(sum);
}

template <class Side> ElementCounts countElements(const Side& side)
{
    // The element is the index, so numbers below 1 or beyond the array are left out.
    ElementCounts counts{};
    for (const auto& fighter : side)
        if (fighter)
            for (const int element : fighter->data.elements)
                if (element > 0 && element < int(counts.size()))
                    ++counts[element];
    return counts;
}
}

// By place, and in each the player's fighter before the enemy's.
template <class Function> void Battle::forEach(const Function& function) const
{
    for (size_t place = 0; place < petMap.size(); ++place)
        for (const Side* side : {&petMap, &monsterMap})
            if (Fighter* fighter = (*side)[place].get())
                function(*fighter);
}

// --- Before it starts

void Battle::setUp(BattleSetup data)
{
    setup = std::move(data);
    // book() dereferences this pointer without a test, so there must be a book, even an empty one.
    if (!setup.book)
        setup.book = std::make_shared<SkillBook>(BATTLE_CAMPAIGN, SkillBook::Tables{});
    // waves[waveIndex - 1] is read without a test, so at least one wave has to exist.
    if (setup.waves.empty())
        setup.waves.emplace_back();
    dice = Dice(setup.seed);
    waveCount = int(setup.waves.size());
    roundLimit = setup.roundLimit;
}

void Battle::initBattlePetInfo(bool playerSide)
{
    Side& side = playerSide ? petMap : monsterMap;
    side = {};
    for (const FighterData& data : playerSide ? setup.pets : setup.waves[waveIndex - 1].monsters)
    {
        // Positions count from 1, places in the array from 0. A fighter with a position out of
        // range, or on a place already taken, is noted and left out: the first one keeps the
        // place.
        if (data.position < 1 || data.position > int(side.size()) || side[data.position - 1])
            note("%s 位置%d无效", data.id.c_str(), data.position);
        else
            side[data.position - 1] = makeFighter(data, !playerSide);
    }
}

std::shared_ptr<Fighter> Battle::makeFighter(const FighterData& data, bool isEnemy)
{
    return std::make_shared<Fighter>(*this, data, isEnemy);
}

void Battle::start()
{
    // A side that was made earlier through initBattlePetInfo() is kept as it is.
    for (const bool playerSide : {true, false})
        if (isEmpty(playerSide ? petMap : monsterMap))
            initBattlePetInfo(playerSide);
    initPetActionIndex();
    petRow = ElementRow(book(), dice, guidance(), setup.petComboLevels);
    goOn(&Battle::startWave);
}

// Decided once: later waves don't change it.
void Battle::initPetActionIndex()
{
    petFirstValue = setup.petFirstValue.value_or(firstValueOf(petMap));
    monsterFirstValue = setup.monsterFirstValue.value_or(firstValueOf(monsterMap));
    // With equal values the player's side strikes first.
    petsFirst = petFirstValue >= monsterFirstValue;
}

Guidance& Battle::guidance()
{
    // One object for all battles that don't override this.
    static Guidance none;
    return none;
}

// --- The machine. Steps are noted, not nested: whoever ends an animation enters the same way as the rules themselves,
// and no battle is too long for the stack.

void Battle::goOn(Step step)
{
    due = step;
    // Called from within a step, this only leaves the next step in due; the loop of the outermost
    // call takes it up once the current step has returned.
    if (std::exchange(running, true))
        return;
    // due is emptied before the step runs, so a step that notes nothing ends the loop, and the
    // battle waits for a call from outside.
    while (due)
        (this->*std::exchange(due, nullptr))();
    running = false;
}

void Battle::startWave()
{
    // Must be set before showOpening(), as roundStart() does nothing in another stage.
    battleStage = NOT_STARTED;
    roundNumber = 1;
    petDeadCount = monsterDeadCount = 0;
    forEach([](Fighter& fighter) { fighter.initSpecialSkill(); });

    monsterRow = ElementRow(book(), dice, Battle::guidance(), setup.monsterComboLevels); // only the player is guided
    updateBottomElement();
    // The player's row is filled for the first wave only and keeps its tiles in later ones; the
    // monsters get a new row each time.
    if (waveIndex == 1)
        petRow.fill(setup.petTiles.value_or(book().firstTiles));
    monsterRow.fill(book().firstTiles);
    showOpening();
}

void Battle::roundStart()
{
    if (battleStage == NOT_STARTED && outcome == OPEN)
        goOn(&Battle::startRound);
}

void Battle::startRound()
{
    note("============回合开始==============");
    if (checkBattleEnd()) // a side without fighters
        return;
    battleStage = COMBOS;
    actionIndex = comboTurnIndex = 0;
    showRound();
    goOn(&Battle::updateBattle);
}

void Battle::updateBattle()
{
    // Runs before each combo turn and before each search for the next fighter to act.
    forEach([](Fighter& fighter) { fighter.checkSpecialSkillBuff(); });
    if (battleStage == COMBOS)
        updateRoundStage();
    else if (battleStage == FIGHTERS)
        updatePetStage();
}

// --- Combos

void Battle::updateRoundStage()
{
    // Opened before anybody can fire: fireComboSkill() and comboSkillEnd() both ignore a closed
    // turn.
    comboTurn = IS_OPEN;
    if (isPlayersTurn())
    {
        checkPetSkill();
        playerTurn();
    }
    else if (setup.waves[waveIndex - 1].usesCombo)
    {
        monsterRow.topUp();
        fireFrontRun(false);
    }
    else
        comboSkillEnd();
}

void Battle::checkPetSkill()
{
    forEach([this](Fighter& fighter) {
        // checkSkillStatus() stands first so that it is called for every fighter, also for a pet
        // whose skill then waits for the player's order.
        if (fighter.checkSkillStatus() && (fighter.isEnemy || isAuto || isSkip))
            fighter.setSkillFire();
    });
}

void Battle::playerTurn()
{
    petRow.topUp();
    fireFrontRun(true);
}

void Battle::comboSkillEnd()
{
    if (std::exchange(comboTurn, CLOSED) != CLOSED)
        goOn(&Battle::endCombo);
}

void Battle::endCombo()
{
    note("组合技释放结束");
    if (checkBattleEnd())
        return;
    // Turn 0 belongs to the side that strikes first, turn 1 to the other; after both the fighters
    // act.
    if (comboTurnIndex == 0)
        comboTurnIndex = 1;
    else
        battleStage = FIGHTERS;
    goOn(&Battle::updateBattle);
}

// --- Fighters

void Battle::updatePetStage()
{
    while (actionIndex < PLACES)
    {
        const int place = actionIndex++;
        // Places 0 to 5 are the first side, 6 to 11 the second. If the pets are first, place 8 is
        // the monster at index 2, which is position 3; otherwise it is the pet there.
        const bool isPet = (place < PLACES / 2) == petsFirst;
        const std::shared_ptr<Fighter> fighter = (isPet ? petMap : monsterMap)[place % (PLACES / 2)];
        if (!fighter)
            continue;
        acting = fighter.get(); // kept here: it may fall in its own turn
        return fighter->action();
    }
    // Reached when the places that were left are all empty.
    endRound();
}

void Battle::petActionEnd()
{
    if (std::exchange(acting, nullptr))
        goOn(&Battle::endAction);
}

void Battle::endAction()
{
    note("=====petActionEnd======");
    if (checkBattleEnd())
        return;
    // After the twelfth place the round ends right here, without another pass through
    // updateBattle().
    if (actionIndex == PLACES)
        endRound();
    else
        goOn(&Battle::updateBattle);
}

void Battle::endRound()
{
    note("============回合结束==============");
    // Compared before the number is raised: with a limit of 20 the battle is lost at the end of
    // round 20, and there is no round 21.
    if (roundNumber >= roundLimit)
        return finish(LOST);
    ++roundNumber;
    battleStage = COMBOS;
    actionIndex = comboTurnIndex = 0;
    forEach([](Fighter& fighter) { fighter.checkBuffEnd(); });
    showRound();
    goOn(&Battle::updateBattle);
}

// --- Who falls, and how it ends

void Battle::removePetMap(Fighter& fighter)
{
    note("%d 死亡", fighter.post);
    hasFallen = true;
    ++(fighter.isEnemy ? monsterDeadCount : petDeadCount);
    petLossCount += !fighter.isEnemy;
    // The place is null from here on, so showFall() already finds it empty, while the fighter
    // itself lives at least until this method returns.
    const auto last = std::move((fighter.isEnemy ? monsterMap : petMap)[fighter.data.position - 1]); // ends with this
    showFall(fighter);
}

// Both sides down is lost.
bool Battle::checkBattleEnd()
{
    forEach([this](Fighter& fighter) {
        if (fighter.isDead())
            removePetMap(fighter);
        else
            fighter.initByAttackInfo();
    });
    if (isEmpty(petMap))
    {
        finish(LOST);
        return true;
    }
    if (!isEmpty(monsterMap))
    {
        // Elements are counted again only if somebody fell since the last count.
        if (hasFallen)
            updateBottomElement();
        return false;
    }
    battleStage = STOPPED;
    // Set before showWaveWon(), whose default calls battleEnd() at once, and that needs the flag.
    waveWon = true;
    if (waveIndex == waveCount)
        outcome = WON;
    showWaveWon();
    return true;
}

void Battle::battleEnd()
{
    if (std::exchange(waveWon, false))
        goOn(&Battle::nextWave);
}

void Battle::nextWave()
{
    note("============battleEnd==============");
    // The outcome was set when the last wave was won, so finish() would return early; the end is
    // shown directly.
    if (outcome == WON)
        return showEnd();
    // Raised first, because initBattlePetInfo() picks the monsters by waveIndex.
    ++waveIndex;
    initBattlePetInfo(false);
    for (const auto& pet : petMap)
        if (pet)
            pet->initBaseInfo();
    startWave();
}

void Battle::battleExit()
{
    finish(LEFT);
}

void Battle::finish(Outcome how)
{
    // The first outcome stands: leaving after a loss stays LOST, and showEnd() isn't called again.
    if (outcome != OPEN)
        return;
    outcome = how;
    battleStage = STOPPED;
    comboTurn = CLOSED;
    acting = nullptr;
    due = nullptr;
    waveWon = false;
    showEnd();
}

// --- What the player does

void Battle::setSkip()
{
    isSkip = true;
    // Covers the skills charged by now; checkPetSkill() orders later ones while isSkip is on.
    orderSkills();
}

void Battle::orderSkills()
{
    for (const auto& pet : petMap)
        if (pet)
            pet->setSkillFire();
}

// --- By the fighters

void Battle::addDamage(int amount)
{
    damageTotal = limited(int64_t(damageTotal) + amount);
}

void Battle::updateBottomElement()
{
    hasFallen = false;
    petRow.updateFighters(countElements(petMap));
    monsterRow.updateFighters(countElements(monsterMap));
    rowsChanged();
}
