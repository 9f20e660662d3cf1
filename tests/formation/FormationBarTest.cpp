/*
 * Shows a formation in the bar, taps places and changes the team behind its back; the bar follows
 * once refresh() is called.
 */
#include "formation/FormationBar.h"
#include "Stage.h"
#include "player/Formation.h"

#include <gtest/gtest.h>

TEST(FormationBar, ShowsWhoStandsWhereAndWhatTheyAreTogether)
{
    Stage stage;
    for (const char* pet : {"1000007", "1000001", "1000002"}) // elements 3 and 7, 2, 3
        stage.givePet(pet);
    user->setUserEmbattleMapByKey(Formation::TOWER, {{"1000007", 2}, {"1000002", 6}});

    std::string tapped;
    const auto noteTap = [&](Node* place) { tapped += std::to_string(place->tag()) + place->name() + " "; };
    FormationBar* bar = FormationBar::create(Formation::TOWER, {}, {user.get(), noteTap});
    stage.show(make<BaseLayer>())->add(bar);
    EXPECT_TRUE(stage.showsWhole("x2"));
    // The index is the element: both pets have 3, one also has 7.
    EXPECT_EQ(user->countElements(Formation::TOWER), (std::array{0, 0, 0, 2, 0, 0, 0, 1}));
    stage.tap(bar->place(1));
    // Place 0 means not standing, so that pet no longer counts.
    user->setUserEmbattleMapByKey(Formation::TOWER, {{"1000001", 1}, {"1000002", 0}});
    bar->refresh();
    EXPECT_FALSE(stage.shows("x2"));
    stage.tap(bar->place(2));
    // Both places were empty when tapped, so no names follow the tags.
    EXPECT_EQ(tapped, "1 2 ");
    EXPECT_EQ(user->petsFromFormation(Formation::TOWER).front(), "1000001");
    // Pets outside the team follow behind it.
    EXPECT_EQ(user->petsFromFormation(Formation::TOWER).size(), 3u);
}
