#pragma once

#include "engine/base/Object.h"
#include "engine/system/Http.h"
#include "net/HttpOrder.h"

#include <functional>
#include <string>

class GameUser;
class HttpDelegate;
class Package;

// Carries one request to the game server and its answer to the screen that asked. Server errors travel on as a language
// key. An answer whose screen or whose player has gone is dropped.
class HttpConn : public Object
{
public:
    static void SetHttpGameURL(const std::string& url);
    static void setAnlysisClass(Weak<HttpDelegate> receiver); // of the requests that are built from now on

    static void CreateHttpRequest(Package* packet); // to the current receiver
    static void CreateHttpRequest(Package* packet, Weak<HttpDelegate> receiver);
    static void CreateHttpRequest(HttpOrder order); // a packet of the head alone
    static void CreateHttpRequest(HttpOrder order, Weak<HttpDelegate> receiver);
    void requestLoginServerList(const std::string& url, Weak<HttpDelegate> receiver);

    // The chat window may poll: from the end of loading until a failed transfer takes the player out of the game.
    static void setAbleSendChat();
    static bool isAbleSendChat();

    static bool isBackground(HttpOrder order); // sent by the game itself: no player waits for the answer
    // A screen is locked until its request is over, unless that was made in passing: the player goes on meanwhile.
    static bool locksScreen(HttpOrder order);

    // Every request goes through here. A test puts a function of its own in its place and answers by
    // onHttpRequestCompleted.
    using Transport = std::function<void(const std::string& url, const std::string& body, Ref<HttpConn> connection)>;
    static void setTransport(Transport transport); // null: the network again

    static inline int departures = 0; // of the player. Only what is sent after the last one tells how long it was

    bool init() { return true; }
    HttpOrder order() const { return command; }
    void onHttpRequestCompleted(const HttpReply& reply);

private:
    void starHttpConnection(Package& packet, const std::string& url, Weak<HttpDelegate> receiver);

    void answered(Package& reply);

    // --- Who hears of it (app/Answers.cpp)
    void route(Package& reply, const std::string& errorKey);
    void answeredNothing();
    void transferFailed(HttpError error, const std::string& reason);
    void showNetworkError(const std::string& text);
    void synchronise(Package& reply);
    bool endsReturn() const;

    static inline bool chatMayPoll = false;

    HttpOrder command = HttpOrder(0);
    Weak<HttpDelegate> receiver;
    Weak<GameUser> player; // who asked
    const int sentAfter = departures;
};
