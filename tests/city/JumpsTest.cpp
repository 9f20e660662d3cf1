#include "Stage.h"
#include "StandInScreen.h"
#include "city/MainCity.h"
#include "city/Mission.h"
#include "items/DialogBuyRes.h"

#include <gtest/gtest.h>

namespace
{
// Where a player without limits gets from any screen.
class Jumps : public testing::Test
{
protected:
    Jumps()
    {
        user->level = 99;
        user->openServerDay = 99;
        user->headImage = 1;
        user->setUserLevelMap({{"1900105", ValueMap{}}});
        layer = stage.show(Node::create())->add(make<BaseLayer>());
        layer->add(Node::create());
    }

    bool isHidden() { return !layer->children().front()->visible(); }

    Stage stage;
    BaseLayer* layer = nullptr;
};
}

TEST_F(Jumps, LeadToWhereATaskIsDone)
{
    struct Case
    {
        int code;
        const char* shows;
        bool hides = false;
    };
    const Case cases[] = {
        {1, "冒险"},        {2, "精英冒险"},  {3, "精灵培养"},        {4, "精灵培养"},      {5, "精灵培养"},
        {6, "精灵装备"},    {7, "精灵装备"},  {8, "精灵装备"},        {9, "竞技场", true},  {10, "挑战", true},
        {11, "召唤", true}, {12, "商城"},     {18, "挑战"},           {19, "亲密度", true}, {20, "组合技", true},
        {21, "精灵培养"},   {22, "精灵培养"}, {23, "世界首领", true}, {24, "竞技", true},
    };
    user->raidLevelID = 1'900'105;
    for (const Case& c : cases)
    {
        SCOPED_TRACE(c.code);
        EXPECT_TRUE(Mission::jumpFunc(layer, c.code));
        EXPECT_TRUE(stage.showsWhole(c.shows));
        EXPECT_EQ(isHidden(), c.hides);
        stage.tapTag(StandInScreen::BACK);
        EXPECT_EQ(layer->childCount(), 1);
        EXPECT_FALSE(isHidden());
    }
    EXPECT_EQ(user->raidLevelID, 0) << "the campaign opens on its newest level";
    for (const int code : {15, 16})
    {
        EXPECT_TRUE(Mission::jumpFunc(layer, code));
        EXPECT_EQ(layer->children().back()->tag(), DialogBuyRes::TAG);
        layer->remove(DialogBuyRes::TAG);
    }
    for (const int code : {17, 25, -1})
        EXPECT_TRUE(Mission::jumpFunc(layer, code)) << "nothing to do is no failure";
    EXPECT_FALSE(Mission::jumpFunc(layer, 0));
}

TEST_F(Jumps, SayWhatIsStillClosed)
{
    user->level = 1;
    user->setUserLevelMap({});
    for (const auto& [code, reason] : {std::pair{2, lang("xtts104")}, {3, user->getOpenLvLimit("18")}})
    {
        EXPECT_FALSE(Mission::jumpFunc(layer, code));
        EXPECT_TRUE(stage.shows(reason));
        EXPECT_EQ(layer->childCount(), 2) << "more than the tip";
    }
}

TEST_F(Jumps, TheFormationOpensOnAPetThatStandsInIt)
{
    user->setUserEmbattleMapByKey("1", {{"1000001", Value()}});
    EXPECT_FALSE(Mission::jumpFunc(layer, 13));
    EXPECT_FALSE(isHidden()) << "an empty screen without a way back";
    user->setUserEmbattleMapByKey("1", {{"1000001", Value()}, {"1000002", 3}});
    EXPECT_TRUE(Mission::jumpFunc(layer, 13));
    EXPECT_TRUE(stage.shows("阵容"));
}

TEST_F(Jumps, ThePetListOpensFromTheHub)
{
    EXPECT_TRUE(Mission::jumpFunc(layer, 14));
    EXPECT_FALSE(layer->parent()) << "closed, although there is no hub";

    EXPECT_TRUE(Mission::jumpFunc(stage.show(MainCity::create())->add(make<BaseLayer>()), 14));
    EXPECT_TRUE(stage.showsWhole("精灵"));
}
