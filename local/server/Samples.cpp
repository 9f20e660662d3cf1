#include "local/server/Samples.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/system/Files.h"
#include "net/JSONTools.h"

#include <filesystem>
#include <map>

namespace
{
Value readSample(const std::string& name)
{
    Value sample;
    std::string error;
    if (!parseJson(Files::read(name + ".json").value_or(""), sample, &error))
        logLine("%s.json can't be read: %s", name.c_str(), error.c_str());
    return sample;
}
}

void Samples::setTables(const std::string& folder)
{
    Files::setSearchPaths({std::filesystem::absolute(folder), ""});
}

const ValueMap& Samples::table(const std::string& name)
{
    static std::map<std::string, ValueMap> tables;
    const auto [entry, isNew] = tables.try_emplace(name);
    if (isNew)
        entry->second = JSONTools::getInstance()->readJsonFromFile(name + ".json");
    return entry->second;
}

const Value& Samples::row(const std::string& name, int id)
{
    return table(name)[std::to_string(id)];
}

const Value& Samples::world(const std::string& name)
{
    static const Value world = readSample("world");
    return world[name];
}

Value Samples::player(const std::string& name)
{
    return readSample(name);
}
