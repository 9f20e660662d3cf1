/*
 * Plays guild activities against the local server, mostly through the real screens, and checks
 * that the client then holds what the server hands out at the next login. A difference would mean
 * that the two sides count rewards or costs differently. Where no screen is needed, ask() sends a
 * request and returns its reply, and refusalOf() returns the reason for a refusal.
 */
#include "LocalPlay.h"
#include "guild/DonationDialog.h"
#include "guild/GongHuiGJLayer.h"
#include "guild/GongHuiHBLayer.h"
#include "guild/GongHuiRaidLayer.h"
#include "guild/GongHuiTechLayer.h"
#include "guild/RedPackets.h"
#include "guild/TrainingSlots.h"

namespace
{
constexpr int ON_REQUEST = 101, EVERYBODY = 102; // guilds, by how they take people in
constexpr int LARGE_PACKET = 2;
constexpr int CAT = 1000008, LION = 1000006, CHOOSE = 3;

class LocalGuildActivities : public LocalPlay
{
protected:
    LocalGuildActivities() : LocalPlay("veteran") {}

    void SetUp() override
    {
        // The order matters: joining needs a player who is logged in, and entering needs the guild
        // just joined.
        LocalPlay::SetUp();
        logIn();
        ask([] { message->sendGHJoin(ON_REQUEST); });
        ask([] { message->sendGHInto(); });
    }

    using LocalPlay::tap;
    // Without the using declaration above, this overload would hide the inherited ones that take a
    // text or a tag. settle() lets the answer arrive before the next step.
    void tap(const Node* node)
    {
        stage.tap(node);
        settle();
    }
    template <class T> void open(T* screen)
    {
        stage.show(screen);
        settle();
    }
};
}

TEST_F(LocalGuildActivities, BringWhatTheServerSaysAtTheNextLogin)
{
    open(GongHuiTechLayer::create());
    tap("捐献");
    tap(DonationDialog::CARDS);
    tap(DonationDialog::CARDS + 1);

    open(GongHuiHBLayer::create());
    for (const PacketContent content : PACKET_CONTENTS)
    {
        tap(content);
        takeRewards();
    }
    tap("发红包");
    tap(GOLD_PACKET);
    tap(LARGE_PACKET);
    takeRewards();
    tap("抢红包");
    tap("阿栗");
    takeRewards();

    expectTheSameAtTheNextLogin();
    // The raid screen is built from the server's answer, so that has to be fetched first.
    Package raid = ask([] { message->sendGHRaidInfo(); });
    open(GongHuiRaidLayer::create(raid));
    tap("巨石之门");
    tap("领取");
    takeRewards();
    expectTheSameAtTheNextLogin();
}

TEST_F(LocalGuildActivities, TeachAPetAsMuchAsTheServerSays)
{
    open(GongHuiGJLayer::create());
    tap(stage.find(TrainingSlots::FIRST_PLACE)->child(TrainingSlots::ICON));
    tap(stage.find(CAT)->child(CHOOSE));
    tap(stage.find(TrainingSlots::FIRST_PLACE + 1)->child(TrainingSlots::ICON));
    tap("确定"); // opens for diamonds

    constexpr int DEEDS = 8; // the other members help in the meantime
    // Leaves the training screen, so that it is opened afresh below with what the pet has learned
    // in the meantime.
    screen = stage.show(LocalScreen::create());
    for (int i = 0; i < DEEDS; ++i)
        ask([] { message->sendGHInto(); });
    open(GongHuiGJLayer::create());
    tap("一键领取");
    const auto cat = [] {
        const Value pet = user->getUserPetsMap()[std::to_string(CAT)];
        return std::pair(pet["petLv"].asInt(), pet["petExp"].asInt());
    };
    const auto taught = cat();
    // Pairs compare the level first and the experience after it, so (20, 1) is already more than
    // (20, 0).
    EXPECT_GT(taught, std::pair(20, 0));
    expectTheSameAtTheNextLogin();
    EXPECT_EQ(cat(), taught);

    for (int i = 0; i < DEEDS; ++i)
        ask([] { message->sendGHInto(); });
    // Puts the lion where the cat was learning. The test reads just the first number of this
    // reply, so the cat's progress is looked up after a new login.
    EXPECT_GT(ask([] { message->sendGHGJPet(0, LION); }).getInt(), 0);
    logInAgain();
    EXPECT_GT(cat(), taught) << "who makes room learns, too";
}

TEST_F(LocalGuildActivities, MembersShareWhatOneOfThemSends)
{
    // Both accounts join the same guild, which is what lets one take from a packet that the other
    // has sent.
    const auto enterAs = [this](const char* account) {
        user->loginName = account;
        logIn();
        ask([] { message->sendGHJoin(EVERYBODY); });
    };
    const auto newestPacket = [this] {
        Package reply = ask([] { message->sendGHRushHBInfo(); });
        for (int i = 0; i < 4; ++i)
            reply.getInt();
        int newest = 0;
        // An entry has to be read to its end and in this order, or the next one would start at a
        // wrong byte. The last entry counts as the newest, and an empty list gives 0.
        reply.getList([&] {
            newest = reply.getInt();
            reply.getInt(), reply.getInt(), reply.getUTF8(), reply.getInt(), reply.getByte();
        });
        return newest;
    };
    enterAs("ann");
    const int before = newestPacket();
    // An empty text means that the server agreed.
    EXPECT_EQ(refusalOf([] { message->sendGHSendHB(1); }), "");
    EXPECT_NE(refusalOf([] { message->sendGHSendHB(4); }), "") << "only from VIP 5 on";
    const int packet = newestPacket();
    EXPECT_EQ(packet, before + 1);

    enterAs("bo");
    EXPECT_EQ(refusalOf([=] { message->sendGHRushHB(packet); }), "");
    EXPECT_NE(refusalOf([=] { message->sendGHRushHB(packet); }), "") << "a second share";
    // One share is listed, so the refused second try has left no trace.
    EXPECT_EQ(ask([=] { message->sendGHRushHBDetails(packet); }).getShort(), 1);
}
