#include "items/ItemDialog.h"

#include "items/DialogBox.h"
#include "items/ItemLabels.h"
#include "player/GameUser.h"
#include "player/ItemKind.h"
#include "shell/TitledPanel.h"
#include "shell/Utils.h"

#include <algorithm>

namespace
{
constexpr Size BOX{402, 212};
constexpr float GAP = 5; // from the icon that a finger rests on
constexpr int FIRST_ITEM = 10'001;

const TextStyle FRAGMENT{.color = {255, 204, 51}};
const TextStyle DESCRIPTION{.color = {252, 234, 191}, .box = {372, 90}};

Node* createBox(int id)
{
    const std::string key = IntToStr(id);
    const Value item = user->getBaseItemMap()[key];

    Node* box = TitledPanel::create({.size = BOX});
    box->add(NineSlice::create("ui_neirdi.png", {378, 105}), {.at = {12, 12}, .anchor = BOTTOM_LEFT});
    box->add(user->getItemSpirte(key, false), {.at = {50, 158}, .scale = 0.85f});
    box->add(createItemName(id, 21), {.at = {90, 176}, .anchor = MIDDLE_LEFT});
    box->add(createOwned(id, 21), {.at = {90, 140}, .anchor = MIDDLE_LEFT});
    if (item["item_type"].asInt() == PET_FRAGMENT)
        box->add(Label::create(lang("suipian"), FRAGMENT), {.at = {BOX.width - 20, 171}, .anchor = TOP_RIGHT});
    box->add(Label::create(lang(item["des"].asString()), DESCRIPTION), {.at = {15, 15}, .anchor = BOTTOM_LEFT});
    return box;
}

// To the right of the icon or, near the edge, to its left; whole on the stage.
Vec2 beside(const Node* icon)
{
    const Size window = Director::windowSize();
    const Vec2 low = icon->toWorld({}), high = icon->toWorld({icon->width(), icon->height()});
    const float reach = GAP + BOX.width / 2, margin = BOX.height / 2;
    const bool toTheRight = high.x + reach + BOX.width / 2 <= window.width;
    return {toTheRight ? high.x + reach : low.x - reach,
            std::clamp((low.y + high.y) / 2, margin, window.height - margin)};
}
}

ItemDialog* ItemDialog::Create(BaseLayer* screen, int id)
{
    ItemDialog* dialog = create();
    dialog->initUI(screen, id);
    screen->openPopup(dialog);
    return dialog;
}

ItemDialog* ItemDialog::CreateByTouch(BaseLayer* screen, int id)
{
    ItemDialog* dialog = create();
    dialog->initUI(screen, id, false);
    screen->openPopup(dialog);
    return dialog;
}

bool ItemDialog::init()
{
    takeTouches({this, [this](const Touch& touch) {
                     if (isBeside(child(BOX_TAG), touch))
                         close();
                 }});
    return BaseLayer::init();
}

// It covers the window wherever the screen stands.
void ItemDialog::initUI(BaseLayer* screen, int id, bool modal)
{
    const Vec2 center = size().center();
    setPosition(screen->toLocal(center) - center);
    if (modal)
        showBox(this, createBox(id));
    else
        add(createBox(id), {.at = center, .tag = BOX_TAG});
}

void ItemDialog::setDialogPostion(Vec2 center)
{
    child(BOX_TAG)->setPosition(center);
}

void ItemDialog::close()
{
    closePopup();
}

void showItemWhileHeld(Node* icon, int id)
{
    if (!icon || (id < FIRST_ITEM && !user->isMoneyTypeByID(id)))
        return;
    const auto popup = std::make_shared<Weak<ItemDialog>>();
    const auto open = [=](const Touch& touch) {
        BaseLayer* screen = screenOf(icon);
        if (!screen || !screen->buttonsEnabled || !icon->contains(touch))
            return false;
        *popup = ItemDialog::CreateByTouch(screen, id);
        (*popup)->setDialogPostion(beside(icon));
        return true;
    };
    const auto close = [=] {
        if (*popup)
            (*popup)->close();
    };
    icon->onTouch({
        .began = open,
        .moved =
            [=](const Touch& touch) {
                if (touch.travelled() > TAP_TRAVEL)
                    close();
            },
        .ended = [=](const Touch&) { close(); },
        .swallow = false,
    });
}
