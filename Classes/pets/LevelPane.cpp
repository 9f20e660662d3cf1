/*
 * A timer lets the pet eat while a finger rests on a food: `pet` and `fed` run ahead of the
 * player's stored data, and level, bar and counts are drawn from them. lifted() ends this with an
 * offer to buy, a tip or send(), which keeps food and count in `sent`. answered() pays from `sent`
 * and stores the level and exp the server names. fill() drops whatever was tried and reads the
 * stored record again, so a refill of the pane takes back what hasn't been confirmed.
 */
#include "items/ItemGetQuickly.h"
#include "items/Payment.h"
#include "pets/GrowthPanes.h"
#include "pets/PetLabels.h"
#include "pets/PetShowLayer.h"
#include "player/GameUser.h"
#include "player/GrowthRules.h"
#include "player/IconParts.h"
#include "player/PetRecord.h"
#include "ui/Colors.h"
#include "ui/HeldFinger.h"
#include "ui/Meter.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <array>

// Feeds a pet: a tap gives one sweet, a finger that stays gives more and more of them. What that brings is shown at
// once, by the game's own tables; the server hears of it when the finger lifts, and decides.
namespace
{
constexpr int FOODS = 6;
constexpr int FIRST_GUIDED = 1112001; // a guided step feeds the first or the second food by these tags

constexpr float TICK = 0.1f;

constexpr float FIELD_BOTTOM = 263, FIELD_HEIGHT = 210;
// Five rows of 42: level and exp have their middle at 452, and the attributes follow at 410, 368,
// 326 and 284.
constexpr float ROW_STEP = FIELD_HEIGHT / 5;
constexpr float FIRST_ROW = FIELD_BOTTOM + 4.5f * ROW_STEP;
constexpr float NAME = 36, VALUE = 138, PLUS = 268, GROWTH = 329; // columns

constexpr float FOOD_ROWS[] = {219, 106};
constexpr float FOOD_SCALE = 0.85f;
constexpr float NAME_DROP = 48; // below the middle of a food
constexpr float FOOD_NAME_WIDTH = 114;
constexpr int EMPTY = 1; // lies on a food that has run out

const TextStyle FACT{.size = 24, .color = Colors::HEADING};
const TextStyle GAIN{.size = 24, .color = Colors::VALUE};
const TextStyle FOOD_NAME{.size = 18, .color = Colors::HEADING};
const TextStyle HINT{.color = {216, 160, 110}};

constexpr int ATTRIBUTES = 4;
// In the order of PET_ATTRIBUTE_KEYS and of the numbers from PET_HP on, as one index serves all
// three.
constexpr const char* GROWTH_KEYS[ATTRIBUTES] = {"hp_up", "ap_up", "dp0_up", "dp1_up"};

// Sweets in each tenth of a second.
int appetite(int secondsHeld)
{
    // A value of 1 gives 3 a tick, about 30 sweets a second; 2 gives 10, 3 and 4 give 40, and from
    // 5 on it is 90. feedOn() doesn't call this with 0.
    if (secondsHeld >= 5)
        return 90;
    if (secondsHeld >= 3)
        return 40;
    return secondsHeld == 2 ? 10 : 3;
}

int highestLevel()
{
    return user->getBaseSystemMap()["user_lv_limit"].asInt();
}

int foodAt(int place)
{
    return user->getBaseSystemMap()["pet_uplv_items"][place].asInt();
}

int placeOf(int food)
{
    // Ends at FOODS when the item is none of the foods.
    int place = 0;
    while (place < FOODS && foodAt(place) != food)
        ++place;
    return place;
}

class LevelPane : public BenchPane
{
public:
    bool init() override;
    void pressed(int button) override;
    void answered(Package& reply) override;

protected:
    void fill() override;

private:
    void addFacts();
    void addFoods();
    void markEmpty(Node* food);

    PetGrowth::Limits limits() const;
    bool isFullGrown() const;
    void showGrowth();
    void showExp();

    bool foodTouched(Node* food, const Touch& touch);
    void feedOn();
    bool feedOnce();
    void lifted();
    void offer(int food);
    void send(int food, int count);

    Meter* exp = nullptr;
    Label* level = nullptr;
    std::array<Label*, ATTRIBUTES> gains{};

