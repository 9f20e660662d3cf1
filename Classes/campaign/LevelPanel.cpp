/*
 * Shows one level: its scene and monster, the battles left, the rewards, the conditions for stars
 * and two sweep buttons. open() notes the level's id, and fill() then builds everything anew from
 * the level's row and the player's records. refresh() does the same for the level already shown,
 * after a sweep or a reset of battles has changed the figures. The buttons decide nothing here:
 * pressed() hands them to the screen, which tells them apart by tag.
 */
#include "campaign/LevelPanel.h"

#include "campaign/BattleQuickly.h"
#include "campaign/RaidMap.h"
#include "guide/Tutorial.h"
#include "items/MoneyTag.h"
#include "items/RewardIcons.h"
#include "player/GameUser.h"
#include "ui/SpineFile.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr Vec2 SCENE{191, 545};
constexpr float SCENE_WIDTH = 362;
constexpr int REWARDS = 4; // that there is room for
constexpr Vec2 FIRST_REWARD{73, 302};
constexpr float REWARD_STEP = 79, REWARD_SCALE = 0.75f;
constexpr float GAINS_Y = 244;
constexpr float FIRST_CONDITION = 194, CONDITION_STEP = 30;
constexpr float BUTTONS_Y = 65;
constexpr float GROWTH = 0.2f; // seconds

constexpr Color LIGHT{255, 253, 243};
const TextStyle INFO{.size = 16, .color = {209, 183, 156}, .outline = {BLACK, 1}, .box = {177, 60}};
const TextStyle BATTLES{.size = 18, .color = LIGHT, .outline = {BLACK, 1}};
const TextStyle BATTLES_CAPTION{.size = 18, .color = {209, 183, 156}, .outline = {BLACK, 1}};
const TextStyle CAPTION{.size = 22, .color = {255, 200, 92}};
const TextStyle GAIN{.size = 22, .color = LIGHT};
const TextStyle CONDITION{.size = 18, .color = LIGHT};

// What comes with the first victory alone wears a mark.
void markFirstTime(Node* icons)
{
    for (const Ref<Node>& icon : icons->children())
        icon->add(Sprite::create("ui_shouci.png"),
                  {.at = {icon->width(), icon->height()}, .anchor = TOP_RIGHT, .scale = 1.3f});
}
}

bool LevelPanel::init()
{
    setSize(SIZE);
    setAnchor(CENTER);
    setVisible(false);
    onTouch({.began = [this](const Touch& touch) { return isOpen() && contains(touch); }});
    return true;
}

// --- Opening and closing

void LevelPanel::open(const Value& level, float wait)
{
    // A closing run would otherwise go on and hide the panel that opens now.
    stopActions();
    // Set before fill(), whose parts read the id for the battles, the first victory and the
    // button's caption.
    id = level["levelID"].asInt();
    fill(level);
    setVisible(true);
    setScale(1);
    // In the tutorial the panel is there at once, without the wait and with the map's buttons left
    // as they are.
    if (!tutorial->isActive())
        popIn(wait);
}

void LevelPanel::popIn(float wait)
{
    BaseLayer* map = screenOf(this);
    map->setEnableAllButtons(false);
    setScale(0);
    // With a wait of 0.15 the panel has its full size after 0.35 seconds, and then the last step
    // gives the map its buttons back.
    run({delay(wait), backOut(scaleTo(GROWTH, 1)), call(map, [map] { map->setEnableAllButtons(true); })});
}

void LevelPanel::close()
{
    // From here on isOpen() is false and touches pass the panel by, though it is still shrinking.
    id = 0;
    stopActions();
    run({scaleTo(GROWTH, 0.1f), vanish()});
}

// --- What it shows

void LevelPanel::refresh()
{
    // Built from the table again, so that only the id has to be kept. A closed panel stays as it
    // is.
    if (isOpen())
        fill(user->getBaseLevelMap()[IntToStr(id)]);
}

void LevelPanel::fill(const Value& level)
{
    removeChildren();
    // The background goes in first, below all that follows.
    Utils::CreateBG(this, 0, 0, int(SIZE.width), int(SIZE.height), 10);
    addChapter(level);
    addRewards(level);
    addConditions(level);
    addButtons();
}

