/*
 * Sets up a battle behind a curtain with a progress bar, in a fixed chain of steps.
 * onEnterForBattle runs a step, lets the bar move during its pause and then calls itself with the
 * next one. The data comes first, because the look, the skeletons and the fighters are made from
 * it. Sheets and skeletons are loaded by timers that run on beside the chain, so a step must not
 * count on them having finished.
 */
#include "battle/BattleHud.h"
#include "battle/BattleMenu.h"
#include "battle/BattleScene.h"
#include "battle/BattleSetups.h"
#include "battle/ComboSkillLayer.h"
#include "battle/ComboSpine.h"
#include "player/GameUser.h"
#include "ui/LoadBar.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr const char* SHEETS[] = {
    "zidongzhandouEff.plist", "battleUI.plist",     "tavrombellefangshe.plist", "guaiwuchuxian.plist",
    "kaizhanEff.plist",       "dierboEff.plist",    "disanboEff.plist",         "yuansukuang.plist",
    "dianjiyuansu.plist",     "yuansuposui.plist",  "jinengbaoqi_baoqi.plist",  "battleSkillFont.plist",
    "gaojiyuansukuang.plist", "skillTipsEff.plist", "tongyongshouji.plist",     "jineng_jiaxue.plist",
    "buff_effect.plist",
};

constexpr int PICTURES = 4; // to wait with; each has a tip of its own
const TextStyle TIP{.size = 24, .outline = {BLACK, 1}};

// Fighters and combos, those that are seen first at the front.
std::vector<std::string> skeletonsOf(const BattleSetup& setup)
{
    std::vector<std::string> names;
    const auto add = [&names](const std::string& name) {
        // Each name may appear once, and the order of adding is kept, so a list is searched here
        // instead of using a sorted set.
        if (std::ranges::find(names, name) == names.end())
            names.push_back(name);
    };
    const auto addSide = [&](const std::vector<FighterData>& fighters) {
        // Counted anew for each side, as the combo depends on how many carry an element. Fighters
        // with {1, 6} and {6} give one carrier of 1 and two of 6, so the combo of 6 for two is
        // loaded.
        std::map<int, int> carriers; // of each element
        for (const FighterData& fighter : fighters)
        {
            add(fighter.body);
            for (const int element : fighter.elements)
                ++carriers[element];
        }
        for (const auto& [element, count] : carriers)
        {
            add(ComboSpine::introOf(element));
            add(setup.book->comboSkill(element, count).comboEffect);
        }
    };
    addSide(setup.pets);
    // Each wave is a side of its own: carriers from different waves don't add up.
    for (const Wave& wave : setup.waves)
        addSide(wave.monsters);
    add("zhandoushengli"); // the sign of victory
    return names;
}
}

// One after the other, so that the bar moves and the picture is drawn in between.
struct BattleScene::LoadingStep
{
    int percent;
    float pause; // after it
    void (BattleScene::*work)();
};

// The last entry must have 100 percent: that ends the chain, and any earlier entry reads the
// percent of the one after it.
const BattleScene::LoadingStep BattleScene::LOADING[] = {
    {0, 0.3f, &BattleScene::initImage},     {15, 0.3f, &BattleScene::initData}, {30, 0.3f, &BattleScene::initLook},
    {40, 0.3f, &BattleScene::initUI},       {50, 0.3f, &BattleScene::initPets}, {70, 0.3f, &BattleScene::initMonsters},
    {95, 0.2f, &BattleScene::initControls}, {100, 0, &BattleScene::initFinish},
};

void BattleScene::initLoading()
{
    sheets.add("loadscene.plist"); // the bar's
    const int picture = getRandIndex(1, PICTURES + 1);
    // The z keeps the curtain above what the later steps add to the scene.
    Node* curtain = add(Layer::create(), {.tag = LOADING_SCREEN, .z = 1});
    Sprite* ground = curtain->add(Sprite::create(formatText("battleloading%d.png", picture)), {.at = size().center()});
    AdaptationScreenScale(ground);
    curtain->add(LoadBar::create(), {.name = "bar"});
    curtain->add(Label::create(lang(formatText("loadingtips0%d", picture)), TIP), {.at = {width() / 2, 75}});
    onEnterForBattle(LOADING);
}

void BattleScene::onEnterForBattle(const LoadingStep* step)
{
    (this->*step->work)();
    // By now initFinish has removed the curtain, so the bar below could no longer be found, and
    // there is no next step to read.
    if (step->percent == 100)
        return;
    // The bar heads for the next step's mark: after the step at 15 it moves to 30 within 0.3
    // seconds.
    child(LOADING_SCREEN)->child<LoadBar>("bar")->setToComplete(step->pause, step[1].percent);
    run({delay(step->pause), callBack({this, [this, step] { onEnterForBattle(step + 1); }})});
}

// A file each frame, so that the bar never stands still.
void BattleScene::initImage()
{
    // The position lives inside the timer's function and lasts from frame to frame; nothing else
    // can read it.
    everyFrame("sheets", [this, next = size_t(0)](float) mutable {
        sheets.add(SHEETS[next]);
        if (++next == std::size(SHEETS))
            stopTimer("sheets");
    });
}

void BattleScene::initData()
{
    isAuto = BattleMenu::startsOnAuto(order.type);
    setUp(setUpBattle(order));
}

void BattleScene::initLook()
{
    look = lookOf(order);
    // The names are worked out once, and the number of finished skeletons tells which is next.
    // Adding to skeletons elsewhere before the timer stops would make it skip a name.
    everyFrame("skeletons", [this, names = skeletonsOf(data())](float) {
        if (skeletons.size() == names.size())
            return stopTimer("skeletons");
        const std::string& name = names[skeletons.size()];
        skeletons.emplace_back(Skeleton::create(name + ".json", name + ".atlas"));
    });
}

void BattleScene::initUI()
{
    // How far the timer has come isn't known here, so the whole list is gone through.
    for (const char* sheet : SHEETS) // those that a slow machine hasn't come to
        sheets.add(sheet);
    BattleHud::build(*this);
}

void BattleScene::initControls()
{
    add(ComboSkillLayer::createComboSkillLayer(this), {.tag = BOARD});
    add(BattleMenu::create(this), {.tag = MENU});
    showAutoBanner();
    add(Layer::create(), {.tag = NUMBERS});
    add(Layer::create(), {.tag = OVERLAY});
}

void BattleScene::initFinish()
{
    remove(LOADING_SCREEN);
    user->playMusic("battle.mp3");
    start();
    // Needs the header from initUI and belongs here, where it runs once per battle.
    BattleHud::showFirstStrike(*this, petFirstValue, monsterFirstValue);
}
