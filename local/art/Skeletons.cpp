#include "Skeletons.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <numbers>
#include <rapidjson/prettywriter.h>
#include <sstream>

namespace
{
struct Step
{
    double time; // seconds
    double x = 0, y = 0;
};

struct Cue
{
    double time;
    const char* event;
};

// What the body of a figure does in one animation. Forward is to the left.
struct Motion
{
    const char* name;
    std::vector<Step> move = {};    // in heights of the figure
    std::vector<Step> stretch = {}; // x and y
    std::vector<Step> turn = {};    // x: degrees, counter-clockwise
    std::vector<Step> fade = {};    // x: from 1 to 0
    std::vector<Cue> cues = {};
};

// "go" sends a fighter to its target, "atkframe" lands the hit, "back" brings it home, each in some 0.2 seconds.
const std::vector<Motion> CREATURE = {
    {.name = "load",
     .move = {{0, 0, 0}, {0.6, 0, -0.02}, {1.2, 0, 0}},
     .stretch = {{0, 1, 1}, {0.6, 1.03, 0.96}, {1.2, 1, 1}}},
    {.name = "attack",
     .move = {{0, 0, 0}, {0.1, 0.08, 0}, {0.4, 0, 0}, {0.5, -0.3, 0.05}, {0.7, 0, 0}, {1, 0, 0}},
     .turn = {{0, 0}, {0.1, -8}, {0.4, -8}, {0.5, 20}, {0.7, 0}, {1, 0}},
     .cues = {{0.1, "go"}, {0.5, "atkframe"}, {0.7, "back"}}},
    {.name = "spell",
     .move = {{0, 0, 0}, {0.2, 0, -0.06}, {0.5, 0, 0.35}, {0.7, -0.25, 0}, {0.9, 0, 0}, {1.2, 0, 0}},
     .stretch = {{0, 1, 1}, {0.2, 1.12, 0.88}, {0.5, 0.94, 1.08}, {0.7, 1.1, 0.92}, {0.9, 1, 1}, {1.2, 1, 1}},
     .cues = {{0.2, "go"}, {0.7, "atkframe"}, {0.9, "back"}}},
    {.name = "sm", .move = {{0, 0, 0}, {0.1, 0.1, 0}, {0.3, 0, 0}}, .turn = {{0, 0}, {0.1, -12}, {0.3, 0}}},
    {.name = "die",
     .move = {{0, 0, 0}, {0.2, 0.1, 0.1}, {0.5, 0.3, -0.1}, {0.8, 0.3, -0.1}},
     .turn = {{0, 0}, {0.5, -90}, {0.8, -90}},
     .fade = {{0, 1}, {0.5, 1}, {0.8, 0}}},
    {.name = "win",
     .move = {{0, 0, 0}, {0.2, 0, -0.05}, {0.4, 0, 0.25}, {0.6, 0, 0}, {0.8, 0, 0}},
     .stretch = {{0, 1, 1}, {0.2, 1.1, 0.9}, {0.4, 0.96, 1.05}, {0.6, 1.05, 0.95}, {0.8, 1, 1}}},
};

const std::vector<Motion> BUTTON = {
    {.name = "button1", .stretch = {{0, 1, 1}, {0.8, 1.06, 1.06}, {1.6, 1, 1}}},
};

struct Extent
{
    double width = 0, height = 0;
};

Extent measure(const std::vector<SkeletonPart>& parts)
{
    Extent extent;
    for (const SkeletonPart& part : parts)
    {
        extent.width = std::max(extent.width, 2 * std::abs(part.atX) + part.width);
        extent.height = std::max(extent.height, part.atY + part.height / 2.0);
    }
    return extent;
}

class Writer
{
public:
    explicit Writer(const SkeletonSketch& sketch) : sketch(sketch), extent(measure(sketch.parts)), json(text)
    {
        json.SetMaxDecimalPlaces(4);
        json.SetFormatOptions(rapidjson::kFormatSingleLineArray);
    }

    std::string write()
    {
        json.StartObject();
        json.Key("skeleton");
        row({{"width", extent.width}, {"height", extent.height}});
        writeBones();
        writeSlots();
        writeSkin();
        writeEvents();
        writeAnimations();
        json.EndObject();
        return text.GetString();
    }

private:
    using Numbers = std::vector<std::pair<const char*, double>>;
    using Texts = std::vector<std::pair<const char*, std::string>>;

    const std::vector<Motion>& motions() const { return sketch.kind == SkeletonSketch::BUTTON ? BUTTON : CREATURE; }

    void row(const Numbers& numbers, const Texts& texts = {})
    {
        json.StartObject();
        for (const auto& [key, value] : texts)
            json.Key(key), json.String(value.c_str());
        for (const auto& [key, value] : numbers)
            json.Key(key), json.Double(value);
        json.EndObject();
    }

