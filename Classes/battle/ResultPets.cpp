/*
 * Lists the pets of the main formation in two columns, with what they have gained and a note over
 * those that reached a new level. The result holds one amount for all of them and, under a pet's
 * id, whether that pet rose; the rest comes from the player's data.
 */
#include "battle/ResultPanels.h"
#include "player/Formation.h"
#include "player/GameUser.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr float ICON_SCALE = 0.8f;
constexpr Vec2 FIRST{240, 240};
constexpr Vec2 STEP{385, -105}; // two beside each other
const TextStyle GAIN{.size = 22, .color = {61, 203, 86}};

bool isFull(const std::string& petId)
{
    // The limit is the experience of the pet's level times its own factor: 150 at 1.5 makes 225,
    // and from 225 on it is full.
    const ValueMap pets = user->getUserPetsMap();
    const float cost = user->getBasePetDataMap()[petId]["exp_cost"].asFloat();
    const float exp = user->getBasePetExpMap()[pets[petId]["petLv"].asString()]["exp"].asFloat();
    return pets[petId]["petExp"].asInt() >= Value(exp * cost).asInt();
}

// Rises from the bar and goes.
void tellNewLevel(Node* bar, float x)
{
    bar->add(Label::create(lang("shengji"), RESULT_TEXT), {.at = {x, bar->height() / 2}, .anchor = MIDDLE_LEFT})
        ->run({fadeTo(0, 0), delay(0.5f), fadeIn(0.1f), moveBy(1, {0, 50}), fadeOut(0.1f), removeSelf()});
}
}

void showPetExp(Node* panel, const ValueMap& result)
{
    int count = 0;
    for (const auto& [petId, position] : user->getUserEmbattleMapByKey(Formation::MAIN))
    {
        if (position.asInt() <= 0 || !user->isUserHasPet(petId))
            continue;
        // Fills row by row: the fourth pet, at count 3, lands at 625, 135. Skipped pets aren't
        // counted, so they leave no gap.
        const Vec2 at = FIRST + Vec2{STEP.x * float(count % 2), STEP.y * float(count / 2)};
        ++count;
        const Node* icon = panel->add(user->getPetSprite(petId), {.at = at, .scale = ICON_SCALE});
        Node* bar = panel->add(Sprite::create("ui_zhandousljydi.png"),
                               {.at = at + Vec2{icon->width() / 2 * ICON_SCALE, 0}, .anchor = MIDDLE_LEFT});
        const float middle = bar->height() / 2;
        bar->add(Sprite::create("ui_expicon.png"), {.at = {36, middle}});
        // A full pet shows no gain. The note then starts from here, while a long amount pushes it
        // further right.
        float end = 110;
        if (!isFull(petId))
        {
            const Node* gain = bar->add(Label::create(formatText("+%d", result["battlePetExp"].asInt()), GAIN),
                                        {.at = {80, middle}, .anchor = MIDDLE_LEFT});
            end = std::max(end, gain->x() + gain->width());
        }
        if (result[petId].asBool())
            tellNewLevel(bar, end + 10);
    }
}
