/*
 * Gathers the talents of a pet's final form, marks those its present form already has, and lays
 * them out as a list. talentsOf works on the tables only; createTalentList needs just its result
 * and a width.
 */
#include "pets/Talents.h"

#include "player/GameUser.h"
#include "ui/Texts.h"

namespace
{
constexpr float NAME_GAP = 5; // to the text
constexpr float LINE_GAP = 5;
constexpr Color OPEN{254, 115, 4};
constexpr Color CLOSED{101, 107, 105};
constexpr float TEXT_SIZE = 22;

ValueVector skillsOf(const std::string& form)
{
    return user->getBasePetEvolutionMap()[form]["skill"].asVector();
}
}

// Each form of a pet adds one to those of the form before. Places may be empty.
std::vector<Talent> talentsOf(const std::string& petID)
{
    const int reached = skillsOf(user->getEvolIDByPetID(petID)).size();
    std::vector<Talent> talents;
    for (int place = 0; const Value& skill : skillsOf(user->getBasePetDataMap()[petID]["end_id"].asString()))
    {
        // Counted before empty places are skipped, since an empty place still takes up a number.
        // If the present form lists 2 places, places 0 and 1 are open and the rest closed.
        const bool open = place++ < reached;
        if (skill.asInt() == 0)
            continue;
        const Value& row = user->getBasePetSkillMap()[skill.asString()];
        talents.push_back({lang(row["name"].asString()), lang(row["des"].asString()), open});
    }
    return talents;
}

Node* createTalentList(const std::vector<Talent>& talents, float width)
{
    Node* list = Node::create();
    float height = 0;
    // Goes from last to first because y grows upwards: each entry is put on top of those before
    // it, and the first talent ends up highest. Texts 30 and 52 high give 30, then 30 + 5 + 52 =
    // 87, which is the list's height.
    for (auto talent = talents.rbegin(); talent != talents.rend(); ++talent)
    {
        const TextStyle style{.size = TEXT_SIZE, .color = talent->open ? OPEN : CLOSED};
        Label* name = Label::create(talent->name, style);
        const float left = name->width() + NAME_GAP;
        TextStyle wrapped = style;
        wrapped.maxWidth = width - left;
        Label* text = Label::create(talent->text, wrapped);

        height += text->height() + (height > 0 ? LINE_GAP : 0);
        list->add(name, {.at = {0, height}, .anchor = TOP_LEFT});
        list->add(text, {.at = {left, height}, .anchor = TOP_LEFT});
    }
    list->setSize({width, height});
    return list;
}
