#include "items/MoneyTag.h"

#include "engine/scene/Sprite.h"
#include "player/GameUser.h"

#include <algorithm>

MoneyTag* MoneyTag::create(MoneyType type, int amount, const Look& look)
{
    auto* tag = make<MoneyTag>(type, look);
    tag->setAmount(amount);
    return tag;
}

bool MoneyTag::init()
{
    const Sprite* icon =
        add(Sprite::create(user->getMoneyIconSmall(type)), {.anchor = MIDDLE_LEFT, .scale = look.iconScale});
    number = add(Label::create("", look.text), {.at = {icon->box().width + look.gap, 0}, .anchor = MIDDLE_LEFT});
    setAnchor(CENTER);
    return true;
}

void MoneyTag::setAmount(int amount)
{
    number->setText(std::to_string(amount));
    if (look.tooMuch)
        number->setColor(user->isMoneyEnough(type, amount) ? look.text.color : *look.tooMuch);

    Size size{number->x() + number->width(), 0};
    for (const Ref<Node>& part : children())
        size.height = std::max(size.height, part->box().height);
    for (const Ref<Node>& part : children())
        part->setY(size.height / 2);
    setSize(size);
}
