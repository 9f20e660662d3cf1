/*
 * Runs HTTP transfers side by side with libcurl's multi interface on one thread. The game's thread
 * builds a Transfer, puts it into a list under a lock and wakes the loop, which moves it into the
 * map of running ones and adds its handle to libcurl's set. When libcurl tells that a transfer has
 * ended, it is either put back to fetch the rest of its file or finished and deleted. Progress and
 * replies go back through Director::later, with copies of all they need.
 */
#include "engine/system/HttpThread.h"

#include "engine/system/Director.h"

#include <chrono>
#include <curl/curl.h>
#include <fstream>

namespace
{
constexpr size_t GREATEST_BODY = 64 << 20;
constexpr int64_t GREATEST_FILE = 1 << 30;
constexpr long GREATEST_REDIRECTS = 10;
constexpr long LONGEST_REST = 1; // whole seconds, so just under 2; then it may be dead without a sign
constexpr auto PROGRESS_PAUSE = std::chrono::milliseconds(250);
constexpr int IDLE_MS = 60'000; // new work wakes the thread earlier

// The status decides even when libcurl is content: a post answered with 404 ends as CURLE_OK, a
// download as CURLE_HTTP_RETURNED_ERROR, and both become STATUS.
HttpError errorOf(CURLcode result, int status)
{
    switch (result)
    {
    case CURLE_OK:
    case CURLE_HTTP_RETURNED_ERROR:
        return status >= 200 && status < 300 ? HttpError::NONE : HttpError::STATUS;
    case CURLE_COULDNT_RESOLVE_PROXY:
    case CURLE_COULDNT_RESOLVE_HOST:
    case CURLE_COULDNT_CONNECT:
        return HttpError::CONNECT;
    case CURLE_OPERATION_TIMEDOUT:
        return HttpError::TIMEOUT;
    case CURLE_GOT_NOTHING:
    case CURLE_PARTIAL_FILE:
    case CURLE_SEND_ERROR:
    case CURLE_RECV_ERROR:
    case CURLE_ABORTED_BY_CALLBACK: // a post that would have gone out again
        return HttpError::INTERRUPTED;
    default:
        return HttpError::OTHER;
    }
}
}

