/*
 * Turns an id into ready-made labels for dialogs and lists, one with the name and one with the
 * amount owned, looking both up through user at the moment of the call.
 */
#include "items/ItemLabels.h"

#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Line.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr int COMMON = 1; // the quality of what has none
constexpr Color AMOUNT{252, 200, 100};
}

Label* createItemName(int id, float size)
{
    const std::string key = std::to_string(id);
    // A row without a quality reads as 0, which max() below raises to COMMON so that the colour
    // lookup gets at least 1.
    const int quality = user->getBaseItemMap()[key]["quality"].asInt();
    return Label::create(user->getItemNameByID(key),
                         {.size = size, .color = user->getColorByItemQuality(std::max(COMMON, quality))});
}

Node* createOwned(int id, float size)
{
    const TextStyle text{.size = size, .color = Colors::MESSAGE};
    // Currencies are counted without a unit word; the empty label merely keeps the line at three
    // parts.
    const std::string unit = user->isMoneyTypeByID(id) ? "" : lang("sdjm009");
    return createLine({{Label::create(lang("sdjm007"), text)},
                       {Label::create(std::to_string(user->getItemNumberInBag(id)), {.size = size, .color = AMOUNT})},
                       {Label::create(unit, text)}});
}
