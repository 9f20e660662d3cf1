/*
 * Sends the player from a task to the place where it is done. Codes are looked up in a constant
 * table whose rows hold the opening function and, for some, the feature that must be open first.
 * The result tells the caller whether the jump counts as done; among the codes without a row, only
 * 0 yields false.
 */
#include "city/Mission.h"

#include "arena/JJCLayer.h"
#include "challenge/WorldBossLayer.h"
#include "city/Jump.h"
#include "items/DialogBuyRes.h"
#include "player/Feature.h"
#include "player/Formation.h"
#include "player/GameUser.h"

#include <algorithm>

// Where each task is done. The numbers of the jumps stand in the tables of tasks and events.
namespace
{
bool enterFormation(BaseLayer* layer)
{
    // Takes the first pet in the map's order that has a position. If none is placed, no screen
    // opens and the jump yields false.
    for (const auto& [petID, position] : user->getUserEmbattleMapByKey(Formation::MAIN))
        if (!position.isNone())
        {
            layer->openScreen(Screens::formation(petID));
            return true;
        }
    return false;
}

// openDraws may go back to a draws screen that is already open, so there is no new screen to hand
// to enter; this wrapper supplies the result a row needs.
bool enterDraws(BaseLayer* layer)
{
    Screens::openDraws(layer);
    return true;
}

template <BuyResType type> bool buy(BaseLayer* layer)
{
    DialogBuyRes::CreateByType(layer, type, true);
    return true;
}

// Rows are found by their code and not by their place: there is no 17, so code 18 stands at index
// 16.
constexpr Jump JUMPS[] = {
    {1, enter<Screens::campaign, RAID_NORMAL>},
    {2, enter<Screens::campaign, RAID_ELITE>, Feature::ELITE_LEVELS, "xtts104"},
    {3, enter<Screens::growth, PET_LEVEL>, Feature::PET_LEVELS},
    {4, enter<Screens::growth, PET_EVOLUTION>},
    {5, enter<Screens::growth, PET_STARS>},
    {6, enter<Screens::equipment, EQUIP_STRENGTH>, Feature::EQUIP_STRENGTH},
    {7, enter<Screens::equipment, EQUIP_STARS>, Feature::EQUIP_STARS},
    {8, enter<Screens::equipment, EQUIP_QUALITY>, Feature::EQUIP_QUALITY},
    {9, enter<JJCLayer::createJJC>, Feature::ARENA},
    {10, enterChallenge<CHALLENGES, ChallengeButton::TRIAL_TOWER>},
    {11, enterDraws},
    {12, enter<Screens::shop, SHOP_NORMAL>, Feature::SHOP},
    {13, enterFormation},
    {14, enterPetList},
    {15, buy<BUY_STAMINA>},
    {16, buy<BUY_GOLD>},
    {18, enter<Screens::challenges, CHALLENGES>},
    {19, enter<Screens::intimacy>, Feature::INTIMACY},
    {20, enter<Screens::talents>, Feature::TALENTS},
    {21, enter<Screens::growth, PET_SECRET_SKILLS>, Feature::SECRET_SKILLS},
    {22, enter<Screens::growth, PET_SKILL>, Feature::PET_SKILLS},
    {23, enter<WorldBossLayer::create>, Feature::WORLD_BOSS},
    {24, enterChallenge<ARENAS, ChallengeButton::LEAGUE>},
};
}

// A code without a place is no failure: the screens that ask treat it as done.
bool Mission::jumpFunc(BaseLayer* layer, int code)
{
    const Jump* jump = std::ranges::find(JUMPS, code, &Jump::code);
    if (jump == std::end(JUMPS))
        return code != 0;
    return jump->follow(layer);
}
