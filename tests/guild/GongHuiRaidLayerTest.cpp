/*
 * Follows the guild raid from its list of stages to the start of a battle. Each test builds the
 * screen from a raid state, opens a stage by its name and then sees it refused on the spot or
 * answers the request that went out.
 */
#include "guild/GongHuiRaidLayer.h"
#include "Stage.h"
#include "battle/BattleScene.h"
#include "guild/GongHuiRaidReadyLayer.h"
#include "local/replies/Battles.h"
#include "local/replies/GuildActivities.h"
#include "net/BattleCipher.h"
#include "net/Configuration.h"

#include <gtest/gtest.h>

namespace
{
class Raid : public testing::Test
{
protected:
    GongHuiRaidLayer* show(const RaidState& state)
    {
        Package reply(GUILD_RAID_INFO, bytesOf(raidInfo(state)).substr(FIELDS));
        return stage.show(GongHuiRaidLayer::create(reply));
    }

    static constexpr size_t FIELDS = 11; // behind the head and the server's consent
    Stage stage;
};
constexpr const char *FIRST = "巨石之门", *SECOND = "毒叶沼泽", *SIXTH = "暗影王城";
}

TEST_F(Raid, StagesOpenOneAfterTheOther)
{
    show({.stage = 2, .hp = 45'630, .strength = 30});
    EXPECT_TRUE(stage.shows("50%"));
    EXPECT_TRUE(stage.showsWhole("30%"));
    EXPECT_FALSE(stage.shows("沙獭王滩"));
    stage.tap("???");
    EXPECT_TRUE(stage.shows("请先通过前面的关卡"));
    stage.tap(FIRST);
    EXPECT_TRUE(stage.find<GongHuiRaidReadyLayer>());

    show({.stage = 6, .hp = 0, .strength = 30});
    EXPECT_TRUE(stage.shows(SIXTH));
    EXPECT_FALSE(stage.showsWhole("0%")) << "all are cleared";
}

TEST_F(Raid, TheBattleBeginsWithWhatTheBossHasLeft)
{
    // Four battles are more than the day's three, and what is left stops at 0 instead of showing
    // -1.
    show({.battles = 4, .stage = 2, .hp = 800});
    stage.tap(SECOND);
    EXPECT_TRUE(stage.shows("0/3"));
    stage.tap("挑战");
    EXPECT_TRUE(stage.shows("今日挑战次数已用完"));

    // Battles are left here, so the refusal can only be about the stage: while the second is being
    // fought, the first is already beaten.
    show({.battles = 2, .stage = 2, .hp = 800, .strength = 50});
    stage.tap(FIRST);
    stage.tap("挑战");
    EXPECT_TRUE(stage.shows("这一关的首领已经被击败"));
    EXPECT_EQ(stage.sent(), "");

    show({.battles = 2, .stage = 2, .hp = 800, .strength = 50});
    stage.tap(SECOND);
    stage.tap("挑战");
    EXPECT_EQ(stage.sent(), "264: 00 00 00 02");
    // The screen knew of 800, but the battle has to take the 700 of this reply. The strength of 50
    // percent reaches it as a ratio of 0.5.
    stage.reply(raidAllowed(700, xxtea_encrypt("token", Configuration::setupKey())));
    const BattleScene* battle = BattleScene::getInstance();
    ASSERT_TRUE(battle);
    EXPECT_EQ(battle->order.subject["bossHp"].asInt(), 700);
    EXPECT_EQ(battle->order.subject["raidID"].asInt(), 2);
    EXPECT_FLOAT_EQ(battle->order.subject["ratio"].asFloat(), 0.5f);
}

TEST_F(Raid, ARewardIsTakenOnce)
{
    show({.stage = 2, .hp = 800});
    stage.tap(FIRST);
    stage.tap("领取");
    EXPECT_EQ(stage.sent(), "266: 00 00 00 01");
    // A refusal must leave the reward on offer, or the next tap would have nothing to press.
    stage.refuse("xtts236");
    stage.tap("领取");
    stage.reply(raidReward({{MONEY_GUILD, 50}}));
    EXPECT_EQ(user->guildCoin, 50);
    stage.wait(1);
    stage.tap("确定");
    // Opening the stage anew shows that the screen below remembers the reward, too, and not just
    // the dialog that took it.
    stage.find<GongHuiRaidReadyLayer>()->close();
    stage.tap(FIRST);
    EXPECT_TRUE(stage.shows("已领取"));
    EXPECT_FALSE(stage.showsWhole("领取"));
}
