/*
 * Builds the six motions of a figure as keyframes per bone, in seconds, and hands them out from
 * one shared list. Each act fills a Motion through jump, turn, turnBoth and limb, which gather
 * everything for one bone in a single Limb. Where an act jumps, it calls jump first, because jump
 * appends its limbs without looking for existing ones, while the others search before they add. In
 * attack and spell the times of the atkframe cues match keys in the tables, so a change to one
 * needs the same change in the other.
 */
#include "Skeletons.h"

// Forward is to the left, where a positive turn leans. Arms hang down: the left one rises to the left by a negative
// turn, the right one to the right by a positive one. Moves are in heights of the figure.
namespace
{
using Steps = std::vector<Step>;

// Body and feet leave the ground together.
void jump(Motion& motion, const Steps& way)
{
    for (const char* bone : {"body", "legs"})
        motion.limbs.push_back({.bone = bone, .move = way});
}

// The reference holds only until the next limb is added, since the vector may move its contents;
// use it at once.
Limb& limb(Motion& motion, const std::string& bone)
{
    for (Limb& known : motion.limbs)
        if (known.bone == bone)
            return known;
    return motion.limbs.emplace_back(Limb{.bone = bone});
}

void turn(Motion& motion, const std::string& bone, const Steps& degrees)
{
    // Replaces any turn set earlier for the bone; its move, stretch and fade stay as they are.
    limb(motion, bone).turn = degrees;
}

// The same on both sides.
void turnBoth(Motion& motion, const std::string& limbs, const Steps& degrees)
{
    Steps other = degrees;
    // Only x is negated, as it holds the angle. With 8 for "arm", arm1 gets -8 and arm2 gets 8, so
    // both rise outwards.
    for (Step& step : other)
        step.x = -step.x;
    turn(motion, limbs + "1", other);
    turn(motion, limbs + "2", degrees);
}

Motion rest()
{
    Motion motion{"load", {}, {}};
    // Each track in this motion starts and ends on the same values, so that its 1.2 s can repeat
    // without a jerk.
    limb(motion, "body").stretch = {{0, 1, 1}, {0.6, 1.025, 0.965}, {1.2, 1, 1}};
    limb(motion, "face").move = {{0, 0, 0}, {0.65, 0, -0.015}, {1.2, 0, 0}};
    turn(motion, "tail", {{0, -4}, {0.6, 9}, {1.2, -4}});
    turnBoth(motion, "wing", {{0, 0}, {0.5, -9}, {1.2, 0}});
    turnBoth(motion, "arm", {{0, 0}, {0.6, 8}, {1.2, 0}});
    return motion;
}

// It hops to its target, hits with one arm, and hops back.
Motion attack()
{
    Motion motion{"attack", {}, {{0.1, "go"}, {0.5, "atkframe"}, {0.7, "back"}}};
    jump(motion, {{0, 0, 0},
                  {0.1, 0.07, 0},
                  {0.2, 0.02, 0.09},
                  {0.3, 0, 0},
                  {0.4, 0.06, 0.04},
                  {0.5, -0.26, 0.02},
                  {0.7, -0.05, 0},
                  {0.8, 0, 0.1},
                  {0.9, 0, 0},
                  {1, 0, 0}});
    turn(motion, "body", {{0, 0}, {0.1, -9}, {0.25, 10}, {0.4, -12}, {0.5, 20}, {0.7, 4}, {0.9, 0}, {1, 0}});
    turn(motion, "face", {{0, 0}, {0.4, -6}, {0.5, 10}, {0.7, 0}, {1, 0}});
    // The striking arm is raised to -105 at 0.4 and swings down to -40 at 0.5, when the body is
    // farthest forward, at -0.26, and the cue atkframe comes.
    turn(motion, "arm1", {{0, 0}, {0.2, -40}, {0.4, -105}, {0.5, -40}, {0.6, -20}, {0.8, 0}, {1, 0}});
    turn(motion, "arm2", {{0, 0}, {0.2, 45}, {0.4, 60}, {0.5, 20}, {0.8, 0}, {1, 0}});
    turn(motion, "tail", {{0, 0}, {0.25, -14}, {0.5, 16}, {0.8, 0}, {1, 0}});
    turnBoth(motion, "wing", {{0, 0}, {0.2, 22}, {0.3, -12}, {0.4, 26}, {0.5, -16}, {0.8, 0}, {1, 0}});
    return motion;
}

// It gathers its strength high in the air, comes down and strikes three times.
Motion spell()
{
    Motion motion{
        "spell", {}, {{0.2, "go"}, {0.64, "atkframe"}, {0.86, "atkframe"}, {1.08, "atkframe"}, {1.14, "back"}}};
    jump(motion, {{0, 0, 0},
                  {0.2, 0, -0.03},
                  {0.44, 0, 0.38},
                  {0.55, 0, 0.38},
                  {0.64, -0.24, 0},
                  {0.75, -0.08, 0.05},
                  {0.86, -0.25, 0},
                  {0.97, -0.08, 0.05},
                  {1.08, -0.27, 0},
                  {1.25, 0, 0},
                  {1.4, 0, 0}});
    // The body is squashed on the hits at 0.64, 0.86 and 1.08, when jump has it back at height 0;
    // at 0.75 and 0.97, in mid hop, it is slightly stretched.
    limb(motion, "body").stretch = {{0, 1, 1},          {0.2, 1.12, 0.86}, {0.44, 0.94, 1.08}, {0.55, 0.96, 1.05},
                                    {0.64, 1.14, 0.86}, {0.75, 1, 1.03},   {0.86, 1.1, 0.9},   {0.97, 1, 1.03},
                                    {1.08, 1.14, 0.86}, {1.25, 1, 1},      {1.4, 1, 1}};
    turn(motion, "face", {{0, 0}, {0.44, -10}, {0.64, 8}, {1.08, 8}, {1.25, 0}, {1.4, 0}});
    turnBoth(motion, "arm",
             {{0, 0},
              {0.2, -10},
              {0.42, 95},
              {0.55, 105},
              {0.64, 20},
              {0.75, 120},
              {0.86, 20},
              {0.97, 120},
              {1.08, 20},
              {1.25, 0},
              {1.4, 0}});
    turnBoth(motion, "wing",
             {{0, 0}, {0.2, -20}, {0.44, 30}, {0.55, 24}, {0.64, -20}, {1.08, -10}, {1.25, 0}, {1.4, 0}});
    turn(motion, "tail", {{0, 0}, {0.44, -20}, {0.64, 18}, {0.86, -6}, {1.08, 18}, {1.25, 0}, {1.4, 0}});
    return motion;
}

Motion pain()
{
    Motion motion{"sm", {}, {}};
    jump(motion, {{0, 0, 0}, {0.08, 0.1, 0.03}, {0.3, 0, 0}});
    turn(motion, "body", {{0, 0}, {0.08, -13}, {0.3, 0}});
    limb(motion, "body").stretch = {{0, 1, 1}, {0.08, 0.92, 1.06}, {0.3, 1, 1}};
    turn(motion, "face", {{0, 0}, {0.1, -10}, {0.3, 0}});
    turnBoth(motion, "arm", {{0, 0}, {0.08, 60}, {0.3, 0}});
    return motion;
}

Motion fall()
{
    const Steps fade = {{0, 1}, {0.55, 1}, {0.8, 0}};
    Motion motion{"die", {}, {}};
    jump(motion,
         {{0, 0, 0}, {0.2, 0.1, 0.12}, {0.45, 0.28, -0.24}, {0.52, 0.29, -0.2}, {0.6, 0.3, -0.24}, {0.8, 0.3, -0.24}});
    // It falls backwards. The turn eases to -82 at 0.52 and returns, together with the small rise
    // in the jump above, which makes one bounce.
    turn(motion, "body", {{0, 0}, {0.45, -88}, {0.52, -82}, {0.6, -88}, {0.8, -88}});
    turnBoth(motion, "arm", {{0, 0}, {0.2, 110}, {0.6, 70}, {0.8, 70}});
    // One left out would lack the fade that ends at 0.8. limb creates an entry for bones that have
    // no track so far, such as the tail.
    for (const char* bone : {"body", "legs", "face", "tail", "wing1", "wing2", "arm1", "arm2", "foot"})
        limb(motion, bone).fade = fade;
    limb(motion, "legs").stretch = {{0, 1, 1}, {0.2, 1, 1}, {0.4, 0, 0}}; // they lie behind it
    return motion;
}

Motion triumph()
{
    Motion motion{"win", {}, {}};
    jump(motion, {{0, 0, 0}, {0.15, 0, -0.03}, {0.4, 0, 0.26}, {0.62, 0, 0}, {0.8, 0, 0}});
    limb(motion, "body").stretch = {{0, 1, 1}, {0.15, 1.1, 0.88}, {0.4, 0.95, 1.06}, {0.65, 1.08, 0.92}, {0.8, 1, 1}};
    turnBoth(motion, "arm", {{0, 85}, {0.15, 60}, {0.4, 105}, {0.65, 75}, {0.8, 85}});
    turn(motion, "face", {{0, -4}, {0.4, 5}, {0.8, -4}});
    turn(motion, "tail", {{0, 0}, {0.2, 16}, {0.4, -12}, {0.6, 16}, {0.8, 0}});
    turnBoth(motion, "wing", {{0, 0}, {0.2, -18}, {0.4, 26}, {0.6, -12}, {0.8, 0}});
    return motion;
}
}

const std::vector<Motion>& creatureActs()
{
    // Built on the first call and kept until the program ends, so the returned reference stays
    // valid.
    static const std::vector<Motion> acts = {rest(), attack(), spell(), pain(), fall(), triumph()};
    return acts;
}
