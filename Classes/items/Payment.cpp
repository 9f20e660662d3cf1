/*
 * Checks a price against what the player owns, and takes it away. Both canPay and pay read the
 * price through amountsIn and multiply each count by times. pay doesn't check anything itself, so
 * canPay has to come first. canPay stops at the first shortage, so the player hears of one thing
 * at a time.
 */
#include "items/Payment.h"

#include "items/DialogBuyRes.h"
#include "player/Amounts.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Question.h"
#include "ui/Screens.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr struct
{
    int id;
    const char* tip;
} MISSING[] = {{MONEY_ARENA, "xtts153"}, {MONEY_TRIAL, "xtts152"}, {MONEY_GUILD, "xtts230"}, {MONEY_TALENT, "xtts128"}};
constexpr const char* ITEM_MISSING = "xtts083";

int64_t owned(int id)
{
    // Experience is read from its own field; the rest is counted like items, currencies included.
    return id == MONEY_EXP ? user->exp : user->getItemNumberInBag(id);
}

void offerDiamonds(BaseLayer* screen)
{
    askFirst(screen, lang("xtqr001"), {screen, [screen] { screen->openScreen(Screens::recharge()); }});
}

void tellWhatIsMissing(BaseLayer* screen, int id)
{
    if (id == MONEY_GOLD)
        return DialogBuyRes::CreateByType(screen, BUY_GOLD, true);
    if (id == MONEY_STAMINA)
        return DialogBuyRes::CreateByType(screen, BUY_STAMINA, true);
    if (id == MONEY_DIAMOND)
        return offerDiamonds(screen);
    const auto* missing = std::ranges::find(MISSING, id, [](const auto& entry) { return entry.id; });
    screen->showTips(lang(missing == std::end(MISSING) ? ITEM_MISSING : missing->tip));
}
}

bool canPay(BaseLayer* screen, const ValueVector& price, const char* tip, int times)
{
    for (const auto& [id, count] : amountsIn(price))
    {
        // Multiplied in 64 bits: 300000 * 10000 would overflow an int and could pass as
        // affordable. Entries with id 0 cost nothing.
        if (id == 0 || owned(id) >= int64_t(count) * times)
            continue;
        if (tip)
            screen->showTips(lang(tip));
        else
            tellWhatIsMissing(screen, id);
        return false;
    }
    return true;
}

void pay(const ValueVector& price, int times)
{
    for (const auto& [id, count] : amountsIn(price))
    {
        // The product is brought back into the range of an int, which the calls below take.
        const int amount = clampToInt(int64_t(count) * times);
        // Stamina is a field of its own, so it is tested before the general case of currencies.
        if (id == MONEY_STAMINA)
            user->stamina -= amount;
        else if (user->isMoneyTypeByID(id))
            user->addMoneyValueByType(MoneyType(id), -amount);
        else if (id != 0)
            user->setItemNumberChange(id, -amount);
    }
}
