/*
 * Shows a piece at its strength and one level further, with one price for a single level and one
 * for several. Each button first applies its own limit, in strengthenOnce() or
 * strengthenTenTimes(), and then passes the number of levels to strengthen(), which checks the
 * gold and asks the server. The answer carries the gold and the strength that result, so
 * answered() stores them as they are and leaves the rest to raised().
 */
#include "equipment/EquipPane.h"
#include "items/MoneyTag.h"
#include "items/Payment.h"
#include "player/GameUser.h"
#include "player/GrowthRules.h"
#include "player/PetRecord.h"
#include "ui/Colors.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

// Strengthens a piece by one level or by up to ten, for gold. One by one it gets as far as the player, ten at a time
// only as far as the pet.
namespace
{
enum Tag
{
    ONE = 28,
    TEN = 29
};
constexpr int LEVELS_AT_ONCE = 10;

constexpr float TEN_X = 138, ONE_X = 324;
constexpr float BUTTON_Y = 75, PRICE_Y = 32;
constexpr float TEXT_TOP = 200;

const TextStyle TEXT{.size = 22, .color = {205, 183, 135}, .box = {367, 55}};
const MoneyTag::Look PRICE{.text = {.color = Colors::HEADING}, .tooMuch = Colors::TOO_MUCH, .iconScale = 0.6f};

class StrengthPane : public EquipPane
{
public:
    void answered(Package& reply) override;

protected:
    void fillForPiece() override;

private:
    Bonuses bonusesAt(int strength) const;
    int levelsAtOnce() const; // below 1: the pet is in the way
    int price(int levels) const;
    void addButton(int tag, const char* caption, int levels, float x, void (StrengthPane::*pressed)());
    void strengthenOnce();
    void strengthenTenTimes();
    void strengthen(int levels);
};

void StrengthPane::fillForPiece()
{
    // Title and explanation stand before the check for the highest strength, so a full piece has
    // them too.
    addTitle(lang("zbqh001"));
    add(Label::create(lang("zbqh002"), TEXT), {.at = {width() / 2, TEXT_TOP}, .anchor = TOP_CENTER});
    if (state.strength >= highest(STRENGTH))
    {
        addSteps(bonusesAt(state.strength));
        return addEnd();
    }
    EquipState next = state;
    ++next.strength;
    addSteps(bonusesAt(state.strength), next, bonusesAt(next.strength));
    // levelsAtOnce() may be 0 or negative. The tag then shows the price of one level, while
    // pressing the button only brings up a message.
    addButton(TEN, "强化十次", std::max(1, levelsAtOnce()), TEN_X, &StrengthPane::strengthenTenTimes);
    addButton(ONE, "强化", 1, ONE_X, &StrengthPane::strengthenOnce);
}

EquipPane::Bonuses StrengthPane::bonusesAt(int strength) const
{
    // A fixed part plus a part for each level: with 32 and 8 per level, strength 10 gives 112, and
    // strength 0 still gives 32.
    return bonusesIn(equip, "property", [&](const std::string& place) {
        return float(strength) * equip["property_value_add" + place].asFloat() +
               equip["property_value" + place].asFloat();
    });
}

int StrengthPane::levelsAtOnce() const
{
    // The lower of the two limits counts. With a limit of 100, a pet at level 47 and a piece at
    // 42, five levels are possible; with the pet at 40 the result is -2.
    const int goal = std::min(highest(STRENGTH), user->getUserPetsMap()[petID()]["petLv"].asInt());
    return std::min(LEVELS_AT_ONCE, goal - state.strength);
}

int StrengthPane::price(int levels) const
{
    // Covers the given number of levels starting from the present strength, so it is a sum for the
    // whole step and not a price per level.
    return strengthPrice(user->getBaseEquipStrMap(), equip, state.strength, levels);
}

void StrengthPane::addButton(int tag, const char* caption, int levels, float x, void (StrengthPane::*pressed)())
{
    buttons()->add(createTextButton(caption, ORANGE_BUTTON, button(this, pressed)), {.at = {x, BUTTON_Y}, .tag = tag});
    add(MoneyTag::create(MONEY_GOLD, price(levels), PRICE), {.at = {x, PRICE_Y}});
}

void StrengthPane::strengthenOnce()
{
    // The bound is the player's level, so a single step is still possible when the piece has
    // already caught up with its pet.
    if (state.strength >= user->level)
        return bench()->showTips(lang("zbts002"));
    strengthen(1);
}

void StrengthPane::strengthenTenTimes()
{
    if (levelsAtOnce() < 1)
        return bench()->showTips(lang("xtts097"));
    strengthen(levelsAtOnce());
}

void StrengthPane::strengthen(int levels)
{
    // The price is worked out for the very number of levels that is sent, which can be less than
    // ten.
    if (canPay(bench(), {MONEY_GOLD, price(levels)}))
        bench()->ask([=, this] { message->sendPetEquipQH(StrToInt(petID()), slot + 1, levels); });
}

void StrengthPane::answered(Package& reply)
{
    // The gold is what the player has left, not the cost. It comes before the strength in the
    // reply, and neither is stored unless the reply is complete.
    const int gold = reply.getInt();
    const int strength = readLevel(reply);
    if (!reply.complete())
        return;
    user->gold = gold;
    raised("petEquipStreng", strength, "qianghuachengg.png");
}
}

BenchPane* createStrengthPane()
{
    return make<StrengthPane>();
}
