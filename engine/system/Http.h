#pragma once

#include "engine/base/Object.h"

#include <cstdint>
#include <string>

enum class HttpError
{
    NONE,
    CONNECT, // no way to the server
    TIMEOUT,
    INTERRUPTED, // the connection broke in the middle
    STATUS,      // the server answered, but not with a 2xx
    DISK,        // a download can't be stored
    OTHER
};

struct HttpReply
{
    HttpError error = HttpError::NONE;
    int status = 0;
    std::string body;
    std::string errorText; // the transport's own words, for the log

    bool ok() const { return error == HttpError::NONE; }
};

struct HttpRequest
{
    std::string url;
    std::string body; // posted as it is
    int connectSeconds = 30;
    int readSeconds = 60; // without a byte; a post ends after the sum of both, even if its answer still drips in
};

// Transfers run on a thread of their own. Their callbacks come at the start of a tick, never inside the call that
// started them; that of an object that is gone is dropped.
namespace Http
{
// Goes out once, whatever becomes of the answer.
void post(HttpRequest request, Callback<void(const HttpReply&)> done);

// Into a file, which is there only once it is whole, and only if somebody is left to be told. A download that is cut
// goes on from there.
void download(const std::string& url, const std::string& path,
              Callback<void(int64_t got, int64_t total)> progress, // total 0: unknown
              Callback<void(const HttpReply&)> done);

// Breaks off what runs, without a call to anybody. The next request starts it again.
void stop();
}
