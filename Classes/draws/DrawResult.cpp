/*
 * Takes in the reply to a draw, credits the player and lists what is to be shown. The reply is
 * first read to its end into a Draw, and only if it proves complete does give book it, so that a
 * broken reply doesn't leave half a draw in the player's record. The list for display is then made
 * from the same Draw.
 */
#include "draws/DrawResult.h"

#include "draws/DrawOffer.h"
#include "engine/base/Log.h"
#include "items/Rewards.h"
#include "player/Amounts.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "player/PetRecord.h"
#include "player/Progress.h"
#include "ui/Texts.h"

namespace
{
// A reply as it stands. That of an event tells of no money, no fragments and no pets.
struct Draw
{
    std::optional<Balance> balance;
    int payingItems = 0; // that are left
    int extraItem = 0;
    int extraCount = 0;
    ValueVector items, fragments;
    std::vector<ValueMap> pets;
};

Draw readDraw(Package& reply, bool isWhole)
{
    Draw draw;
    // The fields have to be read in exactly this order. For an event the missing ones must be
    // skipped, or everything after them would be read from the wrong place.
    if (isWhole)
    {
        draw.balance = readBalance(reply);
        draw.payingItems = reply.getInt();
    }
    draw.extraItem = reply.getInt();
    draw.extraCount = reply.getInt();
    draw.items = readRewards(reply);
    if (isWhole)
    {
        draw.fragments = readRewards(reply);
        reply.getList([&] { draw.pets.push_back(readPet(reply)); });
    }
    return draw;
}

// A currency whose balance the reply has told is up to date already.
void give(const Draw& draw, int id, int count)
{
    // The balance is set as a total, so adding a won amount of the same currency would count it
    // twice.
    if (id != 0 && (!draw.balance || id != draw.balance->type)) // 0: some pools give nothing extra
        giveRewards({id, count}, Packs::KEPT);
}

void give(const Draw& draw, int pool)
{
    if (draw.balance)
    {
        user->setMoneyValueByType(draw.balance->type, draw.balance->amount);
        // What is left of the paying item is a total too and replaces the player's count; nothing
        // is subtracted for the draw. Pools without such an item have no count to set.
        if (const int item = user->getBaseExploreMap()[IntToStr(pool)]["first_use_item"].asInt(); item > 0)
            user->setItemNumber(item, draw.payingItems);
    }
    give(draw, draw.extraItem, draw.extraCount);
    logLine("固定物品:%i x %i", draw.extraItem, draw.extraCount);
    for (const ValueVector& list : {draw.items, draw.fragments})
        for (const auto& [id, count] : amountsIn(list))
            give(draw, id, count);
    for (const ValueMap& pet : draw.pets)
        user->gainPet(pet);
}

// Fragments and pets come as a surprise among the items.
void hide(std::vector<DrawnThing>& things, const DrawnThing& thing)
{
    // The things already in the list keep their order among themselves.
    things.insert(things.begin() + getRandIndex(0, int(things.size())), thing);
}

DrawResult resultOf(const Draw& draw)
{
    DrawResult result{.extraItem = draw.extraItem};
    for (const auto& [id, count] : amountsIn(draw.items))
    {
        // The first number is the pet: 0 for a plain item, for a fragment the pet it belongs to,
        // and for a pet its own id, which then stands in both places.
        result.things.push_back({0, id, count});
        logLine("新物品:%i x %i", id, count);
    }
    for (const auto& [id, count] : amountsIn(draw.fragments))
    {
        hide(result.things, {user->getPetByClip(id), id, count});
        logLine("新碎片:%i x %i", id, count);
    }
    for (int index = 0; const ValueMap& pet : draw.pets)
    {
        hide(result.things, {pet["petID"].asInt(), pet["petID"].asInt(), 1});
        logPet(index++, pet);
    }
    return result;
}
}

std::optional<DrawResult> receiveDraw(Package& reply, int pool, const std::function<void()>& readRest)
{
    const Draw draw = readDraw(reply, pool != LIMITED_POOL);
    // It reads on where the draw ends, so it has to run after readDraw and before the reply is
    // asked whether it was complete.
    if (readRest)
        readRest();
    if (!reply.complete())
        return {};
    give(draw, pool);
    return resultOf(draw);
}

std::string extraLine(const DrawResult& drawn, int times)
{
    if (drawn.extraItem == 0)
        return "";
    // The wording differs between a single draw and several; the name of the item goes into
    // either.
    return formatText(lang(times > 1 ? "tsxt018" : "tsxt008"), user->getItemNameByID(IntToStr(drawn.extraItem)));
}
