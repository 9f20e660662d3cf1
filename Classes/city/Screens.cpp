/*
 * Builds the screens that more than one place in the game opens, already set to the tab, level,
 * mode or pet that was asked for. Most functions just create a screen and return it, and the
 * caller adds it to what it covers. The three that are given the layer below open the screen
 * themselves: two first look at the formation and show a tip there instead if it won't do, and the
 * third also presses a button on the screen it has opened.
 */
#include "city/Screens.h"

#include "StandInScreen.h"
#include "draws/Explore.h"
#include "events/Recharge.h"
#include "formation/EmbattleLayer.h"
#include "formation/FieldListLayer.h"
#include "formation/FormationLayer.h"
#include "pets/PetLvup.h"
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
    // The level kept in the user is cleared before the map is created, not after, so that the map
    // starts without it.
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
    // The level has to be in place before initUI, which is told only the kind of page.
    recharge->vipPage = level;
    recharge->initUI(RECHARGE_VIP);
    return recharge;
}

BaseLayer* Screens::talents()
{
    return StandInScreen::create("组合技");
}

BaseLayer* Screens::formation(const std::string& petID)
{
    return FormationLayer::create(petID);
}

BaseLayer* Screens::growth(PetUpdataType tab)
{
    return petGrowth("", tab);
}

// Nobody who has no pet gets there.
BaseLayer* Screens::petGrowth(const std::string& petID, PetUpdataType tab)
{
    // A pet that the player doesn't own gives way to the usual one. Null comes back only if there
    // is no usual one either, so callers must test for it.
    const std::string pet = user->isUserHasPet(petID) ? petID : PetBench::usualPet();
    if (pet.empty())
        return nullptr;
    PetLvup* growth = PetLvup::create();
    growth->openWithPet(pet, tab);
    return growth;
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

void Screens::choosePet(BaseLayer* below, const std::string& formation, int place, Callback<void(std::string)> chosen)
{
    if (!user->getAbleEmbattle(formation))
        return below->showTips(lang("xtts027"));
    below->openScreen(FieldListLayer::create(formation, place, std::move(chosen)));
}

void Screens::arrange(BaseLayer* below, const std::string& formation, Callback<void()> changed)
{
    if (user->getEmbattleCount(formation) == 0)
        return below->showTips(lang("xtts053"));
    below->openScreen(EmbattleLayer::create(formation, std::move(changed)));
}

BaseLayer* Screens::challenges(ChallengeType group)
{
    return StandInScreen::create(group == ARENAS ? "竞技" : "挑战");
}

void Screens::openChallenge(BaseLayer* below, ChallengeType group, ChallengeButton::Tag mode)
{
    BaseLayer* screen = challenges(group);
    // The button is pressed only once the screen is open, so that the mode comes on top of it.
    below->openScreen(screen);
    screen->press(mode);
}
