/*
 * Shows how much of a material the player has and what it can be turned into, and sends the
 * exchange. The offer is looked up once, when the dialog is constructed, and may be missing; the
 * dialog still opens then, with its buttons disabled. A press goes through exchange(), which notes
 * how many times the price is due, and answered() charges that much once the reply has been read
 * in full.
 */
#include "bag/ExchangeItem.h"

#include "items/Payment.h"
#include "items/Rewards.h"
#include "player/GameUser.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
enum Tag
{
    MAKE_ONE = 16,
    MAKE_ALL = 17,
    CLOSE = 18
};
constexpr Size PANEL{468, 308};
constexpr float FIELD_BOTTOM = 65, FIELD_HEIGHT = 188;
constexpr Vec2 TITLE{PANEL.width / 2, 289};
constexpr Vec2 ICON{66, 187};
constexpr float TEXT_X = 124;
constexpr float BUTTON_Y = 38;

const TextStyle TEXT{.color = {252, 247, 219}};
const TextStyle COUNT{.color = {61, 223, 86}};
constexpr Color DESCRIPTION{255, 200, 93};

std::string nameOf(int itemID)
{
    return user->getItemNameByID(IntToStr(itemID));
}
}

bool ExchangeItem::init()
{
    TitledPanel* panel = addPanel(this, {.size = PANEL, .corner = {5, 12}, .closeTag = CLOSE, .shade = 0, .growth = 0});
    addField(panel, FIELD_BOTTOM, FIELD_HEIGHT, "ui_shurukuang.png");
    panel->add(Label::create(lang("hecheng"), TEXT), {.at = TITLE, .anchor = TOP_CENTER});
    addMaterial(panel);
    addOffer(panel);
    return true;
}

void ExchangeItem::addMaterial(Node* panel)
{
    panel->add(user->getItemSpirte(IntToStr(material), false), {.at = ICON});
    panel->add(Label::create(nameOf(material), TEXT), {.at = {TEXT_X, 216}, .anchor = MIDDLE_LEFT});
    const int owned = user->getItemNumberInBag(material);
    // With 12 owned and a cost of 5 this reads "12/5"; without an offer it is just "12".
    addFact(panel, lang("sdjm007"), TEXT, offer ? formatText("%i/%i", owned, offer->cost) : IntToStr(owned), COUNT,
            {TEXT_X, 185}, 10);
    Sprite* track = panel->add(Sprite::create("ui_jindut_down.png"), {.at = {TEXT_X, 158}, .anchor = MIDDLE_LEFT});
    track->add(ProgressBar::create("ui_jindut_up.png"), {.at = track->size().center()})
        ->setPercent(offer ? percentOf(owned, offer->cost) : 0);
}

void ExchangeItem::addOffer(TitledPanel* panel)
{
    if (offer)
        panel->add(createColorTTF(formatText(lang("hcxt002"), offer->cost, nameOf(material), nameOf(offer->itemID)),
                                  DESCRIPTION, "", 20, 395),
                   {.at = {35, 129}, .anchor = TOP_LEFT});

    const auto addButton = [&](const char* caption, int tag, Amount amount, float x) {
        MenuItem* item = createTextButton(caption, BLUE_BUTTON, button(this, [this, amount] { exchange(amount); }));
        // This also guards exchange(), which uses the offer without checking that there is one.
        item->setEnabled(offer.has_value());
        if (!offer)
            grayOut(item);
        panel->menu()->add(item, {.at = {x, BUTTON_Y}, .tag = tag});
    };
    addButton("hcxt003", MAKE_ONE, ONE, 117);
    addButton("hcxt001", MAKE_ALL, ALL, 351);
}

void ExchangeItem::exchange(Amount amount)
{
    if (!canPay(this, offer->price()))
        return;
    // Owning 17 at a cost of 5 gives 3 times, with 2 left over. The division is sound because
    // exchangeOf() returns only offers with a cost above zero. The server is told just one or all,
    // so the number is kept here for the charge.
    times = amount == ALL ? user->getItemNumberInBag(material) / offer->cost : 1;
    ask([this, amount] { message->sendExchangeItem(offer->id, amount == ALL); });
}

void ExchangeItem::answered(Package& reply)
{
    const ValueVector made = readExchanged(reply);
    // A reply cut short leaves the dialog open and charges nothing.
    if (!reply.complete())
        return;
    // Widened before multiplying, so a large total can't overflow int; a cost of 5 taken 3 times
    // is logged as -15.
    logLine("消耗物品 %i x %i", offer->costID, clampToInt(-int64_t(offer->cost) * times));
    pay(offer->price(), times);
    // Looked up while the dialog is still open, because the rewards are shown on that screen after
    // it closes.
    BaseLayer* bag = screenOf(this);
    close();
    receiveRewards(bag, made, Packs::KEPT);
}
