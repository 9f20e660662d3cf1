/*
 * Runs a draw event for diamonds with a ranking by points and boxes that open at certain scores.
 * The row of the event is chosen once, in the constructor, and supplies prizes, thresholds, rules
 * and the figure in the middle. Draws, refreshes and boxes each pass their own checks and then
 * send a request, leaving in times, isRepeat and box what the reply will need. answered() sends
 * each reply to its reader by command, and the readers store complete data before they redraw the
 * ranking or the score.
 */
#include "events/HappyXSSCLayer.h"

#include "draws/DrawOffer.h"
#include "draws/DrawReveal.h"
#include "events/DaysLeft.h"
#include "events/DrawRanking.h"
#include "events/ScoreBoxes.h"
#include "items/MoneyTag.h"
#include "items/Payment.h"
#include "items/RewardIcons.h"
#include "items/Rewards.h"
#include "net/JSONTools.h"
#include "player/GameUser.h"
#include "player/Progress.h"
#include "ui/Colors.h"
#include "ui/CountDown.h"
#include "ui/DayClock.h"
#include "ui/Panel.h"
#include "ui/RulesDialog.h"
#include "ui/SpineFile.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr int REFRESH_PAUSE = 20; // seconds

// On the panel.
constexpr Rect RANKING{25, 190, 290, 210};
constexpr Rect PRIZES{727, 186, 112, 225};
constexpr Vec2 RANKING_HEADING{170, 422}, PRIZES_HEADING{783, 430};
constexpr Vec2 OWN_PLACE{27, 156}, OWN_SCORE{27, 126};
constexpr Vec2 PET{532, 258};
constexpr float PET_SCALE = 1.5f;
constexpr Vec2 REFRESH{270, 138}, RULES{382, 440};
constexpr Vec2 CLOCK{680, 476};

// One entry describes a draw button together with its price tag, so addDraws() can build both in
// one loop.
struct Offer
{
    int times;
    const char* price; // in the table of draws
    const char* caption;
    ButtonStyle style;
    Vec2 button, tag;
};
constexpr Offer OFFERS[] = {{1, "one_price", "xssc014", TINY_ORANGE_BUTTON, {540, 138}, {425, 135}},
                            {10, "ten_price", "xssc015", SMALL_GREEN_BUTTON, {784, 138}, {664, 135}}};

const TextStyle PRICE{.size = 23, .color = Colors::PLAIN, .outline = {BLACK, 1}};
const TextStyle OWN{.size = 23, .color = Colors::HEADING, .outline = {BLACK, 1}};
const TextStyle HEADING{.size = 22, .color = {255, 231, 98}, .outline = {BLACK, 1}};
const TextStyle RULE{.size = 25, .color = {205, 183, 135}};

Value eventFor(int serverGroup)
{
    // Both ends of the range belong to it: groups 1 to 50 include server group 50. The first row
    // that fits wins, and if none does the result is an empty value.
    for (const auto& [key, row] : JSONTools::getInstance()->readJsonFromFile("TimeVestari.json"))
        if (const Value& groups = row["serve_id"]; groups[0].asInt() <= serverGroup && serverGroup <= groups[1].asInt())
            return row;
    return {};
}

int priceOf(int times)
{
    // Anything but a single draw is priced as the second offer.
    const Offer& offer = times == 1 ? OFFERS[0] : OFFERS[1];
    return user->getBaseExploreMap()[IntToStr(LIMITED_POOL)][offer.price].asInt();
}

// What is in a box that can't be opened yet.
BaseLayer* createPreview(const ValueVector& rewards)
{
    constexpr Size PANEL{590, 250};
    auto* preview = make<BaseLayer>();
    Node* box = addPanel(preview, {.size = PANEL, .title = "ui_biaotizi_jifenjiangli.png", .titleDrop = 26});
    const Node* field = addField(box, 15, 185, "ui_shurukuang.png");
    // Two values are counted for an icon. Six values in a field 560 wide give 560 / (3 + 1) = 140,
    // so three icons stand at 140, 280 and 420 with equal margins on both sides.
    const float step = field->width() / float(rewards.size() / 2 + 1);
    box->add(createRewardIcons(rewards, {.step = {step, 0}, .scale = 1, .names = 20}),
             {.at = {field->box().x + step, 125}});
    return preview;
}
}

