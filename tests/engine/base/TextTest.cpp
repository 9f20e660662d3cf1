/*
 * Checks how texts are filled in and how UTF-8 is counted and cut. Both have to cope with any
 * input: a placeholder that can't be filled stays as it stands, and a byte that belongs to no
 * character counts as one by itself.
 */
#include "engine/base/Text.h"

#include <gtest/gtest.h>

TEST(Text, FillsWhatFitsAndLeavesTheRest)
{
    // Widths and precisions count characters, not bytes, so %5s puts three blanks before 宠物. An
    // argument of the wrong kind is used up although its placeholder stays; an unknown placeholder
    // uses up none. A real number keeps its decimals for %d, and -7u is 4294967296 - 7. Huge
    // widths and precisions end at 100.
    const struct
    {
        const char* pattern;
        std::initializer_list<TextArgument> arguments;
        std::string text;
    } cases[] = {
        {"第%d关 %s", {3, "森林"}, "第3关 森林"},
        {"%i|%u|%lld|%llu|%ld",
         {-1, 4000000000u, int64_t(-5'000'000'000), UINT64_MAX, 7},
         "-1|4000000000|-5000000000|18446744073709551615|7"},
        {"%.2f %.1f%% %g %f", {0.125, 99, 1.5f, 2}, "0.12 99.0% 1.5 2.000000"},
        {"%02d:%+d:%-4d|%5s|%.1s|%04X|%c", {7, 7, 7, "宠物", "宠物", 255, 'A'}, "07:+7:7   |   宠物|宠|00FF|A"},
        {"%d %s %d", {"text", 5, 6}, "%d 5 6"}, // a text for a number
        {"%d|%s|%d|%3d|%s", {12.5, 0.125f, 300.0, 0.0, -7u}, "12.5|0.12|300|  0|4294967289"},
        {"%d %d %s", {1}, "1 %d %s"},                     // too few
        {"%d", {1, 2}, "1"},                              // too many
        {"%n%p%s %*d 50%，%", {"x"}, "%n%px %*d 50%，%"}, // no placeholders
        {"%5", {1}, "%5"},
        {"%999999999999d", {1}, std::string(99, ' ') + '1'},
        {"%.999999999999s", {"whole"}, "whole"},
        {"%.999999999999f", {0}, "0." + std::string(100, '0')},
    };
    for (const auto& [pattern, arguments, text] : cases)
        EXPECT_EQ(fillText(pattern, arguments), text) << pattern;
    EXPECT_EQ(formatText("%s", std::string("ends with %")), "ends with %");
    // A sign, 309 digits, the point and 6 decimals make 317 characters, more than a small fixed
    // buffer would hold.
    EXPECT_EQ(fillText("%f", {-1.7e308}).size(), 317u);
}

TEST(Text, CountsCharactersAndSurvivesBrokenOnes)
{
    // Four characters of 1, 3, 2 and 4 bytes.
    const std::string text = "a宠é🐉";
    EXPECT_EQ(utf8::length(text), 4);
    EXPECT_EQ(utf8::cut(text, 2), "a宠");
    EXPECT_EQ(utf8::cut(text, 9), text);
    EXPECT_EQ(utf8::cut(text, -1), "");
    EXPECT_EQ(utf8::code("🐉"), 0x1F409u);
    EXPECT_EQ(utf8::code(""), 0u);

    // Cut short, a stray tail, an overlong slash, half a pair, beyond the last: each byte counts for itself.
    for (const std::string_view broken :
         {"\xE5\xAE", "\x80\x80", "\xC0\xAF", "\xED\xA0\x80", "\xF4\x90\x80\x80", "\xFF"})
    {
        // The three functions agree on broken input: first() takes a single byte and code() gives
        // the replacement character, so going through a text always moves on.
        EXPECT_EQ(utf8::length(broken), int(broken.size()));
        EXPECT_EQ(utf8::first(broken), broken.substr(0, 1));
        EXPECT_EQ(utf8::code(broken), 0xFFFDu);
    }
}
