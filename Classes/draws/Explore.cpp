/*
 * Runs the screen of the draw pools, from the server's first answer to the next draw. init() only
 * asks for the state of the pools; readPools() fills `pools` from the reply and addCards() builds
 * the cards from that. A draw goes from clickButton() through requestDraw(), which checks pause
 * and money and notes the draw in `asked`, to drawn(), which needs that note to know what the
 * reply belongs to. reveal() then offers the same draw again, which leads back to requestDraw().
 */
#include "draws/Explore.h"

#include "draws/DrawPrice.h"
#include "draws/DrawReveal.h"
#include "draws/ExplorePreview.h"
#include "guide/Tutorial.h"
#include "items/DialogBuyRes.h"
#include "items/Payment.h"
#include "player/Feature.h"
#include "player/GameUser.h"
#include "player/Report.h"
#include "ui/CountDown.h"
#include "ui/Question.h"
#include "ui/ScreenFrame.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr int BACK = 69;

// The tags have to match those in LOOKS in PoolCard.cpp: the cards put them on their buttons, and
// clickButton() finds pool and number of draws here.
constexpr struct
{
    int tag;
    DrawPool pool;
    int times; // 0: only a look at what there is
} BUTTONS[] = {{70, GOLD_POOL, 0},    {71, GOLD_POOL, 1},     {72, GOLD_POOL, 10}, {73, CRYSTAL_POOL, 0},
               {74, CRYSTAL_POOL, 1}, {75, CRYSTAL_POOL, 10}, {82, PET_POOL, 1},   {83, PET_POOL, 10}};

constexpr int FREE_GOLD = 5; // draws a day
// The same keys stand in LOOKS in PoolCard.cpp, where the cards make their red tips from them.
constexpr const char* GOLD_TIP = "KEY_RED_JB_CJ";
constexpr const char* CRYSTAL_TIP = "KEY_RED_ZS_CJ";

// From centre to centre. Three cards stand at -360, 0 and 360 from the middle, two at -200 and
// 200.
constexpr float CARD_STEP = 360, TWO_CARDS_STEP = 400;
constexpr float CARD_DROP = 25;
constexpr float NEXT_CARD = 0.2f; // seconds
}

bool Explore::init()
{
    setTag(TAG);
    addScreenFrame(this, {.title = "ui_biaotizi_tansuo.png", .backTag = BACK});
    takeTouches({this, &Explore::touched});
    ask([] { message->sendExploreEnter(); });
    return true;
}

void Explore::close()
{
    user->setSyncRedTipsMap(Report::DRAWS, false);
    leave();
}

// --- What the player does

void Explore::touched(const Touch& touch)
{
    // A card claims a touch that lies on it even when it does not turn, so the search ends there.
    for (auto& [pool, card] : cards)
        if (card.touched(touch))
            return;
}

void Explore::clickButton(Node* sender)
{
    if (!buttonsEnabled)
        return;
    const int tag = sender->tag();
    if (tag == BACK)
        return close();
    // The reveal's own tags are not in BUTTONS, so after this the search below finds nothing. The
    // tag was read beforehand because the reveal may close and take the sender along.
    if (auto* reveal = child<DrawReveal>(DrawReveal::TAG))
        reveal->clickButton(sender);
    // The check for the pool also keeps requestDraw() from adding an empty one through pools[].
    const auto* button = std::ranges::find(BUTTONS, tag, [](const auto& entry) { return entry.tag; });
    if (button == std::end(BUTTONS) || !pools.contains(button->pool))
        return;
    if (button->times == 0)
        openPopup(ExplorePreview::create(button->pool));
    else
        requestDraw({button->pool, button->times, false});
}

void Explore::requestDraw(Draw wanted)
{
    const PoolState& state = pools[wanted.pool];
    // The pause between free draws holds back single draws alone; ten can be drawn meanwhile.
    if (wanted.times == 1 && secondsUntil(state.freeFrom) > 0)
        return showTips(lang("xtts241"));
    const DrawOffer::Price price = state.offer.price(wanted.times);
    // Too little gold leads to an offer to buy some; other prices are left to canPay().
    if (price.id == MONEY_GOLD && user->gold < price.amount)
        return askFirst(this, lang("xtqr011"), {this, [this] { DialogBuyRes::CreateByType(this, BUY_GOLD, true); }});
    if (!canPay(this, {price.id, price.amount}))
        return;
    // Noted only once the checks have passed, so a refused draw does not change how a reply is
    // read.
    asked = wanted;
    ask([wanted] { message->sendExplore(wanted.pool, wanted.times); });
}

// --- The cards

void Explore::addCards()
{
    const bool hasPets = pools.contains(PET_POOL);
    const float step = hasPets ? CARD_STEP : TWO_CARDS_STEP;
    Vec2 at = size().center() - Vec2{step * float(pools.size() - 1) / 2, CARD_DROP};
    float wait = 0;
    for (const auto& [pool, state] : pools)
    {
        // A pool that already has its card keeps it, so a second reply adds no second pair of
        // nodes to the screen.
        PoolCard& card = cards.try_emplace(pool, this, pool, at).first->second;
        if (!tutorial->isActive())
            card.popIn(wait);
        at.x += step;
        wait += NEXT_CARD;
    }
    showCards();
}

