#pragma once

#include "engine/base/Object.h"

#include <cstdint>
#include <string>

// How an update ended. The numbers are the codes that the game's screens go by.
enum class UpdateError
{
    NONE = -1,
    CREATE_FILE = 0,    // the device can't store it
    NETWORK = 1,        // the server can't be reached, or has no such file
    NO_NEW_VERSION = 2, // the folder is up to date
    UNCOMPRESS = 3      // what came is broken or not to be trusted
};

struct Update
{
    std::string packageUrl; // the zip file with the folder's content
    std::string versionUrl; // a text that holds its version as a whole number
    std::string folder;     // below the writable path
    std::string versionKey; // the stored setting that remembers the version
};

// Brings one folder of resources up to date: asks for the version, downloads the zip file, checks it (no absolute
// names, no "..", no links, sizes and CRC) and puts its content in the old folder's place only when it is whole. Then
// remembers the version.
//
// One at a time: a new update takes the place of one that still runs, which then never reports.
namespace Updater
{
void start(const Update& update, Callback<void(int64_t got, int64_t total)> progress, // in bytes; total 0: unknown
           Callback<void(UpdateError)> done);

void stop(); // breaks off what runs, without a call to anybody
}
