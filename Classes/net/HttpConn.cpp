/*
 * Sends requests to the game server through one replaceable transport and checks the head of a
 * reply before it is routed on. The CreateHttpRequest overloads end in starHttpConnection, which
 * notes command, receiver and player in a fresh connection; the transport later brings the reply
 * to onHttpRequestCompleted. Orders that must keep their sequence pass through the saves queue one
 * at a time, the others travel side by side. The URL and the current receiver are shared by all
 * requests, so both must be set before a request that relies on them.
 */
#include "net/HttpConn.h"

#include "net/Package.h"
#include "player/GameUser.h"

#include <deque>
#include <utility>

namespace
{
constexpr int PATIENCE = 40; // seconds, to connect and to read

std::string gameURL;
Weak<HttpDelegate> currentReceiver;

// Of what these save the last counts, so none may overtake a later one.
bool keepsOrder(HttpOrder order)
{
    return order == SAVE_TUTORIAL || order == EMBATTLE_SYNC;
}

struct Save
{
    std::string url;
    std::string body;
    Ref<HttpConn> connection;
};
std::deque<Save> saves; // the first is under way, the others wait for its end

void post(const std::string& url, const std::string& body, const Ref<HttpConn>& connection,
          std::function<void(const HttpReply&)> done)
{
    Http::post({.url = url, .body = body, .connectSeconds = PATIENCE, .readSeconds = PATIENCE},
               {connection.get(), std::move(done)});
}

// Needs a queue that isn't empty. It calls itself from the end of each transfer until nothing
// waits, and a failed save makes way for the next one just like a successful one.
void sendFirstSave()
{
    const Save& save = saves.front();
    post(save.url, save.body, save.connection, [](const HttpReply& reply) {
        // Held here because pop_front drops the queue's own reference, and the connection is still
        // needed for the reply.
        const Ref<HttpConn> ended = saves.front().connection;
        saves.pop_front();
        // The next save leaves before the receiver hears of this one. If the receiver came first
        // and queued a save into an empty queue, that save would be sent once by sendOverNetwork
        // and again here.
        if (!saves.empty())
            sendFirstSave();
        ended->onHttpRequestCompleted(reply);
    });
}

void sendOverNetwork(const std::string& url, const std::string& body, Ref<HttpConn> connection)
{
    if (!keepsOrder(connection->order()))
        return post(url, body, connection,
                    [connection](const HttpReply& reply) { connection->onHttpRequestCompleted(reply); });
    saves.push_back({url, body, connection});
    // A size of 1 means that nothing was under way. With 2 or more, the end of the running save
    // starts the next.
    if (saves.size() == 1)
        sendFirstSave();
}
HttpConn::Transport transport = sendOverNetwork;
}

void HttpConn::SetHttpGameURL(const std::string& url)
{
    gameURL = url;
    logLine("设置游戏服务器URL:%s", url.c_str());
}

void HttpConn::setAnlysisClass(Weak<HttpDelegate> receiver)
{
    currentReceiver = receiver;
}

void HttpConn::setAbleSendChat()
{
    chatMayPoll = true;
}

bool HttpConn::isAbleSendChat()
{
    return chatMayPoll;
}

bool HttpConn::isBackground(HttpOrder order)
{
    return order == SYNC_DATA || order == SAVE_TUTORIAL || order == EMBATTLE_SYNC || order == CHAT_POLL;
}

bool HttpConn::locksScreen(HttpOrder order)
{
    return !isBackground(order) && order != MARQUEE && order != MAIL_READ && order != WORLD_BOSS_REFRESH;
}

void HttpConn::setTransport(Transport other)
{
    transport = other ? std::move(other) : sendOverNetwork;
    saves.clear();
}

// --- The road out

void HttpConn::CreateHttpRequest(Package* packet)
{
    CreateHttpRequest(packet, currentReceiver);
}

// The packet may live on the caller's stack, as the one in the overload by order does: its bytes
// go to the transport during this call. Afterwards the reference given to the transport keeps the
// connection alive.
void HttpConn::CreateHttpRequest(Package* packet, Weak<HttpDelegate> receiver)
{
    make<HttpConn>()->starHttpConnection(*packet, gameURL, receiver);
}

void HttpConn::CreateHttpRequest(HttpOrder order)
{
    CreateHttpRequest(order, currentReceiver);
}

void HttpConn::CreateHttpRequest(HttpOrder order, Weak<HttpDelegate> receiver)
{
    Package packet(order);
    CreateHttpRequest(&packet, receiver);
}

void HttpConn::requestLoginServerList(const std::string& url, Weak<HttpDelegate> receiver)
{
    logLine("请求登录服务器:%s", url.c_str());
    Package packet(SERVER_LIST);
    packet.putInt(user->coreVersion);
    packet.putUTF8(user->channelName);
    packet.putUTF8(user->loginName);
    packet.putUTF8(user->sdkToken);
    packet.putByte(1);
    starHttpConnection(packet, url, receiver);
}

void HttpConn::starHttpConnection(Package& packet, const std::string& url, Weak<HttpDelegate> screen)
{
    command = packet.command;
    receiver = screen;
    // Compared again when the reply comes: after a change of player it belongs to nobody and is
    // dropped, even if it arrived intact.
    player = user.get();
    packet.doBufferSize();
    if (command != CHAT_POLL)
        logLine("->SEND->命令:%i 长度:%i 版本:%i", command, packet.getSize(), Package::VERSION);
    transport(url, packet.getBuf(), this);
}

// --- The road in

void HttpConn::onHttpRequestCompleted(const HttpReply& reply)
{
    if (!user || player != user)
        return;
    if (!reply.ok())
        return transferFailed(reply.error, reply.errorText);
    if (reply.body.empty())
        return answeredNothing();
    Package packet(command, reply.body);
    answered(packet);
}

// The head, and why the server refuses if it does.
void HttpConn::answered(Package& reply)
{
    const int length = reply.getInt();
    const int answeredCommand = reply.getInt();
    const int version = reply.getShort();
    const bool refused = reply.getByte() == 0;
    const std::string errorKey = refused ? reply.getUTF8() : "";

    // Checked after the reads, since only they show whether the reply was long enough. A refusal
    // without a key counts as a failure too, because an empty key further on means that the server
    // agreed.
    if (!reply.complete() || answeredCommand != command || (refused && errorKey.empty()))
        return transferFailed(HttpError::OTHER, "This is no reply to the request");
    if (refused)
        logLine("错误命令:%i error:%s ", command, errorKey.c_str());
    else if (command != CHAT_POLL)
        logLine("<-RECV<-命令:%i 长度:%i 版本:%i", command, length, version);
    route(reply, errorKey);
}
