#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "local/server/Game.h"
#include "local/server/Samples.h"
#include "local/server/WebServer.h"
#include "net/Configuration.h"

#include <csignal>
#include <cstdio>
#include <sys/prctl.h>

// The game server of the local game.
//
//     local_server --port N --tables DIR --resources DIR [--player veteran] [--config FILE] [--date SECONDS]
//                  [--journal FILE]
//
// Prints its port when it is ready (0 stands for any free one) and ends with the program that started it. With a date
// its clock stands there, and the same requests get the same answers each time. With a journal it remembers its
// players; a later date shows them what has ended meanwhile.
namespace
{
void useServersZone() // for its days, wherever it runs
{
    Clock::setZone(8 * 60);
}

std::string option(int count, char** arguments, const std::string& name, const std::string& usual)
{
    for (int i = 1; i + 1 < count; i += 2)
        if (arguments[i] == "--" + name)
            return arguments[i + 1];
    return usual;
}

// Before any thread starts, so that all of them leave the signal to waitForEnd().
sigset_t catchEnd()
{
    sigset_t end;
    sigemptyset(&end);
    sigaddset(&end, SIGTERM);
    sigaddset(&end, SIGINT);
    pthread_sigmask(SIG_BLOCK, &end, nullptr);
    prctl(PR_SET_PDEATHSIG, SIGTERM);
    return end;
}

void waitForEnd(const sigset_t& end)
{
    int signal = 0;
    sigwait(&end, &signal);
}
}

int main(int count, char** arguments)
{
    const sigset_t end = catchEnd();
    useServersZone();
    const auto wanted = [&](const char* name, const char* usual) { return option(count, arguments, name, usual); };
    if (const std::string file = wanted("config", ""); !file.empty() && !Configuration::load(file))
        return 1;
    const std::string resources = wanted("resources", ".");
    Samples::setTables(wanted("tables", "."));

    const std::string newPlayer = wanted("player", "newcomer");
    if (Samples::table("Item").empty())
    {
        std::fprintf(stderr, "There are no tables\n");
        return 1;
    }
    if (Samples::player(newPlayer)["formations"].isNone())
    {
        std::fprintf(stderr, "There is no player %s, but: newcomer beginner veteran champion\n", newPlayer.c_str());
        return 1;
    }

    Game game(resources, newPlayer);
    if (const std::string journal = wanted("journal", ""); !journal.empty())
    {
        if (!game.remember(journal))
            return 1;
        Clock::release();
        useServersZone();
    }
    if (const int64_t date = std::atoll(wanted("date", "0").c_str()); date != 0)
    {
        Clock::drive(date * 1000);
        Random::seed(1);
    }
    WebServer server(game, resources);
    const int port = server.open(std::atoi(wanted("port", "8080").c_str()));
    if (port < 0)
    {
        std::fprintf(stderr, "The port is taken\n");
        return 1;
    }
    std::printf("%d\n", port);
    std::fflush(stdout);
    waitForEnd(end);
}
