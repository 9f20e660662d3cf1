/*
 * Draws the six places of a formation in a row, with the total power and the element counts if the
 * look asks for them. Nothing is updated in place: refresh throws all children away and builds
 * them again from the player's record, and mark does the same after noting which pet gets the
 * light. Pointers to children are therefore good only until the next refresh.
 */
#include "formation/FormationBar.h"

#include "player/GameUser.h"
#include "ui/Utils.h"

namespace
{
constexpr int PLACES = 6;
constexpr float POWER_INSET = 40;  // of its caption from the right edge of the screen
constexpr float POWER_WIDTH = 180; // with the caption
constexpr float POWER_GAP = 5;
constexpr float POWER_Y = 110;
constexpr Vec2 ELEMENTS{100, 15};
constexpr float ELEMENT_STEP = 100;
const TextStyle COUNT{.color = {230, 200, 160}};

Node* createLight()
{
    Sprite* light = Sprite::create("xuanzhongkuang_1.png");
    light->run(animate(createAnimation("xuanzhongkuang_", -1, 0.08f)));
    return light;
}
}

FormationBar* FormationBar::create(const std::string& formation, const FormationBarLook& look,
                                   MenuItem::Pressed pressed)
{
    auto* bar = make<FormationBar>(formation, look, std::move(pressed));
    bar->refresh();
    return bar;
}

// Places count from 1: with the default look, place 3 is at 105 + 2 * 115 = 335.
Vec2 FormationBar::place(int place) const
{
    return look.first + Vec2{look.step * float(place - 1), 0};
}

void FormationBar::mark(const std::string& petID)
{
    marked = petID;
    refresh();
}

void FormationBar::refresh()
{
    removeChildren();
    Menu* menu = add(Menu::create());
    for (int i = 1; i <= PLACES; ++i)
    {
        const std::string petID = user->getInEmbattlePetID(formation, i);
        menu->add(MenuItem::create(createPlace(petID), pressed), {.at = place(i), .tag = i, .name = petID});
    }
    if (!look.sums)
        return;
    addPower();
    addElements();
}

// Three cases: an unmarked pet is its bare sprite, the marked one sits inside the running light,
// and an empty place is a plate with a plus.
Node* FormationBar::createPlace(const std::string& petID) const
{
    if (!petID.empty() && petID != marked)
        return user->getPetSprite(petID);
    Node* place = petID.empty() ? Sprite::create("ui_jingling_1.png") : createLight();
    place->add(petID.empty() ? Sprite::create("ui_buzhen_jia.png") : user->getPetSprite(petID),
               {.at = place->size().center()});
    return place;
}

void FormationBar::addPower()
{
    const float right = Director::windowSize().width - POWER_INSET;
    const Node* caption = add(Sprite::create("ui_zr_zongzli.png"), {.at = {right, POWER_Y}, .anchor = MIDDLE_RIGHT});
    // The product is cut, not rounded: 1001 with a factor of 1.5 shows 1501.
    const int sum = int(float(user->getPetTotalPower(formation)) * look.powerFactor);
    Node* power = add(createSpriteTTF(sum, "ui_zhenr_"), {.at = {right - POWER_WIDTH, POWER_Y}, .anchor = MIDDLE_LEFT});
    // Caption and number share 180 units, the caption from the right and the number from the left.
    // A caption 70 wide leaves 180 - 70 - 5 = 105, and a wider number is shrunk so that the two
    // don't run into each other.
    shrinkToWidth(power, POWER_WIDTH - caption->width() - POWER_GAP);
}

void FormationBar::addElements()
{
    const auto counts = user->countElements(formation);
    // Index 0 is passed over, so element 1 takes the first cell. Elements without pets stay in the
    // row as x0.
    for (int element = 1; element < int(counts.size()); ++element)
    {
        Node* cell =
            add(Sprite::create("ui_zhenr_yuansudi.png"), {.at = ELEMENTS + Vec2{ELEMENT_STEP * float(element - 1), 0}});
        cell->add(Sprite::create(formatText("ui_yuansu_%d.png", element)),
                  {.at = {0, cell->height() / 2}, .scale = 0.8f});
        cell->add(Label::create(formatText("x%d", counts[element]), COUNT),
                  {.at = {15, cell->height() / 2}, .anchor = MIDDLE_LEFT});
    }
}
