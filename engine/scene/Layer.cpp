/*
 * Gives screens and scenes the window's size once, when they are made; they don't follow it later.
 */
#include "engine/scene/Layer.h"

#include "engine/draw/Canvas.h"
#include "engine/system/Director.h"

Layer::Layer()
{
    // Done in the constructor, so a derived layer already has its size when its own init runs.
    placeByCorner();
    Node::setSize(Director::windowSize());
}

ColorLayer* ColorLayer::create(Color color)
{
    return make<ColorLayer>(color);
}

ColorLayer* ColorLayer::create(Color color, Size size)
{
    ColorLayer* layer = create(color);
    layer->setSize(size);
    return layer;
}

void ColorLayer::draw(Canvas& canvas)
{
    canvas.fill({0, 0, width(), height()}, color);
}

Scene* Scene::create(Node* content)
{
    Scene* scene = create();
    scene->add(content);
    return scene;
}

bool Scene::init()
{
    setSize(Director::windowSize());
    return true;
}
