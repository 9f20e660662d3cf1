/*
 * Checks the chat: the small window in the hub, the large one it opens into, the regular polls,
 * and sending with or without a loudspeaker. A poll, request 230, names the newest line known in
 * each channel; a message, 231, is answered with new lines as well, so a line can arrive by both
 * ways. What was said is kept with the user and outlives the hub. Two clocks matter: stage.wait()
 * runs the scenes and their polls, while pass() moves the server time that the pause between
 * messages goes by.
 */
#include "city/TalkLayer.h"
#include "Stage.h"
#include "city/Mail.h"
#include "city/MainCity.h"
#include "city/TalkRow.h"
#include "local/replies/Chat.h"
#include "local/replies/Mail.h"
#include "player/Feature.h"
#include "ui/Screens.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int HORN = 1116003;
constexpr Vec2 SMALL_WINDOW{100, 130};
constexpr Vec2 HUB{900, 300}; // beside the open chat
constexpr Vec2 INPUT{300, 590};
constexpr Vec2 HORN_INPUT{568, 370};
constexpr int PAUSE = 5; // seconds between two messages

class Talk : public testing::Test
{
protected:
    Talk()
    {
        user->headImage = 1;
        // Part of what tells the player's own lines from those of a namesake on another server.
        user->serverID = 1;
        enterHub();
        HttpConn::setAbleSendChat();
    }

    void enterHub()
    {
        // Forgetting comes first, so that the poll the new hub sends on entry can still be read.
        stage.forgetSent();
        Director::replaceScene(MainCity::createScene());
        stage.tick();
    }

    void open()
    {
        stage.tap(SMALL_WINDOW);
        stage.wait(0.3f);
    }

    // Typed text is added to whatever the input still holds from an earlier call.
    void write(const std::string& text, Vec2 input = INPUT)
    {
        stage.tap(input);
        Director::typed(text);
        stage.tap("发送");
    }

    // serverTime counts milliseconds. The scenes do not run meanwhile, so no poll falls into this
    // time.
    void pass(int seconds)
    {
        user->serverTime += uint64_t(seconds) * 1000;
        user->setLocalTime();
    }

    // The large window is recognised by its loudspeaker button.
    bool isOpen() { return stage.shows("喇叭"); }
    bool hornDialogIsOpen() { return stage.shows(lang("ltjm010")); }

    // Counting also forgets the polls counted, so a bare call starts the count afresh.
    int polls() { return stage.countSent(CHAT_POLL); }

    Stage stage;
};

// What another player says.
ChatLine said(uint64_t id, const std::string& text)
{
    return {.id = id, .text = text, .playerID = 7, .name = "Ann"};
}

// The request for all that is newer.
std::string newerThan(int system, int world, int guild)
{
    std::string request = "230:";
    // Each id takes eight bytes, of which only the last is filled in, so this works for ids up to
    // 255.
    for (const int id : {system, world, guild})
        request += formatText(" 00 00 00 00 00 00 00 %02X", id);
    return request;
}
}

TEST_F(Talk, WhatWasSaidOutlivesTheHub)
{
    EXPECT_EQ(stage.sent(CHAT_POLL), newerThan(0, 0, 0));
    // The world's lines come as 4, then 3. The next poll must ask for what follows 4, the highest
    // id and not the last one received.
    stage.reply(chatPoll({{.id = 1, .text = "maintenance"}}, {said(4, "hello"), said(3, "late")},
                         {{.id = 2, .text = "Bo has joined", .notice = true}}));
    enterHub();
    EXPECT_EQ(stage.sent(CHAT_POLL), newerThan(1, 4, 2));

    open();
    EXPECT_TRUE(stage.shows("hello"));
    EXPECT_TRUE(stage.shows("late"));
    stage.tap("系统");
    EXPECT_TRUE(stage.shows("maintenance"));
    EXPECT_FALSE(stage.shows("hello"));
    stage.tap("公会");
    EXPECT_TRUE(stage.shows("Bo has joined"));
}

