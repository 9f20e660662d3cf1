/*
 * Makes six draws in a row in one session with the local server, then logs in once more and
 * expects the same possessions. Unlike a login after each draw, this shows whether the counts
 * drift apart over several of them.
 */
#include "LocalPlay.h"
#include "draws/DrawReveal.h"
#include "draws/Explore.h"

namespace
{
enum Button
{
    GOLD_ONCE = 71,
    GOLD_TEN = 72,
    CRYSTALS_ONCE = 74,
    CRYSTALS_TEN = 75,
    PETS_ONCE = 82
};

class LocalDraws : public LocalPlay
{
protected:
    LocalDraws() : LocalPlay("veteran") {}
};
}

TEST_F(LocalDraws, WhatIsDrawnIsThereAtTheNextLogin)
{
    logIn();
    const ValueMap before = user->getUserPetsMap();
    Explore* screen = stage.show(Explore::create());
    settle();
    for (const Button button : {GOLD_ONCE, GOLD_TEN, CRYSTALS_ONCE, CRYSTALS_TEN, PETS_ONCE, CRYSTALS_ONCE})
    {
        SCOPED_TRACE(button);
        screen->press(button);
        settle();
        ASSERT_TRUE(stage.find<DrawReveal>()) << stage.texts();
        // How long a reveal takes depends on what came, so this waits for its button for another
        // draw, but for a minute at most.
        for (int second = 0; second < 60 && !stage.shows("再来"); ++second)
            stage.wait(1);
        tap(DrawReveal::CONFIRM);
    }
    EXPECT_LT(user->diamond, 3200 - 480);
    const ValueMap pets = user->getUserPetsMap();
    EXPECT_GT(pets.size(), before.size());
    // A pet that is drawn again must not fall back to its first level.
    for (const auto& [id, pet] : before)
        EXPECT_EQ(pets[id]["petLv"], pet["petLv"]) << "drawn once more: " << id;
    expectTheSameAtTheNextLogin();
    // The login brought the pets anew, so their tips have to be worked out before the comparison.
    user->updatePetTipsForItem();
    EXPECT_EQ(user->getUserPetsMap(), pets);
}
