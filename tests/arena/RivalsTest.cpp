/*
 * Plays the ring of rivals on a stage: choosing a level, paying for a battle, arranging the team
 * and taking rewards. The fixture gives three pets, a team of two and 4000 gold, and open() shows
 * a RivalLayer made from a built reply. The tests tap and drag, then compare the request, the
 * message on show and the state in user. Refused or shortened replies are mixed in, after which
 * gold, team and rewards must be as before.
 */
#include "Stage.h"
#include "arena/RivalEmbattleLayer.h"
#include "arena/RivalLayer.h"
#include "arena/RivalReadyLayer.h"
#include "arena/RivalRewardLayer.h"
#include "arena/RivalRules.h"
#include "arena/RivalThrone.h"
#include "battle/BattleScene.h"
#include "local/replies/Arena.h"
#include "local/replies/Battles.h"
#include "player/Formation.h"

#include <gtest/gtest.h>

namespace
{
const std::string SPROUT = "1000001", WHALE = "1000002", BEAR = "1000004";
constexpr int CHALLENGE = 1, REWARDS = 2, TEAM = 3; // beside the throne

// The 11 bytes in front go, as the layer reads the fields alone; `lost` more at the end make a
// reply that is incomplete.
Package fieldsOf(const Package& reply, size_t lost = 0)
{
    constexpr size_t HEAD = 11; // the last byte says that all is well
    const std::string bytes = bytesOf(reply);
    return {reply.command, bytes.substr(HEAD, bytes.size() - HEAD - lost)};
}

class Ring : public testing::Test
{
protected:
    Ring()
    {
        for (const std::string& pet : {SPROUT, WHALE, BEAR})
            stage.givePet(pet, 20);
        user->setUserEmbattleMapByKey(Formation::RIVALS, {{SPROUT, 2}, {WHALE, 5}});
        user->serverID = 1;
        user->gold = 4000;
    }

    // The ring opens at the level after those cleared, so open(1) shows level 2. The rivals on
    // show are those of LEVEL whatever the number, and a team may hold two pets.
    void open(int cleared, const std::vector<int>& claimed = {}, const char* holder = "King")
    {
        Package reply = fieldsOf(ringInfo({.cleared = cleared,
                                           .claimed = claimed,
                                           .mostPets = 2,
                                           .pets = {1000001, 1000002, 1000004, 1000006},
                                           .level = LEVEL,
                                           .holder = {.name = holder, .team = {{.id = 1000006}}}}));
        BaseLayer* ring = RivalLayer::createRival(reply);
        ASSERT_TRUE(ring);
        stage.show(ring);
    }
    ValueMap team() const { return user->getUserEmbattleMapByKey(Formation::RIVALS); }

    // The second rival bears the player's own name, and the third has monsters and no name, so it
    // is found by the title the screen gives it.
    const RingLevel LEVEL{.rivals = {{.power = 15000, .name = "Ann", .team = {{.id = 1000002}}},
                                     {.name = "Player", .team = {{.id = 1000002}}},
                                     {.hasMonsters = true, .power = 30000, .team = {{.id = 2720001}}}}};
    Stage stage;
};
}

TEST_F(Ring, LevelsOpenOneAfterTheOther)
{
    Package cut = fieldsOf(ringInfo({}), 1);
    EXPECT_FALSE(RivalLayer::createRival(cut));

    open(1);
    stage.tap("风铃擂台");
    EXPECT_TRUE(stage.shows("请先通过前面的关卡"));
    stage.tap("溪石擂台");
    // Nothing was sent for the locked level either, or it would turn up here.
    EXPECT_EQ(stage.sent(), "") << "it is shown";
    stage.tap("新叶擂台");
    EXPECT_EQ(stage.sent(), "351: 00 00 00 01");
    // The shortened reply names Bo, but Ann stays and the level does not count as selected, so the
    // same tap has to ask again.
    stage.replyCutShort(ringLevel({.rivals = {{.name = "Bo"}}}));
    EXPECT_TRUE(stage.shows("Ann"));
    stage.tap("新叶擂台");
    EXPECT_EQ(stage.sent(), "351: 00 00 00 01") << "it is not yet selected";
    stage.reply(ringLevel({.rivals = {{.name = "Bo"}}}));
    EXPECT_TRUE(stage.shows("Bo"));
    EXPECT_FALSE(stage.shows("Ann"));
}

TEST_F(Ring, SomeChallengesAreRefusedBeforeTheyBegin)
{
    // Eleven levels are won, one less than the throne asks for.
    open(11);
    stage.tap("Player");
    EXPECT_TRUE(stage.shows("这是你自己"));
    stage.tapTag(CHALLENGE);
    EXPECT_TRUE(stage.shows("请先通过全部十二座擂台"));
    user->setUserEmbattleMapByKey(Formation::RIVALS, {});
    stage.tap("Ann");
    EXPECT_TRUE(stage.shows("还没有精灵上阵"));
    EXPECT_FALSE(stage.find<RivalReadyLayer>());
}

TEST_F(Ring, ItsRulesNameWhatAPlaceEarns)
{
    stage.show(createRivalRules({}));
    EXPECT_TRUE(stage.showsWhole(user->getItemNameByID("2")));
}

