/*
 * Sends requests from small screens and checks where each answer or failure ends up: at the screen
 * that asked, at another scene, in the network-error dialog or nowhere. Most tests let the stage
 * play the server; two go through real connections to a local one. The asking screens only write
 * down what they hear and then hand it to HttpDelegate, so locks and spinners behave as in the
 * game. Much of the state is shared, such as the player and the permission to poll the chat, so a
 * test sets what it relies on before it sends.
 */
#include "net/HttpConn.h"
#include "Stage.h"
#include "TestServer.h"
#include "app/AppDelegate.h"
#include "city/HubMenu.h"
#include "city/MainCity.h"
#include "login/LoadScene.h"
#include "net/Message.h"
#include "player/Report.h"
#include "ui/Screens.h"
#include "ui/Session.h"

#include <gtest/gtest.h>

#include <thread>

namespace
{
// Any screen that asks and notes what it hears.
template <class Screen> class Asking : public Screen
{
public:
    static Asking* create() { return make<Asking>(); }
    // Skips the screen's own set-up, so that LoadScene and MainCity can be used as bare listeners.
    bool init() override { return true; }

    void send(HttpOrder order)
    {
        this->ask([order] { message->sendOneOrder(order); });
    }
    void requestFinished(Package* reply, std::string errorKey) override
    {
        // Appended, not replaced: an answer that is delivered twice shows up as a longer text.
        heard += formatText("finished %d %s", reply->command, errorKey);
        // Goes past the screen's own handling to the common one, which leaves only the delivery to
        // be tested.
        HttpDelegate::requestFinished(reply, errorKey);
    }
    void answered(Package&) override {}
    void requestFailed(HttpOrder order) override
    {
        heard += formatText("failed %d", order);
        HttpDelegate::requestFailed(order);
    }

    std::string heard;
};
using Shop = Asking<HttpDelegate>;

HttpReply answer(const Package& reply)
{
    return {.status = 200, .body = bytesOf(reply)};
}
HttpReply failure(HttpError error)
{
    return {.error = error};
}
}

TEST(HttpConn, LeadsEachAnswerToItsPlace)
{
    struct Case
    {
        HttpOrder order;
        HttpReply reply;
        const char* heard; // by the screen that asked
        const char* shown; // in the network-error dialog
        // False where the dialog reports a failed connection; the demand to log in again leaves
        // polling allowed.
        bool chatMayPoll = true;
    };
    // A refusal reaches the screen as its error key, except xtts039, which asks for a new login. A
    // refusal without a key, the reply to another command and a body that is no reply count as a
    // failed connection. A 200 without a body goes to requestFailed and opens no dialog. Requests
    // that run in the background, such as CHAT_POLL, keep quiet about a lost connection, but
    // EMBATTLE_SYNC still shows the demand for a new login.
    const Case cases[] = {
        {PET_STAR_UP, answer(acceptedReply(PET_STAR_UP)), "finished 150 ", ""},
        {PET_STAR_UP, answer(refusal(PET_STAR_UP, "xtts001")), "finished 150 xtts001", ""},
        {PET_STAR_UP, answer(refusal(PET_STAR_UP, "xtts039")), "", "请重新登陆"},
        {PET_STAR_UP, answer(refusal(PET_STAR_UP, "")), "", "无法连接服务器", false},
        {PET_STAR_UP, answer(acceptedReply(PET_LV_UP)), "", "无法连接服务器", false},
        {PET_STAR_UP, {.status = 200, .body = "<html>"}, "", "无法连接服务器", false},
        {PET_STAR_UP, {.status = 200}, "failed 150", ""},
        {PET_STAR_UP, failure(HttpError::CONNECT), "", "无法连接服务器", false},
        {PET_STAR_UP, failure(HttpError::STATUS), "", "无法连接服务器", false},
        {PET_STAR_UP, failure(HttpError::TIMEOUT), "", "服务器连接超时", false},
        {PET_STAR_UP, failure(HttpError::INTERRUPTED), "", "与服务器断开连接", false},

        {CHAT_POLL, answer(acceptedReply(CHAT_POLL)), "finished 230 ", ""},
        {CHAT_POLL, failure(HttpError::CONNECT), "", ""},
        {SAVE_TUTORIAL, answer(acceptedReply(SAVE_TUTORIAL)), "", ""},
        {EMBATTLE_SYNC, answer(refusal(EMBATTLE_SYNC, "xtts001")), "", ""},
        {EMBATTLE_SYNC, answer(refusal(EMBATTLE_SYNC, "xtts039")), "", "请重新登陆"},
        {EMBATTLE_SYNC, failure(HttpError::CONNECT), "", ""},
        {SYNC_DATA, {.status = 200}, "", ""},
        {MARQUEE, answer(acceptedReply(MARQUEE)), "", ""}, // for the city alone, which isn't there
        {MARQUEE, {.status = 200}, "", ""},
    };
    for (const Case& c : cases)
    {
        SCOPED_TRACE(testing::Message() << c.order << ", " << c.reply.body.size() << " bytes, error "
                                        << int(c.reply.error));
        Stage stage;
        // The permission belongs to the connection, not to the stage, so the case before may have
        // taken it away.
        HttpConn::setAbleSendChat();
        Shop* shop = stage.show(Shop::create());
        shop->send(c.order);
        stage.answer(c.reply);
        EXPECT_EQ(shop->heard, c.heard);
        EXPECT_EQ(HttpConn::isAbleSendChat(), c.chatMayPoll);
        EXPECT_EQ(user->netErrorShown, *c.shown != 0);
        // Where no dialog is expected, netErrorShown above is what proves that none came.
        EXPECT_TRUE(stage.shows(c.shown) || !*c.shown) << stage.texts();
        EXPECT_EQ(Log::has("->SEND->"), c.order != CHAT_POLL); // several times a minute
    }
}