void Explore::showCards()
{
    for (auto& [pool, card] : cards)
        card.show(pools[pool], frontTips, backTips);
}

// Also reached when a card's countdown calls back and after resources were bought, as both can
// change what the cards show.
void Explore::updataUserInfo()
{
    HttpDelegate::updataUserInfo();
    showCards();
}

// --- What the server answers

void Explore::requestFailed(HttpOrder command)
{
    asked = GUIDED;
    HttpDelegate::requestFailed(command);
}

void Explore::requestFinished(Package* reply, std::string errorKey)
{
    // The reply is dealt with first, because drawn() still needs `asked`. Afterwards it returns to
    // GUIDED, for a draw that a guided step sends without requestDraw().
    HttpDelegate::requestFinished(reply, errorKey);
    asked = GUIDED;
}

void Explore::answered(Package& reply)
{
    if (reply.command == EXPLORE)
        drawn(reply, asked);
    else
        readPools(reply);
}

void Explore::readPools(Package& reply)
{
    // The order of these reads is the layout of the reply, and the last number is there only if
    // hasPets is set. Nothing is stored before complete() has confirmed that all of it came.
    const int goldPause = reply.getInt();
    const int freeGold = reply.getInt();
    const int goldDraws = reply.getInt();
    // Clamped so that the cast cannot give a state outside FREE to FULL.
    const auto one = DrawOffer::State(std::clamp<int>(reply.getByte(), DrawOffer::FREE, DrawOffer::FULL));
    const bool tenAtHalf = reply.getByte() == 1;
    const int crystalDraws = reply.getInt();
    const bool hasPets = reply.getByte() == 1;
    const int petDraws = hasPets ? reply.getInt() : 0;
    if (!reply.complete())
        return;
    logLine("金币探索 冷却:%i 免费次数:%i 次数:%i 水晶探索 单抽:%i 十连半价:%i 次数:%i", goldPause, freeGold, goldDraws,
            int(one), int(tenAtHalf), crystalDraws);
    logLine("精灵探索:%s", hasPets ? "Y" : "N");

    // A free draw counts as FREE even during the pause, which freeFrom tracks apart. With 3 left
    // and a pause of 120 seconds the card says 3 of 5, a single draw is refused for two minutes,
    // and the red tip stays off.
    pools[GOLD_POOL] = {
        .offer = {.pool = GOLD_POOL, .one = freeGold > 0 ? DrawOffer::FREE : DrawOffer::FULL, .made = goldDraws},
        .freeLeft = freeGold,
        .freeOf = FREE_GOLD,
        .freeFrom = momentIn(goldPause)};
    pools[CRYSTAL_POOL] = {.offer = {.pool = CRYSTAL_POOL, .one = one, .tenAtHalf = tenAtHalf, .made = crystalDraws},
                           .freeLeft = one == DrawOffer::FREE,
                           .freeOf = 1};
    // The server's flag is not enough: the player's level limit for the feature must come back
    // empty too.
    if (hasPets && user->getOpenLvLimit(Feature::LIMITED_PETS).empty())
        pools[PET_POOL] = {.offer = {.pool = PET_POOL, .made = petDraws}};
    user->setRedTip(GOLD_TIP, freeGold > 0 && goldPause == 0);
    user->setRedTip(CRYSTAL_TIP, one == DrawOffer::FREE);
    addCards();
}

void Explore::drawn(Package& reply, Draw draw)
{
    const auto result = receiveDraw(reply, draw.pool);
    if (!result)
        return;
    PoolState& state = pools[draw.pool];
    // Comes before the cards are shown anew and before reveal() asks for a price, so both already
    // count this draw.
    state.drew(draw.times);
    // Ten draws use up no free one, so they leave the tip alone; the pet pool has none.
    if (draw.times == 1 && state.freeLeft == 0 && draw.pool != PET_POOL)
        user->setRedTip(draw.pool == GOLD_POOL ? GOLD_TIP : CRYSTAL_TIP, false);
    updataUserInfo();
    reveal(*result, draw);
}

void Explore::reveal(const DrawResult& result, Draw draw)
{
    DrawReveal* reveal = DrawReveal::create(result, "choujiang", draw.isRepeat);
    reveal->offer(extraLine(result, draw.times), {.count = draw.times,
                                                  .price = createDrawPrice(pools[draw.pool].offer, draw.times),
                                                  .again = {this, [this, draw] {
                                                                // Goes through requestDraw() again, so pause and
                                                                // money are checked afresh. The `true` selects the
                                                                // short opening.
                                                                requestDraw({draw.pool, draw.times, true});
                                                            }}});
    openPopup(reveal);
}
