/*
 * Reads sprite sheets from property lists and shares them between SpriteSheets objects through one
 * list. An object notes the names it added, while the shared Sheet counts its owners: the first
 * add reads the file, and the last remove erases the sheet. Access goes through sheets(), which
 * reads the held sheets again once Files::edition() has changed. Lookups by frame name search the
 * whole shared list, whichever object added the sheet.
 */
#include "engine/scene/Sheets.h"

#include "engine/base/Log.h"
#include "engine/draw/Picture.h"
#include "engine/system/Files.h"

#include <pugixml.hpp>

#include <algorithm>
#include <array>
#include <cstdlib>
#include <cstring>
#include <list>
#include <unordered_map>

namespace
{
struct Sheet
{
    std::string plist;
    int owners = 0;
    std::unordered_map<std::string, Picture> frames;
};

// A property list's dictionary holds keys and values by turns.
pugi::xml_node entry(pugi::xml_node dictionary, std::initializer_list<const char*> names)
{
    // The names are tried in order, and the first key that is there wins. With none of them the
    // node is empty, and its name and text read as empty too.
    for (const char* name : names)
        if (const auto key = dictionary.find_child([&](pugi::xml_node node) {
                return std::string_view(node.name()) == "key" && std::string_view(node.child_value()) == name;
            }))
            return key.next_sibling();
    return {};
}

// "{{1,2},{3,4}}" or "{1,2}".
std::array<float, 4> numbers(pugi::xml_node value)
{
    std::array<float, 4> result{};
    const char* text = value.child_value();
    for (float& number : result)
    {
        // Skips braces, commas and blanks up to what can begin a number. When the text has run
        // out, strtof reads nothing and gives 0, so "{1,2}" becomes 1, 2, 0, 0.
        text += std::strcspn(text, "-.0123456789");
        char* end = nullptr;
        number = std::strtof(text, &end);
        text = end;
    }
    return result;
}

Picture readFrame(pugi::xml_node frame, Texture* texture)
{
    const auto [x, y, width, height] = numbers(entry(frame, {"frame", "textureRect"}));
    const auto offset = numbers(entry(frame, {"offset", "spriteOffset"}));
    const auto source = numbers(entry(frame, {"sourceSize", "spriteSourceSize"}));

    Picture picture;
    picture.texture = texture;
    // A property list writes a truth value as an element called true or false, so the name counts
    // here and not the text.
    picture.turned = std::string_view(entry(frame, {"rotated", "textureRotated"}).name()) == "true";
    // The list gives the upright size: a turned frame of 60 by 40 covers 40 by 60 pixels of the
    // sheet.
    picture.pixels = picture.turned ? Rect{x, y, height, width} : Rect{x, y, width, height};
    picture.size = source[0] > 0 && source[1] > 0 ? Size{source[0], source[1]} : Size{width, height};
    // The offset runs from the centre of the whole picture to the centre of what is left of it.
    // With 60 by 40 left of 100 by 80 and an offset of 5, -10, the margins are 20 + 5 = 25 and 20
    // - 10 = 10.
    picture.trimmed = {(picture.size.width - width) / 2 + offset[0], (picture.size.height - height) / 2 + offset[1]};
    return picture;
}

bool inside(const Rect& pixels, Size texture)
{
    return pixels.x >= 0 && pixels.y >= 0 && pixels.width >= 0 && pixels.height >= 0 &&
           pixels.x + pixels.width <= texture.width && pixels.y + pixels.height <= texture.height;
}

// The picture lies beside its list, under the name that the list states or under the list's own.
Texture* loadTexture(const std::string& plist, pugi::xml_node metadata)
{
    // Without a slash rfind gives npos, and npos + 1 is 0, so the folder is empty.
    const std::string folder = plist.substr(0, plist.rfind('/') + 1);
    for (const char* key : {"realTextureFileName", "textureFileName"})
        if (const std::string file = entry(metadata, {key}).child_value(); !file.empty())
            if (Texture* texture = Texture::load(folder + file))
                return texture;
    return Texture::load(plist.substr(0, plist.rfind('.')) + ".png");
}

bool load(Sheet& sheet)
{
    pugi::xml_document document;
    const auto text = Files::read(sheet.plist);
    if (!text || !document.load_string(text->c_str()))
        return false;
    const pugi::xml_node root = document.child("plist").child("dict");
    Texture* texture = loadTexture(sheet.plist, entry(root, {"metadata"}));
    if (!texture)
        return false;
    // Goes over the keys alone; the dictionary of each frame is the sibling after its key. A name
    // that comes twice keeps its last frame that fits.
    for (const auto key : entry(root, {"frames"}).children("key"))
    {
        Picture picture = readFrame(key.next_sibling(), texture);
        picture.name = key.child_value();
        if (inside(picture.pixels, texture->size))
            sheet.frames[picture.name] = picture;
        else
            logLine("The frame \"%s\" lies outside its sheet \"%s\"", picture.name.c_str(), sheet.plist.c_str());
    }
    return true;
}

// The sheets that are held now, oldest first; after an update as it brought them. Screens that end with the program
// still find it.
std::list<Sheet>& sheets()
{
    static auto& held = *new std::list<Sheet>;
    static int edition = Files::edition();
    if (edition == Files::edition())
        return held;
    edition = Files::edition();
    // Each sheet is read into a fresh one, so a failed read leaves the old frames in place.
    // Assigning keeps the list's nodes, so iterators stay good, but pointers that frame() gave out
    // before do not.
    for (Sheet& sheet : held)
        if (Sheet fresh{.plist = sheet.plist, .owners = sheet.owners, .frames = {}}; load(fresh))
            sheet = std::move(fresh);
    return held;
}

std::list<Sheet>::iterator findSheet(const std::string& plist)
{
    return std::ranges::find(sheets(), plist, &Sheet::plist);
}
}