TEST(HttpConn, SendsOverTheNetwork)
{
    TestServer server;
    server.answer("/game", bytesOf(acceptedReply(MAIL_LIST)));
    Stage stage;
    // Without a transport of the stage's the requests take the real way.
    HttpConn::setTransport(nullptr);
    HttpConn::SetHttpGameURL(server.url("/game"));

    Shop* shop = stage.show(Shop::create());
    shop->send(MAIL_LIST);
    EXPECT_TRUE(TestServer::tickUntil([&] { return shop->heard == "finished 170 "; }));
    // 0x14 is the length of the whole request, 20 bytes, and 0xAA its command, 170. The length is
    // given to the string as well, because the text would otherwise end at its first zero byte.
    EXPECT_EQ(server.posted("/game"), std::string("\0\0\0\x14\0\0\0\xAA\0\2\0\0\0\0\0\0\0\1\0\0", 20));
}

// Else the server might keep the older of two.
TEST(HttpConn, SavesProgressOneStepAfterTheOther)
{
    TestServer server;
    server.answer("/game", bytesOf(acceptedReply(SAVE_TUTORIAL)));
    Stage stage;
    HttpConn::setTransport(nullptr);
    HttpConn::SetHttpGameURL(server.url("/game"));
    // The step is the last byte of the body that was posted last; 0 means that nothing has come
    // yet.
    const auto saved = [&] { return server.posted("/game").empty() ? 0 : server.posted("/game").back(); };

    message->sendSaveTutorial(1);
    message->sendSaveTutorial(2);
    EXPECT_TRUE(TestServer::tickUntil([&] { return saved() == 2; }));

    // The request with step 3 arrives but gets no answer, so step 4 has to wait behind it.
    server.hang("/game");
    message->sendSaveTutorial(3);
    message->sendSaveTutorial(4);
    EXPECT_TRUE(TestServer::tickUntil([&] { return saved() == 3; }));
    // Leaves a step 4 that was sent too early the time to arrive; without it the next check could
    // pass by luck.
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    EXPECT_EQ(saved(), 3);
}

