#pragma once

#include "battle/rules/BattleSetup.h"
#include "battle/rules/Dice.h"
#include "battle/rules/Fighter.h"
#include "battle/rules/Guidance.h"
#include "battle/rules/Post.h"

#include <memory>

using Lanes = std::array<int, 3>; // 1 to 3, in the order in which they are looked at

// A combo that has been fired.
struct Combo
{
    bool isPlayer = true;
    int element = 0;
    int length = 0;   // of the chain
    int fighters = 0; // who carry the element and live
    float ratio = 0;  // by the length
    const Skill* skill = nullptr;
    Aim aim = {}; // where its effect is shown
    bool targetIsPlayerSide = false;
    int animLevel() const { return 1 + (fighters - 1) / 2; } // 1 to 3
};

// The rules of a battle. It knows no pictures: it decides, then hands over to be shown what it decided, and goes on as
// soon as whoever shows it says so. What isn't overridden goes on at once, so a plain Battle plays itself to its end:
//
//     Battle battle;
//     battle.setUp(setup);
//     battle.start();          // battle.outcome, battle.damageTotal, ...
//
// A round: each side fires a combo, then all twelve places act in turn. A wave is lost after its last round.
class Battle
{
public:
    enum Stage
    {
        NOT_STARTED = 0, // the opening goes on
        COMBOS = 1,
        FIGHTERS = 2,
        STOPPED = 3 // a wave or the battle is over
    };
    // Set once, when a side is down for good; from then on nothing but this ending goes on.
    enum Outcome
    {
        OPEN,
        WON,
        LOST,
        LEFT
    };

    virtual ~Battle() = default;

    // --- Before it starts. Both sides may be made earlier than start() would, one after the other.
    void setUp(BattleSetup setup);
    void initBattlePetInfo(bool playerSide);
    void start();

    // --- By whoever has shown what was handed over. A second call does nothing.
    void roundStart();    // after the opening of a wave
    void comboSkillEnd(); // after a combo, or to end the turn without one
    void petActionEnd();  // after a fighter's action
    void battleEnd();     // after a wave that was won

    // --- What the player does
    void fireComboSkill(int element, int length, bool isPlayer); // once the tiles have left their row
    void fireFrontRun(bool isPlayer);                            // takes them from the right end
    void orderSkills();                                          // all that are charged
    void setSkip();                                              // the rest is played unseen
    void battleExit();

    // --- How it stands
    Outcome outcome = OPEN;
    Stage battleStage = NOT_STARTED;
    bool isAuto = false; // charged skills are ordered at once
    bool isSkip = false;
    int waveIndex = 1;
    int waveCount = 0;
    int roundNumber = 1;
    int roundLimit = 0;
    int petFirstValue = 0; // the side with more strikes first
    int monsterFirstValue = 0;
    int petDeadCount = 0; // in this wave
    int monsterDeadCount = 0;
    int petLossCount = 0; // in the whole battle
    int damageTotal = 0;  // that the enemies took
    ElementRow petRow;
    ElementRow monsterRow;
    Combo combo; // the last one

    SkillBook& book() const { return *setup.book; }
    const BattleSetup& data() const { return setup; }
    Dice dice;

    // --- Fighters by place; null where nobody is left (BattleTargets.cpp)
    Fighter* getPetByTag(int post) const;
    Fighter* getPetByIndex(int position) const { return getPetByTag(Post::of(true, position)); }
    Fighter* getMonsterByIndex(int position) const { return getPetByTag(Post::of(false, position)); }
    Fighter* getTargetPetByIndex(bool playerSide, int position) const; // nor where one has just fallen

    // --- Whom something hits (BattleTargets.cpp)
    Targets getSkillTarget(Fighter& user, const SubSkill& subSkill, bool setsAim);
    Targets getComboSkillTarget(bool isPlayer, const SubSkill& subSkill);
    Targets getSpecialSkillTarget(Fighter& owner, const Condition& condition) const;
    Targets getSpecialSkillTarget(const Targets& candidates, const Condition& condition) const;

