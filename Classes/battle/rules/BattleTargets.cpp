// Whom a skill or a combo hits. Places 1 to 3 stand in front, 4 to 6 behind them in the same lanes.
#include "battle/rules/Battle.h"

#include <algorithm>

namespace
{
// Row i is the order for someone in lane i + 1. From the middle lane both neighbours are equally
// near, and lane 1 is tried before lane 3.
constexpr Lanes NEAREST[] = {{1, 2, 3}, {2, 1, 3}, {3, 2, 1}}; // from each lane
constexpr const Lanes& DOWN = NEAREST[0];
constexpr const Lanes& UP = NEAREST[2];
constexpr int ROW = 3; // places in it

// Codes 2 to 9 have no name here; chooseOne passes them on to chooseByProp.
enum HitTarget
{
    NEAREST_ONE = 1,
    ANY_ONE = 10 // those between compare values
};

// HP is the current one, but attack and both defences are the fighter's basic data, so buffs don't
// change who counts as strongest.
int valueOf(const Fighter& fighter, int value)
{
    switch (value)
    {
    case 0:
        return fighter.getPetCurrHp();
    case 1:
        return fighter.data.ap;
    case 2:
        return fighter.data.def;
    default:
        return fighter.data.mdef;
    }
}
}

// Finds the fallen too, as long as they are still in their place; an empty place or a post outside
// the side gives null.
Fighter* Battle::getPetByTag(int post) const
{
    const bool playerSide = Post::isPlayers(post);
    const Side& side = playerSide ? petMap : monsterMap;
    const int index = post - Post::of(playerSide, 1);
    return index >= 0 && index < int(side.size()) ? side[index].get() : nullptr;
}

Fighter* Battle::getTargetPetByIndex(bool playerSide, int position) const
{
    Fighter* fighter = getPetByTag(Post::of(playerSide, position));
    return fighter && !fighter->isDead() ? fighter : nullptr;
}

// 2, 4, 6, 8: the highest HP, attack, defence, magic defence; 3, 5, 7, 9: the lowest. Of equals the first one.
Fighter* Battle::chooseByProp(const Targets& fighters, int code)
{
    // Codes go in pairs: 4 and 5 both give 1, the attack, and the even one of a pair asks for the
    // highest.
    const int value = (code - 2) / 2;
    const bool highest = code % 2 == 0;
    Fighter* best = fighters.front();
    for (Fighter* fighter : fighters)
    {
        // Gives 1, 0 or -1. Equal values give 0, which replaces nobody, so the earlier fighter
        // stays chosen.
        const int difference =
            (valueOf(*fighter, value) > valueOf(*best, value)) - (valueOf(*fighter, value) < valueOf(*best, value));
        if (highest ? difference > 0 : difference < 0)
            best = fighter;
    }
    return best;
}

// The order of the lanes becomes the order of the targets, which decides who is first and so where
// the aim goes.
Targets Battle::rowOf(bool playerSide, bool front, const Lanes& lanes) const
{
    Targets row;
    for (const int lane : lanes)
        row.push(getTargetPetByIndex(playerSide, front ? lane : lane + ROW));
    return row;
}

// The other row, if nobody stands in this one.
Targets Battle::preferredRow(bool playerSide, bool front, const Lanes& lanes) const
{
    const Targets row = rowOf(playerSide, front, lanes);
    return row.empty() ? rowOf(playerSide, !front, lanes) : row;
}

Targets Battle::wholeSide(bool playerSide) const
{
    Targets side;
    for (int position = 1; position <= 2 * ROW; ++position)
        side.push(getTargetPetByIndex(playerSide, position));
    return side;
}

// The lanes matter only for the nearest one. The other codes compare or draw among the whole
// group, so a fixed order will do.
Fighter* Battle::chooseOne(bool playerSide, const SubSkill& subSkill, const Lanes& lanes)
{
    const int code = subSkill.hitTarget;
    const bool front = subSkill.hitLocation != BACK_FIRST;
    if (code == NEAREST_ONE)
        return preferredRow(playerSide, front, lanes).front();
    if (code < NEAREST_ONE || code > ANY_ONE)
        return nullptr;

    // Unless the location is ANYWHERE, only one row is compared: the weakest fighter at the back
    // is passed over while somebody lives in front.
    const Targets fighters =
        subSkill.hitLocation == ANYWHERE ? wholeSide(playerSide) : preferredRow(playerSide, front, DOWN);
    return code == ANY_ONE ? getRankTargetVec(fighters, 1).front() : chooseByProp(fighters, code);
}