HappyXSSCLayer::HappyXSSCLayer() : event(eventFor(user->serverGroupID)) {}

bool HappyXSSCLayer::init()
{
    panel = addPanel(this, {.picture = "ui_xiansscdi.png", .corner = {15, 15}, .growth = 0, .shift = {0, -20}});
    addRanking();
    addDraws();
    clock = addEventClock(panel, CLOCK);
    boxes = panel->add(ScoreBoxes::create(event, button(this, [this](Node* box) { chooseBox(box->tag()); })));
    ask([] { message->sendTimeVest(); });
    return true;
}

void HappyXSSCLayer::addRanking()
{
    panel->add(Label::create("积分排行", HEADING), {.at = RANKING_HEADING});
    addField(panel, RANKING);
    ranking = panel->add(ScrollView::create(RANKING.size()), {.at = RANKING.origin()});
    ownPlace = addFact(panel, "我的排名：", PRICE, "", OWN, OWN_PLACE);
    ownScore = addFact(panel, "我的积分：", PRICE, "", OWN, OWN_SCORE);

    panel->add(Label::create(lang("xssc003"), HEADING), {.at = PRIZES_HEADING});
    // The prizes come from the table, so this list is complete before the server answers, unlike
    // the ranking.
    panel->add(ScrollView::create(PRIZES.size()), {.at = PRIZES.origin()})->stack(createPlacePrizes(event), 0);
}

void HappyXSSCLayer::addDraws()
{
    if (const std::string pet = event["vestari_id"].asString(); !pet.empty())
        panel->add(SpineFile::createSpine(pet), {.at = PET, .scale = PET_SCALE})->playSpineAnimLoop("load");
    Menu* menu = panel->menu();
    menu->add(createTextButton("xssc013", TINY_BLUE_BUTTON, button(this, &HappyXSSCLayer::refresh)), {.at = REFRESH});
    menu->add(MenuItem::create(Sprite::create("ui_xssc_guize.png"), button(this, &HappyXSSCLayer::showRules)),
              {.at = RULES});
    for (const Offer& offer : OFFERS)
    {
        // Capturing the offer by reference is fine, since OFFERS lives as long as the program.
        menu->add(createTextButton(offer.caption, offer.style,
                                   button(this, [this, &offer] { requestDraw(offer.times, false); })),
                  {.at = offer.button});
        panel->add(MoneyTag::create(MONEY_DIAMOND, priceOf(offer.times), {.text = PRICE}), {.at = offer.tag});
    }
}

// --- What the player does

bool HappyXSSCLayer::isOver()
{
    // The check tells the player by itself, so callers can simply return when it is true.
    if (clock->isOver())
        showTips(lang(Texts::EVENT_OVER));
    return clock->isOver();
}

void HappyXSSCLayer::requestDraw(int wantedTimes, bool repeat)
{
    // The end of the event is tested first, so an ended event doesn't also lead to a message about
    // diamonds. A refused attempt leaves times and isRepeat untouched.
    if (isOver() || !canPay(this, {MONEY_DIAMOND, priceOf(wantedTimes)}, Texts::NO_DIAMONDS))
        return;
    times = wantedTimes;
    isRepeat = repeat;
    ask([this] { message->sendTimeVestBuy(times); });
}

void HappyXSSCLayer::refresh()
{
    if (isOver())
        return;
    if (secondsUntil(refreshFrom) > 0)
        return showTips(lang("xssc017"));
    // The pause runs from the request, not from the answer. After a press at second 0, one at
    // second 12 gets a tip and one at second 20 goes through.
    refreshFrom = momentIn(REFRESH_PAUSE);
    ask([] { message->sendTimeVestRefresh(); });
}

void HappyXSSCLayer::chooseBox(int place)
{
    // An opened box does not react at all. One whose threshold is above the score shows its
    // content, and a score equal to the threshold is enough to claim.
    if (taken.contains(place))
        return;
    if (score < event["phase_integral"][place].asInt())
        return openPopup(createPreview(rewardsIn(event["phase_rewards"][place])));
    // Remembered for the reply, where the box is marked as taken.
    box = place;
    ask([place] { message->sendTimeVestRewards(place); });
}

