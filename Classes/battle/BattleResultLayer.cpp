/*
 * Shows how a battle ended and leads the player away from it. An empty result means defeat, with
 * hints on growing stronger; otherwise a victory animation plays and changeUI() replaces it with
 * the rewards and, where there are some, boxes. After a campaign battle the pets' experience comes
 * in between, and a tap then brings the rewards sooner. Closing may ask first because of the
 * boxes, and goes on to a level-up popup or to the scene that fits the type.
 */
#include "battle/BattleResultLayer.h"

#include "battle/BattleEnding.h"
#include "battle/ResultBoxes.h"
#include "battle/ResultPanels.h"
#include "city/MainCity.h"
#include "city/UserLvUpdata.h"
#include "equipment/PetEquip.h"
#include "pets/PetLvup.h"
#include "player/GameUser.h"
#include "ui/Question.h"
#include "ui/Screens.h"
#include "ui/SpineFile.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
// The timer's name, by which changeUI() stops it.
constexpr const char* LATER = "rewards";
constexpr float PET_EXP_AFTER = 1.5f;
// A campaign battle waits longer, so that the pets' experience, shown from 1.5 s, can be read
// until 6 s.
constexpr float LEVEL_REWARDS_AFTER = 6, REWARDS_AFTER = 1.6f;

constexpr Size VICTORY{950, 330};
constexpr Size DEFEAT{982, 300};
constexpr float CLOSE_Y = -50;

// Ways to grow stronger: what the hub opens.
constexpr struct
{
    // The screen is a number for MainCity::createScene(), either one of the hub's buttons or the
    // tag of a layer.
    const char* picture;
    int screen;
} WAYS[] = {{"ui_jiesuan_wupk1.png", HubButton::DRAWS},
            {"ui_jiesuan_wupk2.png", PetEquip::TAG},
            {"ui_jiesuan_wupk3.png", PetLvup::TAG}};
constexpr float WAY_STEP = 185;
const TextStyle CAPTION{.size = 25, .color = RESULT_TEXT.color};
}

// This and the functions below differ only in the type they pass on. It decides the timing, which
// rewards and boxes are shown, and where closing leads.
BattleResultLayer* BattleResultLayer::createResult(const ValueMap& result)
{
    return make<BattleResultLayer>(BATTLE_CAMPAIGN, result);
}
BattleResultLayer* BattleResultLayer::createResultForPvp(const ValueMap& result)
{
    return make<BattleResultLayer>(BATTLE_ARENA, result);
}
BattleResultLayer* BattleResultLayer::createResultForChallenge(const ValueMap& result)
{
    return make<BattleResultLayer>(BATTLE_CHALLENGE, result);
}
BattleResultLayer* BattleResultLayer::createResultForTrial(const ValueMap& result)
{
    return make<BattleResultLayer>(BATTLE_TRIAL, result);
}
BattleResultLayer* BattleResultLayer::createResultForPark(const ValueMap& result)
{
    return make<BattleResultLayer>(BATTLE_PARK, result);
}
BattleResultLayer* BattleResultLayer::createResultForWorldBoss(const ValueMap& result)
{
    return make<BattleResultLayer>(BATTLE_WORLD_BOSS, result);
}
BattleResultLayer* BattleResultLayer::createResultForRival(const ValueMap& result)
{
    return make<BattleResultLayer>(BATTLE_RIVAL, result);
}
BattleResultLayer* BattleResultLayer::createResultForGHRaid(const ValueMap& result)
{
    return make<BattleResultLayer>(BATTLE_GUILD_RAID, result);
}
BattleResultLayer* BattleResultLayer::createResultForInfinite(const ValueMap& result)
{
    return make<BattleResultLayer>(BATTLE_ENDLESS, result);
}
BattleResultLayer* BattleResultLayer::createResultForLeague(const ValueMap& result)
{
    return make<BattleResultLayer>(BATTLE_LEAGUE, result);
}

bool BattleResultLayer::init()
{
    setTag(TAG);
    takeTouches({this, &BattleResultLayer::touched});
    add(ColorLayer::create({0, 0, 0, 200}));
    panel = add(Node::create(), {.at = size().center(), .anchor = CENTER, .tag = PANEL});
    // Emptiness alone tells defeat from victory, so whoever creates the layer after a win must put
    // at least one entry into the result.
    user->playSound(result.empty() ? "fail.mp3" : "success.mp3");
    if (result.empty())
        showFailUI();
    else
        showWinUI();
    return true;
}

// --- Victory

void BattleResultLayer::showWinUI()
{
    const bool isLevel = type == BATTLE_CAMPAIGN;
    panel->setSize(VICTORY);
    auto* victory = panel->add(SpineFile::createSpine("zhandoushengli"), {.at = VICTORY.center()});
    victory->setScale(-1, 1);
    victory->playSpineAnimLoop(isLevel ? "zhandoushengli_a" : "zhandoushengli_b");
    // Runs on the panel, so that changeUI() can cancel it along with the panel's other actions.
    if (isLevel)
        panel->run({delay(PET_EXP_AFTER), call(this, &BattleResultLayer::showPetExpUI)});
    once(isLevel ? LEVEL_REWARDS_AFTER : REWARDS_AFTER, LATER, [this](float) { changeUI(); });
}

