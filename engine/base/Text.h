#pragma once

#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <type_traits>

// Texts are UTF-8 throughout.
namespace utf8
{
int length(std::string_view text);                      // in characters
std::string cut(std::string_view text, int characters); // the first characters
std::string_view first(std::string_view text);          // the first character whole; a broken byte counts as one
uint32_t code(std::string_view character);              // its code point
}

// What a placeholder can be filled with.
class TextArgument
{
public:
    template <class T>
    requires std::is_arithmetic_v<T> || std::is_enum_v<T> TextArgument(T value)
    {
        if constexpr (std::is_floating_point_v<T>)
            kind = REAL, real = value;
        else if constexpr (std::is_signed_v<T> || std::is_enum_v<T>)
            kind = SIGNED, whole = int64_t(value);
        else
            kind = UNSIGNED, whole = int64_t(uint64_t(value));
    }
    TextArgument(const char* value) : kind(TEXT), text(value ? value : "") {}
    TextArgument(std::string_view value) : kind(TEXT), text(value) {}
    TextArgument(const std::string& value) : kind(TEXT), text(value) {}

private:
    friend class Placeholder;
    enum
    {
        SIGNED,
        UNSIGNED,
        REAL,
        TEXT
    } kind;
    int64_t whole = 0;
    double real = 0;
    std::string_view text;
};

// Fills the printf placeholders (%d %i %u %s %f %.2f %02d %lld %llu %x %%) in order. For patterns that come from
// downloaded tables: numbers are written whatever kind the pattern asks for, and a placeholder that has no argument, or
// a text for a number, stays as it is.
std::string fillText(std::string_view pattern, std::initializer_list<TextArgument> arguments);

template <class... Arguments> std::string formatText(std::string_view pattern, const Arguments&... arguments)
{
    return fillText(pattern, {TextArgument(arguments)...});
}
