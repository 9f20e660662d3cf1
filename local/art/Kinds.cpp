/*
 * Finds the function for a kind by its name and runs it, either on a new surface of the picture's
 * size or as a part within another drawing.
 */
#include "Kinds.h"

#include <stdexcept>

namespace
{
Draw find(const std::string& kind)
{
    for (const Kinds* kinds :
         {&panelKinds(), &buttonKinds(), &markKinds(), &lightKinds(), &sceneKinds(), &figureKinds(), &emblemKinds(),
          &prizeKinds(), &worldKinds(), &strikerKinds(), &summonKinds(), &offerKinds(), &materialKinds()})
    {
        // The first table with the name wins, so a name should stand in one table only.
        const auto found = kinds->find(kind);
        if (found != kinds->end())
            return found->second;
    }
    throw std::runtime_error("no such kind: " + kind);
}
}

void drawPart(Brush& brush, const Box& box, const std::string& kind, const std::vector<std::string>& words)
{
    Picture part;
    // Only the words are passed on; a part doesn't learn the index or count of the run around it.
    part.words = words;
    find(kind)(brush, box, part);
}

Surface drawPicture(const Picture& picture)
{
    Brush brush(picture.width, picture.height);
    try
    {
        find(picture.kind)(brush, {0, 0, double(picture.width), double(picture.height)}, picture);
    }
    catch (const std::exception& mistake)
    {
        throw std::runtime_error(picture.name + ": " + mistake.what());
    }
    return brush.surface();
}
