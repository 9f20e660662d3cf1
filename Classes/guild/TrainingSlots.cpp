/*
 * Shows the table's training places in a scrolling list and turns taps on them into requests. The
 * places map holds just the open ones; a table row without an entry is drawn as locked. Whatever
 * changes the map has to call refill() afterwards, which draws the cells anew. A tap goes through
 * touched() to tapPlace(), which leads to the choice of a pet or to buying the place, while
 * collect() asks for the experience of all places at once.
 */
#include "guild/TrainingSlots.h"

#include "guild/GJPetListLayer.h"
#include "guild/GuildParts.h"
#include "pets/PetLabels.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Question.h"
#include "ui/RulesDialog.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
enum Column // of the table of places
{
    LEVEL,
    PRICE
};

constexpr Vec2 COLLECT{700, 420};
constexpr Rect FIELD{15, 40, 770, 360}, LIST{25, 45, 750, 350};
constexpr int COLUMNS = 2;
constexpr float GAP = 8;

constexpr Size CELL{370, 124};
constexpr Vec2 ICON_PLACE{66, CELL.height / 2}, TERMS{120, CELL.height / 2};
constexpr Vec2 NAME{136, 96}, PET_LEVEL_PLACE{136, 60}, EXP{130, 30}, MARK{CELL.width - 70, 80};

const TextStyle TOO_LOW{.size = 22, .color = {255, 0, 0}, .outline = {BLACK, 1}};
const TextStyle CAN_OPEN{.size = 22, .color = {0, 255, 0}, .outline = {BLACK, 1}};
const TextStyle OUTLINED{.size = 22, .outline = {BLACK, 1}};

// Returns a copy, so a row must be used within the same statement or copied, as tapPlace() does.
ValueVector table()
{
    return user->getBaseSystemMap()["guild_battle_pool"].asVector();
}

void giveExp(int pet, int exp)
{
    if (user->addPetExp(pet, exp))
        user->changePet(IntToStr(pet)); // a new level
}

Node* createFrame(const char* picture)
{
    Node* frame = Sprite::create("ui_wupink_1.png");
    frame->add(Sprite::create(picture), {.at = frame->size().center()});
    return frame;
}
}

TrainingSlots::Places TrainingSlots::read(Package& reply)
{
    Places places;
    reply.getList([&] {
        // The server counts places from 1, the map from 0: its place 3 gets the key 2. Subtracting
        // in 64 bits keeps the lowest int from overflowing.
        const int number = clampToInt(int64_t(reply.getInt()) - 1);
        // Braces are evaluated from left to right, so the pet is read before its experience, as
        // the reply has them.
        places[number] = {.pet = reply.getInt(), .exp = reply.getInt()};
    });
    return places;
}

bool TrainingSlots::init()
{
    // Read once, for the level that the player has now. The meters of all places share it as their
    // full mark.
    fullExp = user->getBaseTrainerExpMap()[IntToStr(user->level)]["add_pet_exp_limit"].asInt();
    addField(this, FIELD);
    list = add(ScrollView::create(LIST.size()), {.at = LIST.origin()});
    add(createTextButton("yjjm005", SMALL_GREEN_BUTTON, button(this, &TrainingSlots::collect)), {.at = COLLECT});
    return true;
}

// --- What it shows

void TrainingSlots::show(const Places& newPlaces)
{
    places = newPlaces;
    refill();
}

void TrainingSlots::refill()
{
    list->refill([this] {
        std::vector<Node*> cells;
        for (int number = 0; number < table().size(); ++number)
            cells.push_back(createCell(number));
        // Two cells of 370 take 740 of the list's 750, which leaves 10 between and beside them.
        list->stackInColumns(COLUMNS, cells, GAP, 0);
    });
}

Node* TrainingSlots::createCell(int number) const
{
    Node* cell = createListRow(CELL, "ui_tansuo_kuang1.png");
    // The tag carries the number back to touched(): place 2 is tagged 52.
    cell->setTag(FIRST_PLACE + number);
    if (const auto place = places.find(number); place == places.end())
        addLock(cell, table()[number]);
    else
        addPet(cell, place->second);
    return cell;
}

void TrainingSlots::addLock(Node* cell, const Value& row) const
{
    cell->add(createFrame("ui_ghxl_suo.png"), {.at = ICON_PLACE, .tag = ICON});
    const int level = row[LEVEL].asInt();
    // If the place needs level 30, a player of level 29 sees that level in red, and one of level
    // 30 sees the price in green.
    Label* terms = user->level < level
                       ? Label::create(formatText(lang("hd_xunlianshidengjixinfu"), level), TOO_LOW)
                       : Label::create(formatText(lang("gh_xunlianchi01"), row[PRICE].asInt()), CAN_OPEN);
    cell->add(terms, {.at = TERMS, .anchor = MIDDLE_LEFT});
}

