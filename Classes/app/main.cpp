/*
 * Reads the command line and the configuration, then runs the game until its loop ends and returns
 * the loop's result. An unknown option exits with 2, a configuration that does not load with 1,
 * and a call for help with 0.
 */
#include "app/AppDelegate.h"
#include "engine/system/Files.h"
#include "net/Configuration.h"

#include <cstdio>
#include <getopt.h>

namespace
{
constexpr const char* USAGE =
    "Usage: game_client [--config FILE] [--resources FOLDER] [--offscreen]\n"
    "  --config FILE       the servers' addresses and keys, the resource folder; without it the local server\n"
    "  --resources FOLDER  pictures, sounds and tables, where the configuration names none\n"
    "  --offscreen         draw without a window\n"
    "  --help              tell these options\n";

// The empty entry at the end tells getopt_long where the table stops.
constexpr option OPTIONS[] = {{"config", required_argument, nullptr, 'c'},
                              {"resources", required_argument, nullptr, 'r'},
                              {"offscreen", no_argument, nullptr, 'o'},
                              {"help", no_argument, nullptr, 'h'},
                              {}};
}

int main(int count, char** arguments)
{
    Director::Options options{.title = "Kestrel917"};
    bool configured = true;
    for (int option; (option = getopt_long(count, arguments, "", OPTIONS, nullptr)) != -1;)
    {
        // A failed load is only noted here, so that a later --help is still answered.
        if (option == 'c')
            configured = Configuration::load(optarg);
        else if (option == 'r')
            Files::setResourcePath(optarg);
        else if (option == 'o')
            options.screen = Director::Options::OFFSCREEN;
        else if (option == 'h')
            return std::fputs(USAGE, stdout), 0;
        else
            return std::fputs(USAGE, stderr), 2;
    }
    if (!configured)
        return 1;
    // Done after the options, so that a folder from the configuration wins over --resources in
    // whatever order they were given.
    if (!Configuration::resources().empty())
        Files::setResourcePath(Configuration::resources());

    AppDelegate game;
    Director::start(options);
    const int result = Director::runLoop(game);
    Director::stop(); // the screens go before the player
    return result;
}
