#include "city/HubMenu.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"

namespace
{
// What opens from the hub, and a text by which it is known.
constexpr struct
{
    int button;
    const char* text;
    const char* picture;
} FEATURES[] = {
    {HubButton::TRAINING, "训练", "training"},
    {HubButton::PETS, "精灵", "pets"},
    {HubButton::TALENTS, "组合技", "talents"},
    {HubButton::DRAWS, "召唤", "draws"},
    {HubButton::SHOP, "商城", "shop"},
    {HubButton::BAG, "背包", "bag"},
    {HubButton::GUILD, "公会", "guild"},
    {HubButton::ARENAS, "竞技", "arenas"},
    {HubButton::CHALLENGES, "挑战", "challenges"},
    {HubButton::CAMPAIGN, "冒险", "campaign"},
    {HubButton::ACTIVITIES, "活动", "activities"},
    {HubButton::RECHARGE, "充值", "recharge"},
    {HubButton::GIFT_PACKS, "礼包", "gift packs"},
    {HubButton::FIRST_RECHARGE, "VIP1", "VIP gift"},
    {HubButton::OPENING_EVENT, "开服", "opening event"},
    {HubButton::RECHARGE_DAYS, "每日目标", "recharge days"},
    {HubButton::CAMPAIGN_RACE, "冲关王", "campaign race"},
    {HubButton::POWER_RACE, "战力王", "power race"},
    {HubButton::LIMITED_DRAW, "限时召唤", "limited draw"},
    {HubButton::GROUP_BUYING, "团购", "group buying"},
    {HubButton::PET_OFFER, "送精灵", "pet offer"},
    {HubButton::LUCKY_CAT, "招财猫", "lucky cat"},
};

void openAll()
{
    for (const auto& feature : FEATURES)
    {
        tapIn(HubMenu::TAG, feature.button);
        see(feature.text);
        shoot(feature.picture);
        leave();
    }
}
}

void Routes::hub()
{
    shoot("hub", SHOWN);
    openAll();
}
