/*
 * Knows the ticket item of the league, its price and its daily limit, and builds the dialog that
 * asks how many to buy. The constructor takes these values from the tables, and the number owned
 * is looked up in the bag at each call. The dialog itself buys nothing: the amount goes to the
 * caller's callback.
 */
#include "arena/LeagueTickets.h"

#include "items/AmountDialog.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Texts.h"

namespace
{
constexpr Size PANEL{460, 288};
constexpr Vec2 ICON{70, 218};
constexpr float TEXT_X = 125, BOUGHT_Y = 205, PRICE_Y = 155;
constexpr Vec2 CHOOSER{205, 108}, TOTAL{205, PRICE_Y};
const TextStyle TEXT{.size = 22};
}

LeagueTickets::LeagueTickets()
{
    const Value& ticket = user->getBaseSystemMap()["league_item"];
    // The entry holds the item's id first and the daily limit second. The id must be set before
    // the price, which is looked up by it.
    item = ticket[0].asInt();
    dailyLimit = ticket[1].asInt();
    price = user->getBaseItemMap()[IntToStr(item)]["quick_buy_num"].asInt();
}

int LeagueTickets::owned() const
{
    return user->getItemNumberInBag(item);
}

BaseLayer* LeagueTickets::askHowMany(int boughtToday, Callback<void(int)> decided) const
{
    AmountDialog* dialog = AmountDialog::create({.question = formatText(lang("jlls003"), dailyLimit),
                                                 .most = dailyLimit - boughtToday,
                                                 .price = {MONEY_DIAMOND, price},
                                                 .size = PANEL,
                                                 .chooser = CHOOSER,
                                                 .total = TOTAL},
                                                std::move(decided));
    Node* panel = dialog->panel();
    const std::string id = IntToStr(item);
    const Node* icon = panel->add(user->getItemSpirte(id, false), {.at = ICON, .scale = 0.75f});
    // Hangs below the icon: half the height of its box and 5 more under its middle.
    panel->add(Label::create(user->getItemNameByID(id), TEXT),
               {.at = ICON - Vec2{0, icon->box().height / 2 + 5}, .anchor = TOP_CENTER});
    panel->add(Label::create(formatText(lang("jlls004"), boughtToday), TEXT),
               {.at = {TEXT_X, BOUGHT_Y}, .anchor = MIDDLE_LEFT});
    panel->add(Label::create(lang("jlls005"), TEXT), {.at = {TEXT_X, PRICE_Y}, .anchor = MIDDLE_LEFT});
    return dialog;
}
