/*
 * Draws pictures, textured quads and filled rectangles with OpenGL ES, gathered into batches. The
 * drawing methods bring their corners into frame pixels with the current transform, skip what lies
 * outside the current clip and append four vertices through add(). flush() draws the batch, for
 * instance when show() changes the texture or the buffer is full. Place, opacity and grayness go
 * into the vertices, so they can change within a batch. The constructor needs a current GL context
 * and sets up state that later calls count on.
 */
#include "engine/draw/Canvas.h"

#include "engine/base/Log.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <cmath>
#include <cstddef>

namespace
{
constexpr int MAX_QUADS = 16384; // what indices of 16 bits reach

// These are attribute locations and also places in ATTRIBUTES, so both lists need the same order.
enum Attribute
{
    AT,
    TEXTURE,
    COLOR,
    EDGES,
    KIND
};
constexpr const char* ATTRIBUTES[] = {"at", "texture", "color", "edges", "kind"};

// Frame pixels become clip coordinates: in a frame 800 wide, x = 0 goes to -1 and 800 to 1. The
// limits lie half a texel inside the edges. Edges 10 and 20 give 10.5 and 19.5, the centres of the
// outermost texels, where even a linear filter takes in no neighbour.
constexpr char VERTEX_SHADER[] = R"(
attribute vec2 at;
attribute vec2 texture;
attribute vec4 color;
attribute vec4 edges;
attribute vec2 kind;
uniform vec2 frameScale;
uniform vec2 texelSize;
varying vec2 place;
varying vec4 limits;
varying vec4 tint;
varying vec2 style;
void main()
{
    gl_Position = vec4(at * frameScale - 1.0, 0.0, 1.0);
    place = texture;
    limits = vec4(edges.xy + 0.5, edges.zw - 0.5) * texelSize.xyxy;
    tint = color;
    style = kind;
}
)";

// Held within its own part of the texture, a scaled picture shows nothing of its neighbours in the sheet.
constexpr char FRAGMENT_SHADER[] = R"(
precision highp float;
uniform sampler2D picture;
uniform float threshold;
varying vec2 place;
varying vec4 limits;
varying vec4 tint;
varying vec2 style;
void main()
{
    vec4 texel = texture2D(picture, clamp(place, limits.xy, limits.zw));
    vec4 color = mix(texel, vec4(1.0), style.y) * tint;
    if (color.a <= threshold)
        discard;
    float gray = dot(color.rgb, vec3(0.299, 0.587, 0.114));
    gl_FragColor = vec4(mix(color.rgb, vec3(gray), style.x), color.a);
}
)";

GLuint compile(GLenum kind, const char* source)
{
    const GLuint shader = glCreateShader(kind);
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    GLint done = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &done);
    if (!done)
    {
        char reason[512] = "";
        glGetShaderInfoLog(shader, sizeof reason, nullptr, reason);
        logLine("The shader doesn't compile: %s", reason);
    }
    return shader;
}

GLuint link()
{
    const GLuint program = glCreateProgram();
    for (const GLuint shader : {compile(GL_VERTEX_SHADER, VERTEX_SHADER), compile(GL_FRAGMENT_SHADER, FRAGMENT_SHADER)})
    {
        glAttachShader(program, shader);
        glDeleteShader(shader); // as soon as the program goes
    }
    // Locations count from the next link on, so they are bound before it.
    for (GLuint i = 0; i < std::size(ATTRIBUTES); ++i)
        glBindAttribLocation(program, i, ATTRIBUTES[i]);
    glLinkProgram(program);
    return program;
}

// Two triangles for each quad, with corners in the order bottom left, bottom right, top left, top
// right. The second quad gives 4, 5, 6, 6, 5, 7.
std::vector<uint16_t> quadIndices()
{
    std::vector<uint16_t> indices;
    indices.reserve(MAX_QUADS * 6);
    for (int first = 0; first < MAX_QUADS * 4; first += 4)
        for (const int corner : {0, 1, 2, 2, 1, 3})
            indices.push_back(uint16_t(first + corner));
    return indices;
}

// Clamped before the cast, since a negative float has no defined value as uint16_t.
uint16_t pixel(float place, float size)
{
    return uint16_t(std::clamp(place, 0.f, size));
}
}

