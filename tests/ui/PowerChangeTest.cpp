/*
 * Checks the number that counts up when a pet's power rises. The fixture saves a picture for each
 * digit, and the tests read the number back from the picture names while the stage's time runs. A
 * new count must replace one that is still running.
 */
#include "ui/PowerChange.h"
#include "Stage.h"

#include <gtest/gtest.h>

namespace
{
class PowerCount : public testing::Test
{
protected:
    PowerCount()
    {
        Files::setSearchPaths({stage.folder()});
        for (char digit = '0'; digit <= '9'; ++digit)
            Image(10, 20).savePng(stage.folder() + PREFIX + digit + ".png");
    }

    // The number that stands there, read from its pictures.
    std::string shown() const
    {
        // Once the popup has gone there is no child, and the result is an empty text.
        const Node* popup = screen->child(BaseLayer::POWER_TAG);
        std::string number;
        if (popup)
            for (const Ref<Node>& digit : popup->child(NUMBER)->children())
                number += dynamic_cast<Sprite&>(*digit).picture().name.at(PREFIX.size());
        return number;
    }

    static constexpr int NUMBER = 2;
    const std::string PREFIX = "ui_shuzi_b";
    Stage stage;
    BaseLayer* screen = stage.show(make<BaseLayer>());
};
}

TEST_F(PowerCount, RisesInASecondThenStaysAndGoes)
{
    screen->showPower(1, 1'000, 7'000);
    stage.tick();
    // 6,000 are spread over a second: the first tick adds 200, and half a second more adds 3,000.
    EXPECT_EQ(shown(), "1200");
    stage.wait(0.5f);
    EXPECT_EQ(shown(), "4200");
    stage.wait(1.4f);
    EXPECT_EQ(shown(), "7000");
    stage.wait(0.8f);
    EXPECT_EQ(shown(), "");
}

TEST_F(PowerCount, ASmallRiseIsShownAtOnceAndReplacesWhatStillCounts)
{
    screen->showPower(1, 1'000, 7'000);
    stage.tick();
    // A rise of 40 needs two ticks instead of a second.
    screen->showPower(1, 7'000, 7'040);
    EXPECT_EQ(shown(), "7000");
    stage.tick(2);
    EXPECT_EQ(shown(), "7040");
    stage.wait(1.7f);
    EXPECT_EQ(screen->childCount(), 0);
}
