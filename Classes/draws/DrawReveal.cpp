/*
 * Plays a draw as one timeline worked out in advance. init() starts the opening, then passes a
 * single clock from thing to thing, and the cards, the pet popups and the closing offer are
 * actions delayed by its value. Buttons stay off until showOffer() runs at the end of that clock.
 * offer() merely stores what showOffer() reads, so it has to be called before the clock runs out.
 * A repeat shortens the opening; the things keep their pace.
 */
#include "draws/DrawReveal.h"

#include "draws/PetComboResult.h"
#include "player/GameUser.h"
#include "ui/Backdrop.h"
#include "ui/Effects.h"
#include "ui/SpineFile.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>
#include <cmath>

namespace
{
constexpr int MENU = 80;
constexpr uint8_t SHADE = 204;

// When the first thing comes, in seconds, and what each takes.
constexpr float FIRST = 2, FIRST_OF_REPEAT = 0.1f;
constexpr float NEXT = 0.1f;
constexpr float PET = PetComboResult::DRAWN_SECONDS + 0.2f;

// Slightly less than the 0.2 seconds that the ray moves in planCard(), so the thing begins to show
// just before the ray arrives.
constexpr float FLIGHT = 0.18f; // of the ray that brings it
constexpr Vec2 RAY_ANCHOR{0.5f, 0.8f};
constexpr float DEGREES = 57.29578f;
constexpr float RAY_Y = 96; // where all of them begin

constexpr int COLUMNS = 5;
constexpr int PLACES = 10;
constexpr float ROWS[] = {190, 10}; // from the middle of the screen
constexpr float SINGLE = 15;
constexpr float BOX_DROP = 152; // the box stands lower than other openings

constexpr float BUTTON_X = 200, BUTTON_Y = 110; // from the middle
constexpr float PRICE_Y = 165;
constexpr float LINE_Y = 215;

const TextStyle NAME{.outline = {BLACK, 1}};
const TextStyle LINE{.size = 22, .color = {240, 245, 73}, .outline = {BLACK, 1}};

// Whatever is neither money nor in the item table is treated as a pet by createIcon() and
// nameOf().
bool isItem(int id)
{
    return user->isMoneyTypeByID(id) || user->getBaseItemMap().has(IntToStr(id));
}

Node* createIcon(const DrawnThing& thing)
{
    const std::string id = IntToStr(thing.id);
    return isItem(thing.id) ? user->getItemSpirte(id, thing.count) : user->getPetSprite(id);
}

std::pair<std::string, Color> nameOf(int thing)
{
    const std::string id = IntToStr(thing);
    if (user->isMoneyTypeByID(thing))
        return {lang(user->getMoneyName(MoneyType(thing))), user->getColorByItemQuality(thing == MONEY_GOLD ? 2 : 3)};
    if (isItem(thing))
        return {user->getItemNameByID(id), user->getColorByItemID(id)};
    return {lang(user->getPetName(id)), user->getColorByPetQuality(user->getBasePetDataMap()[id].asMap())};
}
}

DrawReveal* DrawReveal::create(const DrawResult& result, const std::string& animation, bool isRepeat)
{
    return make<DrawReveal>(result, animation, isRepeat);
}

// Keeps its own copy of the result, because the caller's may be a local that ends sooner, as in
// Explore::drawn().
DrawReveal::DrawReveal(const DrawResult& result, const std::string& animation, bool isRepeat)
    : result(result), animation(animation), isRepeat(isRepeat)
{
}

bool DrawReveal::init()
{
    setTag(TAG);
    setEnableAllButtons(false);
    add(Backdrop::create(SHADE));
    // Ten things, one of them with a pet, end at 2 + 10 * 0.1 + 3.2 = 6.2 seconds, or at 4.3 for a
    // repeat.
    float clock = addOpening();
    for (int i = 0; i < int(result.things.size()); ++i)
        addThing(i, result.things[i], clock);
    run({delay(clock), call(this, &DrawReveal::showOffer)});
    return true;
}

// The price node has no parent until showOffer() adds it, so a Ref holds it meanwhile. With an
// empty `again` the player can only confirm.
void DrawReveal::offer(const std::string& newLine, const NextDraw& next)
{
    line = newLine;
    nextCount = next.count;
    nextPrice = next.price;
    again = next.again;
}

// --- One thing after the other

// Tells when it is over.
float DrawReveal::addOpening()
{
    const float drop = animation == "kaixiangzi" ? BOX_DROP : 0;
    opening = add(SpineFile::createSpine(animation, 1, -1), {.at = size().center() - Vec2{0, drop}});
    opening->setPassesOpacity(true);
    opening->playSpineAnim(isRepeat ? animation + "1" : animation);
    return isRepeat ? FIRST_OF_REPEAT : FIRST;
}

