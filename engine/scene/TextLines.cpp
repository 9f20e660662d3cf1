/*
 * Breaks a text into lines of placed letters in one pass. breakLines() puts each character behind
 * the last one, with kerning, and begins a line at a line feed or where the width runs out. Breaks
 * may fall between any two characters, not just at spaces; takeAlong() then moves the end of the
 * full line along if it must not be parted from the next character.
 */
#include "engine/scene/TextLines.h"

#include "engine/base/Text.h"
#include "engine/draw/Font.h"

#include <algorithm>

namespace
{
// Control characters, marks that only steer how others are joined.
bool takesNoPlace(uint32_t character)
{
    constexpr uint32_t RANGES[][2] = {{0, 0x1f},        {0x7f, 0x9f},     {0x200b, 0x200f}, {0x2028, 0x202e},
                                      {0x2060, 0x206f}, {0xfe00, 0xfe0f}, {0xfeff, 0xfeff}, {0xe0000, 0xe0fff}};
    return std::any_of(std::begin(RANGES), std::end(RANGES),
                       [=](auto& range) { return character >= range[0] && character <= range[1]; });
}

// A closing mark, or the next digit of a number.
bool staysWith(uint32_t before, uint32_t character)
{
    const auto isDigit = [](uint32_t c) { return c >= '0' && c <= '9'; };
    // In "3.5" the 5 holds to the point and the point, as a closing mark, to the 3, so the number
    // moves as a whole.
    return beginsNoLine(character) || (isDigit(character) && (isDigit(before) || before == '.'));
}

// What goes to the next line together with a character that has no room any more.
TextLine takeAlong(TextLine& line, uint32_t character)
{
    // If "ab12" is full and a 3 follows, start goes back from 4 to 2 and "12" moves on.
    size_t start = line.letters.size();
    for (uint32_t first = character; start > 0 && staysWith(line.letters[start - 1].character, first);
         first = line.letters[start].character)
        --start;
    TextLine along;
    // Either nothing holds to the character, or the whole line does and moving it would leave an
    // empty one. Then the character begins the new line alone, even a closing mark.
    if (start == 0 || start == line.letters.size())
        return along;
    // Pens count from the start of their line: letters at 20 and 30 become 0 and 10.
    const float left = line.letters[start].pen.x;
    for (size_t i = start; i < line.letters.size(); ++i)
        along.letters.push_back({line.letters[i].character, {line.letters[i].pen.x - left, 0}});
    along.width = line.width - left;
    line.letters.resize(start);
    line.width = left;
    return along;
}
}

bool beginsNoLine(uint32_t character)
{
    return std::u32string_view(U"，。、；：！？…）》】”’,.;:!?)%").find(character) != std::u32string_view::npos;
}

std::vector<TextLine> breakLines(std::string_view text, const TextStyle& style)
{
    Font& font = Font::find(style.font);
    // The box wins over maxWidth; without either, only line feeds break.
    const float maxWidth = style.box.width > 0 ? style.box.width : style.maxWidth;

    std::vector<TextLine> lines(1);
    while (!text.empty())
    {
        const std::string_view next = utf8::first(text);
        const uint32_t character = utf8::code(next);
        text.remove_prefix(next.size());
        // Has to come before the next test, which drops the line feed itself as a control
        // character.
        if (character == '\n')
            lines.emplace_back();
        if (takesNoPlace(character))
            continue;

        const float advance = font.advance(character, style.size);
        float x = lines.back().width;
        // The first letter of a line is placed without a check, so one wider than maxWidth still
        // gets a line.
        if (!lines.back().letters.empty())
        {
            x += font.kerning(lines.back().letters.back().character, character, style.size);
            if (maxWidth > 0 && x + advance > maxWidth)
            {
                lines.push_back(takeAlong(lines.back(), character));
                x = lines.back().width;
            }
        }
        lines.back().letters.push_back({character, {x, 0}});
        lines.back().width = x + advance;
    }
    return lines;
}
