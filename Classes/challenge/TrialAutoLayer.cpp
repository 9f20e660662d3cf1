/*
 * Leads the player through the results of a sweep page by page: the gains, the boxes, then one
 * page for each floor with buffs to buy. The constructor lists the pages that have something to
 * show, and showPage clears the sheet and builds the current one. Going on from a buff page, like
 * leaving altogether, is first told to the server, and answered makes the step. Since both kinds
 * of answer end up in the same place there, the flag ends tells them apart.
 */
#include "challenge/TrialAutoLayer.h"

#include "challenge/BuffCards.h"
#include "items/MoneyTag.h"
#include "items/Payment.h"
#include "items/RewardIcons.h"
#include "items/Rewards.h"
#include "player/Amounts.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Line.h"
#include "ui/Panel.h"
#include "ui/Question.h"
#include "ui/SpineFile.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr Size FRAME{942, 572};
constexpr Rect PANEL{35, 61, 872, 430};
constexpr Vec2 MIDDLE{FRAME.width / 2, PANEL.y + PANEL.height / 2};
constexpr float TITLE_DROP = 45, TITLE_GAP = 60;
constexpr float FOOT = 33;
constexpr Vec2 SIGN{45, FOOT}, NEXT{FRAME.width - 105, FOOT}, LEFT{FRAME.width - 180, FOOT};
constexpr Vec2 CAPTION{FRAME.width / 2, PANEL.y + PANEL.height - 25};
constexpr Vec2 STARS{FRAME.width - 245, FRAME.height - TITLE_DROP};

constexpr Rect GAINS{PANEL.x + 15, PANEL.y + 15, 840, 365};
constexpr int GAINS_IN_LINE = 6;
constexpr Vec2 GAIN_STEP{130, 145};

constexpr Rect BOXES{PANEL.x, PANEL.y + 90, PANEL.width, 280};
constexpr float BOX_STEP = 235;
constexpr Vec2 OPEN{PANEL.x + 85, PANEL.y + 25};
constexpr Vec2 HINT{PANEL.x + PANEL.width - 25, PANEL.y + 16};

constexpr float CARD_STEP = 285;

constexpr Color RED{255, 0, 0};
const TextStyle TEXT{.color = Colors::PLAIN};
}

TrialAutoLayer::TrialAutoLayer(TrialTower& tower, const SweepRecord& sweep) : TrialPopup(tower), sweep(sweep)
{
    // The order of these entries is the order of the pages, and lastQuestion and showBuffs rely on
    // the buffs being last. A sweep with a floor above 0, some boxes and offers on two floors has
    // four pages. At least one is needed, since showPage reads the current entry at once.
    if (sweep.floor > 0)
        pages.push_back({Page::GAINS});
    if (!sweep.boxes.empty())
        pages.push_back({Page::BOXES});
    for (const auto& [floor, offers] : sweep.offers)
        pages.push_back({Page::BUFFS, floor});
}

bool TrialAutoLayer::init()
{
    TitledPanel* frame = addPanel(this, {.size = FRAME, .growth = 0});
    addField(frame, PANEL, "ui_shurukuang.png");
    sheet = frame->add(Node::create());
    showPage();
    return true;
}

// --- The pages

void TrialAutoLayer::showPage()
{
    sheet->removeChildren();
    // These pointed to children of the sheet that are gone now. Each page sets those it has, and
    // updataUserInfo takes a null price to mean that no boxes are shown.
    cards = nullptr;
    stars = nullptr;
    price = nullptr;
    switch (pages[page].kind)
    {
    case Page::GAINS:
        return showGains();
    case Page::BOXES:
        return showBoxes();
    case Page::BUFFS:
        return showBuffs();
    }
}

void TrialAutoLayer::addHead(const std::string& title, const std::string& sign)
{
    addTitle(sheet, Sprite::create(title), {FRAME.width / 2, FRAME.height - TITLE_DROP}, TITLE_GAP);
    sheet->add(Sprite::create(sign), {.at = SIGN, .anchor = MIDDLE_LEFT});
    // The caption counts one floor less than sweep.floor: 20 for a value of 21. Buff pages do
    // without it.
    if (pages[page].kind != Page::BUFFS)
        sheet->add(Label::create(formatText(lang("tgjm025"), sweep.floor - 1), TEXT), {.at = CAPTION});
}

