/*
 * Gives meaning to the numbers in an item's "guide" list. Each is looked up in TARGETS, a fixed
 * table of screens; a number that isn't there is taken for a campaign level. Most answers
 * therefore branch on whether targetOf returns null. Callers are expected to ask leadsSomewhere
 * and obstacle before openOn, which checks neither.
 */
#include "items/ItemSource.h"

#include "player/Feature.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Screens.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr int SHOWN_VIP_LEVEL = 9;
constexpr int CAMPAIGN = 8;

// Binds a creating function and its constant arguments into a plain function without parameters,
// so that the table can hold a simple pointer. open<Screens::shop, SHOP_TRIAL> calls
// Screens::shop(SHOP_TRIAL).
template <auto create, auto... arguments> BaseLayer* open()
{
    return create(arguments...);
}

struct Target
{
    int id;
    const char* title;
    const char* emblem;
    // Null where there is nowhere to go, as for 6 and 7.
    BaseLayer* (*open)() = nullptr;
    const char* feature = nullptr; // that must be open
};
constexpr Target TARGETS[] = {
    {ItemSource::DRAWS, "itemjump0001", "ui_zhujiem_zhaohuan", open<Screens::draws>},
    {2, "itemjump0002", "ui_zhujiem_shangcheng", open<Screens::shop, SHOP_NORMAL>, Feature::SHOP},
    {3, "itemjump0003", "ui_zhujiem_shangcheng", open<Screens::shop, SHOP_TRIAL>, Feature::TOWER},
    {4, "itemjump0004", "ui_zhujiem_shangcheng", open<Screens::shop, SHOP_ARENA>, Feature::ARENA},
    {5, "itemjump0005", "ui_zhujiem_renwu", open<Screens::tasks>},
    {6, "itemjump0006", "ui_zhujiem_tiaozhan"},
    {7, "itemjump0007", "ui_zhujiem_tiaozhan"},
    {CAMPAIGN, "zzjm001", "ui_zhujiem_maoxian", open<Screens::campaign, RAID_NORMAL>},
    {9, "itemjump0009", "ui_zhujiem_shangcheng", open<Screens::shop, SHOP_STAR_UP>, Feature::SHOP},
    {10, "itemjump0010", "ui_zhujiem_vip", open<Screens::vip, SHOWN_VIP_LEVEL>},
};

const Target* targetOf(int id) // null for a level
{
    const auto* found = std::ranges::find(TARGETS, id, &Target::id);
    return found == std::end(TARGETS) ? nullptr : found;
}
}

std::vector<ItemSource> ItemSource::of(int itemID)
{
    std::vector<ItemSource> sources;
    for (const Value& id : user->getBaseItemMap()[IntToStr(itemID)]["guide"].asVector())
        sources.emplace_back(id.asInt());
    return sources;
}

std::string ItemSource::title() const
{
    if (const Target* target = targetOf(number))
        return lang(target->title);
    // A level that the table doesn't know is shown by its bare number.
    return user->getBaseLevelMap().has(IntToStr(number)) ? user->getLevelFullName(number) : IntToStr(number);
}

const char* ItemSource::emblem() const
{
    const Target* target = targetOf(number);
    return target ? target->emblem : "";
}

// --- Levels

bool ItemSource::isLevel() const
{
    return !targetOf(number);
}

bool ItemSource::isOpen() const
{
    return user->getLevelIsActivity(IntToStr(number));
}

// --- Going there

bool ItemSource::leadsSomewhere() const
{
    const Target* target = targetOf(number);
    // Levels have no entry but can be opened, so null counts as yes here.
    return !target || target->open;
}

bool ItemSource::isCampaign() const
{
    return isLevel() || number == CAMPAIGN;
}

std::string ItemSource::obstacle() const
{
    if (isLevel())
        return isOpen() ? "" : lang("xtts051");
    // targetOf can't return null here, since levels have already left above. A target without a
    // feature, such as 5 or 10, has nothing in its way.
    const char* feature = targetOf(number)->feature;
    return feature ? user->getOpenLvLimit(feature) : "";
}

void ItemSource::openOn(BaseLayer* screen) const
{
    // Handled before the table, because openDraws takes the screen itself and may do something
    // other than open a new one.
    if (number == DRAWS)
        return Screens::openDraws(screen);
    const Target* target = targetOf(number);
    // The target must have an open function, which leadsSomewhere tells; a level goes to the
    // campaign by its own number.
    screen->openScreen(target ? target->open() : Screens::campaignLevel(number));
}
