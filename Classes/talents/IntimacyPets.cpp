/*
 * Fills a scrolling list with one block of places for each pet class and keeps one place marked as
 * chosen. fill() builds the blocks through createClass() and createPet(); a tap comes in through
 * touched() and ends in choose(), which moves the marker and remembers the choice. The node names
 * carry the data: a place is named by its pet's id and a block by its class, and choose() reads
 * both back from the nodes. So fill() has to run before a tap or chosen() means anything.
 */
#include "talents/IntimacyPets.h"

#include "pets/PetLabels.h"
#include "player/GameUser.h"
#include "ui/BaseLayer.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
// The order in which fill() builds the blocks; each letter is also part of a table key and of the
// block's name.
constexpr char CLASSES[] = {'B', 'A', 'S'};
constexpr int COLUMNS = 5;

constexpr float WIDTH = 510;
constexpr float GAP = 10;
constexpr float LINE = 120, HEAD_HEIGHT = 55; // of a class
constexpr Vec2 FIRST{65, -95};                // from the upper left corner
constexpr float COLUMN = 95;
constexpr float SCALE = 0.8f;
constexpr float NAME_WIDTH = 115; // at that scale
constexpr float ORNAMENT = 130;

const TextStyle TITLE{.size = 23, .color = {255, 204, 51}};

Node* createEmptyPlace()
{
    Node* place = Sprite::create("ui_jingling_bg_1.png");
    const Vec2 middle = place->size().center();
    place->add(Sprite::create("ui_wupin_weizhi.png"), {.at = middle});
    place->add(Sprite::create("ui_jingling_1.png"), {.at = middle});
    return place;
}

void addTitle(Node* row, char letter)
{
    Node* head =
        row->add(Sprite::create("ui_xbiaotou.png"), {.at = {WIDTH / 2, row->height() - 5}, .anchor = TOP_CENTER});
    const float middle = head->height() / 2;
    head->add(Label::create(formatText("%c %s", letter, lang("ji")), TITLE), {.at = head->size().center()});
    head->add(Sprite::create("ui_jjc_guizdi.png"), {.at = {ORNAMENT, middle}, .anchor = MIDDLE_RIGHT});
    head->add(Sprite::create("ui_jjc_guizdi.png"), {.at = {head->width() - ORNAMENT, middle}, .anchor = MIDDLE_RIGHT})
        ->setScale(-1, 1);
}
}

IntimacyPets* IntimacyPets::create(Size size)
{
    auto* pets = make<IntimacyPets>();
    pets->setSize(size);
    pets->list = pets->add(ScrollView::create(size));
    return pets;
}

void IntimacyPets::fill(int element)
{
    // createPet() marks the pets of the new element again, so the marks of the previous filling go
    // first.
    redTips.clear();
    std::vector<Node*> rows;
    for (const char letter : CLASSES)
        rows.push_back(createClass(element, letter));
    list->stack(rows, GAP, 0);
    // This place exists even for an element without pets, because createClass() makes at least one
    // line.
    choose(rows[0], 1);
}

// A row whose places have the tags 1, 2, ...; the name of each is its pet's id.
Node* IntimacyPets::createClass(int element, char letter)
{
    const ValueVector pets =
        user->getBaseIntimacyItemMap()[IntToStr(element)][std::string{letter} + "_vestari"].asVector();
    // Rounds up to whole lines: 7 pets give (7 + 4) / 5 = 2 lines. No pets give 0, which is raised
    // to 1 so that the class still shows a line of empty places.
    const int lines = std::max(1, (pets.size() + COLUMNS - 1) / COLUMNS);
    Node* row = Node::create({WIDTH, LINE * float(lines) + HEAD_HEIGHT});
    row->setName(std::string{letter} + "_item");
    row->add(NineSlice::create("ui_tansuo_kuang1.png", row->size()), {.anchor = BOTTOM_LEFT})->setOpacity(100);
    addTitle(row, letter);

    for (int i = 0; i < lines * COLUMNS; ++i)
    {
        const std::string petID = pets[i].asString();
        const Vec2 at = Vec2{0, row->height()} + FIRST + Vec2{COLUMN * float(i % COLUMNS), -LINE * float(i / COLUMNS)};
        row->add(petID.empty() ? createEmptyPlace() : createPet(element, petID),
                 {.at = at, .tag = i + 1, .scale = SCALE, .name = petID});
    }
    return row;
}

Node* IntimacyPets::createPet(int element, const std::string& petID)
{
    Node* pet = user->getPetSprite(petID);
    Label* name = pet->add(createPetName(petID, {}), {.at = {pet->width() / 2, 0}, .anchor = TOP_CENTER});
    shrinkToWidth(name, NAME_WIDTH);
    if (user->isUserHasPet(petID))
        redTips.mark(
            pet, {.key = "KEY_RED_INTIMACY_PET", .owner = IntToStr(element), .index = StrToInt(petID), .inset = 20});
    else
        grayOut(pet);
    return pet;
}

bool IntimacyPets::touched(const Touch& touch)
{
    // Reports false for a tap beside the places, on an empty place or on the place already chosen,
    // so the caller need not refresh anything then.
    const auto [row, part] = list->tapped(touch);
    if (part == NO_TAG)
        return false;
    if (row->child(part)->name().empty())
    {
        screenOf(this)->showTips(lang("itemjump1001"));
        return false;
    }
    // A copy, because choose() overwrites chosenPlace.
    const Place before = chosenPlace;
    choose(row, part);
    return chosenPlace != before;
}

void IntimacyPets::choose(Node* row, int place)
{
    const Node* chosen = row->child(place);
    chosenPlace = {chosen->name(), row->name()};
    if (marker)
        marker->removeFromParent();
    // The marker is a child of the row and not of the pet, so it takes the pet's position and
    // scale to fit around it.
    marker = row->add(Sprite::create("ui_jingling_xuanzhongkuang.png"), {.at = chosen->position(), .scale = SCALE});
}
