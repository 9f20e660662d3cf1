/*
 * Walks the tree of nodes once for each global z in use and lets each visible node draw in the
 * pass of its layer. Canvas::draw() sets space, opacity and layer for a node, Node::drawTree()
 * orders it among its children and calls back for each of them, and the outer state is restored
 * afterwards. Layers are found during the walk itself.
 */
#include "engine/draw/Canvas.h"
#include "engine/scene/Node.h"

#include <algorithm>

namespace
{
constexpr int SOON = 4; // so many nodes later

// Nodes lie all over the memory. Asked for early, they are there when their turn comes.
void fetch(const Node* node)
{
    constexpr int LINE = 64, LINES = 4;
    for (int i = 0; i < LINES; ++i)
        __builtin_prefetch(reinterpret_cast<const char*>(node) + i * LINE);
}
}

// Children below 0 lie behind their parent's own picture.
void Node::drawTree(Canvas& canvas)
{
    auto next = nodes.begin();
    for (; next != nodes.end() && (*next)->order < 0; ++next)
        canvas.draw(**next);
    // Children are walked in any case, since they may belong to another layer than their parent.
    if (canvas.layer == canvas.turn)
        draw(canvas);
    for (; next != nodes.end(); ++next)
    {
        if (nodes.end() - next > SOON)
            fetch(next[SOON]);
        canvas.draw(**next);
    }
}

void Canvas::draw(Node& node)
{
    if (!node.visible())
        return;
    const Transform outerTransform = transform;
    const float outerOpacity = opacity;
    const float outerPassed = passed;
    const float outerLayer = layer;
    const bool outerGray = gray;

    transform = outerTransform * node.toParent();
    opacity = passed * float(node.opaque) / 255;
    passed = node.passesOpacity ? opacity : 1;
    gray = node.grayed;
    if (node.globalOrder != 0 && !masking)
        enterLayer(node.globalOrder);
    node.drawTree(*this);

    transform = outerTransform;
    opacity = outerOpacity;
    passed = outerPassed;
    layer = outerLayer;
    gray = outerGray;
}

void Canvas::enterLayer(float z)
{
    layer = z;
    const auto place = std::ranges::lower_bound(layers, z);
    if (place != layers.end() && *place == z)
        return;
    layers.insert(place, z);
    // A higher z simply gets its pass later. With -1 found during turn 0, the layers become -1 and
    // 0, and the frame is cleared and drawn again from -1.
    startOver = startOver || z < turn;
}

void Canvas::drawLayers(Node& scene)
{
    layers = {0};
    for (size_t i = 0; i < layers.size(); i = startOver ? 0 : i + 1)
    {
        startOver = false;
        if (i == 0)
            clear();
        turn = layers[i];
        // Nodes without a global order take their parent's layer, so the scene starts in 0.
        layer = 0;
        draw(scene);
        flush();
    }
}