    // The screens read how tall a figure is from its head: some from its x, others from its y. So both hold the
    // height, in a space that is turned and shrunk until that point lies right above the foot.
    void writeBones()
    {
        const double tall = extent.height;
        const double half = std::numbers::sqrt2 / 2;
        json.Key("bones");
        json.StartArray();
        row({{"scaleX", sketch.mirrored ? -1 : 1}}, {{"name", "root"}});
        row({}, {{"name", "foot"}, {"parent", "root"}});
        row({{"y", tall / 2}}, {{"name", "body"}, {"parent", "root"}});
        row({{"y", -tall / 2}, {"rotation", 45}, {"scaleX", half}, {"scaleY", half}},
            {{"name", "measure"}, {"parent", "body"}});
        row({{"x", tall}, {"y", tall}, {"rotation", -45}, {"scaleX", 1 / half}, {"scaleY", 1 / half}},
            {{"name", "head"}, {"parent", "measure"}});
        json.EndArray();
    }

    double boneHeight(const std::string& bone) const
    {
        return bone == "head" ? extent.height : bone == "body" ? extent.height / 2 : 0;
    }

    void writeSlots()
    {
        json.Key("slots");
        json.StartArray();
        for (const SkeletonPart& part : sketch.parts)
            row({}, {{"name", part.name}, {"bone", part.bone}, {"attachment", part.name}});
        json.EndArray();
    }

    void writeSkin()
    {
        json.Key("skins");
        json.StartObject();
        json.Key("default");
        json.StartObject();
        for (const SkeletonPart& part : sketch.parts)
        {
            json.Key(part.name.c_str());
            json.StartObject();
            json.Key(part.name.c_str());
            row({{"x", part.atX},
                 {"y", part.atY - boneHeight(part.bone)},
                 {"width", part.width},
                 {"height", part.height}});
            json.EndObject();
        }
        json.EndObject();
        json.EndObject();
    }

    void writeEvents()
    {
        json.Key("events");
        json.StartObject();
        if (sketch.kind == SkeletonSketch::CREATURE)
            for (const char* event : {"go", "atkframe", "back"})
                json.Key(event), row({});
        json.EndObject();
    }

    void writeAnimations()
    {
        json.Key("animations");
        json.StartObject();
        for (const Motion& motion : motions())
        {
            json.Key(motion.name);
            json.StartObject();
            writeBody(motion);
            if (!motion.fade.empty())
                writeFade(motion);
            if (!motion.cues.empty())
                writeCues(motion);
            json.EndObject();
        }
        json.EndObject();
    }

    void writeBody(const Motion& motion)
    {
        json.Key("bones");
        json.StartObject();
        json.Key("body");
        json.StartObject();
        writeTrack("translate", motion.move, [this](const Step& step) {
            return Numbers{{"x", step.x * extent.height}, {"y", step.y * extent.height}};
        });
        writeTrack("scale", motion.stretch, [](const Step& step) { return Numbers{{"x", step.x}, {"y", step.y}}; });
        writeTrack("rotate", motion.turn, [](const Step& step) { return Numbers{{"angle", step.x}}; });
        json.EndObject();
        json.EndObject();
    }

    // Every key eases into the next.
    template <class Values> void writeTrack(const char* name, const std::vector<Step>& steps, Values values)
    {
        if (steps.empty())
            return;
        json.Key(name);
        json.StartArray();
        for (const Step& step : steps)
        {
            json.StartObject();
            json.Key("time"), json.Double(step.time);
            for (const auto& [key, value] : values(step))
                json.Key(key), json.Double(value);
            json.Key("curve");
            json.StartArray();
            for (const double point : {0.25, 0.0, 0.75, 1.0})
                json.Double(point);
            json.EndArray();
            json.EndObject();
        }
        json.EndArray();
    }

    void writeFade(const Motion& motion)
    {
        json.Key("slots");
        json.StartObject();
        for (const SkeletonPart& part : sketch.parts)
        {
            json.Key(part.name.c_str());
            json.StartObject();
            json.Key("color");
            json.StartArray();
            for (const Step& step : motion.fade)
                row({{"time", step.time}}, {{"color", step.x > 0 ? "ffffffff" : "ffffff00"}});
            json.EndArray();
            json.EndObject();
        }
        json.EndObject();
    }

    void writeCues(const Motion& motion)
    {
        json.Key("events");
        json.StartArray();
        for (const Cue& cue : motion.cues)
            row({{"time", cue.time}}, {{"name", cue.event}});
        json.EndArray();
    }

    const SkeletonSketch& sketch;
    const Extent extent;
    rapidjson::StringBuffer text;
    rapidjson::PrettyWriter<rapidjson::StringBuffer> json;
};

std::string atlasText(const std::string& stem, const std::vector<SkeletonPart>& parts)
{
    std::ostringstream text;
    text << "\n" << stem << ".png\nformat: RGBA8888\nfilter: Linear,Linear\nrepeat: none\n";
    for (const SkeletonPart& part : parts)
        text << part.name << "\n  rotate: false\n  xy: " << part.x << ", " << part.y << "\n  size: " << part.width
             << ", " << part.height << "\n  orig: " << part.width << ", " << part.height
             << "\n  offset: 0, 0\n  index: -1\n";
    return text.str();
}

bool writeFile(const std::string& path, const std::string& text)
{
    std::ofstream file(path, std::ios::binary);
    file << text;
    file.close();
    return !file.fail();
}
}

bool writeSkeleton(const std::string& folder, const std::string& stem, const SkeletonSketch& sketch)
{
    return writeFile(folder + "/" + stem + ".json", Writer(sketch).write()) &&
           writeFile(folder + "/" + stem + ".atlas", atlasText(stem, sketch.parts));
}
