/*
 * Turns the number of a hub button into the screen behind it. A constant table pairs each button
 * with a function that opens it and, for some, the feature that must be unlocked first; open looks
 * the number up and runs that function. reopen takes a code, tries the challenge modes, two pet
 * screens and the campaign, and hands what remains to open. enterGuild chooses between the guild's
 * scene and the list of guilds by the reply it is given.
 */
#include "city/HubFeatures.h"

#include "campaign/RaidMap.h"
#include "city/FirstBlood.h"
#include "city/HubMenu.h"
#include "city/Mail.h"
#include "city/MainCity.h"
#include "city/Mission.h"
#include "city/MyInfo.h"
#include "city/RankingList.h"
#include "city/SignLayer.h"
#include "city/SignOneWeek.h"
#include "equipment/PetEquip.h"
#include "events/HappyCZ.h"
#include "events/HappyKF.h"
#include "events/HappyRankLayer.h"
#include "events/HappyXSSCLayer.h"
#include "events/RMBPetLayer.h"
#include "events/RechargeGiftLayer.h"
#include "events/TuanGouLayer.h"
#include "events/ZcmLayer.h"
#include "guild/GongHuiListLayer.h"
#include "guild/GongHuiScene.h"
#include "pets/PetLvup.h"
#include "player/Feature.h"
#include "player/GameUser.h"
#include "ui/Locks.h"
#include "ui/Screens.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
// The creating function and its arguments are template parameters, so that each use is a plain
// function whose address fits HubFeature::open. For example, enter<Screens::shop, SHOP_STAR_UP>
// opens the result of Screens::shop(SHOP_STAR_UP).
template <auto create, auto... arguments> void enter(MainCity* city)
{
    city->openScreen(create(arguments...));
}

template <auto create> void popUp(MainCity* city)
{
    city->openPopup(create());
}

// Who has recharged before is led to the gift that this has earned, unless it is bought already.
void openFirstRecharge(MainCity* city)
{
    // Both values are tested because a small recharge may leave the level at 0 and show only in
    // vipExp. If neither branch applies, the button does nothing.
    if (user->vipLevel == 0 && user->vipExp == 0)
        city->openPopup(FirstBlood::create());
    else if (HubMenu::canBuyFirstGift())
        city->toVip(1);
}

struct HubFeature
{
    int button;
    void (*open)(MainCity* city);
    const char* lock = nullptr; // what must be open for the player
};
// A row without a third entry keeps a null lock and is open to everybody. Lambdas stand where the
// hub itself has the function, in place of a creator that returns a screen.
constexpr HubFeature FEATURES[] = {
    {HubButton::TRAINING, enter<Screens::training>},
    {HubButton::PETS, enter<Screens::pets>},
    {HubButton::TALENTS, enter<Screens::talents>, Feature::TALENTS},
    {HubButton::DRAWS, enter<Screens::draws>},
    {HubButton::SHOP, enter<Screens::shop, SHOP_STAR_UP>, Feature::SHOP},
    {HubButton::BAG, enter<Screens::bag>},
    {HubButton::TASKS, enter<Mission::create>},
    {HubButton::GUILD, [](MainCity* city) { city->enterGuild(); }, Feature::GUILD},
    {HubButton::ARENAS, enter<Screens::challenges, ARENAS>},
    {HubButton::CHALLENGES, enter<Screens::challenges, CHALLENGES>},
    {HubButton::CAMPAIGN, [](MainCity* city) { city->toRaid(); }},

    {HubButton::RANKINGS, enter<RankingList::create>, Feature::RANKINGS},
    {HubButton::SIGN_IN, popUp<SignLayer::create>},
    {HubButton::ACTIVITIES, enter<Screens::activities>},
    {HubButton::RECHARGE, enter<Screens::recharge>},
    {HubButton::GIFT_PACKS, popUp<RechargeGiftLayer::create>},
    {HubButton::FIRST_RECHARGE, openFirstRecharge},

    {HubButton::FIRST_WEEK, popUp<SignOneWeek::create>},
    {HubButton::OPENING_EVENT, popUp<HappyKF::create>},
    {HubButton::RECHARGE_DAYS, popUp<HappyCZ::create>},
    {HubButton::CAMPAIGN_RACE, popUp<HappyRankLayer::createWithChongGuan>},
    {HubButton::POWER_RACE, popUp<HappyRankLayer::createWithZhanLi>},
    {HubButton::LIMITED_DRAW, popUp<HappyXSSCLayer::create>},
    {HubButton::GROUP_BUYING, popUp<TuanGouLayer::create>},
    {HubButton::PET_OFFER, popUp<RMBPetLayer::create>},
    {HubButton::LUCKY_CAT, popUp<ZcmLayer::create>},

    {HubButton::MAIL, popUp<Mail::create>},
    {HubButton::PORTRAIT, popUp<MyInfo::create>},
};