    // --- Whether a condition holds (BattleConditions.cpp)
    bool triggerInRound(const std::vector<int>& rounds) const;
    bool triggerInFront(const std::vector<std::string>& skills, const std::string& skill) const;
    bool specialTrigger(const Fighter& owner, const Condition& condition) const;

    // --- By the fighters
    void removePetMap(Fighter& fighter); // it has fallen
    void addDamage(int amount);
    bool isActing(const Fighter& fighter) const { return acting == &fighter; }
    virtual void note(const char* /*format*/, ...) __attribute__((format(printf, 2, 3))) {} // for the log
    virtual Guidance& guidance();

protected:
    // --- Where it hands over. An override shows something, then calls what the default calls; while isSkip is on it
    // leaves that to the default.
    virtual std::shared_ptr<Fighter> makeFighter(const FighterData& data, bool isEnemy);
    virtual void showOpening() { roundStart(); } // of a wave
    virtual void playerTurn();                   // tops the row up, fires or gives up
    virtual void showCombo(const Combo&) { comboSkillEnd(); }
    virtual void showAction(Fighter& fighter) { fighter.actionEnd(); }
    virtual void showFall(Fighter&) {} // in skipped battles too; it has left its place
    virtual void showRound() {}        // a round begins
    virtual void rowsChanged() {}      // fighters came or fell, and tiles with them
    virtual void showWaveWon() { battleEnd(); }
    virtual void showEnd() {} // the outcome is known; also in skipped battles

private:
    friend class Fighter;
    using Step = void (Battle::*)();
    using Side = std::array<std::shared_ptr<Fighter>, 6>;
    enum ComboTurn
    {
        CLOSED,
        IS_OPEN,
        FIRED
    };

    // --- The machine
    void goOn(Step step);
    void startWave();
    void startRound();
    void updateBattle();
    void updateRoundStage();
    void updatePetStage();
    void endCombo();
    void endAction();
    void endRound();
    void nextWave();
    bool checkBattleEnd();
    void finish(Outcome how);

    void initPetActionIndex();
    void checkPetSkill();
    void updateBottomElement();
    bool isPlayersTurn() const { return (comboTurnIndex == 0) == petsFirst; }
    template <class Function> void forEach(const Function& function) const; // by place, the player's first

    // --- Whom something hits (BattleTargets.cpp)
    Targets rowOf(bool playerSide, bool front, const Lanes& lanes) const;
    Targets preferredRow(bool playerSide, bool front, const Lanes& lanes) const;
    Targets wholeSide(bool playerSide) const;
    Fighter* chooseOne(bool playerSide, const SubSkill& subSkill, const Lanes& lanes);
    Targets choose(bool playerSide, const SubSkill& subSkill, const Lanes& lanes);
    Targets getRankTargetVec(Targets targets, int count);
    static Fighter* chooseByProp(const Targets& fighters, int code);

    // --- Conditions (BattleConditions.cpp)
    Targets fightersOf(int side) const;
    int getPetElementTypeCount(int side) const;
    int getPetElementCount(int side, bool mainOnly, const std::vector<int>& elements) const;

    // --- Combos (BattleCombos.cpp)
    Attack comboAttack() const;
    void countComboSkillResult(const SubSkill& subSkill, const Targets& targets, Attack attack);

    BattleSetup setup;
    Side petMap;
    Side monsterMap;
    Step due = nullptr;
    bool running = false;
    bool petsFirst = true;
    int comboTurnIndex = 0; // 0 or 1
    ComboTurn comboTurn = CLOSED;
    int actionIndex = 0; // of the twelve places
    Fighter* acting = nullptr;
    bool hasFallen = false; // somebody, since the rows were counted
    bool waveWon = false;
};
