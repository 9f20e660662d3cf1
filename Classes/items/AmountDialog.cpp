/*
 * Puts a question, an AmountChooser, an optional total and one button on a panel. The chooser
 * calls showTotal() when its amount is set. confirm() passes the amount on only if the player can
 * pay; otherwise the dialog stays open.
 */
#include "items/AmountDialog.h"

#include "items/AmountChooser.h"
#include "items/MoneyTag.h"
#include "items/Payment.h"
#include "ui/Colors.h"
#include "ui/Panel.h"
#include "ui/Utils.h"

namespace
{
constexpr float FIELD_BOTTOM = 70;
constexpr float AROUND_FIELD = 90; // above and below it together
constexpr Vec2 QUESTION{125, 48};  // from the upper left corner
constexpr float BUTTON_Y = 35;

const TextStyle QUESTION_TEXT{.size = 24, .outline = {BLACK, 1}};
const TextStyle AMOUNT{.size = 22, .color = {119, 182, 255}};
const MoneyTag::Look PRICE{.text = {.size = 22}, .tooMuch = Colors::TOO_MUCH};
}

AmountDialog* AmountDialog::create(const Offer& offer, Callback<void(int amount)> decided)
{
    return make<AmountDialog>(offer, std::move(decided));
}

bool AmountDialog::init()
{
    box = addPanel(this, {.size = offer.size, .growth = 0});
    // At the default height of 228 the field is 138 high and reaches from 70 to 208.
    addField(box, FIELD_BOTTOM, offer.size.height - AROUND_FIELD);
    box->add(Label::create(offer.question, QUESTION_TEXT),
             {.at = {QUESTION.x, offer.size.height - QUESTION.y}, .anchor = MIDDLE_LEFT});
    chooser = box->add(AmountChooser::create({.most = offer.most,
                                              .showsMost = true,
                                              .fieldWidth = 80,
                                              .text = AMOUNT,
                                              .mostButton = 152,
                                              .mostStyle = SMALL_ORANGE_BUTTON},
                                             {this, &AmountDialog::showTotal}),
                       {.at = offer.chooser});
    // The price holds the kind of money and then the amount, and a total needs both. It starts as
    // the price of one because the chooser starts at 1.
    if (offer.total)
        total = box->add(MoneyTag::create(offer.price[0].asInt(), offer.price[1].asInt(), PRICE),
                         {.at = *offer.total, .anchor = MIDDLE_LEFT});
    box->menu()->add(createTextButton("queding", ORANGE_BUTTON, button(this, &AmountDialog::confirm)),
                     {.at = {offer.size.width / 2, BUTTON_Y}});
    return true;
}

void AmountDialog::showTotal()
{
    // Three at 70 each make 210.
    if (total)
        total->setAmount(chooser->amount() * offer.price[1].asInt());
}

void AmountDialog::confirm()
{
    const int amount = chooser->amount();
    if (!canPay(this, offer.price, offer.tooDear, amount))
        return;
    // Closing comes first, so whatever the callback opens comes after this dialog.
    close();
    decided(amount);
}
