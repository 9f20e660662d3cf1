#pragma once

#include <functional>
#include <memory>
#include <string>

// A web server inside the test, on a free port of this machine. What it has no answer for is a 404.
class TestServer
{
public:
    TestServer();
    ~TestServer();
    std::string url(const std::string& path) const;

    void answer(const std::string& path, const std::string& body);
    void redirect(const std::string& path, const std::string& target);
    void hang(const std::string& path);                            // takes the request and never answers
    void drip(const std::string& path);                            // sends a byte at a time and never ends
    void cutOff(const std::string& path, const std::string& body); // promises more, then closes the connection

    std::string posted(const std::string& path) const; // the body of its last request

    // Lets the game tick until something is so, at most for some seconds.
    static bool tickUntil(const std::function<bool()>& isSo);

private:
    struct Server;
    std::unique_ptr<Server> server;
};
