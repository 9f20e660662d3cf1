#pragma once

#include "engine/scene/Node.h"

// Shows its children only where its masks are drawn, or (inverted) only where they are not. The masks may move,
// scale and run actions while shown; clippers may stand inside one another and inside scroll views. For touches a mask
// is a rectangle, as large as its node.
class Clipper : public Node
{
public:
    static Clipper* create(Node* mask = nullptr);
    bool init() override;

    void addMask(Node* mask, const Place& place = {}); // their pictures together
    Node* masks() const { return stencil; }
    void setInverted(bool inverted) { this->inverted = inverted; }
    void setAlphaThreshold(float threshold) { alphaThreshold = threshold; } // a mask counts where its alpha is above

protected:
    void drawTree(Canvas& canvas) override;
    void entered() override;
    void left() override;
    bool letsTouchThrough(Vec2 worldPoint) const override;

private:
    Ref<Node> stencil;
    bool inverted = false;
    float alphaThreshold = 0;
};
