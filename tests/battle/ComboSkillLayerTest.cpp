#include "battle/ComboSkillLayer.h"
#include "Stage.h"
#include "battle/BattlePet.h"
#include "battle/BattleScene.h"
#include "battle/HitNumbers.h"
#include "battle/SkillSign.h"
#include "battle/SkillSpine.h"
#include "player/Formation.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr float TURN_TIME = 20;
constexpr int ALWAYS = 10000; // of as many: how often its skill charges
constexpr float TILES_BURST = 0.8f;

// A campaign battle in the player's first turn. The only pet carries one element, so all tiles are alike.
class PlayersTurn : public testing::Test
{
protected:
    PlayersTurn()
    {
        stage.givePet("1000002");
        ValueMap pets = user->getUserPetsMap();
        pets["1000002"]["petPveSkillCDRatio"] = ALWAYS;
        user->setUserPetsMap(pets);
        user->setUserEmbattleMapByKey(Formation::MAIN, {{"1000002", 1}});
        Director::replaceScene(BattleScene::createSceneWithPve("1900101"));
        for (int frame = 0; frame < 600 && !isOpen(); ++frame)
            stage.tick();
        battle = BattleScene::getInstance();
        board = battle->board();
        before = battle->petRow.size();
    }

    bool isOpen() const
    {
        const BattleScene* scene = BattleScene::getInstance();
        return scene && scene->board() && scene->board()->isEnableCtrl();
    }
    Vec2 tile(int index) const { return board->toWorld(board->slot(index)); }

    Stage stage;
    BattleScene* battle = nullptr;
    ComboSkillLayer* board = nullptr;
    int before = 0;
};
}

TEST_F(PlayersTurn, ADragFiresItsTiles)
{
    ASSERT_TRUE(isOpen());
    ASSERT_GE(before, 4);
    stage.drag(tile(1), tile(3));
    EXPECT_EQ(battle->petRow.size(), before - 3);
    EXPECT_FALSE(isOpen());
    stage.drag(tile(0), tile(0)); // too late
    stage.wait(TILES_BURST);
    EXPECT_TRUE(battle->combo.isPlayer);
    EXPECT_EQ(battle->combo.length, 3);
    EXPECT_EQ(battle->petRow.size(), before - 3);
}

TEST_F(PlayersTurn, TilesAreThrownAwayButTheLast)
{
    for (int left = before - 1; left > 0; --left)
    {
        stage.drag(tile(left), tile(left) + Vec2{0, 100});
        EXPECT_EQ(battle->petRow.size(), left);
        stage.wait(0.5f);
        ASSERT_TRUE(isOpen());
    }
    stage.drag(tile(0), tile(0) + Vec2{0, 100});
    EXPECT_EQ(battle->petRow.size(), 1);
    EXPECT_TRUE(stage.shows(lang("zdts001")));
    EXPECT_TRUE(isOpen());
}

TEST_F(PlayersTurn, EndsWithItsTime)
{
    stage.wait(TURN_TIME - 1);
    EXPECT_TRUE(isOpen());
    stage.wait(1 + TILES_BURST);
    EXPECT_EQ(battle->combo.length, before) << "all tiles at the right end";
    EXPECT_TRUE(battle->isAuto);
}

TEST_F(PlayersTurn, CanBeGivenUp)
{
    stage.tap(Vec2{stage.find<ComboSkillLayer>()->width() / 2, 163});
    EXPECT_FALSE(isOpen());
    EXPECT_EQ(battle->petRow.size(), before);
    for (int seconds = 0; seconds < 60 && !isOpen(); ++seconds)
        stage.wait(0.5f);
    EXPECT_EQ(battle->roundNumber, 2);
    EXPECT_GT(battle->petRow.size(), before);
}

TEST_F(PlayersTurn, ATapOrdersAChargedSkill)
{
    BattlePet* pet = battle->pet(21);
    EXPECT_TRUE(pet->getSkillStatus());
    stage.wait(0.5f);
    EXPECT_FALSE(pet->isSkillOrdered());
    stage.tap(stage.find<SkillSign>()->toWorld({}));
    EXPECT_TRUE(pet->isSkillOrdered());
    board->clickSkipCombo();
    for (int frame = 0; frame < 900 && !battle->isActing(*pet); ++frame)
        stage.tick();
    EXPECT_TRUE(pet->isSpecial());
    EXPECT_FALSE(pet->getSkillStatus());
}

// The combo that is on its way is not lost, and nothing is fired twice.
TEST_F(PlayersTurn, CanBeSkipped)
{
    stage.drag(tile(0), tile(1));
    battle->skipRest();
    stage.wait(1);
    EXPECT_NE(battle->outcome, Battle::OPEN);
    EXPECT_FALSE(isOpen());
}

// An effect of its own may end a fighter's action; without its file it ends at once.
TEST_F(PlayersTurn, AnEffectEndsTheActionOfItsFighter)
{
    board->clickSkipCombo();
    BattlePet* pet = battle->pet(21);
    for (int frame = 0; frame < 900 && !battle->isActing(*pet); ++frame)
        stage.tick();
    ASSERT_TRUE(battle->isActing(*pet));
    battle->add(SkillSpine::createSpine("effect", 21))->playSpineAnim("skill", false);
    stage.tick(4);
    EXPECT_FALSE(battle->isActing(*pet));
}

TEST(HitNumbers, SharesAddUp)
{
    const struct
    {
        int amount, hits;
        std::vector<int> shares;
    } CASES[] = {{100, 3, {33, 33, 34, 0}}, {2, 3, {0, 0, 2}}, {100, 1, {100, 0}}, {100, 0, {100, 0}}};
    for (const auto& [amount, hits, shares] : CASES)
        for (size_t hit = 0; hit < shares.size(); ++hit)
            EXPECT_EQ(HitNumbers::shareOf(amount, hits, int(hit)), shares[hit]) << amount << " / " << hits;
}
