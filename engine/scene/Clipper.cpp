#include "engine/scene/Clipper.h"

#include "engine/draw/Canvas.h"
#include "engine/scene/Stagehand.h"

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

void Clipper::entered()
{
    Stagehand::enter(*stencil);
}

void Clipper::left()
{
    Stagehand::leave(*stencil);
}