TEST_F(Talk, AsksAtItsPaceUntilATransferFails)
{
    // With a pace of 2 seconds, entering polls once, and 6.5 seconds more bring polls at 2, 4 and
    // 6.
    user->baseSystemMap["channel_refresh_time"] = 2;
    enterHub();
    EXPECT_EQ(polls(), 1);
    stage.wait(6.5f);
    EXPECT_EQ(polls(), 3);

    user->baseSystemMap.erase("channel_refresh_time");
    enterHub();
    // Without the setting the pace is one second: one poll on entry and two within 2.5 seconds.
    stage.wait(2.5f);
    EXPECT_EQ(polls(), 3) << "every second at most";

    stage.tapTag(HubButton::GUILD);
    // It is another request that fails here, yet the polls stop as well.
    stage.fail();
    polls();
    stage.wait(2.5f);
    EXPECT_EQ(polls(), 0);
}

TEST_F(Talk, SaysOneThingAtATime)
{
    open();
    // Blanks alone are not sent but stay in the input, which is why the next message begins with
    // two spaces.
    write("  ");
    EXPECT_EQ(stage.sent(CHAT_SEND), "");
    write("hello");
    // 02 is the world channel, followed by the id of its newest known line: 0 here, and 6 below
    // once the answer has brought that line.
    EXPECT_EQ(stage.sent(CHAT_SEND), "231: 02 00 00 00 00 00 00 00 00 '  hello'");
    stage.reply(chatPoll({}, {said(5, "a poll goes on")}, {}));
    // While the message is under way, neither closing the chat nor changing the channel may work,
    // though the answer to a poll is still shown.
    stage.tap(HUB);
    stage.tap("系统");
    EXPECT_TRUE(stage.shows("a poll goes on")) << "until the answer comes, no tap counts";

    stage.reply(chatSent(77, CHAT_WORLD, {said(6, "hello")}));
    EXPECT_TRUE(stage.shows("hello"));
    EXPECT_EQ(user->diamond, 77);
    // One second is missing, so the text is kept in the input and goes out with a plain tap once
    // the pause is over.
    pass(PAUSE - 1);
    write("again");
    EXPECT_EQ(stage.sent(CHAT_SEND), "");
    EXPECT_TRUE(stage.shows(lang("ltjm013")));
    pass(1);
    stage.tap("发送");
    EXPECT_EQ(stage.sent(CHAT_SEND), "231: 02 00 00 00 00 00 00 00 06 'again'");
}

TEST_F(Talk, ShowsOnceWhatAPollAndAnAnswerBring)
{
    open();
    write("hello");
    stage.reply(chatSent(77, CHAT_WORLD, {said(6, "hello")}));
    stage.reply(chatPoll({}, {said(5, "one"), said(6, "hello")}, {}));
    stage.wait(5);
    pass(PAUSE);
    write("again");
    stage.reply(chatPoll({}, {said(7, "again")}, {said(7, "two")}));
    stage.reply(chatSent(77, CHAT_WORLD, {said(7, "again")}));
    const std::string texts = stage.texts();
    // Indent and line end make the pattern match a whole row. The first and last match being the
    // same means there is one.
    for (const char* row : {"  hello\n", "  again\n"})
    {
        EXPECT_NE(texts.find(row), std::string::npos) << texts;
        EXPECT_EQ(texts.find(row), texts.rfind(row)) << texts;
    }
}

TEST_F(Talk, IsUsableAgainWhateverBecomesOfAMessage)
{
    const std::function<void()> ends[] = {
        [this] { stage.refuse("xtts001"); },
        [this] { stage.replyEmpty(); },
        [this] { stage.replyCutShort(chatSent(77, CHAT_WORLD, {said(6, "hello")})); },
    };
    open();
    for (const auto& end : ends)
    {
        write("hello");
        EXPECT_NE(stage.sent(CHAT_SEND), "");
        end();
        EXPECT_FALSE(stage.shows("hello"));
        EXPECT_EQ(user->diamond, 0);
        // Without this the pause between messages could hold back the next round's message.
        pass(PAUSE);
    }
    // Closing by a tap shows that the chat no longer waits for an answer.
    stage.tap(HUB);
    stage.wait(0.3f);
    EXPECT_FALSE(isOpen());
}

