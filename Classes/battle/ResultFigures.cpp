/*
 * Draws how a battle went, chosen by its type: stars for the campaign and the trial, the rank for
 * the arena, damage for the battles that count it and a line of text for a rival. Other types add
 * nothing. The functions keep no state; they read the result, and for the rank also the player's
 * data, and hang their nodes on the panel, where the animations then run by themselves.
 */
#include "battle/ResultPanels.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Texts.h"

namespace
{
const TextStyle FIGURE{.size = 28, .color = RESULT_TEXT.color};
constexpr float STAR_STEP = 195;
constexpr float FIRST_STAR = 0.5f, NEXT_STAR = 0.2f; // seconds

// --- Stars

// How one falls into its place and springs back.
struct StarFall
{
    float size;
    float down, up, rest; // seconds
};
constexpr StarFall CAMPAIGN_STAR{3, 0.15f, 0.1f, 0.05f};
constexpr StarFall TRIAL_STAR{4, 0.1f, 0.08f, 0.03f};

// Each place gets its base picture, and an earned star falls onto it. The wait grows only with
// earned stars, so a missed one leaves no pause: with the first and the third earned, they start
// after 0.5 and 0.7 seconds.
void addStars(Node* panel, float y, const std::array<bool, 3>& earned, const StarFall& fall)
{
    float wait = FIRST_STAR;
    for (int i = 0; i < 3; ++i)
    {
        const Vec2 at{panel->width() / 2 + STAR_STEP * float(i - 1), y};
        panel->add(Sprite::create("ui_zhandoushengli_aliangxing.png"), {.at = at});
        if (!earned[i])
            continue;
        Node* star = panel->add(Sprite::create("ui_zhandoushengli_liangxing.png"), {.at = at, .scale = fall.size});
        // Unseen until its turn; otherwise it would lie enlarged over the panel while it waits.
        star->setOpacity(0);
        // In the campaign it shrinks from 3 to 0.8 in 0.15 seconds, swells to 1.5 and settles at
        // 1.
        star->run(
            {delay(wait), fadeIn(0.05f), scaleTo(fall.down, 0.8f), scaleTo(fall.up, 1.5f), scaleTo(fall.rest, 1)});
        wait += NEXT_STAR;
    }
}

void showLevelStars(Node* panel, const ValueMap& result)
{
    const int condition = result["battleResultStarCondition"].asInt();
    // Only the middle star's condition varies. For a value other than 1 or 2 the caption is empty,
    // and the loop then looks up no text for it.
    const char* captions[] = {"fbxt045", condition == 1 ? "fbxt046" : condition == 2 ? "fbxt048" : "", "fbxt047"};
    for (int i = 0; i < 3; ++i)
        panel->add(Label::create(*captions[i] ? lang(captions[i]) : "", RESULT_TEXT),
                   {.at = {panel->width() / 2 + STAR_STEP * float(i - 1), 215}});
    const Value& stars = result["battleResultStar"];
    addStars(panel, 276, {stars[0].asBool(), stars[1].asBool(), stars[2].asBool()}, CAMPAIGN_STAR);
}

// So many stars, each of which counts more on a harder floor.
void showTrialStars(Node* panel, const ValueMap& result)
{
    const int stars = result["battleResultStar"].asInt();
    const int ratio = result["battleResultStarRatio"].asInt();
    // Here the stars are a number and not three flags as in the campaign, so they fill from the
    // left: 2 lights the first two.
    addStars(panel, 210, {stars > 0, stars > 1, stars > 2}, TRIAL_STAR);

    const float middle = panel->width() / 2;
    float x = middle - 150;
    for (const char* part : {"jichudx", "x", "dexjc", "=", "hdxs"})
    {
        panel->add(Sprite::create(formatText("ui_daoguan_%s.png", part)), {.at = {x, 95}});
        x += 75;
    }
    // The numbers stand 150 apart, the pictures above them 75, so each number is under the first,
    // third or fifth picture. 2 stars at a ratio of 3 give 2, 3 and 6.
    const int numbers[] = {stars, ratio, stars * ratio};
    for (int i = 0; i < 3; ++i)
        panel->add(Label::create(IntToStr(numbers[i]), RESULT_TEXT), {.at = {middle + 150 * float(i - 1), 60}});
}

// --- Damage

void addFigure(Node* panel, const char* caption, float drop, const std::string& text)
{
    // drop is measured from the top edge. The text hangs on the caption, so it follows right
    // behind it however wide that picture is.
    Node* name = panel->add(Sprite::create(caption), {.at = {380, panel->height() - drop}, .anchor = MIDDLE_LEFT});
    name->add(Label::create(text, FIGURE), {.at = {name->width() + 5, name->height() / 2}, .anchor = MIDDLE_LEFT});
}

void showDamage(Node* panel, const ValueMap& result)
{
    addFigure(panel, "ui_wenzi_shanghai.png", 90, result["battleResultHurt"].asString());
    // A result without this second figure gets no caption for it either.
    if (result.has("battleResultHurtPre"))
        addFigure(panel, "ui_wenzi_baifenbi.png", 160, result["battleResultHurtPre"].asString());
    if (!result["battleResultKill"].asBool())
        return;
    Node* stamp = panel->add(Sprite::create("ui_shouling_jibai.png"), {.at = {680, panel->height() - 90}, .scale = 4});
    stamp->setOpacity(0);
    stamp->run({fadeIn(0.05f), scaleTo(0.15f, 1)});
}

// --- Ranks and points

void showRank(Node* panel, const ValueMap& result)
{
    panel->add(Sprite::create("ui_wenzi_paiming.png"), {.at = {285, 270}, .anchor = MIDDLE_LEFT});
    Node* group = panel->add(Node::create(), {.at = {370, 270}});
    const int gained = result["battleResultRank"].asInt();
    // Gives back the width of the text, by which the next piece is placed behind it.
    const auto addText = [&](const std::string& text, float x) {
        const TextStyle style{.size = gained == 0 ? 24.f : 34.f, .color = RESULT_TEXT.color};
        return group->add(Label::create(text, style), {.at = {x, 0}, .anchor = MIDDLE_LEFT})->width();
    };
    // An unchanged rank stands alone and in smaller type, without the arrow.
    if (gained == 0)
    {
        addText(IntToStr(user->arenaRank), 0);
        return;
    }
    const float width = addText(formatText("%d (", user->arenaRank), 0);
    // A negative gain turns the arrow upside down, and the number behind it keeps its minus sign.
    group->add(Sprite::create("ui_paimingshangshengjiant.png"), {.at = {width + 15, 0}})
        ->setScale(1, gained > 0 ? 1 : -1);
    addText(formatText("%d )", gained), width + 30);
}
}

void showFigures(Node* panel, BattleType type, const ValueMap& result)
{
    const Vec2 middle = panel->size().center();
    switch (type)
    {
    case BATTLE_CAMPAIGN:
        return showLevelStars(panel, result);
    case BATTLE_ARENA:
        return showRank(panel, result);
    case BATTLE_CHALLENGE:
    case BATTLE_WORLD_BOSS:
    case BATTLE_GUILD_RAID:
        return showDamage(panel, result);
    case BATTLE_TRIAL:
        return showTrialStars(panel, result);
    case BATTLE_RIVAL:
        panel->add(Label::create(lang(result["battleResultRival"].asBool() ? "ltwz22" : "ltwz21"), FIGURE),
                   {.at = middle});
        return;
    default:
        return;
    }
}
