/*
 * Lets the player arrange the team for the ring of rivals by dragging pets between six places and
 * a bar of free ones. Each drop goes through drop(), which changes the formation in the user's
 * data at once, updates the bar and draws all pets and sums anew. Nothing is sent until close(),
 * which leaves directly if nothing changed. The formation from before is kept, so that
 * requestFinished() can restore it after an error. The tag of a pet's node is its place, and its
 * name is the pet's id.
 */
#include "arena/RivalEmbattleLayer.h"

#include "arena/FreePlace.h"
#include "player/Formation.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Carry.h"
#include "ui/ScreenFrame.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr int PLACES = 6, ROWS = 3;
// Doubles as the answer of placeAt() for a touch beside all places, so real places must start at
// 1.
constexpr int IN_BAR = 0;

constexpr float SIDE = 155, PANELS_BOTTOM = 158; // of both panels
constexpr Size FIELD{400, 380}, OFFER{410, 380};
constexpr Vec2 FIRST_PLACE{275, 305}, PLACE_STEP{160, 115};

constexpr int COLUMNS = 4;
constexpr float OFFER_STEP = 90, OFFER_SCALE = 0.8f;
constexpr Vec2 FIRST_OFFERED{70, 258};

constexpr Size BAR{1040, 123};
constexpr float BAR_BOTTOM = 30, BAR_START = 75, BAR_STEP = 110;

const TextStyle HEAD{.size = 24};
const TextStyle HINT{.size = 22, .color = {0, 255, 0}};
const TextStyle SUM{.size = 20};

// On the field.
Vec2 middleOf(int place)
{
    // Places fill a column downwards, then go on to the left: 1 is at (275, 305), 3 at (275, 75),
    // 4 at (115, 305) and 6 at (115, 75).
    const int index = place - 1;
    return FIRST_PLACE - Vec2{PLACE_STEP.x * float(index / ROWS), PLACE_STEP.y * float(index % ROWS)};
}
}

RivalEmbattleLayer::RivalEmbattleLayer(const RivalRing& ring)
    : ring(ring), before(user->getUserEmbattleMapByKey(Formation::RIVALS))
{
    // Only owned pets that aren't in the formation get into the bar; putIntoBar() leaves out the
    // rest.
    for (const int id : ring.allowedPets)
        putIntoBar(IntToStr(id));
}

bool RivalEmbattleLayer::init()
{
    addScreenFrame(this, {.title = "ui_biaotizi_shoulbz.png"});
    addPlaces();
    addOffer();
    add(NineSlice::create("ui_wangzuo_icondi.png", BAR), {.at = {width() / 2, BAR_BOTTOM}, .anchor = BOTTOM_CENTER});
    takeTouches({});
    showPets();
    carryWithFinger(
        this, [this](const Touch& touch) { return petAt(touch); },
        [this](const Node* pet, const Touch& touch) { return drop(pet, placeAt(touch)); });
    return true;
}

// --- What is seen

void RivalEmbattleLayer::addPlaces()
{
    field = add(NineSlice::create("ui_neirdi.png", FIELD), {.at = {SIDE, PANELS_BOTTOM}, .anchor = BOTTOM_LEFT});
    for (int place = 1; place <= PLACES; ++place)
        field->add(createFreePlace(place), {.at = middleOf(place), .tag = place});
}

// Also pets that the player doesn't own.
void RivalEmbattleLayer::addOffer()
{
    Node* panel =
        add(NineSlice::create("ui_neirdi.png", OFFER), {.at = {width() - SIDE, PANELS_BOTTOM}, .anchor = BOTTOM_RIGHT});
    Node* head = panel->add(Sprite::create("ui_xbiaotou.png"),
                            {.at = {OFFER.width / 2, OFFER.height - 5}, .anchor = TOP_CENTER});
    head->add(Label::create(lang("ltwz05"), HEAD), {.at = head->size().center()});
    panel->add(Label::create(lang("ltwz06"), HINT), {.at = {OFFER.width / 2, OFFER.height - 60}});
    for (int i = 0; const int id : ring.allowedPets)
    {
        // Four pets to a row, the next row below: the fifth has i = 4, so column 0 and row 1, and
        // stands at (70, 168).
        const Vec2 step{float(i % COLUMNS), -float(i / COLUMNS)};
        panel->add(user->getPetSpritePure(IntToStr(id)),
                   {.at = FIRST_OFFERED + step * OFFER_STEP, .scale = OFFER_SCALE});
        ++i;
    }
    // A node of its own, so that showSums() can clear the sums without touching the rest of the
    // panel.
    sums = panel->add(Node::create());
}

