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

BaseLayer* Screens::growth(PetUpdataType tab)
{
    return petGrowth("", tab);
}

BaseLayer* Screens::petGrowth(const std::string&, PetUpdataType)
{
    return StandInScreen::create("精灵培养");
}

BaseLayer* Screens::equipment(PetEquipType panel)
{
    return petEquipment("", panel);
}

BaseLayer* Screens::petEquipment(const std::string&, PetEquipType, int)
{
    return StandInScreen::create("精灵装备");
}

BaseLayer* Screens::petDetail(const std::string&)
{
    return StandInScreen::create("精灵信息");
}

BaseLayer* Screens::pets()
{
    return StandInScreen::create("精灵");
}

BaseLayer* Screens::bag()
{
    return StandInScreen::create("背包");
}

BaseLayer* Screens::intimacy()
{
    return StandInScreen::create("亲密度");
}

BaseLayer* Screens::activities()
{
    return StandInScreen::create("活动");
}

BaseLayer* Screens::training()
{
    return StandInScreen::create("训练");
}

void Screens::choosePet(BaseLayer* below, const std::string&, int, Callback<void(std::string)>)
{
    below->openScreen(StandInScreen::create("选择精灵"));
}

void Screens::arrange(BaseLayer* below, const std::string&, Callback<void()>)
{
    below->openScreen(StandInScreen::create("布阵"));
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
