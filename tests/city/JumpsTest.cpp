/*
 * Checks Mission::jumpFunc, which turns the code of a task into an opened screen, a dialog or a
 * text with the reason why not. It returns true also for codes that have nothing to open, and
 * false for a closed feature or code 0. A screen hides the layer's own content while it is open
 * and has to show it again when it closes.
 */
#include "Opened.h"
#include "Stage.h"
#include "city/MainCity.h"
#include "city/Mission.h"
#include "items/DialogBuyRes.h"
#include "player/Feature.h"
#include "player/Formation.h"
#include "ui/Screens.h"
#include "ui/Texts.h"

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
        // The layer hangs under a node of its own instead of being the root, so that a jump which
        // closes it can be seen by its lost parent.
        layer = stage.show(Node::create())->add(make<BaseLayer>());
        // This node stands for the layer's content: isHidden() reads its visibility, and it is the
        // one child that closeOpened() expects to be left.
        layer->add(Node::create());
    }

    void closeOpened()
    {
        ASSERT_TRUE(openedOver(layer));
        openedOver(layer)->close();
        EXPECT_EQ(layer->childCount(), 1);
    }
    bool isHidden() { return !layer->children().front()->visible(); }

    Stage stage;
    BaseLayer* layer = nullptr;
};
}

TEST_F(Jumps, LeadToWhereATaskIsDone)
{
    stage.givePet("1000001");
    user->setUserEmbattleMapByKey(Formation::MAIN, {{"1000001", 1}});
    // Set to a level beforehand, so that the 0 expected after the loop proves a reset.
    user->raidLevelID = 1'900'105;
    for (const int code : {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 18, 19, 20, 21, 22, 23, 24})
    {
        SCOPED_TRACE(code);
        EXPECT_TRUE(Mission::jumpFunc(layer, code));
        EXPECT_TRUE(isHidden());
        closeOpened();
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
    for (const auto& [code, reason] : {std::pair{2, lang("xtts104")}, {3, user->getOpenLvLimit(Feature::PET_LEVELS)}})
    {
        EXPECT_FALSE(Mission::jumpFunc(layer, code));
        EXPECT_TRUE(stage.shows(reason));
        // The two are the content and one tip. The second reason must replace the first, or the
        // count would be 3 in the second round.
        EXPECT_EQ(layer->childCount(), 2) << "more than the tip";
    }
}

TEST_F(Jumps, TheFormationOpensOnAPetThatStandsInIt)
{
    user->setUserEmbattleMapByKey(Formation::MAIN, {{"1000001", Value()}});
    EXPECT_FALSE(Mission::jumpFunc(layer, 13));
    EXPECT_FALSE(isHidden()) << "an empty screen without a way back";
    user->setUserEmbattleMapByKey(Formation::MAIN, {{"1000001", Value()}, {"1000002", 3}});
    EXPECT_TRUE(Mission::jumpFunc(layer, 13));
    closeOpened();
}

TEST_F(Jumps, ReturnToTheDrawsThatThePlayerComesFrom)
{
    // Weak references don't keep the layers alive, so after the tick "tasks" reads as null if the
    // jump has closed it. It was opened from the draws, and code 11 therefore goes back instead of
    // further on.
    const Weak<BaseLayer> draws = Screens::draws(), tasks = make<BaseLayer>();
    layer->openScreen(draws);
    draws->openScreen(tasks);
    EXPECT_TRUE(Mission::jumpFunc(tasks, 11));
    stage.tick();
    EXPECT_FALSE(tasks);
}

TEST_F(Jumps, ThePetListOpensFromTheHub)
{
    EXPECT_TRUE(Mission::jumpFunc(layer, 14));
    EXPECT_FALSE(layer->parent()) << "closed, although there is no hub";

    MainCity* city = stage.show(MainCity::create());
    const Weak<BaseLayer> tasks = city->add(make<BaseLayer>());
    EXPECT_TRUE(Mission::jumpFunc(tasks, 14));
    stage.tick();
    EXPECT_FALSE(tasks);
    EXPECT_FALSE(city->buttonsEnabled) << "the list lies over the hub";
}
