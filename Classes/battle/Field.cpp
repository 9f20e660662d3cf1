/*
 * Turns posts and aims into points on the screen. Each side has six places in two rows of three
 * lanes; x is measured from the side's own edge and y from half the height. strikePoint and
 * effectPoint reduce a wider aim to one point, mostly by way of centreOf.
 */
#include "battle/Field.h"

#include "battle/rules/Post.h"

namespace
{
constexpr float MIDDLE_LANE = -35; // from half the height
constexpr float LANES_Y[] = {80, MIDDLE_LANE, -170};
constexpr float PETS_X[] = {383, 333, 302, 207, 158, 123};     // from the left edge, by place
constexpr float MONSTERS_X[] = {302, 333, 383, 123, 158, 207}; // from the right edge
constexpr float LANE_MIDDLES_X[] = {295, 245, 212};            // from the edge of either side
constexpr float ARM = 100;                                     // how far from its target a fighter strikes

int laneOf(int post)
{
    // Places 1 to 3 and 4 to 6 run through the same lanes: place 5 gives (5 - 1) % 3 = 1, the
    // middle one.
    return (Post::place(post) - 1) % 3;
}

bool isInFront(int post)
{
    return Post::place(post) <= 3;
}

// Who stands in the middle of what is struck.
int centreOf(const Aim& aim)
{
    const bool playerSide = Post::isPlayers(aim.post);
    switch (aim.location)
    {
    case FRONT_ROW:
    case BACK_ROW:
        return Post::of(playerSide, isInFront(aim.post) ? 2 : 5);
    case ONE_LANE:
        // The place in the front row of that lane, even if the aim names the one behind.
        return Post::of(playerSide, laneOf(aim.post) + 1);
    case WHOLE_SIDE:
    case ANY_TWO:
    case ANY_THREE:
        return Post::of(playerSide, 2);
    }
    return aim.post;
}
}

Vec2 Field::placeOf(int post, Size screen)
{
    const int place = Post::place(post) - 1;
    const float y = screen.height / 2 + LANES_Y[laneOf(post)];
    return {Post::isPlayers(post) ? PETS_X[place] : screen.width - MONSTERS_X[place], y};
}

Vec2 Field::strikePoint(const Fighter& fighter, Size screen)
{
    // No post to strike, so the fighter stays at its own place.
    if (fighter.attackPos.post == 0)
        return placeOf(fighter.post, screen);
    // Enemies stand on the right and stop to the right of their target, the player's fighters to
    // the left.
    const Vec2 before{fighter.isEnemy ? ARM : -ARM, 0};
    return placeOf(centreOf(fighter.attackPos), screen) + before;
}

Vec2 Field::effectPoint(const Combo& combo, Size screen)
{
    const float middle = screen.height / 2;
    const auto fromEdge = [&](float x) { return combo.targetIsPlayerSide ? x : screen.width - x; };
    switch (combo.aim.location)
    {
    case FRONT_ROW:
    case BACK_ROW:
        return placeOf(centreOf(combo.aim), screen);
    case ONE_LANE: {
        const int lane = laneOf(combo.aim.post);
        return {fromEdge(LANE_MIDDLES_X[lane]), middle + LANES_Y[lane]};
    }
    case WHOLE_SIDE:
    case ANY_TWO:
    case ANY_THREE:
        // A combo on its own side starts at the very edge. One that strikes the other side is
        // centred on its middle lane: at a width of 960, enemies are struck at 960 - 245 = 715.
        return {fromEdge(combo.targetIsPlayerSide == combo.isPlayer ? 0 : LANE_MIDDLES_X[1]), middle};
    }
    // For an aim at a single fighter the effect takes the whole screen's centre.
    return screen.center();
}