TEST(HttpConn, DropsTheAnswerToAClosedScreen)
{
    Stage stage;
    HttpConn::setAbleSendChat();
    Shop* shop = Shop::create();
    stage.show(Node::create())->add(shop);
    shop->send(PET_STAR_UP);
    shop->send(PET_LV_UP);
    // Both requests are still open when their screen goes. Neither the failure nor the reply may
    // then reach it or raise a dialog.
    shop->close();
    stage.tick();

    stage.fail();
    stage.reply(acceptedReply(PET_STAR_UP));
    EXPECT_FALSE(user->netErrorShown);
    EXPECT_TRUE(HttpConn::isAbleSendChat()) << "the game goes on";
}

TEST(HttpConn, DropsTheAnswerToAFormerPlayer)
{
    Stage stage;
    message->sendSyncData();
    // The request belongs to the player before, so its time must not be set for the new one.
    user = make<GameUser>();
    stage.reply(syncReply(5'000));
    EXPECT_EQ(user->serverTime, 0u);
}

TEST(HttpConn, ADeviceWithoutANetworkIsTheFirstThingToMend)
{
    struct Offline : Device
    {
        bool reachable() override { return false; }
    };
    Stage stage;
    Device::use(std::make_unique<Offline>());
    stage.show(Shop::create())->send(SHOP_BUY);
    // With a network this failure reads "服务器连接超时", as in the table above; the state of the device
    // is asked first.
    stage.fail(HttpError::TIMEOUT);
    EXPECT_TRUE(stage.shows("请重新连接"));
}

TEST(HttpConn, WhileTheGameLoadsFailuresGoToTheLoadingScene)
{
    Stage stage;
    auto* loading = stage.show(Asking<LoadScene>::create());
    Shop* shop = loading->add(Shop::create());
    shop->send(CREATE_NAME);
    stage.fail();
    // The loading scene hears of the failure in place of the screen that asked, and no dialog
    // opens although the connection failed.
    EXPECT_EQ(loading->heard, "failed 112");
    EXPECT_EQ(shop->heard, "");
    EXPECT_FALSE(user->netErrorShown);
}

TEST(HttpConn, TheMarqueeGoesToTheCityWhoeverAsked)
{
    Stage stage;
    auto* city = stage.show(Asking<MainCity>::create());
    city->add(Shop::create())->send(MARQUEE);
    stage.reply(acceptedReply(MARQUEE));
    // The same order ends nowhere in the table above, where no city is open.
    EXPECT_EQ(city->heard, "finished 232 ");
}

TEST(HttpConn, AScreenIsNeverLeftLocked)
{
    Stage stage;
    Shop* below = stage.show(Shop::create());
    Shop* above = below->add(Shop::create());
    // Either sign counts as locked, so a screen is free only when its buttons work and the spinner
    // is gone.
    const auto isLocked = [](Shop* shop) { return !shop->buttonsEnabled || shop->child(BaseLayer::SPINNER_TAG); };

    above->send(SHOP_BUY);
    stage.wait(2);
    EXPECT_TRUE(isLocked(above));
    stage.refuse("xtts001");
    EXPECT_FALSE(isLocked(above));

    above->send(SHOP_BUY);
    stage.wait(2);
    stage.replyEmpty();
    EXPECT_FALSE(isLocked(above));

    // Opens the dialog for the lower screen first, so that the upper one's failure meets a dialog
    // that is already there.
    below->send(SHOP_ENTER);
    stage.fail();
    above->send(SHOP_BUY);
    stage.wait(2);
    stage.fail(); // the dialog is open on the other screen
    EXPECT_FALSE(isLocked(above));

    above->send(SHOP_BUY);
    above->send(MARQUEE);
    stage.fail(); // of what no player waits for
    EXPECT_TRUE(isLocked(above));
}

TEST(HttpConn, ASyncReplySetsTheClockAndAllRedTips)
{
    Stage stage;
    // The reply's list replaces the tips as a whole: mail is lit before and not in the list, so it
    // goes out.
    user->setSyncRedTipsMap(Report::MAIL, true);
    message->sendSyncData();
    stage.reply(syncReply(5'000, {17, 99}));
    EXPECT_EQ(user->getLocalTime(), 5'000);
    EXPECT_EQ(user->openServerDay, 1);
    EXPECT_FALSE(user->syncRedTipsMap["KEY_RED_MAIL"].asBool());
    EXPECT_TRUE(user->syncRedTipsMap["KEY_RED_HUODONG_YUEKA"].asBool());

    message->sendSyncData();
    // A reply that ends too early changes nothing, neither the clock nor the tips, even if its
    // first fields could be read.
    stage.replyCutShort(syncReply(9'000, {1, 2}));
    EXPECT_EQ(user->serverTime, 5'000);
    EXPECT_TRUE(user->syncRedTipsMap["KEY_RED_HUODONG_YUEKA"].asBool());
}

TEST(HttpConn, TheCityRenewsItsMenuAfterAReturn)
{
    Stage stage;
    auto* city = stage.show(MainCity::create());
    // A weak pointer turns null when its node is gone, which tells a rebuilt menu from the old
    // one. The case without an absence comes first because it must leave the button in place for
    // the second.
    const Weak<Node> button = city->child(HubMenu::TAG)->child(HubButton::CAMPAIGN);
    for (const bool wasInBackground : {false, true})
    {
        user->wasInBackground = wasInBackground;
        message->sendSyncData();
        stage.answer(answer(syncReply(Stage::DATE)));
        EXPECT_EQ(button.get() == nullptr, wasInBackground);
    }
}

TEST(HttpConn, OnlyWhatIsSentSinceTheLastReturnEndsAnAbsence)
{
    AppDelegate game;
    Stage stage;
    stage.show(Node::create());
    user->serverTime = 1'000'000;
    message->sendSyncData();
    for (int absence = 0; absence < 2; ++absence)
    {
        game.enteredBackground();
        game.enteredForeground();
    }
    // 500 ms would pass for a short absence and end it, but these replies belong to requests from
    // before the last return and can't tell how long it was.
    stage.reply(syncReply(1'000'500)); // sent before the first
    stage.reply(syncReply(1'000'500)); // and before the second
    EXPECT_TRUE(user->wasInBackground);

    // 8,000,000 ms after the departure is more than half an hour, so the game loads anew.
    stage.reply(syncReply(9'000'000));
    EXPECT_TRUE(LoadScene::getInstance());
}

TEST(HttpConn, TheSyncReplyAfterAReturnEndsALongAbsence)
{
    constexpr uint64_t LEFT = 1'000'000;
    constexpr uint64_t HALF_AN_HOUR = 1'800'000;
    struct Case
    {
        const char* name;
        bool wasInBackground;
        uint64_t left;
        HttpReply reply;
        bool stays;
    };
    // The limit itself already counts as long: 1,799,999 ms stay, 1,800,000 ms do not. A clock
    // that ran backwards and a failure right after a return also lead to a new start, but a
    // departure time of 0 gives nothing to compare with and lets the player stay.
    const Case cases[] = {
        {"short absence", true, LEFT, answer(syncReply(LEFT + HALF_AN_HOUR - 1)), true},
        {"long absence", true, LEFT, answer(syncReply(LEFT + HALF_AN_HOUR)), false},
        {"time ran backwards", true, LEFT, answer(syncReply(LEFT - 1)), false},
        {"no time known", true, 0, answer(syncReply(LEFT + HALF_AN_HOUR)), true},
        {"never away", false, LEFT, answer(syncReply(LEFT + HALF_AN_HOUR)), true},
        {"no network after a return", true, LEFT, failure(HttpError::CONNECT), false},
        {"no network", false, LEFT, failure(HttpError::CONNECT), true},
    };
    for (const Case& c : cases)
    {
        SCOPED_TRACE(c.name);
        Stage stage;
        stage.show(Shop::create());
        // Leaving replaces the player. The weak pointer then turns null, so a new player at the
        // same address can't be taken for the old one.
        const Weak<GameUser> player = user.get();
        user->wasInBackground = c.wasInBackground;
        user->backgroundTime = c.left;
        message->sendSyncData();
        stage.answer(c.reply);
        EXPECT_EQ(player == user.get(), c.stays);
        EXPECT_EQ(LoadScene::getInstance() == nullptr, c.stays);
        // Holds in both outcomes, so a later reply doesn't judge the same absence again.
        EXPECT_FALSE(user->wasInBackground);
    }
}
