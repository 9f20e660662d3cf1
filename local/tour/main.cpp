#include "engine/Engine.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "shell/AppDelegate.h"
#include "shell/Configuration.h"

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <getopt.h>

// The tour: plays the game as a visitor would and writes a picture of every screen.
//
//     tour --config FILE --resources DIR --shots DIR [--date SECONDS]
//
// Prints a line for each picture. Ends with 1 and tells why when it gets stuck, when a picture is blank or when the
// game misses anything.
namespace
{
constexpr const char* USAGE = "Usage: tour --config FILE --resources FOLDER --shots FOLDER [--date SECONDS]\n";
constexpr option OPTIONS[] = {{"config", required_argument, nullptr, 'c'},
                              {"resources", required_argument, nullptr, 'r'},
                              {"shots", required_argument, nullptr, 's'},
                              {"date", required_argument, nullptr, 'd'},
                              {}};

// As on a device on which the game was never played.
std::string newFolder()
{
    std::string path = std::filesystem::temp_directory_path() / "tour-XXXXXX";
    return mkdtemp(path.data()) ? path + "/" : "";
}

int visitAll()
{
    try
    {
        Routes::newPlayer();
        Routes::veteran();
        Routes::sideScreens();
        Routes::badConnections();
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
    int64_t date = Clock::now();
    for (int option; (option = getopt_long(count, arguments, "", OPTIONS, nullptr)) != -1;)
    {
        if (option == 'c')
            Configuration::load(optarg);
        else if (option == 'r')
            Files::setResourcePath(optarg);
        else if (option == 's')
            shots = optarg;
        else if (option == 'd')
            date = std::atoll(optarg) * 1000;
        else
            return std::fputs(USAGE, stderr), 2;
    }
    if (shots.empty())
        return std::fputs(USAGE, stderr), 2;

    setenv("SDL_AUDIODRIVER", "dummy", 1); // it plays its music to nobody
    Log::setQuiet(true);
    Clock::drive(date);
    Random::seed(1);
    const std::string folder = newFolder();
    Director::start({.title = "tour", .screen = Director::Options::OFFSCREEN, .writablePath = folder});
    startVisit(shots);

    AppDelegate game;
    game.launched();
    const int result = visitAll();
    Director::stop();
    std::filesystem::remove_all(folder);
    return result;
}
