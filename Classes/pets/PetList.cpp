/*
 * Lists all pets as cards and turns a touch on a part of a card into a screen, a popup or an order
 * to the server. fill() builds the cards from the player's data and runs again after each update,
 * so nothing about a pet is kept here between fillings. A pet made from fragments comes back
 * through answered(), which books it and then refills the list. The tutorial has a say as well:
 * during some of its steps fill() leaves cards out, and checkTutorial() brings them back.
 */
#include "pets/PetList.h"

#include "draws/PetComboResult.h"
#include "guide/Tutorial.h"
#include "items/ItemGetChannel.h"
#include "pets/PetListCard.h"
#include "player/Feature.h"
#include "player/Formation.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "player/PetFragments.h"
#include "player/PetRecord.h"
#include "ui/Colors.h"
#include "ui/Locks.h"
#include "ui/ScreenFrame.h"
#include "ui/Screens.h"
#include "ui/Texts.h"

#include <algorithm>
#include <array>

namespace
{
constexpr int BACK = 10, MENU = 16;
constexpr float WIDTH = 962;
constexpr float ABOVE_AND_BELOW = 153; // the window
constexpr Vec2 MARGIN{16, 25};
constexpr int COLUMNS = 2;
constexpr float GAP = 12;

// Guided steps that point at the first pets which the player owns: no others stand above them then.
constexpr std::array OWNED_FIRST{200103, 200203, 200403, 200603};
constexpr int ANY_FIGHTER = 1000000; // in place of a pet

bool isOwnedFirst()
{
    // False without a tutorial, and outside the steps listed above.
    return tutorial && tutorial->isActive() && std::ranges::count(OWNED_FIRST, tutorial->currentStepID());
}

Node* createHeading(float width)
{
    Node* heading = Node::create({width, 30});
    const Vec2 middle = heading->size().center();
    const Node* text = heading->add(Label::create(lang("jlgljm001"), {.color = Colors::HEADING}), {.at = middle});
    const Vec2 line{text->width() / 2 + 10, 0};
    heading->add(Sprite::create("ui_fenjiex.png"), {.at = middle - line, .anchor = MIDDLE_RIGHT});
    // Mirrored about its anchor, the right end, so this line runs off to the right of the text.
    heading->add(Sprite::create("ui_fenjiex.png"), {.at = middle + line, .anchor = MIDDLE_RIGHT})->setScale(-1, 1);
    return heading;
}
}

bool PetList::init()
{
    setTag(TAG);
    const Size window{WIDTH, Director::windowSize().height - ABOVE_AND_BELOW};
    const ScreenFrame frame = addScreenFrame(this, {.title = "ui_biaotizi_jinglgli.png",
                                                    .window = window,
                                                    .windowField = true,
                                                    .resources = ScreenLook::NONE,
                                                    .menuTag = MENU,
                                                    .backTag = BACK});
    // The list must exist before fill(), and the cards before checkTutorial(), which may fill the
    // list again.
    list = add(ScrollView::create({window.width - 2 * MARGIN.x, window.height - 2 * MARGIN.y}),
               {.at = frame.origin + MARGIN});
    fill();
    takeTouches({this, &PetList::touched});
    checkTutorial();
    return true;
}

// --- What it shows

void PetList::fill()
{
    // The old marks go before createOwned() makes new ones for the new cards.
    redTips.clear();
    const bool ownedFirst = isOwnedFirst();
    std::vector<Node*> cards, missing;
    // Pets with too few fragments are put aside for the end. Those with enough come first, but are
    // left out altogether while a guided step wants the player's own pets on top.
    for (const Value& petID : user->getNoneOrderPetVec())
        if (!PetFragments::of(*user, petID.asString()).enough())
            missing.push_back(PetListCard::createMissing(petID.asString()));
        else if (!ownedFirst)
            cards.push_back(PetListCard::createMissing(petID.asString()));
    for (const std::string& petID : user->petsFromFormation(Formation::MAIN))
        cards.push_back(PetListCard::createOwned(petID, redTips));
    // No heading without missing pets below it.
    if (!missing.empty())
        cards.push_back(createHeading(list->width()));
    cards.insert(cards.end(), missing.begin(), missing.end());
    list->stackInColumns(COLUMNS, cards, GAP, 0);
}

