// How the canvas clips: upright parts by the scissors, all others by the stencil, which counts how deep they are
// nested.
#include "engine/draw/Canvas.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <cmath>
#include <utility>

void Canvas::pushClip(const Rect& rect)
{
    // popClip() skips in the same way, so pushes and pops inside a mask stay paired.
    if (masking)
        return;
    // Quads gathered so far belong to the outer clip and must go out before the scissors or the
    // stencil change.
    flush();
    const Vec2 origin = transform(rect.origin());
    const Vec2 across{transform.a * rect.width, transform.b * rect.width};
    const Vec2 up{transform.c * rect.height, transform.d * rect.height};
    // The box around all four corners. With a 0, b 1, c -1, d 0 and the origin landing at (50, 0),
    // a rect of 10 x 20 spans 30 to 50 across and 0 to 10 up.
    const auto [left, right] =
        std::minmax({origin.x, origin.x + across.x, origin.x + up.x, origin.x + across.x + up.x});
    const auto [bottom, top] =
        std::minmax({origin.y, origin.y + across.y, origin.y + up.y, origin.y + across.y + up.y});
    const int level = clips.back().level;

    // Quarter turns count as well: the box is then the rect itself, so the level stays and
    // popClip() has no stencil to undo.
    const bool upright = (transform.b == 0 && transform.c == 0) || (transform.a == 0 && transform.d == 0);
    if (upright)
    {
        clips.push_back({within({std::round(left), std::round(bottom), std::round(right), std::round(top)}), level});
        return applyClip();
    }
    // Pushed before mark(), which takes its scissors from the newest clip. Rounding outwards keeps
    // the box from cutting the tilted edges.
    clips.push_back({within({std::floor(left), std::floor(bottom), std::ceil(right), std::ceil(top)}), level + 1});
    mark(level, GL_INCR, [&] { fill(rect, WHITE); });
}

void Canvas::pushMask(Node* mask, bool inverted, float alphaThreshold)
{
    if (masking)
        return;
    flush();
    const Clip outer = clips.back();
    clips.push_back({outer.bounds, outer.level + 1});
    const auto drawMask = [&] {
        // Without a mask nothing is marked: nothing shows, or everything within the bounds if
        // inverted.
        if (!mask)
            return;
        glUniform1f(threshold, alphaThreshold);
        draw(*mask);
        // The threshold counts when quads are drawn, not when they are gathered, so they go out
        // before it is set back.
        flush();
        glUniform1f(threshold, SHOWS_ALL);
    };
    if (!inverted)
        return mark(outer.level, GL_INCR, drawMask);
    // With an outer level of 2, the whole area rises to 3, then the mask takes its own pixels back
    // to 2. What follows draws only where 3 is left.
    mark(outer.level, GL_INCR, [this] { fillBounds(); });
    mark(outer.level + 1, GL_DECR, drawMask);
}

void Canvas::popClip()
{
    if (masking)
        return;
    flush();
    const int level = clips.back().level;
    // Only a clip that raised the stencil lowers it again, and it does so before it is popped, as
    // fillBounds() needs its bounds.
    if (level > clips[clips.size() - 2].level)
        mark(level, GL_DECR, [this] { fillBounds(); });
    clips.pop_back();
    applyClip();
}

// The shape changes the stencil by one where it holds `from`, and nothing that can be seen.
template <class Shape> void Canvas::mark(int from, unsigned operation, Shape shape)
{
    applyClip();
    // A changed pixel no longer equals `from`, so overlapping quads count once.
    glStencilFunc(GL_EQUAL, from, 0xff);
    glStencilOp(GL_KEEP, GL_KEEP, operation);
    glColorMask(false, false, false, false);
    // A mask keeps its own alpha however faded its surroundings are, and taking the current turn
    // as its layer makes it count in every pass.
    const float outerOpacity = std::exchange(opacity, 1);
    const float outerPassed = std::exchange(passed, 1);
    const float outerLayer = std::exchange(layer, turn);
    masking = true;
    shape();
    flush();
    masking = false;
    opacity = outerOpacity;
    passed = outerPassed;
    layer = outerLayer;
    glColorMask(true, true, true, true);
    applyClip();
}

void Canvas::fillBounds()
{
    const Transform outer = std::exchange(transform, {});
    const Bounds& area = clips.back().bounds;
    fill({area.left, area.bottom, area.right - area.left, area.top - area.bottom}, WHITE);
    transform = outer;
}

void Canvas::applyClip() const
{
    const auto& [area, level] = clips.back();
    glEnable(GL_SCISSOR_TEST);
    glScissor(GLint(area.left), GLint(area.bottom), GLsizei(area.right - area.left), GLsizei(area.top - area.bottom));
    glStencilFunc(GL_EQUAL, level, 0xff);
    glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
}

Canvas::Bounds Canvas::within(const Bounds& bounds) const
{
    const Bounds& outer = clips.back().bounds;
    // A rect wholly outside ends up with no width instead of a negative one: 120 to 150 within 0
    // to 100 becomes 100 to 100.
    const float left = std::clamp(bounds.left, outer.left, outer.right);
    const float bottom = std::clamp(bounds.bottom, outer.bottom, outer.top);
    return {left, bottom, std::clamp(bounds.right, left, outer.right), std::clamp(bounds.top, bottom, outer.top)};
}
