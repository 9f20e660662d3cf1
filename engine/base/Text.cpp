/*
 * Counts and cuts UTF-8 text by characters and fills printf-like patterns. decode() is the base of
 * the first part: it takes at least one byte, even from broken input, so the loops over a text
 * come to an end. fillText() copies the plain stretches and hands each other "%" to a Placeholder,
 * which parses it and writes the argument by the argument's own type. snprintf sees only formats
 * rebuilt from the parsed parts, not the pattern itself.
 */
#include "engine/base/Text.h"

#include <algorithm>
#include <cstdio>
#include <cstring>

namespace
{
constexpr uint32_t BROKEN = 0xFFFD; // the sign that stands for a byte that belongs to no character

struct Character
{
    uint32_t code;
    int bytes;
};

// The first character of a text that isn't empty.
Character decode(std::string_view text)
{
    // Through uint8_t first: where char is signed, 0xE2 would otherwise become 0xFFFFFFE2.
    const auto byte = [&](size_t i) { return uint32_t(uint8_t(text[i])); };
    const uint32_t lead = byte(0);
    if (lead < 0x80)
        return {lead, 1};

    const int bytes = lead >= 0xF0 ? 4 : lead >= 0xE0 ? 3 : 2;
    // 0x80 to 0xBF can only continue a character, a lead above 0xF4 lies beyond Unicode, and a
    // text may end in mid-character.
    if (lead < 0xC0 || lead > 0xF4 || text.size() < size_t(bytes))
        return {BROKEN, 1};
    // Of three bytes the first gives its low four bits: E2 82 AC goes 0x2, 0x82, 0x20AC.
    uint32_t code = lead & (0x7F >> bytes);
    for (int i = 1; i < bytes; ++i)
    {
        if ((byte(i) & 0xC0) != 0x80)
            return {BROKEN, 1};
        code = code << 6 | (byte(i) & 0x3F);
    }
    // The least code that needs so many bytes; C0 80 would be a zero spread over two bytes and is
    // refused.
    constexpr uint32_t SMALLEST[] = {0, 0, 0x80, 0x800, 0x10000};
    const bool valid = code >= SMALLEST[bytes] && code <= 0x10FFFF && (code < 0xD800 || code > 0xDFFF);
    return valid ? Character{code, bytes} : Character{BROKEN, 1};
}

// The bytes of the first characters.
size_t bytesOf(std::string_view text, int characters)
{
    size_t bytes = 0;
    for (; characters > 0 && bytes < text.size(); --characters)
        bytes += decode(text.substr(bytes)).bytes;
    return bytes;
}
}

int utf8::length(std::string_view text)
{
    int characters = 0;
    for (size_t at = 0; at < text.size(); at += decode(text.substr(at)).bytes)
        ++characters;
    return characters;
}

std::string utf8::cut(std::string_view text, int characters)
{
    return std::string(text.substr(0, bytesOf(text, characters)));
}

std::string_view utf8::first(std::string_view text)
{
    return text.substr(0, bytesOf(text, 1));
}

uint32_t utf8::code(std::string_view character)
{
    return character.empty() ? 0 : decode(character).code;
}

// One placeholder of a pattern: %[flags][width][.precision][h l ll ...]kind
class Placeholder
{
public:
    // From the "%" on. Nothing is read where none stands: size() is 0.
    explicit Placeholder(std::string_view pattern)
    {
        size_t at = 1;
        // Reads as zero past the end, so the loops below stop there.
        const auto next = [&] { return at < pattern.size() ? pattern[at] : '\0'; };
        const auto number = [&] {
            int value = 0;
            // Held down after each digit, so the next multiplication can't overflow.
            for (; next() >= '0' && next() <= '9'; ++at)
                value = std::min(value * 10 + next() - '0', MOST_CHARACTERS);
            return value;
        };

        // strchr finds the closing zero too, hence the test of next() before it.
        for (; next() && std::strchr("-+ #0", next()); ++at)
            if (flags.find(next()) == flags.npos)
                flags += next();
        width = std::min(number(), WIDEST);
        // A point without digits means precision 0, not none.
        if (next() == '.')
        {
            ++at;
            precision = number();
        }
        // Skipped, since the argument knows its own size.
        while (next() && std::strchr("hlqjzt", next()))
            ++at;
        kind = next();
        if (kind && std::strchr("diuxXcfFgGeEs", kind))
            length = at + 1;
    }

    size_t size() const { return length; }

