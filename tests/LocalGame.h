/*
 * Runs each test against a server in a child process of its own. The fixture starts the program,
 * learns its port through a pipe, and points the game's requests there. A test passes a builder
 * that sends a request; the fixture then ticks the game until the screen has been given the reply,
 * and hands back a copy. Members are built in the order stage, server, screen, and destroyed the
 * other way round, so the server ends while the stage's folder, its resources, still exists.
 */
#pragma once

#include "Paths.h"
#include "Stage.h"
#include "TestServer.h"
#include "login/LoginReply.h"
#include "login/ServerList.h"

#include <gtest/gtest.h>

#include <csignal>
#include <optional>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

// The game with the local server behind it, for what both must count alike.

constexpr int SERVER_ID = 12;
inline const std::string GAME_PATH = "/WebServer/Game/Ard";

// The program itself, as the game is started with it. Its clock stands, and its luck is the same each time.
class LocalServer
{
public:
    struct Options
    {
        std::string journal;
        std::string tables = TABLES;
        int64_t date = Stage::DATE;
    };

    // Returns once the child has printed its port: fscanf blocks on the pipe until a number or the
    // end of the output comes.
    LocalServer(const std::string& resources, const char* player, const Options& options)
    {
        int pipeEnds[2];
        if (pipe(pipeEnds) != 0 || (process = fork()) < 0)
            return;
        if (process == 0)
        {
            dup2(pipeEnds[1], STDOUT_FILENO);
            // An ignored signal stays ignored across exec, so a write beyond the limit fails with
            // EFBIG instead.
            std::signal(SIGXFSZ, SIG_IGN); // it ends programs that reach the limit below
            execl(LOCAL_SERVER, LOCAL_SERVER, "--port", "0", "--tables", options.tables.c_str(), "--resources",
                  resources.c_str(), "--player", player, "--journal", options.journal.c_str(), "--date",
                  std::to_string(options.date / 1000).c_str(), nullptr);
            // Reached only when execl has failed. _exit leaves out the exit handlers and buffered
            // output that fork copied from the test.
            _exit(1);
        }
        // While the parent held this end open, a child that died before printing would leave
        // fscanf waiting forever.
        close(pipeEnds[1]);
        FILE* output = fdopen(pipeEnds[0], "r");
        EXPECT_EQ(std::fscanf(output, "%d", &port), 1) << "The server doesn't start";
        std::fclose(output);
    }
    ~LocalServer()
    {
        kill(process, SIGTERM);
        int status = -1;
        // Reaps the child. Only a normal exit with code 0 gives the status 0, so the program must
        // answer SIGTERM by exiting with 0.
        waitpid(process, &status, 0);
        EXPECT_EQ(status, 0) << "The server broke down";
    }
    void limitFiles(rlim_t bytes) const // none can grow beyond, as on a full disk
    {
        // The hard limit stays at infinity, so a later call can raise the soft one again.
        const rlimit limit{bytes, RLIM_INFINITY};
        prlimit(process, RLIMIT_FSIZE, &limit, nullptr);
    }
    std::string url(const std::string& path) const { return "http://127.0.0.1:" + std::to_string(port) + path; }

private:
    pid_t process = 0;
    int port = 0;
};

// Asks for whatever a test wants to know.
class LocalScreen : public HttpDelegate
{
public:
    static LocalScreen* create() { return make<LocalScreen>(); }

    template <class Builder> void send(Builder builder)
    {
        // Otherwise an earlier reply would end the wait in LocalGame::ask at once.
        reply.reset();
        ask(builder);
    }
    void requestFinished(Package* package, std::string errorKey) override
    {
        reply = *package;
        error = errorKey;
        HttpDelegate::requestFinished(package, errorKey);
    }

    std::optional<Package> reply;
    std::string error;
};

class LocalGame : public testing::Test
{
protected:
    explicit LocalGame(const char* player = "newcomer") : server(stage.folder(), player, {}) {}
    void SetUp() override
    {
        // Stage has installed a transport that merely records requests; it has to go before
        // anything can reach the server.
        HttpConn::setTransport(nullptr);
        HttpConn::SetHttpGameURL(server.url(GAME_PATH));
    }

    template <class Builder> Package ask(Builder builder)
    {
        screen->send(builder);
        EXPECT_TRUE(TestServer::tickUntil([this] { return screen->reply.has_value(); }));
        return screen->reply.value_or(Package());
    }
    template <class Builder> std::string refusalOf(Builder builder)
    {
        ask(builder);
        return screen->error;
    }

    void logIn()
    {
        Package reply = ask([] { message->sendLoginGame(SERVER_ID, "7", user->loginName); });
        ASSERT_TRUE(readLoginReply(reply));
        user->initPetAttr();
        user->orderPetVec();
    }
    ServerList askLobby()
    {
        Package reply =
            ask([this] { make<HttpConn>()->requestLoginServerList(server.url("/WebServer/Lobby/Ard"), screen); });
        return ServerList::read(reply).value();
    }

    HttpReply post(const std::string& path, const std::string& body) { return post(server, path, body); }
    // Goes past HttpConn, so a test can send any body to any path, also to a second server.
    HttpReply post(const LocalServer& to, const std::string& path, const std::string& body)
    {
        std::optional<HttpReply> result;
        Http::post({.url = to.url(path), .body = body}, {screen, [&](const HttpReply& reply) { result = reply; }});
        EXPECT_TRUE(TestServer::tickUntil([&] { return result.has_value(); }));
        return result.value_or(HttpReply{});
    }

    Stage stage;
    LocalServer server;
    LocalScreen* screen = stage.show(LocalScreen::create());
};