TEST_F(Talk, IgnoresTheAnswerToSomethingElse)
{
    user->diamond = 5;
    MainCity::getInstance()->openPopup(Mail::create());
    stage.reply(mailList({{.id = 3, .title = "News"}}));
    polls();
    stage.wait(10);
    EXPECT_GT(polls(), 0) << "and so asks last";
    stage.tap("News");
    Package reply = acceptedReply(MAIL_READ);
    // An answer to a chat message carries the diamonds, so if the chat took this reply for its
    // own, the player would end up with 77.
    reply.putInt(77);
    reply.putByte(0);
    stage.reply(reply);
    EXPECT_EQ(user->diamond, 5);
}

TEST_F(Talk, NothingWorksOnceTheServerWantsANewLogin)
{
    // This refusal of a mere poll has to stop the whole hub, so the tap on TASKS sends nothing.
    stage.reply(refusal(CHAT_POLL, "xtts039"));
    stage.tapTag(HubButton::TASKS);
    EXPECT_EQ(stage.sent(MISSION_REFRESH), "");
}

TEST_F(Talk, SpeaksThroughALoudspeaker)
{
    stage.giveItem(HORN, 2);
    open();
    stage.tap("喇叭");
    write("hear me", HORN_INPUT);
    // 04 marks a loudspeaker, where a plain message to the world has 02.
    EXPECT_EQ(stage.sent(CHAT_SEND), "231: 04 00 00 00 00 00 00 00 00 'hear me'");
    // The answer to a poll comes in between and must not pass for the answer to the message, which
    // is refused next.
    stage.reply(chatPoll({}, {}, {}));
    stage.refuse("xtts001");
    EXPECT_TRUE(hornDialogIsOpen()) << "he may try again";
    EXPECT_EQ(user->getItemNumberInBag(HORN), 2);

    write("hear me", HORN_INPUT);
    ChatLine loud = said(8, "hear me");
    loud.horn = true;
    // Loud words come back in the world channel with horn set. One loudspeaker is used up now, not
    // when the message was sent.
    stage.reply(chatSent(0, CHAT_WORLD, {loud}));
    EXPECT_FALSE(hornDialogIsOpen());
    EXPECT_EQ(user->getItemNumberInBag(HORN), 1);

    pass(PAUSE);
    write("thanks");
    stage.reply(chatSent(0, CHAT_WORLD, {said(9, "thanks")}));
    EXPECT_EQ(user->getItemNumberInBag(HORN), 1) << "that was no loudspeaker";
}

TEST_F(Talk, LoudWordsStandAboveTheSmallWindowForAWhile)
{
    ChatLine loud = said(9, "hear me");
    loud.horn = true;
    stage.reply(chatPoll({{.id = 5, .text = "one"}, {.id = 6, .text = "two"}}, {said(7, "three"), loud}, {}));
    EXPECT_TRUE(stage.shows("Ann：hear me"));
    EXPECT_TRUE(stage.shows("one"));

    enterHub();
    stage.reply(chatPoll({{.id = 10, .text = "four"}}, {said(8, "too late")}, {}));
    EXPECT_FALSE(stage.shows("hear me"));
    EXPECT_FALSE(stage.shows("one"));
    EXPECT_FALSE(stage.shows("too late"));
    EXPECT_TRUE(stage.shows("Ann：three"));

    stage.wait(5);
    loud.id = 11;
    stage.reply(chatPoll({}, {loud}, {}));
    // The loud words are still there after 9 seconds and gone after 11.
    stage.wait(9);
    EXPECT_TRUE(stage.shows("hear me"));
    stage.wait(2);
    EXPECT_FALSE(stage.shows("hear me"));
}

