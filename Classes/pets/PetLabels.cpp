/*
 * Makes the labels with which pet screens show names and attributes. Names take colour and suffix
 * from the pet's quality; attributes are laid out in a grid, row by row, from the first name's
 * left end.
 */
#include "pets/PetLabels.h"

#include "player/GameUser.h"
#include "player/PetRecord.h"
#include "ui/Texts.h"

Label* createPetName(const std::string& petID, TextStyle style)
{
    const int quality = petFacts(petID).quality;
    // Replaces whatever colour the caller's style had.
    style.color = user->getColorByPetQuality(PetQuality(quality));
    return Label::create(lang(user->getPetName(petID)) + user->getPetQualityStr(quality), style);
}

Node* createAttributeLines(const std::vector<AttributeLine>& lines, const AttributeLook& look)
{
    Node* list = Node::create();
    for (int i = 0; const auto& [attribute, value] : lines)
    {
        // With two columns and the usual step, entry 3 goes to column 1 of row 1: {240, -30}.
        const Vec2 at{look.step.x * float(i % look.columns), -look.step.y * float(i / look.columns)};
        // Counted before the skip, so that an entry with attribute 0 still uses up its place.
        ++i;
        if (attribute == 0)
            continue;
        const std::string key = isPetAttribute(attribute) ? PET_ATTRIBUTE_NAMES[attribute - 1] : "";
        const Label* name =
            list->add(Label::create(lang(key) + look.colon, look.name), {.at = at, .anchor = MIDDLE_LEFT});
        // Without a value column the value follows its own name, and values in a column need not
        // line up.
        const float gap = look.valueColumn > 0 ? look.valueColumn : name->width() + look.gap;
        list->add(Label::create(value, look.value), {.at = at + Vec2{gap, 0}, .anchor = MIDDLE_LEFT});
    }
    return list;
}