    PetGrowth pet; // as it is, or as it will be when the finger lifts
    HeldFinger finger;
    Node* food = nullptr; // under the finger
    int owned = 0;        // of it, at first
    int fed = 0;
    ValueVector sent; // food and count
};

bool LevelPane::init()
{
    every(TICK, "feed", [this](float) { feedOn(); });
    return BenchPane::init();
}

PetGrowth::Limits LevelPane::limits() const
{
    // Holds the ID by value, as the function is handed out with the limits and used after this
    // method has returned.
    const auto expFrom = [petID = petID()](int petLevel) {
        return expToNextLevel(user->getBasePetExpMap()[IntToStr(petLevel)], user->getBasePetDataMap()[petID]);
    };
    return {.trainer = user->level, .highest = highestLevel(), .expFrom = expFrom};
}

bool LevelPane::isFullGrown() const
{
    return pet.level >= highestLevel();
}

// --- What is shown

void LevelPane::fill()
{
    // BenchPane::refill() has just removed the children, and `food` may point to one of them; with
    // the finger up and `food` cleared, the timer can't touch it.
    finger.up();
    food = nullptr;
    fed = 0;
    const Value& record = user->getUserPetsMap()[petID()];
    pet = {.level = record["petLv"].asInt(), .exp = record["petExp"].asInt()};
    addFacts();
    addFoods();
}

void LevelPane::addFacts()
{
    addField(this, FIELD_BOTTOM, FIELD_HEIGHT);
    level = add(Label::create("", FACT), {.at = {NAME, FIRST_ROW}, .anchor = MIDDLE_LEFT});
    Meter::Look bar;
    if (isFullGrown())
        bar.text = {.size = 18, .color = Colors::TOO_MUCH, .outline = {{255, 254, 209}, 2}};
    exp = add(Meter::create(bar), {.at = {VALUE, FIRST_ROW}, .anchor = MIDDLE_LEFT});
    showExp();

    const Value& record = user->getUserPetsMap()[petID()];
    const Value& row = user->getBasePetDataMap()[petID()];
    std::vector<AttributeLine> lines;
    for (int i = 0; i < ATTRIBUTES; ++i)
    {
        lines.push_back({PET_HP + i, attributeText(PET_HP + i, record[PET_ATTRIBUTE_KEYS[i]].asFloat())});
        const float y = FIRST_ROW - ROW_STEP * float(i + 1);
        // Multiplied in 64 bits and then clamped, so that a large growth can't overflow: 120 a
        // level at level 50 shows 6000.
        const std::string gain = IntToStr(clampToInt(int64_t(row[GROWTH_KEYS[i]].asInt()) * pet.level));
        gains[i] = add(Label::create(isFullGrown() ? lang("yimanji") : gain, GAIN),
                       {.at = {GROWTH, y}, .anchor = MIDDLE_LEFT});
        if (!isFullGrown())
            add(Sprite::create("ui_jinglljiahao.png"), {.at = {PLUS, y}});
    }
    add(createAttributeLines(
            lines, {.columns = 1, .step = {0, ROW_STEP}, .valueColumn = VALUE - NAME, .name = FACT, .value = FACT}),
        {.at = {NAME, FIRST_ROW - ROW_STEP}});
}

// A pet that has just reached the highest level still shows the bar of the one before.
void LevelPane::showExp()
{
    level->setText(formatText(lang("jibie"), pet.level));
    // `fed` tells a pet that got there under this finger from one that was there before. With a
    // highest level of 100, the first shows its exp against the step from 99; the next refill sets
    // `fed` to 0 and the bar shows as full.
    if (isFullGrown() && fed == 0)
        exp->showFull(lang("yimanji"));
    else
        exp->show(pet.exp, limits().expFrom(isFullGrown() ? pet.level - 1 : pet.level));
}

void LevelPane::addFoods()
{
    for (int place = 0; place < FOODS; ++place)
    {
        const int id = foodAt(place);
        // Three to a row, at a quarter, half and three quarters of the width: place 4 is the
        // second in the second row, so half the width and y 106.
        const Vec2 at{width() * float(place % 3 + 1) / 4, FOOD_ROWS[place / 3]};
        Node* icon = add(user->getItemSpirte(IntToStr(id), true), {.at = at, .tag = id, .scale = FOOD_SCALE});
        if (user->getItemNumberInBag(id) == 0)
            markEmpty(icon);
        // A cancelled touch sends nothing; refill() brings back the stored level and counts.
        icon->onTouch({.began = [this, icon](const Touch& touch) { return foodTouched(icon, touch); },
                       .ended = [this](const Touch&) { lifted(); },
                       .cancelled = [this](const Touch&) { refill(); }});
        shrinkToWidth(add(Label::create(lang(formatText("d_jinglingjingyan%02d", place + 1)), FOOD_NAME),
                          {.at = at - Vec2{0, NAME_DROP}}),
                      FOOD_NAME_WIDTH);
    }
    add(Label::create(lang(isFullGrown() ? "xtts011" : "jlsjjm07"), HINT), {.at = {width() / 2, 22}});
}

void LevelPane::markEmpty(Node* icon)
{
    if (!icon->child(EMPTY))
        icon->add(Sprite::create("ui_wupinyaan.png"), {.at = icon->size().center(), .tag = EMPTY});
}

// --- The finger

bool LevelPane::foodTouched(Node* icon, const Touch& touch)
{
    if (!icon->contains(touch))
        return false;
    food = bench()->buttonsEnabled ? icon : nullptr;
    if (!food)
        return true; // it waits, as buttons do
    // The bag stays as it is until the server answers, so what is left is shown as owned - fed.
    owned = user->getItemNumberInBag(icon->tag());
    fed = 0;
    finger.down();
    return true;
}

void LevelPane::feedOn()
{
    const int held = finger.held();
    if (!held)
        return;
    const int levelBefore = pet.level, fedBefore = fed;
    // Stops early when feedOnce() refuses: with 12 left, a tick worth 40 feeds at most 12.
    for (int i = appetite(held); i > 0 && feedOnce(); --i)
        ;
    if (fed == fedBefore)
        return;

    showExp();
    SetLabelText(food, IconParts::MARK_TAG, IntToStr(owned - fed));
    if (fed == owned)
        markEmpty(food);
    if (pet.level != levelBefore)
        showGrowth();
}

bool LevelPane::feedOnce()
{
    const PetGrowth::Limits most = limits();
    if (fed >= owned || !pet.isHungry(most))
        return false;
    ++fed;
    pet.eat(user->getBaseItemMap()[IntToStr(food->tag())]["value"][0].asInt(), most);
    return true;
}

// What the pet will be without its equipment.
void LevelPane::showGrowth()
{
    const std::string stars = user->getUserPetsMap()[petID()]["petStar"].asString();
    const ValueVector values = user->updatePetBaseAttr(petID(), pet.level, stars, {});
    for (int i = 0; i < ATTRIBUTES; ++i)
        gains[i]->setText(IntToStr(values[i].asInt()));
}

void LevelPane::lifted()
{
    // Before the returns below, so that the feeding stops in each case.
    const bool tapped = finger.up();
    if (!food || !bench()->buttonsEnabled)
        return;
    const int id = food->tag();
    // The stored level, not the tried one: a pet fed from 99 to a highest level of 100 by this
    // finger must still be sent, and not be told that it is full grown.
    const int petLevel = user->getUserPetsMap()[petID()]["petLv"].asInt();
    const bool outgrown = petLevel > user->level;
    if (owned == 0 && (tapped || pet.isHungry(limits())))
        return offer(id);
    if (petLevel >= highestLevel())
        return bench()->showTips(lang("xtts005"));
    if (owned == 0 || outgrown)
        return bench()->showTips(formatText(lang("xtts017"), pet.trainerNeeded(limits())));
    // A finger that lifts before the first tick has fed nothing yet, and still means one sweet.
    send(id, std::max(fed, 1));
}

// The guide feeds without a finger.
void LevelPane::pressed(int button)
{
    // Tags 1112001 to 1112006 stand for places 0 to 5; others are ignored.
    const int place = button - FIRST_GUIDED;
    if (place < 0 || place >= FOODS)
        return;
    const int id = foodAt(place);
    if (user->getItemNumberInBag(id) > 0)
        send(id, 1);
    else
        offer(id);
}

void LevelPane::offer(int id)
{
    const int limit = user->getBaseItemMap()[IntToStr(id)]["quick_buy_lv_limit"].asInt();
    if (user->level < limit)
        return bench()->showTips(formatText(lang("xtts090"), limit));
    bench()->openPopup(ItemGetQuickly::create(id));
}

// --- The server

void LevelPane::send(int id, int count)
{
    // The reply brings only level and exp, so what was used up has to be remembered here.
    sent = {id, count};
    logLine("升级宠物:%s 使用物品:%i 数量:%i 预定级别:%i 预定经验:%i", petID().c_str(), placeOf(id) + 1, count,
            pet.level, pet.exp);
    bench()->ask([&] { message->sendPetLvUp(StrToInt(petID()), id, count); });
}

void LevelPane::answered(Package& reply)
{
    const int newLevel = readLevel(reply);
    const int newExp = reply.getInt();
    if (!reply.complete())
        return;
    logLine("宠物新级:%i 新经验:%i 升级物品[%i]:%i", newLevel, newExp, sent[0].asInt(), sent[1].asInt());
    // Compared before changePet(), after which both levels would be equal.
    const bool risen = newLevel != user->getUserPetsMap()[petID()]["petLv"].asInt();
    pay(sent);
    user->changePet(petID(), [=](ValueMap& record) {
        record["petLv"] = newLevel;
        record["petExp"] = newExp;
    });
    // Has to follow changePet(): it redraws the bench, and fill() then reads the new level and
    // exp.
    if (bench()->petHasGrown())
        message->sendSaveTutorial(0);
    if (risen)
        bench()->figure()->celebrate("shengjichenggong_1.png");
}
}

BenchPane* createLevelPane()
{
    return make<LevelPane>();
}
