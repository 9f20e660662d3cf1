/*
 * Runs the screen with the pet, its pieces and the pane of the current tab. Two values tie these
 * together: chosenSlot, which a pane reads through slot() when it is filled, and shownTab, which
 * tells showPieces() whose red dots to put on the pieces. A touched piece goes through
 * selectSlot() to rebuild(), which draws the pieces anew before the base does its part. Choosing
 * another pet returns to slot 0.
 */
#include "equipment/PetEquip.h"

#include "equipment/EquipPane.h"
#include "equipment/EquipSlot.h"
#include "player/Feature.h"
#include "player/GameUser.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr int BACK = 26;
constexpr int PANE = 11;
constexpr int FIRST_PIECE = 21; // tags on the screen, in the order of the slots

constexpr float COLUMNS[] = {208, 578};
constexpr float FIRST_ROW = 59, ROW_STEP = 114; // from the upper edge

struct EquipTab
{
    PetEquipType tag;
    const char* caption;
    const char* feature;  // must be open
    const char* redTip;   // or none
    const char* pieceTip; // the same on each piece
    BenchPane* (*create)();
};
// createTabs(), createPane() and showPieces() work from these rows, and the bar receives them in
// this order. A null tip means no red dot, as for strength.
constexpr EquipTab TABS[] = {
    {EQUIP_QUALITY, "zbts005", Feature::EQUIP_QUALITY, "KEY_RED_PET_EQUIP_QUALITY", "KEY_RED_PET_ONE_EQUIP_QUALITY",
     createRefinePane},
    {EQUIP_STRENGTH, "zbts001", Feature::EQUIP_STRENGTH, nullptr, nullptr, createStrengthPane},
    {EQUIP_STARS, "zbts003", Feature::EQUIP_STARS, "KEY_RED_PET_EQUIP_STAR", "KEY_RED_PET_ONE_EQUIP_STAR",
     createEquipStarPane},
};

// Gives null if no row has this tag. showPieces() allows for that, while createPane() must be
// given a tag from the table.
const EquipTab* tabOf(int tag)
{
    const EquipTab* tab = std::ranges::find(TABS, PetEquipType(tag), &EquipTab::tag);
    return tab == std::end(TABS) ? nullptr : tab;
}
}

PetEquip::PetEquip()
    : PetBench({.tag = TAG,
                .backTag = BACK,
                .title = "ui_biaotizi_jinglpeiy.png",
                .redTips = "PetEquip",
                .headTip = "KEY_RED_PET_EQUIP_MENU",
                .figure = 392,
                .tabs = {14, -3},
                .tabStep = 148,
                .pane = {477, 7, 434, 488}})
{
}

void PetEquip::openWithPet(const std::string& petID, PetEquipType tab, int slot)
{
    // A treasure slot that is still locked leaves the choice as it was, and the screen opens all
    // the same.
    if (canWearTreasure(this, slot))
        chosenSlot = slot;
    PetBench::openWithPet(petID, tab);
}

std::vector<TabBar::Tab> PetEquip::createTabs()
{
    std::vector<TabBar::Tab> tabs;
    for (const EquipTab& tab : TABS)
        tabs.push_back({.tag = tab.tag,
                        .caption = tab.caption,
                        .lock = user->getOpenLvLimit(tab.feature),
                        .dot = tab.redTip ? redTips.create(petID(), tab.tag, tab.redTip) : nullptr});
    return tabs;
}

// The red dots of the pieces speak of what the tab does.
BenchPane* PetEquip::createPane(int tag)
{
    // Has to be set before showPieces(), which would otherwise mark the pieces for the previous
    // tab.
    shownTab = tag;
    showPieces();
    BenchPane* pane = tabOf(tag)->create();
    pane->setTag(PANE);
    return pane;
}

void PetEquip::showFigure()
{
    PetBench::showFigure();
    showPieces();
}

void PetEquip::showPieces()
{
    // The marks belong to the pieces that are replaced below, so they are dropped first.
    pieceTips.clear();
    const EquipTab* tab = tabOf(shownTab);
    for (int slot = 0; slot < GameUser::EQUIP_SLOTS; ++slot)
    {
        // Even slots lie on the left, odd ones on the right, two to a row. Slot 3 is at x 578, and
        // 59 + 114 = 173 below the top.
        const Vec2 at{COLUMNS[slot % 2], top() - FIRST_ROW - ROW_STEP * float(slot / 2)};
        remove(FIRST_PIECE + slot);
        Node* piece = add(createEquipSlot(petID(), slot), {.at = at, .tag = FIRST_PIECE + slot});
        // A locked piece gets no dot, since the player couldn't act on it.
        if (tab && tab->pieceTip && isEquipSlotOpen(slot))
            pieceTips.mark(piece, {.key = tab->pieceTip, .owner = petID(), .index = slot});
        if (slot != chosenSlot)
            continue;
        // The frame is a child of the piece, so it goes away with it when the pieces are drawn
        // again for another choice.
        Node* frame = piece->add(Sprite::create("ui_wupinxuanzhongkuang.png"), {.at = piece->size().center()});
        frame->setScale(scaleToWidth(frame, piece->width() + 2));
    }
}

void PetEquip::rebuild()
{
    showPieces();
    PetBench::rebuild();
}

void PetEquip::touched(const Touch& touch)
{
    // The pieces come before whatever the base does with a touch. This relies on showPieces()
    // having run, as each slot must have its node by now.
    for (int slot = 0; slot < GameUser::EQUIP_SLOTS; ++slot)
        if (child(FIRST_PIECE + slot)->contains(touch))
            return selectSlot(slot);
    PetBench::touched(touch);
}

void PetEquip::selectPet(const std::string& petID)
{
    // Reset before the base takes over the new pet, so that what it builds finds slot 0.
    chosenSlot = 0;
    PetBench::selectPet(petID);
}

void PetEquip::selectSlot(int slot)
{
    // On a locked treasure slot the old choice stays. Touching the piece that is already chosen
    // does rebuild the screen.
    if (!canWearTreasure(this, slot))
        return;
    chosenSlot = slot;
    rebuild();
}
