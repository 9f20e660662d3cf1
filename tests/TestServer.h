#pragma once

#include <functional>
#include <memory>
#include <string>

// A web server inside the test, on a free port of this machine. It keeps its connections, as real ones do. What it has
// no answer for is a 404.
class TestServer
{
public:
    TestServer();
    ~TestServer();
    std::string url(const std::string& path) const;

    void answer(const std::string& path, const std::string& body);
    void redirect(const std::string& path, const std::string& target, int status = 302);
    void hang(const std::string& path);                            // takes the request and never answers
    void breakOff(const std::string& path);                        // takes the request and closes the connection
    void drip(const std::string& path);                            // sends a byte at a time and never ends
    void cutOff(const std::string& path, const std::string& body); // promises more, then closes the connection

    // Closes the connection after each piece. Somebody may change the file meanwhile.
    void answerInPieces(const std::string& path, const std::string& body, size_t piece, bool changes = false);

    std::string posted(const std::string& path) const; // the body of its last request
    int timesAsked(const std::string& path) const;
    int connections() const; // so far

    // Lets the game tick until something is so, at most for a minute.
    static bool tickUntil(const std::function<bool()>& isSo);

private:
    struct Server;
    std::unique_ptr<Server> server;
};
