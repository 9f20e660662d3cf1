/*
 * Parses JSON files at their first use and keeps them by file name, so that later lookups need no
 * disk. The lookups go through sample(), which loads what isn't there yet. set() replaces a sample
 * while the program runs and raises the count that edition() returns, so a caller can tell that
 * data has changed.
 */
#include "local/server/Samples.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/system/Files.h"

#include <filesystem>

namespace
{
struct Sample
{
    Value content;
    ValueMap rows; // the same, of a table
};
std::map<std::string, Sample> samples; // by the names of their files
int changes = 0;

bool read(const std::string& name, const std::string& text)
{
    Value content;
    std::string error;
    if (!parseJson(text, content, &error))
        return logLine("%s.json can't be read: %s", name.c_str(), error.c_str()), false;
    samples[name] = {content, content.asMap()};
    return true;
}

const Sample& sample(const std::string& name)
{
    // When read() fails, the last line still creates an empty sample, so the file isn't tried
    // again at the next call.
    if (!samples.contains(name))
        read(name, Files::read(name + ".json").value_or(""));
    return samples[name];
}
}

void Samples::setTables(const std::string& folder)
{
    Files::setSearchPaths({std::filesystem::absolute(folder), ""});
}

std::map<std::string, std::string> Samples::texts()
{
    std::map<std::string, std::string> texts;
    // Both names only serve to find their folders. Item.json's folder comes second, so its file
    // wins where both have one of the same name.
    for (const char* neighbour : {"world.json", "Item.json"})
        for (const auto& file :
             std::filesystem::directory_iterator(std::filesystem::path(Files::find(neighbour)).parent_path()))
            if (file.path().extension() == ".json")
                texts[file.path().stem()] = Files::readRaw(file.path());
    return texts;
}

bool Samples::set(const std::string& name, const std::string& text)
{
    static std::map<std::string, std::string> known;
    // A text that can't be parsed isn't remembered and leaves the old sample in place.
    if (known[name] == text || !read(name, text))
        return false;
    known[name] = text;
    ++changes;
    return true;
}

int Samples::edition()
{
    return changes;
}

const ValueMap& Samples::table(const std::string& name)
{
    return sample(name).rows;
}

const Value& Samples::row(const std::string& name, int id)
{
    return table(name)[std::to_string(id)];
}

const Value& Samples::world(const std::string& name)
{
    return sample("world").content[name];
}

Value Samples::player(const std::string& name)
{
    return sample(name).content;
}
