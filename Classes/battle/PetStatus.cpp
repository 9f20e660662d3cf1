/*
 * Builds what hangs over a fighter as two separate nodes, one for the bar with the elements and
 * one for the lasting effects, so that hiding the first leaves the second in view. The bar follows
 * the pet's hit points only when updatePetHpUI is called. Each effect carries its buff's id as its
 * tag, by which addLasting and dropEnded find it.
 */
#include "battle/PetStatus.h"

#include "battle/BattlePet.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Effects.h"

namespace
{
constexpr float ABOVE_HEAD = 15;
constexpr float BADGE = 20; // above the bar
constexpr float LARGE = 2;
}

bool PetStatus::init()
{
    info = add(Node::create());
    const Vec2 bar{0, pet->bone("head").y + ABOVE_HEAD};
    info->add(Sprite::create("ui_zhandou_jindudi.png"), {.at = bar});
    hp = info->add(ProgressBar::create("ui_zhandou_jindud.png"), {.at = bar});
    ValueVector elements;
    for (const int element : pet->data.elements)
        elements.push_back(element);
    info->add(user->getEvolSprite(elements), {.at = bar + Vec2{0, BADGE}, .anchor = CENTER, .scale = 0.8f});
    effects = add(Node::create());
    updatePetHpUI();
    return true;
}

void PetStatus::updatePetHpUI()
{
    hp->setPercent(percentOf(pet->getPetCurrHp(), pet->getPetTotalHp()));
}

void PetStatus::addLasting(const Lasting& effect)
{
    // A buff without pictures has nothing to show, and one already in view doesn't get a second
    // picture.
    if (effect.file.empty() || effects->child(effect.buff))
        return;
    Sprite* picture =
        effects->add(playForever(effect.file + "_", 0.05f),
                     {.at = effect.at, .anchor = {{0.5f, effect.anchor}}, .tag = effect.buff, .scale = LARGE});
    pet->followBattleSpeed(picture);
}

void PetStatus::dropEnded()
{
    for (const Ref<Node>& effect : effects->children())
        if (!pet->buffMap.has(effect->tag()))
            effect->removeFromParent();
}