void TrialAutoLayer::addNextButton(const char* caption)
{
    sheet->add(createTextButton(caption, SMALL_GREEN_BUTTON, button(this, &TrialAutoLayer::next)), {.at = NEXT});
}

void TrialAutoLayer::showGains()
{
    addHead("ui_xbiaoti_yjslwc.png", "ui_daoguan_baox.png");
    addNextButton("tgjm029");
    ScrollView* list = sheet->add(ScrollView::create(GAINS.size()), {.at = GAINS.origin()});
    std::vector<Node*> gains;
    // One cell for each id with its count, six to a line.
    for (const auto& [id, count] : amountsIn(sweep.rewards))
    {
        Node* cell = gains.emplace_back(Node::create({GAIN_STEP.x, GAIN_STEP.y}));
        cell->add(createRewardIcons({id, count}, {.step = GAIN_STEP, .scale = 1.1f, .names = 20}),
                  {.at = {GAIN_STEP.x / 2, 90}});
    }
    list->stackInColumns(GAINS_IN_LINE, gains, 0, 0);
}

void TrialAutoLayer::showBoxes()
{
    addHead("ui_xbiaoti_kaiqiymbxx.png", "ui_daoguan_yinmi.png");
    addNextButton("tgjm029");
    ScrollView* list = sheet->add(ScrollView::create(BOXES.size(), Scroll::HORIZONTAL), {.at = BOXES.origin()});
    std::vector<Node*> boxes;
    for (const int floor : sweep.boxes)
    {
        Node* cell = boxes.emplace_back(Node::create({BOX_STEP, BOXES.height}));
        SpineFile* box = cell->add(SpineFile::createSpine("baoxiangui1"), {.at = {BOX_STEP / 2, 40}});
        box->setScale(-0.7f, 0.7f);
        box->playSpineAnimLoop("load");
        cell->add(createLine({{createSpriteTTF(floor, "ui_ppb_shuzi_")}, {Sprite::create("ui_ppb_shuzi_ceng.png")}}),
                  {.at = {BOX_STEP / 2, 245}});
    }
    list->stack(boxes, 0);

    sheet->add(createTextButton("tgjm032", SMALL_GREEN_BUTTON, button(this, &TrialAutoLayer::openBoxes)), {.at = OPEN});
    // Kept in price, because the amount depends on timesOpened and has to be set anew while the
    // page stays open.
    price = sheet->add(MoneyTag::create(MONEY_DIAMOND, boxPrice(), {.text = TEXT, .tooMuch = RED, .iconScale = 0.7f}),
                       {.at = OPEN + Vec2{0, 38}});
    sheet->add(createColorTTF(lang("tgjm040"), TEXT), {.at = HINT, .anchor = MIDDLE_RIGHT});
}

void TrialAutoLayer::showBuffs()
{
    const int floor = pages[page].floor;
    addHead("ui_xbiaoti_goumaizyzt.png", "ui_daoguan_zengyi.png");
    stars = addStars(sheet, STARS);
    cards = sheet->add(
        BuffCards::create(tower, floor, sweep.offers.at(floor), button(this, &TrialAutoLayer::buy), CARD_STEP),
        {.at = MIDDLE});
    // The pages after this one, all of them with buffs: on page 2 of four, counted from 0, it is
    // 1. On the last page there is neither a count nor a button to go on, and the player leaves by
    // closing.
    const int left = int(pages.size() - page) - 1;
    if (left == 0)
        return;
    addNextButton("tgjm030");
    sheet->add(Label::create(formatText(lang("tgjm031"), left), TEXT), {.at = LEFT, .anchor = MIDDLE_RIGHT});
}

void TrialAutoLayer::updataUserInfo()
{
    TrialPopup::updataUserInfo();
    // This can be called on any page, but only the one with the boxes has a price.
    if (price)
        price->setAmount(boxPrice());
}

