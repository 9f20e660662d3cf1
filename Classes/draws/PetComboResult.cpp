/*
 * Shows one pet in a popup that grows from nothing, and treats it differently by origin. init()
 * builds everything into `content`, so that a single scaling moves it all while the backdrop stays
 * put, and opened() follows when the growth is over. A pet that was MADE gets a button and waits
 * for the player. One that was DRAWN has no button and closes on a timer, whose length DrawReveal
 * uses to plan what comes next.
 */
#include "draws/PetComboResult.h"

#include "pets/PetShowLayer.h"
#include "player/GameUser.h"
#include "ui/Backdrop.h"
#include "ui/Effects.h"
#include "ui/Line.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>
#include <array>

namespace
{
constexpr int CONFIRM = 7;
constexpr uint8_t SHADE = 216;
constexpr float GROWTH = 1;
constexpr float BURST_FRAME = 0.08f;

// Left and right of the pet, from the middle of the screen.
constexpr Vec2 GRADE{-265, 72};
constexpr Vec2 ELEMENTS{-265, -100};
constexpr Vec2 SKILL{265, -100};
// Heights in the divider's own coordinates, as the lines are its children.
constexpr float FIRST_LINE = 62, SECOND_LINE = 24; // above each divider
constexpr float SKILL_WIDTH = 230;

const TextStyle PLAIN{};
const TextStyle VALUE{.size = 25, .color = {253, 232, 91}};
const TextStyle GRADE_TEXT{.size = 38, .color = {253, 232, 91}};

// The element's number is the index, so the order matters; the empty first entry stands for 0,
// which names nothing.
constexpr std::array ELEMENT_NAMES{"", "jin", "mu", "shui", "huo", "tu", "lei", "feng"};

std::string nameOf(const Value& element, const char* ending = "")
{
    // Numbers outside the table give an empty text rather than reading past its end. Number 4
    // gives the text for "huo", or for "huoxi" with the ending "xi".
    const int number = element.asInt();
    return number > 0 && number < int(ELEMENT_NAMES.size()) ? lang(ELEMENT_NAMES[number] + std::string(ending)) : "";
}

// Turns a little and fades into its twin, which goes on from there.
Node* createHalo(float angle, Action fade, Action back)
{
    Sprite* halo = Sprite::create("pet_combo_halo.png");
    halo->setScale(2);
    halo->setRotation(angle);
    // The second step takes no time: it puts angle and opacity back for the next round. The halo
    // from 0 ends visible at 15 and jumps back unseen, just as its twin from 15 reappears at 15,
    // so the turning looks unbroken.
    halo->run(forever(
        {together({rotateTo(0.5f, angle + 15), std::move(fade)}), together({rotateTo(0, angle), std::move(back)})}));
    return halo;
}
}

PetComboResult* PetComboResult::create(const std::string& petID, Origin origin)
{
    return make<PetComboResult>(petID, origin);
}

bool PetComboResult::init()
{
    setTag(TAG);
    setEnableAllButtons(false);
    content = add(Backdrop::create(SHADE))->add(Layer::create());
    addLights();
    // Other grades are not mentioned, and their place stays empty.
    if (user->getBasePetDataMap()[petID]["latent"].asString() == "S")
        addGrade();
    addElements();
    addSkill();

    const Vec2 middle = size().center();
    content->add(origin == DRAWN ? PetShowLayer::createPetInfoInExplore(petID, PetShowLayer::HIGH)
                                 : PetShowLayer::createPetInfo(petID, PetShowLayer::HIGH),
                 {.at = middle - Vec2{0, 163}});
    content->add(Sprite::create("ui_shidaidi.png"), {.at = middle + Vec2{0, 245}});
    content->add(Sprite::create("ui_biaoti_huodxjl.png"), {.at = middle + Vec2{0, 245}});
    content->add(playOnce("huode_xingxing_", BURST_FRAME), {.at = middle, .scale = 2});
    if (origin == MADE)
        content->add(createTextButton("queding", ORANGE_BUTTON, {this, &PetComboResult::clickButton}),
                     {.at = {middle.x, 61}, .tag = CONFIRM});

    // Starts from nothing only after all parts are in place, so they grow together.
    content->setScale(0);
    content->run({backOut(scaleTo(GROWTH, 1)), call(this, &PetComboResult::opened)});
    // Runs on the layer itself and counts from now, not from the end of the growth: of the 3
    // seconds, 1 goes into growing and 2 are left at full size.
    if (origin == DRAWN)
        run({delay(DRAWN_SECONDS), call(this, &PetComboResult::close)});
    return true;
}

