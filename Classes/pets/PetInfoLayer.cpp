/*
 * Shows a pet's attributes, skill, bonds and talents as titled sections in one scrolling list.
 * updateInfo() builds all four from the pet's id, and createPetInfo() uses it for the first
 * filling, too. The numbers come from the player's record of the pet if there is one, otherwise
 * from the game's pet table, which has other keys and fewer attributes. Sections are sized from
 * their content, so texts must be wrapped to their width before they are measured.
 */
#include "pets/PetInfoLayer.h"

#include "pets/Bonds.h"
#include "pets/PetLabels.h"
#include "pets/SkillTexts.h"
#include "pets/Talents.h"
#include "player/GameUser.h"
#include "player/PetAttribute.h"
#include "ui/Colors.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr Size FRAME{464, 410};
constexpr Rect LIST{20, 20, 424, 370};
constexpr float TITLE_HEIGHT = 35; // above each field
constexpr float INDENT = 15;
// 424 less an indent at both sides: 394.
constexpr float TEXT_WIDTH = LIST.width - 2 * INDENT;
constexpr float SKILL_WIDTH = LIST.width - 20;
constexpr float EDGE = 10;
constexpr float GAP = 5;

constexpr Color ORANGE{254, 115, 4};
constexpr Color GREY{101, 107, 105};
const TextStyle PLAIN{.size = 22, .color = Colors::MESSAGE};
const TextStyle STRONG{.size = 22, .color = ORANGE};
const AttributeLook ATTRIBUTES{.name = PLAIN, .value = STRONG};

// Where the pet table has the first four attributes.
constexpr const char* TABLE_KEYS[] = {"hp", "ap", "dp0", "dp1"};

// The style comes by value, so the shared constants keep their own width.
TextStyle wrapped(TextStyle style, float width)
{
    style.maxWidth = width;
    return style;
}

// A field with its title above.
Node* createSection(const char* title, Node* content, float least = 0)
{
    // least counts for the field alone; the title comes on top of it. Content 50 high gives a
    // field of 70 and a section of 105.
    const float height = std::max(least, content->height() + 2 * EDGE);
    Node* section = Node::create({LIST.width, height + TITLE_HEIGHT});
    addField(section, {0, 0, LIST.width, height});
    section->add(Label::create(lang(title), PLAIN), {.at = {INDENT, height + 17}, .anchor = MIDDLE_LEFT});
    section->add(content, {.at = {INDENT, height - EDGE}, .anchor = TOP_LEFT});
    return section;
}

// Lines one below the other.
Node* createColumn(const std::vector<Node*>& lines)
{
    Node* column = Node::create();
    float height = -GAP;
    for (auto line = lines.rbegin(); line != lines.rend(); ++line)
    {
        column->add(*line, {.at = {0, height + GAP}, .anchor = BOTTOM_LEFT});
        height += GAP + (*line)->height();
    }
    column->setSize({TEXT_WIDTH, std::max(0.f, height)});
    return column;
}

Node* createBond(const Bond& bond)
{
    Label* name = Label::create(bond.name, {.size = 22, .color = bond.holds ? ORANGE : GREY});
    const float left = name->width() + GAP;
    // The text wraps in what the name leaves of the line, so a long name makes for a taller bond.
    Node* text = createColorTTF(bond.text, Colors::MESSAGE, "", 22, TEXT_WIDTH - left);
    // Either of the two may be the taller one; both hang from the upper edge.
    Node* line = Node::create({TEXT_WIDTH, std::max(name->height(), text->height())});
    line->add(name, {.at = {0, line->height()}, .anchor = TOP_LEFT});
    line->add(text, {.at = {left, line->height()}, .anchor = TOP_LEFT});
    return line;
}

Node* createBonds(const std::string& petID)
{
    std::vector<Node*> lines;
    for (const Bond& bond : bondsOf(petID))
        lines.push_back(createBond(bond));
    return createColumn(lines);
}

