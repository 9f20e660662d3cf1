#pragma once

#include "engine/system/Http.h"

#include <atomic>
#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

// The thread on which all transfers run side by side. Its destruction breaks them off at once.
class HttpThread
{
public:
    // Called through Director::later. They are copied on any thread, so they may hold plain values only.
    struct Reports
    {
        std::function<void(int64_t got, int64_t total)> progress;
        std::function<void(HttpReply& reply)> end;
    };

    HttpThread();
    ~HttpThread();
    void post(HttpRequest request, Reports reports);
    void download(HttpRequest request, const std::string& path, Reports reports);

private:
    class Transfer;
    void start(std::unique_ptr<Transfer> transfer);
    void run();
    void takeFresh();
    void end(void* curl, int result);

    void* const transfers; // libcurl's set of them
    std::map<void*, std::unique_ptr<Transfer>> running;
    std::mutex lock; // for what the game's thread hands over
    std::vector<std::unique_ptr<Transfer>> fresh;
    std::atomic<bool> ending = false;
    std::thread thread;
};
