/*
 * Starts HTTP transfers on a network thread that is made with the first request, and hands the
 * results to the callers. Each request takes a number, under which its callbacks wait in a map on
 * the game's thread, while the network thread gets two functions that hold just this number.
 * Progress looks the number up; the end takes it out of the map, settles the downloaded file and
 * tells the caller.
 */
#include "engine/system/Http.h"

#include "engine/system/HttpThread.h"

#include <cstdio>

namespace
{
constexpr int DOWNLOAD_CONNECT_SECONDS = 10;
constexpr int DOWNLOAD_READ_SECONDS = 60;

// Who waits for a transfer. Callbacks stay on the game's thread; the other one knows only the number.
struct Receiver
{
    Callback<void(const HttpReply&)> done;
    Callback<void(int64_t, int64_t)> progress;
    std::string path; // of a download
    std::string unfinishedPath;
};

std::unique_ptr<HttpThread> network;
std::map<int, Receiver> receivers;
int lastNumber = 0;

void tellProgress(int number, int64_t got, int64_t total)
{
    const auto receiver = receivers.find(number);
    if (receiver != receivers.end())
        receiver->second.progress(got, total);
}

void keepDownload(const Receiver& receiver, HttpReply& reply)
{
    // A reply that nobody is left to hear is treated like a failed one: the part file goes, and
    // what lay at the path stays.
    if (reply.ok() && receiver.done)
    {
        if (std::rename(receiver.unfinishedPath.c_str(), receiver.path.c_str()) == 0)
            return;
        reply.error = HttpError::DISK;
        reply.errorText = "Can't write " + receiver.path;
    }
    std::remove(receiver.unfinishedPath.c_str());
}

void tellEnd(int number, HttpReply& reply)
{
    // Out of the map before the callback runs, which may itself start a request or call stop().
    const auto entry = receivers.extract(number);
    if (entry.empty())
        return;
    const Receiver& receiver = entry.mapped();
    if (!receiver.path.empty())
        keepDownload(receiver, reply);
    receiver.done(reply);
}

HttpThread& thread()
{
    if (!network)
        network = std::make_unique<HttpThread>();
    return *network;
}

HttpThread::Reports reportsTo(Receiver receiver)
{
    const int number = ++lastNumber;
    receivers.emplace(number, std::move(receiver));
    return {[number](int64_t got, int64_t total) { tellProgress(number, got, total); },
            [number](HttpReply& reply) { tellEnd(number, reply); }};
}
}

void Http::post(HttpRequest request, Callback<void(const HttpReply&)> done)
{
    thread().post(std::move(request), reportsTo({std::move(done)}));
}

void Http::download(const std::string& url, const std::string& path,
                    Callback<void(int64_t got, int64_t total)> progress, Callback<void(const HttpReply&)> done)
{
    // A name of its own, since another download to the same place may still run.
    const std::string unfinishedPath = path + ".part" + std::to_string(lastNumber + 1);
    // The suffix is the number that reportsTo() takes next: after number 4, "a.zip" is fetched as
    // "a.zip.part5".
    thread().download({url, "", DOWNLOAD_CONNECT_SECONDS, DOWNLOAD_READ_SECONDS}, unfinishedPath,
                      reportsTo({std::move(done), std::move(progress), path, unfinishedPath}));
}

void Http::stop()
{
    // Joins the thread first, so that nothing writes to the part files removed below. Reports
    // still queued then find no receiver.
    network.reset();
    for (const auto& [number, receiver] : std::exchange(receivers, {}))
        if (!receiver.unfinishedPath.empty())
            std::remove(receiver.unfinishedPath.c_str());
}