Canvas::Canvas() : vertices(new Vertex[MAX_QUADS * 4])
{
    program = link();
    glUseProgram(program);
    frameScale = glGetUniformLocation(program, "frameScale");
    texelSize = glGetUniformLocation(program, "texelSize");
    threshold = glGetUniformLocation(program, "threshold");

    // Both buffers stay bound. The attributes below refer to the array buffer bound now, and
    // flush() fills and draws without binding them again.
    glGenBuffers(2, buffers);
    glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
    const std::vector<uint16_t> indices = quadIndices();
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * sizeof indices[0]), indices.data(),
                 GL_STATIC_DRAW);

    // With fraction, bytes from 0 to 255 reach the shader as 0 to 1, as colors need; edges and
    // kind arrive as plain numbers.
    const auto attribute = [](Attribute index, int count, GLenum type, bool fraction, size_t offset) {
        glEnableVertexAttribArray(index);
        glVertexAttribPointer(index, count, type, fraction, sizeof(Vertex), reinterpret_cast<void*>(offset));
    };
    attribute(AT, 2, GL_FLOAT, false, offsetof(Vertex, at));
    attribute(TEXTURE, 2, GL_FLOAT, false, offsetof(Vertex, texture));
    attribute(COLOR, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, color));
    attribute(EDGES, 4, GL_UNSIGNED_SHORT, false, offsetof(Vertex, edges));
    // Reads two bytes from gray on, so plain has to follow it directly in Vertex. They become
    // style.x and style.y.
    attribute(KIND, 2, GL_UNSIGNED_BYTE, false, offsetof(Vertex, gray));

    glEnable(GL_BLEND);
    // The colors are already multiplied by their alpha, so the source is added as it is.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glEnable(GL_STENCIL_TEST);
}

int Canvas::drawScene(Node* scene, Size design, Size frame)
{
    calls = 0;
    // From design units to frame pixels: a design 960 wide in a frame of 1920 has the scale 2, so
    // x = 100 lands on 200. Width and height scale separately.
    transform = {frame.width / design.width, 0, 0, frame.height / design.height, 0, 0};
    clips = {{{0, 0, frame.width, frame.height}, 0}};
    glViewport(0, 0, GLsizei(frame.width), GLsizei(frame.height));
    glUniform2f(frameScale, 2 / frame.width, 2 / frame.height);
    glUniform1f(threshold, SHOWS_ALL);
    applyClip();
    if (scene)
        drawLayers(*scene);
    else
        clear();
    // Forgotten here, so the first picture of the next frame binds its texture again.
    texture = nullptr;
    return calls;
}

void Canvas::clear()
{
    // Quads still waiting would be covered by the clear, so they are dropped undrawn.
    used = 0;
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
}

// --- Quads

void Canvas::picture(const Picture& picture)
{
    if (!picture.texture)
        return;
    const Rect& from = picture.pixels;
    // A turned picture lies on its side in the sheet: 30 by 50 pixels there show as 50 by 30.
    const Size left = picture.turned ? Size{from.height, from.width} : from.size();
    put(picture.texture, from, picture.turned, {picture.trimmed.x, picture.trimmed.y, left.width, left.height});
}

void Canvas::part(const Picture& picture, Rect pixels, Rect to)
{
    if (!picture.texture || pixels.width <= 0 || pixels.height <= 0)
        return;
    // What is left after trimming, from the top left of the laid-out picture.
    const Rect& from = picture.pixels;
    const Size size = picture.turned ? Size{from.height, from.width} : from.size();
    // trimmed.y counts from the bottom. In a picture 100 high, with 60 left and trimmed.y 10, the
    // rest begins 100 - 10 - 60 = 30 from the top.
    const Vec2 corner{picture.trimmed.x, picture.size.height - picture.trimmed.y - size.height};

    const float left = std::max(pixels.x, corner.x);
    const float top = std::max(pixels.y, corner.y);
    const float right = std::min(pixels.x + pixels.width, corner.x + size.width);
    const float bottom = std::min(pixels.y + pixels.height, corner.y + size.height);
    if (left >= right || top >= bottom)
        return;

    // pixels counts y downwards, to counts it upwards. Say the rest covers 20 to 70 across and 30
    // to 90 down, and the section 0 to 50 both ways goes to 100 by 100 at 0, 0. The overlap is 20
    // to 50 by 30 to 50 and the scale 2, so area is 60 by 40 at 40, 0.
    const float across = to.width / pixels.width;
    const float up = to.height / pixels.height;
    const Rect area{to.x + (left - pixels.x) * across, to.y + (pixels.y + pixels.height - bottom) * up,
                    (right - left) * across, (bottom - top) * up};
    // Turned, the picture's bottom is at the left in the sheet and its left side at the top. The
    // overlap from the example then starts 30 + 60 - 50 = 40 to the right and 0 down, 20 wide and
    // 30 high.
    if (picture.turned)
        put(picture.texture,
            {from.x + corner.y + size.height - bottom, from.y + left - corner.x, bottom - top, right - left}, true,
            area);
    else
        put(picture.texture, {from.x + left - corner.x, from.y + top - corner.y, right - left, bottom - top}, false,
            area);
}

void Canvas::put(Texture* shown, const Rect& from, bool turned, const Rect& to)
{
    const Vec2 origin = transform(to.origin());
    const Vec2 across{transform.a * to.width, transform.b * to.width};
    const Vec2 up{transform.c * to.height, transform.d * to.height};
    const Vec2 places[] = {origin, origin + across, origin + up, origin + across + up};
    // In this order a picture out of sight neither binds its texture nor breaks the batch. show()
    // also sets texel, which is needed below.
    if (!seen(places) || !show(shown))
        return;

    const float left = from.x * texel.x, right = (from.x + from.width) * texel.x;
    const float top = from.y * texel.y, bottom = (from.y + from.height) * texel.y;
    const Vec2 upright[] = {{left, bottom}, {right, bottom}, {left, top}, {right, top}};
    const Vec2 lying[] = {{left, top}, {left, bottom}, {right, top}, {right, bottom}};
    // Edges take in pixels that are touched only in part: 10.4 to 15.6 gives 10 to 16.
    add(places, turned ? lying : upright,
        {.color = premultiplied(WHITE),
         .edges = {uint16_t(from.x), uint16_t(from.y), uint16_t(std::ceil(from.x + from.width)),
                   uint16_t(std::ceil(from.y + from.height))}});
}

