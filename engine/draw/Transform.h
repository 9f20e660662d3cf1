#pragma once

#include "engine/base/Geometry.h"

// Place, scale and rotation in one: x' = a x + c y + tx, y' = b x + d y + ty.
struct Transform
{
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    Vec2 operator()(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    Transform operator*(const Transform& inner) const // first inner, then this
    {
        return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,        a * inner.c + c * inner.d,
                b * inner.c + d * inner.d, a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
    }
    bool invertible() const { return a * d - b * c != 0; }
    Transform inverse() const;
};
