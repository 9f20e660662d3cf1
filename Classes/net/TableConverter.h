#pragma once

#include "engine/base/ValueBuilder.h"

#include <vector>

// Makes values of what a JSON parser, or a parsed document, names one after the other. Unlike parseJson, which keeps
// everything, it leaves out what tables don't hold: true, false and null, whole numbers beyond 32 bits, and maps inside
// lists.
class TableConverter
{
public:
    explicit TableConverter(bool topListAsMap) : topListAsMap(topListAsMap) {}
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
        return builder.depth() <= ValueBuilder::DEEPEST;
    }
    bool end()
    {
        open.back() == LIST ? builder.endList() : builder.endMap();
        open.pop_back();
        return true;
    }
    bool beginLeftOut() { return ++leftOut <= ValueBuilder::DEEPEST; }
    bool endLeftOut()
    {
        --leftOut;
        return true;
    }

    const bool topListAsMap;
    ValueBuilder builder;
    std::vector<Container> open;
    int leftOut = 0; // levels open inside of what is left out
    int place = 0;   // in the list at the top
};
