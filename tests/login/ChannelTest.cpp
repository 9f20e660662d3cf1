/*
 * Checks how the game follows the channel's login, logout and change of account, and what the
 * channel hears of the player's role. A ChannelStage sets up a game with the notifiers registered.
 * The tests then trigger the service, let ticks pass and look at the running scene or the global
 * user; the role is reported at once, without a tick.
 */
#include "Stage.h"
#include "events/Recharge.h"
#include "local/channel/ChannelService.h"
#include "login/ChannelNotifiers.h"
#include "login/LoadScene.h"
#include "login/TempScene.h"

#include <gtest/gtest.h>

namespace
{
class ChannelStage : public Stage
{
public:
    ChannelStage()
    {
        // The service keeps its state outside the stage, so it is reset at both ends: a result
        // queued for one test must not reach the next.
        ChannelService::reset();
        registerChannelNotifiers();
    }
    ~ChannelStage() { ChannelService::reset(); }
};

template <class Screen> bool running()
{
    const auto& children = Director::scene()->children();
    return !children.empty() && dynamic_cast<Screen*>(children[0].get());
}
}

TEST(Channel, AsksForALoginUntilItHasOne)
{
    for (const auto result : {ChannelService::CANCELLED, ChannelService::FAILED})
    {
        ChannelStage stage;
        stage.show(make<LoadScene>());
        // Meant for the first attempt alone: the game asks again by itself and then gets account
        // 42.
        ChannelService::nextLogin(result);
        QuickSDK::init();
        stage.tick(5);

        EXPECT_EQ(user->channelName, "7");
        EXPECT_EQ(user->loginName, "7_42");
        EXPECT_EQ(user->sdkToken, "token-of-42&uid=42");
        EXPECT_TRUE(Log::has("loginName:7_42"));
        EXPECT_FALSE(Log::has("token-of-42"));
    }
}

TEST(Channel, DoesNotDisturbAPlayer)
{
    ChannelStage stage;
    stage.show(Recharge::create());
    // A login that got through would bring account 42 and turn this into 7_42.
    user->loginName = "7_43";
    QuickSDK::login();
    stage.tick();
    EXPECT_EQ(user->loginName, "7_43") << "of whoever plays";
}

TEST(Channel, LeavesTheSessionAtALogout)
{
    ChannelStage stage;
    stage.show(Recharge::create());
    user->gold = 100;
    QuickSDK::logout();
    stage.tick(2);
    EXPECT_TRUE(running<LoadScene>());
    EXPECT_EQ(user->gold, 0);

    QuickSDK::logout(); // now that the game is loading
    stage.tick();
    EXPECT_TRUE(running<TempScene>());
}

TEST(Channel, LoadsAnewForAnotherAccount)
{
    ChannelStage stage;
    stage.show(Recharge::create());
    // Held on to for the comparison below: a new record could otherwise be given the address of a
    // freed one.
    const Ref<GameUser> old = user;
    ChannelService::switchAccount("43");
    stage.tick(2);
    EXPECT_TRUE(running<LoadScene>());
    EXPECT_NE(user, old);
}

TEST(Channel, HearsOfThePlayersRole)
{
    ChannelStage stage;
    user->playerID = UINT64_MAX;
    user->nickName = "Ann";
    // Divided by a thousand and cut to a whole number: 2500 becomes "2".
    user->roleCreateTime = 2'500;
    user->serverID = 3;
    user->updateRoleInfo(true);

    ASSERT_EQ(ChannelService::roles().size(), 1u);
    const auto& [role, isNew] = ChannelService::roles()[0];
    EXPECT_TRUE(isNew);
    EXPECT_EQ(role.roleID, "18446744073709551615");
    EXPECT_EQ(role.createTime, "2");
    EXPECT_EQ(role.serverName, "3");
    EXPECT_EQ(role.roleName, "Ann");
}
