/*
 * Builds SkeletonData from a JSON skeleton and its atlas. readSkeleton reads both files, parses
 * the JSON and hands it to a Reader, which goes from bones to slots, skins and animations, as each
 * refers by name to what came before. Absent values read as defaults, while a name that leads
 * nowhere or a number that is too great throws Broken. readSkeleton catches it, logs the reason
 * and returns null, so no caller gets a half-read skeleton. Kinds that are not played are gathered
 * and logged once each.
 */
#include "engine/scene/SkeletonReader.h"

#include "engine/base/Log.h"
#include "engine/scene/SkeletonAtlas.h"
#include "engine/system/Files.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <rapidjson/document.h>
#include <rapidjson/error/en.h>
#include <set>

using Json = rapidjson::Value;

namespace
{
constexpr float GREATEST_NUMBER = 1e6f;
constexpr float SHORTEST = 0.001f; // seconds; what is shorter has no frames

// Ends the reading from any depth; its text goes into the log line of readSkeleton.
struct Broken
{
    std::string why;
};

// --- What is missing or of another kind reads as empty.

const Json& at(const Json& object, const char* key)
{
    // Static, as the function returns a reference. An empty value is no object either, so calls
    // can be nested: a missing "skeleton" gives an empty "width" too.
    static const Json NOTHING;
    if (!object.IsObject())
        return NOTHING;
    const auto member = object.FindMember(key);
    return member == object.MemberEnd() ? NOTHING : member->value;
}

Json::ConstObject fields(const Json& json)
{
    static const Json NONE(rapidjson::kObjectType);
    return (json.IsObject() ? json : NONE).GetObject();
}

Json::ConstArray list(const Json& json)
{
    static const Json NONE(rapidjson::kArrayType);
    return (json.IsArray() ? json : NONE).GetArray();
}

// The length is passed along, so a zero character inside the string does not cut it short.
std::string text(const Json& json, const std::string& otherwise = "")
{
    return json.IsString() ? std::string(json.GetString(), json.GetStringLength()) : otherwise;
}

float number(const Json& json, float otherwise = 0)
{
    // Only another kind of value gets the default; a number beyond the limit breaks the whole
    // skeleton.
    if (!json.IsNumber())
        return otherwise;
    if (std::abs(json.GetDouble()) > GREATEST_NUMBER)
        throw Broken{"a number is too great"};
    return float(json.GetDouble());
}

// Hexadecimal, RRGGBB or RRGGBBAA.
Color color(const Json& json)
{
    std::string digits = text(json);
    // Without alpha the colour is opaque: "ff8000" becomes "ff8000ff" and gives 255, 128, 0, 255.
    // Any other length, and so a missing colour, gives white, which changes nothing when colours
    // are mixed.
    if (digits.size() == 6)
        digits += "ff";
    if (digits.size() != 8)
        return WHITE;
    const auto all = uint32_t(std::strtoul(digits.c_str(), nullptr, 16));
    return {uint8_t(all >> 24), uint8_t(all >> 16), uint8_t(all >> 8), uint8_t(all)};
}

template <class Key> void sortByTime(std::vector<Key>& keys)
{
    // Stable, so keys of the same time stay in the order of the file, and the last of them counts
    // when the pose is worked out.
    std::stable_sort(keys.begin(), keys.end(), [](const Key& a, const Key& b) { return a.time < b.time; });
}

// Fills the data that it is given. It keeps references to the data and the regions, so both must
// live until read() is done.
class Reader
{
public:
    Reader(SkeletonData& data, const std::map<std::string, AtlasRegion>& regions) : data(data), regions(regions) {}

    void read(const Json& root)
    {
        data.size = {number(at(at(root, "skeleton"), "width")), number(at(at(root, "skeleton"), "height"))};
        for (const Json& bone : list(at(root, "bones")))
            readBone(bone);
        for (const Json& slot : list(at(root, "slots")))
            readSlot(slot);
        readSkins(at(root, "skins"));
        for (const auto& animation : fields(at(root, "animations")))
            readAnimation(data.animations[text(animation.name)], animation.value);
        // These lists stand beside the bones and would change how they move. They are only noted,
        // and the bones follow their own tracks.
        for (const char* kind : {"ik", "transform", "path", "physics"})
            if (at(root, kind).IsArray())
                leftOut.insert(kind);

        // A root of the wrong kind reads as empty all the way down and is stopped here.
        if (data.bones.empty())
            throw Broken{"it has no bones"};
        for (const std::string& kind : leftOut)
            logLine("Skeleton %s: \"%s\" is left out", data.file.c_str(), kind.c_str());
    }

private:
    int bone(const std::string& name) const
    {
        // Bones are searched while their list still grows. A parent that comes later is therefore
        // an error, which keeps each parent before its children, as SkeletonPose needs.
        const int index = data.findBone(name);
        return index >= 0 ? index : throw Broken{"there is no bone \"" + name + "\" yet"};
    }

