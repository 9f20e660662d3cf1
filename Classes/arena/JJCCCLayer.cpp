/*
 * Lists the rewards for the day's battles and claims one at a tap. A tap or a guided step leads to
 * claim, which notes the number of battles and sends the request; answered then marks that reward
 * as claimed and builds the list anew. The state is a reference to the arena's own, so the change
 * made here holds there too.
 */
#include "arena/JJCCCLayer.h"

#include "guide/Tutorial.h"
#include "items/RewardIcons.h"
#include "items/Rewards.h"
#include "ui/Colors.h"
#include "ui/ScreenFrame.h"
#include "ui/Texts.h"
#include "ui/TitledPanel.h"
#include "ui/Utils.h"

namespace
{
constexpr int FRAME = 3, GROUND = 4, LIST = 5, CLAIM = 6; // tags on the way of guided steps to a row's sign

constexpr Size WINDOW{770, 486};
constexpr Rect FIELD{16, 55, 738, 378};
constexpr float FOOT = 30;

constexpr Size ROW{725, 113};
constexpr float GAP = 12;
constexpr float MIDDLE = ROW.height / 2;
constexpr Vec2 ICONS{160, MIDDLE};
constexpr float SIGN = ROW.width - 86;

const TextStyle TEXT{.size = 22, .color = Colors::PLAIN};
const TextStyle NUMBER{.size = 22, .color = {0, 255, 0}};

// A tap takes what is due wherever it lands, so those icons don't answer a finger.
Node* createRow(int battles, const Value& rewards, ClaimState state)
{
    Node* row = createListRow(ROW);
    // The tag is what leads from a tapped row back to its reward: touched uses it as the key into
    // forBattles.
    row->setTag(battles);
    Node* badge = row->add(Sprite::create("ui_changci_ditu.png"), {.at = {55, MIDDLE}});
    badge->add(createSpriteTTF(battles, "ui_changci_ditu"), {.at = {badge->width() / 2, 57}});
    row->add(createRewardIcons(rewardsIn(rewards), {.step = {85, 0}, .tells = state != ClaimState::CLAIMABLE}),
             {.at = ICONS});
    row->add(ClaimSign::create(state, {.caption = nullptr}), {.at = {SIGN, MIDDLE}, .tag = CLAIM});
    return row;
}
}

bool JJCCCLayer::init()
{
    setTag(TAG);
    initUI();
    takeTouches({this, &JJCCCLayer::touched});
    fillList();
    return true;
}

void JJCCCLayer::initUI()
{
    Node* window =
        addScreenFrame(this, {.title = "ui_biaotizi_jingjichang.png", .window = WINDOW, .windowDrop = 10}).window;
    window->setTag(FRAME);
    addTitle(window, Sprite::create("ui_xbiaoti_changcijiangli.png"), {WINDOW.width / 2, WINDOW.height - 27});
    Node* field = addField(window, FIELD, "ui_shurukuang.png");
    field->setTag(GROUND);
    list = field->add(ScrollView::create(FIELD.size()), {.tag = LIST});

    Node* plate = window->add(Sprite::create("ui_changci_wenzidi.png"), {.at = {20, FOOT}, .anchor = MIDDLE_LEFT});
    addFact(plate, lang("jjcts016"), TEXT, IntToStr(state.battles), NUMBER, {10, plate->height() / 2});
    window->add(Label::create(lang("jjcts017"), TEXT), {.at = {WINDOW.width - 25, FOOT}, .anchor = MIDDLE_RIGHT});
}

// The first row that can be taken stands on top.
void JJCCCLayer::fillList()
{
    std::vector<Node*> rows;
    const Node* due = nullptr;
    // The map is sorted by number of battles, so rows ascend and the first claimable one is the
    // lowest. If 1 is claimed and 3 and 5 are claimable, the row for 3 is revealed; if nothing is
    // claimable, due stays null.
    for (const auto& [battles, claimState] : state.forBattles)
    {
        // The keys of forBattles were made from the keys of this table, so turning the number back
        // into text finds the same row.
        rows.push_back(createRow(battles, state.battleRewards[IntToStr(battles)]["rewards"], claimState));
        if (claimState == ClaimState::CLAIMABLE && !due)
            due = rows.back();
    }
    list->stack(rows, GAP, 0);
    list->reveal(due, 0);
}

// --- Claiming

void JJCCCLayer::touched(const Touch& touch)
{
    // Every row's tag is a key of the map, so the subscript adds no entry. Taps on rows already
    // claimed or still in progress are ignored.
    if (const Node* row = list->tappedRow(touch); row && state.forBattles[row->tag()] == ClaimState::CLAIMABLE)
        claim(row->tag());
}

// The guide takes what the first battle has earned. What it saves here comes before its steps on the reward; all else
// waits until that is gone.
void JJCCCLayer::clickButton(Node*)
{
    if (tutorial->step().type == GuideStep::ACTION)
        checkTutorial();
    // The first key is the smallest number of battles. Without any rows there is nothing to ask
    // for.
    if (!state.forBattles.empty())
        claim(state.forBattles.begin()->first);
}

void JJCCCLayer::claim(int battles)
{
    constexpr int FOR_BATTLES = 2;
    // Has to be kept until the reply, since answered takes the number from here.
    asked = battles;
    ask([battles] { message->sendPvpReward(FOR_BATTLES, battles); });
}

void JJCCCLayer::answered(Package& reply)
{
    // The state changes only in this callback, not when the request goes out. Building the list
    // again gives the row its new sign and lets the next claimable one move up.
    receiveRewards(this, reply, [this] {
        state.forBattles[asked] = ClaimState::CLAIMED;
        fillList();
    });
}
