/*
 * Fills a scrolling list with pet heads and keeps a marker behind the chosen one. A head carries
 * its pet's number as its tag, and that tag links pets and nodes: reveal and choose look a head up
 * by it, and tappedPet turns it back into an ID. So fill has to run before the others.
 */
#include "pets/PetStrip.h"

#include "player/Formation.h"
#include "player/GameUser.h"
#include "player/LayerRedTips.h"
#include "player/Numbers.h"

namespace
{
constexpr Size SIZE{120, 488};
constexpr size_t PLACES = 5; // at least
// Below 0, so that it can't be mistaken for a pet's number.
constexpr int MARKER = -14;
}

PetStrip* PetStrip::create(LayerRedTips& redTips, const char* redTipKey)
{
    return make<PetStrip>(redTips, redTipKey);
}

bool PetStrip::init()
{
    setSize(SIZE);
    list = add(ScrollView::create(SIZE));
    Sprite* up = add(Sprite::create("ui_xiala.png"), {.at = {SIZE.width / 2, SIZE.height}, .anchor = TOP_CENTER});
    up->setScale(1, -1);
    Sprite* down = add(Sprite::create("ui_xiala.png"), {.at = {SIZE.width / 2, 0}, .anchor = TOP_CENTER});
    list->setEndMarks(up, down);
    return true;
}

Node* PetStrip::createHead(const std::string& petID)
{
    Node* head = user->getPetSprite(petID);
    head->setTag(StrToInt(petID));
    if (user->checkPetInEmBattle(Formation::MAIN, petID))
        head->add(Sprite::create("ui_jinglguanli_ysz.png"), {.at = {25, head->height() - 28}, .scale = 0.8f});
    redTips.mark(head, {.key = redTipKey, .owner = petID, .index = StrToInt(petID), .inset = 20});
    return head;
}

void PetStrip::fill(const std::string& chosenPet)
{
    std::vector<Node*> heads;
    for (const std::string& petID : user->petsFromFormation(Formation::MAIN))
        heads.push_back(createHead(petID));
    // Fewer than five pets are made up with untagged places, so three pets get two of them.
    // tappedPet takes only tags above 0 for pets.
    while (heads.size() < PLACES)
    {
        Node* place = heads.emplace_back(Sprite::create("ui_jingling_1.png"));
        place->add(Sprite::create("ui_buzhen_jia.png"), {.at = place->size().center()});
    }
    list->refill([&] { list->stack(heads); });
    // The marker takes its position from the head, so the heads must be stacked first.
    choose(chosenPet);
}

void PetStrip::reveal(const std::string& petID)
{
    list->reveal(list->container()->child(StrToInt(petID)));
}

void PetStrip::choose(const std::string& petID)
{
    Node* heads = list->container();
    heads->remove(MARKER);
    if (const Node* head = heads->child(StrToInt(petID)))
        heads->add(Sprite::create("ui_jingling_xuanzhong.png"), {.at = head->position(), .tag = MARKER, .z = -1});
}

std::string PetStrip::tappedPet(const Touch& touch) const
{
    const Node* head = list->tapped(touch).row;
    return head && head->tag() > 0 ? IntToStr(head->tag()) : "";
}