void Canvas::quad(Texture* shown, const Corner corners[4], Color tint)
{
    const Vec2 places[] = {transform(corners[0].at), transform(corners[1].at), transform(corners[2].at),
                           transform(corners[3].at)};
    if (!shown || !seen(places) || !show(shown))
        return;

    // A fraction times the size can miss a whole number slightly. Without this, 9.999 would be cut
    // to 9 and 20.001 raised to 21, a pixel into the neighbours; with it they give 10 and 20.
    constexpr float ROUNDING = 0.01f;
    const Size size = shown->size;
    const Vec2 texture[] = {corners[0].texture, corners[1].texture, corners[2].texture, corners[3].texture};
    const auto [a, b, c, d] = texture;
    const auto [left, right] = std::minmax({a.x, b.x, c.x, d.x});
    const auto [top, bottom] = std::minmax({a.y, b.y, c.y, d.y});
    add(places, texture,
        {.color = premultiplied(tint),
         .edges = {pixel(left * size.width + ROUNDING, size.width), pixel(top * size.height + ROUNDING, size.height),
                   pixel(std::ceil(right * size.width - ROUNDING), size.width),
                   pixel(std::ceil(bottom * size.height - ROUNDING), size.height)}});
}

// Needs no texture: plain makes the shader take white for the texel, so the rectangle joins the
// current batch whatever picture that shows.
void Canvas::fill(Rect rect, Color color)
{
    const float right = rect.x + rect.width, top = rect.y + rect.height;
    const Vec2 places[] = {transform({rect.x, rect.y}), transform({right, rect.y}), transform({rect.x, top}),
                           transform({right, top})};
    if (seen(places))
        add(places, {}, {.color = premultiplied(color), .plain = 1});
}

// Compares the box around the corners with the clip. A slanted quad may pass without showing, but
// touching the edge alone isn't enough.
bool Canvas::seen(const Vec2 (&places)[4]) const
{
    const Bounds& seen = clips.back().bounds;
    const auto& [a, b, c, d] = places;
    return std::max({a.x, b.x, c.x, d.x}) > seen.left && std::min({a.x, b.x, c.x, d.x}) < seen.right &&
           std::max({a.y, b.y, c.y, d.y}) > seen.bottom && std::min({a.y, b.y, c.y, d.y}) < seen.top;
}

bool Canvas::show(Texture* shown)
{
    if (shown == texture)
        return true;
    // The waiting quads must go out before texture and texelSize change, as both hold for a whole
    // draw call.
    if (texture) // what was only filled goes with any
        flush();
    // Should bind() fail, no texture counts as shown, and the next picture binds its own even if
    // it is the former one.
    texture = nullptr;
    if (!shown->bind())
        return false;
    texture = shown;
    texel = {1 / shown->size.width, 1 / shown->size.height};
    glUniform2f(texelSize, texel.x, texel.y);
    return true;
}

void Canvas::add(const Vec2 (&places)[4], const Vec2 (&texture)[4], Vertex look)
{
    // used counts vertices, four for each quad. The texture for the new quad is already set, and
    // what waits uses the same one or none.
    if (used == MAX_QUADS * 4)
        flush();
    look.gray = gray;
    for (int i = 0; i < 4; ++i)
    {
        look.at = places[i];
        look.texture = texture[i];
        vertices[used++] = look;
    }
}

Color Canvas::premultiplied(Color tint) const
{
    if (opacity == 1 && tint.a == 255)
        return tint;
    // A tint of 200, 100, 0 with alpha 128 at opacity 0.5 has alpha 64 and becomes 50, 25, 0, 64;
    // adding 0.5 rounds to the nearest.
    const float alpha = float(tint.a) * opacity;
    const auto part = [alpha](uint8_t value) { return uint8_t(float(value) * alpha / 255 + 0.5f); };
    return {part(tint.r), part(tint.g), part(tint.b), uint8_t(alpha + 0.5f)};
}

void Canvas::flush()
{
    if (used == 0)
        return;
    if (texture)
        glBindTexture(GL_TEXTURE_2D, texture->id); // a label may have filled another one meanwhile
    // New storage for each batch, so the driver needn't wait until an earlier draw has read the
    // old one.
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(sizeof(Vertex)) * used, vertices.get(), GL_STREAM_DRAW);
    // Six indices for each four vertices: 8 vertices give 12. The nullptr is the offset 0 in the
    // bound index buffer.
    glDrawElements(GL_TRIANGLES, used / 4 * 6, GL_UNSIGNED_SHORT, nullptr);
    used = 0;
    ++calls;
}
