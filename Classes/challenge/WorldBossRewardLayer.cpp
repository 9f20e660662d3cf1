#include "challenge/WorldBossRewardLayer.h"

#include "items/RewardIcons.h"
#include "items/Rewards.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr Size PANEL{770, 486};
constexpr float FIELD_BOTTOM = 55, FIELD_HEIGHT = 378;
constexpr Rect LIST{16, 58, 738, 322};
constexpr Size BAND{718, 36};

constexpr Size ROW{720, 113};
constexpr float GAP = 2;
constexpr Vec2 THRESHOLD{60, 88}, REWARDS_CAPTION{50, 40}, REWARDS{140, 40};

const TextStyle HINT{.size = 22, .color = Colors::PLAIN};
const TextStyle DAMAGE{.size = 22, .color = {255, 253, 97}, .outline = {BLACK, 1}};
const TextStyle CAPTION{.size = 18, .color = {166, 192, 240}, .outline = {BLACK, 1}};
}

bool WorldBossRewardLayer::init()
{
    TitledPanel* panel = addPanel(this, {.size = PANEL, .title = "ui_biaotizi_shjl.png", .shift = {0, -10}});
    addField(panel, FIELD_BOTTOM, FIELD_HEIGHT, "ui_shurukuang.png");
    panel->add(Label::create(lang("sjboss22"), HINT), {.at = {LIST.x + 8, 28}, .anchor = MIDDLE_LEFT});

    Node* band = panel->add(createListRow(BAND, "ui_ppb_liebiaodi.png"),
                            {.at = {PANEL.width / 2, FIELD_BOTTOM + FIELD_HEIGHT - 8}, .anchor = TOP_CENTER});
    band->add(Label::create(formatText(lang("shanghai"), user->getDamageStr(boss.ownDamage)), DAMAGE),
              {.at = {50, BAND.height / 2}, .anchor = MIDDLE_LEFT});

    std::vector<Node*> rows;
    for (int i = 0; i < boss.row["num"].asVector().size(); ++i)
        rows.push_back(createRow(i));
    ScrollView* list = panel->add(ScrollView::create(LIST.size()), {.at = LIST.origin()});
    list->stack(rows, GAP, 0);
    ClaimSign::revealFirst(list);
    return true;
}

Node* WorldBossRewardLayer::createRow(int place)
{
    Node* row = createListRow(ROW);
    row->add(Sprite::create("ui_shoul_wuxing.png"), {.at = {THRESHOLD.x - 20, THRESHOLD.y}});
    const std::string damage = user->getDamageStr(boss.row["num"][place].asInt());
    row->add(createColorTTF(formatText(lang("sjboss23"), damage), WHITE, "", 20, 400),
             {.at = THRESHOLD, .anchor = MIDDLE_LEFT});
    row->add(Label::create(lang("jiangli"), CAPTION), {.at = REWARDS_CAPTION, .anchor = MIDDLE_LEFT});
    row->add(createRewardIcons(rewardsIn(boss.row["boss_rewards"][place]), {.step = {65, 0}, .scale = 0.7f}),
             {.at = REWARDS});
    row->add(ClaimSign::create(boss.reward(place), {}, button(this, &WorldBossRewardLayer::claim)),
             {.at = {ROW.width - 105, ROW.height / 2}, .tag = place});
    return row;
}

void WorldBossRewardLayer::claim(Node* sign)
{
    asked = dynamic_cast<ClaimSign*>(sign);
    ask([=] { message->sendWorldBossDamageReward(sign->tag() + 1); });
}

void WorldBossRewardLayer::answered(Package& reply)
{
    receiveRewards(this, reply, [this] {
        boss.claimed.insert(asked->tag());
        asked->show(ClaimState::CLAIMED);
    });
}
