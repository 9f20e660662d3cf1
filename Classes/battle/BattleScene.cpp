/*
 * Shows a battle while the rules inherited from Battle decide what happens in it. A static factory
 * packs the kind and its data into a BattleOrder, init() starts the loading, and later the rules
 * call the hooks such as showOpening(), showCombo() and showEnd(). With isSkip set, hooks like
 * these go on at once, mostly through Battle's own version; otherwise they show something first,
 * and a callback such as roundStart() or battleEnd() carries the battle on. A path that drops its
 * callback therefore leaves the battle standing still.
 */
#include "battle/BattleScene.h"

#include "battle/BattleEnding.h"
#include "battle/BattleGuide.h"
#include "battle/BattleHud.h"
#include "battle/BattleMenu.h"
#include "battle/BattleOpening.h"
#include "battle/BattlePet.h"
#include "battle/ComboSkillLayer.h"
#include "battle/ComboSpine.h"
#include "battle/Field.h"
#include "battle/rules/Numbers.h"
#include "battle/rules/Post.h"
#include "guide/BlockLayer.h"
#include "ui/Effects.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <cstdarg>

namespace
{
constexpr float AFTER_WAVE = 2; // seconds
constexpr float BEFORE_RESULT = 1;
constexpr int IN_FRONT = 10; // of all who stand in their places
constexpr int EFFECT = 2;    // the tag of a combo's

// Set in init() and not owning, so this pointer does not keep a finished scene alive.
Weak<BattleScene> current;
}

// --- The ten kinds

Scene* BattleScene::createScene(BattleOrder order)
{
    return Scene::create(make<BattleScene>(std::move(order)));
}

Scene* BattleScene::createSceneWithPve(const std::string& levelId)
{
    return createScene({.type = BATTLE_CAMPAIGN, .levelId = levelId});
}

Scene* BattleScene::createSceneWithPvP(int rank, const ValueMap& opponent)
{
    return createScene({.type = BATTLE_ARENA, .subject = opponent, .number = rank});
}

Scene* BattleScene::createSceneWithChallenge(const ValueMap& challenge, const ValueMap& level)
{
    return createScene(
        {.type = BATTLE_CHALLENGE, .levelId = level["levelID"].asString(), .subject = challenge, .level = level});
}

Scene* BattleScene::createSceneWithTrial(const ValueMap& floor)
{
    return createScene({.type = BATTLE_TRIAL, .subject = floor});
}

Scene* BattleScene::createSceneWithPark(const ValueMap& park)
{
    return createScene({.type = BATTLE_PARK, .subject = park});
}

Scene* BattleScene::createSceneWithWorldBoss(const ValueMap& boss, int64_t hp, int64_t fullHp)
{
    return createScene({.type = BATTLE_WORLD_BOSS,
                        .levelId = boss["levelID"].asString(),
                        .subject = boss,
                        .bossHp = limited(hp),
                        .bossFullHp = limited(fullHp)});
}

Scene* BattleScene::createSceneWithRival(int ringLevel, int place, const ValueMap& opponent)
{
    return createScene({.type = BATTLE_RIVAL, .subject = opponent, .number = ringLevel, .place = place});
}

Scene* BattleScene::createSceneWithGHRaid(const ValueMap& raid)
{
    return createScene({.type = BATTLE_GUILD_RAID, .subject = raid});
}

Scene* BattleScene::createSceneWithInfinite(const ValueMap& stage)
{
    return createScene({.type = BATTLE_ENDLESS, .subject = stage});
}

Scene* BattleScene::createSceneWithLeague(const ValueMap& opponent)
{
    return createScene({.type = BATTLE_LEAGUE, .subject = opponent});
}

// --- From its first to its last moment

BattleScene* BattleScene::getInstance()
{
    return current;
}

BattleScene::BattleScene(BattleOrder order) : order(std::move(order)) {}

BattleScene::~BattleScene() = default;

bool BattleScene::init()
{
    if (order.type != BATTLE_LEAGUE) // which guided steps would take for the campaign's map
        setTag(order.type);
    current = this;
    beginScene();
    initLoading();
    return true;
}

void BattleScene::left()
{
    // Changes the music only if the battle's own is still on, so anything else that plays is left
    // alone.
    if (Sound::music() == "battle.mp3") // none where the player wants none
        Sound::playMusic("main.mp3");
}

void BattleScene::note(const char* format, ...)
{
    va_list arguments;
    va_start(arguments, format);
    // Longer notes are cut to 199 characters and the closing zero.
    char line[200];
    std::vsnprintf(line, sizeof line, format, arguments);
    va_end(arguments);
    // The finished line goes in as an argument, since a percent sign in it would otherwise be read
    // as a format again.
    logLine("%s", line);
}

