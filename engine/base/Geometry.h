/*
 * Plain value types for points, sizes, rectangles and colours. Members start at zero, except for a
 * colour's a, and everything but length() and distance() can be worked out at compile time. The
 * operators return new values; only += and -= change their object.
 */
#pragma once

#include <cstdint>

// Places, sizes and colours. Design points; y grows upwards.
struct Vec2
{
    float x = 0;
    float y = 0;

    constexpr Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    constexpr Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    constexpr Vec2 operator*(float f) const { return {x * f, y * f}; }
    constexpr Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    constexpr Vec2& operator-=(Vec2 o) { return *this = *this - o; }
    // Compares exactly, with no tolerance for rounding.
    constexpr bool operator==(const Vec2&) const = default;
    float length() const;
    float distance(Vec2 o) const { return (*this - o).length(); }
};

struct Size
{
    float width = 0;
    float height = 0;

    constexpr Size operator*(float f) const { return {width * f, height * f}; }
    constexpr bool operator==(const Size&) const = default;
    // Measured from the size's own lower left corner: 200 by 100 gives {100, 50}.
    constexpr Vec2 center() const { return {width / 2, height / 2}; }
};

// While width and height aren't negative, x and y are the lower left corner.
struct Rect
{
    float x = 0;
    float y = 0;
    float width = 0;
    float height = 0;

    constexpr bool operator==(const Rect&) const = default;
    constexpr Vec2 origin() const { return {x, y}; }
    constexpr Size size() const { return {width, height}; }
    // The edges belong to it.
    constexpr bool contains(Vec2 p) const { return p.x >= x && p.x <= x + width && p.y >= y && p.y <= y + height; }
};

struct Color
{
    uint8_t r = 0;
    uint8_t g = 0;
    uint8_t b = 0;
    // WHITE and BLACK name three parts and so get 255 here.
    uint8_t a = 255;

    constexpr bool operator==(const Color&) const = default;
};

constexpr Color WHITE{255, 255, 255};
constexpr Color BLACK{0, 0, 0};

// Anchors: the point of a node that lies at its position, as a fraction of its size.
constexpr Vec2 BOTTOM_LEFT{0, 0};
constexpr Vec2 BOTTOM_CENTER{0.5f, 0};
constexpr Vec2 BOTTOM_RIGHT{1, 0};
constexpr Vec2 MIDDLE_LEFT{0, 0.5f};
constexpr Vec2 CENTER{0.5f, 0.5f};
constexpr Vec2 MIDDLE_RIGHT{1, 0.5f};
constexpr Vec2 TOP_LEFT{0, 1};
constexpr Vec2 TOP_CENTER{0.5f, 1};
constexpr Vec2 TOP_RIGHT{1, 1};
