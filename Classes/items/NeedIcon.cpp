/*
 * Builds the picture of one required item, with the owned and needed amounts on it, and wraps it
 * in a node of the same size. The amounts are read once, during creation, so the icon has to be
 * built anew when the bag changes.
 */
#include "items/NeedIcon.h"

#include "items/ItemGetChannel.h"
#include "player/GameUser.h"
#include "ui/Line.h"
#include "ui/Utils.h"

namespace
{
constexpr float COUNT_RISE = 3; // from the icon's lower edge
constexpr Color TOO_LITTLE{249, 24, 31};
const TextStyle COUNT{.outline = {BLACK, 1}};

Node* createCount(int owned, int needed)
{
    TextStyle style = COUNT;
    style.color = owned >= needed ? WHITE : TOO_LITTLE;
    // Just the owned part changes colour; the needed part keeps the plain style.
    return createLine({{Label::create(IntToStr(owned), style)}, {Label::create(formatText("/%i", needed), COUNT)}});
}

Node* createPicture(int id, int needed)
{
    const int owned = user->getItemNumberInBag(id);
    Node* picture = user->getItemSpirte(IntToStr(id), false);
    if (owned < needed)
        picture->add(Sprite::create("ui_wupinyaan.png"), {.at = picture->size().center()});
    Node* count =
        picture->add(createCount(owned, needed), {.at = {picture->width() / 2, COUNT_RISE}, .anchor = BOTTOM_CENTER});
    // Long counts are made to fit inside the icon, leaving 3 on either side.
    shrinkToWidth(count, picture->width() - 2 * COUNT_RISE);
    return picture;
}
}

// Where nothing is needed, a faint frame keeps the place.
Node* createNeedIcon(int id, int count, float scale)
{
    // An id of 0 or a count of 0 or less means that nothing is needed.
    const bool needed = id != 0 && count > 0;
    Node* picture = needed ? createPicture(id, count) : Sprite::create(user->getFileNameByItemQuality(1));
    Node* icon = Node::create(picture->size());
    icon->setAnchor(CENTER);
    icon->setScale(scale);
    if (!needed)
        icon->add(picture, {.at = icon->size().center()})->setOpacity(50);
    else
        icon->add(MenuItem::create(picture,
                                   button(icon, [icon, id] { screenOf(icon)->openPopup(ItemGetChannel::create(id)); })),
                  {.at = icon->size().center(), .tag = id});
    return icon;
}
