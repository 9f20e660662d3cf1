/*
 * Turns JSON text or parsed rapidjson values into the engine's Value tree, and writes such trees
 * back as JSON or to the log. Text goes through parse(), a parsed value through Accept(); both
 * feed the same kind of TableConverter, so they follow the same rules. The typed getters work on
 * rapidjson values directly: they find an entry with getSubDictionary_json and let the matching
 * read() choose between the entry and the caller's default. The single instance holds no data of
 * its own and is made on first use.
 */
#include "net/JSONTools.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/system/Files.h"
#include "net/TableConverter.h"

#include <rapidjson/reader.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

namespace
{
// None when the text is broken, or holds neither a map nor a list.
Value parse(std::string text)
{
    TableConverter converter(true);
    // Parsing in place unescapes strings inside this buffer and overwrites it. That is why text is
    // taken by value, and it must live until the converter has been emptied.
    rapidjson::InsituStringStream stream(text.data());
    rapidjson::Reader reader;
    const rapidjson::ParseResult result = reader.Parse<rapidjson::kParseInsituFlag>(stream, converter);
    if (result)
        return converter.take();
    logLine("解析JSON错误 %u\n", unsigned(result.Code()));
    return {};
}

// A JSON null that stands for every missing entry. It is neither object nor array, so a further
// lookup in it ends here again, and as it lives as long as the program, a reference to it stays
// valid.
const JSONTools::Json NOTHING;

// No conversion takes place: for 7 the result is 7, but 7.5, "7" and 3000000000, which is beyond
// 32 bits, all give the default.
int read(const JSONTools::Json& value, int missing)
{
    return value.IsInt() ? value.GetInt() : missing;
}
// Whole numbers are accepted here too, so 3 is read as 3.0.
float read(const JSONTools::Json& value, float missing)
{
    return value.IsNumber() ? value.GetFloat() : missing;
}
bool read(const JSONTools::Json& value, bool missing)
{
    return value.IsBool() ? value.GetBool() : missing;
}
std::string read(const JSONTools::Json& value, const std::string& missing)
{
    // Built with the length, so that a zero character inside the text doesn't end it early.
    return value.IsString() ? std::string(value.GetString(), value.GetStringLength()) : missing;
}

using Writer = rapidjson::Writer<rapidjson::StringBuffer>;

// Calls itself for each entry of a map or list, so the depth of the tree is the depth of the
// recursion. Types without a case of their own are written as null, which keeps the places of a
// list in step.
void write(Writer& json, const Value& value)
{
    switch (value.type())
    {
    case Value::Type::MAP:
        json.StartObject();
        for (const auto& [key, entry] : value.asMap())
        {
            json.Key(key.c_str(), unsigned(key.size()));
            write(json, entry);
        }
        json.EndObject();
        break;
    case Value::Type::VECTOR:
        json.StartArray();
        for (const Value& entry : value.asVector())
            write(json, entry);
        json.EndArray();
        break;
    case Value::Type::TEXT:
        json.String(value.asString().c_str());
        break;
    case Value::Type::FLOAT:
    case Value::Type::DOUBLE:
        json.Double(value.asDouble());
        break;
    case Value::Type::INT:
        json.Int(value.asInt());
        break;
    case Value::Type::BOOL:
        json.Bool(value.asBool());
        break;
    default:
        json.Null();
    }
}

std::string written(const Value& value)
{
    rapidjson::StringBuffer text;
    Writer json(text);
    write(json, value);
    return text.GetString();
}

// For the log; "" for what is no text and no number.
std::string shown(const Value& value)
{
    switch (value.type())
    {
    case Value::Type::INT:
        return value.asString();
    case Value::Type::TEXT:
        return '"' + value.asString() + '"';
    case Value::Type::FLOAT:
    case Value::Type::DOUBLE:
        return formatText("%f", value.asDouble());
    default:
        return "";
    }
}

// Declared ahead because the version for maps, which comes first, passes its lists on to it.
void show(const ValueVector& list, int depth);

// depth is the number of dashes before a line. For {"a":{"b":5}} starting at 1, it logs "-Map
// Key:a" and, one level down, "--Key:b Value:5". Entries for which shown() gives nothing, such as
// booleans, are passed over.
void show(const ValueMap& map, int depth)
{
    const std::string dashes(depth, '-');
    logLine("Map Size:%d", map.size());
    for (const auto& [key, value] : map)
    {
        const bool isMap = value.type() == Value::Type::MAP;
        if (isMap || value.type() == Value::Type::VECTOR)
        {
            logLine("%sMap Key:%s", dashes.c_str(), key.c_str());
            isMap ? show(value.asMap(), depth + 1) : show(value.asVector(), depth + 1);
        }
        else if (const std::string text = shown(value); !text.empty())
            logLine("%sKey:%s Value:%s", dashes.c_str(), key.c_str(), text.c_str());
    }
}

// Logs numbers and goes down into nested lists. Texts and maps in a list get no line, though they
// count in the size above.
void show(const ValueVector& list, int depth)
{
    const std::string dashes(depth, '-');
    logLine("vec Size:%d", list.size());
    for (const Value& value : list)
        if (value.type() == Value::Type::VECTOR)
            show(value.asVector(), depth + 1);
        else if (value.type() != Value::Type::TEXT && !shown(value).empty())
            logLine("%s Value:%s", dashes.c_str(), shown(value).c_str());
}

// A reference to the static itself, so that getInstance can fill it and destroyInstance can empty
// it. It is null before the first use and after each destroyInstance.
Ref<JSONTools>& instance()
{
    static Ref<JSONTools> tools;
    return tools;
}
}

