/*
 * Draws a pool as a card with two sides and keeps count of its free draws. The constructor makes
 * two lasting nodes, of which the back starts with no width; show() empties both and fills them
 * again from a PoolState, so it can be called whenever something changes and the card stays on the
 * side it was on. Clicks on the buttons go to Explore, which knows them by the tags given here.
 * touched() turns the card by narrowing one side and then widening the other.
 */
#include "draws/PoolCard.h"

#include "draws/DrawPrice.h"
#include "draws/Explore.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/CountDown.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr Size SIZE{318, 496};
constexpr float MIDDLE = SIZE.width / 2;
// Applied here after a free draw; on entering, the server tells how much of the pause is left.
constexpr int PAUSE = 600;   // seconds between two free draws
constexpr float TURN = 0.2f; // seconds, of each side

enum Tag
{
    MENU = 80,
    TURN_BACK = 76
};

struct Look
{
    DrawPool pool;
    const char* color;  // in the names of its pictures
    const char* art[4]; // front and back, then those for players of a higher level
    const char* description;
    const char* redTip;
    int preview; // buttons
    int drawOne, drawTen;
};
// The tags must agree with BUTTONS in Explore.cpp. A null redTip means no red tip, and NO_TAG no
// preview button. The pet pool names the same pictures twice, so a higher level changes nothing
// there.
constexpr Look LOOKS[] = {
    {GOLD_POOL, "lan", {"lan1", "lan2", "lan3", "lan4"}, "tsxt005", "KEY_RED_JB_CJ", 70, 71, 72},
    {CRYSTAL_POOL, "huang", {"huang1", "huang2", "huang4", "huang5"}, "tsxt014", "KEY_RED_ZS_CJ", 73, 74, 75},
    {PET_POOL, "hong", {"hong1", "hong2", "hong1", "hong2"}, "tsxt019", nullptr, NO_TAG, 82, 83},
};

const Look& lookOf(DrawPool pool)
{
    // Dereferenced without a check, so a pool needs a row in LOOKS before it can have a card.
    return *std::ranges::find(LOOKS, pool, &Look::pool);
}

std::string picture(const std::string& name)
{
    return "ui_tansuo_" + name + ".png";
}

std::string hotPet()
{
    return user->getBaseSystemMap()["explorer3_hot"].asString();
}

TextStyle nameStyle(const std::string& petID)
{
    const Color color = user->getColorByPetQuality(user->getBasePetDataMap()[petID].asMap());
    return {.size = 23, .color = color, .outline = {BLACK, 2}};
}

const TextStyle PLAIN{.size = 22, .color = Colors::PLAIN, .outline = {BLACK, 1}};
const TextStyle BRIGHT{.size = 20, .outline = {BLACK, 1}};

// Nothing where an item pays, or where no draw is ever free.
std::string freeText(const PoolState& state)
{
    if (state.freeOf == 0 || !user->isMoneyTypeByID(state.offer.price(1).id))
        return "";
    return formatText(lang("tsxt017"), state.freeLeft, state.freeOf);
}

std::string sureText(const DrawOffer& offer)
{
    const int draws = offer.untilSure(PoolCard::SURE_AFTER);
    // At 0 a text without a number takes the place of the countdown of draws.
    return draws == 0 ? lang("tsxt012") : formatText(lang("tsxt011"), draws);
}
}

void PoolState::drew(int times)
{
    offer.drew(times);
    // Only single draws use up free ones. From 3 left it goes to 2 and the pause of 600 seconds
    // starts; from 1 it goes to 0 and no pause is set, as that would make requestDraw() refuse a
    // paid single draw.
    if (times == 1 && freeLeft > 0 && --freeLeft > 0)
        freeFrom = momentIn(PAUSE);
    // Keeps the gold price in step with freeLeft, by the same rule as Explore::readPools().
    if (offer.pool == GOLD_POOL)
        offer.one = freeLeft > 0 ? DrawOffer::FREE : DrawOffer::FULL;
}

PoolCard::PoolCard(Explore* screen, DrawPool pool, Vec2 at) : screen(screen), pool(pool)
{
    // Two neighbouring tags for each card: a pool numbered 2 would have 20 for its front and 21
    // for its back.
    const int tag = 10 * pool;
    front = screen->add(Node::create(SIZE), {.at = at, .anchor = CENTER, .tag = tag});
    back = screen->add(Node::create(SIZE), {.at = at, .anchor = CENTER, .tag = tag + 1});
    // No width means turned away; touched() tells the visible side by this.
    back->setScale(0, 1);

    const std::string file = picture(lookOf(pool).color + std::string("z"));
    // Built once and kept outside the two sides, so show() can put it back without making the
    // light and its mask again.
    face = Sprite::createFromFile(file);
    Clipper* window = face->add(Clipper::create(), {.at = face->size().center()});
    // The card's own picture is the mask, so the light shows only within its outline.
    window->addMask(Sprite::createFromFile(file));
    Sprite* light = window->add(Sprite::createFromFile("baiguanghengtiao_00026.png"), {.at = {0, 400}});
    light->setOpacity(178);
    light->setRotation(-45);
    // Sweeps down for 4.5 seconds, then jumps back to the top in no time and starts over.
    light->run(forever({moveTo(4.5f, {-30, -1500}), moveTo(0, {-30, 400})}));
}

void PoolCard::popIn(float wait)
{
    // Only the front grows, as the back has no width at this point.
    front->setScale(0);
    front->run({delay(wait), backOut(scaleTo(0.3f, 1))});
}

// --- What the sides show

