/*
 * Sells diamonds for real money and shows what the VIP levels bring, as two views in one window
 * with a button to switch between them. The server's list sets the bonus of each tier, from which
 * the cards are made; a tap on a card starts a purchase. The base class runs that purchase and
 * calls goodsArrived when the server delivers, and this screen then takes over the new totals and
 * redraws the cards and the VIP bar.
 */
#include "events/Recharge.h"

#include "events/HuoDong.h"
#include "events/RechargeTable.h"
#include "events/TierCard.h"
#include "events/VipBar.h"
#include "events/VipPages.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/ScreenFrame.h"
#include "ui/Shelf.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
enum Tag
{
    BACK = 10,
    SWITCH_VIEW = 12
};

// In the window.
constexpr Size WINDOW{886, 542};
constexpr Rect FIELD{20, 15, 846, 428}, LIST{20, 35, 846, 408};
constexpr Vec2 VIP_SIGN{4, 452}, VIP_BAR{278, 469}, SWITCH{851, 515};
constexpr Vec2 DIVIDER{443, 447}, HINT{858, 11};
constexpr Size DIVIDER_SIZE{874, 15};
constexpr float CARD_GAP = 12;

const TextStyle HINT_TEXT{.size = 18, .color = Colors::HEADING};
}

// The base class sends this message again and again until the goods are there. The VIP pages open
// at the player's present level.
Recharge::Recharge() : PayingScreen(&Message::sendRechargeResult), vipPage(user->vipLevel) {}

void Recharge::initUI(RechargeType type)
{
    setTag(TAG);
    const ScreenFrame frame =
        addScreenFrame(this, {.title = "ui_biaotizi_czhi.png", .window = WINDOW, .windowDrop = 26, .backTag = BACK});
    window = frame.window;
    addField(window, FIELD);
    window->add(Sprite::create("ui_zun_juese.png"), {.at = VIP_SIGN, .anchor = BOTTOM_LEFT});
    window->add(NineSlice::create("ui_zun_fengexian.png", DIVIDER_SIZE), {.at = DIVIDER});
    addCounter();
    showVipLevel();
    // Has no picture yet: show sets it, and so has to come after this and after addCounter.
    switchButton = frame.menu->add(MenuItem::create(nullptr, button(this, &Recharge::switchView)),
                                   {.at = frame.origin + SWITCH, .anchor = TOP_RIGHT, .tag = SWITCH_VIEW});
    show(type);
    takeTouches({this, &Recharge::touched});
    ask([] { message->sendRechargeList(); });
}

// The hint and the shelf share a parent so that show can hide both at once.
void Recharge::addCounter()
{
    counter = window->add(Node::create());
    counter->add(Label::create(lang("vipjm013"), HINT_TEXT), {.at = HINT, .anchor = BOTTOM_RIGHT});
    shelf = counter->add(ScrollView::create(LIST.size(), Scroll::HORIZONTAL), {.at = LIST.origin()});
}

// What shows activities has to ask for them anew after a purchase, and so it goes with this screen.
void Recharge::close()
{
    // Fetched before leave, after which this screen may be gone. The Ref keeps the opener alive
    // until its tag has been checked.
    const Ref<BaseLayer> opener = screenOf(this);
    leave();
    if (opener && opener->tag() == HuoDong::TAG)
        opener->close();
}

// --- What the player does

void Recharge::switchView()
{
    show(shown == RECHARGE_TIERS ? RECHARGE_VIP : RECHARGE_TIERS);
}

void Recharge::show(RechargeType type)
{
    const bool showsVip = type == RECHARGE_VIP;
    // Made when first wanted and then just hidden, so the pages keep their state when the player
    // switches back and forth.
    if (showsVip && !vipPages)
        vipPages = window->add(VipPages::create(vipPage), {.at = LIST.origin(), .anchor = BOTTOM_LEFT});
    shown = type;
    counter->setVisible(!showsVip);
    if (vipPages)
        vipPages->setVisible(showsVip);
    switchButton->setNormalNode(createMenuSprite(showsVip ? "vipjm010" : "vipjm005", BLUE_BUTTON));
}

void Recharge::touched(const Touch& touch)
{
    // Taps count while the tiers are in view; the hidden shelf mustn't sell anything.
    const Node* card = shown == RECHARGE_TIERS ? shelf->tappedRow(touch) : nullptr;
    if (!card)
        return;
    // The card's tag has to be the id of its tier. The row is copied by buy, so a new list can't
    // change a purchase under way.
    for (const Value& tier : tiers)
        if (tier["id"].asInt() == card->tag())
            return buy(tier);
}

// --- What the server answers

void Recharge::answered(Package& reply)
{
    // Has to come first: replies about a purchase would otherwise end up with the VIP pages.
    if (isUnderWay(reply))
        return;
    if (reply.command == RECHARGE_LIST)
        readTiers(reply);
    else if (vipPages)
        vipPages->answered(reply);
}

void Recharge::readTiers(Package& reply)
{
    // Filled apart from the members, so that a reply cut short leaves the cards as they are.
    std::map<int, int> list;
    reply.getList([&] {
        const int tier = reply.getInt();
        list[tier] = reply.getByte();
        logLine("ID:%i 状态:%i", tier, list[tier]);
    });
    if (!reply.complete())
        return;
    tiers = rechargeTiers();
    bonuses = list;
    showTiers();
}

// The numbers are new totals, not gains, and are written once all four have been read. After a
// short reply nothing changes here, and the base class keeps waiting.
void Recharge::goodsArrived(Package& reply)
{
    const int bonus = reply.getByte();
    const int diamonds = reply.getInt();
    const int vipLevel = reply.getInt();
    const int vipExp = reply.getInt();
    if (!reply.complete())
        return;
    user->diamond = diamonds;
    user->vipLevel = vipLevel;
    user->vipExp = vipExp;
    // The order is still known at this point, since the base class forgets it after this method
    // returns; goods would throw otherwise.
    bonuses[goods()["id"].asInt()] = bonus;
    showTiers();
    showVipLevel();
    updataUserInfo();
    showTips("充值成功");
}

// --- What it shows

void Recharge::showTiers()
{
    std::vector<Node*> cards;
    // A tier that the server's list left out counts as having the bonus 0.
    for (const Value& tier : tiers)
        cards.push_back(createTierCard(tier, bonuses[tier["id"].asInt()]));
    shelf->refill([&] { fillShelf(shelf, cards, CARD_GAP); });
}

void Recharge::showVipLevel()
{
    // The bar is made from the user's current values, so it is replaced as a whole. On the first
    // call there is neither an old bar nor VIP pages.
    if (vipBar)
        vipBar->removeFromParent();
    vipBar = window->add(createVipBar(), {.at = VIP_BAR});
    if (vipPages)
        vipPages->pointAtGift();
}
