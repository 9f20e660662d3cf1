/*
 * Builds the icons of pets, players and equipment as small trees of pictures, and looks up the
 * names, files and costs that belong to them. The pet icons all end in IconParts::createHead(),
 * which stacks background, head and frame; level and stars are laid on top of that. The equipment
 * icons narrow down to one method that takes quality, strength and stars as plain numbers, so the
 * same drawing serves the player's own pieces and any others. The player is only read: an icon
 * shows the tables and records as they were when it was made and must be made anew after a change.
 */
#include "player/GameUser.h"
#include "player/IconParts.h"
#include "player/Numbers.h"

#include <algorithm>

namespace
{
constexpr float EDGE = 15; // from a pet's level and stars to the rim of its icon
constexpr float LEVEL_SIZE = 22;
constexpr Size EQUIP{82, 82};
constexpr float ELEMENT_GAP = 3;

// Players choose one of two portraits, or the head of a pet.
constexpr const char* PORTRAITS[] = {"user_head_1.png", "user_head_2.png"};
constexpr int FIRST_PET = 101;

// A pet without a head file gets the first portrait, so the caller has a picture name in any case.
std::string headOf(const GameUser& player, const std::string& petID)
{
    const std::string head = player.getPetHeadFile(petID);
    return head.empty() ? PORTRAITS[0] : head;
}

Node* createPet(const GameUser& player, const std::string& petID, int quality)
{
    return IconParts::createHead(player, headOf(player, petID), quality);
}

// A level of 0 leaves the icon without a number.
void addLevel(Node* icon, int level, const Place& place)
{
    if (level > 0)
        IconParts::addNumber(icon, IntToStr(level), place, LEVEL_SIZE);
}

// A picture that is made as wide as the icon.
void addFilling(Node* icon, const std::string& frame)
{
    Sprite* picture = IconParts::addPicture(icon, Sprite::create(frame));
    // One factor for both directions, taken from the width alone: the height follows from the
    // picture's own proportions.
    picture->setScale(scaleToWidth(picture, icon->width()));
}

// Two steps: the pet's row names the piece in the column slotKey, and that ID leads to the row of
// the piece.
const Value& equipOf(const GameUser& player, const std::string& petID, const std::string& slotKey)
{
    return player.baseEquipMap[player.basePetDataMap[petID][slotKey].asString()];
}

// With each star a piece of equipment has another name and picture.
const Value& equipLook(const GameUser& player, const std::string& petID, const std::string& slotKey, int stars)
{
    // The rows of one piece follow each other by stars: with a start_id of 200, three stars lead
    // to row "203". The bonus of the stars is looked up by the same sum.
    return player.baseEquipStarMap[IntToStr(equipOf(player, petID, slotKey)["start_id"].asInt() + stars)];
}
}

Node* IconParts::createHead(const GameUser& player, const std::string& head, int quality)
{
    // A quality below COMMON is drawn as COMMON, since the picture names are made from this
    // number.
    const auto shown = PetQuality(std::max(COMMON, quality));
    Node* icon = Sprite::create(formatText("ui_jingling_bg_%d.png", player.getBaseQuality(shown)));
    // The tag lets other code find the head among the icon's parts. The frame is added after it,
    // to lie over its edge.
    addPicture(icon, Sprite::create(head))->setTag(HEAD_TAG);
    addPicture(icon, Sprite::create(player.getFileNameByPetQuality(shown)));
    return icon;
}

Node* IconParts::createHead(const GameUser& player, const std::string& head, int level, int stars, int quality)
{
    Node* icon = createHead(player, head, quality);
    // Here the level stands at the top right and has no tag, unlike in getPetSprite(petID), where
    // it stands at the bottom left and can be found by LEVEL_TAG.
    addLevel(icon, level, {.at = {icon->width() - EDGE, icon->height() - EDGE}, .anchor = TOP_RIGHT});
    addStars(icon, stars, EDGE);
    return icon;
}

// --- Pets

Node* GameUser::getPetSpritePure(const std::string& petID) const
{
    // This is the quality of the pet table. A different one in the player's record does not show
    // here.
    return createPet(*this, petID, basePetDataMap[petID]["quality"].asInt());
}

Node* GameUser::getPetSpritePure(const ValueMap& pet, int quality) const
{
    return createPet(*this, pet["petID"].asString(), quality);
}

Node* GameUser::getPetSprite(const std::string& petID) const
{
    const Value& owned = userPetsMap[petID];
    // An owned pet shows the quality and stars of its record, any other those it starts with by
    // the table. The two sources name the stars differently, hence the choice of the key below.
    const Value& pet = owned.isNone() ? basePetDataMap[petID] : owned;

    Node* icon = createPet(*this, petID, pet["quality"].asInt());
    addLevel(icon, owned["petLv"].asInt(), {.at = {EDGE, EDGE}, .anchor = BOTTOM_LEFT, .tag = IconParts::LEVEL_TAG});
    IconParts::addStars(icon, pet[owned.isNone() ? "initial_star" : "petStar"].asInt(), EDGE);
    return icon;
}

