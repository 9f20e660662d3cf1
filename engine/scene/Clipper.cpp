/*
 * Draws its children through masks and lets touches pass by the same masks. These hang under a
 * separate node that is no child of the clipper, so coming on and off stage has to be passed on to
 * it by hand.
 */
#include "engine/scene/Clipper.h"

#include "engine/draw/Canvas.h"
#include "engine/scene/Stagehand.h"

#include <algorithm>

namespace
{
// An invisible mask takes its parts with it.
bool covers(const Node& mask, Vec2 point)
{
    return mask.visible() &&
           (mask.contains({.at = point}) ||
            std::ranges::any_of(mask.children(), [=](const auto& part) { return covers(*part, point); }));
}
}

Clipper* Clipper::create(Node* mask)
{
    Clipper* clipper = make<Clipper>();
    clipper->addMask(mask);
    return clipper;
}

bool Clipper::init()
{
    stencil = Node::create();
    return true;
}

void Clipper::addMask(Node* mask, const Place& place)
{
    stencil->add(mask, place);
}

void Clipper::drawTree(Canvas& canvas)
{
    canvas.pushMask(stencil, inverted, alphaThreshold);
    Node::drawTree(canvas);
    canvas.popClip();
}

// The masks stand in the clipper's own space.
bool Clipper::letsTouchThrough(Vec2 worldPoint) const
{
    // When inverted, only a point outside all masks passes.
    return covers(*stencil, toLocal(worldPoint)) != inverted;
}

void Clipper::entered()
{
    Stagehand::enter(*stencil);
}

void Clipper::left()
{
    Stagehand::leave(*stencil);
}
