#include "ui/Session.h"
#include "Stage.h"
#include "net/Message.h"

#include <gtest/gtest.h>

namespace
{
// Asks for the player in its last moments, as screens do that take back their red dots.
class City : public HttpDelegate
{
public:
    static City* create() { return make<City>(); }
    ~City() override { user->clearCurrLayerRedTips("City"); }
    bool init() override
    {
        everyFrame("clock", [this](float) { ++ticks; });
        return true;
    }
    void askForMail()
    {
        ask([] { message->sendMailList(); });
    }
    void requestFinished(Package*, std::string) override { ADD_FAILURE() << "An answer of the session that has ended"; }

    int ticks = 0;
};

Scene* nothing()
{
    return Scene::create();
}
}

TEST(Session, EndsForTheOldSceneAtOnce)
{
    Stage stage;
    const Ref<City> city = stage.show(City::create());
    const Weak<GameUser> player = user.get();
    user->nickName = "Ann";
    stage.tick();

    city->askForMail();
    message->sendSyncData();
    Session::dropTo(nothing);
    city->askForMail(); // the function that left goes on for a moment
    EXPECT_EQ(user->nickName, "");

    stage.reply(acceptedReply(MAIL_LIST));
    stage.reply(syncReply(5'000));
    EXPECT_EQ(city->ticks, 1);
    EXPECT_NE(user->serverTime, 5'000);
    EXPECT_FALSE(player) << "the old record stays in memory";
}
