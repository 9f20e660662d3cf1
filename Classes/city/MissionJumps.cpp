#include "city/Mission.h"

#include "StandInScreen.h"
#include "city/MainCity.h"
#include "city/Screens.h"
#include "items/DialogBuyRes.h"
#include "player/GameUser.h"
#include "shell/Locks.h"

#include <algorithm>

// Where each task is done. The numbers of the jumps stand in the tables of tasks and events.
namespace
{
// Over the layer, which stays as it is.
template <auto create, auto... arguments> bool add(BaseLayer* layer)
{
    layer->add(create(arguments...));
    return true;
}

// In place of the layer.
template <auto create, auto... arguments> bool enter(BaseLayer* layer)
{
    layer->openScreen(create(arguments...));
    return true;
}

template <ChallengeType group, ChallengeButton::Tag mode> bool enterChallenge(BaseLayer* layer)
{
    Screens::openChallenge(layer, group, mode);
    return true;
}

bool enterFormation(BaseLayer* layer)
{
    for (const auto& [petID, position] : user->getUserEmbattleMapByKey("1"))
        if (!position.isNone())
        {
            layer->openScreen(Screens::formation(petID));
            return true;
        }
    return false;
}

bool enterPetList(BaseLayer* layer)
{
    layer->close();
    if (MainCity* city = MainCity::getInstance())
        city->toPetList();
    return true;
}

template <BuyResType type> bool buy(BaseLayer* layer)
{
    DialogBuyRes::CreateByType(layer, type, true);
    return true;
}

struct Jump
{
    int code;
    bool (*go)(BaseLayer* layer);
    const char* lock = nullptr;   // what must be open for the player
    const char* reason = nullptr; // why it is not, where the usual text doesn't say it
};
constexpr Jump JUMPS[] = {
    {1, add<Screens::campaign, RAID_NORMAL>},
    {2, add<Screens::campaign, RAID_ELITE>, "1", "xtts104"},
    {3, add<Screens::growth, PET_LEVEL>, "18"},
    {4, add<Screens::growth, PET_EVOLUTION>},
    {5, add<Screens::growth, PET_STARS>},
    {6, add<Screens::equipment, EQUIP_STRENGTH>, "5"},
    {7, add<Screens::equipment, EQUIP_STARS>, "7"},
    {8, add<Screens::equipment, EQUIP_QUALITY>, "6"},
    {9, enter<standIn<"竞技场">>, "3"},
    {10, enterChallenge<CHALLENGES, ChallengeButton::TRIAL_TOWER>},
    {11, enter<Screens::draws>},
    {12, add<Screens::shop, SHOP_NORMAL>, "2"},
    {13, enterFormation},
    {14, enterPetList},
    {15, buy<BUY_STAMINA>},
    {16, buy<BUY_GOLD>},
    {18, add<Screens::challenges, CHALLENGES>},
    {19, enter<standIn<"亲密度">>, "12"},
    {20, enter<Screens::talents>, "8"},
    {21, add<Screens::growth, PET_SECRET_SKILLS>, "16"},
    {22, add<Screens::growth, PET_SKILL>, "19"},
    {23, enter<standIn<"世界首领">>, "23"},
    {24, enterChallenge<ARENAS, ChallengeButton::LEAGUE>},
};
}

// A code without a place is no failure: the screens that ask treat it as done.
bool Mission::jumpFunc(BaseLayer* layer, int code)
{
    const Jump* jump = std::ranges::find(JUMPS, code, &Jump::code);
    if (jump == std::end(JUMPS))
        return code != 0;
    return (!jump->lock || canEnter(layer, jump->lock, jump->reason)) && jump->go(layer);
}