void LevelPanel::addChapter(const Value& level)
{
    const Value& chapter = user->getBaseRaidMap()[level["campaign"].asString()];
    Node* scene = add(Sprite::createFromFile(chapter["display_pic"].asString()), {.at = SCENE, .anchor = TOP_CENTER});
    scene->setScale(scaleToWidth(scene, SCENE_WIDTH));
    // A dark strip behind the description. It is 66 high and so reaches from 479 to 545, the upper
    // edge of the scene.
    add(ColorLayer::create({0, 0, 0, 160}, {SCENE_WIDTH, INFO.box.height + 6}), {.at = {10, 479}});
    add(Label::create(lang(level["info"].asString()), INFO), {.at = {181, 479}, .anchor = BOTTOM_LEFT});
    add(Sprite::create("ui_fuben_miaoshu.png"), {.at = {228, 408}});
    const Node* battles = add(Label::create(battlesLeftText(id), BATTLES), {.at = {342, 396}, .anchor = BOTTOM_RIGHT});
    // The caption ends where the number begins, however wide that is: a number 30 wide puts its
    // right edge at 312.
    add(Label::create("剩余挑战次数:", BATTLES_CAPTION),
        {.at = battles->position() - Vec2{battles->width(), 0}, .anchor = BOTTOM_RIGHT});

    const Value& monster = user->getBaseMonsterMap()[level["monster_ID"].asString()];
    add(SpineFile::createSpine(monster["body_id"].asString()), {.at = {70, 400}})->playSpineAnimLoop("load");
}

void LevelPanel::addRewards(const Value& level)
{
    // A level without a record has not been won yet, and shows the rewards of the first victory.
    const bool isFirst = !user->getUserLevelMap().has(IntToStr(id));
    const ValueVector all = rewardsIn(level[isFirst ? "fb_rewards" : "rewards_show"]);
    ValueVector rewards;
    // The list is flat, an id and then its count, so four rewards are eight values. Of six rewards
    // the last two are dropped. The limit must stay even, or a pair would be torn apart.
    for (int i = 0; i < std::min(all.size(), 2 * REWARDS); ++i)
        rewards.push_back(all[i]);
    add(Label::create("获得", CAPTION), {.at = {54, 353}});
    Node* icons = add(createRewardIcons(rewards, {.step = {REWARD_STEP, 0}, .scale = REWARD_SCALE, .counts = false}),
                      {.at = FIRST_REWARD});
    if (isFirst)
        markFirstTime(icons);

    const float expPerStamina = user->getBaseTrainerExpMap()[IntToStr(user->level)]["strength_exp"].asFloat();
    // Experience depends on the stamina spent and on the player's present level, and is rounded
    // down: 5 stamina at 2.5 each give 12. After a rise in level refresh() brings the new amount.
    const int exp = int(level["strength"].asFloat() * expPerStamina);
    add(MoneyTag::create(MONEY_EXP, exp, {.text = GAIN, .iconScale = 1, .gap = 3, .icon = "ui_expicon.png"}),
        {.at = {40, GAINS_Y}, .anchor = MIDDLE_LEFT});
    add(MoneyTag::create(MONEY_GOLD, level["gold"].asInt(), {.text = GAIN, .gap = 3}),
        {.at = {223, GAINS_Y}, .anchor = MIDDLE_LEFT});
}

void LevelPanel::addConditions(const Value& level)
{
    float y = FIRST_CONDITION;
    // The three lines stand at 194, 164 and 134, in the order of the columns star_condition1 to
    // star_condition3.
    for (int star = 1; star <= 3; ++star, y -= CONDITION_STEP)
    {
        const int value = level["star_condition" + IntToStr(star)].asInt();
        add(Sprite::create("ui_fuben_miaoshu.png"), {.at = {162, y}});
        add(Sprite::create("ui_buzhen_xingji.png"), {.at = {44, y}, .scale = 0.8f});
        add(Label::create(lang(user->getStringByLevelCondtion(star, value)), CONDITION),
            {.at = {65, y}, .anchor = MIDDLE_LEFT});
    }
}

void LevelPanel::addButtons()
{
    Menu* menu = add(Menu::create(), {.tag = MENU});
    const auto addButton = [&](const char* caption, float x, int tag) {
        menu->add(createTextButton(caption, ORANGE_BUTTON, button(this, &LevelPanel::pressed)),
                  {.at = {x, BUTTONS_Y}, .tag = tag});
    };
    // The caption follows the kind of level, as does the number of rounds in RaidMap::sweep(). The
    // tags are those that RaidMap::clickButton() looks for.
    addButton(isElite(id) ? "fbxt055" : "fbxt009", 114, BattleQuickly::SWEEP_SEVERAL);
    addButton("速战", 283, BattleQuickly::SWEEP_ONCE);
}

void LevelPanel::pressed(Node* button)
{
    screenOf(this)->clickButton(button);
}
