/*
 * Names the elements, builds their row of tabs, and reads and changes what the player has learned
 * of them. Reading goes through comboOf() and talentLevel(), which hand out copies or plain
 * numbers. A change has to go through changeCombo(), which stores the record and then has the pets
 * of that element updated.
 */
#include "talents/Elements.h"

#include "player/GameUser.h"
#include "ui/Texts.h"

namespace
{
// In the order of the element numbers. Each name is also the language key of its tab's caption.
constexpr const char* NAMES[ELEMENTS] = {"jin", "mu", "shui", "huo", "tu", "lei", "feng"};

enum Tag // by which guided steps find a tab
{
    TABS = 12,
    MENU = 5
};
constexpr float FIRST_TAB = 70, TAB_STEP = 103;
constexpr float BELOW_EDGE = 2;
}

std::string elementName(int element)
{
    // Elements count from 1 but the array from 0: element 1 is "jin" at place 0.
    return lang(NAMES[element - 1]);
}

void fillElementTabs(TabBar& tabs, Node* window, LayerRedTips& redTips, const char* redTip, MenuItem::Pressed pressed)
{
    std::vector<TabBar::Tab> list;
    for (int element = 1; element <= ELEMENTS; ++element)
        list.push_back({.tag = element,
                        .caption = NAMES[element - 1],
                        .dot = redTips.create("", element, redTip),
                        .icon = formatText("ui_yuansu_%d.png", element)});
    Menu* menu = window->add(Node::create(), {.at = {0, window->height() - BELOW_EDGE}, .tag = TABS})
                     ->add(Menu::create(), {.tag = MENU});
    tabs.fill(menu, list,
              {.at = {FIRST_TAB, 0},
               .anchor = BOTTOM_CENTER,
               .step = {TAB_STEP, 0},
               .normal = "ui_zuheji_wxz.png",
               .selected = "ui_zuheji_xuanz.png",
               .normalCaption = {.size = 22, .outline = {{106, 66, 42}, 2}},
               .captionDrop = 1,
               .pressed = std::move(pressed)});
}

// --- Talents and combos

ValueMap comboOf(int element)
{
    // Here the element is the index itself, without the 1 taken off.
    return user->getUserComboTalentVec()[element].asMap();
}

int talentLevel(int element, int place)
{
    return comboOf(element)["elementComboTalent"][place].asInt();
}

void changeCombo(int element, const std::function<void(ValueMap& combo)>& change)
{
    ValueVector combos = user->getUserComboTalentVec();
    ValueMap combo = combos[element].asMap();
    change(combo);
    combos[element] = combo;
    user->setUserComboTalentVec(combos);
    std::vector<std::string> pets;
    // A pet belongs to the element that comes first in its element_type. The IDs are gathered
    // before changePets() is called, so that the map isn't changed while the loop walks it.
    for (const auto& [petID, pet] : user->getUserPetsMap())
        if (user->getBasePetDataMap()[petID]["element_type"][0].asInt() == element)
            pets.push_back(petID);
    user->changePets(pets);
}