Node* createSkill(const std::string& petID)
{
    // None if the player doesn't own the pet; the chance then comes from the pet table.
    const Value& pet = user->getUserPetsMap()[petID];
    const std::string skillID = user->getPetSkill(petID);
    const Value& skill = user->getBasePetSkillMap()[skillID];
    const int chance = pet.isNone() ? user->getBasePetDataMap()[petID]["skill_probability"].asInt()
                                    : pet["petPveSkillCDRatio"].asInt();

    Label* name = Label::create(lang(skill["name"].asString()), STRONG);
    // A child of the name, not a line of its own: it stands beside the name and adds nothing to
    // the column's height.
    name->add(Label::create(lang("jnxq005") + skillChance(chance), PLAIN),
              {.at = {name->width() + 15, 0}, .anchor = BOTTOM_LEFT});
    std::vector<Node*> lines{name};
    for (const char* text : {"des", "des2"})
        if (const std::string key = skill[text].asString(); !key.empty())
            lines.push_back(Label::create(lang(key), wrapped(PLAIN, SKILL_WIDTH)));
    // The effects are worked out for level 1 at least, also where the record has no skill level.
    for (const std::string& effect : skillEffects(skillID, std::max(1, pet["petSkillLv"].asInt())))
        lines.push_back(Label::create(effect, wrapped(STRONG, SKILL_WIDTH)));
    return createColumn(lines);
}

std::vector<AttributeLine> attributesOf(const std::string& petID, int count)
{
    // For a pet that isn't owned, count must not exceed the four entries of TABLE_KEYS.
    const Value& pet = user->getUserPetsMap()[petID];
    std::vector<AttributeLine> lines;
    for (int i = 0; i < count; ++i)
    {
        const Value& value =
            pet.isNone() ? user->getBasePetDataMap()[petID][TABLE_KEYS[i]] : pet[PET_ATTRIBUTE_KEYS[i]];
        // Index 0 belongs to PET_HP in both key arrays, so the attribute follows from the index.
        lines.push_back({PET_HP + i, attributeText(PET_HP + i, value.asFloat())});
    }
    return lines;
}

// The popup behind the button in the attributes section. It asks for PET_ATTRIBUTES values, more
// than the section shows, and reads them once, in init().
class AllAttributes : public BaseLayer
{
public:
    explicit AllAttributes(const std::string& petID) : petID(petID) {}

    bool init() override
    {
        Node* panel = addPanel(this, {.size = {484, 240}, .growth = 0});
        panel->add(Label::create(lang("jichushuxing"), PLAIN), {.at = {35, 208}, .anchor = MIDDLE_LEFT});
        Node* field = addField(panel, 25, 165);
        field->add(createAttributeLines(attributesOf(petID, PET_ATTRIBUTES), ATTRIBUTES), {.at = {INDENT, 143}});
        return true;
    }

private:
    const std::string petID;
};
}

PetInfoLayer* PetInfoLayer::createPetInfo(const std::string& petID)
{
    // The list must be in place before updateInfo(), which fills it.
    auto* info = make<PetInfoLayer>();
    info->setSize(FRAME);
    info->add(NineSlice::create("ui_neirongdikuang.png", FRAME), {.anchor = BOTTOM_LEFT});
    info->list = info->add(ScrollView::create(LIST.size()), {.at = LIST.origin()});
    info->updateInfo(petID);
    return info;
}

void PetInfoLayer::updateInfo(const std::string& newPetID)
{
    // Stored first: createAttributes() and the popup's button read the member, not the parameter.
    petID = newPetID;
    list->stack({createAttributes(), createSection("jineng", createSkill(petID), 100),
                 createSection("yuanfen", createBonds(petID)),
                 createSection("tianfu", createTalentList(talentsOf(petID), TEXT_WIDTH))});
}

Node* PetInfoLayer::createAttributes()
{
    constexpr float HEIGHT = 50;
    Node* lines = Node::create({TEXT_WIDTH, HEIGHT});
    // Four attributes in two columns make two rows, at 40 and 10 of the 50.
    lines->add(createAttributeLines(attributesOf(petID, PET_MDEF), ATTRIBUTES), {.at = {0, HEIGHT - 10}});
    Node* section = createSection("shuxing", lines);
    // Owners only, since the popup goes beyond the four attributes that the pet table can supply.
    if (user->isUserHasPet(petID))
        section->add(MenuItem::create(Sprite::create("ui_tanhao.png"), button(this, &PetInfoLayer::showAllAttributes)),
                     {.at = {LIST.width - 20, section->height() - 17}});
    return section;
}

void PetInfoLayer::showAllAttributes()
{
    // This is a mere node, so the screen that holds it has to open the popup.
    screenOf(this)->openPopup(make<AllAttributes>(petID));
}
