/*
 * Plays the server for the mail box. A test opens it, answers request 170 with a list of letters,
 * then taps titles and buttons and compares the requests sent and the goods received. The first
 * opening of a letter sends 171 with its ID, and 173 takes the gifts of all letters.
 */
#include "city/Mail.h"
#include "Stage.h"
#include "items/ItemGetEffect.h"
#include "local/replies/Mail.h"
#include "player/Report.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace
{
constexpr int CLOSE = 25;
constexpr int CLOSE_LETTER = 28;
constexpr int TAKE = 29;
constexpr int CANDY = 1112001;

class MailBox : public testing::Test
{
protected:
    void open(const std::vector<Letter>& letters)
    {
        host->openPopup(Mail::create());
        EXPECT_EQ(stage.sent(), "170");
        stage.reply(mailList(letters));
    }

    // From the top.
    std::string listed(std::vector<std::string> titles)
    {
        // Sorts the titles by where they first occur among the texts on the stage, so the order
        // passed in doesn't matter. A title must not be part of another text shown above it, or it
        // is found at the wrong place.
        std::ranges::sort(titles, {}, [shown = stage.texts()](const std::string& title) { return shown.find(title); });
        std::string all;
        for (const std::string& title : titles)
            all += title + " ";
        return all;
    }

    Stage stage;
    BaseLayer* host = stage.show(make<BaseLayer>());
};
}

TEST_F(MailBox, LettersWithSomethingLeftToDoComeFirst)
{
    open({{.id = 101, .state = MAIL_FINISHED, .title = "Old"},
          {.id = 102, .title = "News"},
          {.id = 103, .state = MAIL_WAITING, .title = "Prize", .gifts = {{CANDY, 2}}},
          {.id = 104, .title = "Gift", .gifts = {{CANDY, 1}}}});
    EXPECT_TRUE(stage.shows("4/100"));
    // Unread letters come first, then those with a gift still waiting, then finished ones; within
    // a group the order 101 to 104 is kept. Reading finishes "News", which has no gift, and turns
    // "Gift" into a waiting letter, which gives the second order below.
    EXPECT_EQ(listed({"Old", "News", "Prize", "Gift"}), "News Gift Prize Old ");

    stage.tap("News");
    EXPECT_EQ(stage.sent(), "171: 00 00 00 66");
    EXPECT_FALSE(stage.find(TAKE));
    // The box's own close button must not react beneath an open letter, since the steps that
    // follow still need the box.
    stage.tapTag(CLOSE);
    stage.tapTag(CLOSE_LETTER);
    stage.tap("Gift");
    EXPECT_EQ(stage.sent(), "171: 00 00 00 68");
    EXPECT_TRUE(stage.find(TAKE));
    stage.tapTag(CLOSE_LETTER);
    EXPECT_EQ(listed({"Old", "News", "Prize", "Gift"}), "Prize Gift Old News ");

    stage.tap("Gift");
    EXPECT_EQ(stage.sent(), "") << "the server knows that it was read";
}

TEST_F(MailBox, WhatCameWithALetterCanBeTakenOnce)
{
    open({{.id = 101, .title = "Gift", .gifts = {{CANDY, 3}, {MONEY_GOLD, 50}}}, {.id = 102, .gifts = {{CANDY, 9}}}});
    stage.tap("Gift");
    stage.tapTag(TAKE);
    stage.forgetSent();
    // This refusal answers the reading, not the taking, so it must not free the button for a
    // second request.
    stage.reply(refusal(MAIL_READ, "xtts001"));
    stage.tapTag(TAKE);
    EXPECT_EQ(stage.sent(), "") << "while the first answer is still on its way";

    // The reply names no gifts. The 3 candies and 50 gold come from the letter as it was listed,
    // and the 9 candies of the other letter stay where they are.
    stage.reply(acceptedReply(MAIL_GET));
    EXPECT_EQ(user->getItemNumberInBag(CANDY), 3);
    EXPECT_EQ(user->gold, 50);
    stage.wait(2);
    stage.tap("确定");
    stage.tap("Gift");
    EXPECT_FALSE(stage.find(TAKE));
}

