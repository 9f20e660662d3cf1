/*
 * Lays out text with colour marks as a node full of labels, one for each stretch of one colour on
 * one line. layOut reads the text from the front, turns marks into new runs and hands everything
 * else, character by character, to ColorText, which measures, wraps and adds up the line widths.
 * Labels are placed only in toNode, because alignment needs the widest line and the height needs
 * the number of lines.
 */
#include "engine/scene/TextLines.h"
#include "ui/Utils.h"

#include <algorithm>
#include <cctype>

namespace
{
constexpr size_t COLOR_MARK = 7; // "#RRGGBB"

bool startsWithColor(std::string_view text)
{
    // The unsigned char matters: isxdigit is undefined for negative values, which bytes of UTF-8
    // text can have.
    return text.size() >= COLOR_MARK && text[0] == '#' &&
           std::all_of(text.begin() + 1, text.begin() + COLOR_MARK, [](unsigned char c) { return std::isxdigit(c); });
}

bool hasColors(std::string_view text)
{
    while (!text.empty() && !startsWithColor(text))
        text.remove_prefix(1);
    return !text.empty();
}

// Text of one colour on one line.
struct Run
{
    std::string text;
    Color color;
    float x;
    size_t line;
};

// Puts characters side by side into runs, and runs into lines.
class ColorText
{
public:
    explicit ColorText(const TextStyle& style) : style(style), font{.font = style.font, .size = style.size} {}

    // A run starts where the current line ends so far. Two marks in a row leave an empty run,
    // which toNode skips.
    void begin(Color color) { runs.push_back({"", color, widths.back(), widths.size() - 1}); }

    void append(std::string_view character)
    {
        if (character == "\n")
            return breakLine();
        float advance = advanceOf(character);
        const float width = widths.back();
        widest = std::max(widest, width + advance); // also what no longer fits: places are taken from this size
        const bool fits = style.maxWidth <= 0 || width + advance <= style.maxWidth;
        // With maxWidth 100 and a line at 95, a letter 10 wide wraps, but a character that may
        // begin no line stays and brings the line to 105. A second one finds the width past 100
        // and wraps after all.
        const bool mayStandOut = beginsNoLine(utf8::code(character)) && width <= style.maxWidth; // one mark, a little
        // On an empty line even a character wider than maxWidth is kept, as a break would only
        // leave a blank line above it.
        if (!fits && width > 0 && !mayStandOut)
        {
            breakLine();
            // breakLine has cleared the last character, so the advance is now the character's own
            // width, without the spacing of the pair.
            advance = advanceOf(character);
        }
        widths.back() += advance;
        runs.back().text += character;
        last = character;
    }

    Node* toNode() const
    {
        const float lineHeight = Label::measure("", font).height;
        Node* node = Node::create({widest, lineHeight * float(widths.size())});
        for (const Run& run : runs)
            if (!run.text.empty())
                node->add(labelOf(run),
                          {.at = {run.x + indentOf(run.line), lineHeight * float(widths.size() - run.line)},
                           .anchor = TOP_LEFT});
        return node;
    }

private:
    // Beside the one before it. No longer text is ever measured: mails are long.
    float advanceOf(std::string_view character) const
    {
        return Label::measure(last + std::string(character), font).width - Label::measure(last, font).width;
    }

    void breakLine()
    {
        widths.push_back(0);
        last.clear();
        // The colour carries on into the new line. This must follow the push_back above, since
        // begin takes x and line from the last width.
        begin(runs.back().color);
    }

    // With 30 to spare, an align value of 0 shifts the line by nothing, 1 by 15 and 2 by 30.
    float indentOf(size_t line) const { return (widest - widths[line]) * float(style.align) / 2; }

    Label* labelOf(const Run& run) const
    {
        return Label::create(run.text,
                             {.font = font.font, .size = font.size, .color = run.color, .outline = style.outline});
    }

    TextStyle style;
    TextStyle font; // alone: what letters are measured by
    std::vector<Run> runs;
    std::string last;             // character on this line
    std::vector<float> widths{0}; // of the lines
    float widest = 0;
};

// Names may hold a "#" of their own: only one before six digits opens a run.
Node* layOut(const std::string& text, const TextStyle& style)
{
    ColorText laidOut(style);
    // append writes into the last run, so one must be open before the first character.
    laidOut.begin(style.color);
    bool colored = false;
    for (std::string_view rest = text; !rest.empty();)
    {
        // "a#FF0000b#c" gives a in the style's colour, b in red and c in the style's colour again.
        // Inside a coloured run any "#" closes it, even one before six digits; a run that is never
        // closed lasts to the end.
        if (colored ? rest[0] == '#' : startsWithColor(rest))
        {
            // Switched first: the next two lines read the new state, 7 characters to skip for an
            // opening mark and 1 for a closing one.
            colored = !colored;
            laidOut.begin(colored ? colorWithHexString(std::string(rest.substr(1, COLOR_MARK - 1))) : style.color);
            rest.remove_prefix(colored ? COLOR_MARK : 1);
            continue;
        }
        const std::string_view character = utf8::first(rest);
        laidOut.append(character);
        rest.remove_prefix(character.size());
    }
    return laidOut.toNode();
}
}

Node* createColorTTF(const std::string& text, Color color, const std::string& font, float size, float maxWidth)
{
    if (text.empty())
        return Node::create();
    return layOut(text, {.font = font, .size = size, .color = color, .outline = {BLACK, 1}, .maxWidth = maxWidth});
}

Node* createColorTTF(const std::string& text, const TextStyle& style)
{
    if (!hasColors(text))
        return Label::create(text, style);
    Node* node = layOut(text, style);
    node->setAnchor(CENTER);
    return node;
}

Color colorWithHexString(const std::string& rrggbb)
{
    // "FF8000" gives 255, 128, 0. Reading stops at the first character that is no hex digit, so
    // the "#" must be cut off before; text without digits gives black.
    const unsigned long digits = std::strtoul(rrggbb.c_str(), nullptr, 16);
    return {uint8_t(digits >> 16), uint8_t(digits >> 8), uint8_t(digits)};
}
