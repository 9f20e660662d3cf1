/*
 * Looks at the bar with the player's resources that lies on top of a screen: how it writes gold,
 * refills stamina as the server's time goes on, explains the refill and leads to the shop. The
 * tests change the user object or the server's time, then let the screen update or the stage run,
 * and read the texts.
 */
#include "items/TopLayer.h"
#include "Stage.h"
#include "events/Recharge.h"
#include "player/GlobalSchedule.h"

#include <gtest/gtest.h>

namespace
{
constexpr int BUY_DIAMONDS = 34;
constexpr int STAMINA_SLOT = 37;

class ResourceBar : public testing::Test
{
protected:
    ResourceBar()
    {
        user->stamina = 8;
        user->staminaMax = 10;
        user->checkPowerTime();
        TopLayer::AddToLayer(screen);
        bar = screen->child<TopLayer>(BaseLayer::TOP_LAYER_TAG);
    }

    // The order counts: the screen is made with the stage, and both have to exist when the
    // constructor's body puts the bar on the screen.
    Stage stage;
    BaseLayer* screen = stage.show(make<BaseLayer>());
    TopLayer* bar;
};
}

TEST_F(ResourceBar, ShortensLargeNumbers)
{
    // From a million on, numbers are given in units of 10,000 with one decimal, which is cut and
    // not rounded: 123.4567 becomes 123.4.
    const std::pair<int, const char*> cases[] = {
        {999'999, "999999"}, {1'000'000, "100.0万"}, {1'234'567, "123.4万"}, {2'147'483'647, "214748.3万"}};
    for (const auto& [gold, text] : cases)
    {
        user->gold = gold;
        screen->updataUserInfo();
        EXPECT_TRUE(stage.shows(text)) << gold << stage.texts();
    }
}

TEST_F(ResourceBar, RefillsStaminaUpToItsMaximum)
{
    const auto passSeconds = [&](int seconds) {
        // The server's time is in milliseconds.
        GlobalSchedule::setServerTime(GlobalSchedule::getServerTime() + seconds * 1'000ull);
        stage.wait(3);
    };
    const int restore = user->getBaseVipMap()["0"]["strength_restore"].asInt();
    passSeconds(restore - 10);
    EXPECT_EQ(user->stamina, 8);
    passSeconds(10);
    EXPECT_EQ(user->stamina, 9);
    EXPECT_TRUE(stage.find("9"));
    user->stamina = 6;
    // Time that has passed in one leap counts in full: three periods bring 6 to 9.
    passSeconds(3 * restore); // the game was in the background
    EXPECT_EQ(user->stamina, 9);
    passSeconds(restore);
    // One period is enough for the last point; this one must not lead beyond 10.
    passSeconds(restore);
    EXPECT_EQ(user->stamina, 10);
}

TEST_F(ResourceBar, TellsWhenTheStaminaRefillsInTheMainCity)
{
    const Node* slot = bar->child(STAMINA_SLOT);
    stage.tap(slot);
    EXPECT_FALSE(stage.shows("360秒")) << "this is not the main city";

    bar->staminaInfoEnabled = true;
    stage.tap(slot);
    // Two points are missing, at 360 seconds each: the next one is due in 6 minutes, the last in
    // 12.
    EXPECT_TRUE(stage.shows("06分00秒") && stage.shows("12分00秒") && stage.shows("360秒")) << stage.texts();
    GlobalSchedule::setServerTime(GlobalSchedule::getServerTime() + 60'000);
    stage.wait(1);
    EXPECT_TRUE(stage.shows("05分00秒")) << stage.texts();
}

TEST_F(ResourceBar, LeadsToTheShopButNotFromTheShopItself)
{
    const Node* plus = stage.find(BUY_DIAMONDS);
    screen->setEnableAllButtons(false);
    stage.tap(plus);
    EXPECT_FALSE(stage.find<Recharge>()) << "the buttons are off";

    screen->setEnableAllButtons(true);
    // By this tag the bar takes the screen for the shop, so the plus must not open another.
    screen->setTag(Recharge::TAG);
    stage.tap(plus);
    EXPECT_FALSE(stage.find<Recharge>());

    screen->setTag(NO_TAG);
    stage.tap(plus);
    ASSERT_TRUE(stage.find<Recharge>());
    EXPECT_EQ(stage.find<Recharge>()->parent(), screen);
}