TEST_F(MailBox, AllGiftsCanBeTakenAtOnce)
{
    open({{.id = 101, .title = "Gift", .gifts = {{CANDY, 3}}}, {.id = 102, .title = "News"}});
    stage.tap("Gift");
    stage.forgetSent();
    stage.tap("一键领取");
    EXPECT_EQ(stage.sent(), "173");
    // Here the reply decides what is received, not the list: 3 + 1 candies and 50 gold, although
    // the list showed just the first 3.
    stage.reply(allMailTaken({{{CANDY, 3}}, {{CANDY, 1}, {MONEY_GOLD, 50}}}));
    EXPECT_FALSE(stage.find(TAKE)) << "the letter is still open";
    EXPECT_EQ(user->getItemNumberInBag(CANDY), 4);
    EXPECT_EQ(user->gold, 50);
    stage.wait(2);
    stage.tap("确定");

    stage.tap("一键领取");
    stage.reply(allMailTaken({}));
    EXPECT_FALSE(stage.find(ItemGetEffect::TAG));
    stage.forgetSent();
    stage.tap("News");
    EXPECT_EQ(stage.sent(), "") << "it counts as read";
}

TEST_F(MailBox, ALongLetterWithManyGiftsKeepsToItsPaper)
{
    // find() also gives nodes that are scrolled out of view, so being found doesn't mean that the
    // player can get at it.
    const auto reachable = [&](const char* text) { return Sight::reachable(*stage.find(text)); };
    std::string text = "first";
    for (int line = 0; line < 20; ++line)
        text += "\nwords";
    // 22 lines of text and seven gifts overflow in both directions. The count 77 makes the last
    // gift easy to find.
    open({{.id = 101,
           .title = "Gift",
           .text = text + "\nlast",
           .gifts = {{CANDY, 1}, {CANDY, 1}, {CANDY, 1}, {CANDY, 1}, {CANDY, 1}, {CANDY, 1}, {CANDY, 77}}}});
    stage.tap("Gift");
    EXPECT_TRUE(reachable("first"));
    EXPECT_FALSE(reachable("last"));
    EXPECT_FALSE(reachable("77"));

    const Vec2 words = stage.find("first")->toWorld({});
    stage.drag(words, words + Vec2{0, 900});
    EXPECT_TRUE(reachable("last"));
    const Vec2 gift = stage.find(TAKE)->toWorld({-40, 20});
    stage.drag(gift, gift - Vec2{300, 0});
    EXPECT_TRUE(reachable("77"));
}

TEST_F(MailBox, AReplyThatIsCutShortChangesNothing)
{
    open({{.id = 101, .title = "Gift", .gifts = {{CANDY, 3}}}});
    stage.tap("一键领取");
    // Neither goods nor states may change on half a reply: the letter must still be unread, and
    // opening it sends 171 again with 101, which is 0x65.
    stage.replyCutShort(allMailTaken({{{CANDY, 3}}}));
    EXPECT_EQ(user->getItemNumberInBag(CANDY), 0);
    stage.forgetSent();
    stage.tap("Gift");
    EXPECT_EQ(stage.sent(), "171: 00 00 00 65");

    host->openPopup(Mail::create());
    stage.replyCutShort(mailList({{.title = "News"}, {.title = "Late"}}));
    EXPECT_FALSE(stage.shows("News"));
    // An unreadable list is not an empty one, so the text for an empty box must not appear either.
    EXPECT_FALSE(stage.shows("邮箱空空如也"));
}

TEST_F(MailBox, StaysWhereThePlayerHasScrolledTo)
{
    std::vector<Letter> letters;
    for (int id = 101; id < 110; ++id)
        letters.push_back({.id = id, .title = "No." + std::to_string(id)});
    open(letters);
    const Vec2 third = stage.find("No.103")->toWorld({});
    stage.drag(third, third + Vec2{0, 220});
    EXPECT_EQ(stage.sent(), "");
    // Lets the list come to rest, so that the place measured next holds still until the tap.
    stage.wait(3);
    const float place = stage.find("No.105")->toWorld({}).y;
    stage.tap("No.105");
    // Once read, No.105 has nothing left to do and sinks below the unread letters. No.106 moves up
    // into its place, provided the list keeps its offset when it is rebuilt.
    EXPECT_EQ(stage.find("No.106")->toWorld({}).y, place) << "it takes the place of the one that was read";
}

TEST_F(MailBox, TheHubIsFreeAgainWhenItCloses)
{
    // The red dot is set before the box opens, as a report from the server would do, and must be
    // gone at the end.
    user->setSyncRedTipsMap(Report::MAIL, true);
    open({});
    EXPECT_TRUE(stage.shows("邮箱空空如也"));
    EXPECT_FALSE(host->buttonsEnabled);
    stage.tapTag(CLOSE);
    EXPECT_TRUE(host->buttonsEnabled);
    EXPECT_FALSE(user->syncRedTipsMap["KEY_RED_MAIL"].asBool());
}