// --- What it says

void PetComboResult::addLights()
{
    const Vec2 middle = size().center();
    Node* first = content->add(createHalo(0, fadeIn(0.5f), fadeOut(0)), {.at = middle});
    // Hidden at first, because the loop begins with its fading in; otherwise both halos would be
    // visible in the first round.
    first->setOpacity(0);
    content->add(createHalo(15, fadeOut(0.5f), fadeIn(0)), {.at = middle});
}

// Lines over a divider, in the middle of it.
Node* PetComboResult::addField(Vec2 fromMiddle)
{
    // The divider is returned as the parent for the lines, which are then placed by its width and
    // move with it.
    Node* divider = content->add(Sprite::create("ui_huodejlxian.png"), {.at = size().center() + fromMiddle});
    return divider;
}

void PetComboResult::addGrade()
{
    Node* field = addField(GRADE);
    // A single line, so it sits at 31, half the height of the upper one of two.
    field->add(createLine({{Label::create(lang("hctxjm002"), PLAIN)}, {Label::create("S", GRADE_TEXT), 5}}),
               {.at = {field->width() / 2, FIRST_LINE / 2}});
}

void PetComboResult::addElements()
{
    const ValueVector elements = user->getPetElementVec(petID);
    // Two lines are gathered in one pass: names with their signs for the upper, and for the lower
    // the names with "xi", joined by commas.
    std::vector<LinePart> names{{Label::create(lang("hctxjm006"), PLAIN)}};
    std::string types;
    for (const Value& element : elements)
    {
        names.push_back({Label::create(nameOf(element), VALUE), 5});
        names.push_back({user->getEvolSprite(ValueVector{element})});
        types += (types.empty() ? "" : ",") + nameOf(element, "xi");
    }
    // Each element adds two parts after the opening label. With two elements the six-part line is
    // label, name, sign, "hctxjm007", name, sign; with one, that text ends the line, and with none
    // it directly follows the label.
    const size_t parts = std::min<size_t>(names.size(), 3); // up to the first sign
    names.insert(names.begin() + parts, {Label::create(lang("hctxjm007"), PLAIN), 5});

    Node* field = addField(ELEMENTS);
    field->add(createLine(names), {.at = {field->width() / 2, FIRST_LINE}});
    field->add(createLine({{Label::create(lang("hctxjm004"), PLAIN)},
                           {Label::create(types, VALUE)},
                           {Label::create(lang("hctxjm005"), PLAIN)}}),
               {.at = {field->width() / 2, SECOND_LINE}});
}

void PetComboResult::addSkill()
{
    const Value skill = user->getBasePetSkillMap()[user->getPetSkill(petID)];
    Node* field = addField(SKILL);
    field->add(Label::create(lang(skill["name"].asString()), VALUE), {.at = {field->width() / 2, SECOND_LINE}});
    // Hangs from its top edge just below the divider, so a longer description grows downwards and
    // not into the name.
    field->add(createColorTTF(lang(skill["des"].asString()), WHITE, "", 20, SKILL_WIDTH),
               {.at = {field->width() / 2, -10}, .anchor = TOP_CENTER});
}

// --- What the player does

void PetComboResult::opened()
{
    setEnableAllButtons(true);
    // For a drawn pet the guided steps have to wait: DrawReveal::showOffer() calls them on the
    // screen below once everything has been shown.
    if (origin == MADE)
        checkTutorial();
}

void PetComboResult::clickButton(Node* sender)
{
    // Clicks during the growth are dropped, since the buttons are enabled in opened().
    if (buttonsEnabled && sender->tag() == CONFIRM)
        close();
}