void PetList::updataUserInfo()
{
    HttpDelegate::updataUserInfo();
    list->refill([this] { fill(); });
}

// --- What the player does

void PetList::clickButton(Node* sender)
{
    if (buttonsEnabled && sender->tag() == BACK)
        close();
}

void PetList::touched(const Touch& touch)
{
    const auto [card, part] = list->tapped(touch);
    if (!card)
        return;
    // The card's tag is the pet's id as a number, set by PetListCard.
    const int pet = card->tag();
    const std::string petID = IntToStr(pet);
    // The part is compared before canEnter() is asked, so a feature is checked only when its own
    // button was touched. If it refuses, the remaining branches want other parts and nothing
    // opens.
    if (part == PetListCard::GROW)
        openScreen(Screens::petGrowth(petID, PET_EVOLUTION));
    else if (part == PetListCard::EQUIP && canEnter(this, Feature::EQUIP_QUALITY))
        openScreen(Screens::petEquipment(petID, EQUIP_QUALITY));
    else if (part == PetListCard::REBIRTH && canEnter(this, Feature::REBIRTH))
        openScreen(Screens::rebirth(petID));
    else if (part == PetListCard::HEAD)
        openScreen(Screens::petDetail(petID));
    else if (part == PetListCard::FIND)
        openPopup(ItemGetChannel::create(user->getBasePetDataMap()[petID]["chip_id"].asInt()));
    else if (part == PetListCard::MAKE)
        ask([pet] { message->sendPetCombo(pet); });
}

// A step may wait for one of the pets that were left out for it.
bool PetList::checkTutorial()
{
    // Taken before the base class call, so that it tells of the step for which cards were left
    // out, even if the call moves the tutorial on. The refill asks isOwnedFirst() anew.
    const bool wasOwnedFirst = isOwnedFirst();
    const bool isGuided = HttpDelegate::checkTutorial();
    if (wasOwnedFirst && !isGuided)
        list->refill([this] { fill(); });
    return isGuided;
}

const Node* PetList::meantByGuide(const Value& path)
{
    // path[0] is a pet's id or ANY_FIGHTER, path[1] the tag of the part on its card. Ids are left
    // to the base class.
    if (path[0].asInt() != ANY_FIGHTER)
        return HttpDelegate::meantByGuide(path);
    const std::vector<std::string> pets = user->petsFromFormation(Formation::MAIN);
    // Just the first pet is looked at; the test for empty keeps front() from being called on an
    // empty vector.
    const bool somebodyFights = !pets.empty() && user->checkPetInEmBattle(Formation::MAIN, pets.front()) > 0;
    // Null if nobody fights or the card isn't there, and then the guide gets no node.
    const Node* card = somebodyFights ? list->container()->child(StrToInt(pets.front())) : nullptr;
    return card ? card->child(path[1].asInt()) : nullptr;
}

// --- What the server answers

void PetList::answered(Package& reply)
{
    // The reply is read to its end before anything changes, so an incomplete one leaves the
    // player's data as it was.
    const ValueMap pet = readPet(reply);
    if (!reply.complete())
        return;

    logSkillsAndIntimacy(pet);
    logLine("新宠物ID:%i 级别:%i 经验:%i 星级:%i 品质:%i 技能:%i ", pet["petID"].asInt(), pet["petLv"].asInt(),
            pet["petExp"].asInt(), pet["petStar"].asInt(), pet["quality"].asInt(), pet["petSkillLv"].asInt());
    const std::string petID = pet["petID"].asString();
    const Value& row = user->getBasePetDataMap()[petID];
    // The fragments are paid here: a chip_num of 30 changes their number by -30. Fragments and pet
    // must both be booked before updataUserInfo(), or the refilled list would still show the pet
    // as one to be made. The popup comes last, above the finished list.
    user->setItemNumberChange(row["chip_id"].asInt(), -row["chip_num"].asInt());
    user->gainPet(pet);
    updataUserInfo();
    openPopup(PetComboResult::create(petID));
}
