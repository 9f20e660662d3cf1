/*
 * Runs a box floor as a popup. Entering asks the server for the floor's info; that reply hands out
 * the floor's own rewards and moves the tower on. Pressing open checks that the player can pay and
 * sends a request, and its answer sets the diamonds left and shows what was in the box. The count
 * timesOpened ties it together: it sets the next price, decides whether leaving needs a question
 * and whether the lid animation plays.
 */
#include "challenge/TrialBoxLayer.h"

#include "items/MoneyTag.h"
#include "items/Payment.h"
#include "items/Rewards.h"
#include "player/GameUser.h"
#include "ui/Question.h"
#include "ui/SpineFile.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr float TITLE_DROP = 110, HINT_DROP = 165;
constexpr float BOX_DROP = 130;
constexpr Vec2 DIAMONDS{-220, -110}; // from the upper right corner
constexpr Vec2 PRICE{100, 130};      // from the middle of the lower edge, as are the buttons
constexpr Vec2 LEAVE{-100, 80}, OPEN{100, 80};
constexpr float LID_OPENS = 2.5f; // seconds

constexpr Color LIGHT{255, 254, 213}, RED{255, 0, 0};
const TextStyle TEXT{.size = 22, .color = LIGHT, .outline = {BLACK, 1}};
const MoneyTag::Look MONEY{.text = TEXT, .iconScale = 0.9f, .gap = 5};
}

bool TrialBoxLayer::init()
{
    addFrame("ui_xbiaoti_faxymbxx.png", TITLE_DROP);
    addBox();
    addMoney();
    addButtons();
    // Comes last, because updataUserInfo writes to both money tags without a null check and they
    // must exist before a reply arrives.
    enterFloor();
    return true;
}

void TrialBoxLayer::addBox()
{
    add(createColorTTF(lang("tgjm040"), TEXT), {.at = {width() / 2, height() - HINT_DROP}});
    box = add(SpineFile::createSpine("baoxiangui1"), {.at = size().center() - Vec2{0, BOX_DROP}});
    box->setScale(-1, 1);
    box->playSpineAnimLoop("load");
}

void TrialBoxLayer::addMoney()
{
    diamonds = add(MoneyTag::create(MONEY_DIAMOND, user->diamond, MONEY),
                   {.at = Vec2{width(), height()} + DIAMONDS, .anchor = MIDDLE_LEFT});
    // A copy of the shared look, so that the red for too high a price stays off the tag with the
    // player's own diamonds.
    MoneyTag::Look look = MONEY;
    look.tooMuch = RED;
    price = add(MoneyTag::create(MONEY_DIAMOND, TrialTower::boxPrice(0), look), {.at = Vec2{width() / 2, 0} + PRICE});
}

void TrialBoxLayer::addButtons()
{
    const Vec2 middle{width() / 2, 0};
    add(createTextButton("tgjm023", BLUE_BUTTON, button(this, &BaseLayer::close)), {.at = middle + LEAVE});
    add(createTextButton("tgjm021", BLUE_BUTTON, button(this, &TrialBoxLayer::open)), {.at = middle + OPEN});
}

void TrialBoxLayer::updataUserInfo()
{
    TrialPopup::updataUserInfo();
    diamonds->setAmount(user->diamond);
    price->setAmount(TrialTower::boxPrice(timesOpened));
}

// --- What the player does

void TrialBoxLayer::open()
{
    // The price follows from the boxes opened so far, the same count that updataUserInfo shows, so
    // the first box costs boxPrice(0).
    if (canPay(this, {MONEY_DIAMOND, TrialTower::boxPrice(timesOpened)}))
        ask([] { message->sendTrialBox(); });
}

void TrialBoxLayer::close()
{
    // Once a box has been opened, leaving needs no question.
    if (timesOpened > 0)
        return TrialPopup::close();
    askFirst(this, lang("xtqr013"), {this, [this] { TrialPopup::close(); }}, {.size = {410, 210}});
}

// --- What the server answers

void TrialBoxLayer::answered(Package& reply)
{
    // The climb is handed over as a callback of the rewards, not done here.
    if (reply.command == TRIAL_LEVEL_INFO)
        receiveRewards(this, reply, [this] { tower.climb(); });
    else
        opened(reply);
}

// The first time one sees the lid open before what was in the box.
void TrialBoxLayer::opened(Package& reply)
{
    // The order of reading is the order in the reply: diamonds first, then rewards. Nothing is
    // stored until the reply proves complete.
    const int left = reply.getInt();
    const ValueVector rewards = readRewards(reply);
    if (!reply.complete())
        return;
    user->diamond = left;
    // Compares the old count and then raises it: the first opening sees 0 and goes on to the lid,
    // the second sees 1 and goes straight to the rewards.
    if (timesOpened++ > 0)
        return receiveRewards(this, rewards);
    // Buttons stay off for the 2.5 seconds of the lid, so the player can neither open another box
    // nor leave before the rewards are shown.
    setEnableAllButtons(false);
    box->playSpineAnim("open", false);
    // The rewards are captured by copy, since this runs long after the function has returned.
    once(LID_OPENS, "box", [=, this](float) {
        setEnableAllButtons(true);
        receiveRewards(this, rewards);
    });
}
