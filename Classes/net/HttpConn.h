#pragma once

#include "engine/base/Object.h"
#include "net/HttpOrder.h"

#include <string>

class HttpDelegate;
class Package;
struct HttpReply;

// Carries one request to the game server and its answer to the screen that asked. Server errors travel on as a language
// key; the sync reply is dealt with here, and so are the failures of requests that no player waits for.
class HttpConn : public Object
{
public:
    static void SetHttpGameURL(const std::string& url);
    static void setAnlysisClass(HttpDelegate* receiver); // of the requests that are built from now on
    static HttpDelegate* anlysisClass();

    static void CreateHttpRequest(Package* packet); // to the current receiver
    static void CreateHttpRequest(Package* packet, HttpDelegate* receiver);
    static void CreateHttpRequest(HttpOrder order); // a packet of the head alone
    static void CreateHttpRequest(HttpOrder order, HttpDelegate* receiver);
    void requestLoginServerList(const std::string& url, HttpDelegate* receiver);

    // The chat window may poll: from the end of loading until a transfer fails.
    static void setAbleSendChat();
    static bool isAbleSendChat();

    // Every request goes through here. A test puts a function of its own in its place and answers with onReply.
    using Transport = std::function<void(const std::string& url, const std::string& body, Ref<HttpConn> connection)>;
    static void setTransport(Transport transport); // null: the network again

    explicit HttpConn(HttpOrder command = HttpOrder(0)) : command(command) {}
    bool init() { return true; }
    HttpOrder order() const { return command; }
    void onHttpRequestCompleted(const HttpReply& reply);

private:
    void starHttpConnection(Package& packet, const std::string& url);
    void transferFailed(const HttpReply& reply);
    void route(Package& reply, const std::string& errorKey);
    void synchronise(Package& reply);

    HttpOrder command;
    Weak<HttpDelegate> receiver;
};