void HappyXSSCLayer::showRules()
{
    std::vector<Node*> rows{RulesDialog::createHeading("xssc001")};
    for (const char* rule :
         {"xssc004", "xssc005", "xssc006", "xssc007", "xssc008", "xssc009", "xssc010", "xssc011", "xssc012"})
        rows.push_back(RulesDialog::createText(rule, RULE, 40));
    rows.push_back(RulesDialog::createHeading("xssc003"));
    // The bands of places and their rewards are parallel arrays, with i counting along.
    for (int i = 0; const Value& places : event["rank"].asVector())
        rows.push_back(RulesDialog::createBand(captionOfPlaces(places), rewardsIn(event["sepecial_rewards"][i++])));
    openPopup(RulesDialog::create(rows, 5));
}

// --- What the server answers

void HappyXSSCLayer::answered(Package& reply)
{
    switch (reply.command)
    {
    case TIME_PET:
        return readState(reply);
    case TIME_PET_REFRESH:
        return readRanking(reply);
    case TIME_PET_BUY:
        return readDraw(reply);
    default:
        // What is none of the three commands above is the answer to a box. The box is marked in
        // the callback and not right away, so it stays available until the rewards are received.
        return receiveRewards(this, reply, [this] {
            taken.insert(box);
            showScore();
        });
    }
}

void HappyXSSCLayer::readState(Package& reply)
{
    const int seconds = reply.getInt();
    const int points = reply.getInt();
    const std::vector<int> opened = reply.getInts(); // from 1 on
    const std::vector<EventResult> players = readResults(reply);
    if (!reply.complete())
        return;
    // The server sends the seconds that are left, which are turned into a moment on the local
    // clock.
    clock->start(momentIn(seconds));
    score = points;
    // The server counts boxes from 1 and the table from 0, so 3 becomes 2. The 64-bit step
    // prevents an overflow before the clamp.
    for (const int number : opened)
        taken.insert(clampToInt(int64_t(number) - 1));
    showRanking(players);
    showScore();
}

void HappyXSSCLayer::readRanking(Package& reply)
{
    const std::vector<EventResult> players = readResults(reply);
    if (!reply.complete())
        return;
    showRanking(players);
}

void HappyXSSCLayer::readDraw(Package& reply)
{
    const Balance left = readBalance(reply);
    const int points = reply.getInt();
    std::vector<EventResult> players;
    // The ranking is part of the same reply, so its reader is handed to receiveDraw() to be run at
    // the right position. The balance and the points stand before the draw and have to be read
    // first.
    const auto drawn = receiveDraw(reply, LIMITED_POOL, [&] { players = readResults(reply); });
    // Without a result neither balance nor score nor ranking is changed.
    if (!drawn)
        return;
    // The new balance must be stored before updataUserInfo() is called below.
    user->setMoneyValueByType(left.type, left.amount);
    score = points;
    showRanking(players);
    showScore();
    updataUserInfo();
    reveal(*drawn);
}

void HappyXSSCLayer::reveal(const DrawResult& drawn)
{
    DrawReveal* reveal = DrawReveal::create(drawn, "kaixiangzi", isRepeat);
    // The number of draws is copied into the callback, so the repeat asks for the same count as
    // this reveal even if the member changes. It passes true, which the next reveal receives
    // through isRepeat.
    reveal->offer(extraLine(drawn, times), {.count = times,
                                            .price = MoneyTag::create(MONEY_DIAMOND, priceOf(times),
                                                                      {.text = PRICE, .tooMuch = Colors::TOO_MUCH}),
                                            .again = {this, [this, again = times] { requestDraw(again, true); }}});
    openPopup(reveal);
}

// --- What it shows

void HappyXSSCLayer::showRanking(const std::vector<EventResult>& players)
{
    ranking->stack(createDrawRanking(players), 2, 0);
    const int place = placeOfPlayer(players);
    // Place 0 stands for a player who is not in the ranking, and a text is shown instead of a
    // number.
    ownPlace->setText(place == 0 ? lang("xssc016") : IntToStr(place));
}

void HappyXSSCLayer::showScore()
{
    ownScore->setText(IntToStr(score));
    // The boxes depend on both values, so this is called after a change of the score as well as
    // after a box was taken.
    boxes->show(score, taken);
}