    // False when the argument doesn't fit.
    bool fill(const TextArgument& argument, std::string& out) const
    {
        const bool whole = argument.kind == TextArgument::SIGNED || argument.kind == TextArgument::UNSIGNED;
        if (kind == 's')
            return addText(argument.kind == TextArgument::TEXT ? argument.text : plain(argument), out);
        if (kind == 'c')
            return whole && argument.whole > 0 && argument.whole < 0x80 &&
                   addText(std::string(1, char(argument.whole)), out);
        // A fraction for %d isn't cut off: 2.5 is written as 2.5.
        if (std::strchr("diuxX", kind))
            return whole ? addWhole(argument, out)
                         : argument.kind == TextArgument::REAL && addText(plain(argument), out);
        if (argument.kind == TextArgument::REAL)
            return addNumber("", kind, argument.real, out);
        // whole holds unsigned numbers by their bits; the cast brings back those above INT64_MAX.
        const double real = argument.kind == TextArgument::SIGNED ? argument.whole : double(uint64_t(argument.whole));
        return whole && addNumber("", kind, real, out);
    }

private:
    static constexpr int WIDEST = 100; // a downloaded text must not ask for gigabytes of blanks
    static constexpr int MOST_CHARACTERS = 1'000'000;

    // A number where the pattern says little about it: a fraction with as many decimals as it needs, up to two.
    static std::string plain(const TextArgument& number)
    {
        if (number.kind != TextArgument::REAL)
            return fillText("%d", {number});
        const std::string text = fillText("%.2f", {number});
        // 2.00 becomes 2 and 2.50 becomes 2.5.
        return text.substr(0, text.ends_with(".00") ? text.size() - 3 : text.find_last_not_of('0') + 1);
    }

    bool addText(std::string_view text, std::string& out) const
    {
        if (precision >= 0)
            text = text.substr(0, bytesOf(text, precision));
        // Counted in characters, where printf counts bytes: width 3 gives a two-byte letter two
        // blanks.
        const std::string blanks(std::max(0, width - utf8::length(text)), ' ');
        const bool left = flags.find('-') != flags.npos;
        out.append(left ? "" : blanks).append(text).append(left ? blanks : "");
        return true;
    }

    // Every whole number is shown with its own sign and all its digits, whatever length the pattern names.
    bool addWhole(const TextArgument& argument, std::string& out) const
    {
        if (kind == 'x' || kind == 'X')
        {
            // A negative number that fits an int is shown in 32 bits: -1 gives ffffffff, not
            // sixteen f.
            const bool isNegativeInt = argument.whole < 0 && argument.whole >= INT32_MIN;
            return addNumber("ll", kind, isNegativeInt ? uint32_t(argument.whole) : argument.whole, out);
        }
        return addNumber("ll", argument.kind == TextArgument::SIGNED ? 'd' : 'u', argument.whole, out);
    }

    template <class Number> bool addNumber(const char* size, char kind, Number number, std::string& out) const
    {
        char buffer[512]; // the greatest double has 309 digits before the point
        const std::string format = "%" + flags + "*.*" + size + kind;
        // A precision of -1 counts as none given. The longest result, a sign, 309 digits, the
        // point and 100 decimals, has 411 characters, so it fits the buffer.
        const int length =
            std::snprintf(buffer, sizeof buffer, format.c_str(), width, std::min(precision, WIDEST), number);
        out.append(buffer, length);
        return true;
    }

    std::string flags;
    int width = 0;
    int precision = -1; // none given
    char kind = 0;
    size_t length = 0;
};

std::string fillText(std::string_view pattern, std::initializer_list<TextArgument> arguments)
{
    std::string out;
    const TextArgument* argument = arguments.begin();
    while (!pattern.empty())
    {
        const size_t plain = std::min(pattern.find('%'), pattern.size());
        out += pattern.substr(0, plain);
        pattern.remove_prefix(plain);
        if (pattern.empty())
            break;
        if (pattern.starts_with("%%"))
        {
            out += '%';
            pattern.remove_prefix(2);
            continue;
        }

        const Placeholder placeholder(pattern);
        // A % that starts no placeholder is copied alone and uses up no argument: "100% of %d"
        // with 7 gives "100% of 7".
        const size_t size = std::max<size_t>(placeholder.size(), 1);
        const bool has = placeholder.size() > 0 && argument != arguments.end();
        if (!has || !placeholder.fill(*argument, out))
            out += pattern.substr(0, size);
        // An argument that doesn't fit is used up too, so the later ones keep their places: "%d
        // %s" with "a" and "b" gives "%d b".
        argument += has;
        pattern.remove_prefix(size);
    }
    return out;
}
