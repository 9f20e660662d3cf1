/*
 * Shows what happens to a fighter as rising numbers, names of buffs and effects. showBlow is
 * called once for each hit of a blow and counts them in blow.shown, which selects the share of the
 * amount, the tag of the number and the moment for the buffs. What a fighter does to itself goes
 * through showOwn and hangs on the fighter, while numbers of hits and names of buffs go into
 * pet.numbers() and therefore add the fighter's position.
 */
#include "battle/HitNumbers.h"

#include "battle/BattlePet.h"
#include "battle/BattleScene.h"
#include "battle/PetStatus.h"
#include "ui/Effects.h"
#include "ui/Utils.h"

#include <algorithm>
#include <cstdlib>

namespace
{
constexpr const char* DAMAGE = "ui_shuzi_";
constexpr const char* CRIT = "ui_shuzi_b";
constexpr const char* HEALING = "ui_shuzi_h";

constexpr float LARGE = 2; // the scale of effects
constexpr float FRAME_TIME = 0.05f;
constexpr float MAKE_ROOM = 15; // for the next number
constexpr float DRIFT = 35;     // of a buff's name
constexpr float NAME_STEP = 30;
// The post is multiplied by this: post 2 uses the tags from 200 to 299, one for each hit.
constexpr int MOST_HITS = 100; // so that the numbers of two fighters never share a tag

float frames(int count)
{
    return float(count) * Director::frameInterval();
}

Vec2 above(const BattlePet& pet) // its body, at the height of its head
{
    // The two bones are read separately, so the point stays over the body when the head leans to
    // one side.
    return {pet.bone("body").x, pet.bone("head").y};
}

// --- On the fighter, at the battle's speed: what it does to itself

void showOwn(BattlePet& pet, int change, float wait)
{
    const bool isLoss = change < 0;
    // A loss brings its own minus sign, a gain needs its plus.
    Sprite* number = isLoss ? createSpriteTTF(change, DAMAGE) : createSpriteTTF("+" + IntToStr(change), HEALING);
    // Hidden until appear(), because the number may have to wait for those before it.
    pet.add(number, {.at = isLoss ? above(pet) : pet.bone("body"), .scale = isLoss ? 1 : LARGE, .visible = false});
    pet.followBattleSpeed(number);
    if (isLoss)
        number->run({delay(wait), appear(), scaleTo(frames(2), 1.5f), scaleTo(frames(1), 2), scaleTo(frames(1), 1.5f),
                     delay(frames(5)), together({moveBy(frames(10), {0, 60}), fadeOut(frames(15))}), removeSelf()});
    else
        number->run({delay(wait), appear(), scaleTo(frames(2), 0.9f), scaleTo(frames(2), 1.3f), scaleTo(frames(1), 1),
                     delay(frames(8)), together({moveBy(frames(10), {0, 90}), fadeOut(frames(10))}), removeSelf()});
}

// One after the other.
void showOwn(BattlePet& pet, const std::vector<int>& changes)
{
    float wait = 0;
    for (const int change : changes)
        if (change != 0)
        {
            showOwn(pet, change, wait);
            wait += frames(4);
        }
    // Zeros alone still refresh the health bar; an empty list does not.
    if (!changes.empty())
        pet.updatePetHpUI();
}

// --- What was laid on it

void showLasting(BattlePet& pet, const SubSkill& buff)
{
    const Vec2 places[] = {{}, above(pet), pet.bone("body"), pet.bone("foot")};
    // The location is an index into the four places. Values outside are drawn to the nearest one,
    // so 7 means the foot.
    const Vec2 at = places[std::clamp(buff.buffLocation, 0, 3)];
    pet.status()->addLasting({.buff = buff.category, .file = buff.buffFile, .at = at, .anchor = buff.buffAnchor});
}

// Buffs drift to their side's own edge, debuffs away from it. Each stands above the one before it.
void showName(const BattlePet& pet, const SubSkill& buff, int place)
{
    constexpr int IS_BUFF = 1;
    // A buff on the player's side gives true != false and drifts left, one on an enemy true !=
    // true and drifts right. Debuffs turn both round.
    const bool toTheLeft = (buff.buffType == IS_BUFF) != pet.isEnemy;
    Sprite* name =
        pet.numbers()->add(Sprite::create(buff.buffWord),
                           {.at = pet.position() + Vec2{0, pet.bone("head").y + NAME_STEP * float(place)}, .scale = 0});
    // Each name waits 4 frames longer than the one below it and has scale 0 until then.
    name->run({delay(frames(4 * place)), scaleTo(frames(2), 1.3f), scaleTo(frames(1), 1),
               moveBy(frames(7), {toTheLeft ? -DRIFT : DRIFT, 0}), delay(frames(20)), fadeOut(frames(6)),
               removeSelf()});
}

// --- Hits and healing

void addMark(Node* number, const char* picture)
{
    Sprite* mark = number->add(Sprite::create(picture), {.at = {-5, number->height() / 2}, .anchor = MIDDLE_RIGHT});
    // One mark may carry another, which has to fade together with it.
    mark->setPassesOpacity(true);
}

void showDamage(const BattlePet& pet, int share)
{
    Node* numbers = pet.numbers();
    const int firstTag = pet.post * MOST_HITS;
    // Numbers of earlier hits that are still on the screen move up; those already removed are not
    // found. At the third hit the first number has been lifted by 30 in all, the second by 15.
    for (int hit = 0; hit < pet.blow.shown; ++hit)
        if (Node* earlier = numbers->child(firstTag + hit))
            earlier->setY(earlier->y() + MAKE_ROOM);

    Sprite* number = createSpriteTTF("-" + IntToStr(share), pet.blow.isCrit ? CRIT : DAMAGE);
    Node* innermost = number;
    // The marks form a chain: the second hangs on the first if both are shown, and so stands
    // further to the left instead of on top of it.
    for (const auto& [isShown, picture] :
         {std::pair{pet.blow.isCrit, "ef_wenzi_baoji.png"}, std::pair{pet.blow.isRestrained, "ui_ke.png"}})
        if (isShown)
        {
            addMark(innermost, picture);
            innermost = innermost->children().back();
        }
    // The tag relies on showBlow raising the count after this call, so that the next hit finds
    // this number.
    numbers->add(number, {.at = pet.position() + above(pet), .tag = firstTag + pet.blow.shown});
    number->run({scaleTo(frames(3), 2), delay(frames(5)), scaleTo(frames(2), 1), moveBy(frames(10), {0, 60}),
                 fadeOut(frames(3)), removeSelf()});
}

void showHealing(const BattlePet& pet, int share)
{
    Sprite* number = pet.numbers()->add(createSpriteTTF("+" + IntToStr(share), HEALING),
                                        {.at = pet.position() + pet.bone("body"), .scale = LARGE});
    number->run({scaleTo(frames(2), 0.9f), scaleTo(frames(2), 1.3f), scaleTo(frames(1), 1), moveBy(frames(10), {0, 90}),
                 fadeOut(frames(3)), removeSelf()});
}

void showEffect(BattlePet& pet, const Skill& skill)
{
    Sprite* effect = pet.add(playOnce(skill.effect + "_", FRAME_TIME),
                             {.at = pet.bone("body"), .anchor = {{0.5f, skill.effectPoint}}, .scale = LARGE});
    pet.followBattleSpeed(effect);
}
}

