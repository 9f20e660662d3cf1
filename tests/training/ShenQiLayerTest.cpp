/*
 * Drives the artifact screen with replies written by hand and compares the requests byte by byte.
 * A training's result is only pending: the money is gone at once, but the pets gain nothing until
 * the save is accepted. A refused or broken reply must leave everything ready for another try.
 * Cancelling, or turning to another artifact, drops the pending result.
 */
#include "training/ShenQiLayer.h"
#include "Stage.h"
#include "local/replies/Artifacts.h"
#include "training/ArtifactControls.h"
#include "training/ArtifactRules.h"

#include <gtest/gtest.h>

namespace
{
const std::string PET = "1000002";
constexpr int UNLOCK = ArtifactControls::UNLOCK, ONCE = ArtifactControls::TRAIN_ONCE,
              TEN_TIMES = ArtifactControls::TRAIN_TEN_TIMES, SAVE = ArtifactControls::SAVE;
constexpr const char* HP_AND_ATTACK = "1"; // an artifact
constexpr const char* CRITICAL = "2";      // attack, defence and critical hits, up to 500, 200 and 3%

class ArtifactScreen : public testing::Test
{
protected:
    ArtifactScreen()
    {
        for (const char* pet : {"1000002", "1000003", "1000007"}) // of the quality that the first one needs
            stage.givePet(pet);
        // Just enough for one training of ten, so that afterwards not even a single one can be
        // paid.
        user->refineStone = 10;
        user->gold = 50000;
    }
    void open() { stage.show(ShenQiLayer::create()); }
    void own(const char* artifact, const ValueVector& values)
    {
        // The map is copied, changed and set as a whole, so artifacts owned before stay owned.
        ValueMap owned = user->getUserShenQiMap();
        owned[artifact] = values;
        user->setUserShenQiMap(owned);
    }
    static int attack() { return user->userPetsMap[PET]["petAp"].asInt(); }

    Stage stage;
};
}

TEST_F(ArtifactScreen, AreUnlockedOneAfterTheOther)
{
    open();
    stage.tapTag(UNLOCK);
    EXPECT_TRUE(stage.shows("还没有满足全部条件"));
    EXPECT_EQ(stage.sent(), "");
    user->userLevelMap["1900105"] = ValueMap{{"levelStar", 1}};
    stage.tapTag(UNLOCK);
    EXPECT_EQ(stage.sent(), "395: 00 00 00 01");
    stage.refuse("xtts001");
    EXPECT_FALSE(isUnlocked(1));
    stage.tapTag(UNLOCK);
    stage.reply(acceptedReply(ARTIFACT_OPEN));
    EXPECT_TRUE(isUnlocked(1));
    EXPECT_TRUE(stage.shows("0/2000"));
    // Opening the first artifact meets the last need of the second, while the third still waits.
    EXPECT_TRUE(needsOf(2).back().isMet);
    EXPECT_FALSE(needsOf(3).back().isMet);
}

TEST_F(ArtifactScreen, ATrainingCountsOnceItIsSaved)
{
    own(HP_AND_ATTACK, {0, 290, 0, 0, 0, 0, 0, 0, 0});
    const int before = attack();
    open();
    stage.tapTag(TEN_TIMES); // for 50,000 gold and 10 stones
    EXPECT_EQ(stage.sent(), "396: 00 00 00 01 00 00 00 0A 01");
    // Value 1 has a gain and a loss: the loss is shown, and as the value stands at 0 it stays
    // there. Value 2 would go from 290 to 315, but the ceiling of 300 leaves 10 for the attack.
    const ArtifactTraining training{
        .money = {{MONEY_GOLD, 0}, {MONEY_REFINE, 0}}, .gains = {{1, 40}, {2, 25}, {3, 9}}, .losses = {{1, 30}}};
    // A reply that breaks off must change nothing, not even the money that it names.
    stage.replyCutShort(artifactTrained(training));
    EXPECT_EQ(user->refineStone, 10);

    stage.tapTag(TEN_TIMES);
    stage.reply(artifactTrained(training));
    EXPECT_EQ(user->refineStone, 0);
    EXPECT_TRUE(stage.shows("-30")) << "a loss counts";
    EXPECT_TRUE(stage.shows("+25"));
    EXPECT_EQ(attack(), before);

    stage.forgetSent();
    stage.tapTag(SAVE);
    EXPECT_EQ(stage.sent(), "397: 00 00 00 01");
    stage.refuse("xtts001");
    EXPECT_EQ(attack(), before);
    // The last pet gets so much health that it must stand first once the accepted save has put the
    // pets in order.
    const Value weakest = user->getOwnerOrderPetVec().back();
    user->userPetsMap[weakest.asString()]["petHp"] = 100'000;
    stage.tapTag(SAVE);
    stage.reply(acceptedReply(ARTIFACT_SAVE));
    stage.wait(1);
    EXPECT_EQ(attack(), before + 10) << "up to the ceiling";
    EXPECT_EQ(user->getOwnerOrderPetVec()[0], weakest) << "its power is counted, its place is not";
    EXPECT_TRUE(stage.shows("0/2000"));
    EXPECT_TRUE(stage.shows("300/300"));

    stage.forgetSent();
    stage.tapTag(ONCE);
    EXPECT_TRUE(stage.shows("洗炼石、金币或钻石不足"));
    // The money is still at 0, yet the message is about the ceiling, so that is looked at before
    // the price.
    own(HP_AND_ATTACK, {2000, 300, 0, 0, 0, 0, 0, 0, 0});
    stage.tapTag(ONCE);
    EXPECT_TRUE(stage.shows("所有属性都已达到上限"));
    EXPECT_EQ(stage.sent(), "");
}

TEST_F(ArtifactScreen, ATrainingIsDroppedWithItsArtifact)
{
    own(HP_AND_ATTACK, user->initShenQiVec());
    own(CRITICAL, {0, 0, 0, 0, 125, 0, 0, 0, 0});
    open();
    const auto train = [&] {
        stage.tapTag(ONCE);
        stage.reply(artifactTrained({.gains = {{1, 40}}}));
        EXPECT_TRUE(stage.shows("+40"));
    };
    train();
    stage.tap("取消");
    EXPECT_FALSE(stage.shows("+40"));
    train();
    // Tag 2 alone does not single out the node for the second artifact, hence the width and the
    // missing child.
    stage.tap(Sight::find(
        [](const Node& node) { return node.tag() == 2 && node.child(1000) == nullptr && node.width() == 92; }));
    // Critical hits are kept in hundredths of a percent: 125 is shown as 1.25%.
    EXPECT_TRUE(stage.shows("1.25%/3%"));
    EXPECT_FALSE(stage.find(SAVE));
}
