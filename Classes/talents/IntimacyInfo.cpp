/*
 * Shows the intimacy of one pet and sends presents to it. With show() it gets an element and a
 * place, and refill() builds the pane anew from the player's data, setting level and points for
 * the other methods. A tap on a present leads to give(), which checks it and sends the request.
 * The reply reaches answered(), which stores the new values, has the screen refresh and celebrates
 * a rise. Since refill() removes all children, effects must be added after it.
 */
#include "talents/IntimacyInfo.h"

#include "items/Payment.h"
#include "pets/PetLabels.h"
#include "player/GameUser.h"
#include "player/PetRecord.h"
#include "ui/Colors.h"
#include "ui/Meter.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr int MENU = 6;

constexpr float TITLE_DROP = 70, FACTS_DROP = 150; // from the upper edge
constexpr float LEFT = 50, SECOND = 95, BONUSES_X = 20;
constexpr float LINE = 35;
constexpr float METER_X = 205;
constexpr float PRESENT_X = 80, PRESENT_STEP = 135, PRESENT_Y = 80;
constexpr float FULL_Y = 90;

constexpr Color GOLD{255, 204, 51};
const TextStyle LEVEL{.size = 22, .color = Colors::PLAIN};
const TextStyle NAME{.size = 24, .color = Colors::PLAIN};
const TextStyle VALUE{.size = 24, .color = GOLD};
const TextStyle GAIN{.color = GOLD};

Value rowOf(int level)
{
    return user->getBaseIntimacyMap()[IntToStr(level)];
}

std::vector<AttributeLine> linesOf(const Value& row)
{
    std::vector<AttributeLine> lines;
    for (const Value& pair : row["add_attribute"].asVector())
    {
        const int attribute = pair[0].asInt();
        const float value = pair[1].asFloat();
        // A rate of zero is written out here; other values are left to attributeText().
        lines.push_back({attribute, isRate(attribute) && value == 0 ? "0%" : attributeText(attribute, value)});
    }
    return lines;
}
}

IntimacyInfo* IntimacyInfo::create(Size size)
{
    auto* info = make<IntimacyInfo>();
    info->setSize(size);
    return info;
}

void IntimacyInfo::show(int newElement, const IntimacyPets::Place& newPlace)
{
    element = newElement;
    place = newPlace;
    refill();
}

void IntimacyInfo::refill()
{
    removeChildren();
    // The place may name a pet that the player doesn't have. There is no record then, and a fixed
    // picture stands in for the title.
    const Value& pet = user->getUserPetsMap()[place.petID];
    level = pet["petIntimacyLv"].asInt();
    points = pet["petIntimacyExp"].asInt();
    const Value row = rowOf(level);

    add(Sprite::create(pet.isNone() ? "ui_chenghao_0.png" : row["name"].asString()),
        {.at = {width() / 2, height() - TITLE_DROP}});
    // The facts are drawn from level and points, so both must be set by now.
    addFacts();
    // Levels count from 0: in a table of 30 rows the highest is 29.
    const bool isHighest = level >= user->getBaseIntimacyMap().size() - 1;
    // Reaching the highest level isn't the end, as its points can still be filled. If it needs
    // 500, presents are offered at 499 and the sign for the full state appears at 500.
    if (isHighest && points >= row["need_intimacy"].asInt())
        add(Sprite::create("ui_zuheji_yimanji.png"), {.at = {width() / 2, FULL_Y}});
    else
        addPresents();
}

void IntimacyInfo::addFacts()
{
    const Value row = rowOf(level);
    float y = height() - FACTS_DROP;
    // This is the level within the title, not the running number by which the table is keyed.
    add(Label::create(formatText(lang("jibie"), row["show_lv"].asInt()), LEVEL), {.at = {LEFT, y}});
    add(Meter::create({.text = {.color = {255, 254, 209}, .outline = {{159, 126, 50, 225}, 1}}}), {.at = {METER_X, y}})
        ->show(points, row["need_intimacy"].asInt());

    y -= LINE;
    add(Sprite::create("ui_qinmidu_xianshouz.png"), {.at = {LEFT, y}});
    add(Label::create(IntToStr(row["first_hand"].asInt()), VALUE), {.at = {SECOND, y}, .anchor = MIDDLE_LEFT});

    y -= LINE;
    add(createAttributeLines(linesOf(row), {.step = {215, 33}, .gap = 10, .name = NAME, .value = VALUE}),
        {.at = {BONUSES_X, y}});
}

