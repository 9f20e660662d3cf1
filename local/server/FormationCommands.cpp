/*
 * Stores which pet stands on which place, and the strength that the game reports along with it.
 * saveFormation checks the whole list before it stores anything; syncFormations brings new
 * strengths only and leaves the places alone.
 */
#include "local/server/Commands.h"

#include <algorithm>

// Which pets stand where, and how strong they are together.
namespace
{
enum Formation
{
    MAIN = 1,
    PARK = 3,
    RIVALS = 4
};
constexpr int PLACES = 6;
constexpr int PET_FIELDS = 12; // id and attributes

// The main formation's strength decides the player's rank.
void readStrength(Player& player, Package& request, int formation)
{
    const int power = provenNumber(request.getUTF8(), player.token);
    const int firstValue = provenNumber(request.getUTF8(), player.token);
    // The attributes aren't used but must be read past, or the next formation in a sync would
    // start at the wrong field. Six pets make 72 numbers.
    request.getEntries(request.getShort() * PET_FIELDS, [&] { request.getInt(); });
    if (formation == RIVALS)
        player.rivals.power = power;
    if (formation != MAIN)
        return;
    player.power = power;
    player.firstValue = firstValue;
}

Package saveFormation(Player& player, Package& request)
{
    const int formation = request.getByte();
    check(formation >= MAIN && formation <= RIVALS);
    std::map<int, int> places;
    std::set<int> pets;
    request.getList([&] {
        const int place = request.getByte();
        const int pet = request.getInt();
        check(place >= 1 && place <= PLACES && player.pets.contains(pet));
        // A pet or a place that comes twice is refused.
        check(pets.insert(pet).second && places.emplace(place, pet).second);
    });
    check(request.complete() && (formation == PARK || !places.empty()));
    if (formation == RIVALS)
        check(int(pets.size()) <= Rivals::PETS && std::ranges::all_of(pets, Rivals::mayFight));
    if (formation == MAIN || formation == RIVALS)
        readStrength(player, request, formation);
    // Stored last, so that a refusal above leaves the old places as they were.
    player.formations[formation] = places;
    return acceptedReply(EMBATTLE);
}

Package syncFormations(Player& player, Package& request)
{
    request.getList([&] {
        const int formation = request.getByte();
        readStrength(player, request, formation);
    });
    return acceptedReply(EMBATTLE_SYNC);
}
}

const Commands FORMATION_COMMANDS{
    {EMBATTLE, saveFormation},
    {EMBATTLE_SYNC, syncFormations},
};
