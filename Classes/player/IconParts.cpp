/*
 * Lays the shared parts on an icon as its children, positioned by the icon's own size.
 */
#include "player/IconParts.h"

#include "engine/base/Text.h"

Sprite* IconParts::addPicture(Node* icon, Sprite* picture)
{
    return icon->add(picture, {.at = icon->size().center()});
}

void IconParts::addStars(Node* icon, int stars, float y)
{
    // The number is part of the file name, so each count of stars needs a picture: 3 takes
    // ui_buzhen_3xing.png.
    if (stars > 0)
        icon->add(Sprite::create(formatText("ui_buzhen_%dxing.png", stars)),
                  {.at = {icon->width() / 2, y}, .tag = MARK_TAG});
}

void IconParts::addNumber(Node* icon, const std::string& number, const Place& place, float size)
{
    icon->add(Label::create(number, {.size = size, .outline = {BLACK, 1}}), place);
}
