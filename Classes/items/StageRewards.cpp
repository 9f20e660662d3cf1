/*
 * Shows the stages of a reward track as a row of cards and turns a tap on a claimable card into a
 * request. build() sets up the window, the line with the number reached and the scroll list, then
 * fillList() makes one card for each entry of stages(). touched() finds the card under the finger
 * and hands its stage to claim(). The reply arrives in answered(), which tells the derived class
 * through claimed() and fills the list anew; askedStage carries the stage from the tap to the
 * reply.
 */
#include "items/StageRewards.h"

#include "items/RewardIcons.h"
#include "items/Rewards.h"
#include "ui/Colors.h"
#include "ui/ScreenFrame.h"
#include "ui/Texts.h"
#include "ui/TitledPanel.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr float WINDOW_WIDTH = 930;
constexpr Rect FIELD{15, 55, 900, 330};
constexpr Rect LIST{25, 65, 880, 310};
constexpr float FOOT = 30;
constexpr float TITLE_GAP = 20;

constexpr Size CARD{200, 300};
constexpr float GAP = 15;
constexpr Vec2 ICONS{60, 185};
constexpr float BLINK = 0.5f; // seconds

const TextStyle TEXT{.size = 22, .color = Colors::PLAIN};
const TextStyle CAPTION{.size = 22, .color = Colors::PLAIN, .outline = {BLACK, 1}};
const TextStyle NUMBER{.size = 22, .color = {0, 255, 0}};

void addState(Node* card, ClaimState state)
{
    const Vec2 middle = card->size().center();
    if (state != ClaimState::CLAIMABLE)
    {
        const char* mark = state == ClaimState::CLAIMED ? "ui_dwupink_yilqu.png" : "ui_dwupink_wdac.png";
        card->add(Sprite::create(mark), {.at = {middle.x, 0}, .anchor = BOTTOM_CENTER});
        return;
    }
    Sprite* glow = card->add(Sprite::create("jianglibiankuang.png"), {.at = middle});
    // The glow starts invisible because its first action is a fade-in; one blink takes 0.5 + 0.5
    // seconds.
    glow->setOpacity(0);
    glow->run(forever({fadeIn(BLINK), fadeOut(BLINK)}));
}

// A tap takes what is due wherever it lands, so those icons don't answer a finger.
Node* createCard(const StageRewards::Stage& stage)
{
    Node* card = Node::create(CARD);
    card->setTag(stage.id);
    const Vec2 middle = CARD.center();
    card->add(Sprite::create(stage.picture), {.at = middle});
    Node* caption = card->add(Label::create(stage.caption, CAPTION), {.at = {middle.x, CARD.height - 35}});
    shrinkToWidth(caption, CARD.width - 20);
    card->add(createRewardIcons(stage.rewards, {.columns = 2, .tells = stage.state != ClaimState::CLAIMABLE}),
              {.at = ICONS});
    addState(card, stage.state);
    return card;
}
}

void StageRewards::build(const Look& look)
{
    const ScreenFrame frame =
        addScreenFrame(this, {.title = look.title, .window = {WINDOW_WIDTH, look.height}, .windowDrop = 10});
    Node* window = frame.window;
    addTitle(window, Sprite::create("ui_biaotizi_jeiduanjl.png"), {WINDOW_WIDTH / 2, look.height - 27}, TITLE_GAP);
    addField(window, FIELD, "ui_shurukuang.png");
    addFact(window, lang(look.caption), TEXT, IntToStr(look.reached), NUMBER, {23, FOOT});
    if (!look.hint.empty())
        window->add(Label::create(lang(look.hint), TEXT), {.at = {WINDOW_WIDTH - 20, FOOT}, .anchor = MIDDLE_RIGHT});
    list = window->add(ScrollView::create(LIST.size(), Scroll::HORIZONTAL), {.at = LIST.origin()});
    takeTouches({this, &StageRewards::touched});

    fillList();
}

// It shows the first that can be taken or, if there is none, the last that has been.
void StageRewards::fillList()
{
    std::vector<Node*> cards;
    const Node *due = nullptr, *taken = nullptr;
    for (const Stage& stage : stages())
    {
        const Node* card = cards.emplace_back(createCard(stage));
        // Each claimed card overwrites the last, while the first claimable one is kept. With
        // claimed, claimed, claimable, claimable the list opens at the third card.
        if (stage.state == ClaimState::CLAIMED)
            taken = card;
        else if (stage.state == ClaimState::CLAIMABLE && !due)
            due = card;
    }
    list->stack(cards, GAP, 0);
    list->reveal(due ? due : taken, 0);
}

void StageRewards::touched(const Touch& touch)
{
    const Node* card = list->tappedRow(touch);
    if (!card)
        return;
    // The stages are asked for again, so the state that counts is the one at the tap, not the one
    // the card was drawn with. The tag has to match one id, since the search stops at the first.
    const std::vector<Stage> all = stages();
    const auto stage = std::ranges::find(all, card->tag(), &Stage::id);
    if (stage == all.end() || stage->state != ClaimState::CLAIMABLE)
        return;
    askedStage = stage->id;
    claim(stage->id);
}

void StageRewards::answered(Package& reply)
{
    // claimed() has to come before fillList(): the new cards are drawn from stages(), which must
    // already know that this stage is taken.
    receiveRewards(this, reply, [this] {
        claimed(askedStage);
        fillList();
    });
}
