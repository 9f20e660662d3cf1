/*
 * Shows one picture: each way of choosing it ends in setPicture(const Picture&), which stores what
 * draw() paints and gives the node the size of the picture, so a size set before is lost.
 */
#include "engine/scene/Sprite.h"

#include "engine/draw/Canvas.h"

Sprite* Sprite::create(const std::string& picture)
{
    Sprite* sprite = create();
    sprite->setPicture(picture);
    return sprite;
}

Sprite* Sprite::createFromFile(const std::string& file)
{
    Sprite* sprite = create();
    sprite->setPicture(Picture::file(file));
    return sprite;
}

bool Sprite::init()
{
    setAnchor(CENTER);
    return true;
}

void Sprite::setPicture(const std::string& picture)
{
    setPicture(Picture::find(picture));
}

void Sprite::setPicture(const Picture& picture)
{
    shownPicture = picture;
    setSize(picture.size);
}

void Sprite::draw(Canvas& canvas)
{
    canvas.picture(shownPicture);
}