void IntimacyInfo::addPresents()
{
    Menu* menu = add(Menu::create(), {.tag = MENU});
    Vec2 at{PRESENT_X, PRESENT_Y};
    for (const Value& present : user->getBaseIntimacyItemMap()[IntToStr(element)][place.presents].asVector())
    {
        const int id = present.asInt();
        const int count = user->getItemNumberInBag(id);
        const Value& row = user->getBaseItemMap()[IntToStr(id)];
        Node* icon = user->getItemSpirte(IntToStr(id), count);
        // A present that has run out is grey but can still be tapped; canPay() in give() then
        // decides.
        if (count == 0)
            grayOut(icon);
        const Node* item = menu->add(MenuItem::create(icon, button(this, [this, id] { give(id); })),
                                     {.at = at, .tag = id, .name = IntToStr(id)});
        add(Label::create(formatText("+%d", row["value"][0].asInt()), GAIN), {.at = {at.x, 20}});
        add(Label::create(lang(row["name"].asString()), {.color = user->getColorByItemQuality(row["quality"].asInt())}),
            {.at = at + Vec2{0, item->height() / 2}, .anchor = BOTTOM_CENTER});
        at.x += PRESENT_STEP;
    }
}

// --- A present

void IntimacyInfo::give(int item)
{
    // Presents are also laid out for a pet that the player doesn't have, so this has to be checked
    // at the tap.
    if (!user->isUserHasPet(place.petID))
        return screen()->showTips(lang("xtts140"));
    if (!canPay(screen(), {item, 1}))
        return;
    // Kept for answered(), which reads level and points from the reply and takes from here what
    // has to be paid.
    given = item;
    screen()->ask([this] { message->sendIntimacyLvUp(StrToInt(place.petID), given, 1); });
}

void IntimacyInfo::answered(Package& reply)
{
    // The level must be read before the points, in the order of the reply.
    const int newLevel = readLevel(reply);
    const int newPoints = reply.getInt();
    if (!reply.complete())
        return;
    // The screen's refresh below ends in refill(), which overwrites level, so the old one is kept
    // for comparison.
    const int levelBefore = level;
    // Bag and record must be up to date before the screen refreshes, because the pane is drawn
    // from them.
    pay({given, 1});
    user->changePet(place.petID, [=](ValueMap& pet) {
        pet["petIntimacyLv"] = newLevel;
        pet["petIntimacyExp"] = newPoints;
    });
    screen()->updataUserInfo();
    // This comes after the refresh, which would otherwise remove the effects along with the other
    // children.
    if (newLevel > levelBefore)
        celebrate(levelBefore);
}

// Each title has levels of its own, which begin anew with the next one.
void IntimacyInfo::celebrate(int levelBefore)
{
    const Value before = rowOf(levelBefore);
    // By now level is the new one. A shown level that falls, as from 5 to 1, means a new title;
    // one that goes from 4 to 5 is a plain rise.
    const bool hasNewTitle = rowOf(level)["show_lv"].asInt() < before["show_lv"].asInt();
    if (hasNewTitle)
        playNewTitle(before["name"].asString());
    playRise(hasNewTitle ? "shengjie.png" : "shengji.png");
    screen()->setEnableAllButtons(false);
    // The buttons stay off for as long as the effects last: 0.7 + 0.3 seconds for the old title,
    // or 0.3 + 0.3 for the rising picture.
    run({delay(hasNewTitle ? 1.f : 0.6f), call(this, [this] { screen()->setEnableAllButtons(true); })});
}

// Two wings close over the old title and take it away.
void IntimacyInfo::playNewTitle(const std::string& titleBefore)
{
    // The new title already stands at this spot, so the old one is laid over it until it has
    // faded.
    Node* title = add(Sprite::create(titleBefore), {.at = {width() / 2, height() - TITLE_DROP}, .z = 1});
    title->run({delay(0.7f), fadeOut(0.3f), removeSelf()});
    const Vec2 middle = title->size().center();
    for (const float side : {1.f, -1.f})
    {
        // A side of 1 starts 30 to the left of the middle, and -1 starts 30 to the right, mirrored
        // by its negative scale. Both meet in the middle after 0.5 seconds and are gone after 1,
        // together with the title.
        Node* wing = title->add(Sprite::create("qinmidujinjie_a_1.png"),
                                {.at = middle - Vec2{30 * side, 0}, .anchor = MIDDLE_RIGHT});
        wing->setScale(1.5f * side, 1.5f);
        wing->run({together({moveTo(0.5f, middle), scaleTo(0.5f, side, 1)}), delay(0.2f), fadeOut(0.3f), removeSelf()});
    }
    Node* flash = title->add(Sprite::create("qinmidujinjie_baoguang_1.png"), {.at = middle});
    flash->setOpacity(0);
    // The flash waits until the wings have met at 0.5 seconds, and it too ends after 1.
    flash->run({delay(0.5f), fadeIn(0.2f), fadeOut(0.3f), removeSelf()});
}

void IntimacyInfo::playRise(const char* picture)
{
    // It starts a little below the line with the level and rises 50 past it before it fades.
    const Vec2 from{METER_X, height() - FACTS_DROP - 25};
    add(Sprite::create(picture), {.at = from, .z = 1})->run({moveBy(0.3f, {0, 50}), fadeOut(0.3f), removeSelf()});
}
