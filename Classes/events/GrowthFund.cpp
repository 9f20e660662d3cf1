/*
 * Shows a pane with a buy button and a scrolling list of rewards, one row for each level in the
 * table. The button and the rows are drawn from the shared ActivityReport and the player's level.
 * Buying and claiming both ask the player first, then send an order whose reply arrives in
 * answered(). A purchase writes to the report and builds the whole pane again, while a claim
 * changes a single sign in place.
 */
#include "events/ActivityPanes.h"
#include "player/GameUser.h"
#include "player/Report.h"
#include "ui/Colors.h"
#include "ui/Line.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

// Bought once for diamonds, it pays more of them at each of some levels.
namespace
{
constexpr int BUY = 31;
constexpr int VIP_NEEDED = 3;

constexpr Vec2 BUTTON{552, 286};
constexpr Rect LIST{10, 14, ACTIVITY_PANE.width - 20, 248};
constexpr Size ROW{582, 86};
constexpr float GAP = 5, EDGE = 10;
constexpr Vec2 ICON{54, 43}, REWARD{102, 60}, GOAL{102, 30}, SIGN{492, 43};

const TextStyle NUMBER{.color = Colors::VALUE};
const TextStyle TEXT{};

class GrowthFund : public Pane
{
public:
    explicit GrowthFund(ActivityReport& report) : report(report) {}
    bool init() override;
    void answered(Package& reply) override;

private:
    void showButton();
    void buy();
    Node* createRow(int level, const Value& row);
    void claim(Node* sign);

    ActivityReport& report;
    Menu* menu = nullptr;
    // Set by claim() before the question appears, so that answered() knows which sign and level
    // the reply is about.
    Weak<ClaimSign> asked; // its tag is the level
};

bool GrowthFund::init()
{
    add(Sprite::createFromFile("ui_huod_fanli.png"), {.anchor = BOTTOM_LEFT});
    menu = add(Menu::create());
    showButton();
    std::vector<Node*> rows;
    for (const auto& [level, row] : user->getBaseJiJinRewardMap())
        rows.push_back(createRow(StrToInt(level), row));
    ScrollView* list = add(ScrollView::create(LIST.size()), {.at = LIST.origin()});
    list->stack(rows, GAP, EDGE);
    ClaimSign::revealFirst(list);
    return true;
}

void GrowthFund::showButton()
{
    menu->removeChildren();
    // A bought fund gets a grey sprite without a callback in place of the button, so it can't be
    // bought again from here.
    if (report.hasFund)
        SetNodeGray(menu->add(createMenuSprite("hdxt012", SMALL_ORANGE_BUTTON), {.at = BUTTON}), true);
    else
        menu->add(createTextButton("sdjm006", SMALL_ORANGE_BUTTON, button(this, &GrowthFund::buy)),
                  {.at = BUTTON, .tag = BUY});
}

Node* GrowthFund::createRow(int level, const Value& row)
{
    Node* node = createListRow(ROW, "ui_tansuo_kuang1.png");
    node->add(Sprite::createFromFile(row["icon"].asString()), {.at = ICON});
    node->add(
        createLine({{Label::create(row["Gradefund"].asString(), NUMBER)}, {Label::create(lang("hdxt014"), TEXT)}}),
        {.at = REWARD, .anchor = MIDDLE_LEFT});
    node->add(createLine({{Label::create(lang("hdxt015"), TEXT)},
                          {Label::create(IntToStr(level), NUMBER)},
                          {Label::create(lang("hdxt016"), TEXT)}}),
              {.at = GOAL, .anchor = MIDDLE_LEFT});

    // Without the fund a row stays in progress whatever the level. With it, a player of level 30
    // finds row 40 in progress and row 30 claimable, until fundLevels contains 30.
    const ClaimState state = !report.hasFund || user->level < level ? ClaimState::IN_PROGRESS
                             : report.fundLevels.contains(level)    ? ClaimState::CLAIMED
                                                                    : ClaimState::CLAIMABLE;
    node->add(ClaimSign::create(state, {.progress = formatText("%i/%i", user->level, level)},
                                button(this, &GrowthFund::claim)),
              {.at = SIGN, .tag = level});
    return node;
}

// --- What the player does

void GrowthFund::buy()
{
    if (user->vipLevel < VIP_NEEDED)
        return screen()->showTips(lang("xtts257"));
    screen()->ask([] { message->sendOneOrder(ACTIVITY_FUND_BUY); });
}

void GrowthFund::claim(Node* sign)
{
    asked = dynamic_cast<ClaimSign*>(sign);
    // The level is copied into the callback, so the order doesn't depend on the sign still being
    // there when the player agrees.
    screen()->ask([level = sign->tag()] { message->sendHuoDongJijinGet(level); });
}

// --- What the server answers

void GrowthFund::answered(Package& reply)
{
    if (reply.command == ACTIVITY_FUND_GET)
    {
        if (!receiveDiamonds(screen(), reply))
            return;
        report.fundLevels.insert(asked->tag());
        asked->show(ClaimState::CLAIMED);
        user->setSyncRedTipsMap(Report::GROWTH_FUND, false);
        return;
    }
    // Whatever is not a claim is taken for the purchase, whose reply is a single number: the new
    // balance, not the difference.
    const int diamonds = reply.getInt();
    if (!reply.complete())
        return;
    user->diamond = diamonds;
    report.hasFund = true;
    // init() adds the complete set of children, so the old ones must go first. The report has to
    // be updated before this, since the button and the rows read hasFund while they are built.
    removeChildren();
    init();
    screen()->updataUserInfo();
    screen()->showTips(lang("xtts022"));
}
}

Pane* createGrowthFund(ActivityReport& report)
{
    return make<GrowthFund>(report);
}
