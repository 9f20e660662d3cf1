#include "city/Screens.h"

#include "StandInScreen.h"
#include "draws/Explore.h"
#include "events/Recharge.h"
#include "player/GameUser.h"

BaseLayer* Screens::draws()
{
    Explore* draws = Explore::create();
    draws->initUI();
    draws->setTag(Explore::TAG);
    return draws;
}

BaseLayer* Screens::shop(ShopType type)
{
    Shop* shop = Shop::create();
    shop->initUI(type);
    return shop;
}

BaseLayer* Screens::campaign(RaidMode mode)
{
    user->raidLevelID = 0;
    return RaidMap::createWithMode(mode);
}

BaseLayer* Screens::recharge()
{
    Recharge* recharge = Recharge::create();
    recharge->initUI(RECHARGE_TIERS);
    return recharge;
}

BaseLayer* Screens::vip(int level)
{
    Recharge* recharge = Recharge::create();
    recharge->vipPage = level;
    recharge->initUI(RECHARGE_VIP);
    return recharge;
}

BaseLayer* Screens::talents()
{
    return StandInScreen::create("组合技");
}

BaseLayer* Screens::formation(const std::string&)
{
    return StandInScreen::create("阵容");
}

BaseLayer* Screens::growth(PetUpdataType)
{
    return StandInScreen::create("精灵培养");
}

BaseLayer* Screens::equipment(PetEquipType)
{
    return StandInScreen::create("精灵装备");
}

BaseLayer* Screens::challenges(ChallengeType group)
{
    return StandInScreen::create(group == ARENAS ? "竞技" : "挑战");
}

void Screens::openChallenge(BaseLayer* below, ChallengeType group, ChallengeButton::Tag mode)
{
    BaseLayer* screen = challenges(group);
    below->openScreen(screen);
    screen->press(mode);
}
