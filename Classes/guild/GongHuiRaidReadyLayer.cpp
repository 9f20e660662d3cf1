/*
 * Builds the screen of one raid stage from its row in the table and the raid's progress. The
 * buttons only ask the server: its answer either starts the battle scene or hands over the reward
 * and marks it as taken. The progress belongs to the map below, so a change made here is seen
 * there too.
 */
#include "guild/GongHuiRaidReadyLayer.h"

#include "battle/BattleScene.h"
#include "battle/BattleToken.h"
#include "guild/GuildParts.h"
#include "items/RewardIcons.h"
#include "items/Rewards.h"
#include "ui/ScreenFrame.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr Vec2 BOSS{250, 360};

constexpr Size FACTS{476, 415};
constexpr Vec2 FACTS_PLACE{35, 50}; // the middle of their left edge, from the middle of the screen
constexpr float NAME_DROP = 10, TEXT_DROP = 52;
constexpr float NAME_Y = 24, TEXT_EDGE = 15, TEXT_WIDTH = 426;
constexpr float WINNINGS_Y = 145;
constexpr Size WINNINGS{456, 115};
constexpr float ICON_STEP = 85, FIRST_WINNING = 80, FIRST_REWARD = 170;

constexpr float FOOT_HEIGHT = 156, FOOT_MIDDLE = FOOT_HEIGHT / 2;
constexpr Size HP{300, 100};
constexpr Size REWARD{530, 110};
constexpr Rect REWARD_MIDDLE{149, 61, 2, 1}; // of its picture: that stretches
constexpr float REWARD_RIGHT = 230;          // from the right edge of the screen, as are the next
constexpr float FIGHT_RIGHT = 110, CLAIM_RIGHT = 303;
constexpr float BUTTON_Y = 70, BATTLES_Y = 32;

constexpr Color SAND{231, 219, 180};
const TextStyle CAPTION{.size = 22, .color = SAND};
const TextStyle OUTLINED{.size = 24, .outline = {BLACK, 1}};

// The row of icons begins at first, counted from the left edge of the box, and runs along the
// middle of its height.
void addIcons(Node* box, const Value& rewards, float first)
{
    box->add(createRewardIcons(rewardsIn(rewards), {.step = {ICON_STEP, 0}, .scale = 1, .counts = false}),
             {.at = {first, box->height() / 2}});
}
}

bool GongHuiRaidReadyLayer::init()
{
    Sprite* ground = add(Sprite::createFromFile("gonghuiBg.png"), {.at = size().center()});
    AdaptationScreenScale(ground);
    addBoss();
    addFacts();
    addFoot();
    addScreenFrame(this, {.title = "ui_biaotizi_gonghuifuben.png", .ground = ""});
    return true;
}

void GongHuiRaidReadyLayer::addBoss()
{
    // Each boss has its own offset from the common place: {-20, 30} would put it at {230, 390}.
    const Vec2 at = BOSS + Vec2{row["body_xy"][0].asFloat(), row["body_xy"][1].asFloat()};
    const float scale = row["scale"].asFloat();
    // The negative width mirrors the picture, while its height keeps it upright.
    add(Sprite::createFromFile(row["body"].asString()), {.at = at})->setScale(-scale, scale);
    // The same test picks the bar in addHp() and lets fight() go on, so the sign, the bar and the
    // button agree.
    if (!raid.canFight(stage))
        add(Sprite::create("ui_gonghui_yijib.png"), {.at = at});
}

void GongHuiRaidReadyLayer::addFacts()
{
    // The place is that of the left edge: on a screen 1136 wide the box reaches from 568 + 35 =
    // 603 to 1079.
    Node* facts =
        add(NineSlice::create("ui_neirdi.png", FACTS), {.at = size().center() + FACTS_PLACE, .anchor = MIDDLE_LEFT});
    const float middle = FACTS.width / 2;
    Node* plate = facts->add(Sprite::create("ui_buzhen_zhandouli.png"),
                             {.at = {middle, FACTS.height - NAME_DROP}, .anchor = TOP_CENTER});
    plate->add(Label::create(lang(row["name"].asString()), {.size = 24, .color = SAND}),
               {.at = {plate->width() / 2, NAME_Y}});
    Node* text = facts->add(Sprite::create("ui_jieshaodi.png"),
                            {.at = {middle, FACTS.height - TEXT_DROP}, .anchor = TOP_CENTER});
    // A copy, because OUTLINED is shared and constant. The width limit is for this text alone.
    TextStyle style = OUTLINED;
    style.maxWidth = TEXT_WIDTH;
    text->add(Label::create(lang(row["des"].asString()), style),
              {.at = {TEXT_EDGE, text->height() - TEXT_EDGE}, .anchor = TOP_LEFT});

    // The box of winnings stands at 10 and is 115 high, so it ends at 125, and the caption at 145
    // comes above it.
    Node* caption = facts->add(Sprite::create("ui_xbiaotou.png"), {.at = {middle, WINNINGS_Y}});
    caption->add(Label::create(lang("ghjm125"), CAPTION), {.at = caption->size().center()});
    addIcons(
        facts->add(NineSlice::create("ui_neirdi.png", WINNINGS), {.at = {middle, NAME_DROP}, .anchor = BOTTOM_CENTER}),
        row["drop_rewards"], FIRST_WINNING);
}