Targets Battle::choose(bool playerSide, const SubSkill& subSkill, const Lanes& lanes)
{
    switch (subSkill.hitLocation)
    {
    case FRONT_FIRST:
    case BACK_FIRST:
    case ANYWHERE:
        return Targets(chooseOne(playerSide, subSkill, lanes));
    case FRONT_ROW:
        return preferredRow(playerSide, true, DOWN);
    case BACK_ROW:
        // Counted from lane 3, so place 6 comes before 5 and 4, and the aim falls on the highest
        // occupied place.
        return preferredRow(playerSide, false, UP);
    case WHOLE_SIDE:
        return wholeSide(playerSide);
    case ONE_LANE:
        break;
    case ANY_TWO:
        return subSkill.hit == OPPONENTS ? getRankTargetVec(wholeSide(playerSide), 2) : Targets();
    case ANY_THREE:
        return subSkill.hit == OPPONENTS ? getRankTargetVec(wholeSide(playerSide), 3) : Targets();
    default:
        return {};
    }
    // The first lane with anybody alive is hit, front and back together. From lane 2 the order is
    // places 2 and 5, then 1 and 4, then 3 and 6.
    for (const int lane : lanes)
    {
        Targets both(getTargetPetByIndex(playerSide, lane));
        both.push(getTargetPetByIndex(playerSide, lane + ROW));
        if (!both.empty())
            return both;
    }
    return {};
}

// So many of them, in the order in which they are drawn; all as they stand, if there are no more.
Targets Battle::getRankTargetVec(Targets targets, int count)
{
    // Returns without touching the dice. A needless roll here would shift all later chance of the
    // battle for the same seed.
    if (count >= targets.size())
        return targets;
    Targets drawn;
    while (drawn.size() < count)
        drawn.push(targets.take(dice.roll(0, targets.size() - 1)));
    return drawn;
}

Targets Battle::getSkillTarget(Fighter& user, const SubSkill& subSkill, bool setsAim)
{
    const bool isPlayer = !user.isEnemy;
    const int position = user.data.position;
    const bool inFront = position <= ROW;
    if (subSkill.hit == ITSELF)
        return Targets(&user);
    // Unlike preferredRow this never turns to the other row: allies are sought only where the user
    // stands.
    if (subSkill.hit == ALLIES && subSkill.hitLocation == OWN_ROW)
        return rowOf(isPlayer, inFront, DOWN);
    if (subSkill.hit == ALLIES && subSkill.hitLocation == ONE_LANE)
    {
        Targets lane(&user);
        // The partner is in the same lane: 5 for a user at 2, and 2 for a user at 5.
        lane.push(getTargetPetByIndex(isPlayer, inFront ? position + ROW : position - ROW));
        return lane;
    }
    if (subSkill.hit == ALLIES)
        return choose(isPlayer, subSkill, DOWN);
    if (subSkill.hit != OPPONENTS)
        return {};

    // Place and lane repeat after three: a user at 5 gives (5 - 1) % 3 = 1, the row that begins
    // with lane 2.
    const Targets targets = choose(!isPlayer, subSkill, NEAREST[(position - 1) % ROW]);
    // Only a sub-skill against opponents gets this far, so help for allies never moves the aim.
    // When nobody is found, the former aim stays.
    if (setsAim && !targets.empty())
        user.attackPos = {subSkill.hitLocation, targets.front()->post};
    return targets;
}

Targets Battle::getComboSkillTarget(bool isPlayer, const SubSkill& subSkill)
{
    if (subSkill.hit != OPPONENTS && subSkill.hit != ALLIES)
        return {};
    // True when the player helps allies or the monsters strike opponents; in both cases the
    // targets are the player's.
    combo.targetIsPlayerSide = isPlayer == (subSkill.hit == ALLIES);
    // A combo has no single user whose lane could count, so the search begins at lane 1.
    const Targets targets = choose(combo.targetIsPlayerSide, subSkill, DOWN);
    if (!targets.empty())
        combo.aim = {subSkill.hitLocation, targets.front()->post};
    return targets;
}
