/*
 * Offers up to three gift packs and keeps their buttons in step with what the server says is
 * bought. init takes the packs from the table and asks for their state; the buttons appear only
 * once readPacks has that answer. Buying goes through the inherited payment, and goodsArrived then
 * books the result. A pack's index in packs sets both its column and its caption, so the order
 * must stay as loaded.
 */
#include "events/RechargeGiftLayer.h"

#include "events/RechargeTable.h"
#include "items/ItemDialog.h"
#include "items/RewardIcons.h"
#include "items/Rewards.h"
#include "player/GameUser.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
// From the dearest pack, which stands on the right.
constexpr const char* CAPTIONS[] = {"meirongchongzhi3", "meirongchongzhi2", "meirongchongzhi1"};
constexpr float FROM_THE_RIGHT = 140, STEP = 260;
constexpr float PACK_Y = 214, BUTTON_Y = 50;
constexpr Size PACK{196, 265};

const TextStyle BOUGHT{.size = 22, .outline = {BLACK, 1}};
}

bool RechargeGiftLayer::init()
{
    panel = addPanel(this, {.picture = "ui_meirichongzhi.png", .growth = 0});
    for (const Value& pack : giftPacks())
        if (packs.size() < int(std::size(CAPTIONS)))
            packs.push_back(pack);
    addPacks();
    ask([] { message->sendRechargeGiftInfo(); });
    return true;
}

float RechargeGiftLayer::middleOf(int place) const
{
    // Places count from the right edge: place 0 lies 140 from it, place 1 400 and place 2 660.
    return panel->width() - FROM_THE_RIGHT - STEP * float(place);
}

void RechargeGiftLayer::addPacks()
{
    // The touch areas are made once and look up the rewards when touched, so they show what
    // readPacks has put there since.
    for (int i = 0; i < packs.size(); ++i)
        showOnTouch(panel->add(Node::create(PACK), {.at = {middleOf(i), PACK_Y}, .anchor = CENTER}),
                    [this, i] { return createRewardLines(packs[i]["rewards"].asVector()); });
}

void RechargeGiftLayer::showButtons()
{
    // The whole menu is built anew, since a bought pack changes from a button to a label.
    if (buttons)
        buttons->removeFromParent();
    buttons = panel->add(Menu::create());
    for (int i = 0; i < packs.size(); ++i)
    {
        const Vec2 at{middleOf(i), BUTTON_Y};
        const int id = packs[i]["id"].asInt();
        if (bought.contains(id))
            buttons->add(Label::create(lang("meirongchongzhi4"), BOUGHT), {.at = at});
        else
            buttons->add(createTextButton(CAPTIONS[i], SMALL_GREEN_BUTTON, button(this, [this, i] { buy(packs[i]); })),
                         {.at = at, .tag = id});
    }
}

// --- What the server answers

void RechargeGiftLayer::answered(Package& reply)
{
    if (!isUnderWay(reply))
        readPacks(reply);
}

// What was bought before, and what is in each pack now.
void RechargeGiftLayer::readPacks(Package& reply)
{
    const std::vector<int> ids = reply.getInts();
    std::map<int, ValueVector> contents;
    reply.getList([&] {
        const int id = reply.getInt();
        contents[id] = readRewards(reply);
    });
    // Nothing is stored before the whole reply has been read, so a broken one leaves the old
    // state.
    if (!reply.complete())
        return;
    bought = {ids.begin(), ids.end()};
    // A pack that the reply doesn't mention keeps the contents it had.
    for (int i = 0; i < packs.size(); ++i)
        if (const auto content = contents.find(packs[i]["id"].asInt()); content != contents.end())
            packs[i]["rewards"] = content->second;
    showButtons();
}

void RechargeGiftLayer::goodsArrived(Package& reply)
{
    const int diamonds = reply.getInt();
    const ValueVector rewards = readRewards(reply);
    if (!reply.complete())
        return;
    // The reply carries the new total, not the amount added.
    user->diamond = diamonds;
    bought.insert(goods()["id"].asInt());
    showButtons();
    receiveRewards(this, rewards);
}
