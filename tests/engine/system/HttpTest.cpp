/*
 * Runs Http against a test server that hangs, breaks off, redirects or answers in pieces as a test
 * asks. Client sends the requests and collects the replies, which arrive while wait ticks. The
 * tests then compare a reply with what the server was sent or with the files on the disk.
 */
#include "engine/system/Http.h"
#include "SceneStage.h"
#include "TestFiles.h"
#include "TestServer.h"

#include <chrono>
#include <gtest/gtest.h>
#include <thread>
#include <vector>

namespace
{
// Posts and downloads, and keeps the answers.
class Client : public Object
{
public:
    void post(const std::string& url, const std::string& body = "")
    {
        Http::post({url, body, 1, 1}, {this, &Client::answered});
    }
    void download(const std::string& url, const std::string& path)
    {
        Http::download(url, path, {this, &Client::progressed}, {this, &Client::answered});
    }
    HttpReply wait()
    {
        // Only a reply that comes in after this point counts, so call wait before anything else
        // ticks. If none comes, the expectation fails and an empty reply is returned, which spares
        // back() an empty vector.
        const size_t before = replies.size();
        EXPECT_TRUE(TestServer::tickUntil([&] { return replies.size() > before; }));
        return replies.size() > before ? replies.back() : HttpReply();
    }

    std::vector<HttpReply> replies;
    int64_t got = 0;
    int64_t total = 0;

private:
    void answered(const HttpReply& reply) { replies.push_back(reply); }
    void progressed(int64_t got, int64_t total)
    {
        this->got = got;
        this->total = total;
    }
};

class HttpTest : public testing::Test
{
protected:
    TestServer server;
    const SceneStage stage;
    const Ref<Client> client = new Client;
};
}

TEST_F(HttpTest, PostsBytesWhileAnotherRequestWaits)
{
    // The hanging request goes out first and gets no answer, so the one reply below can only be
    // that of the second post.
    server.hang("/hang");
    server.answer("/game", std::string("\0\xff", 2));
    client->post(server.url("/hang"));
    const std::string body("\0\r\n\xfe", 4);
    client->post(server.url("/game"), body);

    const HttpReply reply = client->wait();
    EXPECT_TRUE(reply.ok());
    EXPECT_EQ(reply.body, std::string("\0\xff", 2));
    EXPECT_EQ(server.posted("/game"), body);
}

// The server may have carried out what it doesn't answer.
TEST_F(HttpTest, APostGoesOutOnceThoughItsConnectionWasUsedBefore)
{
    server.answer("/game", "yes");
    server.breakOff("/buy");
    // Status 307 repeats the method and the body at the new address, so this way also ends in a
    // post to /buy.
    server.redirect("/moved", server.url("/buy"), 307);
    for (const char* path : {"/buy", "/moved"})
    {
        // An answered post comes first, so that there is a used connection to take up again.
        client->post(server.url("/game"));
        client->wait();
        const int before = server.timesAsked("/buy");
        client->post(server.url(path), "one");
        EXPECT_EQ(client->wait().error, HttpError::INTERRUPTED) << path;
        EXPECT_EQ(server.timesAsked("/buy"), before + 1) << path;
    }
}

TEST_F(HttpTest, AConnectionThatHasRestedIsNotUsedAgain)
{
    server.answer("/game", "yes");
    // Milliseconds of rest before the post, and the connections the server has counted so far.
    // After 0 and 100 the first one still serves; after 2050 a second is opened.
    for (const auto& [rest, connections] : {std::pair{0, 1}, {100, 1}, {2050, 2}})
    {
        std::this_thread::sleep_for(std::chrono::milliseconds(rest));
        client->post(server.url("/game"));
        client->wait();
        EXPECT_EQ(server.connections(), connections);
    }
}

TEST_F(HttpTest, FollowsARedirectedPost)
{
    server.answer("/game", "yes");
    // After a 302 the client goes on with a GET, so /game gets no body; a 307 sends "one" again.
    for (const auto& [status, body] : {std::pair{302, ""}, {307, "one"}})
    {
        server.redirect("/moved", "/game", status);
        client->post(server.url("/moved"), "one");
        EXPECT_EQ(client->wait().body, "yes") << status;
        EXPECT_EQ(server.posted("/game"), body) << status;
    }
}

