#pragma once

#include "engine/scene/Node.h"

// A screen or a popup: as large as the window, placed by its lower left corner whatever its anchor, scaled
// about its centre. Takes no touches by itself.
class Layer : public Node
{
public:
    static Layer* create() { return make<Layer>(); }
    Layer();
};

// A filled rectangle.
class ColorLayer : public Layer
{
public:
    static ColorLayer* create(Color color); // as large as the window
    static ColorLayer* create(Color color, Size size);
    explicit ColorLayer(Color color) : color(color) {}
    void setColor(Color color) { this->color = color; }

protected:
    void draw(Canvas& canvas) override;

private:
    Color color;
};

// What the director shows: one at a time.
class Scene : public Node
{
public:
    static Scene* create() { return make<Scene>(); }
    static Scene* create(Node* content); // with the one screen that it holds
    bool init() override;
};
