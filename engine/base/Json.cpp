/*
 * Turns JSON text into a Value: the reader calls the handler for each token, and the handler
 * passes it on to a ValueBuilder, which puts the nested lists and maps together. A handler method
 * that returns false stops the reader, and the parse then counts as failed. The result is taken
 * out only after the whole text was read.
 */
#include "engine/base/Json.h"

#include "engine/base/ValueBuilder.h"

#include <rapidjson/error/en.h>
#include <rapidjson/reader.h>

namespace
{
struct Handler
{
    ValueBuilder builder;

    template <class T> bool add(T value)
    {
        builder.add(std::move(value));
        return true;
    }
    bool begin()
    {
        builder.begin();
        // Nesting that is too deep ends the parse here, as an error.
        return builder.depth() <= ValueBuilder::DEEPEST;
    }
    bool Null() { return add(Value()); }
    bool Bool(bool value) { return add(value); }
    bool Int(int value) { return add(value); }
    // The reader reports 7 as Uint, and it becomes an int; only numbers above 2147483647 stay
    // unsigned, such as 3000000000.
    bool Uint(unsigned value) { return value <= INT32_MAX ? add(int(value)) : add(value); }
    bool Int64(int64_t value) { return add(double(value)); }
    bool Uint64(uint64_t value) { return add(double(value)); }
    bool Double(double value) { return add(value); }
    // Called only when numbers are asked for as text, which the parse flag below doesn't do.
    bool RawNumber(const char*, unsigned, bool) { return false; }
    bool String(const char* text, unsigned length, bool) { return add(std::string_view(text, length)); }
    bool Key(const char* text, unsigned length, bool)
    {
        builder.key({text, length});
        return true;
    }
    bool StartObject() { return begin(); }
    bool EndObject(unsigned)
    {
        builder.endMap();
        return true;
    }
    bool StartArray() { return begin(); }
    bool EndArray(unsigned)
    {
        builder.endList();
        return true;
    }
};
}

bool parseJson(std::string_view text, Value& out, std::string* error)
{
    std::string copy(text); // the reader takes the escapes out in place
    rapidjson::InsituStringStream stream(copy.data());
    rapidjson::Reader reader;
    Handler handler;
    const rapidjson::ParseResult result = reader.Parse<rapidjson::kParseInsituFlag>(stream, handler);
    const bool whole = result && stream.Tell() == text.size(); // a zero byte ends the reader's text early
    if (whole)
        out = handler.builder.take();
    else if (error)
        *error = std::string(result ? "Text after the end." : rapidjson::GetParseError_En(result.Code())) +
                 " At byte " + std::to_string(result ? stream.Tell() : result.Offset());
    return whole;
}