    int slot(const std::string& name) const
    {
        for (size_t i = 0; i < data.slots.size(); ++i)
            if (data.slots[i].name == name)
                return int(i);
        throw Broken{"there is no slot \"" + name + "\""};
    }

    static SkeletonData::Joint readJoint(const Json& json)
    {
        // What is missing leaves the joint neutral: no shift, no turn and a scale of 1.
        return {.place = {number(at(json, "x")), number(at(json, "y"))},
                .rotation = number(at(json, "rotation")),
                .scale = {number(at(json, "scaleX"), 1), number(at(json, "scaleY"), 1)}};
    }

    void readBone(const Json& json)
    {
        const Json& parent = at(json, "parent");
        // The parent is looked up before the bone is added, so a bone can't be its own parent.
        // Without a parent the index is -1.
        data.bones.push_back({text(at(json, "name")), parent.IsNull() ? -1 : bone(text(parent)), readJoint(json)});
    }

    void readSlot(const Json& json)
    {
        data.slots.push_back({.name = text(at(json, "name")),
                              .bone = bone(text(at(json, "bone"))),
                              .attachment = text(at(json, "attachment")),
                              .color = color(at(json, "color"))});
        // A slot with another blend is still read and drawn; only its blend is dropped.
        if (const std::string blend = text(at(json, "blend"), "normal"); blend != "normal")
            leftOut.insert("blend " + blend);
    }

    // By name, or a list in which each has its name and its attachments.
    void readSkins(const Json& skins)
    {
        // Only one of the two forms finds anything: at() gives nothing for a list, and list()
        // nothing for an object. Only the skin "default" is read.
        readSkin(at(skins, "default"));
        for (const Json& skin : list(skins))
            if (text(at(skin, "name")) == "default")
                readSkin(at(skin, "attachments"));
    }

    void readSkin(const Json& skin)
    {
        // The loop variable hides the method of the same name, hence this->. A slot that the
        // skeleton does not have breaks it.
        for (const auto& slot : fields(skin))
            for (const auto& attachment : fields(slot.value))
                readAttachment(data.slots[this->slot(text(slot.name))], text(attachment.name), attachment.value);
    }

    void readAttachment(SkeletonData::Slot& slot, const std::string& name, const Json& json)
    {
        if (const std::string type = text(at(json, "type"), "region"); type != "region")
        {
            leftOut.insert(type);
            return;
        }
        // The region goes by "path", else by "name", else by the attachment's own key. With the
        // key "hand" and the path "left/hand" the atlas is asked for "left/hand".
        const auto region = regions.find(text(at(json, "path"), text(at(json, "name"), name)));
        if (region == regions.end() || !region->second.drawable())
        {
            // When the whole atlas is missing, readSkeleton has already logged that, and a second
            // line would add nothing.
            if (data.drawable)
                leftOut.insert("a picture that its atlas does not have");
            return;
        }
        // Stored under its key and not under the region's name, since slots and animations call it
        // by the key.
        SkeletonData::Attachment& attachment = slot.attachments[name];
        attachment.texture = region->second.texture;
        attachment.color = color(at(json, "color"));
        placeCorners(attachment.corners, region->second, json);
        cutOut(attachment.corners, region->second);
    }

    static void placeCorners(Canvas::Corner corners[4], const AtlasRegion& region, const Json& json)
    {
        // The size in the skeleton is that of the untrimmed picture and may differ from its
        // pixels. drawable() was checked before, so the divisions below have no zero.
        const Size full{number(at(json, "width"), region.whole.width), number(at(json, "height"), region.whole.height)};
        const Transform onBone = readJoint(json).transform();
        const Vec2 stretch{full.width / region.whole.width, full.height / region.whole.height};
        // The joint sits at the centre of the untrimmed picture. With whole 100 by 80, size 60 by
        // 40, trimmed 25, 10 and a stated size of 200 by 80, the stretch is 2, 1; left is 50 - 100
        // = -50, right 70, bottom 10 - 40 = -30 and top 10.
        const float left = region.trimmed.x * stretch.x - full.width / 2;
        const float bottom = region.trimmed.y * stretch.y - full.height / 2;
        const float right = left + region.size.width * stretch.x;
        const float top = bottom + region.size.height * stretch.y;
        // Left bottom, right bottom, left top, right top: cutOut() must fill the texture places in
        // the same order.
        corners[0].at = onBone({left, bottom});
        corners[1].at = onBone({right, bottom});
        corners[2].at = onBone({left, top});
        corners[3].at = onBone({right, top});
    }

