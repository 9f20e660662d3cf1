/*
 * Puts a box beside a touched node and tells from the length and travel of the touch whether the
 * box stays. The shared state is the one box on show, its place and its starting time: show
 * replaces them and hide clears them, and the handlers on the place, on the box and in each frame
 * work through these two. ItemDialog puts the same content into a popup and leaves that state
 * alone.
 */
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
constexpr float GAP = 5; // from what it tells about
constexpr float ABOVE_ALL = 1;
constexpr int REST = 500; // ms: a finger that stays as long is no tap
constexpr int FIRST_ITEM = 10'001;

const TextStyle FRAGMENT{.color = {255, 204, 51}};
const TextStyle DESCRIPTION{.color = Colors::MESSAGE, .box = {372, 90}};

// The references are weak, because a screen can go away together with the box and the place while
// this record stays.
struct Shown
{
    Weak<Node> box;
    Weak<Node> place; // what it tells about
    int64_t since = 0;
};
auto& shown = *new Shown; // never destroyed, as nodes may outlive every other static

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

Node* createItemBox(int id)
{
    Node* box = TitledPanel::create({.size = BOX});
    describe(box, id);
    return box;
}

// Above the place or, where only there is room, below: what stands beside it can be touched next. Whole on the stage.
Vec2 nextTo(const Node* place, Size box)
{
    const Size window = Director::windowSize();
    const Vec2 low = place->toWorld({}), high = place->toWorld({place->width(), place->height()});
    // Half the box, but at most half the window. For a box larger than the window both limits of
    // the clamp then coincide and it is centred, where the lower limit would otherwise exceed the
    // upper.
    const Vec2 margin{std::min(box.width, window.width) / 2, std::min(box.height, window.height) / 2};
    const bool fitsAbove = high.y + GAP + box.height <= window.height, fitsBelow = low.y - GAP - box.height >= 0;
    // In a window 640 high, a place from y = 500 to 560 would need 560 + 5 + 212 = 777 above,
    // which is too much. Below, 500 - 5 - 212 = 283 is left, so the box's centre goes to 500 - 5 -
    // 106 = 389.
    const float y = fitsAbove || !fitsBelow ? high.y + GAP + margin.y : low.y - GAP - margin.y;
    return {std::clamp((low.x + high.x) / 2, margin.x, window.width - margin.x),
            std::clamp(y, margin.y, window.height - margin.y)};
}

void hide()
{
    // The reference keeps the box alive during its removal, and the record is cleared first so
    // that nothing called meanwhile finds it still shown.
    const Ref<Node> box = shown.box.get();
    shown = {};
    if (box)
        box->removeFromParent();
}

// A finger on the box, or anywhere else. There it also does what it would do without a box.
void hideOnNextTouch(Node* box)
{
    const auto leave = [](const Touch&) { hide(); };
    const auto stay = [](const Touch&) {};
    box->onTouch(
        {.began = [box](const Touch& touch) { return box->contains(touch); }, .ended = leave, .cancelled = stay});
    // Accepts touches anywhere without swallowing them, so they still reach what lies below. A
    // drag hides the box at once, without waiting for the finger to lift.
    box->onTouch({
        .began = [](const Touch&) { return true; },
        .moved =
            [](const Touch& touch) {
                if (touch.travelled() > TAP_TRAVEL)
                    hide();
            },
        .ended = leave,
        .cancelled = stay,
        .swallow = false,
    });
}

// Returns false if the place has no screen, the screen's buttons are disabled or createBox yields
// null. An earlier box is gone even then. The caller uses the result to accept or decline the
// touch.
bool show(Node* place, const std::function<Node*()>& createBox)
{
    hide();
    BaseLayer* screen = screenOf(place);
    Node* box = screen && screen->buttonsEnabled ? createBox() : nullptr;
    if (!box)
        return false;
    shown = {box, place, Clock::now()};
    screen->add(box, {.at = screen->toLocal(nextTo(place, box->size())), .anchor = CENTER});
    box->setGlobalZ(ABOVE_ALL);
    hideOnNextTouch(box);
    box->everyFrame("place", [screen](float) {
        const bool canBeTouched =
            shown.place && shown.place->onStage() && screen->buttonsEnabled && !user->netErrorShown;
        if (!canBeTouched) // something has come over the screen, such as a guided step
            hide();
    });
    return true;
}
}

void showItemOnTouch(Node* icon, int id, Callback<void()> chosen)
{
    // Ids from 10001 up pass, and lower ones only if they are currencies. A null icon is ignored.
    if (icon && (id >= FIRST_ITEM || user->isMoneyTypeByID(id)))
        showOnTouch(
            icon, [id] { return createItemBox(id); }, std::move(chosen));
}

void showOnTouch(Node* place, std::function<Node*()> createBox, Callback<void()> chosen)
{
    const auto isShown = [place] { return shown.box && shown.place == place; };
    const auto hasRested = [] { return Clock::now() - shown.since >= REST; };
    place->onTouch({
        .began =
            [=](const Touch& touch) {
                // On a box shown for 500 ms or more, show is skipped and the starting time kept,
                // so lifting the finger hides the box. A second click after 200 ms shows it anew
                // and restarts the time, so the box stays.
                const bool isNextTap = isShown() && hasRested(); // a double click is one
                return place->contains(touch) && (isNextTap || show(place, createBox));
            },
        .moved =
            [](const Touch& touch) {
                if (touch.travelled() > TAP_TRAVEL)
                    hide();
            },
        .ended =
            [=](const Touch&) {
                // If the box has gone meanwhile, through a drag for instance, the touch counts as
                // no tap and chosen isn't called.
                if (!isShown())
                    return;
                // Must be read before hide, which clears the starting time.
                const bool wasTap = !hasRested();
                // Without chosen, a touch of 200 ms leaves the box standing and one of 700 ms
                // hides it. With chosen, both hide it.
                if (chosen || !wasTap)
                    hide();
                if (wasTap)
                    chosen();
            },
        .cancelled = [](const Touch&) {},
    });
}

// --- As a popup

ItemDialog* ItemDialog::Create(BaseLayer* screen, int id)
{
    ItemDialog* dialog = create();
    dialog->open(screen);
    dialog->box = addPanel(dialog, {.size = BOX, .closeButton = false, .shade = 102, .closesBeside = true});
    describe(dialog->box, id);
    return dialog;
}

ItemDialog* ItemDialog::CreateByTouch(BaseLayer* screen, int id)
{
    ItemDialog* dialog = create();
    dialog->open(screen);
    dialog->box = dialog->add(createItemBox(id), {.at = dialog->size().center(), .anchor = CENTER});
    return dialog;
}

// Over the whole window, wherever the screen stands.
void ItemDialog::open(BaseLayer* screen)
{
    const Vec2 center = size().center();
    // Cancels the screen's own offset: with a centre of (568, 320) and a screen moved up by 100,
    // the position becomes (0, -100).
    setPosition(screen->toLocal(center) - center);
    screen->openPopup(this);
}

// Needs a dialog from Create or CreateByTouch, as box is null after a plain create.
void ItemDialog::setDialogPostion(Vec2 center)
{
    box->setPosition(center);
}
