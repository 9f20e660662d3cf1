#pragma once

#include "engine/base/Object.h"

#include <cstdint>
#include <string>

enum class UpdateError
{
    NONE,
    CREATE_FILE,
    NETWORK,
    NO_NEW_VERSION,
    UNCOMPRESS
};

// Brings one folder of resources up to date from a zip file: downloads it, checks it (no absolute names, no "..", no
// links, sizes and CRC), and puts it in the old one's place only when it is whole. Then remembers its version.
struct Update
{
    std::string url;        // of the zip file
    std::string folder;     // below the writable path
    std::string versionKey; // the stored setting that remembers the version
    std::string version;
};

namespace Updater
{
void start(Update update, Callback<void(int64_t got, int64_t total)> progress, Callback<void(UpdateError)> done);
}