    static void cutOut(Canvas::Corner corners[4], const AtlasRegion& region)
    {
        const Size page = region.texture->size;
        // A turned region covers its upright size with the sides swapped: 60 by 40 takes 40 by 60
        // pixels of the page.
        const Size size = region.turned ? Size{region.size.height, region.size.width} : region.size;
        // Texture places are parts of the page, counted from its top left. A turned region of 60
        // by 40 at 10, 20 in a page of 200 by 100 runs from 0.05 to 0.25 across and from 0.2 to
        // 0.8 down.
        const float left = region.corner.x / page.width;
        const float top = region.corner.y / page.height;
        const float right = (region.corner.x + size.width) / page.width;
        const float bottom = (region.corner.y + size.height) / page.height;
        const Vec2 upright[4] = {{left, bottom}, {right, bottom}, {left, top}, {right, top}};
        // A quarter turn counter-clockwise brings the picture's left bottom corner to the right
        // bottom in the page, and its right bottom to the right top.
        const Vec2 turned[4] = {{right, bottom}, {right, top}, {left, bottom}, {left, top}};
        for (int i = 0; i < 4; ++i)
            corners[i].texture = region.turned ? turned[i] : upright[i];
    }

    void readAnimation(SkeletonData::Animation& animation, const Json& json)
    {
        for (const auto& bone : fields(at(json, "bones")))
            for (const auto& track : fields(bone.value))
                readBoneTrack(animation, this->bone(text(bone.name)), text(track.name), track.value);
        for (const auto& slot : fields(at(json, "slots")))
            for (const auto& track : fields(slot.value))
                readSlotTrack(animation, this->slot(text(slot.name)), text(track.name), track.value);
        animation.events = readNames(at(json, "events"));
        for (const auto& other : fields(json))
            if (const std::string kind = text(other.name); kind != "bones" && kind != "slots" && kind != "events")
                leftOut.insert(kind);

        // What is left out still takes its time.
        animation.length = lastTime(json);
        // A length of 0 marks an animation without frames, which Skeleton never repeats.
        if (animation.length < SHORTEST)
            animation.length = 0;
    }

    void readBoneTrack(SkeletonData::Animation& animation, int bone, const std::string& kind, const Json& json)
    {
        using Track = SkeletonData::Track;
        if (kind == "rotate")
            addTrack(animation, {Track::ROTATION, bone, readKeys(json, readAngle)});
        else if (kind == "translate")
            addTrack(animation, {Track::PLACE, bone, readKeys(json, readPlace)});
        else if (kind == "scale")
            addTrack(animation, {Track::SCALE, bone, readKeys(json, readScale)});
        else
            leftOut.insert(kind);
    }

    void readSlotTrack(SkeletonData::Animation& animation, int slot, const std::string& kind, const Json& json)
    {
        if (kind == "color")
            addTrack(animation, {SkeletonData::Track::COLOR, slot, readKeys(json, readColor)});
        else if (kind == "attachment")
            animation.attachments.push_back({slot, readNames(json)});
        else
            leftOut.insert(kind);
    }

    static void addTrack(SkeletonData::Animation& animation, SkeletonData::Track track)
    {
        // The keys come sorted from readKeys(), so neighbours in the list are neighbours in time.
        if (track.drives == SkeletonData::Track::ROTATION)
            takeShorterWays(track.keys);
        animation.tracks.push_back(std::move(track));
    }

    // From key to key a bone turns the shorter way round.
    static void takeShorterWays(std::vector<SkeletonData::Key>& keys)
    {
        for (size_t i = 1; i < keys.size(); ++i)
        {
            // Takes off whole turns until the way lies from -180 to just below 180. From 10 to 350
            // the way is 340, so 350 becomes -10. The next key is compared with that new value, so
            // a bone that keeps turning adds up beyond 360.
            const float way = keys[i].value[0] - keys[i - 1].value[0];
            keys[i].value[0] -= 360 * std::floor(way / 360 + 0.5f);
        }
    }

    using Values = std::array<float, 4>;
    // The angle may stand under either key; "angle" wins when both are there.
    static Values readAngle(const Json& json) { return {number(at(json, "angle"), number(at(json, "value")))}; }
    static Values readPlace(const Json& json) { return {number(at(json, "x")), number(at(json, "y"))}; }
    // Scales are multiplied with the set-up, so a missing one must be 1 and not 0.
    static Values readScale(const Json& json) { return {number(at(json, "x"), 1), number(at(json, "y"), 1)}; }
    static Values readColor(const Json& json)
    {
        const Color c = color(at(json, "color"));
        // Stays in the range 0 to 255, so the track can blend it like other values; the pose turns
        // it back into bytes.
        return {float(c.r), float(c.g), float(c.b), float(c.a)};
    }

