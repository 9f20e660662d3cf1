/*
 * Compares a piece at its present quality with the next one and asks the server for that step.
 * fillForPiece() works out the items and the price with one common cost factor and keeps them in
 * needs and price; the icons and the price tag are drawn from these, and refine() checks the same
 * values when the button is pressed. At the highest quality just the full columns and the closing
 * line appear. The answer is handled by raisedForItems().
 */
#include "equipment/EquipPane.h"
#include "items/MoneyTag.h"
#include "items/NeedIcon.h"
#include "items/Payment.h"
#include "player/Amounts.h"
#include "player/GameUser.h"
#include "player/GrowthRules.h"
#include "ui/Colors.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

// Raises the quality of a piece, for items and a currency: gold, or for treasures the coins of the arena or the tower.
namespace
{
constexpr int REFINE = 27;

// Indexed by an item's position in the needs, so positions 0 to 3 have a place.
constexpr float NEED_X[] = {90, 180, 272, 362};
constexpr float NEED_Y = 165;
constexpr float BUTTON_Y = 80, PRICE_Y = 40;

const MoneyTag::Look PRICE{.text = {.color = Colors::PLAIN}, .tooMuch = Colors::TOO_MUCH, .iconScale = 0.6f};
const TextStyle HINT{.size = 16, .outline = {BLACK, 1}};

// Treasures are paid in coins that aren't for sale.
struct Coins
{
    int type;
    const char* source;
    const char* missing;
};
constexpr Coins COINS[] = {{MONEY_ARENA, "hbsm01", "xtts043"}, {MONEY_TRIAL, "hbsm02", "xtts042"}};

// A price is a pair, the currency first and the amount second. Null means a currency that isn't in
// the table, such as gold, and then there is neither a hint nor a special message.
const Coins* coinsIn(const ValueVector& price)
{
    const Coins* coins = std::ranges::find(COINS, price[0].asInt(), &Coins::type);
    return coins == std::end(COINS) ? nullptr : coins;
}

class RefinePane : public EquipPane
{
public:
    void answered(Package& reply) override { raisedForItems(reply, "petEquipAwake", "shengpinchengg.png"); }

protected:
    void fillForPiece() override;

private:
    Bonuses bonusesAt(int quality) const;
    void addNeeds();
    void addPrice();
    void refine();

    ValueVector needs, price; // of the next quality
};

void RefinePane::fillForPiece()
{
    if (state.quality >= highest(QUALITY))
    {
        addSteps(bonusesAt(state.quality));
        return addEnd();
    }
    EquipState next = state;
    ++next.quality;
    addSteps(bonusesAt(state.quality), next, bonusesAt(next.quality));

    const float factor = user->getRefineCost(petID(), slot);
    // Both lookups use the present quality: the step from 2 to 3 is priced by the row for 2.
    needs = user->checkEquipQualityNeedItem(state.quality, slot, factor);
    price = refinePrice(user->getBaseEquipQualityMap()[IntToStr(state.quality)], slot, factor);
    addTitle(lang("zbsp001"));
    addNeeds();
    buttons()->add(createTextButton("zbts005", ORANGE_BUTTON, button(this, &RefinePane::refine)),
                   {.at = {width() / 2, BUTTON_Y}, .tag = REFINE});
    addPrice();
}

EquipPane::Bonuses RefinePane::bonusesAt(int quality) const
{
    // The bonus grows evenly from nothing. With 0.05 per quality, quality 3 gives 0.15, shown as
    // "+15%" if it is a share.
    return bonusesIn(equip, "metallurgy", [&](const std::string& place) {
        return float(quality) * equip["metallurgy_value_add" + place].asFloat();
    });
}

void RefinePane::addNeeds()
{
    logLine("装备位置:%i", slot);
    for (int i = 0; const auto& [id, count] : amountsIn(needs))
    {
        logLine("  需要物品[%i]:%i x %i", i, id, count);
        if (id != 0 && count != 0)
            add(createNeedIcon(id, count), {.at = {NEED_X[i], NEED_Y}, .tag = FIRST_NEED + i});
        // Counts the entries that were left out too, so that places and tags stay fixed. With
        // entries 0 and 2 filled, the icons stand at 90 and 272 with the tags 141 and 143.
        ++i;
    }
}

void RefinePane::addPrice()
{
    // The price tag comes first because the hint is placed by its left edge: it ends 25 before it,
    // however wide the amount is.
    const Node* tag = add(MoneyTag::create(price[0].asInt(), price[1].asInt(), PRICE), {.at = {width() / 2, PRICE_Y}});
    if (const Coins* coins = coinsIn(price))
        add(Label::create(lang(coins->source), HINT), {.at = {tag->box().x - 25, PRICE_Y}, .anchor = MIDDLE_RIGHT});
}

void RefinePane::refine()
{
    const Coins* coins = coinsIn(price);
    // The currency is checked only when the items suffice. The slot is sent counted from 1.
    if (canPay(bench(), needs, "xtts088") && canPay(bench(), price, coins ? coins->missing : nullptr))
        bench()->ask([this] { message->sendPetEquipSP(StrToInt(petID()), slot + 1); });
}
}

BenchPane* createRefinePane()
{
    return make<RefinePane>();
}
