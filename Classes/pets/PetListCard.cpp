/*
 * Builds the two kinds of cards in the pet list, both on the ground that createCard() lays. Owned
 * pets get their power and the buttons for growth, equipment and rebirth; the others get a meter
 * of fragments and a single button, to find more or to make the pet. The cards handle no touches
 * themselves: the pet's id as the card's tag and the Part tags on its children tell the list what
 * was hit.
 */
#include "pets/PetListCard.h"

#include "engine/Engine.h"
#include "pets/PetLabels.h"
#include "player/Formation.h"
#include "player/GameUser.h"
#include "player/IconParts.h"
#include "player/LayerRedTips.h"
#include "player/PetFragments.h"
#include "ui/Meter.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr Size SIZE{448, 143};
constexpr NineSlice::Insets EDGES{.top = 21, .bottom = 42, .left = 20, .right = 33};
constexpr float MIDDLE = SIZE.height / 2;
constexpr Vec2 HEAD_PLACE{65, 80};
constexpr float HEAD_WIDTH = 100;
// 107.25 and 35.75: the upper line has the name, the lower one power or fragments.
constexpr float UPPER_LINE = SIZE.height * 0.75f, LOWER_LINE = SIZE.height * 0.25f;
constexpr float TEXT_X = 125;
constexpr float BUTTON_X = 374;

constexpr Color GREY{200, 200, 200};
const TextStyle NAME{.size = 22, .outline = {BLACK, 1}};
const TextStyle PLAIN{.size = 20};
const TextStyle COUNT{.size = 18, .outline = {{78, 52, 22}, 1}};

Node* createCard(const std::string& petID, const char* ground, Label* name)
{
    Node* card = Node::create(SIZE);
    // PetList turns this number back into the id, so ids must be plain numbers that survive the
    // way there and back.
    card->setTag(StrToInt(petID));
    card->add(NineSlice::create(ground, SIZE, EDGES), {.anchor = BOTTOM_LEFT});
    card->add(Sprite::create("ui_liebiao_fenjiexian.png"), {.at = {47, MIDDLE}, .anchor = MIDDLE_LEFT});
    Node* head = card->add(user->getPetSprite(petID), {.at = HEAD_PLACE, .tag = PetListCard::HEAD});
    // Icons of any size end up 100 wide.
    head->setScale(scaleToWidth(head, HEAD_WIDTH));
    const Node* elements = card->add(user->getEvolSprite(petID), {.at = {TEXT_X, UPPER_LINE}, .anchor = MIDDLE_LEFT});
    // Starts behind the elements, however wide they are: 60 of them would put the name at 190.
    card->add(name, {.at = {TEXT_X + elements->width() + 5, UPPER_LINE}, .anchor = MIDDLE_LEFT});
    return card;
}

Node* addButton(Node* card, const char* caption, Vec2 at, int tag)
{
    return card->add(createMenuSprite(caption, SMALL_ORANGE_BUTTON), {.at = at, .tag = tag});
}

void addPower(Node* card, const std::string& petID)
{
    card->add(Sprite::create(user->getPetVocationPng(petID)), {.at = {TEXT_X, LOWER_LINE}, .anchor = MIDDLE_LEFT});
    // The power is in the player's record of the pet, so this is for owned pets only.
    addFact(card, lang("jjcjm013"), PLAIN, IntToStr(user->getUserPetsMap()[petID]["petPower"].asInt()), PLAIN,
            {TEXT_X + 30, LOWER_LINE}, 0);
}
}

Node* PetListCard::createOwned(const std::string& petID, LayerRedTips& redTips)
{
    Node* card = createCard(petID, "ui_jinglguanli_kuang.png", createPetName(petID, NAME));
    addPower(card, petID);
    card->add(Sprite::create("ui_jinglingchongsheng_chongsheng.png"), {.at = {HEAD_PLACE.x, 20}, .tag = REBIRTH});
    if (user->checkPetInEmBattle(Formation::MAIN, petID) > 0)
        card->add(Sprite::create("ui_jinglguanli_ysz.png"), {.at = {42, 115}});

    Node* grow = addButton(card, "peiyang", {BUTTON_X, LOWER_LINE}, GROW);
    // The part's tag serves as index too, which keeps this pet's two dots apart.
    redTips.mark(grow, {.key = "KEY_RED_PET_TRAIN_MENU", .owner = petID, .index = GROW, .inset = 5});
    Node* equip = addButton(card, "jlgljm004", {BUTTON_X, UPPER_LINE}, EQUIP);
    redTips.mark(equip, {.key = "KEY_RED_PET_EQUIP_MENU", .owner = petID, .index = EQUIP, .inset = 5});
    return card;
}

Node* PetListCard::createMissing(const std::string& petID)
{
    // enough() decides on the ground, the badge and the button alike. Both sorts of card come
    // through here, as a pet that can be made isn't owned yet.
    const PetFragments fragments = PetFragments::of(*user, petID);
    TextStyle name = NAME;
    name.color = GREY;
    Node* card = createCard(petID, fragments.enough() ? "ui_jinglguanli_kuang.png" : "ui_jinglguanli_kuangw.png",
                            Label::create(lang(user->getPetName(petID)), name));
    // Works only after createCard() has given the head its tag. The mark that comes with the
    // head's icon is taken off for a pet that isn't owned.
    card->child(HEAD)->remove(IconParts::MARK_TAG);
    card->add(
        Sprite::create(formatText("ui_jinglingguanli_%s.png", user->getBasePetDataMap()[petID]["latent"].asString())),
        {.at = {285, UPPER_LINE}});
    // With 12 of 30 fragments the meter shows 12 against 30.
    card->add(Meter::create({.ground = "ui_jindutd.png", .filling = "ui_jindut.png", .text = COUNT}),
              {.at = {215, LOWER_LINE}})
        ->show(fragments.have, fragments.need);

    // Too few: the one button leads to more fragments, and the card ends here without badge and
    // dot.
    if (!fragments.enough())
    {
        addButton(card, "jlgljm003", {BUTTON_X, MIDDLE}, FIND);
        return card;
    }
    // In the same spot as the badge of a fighting pet, which only createOwned() adds.
    card->add(Sprite::create("ui_jinglguanli_khc.png"), {.at = {42, 115}});
    Node* make = addButton(card, "hecheng", {BUTTON_X, MIDDLE}, MAKE);
    // Placed in the button's own coordinates, 6 in from its upper right corner. It depends on the
    // fragments alone, so redTips has no part in it.
    make->add(Sprite::create("ui_buzhen_hongdian.png"), {.at = {make->width() - 6, make->height() - 6}});
    return card;
}
