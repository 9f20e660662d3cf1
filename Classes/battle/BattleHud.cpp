/*
 * Builds the scenery and the header of a battle and keeps its counters up to date. build comes
 * first, since it creates the layers that the other functions look up by tag. Battles between
 * players show two names, while the others show a title and the wave. The wave and the round are
 * replaced under a tag of their own at each call, and neither is drawn while the battle is being
 * skipped.
 */
#include "battle/BattleHud.h"

#include "battle/BattleScene.h"
#include "player/GameUser.h"
#include "ui/SpineFile.h"
#include "ui/Utils.h"

namespace
{
constexpr float TITLE_DROP = 25; // from the window's upper edge
constexpr float ROUND_DROP = 60;
constexpr float NAME_GAP = 30; // beside the sign between two names
constexpr float FIRST_STRIKE_GAP = 50;
constexpr Color SHADE{0, 0, 0, 150};

// In the header.
constexpr int ROUND = 1;
// Names and title carry no tag, so replacing a counter leaves them alone.
constexpr int WAVE = 2;

const TextStyle TITLE{.size = 30, .color = {255, 171, 22}, .outline = {BLACK, 2}};
const TextStyle COUNT{.size = 25, .outline = {BLACK, 1}};
const TextStyle FIRST_STRIKE{.size = 24, .color = {255, 204, 51}, .outline = {BLACK, 2}};

void addGround(BattleScene& scene)
{
    Sprite* ground = scene.add(Sprite::createFromFile(scene.look.ground + ".png"),
                               {.at = scene.size().center(), .tag = BattleScene::GROUND});
    AdaptationScreenScale(ground);
    // A campaign ground needs a second file of the same name with _am at the end, for its moving
    // parts.
    if (scene.order.type == BATTLE_CAMPAIGN)
        ground->add(SpineFile::createSpine(scene.look.ground + "_am"))->playSpineAnimLoop("anim");
}

void addNames(BattleScene& scene)
{
    const Vec2 middle{scene.width() / 2, scene.height() - TITLE_DROP};
    Node* header = scene.child(BattleScene::HEADER);
    header->add(Sprite::create("ui_duizhanvs.png"), {.at = middle});
    // Each name is anchored on the side of the sign, so a long one grows outwards and not over it.
    header->add(Label::create(user->nickName, TITLE), {.at = middle - Vec2{NAME_GAP, 0}, .anchor = MIDDLE_RIGHT});
    header->add(Label::create(scene.look.opponent, TITLE), {.at = middle + Vec2{NAME_GAP, 0}, .anchor = MIDDLE_LEFT});
}

bool isBetweenPlayers(BattleType type)
{
    return type == BATTLE_ARENA || type == BATTLE_TRIAL || type == BATTLE_RIVAL || type == BATTLE_LEAGUE;
}
}

void BattleHud::build(BattleScene& scene)
{
    addGround(scene);
    scene.add(ColorLayer::create(SHADE), {.tag = BattleScene::FLASH, .visible = false});
    // The header has to exist before the names or the title are added, as both fetch it by tag.
    for (const int layer : {BattleScene::HEADER, BattleScene::FIELD, BattleScene::EFFECTS})
        scene.add(Layer::create(), {.tag = layer});

    if (isBetweenPlayers(scene.order.type))
        return addNames(scene);
    scene.child(BattleScene::HEADER)
        ->add(Label::create(scene.look.title, TITLE), {.at = {scene.width() / 2, scene.height() - TITLE_DROP}});
    showWave(scene);
}

void BattleHud::showWave(BattleScene& scene)
{
    if (scene.isSkip || isBetweenPlayers(scene.order.type))
        return;
    Node* header = scene.child(BattleScene::HEADER);
    // Without this the new plate would lie over the old one. On the first call, from build, there
    // is nothing to remove yet.
    header->remove(WAVE);
    Sprite* plate = header->add(Sprite::create("ui_lanbo.png"),
                                {.at = {scene.width() - 20, scene.height() - 20}, .anchor = TOP_RIGHT, .tag = WAVE});
    const std::string text = formatText("%d/%d", scene.waveIndex, scene.waveCount);
    plate->add(createSpriteTTF(text, "ui_lan"), {.at = plate->size().center()});
}

void BattleHud::showRound(BattleScene& scene)
{
    if (scene.isSkip)
        return;
    Node* header = scene.child(BattleScene::HEADER);
    header->remove(ROUND);
    header->add(Label::create(formatText("%d/%d", scene.roundNumber, scene.roundLimit), COUNT),
                {.at = {scene.width() / 2, scene.height() - ROUND_DROP}, .tag = ROUND});
}

// A badge and a number on each side of the round.
void BattleHud::showFirstStrike(BattleScene& scene, int own, int enemy)
{
    const Vec2 middle{scene.width() / 2, scene.height() - ROUND_DROP};
    Node* header = scene.child(BattleScene::HEADER);
    // The side is -1 or 1 and serves as a factor for the offsets, so other values would shift the
    // distances.
    const auto add = [&](int value, float side) {
        const Vec2 anchor = side < 0 ? MIDDLE_RIGHT : MIDDLE_LEFT;
        Node* number = Label::create(IntToStr(value), FIRST_STRIKE);
        Node* badge = Sprite::create("ui_qinmidu_xianshouz.png");
        // Both sides read badge, then number, from left to right, so the part next to the middle
        // differs.
        Node* inner = side < 0 ? number : badge;
        Node* outer = side < 0 ? badge : number;
        const float x = middle.x + side * FIRST_STRIKE_GAP;
        header->add(inner, {.at = {x, middle.y}, .anchor = anchor});
        // On the left, an inner part 30 wide reaches from 50 to 80 off the middle, and the outer
        // one begins at 50 + 30 + 10 = 90.
        header->add(outer, {.at = {x + side * (inner->width() + 10), middle.y}, .anchor = anchor});
    };
    // These parts have no tag and are never replaced, so a second call would draw over the first.
    add(own, -1);
    add(enemy, 1);
}