Guidance& BattleScene::guidance()
{
    return BattleGuide::guidance();
}

// --- Its parts

ComboSkillLayer* BattleScene::board() const
{
    return child<ComboSkillLayer>(BOARD);
}

BattlePet* BattleScene::pet(int post) const
{
    // The cast holds because makeFighter() creates every fighter of this scene as a BattlePet; a
    // null pointer stays null.
    return static_cast<BattlePet*>(getPetByTag(post));
}

void BattleScene::setPetZorder(BattlePet* pet, bool back)
{
    pet->setZ(back ? getPetOrder(pet->data.position) : IN_FRONT);
}

void BattleScene::setFlashVisible(bool visible)
{
    child(FLASH)->setVisible(visible);
}

void BattleScene::playSmAnim()
{
    forEachPet(&BattlePet::playSmAnim);
}

void BattleScene::resetSpeed()
{
    forEachPet(&BattlePet::resetSpeed);
}

void BattleScene::forEachPet(void (BattlePet::*function)())
{
    // Goes through positions 1 to 6, the player's side first in each, and passes over empty posts.
    // Each pet is looked up just before its call, so one that has gone in the meantime is not
    // touched.
    for (int position = 1; position <= 6; ++position)
        for (const bool playerSide : {true, false})
            if (BattlePet* each = pet(Post::of(playerSide, position)))
                (each->*function)();
}

// --- Where the rules hand over. What is skipped goes on at once.

// The scene draws a fighter as long as it is on the field, the rules know it as long as it lives.
std::shared_ptr<Fighter> BattleScene::makeFighter(const FighterData& data, bool isEnemy)
{
    const Ref<BattlePet> pet = BattlePet::create(*this, data, isEnemy);
    const Vec2 place = Field::placeOf(pet->post, size());
    child(FIELD)->add(pet.get(), {.at = place, .z = getPetOrder(data.position), .visible = false});
    pet->setBasePos();
    // The deleter deletes nothing, but the Ref it captured keeps the pet alive as long as the
    // rules hold their pointer. Field and rules thus own it together, and either may let go first.
    return {pet.get(), [pet](Fighter*) {}};
}

void BattleScene::showOpening()
{
    // Comes before the test for isSkip, so the wave is kept up to date even when its opening is
    // not played.
    BattleHud::showWave(*this);
    if (isSkip)
        return Battle::showOpening();
    BattleOpening::play(*this);
}

void BattleScene::opened()
{
    BattleHud::showRound(*this);
    const ValueVector none;
    // Waves after the second have no talks. talk() calls its callback at once for an empty list,
    // so roundStart() follows in either case.
    talk(waveIndex == 1   ? look.talksAtStart
         : waveIndex == 2 ? look.talksAtSecondWave
                          : none,
         {this, [this] { roundStart(); }});
}

void BattleScene::showRound()
{
    BattleHud::showRound(*this);
}

void BattleScene::playerTurn()
{
    if (isSkip)
        return Battle::playerTurn();
    board()->produceElementSkill();
    BattleGuide::turnBegins(*this);
}

void BattleScene::rowsChanged()
{
    // Before the battle has started, and while it is skipped, the labels are left as they are.
    if (!isSkip && battleStage != NOT_STARTED)
        board()->updateElementLabel();
}

void BattleScene::showAction(Fighter& fighter)
{
    if (isSkip)
        return Battle::showAction(fighter);
    static_cast<BattlePet&>(fighter).showAction();
}

void BattleScene::showFall(Fighter& fighter)
{
    auto& pet = static_cast<BattlePet&>(fighter);
    // Neither way calls Battle::showFall(). A skipped fall takes the pet off the field at once,
    // though the rules may still hold it.
    if (isSkip)
        pet.removeFromParent();
    else
        pet.showFall();
}

void BattleScene::showWaveWon()
{
    if (isSkip)
        return Battle::showWaveWon();
    run({delay(AFTER_WAVE), callBack({this, [this] { battleEnd(); }})});
}

void BattleScene::showEnd()
{
    // This clearing up happens for every outcome, skipped or not. The block layer has to go before
    // a victory talk puts up its own.
    setEnableAllButtons(false);
    BattleGuide::leaveBattle(*this);
    remove(BlockLayer::TAG);
    board()->comboSkillEnd();
    const Callback<void()> end{this, [this] { endBattle(*this); }};
    // A battle that was left or skipped ends here without cheers, talks or delay.
    if (isSkip || outcome == LEFT)
        return end();
    if (outcome == WON)
        forEachPet(&BattlePet::playWinAnim);
    // Victory talks take the place of the one second's wait; the result follows when the last of
    // them is closed.
    if (outcome == WON && !look.talksAtVictory.empty())
        talk(look.talksAtVictory, end);
    else
        run({delay(BEFORE_RESULT), callBack(end)});
}

