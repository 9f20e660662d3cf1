/*
 * Checks talents and combos of the elements. Raising a talent takes the player's talent points and
 * gives its element a point, which in turn pays for the combo. Requests go out from a dialog, and
 * player, pets and screen change when the whole reply has been read. The hub's red dot follows
 * from the same records and rules.
 */
#include "talents/TalentLayer.h"
#include "Stage.h"
#include "guide/BlockLayer.h"
#include "local/replies/Talents.h"
#include "player/GrowthRules.h"
#include "talents/Elements.h"
#include "talents/RaiseDialog.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
const std::string CAT = "1000008", BEAR = "1000004"; // thunder, earth
constexpr int THUNDER = 6;
constexpr int COMBO = 21;

class Talents : public testing::Test
{
protected:
    Talents()
    {
        user->level = 30;
        user->gold = 100'000;
        user->talentPoint = 25;
        stage.givePet(CAT, 10, 2);
        stage.givePet(BEAR, 10, 2);
        user->initPetAttr();
        screen = stage.show(TalentLayer::create());
        screen->selectElement(THUNDER);
    }

    // Writes the record straight to the player, so the screen has to be told. Talents stand at 1
    // to 4; place 0 stays 0. Pet values don't follow until initPetAttr.
    void give(int points, int comboLevel, const ValueVector& talents)
    {
        user->userComboTalentVec[THUNDER] =
            ValueMap{{"elementComboPoint", points}, {"elementComboLv", comboLevel}, {"elementComboTalent", talents}};
        screen->updataUserInfo();
    }
    static Value combo() { return user->userComboTalentVec[THUNDER]; }
    static int attack(const std::string& pet) { return user->userPetsMap[pet]["petAp"].asInt(); }

    Stage stage;
    TalentLayer* screen = nullptr;
};
}

