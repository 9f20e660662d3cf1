/*
 * Checks the formation overview on a stage, and the storing of formations with a local game that
 * has a server. On the stage a tap on a pet in the bar shows it, while a tap on an empty place
 * leads to the list, whose choice is shown after the server has accepted it.
 */
#include "formation/FormationLayer.h"
#include "LocalGame.h"
#include "equipment/EquipSlot.h"
#include "formation/FieldListLayer.h"
#include "formation/FormationBar.h"
#include "local/replies/Reply.h"
#include "player/Feature.h"
#include "player/Formation.h"
#include "ui/Screens.h"

#include <gtest/gtest.h>

namespace
{
const std::string SPROUT = "1000001", WHALE = "1000002", BEAR = "1000004", LION = "1000006";

class Overview : public testing::Test
{
protected:
    Overview()
    {
        for (const std::string& pet : {SPROUT, WHALE, BEAR, LION})
            stage.givePet(pet);
        user->setUserEmbattleMapByKey(Formation::MAIN, {{SPROUT, 1}, {WHALE, 4}});
        below->openScreen(FormationLayer::create(SPROUT));
        stage.tick();
    }

    void tapPlace(int place)
    {
        const auto* bar = stage.find<FormationBar>();
        // Taps the spot on the stage, so whatever lies over the bar would catch the touch.
        stage.tap(bar->toWorld(bar->place(place)));
    }

    Stage stage;
    BaseLayer* below = stage.show(make<BaseLayer>());
};
}

TEST_F(Overview, ShowsThePetThatIsTappedOrPlaced)
{
    EXPECT_TRUE(stage.showsWhole("芽仔"));
    tapPlace(4);
    EXPECT_TRUE(stage.showsWhole("浪鲸"));
    EXPECT_FALSE(stage.shows("芽仔"));

    // Place 2 is empty, so this opens the list; child 3 of the bear's row is the button that
    // chooses it.
    tapPlace(2);
    stage.tap(stage.find(std::stoi(BEAR))->child(3));
    // Formation 1 with three pets; the rest of the request is left aside.
    EXPECT_EQ(stage.sent().substr(0, 13), "120: 01 00 03");
    stage.reply(acceptedReply(EMBATTLE));
    EXPECT_TRUE(stage.showsWhole("石熊"));

    stage.tap("更换精灵");
    stage.find<FieldListLayer>()->close();
    EXPECT_TRUE(stage.showsWhole("石熊")) << "nobody was chosen";
}

TEST_F(Overview, SlotsOpenWithThePlayersLevel)
{
    // Read from the tables, so the cases hold when the levels there change: one below the first
    // level, that level itself, and the level for treasures.
    const int first = user->baseSystemOpenMap[Feature::EQUIP_QUALITY]["lv"].asInt(),
              last = user->baseSystemOpenMap[Feature::TREASURES]["lv"].asInt();
    const struct
    {
        int level;
        bool equipment, treasure;
    } cases[] = {{first - 1, false, false}, {first, true, false}, {last, true, true}};
    for (const auto& [level, equipment, treasure] : cases)
    {
        user->level = level;
        EXPECT_EQ(isEquipSlotOpen(3), equipment) << level;
        EXPECT_EQ(isEquipSlotOpen(4), treasure) << level;
        EXPECT_EQ(canEnterEquipSlot(below, 4), treasure) << level;
    }
}

// --- With the server

namespace
{
class LocalFormations : public LocalGame
{
protected:
    LocalFormations() : LocalGame("veteran") {}
};
}

TEST_F(LocalFormations, AreThereAtTheNextLogin)
{
    logIn();
    for (const char* formation : {"1", "2", "4"})
    {
        user->setUserEmbattleMapByKey(formation, {{WHALE, 6}, {BEAR, 1}});
        // An empty refusal means that the server accepted.
        EXPECT_EQ(refusalOf([=] { message->sendFormation(formation); }), "");
    }
    // This overwrites the team on the player's side alone; the login that follows has to bring
    // back what the server kept.
    user->setUserEmbattleMapByKey(Formation::MAIN, {{"1000011", 1}});
    EXPECT_NE(refusalOf([] { message->sendFormation(Formation::MAIN); }), "") << "somebody else's pet";
    logIn();
    // For "1" this also proves that the refused team did not replace the accepted one.
    for (const char* formation : {"1", "2", "4"})
        EXPECT_EQ(user->getUserEmbattleMapByKey(formation), (ValueMap{{WHALE, 6}, {BEAR, 1}})) << formation;
}