// Many free pets move together.
void RivalEmbattleLayer::showPets()
{
    // On the first call from init() there is no old node to remove yet.
    if (pets)
        pets->removeFromParent();
    pets = add(Node::create());
    for (const auto& [petID, place] : user->getUserEmbattleMapByKey(Formation::RIVALS))
        if (place.asInt() > 0)
            addPet(petID, field->box().origin() + middleOf(place.asInt()), place.asInt());

    const float room = BAR.width - 2 * BAR_START;
    // Up to nine pets keep the full step of 110; ten share the room of 890 in steps of about 98.9
    // and move closer together. Fewer than two need no step, and the test also avoids a division
    // by zero.
    const float step = bar.size() < 2 ? 0 : std::min(BAR_STEP, room / float(bar.size() - 1));
    Vec2 at{(width() - BAR.width) / 2 + BAR_START, BAR_BOTTOM + BAR.height / 2};
    for (const std::string& petID : bar)
    {
        addPet(petID, at, IN_BAR);
        at.x += step;
    }
    showSums();
}

void RivalEmbattleLayer::addPet(const std::string& petID, Vec2 at, int place)
{
    // drop() reads the tag as the place the pet came from, and the name as its id.
    pets->add(user->getPetSprite(petID), {.at = at, .tag = place, .name = petID});
}

void RivalEmbattleLayer::showSums()
{
    sums->removeChildren();
    const auto addSum = [this](const char* sign, const std::string& value, float y) {
        const Node* icon = sums->add(Sprite::create(sign), {.at = {20, y}, .anchor = MIDDLE_LEFT});
        sums->add(Label::create(value, SUM), {.at = {25 + icon->width(), y}, .anchor = MIDDLE_LEFT});
    };
    addSum("ui_wangzuo_shangzhen.png", formatText("%d/%d", user->getEmbattleCount(Formation::RIVALS), ring.mostPets),
           100);
    addSum("ui_wangzuo_zhanli.png", IntToStr(user->getPetTotalPower(Formation::RIVALS)), 67);
    addSum("ui_wangzuo_xianshou.png", IntToStr(user->getPetTotalFirstValue(Formation::RIVALS)), 34);
}

// --- A pet in the player's hand

Node* RivalEmbattleLayer::petAt(const Touch& touch) const
{
    const std::vector<Ref<Node>> all = pets->children();
    // Searched from the end, since pets added later are drawn on top. Where pets in a full bar
    // overlap, the finger takes the one that is seen.
    const auto found =
        std::find_if(all.rbegin(), all.rend(), [&touch](const Ref<Node>& pet) { return pet->contains(touch); });
    return found == all.rend() ? nullptr : found->get();
}

int RivalEmbattleLayer::placeAt(const Touch& touch) const
{
    for (int place = 1; place <= PLACES; ++place)
        if (field->child(place)->contains(touch))
            return place;
    return IN_BAR;
}

// Beside all places it goes into the bar. Who stands where it is dropped changes places with it.
bool RivalEmbattleLayer::drop(const Node* pet, int place)
{
    // Name and tag are copied first, because showPets() below removes the node they come from.
    const std::string petID = pet->name(), other = place ? user->getInEmbattlePetID(Formation::RIVALS, place) : "";
    const int from = pet->tag();
    if (from == place)
        return false;
    // Only a pet from the bar on a free place makes the team larger. With three allowed and three
    // standing, that is refused, but a swap with one of them is still possible.
    if (from == IN_BAR && other.empty() && user->getEmbattleCount(Formation::RIVALS) >= ring.mostPets)
        return showTips(lang("ltwz09")), false;

    ValueMap places = user->getUserEmbattleMapByKey(Formation::RIVALS);
    const auto put = [&places](const std::string& id, int to) {
        if (to == IN_BAR)
            places.erase(id);
        else
            places[id] = to;
    };
    // For a swap both entries are written: if A goes from 2 to 5, where B stands, A gets 5 and B
    // gets 2. If A comes from the bar, B is erased from the formation instead.
    put(petID, place);
    if (!other.empty())
        put(other, from);
    // Must happen before putIntoBar() and showPets(), which both read the formation from the
    // user's data.
    user->setUserEmbattleMapByKey(Formation::RIVALS, places);
    changed = true;

    std::erase(bar, petID);
    // From the bar, it is the replaced pet that may need a place there. From the field, it is the
    // moved one, which putIntoBar() skips if it only went to another place.
    putIntoBar(from == IN_BAR ? other : petID);
    showPets();
    return true;
}

void RivalEmbattleLayer::putIntoBar(const std::string& petID)
{
    if (user->isUserHasPet(petID) && user->checkPetInEmBattle(Formation::RIVALS, petID) == 0)
        bar.push_back(petID);
}

// --- Saving

void RivalEmbattleLayer::close()
{
    if (!changed)
        return leave();
    // An empty team is never sent. The layer stays open, so the player can still put a pet on the
    // field.
    if (user->getEmbattleCount(Formation::RIVALS) == 0)
        return showTips(lang("ltwz10"));
    // The layer isn't left here but in requestFinished(), when the request has ended.
    ask([] { message->sendFormation(Formation::RIVALS); });
}

// What the server refuses is taken back.
void RivalEmbattleLayer::requestFinished(Package* reply, std::string errorKey)
{
    HttpDelegate::requestFinished(reply, errorKey);
    // The drops have already changed the user's data, so after an error the copy from the
    // constructor is put back. The layer closes either way.
    if (!errorKey.empty())
        user->setUserEmbattleMapByKey(Formation::RIVALS, before);
    leave();
}