    static std::vector<SkeletonData::Key> readKeys(const Json& json, Values (*value)(const Json&))
    {
        std::vector<SkeletonData::Key> keys;
        for (const Json& key : list(json))
        {
            // The function passed in decides which fields make up the value; time and curve are
            // read alike for all tracks. A missing time is 0, as for a first key.
            keys.push_back({.time = number(at(key, "time")), .value = value(key)});
            readCurve(keys.back(), key);
        }
        sortByTime(keys);
        return keys;
    }

    // "stepped", a list of four numbers, or the first of the four with the others beside it.
    static void readCurve(SkeletonData::Key& key, const Json& json)
    {
        const Json& curve = at(json, "curve");
        key.stepped = text(curve) == "stepped";
        if (curve.IsNumber())
        {
            // Here "curve" is the first number itself. The others default to 0, 1 and 1, the ends
            // of a straight line.
            key.leave = {number(curve), number(at(json, "c2"))};
            key.arrive = {number(at(json, "c3"), 1), number(at(json, "c4"), 1)};
        }
        else if (const auto four = list(curve); four.Size() == 4)
        {
            key.leave = {number(four[0]), number(four[1])};
            key.arrive = {number(four[2]), number(four[3])};
        }
        // The search by halves in wayAfter() needs an x that never falls. The y stays as it is, so
        // a curve may overshoot its value.
        key.leave.x = std::clamp(key.leave.x, 0.f, 1.f); // time never runs back
        key.arrive.x = std::clamp(key.arrive.x, 0.f, 1.f);
    }

    static std::vector<SkeletonData::NamedKey> readNames(const Json& json)
    {
        std::vector<SkeletonData::NamedKey> keys;
        // Serves both events and attachment swaps, which have the same form.
        for (const Json& key : list(json))
            keys.push_back({number(at(key, "time")), text(at(key, "name"))});
        sortByTime(keys);
        return keys;
    }

    static float lastTime(const Json& json, int depth = 0)
    {
        // The keys of a bone track lie at depth 4: bones, bone, track, key. The limit also bounds
        // the recursion, as the parser accepts any depth.
        constexpr int DEEPEST = 8; // no keys lie deeper
        if (depth > DEEPEST)
            return 0;
        float last = number(at(json, "time"));
        // Looks through each field, known or not, so a kind that is left out still counts towards
        // the length.
        for (const auto& field : fields(json))
            last = std::max(last, lastTime(field.value, depth + 1));
        for (const Json& entry : list(json))
            last = std::max(last, lastTime(entry, depth + 1));
        return last;
    }

    SkeletonData& data;
    const std::map<std::string, AtlasRegion>& regions;
    std::set<std::string> leftOut; // kinds of things that are not played
};

std::string folderOf(const std::string& file)
{
    // Keeps the slash, so a page's name can be put right behind it. Without a slash npos + 1 is 0,
    // and the folder is empty.
    return file.substr(0, file.rfind('/') + 1);
}
}

std::shared_ptr<const SkeletonData> readSkeleton(const std::string& jsonFile, const std::string& atlasFile)
{
    const auto json = Files::read(jsonFile);
    if (!json)
    {
        logLine("Skeleton %s is missing", jsonFile.c_str());
        return nullptr;
    }
    // A missing atlas is no error: the bones and animations are still read, but no region is
    // found, so nothing gets a picture.
    const auto atlas = Files::read(atlasFile);
    if (!atlas)
        logLine("Skeleton %s: its atlas %s is missing", jsonFile.c_str(), atlasFile.c_str());

    const auto data = std::make_shared<SkeletonData>();
    data->file = jsonFile;
    // Set before the Reader runs, which asks it whether a missing picture is worth a note.
    data->drawable = atlas.has_value();
    try
    {
        rapidjson::Document document;
        // The iterative parser keeps its stack on the heap, so deep nesting can't use up the
        // program's own.
        document.Parse<rapidjson::kParseIterativeFlag>(json->data(), json->size()); // any depth
        if (document.HasParseError())
            throw Broken{rapidjson::GetParseError_En(document.GetParseError())};
        // The map of regions is a temporary that lives to the end of this statement. The Reader
        // only refers to it, so read() must be called within the same statement.
        Reader(*data, readAtlas(atlas.value_or(""), folderOf(atlasFile))).read(document);
    }
    catch (const Broken& broken)
    {
        logLine("Skeleton %s is broken: %s", jsonFile.c_str(), broken.why.c_str());
        return nullptr;
    }
    return data;
}
