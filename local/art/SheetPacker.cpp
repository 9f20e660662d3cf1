/*
 * Packs frames onto one sheet by trying shelf layouts of many widths, draws them there, and writes
 * a picture and a property list that tells where each frame lies. Layout, drawing and list match
 * frames to places by index alone, so the order set by the sort has to hold from the first of them
 * to the last. Pictures are written by background tasks whose futures gather in one shared vector
 * without a lock, so writePng and finishWriting belong on the same thread. A list that can't be
 * written throws at once, while a failed picture comes to light when finishWriting asks its
 * future.
 */
#include "SheetPacker.h"

#include "engine/draw/Image.h"

#include <algorithm>
#include <fstream>
#include <future>
#include <optional>
#include <stdexcept>

namespace
{
// A future from std::async waits in its destructor, so it has to be kept here: dropped at once, it
// would make writePng block until the file is done.
std::vector<std::future<void>> writing; // packing a picture takes longer than drawing it
constexpr int GAP = 2;
constexpr int LARGEST = 2048;

struct Placed
{
    int x, y, w, h;
};

struct Layout
{
    int width, height;
    std::vector<Placed> places;
};

int widthOf(const Frame& frame)
{
    return cairo_image_surface_get_width(frame.picture.get());
}

int heightOf(const Frame& frame)
{
    return cairo_image_surface_get_height(frame.picture.get());
}

// Shelves from top to bottom; the frames come sorted by height.
std::optional<Layout> layOut(const std::vector<Frame>& frames, int width)
{
    Layout layout{width, 0, {}};
    int x = GAP, y = GAP, shelf = 0;
    for (const Frame& frame : frames)
    {
        const int w = widthOf(frame), h = heightOf(frame);
        // In a width of 64, a first frame of 30 x 20 lies at 2, 2 and moves x to 34. A second one
        // would need 34 + 30 + 2 = 66, so it starts a new shelf at 2, 24.
        if (x + w + GAP > width)
        {
            x = GAP;
            y += shelf + GAP;
            shelf = 0;
        }
        // Too wide even at the start of a shelf, so no shelf of this width can hold it and the
        // whole width is given up.
        if (x + w + GAP > width)
            return {};
        layout.places.push_back({x, y, w, h});
        x += w + GAP;
        shelf = std::max(shelf, h);
    }
    layout.height = y + shelf + GAP;
    return layout;
}

// The width that wastes least.
Layout bestLayout(const std::string& name, const std::vector<Frame>& frames)
{
    std::optional<Layout> best;
    for (int width = 64; width <= LARGEST; width += 64)
    {
        const std::optional<Layout> layout = layOut(frames, width);
        if (!layout || layout->height > LARGEST)
            continue;
        // Neither side is above 2048 here, so the product is at most 4194304 and fits an int. At
        // equal area the narrower sheet stays.
        if (!best || layout->width * layout->height < best->width * best->height)
            best = layout;
    }
    if (!best)
        throw std::runtime_error("too much for one sheet: " + name);
    return *best;
}

// Enough for text between tags, the one place where names go; quotes would matter only inside
// attributes.
std::string escaped(const std::string& text)
{
    std::string result;
    for (const char c : text)
        result += c == '&' ? "&amp;" : c == '<' ? "&lt;" : std::string(1, c);
    return result;
}

std::string pair(int a, int b)
{
    return "{" + std::to_string(a) + "," + std::to_string(b) + "}";
}

void writeList(const std::string& folder, const std::string& name, const std::vector<Frame>& frames,
               const Layout& layout)
{
    std::ofstream file(folder + "/" + name + ".plist");
    file << R"(<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple Computer//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0"><dict>
<key>frames</key><dict>
)";
    for (size_t i = 0; i < frames.size(); ++i)
    {
        const Placed& place = layout.places[i];
        const std::string size = pair(place.w, place.h);
        // A frame of 30 x 20 at 2, 24 gets the frame string {{2,24},{30,20}}. Nothing is trimmed
        // or turned, so the offset is zero and the source size is the frame's own.
        file << "<key>" << escaped(frames[i].name) << "</key><dict>"
             << "<key>frame</key><string>{" << pair(place.x, place.y) << "," << size << "}</string>"
             << "<key>offset</key><string>{0,0}</string><key>rotated</key><false/>"
             << "<key>sourceColorRect</key><string>{{0,0}," << size << "}</string>"
             << "<key>sourceSize</key><string>" << size << "</string></dict>\n";
    }
    file << "</dict>\n<key>metadata</key><dict><key>format</key><integer>2</integer><key>size</key><string>"
         << pair(layout.width, layout.height) << "</string><key>textureFileName</key><string>" << escaped(name)
         << ".png</string></dict>\n</dict></plist>\n";
    // The stream buffers, so a full disk may show only at the flush; left to the destructor, the
    // error would be lost.
    if (!file.flush())
        throw std::runtime_error("can't write " + folder + "/" + name + ".plist");
}

// Cairo keeps colours multiplied by their alpha.
Image imageOf(const Surface& picture)
{
    Image image(cairo_image_surface_get_width(picture.get()), cairo_image_surface_get_height(picture.get()));
    cairo_surface_flush(picture.get());
    // The pointer runs on from row to row without asking for the stride, which holds only for four
    // bytes a pixel and rows without padding.
    const auto* source = reinterpret_cast<const uint32_t*>(cairo_image_surface_get_data(picture.get()));
    for (size_t i = 0; i < image.pixels.size(); i += 4, ++source)
        if (const uint32_t alpha = *source >> 24)
        {
            // Shifts of 16, 8 and 0 put red, green and blue in that order. Adding half of alpha
            // rounds to the nearest: 64 stored under alpha 128 gives (16320 + 64) / 128 = 128.
            // Alpha 0 never gets here, so nothing divides by zero.
            for (int channel = 0; channel < 3; ++channel)
                image.pixels[i + channel] = ((*source >> (16 - 8 * channel) & 255) * 255 + alpha / 2) / alpha;
            image.pixels[i + 3] = alpha;
        }
    return image;
}
}

void writeSheet(const std::string& folder, const std::string& name, std::vector<Frame> frames)
{
    // With the tallest first, a shelf's first frame sets its height and later ones waste little.
    // Equal heights keep their given order, so the same input gives the same sheet.
    std::stable_sort(frames.begin(), frames.end(),
                     [](const Frame& a, const Frame& b) { return heightOf(a) > heightOf(b); });
    const Layout layout = bestLayout(name, frames);

    Brush sheet(layout.width, layout.height);
    for (size_t i = 0; i < frames.size(); ++i)
    {
        cairo_set_source_surface(sheet.cairo(), frames[i].picture.get(), layout.places[i].x, layout.places[i].y);
        cairo_paint(sheet.cairo());
    }
    writePng(sheet.surface(), folder + "/" + name + ".png");
    writeList(folder, name, frames, layout);
}

void writePng(const Surface& picture, const std::string& path)
{
    // Captured by value, because the caller's own may be gone before the task is through with
    // them.
    writing.push_back(std::async(std::launch::async, [picture, path] {
        if (!imageOf(picture).savePng(path)) // the game unpacks it in half the time that it takes for one of cairo's
            throw std::runtime_error("can't write " + path);
    }));
}

void finishWriting()
{
    // Waits for each task and throws again what it threw. A future can be asked just once, hence
    // the clear before the next round.
    for (std::future<void>& file : writing)
        file.get();
    writing.clear();
}