// One request under way. Made on the game's thread, from then on the network thread's alone.
class HttpThread::Transfer
{
public:
    Transfer(HttpRequest request, Reports reports) : request(std::move(request)), reports(std::move(reports))
    {
        setUp();
        // libcurl keeps just a pointer to the body, so it must stay in place as long as the
        // transfer. With the size given, zero bytes in it are sent too.
        curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(this->request.body.size()));
        curl_easy_setopt(curl, CURLOPT_POSTFIELDS, this->request.body.data());
        // A limit for the whole post: 30 + 60 = 90 seconds with the defaults of HttpRequest.
        curl_easy_setopt(curl, CURLOPT_TIMEOUT, long(this->request.connectSeconds + this->request.readSeconds));
        curl_easy_setopt(curl, CURLOPT_PREREQFUNCTION, &Transfer::goOutOnce);
        curl_easy_setopt(curl, CURLOPT_PREREQDATA, this);
    }
    Transfer(HttpRequest request, const std::string& path, Reports reports)
        : request(std::move(request)), reports(std::move(reports)), toFile(true), file(path, std::ios::binary)
    {
        setUp();
        curl_easy_setopt(curl, CURLOPT_FAILONERROR, 1L); // an error page is no file
        // Asks for the date of the file, which resume() needs to recognise the same version.
        curl_easy_setopt(curl, CURLOPT_FILETIME, 1L);
    }
    Transfer(const Transfer&) = delete;
    // The handle must be out of libcurl's set by now; HttpThread sees to that before it deletes a
    // transfer.
    ~Transfer() { curl_easy_cleanup(curl); }

    // Gets ready to fetch the rest of a download that was cut, as long as each attempt brings something.
    bool resume(CURLcode result)
    {
        // A write error comes from take() and would come again. Cut after 1000 bytes, got is 1000
        // and hadBefore 0, so the rest is fetched; if the next attempt brings nothing, both are
        // 1000 and the download ends with its error.
        if (!toFile || result == CURLE_OK || result == CURLE_WRITE_ERROR || got == hadBefore)
            return false;
        hadBefore = got;
        // The file stays open between attempts, so the rest is written right behind what is there.
        curl_easy_setopt(curl, CURLOPT_RESUME_FROM_LARGE, got);
        curl_off_t date = -1; // unless the server tells it
        curl_easy_getinfo(curl, CURLINFO_FILETIME_T, &date);
        curl_easy_setopt(curl, CURLOPT_TIMEVALUE_LARGE, date);
        // Asks the server to refuse when the file has changed since that date, so that the halves
        // of two versions aren't joined. The refusal is an HTTP error that brings no bytes, and
        // the next resume() gives up.
        const auto sameVersion = date < 0 ? CURL_TIMECOND_NONE : CURL_TIMECOND_IFUNMODSINCE;
        curl_easy_setopt(curl, CURLOPT_TIMECONDITION, long(sameVersion));
        return true;
    }

    void finish(CURLcode result)
    {
        long status = 0;
        curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
        reply.status = int(status);
        // A stream that failed once stays failed, so this also catches a file that couldn't be
        // opened or written earlier. One that outgrew GREATEST_FILE has a sound stream and ends as
        // OTHER.
        reply.error = toFile && !file.flush() ? HttpError::DISK : errorOf(result, reply.status);
        if (reply.error == HttpError::STATUS)
            reply.errorText = "HTTP status " + std::to_string(status);
        else if (!reply.ok())
            reply.errorText = *errorText ? errorText : curl_easy_strerror(result);
        else if (toFile)
            reportProgress();
        // The reply moves into the function, since the transfer is deleted right after this. It
        // must be mutable, because the receiver may still turn the reply into a DISK error.
        Director::later([end = reports.end, reply = std::move(reply)]() mutable { end(reply); });
    }

    CURL* const curl = curl_easy_init();

private:
    void setUp()
    {
        curl_easy_setopt(curl, CURLOPT_URL, request.url.c_str());
        curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 1L);
        curl_easy_setopt(curl, CURLOPT_MAXREDIRS, GREATEST_REDIRECTS);
        curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT, long(request.connectSeconds));
        // Together with the next line: slower than one byte a second for readSeconds ends the
        // transfer as a timeout.
        curl_easy_setopt(curl, CURLOPT_LOW_SPEED_LIMIT, 1L);
        curl_easy_setopt(curl, CURLOPT_LOW_SPEED_TIME, long(request.readSeconds));
        curl_easy_setopt(curl, CURLOPT_MAXAGE_CONN, LONGEST_REST);
        // Keeps libcurl from using signals for its timeouts, which don't go together with several
        // threads.
        curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(curl, CURLOPT_QUICK_EXIT, 1L); // the end of the program waits for no name server
        curl_easy_setopt(curl, CURLOPT_ERRORBUFFER, errorText);
        curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, &Transfer::receive);
        curl_easy_setopt(curl, CURLOPT_WRITEDATA, this);
    }

    // libcurl sends a request again when a used connection breaks, though the server may have carried it out.
    static int goOutOnce(void* transfer, char*, char*, int, int)
    {
        auto* self = static_cast<Transfer*>(transfer);
        long redirects = 0;
        curl_easy_getinfo(self->curl, CURLINFO_REDIRECT_COUNT, &redirects);
        // Each redirect allows one more sending. The first compares 0 > 0 and goes out, a
        // repetition 1 > 0 and is stopped; after one redirect 1 > 1 lets the request go on to its
        // new address.
        return self->timesSent++ > redirects ? CURL_PREREQFUNC_ABORT : CURL_PREREQFUNC_OK;
    }

    static size_t receive(char* data, size_t, size_t size, void* transfer)
    {
        // libcurl's first size is 1 by contract, so the second one is the number of bytes. The
        // error value ends the transfer as CURLE_WRITE_ERROR.
        return static_cast<Transfer*>(transfer)->take({data, size}) ? size : CURL_WRITEFUNC_ERROR;
    }

    bool take(std::string_view data)
    {
        if (!toFile)
        {
            if (reply.body.size() + data.size() > GREATEST_BODY)
                return false;
            reply.body += data;
            return true;
        }
        got += int64_t(data.size());
        if (std::chrono::steady_clock::now() - lastReport >= PROGRESS_PAUSE)
            reportProgress();
        return got <= GREATEST_FILE && file << data;
    }

    void reportProgress()
    {
        lastReport = std::chrono::steady_clock::now();
        curl_off_t rest = 0;
        curl_easy_getinfo(curl, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &rest);
        // A resumed answer gives the length of the rest: 1000 bytes from before and 4000 to come
        // make 5000. A negative length means unknown and is told as 0.
        const int64_t total = rest < 0 ? 0 : hadBefore + rest;
        Director::later([report = reports.progress, got = got, total] { report(got, total); });
    }

    const HttpRequest request;
    const Reports reports;
    const bool toFile = false;
    std::ofstream file;
    int64_t got = 0;
    int64_t hadBefore = 0; // this attempt
    long timesSent = 0;
    std::chrono::steady_clock::time_point lastReport;
    HttpReply reply;
    char errorText[CURL_ERROR_SIZE] = "";
};