void TrainingSlots::addPet(Node* cell, const Place& place) const
{
    // An open place without a pet. Its frame has the ICON tag as well, so that a tap there can
    // bring a pet, and the meter is only its ground.
    if (place.pet == 0)
    {
        Node* frame = cell->add(createFrame("ui_wupinyaan.png"), {.at = ICON_PLACE, .tag = ICON});
        frame->add(Sprite::create("ui_buzhen_jia.png"), {.at = frame->size().center()});
        cell->add(Sprite::create(GUILD_METER.ground), {.at = EXP, .anchor = MIDDLE_LEFT});
        return;
    }
    const std::string pet = IntToStr(place.pet);
    const Value& owned = user->getUserPetsMap()[pet];
    constexpr int NO_LEVEL = 0; // it stands beside the icon
    cell->add(user->getPetSprite(pet, NO_LEVEL, owned["petStar"].asInt(), owned["quality"].asInt()),
              {.at = ICON_PLACE, .tag = ICON});
    cell->add(createPetName(pet, {.size = 23, .outline = {BLACK, 1}}), {.at = NAME, .anchor = MIDDLE_LEFT});
    cell->add(Label::create(formatText("Lv.%d", owned["petLv"].asInt()), OUTLINED),
              {.at = PET_LEVEL_PLACE, .anchor = MIDDLE_LEFT});
    cell->add(Meter::create(GUILD_METER), {.at = EXP, .anchor = MIDDLE_LEFT})->show(place.exp, fullExp);
    cell->add(Sprite::create("ui_ghxl_xunlian.png"), {.at = MARK});
}

// --- What the player does

bool TrainingSlots::touched(const Touch& touch)
{
    const auto [cell, part] = list->tapped(touch);
    if (part != ICON)
        return false;
    tapPlace(cell->tag() - FIRST_PLACE);
    return true;
}

void TrainingSlots::tapPlace(int number)
{
    // An open place goes straight to the list of pets, whether it is empty or taken. What follows
    // is for locked ones.
    if (places.contains(number))
        return choosePet(number);
    const Value row = table()[number];
    if (user->level < row[LEVEL].asInt())
        return screen()->showTips(lang("xtts117"));
    const int price = row[PRICE].asInt();
    askFirst(screen(), formatText(lang("gh_xunlianchi02"), price), {this, [this, number] { open(number); }},
             {.size = {470, 280}, .title = "ui_biaotizi_goumailanwei.png", .price = {MONEY_DIAMOND, price}});
}

void TrainingSlots::open(int number)
{
    // The answer does not name the place, so readOpened() takes it from here.
    asked = number;
    screen()->ask([number] { message->sendGHGJOpen(number); });
}

void TrainingSlots::choosePet(int number)
{
    // Also holds the pet of the chosen place itself, and 0 if some place is empty.
    std::set<int> inTraining;
    for (const auto& [other, place] : places)
        inTraining.insert(place.pet);
    const auto placed = [this, number](int pet, int gathered) {
        // The experience goes to the pet that leaves, so this must run before the entry is
        // overwritten. The new pet then starts from 0.
        giveExp(places[number].pet, gathered);
        places[number] = {.pet = pet};
        refill();
    };
    screen()->openScreen(GJPetListLayer::create(inTraining, number, {this, placed}));
}

void TrainingSlots::collect()
{
    // A place counts only with both a pet and some experience. If none has them, a tip appears and
    // no request goes out.
    if (std::ranges::none_of(places, [](const auto& place) { return place.second.pet > 0 && place.second.exp > 0; }))
        return screen()->showTips(lang("gh_xunlianchi13"));
    screen()->ask([] { message->sendGHGJGain(); });
}

// --- What the server answers

void TrainingSlots::answered(Package& reply)
{
    if (reply.command == GUILD_TRAINING_OPEN)
        readOpened(reply);
    else
        readGains(reply);
}

void TrainingSlots::readOpened(Package& reply)
{
    const int diamonds = reply.getInt();
    if (!reply.complete())
        return;
    user->diamond = diamonds;
    // An entry with pet 0 is what turns the lock into an empty place at the next refill().
    places[asked] = {};
    refill();
    screen()->updataUserInfo();
}

void TrainingSlots::readGains(Package& reply)
{
    // Gathered first and applied only after complete(), so that a reply cut short changes no pet
    // and no place.
    std::vector<std::pair<int, int>> gains;
    reply.getList([&] {
        // Read in a statement of its own, because the order in which function arguments are
        // evaluated is not fixed.
        const int pet = reply.getInt();
        gains.emplace_back(pet, reply.getInt());
    });
    if (!reply.complete())
        return;
    std::vector<Node*> lines;
    for (const auto& [pet, exp] : gains)
    {
        giveExp(pet, exp);
        lines.push_back(createColorTTF(formatText(lang("gh_xunlianchi05"), lang(user->getPetName(IntToStr(pet))), exp),
                                       WHITE, "", 20));
    }
    for (auto& [number, place] : places)
        place.exp = 0;
    // Comes after giveExp() and the reset, so that the cells show new levels and empty meters.
    refill();
    screen()->openPopup(RulesDialog::createSmall(lines, {500, 300}, "ui_biaotizi_lingqujingyan.png"));
}
