/*
 * Checks the gifts of a player's first seven days. open() shows the screen, reads request 183 and
 * answers it with a flag and the number of gifts taken; tapDay() then taps a day found by its
 * reward. Request 184 asks for the gift, and the count on screen rises only with a complete
 * answer.
 */
#include "city/SignOneWeek.h"
#include "Stage.h"
#include "local/replies/SignIn.h"

#include <gtest/gtest.h>

#include <climits>

namespace
{
constexpr int STATE = 11;
constexpr int CANDY = 1112001;

class FirstWeek : public testing::Test
{
protected:
    void open(int isOpen, int giftsTaken)
    {
        stage.show(SignOneWeek::create());
        EXPECT_EQ(stage.sent(), "183");
        Package reply = acceptedReply(SIGN7_ENTER);
        // The flag goes in as one byte and the count as four, in this order.
        reply.putByte(uint8_t(isOpen));
        reply.putInt(uint32_t(giftsTaken));
        stage.reply(reply);
    }

    // Each day has a reward of an amount of its own in the sample table.
    void tapDay(const std::string& amount)
    {
        // The amount lies somewhere inside the day's cell, so the search climbs until a node has a
        // STATE child.
        const Node* cell = stage.find(amount);
        while (cell && !cell->child(STATE))
            cell = cell->parent();
        stage.tap(cell ? cell->child(STATE) : nullptr);
    }

    Stage stage;
};

constexpr const char* FOURTH = "10000";
constexpr const char* SIXTH = "80";
constexpr const char* SEVENTH = "20000";
}

TEST_F(FirstWeek, TodaysGiftIsTakenOnce)
{
    open(1, 3);
    EXPECT_TRUE(stage.shows("已领取3份"));
    // Three gifts are taken, so the fourth day is the one to take.
    tapDay(FOURTH);
    tapDay(FOURTH);
    EXPECT_EQ(stage.sent(), "184");
    EXPECT_EQ(stage.sent(), "") << "one request at a time";

    stage.reply(firstWeekGift({{MONEY_GOLD, 10000}, {CANDY, 10}}));
    EXPECT_EQ(user->gold, 10000);
    EXPECT_EQ(user->getItemNumberInBag(CANDY), 10);
    EXPECT_TRUE(stage.shows("已领取4份"));
    stage.wait(1.5f);
    stage.tap("确定");
    tapDay(FOURTH);
    EXPECT_EQ(stage.sent(), "");
}

TEST_F(FirstWeek, ItsFirstDayStandsBelowTheWholeHeading)
{
    open(1, 0);
    const auto* list = stage.find<ScrollView>();
    // With no gift taken, the list must rest exactly at the minimum end of its range.
    EXPECT_EQ(list->offset(), list->minOffset());
}

TEST_F(FirstWeek, ADayWithoutGiftsCountsToo)
{
    open(1, 3);
    tapDay(FOURTH);
    // An empty gift still raises the count and opens a window to confirm.
    stage.reply(firstWeekGift({}));
    EXPECT_TRUE(stage.shows("已领取4份"));
    stage.wait(1.5f);
    stage.tap("确定");
}

TEST_F(FirstWeek, OnlyTheOpenDayCanBeTaken)
{
    const struct
    {
        int isOpen, taken;
        // With 3 taken and flag 1 only the fourth day is open, so the sixth does nothing. Flags 0
        // and 2 both mean closed. After 7 none is left, and INT_MAX must count as all taken too,
        // although adding one to it would overflow.
        const char* inView; // when the list opens
    } CASES[] = {{1, 3, SIXTH}, {0, 3, FOURTH}, {2, 3, FOURTH}, {0, 7, SEVENTH}, {1, INT_MAX, SEVENTH}};
    for (const auto& [isOpen, taken, inView] : CASES)
    {
        open(isOpen, taken);
        tapDay(inView);
        EXPECT_EQ(stage.sent(), "") << isOpen << ", " << taken;
    }
}

TEST_F(FirstWeek, AGiftThatDidNotComeCanBeAskedForAgain)
{
    open(1, 3);
    const std::function<void()> failures[] = {
        [&] { stage.refuse("xtts001"); },
        [&] { stage.replyEmpty(); },
        [&] {
            stage.replyCutShort(firstWeekGift({{MONEY_GOLD, 10000}, {CANDY, 10}}));
        },
    };
    // Each round needs the one before to have left the day open: the count stays at 3, no gold
    // arrives, and 184 can be sent again.
    for (const auto& fail : failures)
    {
        tapDay(FOURTH);
        EXPECT_EQ(stage.sent(), "184");
        fail();
        EXPECT_TRUE(stage.shows("已领取3份"));
        EXPECT_EQ(user->gold, 0);
    }
}
