/*
 * Shows a scrolling, two-column list of pets and turns a tap on a row into a call of the deriving
 * screen's chosen() or touchedHead(). build() sets up the window and makes one row for each
 * choice. The row carries the pet's ID as its name, so touched() can hand that straight on and no
 * second list has to be kept in step with the rows. Which of the two calls is made depends on the
 * tag of the part that was hit.
 */
#include "formation/PetPicker.h"

#include "pets/PetLabels.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Meter.h"
#include "ui/ScreenFrame.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
enum Tag
{
    MENU = 2,
    CHOOSE = 3, // on a row, as is the head
    HEAD = 4,
    BACK = 77
};

constexpr Size WINDOW{962, 523};
constexpr Rect FIELD{15, 15, 932, 493};
constexpr Rect LIST{15, 25, 932, 475};
constexpr int COLUMNS = 2;
constexpr float GAP = 5;

constexpr Size ROW{458, 127};
constexpr float MIDDLE = ROW.height / 2;
constexpr Vec2 NAME{185, 100};
constexpr Vec2 POWER{115, 32};
constexpr float ABOVE_HEALTH = 24; // how much higher the power stands where there is a bar
constexpr Vec2 HEALTH{209, 25};

const TextStyle PLAIN{.size = 22, .color = Colors::PLAIN, .outline = {BLACK, 1}};

void addHealth(Node* row, const PetChoice& choice)
{
    // The bar shows whole points, and the fraction is cut off: 0.5 of 301 is 150.5 and shows as
    // 150. A pet with very little left can therefore show 0.
    const int whole = user->getUserPetsMap()[choice.pet]["petHp"].asInt();
    Meter* health = row->add(Meter::create({}), {.at = HEALTH, .scale = 0.9f});
    health->show(int(choice.health * float(whole)), whole);
}

void addFacts(Node* row, const PetChoice& choice)
{
    // A health of 0 still has a bar; only a negative one has none. With a bar the power stands at
    // y 56 instead of 32, clear of the bar at 25.
    const Vec2 power = POWER + Vec2{0, choice.health >= 0 ? ABOVE_HEALTH : 0};
    row->add(Sprite::create("ui_liebiao_fenjiexian.png"), {.at = {50, 78}, .anchor = MIDDLE_LEFT});
    row->add(user->getEvolSprite(choice.pet), {.at = NAME, .anchor = MIDDLE_RIGHT, .scale = 0.8f});
    row->add(createPetName(choice.pet, {.size = 22}), {.at = NAME, .anchor = MIDDLE_LEFT});
    row->add(Sprite::create(user->getPetVocationPng(choice.pet)), {.at = power, .anchor = MIDDLE_LEFT});
    const int number = user->getUserPetsMap()[choice.pet]["petPower"].asInt();
    row->add(Label::create(formatText("%s:%d", lang("zhandouli"), number), PLAIN),
             {.at = power + Vec2{30, 0}, .anchor = MIDDLE_LEFT});
    row->add(user->getPetSprite(choice.pet), {.at = {60, MIDDLE}, .tag = HEAD, .scale = 0.9f});
}

Node* createRow(const PetChoice& choice, const char* button)
{
    Node* row = createListRow(ROW);
    row->setName(choice.pet);
    // The number lets a path of tags, as BlockLayer::getDeepNode() follows it, lead to the row of
    // a certain pet.
    row->setTag(StrToInt(choice.pet));
    addFacts(row, choice);
    if (choice.health >= 0)
        addHealth(row, choice);
    if (choice.fallen)
        grayOut(row);
    if (!choice.mark.empty())
        row->add(Sprite::create(choice.mark), {.at = {-5, 110}, .anchor = TOP_LEFT});
    // Without the button no part of the row has the tag CHOOSE, so a tap can't lead to chosen().
    // The head still answers.
    if (choice.canBeChosen)
        row->add(createMenuSprite(button, ORANGE_BUTTON), {.at = {ROW.width - 80, MIDDLE}, .tag = CHOOSE});
    return row;
}
}

void PetPicker::build(const std::vector<PetChoice>& pets, const char* button)
{
    const ScreenFrame frame = addScreenFrame(this, {.title = "ui_biaotizi_jingllb.png",
                                                    .window = WINDOW,
                                                    .windowDrop = 10,
                                                    .resources = ScreenLook::NONE,
                                                    .menuTag = MENU,
                                                    .backTag = BACK});
    addField(frame.window, FIELD);
    list = frame.window->add(ScrollView::create(LIST.size()), {.at = LIST.origin()});

    std::vector<Node*> rows;
    for (const PetChoice& choice : pets)
        rows.push_back(createRow(choice, button));
    list->stackInColumns(COLUMNS, rows, GAP, 0);
    // Comes after list is set, because touched() uses it without a check.
    takeTouches({this, &PetPicker::touched});
}

void PetPicker::clickButton(Node* sender)
{
    if (buttonsEnabled && sender->tag() == BACK)
        close();
}

void PetPicker::touched(const Touch& touch)
{
    const auto sign = [](bool isSo) { return isSo ? "Y" : "N"; };
    logLine("isEnableTouch:%s isTouchMove:%s isTouchInScrollView:%s", sign(buttonsEnabled),
            sign(touch.travelled() > TAP_TRAVEL), sign(list->contains(touch)));
    // The row is used only once the part has matched, so a touch that hits neither head nor button
    // does nothing.
    const auto [row, part] = list->tapped(touch);
    if (part == HEAD)
        touchedHead(row->name());
    else if (part == CHOOSE)
        chosen(row->name());
}
