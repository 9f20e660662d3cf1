/*
 * Keeps the settings in a map in memory and mirrors it to one JSON file in the writable folder.
 * The first question or set reads the file; each set then changes the map and writes the whole of
 * it again. The questions give the caller's default for a key that has no value. reload() drops
 * the map, so that the next access reads the file anew.
 */
#include "engine/system/Settings.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/system/Files.h"

#include <filesystem>
#include <optional>
#include <rapidjson/prettywriter.h>

namespace
{
// One JSON object: {"name": "Ann", "music": true, "speed": 2}
constexpr const char* FILE_NAME = "settings.json";

std::optional<ValueMap> values; // none: not read yet

std::string filePath()
{
    return Files::writablePath() + FILE_NAME;
}

ValueMap load()
{
    // No writable folder or no file yet, as at the first start, gives an empty map without a word
    // in the log.
    const std::string path = filePath();
    std::error_code error;
    if (Files::writablePath().empty() || !std::filesystem::exists(path, error))
        return {};

    Value stored;
    if (parseJson(Files::readRaw(path), stored) && stored.type() == Value::Type::MAP)
        return stored.asMap();
    // Also for JSON that is no object, such as [1]. Moved away, the file isn't overwritten by the
    // next save().
    logLine("The stored settings can't be read; they are set aside as %s.broken", path.c_str());
    std::filesystem::rename(path, path + ".broken", error);
    return {};
}

ValueMap& all()
{
    if (!values)
        values = load();
    return *values;
}

// Asks through a const map, so that a question adds no key that save() would write.
const Value& stored(const std::string& key)
{
    return std::as_const(all())[key];
}

void save()
{
    // Without a writable folder the values live in memory, until reload().
    if (Files::writablePath().empty())
        return;
    rapidjson::StringBuffer text;
    rapidjson::PrettyWriter json(text);
    json.StartObject();
    for (const auto& [key, value] : all())
    {
        json.Key(key.c_str());
        if (value.type() == Value::Type::BOOL)
            json.Bool(value.asBool());
        else if (value.type() == Value::Type::INT)
            json.Int(value.asInt());
        else
            json.String(value.asString().c_str());
    }
    json.EndObject();
    Files::write(filePath(), text.GetString());
}

void store(const std::string& key, Value value)
{
    all()[key] = std::move(value);
    save();
}
}

std::string Settings::text(const std::string& key, const std::string& missing)
{
    const Value& value = stored(key);
    return value.isNone() ? missing : value.asString();
}

bool Settings::flag(const std::string& key, bool missing)
{
    const Value& value = stored(key);
    return value.isNone() ? missing : value.asBool();
}

int Settings::number(const std::string& key, int missing)
{
    const Value& value = stored(key);
    return value.isNone() ? missing : value.asInt();
}

void Settings::set(const std::string& key, const std::string& value)
{
    store(key, value);
}
// Without this overload a string literal would go to the bool one, since a pointer turns into bool
// before it turns into std::string.
void Settings::set(const std::string& key, const char* value)
{
    store(key, value);
}
void Settings::set(const std::string& key, bool value)
{
    store(key, value);
}
void Settings::set(const std::string& key, int value)
{
    store(key, value);
}
void Settings::reload()
{
    values.reset();
}
