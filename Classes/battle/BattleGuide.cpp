/*
 * Ties the steps of the tutorial to the battle. lesson() looks up the current step in a table, and
 * exercise() narrows that to steps that wait for the player's hand on the tiles. The checks on
 * touches, the pointing hand and the move to the next step all rest on exercise(), while Guide
 * answers the rules' questions about tiles, charges and hits. No state is kept here: everything
 * follows from the tutorial's current step and the running scene, so moving the tutorial on
 * changes the answers at once.
 */
#include "battle/BattleGuide.h"

#include "battle/BattlePet.h"
#include "battle/BattleResultLayer.h"
#include "battle/BattleScene.h"
#include "battle/ComboSkillLayer.h"
#include "battle/rules/Guidance.h"
#include "battle/rules/Post.h"
#include "city/MainCity.h"
#include "guide/BlockLayer.h"
#include "guide/Tutorial.h"

namespace
{
enum Step
{
    FIRST_TILES = 1002031,
    SECOND_TILES = 1002041,
    ONE_TILE = 1002042,
    CHAIN_OF_FOUR = 1002043,
    SKILL_IS_READY = 100208,
    CHAIN_OF_TWO = 100210,
    SURE_HIT = 100803,
    WAIT_FOR_BOARD = 200306,
    GIVE_UP_TURN = 200307
};

constexpr const char* FIRST_CHARGED_PET = "1000033";
constexpr const char* SURE_SUB_SKILL = "12200621";
constexpr int GUIDED_PET = Post::of(true, 4);
constexpr int ANY = 0;

// What a step fixes on the board of tiles.
struct Lesson
{
    // The table below names its fields, and C++ wants them in the order in which they are declared
    // here.
    int step;
    std::vector<int> first = {}; // on the row
    std::vector<int> next = {};  // to come
    // A row with a hand needs a real element: allowsTile compares it as it stands and makes no
    // exception for ANY.
    int element = ANY;           // of the tiles that may be touched
    BattleGuide::Gesture gesture = BattleGuide::FIRE;
    int tiles = ANY; // in the chain

    // Where the hand points: from the window's right edge. 0: nowhere.
    float handX = 0;
    TutorialDir hand = TutorialDir::Tap;
    int shownTiles = 0;
    bool goesOnAtOnce = false; // the next step points at the same turn
};

// Rows without handX only fix tiles and never hold the player back.
const Lesson LESSONS[] = {
    {.step = FIRST_TILES, .first = {6, 1}, .next = {6, 6}},
    {.step = SECOND_TILES, .next = {6, 1}},
    {.step = ONE_TILE, .element = 1, .handX = 235, .hand = TutorialDir::Tap, .shownTiles = 1},
    {.step = CHAIN_OF_FOUR, .element = 6, .tiles = 4, .handX = 285, .hand = TutorialDir::SwipeRight, .shownTiles = 4},
    {.step = SKILL_IS_READY, .first = {6, 6}, .next = {1, 3}},
    {.step = CHAIN_OF_TWO, .element = 6, .tiles = 2, .handX = 185, .hand = TutorialDir::SwipeRight, .shownTiles = 2},
    {.step = 1005022,
     .first = {6, 1},
     .next = {6, 6},
     .element = 1,
     .gesture = BattleGuide::DISCARD,
     .handX = 235,
     .hand = TutorialDir::SwipeUp,
     .shownTiles = 1,
     .goesOnAtOnce = true},
    {.step = 1005023,
     .element = 6,
     .tiles = 3,
     .handX = 235,
     .hand = TutorialDir::SwipeRight,
     .shownTiles = 3,
     .goesOnAtOnce = true},
    {.step = 1008021,
     .first = {6, 6},
     .next = {1, 6},
     .element = 6,
     .tiles = 2,
     .handX = 185,
     .hand = TutorialDir::SwipeRight,
     .shownTiles = 2},
};
constexpr float TILES_Y = 85;

constexpr struct
{
    int level, step;
} AFTER_LEVELS[] = {{1900101, 100206}, {1900102, 100402}, {1900103, 100601},
                    {1900104, 100901}, {1002091, 100402}, {1900201, 101104}};

int currentStep()
{
    // Without a tutorial the step is 0, which matches no row and no named step.
    return tutorial ? tutorial->currentStepID() : 0;
}

// The guide is in this kind of battle.
bool isActive()
{
    const BattleScene* scene = BattleScene::getInstance();
    return scene && tutorial && tutorial->isActiveByTag(scene->tag());
}

const Lesson* lesson()
{
    if (!isActive())
        return nullptr;
    // The pointer leads into a constant table, so it stays valid after the tutorial has moved on.
    // done() and nextTiles() rely on that.
    for (const Lesson& lesson : LESSONS)
        if (lesson.step == currentStep())
            return &lesson;
    return nullptr;
}

// The step waits for something that the player does with the tiles. It can't be done where nobody carries the element.
const Lesson* exercise()
{
    const Lesson* current = lesson();
    const bool isWaiting = current && current->handX > 0;
    // With nobody to carry the element the result is null, which lifts the limits on touches
    // instead of locking the player in.
    return isWaiting && BattleScene::getInstance()->petRow.fighters(current->element) > 0 ? current : nullptr;
}

class Guide : public Guidance
{
public:
    // The colons reach the function outside the class; without them this would call itself.
    bool isActive() override { return ::isActive(); }

