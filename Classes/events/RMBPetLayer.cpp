/*
 * Offers a pet to whoever has bought enough diamonds while the event lasts. The rewards are shown
 * at once from the table; the missing amount, the time left and the button wait for the server's
 * state. That state decides what the button does: lead to the recharge screen, claim, or nothing
 * more. A successful claim changes the state and swaps the button.
 */
#include "events/RMBPetLayer.h"

#include "items/RewardIcons.h"
#include "items/Rewards.h"
#include "player/GameUser.h"
#include "ui/CountDown.h"
#include "ui/Panel.h"
#include "ui/Screens.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr int OFFER = 1000; // in the table of activities
constexpr int ACTION = 105;

// On the panel.
constexpr Vec2 MISSING{370, 232}, TIME{370, 86};
constexpr float REWARDS = 370, REWARDS_Y = 154; // the middle of the first, from the right
constexpr Vec2 BUTTON{530, 40};

const TextStyle CAPTION{.size = 24, .outline = {BLACK, 1}};
const TextStyle MISSING_TEXT{.size = 24, .color = {255, 208, 73}, .outline = {BLACK, 1}};
const TextStyle TIME_TEXT{.size = 26, .outline = {BLACK, 1}};

Value offerRow()
{
    return user->getBaseHuoDongData()[IntToStr(OFFER)];
}

// The captions stand in the order of ClaimState's values, which serve as indices; a further state
// needs an entry here, or the index runs past the end.
const char* captionFor(ClaimState state)
{
    constexpr const char* CAPTIONS[] = {"vipjm010", "mrltjm03", "mrltjm04"};
    return CAPTIONS[int(state)];
}
}

bool RMBPetLayer::init()
{
    panel = addPanel(this, {.picture = "ui_czjl_di.png", .growth = 0, .shift = {0, -20}});
    panel->add(createRewardIcons(rewardsIn(offerRow()["rewards"][0]), {.scale = 0.8f}),
               {.at = {panel->width() - REWARDS, REWARDS_Y}});
    // Set before the request, as both act and the countdown built in readState depend on it.
    end = StrToLong(user->getHuoDongEndTime(OFFER));
    ask([] { message->sendHuoDongSpecial(OFFER); });
    return true;
}

void RMBPetLayer::showState()
{
    Menu* menu = panel->menu();
    // The button is replaced rather than changed, since this runs once more after the claim; the
    // tag finds the old one.
    menu->remove(ACTION);
    menu->add(createTextButton(captionFor(state), SMALL_ORANGE_BUTTON, button(this, &RMBPetLayer::act)),
              {.at = BUTTON, .tag = ACTION});
}

// --- What the player does

void RMBPetLayer::act()
{
    // The end is tested before the state, so an expired event gives the same tip even to those who
    // could have claimed.
    if (secondsUntil(end) == 0)
        return showTips(lang(Texts::EVENT_OVER));
    if (state == ClaimState::IN_PROGRESS)
        return toRecharge();
    if (state == ClaimState::CLAIMABLE)
        ask([] { message->sendHuoDongItemGet(OFFER, 0); });
}

void RMBPetLayer::toRecharge()
{
    // Looked up before close, after which this screen may be gone; the Ref keeps the one below
    // alive meanwhile.
    const Ref<BaseLayer> below = screenOf(this);
    close();
    if (below)
        below->openScreen(Screens::recharge());
}

// --- What the server answers

void RMBPetLayer::answered(Package& reply)
{
    if (reply.command == ACTIVITY_SPECIAL)
        return readState(reply);
    // Handed on instead of run here, so that the state changes when receiveRewards calls it and
    // not merely because a reply came.
    const auto note = [this] {
        state = ClaimState::CLAIMED;
        showState();
    };
    receiveRewards(this, reply, note, Packs::KEPT);
}

void RMBPetLayer::readState(Package& reply)
{
    // A list with anything in it means that the present has been claimed.
    const bool isClaimed = !reply.getInts().empty();
    // Each pair overwrites the one before: (1, 100), (2, 300) leaves 300, and an empty list leaves
    // 0.
    int bought = 0;
    reply.getList([&] {
        reply.getInt(); // what it counts: the last one is what the player has bought
        bought = reply.getInt();
    });
    if (!reply.complete())
        return;
    // With 500 required, 300 bought leave 200 missing, and 800 bought leave 0 rather than -300.
    const int missing = std::max(0, clampToInt(int64_t(offerRow()["conditions_value"][0].asInt()) - bought));
    if (isClaimed)
        state = ClaimState::CLAIMED;
    else
        state = missing == 0 ? ClaimState::CLAIMABLE : ClaimState::IN_PROGRESS;

    addFact(panel, "还需充值钻石：", CAPTION, IntToStr(missing), MISSING_TEXT, MISSING);
    // Added before the countdown, which starts 5 to the right of the caption's measured width.
    const Label* caption = panel->add(Label::create("剩余时间：", CAPTION), {.at = TIME, .anchor = MIDDLE_LEFT});
    const auto wording = [](int seconds) { return user->getCountDownDayToHMSStr(seconds); };
    panel->add(CountDown::create(end, {.text = TIME_TEXT, .wording = wording, .over = lang(Texts::EVENT_OVER)}),
               {.at = TIME + Vec2{caption->width() + 5, 0}, .anchor = MIDDLE_LEFT});
    showState();
}
