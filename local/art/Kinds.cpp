#include "Kinds.h"

#include <stdexcept>

Surface drawPicture(const Picture& picture)
{
    for (const Kinds* kinds : {&panelKinds(), &buttonKinds(), &markKinds(), &lightKinds(), &sceneKinds(), &figureKinds(), &emblemKinds()})
    {
        const auto kind = kinds->find(picture.kind);
        if (kind == kinds->end())
            continue;
        Brush brush(picture.width, picture.height);
        kind->second(brush, {0, 0, double(picture.width), double(picture.height)}, picture);
        return brush.surface();
    }
    throw std::runtime_error(picture.name + ": no such kind: " + picture.kind);
}