// Tells on which group of the challenge screen a mode has its button, as that group must be opened
// before the button can be pressed.
struct Mode
{
    ChallengeButton::Tag button;
    ChallengeType group;
};
constexpr Mode MODES[] = {
    {ChallengeButton::ARENA, ARENAS},           {ChallengeButton::RIVALS, ARENAS},
    {ChallengeButton::LEAGUE, ARENAS},          {ChallengeButton::ACTIVITIES, CHALLENGES},
    {ChallengeButton::TRIAL_TOWER, CHALLENGES}, {ChallengeButton::PET_PARK, CHALLENGES},
    {ChallengeButton::WORLD_BOSS, CHALLENGES},  {ChallengeButton::ENDLESS_BATTLE, CHALLENGES},
};
}

void HubFeatures::open(MainCity* city, int button)
{
    const HubFeature* feature = std::ranges::find(FEATURES, button, &HubFeature::button);
    if (feature == std::end(FEATURES))
        return city->showTips(lang(Texts::NOT_OPEN_YET));
    // canEnter is asked only if the row names a lock.
    if (!feature->lock || canEnter(city, feature->lock))
        feature->open(city);
}

// Battles of the challenge screen end there, in their own mode.
void HubFeatures::reopen(MainCity* city, int code)
{
    // Modes are tried first, so a code found among them is never taken for a hub button.
    // ChallengeButton::LEAGUE, for example, opens the ARENAS group and presses the league's button
    // there.
    if (const Mode* mode = std::ranges::find(MODES, code, &Mode::button); mode != std::end(MODES))
        return Screens::openChallenge(city, mode->group, mode->button);
    if (code == PetEquip::TAG)
        return city->openScreen(Screens::equipment(EQUIP_STRENGTH));
    if (code == PetLvup::TAG)
        return city->openScreen(Screens::growth(PET_EVOLUTION));
    // Caught before the table is asked, whose row calls toRaid without a level. Here a player who
    // was inside a level gets back to raidLevelID.
    if (code == HubButton::CAMPAIGN)
        return user->raidIsTopLevel ? city->toRaid() : city->toRaid(user->raidLevelID);
    // Code 0 asks for no screen. Passed on, it would be looked up like a button, and a number
    // without a row brings up the tip that something is not open yet.
    if (code != 0)
        open(city, code); // also when news has opened by itself
}

void HubFeatures::enterGuild(MainCity* city, Package& reply)
{
    // The level stands at the front of the reply and must be read first: the list of guilds reads
    // on from there, and only if the level is not above 0.
    const int guildLevel = reply.getInt();
    GongHuiListLayer* guilds = guildLevel > 0 ? nullptr : GongHuiListLayer::create(reply);
    // Asked after the list has taken its part, so that a reply cut short at either place changes
    // neither the guild state nor the screen.
    if (!reply.complete())
        return;
    user->guildState = guildLevel;
    if (guilds)
        city->openScreen(guilds);
    else
        Director::replaceScene(GongHuiScene::createScene());
}

void HubFeatures::prepare()
{
    Picture::file(RaidMap::GROUND);
}
