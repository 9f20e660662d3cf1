#pragma once

#include "engine/draw/Picture.h"
#include "engine/draw/Transform.h"

class Node;

// Where nodes draw: it gathers quads and hands them to the card in as few calls as the order allows.
class Canvas
{
public:
    struct Corner
    {
        Vec2 at;
        Vec2 texture; // 0 to 1
    };

    // The current node's space, opacity and greyness; set by the walk over the tree.
    Transform transform;
    float opacity = 1;
    bool gray = false;

    void picture(const Picture& picture, Rect to, Color tint = WHITE); // the whole picture
    void part(const Picture& picture, Rect pixels, Rect to,
              Color tint = WHITE); // pixels of the laid-out picture, from its top left
    void quad(Texture* texture, const Corner corners[4],
              Color tint = WHITE); // bottom left, bottom right, top left, top right
    void fill(Rect rect, Color color);

    void pushClip(const Rect& rect); // in the current space; right under rotation too
    void pushMask(Node* mask, bool inverted, float alphaThreshold);
    void popClip();
};
