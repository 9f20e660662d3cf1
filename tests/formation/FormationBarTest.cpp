#include "formation/FormationBar.h"
#include "Stage.h"

#include <gtest/gtest.h>

TEST(FormationBar, ShowsWhoStandsWhereAndWhatTheyAreTogether)
{
    Stage stage;
    for (const char* pet : {"1000007", "1000001", "1000002"}) // elements 3 and 7, 2, 3
        stage.givePet(pet);
    user->setUserEmbattleMapByKey("2", {{"1000007", 2}, {"1000002", 6}});

    std::string tapped;
    auto* bar = stage.show(make<BaseLayer>())->add(FormationBar::create("2", {}, {user.get(), [&](Node* place) {
                                                                                      tapped +=
                                                                                          std::to_string(place->tag()) +
                                                                                          place->name() + " ";
                                                                                  }}));
    EXPECT_TRUE(stage.showsWhole("x2"));
    EXPECT_EQ(user->countElements("2"), (std::array{0, 0, 0, 2, 0, 0, 0, 1}));
    stage.tap(bar->place(1));
    user->setUserEmbattleMapByKey("2", {{"1000001", 1}, {"1000002", 0}});
    bar->refresh();
    EXPECT_FALSE(stage.shows("x2"));
    stage.tap(bar->place(2));
    EXPECT_EQ(tapped, "1 2 ");
    EXPECT_EQ(user->petsFromFormation("2").front(), "1000001");
    EXPECT_EQ(user->petsFromFormation("2").size(), 3u);
}
