#include "items/ItemDialog.h"

#include "items/ItemLabels.h"
#include "player/GameUser.h"
#include "player/ItemKind.h"
#include "ui/Colors.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr Size BOX{402, 212};
constexpr float GAP = 5; // from the icon that a finger rests on
constexpr int FIRST_ITEM = 10'001;

const TextStyle FRAGMENT{.color = {255, 204, 51}};
const TextStyle DESCRIPTION{.color = Colors::MESSAGE, .box = {372, 90}};

void describe(Node* box, int id)
{
    const std::string key = IntToStr(id);
    const Value item = user->getBaseItemMap()[key];

    addField(box, 12, 105);
    box->add(user->getItemSpirte(key, false), {.at = {50, 158}, .scale = 0.85f});
    box->add(createItemName(id, 21), {.at = {90, 176}, .anchor = MIDDLE_LEFT});
    box->add(createOwned(id, 21), {.at = {90, 140}, .anchor = MIDDLE_LEFT});
    if (item["item_type"].asInt() == PET_FRAGMENT)
        box->add(Label::create(lang("suipian"), FRAGMENT), {.at = {BOX.width - 20, 171}, .anchor = TOP_RIGHT});
    box->add(Label::create(lang(item["des"].asString()), DESCRIPTION), {.at = {15, 15}, .anchor = BOTTOM_LEFT});
}

Node* createBox(int id)
{
    Node* box = TitledPanel::create({.size = BOX});
    describe(box, id);
    return box;
}

// To the right of what a finger rests on or, near the edge, to its left; whole on the stage.
Vec2 beside(const Node* place, Size box)
{
    const Size window = Director::windowSize();
    const Vec2 low = place->toWorld({}), high = place->toWorld({place->width(), place->height()});
    const float reach = GAP + box.width / 2, margin = std::min(box.height, window.height) / 2;
    const bool toTheRight = high.x + reach + box.width / 2 <= window.width;
    return {toTheRight ? high.x + reach : low.x - reach,
            std::clamp((low.y + high.y) / 2, margin, window.height - margin)};
}
}

ItemDialog* ItemDialog::Create(BaseLayer* screen, int id)
{
    ItemDialog* dialog = create();
    dialog->cover(screen);
    dialog->box = addPanel(dialog, {.size = BOX, .closeButton = false, .shade = 102, .closesBeside = true});
    describe(dialog->box, id);
    screen->openPopup(dialog);
    return dialog;
}

ItemDialog* ItemDialog::CreateByTouch(BaseLayer* screen, int id)
{
    return createFor(screen, createBox(id));
}

ItemDialog* ItemDialog::createFor(BaseLayer* screen, Node* box)
{
    ItemDialog* dialog = create();
    dialog->cover(screen);
    dialog->box = dialog->add(box, {.at = dialog->size().center(), .anchor = CENTER});
    screen->openPopup(dialog);
    return dialog;
}

// The whole window, wherever the screen stands.
void ItemDialog::cover(const BaseLayer* screen)
{
    const Vec2 center = size().center();
    setPosition(screen->toLocal(center) - center);
}

void ItemDialog::setDialogPostion(Vec2 center)
{
    box->setPosition(center);
}

void showItemWhileHeld(Node* icon, int id, Callback<void()> lifted)
{
    if (icon && (id >= FIRST_ITEM || user->isMoneyTypeByID(id)))
        showWhileHeld(
            icon, [id](const Touch&) { return createBox(id); }, std::move(lifted));
}

void showWhileHeld(Node* place, std::function<Node*(const Touch& touch)> show, Callback<void()> lifted)
{
    const auto popup = std::make_shared<Weak<ItemDialog>>();
    const auto open = [=](const Touch& touch) {
        BaseLayer* screen = screenOf(place);
        if (!screen || !screen->buttonsEnabled || !place->contains(touch))
            return false;
        Node* box = show(touch);
        if (!box)
            return false;
        *popup = ItemDialog::createFor(screen, box);
        (*popup)->setDialogPostion(beside(place, box->size()));
        return true;
    };
    const auto close = [=] { // false: it was closed before
        const Ref<ItemDialog> shown = popup->get();
        *popup = {};
        if (shown)
            shown->close();
        return bool(shown);
    };
    place->onTouch({
        .began = open,
        .moved =
            [=](const Touch& touch) {
                if (touch.travelled() > TAP_TRAVEL)
                    close();
            },
        .ended =
            [=](const Touch&) {
                if (close())
                    lifted();
            },
        .cancelled = [=](const Touch&) { close(); },
        .swallow = false,
    });
}