TEST_F(Talents, ALevelMakesThePetsOfItsElementStronger)
{
    const int before = attack(CAT), ofOthers = attack(BEAR);
    screen->press(1);
    // Gives the dialog time to open before its button is tapped.
    stage.wait(0.5f);
    EXPECT_FALSE(screen->buttonsEnabled);
    stage.tap(lang("shengji"));
    EXPECT_EQ(stage.sent(), "211: 06 01");
    // The reply brings what is left and not the price: 15 of 25 points, level 1 and 98,000 gold.
    const Package reply = talentRaised(15, 1, 98'000);
    stage.replyCutShort(reply);
    EXPECT_EQ(combo()["elementComboTalent"][1].asInt(), 0);

    stage.tap(lang("shengji"));
    stage.reply(reply);
    EXPECT_TRUE(stage.showsWhole("1/10"));
    EXPECT_GT(attack(CAT), before);
    EXPECT_EQ(attack(BEAR), ofOthers);
    EXPECT_EQ(user->talentPoint, 15);
    EXPECT_EQ(combo()["elementComboPoint"].asInt(), 1);

    stage.tap(lang("shengji"));
    // No points are left now, so the next tap is answered with a message.
    stage.reply(talentRaised(0, 2, 94'000));
    stage.tap(lang("shengji"));
    EXPECT_TRUE(stage.shows(lang("xtts128")));
    stage.find<RaiseDialog>()->close();
    EXPECT_TRUE(screen->buttonsEnabled);
    EXPECT_TRUE(stage.showsWhole("2/10")) << "below the dialog";
}

TEST_F(Talents, TheHubKnowsWhenTheirPointsAreSpent)
{
    // No pet's values change here, so the dot has to be renewed for the points alone: 5 are left
    // and a first level takes 10.
    constexpr int METAL = 1; // of no pet here
    const Ref<RedTips> dot = user->createRedTips("hub", "KEY_RED_TALENT_MENU");
    EXPECT_TRUE(dot->visible());
    screen->selectElement(METAL);
    screen->press(1);
    stage.wait(0.5f);
    stage.tap(lang("shengji"));
    stage.reply(talentRaised(5, 1, 98'000));
    EXPECT_FALSE(dot->visible());
}

TEST_F(Talents, TheHubCallsOnlyWhileOneCanRise)
{
    // All other talents stand at 10, the highest level, so the last one of THUNDER alone decides.
    for (int element = 1; element <= ELEMENTS; ++element)
        user->userComboTalentVec[element] = ValueMap{{"elementComboTalent", ValueVector{0, 10, 10, 10, 10}}};
    // Going from 9 to 10 takes 55 points: 54 are too few, and at 10 even 999 have nowhere to go.
    const struct
    {
        int lastTalent, points;
        bool calls;
    } cases[] = {{9, 55, true}, {9, 54, false}, {10, 999, false}};
    for (const auto& [lastTalent, points, calls] : cases)
    {
        user->talentPoint = points;
        give(0, 0, {0, 10, 10, 10, lastTalent});
        EXPECT_EQ(user->createRedTips("hub", "KEY_RED_TALENT_MENU")->visible(), calls) << lastTalent << " " << points;
    }
}

TEST_F(Talents, AComboTakesPointsOfItsElement)
{
    // Level 4 asks for 10 points of the element: 9 bring a message, and 12 leave 2.
    give(9, 4, {0, 9, 0, 0, 0});
    stage.tapTag(COMBO);
    stage.wait(0.5f);
    stage.tap(lang("shengji"));
    EXPECT_TRUE(stage.shows(lang("xtts130")));
    stage.find<RaiseDialog>()->close();

    give(12, 4, {0, 9, 0, 0, 0});
    stage.tapTag(COMBO);
    stage.wait(0.5f);
    stage.tap(lang("shengji"));
    EXPECT_EQ(stage.sent(), "210: 06");
    stage.reply(comboRaised(2, 500));
    EXPECT_EQ(combo()["elementComboLv"].asInt(), 5);
    EXPECT_EQ(combo()["elementComboPoint"].asInt(), 2);
    EXPECT_EQ(user->gold, 500);
}

TEST_F(Talents, AResetTakesTheBonusesBack)
{
    const int before = attack(CAT);
    // With nothing raised yet, there is nothing to reset.
    stage.tap(lang("jjcjm004"));
    EXPECT_TRUE(stage.shows(lang("zuhejichongzhi")));

    give(3, 2, {0, 3, 0, 1, 0});
    // give changes only the record; without this step the attack would show no bonus that the
    // reset could take back.
    user->initPetAttr();
    EXPECT_GT(attack(CAT), before);
    // A reset takes 100 diamonds. The refusal at 99 leaves the dialog open, so the next tap needs
    // no second opening.
    user->diamond = 99;
    stage.tap(lang("jjcjm004"));
    stage.wait(0.5f);
    stage.tap(lang("queding"));
    EXPECT_TRUE(stage.shows(lang("xtts002")));
    user->diamond = 100;
    stage.tap(lang("queding"));
    EXPECT_EQ(stage.sent(), "212: 06");
    // The bonuses must go along with the levels, bringing the attack back to its value before any
    // talent.
    stage.reply(talentsReset(80, 7, 0));
    EXPECT_EQ(attack(CAT), before);
    EXPECT_EQ(combo()["elementComboTalent"], Value(ValueVector{0, 0, 0, 0, 0}));
    EXPECT_EQ(combo()["elementComboLv"].asInt(), 0);
    EXPECT_TRUE(stage.showsWhole(formatText(lang("zhjjm003"), 80)));
}

// By their way through the tags.
TEST_F(Talents, TheGuideFindsItsButtons)
{
    // Each number is the tag of a child one level further down, so changing a tag or putting a
    // node in between breaks the guide's way.
    const auto finds = [this](const ValueVector& path) { return BlockLayer::getDeepNode(path, screen) != nullptr; };
    EXPECT_TRUE(finds({1, 4, 12, 5, THUNDER}));
    EXPECT_TRUE(finds({1, 4, 13, 14, 8, COMBO}));
    EXPECT_TRUE(finds({1, 4, 13, 14, 7, 1}));
    // The paths from 9 on lead into the dialog, so it has to be opened first.
    screen->press(1);
    EXPECT_TRUE(finds({9, 15, 16, 17}));
    EXPECT_TRUE(finds({9, 15, 19, 20}));
    // 20 is the tag at the end of the path just found; pressing it makes the dialog go.
    screen->press(20);
    EXPECT_FALSE(stage.find<RaiseDialog>());
}

TEST(ComboRules, AskForWholeThousands)
{
    const ComboRules rules(ValueVector{20, 10, 100.f, 1000.f, 5000.f, 10, 100});
    // 100 + 1000 + 5000 = 6100 is cut to whole thousands. For 9 the sum is 100 * 10 * 10 + 1000 *
    // 10 + 5000 = 25000, which is whole already.
    EXPECT_EQ(rules.gold(0), 6000); // 6100
    EXPECT_EQ(rules.gold(9), 25000);
}
