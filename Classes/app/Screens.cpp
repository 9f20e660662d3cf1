/*
 * Creates the game's screens, so that callers need not know the classes behind them. Functions
 * that return a BaseLayer leave the opening to the caller, while those that take the screen below
 * open the new one on it or show a tip there. The campaign functions share the player's
 * raidLevelID: one clears it, another reads it to find the mode. The hub functions do nothing
 * while there is no hub.
 */
#include "ui/Screens.h"

#include "bag/Bag.h"
#include "bag/Shop.h"
#include "campaign/RaidMap.h"
#include "challenge/Challenge.h"
#include "city/MainCity.h"
#include "city/Mission.h"
#include "draws/Explore.h"
#include "equipment/PetEquip.h"
#include "events/HuoDong.h"
#include "events/Recharge.h"
#include "formation/EmbattleLayer.h"
#include "formation/FieldListLayer.h"
#include "formation/FormationLayer.h"
#include "guild/GongHuiScene.h"
#include "pets/ChongShengLayer.h"
#include "pets/PetDetailLayer.h"
#include "pets/PetList.h"
#include "pets/PetLvup.h"
#include "player/GameUser.h"
#include "talents/IntimacyLayer.h"
#include "talents/TalentLayer.h"
#include "training/TrainLayer.h"
#include "ui/Texts.h"

BaseLayer* Screens::tasks()
{
    return Mission::create();
}

BaseLayer* Screens::draws()
{
    return Explore::create();
}

BaseLayer* Screens::shop(ShopType type)
{
    Shop* shop = Shop::create();
    shop->initUI(type);
    return shop;
}

BaseLayer* Screens::campaign(RaidMode mode)
{
    // Starting from the map forgets the level of an earlier visit, which lastCampaign would
    // otherwise still go by.
    user->raidLevelID = 0;
    return RaidMap::createWithMode(mode);
}

BaseLayer* Screens::lastCampaign()
{
    return RaidMap::createWithMode(isElite(user->raidLevelID) ? RAID_ELITE : RAID_NORMAL);
}

BaseLayer* Screens::campaignLevel(int levelID)
{
    return RaidMap::createWithLevel(levelID);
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
    // Must be set before initUI, which reads the page when it builds the VIP view.
    recharge->vipPage = level;
    recharge->initUI(RECHARGE_VIP);
    return recharge;
}

BaseLayer* Screens::talents()
{
    return TalentLayer::create();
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
    // A pet that the player does not own gives way to the usual one. Null comes back only if there
    // is no usual one either, so callers have to expect it.
    const std::string pet = user->isUserHasPet(petID) ? petID : PetBench::usualPet();
    if (pet.empty())
        return nullptr;
    PetLvup* growth = PetLvup::create();
    growth->openWithPet(pet, tab);
    return growth;
}

BaseLayer* Screens::equipment(PetEquipType panel)
{
    constexpr int USUAL_SLOT = 2;
    return petEquipment("", panel, USUAL_SLOT);
}

BaseLayer* Screens::petEquipment(const std::string& petID, PetEquipType panel, int slot)
{
    const std::string pet = user->isUserHasPet(petID) ? petID : PetBench::usualPet();
    if (pet.empty())
        return nullptr;
    PetEquip* equipment = PetEquip::create();
    equipment->openWithPet(pet, panel, slot);
    return equipment;
}

BaseLayer* Screens::petDetail(const std::string& petID)
{
    return PetDetailLayer::create(petID);
}

BaseLayer* Screens::rebirth(const std::string& petID)
{
    return ChongShengLayer::createChongSheng(petID);
}

BaseLayer* Screens::pets()
{
    return PetList::create();
}

BaseLayer* Screens::bag()
{
    return Bag::create();
}

BaseLayer* Screens::intimacy()
{
    return IntimacyLayer::create();
}

BaseLayer* Screens::activities()
{
    return HuoDong::create();
}

BaseLayer* Screens::training()
{
    return TrainLayer::create();
}

void Screens::choosePet(BaseLayer* below, const std::string& formation, int place, Callback<void(std::string)> chosen)
{
    if (!user->getAbleEmbattle(formation))
        return below->showTips(lang("xtts027"));
    below->openScreen(FieldListLayer::create(formation, place, std::move(chosen)));
}

void Screens::arrange(BaseLayer* below, const std::string& formation, Callback<void()> changed)
{
    // With nobody in the formation there is nothing to arrange: the player gets a tip, and the
    // callback is dropped without being called.
    if (user->getEmbattleCount(formation) == 0)
        return below->showTips(lang("xtts053"));
    below->openScreen(EmbattleLayer::create(formation, std::move(changed)));
}

BaseLayer* Screens::challenges(ChallengeType group)
{
    return Challenge::create(group);
}

void Screens::openChallenge(BaseLayer* below, ChallengeType group, ChallengeButton::Tag mode)
{
    BaseLayer* screen = challenges(group);
    // The screen is opened before the button is pressed, so that the press acts on a screen that
    // already has its place above the one below.
    below->openScreen(screen);
    screen->press(mode);
}

// Only one screen of them knows what is free, and what was drawn.
void Screens::openDraws(BaseLayer* below)
{
    BaseLayer* open = below;
    // Walks down from the given screen through its openers until it meets a draws screen or runs
    // out of screens. The given screen itself may be the one.
    while (open && !dynamic_cast<Explore*>(open))
        open = screenOf(open);
    if (!open)
        return below->openScreen(draws());
    // Closes everything above the draws screen that was found. With draws, a pet list and a detail
    // screen on top of each other, the detail screen goes first, then the list, and draws is left.
    // The exchange fetches the next screen down before the upper one closes, as it could not be
    // asked afterwards. If the walk ended where it began, nothing is closed.
    while (below != open)
        std::exchange(below, screenOf(below))->close();
}

Scene* Screens::guildRaid()
{
    return GongHuiScene::createScene(GongHuiScene::RAID);
}

// --- The hub

void Screens::refreshHub()
{
    if (MainCity* city = MainCity::getInstance())
        city->refreshUI();
}

void Screens::refreshHint()
{
    if (MainCity* city = MainCity::getInstance())
        city->checkTuitionTipsAnim(0);
}
