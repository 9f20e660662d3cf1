#pragma once

#include "engine/draw/Picture.h"
#include "engine/draw/Transform.h"

#include <cstdint>
#include <memory>
#include <vector>

class Node;

// Where nodes draw: it gathers quads and hands them to the card in as few calls as the order allows.
class Canvas
{
public:
    struct Corner
    {
        Vec2 at;
        Vec2 texture; // 0 to 1, from the top left
    };

    // What the card gets for each corner.
    struct Vertex
    {
        Vec2 at = {};
        Vec2 texture = {};
        Color color = {};       // alpha multiplied in
        uint16_t edges[4] = {}; // pixels of the texture that may be looked at: left, top, right, bottom
        uint8_t gray = 0;
        uint8_t plain = 0; // filled, without a texture
        uint16_t unused = 0;
    };

    // The current node's space (to pixels of the frame), opacity and greyness; set by the walk over the tree.
    Transform transform;
    float opacity = 1;
    bool gray = false;

    void picture(const Picture& picture);                    // the whole one, at its own size
    void part(const Picture& picture, Rect pixels, Rect to); // pixels of the laid-out picture, from its top left
    // Corners: bottom left, bottom right, top left, top right.
    void quad(Texture* texture, const Corner corners[4], Color tint);
    void fill(Rect rect, Color color);

    void pushClip(const Rect& rect); // in the current space; right under rotation too
    void pushMask(Node* mask, bool inverted, float alphaThreshold);
    void popClip();

    void draw(Node& node); // with everything under it, within the current space

    // For the window: it makes the one canvas when its GL context is there.
    Canvas();
    Canvas(const Canvas&) = delete;
    Canvas& operator=(const Canvas&) = delete;
    int drawScene(Node* scene, Size design, Size frame); // gives the number of draw calls

private:
    friend class Node;

    struct Bounds
    {
        float left = 0, bottom = 0, right = 0, top = 0;
    };
    struct Clip
    {
        Bounds bounds; // in pixels of the frame
        int level;     // what the stencil holds where one may draw
    };

    bool seen(const Vec2 (&places)[4]) const; // something of that quad
    bool show(Texture* shown);                // the next quads are of it; false when there is nothing to see
    void put(Texture* shown, const Rect& from, bool turned, const Rect& to);
    void add(const Vec2 (&places)[4], const Vec2 (&texture)[4], Vertex look);
    Color premultiplied(Color tint) const;
    void flush();

    void clear();
    void drawLayers(Node& scene);
    void enterLayer(float z);

    template <class Shape> void mark(int from, unsigned operation, Shape shape);
    void fillBounds();
    void applyClip() const;
    Bounds within(const Bounds& bounds) const; // the current clip

    std::unique_ptr<Vertex[]> vertices;
    int used = 0;
    Ref<Texture> texture; // of the gathered quads
    Vec2 texel;           // the size of its pixels
    int calls = 0;

    std::vector<Clip> clips;
    bool masking = false; // a mask is being drawn: clips and layers inside it don't count

    // Global z: the tree is walked once for each value that is there, from the lowest to the highest.
    std::vector<float> layers;
    float turn = 0;
    float layer = 0;
    bool startOver = false; // a layer below the first turned up

    float passed = 1; // the opacity that the parent gives on

    unsigned program = 0;
    unsigned buffers[2] = {};
    int frameScale = 0, texelSize = 0, threshold = 0;
    static constexpr float SHOWS_ALL = -1; // a threshold below every alpha
};
