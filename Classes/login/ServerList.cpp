/*
 * Turns the gateway's answer into a list of servers and roles, picks the server to offer and draws
 * a server's label. Servers and roles are both keyed by the server's id as text, which is also
 * what is saved as the last server, so one id finds all three. As in other replies, the order of
 * reading is the format.
 */
#include "login/ServerList.h"

#include "engine/Engine.h"
#include "net/Package.h"
#include "player/UDIDHelpertql.h"

namespace
{
constexpr const char* LAST_SERVER = "KEY_LOCAL_SERVER_ID";
constexpr float BADGE_OVERHANG = 4;

const TextStyle NAME{.color = {106, 174, 250}, .outline = {BLACK, 1}};

ValueMap readServer(Package& reply)
{
    return {{"KEY_SERVER_ID", reply.getInt()},
            {"KEY_SERVER_GROUP_ID", reply.getInt()},
            {"KEY_SERVER_NAME", reply.getUTF8()},
            {"KEY_SERVER_STATE", reply.getByte()},
            {"KEY_SERVER_FLAG", reply.getByte()}};
}

const char* badgeOf(const ValueMap& server)
{
    // An ordinary server has no badge even while it is closed. For the others closed goes before
    // the flag, so a new server under maintenance shows the badge for closed.
    const int flag = server["KEY_SERVER_FLAG"].asInt();
    if (flag == ServerList::ORDINARY)
        return nullptr;
    if (server["KEY_SERVER_STATE"].asInt() == ServerList::CLOSED)
        return "ui_dengl_0.png";
    switch (flag)
    {
    case ServerList::NEW:
        return "ui_dengl_2.png";
    case ServerList::CROWDED:
        return "ui_dengl_1.png";
    case ServerList::RECOMMENDED:
        return "ui_dengl_3.png";
    default:
        return nullptr;
    }
}
}

std::optional<ServerList> ServerList::read(Package& reply)
{
    ServerList list;
    list.notice = reply.getUTF8();
    list.minCoreVersion = reply.getInt();
    reply.getList([&] { list.folderVersions.push_back(reply.getInt()); });

    const int count = reply.getShort();
    logLine("服务器总数:%i", count);
    reply.getEntries(count, [&] {
        const ValueMap server = readServer(reply);
        // Should an id come twice, the later entry replaces the earlier one.
        list.servers[server["KEY_SERVER_ID"].asString()] = server;
    });
    reply.getList([&] {
        const std::string server = std::to_string(reply.getInt());
        list.roles[server] =
            ValueMap{{"KEY_SERVER_USER_NAME", reply.getUTF8()}, {"KEY_SERVER_USER_LV", reply.getInt()}};
    });
    return reply.complete() ? std::optional(list) : std::nullopt;
}

ValueMap ServerList::lastServer() const
{
    // The saved id may belong to a server that is no longer listed; the result is then empty, and
    // callers test for that.
    return servers[UDIDHelpertql::getData(LAST_SERVER)].asMap();
}

void ServerList::rememberServer(const ValueMap& server)
{
    UDIDHelpertql::saveData(LAST_SERVER, server["KEY_SERVER_ID"].asString());
}

// The one that the player knows, else a recommended one, else server 0 or the last of a list without gaps.
ValueMap ServerList::defaultServer() const
{
    if (const ValueMap last = lastServer(); !last.empty())
        return last;
    for (const auto& [id, server] : servers)
        if (server["KEY_SERVER_FLAG"].asInt() == RECOMMENDED)
            return server.asMap();
    // With 30 servers numbered from 1 the second candidate is "30". Where the numbers have gaps
    // that id may be missing, and the first entry of the map is taken instead.
    for (const std::string& id : {std::string("0"), std::to_string(servers.size())})
        if (servers.has(id))
            return servers[id].asMap();
    return servers.empty() ? ValueMap() : (*servers.begin()).second.asMap();
}

std::string serverName(const ValueMap& server)
{
    return formatText("%s-%s服", server["KEY_SERVER_NAME"].asString(), server["KEY_SERVER_ID"].asString());
}

void addServerLabel(Node* box, const ValueMap& server, float nameX)
{
    // The position counts from the box's own corner: on a box 45 high the badge has its top left
    // at (-4, 49), 4 out to the left and 4 above.
    if (const char* badge = badgeOf(server))
        box->add(Sprite::create(badge), {.at = {-BADGE_OVERHANG, box->height() + BADGE_OVERHANG}, .anchor = TOP_LEFT});
    box->add(Label::create(serverName(server), NAME), {.at = {nameX, box->height() / 2}, .anchor = MIDDLE_LEFT});
}
