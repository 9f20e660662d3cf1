/*
 * Checks how a player without a name gets one on entering the hub. The fixture clears name and
 * headImage before the hub is built and drops the requests sent on entry, so each test begins by
 * answering with a list of suggested names. After that a name is suggested or typed, cleaned, sent
 * with CONFIRM, and taken over once the server accepts it.
 */
#include "city/NewUser.h"
#include "Stage.h"
#include "city/MainCity.h"
#include "guide/BlockLayer.h"
#include "guide/Tutorial.h"
#include "local/replies/Players.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int NAME = 13;
constexpr int CONFIRM = 14;
constexpr int RANDOM = 15;

// A player without a name enters the hub.
class Naming : public testing::Test
{
protected:
    Naming()
    {
        user->nickName.clear();
        user->headImage = 0;
        // Loaded before the hub exists, so that the guide has a step to start once the name is
        // accepted.
        tutorial->loadData(100101);
        stage.show(MainCity::create());
        stage.forgetSent();
    }

    std::string name() const { return dynamic_cast<InputBox*>(stage.find(NAME))->text(); }
    void type(const std::string& text)
    {
        dynamic_cast<InputBox*>(stage.find(NAME))->setText("");
        stage.tapTag(NAME);
        Director::typed(text);
    }

    Stage stage;
};
}

TEST_F(Naming, OffersTheServersNamesAndAsksForMore)
{
    stage.reply(randomNames({"Ann", "Bo"}));
    EXPECT_EQ(name(), "Bo");
    stage.tapTag(RANDOM);
    EXPECT_EQ(name(), "Ann");
    EXPECT_EQ(stage.sent(), "");

    stage.tapTag(RANDOM);
    EXPECT_EQ(stage.sent(), "111");
    stage.reply(randomNames({}));
    // An empty list leaves the last name in the field.
    EXPECT_EQ(name(), "Ann");
}

TEST_F(Naming, SendsATypedNameWholeAndClean)
{
    stage.reply(randomNames({}));
    const struct
    {
        // At most 8 characters stay, counted as characters and not bytes: nine é become eight.
        // "Ann Bob Cid" is cut to "Ann Bob " and then loses its last space, leaving 7. Emoji and
        // line breaks go too, but a space in front stays.
        const char* typed;
        const char* sent;
    } names[] = {
        {"abcdefghij", "abcdefgh"}, {"小雅小雅小abcd", "小雅小雅小abc"}, {"ééééééééé", "éééééééé"},
        {" Ann😀 \r\n ", " Ann"},    {"Ann Bo Cid", "Ann Bo C"},          {"Ann Bob Cid", "Ann Bob"},
        {"小雅 Ann", "小雅 Ann"},
    };
    for (const auto& [typed, sent] : names)
    {
        type(typed);
        stage.tapTag(CONFIRM); // while the keyboard is open
        EXPECT_EQ(name(), sent);
        if (name() != typed)
        {
            EXPECT_EQ(stage.sent(), "") << "the player sees first what has become of the name";
            stage.tapTag(CONFIRM);
        }
        EXPECT_EQ(stage.sent(), std::string("112: 00 00 00 02 '") + sent + "'");
        // The refusal ends the request and keeps the dialog open for the next name.
        stage.refuse("xtts001");
    }

    type(" 😀 ");
    stage.tapTag(CONFIRM);
    // The first tap might only have cleaned the field, so a second one proves that a blank name is
    // not sent.
    stage.tapTag(CONFIRM);
    EXPECT_EQ(stage.sent(), "");
    EXPECT_TRUE(stage.shows(lang("xtts191")));
}

TEST_F(Naming, NamesThePlayerOnceTheServerAgreesAndStartsTheGuide)
{
    stage.reply(randomNames({"Ann"}));
    stage.tapTag(CONFIRM);
    stage.refuse("xtts001");
    EXPECT_TRUE(stage.shows(lang("xtts001")));
    EXPECT_EQ(user->nickName, "");
    EXPECT_EQ(user->headImage, 0);
    EXPECT_FALSE(stage.find(BlockLayer::TAG));

    stage.tapTag(CONFIRM);
    // Nothing is added to this reply, so the name and picture set below are those the client asked
    // for.
    stage.reply(acceptedReply(CREATE_NAME));
    EXPECT_EQ(user->nickName, "Ann");
    EXPECT_EQ(user->headImage, 2);
    EXPECT_FALSE(stage.shows(lang("cjnc01")));
    EXPECT_TRUE(stage.find(BlockLayer::TAG));
}
