/*
 * Plays the opening of a wave as a chain of steps, each of which starts the next through a delayed
 * call or the end of an animation. A boss puts a warning in front. The first wave then shows the
 * ball and the player's pets, while later waves go straight to the enemies. Enemies, tiles and
 * banner follow, and the banner's end calls scene.opened(). A step that doesn't pass control on
 * would leave the battle waiting, and the fighters and waveIndex must be in place before play().
 */
#include "battle/BattleOpening.h"

#include "battle/BattlePet.h"
#include "battle/BattleScene.h"
#include "battle/ComboSkillLayer.h"
#include "battle/rules/Post.h"
#include "ui/Effects.h"
#include "ui/Utils.h"

namespace
{
constexpr float PAUSE = 0.5f;      // between what follows each other
// How long the warning layer stays. BattleScene::WARNING, used below, is that layer's tag and not
// this time.
constexpr float WARNING = 2;       // seconds
constexpr float LARGE = 2;         // the effects' scale
constexpr Vec2 BALL_LANDS{280, 0}; // on the player's side, at half the window's height
constexpr int LAST_BANNER = 3;
constexpr const char* BANNERS[] = {"kaizhan_", "dierbo_", "disanbo_"};

using Step = void (*)(BattleScene&);

// The delay runs on the scene itself, so it doesn't depend on the effects, which remove
// themselves.
void after(float seconds, BattleScene& scene, Step next)
{
    scene.run({delay(seconds), callBack({&scene, [&scene, next] { next(scene); }})});
}

// --- The banner, then the first round

void showBanner(BattleScene& scene)
{
    // Clamping keeps the index inside BANNERS: wave 2 takes entry 1, and a wave 5 would take entry
    // 2, the last.
    const char* banner = BANNERS[std::clamp(scene.waveIndex, 1, LAST_BANNER) - 1];
    scene.add(playOnce(banner, 0.05f, {&scene, [&scene] { scene.opened(); }}),
              {.at = scene.size().center(), .scale = LARGE});
}

// --- The fighters

// Stands on the ground where the fighter stands, and among the others as it does.
void addAtFighter(const BattlePet* pet, Sprite* effect)
{
    // The effect becomes a sibling of the fighter, so it can take the z order of the fighter's
    // post.
    pet->parent()->add(
        effect,
        {.at = pet->position() + Vec2{0, effect->height() / 2}, .z = getPetOrder(pet->data.position), .scale = LARGE});
}

void showTiles(BattleScene& scene)
{
    ComboSkillLayer* board = scene.board();
    // Later waves skip this call and go on with the board as it is.
    if (scene.waveIndex == 1)
        board->initElementSprite();
    board->updateElementLabel();
    board->setVisible(true);
    // The slide takes 0.3 s and the banner comes after 0.5 s, so the tiles are in place by then.
    board->run(moveTo(0.3f, {}));
}

void showEnemies(BattleScene& scene)
{
    // Posts may be empty; scene.pet() then gives null and the post is passed over.
    for (const int post : Post::ENEMIES)
        if (BattlePet* pet = scene.pet(post))
        {
            addAtFighter(pet, playOnce("guaiwuchuxian_", 0.05f));
            pet->run({delay(0.4f), appear()});
        }
    showTiles(scene);
    after(PAUSE, scene, showBanner);
}

void showPets(BattleScene& scene)
{
    for (const int post : Post::PLAYERS)
        if (BattlePet* pet = scene.pet(post))
        {
            pet->setVisible(true);
            Sprite* flash = Sprite::create("tavrombelle_baiguang_1.png");
            addAtFighter(pet, flash);
            // The flash shrinks from scale 2 to 0.5 while it fades, and is gone after 0.5 s, just
            // as PAUSE ends.
            flash->run({together({scaleTo(0.5f, 0.5f), fadeOut(0.5f)}), removeSelf()});
        }
    after(PAUSE, scene, showEnemies);
}

void throwBall(BattleScene& scene)
{
    if (scene.waveIndex != 1)
        return showEnemies(scene);
    Node* field = scene.child(BattleScene::FIELD);
    const float middle = scene.height() / 2;
    Sprite* ball = Sprite::create("tavrombellefangguang_1.png");
    Sprite* shadow = Sprite::create("morvandisle_yingzi_1.png");

    // The lower edge of the enlarged ball: with a height of 60 and the middle at 320, the shadow
    // lies at 260.
    const float shadowY = middle - LARGE * ball->height() / 2;
    field->add(shadow, {.at = {-shadow->width() / 2, shadowY}, .scale = LARGE})->setOpacity(80);
    // As long as the ball's jump and to the same x, so that the shadow stays beneath it.
    shadow->run({moveTo(0.3f, {BALL_LANDS.x, shadowY}), removeSelf()});

    field->add(ball, {.at = {-ball->width() / 2, middle}, .scale = LARGE});
    ball->run({jumpTo(0.3f, {BALL_LANDS.x, middle}, middle),
               animate(createAnimation("tavrombellefangguang_", 1, 0.03f)), removeSelf()});
    // 0.3 s is the flight, and the rest leaves time for the ball's animation. This wait is counted
    // separately, so a change to the ball's actions needs one here too.
    after(0.3f + 0.24f, scene, showPets);
}

// --- The warning of a boss

// One stripe twice as long as its picture crosses the window, and the next follows it.
void runStripe(Node* warning, float y)
{
    const auto half = [] { return Sprite::create("jinggao_1.png"); };
    // The second half hangs to the left of the first. If the picture is as wide as a window of
    // 960, the stripe spans -960 to 960 at first and 0 to 1920 at the end, so the window stays
    // covered.
    Sprite* stripe = warning->add(half(), {.at = {0, y}, .anchor = BOTTOM_LEFT});
    stripe->add(half(), {.anchor = BOTTOM_RIGHT});
    stripe->run({moveTo(WARNING, {warning->width(), y}), removeSelf()});
}

void warn(BattleScene& scene)
{
    Layer* warning = scene.add(Layer::create(), {.tag = BattleScene::WARNING});
    Sprite* alarm = warning->add(Sprite::create("beijinghongguang_00010.png"), {.at = warning->size().center()});
    AdaptationScreenScale(alarm);
    alarm->run(forever({fadeTo(0.5f, 150), fadeTo(0.5f, 255)}));
    runStripe(warning, warning->height() - 140);
    runStripe(warning, 70);

    constexpr const char* TITLE[] = {"qiang_1.png", "di_1.png", "chu_1.png", "xian_1.png"};
    for (int i = 0; i < int(std::size(TITLE)); ++i)
    {
        // The letters stand at -250, -70, 110 and 290 from the middle. The last one starts after
        // 0.95 s and is done at 1.35 s, within the 2 s of the warning.
        Sprite* letter =
            warning->add(Sprite::create(TITLE[i]), {.at = warning->size().center() + Vec2{-250 + 180 * float(i), 0}});
        letter->setOpacity(0);
        letter->run({delay(0.25f * float(i) + 0.2f), fadeIn(0.1f), scaleTo(0.15f, 1.4f), scaleTo(0.15f, 1)});
    }
    // The call comes before removeSelf() because the sequence belongs to the layer that is being
    // removed.
    warning->run({delay(WARNING), callBack({&scene, [&scene] { throwBall(scene); }}), removeSelf()});
}

bool hasBoss(const BattleScene& scene)
{
    switch (scene.order.type)
    {
    case BATTLE_WORLD_BOSS:
    case BATTLE_GUILD_RAID:
        return true;
    case BATTLE_CAMPAIGN:
    case BATTLE_CHALLENGE:
        // In these kinds only some waves have a boss, so the fighters now on the field decide.
        for (const int post : Post::ENEMIES)
            if (const BattlePet* pet = scene.pet(post); pet && pet->data.isBoss)
                return true;
        return false;
    default:
        return false;
    }
}
}

void BattleOpening::play(BattleScene& scene)
{
    if (hasBoss(scene))
        warn(scene);
    else
        throwBall(scene);
}