TEST_F(HttpTest, TellsErrorsApart)
{
    server.hang("/hang");
    server.cutOff("/cut", "half");
    server.drip("/drip");
    server.redirect("/file", "file:///etc/hostname");
    // The status is that of the last answer whose head arrived, whatever went wrong later: 200 for
    // a body that is cut or drips too slowly, 302 for a redirect that isn't followed, 0 where no
    // answer began.
    const struct
    {
        std::string url;
        HttpError error;
        int status;
    } cases[] = {
        {"http://127.0.0.1:1/", HttpError::CONNECT, 0},    {server.url("/hang"), HttpError::TIMEOUT, 0},
        {server.url("/cut"), HttpError::INTERRUPTED, 200}, {server.url("/missing"), HttpError::STATUS, 404},
        {server.url("/file"), HttpError::OTHER, 302},      {"file:///etc/hostname", HttpError::OTHER, 0},
        {server.url("/drip"), HttpError::TIMEOUT, 200},
    };
    for (const auto& [url, error, status] : cases)
    {
        client->post(url);
        const HttpReply reply = client->wait();
        EXPECT_EQ(reply.error, error) << url << ": " << reply.errorText;
        EXPECT_EQ(reply.status, status) << url;
        EXPECT_FALSE(reply.errorText.empty()) << url;
    }
}

TEST_F(HttpTest, ADownloadIsThereOnlyWhenWhole)
{
    const std::string bytes(300'000, 'x');
    server.answer("/whole", bytes);
    server.cutOff("/cut", bytes);

    client->download(server.url("/cut"), stage.folder() + "cut");
    EXPECT_EQ(client->wait().error, HttpError::INTERRUPTED);
    client->download(server.url("/missing"), stage.folder() + "missing");
    EXPECT_EQ(client->wait().error, HttpError::STATUS);
    // The folder "no" doesn't exist, so the bytes arrive but have nowhere to go.
    client->download(server.url("/whole"), stage.folder() + "no/folder");
    EXPECT_EQ(client->wait().error, HttpError::DISK);
    // Nothing may remain of the three failures, not even a partial file under another name.
    EXPECT_EQ(filesIn(stage.folder()), "");

    client->download(server.url("/whole"), stage.folder() + "whole");
    EXPECT_TRUE(client->wait().ok());
    EXPECT_EQ(Files::readRaw(stage.folder() + "whole"), bytes);
    EXPECT_EQ(client->got, int64_t(bytes.size()));
    EXPECT_EQ(client->total, int64_t(bytes.size()));
}

TEST_F(HttpTest, ADownloadThatWasCutGoesOn)
{
    std::string bytes;
    // Counting up makes the bytes differ from place to place, so a piece that is joined on
    // wrongly, left out or repeated shows. A run of one letter would hide it.
    for (int i = 0; bytes.size() < 300'000; ++i)
        bytes += std::to_string(i);
    server.answerInPieces("/file", bytes, 100'000);
    client->download(server.url("/file"), stage.folder() + "file");
    EXPECT_TRUE(client->wait().ok());
    // Compared outside EXPECT_EQ, which would print all 300,000 bytes on a failure.
    EXPECT_TRUE(Files::readRaw(stage.folder() + "file") == bytes);
    EXPECT_EQ(client->got, int64_t(bytes.size()));
    EXPECT_EQ(client->total, int64_t(bytes.size()));

    // When the content changes between the pieces, they don't belong together: the download has to
    // fail and leave only the file from before.
    const bool changes = true;
    server.answerInPieces("/changing", bytes, 100'000, changes);
    client->download(server.url("/changing"), stage.folder() + "changing");
    EXPECT_FALSE(client->wait().ok());
    EXPECT_EQ(filesIn(stage.folder()), "file");
}

TEST_F(HttpTest, StopsAtOnceAndStartsAgain)
{
    server.hang("/hang");
    server.answer("/game", "yes");
    client->post(server.url("/hang"));
    client->download(server.url("/hang"), stage.folder() + "file");

    const auto before = std::chrono::steady_clock::now();
    // Two requests are still hanging; stopping has to give them up and not wait for their
    // timeouts.
    Http::stop();
    EXPECT_LT(std::chrono::steady_clock::now() - before, std::chrono::milliseconds(500));
    EXPECT_EQ(filesIn(stage.folder()), "");

    client->post(server.url("/game"));
    EXPECT_EQ(client->wait().body, "yes");
    // One reply in all: the two stopped requests never answer their client.
    EXPECT_EQ(client->replies.size(), 1u);
}
