#include "local/server/Samples.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/system/Files.h"
#include "net/JSONTools.h"

#include <filesystem>

namespace
{
std::map<std::string, ValueMap> tables;
int changes = 0;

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

bool Samples::setTable(const std::string& name, const std::string& text)
{
    static std::map<std::string, std::string> texts;
    if (std::exchange(texts[name], text) == text)
        return false;
    tables[name] = JSONTools::getInstance()->readJsonFromString(text);
    ++changes;
    return true;
}

int Samples::edition()
{
    return changes;
}

std::map<std::string, std::string> Samples::tableTexts()
{
    std::map<std::string, std::string> texts;
    for (const auto& file : std::filesystem::directory_iterator(Files::searchPaths().front()))
        if (file.path().extension() == ".json")
            texts[file.path().stem()] = Files::readRaw(file.path());
    return texts;
}

const ValueMap& Samples::table(const std::string& name)
{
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
