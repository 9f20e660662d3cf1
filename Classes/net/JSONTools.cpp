#include "net/JSONTools.h"

#include "engine/base/Log.h"
#include "engine/base/ValueBuilder.h"
#include "engine/system/Files.h"

#include <rapidjson/reader.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <vector>

namespace
{
constexpr unsigned DEEPEST = 200; // no real file nests like this, and each level takes room on the stack

// What a parser or a parsed document names one after the other, made into one map or list.
class Converter
{
public:
    explicit Converter(bool topListAsMap) : topListAsMap(topListAsMap) {}
    Value take() { return builder.take(); }

    bool Null() { return leaveOut(); }
    bool Bool(bool) { return leaveOut(); }
    bool Int(int value) { return add(value); }
    bool Uint(unsigned value) { return value <= INT32_MAX ? add(int(value)) : leaveOut(); }
    bool Int64(int64_t) { return leaveOut(); }
    bool Uint64(uint64_t) { return leaveOut(); }
    bool Double(double value) { return inMap() ? add(value) : add(float(value)); }
    bool RawNumber(const char*, unsigned, bool) { return leaveOut(); }
    bool String(const char* text, unsigned length, bool) { return add(std::string_view(text, length)); }

    bool Key(const char* name, unsigned length, bool)
    {
        if (!leftOut)
            builder.key({name, length});
        return true;
    }
    bool StartObject() { return leftOut || inList() ? beginLeftOut() : begin(MAP); }
    bool EndObject(unsigned) { return leftOut ? endLeftOut() : end(); }
    bool StartArray() { return leftOut ? beginLeftOut() : begin(open.empty() && topListAsMap ? TOP_LIST : LIST); }
    bool EndArray(unsigned) { return leftOut ? endLeftOut() : end(); }

private:
    enum Container : char
    {
        MAP,
        LIST,
        TOP_LIST // becomes a map by position
    };
    bool inMap() const { return !open.empty() && open.back() == MAP; }
    bool inList() const { return !open.empty() && open.back() == LIST; }

    template <class T> bool add(T value)
    {
        if (leftOut || open.empty())
            return true;
        namePlace();
        builder.add(value);
        return true;
    }
    bool leaveOut()
    {
        if (!leftOut && !open.empty() && open.back() == TOP_LIST)
            ++place;
        return true;
    }
    void namePlace()
    {
        if (!open.empty() && open.back() == TOP_LIST)
            builder.key(std::to_string(place++));
    }

    bool begin(Container container)
    {
        namePlace();
        builder.begin();
        open.push_back(container);
        return open.size() <= DEEPEST;
    }
    bool end()
    {
        open.back() == LIST ? builder.endList() : builder.endMap();
        open.pop_back();
        return true;
    }
    bool beginLeftOut() { return ++leftOut <= DEEPEST; }
    bool endLeftOut()
    {
        --leftOut;
        return true;
    }

    const bool topListAsMap;
    ValueBuilder builder;
    std::vector<Container> open;
    unsigned leftOut = 0; // levels open inside of what is left out
    int place = 0;        // in the list at the top
};

// None when the text is broken, or holds neither a map nor a list.
Value parse(std::string text)
{
    Converter converter(true);
    rapidjson::InsituStringStream stream(text.data());
    rapidjson::Reader reader;
    const rapidjson::ParseResult result = reader.Parse<rapidjson::kParseInsituFlag>(stream, converter);
    if (result)
        return converter.take();
    logLine("解析JSON错误 %u\n", unsigned(result.Code()));
    return {};
}

const JSONTools::Json NOTHING;

using Writer = rapidjson::Writer<rapidjson::StringBuffer>;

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
    case Value::Type::BOOL:
        json.Bool(value.asBool());
        break;
    case Value::Type::NONE:
    case Value::Type::INT_MAP:
        json.Null();
        break;
    default:
        json.Int64(value.type() == Value::Type::UNSIGNED ? int64_t(value.asUnsigned()) : value.asInt());
    }
}

std::string written(const Value& value)
{
    rapidjson::StringBuffer text;
    Writer json(text);
    write(json, value);
    return text.GetString();
}

// key: empty in a list
void show(const std::string& key, const Value& value, int depth)
{
    const std::string name = std::string(depth, '-') + (key.empty() ? "" : " Key:" + key);
    if (value.type() == Value::Type::MAP)
    {
        logLine("%s Map Size:%d", name.c_str(), value.asMap().size());
        for (const auto& [inner, entry] : value.asMap())
            show(inner, entry, depth + 1);
    }
    else if (value.type() == Value::Type::VECTOR)
    {
        logLine("%s vec Size:%d", name.c_str(), value.asVector().size());
        for (const Value& entry : value.asVector())
            show("", entry, depth + 1);
    }
    else
        logLine("%s Value:%s", name.c_str(), written(value).c_str());
}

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

void JSONTools::destroyInstance()
{
    instance() = nullptr;
}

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
    if (content.isNone())
        return false;
    rows = content.asMap();
    return true;
}

ValueMap JSONTools::splite(const Json& value) const
{
    Converter converter(true);
    value.Accept(converter);
    return converter.take().asMap();
}

ValueVector JSONTools::spliteVec(const Json& list) const
{
    Converter converter(false);
    list.Accept(converter);
    return converter.take().asVector();
}

const JSONTools::Json& JSONTools::getSubDictionary_json(const Json& value, const char* name) const
{
    return checkObjectExist_json(value, name) ? value[name] : NOTHING;
}

const JSONTools::Json& JSONTools::getSubDictionary_json(const Json& value, int index) const
{
    return checkObjectExist_json(value, index) ? value[unsigned(index)] : NOTHING;
}

const JSONTools::Json& JSONTools::getSubDictionary_json(const Json& value, const char* name, int index) const
{
    return getSubDictionary_json(getSubDictionary_json(value, name), index);
}

const JSONTools::Json& JSONTools::getDictionaryFromArray_json(const Json& value, const char* name, int index) const
{
    return getSubDictionary_json(value, name, index);
}

namespace
{
int read(const JSONTools::Json& value, int missing)
{
    return value.IsInt() ? value.GetInt() : missing;
}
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
    return value.IsString() ? std::string(value.GetString(), value.GetStringLength()) : missing;
}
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

int JSONTools::getArrayCount_json(const Json& value, const char* name, int missing) const
{
    const Json& list = getSubDictionary_json(value, name);
    return list.IsArray() ? int(list.Size()) : missing;
}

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

bool JSONTools::checkObjectExist_json(const Json& value, const char* name) const
{
    return value.IsObject() && value.HasMember(name);
}

bool JSONTools::checkObjectExist_json(const Json& value, int index) const
{
    return value.IsArray() && index >= 0 && index < int(value.Size());
}

void JSONTools::ShowMapTree(const ValueMap& map) const
{
    show("", map, 1);
}

void JSONTools::ShowMapTree(const ValueVector& list) const
{
    show("", list, 1);
}

std::string JSONTools::ValueMapToJSON(const ValueMap& map) const
{
    return written(map);
}

std::string JSONTools::ValueVectorToJSON(const ValueVector& list) const
{
    return written(list);
}