JSONTools* JSONTools::getInstance()
{
    if (!instance())
        instance() = new JSONTools;
    return instance();
}

// Drops the reference held here. A plain pointer from an earlier getInstance must not be used
// afterwards; the next getInstance makes a new object.
void JSONTools::destroyInstance()
{
    instance() = nullptr;
}

// The result of readTable is dropped, so a missing file, a broken one and an empty table look
// alike to the caller. Where that matters, call readTable.
ValueMap JSONTools::readJsonFromFile(const std::string& file) const
{
    ValueMap content;
    readTable(file, content);
    return content;
}

ValueMap JSONTools::readJsonFromString(std::string text) const
{
    return parse(std::move(text)).asMap();
}

bool JSONTools::readTable(const std::string& file, ValueMap& rows) const
{
    std::optional<std::string> text = Files::read(file);
    if (!text)
    {
        logLine("JSON文件没找到:%s", file.c_str());
        return false;
    }
    const Value content = parse(std::move(*text));
    // An empty file ends here as well, since empty text is a parse error. rows is assigned only
    // after this check, and then replaced as a whole, not merged.
    if (content.isNone())
        return false;
    rows = content.asMap();
    return true;
}

// The converter is started with true where a map is wanted at the top, and with false in
// spliteVec, where a list is.
ValueMap JSONTools::splite(const Json& value) const
{
    TableConverter converter(true);
    value.Accept(converter);
    return converter.take().asMap();
}

ValueVector JSONTools::spliteVec(const Json& list) const
{
    TableConverter converter(false);
    list.Accept(converter);
    return converter.take().asVector();
}

// The check has to come first: rapidjson's own lookup of a missing name is an assertion failure,
// not a null.
const JSONTools::Json& JSONTools::getSubDictionary_json(const Json& value, const char* name) const
{
    return checkObjectExist_json(value, name) ? value[name] : NOTHING;
}

const JSONTools::Json& JSONTools::getSubDictionary_json(const Json& value, int index) const
{
    return checkObjectExist_json(value, index) ? value[unsigned(index)] : NOTHING;
}

// If name is missing, the inner call gives the null value, the index check fails on it because it
// is no array, and the result is the null value again. The getters by name and place need no
// checks of their own for this reason.
const JSONTools::Json& JSONTools::getSubDictionary_json(const Json& value, const char* name, int index) const
{
    return getSubDictionary_json(getSubDictionary_json(value, name), index);
}

const JSONTools::Json& JSONTools::getDictionaryFromArray_json(const Json& value, const char* name, int index) const
{
    return getSubDictionary_json(value, name, index);
}

int JSONTools::getIntValue_json(const Json& value, const char* name, int missing) const
{
    return read(getSubDictionary_json(value, name), missing);
}

float JSONTools::getFloatValue_json(const Json& value, const char* name, float missing) const
{
    return read(getSubDictionary_json(value, name), missing);
}

bool JSONTools::getBooleanValue_json(const Json& value, const char* name, bool missing) const
{
    return read(getSubDictionary_json(value, name), missing);
}

std::string JSONTools::getStringValue_json(const Json& value, const char* name, const std::string& missing) const
{
    return read(getSubDictionary_json(value, name), missing);
}

// An empty list counts 0, while missing is returned for an absent name or an entry that is no
// list. Pass -1 to tell the two apart.
int JSONTools::getArrayCount_json(const Json& value, const char* name, int missing) const
{
    const Json& list = getSubDictionary_json(value, name);
    return list.IsArray() ? int(list.Size()) : missing;
}

// With {"a":[5,7]}, name "a" and index 1 give 7; index 2 or -1 gives the default.
int JSONTools::getIntValueFromArray_json(const Json& value, const char* name, int index, int missing) const
{
    return read(getSubDictionary_json(value, name, index), missing);
}

float JSONTools::getFloatValueFromArray_json(const Json& value, const char* name, int index, float missing) const
{
    return read(getSubDictionary_json(value, name, index), missing);
}

bool JSONTools::getBoolValueFromArray_json(const Json& value, const char* name, int index, bool missing) const
{
    return read(getSubDictionary_json(value, name, index), missing);
}

std::string JSONTools::getStringValueFromArray_json(const Json& value, const char* name, int index,
                                                    const std::string& missing) const
{
    return read(getSubDictionary_json(value, name, index), missing);
}

bool JSONTools::checkObjectExist_json(const Json& value) const
{
    return !value.IsNull();
}

// Tells whether the name is there, not whether it holds something: for {"a":null} this is true for
// "a", yet the getters still return their default.
bool JSONTools::checkObjectExist_json(const Json& value, const char* name) const
{
    return value.IsObject() && value.HasMember(name);
}

// A negative index is turned down before getSubDictionary_json casts it to unsigned, where -1
// would become a huge position.
bool JSONTools::checkObjectExist_json(const Json& value, int index) const
{
    return value.IsArray() && index >= 0 && index < int(value.Size());
}

void JSONTools::ShowMapTree(const ValueMap& map) const
{
    show(map, 1);
}

void JSONTools::ShowMapTree(const ValueVector& list) const
{
    show(list, 1);
}

// The map is wrapped in a Value first, so that maps and lists share one recursive writer.
std::string JSONTools::ValueMapToJSON(const ValueMap& map) const
{
    return written(map);
}

std::string JSONTools::ValueVectorToJSON(const ValueVector& list) const
{
    return written(list);
}