// --- A combo: its intro fills the screen, then its effect strikes the field

void BattleScene::showCombo(const Combo& combo)
{
    if (isSkip)
        return Battle::showCombo(combo);
    Node* overlay = child(OVERLAY);
    overlay->add(ColorLayer::create({0, 0, 0, 200}));
    auto* intro = overlay->add(ComboSpine::createSpine(ComboSpine::introOf(combo.element)), {.at = size().center()});
    // The player's intro is mirrored and has animations of its own: at level 2 it plays
    // "combo2_l", the enemy's "combo2".
    if (combo.isPlayer)
        intro->setScale(-1, 1);
    intro->playSpineAnim(formatText(combo.isPlayer ? "combo%d_l" : "combo%d", combo.animLevel()), true);

    Sprite* plate =
        overlay->add(Sprite::create("ui_zuhejishanghai_di.png"), {.at = size().center() - Vec2{60, 130}, .scale = 0});
    // Lets the digits fade together with the plate they stand on.
    plate->setPassesOpacity(true);
    plate->add(createSpriteTTF(formatText("%.1f", double(combo.ratio)), "ui_zuhejishanghai_"),
               {.at = {35, 60}, .anchor = MIDDLE_LEFT});
    // Grows for 0.5 seconds, stands for 0.2, fades for 0.2 and then removes itself.
    plate->run({elasticOut(scaleTo(0.5f, 1.6f), 2), delay(0.2f), fadeOut(0.2f), removeSelf()});
}

void BattleScene::playComboEffectAnim()
{
    // Takes away the dark layer, the intro and a plate that may still be running, so the field is
    // in view for the strike.
    child(OVERLAY)->removeChildren();
    Node* effects = getSkillEffectLayer();
    // Two combos in a row would otherwise leave two effects under the same tag.
    effects->remove(EFFECT);
    auto* effect = effects->add(ComboSpine::createSpine(combo.skill->comboEffect),
                                {.at = Field::effectPoint(combo, size()), .tag = EFFECT});
    effect->setComboInfo(Post::isPlayers(combo.aim.post), !combo.skill->isMirror);
    effect->playSpineAnim(formatText("combo_skill%d", combo.animLevel()), true);
}

// --- Talks of a level that is new to the player

void BattleScene::talk(const ValueVector& talks, const Callback<void()>& ended, int next)
{
    // With three talks, 0, 1 and 2 are shown, and the call with 3 reports the end.
    if (next >= talks.size())
        return ended();
    // The list and the callback are captured as copies, because the caller's may be gone when the
    // player closes this talk; the empty list in opened() is a local, for one.
    BlockLayer::createWithTalk(talks[next].asVector(), {this, [=, this] { talk(talks, ended, next + 1); }})
        ->cover(this);
}

// --- What the player does

void BattleScene::setAuto()
{
    isAuto = !isAuto;
    BattleMenu::rememberAuto(order.type, isAuto);
    child<BattleMenu>(MENU)->refresh();
    showAutoBanner();
    if (isAuto)
    {
        // Switching on in the middle of a turn also takes over that turn; switching off leaves
        // what has been ordered.
        orderSkills();
        board()->setAuto();
    }
    showTips(lang(isAuto ? "xtts184" : "xtts185"));
}

void BattleScene::showAutoBanner()
{
    // Removing the old banner first makes it harmless to call this again while one is shown.
    remove(AUTO_BANNER);
    if (isAuto)
        add(playForever("zidongzhandou_", 0.05f), {.at = {width() / 2, height() - 100}, .tag = AUTO_BANNER});
}

// What is being shown ends as always; all that follows is played unseen.
void BattleScene::skipRest()
{
    setSkip();
    setEnableAllButtons(false);
    board()->setAuto();
}

void BattleScene::leaveBattle()
{
    setEnableAllButtons(false);
    battleExit();
}

void BattleScene::setEnableAllButtons(bool enabled)
{
    // The menu may not be there yet. Once the battle is decided or skipped, even a call with true
    // leaves the buttons off.
    if (auto* menu = child<BattleMenu>(MENU))
        menu->setEnabled(enabled && outcome == OPEN && !isSkip);
}

bool BattleScene::checkTutorial()
{
    HttpDelegate::checkTutorial();
    BattleGuide::point(*this);
    // The answer is true whatever the base class or the guide found.
    return true;
}

void BattleScene::clickButton(Node*)
{
    // The sender does not matter: the guide decides what the press does.
    BattleGuide::press(*this);
}