// A pet comes into view by itself before its card does; all that is still to come waits for that.
void DrawReveal::addThing(int number, const DrawnThing& thing, float& clock)
{
    if (thing.petID != 0)
    {
        run({delay(clock), call(this, [this, pet = thing.petID] { showPet(pet); })});
        clock += PET;
    }
    const auto& [name, color] = nameOf(thing.id);
    TextStyle style = NAME;
    style.color = color;
    planCard(createIcon(thing), Label::create(name, style), placeOf(number), clock);
    clock += NEXT;
}

// A ray flies to its place and bursts into the thing.
void DrawReveal::planCard(Node* icon, Label* name, Vec2 at, float start)
{
    add(fadeInAfter(icon, start + FLIGHT), {.at = at});
    add(fadeInAfter(name, start + FLIGHT), {.at = at - Vec2{0, 62}});

    Sprite* flash = add(Sprite::create("choujiang_shanguang.png"), {.at = at, .scale = 0.4f});
    flash->setOpacity(0);
    // Seen from outside it lasts 0.4 seconds: 0.15 to grow, during which it is soon opaque, and
    // 0.25 to fade.
    flash->run({delay(start + FLIGHT), together({fadeIn(0.05f), scaleTo(0.15f, 0.8f)}), fadeOut(0.25f), removeSelf()});

    const Vec2 from{size().width / 2, RAY_Y};
    Sprite* ray = add(Sprite::create("choujiang_guangxian.png"), {.at = from, .anchor = RAY_ANCHOR, .scale = 0});
    // atan2 counts counterclockwise from the right, rotation clockwise from upright. A place
    // straight above gives 90 - 90 = 0, one up to the left at 135 degrees gives -45.
    ray->setRotation(90 - std::atan2(at.y - from.y, at.x - from.x) * DEGREES);
    ray->setOpacity(0);
    ray->run({delay(start), fadeIn(0), together({scaleTo(0.1f, 1), moveTo(0.2f, at)}), fadeOut(0.05f), removeSelf()});
}

Vec2 DrawReveal::placeOf(int number) const
{
    const Vec2 middle = size().center();
    if (result.things.size() == 1)
        return middle + Vec2{0, SINGLE};
    // Things beyond the tenth share the last place, which keeps the index into ROWS valid. Number
    // 7 is column 2 of row 1: x is 3/6 of the width, y is 10 above the middle.
    const int place = std::min(number, PLACES - 1);
    return {size().width / (COLUMNS + 1) * float(place % COLUMNS + 1), middle.y + ROWS[place / COLUMNS]};
}

void DrawReveal::showPet(int petID)
{
    openPopup(PetComboResult::create(IntToStr(petID), PetComboResult::DRAWN));
    // The popup closes itself after the same DRAWN_SECONDS, so the opening holds still for as long
    // as the pet is shown and goes on just before its card comes.
    opening->pauseAction();
    run({delay(PetComboResult::DRAWN_SECONDS), call(opening, &SpineFile::resumeAction)});
}

// --- The end

void DrawReveal::showOffer()
{
    setEnableAllButtons(true);
    opening->run({fadeOut(0.3f), vanish()});
    const float middle = size().width / 2;
    add(Label::create(line, LINE), {.at = {middle, LINE_Y}});

    Menu* menu = add(Menu::create(), {.tag = MENU});
    const auto addButton = [&](const std::string& caption, float x, int tag) {
        menu->add(createTextButton(caption, ORANGE_BUTTON, {this, &DrawReveal::clickButton}),
                  {.at = {middle + x, BUTTON_Y}, .tag = tag});
    };
    // Confirming moves to the middle when there is no second button to share the row with.
    addButton("queding", again ? BUTTON_X : 0, CONFIRM);
    if (again)
        addButton(formatText(lang("tsxt009"), nextCount), -BUTTON_X, AGAIN);
    if (nextPrice)
        add(nextPrice.get(), {.at = {middle - BUTTON_X, PRICE_Y}, .anchor = CENTER});
    // Guided steps go on from the screen below, and can do so only now that the buttons work.
    if (BaseLayer* below = screenOf(this))
        below->checkTutorial();
}

void DrawReveal::clickButton(Node* sender)
{
    // Explore also passes clicks on to here, so this check stops those that come during the show.
    if (!buttonsEnabled)
        return;
    if (sender->tag() == CONFIRM)
        close();
    else if (sender->tag() == AGAIN)
        drawAgain();
}

void DrawReveal::drawAgain()
{
    // Copied first, since closing may destroy this layer and its `again` with it.
    const Callback<void()> draw = again;
    closePopup();
    draw();
}
