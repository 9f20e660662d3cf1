/*
 * Serves HTTP from threads inside the test process, with a handler for each path that the test can
 * set or replace. Each request is first recorded, then answered by its handler or with a 404. The
 * handlers imitate troubles of a network: silence, slowness, broken connections and partial files.
 * One lock guards the handlers, the records and the flag that ends waiting handlers when the
 * server goes.
 */
#include "TestServer.h"

#include "engine/system/Director.h"

#include <chrono>
#include <condition_variable>
#include <httplib.h>
#include <map>
#include <mutex>
#include <set>
#include <sys/socket.h>
#include <thread>

using httplib::Request;
using httplib::Response;

namespace
{
constexpr const char* BINARY = "application/octet-stream";

// The server keeps its sockets to itself. This one is known by the port at its other end.
void breakOff(const Request& request)
{
    // Tries each descriptor; getpeername fails on those that are no connected sockets. The game's
    // end lies in this process too, but its peer has the server's port, so it doesn't match.
    // shutdown leaves the descriptor itself for the library to close.
    for (int socket = 0; socket < FD_SETSIZE; ++socket)
    {
        sockaddr_in other{};
        socklen_t size = sizeof other;
        if (getpeername(socket, reinterpret_cast<sockaddr*>(&other), &size) == 0 &&
            ntohs(other.sin_port) == request.remote_port)
            shutdown(socket, SHUT_RDWR);
    }
}
}

struct TestServer::Server
{
    using Answer = std::function<void(const Request&, Response&)>;

    Server()
    {
        web.Get(".*", [this](const Request& request, Response& response) { respond(request, response); });
        web.Post(".*", [this](const Request& request, Response& response) { respond(request, response); });
        while (!web.is_running())
            std::this_thread::yield();
    }
    ~Server()
    {
        {
            // Set under the lock, so that a handler can't check the flag, miss the notification
            // and then sleep on.
            const std::lock_guard guard(lock);
            ending = true;
        }
        // Must come before the join: the listening thread waits for its handlers, and one in
        // waitForEnd returns only after this.
        ended.notify_all();
        web.stop();
        thread.join();
    }

    void set(const std::string& path, Answer answer)
    {
        const std::lock_guard guard(lock);
        answers[path] = std::move(answer);
    }

    void respond(const Request& request, Response& response)
    {
        std::unique_lock guard(lock);
        // Recorded before the lookup, so requests that end in a 404 count as well.
        posted[request.path] = request.body;
        ++timesAsked[request.path];
        ports.insert(request.remote_port);
        const auto found = answers.find(request.path);
        if (found == answers.end())
        {
            response.status = 404;
            return response.set_content("There is no such page", "text/plain");
        }
        // The answer is copied and run without the lock. hang and drip take the same lock, and the
        // test may replace the answer meanwhile.
        const Answer answer = found->second;
        guard.unlock();
        answer(request, response);
    }

    void waitForEnd()
    {
        std::unique_lock guard(lock);
        ended.wait(guard, [this] { return ending; });
    }

    httplib::Server web;
    // Bound before the thread starts, so the port is known as soon as the object exists.
    const int port = web.bind_to_any_port("127.0.0.1");
    std::mutex lock;
    std::condition_variable ended;
    bool ending = false;
    std::map<std::string, Answer> answers;
    std::map<std::string, std::string> posted;
    std::map<std::string, int> timesAsked;
    std::set<int> ports; // at the other ends
    // Has to stay the last member: it starts at once and uses those above.
    std::thread thread{[this] { web.listen_after_bind(); }};
};

TestServer::TestServer() : server(std::make_unique<Server>()) {}
// Defined here because unique_ptr needs the complete Server to delete it.
TestServer::~TestServer() = default;

std::string TestServer::url(const std::string& path) const
{
    return "http://127.0.0.1:" + std::to_string(server->port) + path;
}

void TestServer::answer(const std::string& path, const std::string& body)
{
    server->set(path, [body](const Request&, Response& response) { response.set_content(body, BINARY); });
}

void TestServer::redirect(const std::string& path, const std::string& target, int status)
{
    server->set(path, [=](const Request&, Response& response) { response.set_redirect(target, status); });
}

void TestServer::hang(const std::string& path)
{
    server->set(path, [this](const Request&, Response&) { server->waitForEnd(); });
}

void TestServer::drip(const std::string& path)
{
    server->set(path, [this](const Request&, Response& response) {
        // Announces 1,048,576 bytes; at one every 100 ms they would take about 29 hours. When the
        // server ends, the wait returns true and the provider false, which breaks the transfer
        // off.
        response.set_content_provider(1 << 20, BINARY, [this](size_t, size_t, httplib::DataSink& sink) {
            std::unique_lock guard(server->lock);
            const auto pause = std::chrono::milliseconds(100);
            return !server->ended.wait_for(guard, pause, [this] { return server->ending; }) && sink.write("x", 1);
        });
    });
}

void TestServer::breakOff(const std::string& path)
{
    server->set(path, [](const Request& request, Response&) { ::breakOff(request); });
}

void TestServer::cutOff(const std::string& path, const std::string& body)
{
    server->set(path, [body](const Request&, Response& response) {
        // For "abc" the length says 4. The first call sends 3 bytes, the second comes with at == 3
        // and returns false, so the connection closes one byte short.
        response.set_content_provider(body.size() + 1, BINARY, [body](size_t at, size_t, httplib::DataSink& sink) {
            return at == 0 && sink.write(body.data(), body.size());
        });
    });
}

void TestServer::answerInPieces(const std::string& path, const std::string& body, size_t piece, bool changes)
{
    server->set(path, [=](const Request& request, Response& response) {
        response.set_header("Last-Modified", "Wed, 15 Nov 2023 06:13:20 GMT");
        if (changes && request.has_header("If-Unmodified-Since"))
            response.status = 412;
        else
            response.set_content_provider(
                body.size(), BINARY, [=, sent = false](size_t at, size_t left, httplib::DataSink& sink) mutable {
                    // Each request gets a provider with its own flag, so one piece goes out and
                    // the next call fails. With 10 bytes in pieces of 4, requests that resume at
                    // 0, 4 and 8 get 4, 4 and 2 bytes.
                    return !std::exchange(sent, true) && sink.write(body.data() + at, std::min(piece, left));
                });
    });
}

std::string TestServer::posted(const std::string& path) const
{
    const std::lock_guard guard(server->lock);
    // A path that nobody has asked for gives an empty text, and 0 in timesAsked.
    return server->posted[path];
}

int TestServer::timesAsked(const std::string& path) const
{
    const std::lock_guard guard(server->lock);
    return server->timesAsked[path];
}

int TestServer::connections() const
{
    const std::lock_guard guard(server->lock);
    // Counts the different ports of clients: several requests over one kept connection count once.
    return int(server->ports.size());
}

bool TestServer::tickUntil(const std::function<bool()>& isSo)
{
    // Uses the real clock, since the game's own is driven by the ticks below.
    const auto latest = std::chrono::steady_clock::now() + std::chrono::seconds(60); // the machine may be busy
    while (!isSo() && std::chrono::steady_clock::now() < latest)
    {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        // The game gains a thirtieth of a second for about each real millisecond, so its time runs
        // far ahead: 90 rounds make 3 seconds.
        Director::tick(1 / 30.f);
    }
    return isSo();
}
