/*
 * Shows the places of the main formation and turns a tap on one into the screen that belongs to
 * it. show gathers what the picture depends on into a list and calls build only if this differs
 * from the last one, so repeated calls don't restart the animations. build writes the number of
 * the place into each node's name, and into its tag the pet's number or that of the invitation;
 * touched reads both back to decide what to open.
 */
#include "city/HubPets.h"

#include "city/MainCity.h"
#include "player/Formation.h"
#include "player/GameUser.h"
#include "player/LayerRedTips.h"
#include "player/Numbers.h"
#include "player/RedTips.h"
#include "ui/Effects.h"
#include "ui/Screens.h"
#include "ui/SpineFile.h"
#include "ui/Texts.h"

#include <algorithm>
#include <utility>

namespace
{
constexpr const char* RED_TIP = "KEY_RED_PET_EMBATTLE";

constexpr Size PLACE{160, 220};
constexpr Vec2 FEET{PLACE.width / 2, 0};
constexpr float SIGN_Y = 192; // of the stars and the vocation
constexpr Vec2 SIGNS{90, SIGN_Y};

constexpr int BODY = 47;
constexpr int INVITATION = 140; // and the place: pets have other numbers

const TextStyle LEVEL{.size = 16, .color = {220, 200, 174}, .outline = {{101, 69, 30}, 2}};

// A shallow arc, lowest in the middle. Heights are for a window of 640.
struct Spot
{
    float y;
    int z;
};
// The lower a spot, the higher its z, so that pets in front cover those behind. The length of this
// table also sets how many places there are.
constexpr Spot SPOTS[] = {{158, 1}, {127, 2}, {110, 3}, {110, 3}, {127, 2}, {158, 1}};

Node* createPlatform()
{
    Sprite* platform = Sprite::create("ui_zhujiemian_zhanwei_03.png");
    platform->run(forever({scaleTo(0.5f, 1.2f), scaleTo(0.5f, 1)}));
    return platform;
}

Node* createInvitation()
{
    Sprite* sign = playForever("zhujiemian_jiahao_", 0.1f);
    sign->setScale(2);
    return sign;
}

// The last one stands next to the level.
void addElements(Node* node, const ValueVector& elements)
{
    constexpr float LAST = 75, STEP = 21;
    // Goes backwards from the last element: three of them stand at 33, 54 and 75, a single one at
    // 75.
    float x = LAST;
    for (int i = elements.size() - 1; i >= 0; --i, x -= STEP)
        node->add(Sprite::create(formatText("ui_yuansu_%d.png", elements[i].asInt())),
                  {.at = {x, 207}, .anchor = BOTTOM_CENTER, .scale = 0.7f});
}

void addStars(Node* node, const std::string& vocation, int stars)
{
    constexpr float HALF_STAR = 10;
    // The stars are centred on SIGNS, and the vocation ends where they begin: with 3 stars at 90 -
    // 30 = 60. Without stars it ends at 90.
    const float left = SIGNS.x - HALF_STAR * float(std::max(0, stars));
    node->add(Sprite::create(vocation), {.at = {left, SIGNS.y}, .anchor = MIDDLE_RIGHT});
    if (stars > 0)
        node->add(Sprite::create(formatText("ui_buzhen_%ixing.png", stars)), {.at = SIGNS});
}

void addPet(Node* node, const std::string& petID, LayerRedTips& redTips)
{
    SpineFile* body =
        node->add(SpineFile::createSpine(user->getPetBodyFile(petID)), {.at = FEET + Vec2{0, 25}, .tag = BODY});
    body->playSpineAnimLoop("load");

    const ValueMap pet = user->getUserPetsMap()[petID].asMap();
    node->add(Sprite::create("ui_juese_mingcheng.png"), {.at = {90, 210}});
    addElements(node, user->getPetElementVec(petID));
    Label* level = node->add(Label::create(formatText(lang("jibie"), pet["petLv"].asInt()), LEVEL),
                             {.at = {87, 207}, .anchor = BOTTOM_LEFT});
    // Hangs on the label, so the tip sits at its upper right corner however wide the level is.
    level->add(redTips.create(petID, StrToInt(petID), RED_TIP), {.at = {level->width(), level->height()}});
    addStars(node, user->getPetVocationPng(petID), pet["petStar"].asInt());
}
}

bool HubPets::init()
{
    setSize(Director::windowSize());
    return true;
}

void HubPets::show(LayerRedTips& redTips)
{
    // The first entry is there because build decides by it whether empty places invite the player.
    ValueVector now{user->getAbleEmbattle(Formation::MAIN)};
    for (int place = 1; place <= int(std::size(SPOTS)); ++place)
    {
        const std::string petID = user->getInEmbattlePetID(Formation::MAIN, place);
        const Value pet = user->getUserPetsMap()[petID];
        now.push_back(ValueVector{petID, pet["petLv"], pet["petStar"]});
    }
    // Stores the new list and compares it with the former one in a single step. At first shown is
    // empty while the new list has seven entries, so the first call builds.
    if (std::exchange(shown, now) != now)
        build(redTips);
}

void HubPets::build(LayerRedTips& redTips)
{
    removeChildren();
    const bool hasOthers = user->getAbleEmbattle(Formation::MAIN);
    // Spreads the places evenly: in a width of 1136 the step is 158, the first stands at 173 and
    // the sixth at 963, each 173 from its edge.
    const float step = (width() - 30) / 7;
    for (int place = 1; place <= int(std::size(SPOTS)); ++place)
    {
        const Spot& spot = SPOTS[place - 1];
        Node* node = add(Node::create(PLACE), {.at = {step * float(place) + 15, height() * spot.y / 640},
                                               .anchor = BOTTOM_CENTER,
                                               .z = spot.z,
                                               .name = IntToStr(place)});
        const std::string petID = user->getInEmbattlePetID(Formation::MAIN, place);
        // An empty place gets an invitation without a platform if another pet could go there,
        // otherwise a bare platform and no tag.
        if (petID.empty() && hasOthers)
        {
            node->setTag(INVITATION + place);
            node->add(createInvitation(), {.at = FEET + Vec2{0, 10}, .anchor = BOTTOM_CENTER});
            continue;
        }
        node->add(createPlatform(), {.at = FEET, .anchor = BOTTOM_CENTER});
        if (petID.empty())
            continue;
        node->setTag(StrToInt(petID));
        addPet(node, petID, redTips);
    }
}

bool HubPets::touched(const Touch& touch, MainCity* city)
{
    for (const Ref<Node>& node : children())
    {
        if (!isTouchInNode(touch, node))
            continue;
        const int place = StrToInt(node->name());
        // Empty places of both kinds, bare or inviting, lead to the choice of a pet; a pet leads
        // to the formation screen with its own number.
        if (node->tag() == NO_TAG || node->tag() == INVITATION + place)
            Screens::choosePet(city, Formation::MAIN, place, {});
        else
            city->openScreen(Screens::formation(IntToStr(node->tag())));
        return true;
    }
    return false;
}
