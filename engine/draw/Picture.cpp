/*
 * Turns a name into a Picture: a frame from the sprite sheets comes first, then a file, shown
 * whole at its texture's size. If neither is there, the result has no texture, and found() is
 * false.
 */
#include "engine/draw/Picture.h"

#include "engine/base/Log.h"
#include "engine/scene/Sheets.h"

namespace
{
Picture whole(const std::string& name, Texture* texture)
{
    Picture picture;
    picture.name = name;
    picture.texture = texture;
    picture.size = texture->size;
    picture.pixels = {0, 0, texture->size.width, texture->size.height};
    return picture;
}
}

Picture Picture::find(const std::string& name)
{
    if (const Picture* frame = SpriteSheets::frame(name))
        return *frame;
    return file(name);
}

Picture Picture::file(const std::string& file)
{
    if (Texture* texture = Texture::load(file))
        return whole(file, texture);
    logLine("No picture \"%s\"", file.c_str());
    return {};
}
