/*
 * Raises one piece of a pet's equipment in one of three ways. Each command finds the piece through
 * pieceIn, checks it against the limit for its kind of growth, takes the price and only then
 * raises the value. The prices depend on the value before the raise, so that order matters.
 */
#include "local/server/Commands.h"
#include "player/Amounts.h"
#include "player/GameUser.h"
#include "player/GrowthRules.h"

#include <algorithm>

// What pets wear: its strength, its quality, its stars.
namespace
{
constexpr int MOST_LEVELS = 10;

int limit(int which) // strength, quality, stars
{
    return Samples::table("SystemData")["equip_limit"][which].asInt();
}

// The piece refers into the pet's equipment vector. Adding another piece to that pet can move the
// vector's contents and leave this reference dangling.
struct PieceInHand
{
    int slot; // from 0
    OwnedPet& pet;
    Equipment& piece;
    const Value& row; // in the equipment table
};

PieceInHand pieceIn(Player& player, Package& request)
{
    const PetInHand hand = petIn(player, request);
    const int slot = request.getByte();
    check(slot >= 1 && slot <= GameUser::EQUIP_SLOTS);
    std::vector<Equipment>& pieces = hand.pet.equipment;
    auto piece = std::ranges::find(pieces, slot, &Equipment::slot);
    if (piece == pieces.end()) // as it is when new
        piece = pieces.insert(pieces.end(), {.slot = slot});
    // Requests count slots from 1, the keys and prices from 0: slot 3 becomes 2 here.
    return {slot - 1, hand.pet, *piece, Samples::row("EquipData", hand.row[GameUser::equipSlotKeys[slot - 1]].asInt())};
}

// Those that take nothing are left out.
Rewards take(Player& player, const ValueVector& items)
{
    Rewards taken;
    for (const auto& [id, count] : amountsIn(items))
        if (id != 0 && count != 0)
        {
            player.pay(id, count);
            taken.push_back({id, count});
        }
    return taken;
}

// One level goes as far as the player, several only as far as the pet.
Package strengthen(Player& player, Package& request)
{
    const auto [slot, pet, piece, row] = pieceIn(player, request);
    const int levels = amountIn(request, MOST_LEVELS);
    // With a limit of 100, a player at 40 and a pet at 30, a piece at 35 can still gain one level.
    // Ten levels from 25 would end at 35, past the pet's 30, and are refused.
    const int highest = std::min(limit(0), levels == 1 ? player.level : pet.level);
    check(piece.strength + levels <= highest);
    player.pay(MONEY_GOLD, strengthPrice(Samples::table("EquipStrengthen"), row, piece.strength, levels));
    piece.strength += levels;
    player.today.deeds[STRENGTHEN_EQUIPMENT] += levels;
    return equipmentStrengthened(player.money[MONEY_GOLD], piece.strength);
}

Package refine(Player& player, Package& request)
{
    const auto [slot, pet, piece, row] = pieceIn(player, request);
    check(piece.grade < limit(1));
    // The row of the present grade holds the price of the step to the next one.
    const Value& step = Samples::row("EquipRefine", piece.grade);
    const float factor = row["refine_cost"].asFloat();
    const ValueVector price = refinePrice(step, slot, factor);
    const int currency = price[0].asInt();
    player.pay(currency, price[1].asInt());
    const Rewards taken = take(player, refineItems(step, slot, factor));
    return equipmentRefined(++piece.grade, currency, player.money[currency], taken);
}

Package raiseStar(Player& player, Package& request)
{
    const auto [slot, pet, piece, row] = pieceIn(player, request);
    check(piece.star < limit(2));
    // Each kind of equipment has its own run of rows: with a start_id of 200, a piece with 2 stars
    // pays by row 202.
    const Value& step = Samples::row("EquipAwake", row["start_id"].asInt() + piece.star);
    player.pay(MONEY_GOLD, step["gold"].asInt());
    const Rewards taken = take(player, {step["cost_type1"], step["cost_num1"], step["cost_type2"], step["cost_num2"]});
    return equipmentStars(++piece.star, MONEY_GOLD, player.money[MONEY_GOLD], taken);
}
}

const Commands EQUIPMENT_COMMANDS{
    {EQUIP_STRENGTHEN, strengthen},
    {EQUIP_REFINE, refine},
    {EQUIP_STAR_UP, raiseStar},
};