void BattleResultLayer::showPetExpUI()
{
    showPetExp(panel, result);
    // Taps count only from here on; in other kinds of battle the flag stays false and the timer
    // alone goes on.
    goesOnByTap = true;
}

void BattleResultLayer::touched(const Touch&)
{
    if (goesOnByTap)
        changeUI();
}

void BattleResultLayer::changeUI()
{
    // Flag and timer both lead here, so both are cleared first. Otherwise a second tap, or the
    // timer after a tap, would build the rewards again.
    goesOnByTap = false;
    stopTimer(LATER);
    panel->stopActions();
    panel->removeChildren();
    // The size must be set before the rest, since the boxes and the close button are placed by it.
    panel->setSize(rewardsSize(type));
    showRewards(panel, type, result);
    boxes = ResultBoxes::create(type, result, panel->size());
    // create() may give null; close() and answered() check for that too.
    if (boxes)
        panel->add(boxes, {.tag = BOXES});
    addClose(BLUE_BUTTON);
    checkTutorial();
}

// --- Defeat

void BattleResultLayer::showFailUI()
{
    panel->setSize(DEFEAT);
    addResultBoard(panel, "ui_jinjiedadibanhui.png");
    const float middle = DEFEAT.width / 2;
    Node* ribbon = panel->add(Sprite::create("ui_shidaidihuise.png"), {.at = {middle, DEFEAT.height + 30}});
    ribbon->add(Sprite::create("ui_biaoti_zahndousb.png"), {.at = {ribbon->width() / 2, 68}});
    panel->add(Label::create(lang("fbxt051"), CAPTION), {.at = {middle, 235}});
    // The three pictures stand around the middle at 306, 491 and 676.
    float x = middle - WAY_STEP;
    for (const auto& way : WAYS)
    {
        const auto go = [this, screen = way.screen] {
            // Keeps a second press from replacing the scene again.
            setEnableAllButtons(false);
            Director::replaceScene(MainCity::createScene(screen));
        };
        panel->add(MenuItem::create(Sprite::create(way.picture), button(this, go)), {.at = {x, 110}});
        x += WAY_STEP;
    }
    addClose(ORANGE_BUTTON);
    // Belongs to the layer and not to the panel, so it is placed from the window's lower edge.
    add(Label::create(lang("xtts135"), {.size = 22}), {.at = {width() / 2, 30}});
    checkTutorial();
}

// --- Back to where it began

void BattleResultLayer::addClose(ButtonStyle style)
{
    // Uses the panel's width, so the panel needs its final size before this. The negative CLOSE_Y
    // puts the button below the panel.
    panel->add(Menu::create(), {.tag = MENU})
        ->add(createTextButton("queding", style, button(this, &BattleResultLayer::close)),
              {.at = {panel->width() / 2, CLOSE_Y}, .tag = CLOSE});
}

void BattleResultLayer::close()
{
    if (!buttonsEnabled)
        return;
    // While the boxes count as closed, the player is asked before leaving them behind.
    if (boxes && boxes->areClosed())
        askFirst(this, lang("xtqr013"), {this, &BattleResultLayer::goBack}, {.size = {410, 210}});
    else
        goBack();
}

// A new level is told first; that popup leads on to the campaign.
void BattleResultLayer::goBack()
{
    setEnableAllButtons(false);
    // A defeat has an empty result and thus no level here, so it takes the direct way back.
    const int levelBefore = result["levelBefore"].asInt();
    // Found before removeFromParent(), after which the layer no longer hangs in that screen.
    BaseLayer* battle = screenOf(this);
    if (levelBefore == 0 || !battle)
        return Director::replaceScene(sceneAfter(type));
    UserLvUpdata* levelUp = UserLvUpdata::create();
    levelUp->initUI(levelBefore, user->level);
    levelUp->returnMode = UserLvUpdata::TO_CAMPAIGN;
    // From here on only local variables are used, since removal may end this layer's life.
    removeFromParent();
    battle->openPopup(levelUp);
}

void BattleResultLayer::clickButton(Node* sender)
{
    // Goes through close() with its question, while CLOSE below leads straight to the city. Other
    // tags do nothing.
    if (sender->tag() == GUIDED_CLOSE)
        close();
    else if (sender->tag() == CLOSE)
        Director::replaceScene(MainCity::createScene());
    else if (sender->tag() == GUIDED_RECHARGE)
        Director::replaceScene(MainCity::createScene(HubButton::FIRST_RECHARGE));
}

// --- What a box holds

void BattleResultLayer::answered(Package& reply)
{
    // Without boxes, as after a defeat or before the rewards are shown, the reply is dropped.
    if (boxes)
        boxes->answered(reply);
}
