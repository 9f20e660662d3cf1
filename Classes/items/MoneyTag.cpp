/*
 * Draws an icon with a number behind it and sizes itself to fit both. create runs init first,
 * because setAmount writes into the label made there. The amount shown is remembered, so
 * recheckUnder can recolour existing tags after the player's money has changed without being told
 * their prices.
 */
#include "items/MoneyTag.h"

#include "engine/scene/Sprite.h"
#include "player/GameUser.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr float ITEM_WIDTH = 45; // items have larger pictures than currencies
}

MoneyTag* MoneyTag::create(int id, int amount, const Look& look)
{
    auto* tag = make<MoneyTag>(id, look);
    tag->setAmount(amount);
    return tag;
}

bool MoneyTag::init()
{
    const Node* icon = add(createIcon(), {.anchor = MIDDLE_LEFT});
    number = add(Label::create("", look.text), {.at = {icon->box().width + look.gap, 0}, .anchor = MIDDLE_LEFT});
    setAnchor(CENTER);
    return true;
}

Node* MoneyTag::createIcon() const
{
    // A picture given in the look wins over the usual one, and isn't fitted to ITEM_WIDTH even if
    // the id is an item's.
    const bool isItem = look.icon.empty() && !user->isMoneyTypeByID(id);
    Node* icon = isItem ? user->getItemSpirte(std::to_string(id), false)
                        : Sprite::create(look.icon.empty() ? user->getMoneyIconSmall(id) : look.icon);
    icon->setScale(isItem ? look.iconScale * scaleToWidth(icon, ITEM_WIDTH) : look.iconScale);
    return icon;
}

void MoneyTag::setAmount(int amount)
{
    shownAmount = amount;
    number->setText(std::to_string(amount));
    showWhetherTooMuch();

    // The tag ends where the number ends and is as high as its tallest part. Both parts are
    // anchored at their left middle, so half that height centres them on one line.
    Size size{number->x() + number->width(), 0};
    for (const Ref<Node>& part : children())
        size.height = std::max(size.height, part->box().height);
    for (const Ref<Node>& part : children())
        part->setY(size.height / 2);
    setSize(size);
}

void MoneyTag::showWhetherTooMuch()
{
    // Without a warning colour the tag is a plain amount, and the number keeps its colour.
    if (!look.tooMuch)
        return;
    const bool enough = user->isMoneyTypeByID(id) ? user->getMoneyIsFull(MoneyType(id), shownAmount)
                                                  : user->getItemNumberInBag(id) >= shownAmount;
    number->setColor(enough ? look.text.color : *look.tooMuch);
}

void MoneyTag::recheckUnder(const Node* node)
{
    // Searches the whole tree below the node, but doesn't look inside a tag once it has found one.
    for (const Ref<Node>& child : node->children())
        if (auto* tag = dynamic_cast<MoneyTag*>(child.get()))
            tag->showWhetherTooMuch();
        else
            recheckUnder(child);
}
