/*
 * Offers pets for one place of a formation and enters the chosen one there. The choice is written
 * into the player's record before the server is asked, and the old record is kept in before. An
 * agreeing answer leads to finish, which reports the pet and leaves; an error or a failed request
 * puts the old record back.
 */
#include "formation/FieldListLayer.h"

#include "player/Formation.h"
#include "player/GameUser.h"
#include "ui/Screens.h"

#include <algorithm>

namespace
{
constexpr int GUIDED_CHOICE = 67;
constexpr const char* GUIDED_PET = "1000033";
}

FieldListLayer* FieldListLayer::create(const std::string& formation, int place, Callback<void(std::string)> placed)
{
    return make<FieldListLayer>(formation, place, std::move(placed));
}

bool FieldListLayer::init()
{
    PetPicker::init();
    setTag(TAG);
    build(choices(), "zrjm02");
    checkTutorial();
    return true;
}

// Those of the formation first, and last those that can't fight any more.
std::vector<PetChoice> FieldListLayer::choices() const
{
    std::vector<PetChoice> choices;
    for (const std::string& petID : user->petsFromFormation(formation))
        choices.push_back(choiceOf(petID));
    // Stable, so that within both groups the pets keep the order in which petsFromFormation gave
    // them.
    std::ranges::stable_partition(choices, [](const PetChoice& choice) { return !choice.fallen; });
    return choices;
}

PetChoice FieldListLayer::choiceOf(const std::string& petID) const
{
    PetChoice choice{.pet = petID};
    if (formation == Formation::TOWER)
        choice.health = user->getTrialPetHp(petID);
    // Being in the formation is tested before health, so a pet that stands there with no health
    // left isn't marked as fallen and keeps its position near the front.
    if (user->checkPetInEmBattle(formation, petID) > 0)
    {
        choice.mark = "ui_jinglguanli_ysz.png";
        choice.canBeChosen = false;
    }
    else if (choice.health == 0)
    {
        choice.mark = "ui_daoguan_yizhenw.png";
        choice.canBeChosen = false;
        choice.fallen = true;
    }
    else if (user->getBasePetDataMap()[petID]["latent"].asString() == "S")
        choice.mark = "ui_jinglguanli_tuijian.png";
    return choice;
}

void FieldListLayer::clickButton(Node* sender)
{
    if (sender->tag() != GUIDED_CHOICE)
        PetPicker::clickButton(sender);
    else if (buttonsEnabled && user->isUserHasPet(GUIDED_PET))
        chosen(GUIDED_PET);
}

void FieldListLayer::touchedHead(const std::string& petID)
{
    openScreen(Screens::petDetail(petID));
}

// The record maps pet to place, so whoever held the place has to be erased first; otherwise two
// pets would share it. With A on 2 and B chosen for 2, A's entry goes and B gets 2.
void FieldListLayer::chosen(const std::string& petID)
{
    newPet = petID;
    before = user->getUserEmbattleMapByKey(formation);
    ValueMap places = before;
    places.erase(user->getInEmbattlePetID(formation, place));
    places[petID] = place;
    user->setUserEmbattleMapByKey(formation, places);

    if (formation == Formation::PARK)
        return finish();
    ask([this] { message->sendFormation(formation); });
}

void FieldListLayer::requestFinished(Package* reply, std::string errorKey)
{
    PetPicker::requestFinished(reply, errorKey);
    // An answer that carries an error is treated like a failed request, so that the record is
    // rolled back then, too.
    if (!errorKey.empty())
        requestFailed(reply->command);
}

void FieldListLayer::answered(Package&)
{
    finish();
}

// Restores the record before the base class reacts, so that whatever it does already sees the old
// formation.
void FieldListLayer::requestFailed(HttpOrder command)
{
    user->setUserEmbattleMapByKey(formation, before);
    PetPicker::requestFailed(command);
}

void FieldListLayer::finish()
{
    placed(newPet);
    leave();
}