void GongHuiRaidReadyLayer::addFoot()
{
    const float width = this->width();
    Node* foot = add(NineSlice::create("ui_dibu_xiangq.png", {width, FOOT_HEIGHT}), {.anchor = BOTTOM_LEFT});
    addHp(foot->add(NineSlice::create("ui_neirdi.png", HP), {.at = {15, FOOT_MIDDLE}, .anchor = MIDDLE_LEFT}));
    // The box covers the strip from 230 to 760 off the right edge, so the claim sign at 303 lies
    // within it.
    addIcons(foot->add(NineSlice::create("ui_gonghui_icondi.png", REWARD, REWARD_MIDDLE),
                       {.at = {width - REWARD_RIGHT, 16}, .anchor = BOTTOM_RIGHT}),
             row["pass_rewards"], FIRST_REWARD);
    foot->add(Label::create(lang("fbxt007") + formatText("%d/%d", raid.battlesLeft, RaidProgress::BATTLES), CAPTION),
              {.at = {width - FIGHT_RIGHT, BATTLES_Y}});
    // Added to the screen and not to the foot. The foot starts in the bottom left corner, so
    // coordinates mean the same in both.
    add(createTextButton("ghjm138", BLUE_BUTTON, button(this, &GongHuiRaidReadyLayer::fight)),
        {.at = {width - FIGHT_RIGHT, BUTTON_Y}});
    showClaim();
}

void GongHuiRaidReadyLayer::addHp(Node* box)
{
    if (raid.canFight(stage))
    {
        // The health left is measured against the full health of this stage: 300 of 1200 is a
        // quarter.
        box->add(Meter::create(GUILD_METER), {.at = HP.center()})->showPercent(raid.bossHp, raid.fullHp(stage));
        return;
    }
    Node* bar = box->add(Sprite::create("ui_gonghui_jinduzise.png"), {.at = HP.center()});
    bar->add(Label::create(lang("ghjm124"), {.size = 22, .outline = {BLACK, 1}}), {.at = bar->size().center()});
}

void GongHuiRaidReadyLayer::showClaim()
{
    // Runs at the start and again after a claim. The old sign has to go first, or the button would
    // stay beneath the label.
    if (claimSign)
        claimSign->removeFromParent();
    if (raid.rewardsTaken.contains(stage))
        claimSign = Label::create(lang("mrltjm04"), OUTLINED);
    else
        claimSign = createTextButton("hdxt005", SMALL_ORANGE_BUTTON, button(this, &GongHuiRaidReadyLayer::claim));
    add(claimSign, {.at = {width() - CLAIM_RIGHT, BUTTON_Y}});
}

// --- What the player does

void GongHuiRaidReadyLayer::fight()
{
    if (!raid.canFight(stage))
        return showTips(lang("xtts239"));
    // Tested after the stage itself, so a player with no battles left on a stage that can't be
    // fought is told about the stage.
    if (raid.battlesLeft <= 0)
        return showTips(lang("xtts238"));
    ask([this] { message->sendGHRaidBattle(stage); });
}

// The boss may have fallen since the map was drawn: the server knows.
void GongHuiRaidReadyLayer::claim()
{
    ask([this] { message->sendGHRaidReward(stage); });
}

// --- What the server answers

void GongHuiRaidReadyLayer::answered(Package& reply)
{
    if (reply.command == GUILD_RAID_BATTLE)
        return beginBattle(reply);
    // The stage is marked before the sign is drawn again, because showClaim() chooses between
    // button and label by that mark.
    receiveRewards(this, reply, [this] {
        raid.rewardsTaken.insert(stage);
        showClaim();
    });
}

void GongHuiRaidReadyLayer::beginBattle(Package& reply)
{
    // The battle starts from the health in this answer and not from raid.bossHp, which dates from
    // when the map was opened. It comes before the token in the reply, so it is read first.
    const int bossHp = reply.getInt();
    if (!takeBattleToken(reply))
        return;
    // The strength is in thousandths: 1500 gives a ratio of 1.5. It becomes a float before the
    // division, which keeps the fraction.
    Director::replaceScene(BattleScene::createSceneWithGHRaid(
        {{"raidID", stage}, {"json", row}, {"bossHp", bossHp}, {"ratio", float(raid.strength) / 1000}}));
}