TEST_F(Talk, OldWordsMakeRoom)
{
    constexpr int MOST = 8;
    constexpr float LOWEST = 56; // where the oldest row stands when the list is at its end
    user->baseSystemMap["channel_max"] = MOST;
    ChatLines lines;
    for (int id = 1; id <= 12; ++id)
        lines.push_back(said(uint64_t(id), "line " + std::to_string(id) + "."));
    stage.reply(chatPoll({}, lines, {}));
    open();
    EXPECT_FALSE(stage.shows("line 4."));
    // Channels are numbered from 1, their lists from 0.
    EXPECT_EQ(user->chatChannelLists[CHAT_WORLD - 1].size(), MOST);

    // Three long drags go further than the list is long; it then has to settle at its end, not
    // beyond.
    for (int i = 0; i < 3; ++i)
        stage.drag({300, 60}, {300, 540});
    stage.wait(2);
    EXPECT_FLOAT_EQ(stage.find("line 5.")->parent()->toWorld({}).y, LOWEST);

    // A missing limit must not be taken for room for no lines at all.
    user->baseSystemMap.erase("channel_max");
    enterHub();
    stage.reply(chatPoll({}, {said(13, "still here")}, {}));
    open();
    EXPECT_TRUE(stage.shows("still here"));
}

TEST_F(Talk, ThePlayersOwnWordsStandOnTheOtherSide)
{
    ChatLine own = said(1, "mine"), other = said(2, "yours");
    // Both lines bear the player's name, so only the server tells them apart.
    own.name = other.name = user->nickName;
    other.server = 2;
    stage.reply(chatPoll({}, {own, other}, {}));
    open();
    EXPECT_GT(stage.find("mine")->toWorld({}).x, 500);
    EXPECT_LT(stage.find("yours")->toWorld({}).x, 300);
}

TEST_F(Talk, AFingerOnAHeadShowsWhoItIs)
{
    stage.reply(chatPoll({}, {said(1, "hello")}, {}));
    open();
    const Vec2 head = stage.find(TalkRow::HEAD)->toWorld({});
    Director::touchDown(head);
    // 7 is the playerID that said() gives, and it shows only while the finger is down.
    EXPECT_TRUE(stage.shows("7"));
    Director::touchUp(head);
    EXPECT_FALSE(stage.shows("7"));
}

TEST_F(Talk, OnlyATapOpensOrClosesIt)
{
    stage.drag(SMALL_WINDOW, SMALL_WINDOW + Vec2{30, 0});
    EXPECT_FALSE(isOpen());
    open();
    // Leaves the world channel, so that the last check can tell whether opening the chat returns
    // to it.
    stage.tap("系统");
    stage.drag(HUB, HUB + Vec2{30, 0});
    EXPECT_TRUE(isOpen());
    stage.tap(HUB);
    stage.wait(0.3f);
    EXPECT_FALSE(isOpen());
    open();
    EXPECT_TRUE(stage.shows("点击输入聊天内容")) << "on the world channel again";
}

TEST_F(Talk, ChannelsOpenWithTheirLevel)
{
    user->level = 1;
    open();
    // Below the needed level the input shows this limit instead of its usual hint, and a tap on it
    // must not let any text in.
    stage.tap(user->getOpenLvLimit(Feature::WORLD_CHAT));
    Director::typed("hello");
    stage.tap("发送");
    EXPECT_EQ(stage.sent(CHAT_SEND), "");
    stage.tap("公会");
    EXPECT_TRUE(stage.shows(lang("xtts224")));
    stage.tap("喇叭");
    EXPECT_TRUE(stage.shows(user->getOpenLvLimit(Feature::LOUDSPEAKER)));
    EXPECT_FALSE(hornDialogIsOpen());
}
