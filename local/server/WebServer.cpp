/*
 * Answers the game over HTTP on this machine, and takes payments and wishes for faults on paths of
 * their own. A posted package is first compared with the waiting faults; if one is meant for its
 * command, the reply is spoiled and the game never sees the request. Handlers run on several
 * threads, so one mutex guards the game, the faults and the flag for the end. open() binds the
 * port and starts the listening thread, and the destructor stops it.
 */
#include "local/server/WebServer.h"

#include "local/server/Game.h"
#include "local/server/Refusal.h"

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <httplib.h>
#include <mutex>
#include <thread>

using httplib::Request;
using httplib::Response;

namespace
{
constexpr const char* HOST = "127.0.0.1";
constexpr size_t LARGEST_REQUEST = 64 * 1024;
// A hanging request keeps its thread for up to a minute, so others must be left for the rest.
constexpr int MOST_REQUESTS_AT_ONCE = 32;        // some of them may hang
constexpr std::chrono::seconds LONGEST_HANG{60}; // the game gives up earlier
constexpr const char* BINARY = "application/octet-stream";
constexpr const char* PACKAGE_PAGE = "<!DOCTYPE html><meta charset=\"utf-8\"><h1>最新的游戏包</h1>";

struct Fault
{
    std::string kind;
    std::string text; // of a refusal
    int times = 1;
    // 0 means whichever command comes next.
    int command = 0;
};
constexpr const char* KINDS[] = {"hang", "cut", "empty", "nonsense", "refuse"};

Fault faultIn(const Request& wish)
{
    const auto wanted = [&](const char* name, const char* usual) {
        return wish.has_param(name) ? wish.get_param_value(name) : usual;
    };
    // atoi() makes 0 of what isn't a number, so an unreadable command fits every request.
    return {.kind = wanted("kind", ""),
            .text = wanted("text", Refusal::COMING_SOON),
            .times = std::atoi(wanted("times", "1").c_str()),
            .command = std::atoi(wanted("command", "0").c_str())};
}

// Promises more than it sends.
void cutOff(Response& response)
{
    response.set_content_provider(100, BINARY, [](size_t offset, size_t, httplib::DataSink& sink) {
        // Announces 100 bytes, sends four and then returns false, at which httplib drops the
        // connection. The size is given because the text contains zero bytes.
        return offset == 0 && sink.write("\0\0\0\x64", 4);
    });
}

HttpOrder orderOf(const std::string& request)
{
    // The command isn't known before the head is read, so the package starts with 0 in its place.
    // It stands behind the length.
    Package head(HttpOrder(0), request);
    head.getInt(); // length
    return HttpOrder(head.getInt());
}
}

// Requests come on threads of their own; the game answers them one after the other.
struct WebServer::Web
{
    Web(Game& game, const std::string& resources) : game(game)
    {
        // One request for each connection, so that an idle one doesn't hold a thread.
        server.set_keep_alive_max_count(1);
        server.set_payload_max_length(LARGEST_REQUEST);
        // httplib takes ownership of the pool and deletes it.
        server.new_task_queue = [] { return new httplib::ThreadPool(MOST_REQUESTS_AT_ONCE); };

        for (const char* path : {"/WebServer/Lobby/Ard", "/WebServer/Game/Ard"})
            server.Post(path, [this](const Request& request, Response& response) { answer(request.body, response); });
        server.Post("/fault", [this](const Request& wish, Response& response) {
            response.status = addFault(faultIn(wish)) ? 200 : 400;
        });
        server.Post("/payment", [this](const Request& payment, Response& response) {
            response.status = receive(payment) ? 200 : 400;
        });
        server.Get("/", [](const Request&, Response& response) { response.set_content(PACKAGE_PAGE, "text/html"); });
        server.set_mount_point("/resources/", resources);
    }

    void answer(const std::string& request, Response& response)
    {
        // A unique_lock, because spoil() may have to wait with it.
        std::unique_lock guard(lock);
        const HttpOrder order = orderOf(request);
        // An empty kind means no fault; addFault() lets only the listed kinds in.
        if (const Fault fault = takeFault(order); !fault.kind.empty())
            return spoil(fault, order, response, guard);
        if (const auto reply = game.answer(request))
            response.set_content(bytesOf(*reply), BINARY);
        else
            response.status = 400;
    }

    bool receive(const Request& payment)
    {
        const std::lock_guard guard(lock);
        return game.receivePayment(payment.get_param_value("order"),
                                   std::atoi(payment.get_param_value("yuan").c_str()));
    }

    bool addFault(const Fault& fault)
    {
        const std::lock_guard guard(lock);
        if (std::ranges::find(KINDS, fault.kind) == std::end(KINDS))
            return false;
        faults.push_back(fault);
        return true;
    }

    Fault takeFault(HttpOrder order)
    {
        const auto meant = [&](const Fault& fault) { return fault.command == 0 || fault.command == order; };
        // Of several that fit, the one added first is used.
        const auto fault = std::ranges::find_if(faults, meant);
        if (fault == faults.end())
            return {};
        // Copied first, as erase() ends the life of the element. A fault with times of 0 still
        // works once, since the count is looked at only after the use.
        const Fault taken = *fault;
        if (--fault->times < 1)
            faults.erase(fault);
        return taken;
    }

    void spoil(const Fault& fault, HttpOrder order, Response& response, std::unique_lock<std::mutex>& guard)
    {
        if (fault.kind == "hang")
            ended.wait_for(guard, LONGEST_HANG, [this] { return ending; });
        else if (fault.kind == "cut")
            cutOff(response);
        else if (fault.kind == "nonsense")
            response.set_content("<html>It works!</html>", "text/html");
        else if (fault.kind == "refuse")
            response.set_content(bytesOf(refusal(order, fault.text)), BINARY);
        // An empty reply is what is left.
    }

    int open(int port)
    {
        // With port 0 the system picks a free one, and the caller learns it from the result.
        // Failure gives a negative number.
        if (port == 0)
            port = server.bind_to_any_port(HOST);
        else if (!server.bind_to_port(HOST, port))
            port = -1;
        if (port < 0)
            return port;
        // The port is bound before the thread starts, so a failure is known here; the call in the
        // thread blocks until stop().
        listening = std::jthread([this] { server.listen_after_bind(); });
        while (!server.is_running()) // until then stop() has no effect
            std::this_thread::yield();
        return port;
    }

    void stop()
    {
        {
            // Set under the lock, so that a hanging request can't miss it between its test and its
            // sleep. The lock is released before the others are woken, as they need it to go on.
            const std::lock_guard guard(lock);
            ending = true;
        }
        ended.notify_all();
        server.stop();
    }

    Game& game;
    httplib::Server server;
    std::mutex lock; // of all below, and of the game
    std::vector<Fault> faults;
    std::condition_variable ended;
    bool ending = false;
    // Stands last so that it is destroyed first: its destructor joins the thread while the server
    // and the lock still exist.
    std::jthread listening;
};

WebServer::WebServer(Game& game, const std::string& resources) : web(std::make_unique<Web>(game, resources)) {}
// The stop must come before the members are destroyed, or joining the listening thread would wait
// for ever.
WebServer::~WebServer()
{
    web->stop();
}

int WebServer::open(int port)
{
    return web->open(port);
}
