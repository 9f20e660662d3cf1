/*
 * Shows one pet of the main formation with its slots, its facts and the bar of all places. petID
 * is the state behind it: showPet changes it and moves the red tips along, and updataUserInfo
 * redraws facts, figure and bar from it. The buttons open other screens for the same pet or place,
 * while a tap on another pet in the bar only switches petID.
 */
#include "formation/FormationLayer.h"

#include "equipment/EquipSlot.h"
#include "formation/FormationBar.h"
#include "pets/PetInfoLayer.h"
#include "pets/PetShowLayer.h"
#include "player/Formation.h"
#include "player/GameUser.h"
#include "ui/ScreenFrame.h"
#include "ui/Screens.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr const char* TRAIN_TIP = "KEY_RED_PET_TRAIN_MENU";
constexpr const char* SLOT_TIP = "KEY_RED_PET_ONE_EQUIP";

// Serve as the buttons' tags; clickButton compares TRAIN and BACK with the tag of the sender.
enum Button
{
    EXCHANGE = 1,
    TRAIN = 2,
    ARRANGE = 3,
    BACK = 77
};

// Tags on the way of guided steps to a button.
constexpr int TOP_MENU = 3, PODIUM = 4, ACTIONS = 5, STRIP = 6, SLOTS = 7, PLACES = 8;

constexpr float STRIP_HEIGHT = 156;
constexpr Rect STRIP_MIDDLE{15, 75, 1, 6};

// From the middle of the window.
constexpr Vec2 INFO{35, -150};
constexpr Vec2 FEET{-260, -70};

// From the feet.
Vec2 slotPlace(int slot)
{
    return {slot % 2 ? 210.f : -210.f, 275 - 113 * float(slot / 2)};
}
}

bool FormationLayer::init()
{
    setTag(TAG);
    initUI();
    takeTouches({this, &FormationLayer::touched});
    checkTutorial();
    return true;
}

void FormationLayer::initUI()
{
    addScreenFrame(this, {.title = "ui_biaotizi_zrong.png", .menuTag = TOP_MENU, .backTag = BACK});
    info = add(PetInfoLayer::createPetInfo(petID), {.at = size().center() + INFO});
    podium = add(Node::create(), {.at = size().center() + FEET, .tag = PODIUM});
    // Needs podium, and the bar must exist before mark is called on it, so the order of these
    // steps can't be changed freely.
    showFigure();
    Node* strip = add(NineSlice::create("ui_dibu_xiangq.png", {width(), STRIP_HEIGHT}, STRIP_MIDDLE),
                      {.anchor = BOTTOM_LEFT, .tag = STRIP});
    bar = strip->add(
        FormationBar::create(Formation::MAIN, {.first = {105, 90}}, button(this, &FormationLayer::pressPlace)),
        {.tag = PLACES});
    bar->mark(petID);
    addActions();
    addSlotTips();
}

void FormationLayer::addActions()
{
    const Vec2 feet = podium->position();
    const float y = STRIP_HEIGHT + (feet.y - 40 - STRIP_HEIGHT) / 2;
    Menu* menu = add(Menu::create(), {.tag = ACTIONS});
    const auto add = [&](const char* caption, int tag, Vec2 at, auto pressed) {
        return menu->add(createTextButton(caption, LARGE_GREEN_BUTTON, button(this, pressed)), {.at = at, .tag = tag});
    };
    add("zrjm01", EXCHANGE, {feet.x - 100, y}, &FormationLayer::exchange);
    Node* training = add("peiyang", TRAIN, {feet.x + 110, y}, &FormationLayer::train);
    add("buzhen", ARRANGE, {width() - 220, 35}, &FormationLayer::arrange);
    redTips.mark(training, {.key = TRAIN_TIP, .owner = petID, .index = TRAIN});
}

// The tips hang on the layer and not on the podium, as showFigure clears the podium at each
// update. Their places therefore add the podium's position.
void FormationLayer::addSlotTips()
{
    constexpr Vec2 CORNER{31, 31};
    for (int slot = 0; slot < GameUser::EQUIP_SLOTS; ++slot)
        add(redTips.create(petID, slot, SLOT_TIP), {.at = podium->position() + slotPlace(slot) + CORNER});
}

// Runs again on every update, since equipment or pet may have changed. The old figure goes with
// the podium's children, so the pointer has to be set anew each time.
void FormationLayer::showFigure()
{
    podium->removeChildren();
    figure = podium->add(PetShowLayer::createPetInfo(petID, PetShowLayer::LOW));
    Menu* slots = podium->add(Menu::create(), {.tag = SLOTS});
    for (int slot = 0; slot < GameUser::EQUIP_SLOTS; ++slot)
        slots->add(MenuItem::create(createEquipSlot(petID, slot), button(this, &FormationLayer::pressSlot)),
                   {.at = slotPlace(slot), .tag = slot});
}

// Marking the pet also rebuilds the bar, so a changed formation shows up there without a separate
// refresh.
void FormationLayer::updataUserInfo()
{
    BaseLayer::updataUserInfo();
    info->updateInfo(petID);
    showFigure();
    bar->mark(petID);
}

// --- What the player does

void FormationLayer::showPet(const std::string& newPet)
{
    const std::string oldPet = std::exchange(petID, newPet);
    redTips.follow(oldPet, petID, {SLOT_TIP, TRAIN_TIP});
}

// The place is looked up from the pet on view, so whoever is chosen takes over its place and is
// then shown here.
void FormationLayer::exchange()
{
    Screens::choosePet(this, Formation::MAIN, user->checkPetInEmBattle(Formation::MAIN, petID),
                       {this, &FormationLayer::showPet});
}

void FormationLayer::train()
{
    openScreen(Screens::petGrowth(petID, PET_EVOLUTION));
}

void FormationLayer::arrange()
{
    Screens::arrange(this, Formation::MAIN, {this, [this] { showTips(lang("bzxt001")); }});
}

void FormationLayer::pressSlot(const Node* slot)
{
    if (canEnterEquipSlot(this, slot->tag()))
        openScreen(Screens::petEquipment(petID, EQUIP_QUALITY, slot->tag()));
}

void FormationLayer::pressPlace(const Node* place)
{
    // An empty name means a free place; its tag is the number of the place to fill. A tap on the
    // pet already on view is ignored below.
    if (place->name().empty())
        return Screens::choosePet(this, Formation::MAIN, place->tag(), {this, &FormationLayer::showPet});
    if (place->name() == petID)
        return;
    // Takes a copy of the name before updataUserInfo rebuilds the bar and removes the tapped item
    // with it; place must not be used after that.
    showPet(place->name());
    updataUserInfo();
}

// Only training and going back are handled here; other tags do nothing, and neither does any tag
// while buttons are disabled.
void FormationLayer::clickButton(Node* sender)
{
    if (!buttonsEnabled)
        return;
    if (sender->tag() == TRAIN)
        train();
    else if (sender->tag() == BACK)
        close();
}

void FormationLayer::touched(const Touch& touch)
{
    // The figure stands 260 left of the middle, so the whole left half counts as a tap on it.
    if (touch.at.x < width() / 2)
        figure->playSpineAnim("attack");
}