// Whole shares, with the remainder in the last hit, so that they add up to the amount: 100 in 3
// hits gives 33, 33 and 34. Fewer than one hit counts as one, and a hit beyond the last gets 0.
int HitNumbers::shareOf(int amount, int hits, int hit)
{
    hits = std::max(1, hits);
    const int each = amount / hits;
    if (hit >= hits)
        return 0;
    return hit < hits - 1 ? each : amount - each * (hits - 1);
}

void HitNumbers::showBlow(BattlePet& pet)
{
    Blow& blow = pet.blow;
    // Buffs belong to the blow as a whole and are shown with its first hit, even if there is no
    // skill.
    if (blow.shown == 0)
    {
        int place = 0;
        for (const SubSkill* buff : blow.buffs)
        {
            showLasting(pet, *buff);
            showName(pet, *buff, place++);
        }
    }
    // An amount of 0 counts as damage, so the fighter is shown being hit.
    const bool isDamage = blow.amount <= 0;
    // A skill without a hit count still has one hit. Calls beyond the last hit show nothing more.
    if (blow.skill && blow.shown < std::max(1, blow.skill->hitCount))
    {
        const int share = shareOf(std::abs(blow.amount), blow.skill->hitCount, blow.shown);
        if (isDamage)
            showDamage(pet, share);
        else
            showHealing(pet, share);
        pet.updatePetHpUI();
        showEffect(pet, *blow.skill);
        if (isDamage && !blow.isCalm)
            pet.showPain();
    }
    // Last of all, because the share, the tags and the lifting of earlier numbers use the count of
    // hits before this one.
    ++blow.shown;
}

// What was stolen is told only of a fighter that is known to steal.
void HitNumbers::showDrains(BattlePet& pet)
{
    // A copy, so pet.drains keeps what was stolen. Gains set to 0 here are passed over by showOwn,
    // while losses are shown in any case.
    std::vector<int> changes = pet.drains;
    for (int& change : changes)
        if (change > 0 && !pet.buffMap.has(STEAL))
            change = 0;
    showOwn(pet, changes);
}

void HitNumbers::showBuffs(BattlePet& pet)
{
    showOwn(pet, pet.buffNumVec);
}

void HitNumbers::showHeld(BattlePet& pet)
{
    const Buff* stun = pet.buffMap.find(STUN);
    // Without the skill that caused the stun there is no picture of its name to show.
    if (!stun || !stun->from)
        return;
    Sprite* name = pet.numbers()->add(Sprite::create(stun->from->buffWord), {.at = pet.position() + pet.bone("body")});
    pet.followBattleSpeed(name);
    // The inner sequence holds back the fading until the rise of 0.5 seconds is over; the name is
    // removed after 0.7.
    name->run({together({moveBy(0.5f, {0, 100}), sequence({delay(0.5f), fadeOut(0.2f)})}), removeSelf()});
}
