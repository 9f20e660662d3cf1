/*
 * Offers the player's pets that are not yet in training and asks the server to put the chosen one
 * in the given place. The answer is handed to the screen below, and then the dialog closes.
 */
#include "guild/GJPetListLayer.h"

#include "player/GameUser.h"
#include "player/Numbers.h"

GJPetListLayer* GJPetListLayer::create(const std::set<int>& inTraining, int place, Placed placed)
{
    std::vector<PetChoice> others;
    for (const Value& petID : user->getOwnerOrderPetVec())
        if (!inTraining.contains(petID.asInt()))
            others.push_back({.pet = petID.asString()});
    auto* picker = make<GJPetListLayer>(place, std::move(placed));
    picker->build(others, "xunlian");
    return picker;
}

void GJPetListLayer::chosen(const std::string& petID)
{
    askedPet = StrToInt(petID);
    ask([this] { message->sendGHGJPet(place, askedPet); });
}

void GJPetListLayer::answered(Package& reply)
{
    const int gathered = reply.getInt();
    // A reply cut short changes nothing, and the dialog stays open.
    if (!reply.complete())
        return;
    placed(askedPet, gathered);
    close();
}
