/*
 * Checks the announcements that run across the screen one at a time, in the order in which they
 * arrived, and the requests for more, which name the highest ID received so far. Replies that come
 * while messages are running add to the queue and don't restart it.
 */
#include "city/Marquee.h"
#include "Stage.h"
#include "city/MainCity.h"
#include "local/replies/City.h"

#include <gtest/gtest.h>

namespace
{
class Announcements : public testing::Test
{
protected:
    Announcements()
    {
        user->headImage = 1;
        stage.show(MainCity::create());
    }

    std::string nextQuestion()
    {
        // Drops old requests and then looks once a second, up to 50 times, so an empty result
        // means that none was sent.
        stage.forgetSent();
        for (int second = 0; second < 50; ++second)
        {
            stage.wait(1);
            if (const std::string request = stage.sent(MARQUEE); !request.empty())
                return request;
        }
        return "";
    }

    Stage stage;
};
}

TEST_F(Announcements, PassOneAfterTheOther)
{
    stage.reply(marquee({{9, "first"}, {5, "second"}, {7, "third"}}));
    MainCity::getInstance()->setCurrVisit(false);
    EXPECT_TRUE(stage.shows("first")) << "they are seen on every screen";
    EXPECT_FALSE(stage.shows("second"));
    // 936 / 90 is about 10.4 seconds, and the short text needs a little longer to leave
    // completely.
    stage.wait(12); // the window is 936 points wide, a message moves 90 a second
    EXPECT_TRUE(stage.shows("second"));
    EXPECT_FALSE(stage.shows("first"));

    MainCity::getInstance()->refreshUI();
    const std::string late(200, 'w');
    stage.reply(marquee({{10, late}}));
    EXPECT_TRUE(stage.shows("third"));
    EXPECT_FALSE(stage.shows(late));
    stage.wait(24);
    EXPECT_TRUE(stage.shows(late)) << "its end is still to come";
    stage.wait(40);
    EXPECT_FALSE(stage.find(Marquee::TAG));
}

TEST_F(Announcements, AreAskedForFromTheNewestOn)
{
    stage.reply(marquee({{9, "a"}, {5, "b"}}));
    // 9 is the highest ID although 5 came last. The broken reply with 12 and 13 must not move it,
    // or those messages would be lost.
    EXPECT_EQ(nextQuestion(), "232: 00 00 00 00 00 00 00 09");

    stage.replyCutShort(marquee({{12, "c"}, {13, "d"}}));
    EXPECT_EQ(nextQuestion(), "232: 00 00 00 00 00 00 00 09");

    stage.refuse("xtts001");
    EXPECT_FALSE(stage.find(BaseLayer::TIP_TAG)) << "nobody has asked for it";
}
