#include "net/HttpConn.h"

#include "city/MainCity.h"
#include "login/LoadScene.h"
#include "net/Package.h"
#include "player/ActivityTimes.h"
#include "player/GameUser.h"
#include "player/Report.h"
#include "ui/HttpDelegate.h"
#include "ui/Session.h"

#include <cinttypes>
#include <deque>
#include <set>
#include <utility>

namespace
{
constexpr int PATIENCE = 40; // seconds, to connect and to read
constexpr const char* LOG_IN_AGAIN = "xtts039";
constexpr uint64_t LONG_ABSENCE = 30 * 60 * 1000; // ms

std::string gameURL;
Weak<HttpDelegate> currentReceiver;
bool chatMayPoll = false;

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

void sendFirstSave()
{
    const Save& save = saves.front();
    post(save.url, save.body, save.connection, [](const HttpReply& reply) {
        const Ref<HttpConn> ended = saves.front().connection;
        saves.pop_front();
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
    if (saves.size() == 1)
        sendFirstSave();
}
HttpConn::Transport transport = sendOverNetwork;

// Sent by the game itself: no player waits for the answer.
bool isBackground(HttpOrder order)
{
    return order == SYNC_DATA || order == SAVE_TUTORIAL || order == EMBATTLE_SYNC || order == CHAT_POLL;
}

const char* explain(HttpError error)
{
    if (!Device::current().reachable())
        return "请重新连接";
    if (error == HttpError::TIMEOUT)
        return "服务器连接超时";
    if (error == HttpError::INTERRUPTED)
        return "与服务器断开连接";
    return "无法连接服务器";
}
}

void HttpConn::SetHttpGameURL(const std::string& url)
{
    gameURL = url;
    logLine("设置游戏服务器URL:%s", url.c_str());
}

void HttpConn::setAnlysisClass(HttpDelegate* receiver)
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

void HttpConn::CreateHttpRequest(Package* packet, HttpDelegate* receiver)
{
    make<HttpConn>()->starHttpConnection(*packet, gameURL, receiver);
}

void HttpConn::CreateHttpRequest(HttpOrder order)
{
    CreateHttpRequest(order, currentReceiver);
}

void HttpConn::CreateHttpRequest(HttpOrder order, HttpDelegate* receiver)
{
    Package packet(order);
    CreateHttpRequest(&packet, receiver);
}

void HttpConn::requestLoginServerList(const std::string& url, HttpDelegate* receiver)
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

void HttpConn::starHttpConnection(Package& packet, const std::string& url, HttpDelegate* screen)
{
    command = packet.command;
    receiver = screen;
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

    if (!reply.complete() || answeredCommand != command || (refused && errorKey.empty()))
        return transferFailed(HttpError::OTHER, "This is no reply to the request");
    if (refused)
        logLine("错误命令:%i error:%s ", command, errorKey.c_str());
    else if (command != CHAT_POLL)
        logLine("<-RECV<-命令:%i 长度:%i 版本:%i", command, length, version);

    if (errorKey == LOG_IN_AGAIN)
        return showNetworkError("请重新登陆");
    route(reply, errorKey);
}

void HttpConn::route(Package& reply, const std::string& errorKey)
{
    if (command == SAVE_TUTORIAL || command == EMBATTLE_SYNC)
        return;
    const bool isRefused = !errorKey.empty();
    if (isRefused && (command == SYNC_DATA || command == MARQUEE))
        return;
    if (command == SYNC_DATA)
        return synchronise(reply);
    HttpDelegate* screen = command == MARQUEE ? MainCity::getInstance() : receiver.get();
    if (!screen)
        return;
    screen->requestFinished(&reply, errorKey);
    if (locksScreen(command)) // a guided step has waited for the answer, too
        screen->checkTutorialSoon();
}

void HttpConn::answeredNothing()
{
    logLine("%d response is null", command);
    if (receiver && locksScreen(command))
        receiver->requestFailed(command);
}

void HttpConn::transferFailed(HttpError error, const std::string& reason)
{
    if (isBackground(command))
    {
        if (endsReturn())
            Session::drop();
        return;
    }
    logLine("Http response failed, error=%s", reason.c_str());
    LoadScene* loading = LoadScene::getInstance();
    if (loading || receiver)
        chatMayPoll = false;
    if (loading)
        return loading->requestFailed(command);
    showNetworkError(explain(error));
}

// One screen at a time shows the dialog. Another one that fails meanwhile stays usable: it may hide the dialog.
void HttpConn::showNetworkError(const std::string& text)
{
    static Weak<HttpDelegate> shownBy;
    if (!receiver)
        return;
    if (!user->netErrorShown || shownBy == receiver)
    {
        shownBy = receiver;
        receiver->showNetworkErrorDialog(text);
    }
    else if (locksScreen(command))
        receiver->requestFailed(command);
}

// --- The sync reply

bool HttpConn::endsReturn() const
{
    return sentAfter == departures && std::exchange(user->wasInBackground, false);
}

void HttpConn::synchronise(Package& reply)
{
    const uint64_t serverTime = reply.getLong();
    std::set<int> redTips;
    reply.getList([&] { redTips.insert(reply.getInt()); });
    if (!reply.complete())
        return transferFailed(HttpError::OTHER, "The sync reply is cut short");

    logLine("sync time %" PRIu64, serverTime);
    user->serverTime = serverTime;
    user->setLocalTime();
    user->openServerDay = openDay(user->serverOpenTime, serverTime);
    for (const int type : redTips)
        logLine("redTips ID %d", type);
    for (int type = Report::MAIL; type < Report::END; ++type)
        user->setSyncRedTipsMap(type, redTips.contains(type));

    if (!endsReturn())
        return;
    const uint64_t absence = user->backgroundTime ? serverTime - user->backgroundTime : 0;
    if (absence >= LONG_ABSENCE)
        return Session::drop();
    if (MainCity* city = MainCity::getInstance())
        city->initMenuUI();
}