// --- What the player does

void TrialAutoLayer::next()
{
    // There is nothing after the last page, so going on from it means leaving.
    if (page + 1 == pages.size())
        return end();
    if (pages[page].kind == Page::BUFFS)
    {
        // Marks the coming answer as a step to the next page. It may still be true from an earlier
        // try to leave, and then answered would close the layer instead.
        ends = false;
        return ask([floor = pages[page].floor] { message->sendTrialAutoBuffOver(floor); });
    }
    ++page;
    showPage();
}

void TrialAutoLayer::close()
{
    // Asks only if the player would miss something; otherwise it leaves at once. Both ways lead to
    // end.
    const std::string question = lastQuestion();
    if (question.empty())
        return end();
    askFirst(this, question, {this, &TrialAutoLayer::end}, {.size = {410, 210}});
}

std::string TrialAutoLayer::lastQuestion() const
{
    // The gains page counts too, since the boxes come after it. Once they have been opened, or on
    // a buff page, this question is no longer asked.
    if (pages[page].kind != Page::BUFFS && !sweep.boxes.empty() && timesOpened == 0)
        return lang("xtqr013");
    // Here any further page is a buff page: from the gains with boxes still to come, the question
    // above has already been returned. On the last page the result is empty even if stars are
    // left.
    const bool moreBuffs = page + 1 < pages.size();
    return moreBuffs && user->trialStar > 0 ? lang("xtqr012") : "";
}

// After a refusal the next try leaves, whatever the answer: the map then asks where the player stands.
void TrialAutoLayer::end()
{
    // Sets ends before the question goes out, so that answered closes the layer, and keeps the old
    // value. If that was already true, an earlier call has asked before, and the layer closes
    // below without waiting.
    const bool wasRefused = std::exchange(ends, true);
    ask([] { message->sendTrialAutoOver(); });
    if (!wasRefused)
        return;
    tower.isCertain = false;
    TrialPopup::close();
}

// One payment opens them all.
int TrialAutoLayer::boxPrice() const
{
    // The price of one box depends on how often they were opened. If it is 20 and there are 3
    // boxes, the payment is 60. The label and openBoxes both ask here, so the price shown is the
    // price checked.
    return TrialTower::boxPrice(timesOpened) * int(sweep.boxes.size());
}

void TrialAutoLayer::openBoxes()
{
    // Nothing is taken yet: boxesOpened sets the diamonds to what the server says is left.
    if (canPay(this, {MONEY_DIAMOND, boxPrice()}))
        ask([] { message->sendTrialAutoBox(); });
}

void TrialAutoLayer::buy(Node* card)
{
    // Kept for answered, which marks this card as bought.
    askedCard = card->tag();
    if (cards->canBuy(askedCard))
        ask([this] { message->sendTrialAutoBuyBuff(pages[page].floor, askedCard); });
}

// --- What the server answers

void TrialAutoLayer::answered(Package& reply)
{
    if (reply.command == TRIAL_AUTO_BOX)
        return boxesOpened(reply);
    if (reply.command == TRIAL_AUTO_BUY_BUFF)
    {
        // Only a buff page sends this question, and showBuffs has set both cards and stars there.
        cards->bought(askedCard);
        stars->setText(IntToStr(user->trialStar));
        return updataUserInfo();
    }
    // What remains is the answer to leaving or to the end of a buff page. The close of the base
    // class is called, because the one here could ask its question again and would send another
    // request.
    if (ends)
        return TrialPopup::close();
    // The index stays in range: next sends this question only when another page follows.
    ++page;
    showPage();
}

void TrialAutoLayer::boxesOpened(Package& reply)
{
    // The diamonds come before the rewards in the answer, and neither is used until it has proved
    // complete.
    const int left = reply.getInt();
    const ValueVector rewards = readRewardGroups(reply);
    if (!reply.complete())
        return;
    user->diamond = left;
    // Counted before the rewards are handed out, so a price that is set anew from then on is that
    // of the next opening. It also stops lastQuestion from asking about the boxes.
    ++timesOpened;
    receiveRewards(this, rewards);
}
