/*
 * Runs a floor that sells buffs for stars. The answer to enterFloor lists the buffs, from which
 * the cards are built; until then cards is null. A press on a card remembers its tag in asked, and
 * the server's answer marks that card as bought and refreshes the stars.
 */
#include "challenge/TrialBuffLayer.h"

#include "challenge/BuffCards.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Question.h"
#include "ui/Texts.h"

namespace
{
constexpr Vec2 STARS{-60, 70}; // from the middle of the lower edge
constexpr float CARDS_DROP = 10;
}

bool TrialBuffLayer::init()
{
    addFrame("ui_xbiaoti_goumaizyzt.png", 90);
    addBackButton();
    stars = addStars(this, Vec2{width() / 2, 0} + STARS);
    enterFloor();
    return true;
}

// --- What the player does

void TrialBuffLayer::close()
{
    // No question where nothing can be lost: the offers haven't come, all are sold, or no star is
    // left to spend.
    if (!cards || cards->isSoldOut() || user->trialStar == 0)
        return TrialPopup::close();
    askFirst(this, lang("xtqr012"), {this, [this] { TrialPopup::close(); }}, {.size = {410, 210}});
}

void TrialBuffLayer::buy(Node* card)
{
    // Kept in a member because the answer is matched to its card by it.
    asked = card->tag();
    if (cards->canBuy(asked))
        ask([this] { message->sendTrialBuyBuff(asked); });
}

// --- What the server answers

void TrialBuffLayer::answered(Package& reply)
{
    if (reply.command == TRIAL_LEVEL_INFO)
        return showOffers(reply);
    cards->bought(asked);
    stars->setText(IntToStr(user->trialStar));
    updataUserInfo();
}

void TrialBuffLayer::showOffers(Package& reply)
{
    std::vector<BuffOffer> offers;
    for (const int buff : reply.getInts())
        offers.push_back({buff});
    if (!reply.complete())
        return;
    // Only after a whole reply, so a broken one neither moves the tower on nor shows cards.
    tower.climb();
    cards = add(BuffCards::create(tower, floor, offers, button(this, &TrialBuffLayer::buy)),
                {.at = size().center() - Vec2{0, CARDS_DROP}});
}
