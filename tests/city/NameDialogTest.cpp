/*
 * Plays through the rename dialog that opens from the player's info page. The fixture taps OPEN,
 * so a test starts inside the dialog with the current name, Player, in the field. CONFIRM may only
 * clean the typed name on the first tap and send it on the second; the player changes when the
 * server accepts.
 */
#include "city/NameDialog.h"
#include "Stage.h"
#include "city/MyInfo.h"
#include "local/replies/Players.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
// OPEN and CONFIRM share tag 4: one is on the page, the other in the dialog, so what a tap reaches
// depends on whether the dialog is open.
constexpr int OPEN = 4, CONFIRM = 4, RANDOM = 8, CLOSE = 9, NAME = 14;

// The player has enough diamonds for one more name.
class Renaming : public testing::Test
{
protected:
    Renaming()
    {
        user->diamond = 100;
        stage.show(MyInfo::create());
        stage.wait(0.5f);
        stage.tapTag(OPEN);
    }

    TextField* field() const { return dynamic_cast<TextField*>(stage.find(NAME)); }
    void type(const std::string& name)
    {
        // Typed text is added to what the field holds, hence the clearing.
        field()->setText("");
        stage.tapTag(NAME);
        Director::typed(name);
    }

    Stage stage;
};
}

TEST_F(Renaming, ANewNameIsPaidForAndSeen)
{
    type("Ann Bob Cid");
    stage.tapTag(CONFIRM);
    EXPECT_EQ(stage.sent(), "") << "the player sees first what is left of it";
    EXPECT_EQ(field()->text(), "Ann Bob");
    stage.tapTag(CONFIRM);
    EXPECT_EQ(stage.sent(), "113: 'Ann Bob'");
    stage.refuse("xtts001");
    EXPECT_EQ(user->nickName, "Player");

    stage.tapTag(CONFIRM);
    // The 7 is the new total of diamonds, not the price.
    stage.reply(renamed(7));
    EXPECT_EQ(user->diamond, 7);
    EXPECT_EQ(user->nickName, "Ann Bob");
    EXPECT_FALSE(field());
    EXPECT_TRUE(stage.shows("Ann Bob"));
    EXPECT_TRUE(stage.shows(lang("xtts031")));
    stage.tapTag(OPEN);
    EXPECT_TRUE(field());
}

TEST_F(Renaming, SomeNamesAreNotWorthAsking)
{
    const struct
    {
        const char* name;
        int diamonds;
        // The first name is blank once cleaned, the second becomes the current name, and 99
        // diamonds are one too few.
        const char* tip;
    } cases[] = {{" 😀 ", 100, "xtts191"}, {"Player 😀", 100, "xtts030"}, {"Ann", 99, "xtts002"}};
    for (const auto& [name, diamonds, tip] : cases)
    {
        user->diamond = diamonds;
        field()->setText(name);
        stage.tapTag(CONFIRM);
        EXPECT_TRUE(stage.shows(lang(tip))) << name;
        EXPECT_EQ(stage.sent(), "");
    }
}

TEST_F(Renaming, TheServersIdeasLastUntilAllHaveBeenSeen)
{
    stage.tapTag(RANDOM);
    EXPECT_EQ(stage.sent(), "111");
    stage.reply(randomNames({}));
    EXPECT_EQ(field()->text(), "Player");
    stage.tapTag(RANDOM);
    stage.reply(randomNames({"Ann", "Bo", "Cid"}));
    // Names are taken from the end of the list: Cid, Bo, then Ann.
    EXPECT_EQ(field()->text(), "Cid");
    stage.tapTag(RANDOM);
    EXPECT_EQ(field()->text(), "Bo");

    stage.tapTag(CLOSE);
    stage.tapTag(OPEN);
    // Drops the second 111, which was answered but never read.
    stage.forgetSent();
    stage.tapTag(RANDOM);
    EXPECT_EQ(field()->text(), "Ann");
    EXPECT_EQ(stage.sent(), "");
    stage.tapTag(RANDOM);
    EXPECT_EQ(stage.sent(), "111");
}

TEST_F(Renaming, TheKeyboardClosesWithTheDialog)
{
    const float low = field()->toWorld({}).y;
    type("Ann");
    EXPECT_GT(field()->toWorld({}).y, low);
    stage.tap(Vec2{5, 5});
    EXPECT_EQ(field()->toWorld({}).y, low);

    type("Bo");
    stage.tapTag(CLOSE);
    stage.tapTag(OPEN);
    // The dialog was closed with the keyboard open, so these letters must not reach the new field.
    Director::typed("Cid");
    EXPECT_EQ(field()->text(), "Player");
}
