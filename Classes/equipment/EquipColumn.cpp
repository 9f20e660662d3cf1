/*
 * Builds one column of the comparison: the name in the colour of the quality, the picture at the
 * column's origin and the attribute lines below it. Quality, strength and stars come from the
 * caller's state and not from the player's record, so the same piece can also be drawn with values
 * it hasn't reached yet.
 */
#include "equipment/EquipColumn.h"

#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Texts.h"

namespace
{
constexpr float NAME_Y = 68; // above the picture's middle
constexpr Vec2 LINES{-61, -63};
constexpr float LINE_STEP = 28;
constexpr float NAME_SIZE = 22;
const TextStyle ATTRIBUTE{.size = 22, .color = Colors::HEADING};
const TextStyle VALUE{.size = 22, .color = Colors::VALUE};

std::string nameOf(const std::string& petID, const char* slotKey, const EquipState& state)
{
    const Value& equip = user->getBaseEquipMap()[user->getBasePetDataMap()[petID][slotKey].asString()];
    // The row is found by start_id plus stars: with a start_id of 40 and 3 stars it is row "43". A
    // star can therefore change the name as well.
    const Value& look = user->getBaseEquipStarMap()[std::to_string(equip["start_id"].asInt() + state.stars)];
    return lang(look["name"].asString()) + user->getEquipQualityStr(state.quality);
}
}

Node* createEquipColumn(const std::string& petID, int slot, const EquipState& state,
                        const std::vector<AttributeLine>& lines)
{
    const char* slotKey = GameUser::equipSlotKeys[slot];
    Node* column = Node::create();
    column->add(Label::create(nameOf(petID, slotKey, state),
                              {.size = NAME_SIZE, .color = user->getColorByEquipQuality(EquipQuality(state.quality))}),
                {.at = {0, NAME_Y}});
    column->add(user->getEquipSpirte(petID, slotKey, state.quality, state.strength, state.stars));
    column->add(
        createAttributeLines(
            lines, {.columns = 1, .step = {0, LINE_STEP}, .gap = 0, .colon = ":", .name = ATTRIBUTE, .value = VALUE}),
        {.at = LINES});
    return column;
}