SpriteSheets::SpriteSheets(std::initializer_list<const char*> plists)
{
    for (const char* plist : plists)
        add(plist);
}

SpriteSheets::~SpriteSheets()
{
    while (!held.empty())
        remove(held.back());
}

bool SpriteSheets::add(const std::string& plist)
{
    // An object counts as one owner of a sheet, so a second add must not raise the count.
    if (std::ranges::find(held, plist) != held.end())
        return true;
    auto sheet = findSheet(plist);
    if (sheet == sheets().end())
    {
        Sheet fresh{.plist = plist, .owners = 0, .frames = {}};
        if (!load(fresh))
        {
            logLine("No sheet \"%s\"", plist.c_str());
            return false;
        }
        sheet = sheets().insert(sheets().end(), std::move(fresh));
    }
    ++sheet->owners;
    held.push_back(plist);
    return true;
}

void SpriteSheets::remove(const std::string& plist)
{
    const auto mine = std::ranges::find(held, plist);
    if (mine == held.end())
        return;
    // The sheet is looked up before the name is erased: the destructor passes a reference into
    // held, and plist may not be used after the erase.
    const auto sheet = findSheet(*mine);
    held.erase(mine);
    if (--sheet->owners == 0)
        sheets().erase(sheet);
}

bool SpriteSheets::isWhole(const std::string& plist)
{
    const auto sheet = findSheet(plist);
    // A sheet that is not held is not whole; one without frames is.
    return sheet != sheets().end() &&
           std::ranges::all_of(sheet->frames, [](const auto& frame) { return frame.second.texture->isWhole(); });
}

const Picture* SpriteSheets::frame(const std::string& frame)
{
    // When two sheets have a frame of the same name, the one held longer wins.
    for (const Sheet& sheet : sheets())
        if (const auto found = sheet.frames.find(frame); found != sheet.frames.end())
            return &found->second;
    return nullptr;
}
