/*
 * Decides what the use button does for an item. The item's type is looked at first, then the
 * number in its column "jumping". Three of those numbers have handling of their own here: using
 * the item at once, raising a pet's stars and choosing a gift. The others are looked up in a table
 * of places to go to.
 */
#include "bag/BagUses.h"

#include "bag/Bag.h"
#include "bag/ExchangeItem.h"
#include "bag/ExchangeSP.h"
#include "bag/ItemUseQuickly.h"
#include "bag/LuckcyBox.h"
#include "city/Jump.h"
#include "player/Feature.h"
#include "player/GameUser.h"
#include "player/ItemKind.h"
#include "player/Numbers.h"

#include <algorithm>

namespace
{
// What the column "jumping" says, for items that mean more than a place.
enum Use
{
    AT_ONCE = 0,
    RAISE_STARS = 3, // fragments of a pet
    CHOOSE_GIFT = 10
};

// Those that make pets stronger open on the strongest of the main formation.
template <PetEquipType panel> bool enterEquipment(BaseLayer* bag)
{
    constexpr int THIRD_PIECE = 2;
    bag->openScreen(Screens::petEquipment("", panel, THIRD_PIECE));
    return true;
}

bool exchangeFragments(BaseLayer* bag)
{
    bag->openPopup(ExchangeSP::create());
    return true;
}

// Codes 0, 3 and 10 are absent because useFromBag() deals with them before it searches here. A new
// code needs only a row, unless it has to know which item was used.
constexpr Jump PLACES[] = {
    {1, enterPetList},
    {2, enter<Screens::growth, PET_LEVEL>, Feature::PET_LEVELS, "xtts161"},
    {4, enter<Screens::growth, PET_EVOLUTION>},
    {5, enterEquipment<EQUIP_STARS>, Feature::EQUIP_STARS, "xtts162"},
    {6, enterEquipment<EQUIP_QUALITY>, Feature::EQUIP_STRENGTH, "xtts163"},
    {7, enter<Screens::shop, SHOP_STAR_UP>, Feature::STAR_UP_CHEST, "xtts164"},
    {8, exchangeFragments, Feature::STAR_UP_CHEST, "xtts164"},
    {9, enter<Screens::intimacy>, Feature::INTIMACY, "xtts165"},
    {11, enter<Screens::draws>},
    {12, enterChallenge<CHALLENGES, ChallengeButton::PET_PARK>},
    {13, enterChallenge<ARENAS, ChallengeButton::LEAGUE>},
};

void useAtOnce(Bag* bag, int itemID)
{
    // With a single one there is no amount to choose, so the popup is skipped. Otherwise the popup
    // hands the chosen count back to useItem().
    if (user->getItemNumberInBag(itemID) == 1)
        return bag->useItem(itemID, 1);
    bag->openPopup(ItemUseQuickly::create(itemID, {bag, [bag, itemID](int count) { bag->useItem(itemID, count); }}));
}

// Of a pet that is still missing: it is made of them in the list of pets.
void raiseStars(Bag* bag, int fragment)
{
    const std::string pet = IntToStr(user->getPetByClip(fragment));
    if (user->isUserHasPet(pet))
        bag->openScreen(Screens::petGrowth(pet, PET_STARS));
    else
        enterPetList(bag);
}
}

void useFromBag(Bag* bag, int itemID)
{
    const Value item = user->getBaseItemMap()[IntToStr(itemID)];
    // Comes before the column is read, so whatever "jumping" says for such a fragment has no
    // effect.
    if (item["item_type"].asInt() == OTHER_FRAGMENT)
        return bag->openPopup(ExchangeItem::create(itemID));

    const int use = item["jumping"].asInt();
    if (use == AT_ONCE)
        return useAtOnce(bag, itemID);
    if (use == RAISE_STARS)
        return raiseStars(bag, itemID);
    if (use == CHOOSE_GIFT)
        return bag->openPopup(LuckcyBox::create(itemID));
    // A code without a row, such as 14, ends the search at the end of the table, and nothing
    // happens.
    if (const Jump* place = std::ranges::find(PLACES, use, &Jump::code); place != std::end(PLACES))
        place->follow(bag);
}