TEST_F(Ring, ABattleIsPaidForInGold)
{
    open(1); // the second level costs 4000
    stage.tap("擂台守卫者");
    // One gold too few is refused without a request; exactly 4000 is enough.
    user->gold = 3999;
    stage.tap("战斗");
    EXPECT_TRUE(stage.shows("金币不足"));
    user->gold = 4000;
    stage.tap("战斗");
    EXPECT_EQ(stage.sent(), "353: 00 00 00 02");
    stage.refuse("xtts001");
    // The gold is paid when the battle is allowed, not when it is asked for.
    EXPECT_EQ(user->gold, 4000);
    ValueMap pet = user->getUserPetsMap()[SPROUT].asMap();
    // The pet is marked as ready for a star because the gold suffices. Once the battle is paid
    // for, 7 gold are left and the mark has to go.
    pet["KEY_PET_TIPS_STAR"] = true; // 4000 gold would do
    pet["KEY_PET_TIPS_STAR_NEED"] = ValueVector{MONEY_GOLD, 4000};
    user->userPetsMap[SPROUT] = pet;
    stage.tap("战斗");
    stage.reply(rivalAllowed(7, "token"));
    stage.tick();
    // The new amount comes from the reply; taking the price off here would give 0.
    EXPECT_EQ(user->gold, 7);
    EXPECT_FALSE(user->getUserPetsMap()[SPROUT]["KEY_PET_TIPS_STAR"].asBool());
    ASSERT_TRUE(BattleScene::getInstance());
    const BattleOrder& order = BattleScene::getInstance()->order;
    EXPECT_EQ(order.number, 2);
    // The guard was the third rival of the level.
    EXPECT_EQ(order.place, 3);
    EXPECT_NEAR(order.subject["ratio"].asDouble(), 2 / 1.3, 0.001);
}

TEST_F(Ring, WhoHasWonAllLevelsMayFightForTheThrone)
{
    open(12);
    user->gold = 20000;
    stage.tapTag(CHALLENGE);
    stage.tap("战斗");
    // The throne is number 13, 0D in hex, behind the twelve levels.
    EXPECT_EQ(stage.sent(), "353: 00 00 00 0D");

    open(12, {}, "Player");
    EXPECT_FALSE(stage.find<RivalThrone>()->button(RivalThrone::CHALLENGE)) << "not against themselves";
}

TEST_F(Ring, AFingerArrangesTheTeam)
{
    open(1);
    stage.tapTag(TEAM);
    const auto editor = [this] { return stage.find<RivalEmbattleLayer>(); };
    // Looks the pet up by name at the moment of the drag, so it is found wherever earlier drags
    // have left it.
    const auto at = [&](const std::string& pet) {
        const Node* node = Sight::find([&](const Node& each) { return each.name() == pet; });
        return node->toWorld(node->size().center());
    };
    // Places are numbered down a column of three, and the next column lies to the left. Place 5
    // has column (5 - 1) / 3 = 1 and row (5 - 1) % 3 = 1, which gives 430 - 160 = 270 and 463 -
    // 115 = 348.
    const auto place = [&](int number) {
        constexpr Vec2 FIRST{155 + 275, 158 + 305};
        return FIRST - Vec2{160 * float((number - 1) / 3), 115 * float((number - 1) % 3)};
    };

    stage.drag(at(BEAR), place(1));
    EXPECT_TRUE(stage.shows("上阵精灵已满"));
    // A pet of the team dropped on another changes places with it: the one from 5 goes to 2.
    stage.drag(at(SPROUT), place(5));
    EXPECT_EQ(team(), (ValueMap{{SPROUT, 5}, {WHALE, 2}}));
    stage.drag(at(BEAR), place(2));
    EXPECT_EQ(team(), (ValueMap{{SPROUT, 5}, {BEAR, 2}})) << "who stood there goes";
    // Neither drag may change the team: the first drops a pet that is not in it away from the
    // places, the second starts from an empty place.
    stage.drag(at(WHALE), {1000, 60});
    stage.drag(place(1), place(3));
    EXPECT_EQ(team(), (ValueMap{{SPROUT, 5}, {BEAR, 2}}));

    // Dropped outside the places, a pet leaves the team.
    stage.drag(at(SPROUT), {900, 400});
    stage.drag(at(BEAR), {900, 400});
    // An empty team cannot be kept, so the editor stays open and the drags below still work.
    editor()->close();
    EXPECT_TRUE(stage.shows("还没有精灵上阵"));
    EXPECT_EQ(stage.sent(), "");
    stage.drag(at(BEAR), place(1));
    EXPECT_EQ(team(), (ValueMap{{BEAR, 1}}));
    editor()->close();
    EXPECT_TRUE(stage.sent().starts_with("120: 04"));
    stage.refuse("xtts001");
    // The refusal brings back the team from before the editor was opened, places included.
    EXPECT_EQ(team(), (ValueMap{{SPROUT, 2}, {WHALE, 5}})) << "the server has not taken the new one";
    EXPECT_EQ(stage.sent(), "351: 00 00 00 02");
}

TEST_F(Ring, AllCrownsAreTakenAtOnce)
{
    open(3, {1, 2, 3});
    stage.tapTag(REWARDS);
    stage.tap("一键领取");
    EXPECT_EQ(stage.sent(), "") << "none is left";

    // Level 1 is taken, which leaves the crowns of levels 2 and 3 for one request.
    open(3, {1});
    stage.tapTag(REWARDS);
    stage.tap("一键领取");
    EXPECT_EQ(stage.sent(), "352");
    stage.replyCutShort(ringRewards({{MONEY_DIAMOND, 40}}));
    // After the shortened reply nothing counts as taken, so the same request goes out again.
    stage.tap("一键领取");
    EXPECT_EQ(stage.sent(), "352");
    stage.reply(ringRewards({{MONEY_DIAMOND, 40}}));
    EXPECT_EQ(user->diamond, 40);
    // The reward on show has to be confirmed before the button beneath can be tapped.
    stage.wait(1);
    stage.tap("确定");
    stage.tap("一键领取");
    EXPECT_EQ(stage.sent(), "");
}
