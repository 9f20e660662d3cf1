/*
 * Translates quality numbers into colour bands, step labels, colours and picture names. Pet and
 * equipment qualities both go through bandOf, equipment after a shift by one, so the two scales
 * share one table of bands. Items have a colour table of their own. A number outside the scale
 * gets a plain answer: band 1, an empty text or white.
 */
#include "engine/base/Text.h"
#include "player/GameUser.h"

#include <iterator>

namespace
{
constexpr int BEST_PET_QUALITY = 20;

// The colour bands, from common to rare. Each reaches to where the next one begins.
struct Band
{
    int firstPetQuality;
    const char* nameKey;
    Color petColor;
    Color equipColor;
};
// Must stay sorted by firstPetQuality and begin with 1, since bandOf relies on both. Pets and
// equipment differ in colour in the "zi" band alone.
constexpr Band BANDS[] = {
    {1, "bai", {250, 250, 250}, {250, 250, 250}},  {2, "lv", {0, 203, 58}, {0, 203, 58}},
    {4, "lan", {0, 190, 230}, {0, 190, 230}},      {7, "zi", {231, 80, 230}, {214, 80, 211}},
    {11, "cheng", {215, 165, 94}, {215, 165, 94}}, {16, "hong", {218, 68, 41}, {218, 68, 41}},
};

constexpr Color ITEM_COLORS[] = {WHITE,          {252, 233, 191}, {28, 210, 12}, {12, 196, 210},
                                 {214, 80, 211}, {255, 204, 0},   {218, 68, 41}};

// Null for what is no quality.
const Band* bandOf(int petQuality)
{
    if (petQuality < 1 || petQuality > BEST_PET_QUALITY)
        return nullptr;
    // Walks down from the rarest band to the first that begins at or below the quality. For 9 it
    // passes 16 and 11 and stops at 7, "zi". The check above guarantees at least 1, so the walk
    // ends at the first band at the latest.
    const Band* band = std::end(BANDS) - 1;
    while (petQuality < band->firstPetQuality)
        --band;
    return band;
}

// Equipment has the same steps as pets, counted from 0.
int asPetQuality(int equipQuality)
{
    return equipQuality + 1;
}
}

int GameUser::getBaseQuality(int petQuality) const
{
    const Band* band = bandOf(petQuality);
    // Bands count from 1 here: pet quality 9 gives 4.
    return band ? int(band - BANDS) + 1 : 1;
}

std::string GameUser::getPetQualityStr(int petQuality) const
{
    const Band* band = bandOf(petQuality);
    // The first quality of a band has no label: 7 gives an empty text, 9 gives "+2".
    const int step = band ? petQuality - band->firstPetQuality : 0;
    return step == 0 ? "" : formatText("+%d", step);
}

std::string GameUser::getEquipQualityStr(int equipQuality) const
{
    // Equipment quality 8 is pet quality 9 and so also gives "+2".
    return getPetQualityStr(asPetQuality(equipQuality));
}

std::string GameUser::getColorStringByQuality(int quality, bool equipment) const
{
    const Band* band = bandOf(equipment ? asPetQuality(quality) : quality);
    return band ? band->nameKey : "";
}

Color GameUser::getColorByPetQuality(PetQuality quality) const
{
    const Band* band = bandOf(quality);
    return band ? band->petColor : WHITE;
}

Color GameUser::getColorByPetQuality(const ValueMap& pet) const
{
    return getColorByPetQuality(PetQuality(pet["quality"].asInt()));
}

Color GameUser::getColorByEquipQuality(EquipQuality quality) const
{
    const Band* band = bandOf(asPetQuality(quality));
    return band ? band->equipColor : WHITE;
}

Color GameUser::getColorByItemQuality(int quality) const
{
    // The table serves 1 to 6; 0, negative numbers and 7 upwards are white.
    return quality > 0 && quality < int(std::size(ITEM_COLORS)) ? ITEM_COLORS[quality] : WHITE;
}

Color GameUser::getColorByItemID(const std::string& itemID) const
{
    return getColorByItemQuality(baseItemMap[itemID]["quality"].asInt());
}

std::string GameUser::getFileNameByPetQuality(PetQuality quality) const
{
    // The number goes into the name as it is, by step and not by band, and without a range check.
    return formatText("ui_jingling_%d.png", quality);
}

std::string GameUser::getFileNameByPetQuality(const ValueMap& pet) const
{
    return getFileNameByPetQuality(PetQuality(pet["quality"].asInt()));
}

std::string GameUser::getFileNameByPetStar(const ValueMap& pet) const
{
    return formatText("ui_buzhen_%ixing.png", pet["petStar"].asInt());
}

std::string GameUser::getFileNameByItemQuality(int quality) const
{
    return formatText("ui_wupink_%i.png", quality);
}

std::string GameUser::getFileNameByItemID(int itemID) const
{
    return baseItemMap[std::to_string(itemID)]["icon"].asString();
}