// The thread is the last member, so everything that run() uses exists when it starts.
HttpThread::HttpThread() : transfers(curl_multi_init()), thread(&HttpThread::run, this) {}

HttpThread::~HttpThread()
{
    // Set before the wakeup, or the loop could go back to sleep for up to IDLE_MS. After the join
    // the map belongs to this thread, and the handles leave the set before they are cleaned up,
    // the set itself last.
    ending = true;
    curl_multi_wakeup(transfers);
    thread.join();
    for (const auto& [curl, transfer] : running)
        curl_multi_remove_handle(transfers, curl);
    running.clear();
    curl_multi_cleanup(transfers);
}

void HttpThread::post(HttpRequest request, Reports reports)
{
    start(std::make_unique<Transfer>(std::move(request), std::move(reports)));
}

void HttpThread::download(HttpRequest request, const std::string& path, Reports reports)
{
    start(std::make_unique<Transfer>(std::move(request), path, std::move(reports)));
}

void HttpThread::start(std::unique_ptr<Transfer> transfer)
{
    {
        const std::lock_guard guard(lock);
        fresh.push_back(std::move(transfer));
    }
    // A wakeup that comes while the loop isn't waiting makes its next poll return at once, so a
    // transfer added just after takeFresh() isn't left lying.
    curl_multi_wakeup(transfers);
}

void HttpThread::run()
{
    while (!ending)
    {
        takeFresh();
        int count = 0;
        curl_multi_perform(transfers, &count);
        // Handle and result are passed as values, because the message doesn't outlive the removal
        // of its handle in end().
        while (const CURLMsg* message = curl_multi_info_read(transfers, &count))
            end(message->easy_handle, message->data.result);
        curl_multi_poll(transfers, nullptr, 0, IDLE_MS, nullptr);
    }
}

void HttpThread::takeFresh()
{
    const std::lock_guard guard(lock);
    for (auto& transfer : fresh)
    {
        CURL* const curl = transfer->curl;
        running[curl] = std::move(transfer);
        curl_multi_add_handle(transfers, curl);
    }
    fresh.clear();
}

void HttpThread::end(void* curl, int result)
{
    // Taken out in either case: adding the handle again is what starts the next attempt, with the
    // options that resume() has set.
    curl_multi_remove_handle(transfers, curl);
    Transfer& transfer = *running[curl];
    if (transfer.resume(CURLcode(result)))
    {
        curl_multi_add_handle(transfers, curl);
        return;
    }
    transfer.finish(CURLcode(result));
    running.erase(curl);
}
