/*
 * Writes a skeleton as two files: a JSON with bones, slots, skin, events and animations, and an
 * atlas that tells where each part lies on the page. Writer streams the JSON piece by piece into a
 * buffer, so every object or array that a method opens must be closed before the next section
 * starts. A show gives each part a bone of its own; the other kinds hang their parts on a fixed
 * figure and the sketch's joints. The sections and the atlas refer to one another by name alone,
 * so a part's name must be the same in all of them.
 */
#include "Skeletons.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <fstream>
#include <numbers>
#include <rapidjson/prettywriter.h>
#include <set>
#include <sstream>

namespace
{
constexpr double HEAD = 0.8; // of a figure's height: the ears rise above it
// Ends at the scale it began with, so it can repeat without a jump.
const std::vector<Motion> BUTTON = {{"button1", {{.stretch = {{0, 1, 1}, {0.8, 1.06, 1.06}, {1.6, 1, 1}}}}}};

struct Extent
{
    double width = 0, height = 0;
};

// Width is taken evenly around x 0, from the side that reaches farther: a part 40 wide at x 10
// spans -10 to 30 and gives 2 * 10 + 40 = 60. Height counts from y 0 up to the highest top edge;
// what lies below adds nothing. No parts give 0 by 0.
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
        // Further digits are cut off, so the root of one half is written as 0.7071.
        json.SetMaxDecimalPlaces(4);
        json.SetFormatOptions(rapidjson::kFormatSingleLineArray);
    }

    // Good for one call on a Writer, since the buffer is not emptied and a second document would
    // follow the first.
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

    bool isShow() const { return sketch.kind == SkeletonSketch::SHOW; }

    // A sketch's own motions count for a show alone; the other kinds use fixed sets.
    const std::vector<Motion>& motions() const
    {
        if (isShow())
            return sketch.motions;
        return sketch.kind == SkeletonSketch::BUTTON ? BUTTON : creatureActs();
    }

    void row(const Numbers& numbers, const Texts& texts = {})
    {
        json.StartObject();
        for (const auto& [key, value] : texts)
            json.Key(key), json.String(value.c_str());
        for (const auto& [key, value] : numbers)
            json.Key(key), json.Double(value);
        json.EndObject();
    }

    // What floats above a figure is placed from its head: some from its x, others from its y. So both hold how high it
    // lies, in a space that is turned and shrunk until that point lies right above the foot.
    void writeBones()
    {
        const double tall = extent.height;
        const double half = std::numbers::sqrt2 / 2;
        json.Key("bones");
        json.StartArray();
        // The other bones hang below the root, directly or through a parent, so a scale of -1 here
        // mirrors the whole skeleton.
        row({{"scaleX", sketch.mirrored ? -1 : 1}}, {{"name", "root"}});
        if (isShow())
            for (const SkeletonPart& part : sketch.parts)
                row({{"x", part.atX}, {"y", part.atY}}, {{"name", part.name}, {"parent", "root"}});
        else
            writeFigure(tall, half);
        json.EndArray();
    }

    void writeFigure(double tall, double half)
    {
        row({}, {{"name", "foot"}, {"parent", "root"}});
        row({{"y", tall / 2}}, {{"name", "body"}, {"parent", "root"}});
        // For a figure 100 tall the body lies at 50, and this bone goes back down to 0, turned by
        // 45 degrees and shrunk to 0.7071. The head's 80, 80 in this space is then about 113 long
        // before the shrinking and 80 after it, and points straight up: it lands at 0, 80.
        row({{"y", -tall / 2}, {"rotation", 45}, {"scaleX", half}, {"scaleY", half}},
            {{"name", "measure"}, {"parent", "body"}});
        // The opposite turn and scale undo those of the parent, so what hangs on the head stays
        // upright and at full size.
        row({{"x", HEAD * tall}, {"y", HEAD * tall}, {"rotation", -45}, {"scaleX", 1 / half}, {"scaleY", 1 / half}},
            {{"name", "head"}, {"parent", "measure"}});
        // A joint's y counts from the foot, while the body bone lies at half the height: on a
        // figure 100 tall, a joint at 70 on the body is written as 20.
        for (const Joint& joint : sketch.joints)
            row({{"x", joint.x}, {"y", joint.y - heightOf(joint.parent)}},
                {{"name", joint.bone}, {"parent", joint.parent}});
    }

    const std::string& boneOf(const SkeletonPart& part) const { return isShow() ? part.name : part.bone; }

    // From the part's bone.
    Numbers placeOf(const SkeletonPart& part) const
    {
        // The bone of a show's part already lies at the part's place, so adding it here would move
        // the part twice.
        if (isShow())
            return {{"x", 0}, {"y", 0}};
        // Part and joint are both measured from the foot, so their difference is the place as seen
        // from the joint.
        for (const Joint& joint : sketch.joints)
            if (joint.bone == part.bone)
                return {{"x", part.atX - joint.x}, {"y", part.atY - joint.y}};
        return {{"x", part.atX}, {"y", part.atY - heightOf(part.bone)}};
    }

    double heightOf(const std::string& bone) const { return bone == "body" ? extent.height / 2 : 0; }

    // A creature may lack what others move.
    bool has(const std::string& bone) const
    {
        const auto named = [&](const Joint& joint) { return joint.bone == bone; };
        // A limb whose bone fails this test is skipped, so the animation names no bone that the
        // skeleton lacks. In a show nothing is checked: there a limb has to name one of the parts.
        return isShow() || bone == "body" || bone == "foot" || std::ranges::any_of(sketch.joints, named);
    }

    void writeSlots()
    {
        json.Key("slots");
        json.StartArray();
        // Slots are drawn in the order they are listed, so the parts have to come from back to
        // front.
        for (const SkeletonPart& part : sketch.parts)
            row({}, {{"name", part.name}, {"bone", boneOf(part)}, {"attachment", part.name}});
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
            // The outer key is the slot, the inner one the attachment. Both carry the part's name,
            // which is also the name of its region in the atlas.
            Numbers numbers = placeOf(part);
            numbers.insert(numbers.end(), {{"width", part.width}, {"height", part.height}});
            row(numbers);
            json.EndObject();
        }
        json.EndObject();
        json.EndObject();
    }

    void writeEvents()
    {
        json.Key("events");
        json.StartObject();
        // Several motions may cue the same event; the set declares it once, as a repeated key
        // would spoil the object.
        std::set<std::string> events;
        for (const Motion& motion : motions())
            for (const Cue& cue : motion.cues)
                events.insert(cue.event);
        for (const std::string& event : events)
            json.Key(event.c_str()), row({});
        json.EndObject();
    }

    void writeAnimations()
    {
        json.Key("animations");
        json.StartObject();
        for (const Motion& motion : motions())
        {
            json.Key(motion.name.c_str());
            json.StartObject();
            writeLimbs(motion);
            writeFades(motion);
            writeCues(motion);
            json.EndObject();
        }
        json.EndObject();
    }

    void writeLimbs(const Motion& motion)
    {
        // Figures give their moves as shares of their height, so one set of motions suits every
        // size: 0.1 on a figure 200 tall becomes 20. A show's moves are written as they are.
        const double unit = isShow() ? 1 : extent.height;
        json.Key("bones");
        json.StartObject();
        for (const Limb& limb : motion.limbs)
        {
            if (!has(limb.bone))
                continue;
            json.Key(limb.bone.c_str());
            json.StartObject();
            writeTrack("translate", limb.move, [unit](const Step& step) {
                return Numbers{{"x", step.x * unit}, {"y", step.y * unit}};
            });
            writeTrack("scale", limb.stretch, [](const Step& step) { return Numbers{{"x", step.x}, {"y", step.y}}; });
            writeTrack("rotate", limb.turn, [](const Step& step) { return Numbers{{"angle", step.x}}; });
            json.EndObject();
        }
        json.EndObject();
    }

    // Every key eases into the next.
    template <class Values> void writeTrack(const char* name, const std::vector<Step>& steps, Values values)
    {
        // A track without steps is left out altogether, not written as an empty array.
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
            // Two control points of a Bezier curve, 0.25, 0 and 0.75, 1: the change starts slowly,
            // is fastest midway and slows down again.
            for (const double point : {0.25, 0.0, 0.75, 1.0})
                json.Double(point);
            json.EndArray();
            json.EndObject();
        }
        json.EndArray();
    }

    void writeFades(const Motion& motion)
    {
        json.Key("slots");
        json.StartObject();
        // A limb names a bone, but colour belongs to slots, so the fade is written for each part
        // on that bone. Two fading limbs for one bone would repeat a key.
        for (const Limb& limb : motion.limbs)
            for (const SkeletonPart& part : sketch.parts)
                if (!limb.fade.empty() && boneOf(part) == limb.bone)
                    writeFade(part, limb.fade);
        json.EndObject();
    }

    void writeFade(const SkeletonPart& part, const std::vector<Step>& fade)
    {
        json.Key(part.name.c_str());
        json.StartObject();
        json.Key("color");
        json.StartArray();
        for (const Step& step : fade)
        {
            char colour[9];
            // Eight hex digits and the closing zero fill the nine characters. The clamp keeps
            // alpha to two digits, as 1.2 would give 306, or 132 in hex. A step of 0.5 gives 127
            // and ends in 7f.
            std::snprintf(colour, sizeof colour, "ffffff%02x", unsigned(std::clamp(step.x, 0.0, 1.0) * 255));
            row({{"time", step.time}}, {{"color", colour}});
        }
        json.EndArray();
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
    // Has to stand before json, which is built on it: members are initialised in the order of
    // their declaration.
    rapidjson::StringBuffer text;
    rapidjson::PrettyWriter<rapidjson::StringBuffer> json;
};

// The empty first line opens a page. Parts that share a picture get regions of their own with the
// same xy, and orig equals size because nothing is trimmed.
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
    // Closing flushes the rest, so the check after it also catches a late write error, besides a
    // file that never opened.
    file.close();
    return !file.fail();
}
}

bool writeSkeleton(const std::string& folder, const std::string& stem, const SkeletonSketch& sketch)
{
    // When the JSON fails, the atlas isn't tried; when the atlas fails, the new JSON stays in the
    // folder.
    return writeFile(folder + "/" + stem + ".json", Writer(sketch).write()) &&
           writeFile(folder + "/" + stem + ".atlas", atlasText(stem, sketch.parts));
}
