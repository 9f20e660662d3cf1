/*
 * Shows a formation as pads with pets on them and lets a finger carry a pet from pad to pad. Tags
 * hold the state: a pad is PAD plus its place, a pet PET plus the place it stands on, and lookups
 * go through these. init builds the field and hooks up the carrying, which uses petAt to pick up,
 * showHint on the way and drop at the end. drop changes the tags, the pads and the player's record
 * together and then calls moved.
 */
#include "formation/FormationBoard.h"

#include "player/GameUser.h"
#include "ui/Carry.h"
#include "ui/SpineFile.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr int PLACES = 6;
constexpr int ROWS = 3;
constexpr float INSETS[PLACES] = {0, 35, 71, 0, 45, 100}; // to the left: the pads lie in perspective
constexpr float OVERLAP = 25;                             // of the columns
constexpr float FEET = 20;                                // below the middle of a pad
constexpr int FREE = 80;                                  // opacity of a pad where nobody stands

// On the field, and the place.
constexpr int PET = 100;
constexpr int PAD = 200;

int placeOf(const Node* pet)
{
    return pet->tag() - PET;
}

// Pads are anchored at their upper right corner, so the middle is half a size to the left and
// below: a pad of 160 by 90 at (0, 0) has it at (-80, -45).
Vec2 middleOf(const Node* pad)
{
    return pad->position() - pad->size().center();
}
}

FormationBoard* FormationBoard::create(const std::string& formation, Callback<void()> moved)
{
    return make<FormationBoard>(formation, std::move(moved));
}

bool FormationBoard::init()
{
    refresh();
    carryWithFinger(
        this, [this](const Touch& touch) { return petAt(toLocal(touch.at)); },
        [this](Node* pet, const Touch&) { return drop(pet); },
        [this](const Node* pet, const Touch&) { showHint(pet); });
    return true;
}

// Pads, pets and hint all hang on field, so removing it clears them at once. The pads must exist
// before the pets, since putOn takes its position from them.
void FormationBoard::refresh()
{
    if (field)
        field->removeFromParent();
    field = add(Node::create());
    addPads();
    for (int place = 1; place <= PLACES; ++place)
        if (const std::string petID = user->getInEmbattlePetID(formation, place); !petID.empty())
            addPet(place, petID);
        else
            pad(place)->setOpacity(FREE);
    hint = field->add(Sprite::create("ui_buzhen_tishi.png"), {.visible = false});
}

void FormationBoard::addPads()
{
    Vec2 corner;
    for (int i = 0; i < PLACES; ++i)
    {
        Node* pad = Sprite::create(formatText("ui_buz_%d.png", i + 1));
        // The fourth pad starts the second column at the top again, left of the first and
        // overlapping it by 25: with a first pad 160 wide, at -135. The width is read from pad 1,
        // which is already on the field by now.
        if (i == ROWS)
            corner = {OVERLAP - this->pad(1)->width(), 0};
        field->add(pad, {.at = corner - Vec2{INSETS[i], 0}, .anchor = TOP_RIGHT, .tag = PAD + i + 1});
        corner.y -= pad->height();
    }
}

void FormationBoard::addPet(int place, const std::string& petID)
{
    SpineFile* pet = field->add(SpineFile::createSpine(user->getPetBodyFile(petID)), {.name = petID});
    pet->playSpineAnimLoop("load");
    pet->showPetInfo(petID);
    putOn(pet, place);
}

// The one way to place a pet: tag, position and drawing order must change together, or petAt and
// placeOf would disagree with what is seen.
void FormationBoard::putOn(Node* pet, int place)
{
    pet->setTag(PET + place);
    pet->setPosition(middleOf(pad(place)) - Vec2{0, FEET});
    pet->setZ(getPetOrder(place));
}

// --- What lies where

Node* FormationBoard::pad(int place) const
{
    return field->child(PAD + place);
}

// Where pets overlap, the one with the highest place.
Node* FormationBoard::petAt(Vec2 point) const
{
    for (int place = PLACES; place > 0; --place)
    {
        const auto* pet = field->child<SpineFile>(PET + place);
        if (!pet)
            continue;
        const Size body = pet->getSpineSize();
        // A body wider than its pad reacts only over the pad's width, so that it doesn't catch
        // touches meant for its neighbours.
        const float width = std::min(body.width, pad(place)->width());
        if (Rect{pet->x() - width / 2, pet->y(), width, body.height}.contains(point))
            return field->child(PET + place);
    }
    return nullptr;
}

int FormationBoard::placeAt(Vec2 point, int except) const
{
    for (int place = 1; place <= PLACES; ++place)
        if (place != except && pad(place)->box().contains(point))
            return place;
    return 0;
}

// --- A pet in the player's hand

void FormationBoard::showHint(const Node* pet)
{
    // A null pet hides the hint. Over no pad at all, it falls back to the pad from which the pet
    // came.
    hint->setVisible(pet);
    if (!pet)
        return;
    const int place = placeAt(pet->position());
    hint->setPosition(middleOf(pad(place ? place : placeOf(pet))));
}

bool FormationBoard::drop(Node* pet)
{
    const int from = placeOf(pet);
    // The pet's own place is left out, so letting go over it or beside the pads gives 0, and
    // nothing is changed.
    const int to = placeAt(pet->position(), from);
    if (!to)
        return false;

    ValueMap places = user->getUserEmbattleMapByKey(formation);
    places[pet->name()] = to;
    // Looked up before the carried pet gets its new tag, as both would answer to PET + to
    // afterwards. With A carried from 1 to 5, where B stands, the record gets A on 5 and B on 1.
    if (Node* other = field->child(PET + to))
    {
        places[other->name()] = from;
        putOn(other, from);
    }
    else
    {
        // A fade from an earlier drop may still be running on this pad and would overwrite the
        // opacity set next.
        pad(from)->stopActions();
        pad(from)->setOpacity(FREE);
        pad(to)->run(fadeIn(0.4f));
        logLine("change pet");
    }
    putOn(pet, to);
    user->setUserEmbattleMapByKey(formation, places);
    // Called after the record is written, so that the listener reads the new formation.
    moved();
    return true;
}
