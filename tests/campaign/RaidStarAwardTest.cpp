/*
 * Checks when the three star boxes of a chapter open and how they are claimed. ChapterStars is
 * tested alone with numbers; the popup is tested with records that win writes straight into the
 * player. The popup is made anew by open, so wins belong before it. A claim is one request for the
 * whole chapter, and its reply brings the boxes and the items.
 */
#include "campaign/RaidStarAward.h"
#include "Stage.h"
#include "campaign/ChapterStars.h"
#include "guide/Tutorial.h"
#include "items/ItemGetEffect.h"
#include "local/replies/Campaign.h"

#include <gtest/gtest.h>

namespace
{
constexpr int CHAPTER = 1800001; // of five levels
constexpr int CLAIM = 22;

class StarBoxes : public testing::Test
{
protected:
    void win(int levels, int stars)
    {
        ValueMap records;
        for (int id = 1900101; id < 1900101 + levels; ++id)
            records[std::to_string(id)] = ValueMap{{"levelID", id}, {"levelStar", stars}};
        user->setUserLevelMap(records);
    }
    RaidStarAward* open()
    {
        map->openPopup(RaidStarAward::create(RAID_NORMAL));
        stage.wait(1);
        return stage.find<RaidStarAward>();
    }

    Stage stage;
    BaseLayer* map = stage.show(make<BaseLayer>());
};
}

TEST(ChapterStars, OpenBoxesAtTheirShares)
{
    const struct
    {
        int all;
        // The shares are 30, 70 and 100 percent, rounded down: of 33 stars that is 9, 23 and 33.
        // Of 3 stars the first box needs 0, so it counts as open without a single star.
        int needed[3];
        int won, opened;
    } cases[] = {{30, {9, 21, 30}, 21, 2}, {30, {9, 21, 30}, 20, 1}, {33, {9, 23, 33}, 33, 3}, {3, {0, 2, 3}, 0, 1}};
    for (const auto& c : cases)
    {
        const ChapterStars stars{.won = c.won, .all = c.all};
        for (int box = 1; box <= 3; ++box)
            EXPECT_EQ(stars.neededFor(box), c.needed[box - 1]) << c.all << " " << box;
        EXPECT_EQ(stars.opened(), c.opened) << c.won << "/" << c.all;
    }
}

TEST_F(StarBoxes, OneClaimOpensAllThatTheStarsSufficeFor)
{
    // Five levels with two stars make 10 of 15. The boxes need 4, 10 and 15, so exactly two are
    // due.
    win(5, 2);
    open();
    EXPECT_TRUE(stage.shows("10/15"));
    stage.tapTag(CLAIM);
    EXPECT_EQ(stage.sent(), "136: 00 1B 77 41");
    // A reply that breaks off must not mark the boxes as taken, and the claim can be sent again.
    stage.replyCutShort(starBoxesOpened({1, 2}, {{1112002, 5}}));
    EXPECT_EQ(user->chapterStarMap[CHAPTER].asInt(), 0);

    stage.tapTag(CLAIM);
    stage.reply(starBoxesOpened({1, 2}, {{1112002, 5}}));
    EXPECT_EQ(user->chapterStarMap[CHAPTER].asInt(), 2);
    EXPECT_EQ(user->getItemNumberInBag(1112002), 5);
    EXPECT_TRUE(stage.find<ItemGetEffect>());
    EXPECT_FALSE(stage.find(CLAIM)) << "the third box needs more stars";
}

TEST_F(StarBoxes, WithNothingToTakeNothingIsAsked)
{
    // Three stars are one short of the first box.
    win(1, 3);
    RaidStarAward* boxes = open();
    stage.tap("青草原");
    boxes->press(CHAPTER);
    EXPECT_EQ(stage.sent(), "");
    win(5, 3);
    // With all 15 stars and two boxes taken, only the third is due.
    user->chapterStarMap[CHAPTER] = 2;
    boxes->close();
    open()->press(CHAPTER); // by the guide
    EXPECT_EQ(stage.sent(), "136: 00 1B 77 41");
}

TEST_F(StarBoxes, AGuideThatHasWaitedPointsAtTheButton)
{
    const ValueVector parameter{ValueVector{CHAPTER, CLAIM}, 0, 0, 0, "", 1, 0, 0, 0, ValueVector{}, CHAPTER};
    user->baseTutorialMap = {
        {"1",
         ValueMap{{"ID", 1}, {"type", GuideStep::JUMP}, {"scenarios", RaidStarAward::TAG}, {"parameter", parameter}}}};
    tutorial->loadData(1);
    // The guide is loaded while there is nothing to claim. Opening and closing the popup must not
    // use up its step, which is needed after the wins.
    open()->close();
    win(5, 2);
    open();
    stage.tapTag(CLAIM);
    EXPECT_EQ(stage.sent(), "136: 00 1B 77 41");
}
