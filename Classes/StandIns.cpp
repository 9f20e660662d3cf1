// The smallest bodies of screens that are still to come: they can be created, found and left. Each goes from here when
// the screen gets a source of its own.
#include "StandInScreen.h"
#include "bag/Shop.h"
#include "campaign/RaidMap.h"
#include "city/MainCity.h"
#include "draws/Explore.h"
#include "events/Recharge.h"
#include "events/RechargeGiftLayer.h"
#include "guild/GongHuiScene.h"
#include "player/GameUser.h"

namespace
{
// The one that was created last, null once it is gone.
Weak<Recharge> recharge;
Weak<RechargeGiftLayer> rechargeGifts;
}

// --- events

Recharge::Recharge()
{
    recharge = this;
}
Recharge::~Recharge() = default;
Recharge* Recharge::getInstance()
{
    return recharge;
}
bool Recharge::init()
{
    return HttpDelegate::init();
}
void Recharge::initUI(RechargeType type)
{
    StandInScreen::furnish(this, type == RECHARGE_VIP ? formatText("VIP%d", vipPage) : "充值");
}
void Recharge::updataResult(float) {}

RechargeGiftLayer::RechargeGiftLayer()
{
    rechargeGifts = this;
}
RechargeGiftLayer::~RechargeGiftLayer() = default;
RechargeGiftLayer* RechargeGiftLayer::getInstance()
{
    return rechargeGifts;
}
void RechargeGiftLayer::updataResult(float) {}

// --- campaign, draws, shop

RaidMap* RaidMap::createWithLevel(int levelID)
{
    auto* map = make<RaidMap>();
    StandInScreen::furnish(map, user->getLevelFullName(levelID));
    return map;
}
RaidMap* RaidMap::createWithMode(RaidMode mode)
{
    auto* map = make<RaidMap>();
    StandInScreen::furnish(map, mode == RAID_ELITE ? "精英冒险" : "冒险");
    return map;
}

void Explore::initUI()
{
    StandInScreen::furnish(this, "召唤");
}
void Shop::initUI(ShopType)
{
    StandInScreen::furnish(this, "商城");
}

// --- guild

Scene* GongHuiScene::createScene(int)
{
    return MainCity::createScene();
}
