/*
 * Keeps the program's settings as named texts: built-in values first, then whatever load() finds
 * in a file of "name=value" lines. The getters look their setting up by name at each call.
 */
#include "net/Configuration.h"

#include "engine/base/Log.h"
#include "engine/system/Files.h"

#include <map>
#include <sstream>

namespace
{
using Settings = std::map<std::string, std::string>;

// This is also the list of known names. load() accepts no others, and a getter whose name is
// missing here would throw from at().
const Settings LOCAL_SERVER{
    {"resource_key", "reskey7"},
    {"resource_sign", "@seal@"},
    {"setup_key", "setupkey-of-14"},
    {"result_key", "resultkey-12"},
    {"gateway", "http://127.0.0.1:8080"},
    {"download_address", "http://127.0.0.1:8080/resources/"},
    {"package_page", "http://127.0.0.1:8080/"},
    {"resources", ""},
};

// Getters return references into this map, so a caller who needs a value beyond the next load()
// should copy it.
Settings settings = LOCAL_SERVER;

std::string trimmed(const std::string& text)
{
    constexpr const char* BLANKS = " \t\r";
    const size_t start = text.find_first_not_of(BLANKS);
    return start == std::string::npos ? "" : text.substr(start, text.find_last_not_of(BLANKS) + 1 - start);
}
}

bool Configuration::load(const std::string& path)
{
    // Starting again from the built-in values keeps settings of an earlier file from surviving in
    // a later one.
    settings = LOCAL_SERVER;
    const std::string text = Files::readRaw(path);
    if (text.empty())
        logLine("There are no settings in %s", path.c_str());
    std::istringstream lines(text);
    for (std::string line; std::getline(lines, line);)
    {
        // Only the first "=" divides the line, so a value may contain more of them.
        const size_t sign = line.find('=');
        const std::string name = trimmed(line.substr(0, sign));
        if (sign == std::string::npos || name.starts_with('#'))
            continue;
        if (const auto setting = settings.find(name); setting != settings.end())
            setting->second = trimmed(line.substr(sign + 1));
        else
            logLine("There is no setting %s", name.c_str());
    }

    std::string& gateway = settings["gateway"];
    // All closing slashes go from the gateway. The download address keeps its own, because
    // ResourceUpdate appends the folder's name directly.
    while (gateway.ends_with('/'))
        gateway.pop_back();
    return !text.empty();
}

const std::string& Configuration::resourceKey()
{
    return settings.at("resource_key");
}

const std::string& Configuration::resourceSign()
{
    return settings.at("resource_sign");
}

const std::string& Configuration::setupKey()
{
    return settings.at("setup_key");
}

const std::string& Configuration::resultKey()
{
    return settings.at("result_key");
}

const std::string& Configuration::gateway()
{
    return settings.at("gateway");
}

const std::string& Configuration::downloadAddress()
{
    return settings.at("download_address");
}

const std::string& Configuration::packagePage()
{
    return settings.at("package_page");
}

const std::string& Configuration::resources()
{
    return settings.at("resources");
}
