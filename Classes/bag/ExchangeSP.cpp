/*
 * Lays out the offers of the fragment exchange on a shelf that scrolls sideways, above a count of
 * the player's fragments. A tap on a cell leads by its tag to the offer and opens a GoodsDialog
 * for it. That dialog runs the purchase, but how to ask the server and how to read the reply are
 * handed to it from here. The shelf stays as it was built, while the count follows each update of
 * the user's data.
 */
#include "bag/ExchangeSP.h"

#include "bag/GoodsCell.h"
#include "bag/GoodsDialog.h"
#include "items/MoneyTag.h"
#include "items/Payment.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Panel.h"
#include "ui/Shelf.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr int CLOSE = 25;
constexpr Size PANEL{922, 563};
constexpr Vec2 TITLE{461, 529};
constexpr float TITLE_GAP = 50;
constexpr Rect FIELD{24, 47, 874, 440};
constexpr Rect LIST{43, 65, 836, 404};
constexpr float GAP = 5;

constexpr float FOOT_Y = 29;
constexpr Size NOTE{480, 30};
constexpr float FRAGMENTS_X = 68;
const TextStyle NOTE_TEXT{.size = 18, .color = Colors::PLAIN}, COUNT{.size = 22, .color = Colors::PLAIN};

// Both the cell and the dialog are made from this record, so they show the same goods and price.
// Fields not named here keep their defaults.
GoodsRecord goodsOf(const ExchangeOffer& offer)
{
    return {
        .id = offer.id, .itemID = offer.itemID, .count = offer.count, .money = offer.costID, .listPrice = offer.cost};
}
}

bool ExchangeSP::init()
{
    TitledPanel* panel =
        addPanel(this, {.size = PANEL, .corner = {3, 3}, .closeTag = CLOSE, .shade = 102, .growth = 0});
    addTitle(panel, Sprite::create("ui_xbiaoti_zbjzsp.png"), TITLE, TITLE_GAP);
    addList(panel);
    addFragments(panel);
    takeTouches({this, &ExchangeSP::touched});
    return true;
}

void ExchangeSP::addList(Node* panel)
{
    panel->add(NineSlice::create("ui_exchange_dikuang.png", FIELD.size()),
               {.at = FIELD.origin(), .anchor = BOTTOM_LEFT});
    list = panel->add(ScrollView::create(LIST.size(), Scroll::HORIZONTAL), {.at = LIST.origin()});
    std::vector<Node*> cells;
    // The offers come sorted by their numbers, and the cells keep that order.
    for (const ExchangeOffer& offer : offers)
        cells.push_back(GoodsCell::create(goodsOf(offer), false));
    fillShelf(list, cells, GAP);
}

void ExchangeSP::addFragments(Node* panel)
{
    // The tag is kept in a member so that updataUserInfo() can change its amount without
    // rebuilding the row.
    fragments = panel->add(MoneyTag::create(STAR_UP_FRAGMENT, user->getItemNumberInBag(STAR_UP_FRAGMENT),
                                            {.text = COUNT, .gap = 20, .icon = "ui_shengxing_suipianicon.png"}),
                           {.at = {FRAGMENTS_X, FOOT_Y}, .anchor = MIDDLE_LEFT});
    Node* note = panel->add(NineSlice::create("ui_neirdi.png", NOTE), {.at = {511, FOOT_Y}});
    note->add(Label::create(lang("sxtsjm16"), NOTE_TEXT), {.at = NOTE.center()});
}

void ExchangeSP::updataUserInfo()
{
    HttpDelegate::updataUserInfo();
    fragments->setAmount(user->getItemNumberInBag(STAR_UP_FRAGMENT));
}

void ExchangeSP::touched(const Touch& touch)
{
    const Node* cell = list->tappedRow(touch);
    if (!cell)
        return;
    // The cells were made from this same list, so the search finds an offer and its result can be
    // read without a check.
    const ExchangeOffer offer = *std::ranges::find(offers, cell->tag(), &ExchangeOffer::id);
    // Captures the offer by value, since the dialog calls this long after touched() has returned
    // and its locals are gone.
    const auto read = [offer](Package& reply) -> std::optional<ValueVector> {
        const ValueVector made = readExchanged(reply);
        // Has to come before the payment: an empty result tells the dialog that nothing was
        // bought.
        if (!reply.complete())
            return {};
        pay(offer.price());
        return made;
    };
    // The false asks for a single exchange, which matches the one price that is paid above.
    openPopup(GoodsDialog::create(goodsOf(offer),
                                  {.ask = [offer] { message->sendExchangeItem(offer.id, false); }, .read = read}));
}