bool PoolCard::isAtHighLevel() const
{
    const Value& limit = user->getBaseExploreMap()[IntToStr(pool)]["lv1"];
    // Strictly above the limit: with a limit of 30, level 30 still gets the ordinary pictures and
    // 31 the others. Without a limit it is the ordinary ones.
    return !limit.isNone() && user->level > limit.asInt();
}

void PoolCard::show(const PoolState& state, LayerRedTips& frontTips, LayerRedTips& backTips)
{
    // Taken out before the front is emptied, so that it is not removed with the rest; addFront()
    // puts it back.
    face->detach();
    front->removeChildren();
    back->removeChildren();
    addFront(state);
    addBack(state);
    if (const char* key = lookOf(pool).redTip)
    {
        front->add(frontTips.create(key), {.at = {SIZE.width - 30, 60}});
        // `menu` is the one that addBack() has just made; the earlier one went with the old
        // children, so this has to come after it.
        Node* one = menu->child(lookOf(pool).drawOne);
        one->add(backTips.create(key), {.at = {one->width() - 10, one->height() - 10}});
    }
}

void PoolCard::addFront(const PoolState& state)
{
    front->add(face.get(), {.at = SIZE.center()});
    front->add(Sprite::create(picture(lookOf(pool).art[isAtHighLevel() ? 2 : 0])),
               {.at = {13, 490}, .anchor = TOP_LEFT});
    front->add(Label::create(freeText(state), BRIGHT), {.at = {MIDDLE, 98}});
    if (pool == PET_POOL)
        addPets();
    front->add(createDrawPrice(state.offer, 1), {.at = {MIDDLE, 53}});
}

// The one that is special now, and three others.
void PoolCard::addPets()
{
    float x = 60;
    // The three others stand at 60, 120 and 180. The hot one has a fixed place at 244, is wider,
    // and comes last so that it is added on top of them.
    for (const char* key : {"explorer3_show1", "explorer3_show2", "explorer3_show3", "explorer3_hot"})
    {
        const bool isHot = std::string_view(key) == "explorer3_hot";
        Node* head = user->getPetSpritePure(user->getBaseSystemMap()[key].asString());
        front->add(head,
                   {.at = {isHot ? 244.f : x, isHot ? 165.f : 158.f}, .scale = scaleToWidth(head, isHot ? 80 : 60)});
        x += 60;
    }
}

void PoolCard::addBack(const PoolState& state)
{
    const Look& look = lookOf(pool);
    const auto addText = [this](const std::string& text, const TextStyle& style, float y) {
        back->add(Label::create(text, style), {.at = {MIDDLE, y}});
    };
    back->add(Sprite::createFromFile(picture(look.color + std::string("f"))), {.at = SIZE.center()});
    back->add(Sprite::create(picture(look.art[isAtHighLevel() ? 3 : 1])), {.at = {24, 478}, .anchor = TOP_LEFT});
    back->add(Sprite::create(picture(look.color + std::string("ff"))), {.at = {281, 456}, .tag = TURN_BACK});
    // The gold pool shows no count towards a sure draw.
    if (pool != GOLD_POOL)
        addText(sureText(state.offer), BRIGHT, 411);
    if (pool == PET_POOL)
        addText(lang(user->getPetName(hotPet())), nameStyle(hotPet()), 384);
    else
        addText(freeText(state), BRIGHT, 384);
    addText(lang(look.description), PLAIN, 200);

    // Has to exist before addButton() is called, which adds to it.
    menu = back->add(Menu::create(), {.tag = MENU});
    addButton(look.drawOne, {MIDDLE, 281}, 1);
    addButton(look.drawTen, {MIDDLE, 81}, 10);
    if (look.preview != NO_TAG)
        menu->add(MenuItem::create(Sprite::create(picture("yulan" + std::string(look.color))),
                                   {screen, &Explore::clickButton}),
                  {.at = {41, 412}, .tag = look.preview});

    const auto wording = [](int seconds) { return convertSecToHMS(seconds) + lang(Texts::FREE); };
    // During the pause a countdown stands where the price of a single draw would be. Its callback
    // has Explore show the cards again, and with no seconds left the price takes its place.
    if (secondsUntil(state.freeFrom) > 0)
        back->add(
            CountDown::create(state.freeFrom, {.text = PLAIN, .wording = wording}, {screen, &Explore::updataUserInfo}),
            {.at = {MIDDLE, 340}});
    else
        back->add(createDrawPrice(state.offer, 1), {.at = {MIDDLE, 340}});
    back->add(createDrawPrice(state.offer, 10), {.at = {MIDDLE, 140}});
}

void PoolCard::addButton(int tag, const Vec2& at, int times)
{
    menu->add(createTextButton(formatText(lang("tsxt004"), times), BLUE_BUTTON, {screen, &Explore::clickButton}),
              {.at = at, .tag = tag});
}

// --- Turning over

bool PoolCard::touched(const Touch& touch)
{
    Node* side = front->scaleX() != 0 ? front : back;
    if (!side->contains(touch))
        return false;
    // While either side is still moving the touch is claimed but ignored, so a second turn cannot
    // start halfway. The front turns wherever it is touched; the back, which holds the buttons,
    // only at its corner.
    if (front->actionCount() || back->actionCount() || (side == back && !isTouchInNode(touch, back->child(TURN_BACK))))
        return true;
    // The other side waits until this one has no width, so the two are never seen together: 0.2
    // seconds each, 0.4 for the turn.
    side->run(scaleTo(TURN, 0, 1));
    (side == front ? back : front)->run({delay(TURN), scaleTo(TURN, 1, 1)});
    return true;
}
