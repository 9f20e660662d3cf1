#include "app/AppDelegate.h"
#include "engine/Engine.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "net/Configuration.h"

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <getopt.h>
#include <sys/prctl.h>

// The tour: plays the game as a visitor would and writes a picture of every screen.
//
//     tour --route NAME --config FILE --resources DIR --shots DIR [--date SECONDS]
//     tour --list
//
// Prints a line for each picture. Ends with 1 and tells why when it gets stuck, when a picture is blank or when the
// game misses anything. The script "walk" gives it a server and walks several routes at once.
namespace
{
constexpr const char* USAGE =
    "Usage: tour --route NAME --config FILE --resources FOLDER --shots FOLDER [--date SECONDS]\n"
    "       tour --list     names the routes\n";
constexpr option OPTIONS[] = {{"config", required_argument, nullptr, 'c'},
                              {"resources", required_argument, nullptr, 'r'},
                              {"route", required_argument, nullptr, 'w'},
                              {"shots", required_argument, nullptr, 's'},
                              {"date", required_argument, nullptr, 'd'},
                              {"list", no_argument, nullptr, 'l'},
                              {}};

int listRoutes()
{
    for (const Route& route : Routes::all())
        std::puts(route.name);
    return 0;
}

const Route* findRoute(const std::string& name)
{
    for (const Route& route : Routes::all())
        if (route.name == name)
            return &route;
    return nullptr;
}

int walk(const Route& route)
{
    try
    {
        if (route.account)
            Routes::enter(route.account);
        route.walk();
        return 0;
    }
    catch (const Stuck& stuck)
    {
        std::fprintf(stderr, "%s\n", stuck.what());
        return 1;
    }
}
}

int main(int count, char** arguments)
{
    std::string shots;
    const Route* route = nullptr;
    int64_t date = Clock::now();
    for (int option; (option = getopt_long(count, arguments, "", OPTIONS, nullptr)) != -1;)
    {
        if (option == 'c')
            Configuration::load(optarg);
        else if (option == 'r')
            Files::setResourcePath(optarg);
        else if (option == 's')
            shots = optarg;
        else if (option == 'w')
            route = findRoute(optarg);
        else if (option == 'l')
            return listRoutes();
        else if (option == 'd')
            date = std::atoll(optarg) * 1000;
        else
            return std::fputs(USAGE, stderr), 2;
    }
    if (shots.empty() || !route)
        return std::fputs(USAGE, stderr), 2;

    setenv("SDL_AUDIODRIVER", "dummy", 1); // it plays its music to nobody
    setenv("SDL_NO_SIGNAL_HANDLERS", "1", 1);
    prctl(PR_SET_PDEATHSIG, SIGTERM); // no tour goes on without whoever wanted it
    Log::setQuiet(true);
    Clock::drive(date);
    Clock::setZone(8 * 60); // that of the server
    Random::seed(1);
    const std::string folder = Files::makeTemporaryFolder("tour"); // as on a device on which nobody has played yet
    Director::start({.title = "tour", .screen = Director::Options::OFFSCREEN, .writablePath = folder});
    startVisit(shots, route->name);

    AppDelegate game;
    game.launched();
    const int result = walk(*route);
    Director::stop();
    std::filesystem::remove_all(folder);
    return result;
}
