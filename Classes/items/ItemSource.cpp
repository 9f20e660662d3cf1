#include "items/ItemSource.h"

#include "campaign/RaidMap.h"
#include "city/Mission.h"
#include "city/Screens.h"
#include "events/Recharge.h"
#include "player/GameUser.h"
#include "shell/Utils.h"

#include <algorithm>

namespace
{
constexpr int FIRST_ELITE_LEVEL = 1'910'000;
constexpr int SHOWN_VIP_LEVEL = 9;
constexpr int CAMPAIGN = 8;

template <ShopType type> BaseLayer* openShop()
{
    return Screens::shop(type);
}

BaseLayer* openTasks()
{
    return Mission::create();
}

BaseLayer* openCampaign()
{
    user->raidLevelID = 0;
    return RaidMap::createWithMode(RAID_NORMAL);
}

BaseLayer* openVip()
{
    auto* recharge = Recharge::create();
    recharge->vipPage = SHOWN_VIP_LEVEL;
    recharge->initUI(RECHARGE_VIP);
    return recharge;
}

struct Target
{
    int id;
    const char* title;
    const char* emblem;
    BaseLayer* (*open)() = nullptr;
    const char* feature = nullptr; // that must be open
};
constexpr Target TARGETS[] = {
    {ItemSource::DRAWS, "itemjump0001", "ui_zhujiem_zhaohuan", Screens::draws},
    {2, "itemjump0002", "ui_zhujiem_shangcheng", openShop<SHOP_NORMAL>, "2"},
    {3, "itemjump0003", "ui_zhujiem_shangcheng", openShop<SHOP_TRIAL>, "4"},
    {4, "itemjump0004", "ui_zhujiem_shangcheng", openShop<SHOP_ARENA>, "3"},
    {5, "itemjump0005", "ui_zhujiem_renwu", openTasks},
    {6, "itemjump0006", "ui_zhujiem_tiaozhan"},
    {7, "itemjump0007", "ui_zhujiem_tiaozhan"},
    {CAMPAIGN, "zzjm001", "ui_zhujiem_maoxian", openCampaign},
    {9, "itemjump0009", "ui_zhujiem_shangcheng", openShop<SHOP_STAR_UP>, "2"},
    {10, "itemjump0010", "ui_zhujiem_vip", openVip},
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

bool ItemSource::isElite() const
{
    return number >= FIRST_ELITE_LEVEL;
}

bool ItemSource::isOpen() const
{
    return user->getLevelIsActivity(IntToStr(number));
}

int ItemSource::battlesLeft() const
{
    return std::max(0, ELITE_BATTLES - user->getUserLevelMap()[IntToStr(number)]["levelBattleCount"].asInt());
}

// --- Going there

bool ItemSource::leadsSomewhere() const
{
    const Target* target = targetOf(number);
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
    const char* feature = targetOf(number)->feature;
    return feature ? user->getOpenLvLimit(feature) : "";
}

BaseLayer* ItemSource::createScreen() const
{
    if (const Target* target = targetOf(number))
        return target->open();
    return RaidMap::createWithLevel(number);
}
