/*
 * Opens the list from which a pet is chosen for one place of a formation, and checks who is
 * offered, what is sent and when the choice counts. For the tower and the main formation the new
 * team is stored and sent at once, but the callback waits for the server's consent. The park's
 * team is stored without a request.
 */
#include "formation/FieldListLayer.h"
#include "Stage.h"
#include "local/replies/Reply.h"
#include "player/Formation.h"
#include "ui/Screens.h"

#include <gtest/gtest.h>

namespace
{
const std::string SPROUT = "1000001", WHALE = "1000002", BEAR = "1000004", LION = "1000006", DRAGON = "1000033";
constexpr int CHOOSE = 3;
constexpr int GUIDED_CHOICE = 67;

class Picker : public testing::Test
{
protected:
    Picker()
    {
        for (const std::string& pet : {SPROUT, WHALE, BEAR, LION})
            stage.givePet(pet);
    }

    FieldListLayer* open(const std::string& formation, int place)
    {
        user->setUserEmbattleMapByKey(formation, TEAM);
        Screens::choosePet(below, formation, place, {below, [this](const std::string& pet) { placed = pet; }});
        stage.tick();
        return stage.find<FieldListLayer>();
    }

    // Null both for a pet without a row and for a row without the button, so tests can ask for
    // either in one check.
    Node* button(const std::string& pet) const
    {
        const Node* row = stage.find(StrToInt(pet));
        return row ? row->child(CHOOSE) : nullptr;
    }

    static int StrToInt(const std::string& text) { return std::stoi(text); }

    const ValueMap TEAM{{SPROUT, 1}, {WHALE, 2}};
    Stage stage;
    BaseLayer* below = stage.show(make<BaseLayer>());
    std::string placed;
};
}

TEST_F(Picker, TheChosenPetTakesThePlaceOfAnother)
{
    open(Formation::TOWER, 2);
    // The bear alone has strength recorded for the trial. The list is built anew after this, and
    // the lion, without any, counts as fallen and stands behind the bear.
    user->setTrialPetHp(BEAR, 1);
    below->removeChildren();
    below->setCurrVisit(true);
    open(Formation::TOWER, 2);
    EXPECT_FALSE(button(WHALE)) << "it stands there already";
    EXPECT_FALSE(button(LION)) << "it has fallen";
    EXPECT_LT(stage.find(StrToInt(BEAR))->x(), stage.find(StrToInt(LION))->x());

    stage.tap(button(BEAR));
    // The whale's place 2 now carries 0F 42 44, which is 1000004, the bear.
    EXPECT_EQ(stage.sent(), "120: 02 00 02 01 00 0F 42 41 02 00 0F 42 44");
    EXPECT_EQ(placed, "");
    stage.reply(acceptedReply(EMBATTLE));
    EXPECT_EQ(placed, BEAR);
    EXPECT_EQ(user->getUserEmbattleMapByKey(Formation::TOWER), (ValueMap{{SPROUT, 1}, {BEAR, 2}}));
    EXPECT_FALSE(stage.find<FieldListLayer>());
    EXPECT_TRUE(below->buttonsEnabled);
}

TEST_F(Picker, WithoutTheServersConsentNothingChanges)
{
    const std::function<void()> failures[] = {[&] { stage.refuse("xtts001"); }, [&] { stage.replyEmpty(); }};
    open(Formation::MAIN, 3);
    for (const auto& fail : failures)
    {
        stage.tap(button(BEAR));
        // The team already holds the bear while the request is under way. A refusal or an empty
        // reply has to put the old team back and leave the list open for another try.
        EXPECT_EQ(user->checkPetInEmBattle(Formation::MAIN, BEAR), 3);
        fail();
        EXPECT_EQ(user->getUserEmbattleMapByKey(Formation::MAIN), TEAM);
        EXPECT_EQ(placed, "");
    }
}

TEST_F(Picker, TheParksFormationIsSentLater)
{
    open(Formation::PARK, 1);
    stage.tap(button(LION));
    EXPECT_EQ(stage.sent(), "");
    EXPECT_EQ(user->getUserEmbattleMapByKey(Formation::PARK), (ValueMap{{WHALE, 2}, {LION, 1}}));
    EXPECT_FALSE(stage.find<FieldListLayer>());
}

TEST_F(Picker, TheGuidePlacesItsPetIfThePlayerHasIt)
{
    // Without the dragon the guide's choice does nothing, and the list stays open for the second
    // press.
    open(Formation::PARK, 6)->press(GUIDED_CHOICE);
    EXPECT_EQ(placed, "");
    stage.givePet(DRAGON);
    stage.find<FieldListLayer>()->press(GUIDED_CHOICE);
    EXPECT_EQ(placed, DRAGON);
}

TEST_F(Picker, DoesNotOpenWhenAllPetsStandThere)
{
    // Leaves the player with just the two pets of the team, so there is nobody to offer.
    user->setUserPetsMap({{SPROUT, ValueMap{}}, {WHALE, ValueMap{}}});
    EXPECT_FALSE(open(Formation::MAIN, 3));
    EXPECT_TRUE(stage.shows("还没有可以上阵的精灵"));
}