// Draws the pet as the arguments describe it, without a look at the player's record, so it also
// suits pets of others or a preview.
Node* GameUser::getPetSprite(const std::string& petID, int petLevel, int stars, int quality) const
{
    return IconParts::createHead(*this, headOf(*this, petID), petLevel, stars, quality);
}

Node* GameUser::getEvolSprite(const std::string& petID) const
{
    return getEvolSprite(getPetElementVec(petID));
}

// The width gathered so far is the place of the next picture. Two pictures 30 wide stand at 0 and
// 33 and make a row of 66, as the gap after the last one counts too. The row is as high as its
// highest picture.
Node* GameUser::getEvolSprite(const ValueVector& elements) const
{
    Node* row = Node::create();
    Size size;
    for (const Value& element : elements)
    {
        const Sprite* picture = row->add(Sprite::create(formatText("ui_yuansu_%d.png", element.asInt())),
                                         {.at = {size.width, 0}, .anchor = BOTTOM_LEFT});
        size = {size.width + picture->width() + ELEMENT_GAP, std::max(size.height, picture->height())};
    }
    row->setSize(size);
    return row;
}

std::string GameUser::getPetName(const std::string& petID) const
{
    const Value& name = basePetDataMap[petID]["name"];
    // Without a name in the table the ID itself is shown.
    return name.isNone() ? petID : name.asString();
}

std::string GameUser::getPetHeadFile(const std::string& petID) const
{
    return basePetDataMap[petID]["head_id"].asString();
}

std::string GameUser::getPetBodyFile(const std::string& petID) const
{
    return basePetDataMap[petID]["body_id"].asString();
}

std::string GameUser::getPetVocationPng(const std::string& petID) const
{
    return basePetDataMap[petID]["vocation_png"].asString();
}

ValueVector GameUser::getPetElementVec(const std::string& petID) const
{
    return basePetDataMap[petID]["element_type"].asVector();
}

bool GameUser::getPetTips(const std::string&) const
{
    return true;
}

bool GameUser::getEquipTips(const std::string&, int) const
{
    return true;
}

// --- Players

Sprite* GameUser::getUserHead(int headID) const
{
    // From FIRST_PET on, the number is the ID of a pet. Below that, 2 is the second portrait and
    // any other number, 0 included, the first.
    if (headID >= FIRST_PET)
        return Sprite::create(headOf(*this, IntToStr(headID)));
    return Sprite::create(PORTRAITS[headID == 2]);
}

// --- Equipment

Node* GameUser::getEquipSpirte(const std::string& petID, int slot) const
{
    return getEquipSpirte(petID, equipSlotKeys[slot], slot);
}

// The slot finds the player's piece and slotKey its row in the tables, so both must mean the same
// place.
Node* GameUser::getEquipSpirte(const std::string& petID, const std::string& slotKey, int slot) const
{
    const Value& equip = userPetsMap[petID]["petEquip"][slot];
    return getEquipSpirte(petID, slotKey, equip["petEquipAwake"].asInt(), equip["petEquipStreng"].asInt(),
                          equip["petEquipSgtar"].asInt());
}

Node* GameUser::getEquipSpirte(const std::string& petID, const std::string& slotKey, int quality, int strength,
                               int stars) const
{
    Node* icon = Sprite::create();
    // The size must be set before addFilling(), which scales its pictures to the icon's width.
    icon->setSize(EQUIP);
    const int samePetQuality = quality + 1; // the steps are the same, but counted from 0
    addFilling(icon, formatText("ui_zhuangbei_bg_%d.png", getBaseQuality(samePetQuality)));
    IconParts::addPicture(icon, Sprite::createFromFile(equipLook(*this, petID, slotKey, stars)["icon"].asString()));
    // The frame goes by the quality as it was given: for 2 it is "ui_zhuangbei_2.png", while the
    // background was chosen by getBaseQuality(3).
    addFilling(icon, formatText("ui_zhuangbei_%d.png", quality));
    IconParts::addStars(icon, stars, 7);
    if (strength > 0)
        IconParts::addNumber(icon, formatText("+%i", strength), {.at = {5, 13}, .anchor = BOTTOM_LEFT});
    return icon;
}

std::string GameUser::getEquipName(const std::string& petID, int slot) const
{
    const int stars = userPetsMap[petID]["petEquip"][slot]["petEquipSgtar"].asInt();
    return equipLook(*this, petID, equipSlotKeys[slot], stars)["name"].asString();
}

std::string GameUser::getBaseEquipName(const std::string& petID, int slot) const
{
    // With 0 stars this is the name of the piece when new, whatever the player has made of it.
    return equipLook(*this, petID, equipSlotKeys[slot], 0)["name"].asString();
}

float GameUser::getRefineCost(const std::string& petID, int slot) const
{
    return equipOf(*this, petID, equipSlotKeys[slot])["refine_cost"].asFloat();
}
