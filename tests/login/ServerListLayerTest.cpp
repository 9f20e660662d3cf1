/*
 * Opens the list of servers on an empty screen, taps and drags in it, and checks which servers it
 * shows, where they stand and which one it hands back. The lists are made as a server's reply and
 * read by the game's own reader, so the layer gets what it would get in play. The opener's
 * callback notes the choice in the fixture.
 */
#include "login/ServerListLayer.h"
#include "Stage.h"
#include "local/replies/Session.h"

#include <gtest/gtest.h>

namespace
{
ServerList read(const Lobby& lobby)
{
    // The reader starts behind the head, whose length is that of an accepted reply without
    // content.
    const size_t head = bytesOf(acceptedReply(SERVER_LIST)).size();
    Package reply(SERVER_LIST, bytesOf(serverList(lobby)).substr(head));
    return *ServerList::read(reply);
}

ServerList manyServers(int first, int last)
{
    Lobby lobby{.roles = {{.server = last, .name = "Ann", .level = 31}}};
    // Numbers that end in 2 get flag 4, which puts them among the recommended ones.
    for (int id = first; id <= last; ++id)
        lobby.servers.push_back({.id = id, .name = "S", .flag = id % 10 == 2 ? 4 : 1});
    return read(lobby);
}

class ServerListTest : public testing::Test
{
protected:
    void open(const ServerList& list)
    {
        opener = stage.show(make<BaseLayer>());
        opener->openScreen(ServerListLayer::create(
            list, {opener, [this](const ValueMap& server) { chosen = server["KEY_SERVER_ID"].asInt(); }}));
    }

    std::string shown() const
    {
        // Counts down by number whatever the layout is; places on the screen have to be compared
        // through placeOf.
        std::string ids;
        for (int id = 99; id >= 0; --id)
            if (stage.shows(formatText("S-%d服", id)))
                ids += std::to_string(id) + " ";
        return ids;
    }

    // The text must be on the screen, since the result of the search is used unchecked.
    Vec2 placeOf(const std::string& text) const { return stage.find(text)->toWorld({}); }

    Stage stage;
    BaseLayer* opener = nullptr;
    int chosen = -1;
};
}

TEST_F(ServerListTest, ShowsZonesTheNewestFirst)
{
    open(manyServers(1, 25));
    EXPECT_EQ(shown(), "22 12 2 ") << "recommended ones";
    EXPECT_GT(placeOf("推荐服务器").y, placeOf("21-30服").y);
    EXPECT_GT(placeOf("21-30服").y, placeOf("1-10服").y);

    stage.tap("21-30服");
    EXPECT_EQ(shown(), "25 24 23 22 21 ");
    // Two servers share a row: 25 and 24 stand side by side, 23 begins the next one. A larger y is
    // higher up.
    EXPECT_EQ(placeOf("S-25服").y, placeOf("S-24服").y);
    EXPECT_GT(placeOf("S-25服").y, placeOf("S-23服").y);
    EXPECT_GT(placeOf("Ann").y, placeOf("31级").y);

    stage.tap("1-10服");
    EXPECT_EQ(shown(), "10 9 8 7 6 5 4 3 2 1 ");
}

TEST_F(ServerListTest, AServerZeroStandsForEveryZone)
{
    open(manyServers(0, 12));
    stage.tap("11-20服");
    EXPECT_EQ(shown(), "0 ");
}

TEST_F(ServerListTest, ATapChoosesAndADragDoesNot)
{
    open(manyServers(1, 10));
    stage.tap("1-10服");
    const Vec2 server = placeOf("S-7服");
    // Both directions count as a drag, 40 up as well as 25 sideways.
    stage.drag(server, server + Vec2{0, 40});
    stage.drag(server, server + Vec2{25, 0});
    EXPECT_EQ(chosen, -1);
    stage.tap("S-7服");
    EXPECT_EQ(chosen, 7);
    // The layer leaves its opener by the next tick.
    stage.tick();
    EXPECT_EQ(opener->childCount(), 0);
    EXPECT_TRUE(opener->buttonsEnabled);
}

TEST_F(ServerListTest, OffersTheServerThatWasEnteredLast)
{
    const ServerList list = manyServers(1, 10);
    open(list);
    stage.tap("上次登录：");
    EXPECT_EQ(chosen, -1);

    ServerList::rememberServer(list.servers["5"].asMap());
    open(list);
    // No zone was tapped and 5 isn't recommended, so its button can only be that of the last
    // login.
    stage.tap("S-5服");
    EXPECT_EQ(chosen, 5);

    ServerList::rememberServer(manyServers(11, 11).servers["11"].asMap());
    open(list);
    EXPECT_EQ(shown(), "2 ") << "that server is gone";
}