    std::vector<int> firstTiles() override
    {
        if (!isActive())
            return {};
        const Lesson* current = lesson();
        // Two zeros mean that the guide is here but fixes nothing, as with SECOND_TILES, which has
        // tiles to come but none for the row. An empty list means that the guide isn't in this
        // battle.
        return current && !current->first.empty() ? current->first : std::vector{0, 0};
    }

    std::vector<int> nextTiles() override
    {
        const Lesson* current = lesson();
        if (!current)
            return {};
        // Asking has an effect here: the step is over afterwards. The first tiles must therefore
        // be asked for before these, or their lesson is gone.
        if (current->step == FIRST_TILES) // these are all that it is for
            tutorial->nextStep();
        return current->next;
    }

    Charge chargeOf(const std::string& petId) override
    {
        const int step = currentStep();
        if (step == SKILL_IS_READY && petId == FIRST_CHARGED_PET)
            return ALWAYS;
        // Covers 1002041 to 1002043. SKILL_IS_READY is the smaller number 100208, so other pets
        // are left to chance during it.
        return step >= SECOND_TILES && step <= CHAIN_OF_FOUR ? NEVER : BY_CHANCE;
    }

    bool hitsSurely(const std::string& subSkillId) override
    {
        return currentStep() == SURE_HIT && subSkillId == SURE_SUB_SKILL;
    }
};
}

Guidance& BattleGuide::guidance()
{
    static Guide guide;
    return guide;
}

// --- The player's turn

bool BattleGuide::allowsTile(int element)
{
    const Lesson* current = exercise();
    return !current || current->element == element;
}

bool BattleGuide::allows(Gesture gesture, int tiles)
{
    const Lesson* current = exercise();
    if (!current)
        return true;
    // CHAIN_OF_FOUR accepts a shot with exactly four tiles and refuses three. ONE_TILE sets no
    // number, so its element and gesture decide.
    return gesture == current->gesture && (current->tiles == ANY || current->tiles == tiles);
}

void BattleGuide::done(BattleScene& scene)
{
    // Kept from before nextStep, since a later call would describe the following step.
    const Lesson* current = exercise();
    if (!current || tutorial->step().type != GuideStep::BATTLE)
        return;
    scene.remove(BlockLayer::TAG);
    tutorial->nextStep();
    // Otherwise the next step waits for a later check, such as the one at the start of a turn.
    if (current->goesOnAtOnce)
        scene.checkTutorial();
}

bool BattleGuide::timeRuns()
{
    // The timer stands still while a step is being explained, except for the step that is about
    // giving up the turn.
    return !isActive() || !tutorial->isActive() || currentStep() == GIVE_UP_TURN; // it may wait for what isn't there
}

bool BattleGuide::allowsGivingUp()
{
    return timeRuns();
}

void BattleGuide::turnOpened(BattleScene& scene)
{
    // turnBegins passes over this step, because the tiles can't be touched yet at that point.
    if (isActive() && currentStep() == WAIT_FOR_BOARD)
        scene.checkTutorial();
}

// --- The scene

void BattleGuide::skillShown(BattleScene& scene, const std::string& petId)
{
    if (currentStep() != SKILL_IS_READY || petId != FIRST_CHARGED_PET)
        return;
    tutorial->nextStep();
    scene.checkTutorial();
}

void BattleGuide::turnBegins(BattleScene& scene)
{
    const int step = currentStep();
    // These two are checked later: one when the skill's button is shown, the other when the board
    // opens.
    if (step != SKILL_IS_READY && step != WAIT_FOR_BOARD)
        scene.checkTutorial();
}

void BattleGuide::point(BattleScene& scene)
{
    const Lesson* current = exercise();
    if (!current || tutorial->step().type != GuideStep::BATTLE)
        return;
    // In a window 960 wide, a handX of 285 puts the hand at x = 675.
    const Vec2 at{Director::windowSize().width - current->handX, TILES_Y};
    // Takes away an earlier block first, so that two never lie over each other.
    scene.remove(BlockLayer::TAG);
    scene.add(BlockLayer::createWithBattle(at, current->hand, current->shownTiles));
}

void BattleGuide::press(BattleScene& scene)
{
    if (currentStep() == CHAIN_OF_TWO)
    {
        if (BattlePet* pet = scene.pet(GUIDED_PET))
            pet->clickSkillMenu();
        scene.checkTutorial();
    }
    else if (tutorial->previousStepID() == GIVE_UP_TURN) // done with this press
        scene.board()->clickSkipCombo();
}

// Not all of its own steps may have come up.
void BattleGuide::leaveBattle(const BattleScene& scene)
{
    // Has to come before the loop, which moves the guide past its battle steps and so hides from
    // repeatBattle that it was here.
    if (scene.outcome != Battle::WON)
        repeatBattle(scene);
    while (isActive())
        tutorial->nextStep();
}

void BattleGuide::repeatBattle(const BattleScene& scene)
{
    // The guide may already have moved on to the result screen when the server refuses a victory,
    // and it has to be taken back from there too.
    const bool isAtResult = tutorial->isActive() && tutorial->isActiveByTag(BattleResultLayer::TAG);
    if (scene.order.type == BATTLE_CAMPAIGN && (isActive() || isAtResult))
        tutorial->repeatLevel();
}

int BattleGuide::stepAfterLevel(int levelId)
{
    for (const auto& row : AFTER_LEVELS)
        if (row.level == levelId)
            return row.step;
    return 0;
}

bool BattleGuide::leadsToHub()
{
    return tutorial->isActive() && tutorial->isActiveByTag(MainCity::TAG);
}
